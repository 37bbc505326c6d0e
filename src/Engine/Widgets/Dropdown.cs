using System.Numerics;

namespace Songfeng.Engine;

/// <summary>
/// Shows one of several texts and lets the player choose another. Parts: a label. The open list can be reached as
/// "Dropdown List/Viewport/Content"; each option in it is a <see cref="Toggle"/>.
/// </summary>
public class Dropdown : Selectable, IPointerClick
{
    const string ListName = "Dropdown List";
    const float RowHeight = 44, MostRows = 9, ListPadding = 10;
    const int ListOrder = 30000;

    List<string> options = [];
    int value;
    Node? blocker;
    bool tookFocus;

    public Signal<int> ValueChanged { get; private set; } = new();

    public int Value { get => value; set => Set(value, notify: true); }

    public bool IsOpen => Node.Find(ListName) is not null;

    public void SetOptions(params IEnumerable<string> texts)
    {
        options = [.. texts];
        value = Math.Clamp(value, 0, Math.Max(0, options.Count - 1));
        ShowValue();
    }

    public void SetQuietly(int value) => Set(value, notify: false);

    /// <summary>Writes the chosen option on the widget.</summary>
    void ShowValue()
    {
        if (Caption is { } caption)
            caption.Text = value < options.Count ? options[value] : "";
    }

    public override void Build()
    {
        base.Build();
        if (Caption is null)
            new RectNode("Label", Node).Fill(20, 0, 48, 0).Add(new Label { Bold = true, Size = 26, Overflow = Overflow.Dots });
        ShowValue();
    }

    public virtual void Open()
    {
        if (IsOpen || options.Count == 0)
            return;
        blocker = new RectNode("Blocker", Stage.Root).Fill();
        blocker.Add<Canvas>().Order = ListOrder;
        blocker.Add<Button>().Click.Add(Close);

        float full = options.Count * RowHeight, shown = Math.Min(full, MostRows * RowHeight) + 2 * ListPadding;
        var list = new RectNode(ListName, Node);
        list.Add<Canvas>().Order = ListOrder + 1;
        list.Add(new Image { Sprite = "ui_menu" }).TakesPointer = true;
        PlaceList(list, shown);
        new RectNode("Viewport", list).Fill(ListPadding, ListPadding, full + 2 * ListPadding > shown ? 24 : ListPadding, ListPadding);
        var view = list.Add<ScrollView>();
        view.Content.Height = full;
        for (int i = 0; i < options.Count; i++)
            AddRow(view.Content, i);
        view.Reveal((RectNode)view.Content.Children[value]);
        // The keys are for the list while it is open.
        tookFocus = EventSystem.Focused != this;
        EventSystem.Focus(this);
    }

    public void Close()
    {
        if (tookFocus && EventSystem.Focused == this)
            EventSystem.Focus(null);
        tookFocus = false;
        Node.Find(ListName)?.Destroy();
        blocker?.Destroy();
        blocker = null;
    }

    public virtual void OnPointerClick(in PointerEvent e)
    {
        if (e.Button == PointerButton.Left && IsUsable)
            BeUsed();
    }

    public override bool OnKey(in InputEvent e)
    {
        switch (e)
        {
            case { Kind: InputKind.KeyDown, Key: Key.Escape or Key.Enter } when IsOpen:
                Close();
                return true;
            case { Kind: InputKind.KeyDown, Key: Key.Up or Key.Down } when IsUsable:
                Value += e.Key == Key.Up ? -1 : 1;
                ShowChosenRow();
                return true;
            default:
                return base.OnKey(e);
        }
    }

    void ShowChosenRow()
    {
        if (Node.Find($"{ListName}/Viewport/Content") is not { } rows)
            return;
        for (int i = 0; i < rows.Children.Length; i++)
            rows.Children[i].Get<Toggle>()!.SetQuietly(i == value);
        Node.Find(ListName)!.Get<ScrollView>()!.Reveal((RectNode)rows.Children[value]);
    }

    protected override void Use() => Open();

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    protected internal override void OnCopied(CopyMap map)
    {
        ValueChanged = ValueChanged.Copy(map);
        blocker = null;
    }

    void AddRow(Node content, int index)
    {
        var row = new RectNode($"Item {index}", content).PlaceAt(0, index * RowHeight, 0, RowHeight);
        row.AnchorMax = Vector2.One;
        var text = new RectNode("Item Label", row).Fill(14, 0, 6, 0).Add(new Label { Text = options[index], Size = 26, Overflow = Overflow.Dots });
        text.Bold = false;
        var toggle = row.Add<Toggle>();
        toggle.Style = Styles.Find("menu");
        toggle.SetQuietly(index == value);
        toggle.ValueChanged.Add(_ => Choose(index));
    }

    void Choose(int index)
    {
        Value = index;
        Close();
    }

    /// <summary>Below the widget, or above it where the screen ends.</summary>
    void PlaceList(RectNode list, float height)
    {
        bool above = Rect.CanvasBox.Bottom + height > Stage.Size.Y && Rect.CanvasBox.Top > height;
        float edge = above ? 1 : 0;
        list.AnchorMin = new(0, edge);
        list.AnchorMax = new(1, edge);
        list.Pivot = new(.5f, 1 - edge);
        list.Position = Vector2.Zero;
        list.SizeDelta = new(0, height);
    }

    void Set(int wanted, bool notify)
    {
        wanted = Math.Clamp(wanted, 0, Math.Max(0, options.Count - 1));
        if (value == wanted)
            return;
        value = wanted;
        ShowValue();
        if (notify)
            ValueChanged.Raise(value);
    }
}
