using System.Numerics;
using Songfeng.Art.People;

namespace Songfeng.Art.Fighters;

/// <summary>How somebody stands who was never meant to fight.</summary>
/// <param name="X">Backwards from its place.</param>
/// <param name="Turn">Degrees by which its front is raised, or by which it leans back.</param>
readonly record struct Tilt(float X, float Rise, float Turn);

/// <summary>An animal as it stands among people: it butts, jumps back and lies down, and does no more.</summary>
sealed class Grazer(string kind) : Beast<Tilt>(movements)
{
    static readonly Tilt stand = default, down = new(6, -34, -9);

    static readonly Dictionary<string, Movement<Tilt>> movements = new()
    {
        ["idle"] = Movement.Loop<Tilt>(0, 5, (0, stand), (4, new(0, 0, -1.5f)), (8, stand)),
        ["walk"] = Movement.Loop<Tilt>(0, 12, (0, stand), (2, new(0, 5, 4)), (4, stand), (6, new(0, 5, -4)), (8, stand)),
        ["strike"] = Movement.Once<Tilt>((0, stand), (4, new(16, 0, 12)), new(6, new(-26, 6, -14), Lands: true), (8, new(-24, 0, -10)), (12, stand)),
        ["hurt"] = Movement.Once<Tilt>((0, stand), new(1, new(12, 4, 14), Lands: true), (3, new(14, 0, 10)), (7, stand)),
        ["fall"] = Movement.Once<Tilt>((0, stand), new(1, new(12, 4, 14), Lands: true), (4, new(8, -10, 4)), new(7, down, Lands: true), (9, down)),
        ["lie"] = Movement.Loop<Tilt>(0, 3, (0, down), (6, down)),
    };

    readonly PictureInfo size = Animals.Pictures.Find($"animal_{kind}")!.Value;

    protected override float Size => .72f;

    protected override SKRect Box(in Tilt p)
    {
        var box = Place(p).MapRect(new(-size.Width / 2, -size.Height, size.Width / 2, 12));
        return new(MathF.Floor(box.Left) - 6, MathF.Floor(box.Top) - 6, MathF.Ceiling(box.Right) + 6, Math.Max(22, MathF.Ceiling(box.Bottom) + 6));
    }

    protected override Vector2 Front(in Tilt p)
    {
        var front = Place(p).MapPoint(-size.Width * .4f, -size.Height * .7f);
        return new(front.X, front.Y);
    }

    protected override (float X, float Width) Shadow(in Tilt p) => (p.X, size.Width * .36f);

    protected override void Paint(SKCanvas c, in Tilt p, bool lands)
    {
        c.Save();
        // Who lies has his legs under him.
        c.ClipRect(new(-size.Width, -size.Height * 2, size.Width, p.Rise < 0 ? 3 : 22));
        c.Concat(Place(p));
        Animals.Animal(c, kind, 0, 0);
        c.Restore();
    }

    /// <summary>It turns about its hind feet.</summary>
    SKMatrix Place(in Tilt p)
    {
        float hind = size.Width * .2f;
        return SKMatrix.CreateTranslation(p.X, -p.Rise).PreConcat(SKMatrix.CreateRotationDegrees(p.Turn, hind, 0));
    }
}
