namespace Songfeng.Game.Framework;

/// <summary>What holds for the running game only and is never saved.</summary>
public static class GameTempValue
{
    /// <summary>A wedding is on: moves on the map set off nothing.</summary>
    public static bool ForbidTriggerMoveEvent { get; set; }

    public static void Reset() => ForbidTriggerMoveEvent = false;
}
