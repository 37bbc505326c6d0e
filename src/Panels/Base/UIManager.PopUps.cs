namespace Songfeng.Panels;

/// <summary>The pile of open pop-ups and the one cover that lies under the topmost that blocks.</summary>
public sealed partial class UIManager
{
    /// <summary>Topmost first.</summary>
    readonly List<PanelBase> popUps = [];
    readonly Dictionary<int, Node> clickBlockers = [];
    UIBlocker? cover;
    PanelBase? top;

    /// <summary>When what covers all else has come.</summary>
    double topSince = double.NegativeInfinity;
    Key? topBy;

    /// <summary>The frame in which the player has last used a widget. A fight that he begins, and some questions, come at its end.</summary>
    long used;

    /// <summary>The player has turned a page or answered: when, and by which key if it wasn't a click.</summary>
    (Key By, double At) read = (Key.None, double.NegativeInfinity);

    /// <summary>
    /// The player has had something else before him a moment ago, and this key is still meant for that: it came by itself, or
    /// by the same key, which he presses once too often.
    /// </summary>
    public bool IsSurprised(Key key) => Clock.Now - topSince < EventSystem.Glance && (topBy is null || topBy == key);

    /// <summary>
    /// What covers all else came a moment ago, while the player was at something else: numbers are still for the clock, or for what he
    /// was writing. What follows on what he reads he has waited for.
    /// </summary>
    public bool IsUnread => Clock.Now - topSince < EventSystem.Patience && topSince - read.At > EventSystem.Glance;

    /// <summary>He has just read on with this key, or answered with a number, and hasn't seen yet that it was heard.</summary>
    public bool IsOneTooMany(Key key) =>
        Clock.Now - read.At < EventSystem.Patience && (read.By == key || IsNumber(read.By) && IsNumber(key));

    public void ReadOn(Key by) => read = (by, Clock.Now);

    /// <summary>What the player has begun is done: what comes of it in this frame he has waited for.</summary>
    public void FinishDeed() => used = Clock.Frame;

    static bool IsNumber(Key key) => key is >= Key.D1 and <= Key.D9;

    /// <summary>The pop-up that the player has before him.</summary>
    public PanelBase? GetTopPopUp() => popUps.Find(static p => !p.OnlyShows);

    /// <summary>A shield under a panel: a click beside the panel calls back once.</summary>
    public void AddBlocker(PanelBase panel, Action callback)
    {
        if (clickBlockers.ContainsKey(panel.PanelID))
            return;
        var shield = new RectNode("Blocker", panel.UILayer.Root).Fill();
        shield.Index = panel.Node.Index;
        var surface = shield.Add<Image>();
        surface.Sprite = "";
        surface.TakesPointer = true;
        clickBlockers.Add(panel.PanelID, shield);
        shield.Add<Button>().Click.Add(() =>
        {
            callback();
            RemoveBlocker(panel.PanelID);
        });
    }

    void RemoveBlocker(int panelID)
    {
        if (clickBlockers.Remove(panelID, out var shield))
            shield.Destroy();
    }

    internal void FindFront() => EventSystem.Front = GetTopPopUp()?.Node;

    internal void PutAwayCovered()
    {
        for (int i = 0; i < popUps.Count; i++)
            popUps[i].PutAway(popUps.Take(i).Any(above => above.LeavesOnlyEdge(popUps[i])));
    }

    void AddPopUp(PanelBase panel)
    {
        if (popUps.Contains(panel))
            return;
        popUps.RemoveAll(static p => p.IsDestroyed || !p.IsOpen);
        int at = popUps.FindIndex(p => IsBelow(p, panel));
        popUps.Insert(at < 0 ? popUps.Count : at, panel);
        var before = top;
        MoveCover();
        if (top == panel && top != before && !IsAwaited(panel))
            EventSystem.Interrupt();
    }

    /// <summary>
    /// The player has opened it himself, or it follows on what he has read, answered or fought. Nobody waits for a raid, nor for a story while he
    /// works in a window, even if it is his click that sets it off.
    /// </summary>
    bool IsAwaited(PanelBase panel) => panel switch
    {
        PanelInvade => false,
        PanelBattleOver => true,
        _ when Clock.Now - read.At < EventSystem.Glance => true,
        PanelQuestMessage or PanelDialog =>
            EventSystem.Doing is not null && !popUps.Exists(below => below != panel && below.Settings.BlockUI),
        _ => EventSystem.Doing is not null || used == Clock.Frame || !panel.Settings.Asks,
    };

    void PutOnTop(PanelBase panel)
    {
        popUps.Remove(panel);
        AddPopUp(panel);
    }

    void RemovePopUp(PanelBase panel)
    {
        popUps.Remove(panel);
        MoveCover();
    }

    void MoveCover()
    {
        FindFront();
        PutAwayCovered();
        var front = popUps.Find(static p => p.HasSeal || p.Settings.BlockUI);
        foreach (var open in panels.Values)
            open.StandInFront(front is null || open == front);
        var panel = popUps.Find(static p => p.Settings.BlockUI);
        if (panel?.Kind != Panel.AutoSave)
            ComeBefore(panel);
        if (panel is null)
        {
            if (cover is not null)
                cover.Node.Active = false;
            return;
        }
        cover ??= UIBlocker.Create(Root);
        var layer = panel.UILayer.Root;
        cover.Node.SetParent(layer);
        cover.Node.Index = panel.Node.Index - (cover.Node.Index < panel.Node.Index ? 1 : 0);
        cover.Node.Active = true;
    }

    /// <summary>
    /// The player has this before him now. The notice that a game is being saved comes and goes by itself: what lay below it is as new as before.
    /// </summary>
    void ComeBefore(PanelBase? panel)
    {
        if (panel == top)
            return;
        top = panel;
        topSince = Clock.Now;
        topBy = EventSystem.Doing?.Key;
        if (panel is not null)
            EventSystem.BeginReading();
        // He isn't writing any more: the keys are for what he is asked.
        if (panel is not null && EventSystem.Focused is InputField field && !field.Node.IsBelow(panel.Node))
            EventSystem.Focus(null);
    }

    void OnKey(InputEvent e)
    {
        if (GetTopPopUp() is not { BlocksRaycasts: true } panel)
        {
            EventSystem.Lead(e.Key);
            return;
        }
        if (e.Key == Key.Escape ? EventSystem.IsInterrupted : IsSurprised(e.Key))
            return;
        if (e.Key == Key.Escape)
            panel.OnCancel();
        else if (e.Key == Key.Enter && panel.WhyNotConfirm is { } refusal)
            ShowFloating(refusal);
        else if (e.Key == Key.Enter)
            panel.OnConfirm();
        else
            panel.OnKey(e.Key);
    }

    static bool IsBelow(PanelBase a, PanelBase b) =>
        a.RunTimeLayer < b.RunTimeLayer || a.RunTimeLayer == b.RunTimeLayer && a.Node.Index < b.Node.Index;
}
