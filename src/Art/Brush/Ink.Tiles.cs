using SkiaSharp;

namespace Songfeng.Art.Brush;

public static partial class Ink
{
    // Lazy and not in static fields: the strips are baked by several threads, and they would wait for ever for a class
    // whose first use is still baking.
    static readonly Lazy<SKImage> cloudTile = new(() => MakeTile(512, .010f, .012f, 4, 11, 4.2f, -1.75f)),
        grainTile = new(() => MakeTile(256, .86f, .62f, 2, 5, 2.6f, -1.0f)),
        paperTex = new(() => BakePaper(Hex("#FFFBF0"), .30f, Hex("#C7AE7E"), .05f, .13f)),
        groundTex = new(() => BakePaper(Hex("#FFFAEC"), .24f, Hex("#C7AE7E"), .14f, .13f));

    /// <summary>Soft clouds that every wash lays over its tint.</summary>
    public static SKImage CloudTile => cloudTile.Value;

    /// <summary>Fine grain of paper.</summary>
    public static SKImage GrainTile => grainTile.Value;

    /// <summary>Clouds and grain in one tile for panels and notes.</summary>
    public static SKImage PaperTex => paperTex.Value;

    /// <summary>The same, stronger, for the paper under landscapes.</summary>
    public static SKImage GroundTex => groundTex.Value;

    static SKImage MakeTile(int n, float fx, float fy, int octaves, int seed, float gain, float bias) =>
        Strips.Split(new(n, n, SKColorType.Bgra8888, SKAlphaType.Premul), c =>
        {
            using var noise = SKShader.CreatePerlinNoiseFractalNoise(fx, fy, octaves, seed, new SKSizeI(n, n));
            using var white = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, gain, 0, 0, 0, bias]);
            using var shader = noise.WithColorFilter(white);
            using var paint = new SKPaint { Shader = shader };
            c.DrawPaint(paint);
        });

    static SKImage BakePaper(SKColor light, float lightness, SKColor dark, float darkness, float grain)
    {
        SKImage clouds = CloudTile, grains = GrainTile;
        return Strips.Split(new(1024, 1024, SKColorType.Bgra8888, SKAlphaType.Premul), c =>
        {
            Cover(clouds, light, lightness, 3, 2);
            Cover(clouds, dark, darkness, 8, 2);
            Cover(grains, Hex("#8A7350"), grain, 4, 1);

            void Cover(SKImage tile, SKColor colour, float alpha, int seed, float scale)
            {
                using var shader = Tile(tile, colour, alpha, seed, scale);
                using var paint = new SKPaint { Shader = shader };
                c.DrawPaint(paint);
            }
        });
    }

    /// <summary>Lays a tile over a rectangle in one cheap pass.</summary>
    public static void Texture(SKCanvas c, SKRect r, SKImage tex, float alpha = 1)
    {
        using var shader = tex.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, SKMatrix.CreateTranslation(r.Left, r.Top));
        using var paint = new SKPaint { Color = SKColors.White.A(alpha), Shader = shader };
        c.DrawRect(r, paint);
    }

    /// <summary>One of the noise tiles in a colour, moved about by the seed.</summary>
    public static SKShader Tile(SKImage t, SKColor c, float alpha, int seed, float scale = 1)
    {
        var place = SKMatrix.CreateScaleTranslation(scale, scale, Hash(seed) * 512, Hash(seed + 9) * 512);
        using var tile = t.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear), place);
        using var tint = SKColorFilter.CreateColorMatrix(
            [0, 0, 0, 0, c.Red / 255f, 0, 0, 0, 0, c.Green / 255f, 0, 0, 0, 0, c.Blue / 255f, 0, 0, 0, alpha, 0]);
        return tile.WithColorFilter(tint);
    }
}
