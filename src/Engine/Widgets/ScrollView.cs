using System.Numerics;

namespace Songfeng.Engine;

/// <summary>
/// Shows a part of something larger and lets the player move it. Parts: "Viewport", "Viewport/Content", "Bar".
/// The content moves up as <c>Content.Position.Y</c> grows, and left as <c>X</c> falls.
/// </summary>
public sealed class ScrollView : Component, IDrag, IScroll
{
    const float WheelStep = 90, WheelSpeed = 18, BackSpeed = 12, Friction = 5, Slowest = 20, BarWidth = 14, BarRoom = 22;

    Vector2 velocity, place, shown, held, seen;
    Vector2? goal;
    bool dragged;

    public RectNode Viewport { get; private set; } = null!;

    public RectNode Content { get; private set; } = null!;

    public ScrollBar? Bar { get; private set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>From one line of the list inside to the next, for the wheel stops where one begins; 0 if there is none.</summary>
    internal float Line { get; set; }

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float VerticalPosition
    {
        get => Room.Y <= 0 ? 1 : 1 - Math.Clamp(Content.Position.Y / Room.Y, 0, 1);
        set => Jump(new(Content.Position.X, (1 - Math.Clamp(value, 0, 1)) * Room.Y));
    }

    /// <summary>Whether nothing lies below what shows.</summary>
    public bool IsAtEnd => Content.Position.Y >= Room.Y - 1;

    /// <summary>The part of the content's height that shows.</summary>
    internal float ShownPart => Content.Height <= 0 ? 1 : Math.Min(1, Viewport.Height / Content.Height);

    /// <summary>The player's hand is on it, or what he has set off hasn't come to rest.</summary>
    public bool IsMoved => dragged || goal is not null || velocity != Vector2.Zero || Bar?.IsHeld == true;

    /// <summary>How far the content can move.</summary>
    Vector2 Room => Vector2.Max(Vector2.Zero, Content.Size - Viewport.Size);

    public void StopMovement()
    {
        velocity = Vector2.Zero;
        goal = null;
        dragged = false;
    }

    /// <summary>Moves the content just so far that this part of it shows.</summary>
    public void Reveal(RectNode part)
    {
        var window = Viewport.CanvasBox;
        var box = part.CanvasBox;
        float up = Math.Min(0, box.Top - window.Top) + Math.Max(0, box.Bottom - window.Bottom);
        float left = Math.Min(0, box.Left - window.Left) + Math.Max(0, box.Right - window.Right);
        Jump(Content.Position + new Vector2(Horizontal ? -left : 0, Vertical ? up : 0));
    }

    /// <summary>So many pages down; the last line of one is the first of the next.</summary>
    public void TurnPage(int pages)
    {
        const float page = .85f;
        Jump(Content.Position + new Vector2(0, pages * page * Viewport.Height));
    }

    /// <summary>Makes the parts that are missing. It happens by itself unless the node is a template.</summary>
    public void Build()
    {
        Viewport = Node.Find("Viewport") as RectNode ?? new RectNode("Viewport", Node).Fill(right: Vertical ? BarRoom : 0);
        Viewport.GetOrAdd<Clip>();
        Viewport.TakePointer();
        Content = Viewport.Find("Content") as RectNode ?? NewContent();
        if (Node.Find("Bar") is null && Vertical)
        {
            var bar = new RectNode("Bar", Node) { AnchorMin = new(1, 0), AnchorMax = Vector2.One, Pivot = new(1, .5f) };
            bar.SizeDelta = new(BarWidth, 0);
            bar.Add<ScrollBar>();
        }
        Bar = Node.Find("Bar")?.Get<ScrollBar>();
        if (Bar is not null)
            Bar.View = this;
    }

    public void OnPress(in PointerEvent e) => StopMovement();

    public void OnBeginDrag(in PointerEvent e)
    {
        StopMovement();
        dragged = true;
        held = Content.Position;
    }

    public void OnDrag(in PointerEvent e)
    {
        if (!dragged)
            return;
        var way = e.Point - e.PressPoint;
        var wanted = held + new Vector2(Horizontal ? way.X : 0, Vertical ? -way.Y : 0);
        // Beyond the ends the content follows more and more reluctantly.
        var over = wanted - Within(wanted);
        Move(Within(wanted) + new Vector2(Reluctant(over.X, Viewport.Width), Reluctant(over.Y, Viewport.Height)));

        static float Reluctant(float over, float size) =>
            size <= 0 ? 0 : MathF.Sign(over) * (1 - 1 / (MathF.Abs(over) * .55f / size + 1)) * size;
    }

    public void OnEndDrag(in PointerEvent e) => dragged = false;

    public void OnScroll(in PointerEvent e)
    {
        var step = new Vector2(Horizontal ? -e.Wheel.X - (Vertical ? 0 : -e.Wheel.Y) : 0, Vertical ? -e.Wheel.Y : 0) * WheelStep;
        velocity = Vector2.Zero;
        var (from, to) = (goal ?? Content.Position, (goal ?? Content.Position) + step);
        // A finger on a pad moves by less than a notch, and stops where it likes.
        if (Vertical && Line is > 0 and < WheelStep * 2 && float.IsInteger(e.Wheel.Y))
            to.Y = (MathF.Round(from.Y / Line) - e.Wheel.Y * MathF.Max(1, MathF.Round(WheelStep / Line))) * Line;
        goal = Within(to);
    }

    protected internal override void OnCreate() => Build();

    protected internal override void OnDisable() => StopMovement();

    protected internal override void OnUpdate()
    {
        float time = Clock.UnscaledDelta;
        var before = Content.Position;
        if (before != shown)
            place = shown = before; // code has moved it
        if (dragged)
        {
            if (time > 0)
                velocity = Vector2.Lerp(velocity, (before - seen) / time, .5f);
        }
        else if (goal is { } end)
        {
            Move(Vector2.Lerp(place, end, 1 - MathF.Exp(-WheelSpeed * time)));
            if (Vector2.DistanceSquared(place, end) < .3f)
            {
                Move(end);
                goal = null;
            }
        }
        else
            Glide(time);
        seen = Content.Position;
        Bar?.Follow();
    }

    /// <summary>Goes on after a throw, slower and slower, and comes back from beyond the ends.</summary>
    void Glide(float time)
    {
        var target = Within(place);
        if (target != place)
        {
            velocity = Vector2.Zero;
            var next = Vector2.Lerp(place, target, 1 - MathF.Exp(-BackSpeed * time));
            Move(Vector2.DistanceSquared(next, target) < .3f ? target : next);
        }
        else if (velocity != Vector2.Zero)
        {
            Move(place + velocity * time);
            velocity *= MathF.Exp(-Friction * time);
            if (velocity.LengthSquared() < Slowest * Slowest)
                velocity = Vector2.Zero;
        }
    }

    Vector2 Within(Vector2 position) => Vector2.Clamp(position, new(-Room.X, 0), new(0, Room.Y));

    void Jump(Vector2 position)
    {
        StopMovement();
        Move(Within(position));
    }

    void Move(Vector2 position)
    {
        place = position;
        shown = Stage.Snap(position);
        Content.Position = shown;
    }

    RectNode NewContent()
    {
        var content = new RectNode("Content", Viewport);
        // As wide as the window unless it moves sideways.
        content.AnchorMin = new(0, 1);
        content.AnchorMax = new(Horizontal ? 0 : 1, 1);
        content.Pivot = new(0, 1);
        content.Position = Vector2.Zero;
        content.SizeDelta = new(Horizontal ? 100 : 0, 100);
        return content;
    }
}

/// <summary>The bamboo stick beside a scroll view. Part: "Thumb".</summary>
public sealed class ScrollBar : Selectable, IDrag
{
    const float Shortest = 48;

    RectNode thumb = null!;
    float grip;

    internal ScrollView? View { get; set; }

    public override void Build()
    {
        base.Build();
        if (Rect.Get<Image>() is { Sprite: "" } track)
            track.Sprite = "ui_scroll_track";
        thumb = Node.Find("Thumb") as RectNode ?? new RectNode("Thumb", Node);
        thumb.GetOrAdd<Image>();
        Style ??= Styles.Find("bamboo");
    }

    public override void OnPointerDown(in PointerEvent e)
    {
        base.OnPointerDown(e);
        View?.StopMovement();
        grip = thumb.FromCorner(e.Point).Y;
        if (grip < 0 || grip > thumb.Height)
            grip = thumb.Height / 2;
        OnDrag(e);
    }

    public void OnDrag(in PointerEvent e)
    {
        float way = Rect.Height - thumb.Height;
        if (View is not null && way > 0)
            View.VerticalPosition = 1 - (Rect.FromCorner(e.Point).Y - grip) / way;
    }

    /// <summary>Stands where the content stands; gone when all of it shows.</summary>
    internal void Follow()
    {
        bool needed = View!.ShownPart < .999f;
        if (Node.Active != needed)
            Node.Active = needed;
        if (!needed)
            return;
        float height = MathF.Round(Math.Max(Shortest, Rect.Height * View.ShownPart));
        thumb.PlaceAt(0, MathF.Round((1 - View.VerticalPosition) * (Rect.Height - height)), Rect.Width, height);
    }

    public override bool CanFocus => false;

    protected override Image? Picture => thumb.Graphic as Image;
}
