namespace Songfeng.Engine;

/// <summary>A point of a tree. It is shared: what somebody is at stands in his <see cref="Behaviour{T}.Steps"/>.</summary>
abstract class BehaviourNode<T>
{
    BehaviourNode<T>? parent;
    int place;

    /// <summary>Where its own numbers begin among the steps.</summary>
    protected int Slot { get; private set; }

    public abstract BehaviourResult Tick(Behaviour<T> life);

    /// <summary>Sets the steps as if the child had just been reached.</summary>
    public virtual BehaviourNode<T>? Enter(Behaviour<T> life, int child) => null;

    /// <summary>How many numbers it keeps.</summary>
    protected virtual int SlotCount => 0;

    protected virtual BehaviourNode<T>[] Children => [];

    public int[] PathFromRoot() => parent is null ? [] : [.. parent.PathFromRoot(), place];

    /// <summary>Gives out the slots, from this one on; the answer is the next that is free.</summary>
    public int Lay(int slot)
    {
        Slot = slot;
        slot += SlotCount;
        for (int i = 0; i < Children.Length; i++)
        {
            Children[i].parent = this;
            Children[i].place = i;
            slot = Children[i].Lay(slot);
        }
        return slot;
    }
}

/// <summary>One child after the other, for as long as each comes to the same result: all that must work, or the first that does.</summary>
sealed class BehaviourSeries<T>(BehaviourNode<T>[] children, BehaviourResult goesOnAfter) : BehaviourNode<T>
{
    protected override int SlotCount => 1;

    protected override BehaviourNode<T>[] Children => children;

    public override BehaviourResult Tick(Behaviour<T> life)
    {
        ref int at = ref life.Steps[Slot];
        for (; at < children.Length; at++)
            if (children[at].Tick(life) is var result && result != goesOnAfter)
            {
                if (result != BehaviourResult.Running)
                    at = 0;
                return result;
            }
        at = 0;
        return goesOnAfter;
    }

    public override BehaviourNode<T>? Enter(Behaviour<T> life, int child)
    {
        if (child >= children.Length)
            return null;
        life.Steps[Slot] = child;
        return children[child];
    }
}

/// <summary>Begins with any of its children and goes round until one works.</summary>
sealed class BehaviourChoice<T>(BehaviourNode<T>[] children) : BehaviourNode<T>
{
    protected override int SlotCount => 2;

    protected override BehaviourNode<T>[] Children => children;

    public override BehaviourResult Tick(Behaviour<T> life)
    {
        ref int tried = ref life.Steps[Slot], first = ref life.Steps[Slot + 1];
        if (tried == 0 && life.Active is null)
            first = GameRandom.Range(0, children.Length);
        for (; tried < children.Length; tried++)
            if (children[(first + tried) % children.Length].Tick(life) is var result && result != BehaviourResult.Failure)
            {
                if (result != BehaviourResult.Running)
                    tried = 0;
                return result;
            }
        tried = 0;
        return BehaviourResult.Failure;
    }

    public override BehaviourNode<T>? Enter(Behaviour<T> life, int child)
    {
        if (child >= children.Length)
            return null;
        life.Steps[Slot + 1] = child;
        return children[child];
    }
}

/// <summary>Works when its child doesn't.</summary>
sealed class BehaviourOpposite<T>(BehaviourNode<T> child) : BehaviourNode<T>
{
    protected override BehaviourNode<T>[] Children { get; } = [child];

    public override BehaviourResult Tick(Behaviour<T> life) => child.Tick(life) switch
    {
        BehaviourResult.Failure => BehaviourResult.Success,
        BehaviourResult.Success => BehaviourResult.Failure,
        var running => running,
    };

    public override BehaviourNode<T> Enter(Behaviour<T> life, int _) => child;
}

/// <summary>A task that is over at once: it works or not.</summary>
sealed class BehaviourDeed<T>(Func<T, bool> act) : BehaviourNode<T>
{
    public override BehaviourResult Tick(Behaviour<T> life) => life.Answer(act(life.Who));
}

/// <summary>The same with an argument.</summary>
sealed class BehaviourDeed<T, A>(Func<T, A, bool> act, A argument) : BehaviourNode<T>
{
    public override BehaviourResult Tick(Behaviour<T> life) => life.Answer(act(life.Who, argument));
}

/// <summary>A task that may last.</summary>
/// <param name="call">As it is written in the tree.</param>
/// <param name="begin">False if he can't even begin.</param>
sealed class BehaviourLeaf<T>(string call, Func<T, BehaviourResult> goOn, Func<T, bool>? begin, Action<T>? end) : BehaviourNode<T>
{
    public string Call => call;

    public Action<T>? End => end;

    public BehaviourResult GoOn(T who) => goOn(who);

    public override BehaviourResult Tick(Behaviour<T> life)
    {
        var result = life.Reached;
        if (life.Active != this)
        {
            if (begin?.Invoke(life.Who) == false)
                return BehaviourResult.Failure;
            life.Active = this;
            result = goOn(life.Who);
        }
        // Whoever was told to begin anew lets everything lie.
        if (life.IsRestarted)
            return BehaviourResult.Running;
        if (result != BehaviourResult.Running)
        {
            life.Active = null;
            end?.Invoke(life.Who);
        }
        return result;
    }
}
