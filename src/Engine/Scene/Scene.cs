using System.Runtime.InteropServices;

namespace Songfeng.Engine;

/// <summary>
/// Everything that lives, and the frame that moves it: input, start hooks, updates, routines, tweens, late updates,
/// places, drawing. Only the main thread touches it.
/// </summary>
public static partial class Scene
{
    static readonly HookList starts = new(Component.Hook.Start, static c => c.OnStart());
    static readonly HookList updates = new(Component.Hook.Update, static c => c.OnUpdate());
    static readonly HookList lateUpdates = new(Component.Hook.LateUpdate, static c => c.OnLateUpdate());
    static readonly List<Action> posted = [];
    static readonly List<Action> running = [];
    static readonly Lock life = new();
    static Task? look, nextLook;
    static bool hasEnded;

    internal static Routines Routines { get; } = new();

    /// <summary>Nodes without a parent, templates left out.</summary>
    internal static List<Node> Roots { get; } = [];

    /// <summary>Set while no frame runs: workers that would be in its way wait for it.</summary>
    internal static ManualResetEventSlim Rests { get; } = new(initialState: true);

    /// <summary>Lets the scene live for so many seconds. What changed is then drawn, if there is a screen.</summary>
    public static void Frame(float seconds)
    {
        Rests.Reset();
        Live(seconds);
        Stage.Draw();
        Rests.Set();
        Guard.Call(Drawn);
    }

    /// <summary>A frame that nobody sees: all of it but the drawing.</summary>
    public static void Blink(float seconds)
    {
        Rests.Reset();
        Live(seconds);
        Rests.Set();
    }

    /// <summary>
    /// A worker does this from the end of the frame on, and until it is done nothing moves: frames only draw. So it finds
    /// everything as it was in one moment, however long it takes.
    /// </summary>
    public static void StandStillFor(Task work) => nextLook = work;

    /// <summary>
    /// The last that happens, between two frames and when no worker looks any more: nothing moves after it. For another thread,
    /// where the main one may never come back.
    /// </summary>
    public static void End(Action last)
    {
        lock (life)
        {
            if (look is not null)
                Task.WhenAny(look).Wait();
            hasEnded = true;
            last();
        }
    }

    static void Live(float seconds)
    {
        using var alone = life.EnterScope();
        if (hasEnded || look is { IsCompleted: false })
            return;
        if (coming is not null)
            BeginComing();
        Clock.Advance(seconds);
        RunPosted();
        EventSystem.Run();
        starts.Run();
        updates.Run();
        Routines.Run(frameEnd: false);
        Tween.Run();
        lateUpdates.Run();
        Layout.Settle();
        Routines.Run(frameEnd: true);
        Layout.Settle();
        look = nextLook;
        nextLook = null;
        look?.Start(TaskScheduler.Default);
    }

    /// <summary>Runs the action at the start of the next frame. Workers hand their results over with it.</summary>
    public static void Post(Action action)
    {
        lock (posted)
            posted.Add(action);
        Woken?.Invoke();
    }

    /// <summary>A frame is over, and until the next one nobody waits for anything.</summary>
    public static event Action? Drawn;

    /// <summary>A worker has something for the next frame: a window that sleeps should wake.</summary>
    public static event Action? Woken;

    /// <summary>Empties everything, as if the program had just begun.</summary>
    public static void Reset()
    {
        lock (posted)
            posted.Clear();
        Clear();
    }

    /// <summary>All that lives goes. What others have asked for stays: the system may want the program to end.</summary>
    static void Clear()
    {
        while (Roots.Count > 0)
            Roots[^1].Destroy();
        Routines.Clear();
        current = null;
        coming = null;
        look = nextLook = null;
        hasEnded = false;
        Pictures.Reset();
        EventSystem.Reset();
        Tween.Reset();
        Layout.Reset();
        Stage.Reset();
        Clock.Reset();
    }

    internal static void List(Component component)
    {
        starts.Add(component);
        updates.Add(component);
        lateUpdates.Add(component);
    }

    static void RunPosted()
    {
        lock (posted)
        {
            if (posted.Count == 0)
                return;
            running.AddRange(posted);
            posted.Clear();
        }
        foreach (var action in running)
            try
            {
                action();
            }
            catch (Exception e)
            {
                Log.Error("A worker's result could not be taken over", e);
            }
        running.Clear();
    }

    /// <summary>The live components that override one hook, in the order in which they were made.</summary>
    sealed class HookList(Component.Hook hook, Action<Component> call)
    {
        static readonly Comparison<Component> byAge = static (a, b) => a.Made.CompareTo(b.Made);
        readonly List<Component> listed = [], coming = [];

        public void Add(Component c)
        {
            if ((c.Hooks & hook) == 0 || (c.Listed & hook) != 0)
                return;
            c.Listed |= hook;
            coming.Add(c);
        }

        public void Run()
        {
            if (hook == Component.Hook.Start)
                RunOnce();
            else
                RunAll();
        }

        void RunOnce()
        {
            while (coming.Count > 0)
            {
                listed.AddRange(coming);
                coming.Clear();
                listed.Sort(byAge);
                foreach (var c in listed)
                {
                    c.Listed &= ~hook;
                    if (!c.IsLive)
                        continue;
                    c.Hooks &= ~hook;
                    Call(c);
                }
                listed.Clear();
            }
        }

        void RunAll()
        {
            if (coming.Count > 0)
            {
                listed.AddRange(coming);
                coming.Clear();
                listed.Sort(byAge);
            }
            int kept = 0;
            for (int i = 0; i < listed.Count; i++)
            {
                var c = listed[i];
                if (c.IsLive)
                {
                    if (kept < i)
                        listed[kept] = c;
                    kept++;
                    Call(c);
                }
                else
                    c.Listed &= ~hook;
            }
            CollectionsMarshal.SetCount(listed, kept);
        }

        void Call(Component c)
        {
            try
            {
                call(c);
            }
            catch (Exception e)
            {
                Log.ErrorOnce($"{c.GetType().Name} on {c.Node} failed", e);
            }
        }
    }
}
