using System.Numerics;

namespace Songfeng.Engine;

public static partial class EventSystem
{
    /// <summary>Seconds that anybody needs to see what is new and to mean it.</summary>
    public const double Glance = .45;

    // A hand that rests still moves the pointer so far, in canvas units.
    const float Tremble = 40;

    static Node? sheet;
    static Vector2 surprisedAt;
    static double surprisedUntil;

    /// <summary>
    /// Something has just come under the resting pointer, or has left it: a click is still meant for what was there before. It ends
    /// by itself, however often one clicks, and whoever moves the pointer knows what he wants.
    /// </summary>
    public static bool IsSurprised => Clock.Now < surprisedUntil && Vector2.DistanceSquared(Point, surprisedAt) < Tremble * Tremble;

    /// <summary>There is something new that takes so many seconds to read.</summary>
    public static void Surprise(double seconds)
    {
        if (IsSurprised && surprisedUntil > Clock.Now + seconds)
            return;
        surprisedAt = Point;
        surprisedUntil = Clock.Now + seconds;
    }

    static void FindSheet(bool byHand)
    {
        var before = sheet;
        sheet = Find<ISheet>(Over);
        if (sheet != before && !byHand)
            Surprise(Glance);
    }
}
