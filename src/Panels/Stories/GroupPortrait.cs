using System.Numerics;

namespace Songfeng.Panels;

/// <summary>The painting that hangs in the hall after ten years: everybody of the school as they look, around whoever got the place in the middle.</summary>
static class GroupPortrait
{
    const string Picture = "scene_ten-years_", OfLeader = Picture + "11", OfCook = Picture + "12";

    /// <summary>From the front one: where the feet are, how far the first stand from the middle, and the next from them.</summary>
    readonly record struct Row(float Feet, float Free, float Step, int Side);

    /// <param name="Size">So much larger than in a street.</param>
    public readonly record struct Painted(Character Who, string Pose, Vector2 Feet, float Size);

    const float Middle = Stage.Middle;

    static readonly Row[] rows = [new(418, 122, 92, 4), new(360, 46, 92, 5), new(302, 39, 76, 6)];

    /// <summary>The rearmost first; nobody on any other picture.</summary>
    public static IEnumerable<Painted> On(string? picture)
    {
        if (picture?.StartsWith(Picture, StringComparison.Ordinal) != true)
            return [];
        var all = People.Members.ToList();
        var (seated, pose) = picture switch
        {
            OfLeader => (People.GetLeader(), "sit"),
            OfCook => (all.MaxBy(static member => member.GetKnowledgeLevel(IDs.Cooking)), "stir"),
            _ => (null, ""),
        };
        var standing = all.Where(member => member != seated)
            .Zip(rows.SelectMany(static row => Enumerable.Range(0, 2 * row.Side), static (row, i) =>
                (new Vector2(Middle + (i % 2 == 0 ? -1 : 1) * (row.Free + i / 2 * row.Step), row.Feet))),
                static (member, feet) => Paint(member, "stand", feet));
        return standing.Reverse().Concat(seated is null ? [] : [Paint(seated, pose, new(Middle, 424))]);
    }

    /// <summary>All are nearly as far away, so nearly as tall.</summary>
    static Painted Paint(Character who, string pose, Vector2 feet) => new(who, pose, feet, (feet.Y + 307) / 725);
}
