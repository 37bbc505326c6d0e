using System.Globalization;

namespace Songfeng.Art.Brush;

/// <summary>
/// What stands, lies or hangs in a picture by itself, and animals. Whoever is seen before one of these seems to wear it; so one can ask where
/// they are, and have the picture without some of them: "_without-300.120-418.96" at the end of its name has their middles.
/// </summary>
public static class LooseThings
{
    const string Without = "_without-";

    /// <summary>So far from its place a middle may be: they are written in whole units.</summary>
    const float Near = 1.5f;

    [ThreadStatic]
    static List<(SKRect Box, bool IsAlive)>? found;

    [ThreadStatic]
    static (SKMatrix ToPicture, SKPoint[] Middles)? missing;

    /// <summary>Boxes in a picture of this size. Nothing is painted for it.</summary>
    public static IReadOnlyList<(SKRect Box, bool IsAlive)> Find(float width, float height, Action<SKCanvas> paint)
    {
        List<(SKRect, bool)> all = found = [];
        using (var nothing = new SKNoDrawCanvas((int)width, (int)height))
            paint(nothing);
        found = null;
        return all;
    }

    /// <summary>Asked before one of them is painted.</summary>
    public static bool IsThere(SKCanvas c, SKRect box, bool isAlive = false)
    {
        found?.Add((c.TotalMatrix.MapRect(box), isAlive));
        if (missing is not var (toPicture, middles))
            return true;
        var middle = toPicture.MapPoint(c.TotalMatrix.MapPoint(box.MidX, box.MidY));
        return !Array.Exists(middles, one => SKPoint.Distance(one, middle) < Near);
    }

    /// <summary>The name of the picture with all of them, and where those are that it lacks.</summary>
    public static (string Picture, SKPoint[] Missing) Split(string name) => name.IndexOf(Without, StringComparison.Ordinal) is >= 0 and var end
        ? (name[..end], [.. name[(end + Without.Length)..].Split('-').Select(Read)]) : (name, []);

    static SKPoint Read(string middle) => middle.Split('.') is [var x, var y]
        ? new(int.Parse(x, CultureInfo.InvariantCulture), int.Parse(y, CultureInfo.InvariantCulture)) : default;

    /// <summary>Paints a picture that begins in the corner of this canvas, at so many units to one of its own.</summary>
    public static void LeaveOut(SKPoint[] middles, SKCanvas c, float scale, Action paint)
    {
        missing = (c.TotalMatrix.PreConcat(SKMatrix.CreateScale(scale, scale)).Invert(), middles);
        paint();
        missing = null;
    }
}
