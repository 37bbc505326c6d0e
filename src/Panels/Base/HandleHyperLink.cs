namespace Songfeng.Panels;

/// <summary>Tells which link of the label on its node the player clicks or points at.</summary>
public sealed class HandleHyperLink : Component, IPointerClick, IPointerDown, IPointerEnter, IPointerExit
{
    public Action<PointerButton, string>? onClick;
    public Action<string>? onEnter, onExit;

    Label text = null!;
    TextLink? under;
    bool isPointed;

    protected override void OnCreate()
    {
        text = Node.Get<Label>()!;
        text.TakesPointer = true;
    }

    protected override void OnCopied(CopyMap map) => (text, under, isPointed) = (map.Of(text), null, false);

    public void OnPointerClick(in PointerEvent e)
    {
        if (text.LinkAt(e.Point) is { } link)
            onClick?.Invoke(e.Button, link.Target);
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
        if (isPointed && (onEnter ?? onExit) is not null)
            PointAt(text.LinkAt(EventSystem.Point));
    }

    void PointAt(TextLink? link)
    {
        if (link == under)
            return;
        var before = under;
        under = link;
        if (before is { } left)
            onExit?.Invoke(left.Target);
        if (link is { } entered)
            onEnter?.Invoke(entered.Target);
    }
}
