namespace Songfeng.Art.Fronts;

/// <summary>
/// Cloth, smoke, trees and water are otherwise in each of a few pictures of a place, "_gust-1" and "_gust-2" behind the whole name; whatever shows them in turn
/// lets them move.
/// </summary>
static class Wind
{
    const string Gust = "_gust-";

    /// <summary>How far something is blown aside, -1 to 1; 0 while the air stands still.</summary>
    public static float Lean(SKCanvas c, float seed) =>
        c.Told.Gust is not 0 and var gust ? (gust == 1 ? 1 : -1) * (.5f + .5f * Hash((int)seed + gust)) : 0;

    /// <summary>What stands or hangs at (0, 0) bends a little.</summary>
    public static void Bend(SKCanvas c, float seed, float far = .015f)
    {
        if (c.Told.Gust != 0)
            c.Skew(Lean(c, seed) * far, 0);
    }

    /// <summary>Without the gust, and which one it is.</summary>
    public static (string Picture, int Gust) Split(string name) =>
        name.Length > Gust.Length && name.EndsWith(Gust + name[^1], StringComparison.Ordinal) ? (name[..^(Gust.Length + 1)], name[^1] - '0') : (name, 0);
}
