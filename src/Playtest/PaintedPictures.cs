using SkiaSharp;
using Songfeng.Art;
using Songfeng.Art.Brush;
using Songfeng.Art.Fighters;

namespace Songfeng.Playtest;

/// <summary>Lets the engine show what the painter can paint.</summary>
public sealed class PaintedPictures : IPictureSource
{
    public PaintedPictures()
    {
        Letters.Typeface = Typefaces.Get;
        // It lists all that it can paint before it paints anything, and the first picture needn't wait for that.
        Task.Run(static () => Painter.Find(""));
    }

    public IEnumerable<string> Names => Painter.Names;

    public PictureSize? Find(string name) =>
        Painter.Find(name) is { } p
            ? new PictureSize(p.Width, p.Height, p.Bleed, p.AnySize, p.Corner, p.Waist, p.Floor, p.Stone, p.Eyes, p.Stands, p.IsWide,
                p.Tip, p.Breast, p.Horizon)
            : null;

    public Movement? FindMovement(string movement, string who) =>
        Timing.Of(movement, who) is { } t ? new Movement(t.Frames, t.Seconds, t.Contact, t.Loops) : null;

    public IReadOnlyList<SKRect> FindWriting(string name) => Painter.FindWriting(name);

    public IReadOnlyList<(SKRect Box, bool IsAlive)> FindLoose(string name) => Painter.FindLoose(name);

    public IReadOnlyList<(SKRect Box, string Kind)> FindAnimals(string name) => Painter.FindAnimals(name);

    public SKImage Paint(string name, float width, float height, float scale) => Painter.Paint(name, width, height, scale);
}
