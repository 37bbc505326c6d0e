using System.Numerics;

namespace Songfeng.Panels;

public enum UIStatus
{
    NotActive = 0,
    Show = 1,
    Idle = 2,
    Hiding = 3,
    Refresh = 4,
}

/// <summary>A screen of the game. Only the panel manager moves it through its states. One that is told something is a <see cref="PanelBase{T}"/>.</summary>
public abstract class PanelBase : Component, ISheet
{
    protected const float ComingTime = .2f;
    const float Away = 20, Edge = 6, MostOfIt = .75f;

    readonly Listening whileItExists = new(), whileItIsOpen = new();
    Group group = null!;

    /// <summary>The sheet of a window, which its frame names so.</summary>
    RectNode? window;

    /// <summary>The seal that closes it, if it has one.</summary>
    Button? seal;
    IDisposable? timeStop;
    Routine? fade;
    float alpha;
    bool isAway;

    public Part Container { get; private set; } = null!;

    public PanelSettings Settings { get; internal set; } = new();

    public PanelKeyBase Kind { get; internal set; } = null!;

    public int PanelID => Node.Id;

    public int RunTimeLayer { get; internal set; }

    public UILayer UILayer => UI.GetLayer(RunTimeLayer);

    public bool BlocksRaycasts => group.BlocksPointer;

    /// <summary>It explains something while the pointer rests there, and takes neither pointer nor keys.</summary>
    internal bool OnlyShows { get; private set; }

    public bool IsOpen { get; private set; }

    public UIStatus Status { get; private set; }

    /// <summary>What one hears when it opens, if anything.</summary>
    protected virtual string OpenSound => "panel_open.ogg";

    /// <summary>Once, when the panel is made.</summary>
    protected virtual void Init() { }

    /// <summary>Fills the panel as it opens.</summary>
    protected virtual void Show() { }

    /// <summary>Fills the open panel anew.</summary>
    protected virtual void Refresh() { }

    /// <summary>
    /// Writes once more what the world may have changed, and leaves what the player has chosen. Called twice a second while the
    /// panel is open and things happen; what can't wait so long is heard by <see cref="Listen"/>.
    /// </summary>
    protected internal virtual void KeepUp() { }

    /// <summary>The player pressed Enter while this was the topmost pop-up: it is a click on the red button, of several on the one that lies on top.</summary>
    public virtual void OnConfirm()
    {
        if (!UIManager.IsFocusOnInputField())
            FindMainButton(Node, static button => button.IsUsable)?.Click.Raise();
    }

    /// <summary>Why Enter doesn't press the red button: there is none that can be pressed, or the player hasn't chosen anything yet.</summary>
    internal string? WhyNotConfirm => FindMainButton(Node, static button => button.IsUsable) is { } red
        ? red.Node.Get<OwnChoice>() is { IsMade: false } choice ? Texts.GetText(choice.Text) : null
        : FindMainButton(Node, static button => button.Refusal is not null)?.Refusal;

    /// <summary>The player pressed any other key while this was the topmost pop-up: with most of them he chooses something in it.</summary>
    public virtual void OnKey(Key key) => EventSystem.Lead(key);

    /// <summary>The player pressed Esc while this was the topmost pop-up.</summary>
    public virtual void OnCancel() => Close();

    protected virtual void Hide() { }

    static Button? FindMainButton(Node node, Predicate<Button> fits)
    {
        if (!node.Active)
            return null;
        for (int i = node.Children.Length - 1; i >= 0; i--)
            if (FindMainButton(node.Children[i], fits) is { } above)
                return above;
        return node.Get<Button>() is { } button && fits(button) && button.Style == Styles.Find("main") ? button : null;
    }

    /// <summary>Hears an event until the panel is hidden; if it began in Init, as long as the panel exists.</summary>
    protected void Listen<TListener>(EventKeyBase<TListener> key, TListener listener) where TListener : Delegate =>
        (Status == UIStatus.NotActive ? whileItExists : whileItIsOpen).To(key, listener);

    /// <summary>From now on an open panel hears nothing that it began to hear when it opened.</summary>
    protected void StopListening() => whileItIsOpen.End();

    public void Close() => UI.Close(this);

    /// <summary>Opens another panel in the layer of this one, so that it lies above.</summary>
    public PanelBase? OpenAbove<T>(PanelKey<T> panel, T what) => UI.Open(panel, RunTimeLayer, what);

    /// <summary>Whether this panel lies over the other and keeps it from being used.</summary>
    public virtual bool IsCover(PanelBase targetPanel)
    {
        if (Settings.IsConstantUI || !IsOpen || targetPanel == this)
            return false;
        bool above = RunTimeLayer > targetPanel.RunTimeLayer || RunTimeLayer == targetPanel.RunTimeLayer && Node.Index > targetPanel.Node.Index;
        return above && (Settings.Type == PanelType.Window || Settings.BlockUI);
    }

    protected override void OnCreate()
    {
        Container = Part.Of(Node);
        window = Container.Find("bg")?.Node as RectNode;
        seal = Container.Find("CloseBtn")?.Node.Get<Button>() is { } button && button.Style == Styles.Find("close") ? button : null;
        group = Node.GetOrAdd<Group>();
        group.Alpha = 0;
        group.BlocksPointer = false;
        group.Interactable = false;
    }

    /// <summary>What it has to be told when it opens, if anything.</summary>
    public virtual Type? Needs => null;

    /// <summary>What whoever opens it has to say; it is shown next.</summary>
    internal virtual void Hear(object? what) { }

    internal void Create()
    {
        if (Settings.Least > 0)
            window!.Add(new FittedWindow(Settings.Least));
        Container.Find("CloseBtn")?.SetButtonOnClick(Close);
        Init();
    }

    internal void Destroying() => whileItExists.End();

    internal void SwitchStatus(UIStatus setStatus)
    {
        Status = setStatus;
        switch (setStatus)
        {
            case UIStatus.Show:
                SetOpen(true);
                if (Settings.StopTime)
                    timeStop ??= Time.HoldTime();
                Show();
                if (Settings.PlayAudio)
                    Sounds.PlayAudio(OpenSound);
                // The panel may have closed itself while it was filled.
                if (Status == UIStatus.Show)
                    Status = UIStatus.Idle;
                break;
            case UIStatus.Refresh:
                Status = UIStatus.Idle;
                SetOpen(true);
                Refresh();
                break;
            case UIStatus.Hiding:
                if (Settings.PlayAudio)
                    Sounds.PlayAudio("panel_close.ogg");
                SwitchStatus(UIStatus.NotActive);
                break;
            case UIStatus.NotActive:
                timeStop?.Dispose();
                timeStop = null;
                SetOpen(false);
                whileItIsOpen.End();
                Hide();
                if (!Settings.Cacheable)
                    UI.Destroy(this);
                break;
        }
    }

    void SetOpen(bool open)
    {
        if (IsOpen == open)
            return;
        IsOpen = open;
        OnlyShows = false;
        // A closed panel leaves the scene's sight altogether, so that it costs nothing a frame.
        Node.Active = open;
        fade?.Stop();
        if (open && Settings.DoFade)
            fade = StartRoutine(FadeIn());
        else
            SetVisible(open ? 1 : 0, open);
    }

    /// <summary>Goes on while the game stands still; the panel takes input when it is there.</summary>
    IEnumerator<Wait> FadeIn()
    {
        for (float t = 0; t < ComingTime; t += Clock.UnscaledDelta)
        {
            SetVisible(t / ComingTime, takesInput: false);
            yield return Wait.Frame;
        }
        SetVisible(1, takesInput: true);
        UI.PutAwayCovered();
    }

    internal bool HasSeal => seal is not null;

    /// <summary>Of several that lie on each other only the one in front has a red seal.</summary>
    internal void StandInFront(bool isInFront)
    {
        if (seal is not null)
            seal.Style = Styles.Find(isInFront ? "close" : "behind");
    }

    /// <summary>This window is there, and would leave only an edge of the other.</summary>
    internal bool LeavesOnlyEdge(PanelBase other) => BlocksRaycasts && window is not null && other.window is not null
        && window.Width >= other.window.Width * MostOfIt && window.Height >= other.window.Height * MostOfIt;

    /// <summary>Out of sight until what lies above it is closed.</summary>
    internal void PutAway(bool away)
    {
        isAway = away;
        group.Alpha = isAway ? 0 : alpha;
    }

    /// <summary>It only shows something, until it is closed: whatever lies behind stays in reach.</summary>
    internal void LetPointerThrough()
    {
        OnlyShows = true;
        UI.FindFront();
        group.BlocksPointer = group.Interactable = false;
    }

    void SetVisible(float alpha, bool takesInput)
    {
        this.alpha = alpha;
        PutAway(isAway);
        group.BlocksPointer = group.Interactable = takesInput && !OnlyShows;
    }

    /// <summary>Puts a child of the panel beside the pointer.</summary>
    protected void PlaceBesidePointer(int child) => PlaceBesidePointer((RectNode)Node.Children[child]);

    /// <summary>To its lower right if there is room.</summary>
    public static void PlaceBesidePointer(RectNode child)
    {
        Layout.ArrangeNow(child);
        var point = EventSystem.Point;
        var size = child.Size;
        var screen = Stage.Size;
        float x = point.X + Away + size.X > screen.X ? point.X - Away - size.X : point.X + Away;
        float y = point.Y + Away + size.Y > screen.Y ? screen.Y - Away - size.Y : point.Y + Away;
        PlaceTopLeft(child, new(x, y));
    }

    /// <summary>Puts a child so that its corner (0 bottom left, then clockwise) stands on the point, but inside the screen.</summary>
    protected void PlaceCorner(Vector2 canvasPoint, int corner, int childIndex)
    {
        var child = (RectNode)Node.Children[childIndex];
        Layout.ArrangeNow(child);
        var size = child.Size;
        float x = corner is 0 or 1 ? canvasPoint.X : canvasPoint.X - size.X;
        float y = corner is 1 or 2 ? canvasPoint.Y : canvasPoint.Y - size.Y;
        PlaceTopLeft(child, new(x, y));
    }

    /// <summary>Leaves the other in sight: at the left of a column, above all else, and below what has no room above it.</summary>
    internal void Spare(RectNode other)
    {
        var box = other.CanvasBox;
        if (box.Height > box.Width)
            PlaceCorner(new(box.Left - Away, EventSystem.Point.Y), 2, 0);
        else if (box.Top < Away)
            PlaceCorner(new(EventSystem.Point.X, box.Bottom + Away), 1, 0);
        else
            PlaceCorner(new(box.Right, box.Top - Away), 3, 0);
    }

    static void PlaceTopLeft(RectNode child, Vector2 canvasPoint)
    {
        var least = new Vector2(Edge);
        var point = Vector2.Clamp(canvasPoint, least, Vector2.Max(Stage.Size - child.Size - least, least));
        var parent = ((RectNode)child.Parent!).CanvasBox;
        child.AnchorMin = child.AnchorMax = child.Pivot = new(0, 1);
        child.Position = new(MathF.Round(point.X - parent.Left), -MathF.Round(point.Y - parent.Top));
    }
}

/// <summary>A panel that is told something when it opens.</summary>
public abstract class PanelBase<T> : PanelBase
{
    T what = default!;

    public sealed override Type Needs => typeof(T);

    protected abstract void Show(T what);

    protected virtual void Refresh(T what) { }

    protected sealed override void Show() => Show(what);

    protected sealed override void Refresh() => Refresh(what);

    internal sealed override void Hear(object? what) => this.what = (T)what!;
}
