using System.Diagnostics;

namespace Songfeng.Game.Framework;

/// <summary>
/// A frame waits for as long as it takes to go through what is still in use. So that is done often, when little else has
/// happened, and what has been found twice is put aside. Else it gathers until it takes longer than a frame.
/// </summary>
sealed class MemoryCare
{
    /// <summary>As many bytes may be made until somebody looks which of them are still in use.</summary>
    const long BytesToSettle = 2 << 20;

    /// <summary>That takes up to six milliseconds, and the next frame is due after sixteen.</summary>
    const int MostBeforeSettling = 10;

    /// <summary>
    /// .NET sometimes goes through all memory beside the frames, which takes it about so many milliseconds. Whoever asks for a part of it
    /// meanwhile would wait for all.
    /// </summary>
    const int MillisecondsForAll = 500;

    /// <summary>How many bytes had been made when that was last done.</summary>
    long settled;

    /// <summary>When the frame began.</summary>
    long began;

    /// <summary>How often .NET has begun to go through all, and when last.</summary>
    int timesForAll;
    long allBegan;

    public void BeginFrame() => began = Stopwatch.GetTimestamp();

    /// <summary>
    /// What has just been read or made stays for long. Somebody has to look through it, and here nobody waits for the
    /// next frame; in the middle of the game it would be the longest of all.
    /// </summary>
    public void Settle()
    {
        if (TimeSlice.IsEndless)
            return;
        GC.Collect();
        GC.Collect(1); // it has to be found twice
        timesForAll = GC.CollectionCount(GC.MaxGeneration); // .NET has ended this, and nobody need wait for it
        settled = GC.GetTotalAllocatedBytes();
    }

    /// <summary>
    /// After a frame is drawn. The first two megabytes wait for a frame of two milliseconds, and with each more one that took
    /// longer will do.
    /// </summary>
    public void EndFrame()
    {
        if (GC.CollectionCount(GC.MaxGeneration) is var times && times != timesForAll)
        {
            timesForAll = times;
            allBegan = Stopwatch.GetTimestamp();
        }
        long made = GC.GetTotalAllocatedBytes() - settled;
        if (TimeSlice.IsEndless || made < BytesToSettle
            || Stopwatch.GetElapsedTime(began).TotalMilliseconds > Math.Min(made >> 20, MostBeforeSettling)
            || Stopwatch.GetElapsedTime(allBegan).TotalMilliseconds < MillisecondsForAll)
            return;
        GC.Collect(1);
        settled = GC.GetTotalAllocatedBytes();
    }
}
