using System.Numerics;

namespace Songfeng.Engine;

public static partial class EventSystem
{
    /// <summary>Seconds that anybody needs to see what is new and to mean it.</summary>
    public const double Glance = .45;

    /// <summary>Seconds after which a click counts, however hastily one goes on clicking.</summary>
    public const double Patience = 1.2;

    // A hand that rests still moves the pointer so far, in canvas units.
    const float Tremble = 40;

    static Node? sheet;
    static Vector2 surprisedAt;
    static double surprisedUntil, surprisedAtMost;

    /// <summary>
    /// Something has just come under the resting pointer, or has left it: a click is still meant for what was there before. It ends
    /// by itself, and whoever moves the pointer knows what he wants.
    /// </summary>
    public static bool IsSurprised => Clock.Now < surprisedUntil && Vector2.DistanceSquared(Point, surprisedAt) < Tremble * Tremble;

    /// <summary>There is something new that takes so many seconds to read.</summary>
    public static void Surprise(double seconds)
    {
        if (IsSurprised && surprisedUntil > Clock.Now + seconds)
            return;
        surprisedAt = Point;
        surprisedUntil = Clock.Now + seconds;
        surprisedAtMost = Clock.Now + Patience;
    }

    /// <summary>Who goes on clicking hasn't looked yet.</summary>
    static void GoOnClicking() => surprisedUntil = Math.Max(surprisedUntil, Math.Min(Clock.Now + Glance, surprisedAtMost));

    static void FindSheet(bool byHand)
    {
        var before = sheet;
        sheet = Find<ISheet>(Over);
        if (sheet != before && !byHand)
            Surprise(Glance);
    }
}
