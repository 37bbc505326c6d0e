using Songfeng.Art;

namespace Songfeng.ContentBuilder;

/// <summary>Knows all pictures and paints none.</summary>
sealed class Measures : IPictureSource
{
    public IEnumerable<string> Names => Painter.Names;

    public PictureSize? Find(string name) =>
        Painter.Find(name) is { } i ? new(i.Width, i.Height, i.Bleed, i.AnySize) : null;

    public SkiaSharp.SKImage Paint(string name, float width, float height, float scale) => throw new NotSupportedException();
}
