using System.Globalization;

namespace Songfeng.Art.Brush;

/// <summary>
/// What stands, lies or hangs in a picture by itself, and animals. Whoever is seen before one of these seems to wear it; so one can ask where
/// they are, and have the picture without some of them: "_without-300.120-418.96" at the end of its name has their middles, "_without-any" leaves out all.
/// </summary>
public static class LooseThings
{
    const string Without = "_without-", Any = "any";

    /// <summary>So far from its place a middle may be: they are written in whole units.</summary>
    const float Near = 1.5f;

    /// <summary>Asked before one of them is painted.</summary>
    public static bool IsThere(SKCanvas c, SKRect box, bool isAlive = false)
    {
        if (c.Told.IsWhole)
            return true;
        if (c.Told.Lacks is var (middles, toPicture)
            && toPicture.MapPoint(c.TotalMatrix.MapPoint(box.MidX, box.MidY)) is var middle
            && (middles == Any || middles.Split('-').Any(one => SKPoint.Distance(Read(one), middle) < Near)))
            return false;
        (c as Survey)?.Loose.Add((c.TotalMatrix.MapRect(box), isAlive));
        return true;
    }

    /// <summary>One that always stays: all one can do is stand elsewhere.</summary>
    public static void Tell(SKCanvas c, SKRect box) => (c as Survey)?.Loose.Add((c.TotalMatrix.MapRect(box), false));

    /// <summary>The name of the picture with all of them, and the middles of those that it lacks, as they are written there.</summary>
    public static (string Picture, string Middles) Split(string name) => name.IndexOf(Without, StringComparison.Ordinal) is >= 0 and var end
        ? (name[..end], name[(end + Without.Length)..]) : (name, "");

    public static string WithoutAny(string name) => name + Without + Any;

    static SKPoint Read(string middle) => middle.Split('.') is [var x, var y]
        ? new(int.Parse(x, CultureInfo.InvariantCulture), int.Parse(y, CultureInfo.InvariantCulture)) : default;

    /// <summary>Paints a picture that begins in the corner of this canvas, at so many units to one of its own.</summary>
    public static void LeaveOut(string middles, SKCanvas c, float scale, Action paint) =>
        c.Tell(c.Told with { Lacks = (middles, c.TotalMatrix.PreConcat(SKMatrix.CreateScale(scale, scale)).Invert()) }, paint);
}
