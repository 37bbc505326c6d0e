using System.Collections.Concurrent;
using System.Reflection;

namespace Songfeng.Engine;

/// <summary>
/// Something that a <see cref="Node"/> can do. Only hooks that a class overrides are called, so silent components
/// cost nothing a frame.
/// </summary>
public abstract class Component
{
    static long created;
    static readonly ConcurrentDictionary<Type, Hook> hooksOfType = [];

    internal readonly record struct CopyOf(Component? Copy, int Stamp);

    internal CopyOf Copied;
    internal Hook Hooks, Listed;
    internal long Made;
    bool enabled = true, hasCreated;

    [Flags]
    internal enum Hook : byte
    {
        None = 0,
        Start = 1,
        Update = 2,
        LateUpdate = 4,
    }

    protected Component()
    {
        Hooks = hooksOfType.GetOrAdd(GetType(), static type =>
            (Overrides(type, nameof(OnStart)) ? Hook.Start : 0)
            | (Overrides(type, nameof(OnUpdate)) ? Hook.Update : 0)
            | (Overrides(type, nameof(OnLateUpdate)) ? Hook.LateUpdate : 0));
        Made = Interlocked.Increment(ref created);

        static bool Overrides(Type type, string name) =>
            type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
    }

    public Node Node { get; internal set; } = null!;

    /// <summary>The node as a rectangle of the interface.</summary>
    public RectNode Rect => (RectNode)Node;

    public bool IsDestroyed { get; internal set; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (Node is { IsLive: true })
                LiveChanged(value);
        }
    }

    /// <summary>Enabled, and the node and all above it active.</summary>
    public bool IsLive => enabled && !IsDestroyed && Node.IsLive;

    /// <summary>Runs once, before the adding call returns or when the copy of a template is complete.</summary>
    protected internal virtual void OnCreate() { }

    protected internal virtual void OnEnable() { }

    /// <summary>Runs once, before the first update.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnUpdate() { }

    /// <summary>Runs after all updates, in the order in which the components were made.</summary>
    protected internal virtual void OnLateUpdate() { }

    protected internal virtual void OnDisable() { }

    protected internal virtual void OnDestroy() { }

    /// <summary>
    /// Runs on the copy of a component: fields still hold what the original holds, and lists of its own the same as the
    /// lists there. Point references into the copied nodes with <see cref="CopyMap.Of{T}(T)"/>.
    /// </summary>
    protected internal virtual void OnCopied(CopyMap map) { }

    /// <summary>Runs the first step at once. The routine goes on while the component is disabled and ends with it.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Scene.Routines.Start(this, steps);

    internal Component Copy()
    {
        var copy = (Component)MemberwiseClone();
        OwnLists.Give(copy);
        copy.Made = Interlocked.Increment(ref created);
        copy.Listed = Hook.None;
        copy.hasCreated = false;
        (copy as Graphic)?.NotDrawnYet();
        return copy;
    }

    /// <summary>Parts that a component makes for itself in a fresh copy are met twice, by it and by the copying.</summary>
    internal void Create()
    {
        if (hasCreated)
            return;
        hasCreated = true;
        OnCreate();
    }

    internal void LiveChanged(bool live)
    {
        if (live)
        {
            Scene.List(this);
            OnEnable();
        }
        else
            OnDisable();
    }
}

/// <summary>Knows which copy belongs to which original while nodes are copied.</summary>
public readonly struct CopyMap
{
    readonly int stamp;

    internal CopyMap(int stamp) => this.stamp = stamp;

    /// <summary>The copy of what lies inside the copied nodes; anything else stays as it is.</summary>
    public T Of<T>(T original) where T : class? => original switch
    {
        Component c when c.Copied.Stamp == stamp => (T)(object)c.Copied.Copy!,
        Node n when n.Copied.Stamp == stamp => (T)(object)n.Copied.Copy!,
        _ => original,
    };
}
