using System.Collections;

namespace Songfeng.Engine;

/// <summary>What an element name in a file of nodes makes, and which attributes it takes.</summary>
public abstract class Element
{
    /// <summary>Adds the widget to the node, before any attribute is read.</summary>
    public abstract Component? Create(RectNode node);

    /// <summary>False if the element has no such attribute.</summary>
    public abstract bool Set(Component? widget, string attribute, string value);

    /// <summary>Runs when the children are there, for widgets that consist of several nodes.</summary>
    public virtual void Complete(Component? widget) { }
}

/// <summary>An element that is one widget. Attributes are added as in a collection: name and setter.</summary>
public sealed class Element<T>(Action<T>? prepare = null, Action<T>? complete = null) : Element, IEnumerable where T : Component, new()
{
    readonly Dictionary<string, Action<T, string>> setters = [];

    public void Add(string attribute, Action<T, string> set) => setters.Add(attribute, set);

    public Element<T> With(string attribute, Action<T, string> set)
    {
        Add(attribute, set);
        return this;
    }

    public override Component Create(RectNode node)
    {
        var widget = node.Add<T>();
        prepare?.Invoke(widget);
        return widget;
    }

    public override bool Set(Component? widget, string attribute, string value)
    {
        if (!setters.TryGetValue(attribute, out var set))
            return false;
        set((T)widget!, value);
        return true;
    }

    public override void Complete(Component? widget) => complete?.Invoke((T)widget!);

    IEnumerator IEnumerable.GetEnumerator() => setters.Keys.GetEnumerator();
}
