namespace Songfeng.Panels;

/// <summary>One sheet of panels; higher ones lie above.</summary>
public sealed record UILayer(int Index, RectNode Root);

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

    public RectNode Root { get; private set; } = null!;

    public void Init()
    {
        if (Root is not null)
            return;
        Root = new RectNode("UIRoot", Stage.Root).Fill();
        EventSystem.KeyDown += OnKey;
        GlobalManager.Panels = new PanelsOnScreen();
    }

    public UILayer GetLayer(int index)
    {
        if (layers.TryGetValue(index, out var layer))
            return layer;
        layer = new(index, new RectNode($"layer{index}", Root).Fill());
        layers.Add(index, layer);
        layer.Root.Index = layers.Keys.TakeWhile(i => i < index).Count();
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
            if (kept.Kind == panelEnum && !kept.IsOpen)
            {
                Place(kept, null);
                return ShowAgain(kept, args);
            }
        return Create(panelEnum, null, args);
    }

    public PanelBase? GetUniquePanel(PanelEnum panelEnum) => unique.GetValueOrDefault(panelEnum);

    public bool IsUniquePanelOpened(PanelEnum panelEnum) => unique.TryGetValue(panelEnum, out var panel) && panel.IsOpen;

    public void CloseUnique(PanelEnum panelEnum)
    {
        if (unique.TryGetValue(panelEnum, out var panel))
            Close(panel);
    }

    public void Close(PanelBase panelBase)
    {
        if (!panelBase.IsOpen)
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
                if (!oldest.IsOpen)
                    Destroy(oldest);
            }
        }
        panelBase.SwitchStatus(UIStatus.Hiding, none);
    }

    /// <summary>The player is writing: keys are not short cuts now.</summary>
    public static bool IsFocusOnInputField() => EventSystem.Focused is InputField { IsUsable: true };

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

    PanelBase? OpenUnique(PanelEnum kind, int? layer, object?[] args)
    {
        CloseAutoHidePanel();
        if (!unique.TryGetValue(kind, out var panel))
        {
            panel = Create(kind, layer, args, isUnique: true);
            if (panel is null)
                ShowFloating(Texts.GetText("PanelMissing"));
            return panel;
        }
        Place(panel, layer);
        if (panel.IsOpen)
        {
            if (panel.Settings.Type == PanelType.PopUp)
                ResortPopUp(panel);
            return Works(panel, () => panel.SwitchStatus(UIStatus.Refresh, args)) ? panel : null;
        }
        return ShowAgain(panel, args);
    }
}
