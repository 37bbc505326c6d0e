using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>
/// Looks straight into the depth of a land, where z grows: what is twice as far away is seen half as large. Its view reaches from
/// (0, 0), where x and y of the land are least, to (1, 1). At its own depth and behind it nothing is seen, and the answer is null.
/// </summary>
/// <param name="Angle">Between the lower and the upper edge of its view, in degrees.</param>
/// <param name="Aspect">The width of its view for a height of 1.</param>
/// <param name="Nearest">Nothing is drawn before this distance, nor beyond <paramref name="Farthest"/>.</param>
public readonly record struct ForwardCamera(Vector3 Place, float Angle, float Aspect, float Nearest, float Farthest)
{
    /// <summary>The height of its view at a distance of 1.</summary>
    float Opening => 2 * MathF.Tan(Angle * MathF.PI / 360);

    /// <summary>As far before the target as all of it needs to be seen.</summary>
    public ForwardCamera Contain(Vector3 target, Vector2 size) => StandBefore(target, MathF.Max(size.Y, size.X / Aspect));

    /// <summary>The view gets the shape of the target, which fills it.</summary>
    public ForwardCamera Match(Vector3 target, Vector2 size) => (this with { Aspect = size.X / size.Y }).StandBefore(target, size.Y);

    /// <summary>So much of the land is seen at this depth.</summary>
    public Vector2? SeenAt(float depth) => depth > Place.Z ? new Vector2(Aspect, 1) * Opening * (depth - Place.Z) : null;

    /// <summary>The part of the view's height that a length of 1 takes there.</summary>
    public float? LengthAt(float depth) => 1 / SeenAt(depth)?.Y;

    public Vector2? ToView(Vector3 point) => (new Vector2(point.X, point.Y) - Foot) / SeenAt(point.Z) + new Vector2(.5f);

    /// <summary>Where a rectangle is seen that stands upright around this point.</summary>
    public SKRect? ToView(Vector3 middle, Vector2 size) => ToView(middle) is { } at && size / SeenAt(middle.Z) is { } seen
        ? SKRect.Create(at.X - seen.X / 2, at.Y - seen.Y / 2, seen.X, seen.Y) : null;

    public Vector3? ToLand(Vector2 view, float depth) =>
        Foot + (view - new Vector2(.5f)) * SeenAt(depth) is { } at ? new(at, depth) : null;

    Vector2 Foot => new(Place.X, Place.Y);

    ForwardCamera StandBefore(Vector3 target, float height)
    {
        float away = height / Opening;
        return this with { Place = target with { Z = target.Z - away }, Nearest = MathF.Min(away, Nearest), Farthest = MathF.Max(away, Farthest) };
    }
}
