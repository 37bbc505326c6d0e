using Songfeng.Art.Places.Lodgings;

namespace Songfeng.Art.Towns;

/// <summary>
/// Who builds how. Behind the name of a picture stands the place where it is, "front_clinic-误工房@sanfen", and then whatever its season and hour make
/// of it.
/// </summary>
static class Manners
{
    public const char Place = '@';

    /// <summary>By the ids of the places.</summary>
    public static readonly Dictionary<string, Manner> All = new(
        new[] { WaterTowns.All, PlainTowns.All, HillTowns.All, HomeSteps.All }.SelectMany(static rows => rows)
            .Select(static row => KeyValuePair.Create(row.Key, row.Value with { Guests = GuestRooms.All.GetValueOrDefault(row.Key) })));

    /// <summary>Stone and soil have something of the earth from which they are.</summary>
    public static SKColor Of(this SKCanvas c, SKColor stone) => c.Told.Manner.Earth is { } earth ? Mix(stone, earth, .4f) : stone;

    /// <summary>The name without the place, and how people build there; null if nobody has said how.</summary>
    public static (string Picture, Manner? Manner) Read(string name)
    {
        int start = name.IndexOf(Place);
        if (start < 0)
            return (name, Manner.Usual);
        int end = start + 1;
        while (end < name.Length && char.IsAsciiLetterOrDigit(name[end]))
            end++;
        return (name.Remove(start, end - start), All.GetValueOrDefault(name[(start + 1)..end]));
    }
}
