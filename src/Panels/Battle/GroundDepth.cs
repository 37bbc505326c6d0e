using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// How the flat board of the rules lies on ground that one sees from before and above. Whoever stands further back is smaller, and
/// rows lie closer together there, so that a cell keeps its shape.
/// </summary>
static class GroundDepth
{
    /// <summary>Where the middle of the board lies on the field; there everything has the size for which it was made.</summary>
    public static readonly Vector2 Middle = new(Stage.Middle, 566);

    /// <summary>
    /// So far behind the middle everything would vanish. Then the nearest row is one step of <see cref="Pen.Step"/> larger, and people
    /// are painted for it.
    /// </summary>
    const float Vanishing = 1340;

    /// <summary>Of true perspective. With more of it cells at the sides look turned.</summary>
    const float Narrowing = .3f;

    /// <summary>The largest that anybody gets.</summary>
    public const float Nearest = 1.1892f;

    /// <summary>How much larger than in the middle something is at this height of the field.</summary>
    public static float SizeAt(float y) => Math.Max(.1f, 1 + (y - Middle.Y) / Vanishing);

    /// <param name="flat">From the middle of the board, y downwards.</param>
    public static Vector2 Lay(Vector2 flat)
    {
        float size = MathF.Exp(flat.Y / Vanishing);
        return Middle + new Vector2(flat.X * Wide(size), Vanishing * (size - 1));
    }

    /// <summary>The way back.</summary>
    public static Vector2 Flatten(Vector2 place)
    {
        float size = SizeAt(place.Y);
        return new((place.X - Middle.X) / Wide(size), Vanishing * MathF.Log(size));
    }

    static float Wide(float size) => 1 + Narrowing * (size - 1);
}
