namespace Songfeng.Engine;

/// <summary>The time of frames, in seconds. Game time is the game's own affair and grows out of <see cref="Delta"/>.</summary>
public static class Clock
{
    /// <summary>Seconds that this frame lasts, 0 while anybody holds <see cref="Stops"/>.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds that this frame lasts, whatever is held.</summary>
    public static float UnscaledDelta { get; private set; }

    /// <summary>Unscaled seconds since the start.</summary>
    public static double Now { get; private set; }

    public static long Frame { get; private set; }

    /// <summary>Whoever holds one of these stops everything that moves in scaled time.</summary>
    public static Holds Stops { get; } = new();

    /// <summary>How fast scaled time runs while nobody stops it.</summary>
    public static float Scale { get; set; } = 1;

    internal static void Advance(float seconds)
    {
        Frame++;
        Now += seconds;
        UnscaledDelta = seconds;
        Delta = Stops.Any ? 0 : seconds * Scale;
    }

    internal static void Reset()
    {
        Delta = 0;
        UnscaledDelta = 0;
        Now = 0;
        Frame = 0;
        Scale = 1;
        Stops.Reset();
    }
}
