namespace Songfeng.Panels;

/// <summary>Tells one listener each of clicks on its node. <see cref="Part"/> is the way to it.</summary>
public sealed class UIClickListener : Component, IPointerClick, IPointerDown
{
    public Action<Node, PointerEvent>? Clicked, RightClicked;

    public static UIClickListener Get(Node node) => Listeners.On<UIClickListener>(node);

    public void OnPointerClick(in PointerEvent e)
    {
        if (e.Button == PointerButton.Right)
            RightClicked?.Invoke(Node, e);
        else if (e.Button == PointerButton.Left)
            Clicked?.Invoke(Node, e);
    }

    /// <summary>The press is not meant for what lies around.</summary>
    public void OnPointerDown(in PointerEvent e) { }
}

public sealed class UIEnterExitListener : Component, IPointerEnter, IPointerExit
{
    public Action<Node, PointerEvent>? Entered, Left;

    public static UIEnterExitListener Get(Node node) => Listeners.On<UIEnterExitListener>(node);

    public void OnPointerEnter(in PointerEvent e) => Entered?.Invoke(Node, e);

    public void OnPointerExit(in PointerEvent e) => Left?.Invoke(Node, e);
}

public sealed class UIDragListener : Component, IDrag
{
    public Action<Node, PointerEvent>? DragBegan, Dragged, DragEnded;

    public static UIDragListener Get(Node node) => Listeners.On<UIDragListener>(node);

    public void OnBeginDrag(in PointerEvent e) => DragBegan?.Invoke(Node, e);

    public void OnDrag(in PointerEvent e) => Dragged?.Invoke(Node, e);

    public void OnEndDrag(in PointerEvent e) => DragEnded?.Invoke(Node, e);
}

static class Listeners
{
    /// <summary>The listener of the node, which takes the pointer from now on.</summary>
    public static T On<T>(Node node) where T : Component, new()
    {
        if (node.Get<T>() is { } there)
            return there;
        ((RectNode)node).TakePointer();
        return node.Add<T>();
    }
}
