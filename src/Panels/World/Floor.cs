using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// The strip of a scene that belongs to people alone, in units from its upper edge. All that is painted ends above it, and
/// signposts, gates and things keep clear of it.
/// </summary>
/// <param name="Top">Where the last row has its feet.</param>
/// <param name="Foot">Where the first one has them.</param>
/// <param name="Stone">The middle of the stone that tells where one is, so far from the left edge; 0 if there is none. Nobody hides it.</param>
public readonly record struct Floor(float Top, float Foot, float Stone = 0)
{
    /// <summary>So far the first row stands from the house, and at least so far from the last.</summary>
    const float Apart = 8, Deep = 106, Least = 48;

    /// <param name="ground">The picture of the land, which may say where its own floor begins.</param>
    /// <param name="front">The picture of what stands there, if anything does.</param>
    /// <param name="house">Its place.</param>
    public static Floor On(string ground, string front, SKRect house)
    {
        float stone = front != "" && Pictures.Find(front) is { Stone: > 0 } seen ? house.Left + seen.Stone * house.Width / seen.Width : 0;
        return Pictures.Find(ground) is { Floor: > 0 and var told }
            ? new(Backdrop.LineAt(told), Math.Max(house.Bottom + Deep, Backdrop.LineAt(told) + Least), stone)
            : new(house.Bottom + Apart, house.Bottom + Deep, stone);
    }

    /// <param name="row">0 is the last one. A single one stands in front.</param>
    public float RowAt(int row, int rows) => rows == 1 ? Foot : Top + (Foot - Top) * row / (rows - 1);
}
