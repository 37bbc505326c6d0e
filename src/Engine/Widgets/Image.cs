using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>Shows a picture by name; without one a plain area in its colour.</summary>
public sealed class Image : Graphic
{
    // Canvas units: each step is a picture of its own.
    const float GrowthStep = 8;

    // The part of a fade after which the new picture is all there; only then does the old one leave, so that nothing shines through.
    const float Arrival = .8f;

    // Poses of somebody have one shape, whatever their size.
    const float SameShape = .02f;

    // Between rows that show twice when somebody breathes in: so the lines of a body have no step.
    const int Apart = 4;

    string? sprite;
    float fill = 1;
    int breath;
    PictureSize size;
    Picture? picture, last, before;
    Tween? fading;
    float faded;

    /// <summary>The name of the picture; null shows the bare colour, "" nothing.</summary>
    public string? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value)
                return;
            Name(value);
            Changed();
        }
    }

    /// <summary>The part that shows, from the left, 0 to 1.</summary>
    public float Fill
    {
        get => fill;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (fill == value)
                return;
            bool seen = Node is null || Edge(value) != Edge(fill) || value is 0 or 1 || fill is 0 or 1;
            fill = value;
            if (seen)
                Changed();

            float Edge(float part) => MathF.Round(Rect.Width * Stage.Scale * part);
        }
    }

    /// <summary>
    /// The part that shows is painted as a whole instead of being cut off, for strokes with ragged ends. Only for pictures
    /// of any size.
    /// </summary>
    public bool Grows { get; set; }

    /// <summary>
    /// So many pixels higher than painted is the upper part of somebody who breathes in, as far as the picture has a waist.
    /// No other one is needed for it.
    /// </summary>
    public int Breath
    {
        get => breath;
        set
        {
            value = size.Waist > 0 ? value : 0;
            if (breath == value)
                return;
            breath = value;
            Changed();
        }
    }

    protected internal override float Bleed => size.BleedAt(Rect.Width);

    /// <summary>The size for which the picture was drawn; nothing for one of any size.</summary>
    public Vector2 NativeSize => size.AnySize ? Vector2.Zero : new(size.Width, size.Height);

    /// <summary>Gives the rectangle the size for which the picture was drawn.</summary>
    public void UseNativeSize()
    {
        if (NativeSize.X > 0)
            Rect.Size = NativeSize;
    }

    /// <summary>Of the picture, so far from its left and upper edge; null until there is one.</summary>
    public SKColor? ColorAt(float right, float down)
    {
        if ((picture?.Image ?? last?.Image) is not { } image)
            return null;
        using var pixels = image.PeekPixels();
        return pixels?.GetPixelColor((int)(right * (image.Width - 1)), (int)(down * (image.Height - 1)));
    }

    protected internal override SKRect Solid(SKRect box)
    {
        if (Color.Alpha < 255 || fill < 1 || breath > 0 || before is not null)
            return SKRect.Empty;
        if (sprite is null)
            return box;
        if (picture?.Image is null || picture.Solid.IsEmpty)
            return SKRect.Empty;
        SKRect solid = picture.Solid;
        float scale = Rect.Zoom * Stage.Scale, grown = scale / picture.Scale;
        if (MathF.Abs(grown - 1) > .001f)
        {
            // The edges of a pixel grow with it.
            solid = new(solid.Left * grown, solid.Top * grown, solid.Right * grown, solid.Bottom * grown);
            solid.Inflate(-grown - 1, -grown - 1);
        }
        float bleed = MathF.Round(size.BleedAt(picture.Width) * scale);
        solid.Offset(box.Left - bleed, box.Top - bleed);
        return solid;
    }

    /// <summary>Has the picture painted as it will be needed here, before anybody sees it.</summary>
    public void PaintAhead()
    {
        if (!string.IsNullOrEmpty(sprite))
            Ask(null);
    }

    /// <summary>Like setting <see cref="Sprite"/>, but what shows now stays until the new picture is painted.</summary>
    public void ChangeTo(string? value)
    {
        if (sprite == value)
            return;
        Replace(value);
        // Until then nothing looks different, and a painting that fills the screen need not be drawn twice.
        if (last?.Image is null || Drawn.IsEmpty || string.IsNullOrEmpty(sprite) || Rect.Zoom != 1 || Pictures.Unseen
            || (picture = Ask(this)).Image is not null)
            Changed();
    }

    /// <summary>Like <see cref="ChangeTo"/>, but the new picture fades in over the old one, which then fades out behind it.</summary>
    public void FadeTo(string? value, float seconds)
    {
        if (sprite == value)
            return;
        Replace(value);
        Changed();
        if (last?.Image is null)
            return;
        before = last;
        faded = 0;
        fading = Tweens.To(static () => 0, part =>
        {
            faded = part;
            Changed();
        }, 1, seconds, Node).With(Ease.Linear).OnCompleted(() => before = null);
    }

    protected internal override void OnCopied(CopyMap map)
    {
        picture = last = before = null;
        fading = null;
    }

    protected internal override void KeepPictures() => last?.Use();

    protected internal override void Draw(in Pen pen)
    {
        if (fill <= 0)
            return;
        if (sprite is null)
        {
            pen.Canvas.DrawRect(Shown(pen.Box, 0), pen.Paint(Color));
            return;
        }
        if (size.Width <= 0 && !size.AnySize)
            return;
        float detail = pen.Detail;
        var (width, height) = pen.Scale == Stage.Scale ? (pen.Box.Width / pen.Scale, pen.Box.Height / pen.Scale) : (Rect.Width, Rect.Height);
        if (Grows)
            width = MathF.Max(height, MathF.Round(width * fill / GrowthStep) * GrowthStep);
        if (picture is not null && (picture.Width != width || picture.Height != height || picture.Scale != detail))
        {
            Pictures.Leave(picture, this);
            picture = null;
        }
        if (picture?.Image is null)
            picture = Pictures.Get(sprite, width, height, this, detail);
        if (picture.Use() is not null)
            last = picture;
        if (last?.Use() is not { } image)
            return;
        // Until a larger or smaller one is painted this one stands in for it, as large as it will be.
        float painted = last.Scale;
        if (last != picture && !size.AnySize && MathF.Abs(last.Width * height / (last.Height * width) - 1) < SameShape)
            painted *= last.Width / width;
        float bleed = MathF.Round(size.BleedAt(width) * pen.Scale);
        // What was painted for a larger box would lie beyond the pixels that are drawn again when this one changes.
        bool cut = fill < 1 && !Grows || painted == last.Scale && last != picture && (last.Width > width || last.Height > height);
        if (cut)
        {
            pen.Canvas.Save();
            pen.Canvas.ClipRect(Shown(pen.Box, bleed));
        }
        float shown = 1;
        if (before?.Use() is { } old && last != before)
        {
            pen.Image(old, pen.Box.Left - bleed, pen.Box.Top - bleed, Part((1 - faded) / (1 - Arrival)), before.Scale);
            shown = faded / Arrival;
        }
        if (breath > 0 && pen.IsOnPixels)
            DrawBreathing(pen, image, bleed, Part(shown), painted);
        else
            pen.Image(image, pen.Box.Left - bleed, pen.Box.Top - bleed, Part(shown), painted);
        if (cut)
            pen.Canvas.Restore();
    }

    /// <summary>Each pixel that the upper part rises is a row above the waist that shows twice.</summary>
    void DrawBreathing(in Pen pen, SKImage image, float bleed, SKColor tint, float painted)
    {
        var whole = new SKRect(pen.Box.Left - bleed, pen.Box.Top - bleed, pen.Box.Right + bleed, pen.Box.Bottom + bleed);
        float waist = pen.Box.Top + MathF.Round(pen.Box.Height * size.Waist / size.Height), below = whole.Bottom;
        for (int rise = 0; rise <= breath; rise++)
        {
            float above = rise == breath ? whole.Top : waist - rise * Apart;
            pen.Canvas.Save();
            pen.Canvas.ClipRect(whole with { Top = above, Bottom = below });
            pen.Image(image, whole.Left, whole.Top - rise, tint, painted);
            pen.Canvas.Restore();
            below = above;
        }
    }

    void Name(string? value)
    {
        sprite = value;
        picture = last = before = null;
        fading?.Kill();
        size = string.IsNullOrEmpty(value) ? default : Pictures.Find(value) ?? default;
        if (size.Waist <= 0)
            breath = 0;
    }

    void Replace(string? value)
    {
        var now = last;
        Name(value);
        last = now;
    }

    Picture Ask(Image? asker)
    {
        var box = Rect.CanvasBox;
        float scale = Stage.Scale;
        return Pictures.Get(sprite!, (MathF.Round(box.Right * scale) - MathF.Round(box.Left * scale)) / scale,
            (MathF.Round(box.Bottom * scale) - MathF.Round(box.Top * scale)) / scale, asker);
    }

    SKColor Part(float shown) => shown >= 1 ? Color : Color.WithAlpha((byte)(Color.Alpha * shown));

    SKRect Shown(SKRect box, float bleed) =>
        new(box.Left - bleed, box.Top - bleed, box.Left + MathF.Round(box.Width * fill) + (fill < 1 ? 0 : bleed), box.Bottom + bleed);
}
