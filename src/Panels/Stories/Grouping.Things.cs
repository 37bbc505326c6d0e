namespace Songfeng.Panels;

/// <summary>What is there beside the people: held, between them, or at both ends.</summary>
sealed partial class Grouping
{
    const float ThingsApart = 150, Edge = 72, Elbow = 88;

    /// <summary>Whoever does this has a hand on what stands there, and so is that much nearer to it.</summary>
    const string Touching = "touch";

    const float Arm = 80;

    const string Prints = "prints", Road = "road";

    /// <summary>So much farther than somebody's feet reaches whoever lies, to both sides.</summary>
    const float Lying = 80;

    /// <summary>Half as wide as what hangs over all of them.</summary>
    const float Roof = 500;

    /// <summary>As high as that of somebody who stands there.</summary>
    const float Hip = 96;

    /// <summary>Small pictures of what nobody just holds in his hands.</summary>
    static readonly string[] heavy = ["grain", "wood", "stone", "bricks", "planks", "banquet", "table", "gambling", "box", "go"];

    /// <summary>Small pictures of what lies flat where nobody holds it.</summary>
    static readonly string[] flat = ["book", "letter", "note", "notes", "paper", "page", "recipe", "deed", "openledger", "scroll", "map", "redpacket",
        "plaque", "abacus", "smokedlist", "couplet", "inkstick", "brush", "key", "ladle", "sword", "blade", "hammer", "pickaxe", "hoe", "doorbar",
        "torch", "hairpin", "fan", "fish", "bone", "coins"];

    static bool FitsHands(string thing) =>
        Seen.IsThing(thing) && !heavy.Contains(Seen.NameOf(thing))
        && RegionLook.IfPainted(Seen.PaintStranger("man-0", Hold(thing), looksRight: false)) is not null;

    static string LayDown(string thing) => !Seen.IsThing(thing) ? thing
        : Seen.Bear(flat.Contains(Seen.NameOf(thing).Split('-', '_')[0]) ? "dropped" : "stood", [Seen.NameOf(thing)]);

    /// <summary>Whatever else lies there lies on it.</summary>
    static bool IsTrodden(string thing) => thing.EndsWith(Prints, StringComparison.Ordinal) || IsRoad(thing);

    /// <summary>It goes on under whatever covers the ground.</summary>
    static bool IsRoad(string thing) => thing.EndsWith(Road, StringComparison.Ordinal);

    static bool IsTall(string thing) => !Seen.IsThing(thing) && Pictures.Find(thing)?.Height > Hip;

    float[] EndsOf(Standing one)
    {
        float x = PlaceOf(one);
        return lying.Contains(one.Actor.Does) ? [x - Lying, x + Lying] : [x];
    }

    /// <summary>Nobody stands before what is tall, as far as the picture has room for all; under a roof they do.</summary>
    /// <param name="half">Of its width.</param>
    void MakeRoom(float half)
    {
        float beside = others.Exists(static one => one.Actor.Does == Touching) ? Elbow - Arm : Elbow;
        if (mats == 0 && half < Roof && FindGap() is var (left, right))
            room = Math.Clamp(2 * (half + beside) - (right - left), 0, Math.Max(0, 2 * Middle - Edge - own.Concat(others).Max(static one => one.X)));
    }

    /// <summary>An underscore would end the word in the name of a picture.</summary>
    static string Hold(string thing) => "hold-" + Seen.NameOf(thing).Replace('_', '.');

    /// <summary>The first between the two groups, the next ones by turns at both ends. Footprints and roads lie under everybody's feet.</summary>
    /// <param name="ground">How far away what is small lies.</param>
    IEnumerable<(float Depth, Placed Thing)> PutThings(List<string> things, float ground)
    {
        float[] taken = [.. own.Concat(others).SelectMany(EndsOf)];
        float right = taken.Append(Middle).Max(), left = taken.Append(Middle).Min();
        // Of many each gets as much room as there is.
        float after = Math.Min(ThingsApart, (2 * Middle - Edge - right) / Math.Max(1, things.Count / 2)),
            before = Math.Min(ThingsApart, (left - Edge) / Math.Max(1, (things.Count - 1) / 2));
        // What two have between them lies there, else between the two groups.
        float between = setting.Between ?? gap + room ?? (FindGap() is var (from, to) ? (from + to) / 2 : Middle);
        foreach (string trail in things.Where(IsTrodden))
            yield return (float.MaxValue, Put("", trail, between, IsRoad(trail) ? OnGround : ground));
        foreach (var (i, thing) in things.Where(static thing => !IsTrodden(thing)).Select(LayDown).Index())
        {
            float depth = IsTall(thing) ? Tall : ground;
            float x = i == 0 && mats == 0 ? between
                : i % 2 == 1 ? right += after : left -= before;
            if (MathF.Round(x) is >= Edge and <= Middle * 2 - Edge)
                yield return (depth, Put("", thing, x, depth));
        }
    }
}
