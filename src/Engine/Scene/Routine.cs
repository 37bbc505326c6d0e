namespace Songfeng.Engine;

/// <summary>What a routine waits for before its next step.</summary>
public readonly record struct Wait
{
    internal enum Kind : byte
    {
        Frame,
        FrameEnd,
        Seconds,
        Routine,
    }

    internal Kind For { get; private init; }
    internal float Time { get; private init; }
    internal Routine? Other { get; private init; }

    /// <summary>Until the next frame.</summary>
    public static Wait Frame => default;

    /// <summary>Until all updates of this frame are done and every rectangle has its place.</summary>
    public static Wait FrameEnd => new() { For = Kind.FrameEnd };

    public static Wait Seconds(float scaled) => new() { For = Kind.Seconds, Time = scaled };

    /// <summary>Until that routine has ended or was stopped.</summary>
    public static Wait Until(Routine other) => new() { For = Kind.Routine, Other = other };
}

/// <summary>Something that happens over several frames.</summary>
public sealed class Routine
{
    internal Component Owner { get; }
    internal IEnumerator<Wait> Steps { get; }
    internal Wait Wait { get; set; }
    internal float Left { get; set; }
    internal long SteppedIn { get; set; }

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        Steps = steps;
    }

    public bool IsDone { get; private set; }

    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        Steps.Dispose();
    }
}

/// <summary>All running routines, in the order in which they were started.</summary>
sealed class Routines
{
    readonly List<Routine> running = [];

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        Step(routine);
        if (!routine.IsDone)
            running.Add(routine);
        return routine;
    }

    public void Stop(Component owner)
    {
        foreach (var routine in running)
            if (routine.Owner == owner)
                routine.Stop();
    }

    public void Run(bool frameEnd)
    {
        int kept = 0, count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = running[i];
            if (!routine.IsDone && IsDue(routine, frameEnd))
                Step(routine);
            if (!routine.IsDone)
                running[kept++] = routine;
        }
        running.RemoveRange(kept, count - kept);
    }

    public void Clear()
    {
        foreach (var routine in running)
            routine.Stop();
        running.Clear();
    }

    static bool IsDue(Routine routine, bool frameEnd)
    {
        if (frameEnd || routine.Wait.For == Wait.Kind.FrameEnd)
            return frameEnd && routine.Wait.For == Wait.Kind.FrameEnd;
        if (routine.SteppedIn == Clock.Frame)
            return false;
        return routine.Wait.For switch
        {
            Wait.Kind.Seconds => (routine.Left -= Clock.Delta) <= 0,
            Wait.Kind.Routine => routine.Wait.Other!.IsDone,
            _ => true,
        };
    }

    static void Step(Routine routine)
    {
        routine.SteppedIn = Clock.Frame;
        try
        {
            if (!routine.Steps.MoveNext())
            {
                routine.Stop();
                return;
            }
            routine.Wait = routine.Steps.Current;
            routine.Left = routine.Wait.Time;
        }
        catch (Exception e)
        {
            routine.Stop();
            Log.Error($"A routine of {routine.Owner.GetType().Name} failed", e);
        }
    }
}
