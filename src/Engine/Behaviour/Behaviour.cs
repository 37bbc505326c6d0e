namespace Songfeng.Engine;

/// <summary>
/// How far one individual is in a tree that many live by. A tick goes on with what runs, or begins at the root; it makes no
/// garbage.
/// </summary>
public sealed class Behaviour<T>(BehaviourTree<T> tree, T who)
{
    internal readonly int[] Steps = new int[tree.StepCount];
    internal BehaviourLeaf<T>? Active;
    internal bool IsRestarted;

    /// <summary>What has become of what runs, at this tick.</summary>
    internal BehaviourResult Reached;

    public T Who => who;

    /// <summary>The lasting task that runs, as the tree has it; null between two.</summary>
    public string? Doing => Active?.Call;

    public void Tick()
    {
        IsRestarted = false;
        // Most are in the midst of something, and need the tree only when that is over.
        if (Active is { } active && (Reached = active.GoOn(who)) == BehaviourResult.Running || IsRestarted)
            return;
        tree.Root.Tick(this);
    }

    /// <summary>Leaves off whatever runs, which comes to its end, and begins at the root next time. Tasks may ask for it, too.</summary>
    public void Restart()
    {
        var active = Active;
        Forget();
        active?.End?.Invoke(who);
    }

    /// <summary>The same, but nothing comes to an end: nobody is there any more.</summary>
    void Forget()
    {
        Active = null;
        IsRestarted = true;
        Array.Clear(Steps);
    }

    internal BehaviourResult Answer(bool works) =>
        IsRestarted ? BehaviourResult.Running : works ? BehaviourResult.Success : BehaviourResult.Failure;

    /// <summary>The way from the root to what runs.</summary>
    public int[] GetPath() => Active?.PathFromRoot() ?? [];

    /// <summary>Goes on with a task that was left in the midst of it. If the tree has something else there by now, he begins anew.</summary>
    public void Resume(int[] path, string doing)
    {
        Forget();
        BehaviourNode<T>? at = tree.Root;
        foreach (int child in path)
            at = at?.Enter(this, child);
        if (at is BehaviourLeaf<T> leaf && leaf.Call == doing)
            Active = leaf;
        else
            Forget();
    }
}
