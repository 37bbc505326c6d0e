namespace Songfeng.Panels;

/// <summary>Shows a panel of details while the pointer rests on its node. Of what can't be used it only tells why.</summary>
public sealed class ToolTip : Component, IPointerEnter, IPointerExit
{
    /// <summary>Null while there is nothing to explain.</summary>
    Func<PanelBase?>? open;
    object? about;
    PanelBase? panel;
    bool isShowing;

    /// <summary>What has to stay in sight: the explanation stands beside it instead of beside the pointer.</summary>
    public RectNode? Spared { get; set; }

    /// <summary>It can't be used, and tells why instead.</summary>
    bool IsRefused => Node.Get<Selectable>() is { Refusal: not null };

    /// <summary>Said once more with something else, it also changes what the player is just reading.</summary>
    public void Init<T>(PanelKey<T> shown, T what)
    {
        bool isNew = !Equals(about, what);
        about = what;
        open = () => UI.Open(shown, what);
        Rect.TakePointer();
        if (isNew && isShowing && !IsRefused)
            Show(open());
    }

    /// <summary>In words, if there are any.</summary>
    public void Explain(string? words)
    {
        if (string.IsNullOrEmpty(words))
            UnInit();
        else
            Init(Panel.ToolTip, words);
    }

    /// <summary>The same where words take long to find: nobody looks for them before somebody wants to read them.</summary>
    public void Explain(Func<string?> tell)
    {
        if (isShowing)
        {
            Explain(tell());
            return;
        }
        Rect.TakePointer();
        open = () =>
        {
            Explain(tell());
            return open?.Invoke();
        };
    }

    /// <summary>What kind of thing is written there, if it is one.</summary>
    public void Explain(ItemInfo? thing)
    {
        if (thing is null)
            UnInit();
        else
            Init(Panel.ItemTooltip, new(thing));
    }

    /// <summary>It has nothing to explain any more, but why it can't be used stays in sight.</summary>
    public void UnInit()
    {
        open = null;
        if (!IsRefused)
            HidePanel();
    }

    /// <summary>No widget needs to be told that it explains itself.</summary>
    internal static void Refuse(Selectable widget)
    {
        if (widget.Refusal is not { } why)
            widget.Node.Get<ToolTip>()?.HidePanel();
        else if (!IsExplainedWithin(widget.Node))
            widget.Node.GetOrAdd<ToolTip>().Show(UI.Open(Panel.ToolTip, why));
    }

    /// <summary>Whoever can't buy a wood may still read on its magnifier what grows there.</summary>
    static bool IsExplainedWithin(Node outer)
    {
        for (var node = EventSystem.Over; node is not null && node != outer; node = node.Parent)
            if (node.Get<ToolTip>() is { isShowing: true })
                return true;
        return false;
    }

    public void OnPointerEnter(in PointerEvent e) => EventSystem.TellWhenAsked(Node, () =>
    {
        if (open is not null && !IsRefused)
            Show(open());
    });

    void Show(PanelBase? shown)
    {
        isShowing = true;
        panel = shown;
        if (Spared is not null)
            panel?.Spare(Spared);
        // Else it would take the pointer from this node, close, give it back, open ...
        panel?.LetPointerThrough();
    }

    public void OnPointerExit(in PointerEvent e) => HidePanel();

    protected override void OnDisable() => HidePanel();

    void HidePanel()
    {
        if (!isShowing)
            return;
        isShowing = false;
        panel?.Close();
        panel = null;
    }
}

/// <summary>Explains its node in a sentence when it is clicked.</summary>
public sealed class SimpleToolTip : Component, IPointerClick, IPanelPart
{
    /// <summary>Set in the panel's file; "@" and a key stand for a text of the language table.</summary>
    public string Content = "";

    protected override void OnCreate() => Rect.TakePointer();

    public void OnPointerClick(in PointerEvent e) => UI.Open(Panel.ToolTip, Markup.Text(Content));
}
