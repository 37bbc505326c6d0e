namespace Songfeng.Game.Framework;

/// <summary>Calls back after a while, or again and again, in scaled seconds. Not in the game's own time.</summary>
public sealed class TimerManager : SingletonComponent<TimerManager>
{
    readonly List<Timer> timers = [];
    readonly Stack<Timer> idle = [];
    int nextID;

    sealed class Timer
    {
        public int ID;
        public long Born;
        public float RepeatRate, EndTime, SinceCall, Age;
        public Action? Callback;
    }

    /// <summary>
    /// With a repeat rate the callback comes at that pace, at most once a frame, and a last time at the end; an end of 0
    /// is none. Without one it comes once, at the end.
    /// </summary>
    public int NewTimer(float repeatRate, float endTime, Action callback)
    {
        var timer = idle.Count > 0 ? idle.Pop() : new();
        (timer.ID, timer.Born, timer.Callback) = (nextID++, Clock.Frame, callback);
        (timer.RepeatRate, timer.EndTime, timer.SinceCall, timer.Age) = (repeatRate, endTime, 0, 0);
        timers.Add(timer);
        return timer.ID;
    }

    /// <summary>Nothing happens when the timer has ended already.</summary>
    public void RemoveTimer(int id)
    {
        if (timers.Find(t => t.ID == id) is { } timer)
            timer.Callback = null;
    }

    protected override void OnUpdate()
    {
        // Callbacks may start and remove timers: those that are new wait for the next frame, removed ones leave here.
        int count = timers.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            var timer = timers[i];
            if (timer.Callback is { } callback && timer.Born != Clock.Frame && IsDue(timer))
                try
                {
                    callback();
                }
                catch (Exception e)
                {
                    Log.Error("A timer failed", e);
                }
            if (timer.Callback is not null)
                timers[kept++] = timer;
            else
                idle.Push(timer);
        }
        timers.RemoveRange(kept, count - kept);
    }

    /// <summary>Moves the timer on. One that ends here has forgotten its callback before it is called.</summary>
    static bool IsDue(Timer timer)
    {
        timer.Age += Clock.Delta;
        timer.SinceCall += Clock.Delta;
        bool repeats = timer.RepeatRate > 0;
        bool ends = repeats ? timer.EndTime > 0 && timer.Age >= timer.EndTime : timer.Age >= timer.EndTime;
        if (ends)
            timer.Callback = null;
        if (!repeats || timer.SinceCall < timer.RepeatRate)
            return ends;
        timer.SinceCall = 0;
        return true;
    }
}
