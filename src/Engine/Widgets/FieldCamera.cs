using System.Numerics;

namespace Songfeng.Engine;

/// <summary>
/// Looks at a field that may be larger than this node. Dragging moves it, the wheel zooms towards the pointer. It rests only
/// on steps of <see cref="Pen.Step"/>: there all pictures are painted for just this size, and on its way it shrinks the larger
/// ones of both ends. Text belongs above the field and follows by <see cref="Moved"/>, for each size of a character is made anew.
/// </summary>
public sealed class FieldCamera : Component, IDrag, IScroll
{
    const float Speed = 16, Stroll = 5, Swings = 130; // twenty shakes a second

    Vector2 corner, shaken, still, stillOnField;
    Vector2? sought;

    /// <summary>The player has chosen himself what he sees, until <see cref="LookAt"/> shows something else.</summary>
    bool isHeld;
    (Vector2 Size, float Scale) placedFor;
    float zoom = 1, goal = 1, rested = 1, turned, shakeLeft, shakeLength, strength;

    /// <summary>The node that is moved and scaled; it hangs on the upper left corner of this one.</summary>
    public required RectNode Field { get; init; }

    /// <summary>Steps of <see cref="Pen.Step"/>.</summary>
    public float Nearest { get; init; } = 2;

    public float Farthest { get; init; } = .5f;

    /// <summary>The field stands elsewhere: names and bars that don't grow with it follow.</summary>
    public event Action? Moved;

    /// <summary>A point of the field (y downwards) on this node.</summary>
    public Vector2 FromField(Vector2 point) => corner + shaken + point * zoom;

    /// <summary>Shows this point of the field in the middle, at the step for this zoom.</summary>
    public void LookAt(Vector2 point, float closer)
    {
        zoom = goal = Math.Clamp(Pen.Step(closer), Farthest, Nearest);
        corner = Rect.Size / 2 - point * zoom;
        sought = null;
        isHeld = false;
        Place();
    }

    /// <summary>The same on a smooth way, if the player doesn't look elsewhere.</summary>
    public void GoTo(Vector2 point, float closer)
    {
        if (isHeld)
            return;
        goal = Math.Clamp(Pen.Step(closer), Farthest, Nearest);
        sought = point;
    }

    /// <summary>Weaker and weaker; the ground has to reach over the field by this much.</summary>
    public void Shake(float seconds, float units)
    {
        shakeLeft = seconds;
        shakeLength = seconds;
        strength = units;
    }

    public void OnDrag(in PointerEvent e)
    {
        Hold();
        corner += e.Delta;
        still += e.Delta;
        Place();
    }

    public void OnScroll(in PointerEvent e)
    {
        // A touchpad turns the wheel by small parts.
        turned += e.Wheel.Y;
        int steps = (int)turned;
        if (steps == 0)
            return;
        turned -= steps;
        Hold();
        goal = Math.Clamp(Pen.Step(goal * MathF.Pow(2, steps / 2f)), Farthest, Nearest);
        still = Rect.FromCorner(e.Point);
        stillOnField = (still - corner) / zoom;
    }

    protected internal override void OnUpdate()
    {
        bool moves = placedFor != (Rect.Size, Stage.Scale);
        if (sought is { } point)
        {
            var seen = Vector2.Lerp(point, (Rect.Size / 2 - corner) / zoom, MathF.Exp(-Stroll * Clock.UnscaledDelta));
            Zoom(Stroll);
            if (zoom == goal && Vector2.Distance(seen, point) < 1)
                (seen, sought) = (point, null);
            corner = Rect.Size / 2 - seen * zoom;
            moves = true;
        }
        else if (zoom != goal)
        {
            Zoom(Speed);
            corner = still - stillOnField * zoom;
            moves = true;
        }
        if (shakeLeft > 0)
        {
            shakeLeft -= Clock.UnscaledDelta;
            var (sin, cos) = MathF.SinCos(shakeLeft * Swings);
            shaken = shakeLeft > 0 ? new Vector2(cos, sin) * strength * shakeLeft / shakeLength : Vector2.Zero;
            moves = true;
        }
        if (moves)
            Place();
    }

    void Zoom(float speed)
    {
        zoom = float.Lerp(goal, zoom, MathF.Exp(-speed * Clock.UnscaledDelta));
        if (MathF.Abs(zoom / goal - 1) < .004f)
            zoom = goal;
    }

    void Hold()
    {
        sought = null;
        isHeld = true;
    }

    void Place()
    {
        placedFor = (Rect.Size, Stage.Scale);
        var room = Rect.Size - Field.Size * zoom;
        corner = new(Within(corner.X, room.X), Within(corner.Y, room.Y));
        // All that lies on the field is rounded alike then, and nothing trembles against the rest.
        var at = Stage.Snap(FromField(Vector2.Zero));
        if (zoom == goal)
            rested = goal;
        Field.Scale = new(zoom);
        Field.ScaleAtRest = Math.Max(rested, goal);
        Field.Position = at with { Y = -at.Y };
        Moved?.Invoke();

        // No bare space beside the field; a small one stands in the middle.
        static float Within(float at, float room) => room < 0 ? Math.Clamp(at, room, 0) : room / 2;
    }
}
