using SkiaSharp;
using Songfeng.Art;
using Songfeng.Art.Fighters;

namespace Songfeng.Game.Tests.Panels;

/// <summary>The pictures of the game, for tests that look at them.</summary>
sealed class Paintings : IPictureSource
{
    /// <summary>While it is shut nobody paints.</summary>
    public ManualResetEventSlim Gate { get; } = new(initialState: true);

    public IEnumerable<string> Names => Painter.Names;

    public Movement? FindMovement(string movement, string who) =>
        Timing.Of(movement, who) is { } timing ? new(timing.Frames, timing.Seconds, timing.Contact, timing.Loops) : null;

    public PictureSize? Find(string name) => Painter.Find(name) is { } size
        ? new PictureSize(size.Width, size.Height, size.Bleed, size.AnySize, size.Corner, size.Waist, size.Floor, size.Stone, size.Eyes,
            size.Stands, size.IsWide, size.Tip, size.Breast, size.Horizon)
        : null;

    public IReadOnlyList<SKRect> FindWriting(string name) => Painter.FindWriting(name);

    public IReadOnlyList<(SKRect Box, bool IsAlive)> FindLoose(string name) => Painter.FindLoose(name);

    public IReadOnlyList<(SKRect Box, string Kind)> FindAnimals(string name) => Painter.FindAnimals(name);

    public SKImage Paint(string name, float width, float height, float scale)
    {
        Gate.Wait();
        return Painter.Paint(name, width, height, scale);
    }
}
