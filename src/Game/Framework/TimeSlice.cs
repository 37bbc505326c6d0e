using System.Diagnostics;

namespace Songfeng.Game.Framework;

/// <summary>Tells long work when to wait for the next frame.</summary>
public sealed class TimeSlice
{
    long began = Stopwatch.GetTimestamp();

    /// <summary>
    /// What such work may take of a frame. Without an end, everything that is due happens in one frame and workers are
    /// waited for, so that the same game runs twice in the same frames.
    /// </summary>
    public static TimeSpan Length { get; set; } = TimeSpan.FromMilliseconds(8);

    public static bool IsEndless => Length == TimeSpan.MaxValue;

    public bool IsOver => !HasRoomFor(TimeSpan.Zero);

    /// <summary>It won't be over before work that takes so long is done.</summary>
    public bool HasRoomFor(TimeSpan work) => Stopwatch.GetElapsedTime(began) + work < Length;

    public void Restart() => began = Stopwatch.GetTimestamp();
}
