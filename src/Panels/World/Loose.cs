using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// What stands, lies or hangs by itself in a picture behind people, and animals. Whoever has it behind his head seems to wear it: nobody goes to
/// stand there, and what is behind a head all the same isn't shown.
/// </summary>
static class Loose
{
    /// <summary>The part of its height by which what is piled up may overlap.</summary>
    const float Sunk = .35f;

    /// <summary>The picture in any light; only land has to have a season.</summary>
    public static string Bare(string picture)
    {
        string[] words = picture.Split('_');
        return RegionLook.IfPainted(string.Join('_', words.Take(2))) ?? string.Join('_', words.Take(3));
    }

    /// <summary>All of this picture; at night also the lamps before a house.</summary>
    public static IReadOnlyList<(SKRect Box, bool IsAlive)> FindAll(string picture) => Pictures.FindLoose(WithLamps(picture));

    /// <summary>False while somebody is still looking through it for the first time.</summary>
    public static bool IsKnown(string picture) =>
        Pictures.LookForLoose(WithLamps(picture)).IsCompleted & Pictures.LookForAnimals(Bare(picture)).IsCompleted;

    static string WithLamps(string picture) => Bare(picture) + (RegionLook.HasLamps(picture) ? RegionLook.Night : "");

    /// <summary>All of this picture for which this is true, and what lies on them.</summary>
    public static HashSet<SKRect> Find(string picture, Func<SKRect, bool, bool> isInTheWay)
    {
        var all = FindAll(picture);
        HashSet<SKRect> found = [.. all.Where(thing => isInTheWay(thing.Box, thing.IsAlive)).Select(static thing => thing.Box)];
        // From the lowest up: what lay on one of them goes, too.
        foreach (var (thing, _) in all.OrderByDescending(static thing => thing.Box.Bottom))
            if (found.Any(below => LiesOn(thing, below)))
                found.Add(thing);
        return found;
    }

    /// <summary>Where it is when a picture so wide is shown in this box.</summary>
    public static SKRect Place(SKRect thing, SKRect box, float width)
    {
        float scale = box.Width / width;
        return new(box.Left + thing.Left * scale, box.Top + thing.Top * scale, box.Left + thing.Right * scale, box.Top + thing.Bottom * scale);
    }

    static bool LiesOn(SKRect thing, SKRect below) => MathF.Abs(thing.Bottom - below.Top) < below.Height * Sunk
        && MathF.Abs(thing.MidX - below.MidX) < (thing.Width + below.Width) * .4f;
}
