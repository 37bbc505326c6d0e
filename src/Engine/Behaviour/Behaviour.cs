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

    public T Who => who;

    /// <summary>The task that runs, as the tree has it; null between two.</summary>
    public string? Doing => Active?.Call;

    public void Tick()
    {
        IsRestarted = false;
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
    public void Forget()
    {
        Active = null;
        IsRestarted = true;
        Array.Clear(Steps);
    }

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
