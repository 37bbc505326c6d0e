namespace Songfeng.Panels;

/// <summary>Tells which link of the label on its node the player clicks or points at.</summary>
public sealed class HandleHyperLink : Component, IPointerClick, IPointerDown, IPointerEnter, IPointerExit
{
    public Action<PointerButton, string>? Clicked;
    public Action<string>? Entered, Left;

    Label text = null!;
    TextLink? under;
    bool isPointed;

    protected override void OnCreate()
    {
        text = Node.Get<Label>()!;
        text.TakesPointer = true;
    }

    protected override void OnCopied(CopyMap map)
    {
        text = map.Of(text);
        under = null;
        isPointed = false;
    }

    public void OnPointerClick(in PointerEvent e)
    {
        if (text.LinkAt(e.Point) is { } link)
            Clicked?.Invoke(e.Button, link.Target);
    }

    /// <summary>The press is not meant for what lies around.</summary>
    public void OnPointerDown(in PointerEvent e) { }

    public void OnPointerEnter(in PointerEvent e) => isPointed = true;

    public void OnPointerExit(in PointerEvent e)
    {
        isPointed = false;
        PointAt(null);
    }

    protected override void OnDisable()
    {
        isPointed = false;
        PointAt(null);
    }

    /// <summary>The text may change under a pointer that stands still.</summary>
    protected override void OnUpdate()
    {
        if (isPointed && (Entered ?? Left) is not null)
            PointAt(text.LinkAt(EventSystem.Point));
    }

    void PointAt(TextLink? link)
    {
        if (link == under)
            return;
        var before = under;
        under = link;
        if (before is { } left)
            Left?.Invoke(left.Target);
        if (link is { } entered)
            Entered?.Invoke(entered.Target);
    }
}
