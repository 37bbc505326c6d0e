namespace Songfeng.Game.Ui;

/// <summary>A cell that stands for somebody.</summary>
public sealed class UIChrItem : Component, IPointerClick
{
    public Action<Node, PointerEvent>? onPointerClick;

    /// <summary>Whom it shows.</summary>
    public int ChrID;

    public void OnPointerClick(in PointerEvent e)
    {
        if (e.Button == PointerButton.Left)
            onPointerClick?.Invoke(Node, e);
    }
}

/// <summary>A cell of the map that stands for a way out.</summary>
public sealed class UIRegionItem : Component, IPointerClick
{
    public Action<Node, PointerEvent>? mOnPointerClick;

    /// <summary>The way on the map, by its number.</summary>
    public int Direction;

    public void OnPointerClick(in PointerEvent e)
    {
        if (e.Button == PointerButton.Left)
            mOnPointerClick?.Invoke(Node, e);
    }
}
