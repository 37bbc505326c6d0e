using System.Runtime.CompilerServices;

namespace Songfeng.Game.Framework;

/// <summary>Names one kind of panel and fixes what it is told when it opens. They stand in <see cref="Panel"/>: X is shown by PanelX.</summary>
public abstract class PanelKeyBase
{
    private protected PanelKeyBase(string name) => Name = name;

    public string Name { get; }

    /// <summary>What it has to be told, if anything.</summary>
    public abstract Type? Needs { get; }

    public override string ToString() => Name;
}

/// <summary>A panel that is told nothing.</summary>
public sealed class PanelKey([CallerMemberName] string name = "") : PanelKeyBase(name)
{
    public override Type? Needs => null;
}

public sealed class PanelKey<T>([CallerMemberName] string name = "") : PanelKeyBase(name)
{
    public override Type Needs => typeof(T);
}
