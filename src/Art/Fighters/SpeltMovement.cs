using System.Text.RegularExpressions;

namespace Songfeng.Art.Fighters;

/// <summary>A movement that its name spells out, of pictures that people know: "0idle.0+4dodge.4+12strike.5" gets to the blow with its picture 12.</summary>
static partial class SpeltMovement
{
    /// <summary>Null if it is none, or there is no such picture with this weapon.</summary>
    public static Movement<Pose>? Find(string weapon, string name)
    {
        var keys = new List<Key<Pose>>();
        foreach (var (at, movement, frame) in Read(name))
            if (Movements.Find(weapon, movement) is { } known && frame < known.Frames)
                // Where a weapon cuts in one movement, it does in the other.
                keys.Add(new(at, keys.Count == 0 ? known.At(frame) : Movements.Back(known.At(frame), keys[^1].Pose, free: 200),
                    known.Cuts && known.Landed(frame) == 0));
            else
                return null;
        return keys.Count > 1 ? new(Loops: false, 0, 20, [.. keys], Cuts: true) : null;
    }

    /// <summary>What somebody is doing in a picture of any movement, told in one that everybody knows.</summary>
    public static (string Movement, int Frame) At(string name, int frame) =>
        Read(name).LastOrDefault(key => key.At <= frame) is { Movement: { } known } key ? (known, key.Frame) : (name, frame);

    static IEnumerable<(int At, string Movement, int Frame)> Read(string name) =>
        Key().Matches(name).Select(static key => (int.Parse(key.Groups[1].ValueSpan), key.Groups[2].Value, int.Parse(key.Groups[3].ValueSpan)));

    [GeneratedRegex(@"(\d+)([a-z]+\d?)\.(\d+)")]
    private static partial Regex Key();
}
