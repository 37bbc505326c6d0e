using System.Numerics;

namespace Songfeng.Engine;

public static partial class EventSystem
{
    /// <summary>Seconds that anybody needs to see what is new and to mean it.</summary>
    public const double Glance = .45;

    /// <summary>Seconds after which a click counts, however hastily one goes on clicking.</summary>
    public const double Patience = 1.2;

    /// <summary>Seconds for which clicks may go on after the last page without counting.</summary>
    const double Momentum = 3;

    /// <summary>Seconds for which nobody means what he hasn't asked for. Who clicks his way down a list does so every half second.</summary>
    public const double Interruption = .65;

    // A hand that rests still moves the pointer so far, in canvas units.
    const float Tremble = 40;

    static Node? sheet;
    static Vector2 surprisedAt, interruptedAt;
    static double surprisedUntil, surprisedAtMost, readUntil, interruptedSince, interruptedUntil;

    /// <summary>How long a click that was lost puts off the next one that counts.</summary>
    static double pause = Glance;

    /// <summary>
    /// Something has just come under the resting pointer, or has left it: a click is still meant for what was there before. It ends
    /// by itself, and whoever moves the pointer knows what he wants, unless he can't have seen yet that there is nothing more to read, or
    /// that somebody wants something of him.
    /// </summary>
    public static bool IsSurprised =>
        IsInterrupted || Clock.Now < readUntil || Clock.Now < surprisedUntil && Vector2.DistanceSquared(Point, surprisedAt) < Tremble * Tremble;

    /// <summary>Something has just come unasked. The hand is still at what it was doing, wherever it goes.</summary>
    public static bool IsInterrupted => Clock.Now < interruptedUntil;

    public static void Interrupt()
    {
        interruptedAt = Point;
        interruptedSince = Clock.Now;
        interruptedUntil = Clock.Now + Interruption;
    }

    /// <summary>There is something new that takes so many seconds to read.</summary>
    public static void Surprise(double seconds)
    {
        if (IsSurprised && surprisedUntil > Clock.Now + seconds)
            return;
        surprisedAt = Point;
        surprisedUntil = Clock.Now + seconds;
        surprisedAtMost = Clock.Now + Patience;
        pause = Glance;
    }

    /// <summary>
    /// The last page has been turned by a click. Who reads short lines clicks every second or so and doesn't count them: what he clicks
    /// in the same breath isn't meant for what lay behind.
    /// </summary>
    public static void EndReading()
    {
        surprisedAt = Point;
        surprisedUntil = Clock.Now + 2 * Patience;
        surprisedAtMost = Clock.Now + Momentum;
        readUntil = Clock.Now + Glance;
        pause = Patience;
    }

    /// <summary>There is something before the player again that clicks are meant for.</summary>
    public static void BeginReading()
    {
        if (pause > Glance)
            surprisedUntil = readUntil = 0;
    }

    /// <summary>Who goes on clicking hasn't looked yet.</summary>
    static void GoOnClicking()
    {
        surprisedUntil = Math.Max(surprisedUntil, Math.Min(Clock.Now + pause, surprisedAtMost));
        if (!IsInterrupted)
            return;
        // Down a list each click lies elsewhere. One that stays where it was wants to read on.
        bool isOnItsWay = Vector2.DistanceSquared(Point, interruptedAt) >= Tremble * Tremble;
        interruptedAt = Point;
        interruptedUntil = Math.Min(Clock.Now + Interruption, interruptedSince + (isOnItsWay ? 2 : 1) * Patience);
    }

    static void FindSheet(bool byHand)
    {
        var before = sheet;
        sheet = Find<ISheet>(Over);
        if (sheet != before && !byHand)
            Surprise(Glance);
    }
}
