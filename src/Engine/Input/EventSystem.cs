using System.Numerics;

namespace Songfeng.Engine;

/// <summary>Gives what the player does to the components that it is meant for, once a frame.</summary>
public static partial class EventSystem
{
    // A press that moves less than this, in canvas units, is still a click.
    const float DragStart = 8;

    /// <summary>Where the pointer is while it isn't in the window. Nothing is under it there.</summary>
    static readonly Vector2 away = new(-1);

    static readonly Press[] presses = [new(), new(), new()];
    static List<Node> over = [], next = [];
    static long lookSeen;
    static double lastDone;
    static bool moved, isByHand;

    /// <summary>What has come under a pointer that rests, and what is to be told about it.</summary>
    static readonly List<(Node Node, Action Tell)> unasked = [];

    delegate void Call<in T>(T handler, in PointerEvent e);

    sealed class Press
    {
        public bool Held, Dragging;
        public int Clicks;
        public Vector2 Point;
        public Node? Down, Click, Clicked, Drag;
    }

    /// <summary>The pointer on the canvas, y downwards.</summary>
    public static Vector2 Point { get; private set; } = away;

    /// <summary>The topmost node that takes the pointer where it is now.</summary>
    public static Node? Over { get; private set; }

    /// <summary>What the player does at this moment; null while things happen by themselves.</summary>
    public static InputEvent? Doing { get; private set; }

    /// <summary>It is the second click of a double click. Who goes on as quickly clicks twice again and again.</summary>
    public static bool IsDoubleClick => Doing is { Kind: InputKind.PointerUp, Clicks: > 0 and var clicks } && clicks % 2 == 0;

    /// <summary>Seconds since the player last did anything.</summary>
    public static double Rested => Clock.Now - lastDone;

    /// <summary>A button of the pointer goes down, whatever it is on; who is meant hears of it afterwards.</summary>
    public static event Action? Pressed;

    /// <summary>The player uses a widget; what that does comes afterwards.</summary>
    public static event Action? Used;

    /// <summary>The pointer comes to a widget that can't be used, or rests on one of which that has just changed.</summary>
    public static event Action<Selectable>? Refused;

    /// <summary>
    /// The player presses what can be clicked and will let it go in a moment: until then nothing should take its place. It ends
    /// by itself, for the window may never hear that he let go.
    /// </summary>
    public static bool IsClicking => Rested < Glance && Array.Exists(presses, static press => press is { Held: true, Dragging: false, Click: not null });

    /// <summary>The pointer rests on this node or on something in it.</summary>
    public static bool IsOver(Node node) => Over is { IsLive: true } top && top.IsBelow(node);

    internal static void Run()
    {
        if (sought is { } place)
            Guard.Call(static place => LeadInto(place.In, place.Near), place);
        foreach (var e in Input.Take())
        {
            Doing = e;
            lastDone = Clock.Now;
            Guard.Call(static e => Take(e), e);
        }
        Doing = null;
        // Something may have come under a pointer that stands still, or gone.
        if (moved || lookSeen != Stage.Changes)
            Guard.Call(FindOver);
    }

    internal static void TellUsed() => Guard.Call(Used);

    internal static void TellRefused(Selectable widget) => Guard.Call(Refused, widget);

    /// <summary>The pointer has come to what explains itself. If that came to the pointer, nobody has asked for it until the hand moves.</summary>
    public static void TellWhenAsked(Node node, Action tell)
    {
        if (isByHand)
            tell();
        else
            unasked.Add((node, tell));
    }

    internal static void MeetRefused(Selectable widget) => TellWhenAsked(widget.Node, () =>
    {
        if (widget.Refusal is not null)
            TellRefused(widget);
    });

    internal static void Reset()
    {
        for (int i = 0; i < presses.Length; i++)
            presses[i] = new();
        over.Clear();
        next.Clear();
        Over = null;
        Point = away;
        moved = false;
        Pressed = null;
        Used = null;
        Refused = null;
        unasked.Clear();
        sheet = null;
        surprisedUntil = readUntil = interruptedUntil = 0;
        Doing = null;
        lastDone = 0;
        Input.Take();
        ResetKeys();
    }

    static void Take(in InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.PointerMove:
                IsLed &= e.Point == Point;
                Move(e.Point);
                break;
            case InputKind.PointerDown:
                IsLed = false;
                Move(e.Point);
                FindOver();
                Down(presses[(int)e.Button], e);
                break;
            case InputKind.PointerUp:
                Move(e.Point);
                FindOver();
                Up(presses[(int)e.Button], e);
                break;
            case InputKind.Wheel:
                Move(e.Point);
                FindOver();
                Send<IScroll>(Find<IScroll>(Over), Event() with { Wheel = e.Amount }, static (h, in e) => h.OnScroll(e));
                break;
            case InputKind.PointerGone:
                Move(away);
                break;
            default:
                TakeKey(e);
                break;
        }
    }

    static void Move(Vector2 point)
    {
        var delta = point - Point;
        if (delta == Vector2.Zero)
            return;
        // What has changed before the hand moved isn't its doing.
        if (!moved && lookSeen != Stage.Changes)
            FindOver();
        Point = point;
        moved = true;
        if (!IsSurprised)
            surprisedUntil = 0;
        var press = presses[(int)PointerButton.Left];
        if (!press.Held || press.Drag is null)
            return;
        var e = Event(press) with { Delta = delta };
        if (!press.Dragging)
        {
            if (Vector2.DistanceSquared(point, press.Point) < DragStart * DragStart)
                return;
            press.Dragging = true;
            if (press.Drag != press.Down)
                Release(press, e);
            if (press.Drag != press.Click)
                press.Click = null;
            Send<IDrag>(press.Drag, e, static (h, in e) => h.OnBeginDrag(e));
        }
        Send<IDrag>(press.Drag, e, static (h, in e) => h.OnDrag(e));
    }

    static void Down(Press press, in InputEvent input)
    {
        Guard.Call(Pressed);
        press.Held = true;
        press.Dragging = false;
        press.Point = input.Point;
        press.Clicks = Math.Max(1, input.Clicks);
        bool counts = !IsSurprised;
        if (!counts)
            GoOnClicking();
        var meant = counts ? Over : null;
        press.Down = Find<IPointerDown>(meant);
        // The rest of a double click isn't meant for what its beginning has laid bare.
        press.Click = press.Clicks > 1 && press.Clicked is { IsLive: false } ? null : Find<IPointerClick>(meant);
        press.Drag = input.Button == PointerButton.Left ? Find<IDrag>(meant) : null;
        // Whoever clicks once too often on what has opened a window with a text writes it all the same.
        bool writesOn = !counts && Focused is InputField field && Front is { } front && field.Node.IsBelow(front);
        if (Focused is { } focused && Over?.IsBelow(focused.Node) != true && !writesOn)
            Focus(null);
        var e = Event(press) with { Button = input.Button };
        Send<IDrag>(press.Drag, e, static (h, in e) => h.OnPress(e));
        Send<IPointerDown>(press.Down, e, static (h, in e) => h.OnPointerDown(e));
    }

    static void Up(Press press, in InputEvent input)
    {
        if (!press.Held)
            return;
        press.Held = false;
        var e = Event(press) with { Button = input.Button };
        Release(press, e);
        if (press.Click is { IsLive: true } click && Find<IPointerClick>(Over) == click)
            Send<IPointerClick>(click, e, static (h, in e) => h.OnPointerClick(e));
        if (press.Dragging)
        {
            Send<IDrop>(Find<IDrop>(Over), e, static (h, in e) => h.OnDrop(e));
            Send<IDrag>(press.Drag, e, static (h, in e) => h.OnEndDrag(e));
        }
        press.Dragging = false;
        press.Drag = null;
        press.Clicked = press.Click;
        press.Click = null;
    }

    static void Release(Press press, in PointerEvent e)
    {
        var down = press.Down;
        press.Down = null;
        Send<IPointerUp>(down, e, static (h, in e) => h.OnPointerUp(e));
    }

    static PointerEvent Event(Press? press = null) => new()
    {
        Point = Point,
        PressPoint = press?.Point ?? Point,
        Clicks = press?.Clicks ?? 0,
        Dragged = press is { Dragging: true } ? press.Drag : null,
    };

    /// <summary>Tells the nodes that the pointer has left, innermost first, then those that it has come to.</summary>
    static void FindOver()
    {
        isByHand = moved;
        moved = false;
        lookSeen = Stage.Changes;
        var top = Point == away ? null : Stage.Hit(Point)?.Node;
        if (isByHand && unasked.Count > 0)
        {
            var met = unasked.ToArray();
            unasked.Clear();
            foreach (var (node, tell) in met)
                if (top?.IsBelow(node) == true && over.Contains(node))
                    Guard.Call(tell);
        }
        if (top == Over && top is null or { IsLive: true })
            return;
        Over = top;
        FindSheet(isByHand);
        (next, over) = (over, next);
        over.Clear();
        for (var n = Answering(top); n is not null; n = n.Parent)
            over.Add(n);
        var e = Event();
        foreach (var n in next)
            if (!over.Contains(n))
                Send<IPointerExit>(n, e, static (h, in e) => h.OnPointerExit(e));
        for (int i = 0; i < over.Count; i++)
            if (!next.Contains(over[i]))
                Send<IPointerEnter>(over[i], e, static (h, in e) => h.OnPointerEnter(e));
        next.Clear();
        Guard.Call(FindCursor);
    }

    static void FindCursor()
    {
        var cursor = Cursor.Arrow;
        foreach (var n in over)
            if (n.Get<ICursor>() is { } wish)
            {
                cursor = wish.Cursor;
                break;
            }
        if (Host.Current.Cursor != cursor)
            Host.Current.Cursor = cursor;
    }

    /// <summary>The nearest node with such a component, from the one under the pointer upwards.</summary>
    static Node? Find<T>(Node? node) where T : class
    {
        for (var n = Answering(node); n is not null; n = n.Parent)
            foreach (var c in n.Components)
                if (c is T && c.Enabled)
                    return n;
        return null;
    }

    /// <summary>The first node upwards that no group has shut off.</summary>
    static Node? Answering(Node? node)
    {
        var answering = node;
        for (var n = node; n is not null; n = n.Parent)
            if (n.Get<Group>() is { Enabled: true, Interactable: false })
                answering = n.Parent;
        return answering;
    }

    /// <summary>Handlers may destroy their node or any other: each is looked at just before its turn.</summary>
    static void Send<T>(Node? node, in PointerEvent e, Call<T> call) where T : class
    {
        for (int i = 0; i < (node?.Components.Length ?? 0); i++)
            if (node!.Components[i] is T handler && node.Components[i].IsLive)
                try
                {
                    call(handler, e);
                }
                catch (Exception error)
                {
                    Log.Error($"{handler.GetType().Name} on {node} failed", error);
                }
    }
}
