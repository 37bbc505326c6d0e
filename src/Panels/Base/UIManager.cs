namespace Songfeng.Panels;

/// <summary>One sheet of panels; higher ones lie above.</summary>
public sealed record UILayer(int Index, RectNode layerTrans);

/// <summary>
/// The one place where screens come into being, stack, cover each other and go. Game code asks for a kind of panel and
/// hands over arguments.
/// </summary>
public sealed partial class UIManager : SingletonComponent<UIManager>
{
    /// <summary>So many closed panels are kept for the next time.</summary>
    const int CacheCount = 20;

    static readonly object?[] none = [];

    readonly SortedDictionary<int, UILayer> layers = [];
    readonly Dictionary<int, PanelBase> panels = [];
    readonly Dictionary<PanelEnum, PanelBase> unique = [];
    readonly LinkedList<PanelBase> closed = [];
    readonly Holds inputBlocks = new();
    Group everything = null!;

    public RectNode Root { get; private set; } = null!;

    public void Init()
    {
        if (Root is not null)
            return;
        Root = new RectNode("UIRoot", Stage.Root).Fill();
        everything = Root.Add<Group>();
        EventSystem.KeyDown += OnKey;
        GlobalManager.Panels = new PanelsOnScreen();
    }

    public UILayer GetLayer(int index)
    {
        if (layers.TryGetValue(index, out var layer))
            return layer;
        layer = new(index, new RectNode($"layer{index}", Root).Fill());
        layers.Add(index, layer);
        layer.layerTrans.Index = layers.Keys.TakeWhile(i => i < index).Count();
        return layer;
    }

    /// <summary>Opens the one panel of this kind, or fills it anew if it is open. Null if there is no such panel.</summary>
    public PanelBase? OpenUnique(PanelEnum panelEnum, params object?[] args) => OpenUnique(panelEnum, null, args);

    public PanelBase? OpenUniqueInLayer(PanelEnum panelEnum, int runtimeLayer, params object?[] args) => OpenUnique(panelEnum, runtimeLayer, args);

    /// <summary>Opens a panel of a kind of which several may stand open.</summary>
    public PanelBase? Open(PanelEnum panelEnum, params object?[] args)
    {
        CloseAutoHidePanel();
        foreach (var kept in closed)
            if (kept.panelEnum == panelEnum && !kept.isOpen)
            {
                Place(kept, null);
                return ShowAgain(kept, args);
            }
        return Create(panelEnum, null, args);
    }

    public void RefreshUniquePanel(PanelEnum panelEnum, params object?[] args)
    {
        if (unique.TryGetValue(panelEnum, out var panel) && panel.isOpen)
            panel.SwitchStatus(UIStatus.Refresh, args);
    }

    public PanelBase? GetUniquePanel(PanelEnum panelEnum) => unique.GetValueOrDefault(panelEnum);

    public PanelBase? GetPanel(int panelID) => panels.GetValueOrDefault(panelID);

    public bool IsUniquePanelOpened(PanelEnum panelEnum) => unique.TryGetValue(panelEnum, out var panel) && panel.isOpen;

    public bool IsPanelOpened(int panelID) => panels.TryGetValue(panelID, out var panel) && panel.isOpen;

    public void CloseUnique(PanelEnum panelEnum)
    {
        if (unique.TryGetValue(panelEnum, out var panel))
            Close(panel);
    }

    public void Close(int panelID)
    {
        if (panels.TryGetValue(panelID, out var panel))
            Close(panel);
    }

    public void Close(PanelBase panelBase)
    {
        if (!panelBase.isOpen)
            return;
        if (panelBase.Settings.Type == PanelType.PopUp)
            RemovePopUp(panelBase);
        RemoveBlocker(panelBase.PanelID);
        if (panelBase.Settings.Cacheable)
        {
            closed.Remove(panelBase);
            closed.AddLast(panelBase);
            if (closed.Count > CacheCount)
            {
                var oldest = closed.First!.Value;
                closed.RemoveFirst();
                if (!oldest.isOpen)
                    Destroy(oldest);
            }
        }
        panelBase.SwitchStatus(UIStatus.Hiding, none);
    }

    /// <summary>All but the notice that a game is being saved.</summary>
    public void CloseAll()
    {
        foreach (var panel in Snapshot())
            if (panel.panelEnum != PanelEnum.AutoSave)
                Close(panel);
    }

    /// <summary>Questions and notices stay: somebody waits for the answer.</summary>
    public void CloseAllPopUp(PanelEnum exceptPanel)
    {
        foreach (var panel in popUps.ToArray())
            if (panel.panelEnum != exceptPanel && !IsAsking(panel))
                Close(panel);
    }

    /// <summary>Clears the view for a battle: pop-ups close, windows wait unseen, questions stay.</summary>
    public void HideAll()
    {
        foreach (var panel in Snapshot())
            if (!panel.isOpen || IsAsking(panel))
                continue;
            else if (panel.Settings.Type == PanelType.PopUp)
                Close(panel);
            else
                panel.Node.Active = false;
        ClearBlockers();
    }

    static bool IsAsking(PanelBase panel) => panel.panelEnum is PanelEnum.Prompt or PanelEnum.Dialog or PanelEnum.Message;

    public void ShowAll()
    {
        foreach (var panel in Snapshot())
            if (panel.isOpen)
                panel.Node.Active = true;
    }

    public void Destroy(PanelBase panelBase)
    {
        if (!panels.Remove(panelBase.PanelID))
            return;
        panelBase.Destroying();
        if (unique.GetValueOrDefault(panelBase.panelEnum) == panelBase)
            unique.Remove(panelBase.panelEnum);
        closed.Remove(panelBase);
        panelBase.Node.Destroy();
    }

    /// <summary>The player is writing: keys are not short cuts now.</summary>
    public static bool IsFocusOnInputField() => EventSystem.Focused is InputField { IsUsable: true };

    public bool IsCovered(PanelBase panelBase, out PanelBase? coverPanel)
    {
        coverPanel = null;
        foreach (var panel in panels.Values)
            if (panel.IsCover(panelBase))
            {
                coverPanel = panel;
                return true;
            }
        return false;
    }

    /// <summary>The whole interface takes no input until every token is given back.</summary>
    public IDisposable BlockInput()
    {
        var token = inputBlocks.Take();
        everything.Interactable = false;
        return new Release(() =>
        {
            token.Dispose();
            everything.Interactable = !inputBlocks.Any;
        });
    }

    /// <summary>Asks yes or no, and goes on only with yes.</summary>
    public void Confirm(string content, Action onYes) => OpenUnique(PanelEnum.Prompt, new PromptData
    {
        Content = content,
        Callback = yes =>
        {
            if (yes)
                onYes();
        },
    });

    /// <summary>A line that rises in the middle of the screen and fades.</summary>
    public void ShowFloating(string text)
    {
        if (PanelTemplates.ClassOf(PanelEnum.FloatingMsg) is not null)
            EventDispatcher.Broadcast(Events.Record.AddFloatText, text);
    }

    public void PlayOpenAudio() => AudioManager.Instance.PlayAudio("panel_open.ogg");

    public void PlayHideAudio() => AudioManager.Instance.PlayAudio("panel_close.ogg");

    PanelBase? OpenUnique(PanelEnum kind, int? layer, object?[] args)
    {
        CloseAutoHidePanel();
        if (!unique.TryGetValue(kind, out var panel))
        {
            panel = Create(kind, layer, args, isUnique: true);
            if (panel is null)
                ShowFloating(LocalizationManager.Instance.GetText("PanelMissing"));
            return panel;
        }
        Place(panel, layer);
        if (panel.isOpen)
        {
            if (panel.Settings.Type == PanelType.PopUp)
                ResortPopUp(panel);
            return Works(panel, () => panel.SwitchStatus(UIStatus.Refresh, args)) ? panel : null;
        }
        return ShowAgain(panel, args);
    }

    PanelBase? Create(PanelEnum kind, int? layer, object?[] args, bool isUnique = false)
    {
        if (PanelTemplates.Create(kind, Root) is not { } panel)
            return null;
        Place(panel, layer);
        panels.Add(panel.PanelID, panel);
        if (isUnique)
            unique.Add(kind, panel);
        if (!Works(panel, () =>
            {
                panel.Create(args);
                panel.SwitchStatus(UIStatus.Show, args);
            }))
            return null;
        if (panel.isOpen && panel.Settings.Type == PanelType.PopUp)
            AddPopUp(panel);
        return panel;
    }

    PanelBase? ShowAgain(PanelBase panel, object?[] args)
    {
        if (panel.Settings.Type == PanelType.PopUp)
            AddPopUp(panel);
        return Works(panel, () => panel.SwitchStatus(UIStatus.Show, args)) ? panel : null;
    }

    /// <summary>A panel that fails goes, with all that it held; whoever opened it carries on.</summary>
    bool Works(PanelBase panel, Action action)
    {
        if (Try(action))
            return true;
        Try(() => Close(panel));
        Try(() => Destroy(panel));
        return false;

        bool Try(Action step)
        {
            try
            {
                step();
                return true;
            }
            catch (Exception e)
            {
                Log.Error($"{panel.Node.Name} failed", e);
                return false;
            }
        }
    }

    void Place(PanelBase panel, int? layer)
    {
        panel.RunTimeLayer = layer ?? panel.Settings.Layer;
        panel.Node.SetParent(panel.UILayer.layerTrans);
    }

    void CloseAutoHidePanel()
    {
        foreach (var panel in Snapshot())
            if (panel.isOpen && panel.Settings.AutoHide)
                Close(panel);
    }

    PanelBase[] Snapshot() => [.. panels.Values];

    sealed class Release(Action action) : IDisposable
    {
        public void Dispose() => action();
    }
}
