namespace Songfeng.Game.Framework;

/// <summary>Listeners that come one by one and leave together.</summary>
public sealed class Listening
{
    readonly List<Action> ends = [];

    public Listening To<TListener>(EventKeyBase<TListener> key, TListener listener) where TListener : Delegate
    {
        EventDispatcher.AddListener(key, listener);
        ends.Add(() => EventDispatcher.RemoveListener(key, listener));
        return this;
    }

    public void End()
    {
        foreach (var end in ends)
            end();
        ends.Clear();
    }
}
