using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>
/// A rectangle of the interface. It hangs on its parent by anchors (0 to 1 across the parent), y grows upwards, and all
/// numbers are canvas units. Its place is worked out when somebody asks for it.
/// </summary>
public sealed class RectNode : Node
{
    Vector2 anchorMin = new(.5f), anchorMax = new(.5f), pivot = new(.5f), position, sizeDelta = new(100), scale = Vector2.One;
    Vector2 size, origin;
    Matrix3x2 toRoot;
    float rotation, zoom = 1, settled = 1, scaleAtRest;
    bool placed;

    public RectNode(string name, Node? parent = null) : base(name, parent) { }

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value, resizes: true); }

    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value, resizes: true); }

    /// <summary>The point of the rectangle that stands on <see cref="Position"/> and that it turns around.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>Where the pivot stands, seen from the anchors.</summary>
    public Vector2 Position { get => position; set => Set(ref position, value); }

    /// <summary>How much larger the rectangle is than the space between its anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value, resizes: true); }

    public Vector2 Scale { get => scale; set => Set(ref scale, value); }

    /// <summary>The scale for which everything here is painted while another one is only passed on the way; 0 for the scale that it has.</summary>
    public float ScaleAtRest
    {
        get => scaleAtRest;
        set
        {
            if (scaleAtRest == value)
                return;
            scaleAtRest = value;
            Moved();
        }
    }

    /// <summary>Degrees, against the clock.</summary>
    public float Rotation
    {
        get => rotation;
        set
        {
            if (rotation == value)
                return;
            rotation = value;
            Moved();
        }
    }

    /// <summary>The lower left corner, seen from the lower anchor.</summary>
    public Vector2 OffsetMin
    {
        get => position - sizeDelta * pivot;
        set
        {
            var max = OffsetMax;
            SizeDelta = max - value;
            Position = value + sizeDelta * pivot;
        }
    }

    /// <summary>The upper right corner, seen from the upper anchor.</summary>
    public Vector2 OffsetMax
    {
        get => position + sizeDelta * (Vector2.One - pivot);
        set
        {
            var min = OffsetMin;
            SizeDelta = value - min;
            Position = min + sizeDelta * pivot;
        }
    }

    /// <summary>The size as it came out; setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            Place();
            return size;
        }
        set => SizeDelta = value - ParentSize * (anchorMax - anchorMin);
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }

    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    /// <summary>Stretches the rectangle over its parent, with these distances from the four sides.</summary>
    public RectNode Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        (OffsetMin, OffsetMax) = (new(left, bottom), new(-right, -top));
        return this;
    }

    /// <summary>Hangs the rectangle on the parent's upper left corner: x to the right, y downwards.</summary>
    public RectNode PlaceAt(float x, float y, float width, float height)
    {
        AnchorMin = AnchorMax = Pivot = new(0, 1);
        Position = new(x, -y);
        SizeDelta = new(width, height);
        return this;
    }

    /// <summary>Lets the pointer meet this rectangle, also if it shows nothing of its own.</summary>
    public void TakePointer() => (Graphic ?? Add(new Image { Sprite = "" })).TakesPointer = true;

    /// <summary>
    /// From this rectangle (its upper left corner, y downwards) to the canvas (likewise). What is drawn and hit uses it.
    /// </summary>
    public Matrix3x2 ToCanvas
    {
        get
        {
            Place();
            return toRoot;
        }
    }

    /// <summary>How many times larger it shows than it is; 0 if it is turned, mirrored or stretched unevenly.</summary>
    public float Zoom
    {
        get
        {
            Place();
            return zoom;
        }
    }

    /// <summary>The same once whatever it lies on has come to rest.</summary>
    public float ZoomAtRest
    {
        get
        {
            Place();
            return settled;
        }
    }

    /// <summary>The box on the canvas, y downwards, that holds the whole rectangle.</summary>
    public SKRect CanvasBox
    {
        get
        {
            Place();
            if (zoom > 0)
                return SKRect.Create(toRoot.M31, toRoot.M32, size.X * zoom, size.Y * zoom);
            Span<Vector2> corners = stackalloc Vector2[4];
            CanvasCorners(corners);
            var box = new SKRect(corners[0].X, corners[0].Y, corners[0].X, corners[0].Y);
            foreach (var c in corners)
                box = new(Math.Min(box.Left, c.X), Math.Min(box.Top, c.Y), Math.Max(box.Right, c.X), Math.Max(box.Bottom, c.Y));
            return box;
        }
    }

    /// <summary>Lower left, upper left, upper right, lower right, on the canvas with y downwards.</summary>
    public void CanvasCorners(Span<Vector2> corners)
    {
        Place();
        corners[0] = Vector2.Transform(new(0, size.Y), toRoot);
        corners[1] = Vector2.Transform(Vector2.Zero, toRoot);
        corners[2] = Vector2.Transform(new(size.X, 0), toRoot);
        corners[3] = Vector2.Transform(size, toRoot);
    }

    /// <summary>A point of the canvas seen from the rectangle's upper left corner, y downwards.</summary>
    public Vector2 FromCorner(Vector2 canvasPoint)
    {
        Place();
        if (zoom > 0)
            return (canvasPoint - toRoot.Translation) / zoom;
        Matrix3x2.Invert(toRoot, out var back);
        return Vector2.Transform(canvasPoint, back);
    }

    public bool Contains(Vector2 canvasPoint)
    {
        var p = FromCorner(canvasPoint);
        return p.X >= 0 && p.Y >= 0 && p.X < size.X && p.Y < size.Y;
    }

    internal override void Moved()
    {
        if (!placed)
            return; // then nothing below is placed either, and all of it has been told
        placed = false;
        Graphic?.Changed();
        if (anchorMin != anchorMax)
            Layout.AskIfResized(this);
        base.Moved();
    }

    internal override void JustCopied() => placed = false;

    internal override void ChildrenChanged() => Layout.Ask(this);

    /// <summary>The size for which the layout of this node ran last.</summary>
    internal Vector2 ArrangedSize { get; set; }

    Vector2 ParentSize => Parent is RectNode parent ? parent.Size : Stage.Size;

    void Set(ref Vector2 field, Vector2 value, bool resizes = false)
    {
        if (field == value)
            return;
        field = value;
        Moved();
        if (resizes)
            Layout.Ask(this);
    }

    void Place()
    {
        if (placed)
            return;
        var parent = Parent as RectNode;
        parent?.Place();
        var space = parent?.size ?? Stage.Size;
        size = Vector2.Max(space * (anchorMax - anchorMin) + sizeDelta, Vector2.Zero);
        var anchor = space * (anchorMin + (anchorMax - anchorMin) * pivot);
        var stand = anchor + position;
        // From here on y grows downwards, as on the screen.
        origin = new(stand.X - size.X * pivot.X, space.Y - stand.Y - size.Y * (1 - pivot.Y));
        var place = Matrix3x2.CreateTranslation(origin);
        bool own = rotation == 0 && scale == Vector2.One;
        if (!own)
        {
            var middle = new Vector2(size.X * pivot.X, size.Y * (1 - pivot.Y));
            place = Matrix3x2.CreateScale(scale, middle) * Matrix3x2.CreateRotation(-rotation * MathF.PI / 180, middle) * place;
        }
        toRoot = parent is null ? place : place * parent.toRoot;
        float grown = rotation == 0 && scale.X == scale.Y && scale.X > 0 ? scale.X : 0;
        zoom = (parent?.zoom ?? 1) * grown;
        settled = (parent?.settled ?? 1) * (scaleAtRest > 0 ? scaleAtRest : grown);
        placed = true;
    }
}
