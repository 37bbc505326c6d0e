namespace Songfeng.Panels;

/// <summary>
/// A panel's way to its parts: <c>Container["CloseBtn"]</c> finds a child by name, and the answer knows its widgets. It
/// lives on the node itself, so a node has one and it goes with the node.
/// </summary>
public sealed class TransformContainer : Component
{
    public static TransformContainer Of(Node node) => node.Get<TransformContainer>() ?? node.Add<TransformContainer>();

    /// <summary>The nearest part of this name, or path; null if there is none.</summary>
    public TransformContainer? this[string name] => NodeSearch.FindChildByBFS(Node, name) is { } found ? Of(found) : null;

    public bool Active { get => Node.Active; set => Node.Active = value; }

    public Label? Text => Node.Get<Label>();
    public Image? Image => Node.Get<Image>();
    public Button? Button => Node.Get<Button>();
    public Toggle? Toggle => Node.Get<Toggle>();
    public Slider? Slider => Node.Get<Slider>();
    public ItemList? ItemList => Node.Get<ItemList>();
    public ProgressBar? Bar => Node.Get<ProgressBar>();
    public Group CanvasGroup => Node.GetOrAdd<Group>();
    public ToolTip ToolTip => Node.GetOrAdd<ToolTip>();

    /// <summary>A widget that can't be used says why: the key of a text, or null if nothing speaks against it.</summary>
    public void Allow(string? reason)
    {
        Node.Get<Selectable>()!.Interactable = reason is null;
        if (reason is null)
            ToolTip.UnInit();
        else
            ToolTip.Init(PanelEnum.ToolTip, Texts.GetText(reason));
    }

    // Each of these has one listener: the last that was set, or nobody after null.

    public void SetButtonOnClick(Action? action) => Button?.Click.Set(action);

    public void SetToggleOnValueChanged(Action<bool>? action) => Toggle?.ValueChanged.Set(action);

    public void SetOnClick(Action<Node, PointerEvent>? action) => UIClickListener.Get(Node).Clicked = action;

    public void SetOnRightClick(Action<Node, PointerEvent>? action) => UIClickListener.Get(Node).RightClicked = action;

    public void SetOnPointerEnter(Action<Node, PointerEvent>? action) => UIEnterExitListener.Get(Node).Entered = action;

    public void SetOnPointerExit(Action<Node, PointerEvent>? action) => UIEnterExitListener.Get(Node).Left = action;

    public void SetOnBeginDrag(Action<Node, PointerEvent>? action) => UIDragListener.Get(Node).DragBegan = action;

    public void SetOnDrag(Action<Node, PointerEvent>? action) => UIDragListener.Get(Node).Dragged = action;
}
