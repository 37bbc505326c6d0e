using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>What the pointer does, told to components. Points are canvas units, y downwards.</summary>
public readonly record struct PointerEvent
{
    public PointerButton Button { get; init; }

    /// <summary>1 for a click, 2 for the second of a double click.</summary>
    public int Clicks { get; init; }

    public Vector2 Point { get; init; }

    /// <summary>Where the button went down.</summary>
    public Vector2 PressPoint { get; init; }

    /// <summary>How far the pointer came since the last event.</summary>
    public Vector2 Delta { get; init; }

    /// <summary>How far the wheel turned: up and right positive.</summary>
    public Vector2 Wheel { get; init; }

    /// <summary>The node that is being dragged.</summary>
    public Node? Dragged { get; init; }
}

// The pointer meets the topmost graphic with TakesPointer. An event goes to the nearest node, from there upwards, that has
// a component for it; all such components of that node get it. Only enter and exit go to every node on the way.

public interface IPointerEnter
{
    void OnPointerEnter(in PointerEvent e);
}

public interface IPointerExit
{
    void OnPointerExit(in PointerEvent e);
}

public interface IPointerDown
{
    void OnPointerDown(in PointerEvent e);
}

/// <summary>Goes to whoever got the button going down, wherever the pointer is by now.</summary>
public interface IPointerUp
{
    void OnPointerUp(in PointerEvent e);
}

/// <summary>A button went down and up over the same node, which was not dragged away meanwhile.</summary>
public interface IPointerClick
{
    void OnPointerClick(in PointerEvent e);
}

/// <summary>Only the left button drags.</summary>
public interface IDrag
{
    /// <summary>A press that may become a drag; it may as well be meant for something inside.</summary>
    void OnPress(in PointerEvent e) { }

    void OnBeginDrag(in PointerEvent e) { }

    void OnDrag(in PointerEvent e);

    void OnEndDrag(in PointerEvent e) { }
}

/// <summary>Something else was dragged here and let go.</summary>
public interface IDrop
{
    void OnDrop(in PointerEvent e);
}

public interface IScroll
{
    void OnScroll(in PointerEvent e);
}

/// <summary>Wishes a shape of the pointer while it is over the node.</summary>
public interface ICursor
{
    Cursor Cursor { get; }
}

/// <summary>Lies on the screen for itself, as a window does: a click that was meant for one sheet never counts on another.</summary>
public interface ISheet;

/// <summary>Can be chosen with Tab, or by itself, to get the keys.</summary>
public interface IFocus
{
    bool CanFocus { get; }

    /// <summary>Where on the canvas its mark is, if not all around it.</summary>
    SKRect? Place => null;

    void OnFocus(bool gained);

    /// <summary>A key, text or composition; false leaves it to others.</summary>
    bool OnKey(in InputEvent e);
}
