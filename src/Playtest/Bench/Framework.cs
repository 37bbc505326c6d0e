namespace Songfeng.Playtest.Bench;

/// <summary>Something happens, and twenty listeners hear of it.</summary>
sealed class BroadcastEvent() : Figure("event.broadcast", "ns", 100)
{
    public override double Measure() => FrameworkSpeed.Broadcast().Nanoseconds;
}

/// <summary>What that leaves to the garbage collector.</summary>
sealed class BroadcastMemory() : Figure("event.broadcast.memory", "bytes", 0)
{
    public override double Measure() => FrameworkSpeed.Broadcast().Bytes;
}

/// <summary>A year of a new game at the fastest speed, without a window.</summary>
sealed class PassedYear() : Figure("clock.year", "s", 4.5)
{
    public override double Measure()
    {
        using var game = new StartedGame(Shown.Nowhere);
        return FrameworkSpeed.Year().Seconds;
    }
}

/// <summary>What each quarter of an hour of it leaves to the garbage collector.</summary>
sealed class PassedYearMemory() : Figure("clock.year.memory", "bytes a quarter", 16_384)
{
    public override double Measure()
    {
        using var game = new StartedGame(Shown.Nowhere);
        return FrameworkSpeed.Year().BytesPerQuarter;
    }
}
