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

    /// <summary>How fast it starts forward for a moment, and goes back.</summary>
    const float Start = 34, Calm = 7;

    Vector2 corner, shaken, still, stillOnField, glanced, middle;
    Vector2? sought;

    /// <summary>The player has chosen himself what he sees, until <see cref="LookAt"/> shows something else.</summary>
    bool isHeld;
    (Vector2 Size, float Scale) placedFor;
    float zoom = 1, goal = 1, rested = 1, turned, shakeLeft, shakeLength, strength, nearer = 1, glanceLeft, glance;

    /// <summary>What is seen of it now, with all that passes in a moment.</summary>
    (Vector2 Corner, float Zoom) seen = (default, 1);

    /// <summary>The node that is moved and scaled; it hangs on the upper left corner of this one.</summary>
    public required RectNode Field { get; init; }

    /// <summary>Steps of <see cref="Pen.Step"/>.</summary>
    public float Nearest { get; init; } = 2;

    public float Farthest { get; init; } = .5f;

    /// <summary>Of what a small field leaves free, so much lies above it.</summary>
    public float Above { get; set; } = .5f;

    /// <summary>The field stands elsewhere: names and bars that don't grow with it follow.</summary>
    public event Action? Moved;

    /// <summary>A point of the field (y downwards) on this node.</summary>
    public Vector2 FromField(Vector2 point) => seen.Corner + shaken + point * seen.Zoom;

    /// <summary>Shows this point of the field in the middle, at the step for this zoom.</summary>
    public void LookAt(Vector2 point, float closer)
    {
        zoom = goal = Math.Clamp(Pen.Step(closer), Farthest, Nearest);
        middle = point;
        corner = Rect.Size / 2 - point * zoom;
        sought = null;
        isHeld = false;
        Place();
    }

    /// <summary>The same on a smooth way, if the player doesn't look elsewhere.</summary>
    /// <param name="isLost">Where he looks there is nothing to be seen: it goes all the same.</param>
    public void GoTo(Vector2 point, float closer, bool isLost = false)
    {
        if (isHeld && !isLost)
            return;
        isHeld = false;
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

    /// <summary>
    /// For so many seconds this point is seen from nearer, so many times as large. It passes too soon for anything to be painted anew: what
    /// there is grows.
    /// </summary>
    public void Glance(Vector2 point, float nearer, float seconds)
    {
        glanced = point;
        this.nearer = nearer;
        glanceLeft = seconds;
    }

    public void OnDrag(in PointerEvent e)
    {
        Hold();
        corner += e.Delta;
        still += e.Delta;
        Place();
        middle = FindMiddle();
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
        // What was in the middle comes back to it when the window has been wider than the field.
        if (moves)
            corner = Rect.Size / 2 - middle * zoom;
        if (sought is { } point)
        {
            var seen = Vector2.Lerp(point, FindMiddle(), MathF.Exp(-Stroll * Clock.UnscaledDelta));
            Zoom(Stroll);
            if (zoom == goal && Vector2.Distance(seen, point) < 1)
                (seen, sought) = (point, null);
            middle = seen;
            corner = Rect.Size / 2 - seen * zoom;
            moves = true;
        }
        else if (zoom != goal)
        {
            Zoom(Speed);
            corner = still - stillOnField * zoom;
            middle = FindMiddle();
            moves = true;
        }
        if (glanceLeft > 0 || glance > 0)
        {
            glanceLeft -= Clock.UnscaledDelta;
            float to = glanceLeft > 0 ? 1 : 0;
            glance = float.Lerp(to, glance, MathF.Exp(-(to > 0 ? Start : Calm) * Clock.UnscaledDelta));
            if (MathF.Abs(glance - to) < .004f)
                glance = to;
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

    Vector2 FindMiddle() => (Rect.Size / 2 - corner) / zoom;

    void Hold()
    {
        sought = null;
        isHeld = true;
    }

    void Place()
    {
        placedFor = (Rect.Size, Stage.Scale);
        var room = Rect.Size - Field.Size * zoom;
        corner = new(Within(corner.X, room.X, .5f), Within(corner.Y, room.Y, Above));
        seen = glance > 0 ? Glanced() : (corner, zoom);
        // All that lies on the field is rounded alike then, and nothing trembles against the rest.
        var at = Stage.Snap(FromField(Vector2.Zero));
        if (zoom == goal)
            rested = goal;
        Field.Scale = new(seen.Zoom);
        Field.ScaleAtRest = Math.Max(rested, goal);
        Field.Position = at with { Y = -at.Y };
        Moved?.Invoke();
    }

    /// <summary>The point comes towards the middle, and all the way from half as near again on: for less nobody turns his head.</summary>
    (Vector2 Corner, float Zoom) Glanced()
    {
        float near = zoom * float.Lerp(1, nearer, glance);
        var at = Vector2.Lerp(corner + glanced * zoom, Rect.Size / 2, glance * Math.Min(1, 2 * (nearer - 1))) - glanced * near;
        var room = Rect.Size - Field.Size * near;
        return (new(Within(at.X, room.X, .5f), Within(at.Y, room.Y, Above)), near);
    }

    /// <summary>No bare space beside the field; a small one has this part of it before it.</summary>
    static float Within(float at, float room, float before) => room < 0 ? Math.Clamp(at, room, 0) : room * before;
}
