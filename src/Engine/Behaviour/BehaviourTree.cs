namespace Songfeng.Engine;

/// <summary>A tree of tasks that any number of people live by, each with a <see cref="Behaviour{T}"/> of his own.</summary>
public sealed class BehaviourTree<T>
{
    /// <param name="problem">Hears what is wrong in the text, and at which byte. What can't be understood never works.</param>
    public BehaviourTree(BehaviourText text, BehaviourTasks<T> tasks, Action<long, string> problem)
    {
        Root = Grow(text);
        StepCount = Root.Lay(0);

        BehaviourNode<T> Grow(BehaviourText at)
        {
            if (at.Parts is null)
                return tasks.Find(at.Word, what => problem(at.At, what));
            var children = at.Parts.Select(Grow).ToArray();
            switch (at.Word)
            {
                case BehaviourText.All: return new BehaviourSeries<T>(children, BehaviourResult.Success);
                case BehaviourText.First: return new BehaviourSeries<T>(children, BehaviourResult.Failure);
                case BehaviourText.Any: return new BehaviourChoice<T>(children);
                case BehaviourText.Not: return new BehaviourOpposite<T>(children[0]);
                default:
                    problem(at.At, Spelling.Correct("way to join tasks", at.Word, [BehaviourText.First, BehaviourText.Any, BehaviourText.Not]));
                    return new BehaviourSeries<T>([], BehaviourResult.Failure);
            }
        }
    }

    internal BehaviourNode<T> Root { get; }

    internal int StepCount { get; }
}
