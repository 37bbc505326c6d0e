using System.Runtime.InteropServices;

namespace Songfeng.Engine;

/// <summary>
/// One thing of the scene: a name, a place among its siblings, and components that make it do something.
/// Templates are nodes that wait to be copied: none of their hooks runs.
/// </summary>
public class Node
{
    static int lastId, copies;

    internal (Node? Copy, int Stamp) Copied;
    internal Graphic? Graphic;
    List<Node> children = [];
    List<Component> components = [];
    bool active = true;

    public Node(string name, Node? parent = null)
    {
        Id = ++lastId;
        Name = name;
        IsLive = true;
        if (parent is null)
            Scene.Roots.Add(this);
        else
            SetParent(parent);
    }

    /// <summary>Never used again, not even after the node is gone.</summary>
    public int Id { get; private set; }

    public string Name { get; set; }

    public Node? Parent { get; private set; }

    /// <summary>Don't add or remove children while walking these: copy them first.</summary>
    public ReadOnlySpan<Node> Children => CollectionsMarshal.AsSpan(children);

    public ReadOnlySpan<Component> Components => CollectionsMarshal.AsSpan(components);

    public bool IsTemplate { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Active, and all above it too.</summary>
    public bool IsLive { get; private set; }

    /// <summary>The node's own switch.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDestroyed)
                return;
            active = value;
            LiveMayHaveChanged();
        }
    }

    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent)
                return;
            value = Math.Clamp(value, 0, parent.children.Count - 1);
            if (parent.children[value] == this)
                return;
            parent.children.Remove(this);
            parent.children.Insert(value, this);
            Stage.OrderChanged(this);
            parent.ChildrenChanged();
        }
    }

    /// <summary>Everything else of the node stays: for a rectangle its anchors, offsets and size.</summary>
    public void SetParent(Node? parent, int index = int.MaxValue)
    {
        if (parent == Parent && parent is not null)
        {
            Index = index;
            return;
        }
        for (var n = parent; n is not null; n = n.Parent)
            if (n == this)
                throw new InvalidOperationException($"'{Name}' cannot lie inside itself.");
        Leave();
        Parent = parent;
        if (parent is null)
            Scene.Roots.Add(this);
        else
        {
            parent.children.Insert(Math.Min(index, parent.children.Count), this);
            IsTemplate |= parent.IsTemplate;
        }
        Moved();
        Stage.OrderChanged(this);
        LiveMayHaveChanged();
        parent?.ChildrenChanged();
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        component.Node = this;
        components.Add(component);
        if (component is Graphic graphic)
            Graphic = graphic;
        if (IsTemplate)
            return component;
        component.Create();
        if (component.IsLive)
            component.LiveChanged(true);
        if (component is Graphic)
            Stage.OrderChanged(this);
        return component;
    }

    /// <summary>The first component of this kind, an interface too.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var c in components)
            if (c is T found)
                return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first in this node and all below it, depth first, inactive ones included.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.GetBelow<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first in this node and those above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var n = this; n is not null; n = n.Parent)
            if (n.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>A node below this one by path ("Viewport/Content"); the first step is a child.</summary>
    public Node? Find(ReadOnlySpan<char> path)
    {
        int cut = path.IndexOf('/');
        var step = cut < 0 ? path : path[..cut];
        foreach (var child in children)
            if (step.SequenceEqual(child.Name))
                return cut < 0 ? child : child.Find(path[(cut + 1)..]);
        return null;
    }

    public bool IsBelow(Node other)
    {
        for (var n = this; n is not null; n = n.Parent)
            if (n == other)
                return true;
        return false;
    }

    /// <summary>Turns the node and all below it into something to copy from. Before any component is added.</summary>
    public Node AsTemplate()
    {
        IsTemplate = true;
        IsLive = false;
        Scene.Roots.Remove(this);
        return this;
    }

    /// <summary>
    /// A copy of the node and all below it. References between its parts point into the copy. It has the template's
    /// active switch; its components are created when everything is in place.
    /// </summary>
    public Node Clone(Node? parent = null)
    {
        int stamp = ++copies;
        var copy = CopyNodes(stamp);
        copy.Parent = parent;
        if (parent is null)
            Scene.Roots.Add(copy);
        else
            parent.children.Add(copy);
        var map = new CopyMap(stamp);
        copy.FixReferences(map);
        copy.CreateAll();
        Stage.OrderChanged(copy);
        copy.LiveMayHaveChanged();
        parent?.ChildrenChanged();
        return copy;
    }

    /// <summary>Gone at once, with all below it.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        var parent = Parent;
        Leave();
        Parent = null;
        active = false;
        LiveMayHaveChanged();
        DestroyAll();
        parent?.ChildrenChanged();
    }

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    internal void Remove(Component component)
    {
        if (component.IsDestroyed || !components.Remove(component))
            return;
        if (component.IsLive)
            component.LiveChanged(false);
        if (component is Graphic graphic)
        {
            Stage.Gone(graphic);
            Graphic = Get<Graphic>();
        }
        Scene.Routines.Stop(component);
        component.IsDestroyed = true;
        component.OnDestroy();
    }

    /// <summary>The place of this node, and so of all below it, has to be found anew.</summary>
    internal virtual void Moved()
    {
        foreach (var child in children)
            child.Moved();
    }

    /// <summary>A child came, went, changed its place in the row or its active switch.</summary>
    internal virtual void ChildrenChanged() { }

    /// <summary>Forgets what holds for the original only.</summary>
    internal virtual void JustCopied() { }

    Node CopyNodes(int stamp)
    {
        var copy = (Node)MemberwiseClone();
        copy.Id = ++lastId;
        copy.IsTemplate = false;
        copy.IsLive = false;
        copy.Graphic = null;
        // Or each copy would hold the one before it, and all that ever were.
        copy.Copied = default;
        copy.JustCopied();
        copy.children = new(children.Count);
        copy.components = new(components.Count);
        Copied = (copy, stamp);
        foreach (var c in components)
        {
            var twin = c.Copy();
            twin.Node = copy;
            twin.Copied = default;
            c.Copied = new(twin, stamp);
            copy.components.Add(twin);
            if (twin is Graphic graphic)
                copy.Graphic = graphic;
        }
        foreach (var child in children)
        {
            var twin = child.CopyNodes(stamp);
            twin.Parent = copy;
            copy.children.Add(twin);
        }
        return copy;
    }

    void FixReferences(CopyMap map)
    {
        foreach (var c in components)
            c.OnCopied(map);
        foreach (var child in children)
            child.FixReferences(map);
    }

    void CreateAll()
    {
        for (int i = 0; i < components.Count; i++)
            components[i].Create();
        for (int i = 0; i < children.Count; i++)
            children[i].CreateAll();
    }

    void Leave()
    {
        if (Parent is { } parent)
        {
            Stage.OrderChanged(this);
            parent.children.Remove(this);
            parent.ChildrenChanged();
        }
        else
            Scene.Roots.Remove(this);
    }

    void LiveMayHaveChanged()
    {
        bool live = active && !IsTemplate && !IsDestroyed && (Parent?.IsLive ?? true);
        if (live == IsLive)
            return;
        IsLive = live;
        Stage.OrderChanged(this);
        for (int i = 0; i < components.Count; i++)
            if (components[i].Enabled)
                components[i].LiveChanged(live);
        for (int i = 0; i < children.Count; i++)
            children[i].LiveMayHaveChanged();
        Parent?.ChildrenChanged();
    }

    void DestroyAll()
    {
        IsDestroyed = true;
        for (int i = children.Count - 1; i >= 0; i--)
            children[i].DestroyAll();
        for (int i = components.Count - 1; i >= 0; i--)
            Remove(components[i]);
        children.Clear();
    }
}
