namespace Songfeng.Panels;

/// <summary>One sheet of panels; higher ones lie above.</summary>
public sealed record UILayer(int Index, RectNode Root);

/// <summary>
/// The one place where screens come into being, stack, cover each other and go. Whoever wants one names its kind, and says
/// what it is to be told.
/// </summary>
public sealed partial class UIManager : SingletonComponent<UIManager>
{
    /// <summary>So many closed panels are kept for the next time.</summary>
    const int CacheCount = 20;

    readonly SortedDictionary<int, UILayer> layers = [];
    readonly Dictionary<int, PanelBase> panels = [];
    readonly Dictionary<PanelKeyBase, PanelBase> unique = [];
    readonly LinkedList<PanelBase> closed = [];

    public RectNode Root { get; private set; } = null!;

    public void Init()
    {
        if (Root is not null)
            return;
        Root = new RectNode("UIRoot", Stage.Root).Fill();
        EventSystem.KeyDown += OnKey;
        EventSystem.Refused += ToolTip.Refuse;
        EventSystem.Used += () => used = Clock.Frame;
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

    /// <summary>Opens the one panel of this kind, or fills it anew if it is open. Null if that fails.</summary>
    public PanelBase? Open(PanelKey panel) => Open(panel, null, null);

    public PanelBase? Open<T>(PanelKey<T> panel, T what) => Open(panel, null, what);

    /// <summary>Opens a panel by its name and tells it the words of a script.</summary>
    public PanelBase? Open(string name, string words)
    {
        var kind = Panel.Find(name) ?? throw new ArgumentException($"There is no panel '{name}'.");
        return Open(kind, null, kind.Needs is { } type ? Panel.Read(kind, type, words) : null);
    }

    /// <summary>The panel of this kind, open or not, if there is one already.</summary>
    public PanelBase? Find(PanelKeyBase kind) => unique.GetValueOrDefault(kind);

    public bool IsOpen(PanelKeyBase kind) => Find(kind) is { IsOpen: true };

    public void Close(PanelKeyBase kind)
    {
        if (Find(kind) is { } panel)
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
        panelBase.SwitchStatus(UIStatus.Hiding);
    }

    /// <summary>The player is writing: keys are not short cuts now.</summary>
    public static bool IsFocusOnInputField() => EventSystem.Focused is InputField { IsUsable: true };

    /// <summary>Asks yes or no, and goes on only with yes.</summary>
    public void Confirm(string content, Action onYes) => Open(Panel.Prompt, new()
    {
        Content = content,
        Callback = yes =>
        {
            if (yes)
                onYes();
        },
    });

    /// <summary>A line that rises in the middle of the screen and fades.</summary>
    public void ShowFloating(string text) => EventDispatcher.Broadcast(Events.Record.AddFloatText, text);

    internal PanelBase? Open(PanelKeyBase kind, int? layer, object? what)
    {
        CloseAutoHidePanel();
        if ((Find(kind) ?? closed.FirstOrDefault(kept => kept.Kind == kind && !kept.IsOpen)) is not { } panel)
        {
            panel = Create(kind, layer, what);
            if (panel is null)
                ShowFloating(Texts.GetText("PanelMissing"));
            return panel;
        }
        Place(panel, layer);
        if (panel.Settings.Type == PanelType.PopUp)
            PutOnTop(panel);
        return ShowAgain(panel, what);
    }
}
