using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>Shows a text, with tags if <see cref="Rich"/>.</summary>
public sealed class Label : Graphic, ISized
{
    /// <summary>The colour of writing on paper.</summary>
    public static readonly SKColor Ink = new(0xFF26221E);

    /// <summary>What names on a painting are surrounded with.</summary>
    public static readonly SKColor Paper = new(0xFFF5EDDB);

    // Strokes reach so far over the box of their line, in parts of the size.
    const float Overhang = .12f;

    /// <summary>So much of its square a character fills: what lies around that may be cut.</summary>
    const float InkShare = .85f;

    /// <summary>What shrinks to fit can still be read.</summary>
    const float Smallest = 18;

    /// <summary>Beyond every screen. Where several places are drawn again at once, a clip that reaches further leaves nothing.</summary>
    const float Far = 1 << 20;

    static readonly TextLayout measure = new();

    TextLayout layout = new();
    TextForm form = new();
    string? text = "";
    char[] written = [];
    int length;
    float halo, sink, wantedWidth = -1;
    SKColor haloColor = Paper;
    Vector2 box;
    bool stale = true;

    public Label() => Color = Ink;

    public string Text
    {
        get => text ??= new string(written, 0, length);
        set
        {
            value ??= "";
            if (value.AsSpan().SequenceEqual(Shown))
                return;
            text = value;
            Reset();
        }
    }

    public float Size { get => form.Size; set => Set(form with { Size = value }); }

    public bool Bold { get => form.Bold; set => Set(form with { Bold = value }); }

    /// <summary>Whether tags are obeyed or shown. On at first.</summary>
    public bool Rich { get => form.Rich; set => Set(form with { Rich = value }); }

    /// <summary>Whether lines end where the rectangle ends. Off at first.</summary>
    public bool Wrap { get => form.Wrap; set => Set(form with { Wrap = value }); }

    /// <summary>Columns from right to left.</summary>
    public bool Vertical { get => form.Vertical; set => Set(form with { Vertical = value }); }

    public Align Align { get => form.Align; set => Set(form with { Align = value }); }

    public Overflow Overflow { get => form.Overflow; set => Set(form with { Overflow = value }); }

    /// <summary>From line to line, in parts of the size.</summary>
    public float LineHeight { get => form.LineHeight; set => Set(form with { LineHeight = value }); }

    /// <summary>From character to character, in parts of their widths.</summary>
    public float Pitch { get => form.Pitch; set => Set(form with { Pitch = value }); }

    /// <summary>Whether two characters stand as far apart as three.</summary>
    public bool Spread { get => form.Spread; set => Set(form with { Spread = value }); }

    /// <summary>How wide the rim around the characters is, for names on a painting.</summary>
    public float Halo { get => halo; set => Set(ref halo, value); }

    public SKColor HaloColor
    {
        get => haloColor;
        set
        {
            haloColor = value;
            Changed();
        }
    }

    /// <summary>How far the text is drawn below its place, while the button that it names is pressed.</summary>
    internal float Sink { set => Set(ref sink, value); }

    /// <summary>Some of it is left out for want of room.</summary>
    public bool EndsEarly => Arranged().EndsEarly;

    /// <summary>The width of the longest line if none is broken.</summary>
    public float PreferredWidth
    {
        get
        {
            if (wantedWidth < 0)
            {
                measure.Arrange(Shown, form with { Wrap = false, Overflow = Overflow.Show }, Vector2.Zero);
                wantedWidth = MathF.Ceiling(measure.Size.X);
            }
            return wantedWidth;
        }
    }

    public float PreferredHeight
    {
        get
        {
            if (form.Overflow == Overflow.Show)
                return Arranged().Size.Y;
            measure.Arrange(Shown, form with { Overflow = Overflow.Show }, Rect.Size);
            return measure.Size.Y;
        }
    }

    ReadOnlySpan<char> Shown => text is null ? written.AsSpan(0, length) : text;

    /// <summary>For what changes every frame: <c>label.Write($"{life:0}/{most:0}")</c> makes no string.</summary>
    public void Write(ref DefaultInterpolatedStringHandler value)
    {
        var now = value.Text;
        if (!now.SequenceEqual(Shown))
        {
            if (written.Length < now.Length)
                written = new char[Math.Max(16, now.Length)];
            now.CopyTo(written);
            text = null;
            length = now.Length;
            Reset();
        }
        value.Clear();
    }

    /// <summary>The link at this point of the canvas, or null.</summary>
    public TextLink? LinkAt(Vector2 canvasPoint) => Arranged().LinkAt(Rect.FromCorner(canvasPoint));

    internal TextLayout Arrangement => Arranged();

    protected internal override float Bleed
    {
        get
        {
            var over = Arranged().Size - Rect.Size;
            return MathF.Ceiling(Math.Max(0, Math.Max(over.X, over.Y)) + halo / 2 + MathF.Abs(sink) + form.Size * Overhang);
        }
    }

    protected internal override void OnCopied(CopyMap map)
    {
        text = Text;
        layout = new();
        written = [];
        stale = true;
    }

    protected internal override void OnDestroy() => layout.DropBlobs();

    protected internal override void Draw(in Pen pen)
    {
        var text = Arranged();
        float top = pen.Box.Top + MathF.Round(sink * pen.Scale);
        bool isCut = false;
        if (!form.Vertical && pen.IsOnPixels && Clip is { } view)
        {
            var (head, foot) = FindWholeLines(top, pen.Scale, view.Pixels);
            isCut = head > -Far || foot < Far;
            if (isCut)
            {
                pen.Canvas.Save();
                pen.Canvas.ClipRect(new(-Far, head, Far, foot));
            }
        }
        text.Draw(pen, pen.Box.Left, top, Color, halo, haloColor);
        if (isCut)
            pen.Canvas.Restore();
    }

    /// <summary>Between which heights no line is cut in its middle by the edge of a view: nobody can read it before there is room for it.</summary>
    (float Head, float Foot) FindWholeLines(float top, float scale, SKRectI view)
    {
        float head = -Far;
        foreach (ref readonly var line in layout.Lines)
        {
            float above = (line.Height - layout.FontSize * InkShare) / 2;
            if (top + (line.Top + above) * scale < view.Top - 1)
                head = top + (line.Top + line.Height) * scale;
            else if (top + (line.Top + line.Height - above) * scale > view.Bottom + 1)
                return (head, top + line.Top * scale);
        }
        return (head, Far);
    }

    void Set(in TextForm value)
    {
        if (form == value)
            return;
        form = value;
        Reset();
    }

    void Reset()
    {
        stale = true;
        wantedWidth = -1;
        Changed();
        if (Node is RectNode { IsTemplate: false } rect)
            Layout.Ask(rect);
    }

    TextLayout Arranged()
    {
        var size = Rect.Size;
        if (!stale && box == size)
            return layout;
        stale = false;
        box = size;
        layout.Arrange(Shown, form, size);
        if (form.Overflow == Overflow.Shrink)
            Shrink(size);
        return layout;
    }

    /// <summary>What would have to be smaller than one can read ends with dots.</summary>
    void Shrink(Vector2 room)
    {
        float least = Math.Min(form.Size, Smallest);
        while (layout.Size.X > room.X + .5f || form.Wrap && layout.Size.Y > room.Y + 1)
        {
            if (layout.FontSize <= least)
            {
                layout.Arrange(Shown, form with { Size = least, Overflow = Overflow.Dots }, room);
                return;
            }
            float fit = form.Wrap ? .92f : Math.Min(.98f, room.X / layout.Size.X);
            layout.Arrange(Shown, form with { Size = MathF.Max(least, MathF.Floor(layout.FontSize * fit * 2) / 2) }, room);
        }
    }
}
