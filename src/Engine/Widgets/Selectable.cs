using System.Numerics;

namespace Songfeng.Engine;

/// <summary>A widget that the player can use: it shows whether it can be used now and whether the pointer is on it.</summary>
public abstract class Selectable : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ICursor, IFocus
{
    Style? style;
    string? refusal;
    bool hasPointer;

    /// <summary>The button that was pressed on it is still down.</summary>
    public bool IsHeld { get; private set; }

    public Style? Style
    {
        get => style;
        set
        {
            style = value;
            if (Node is { IsTemplate: false })
                MakeBox();
            Show();
        }
    }

    /// <summary>Why it can't be used, in the words that the player reads; null if it can. Nothing is refused without a word.</summary>
    public string? Refusal
    {
        get => refusal;
        set
        {
            if (refusal == value)
                return;
            if (string.IsNullOrWhiteSpace(value) && value is not null)
                throw new ArgumentException($"{Node} is refused, and nobody says why.");
            refusal = value;
            Show();
            if (hasPointer)
                EventSystem.TellRefused(this);
        }
    }

    /// <summary>It can be used, and no group around it is shut off.</summary>
    public bool IsUsable
    {
        get
        {
            if (refusal is not null)
                return false;
            for (Node? n = Node; n is not null; n = n.Parent)
                if (n.Get<Group>() is { Enabled: true, Interactable: false })
                    return false;
            return true;
        }
    }

    public virtual Cursor Cursor => IsUsable ? Cursor.Hand : Cursor.Arrow;

    /// <summary>Keys come to what can't be used, too, and hear why.</summary>
    public virtual bool CanFocus => true;

    public WidgetState State =>
        !IsUsable ? WidgetState.Disabled
        : IsHeld && hasPointer ? WidgetState.Pressed
        : IsChosen ? WidgetState.Selected
        : hasPointer || EventSystem.Focused == this ? WidgetState.Hover
        : WidgetState.Normal;

    /// <summary>It stands out among its like: a toggle that is on.</summary>
    protected virtual bool IsChosen => false;

    /// <summary>What shows the pictures of the style.</summary>
    protected virtual Image? Picture => (Node.Find("Box") ?? Node).Graphic as Image;

    /// <summary>The label that takes the colours of the style: the first among the children.</summary>
    public Label? Caption
    {
        get
        {
            foreach (var child in Node.Children)
                if (child.Graphic is Label label)
                    return label;
            return null;
        }
    }

    /// <summary>Makes the parts that are missing. It happens by itself unless the node is a template.</summary>
    public virtual void Build()
    {
        Rect.TakePointer();
        MakeBox();
    }

    public virtual void OnPointerEnter(in PointerEvent e)
    {
        hasPointer = true;
        Show();
        if (refusal is not null)
            EventSystem.MeetRefused(this);
    }

    public virtual void OnPointerExit(in PointerEvent e)
    {
        hasPointer = false;
        Show();
    }

    public virtual void OnPointerDown(in PointerEvent e)
    {
        IsHeld = e.Button == PointerButton.Left;
        Show();
    }

    public virtual void OnPointerUp(in PointerEvent e)
    {
        IsHeld = false;
        Show();
    }

    public virtual void OnFocus(bool gained) => Show();

    /// <summary>Space and Enter use the widget that was chosen with Tab, and nothing else.</summary>
    public virtual bool OnKey(in InputEvent e)
    {
        if (e is not { Kind: InputKind.KeyDown, Key: Key.Space or Key.Enter })
            return false;
        if (IsUsable)
            BeUsed();
        else
            EventSystem.TellRefused(this);
        return true;
    }

    /// <summary>The player does it, with the pointer or a key.</summary>
    protected void BeUsed()
    {
        EventSystem.TellUsed();
        Use();
    }

    /// <summary>What a click does.</summary>
    protected virtual void Use() { }

    protected internal override void OnCreate() => Build();

    protected internal override void OnEnable() => Show();

    protected internal override void OnDisable()
    {
        hasPointer = IsHeld = false;
        if (EventSystem.Focused == this)
            EventSystem.Focus(null);
    }

    /// <summary>Takes the look of its state.</summary>
    protected virtual void Show()
    {
        if (style is null || Node is not { IsTemplate: false })
            return;
        var state = State;
        var look = style[state];
        Picture?.ChangeTo(look.Picture ?? "");
        if (Caption is not { } caption)
            return;
        if (look.Text is { } color)
            caption.Color = color;
        caption.Sink = state == WidgetState.Pressed ? style.Sink : state == WidgetState.Hover ? -style.Lift : 0;
    }

    /// <summary>A tick or switch stands before the text that it belongs to.</summary>
    void MakeBox()
    {
        if (style?.Box is not { } size || Node.Find("Box") is not null)
            return;
        if (Caption is { } caption)
        {
            caption.Rect.Fill(left: size.X + 12);
            caption.Align = Align.Left;
            caption.Bold = false;
            caption.Size = 26;
        }
        var box = new RectNode("Box", Node) { AnchorMin = new(0, .5f), AnchorMax = new(0, .5f), Pivot = new(0, .5f) };
        box.Position = Vector2.Zero;
        box.SizeDelta = size;
        box.Add<Image>();
    }

    /// <summary>A group around them was shut off or opened.</summary>
    internal static void ShowAllBelow(Node node)
    {
        foreach (var c in node.Components)
            (c as Selectable)?.Show();
        foreach (var child in node.Children)
            ShowAllBelow(child);
    }
}
