namespace Songfeng.Panels;

/// <summary>A cell that stands for somebody.</summary>
public sealed class UIChrItem : Component, IPointerClick
{
    public Action<Node, PointerEvent>? onPointerClick;

    /// <summary>Whom it shows.</summary>
    public int ChrID;

    protected override void OnCreate() => Rect.TakePointer();

    public void OnPointerClick(in PointerEvent e)
    {
        if (e.Button == PointerButton.Left)
            onPointerClick?.Invoke(Node, e);
    }
}

/// <summary>A cell of the map that stands for a way out.</summary>
public sealed class UIRegionItem : Component, IPointerClick
{
    public Action<Node, PointerEvent>? Clicked;

    /// <summary>The way on the map, by its number.</summary>
    public int Direction;

    protected override void OnCreate() => Rect.TakePointer();

    public void OnPointerClick(in PointerEvent e)
    {
        if (e.Button == PointerButton.Left)
            Clicked?.Invoke(Node, e);
    }
}

/// <summary>A value of somebody, or one without anybody; a click explains it.</summary>
public sealed class UIPropertyItem : Component, IPointerClick, IPanelPart
{
    public CharacterPropertyType ChrProperty;

    /// <summary>-1 for nobody: then it shows <see cref="Value"/>.</summary>
    public int ChrID = -1;
    public int Value;

    /// <summary>Shows the value.</summary>
    public Label Text = null!;

    protected override void OnCreate() => Rect.TakePointer();

    public void OnPointerClick(in PointerEvent e)
    {
        if (e.Button != PointerButton.Left)
            return;
        if (ChrID == -1)
            UI.Open(Panel.PropertyDetail, new(null, ChrProperty, Value));
        else if (People.GetChrByID(ChrID) is { } character)
            UI.Open(Panel.PropertyDetail, new(character, ChrProperty));
    }
}
