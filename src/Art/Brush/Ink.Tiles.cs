using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Songfeng.Art.Brush;

public static partial class Ink
{
    // Lazy and not in static fields: the strips are baked by several threads, and they would wait for ever for a class
    // whose first use is still baking.
    static readonly Lazy<SKImage> cloudTile = new(() => Noise(512, .010f, .012f, 4, 11, 4.2f, -1.75f)),
        grainTile = new(() => Noise(256, .86f, .62f, 2, 5, 2.6f, -1.0f)),
        paperTex = new(() => BakePaper(Hex("#FFFBF0"), .30f, Hex("#C7AE7E"), .05f)),
        groundTex = new(() => BakePaper(Hex("#FFFAEC"), .24f, Hex("#C7AE7E"), .14f));

    static readonly ConcurrentDictionary<(SKImage, SKColor), Lazy<SKImage>> tinted = [];

    /// <summary>Soft clouds that every wash lays over its tint.</summary>
    public static SKImage CloudTile => cloudTile.Value;

    /// <summary>Fine grain of paper.</summary>
    public static SKImage GrainTile => grainTile.Value;

    /// <summary>Clouds and grain in one tile for panels and notes.</summary>
    public static SKImage PaperTex => paperTex.Value;

    /// <summary>The same, stronger, for the paper under landscapes.</summary>
    public static SKImage GroundTex => groundTex.Value;

    static SKImage Noise(int n, float fx, float fy, int octaves, int seed, float gain, float bias) =>
        Strips.Split(new(n, n, SKColorType.Alpha8, SKAlphaType.Premul), c =>
        {
            using var noise = SKShader.CreatePerlinNoiseFractalNoise(fx, fy, octaves, seed, new SKSizeI(n, n));
            using var toAlpha = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, gain, 0, 0, 0, bias]);
            using var shader = noise.WithColorFilter(toAlpha);
            using var paint = new SKPaint { Shader = shader };
            c.DrawPaint(paint);
        });

    static SKImage BakePaper(SKColor light, float lightness, SKColor dark, float darkness)
    {
        using var lightClouds = Tile(CloudTile, light, lightness, 3, 2);
        using var darkClouds = Tile(CloudTile, dark, darkness, 8, 2);
        using var grains = Tile(GrainTile, Hex("#8A7350"), .13f, 4);
        return Strips.Split(new(1024, 1024, SKColorType.Bgra8888, SKAlphaType.Premul), c =>
        {
            foreach (var shader in (SKShader[])[lightClouds, darkClouds, grains])
            {
                using var paint = new SKPaint { Shader = shader };
                c.DrawPaint(paint);
            }
        });
    }

    /// <summary>Lays a tile over a rectangle in one cheap pass.</summary>
    public static void Texture(SKCanvas c, SKRect r, SKImage tex, float alpha = 1)
    {
        var corner = SKMatrix.CreateTranslation(MathF.Round(r.Left), MathF.Round(r.Top));
        using var shader = tex.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, corner);
        using var paint = new SKPaint { Color = SKColors.White.A(alpha), Shader = shader };
        c.DrawRect(r, paint);
    }

    /// <summary>One of the noise tiles in a colour, moved about by the seed.</summary>
    public static SKShader Tile(SKImage t, SKColor c, float alpha, int seed, float scale = 1)
    {
        // Whole steps: sampling between pixels takes four times as long.
        var place = SKMatrix.CreateScaleTranslation(scale, scale, (int)(Hash(seed) * 512), (int)(Hash(seed + 9) * 512));
        return Tinted(t, c.A(alpha)).ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear), place);
    }

    /// <summary>
    /// A tile in its final colour, made once: tinting it again for every picture would cost ten times as much as drawing it.
    /// </summary>
    static SKImage Tinted(SKImage tile, SKColor colour) =>
        tinted.GetOrAdd((tile, colour), static key => new(() => Tint(key.Item1, key.Item2))).Value;

    static SKImage Tint(SKImage tile, SKColor colour)
    {
        var byAlpha = new uint[256];
        for (uint i = 0; i < 256; i++)
        {
            uint a = (i * colour.Alpha + 127) / 255;
            byAlpha[i] = a << 24 | Part(colour.Red, a) << 16 | Part(colour.Green, a) << 8 | Part(colour.Blue, a);
        }
        var info = new SKImageInfo(tile.Width, tile.Height, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var source = tile.PeekPixels();
        using var data = SKData.Create(info.BytesSize);
        var from = source.GetPixelSpan<byte>();
        var to = MemoryMarshal.Cast<byte, uint>(data.Span);
        for (int i = 0; i < to.Length; i++)
            to[i] = byAlpha[from[i]];
        return SKImage.FromPixels(info, data, info.RowBytes);

        static uint Part(byte value, uint a) => (value * a + 127) / 255;
    }
}
