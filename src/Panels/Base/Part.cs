namespace Songfeng.Panels;

/// <summary>
/// A panel's way to its parts: <c>Container["CloseBtn"]</c> finds a child by name, and the answer knows its widgets. It
/// lives on the node itself, so a node has one and it goes with the node.
/// </summary>
public sealed class Part : Component
{
    public static Part Of(Node node) => node.Get<Part>() ?? node.Add<Part>();

    /// <summary>The nearest part of this name, or path.</summary>
    public Part this[string name] => Find(name) ?? throw new InvalidOperationException($"{Where} has no part '{name}'.");

    /// <summary>The same for a part that may be missing.</summary>
    public Part? Find(string name) => NodeSearch.FindChildByBFS(Node, name) is { } found ? Of(found) : null;

    public bool Active { get => Node.Active; set => Node.Active = value; }

    public string Text { get => Label.Text; set => Label.Text = value; }

    /// <summary>The name of its picture.</summary>
    public string? Sprite { get => Image.Sprite; set => Image.Sprite = value; }

    /// <summary>What stands on the button.</summary>
    public string Caption { set => Button.Caption!.Text = value; }

    public Label Label => Get<Label>();
    public Image Image => Get<Image>();
    public Button Button => Get<Button>();
    public Toggle Toggle => Get<Toggle>();
    public Slider Slider => Get<Slider>();
    public ItemList ItemList => Get<ItemList>();
    public ProgressBar Bar => Get<ProgressBar>();
    public Group CanvasGroup => Node.GetOrAdd<Group>();
    public ToolTip ToolTip => Node.GetOrAdd<ToolTip>();

    /// <summary>A widget that can't be used says why: the key of a text, or null if nothing speaks against it.</summary>
    public void Allow(string? reason) => AllowSaying(reason is null ? null : Texts.GetText(reason));

    /// <summary>The same, with the reason in whole words.</summary>
    public void AllowSaying(string? reason)
    {
        Node.Get<Permission>()?.Follow(null);
        Get<Selectable>().Refusal = reason;
    }

    /// <summary>The same where time goes on, and with it the reason.</summary>
    public void AllowWhile(Func<string?> reason) => Node.GetOrAdd<Permission>().Follow(reason);

    /// <summary>Enter presses this red button only once the player has chosen what it is about.</summary>
    public void WaitForChoice(Func<bool> isMade, string text = "Word.ChooseFirst") => Node.Add(new OwnChoice(isMade, text));

    // Each of these has one listener: the last that was set, or nobody after null.

    public void SetButtonOnClick(Action? action) => Button.Click.Set(action);

    /// <summary>As if the button had been clicked; what it refuses is said.</summary>
    public void Press()
    {
        if (Button.Refusal is { } refusal)
            Interface.UI.ShowFloating(refusal);
        else
            Button.Click.Raise();
    }

    public void SetToggleOnValueChanged(Action<bool>? action) => Toggle.ValueChanged.Set(action);

    /// <summary>For one of several of which one is on: it is this one now.</summary>
    public void SetOnChosen(Action chosen) => Toggle.ValueChanged.Set(on =>
    {
        if (on)
            chosen();
    });

    public void SetOnClick(Action<Node, PointerEvent>? action) => UIClickListener.Get(Node).Clicked = action;

    public void SetOnRightClick(Action<Node, PointerEvent>? action) => UIClickListener.Get(Node).RightClicked = action;

    public void SetOnPointerEnter(Action<Node, PointerEvent>? action) => UIEnterExitListener.Get(Node).Entered = action;

    public void SetOnPointerExit(Action<Node, PointerEvent>? action) => UIEnterExitListener.Get(Node).Left = action;

    public void SetOnBeginDrag(Action<Node, PointerEvent>? action) => UIDragListener.Get(Node).DragBegan = action;

    public void SetOnDrag(Action<Node, PointerEvent>? action) => UIDragListener.Get(Node).Dragged = action;

    T Get<T>() where T : Component => Node.Get<T>() ?? throw new InvalidOperationException($"{Where} has no {typeof(T).Name}.");

    /// <summary>The way to this part from the panel on.</summary>
    string Where
    {
        get
        {
            string way = Node.Name;
            for (var node = Node; node.Get<PanelBase>() is null && node.Parent is { } above; node = above)
                way = $"{above.Name}/{way}";
            return way;
        }
    }
}
