namespace Songfeng.Art.Brush;

/// <summary>
/// Nothing is painted on this canvas. While somebody paints a picture there, whatever bears writing, stands by itself or shines at night says where
/// in the picture that is.
/// </summary>
sealed class Survey(float width, float height) : SKNoDrawCanvas((int)width, (int)height)
{
    public List<SKRect> Writing { get; } = [];

    /// <summary>What can be left out.</summary>
    public List<(SKRect Box, bool IsAlive)> Loose { get; } = [];

    /// <summary>What small things and furniture measure, and where their feet are.</summary>
    public List<(string Thing, float Size, float Foot)> Sizes { get; } = [];

    /// <summary>What they are, as in "ox-lying"; on the ground of a story also people.</summary>
    public List<(SKRect Box, string Kind)> Animals { get; } = [];

    /// <summary>Windows and lanterns.</summary>
    public List<(SKRect Place, SKColor Colour, bool Round)> Lights { get; } = [];

    /// <summary>Behind open doors.</summary>
    public List<SKRect> Rooms { get; } = [];

    /// <summary>What hangs before a part of them, and how many lights and rooms were painted before it.</summary>
    public List<(SKRect Place, int Lights, int Rooms)> Covers { get; } = [];

    /// <summary>Those before which no lantern is hung.</summary>
    public List<SKRect> LargeAnimals { get; } = [];

    /// <summary>Only here one wants to know it.</summary>
    public static void Measure(SKCanvas c, string thing, float size, float x, float foot) =>
        (c as Survey)?.Sizes.Add((thing, c.TotalMatrix.MapRadius(size), c.TotalMatrix.MapPoint(x, foot).Y));
}
