using System.Collections;
using SkiaSharp;

namespace Songfeng.Art;

/// <summary>A family of pictures that each have a size of their own and one way to be drawn.</summary>
public sealed class PictureTable : IPictureFamily, IEnumerable<string>
{
    readonly Dictionary<string, (PictureInfo Info, Action<SKCanvas> Draw)> pictures = [];

    public IEnumerable<string> Names => pictures.Keys;

    /// <summary>Drawn in a box of this size, whatever size is wanted on the screen.</summary>
    public void Add(string name, float width, float height, Action<SKCanvas> draw, float bleed = 0, bool opaque = false) =>
        pictures.Add(name, (new(width, height, bleed, Opaque: opaque), draw));

    // Only so that a table can be written as one.
    IEnumerator<string> IEnumerable<string>.GetEnumerator() => Names.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => Names.GetEnumerator();

    public PictureInfo? Find(string name) => pictures.TryGetValue(name, out var picture) ? picture.Info : null;

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var (info, draw) = pictures[name];
        canvas.Scale(width / info.Width, height / info.Height);
        draw(canvas);
    }
}
