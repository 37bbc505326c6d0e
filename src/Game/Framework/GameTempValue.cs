namespace Songfeng.Game.Framework;

/// <summary>What holds for the running game only and is never saved.</summary>
public static class GameTempValue
{
    /// <summary>The prologue plays: much of the usual life waits, and nothing is saved.</summary>
    public static bool IsOverture { get; set; }

    /// <summary>A wedding is on: moves on the map set off nothing.</summary>
    public static bool ForbidTriggerMoveEvent { get; set; }

    public static void Reset() => IsOverture = ForbidTriggerMoveEvent = false;
}
