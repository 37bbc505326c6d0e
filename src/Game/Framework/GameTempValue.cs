namespace Songfeng.Game.Framework;

/// <summary>What holds for the running game only and is never saved.</summary>
public static class GameTempValue
{
    /// <summary>Moves on the map set off nothing: somebody only wants to look at a place.</summary>
    public static bool ForbidTriggerMoveEvent { get; set; }

    public static void Reset() => ForbidTriggerMoveEvent = false;
}
