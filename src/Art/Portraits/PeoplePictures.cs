using SkiaSharp;

namespace Songfeng.Art.Portraits;

/// <summary>Whole people by the name of their <see cref="Look"/>, or a part of their portrait.</summary>
sealed class PeoplePictures(string word, SKRect part) : IPictureFamily
{
    /// <summary>Two of every age; there are more people than names.</summary>
    public IEnumerable<string> Names => Enumerable.Range(0, 12).Select(i => $"{word}_{RandomLook.Create(i, i % 2 == 0, 20 + i * 5)}");

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(part.Width, part.Height);

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        canvas.ClipRect(SKRect.Create(width, height));
        canvas.Scale(width / part.Width, height / part.Height);
        canvas.Translate(-part.Left, -part.Top);
        Portrait.Paint(canvas, Parse(name)!);
    }

    Look? Parse(string name) => Look.Parse(name.AsSpan(word.Length + 1));
}
