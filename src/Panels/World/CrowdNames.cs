using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Names slide aside for each other. Where they would still lie on each other, one stays: of whom the player points at, of who has something
/// for him, of the party, of traders, or else the nearest to the pointer. None looks out from behind somebody, but whoever is looked for or
/// has something for the player stands before all others. Nor does any lie half under a signpost; above the card of whom the player has
/// clicked they stand as high as one can read them.
/// </summary>
sealed class CrowdNames
{
    /// <summary>Farther from its owner it would seem to be somebody else's.</summary>
    const float MostAside = 26;

    /// <summary>Of whom a card hides more than this part nobody sees who it is.</summary>
    const float MostHidden = .7f;

    /// <summary>Used again in every frame: first those that stay, then those that are still to be looked at, in their order.</summary>
    readonly List<RegionPerson> named = [];

    /// <param name="signs">What lies above people.</param>
    /// <param name="sought">Nobody hides his name.</param>
    /// <param name="card">Where people stand, if the card of somebody lies there.</param>
    public void Arrange(List<RegionPerson> standing, List<RegionPerson> leaving, List<SKRect> signs, RegionPerson? sought, Vector2 pointer, Floor? card)
    {
        named.Clear();
        foreach (var person in standing)
            if (person.IsNameWanted)
            {
                person.NameRise = card?.HowFarUnderCard(person.At, person.NameWidth / 2 + MostAside) ?? 0;
                person.RankName(pointer);
                int place = named.Count;
                while (place > 0 && named[place - 1].NameRank > person.NameRank)
                    place--;
                named.Insert(place, person);
            }
        int staying = 0;
        for (int i = 0; i < named.Count; i++)
        {
            bool isFree = FindRoom(named[i], staying, signs) && named[i].NameRise < named[i].Height * MostHidden || named[i] == sought;
            if (isFree && named[i] != sought && !named[i].IsAsker)
                isFree = !IsHidden(named[i], standing) && !IsHidden(named[i], leaving);
            named[i].FadeName(isFree);
            if (isFree)
                named[staying++] = named[i];
        }
    }

    static bool IsHidden(RegionPerson person, List<RegionPerson> by)
    {
        foreach (var other in by)
            if (other.HidesName(person))
                return true;
        return false;
    }

    bool FindRoom(RegionPerson person, int staying, List<SKRect> signs)
    {
        person.NameAside = 0;
        if (FindInTheWay(person, staying, signs) is not { } other)
            return true;
        person.SlideNameFrom(other);
        return MathF.Abs(person.NameAside) <= MostAside && FindInTheWay(person, staying, signs) is null;
    }

    /// <summary>Another name or a signpost.</summary>
    SKRect? FindInTheWay(RegionPerson person, int staying, List<SKRect> signs)
    {
        var name = person.NameBox;
        for (int other = 0; other < staying; other++)
            if (named[other].NameBox is var box && box.IntersectsWith(name))
                return box;
        foreach (var sign in signs)
            if (sign.IntersectsWith(name))
                return sign;
        return null;
    }
}
