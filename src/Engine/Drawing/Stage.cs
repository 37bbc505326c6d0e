using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>
/// The canvas that all rectangles lie on, and what of it has to be drawn again. It keeps the visible graphics in one
/// row from back to front; what changes reports the pixels that it covered and those that it covers now.
/// </summary>
public static class Stage
{
    /// <summary>The canvas has at least this many units; a window of another shape shows more in one direction.</summary>
    public const float Width = 1920, Height = 1080;

    /// <summary>What is laid out from side to side goes by this line.</summary>
    public const float Middle = Width / 2;

    public static readonly Vector2 Reference = new(Width, Height);

    static readonly List<Graphic> order = [], changed = [];
    static readonly List<ClipArea> clips = [];

    // Behind less than this part of the screen it isn't worth looking for what nobody sees.
    const int SmallestCover = 8;

    // What hides a good part of the screen, and looks as it did.
    static readonly List<Graphic> covers = [];

    // What the graphics of the row cover, side by side in memory: every changed area goes through all of them.
    static readonly List<SKRectI> boxes = [];
    static readonly List<bool> shown = [];
    static readonly List<(Canvas Canvas, float Alpha)> raised = [];
    static readonly DirtyAreas dirty = new();
    static readonly SKPaint layer = new();
    static bool orderStale, isRescaled;
    static long look = 1;

    /// <summary>Where frames go; null while nobody looks.</summary>
    public static Screen? Screen { get; private set; }

    public static Vector2 Size { get; private set; } = Reference;

    /// <summary>Pixels to a canvas unit.</summary>
    public static float Scale { get; private set; } = 1;

    /// <summary>The nearest place on whole pixels: no picture is painted for another size there, and what lies side by side keeps its distance.</summary>
    public static Vector2 Snap(Vector2 place) => Vector2.Round(place * Scale) / Scale;

    /// <summary>The node that holds all that is drawn, as large as the canvas.</summary>
    public static RectNode Root { get; private set; } = NewRoot();

    /// <summary>Runs when the canvas got another size or scale.</summary>
    public static event Action? Resized;

    /// <summary>Draws to this screen from now on, whole at first. Also for a screen that has changed its size.</summary>
    public static void Use(Screen? screen)
    {
        Screen = screen;
        if (screen is null)
            return;
        var pixels = new Vector2(screen.Width, screen.Height);
        float before = Scale;
        Scale = Math.Max(.1f, Math.Min(pixels.X / Reference.X, pixels.Y / Reference.Y));
        isRescaled |= Scale != before;
        Size = pixels / Scale;
        Root.Fill();
        Root.Moved();
        RedrawAll();
        Guard.Call(Resized);
    }

    public static void RedrawAll()
    {
        orderStale = true;
        if (Screen is not null)
            dirty.Add(new(0, 0, Screen.Width, Screen.Height));
    }

    /// <summary>Grows whenever something may look different or stand elsewhere.</summary>
    internal static long Changes { get; private set; }

    /// <summary>The topmost graphic that takes the pointer at this point.</summary>
    public static Graphic? Hit(Vector2 canvasPoint)
    {
        Order();
        var pixel = new SKPointI((int)(canvasPoint.X * Scale), (int)(canvasPoint.Y * Scale));
        for (int i = order.Count - 1; i >= 0; i--)
        {
            var g = order[i];
            if (!g.TakesPointer || !g.Rect.Contains(canvasPoint) || g.Clip is not null && !ClipPixels(g.Clip).Contains(pixel))
                continue;
            if (!LetsThrough(g.Node))
                return g;
        }
        return null;

        static bool LetsThrough(Node node)
        {
            for (Node? n = node; n is not null; n = n.Parent)
                if (n.Get<Group>() is { Enabled: true, BlocksPointer: false })
                    return true;
            return false;
        }

        static SKRectI ClipPixels(ClipArea clip)
        {
            if (clip.Outer is not null)
                ClipPixels(clip.Outer);
            clip.Place();
            return clip.Pixels;
        }
    }

    internal static SKRectI ToPixels(SKRect canvasBox, float bleed) => new(
        (int)MathF.Floor((canvasBox.Left - bleed) * Scale + .01f), (int)MathF.Floor((canvasBox.Top - bleed) * Scale + .01f),
        (int)MathF.Ceiling((canvasBox.Right + bleed) * Scale - .01f), (int)MathF.Ceiling((canvasBox.Bottom + bleed) * Scale - .01f));

    internal static void GraphicChanged(Graphic graphic)
    {
        Changes++;
        // Nobody looks at it without a screen, and a new one is drawn whole.
        if (Screen is null || graphic.Queued || graphic.Node is not { IsTemplate: false })
            return;
        graphic.Queued = true;
        changed.Add(graphic);
    }

    /// <summary>This node and all below it came, went, or stand elsewhere in the row.</summary>
    internal static void OrderChanged(Node node)
    {
        if (node.IsTemplate)
            return;
        Changes++;
        orderStale = true;
        Mark(node);

        static void Mark(Node node)
        {
            if (node.Graphic is { } graphic)
                GraphicChanged(graphic);
            foreach (var child in node.Children)
                Mark(child);
        }
    }

    internal static void Gone(Graphic graphic)
    {
        Changes++;
        orderStale = true;
        dirty.Add(graphic.Drawn);
        graphic.Drawn = SKRectI.Empty;
    }

    /// <summary>Draws what changed since the last time. Nothing changed, nothing drawn.</summary>
    internal static void Draw()
    {
        if (Screen is null)
            return;
        if (orderStale || changed.Count > 0)
            FindDirty();
        if (dirty.Count == 0)
            return;
        FindShown();
        Screen.Draw(dirty.Areas, Record);
        dirty.Clear();
        if (isRescaled)
            ForgetOldScale();
    }

    /// <summary>Pictures and letters of a size that shows no more.</summary>
    static void ForgetOldScale()
    {
        isRescaled = false;
        foreach (var graphic in order)
            graphic.KeepPictures();
        Pictures.DropOutgrown();
        SKGraphics.PurgeFontCache();
    }

    internal static void Reset()
    {
        order.Clear();
        changed.Clear();
        clips.Clear();
        dirty.Clear();
        Screen = null;
        Resized = null;
        Size = Reference;
        Scale = 1;
        Root = NewRoot();
    }

    static RectNode NewRoot() => new RectNode("Stage").Fill();

    static void FindDirty()
    {
        Order();
        foreach (var clip in clips)
            clip.Place();
        var whole = new SKRectI(0, 0, Screen!.Width, Screen.Height);
        // Drawing may ask for pictures that change something again: only what was there is looked at.
        int count = changed.Count;
        for (int i = 0; i < count; i++)
            changed[i].Hides = SKRectI.Empty;
        FindCovers(whole);
        for (int i = 0; i < count; i++)
        {
            var g = changed[i];
            g.Queued = false;
            AddSeen(g.Drawn, g, before: true);
            g.Drawn = SKRectI.Empty;
            if (g.Seen != look || g.Alpha <= 0)
                continue;
            var pixels = Covered(g);
            var limit = g.Clip?.Pixels ?? whole;
            if (!pixels.IntersectsWith(limit) || !pixels.IntersectsWith(whole))
                continue;
            pixels.Intersect(limit);
            pixels.Intersect(whole);
            g.Drawn = pixels;
            AddSeen(pixels, g, before: false);
        }
        changed.RemoveRange(0, count);
        foreach (var g in order)
            g.PlaceBefore = g.Place;
    }

    static void FindCovers(SKRectI whole)
    {
        covers.Clear();
        long smallest = (long)whole.Width * whole.Height / SmallestCover;
        foreach (var g in order)
            if ((long)g.Hides.Width * g.Hides.Height >= smallest)
                covers.Add(g);
    }

    /// <summary>Has the area of a graphic drawn again, but for what lies behind a sheet that stays as it is.</summary>
    static void AddSeen(SKRectI area, Graphic g, bool before, int from = 0)
    {
        if (area.Width <= 0 || area.Height <= 0)
            return;
        for (int i = from; i < covers.Count; i++)
        {
            var cover = covers[i];
            var hidden = cover.Hides;
            if ((before ? cover.PlaceBefore <= g.PlaceBefore : cover.Place <= g.Place) || !hidden.IntersectsWith(area))
                continue;
            hidden.Intersect(area);
            AddSeen(area with { Bottom = hidden.Top }, g, before, i + 1);
            AddSeen(area with { Top = hidden.Bottom }, g, before, i + 1);
            AddSeen(new(area.Left, hidden.Top, hidden.Left, hidden.Bottom), g, before, i + 1);
            AddSeen(new(hidden.Right, hidden.Top, area.Right, hidden.Bottom), g, before, i + 1);
            return;
        }
        dirty.Add(area);
    }

    /// <summary>Puts all visible graphics in a row again if something came, went or changed its place.</summary>
    internal static void Order()
    {
        if (!orderStale)
            return;
        orderStale = false;
        look++;
        order.Clear();
        clips.Clear();
        Walk(Root, 1, null, null);
        while (raised.Count > 0)
        {
            int lowest = 0;
            for (int i = 1; i < raised.Count; i++)
                if (raised[i].Canvas.Order < raised[lowest].Canvas.Order)
                    lowest = i;
            var (canvas, alpha) = raised[lowest];
            raised.RemoveAt(lowest);
            Walk(canvas.Node, alpha, null, null, canvas);
        }

        static void Walk(Node node, float alpha, Group? fade, ClipArea? clip, Canvas? from = null)
        {
            if (!node.Active)
                return;
            Clip? cut = null;
            float outside = alpha * (fade?.Alpha ?? 1);
            foreach (var c in node.Components)
                if (c is Group { Enabled: true } group)
                {
                    if (fade is null && group.Alpha is > 0 and < 1)
                        fade = group;
                    else
                        alpha *= group.Alpha;
                }
                else if (c is Clip { Enabled: true } found)
                    cut = found;
                else if (c is Canvas { Enabled: true, Order: > 0 } canvas && canvas != from)
                {
                    raised.Add((canvas, outside));
                    return;
                }
            if (node.Graphic is { Enabled: true } g)
            {
                g.Seen = look;
                g.Clip = clip;
                g.Fade = fade;
                if (g.Alpha != alpha)
                {
                    g.Alpha = alpha;
                    g.Changed();
                }
                g.Place = order.Count;
                order.Add(g);
            }
            if (cut is not null)
            {
                cut.Area.Rect = (RectNode)node;
                cut.Area.Outer = clip;
                clips.Add(cut.Area);
                clip = cut.Area;
            }
            foreach (var child in node.Children)
                Walk(child, alpha, fade, clip);
        }
    }

    /// <summary>Looks at each changed area from above, down to what hides the rest.</summary>
    static void FindShown()
    {
        boxes.Clear();
        shown.Clear();
        foreach (var g in order)
            boxes.Add(g.Drawn);
        CollectionsMarshal.SetCount(shown, order.Count);
        var box = CollectionsMarshal.AsSpan(boxes);
        var show = CollectionsMarshal.AsSpan(shown);
        show.Clear();
        foreach (var area in dirty.Areas)
            for (int i = box.Length - 1; i >= 0; i--)
                if (box[i].IntersectsWith(area))
                {
                    show[i] = true;
                    if (order[i].Hides.Contains(area))
                        break;
                }
    }

    static void Record(SKCanvas canvas, SKRectI around)
    {
        Group? fade = null;
        for (int i = 0; i < order.Count; i++)
        {
            if (!shown[i])
                continue;
            if (order[i].Fade != fade)
            {
                if (fade is not null)
                    canvas.Restore();
                fade = order[i].Fade;
                if (fade is not null)
                    BeginFade(canvas, around, i);
            }
            DrawOne(canvas, order[i]);
        }
        if (fade is not null)
            canvas.Restore();
    }

    /// <summary>What a fading group holds is drawn together and then laid over the rest, so that none of it shows through other parts.</summary>
    static void BeginFade(SKCanvas canvas, SKRectI around, int first)
    {
        var fade = order[first].Fade!;
        var box = boxes[first];
        for (int i = first + 1; i < order.Count && order[i].Fade == fade; i++)
            if (shown[i])
                box.Union(boxes[i]);
        box.Intersect(around);
        layer.Color = SKColors.White.WithAlpha((byte)(fade.Alpha * 255 + .5f));
        canvas.SaveLayer(box, layer);
    }

    /// <summary>The pixels that a graphic may touch; none if it can't tell, and then it isn't drawn.</summary>
    static SKRectI Covered(Graphic g)
    {
        try
        {
            return Measure(g);
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"{g.GetType().Name} on {g.Node} cannot be measured", e);
            return SKRectI.Empty;
        }
    }

    static SKRectI Measure(Graphic g)
    {
        float zoom = g.Rect.Zoom;
        if (zoom == 0)
        {
            var m = g.Rect.ToCanvas;
            zoom = MathF.Sqrt(Math.Max(m.M11 * m.M11 + m.M12 * m.M12, m.M21 * m.M21 + m.M22 * m.M22));
        }
        var box = g.Rect.CanvasBox;
        var extent = g.Extent;
        if (extent.IsEmpty)
            return ToPixels(box, g.Bleed * zoom);
        // A pixel more, because its corner is rounded by itself.
        return ToPixels(SKRect.Create(box.Left + extent.Left * zoom, box.Top + extent.Top * zoom, extent.Width * zoom, extent.Height * zoom), 1 / Scale);
    }

    static void DrawOne(SKCanvas canvas, Graphic g)
    {
        var rect = g.Rect;
        float zoom = rect.Zoom;
        bool plain = zoom > 0, mirrored = false, cut = g.Clip is { } clip && !clip.Pixels.Contains(Covered(g));
        if (cut || !plain)
            canvas.Save();
        if (cut)
            canvas.ClipRect(g.Clip!.Pixels);
        SKRect box;
        if (plain)
        {
            var b = rect.CanvasBox;
            box = new(MathF.Round(b.Left * Scale), MathF.Round(b.Top * Scale), MathF.Round(b.Right * Scale), MathF.Round(b.Bottom * Scale));
        }
        else
        {
            var m = rect.ToCanvas;
            mirrored = m is { M12: 0, M21: 0 } && MathF.Abs(m.M11) == 1 && MathF.Abs(m.M22) == 1;
            var at = new Vector2(m.M31, m.M32) * Scale;
            if (mirrored)
                at = Vector2.Round(at);
            canvas.Concat(new SKMatrix(m.M11, m.M21, at.X, m.M12, m.M22, at.Y, 0, 0, 1));
            box = new(0, 0, rect.Width * Scale, rect.Height * Scale);
        }
        try
        {
            g.Draw(new Pen
            {
                Canvas = canvas, Box = box, Alpha = g.Alpha, IsOnPixels = plain || mirrored, IsPassing = g.Fade is not null,
                Scale = Scale * (plain ? zoom : 1), Detail = Scale * (plain ? Pen.Step(rect.ZoomAtRest) : 1),
            });
            g.Hides = plain && g.Alpha >= 1 && g.Fade is null ? SKRectI.Round(g.Solid(box)) : SKRectI.Empty;
            if (cut)
                g.Hides = SKRectI.Intersect(g.Hides, g.Clip!.Pixels);
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"{g.GetType().Name} on {g.Node} cannot be drawn", e);
        }
        if (cut || !plain)
            canvas.Restore();
    }
}
