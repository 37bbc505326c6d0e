using SkiaSharp;
using Songfeng.Art.Brush;

namespace Songfeng.Art.Portraits;

/// <summary>Whole people by the name of their <see cref="Look"/>.</summary>
abstract class PeoplePictures(string word) : IPictureFamily
{
    /// <summary>A few of every age; there are more people than names.</summary>
    public IEnumerable<string> Names => Enumerable.Range(0, 12).Select(i => $"{word}_{RandomLook.Create(i, i % 2 == 0, 20 + i * 5)}");

    protected abstract PictureInfo Info { get; }

    public PictureInfo? Find(string name) => Parse(name) is null ? null : Info;

    public void Paint(SKCanvas canvas, string name, float width, float height) => Paint(canvas, Parse(name)!, width, height);

    protected abstract void Paint(SKCanvas canvas, Look look, float width, float height);

    Look? Parse(string name) => name.Length > word.Length ? Look.Parse(name.AsSpan(word.Length + 1)) : null;
}

/// <summary>A painting of somebody before a landscape, without a frame.</summary>
sealed class PortraitPictures() : PeoplePictures("portrait")
{
    protected override PictureInfo Info => new(PortraitLayers.Side, PortraitLayers.Side, Opaque: true);

    protected override void Paint(SKCanvas canvas, Look look, float width, float height)
    {
        canvas.Scale(width / PortraitLayers.Side, height / PortraitLayers.Side);
        Backdrops.Paint(canvas, look);
        Portrait.Paint(canvas, look);
    }
}

/// <summary>The head alone in a round frame, for lists.</summary>
sealed class HeadPictures() : PeoplePictures("head")
{
    protected override PictureInfo Info => new(96, 96, AnySize: true);

    protected override void Paint(SKCanvas canvas, Look look, float width, float height)
    {
        float ring = Math.Clamp(width / 36, 1.8f, 4);
        using var frame = Ink.OvalPath(width / 2, height / 2, (width - ring) / 2, (height - ring) / 2);
        canvas.Save();
        canvas.ClipPath(frame, SKClipOperation.Intersect, true);
        canvas.Clear(Backdrops.Tint(look));
        canvas.Scale(width / Portrait.Head.Width, height / Portrait.Head.Height);
        canvas.Translate(-Portrait.Head.Left, -Portrait.Head.Top);
        Portrait.Paint(canvas, look);
        canvas.Restore();
        Ink.Outline(canvas, frame, ring, Palette.Black, 3, .4f);
    }
}
