namespace Songfeng.Art.Brush;

public static partial class Ink
{
    public static void Fill(SKCanvas c, SKPath p, SKColor col, float blur = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = col, MaskFilter = Blur(blur) };
        c.DrawPath(p, paint);
    }

    public static void Fill(SKCanvas c, string pts, SKColor col, float blur = 0)
    {
        using var p = Sp(pts, closed: true);
        Fill(c, p, col, blur);
    }

    public static void Spot(SKCanvas c, float x, float y, float r, SKColor col, float blur = 0) => Oval(c, x, y, r, r, col, blur);

    public static void Oval(SKCanvas c, float x, float y, float rx, float ry, SKColor col, float blur = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = col, MaskFilter = Blur(blur) };
        c.DrawOval(x, y, rx, ry, paint);
    }

    /// <summary>Watercolour: a flat tint, cloudy grain, and a darker rim where the pigment settles.</summary>
    /// <param name="light">So far towards the light the rim is moved: it falls off that edge, and becomes a soft shade at the other one.</param>
    public static void Wash(
        SKCanvas c, SKPath p, SKColor col, float rim = .35f, float rimW = 5, float cloud = .25f, int seed = 3, SKPoint light = default)
    {
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, antialias: true);
        Fill(c, p, col);
        if (cloud > 0)
        {
            Cover(c, p, CloudTile, SKColors.White, cloud * .63f, seed);
            Cover(c, p, GrainTile, SKColors.Black, .08f, seed);
        }
        if (rim > 0)
        {
            using var settled = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = rimW,
                Color = Mix(col, SKColors.Black, .45f).A(rim),
                MaskFilter = Blur(rimW * .45f),
            };
            c.Translate(light.X, light.Y);
            c.DrawPath(p, settled);
        }
        c.Restore();
    }

    static void Cover(SKCanvas c, SKPath p, SKImage tile, SKColor col, float alpha, int seed)
    {
        using var shader = Tile(tile, col, 1, seed);
        using var paint = new SKPaint { Color = SKColors.White.A(alpha), Shader = shader };
        c.DrawPath(p, paint);
    }
}
