namespace Songfeng.Engine;

/// <summary>
/// Lifts a node with all below it out of its place in the picture: it is drawn over everything of a lower order, and no
/// clip around it cuts it. Order 0 leaves it in its place.
/// </summary>
public sealed class Canvas : Component
{
    int order;

    public int Order
    {
        get => order;
        set
        {
            if (order == value)
                return;
            order = value;
            if (Node is not null)
                Stage.OrderChanged(Node);
        }
    }

    protected internal override void OnEnable() => Stage.OrderChanged(Node);

    protected internal override void OnDisable() => Stage.OrderChanged(Node);
}
