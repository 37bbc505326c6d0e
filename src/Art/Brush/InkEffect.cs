using System.Numerics;
using System.Runtime.InteropServices;

namespace Songfeng.Art.Brush;

/// <summary>
/// Turns any picture into an ink wash: blurred, with its edges drawn in ink, then laid in broad strokes on paper.
/// A full screen is 150 ms of work: it makes a still and never runs each frame.
/// </summary>
public sealed record InkEffect
{
    static readonly Vector4 paper = new(.955f, .925f, .85f, 0), ink = new(.15f, .135f, .12f, 0), brightness = new(.299f, .587f, .114f, 0);

    /// <summary>How often the picture is halved before all else, 0 to 5.</summary>
    public int DownSample { get; init; } = 1;

    /// <summary>How far apart the blur looks, 0 to 5 pixels.</summary>
    public int SamplerScale { get; init; } = 1;

    /// <summary>How often it is blurred, 0 to 10.</summary>
    public int Count { get; init; } = 1;

    /// <summary>Width of the inked edges, 0 to 10.</summary>
    public float EdgeWidth { get; init; } = 3;

    /// <summary>0 to 1: the higher, the weaker an edge may be and still be drawn.</summary>
    public float Sensitive { get; init; } = .35f;

    /// <summary>Half the breadth of the strokes, 0 to 10.</summary>
    public int PaintFactor { get; init; } = 4;

    /// <summary>As bright are pictures of a night and of a fine day. The darker one is, the less of the paper shows through: its grain would be fog.</summary>
    const float Night = .45f, Day = .58f, Least = .08f;

    /// <summary>A new picture of the same size.</summary>
    public SKImage Apply(SKImage source)
    {
        int width = Math.Max(1, source.Width >> DownSample), height = Math.Max(1, source.Height >> DownSample);
        var info = new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var small = SKSurface.Create(info);
        small.Canvas.DrawImage(source, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var pixels = small.PeekPixels();

        using var a = new Plane(width, height);
        a.Read(pixels);
        using var b = new Plane(width, height);
        for (int i = 0; i < Count; i++)
        {
            Blur(a, b, 0, SamplerScale);
            Blur(b, a, SamplerScale, 0);
        }
        Edges(a, b);
        using var spare = new Plane(width, height);
        Strokes(b, a, spare);
        a.Write(pixels);
        float grain = Math.Clamp((Brightness(a, width, height) - Night) / (Day - Night), Least, 1);

        using var work = small.Snapshot();
        return Strips.Paint(source.Width, source.Height, c =>
        {
            var whole = new SKRect(0, 0, source.Width, source.Height);
            c.DrawImage(work, whole, new SKSamplingOptions(SKFilterMode.Linear));
            Ink.Texture(c, whole, Ink.GroundTex, grain);
        });
    }

    static float Brightness(Plane of, int width, int height)
    {
        int apart = 1 + width / 64; // some pixels tell it as well as all
        float sum = 0;
        int count = 0;
        for (int y = 0; y < height; y += apart)
            for (int x = 0; x < width; x += apart, count++)
                sum += Vector4.Dot(of[x, y], brightness);
        return sum / count;
    }

    static void Blur(Plane from, Plane to, int dx, int dy) =>
        to.Each((x, y) => from[x, y] * .4026f
            + (from[x + dx, y + dy] + from[x - dx, y - dy]) * .2442f
            + (from[x + 2 * dx, y + 2 * dy] + from[x - 2 * dx, y - 2 * dy]) * .0545f);

    /// <summary>The colours of a wash; W is how much ink runs over it.</summary>
    void Edges(Plane from, Plane to)
    {
        float least = (1 - Sensitive) * .22f;
        to.Each((x, y) =>
        {
            // The hand trembles: here the line is wider, there thinner.
            int reach = (int)MathF.Round(EdgeWidth * .5f * (1 + .5f * Ink.Noise1(x * .05f + y * .021f, 3)));
            float across = Light(x + reach, y) - Light(x - reach, y), down = Light(x, y + reach) - Light(x, y - reach);
            float edge = Math.Clamp((MathF.Sqrt(across * across + down * down) - least) / .16f, 0, 1);
            var colour = from[x, y];
            var wash = Vector4.Lerp(new(Vector4.Dot(colour, brightness)), colour, .42f) * paper;
            return Vector4.Lerp(wash, paper, .16f) with { W = edge };
        });

        float Light(int x, int y) => Vector4.Dot(from[x, y], brightness);
    }

    /// <summary>Each point takes the colour of the calmest of the four squares that touch it; the ink comes last.</summary>
    void Strokes(Plane from, Plane to, Plane spare)
    {
        int side = PaintFactor;
        float share = 1f / (side + 1);
        // The mean of the square to the lower right of every point, and in W the mean of its squared lengths.
        to.Each((x, y) =>
        {
            Vector4 sum = default;
            for (int i = 0; i <= side; i++)
            {
                var p = from[x + i, y];
                sum += p with { W = p.X * p.X + p.Y * p.Y + p.Z * p.Z };
            }
            return sum * share;
        });
        spare.Each((x, y) =>
        {
            Vector4 sum = default;
            for (int i = 0; i <= side; i++)
                sum += to[x, y + i];
            return sum * share;
        });
        to.Each((x, y) =>
        {
            var calmest = Calmer(
                Calmer(spare[x, y], spare[x - side, y]),
                Calmer(spare[x, y - side], spare[x - side, y - side]));
            return Vector4.Lerp(calmest, ink, from[x, y].W * .7f);
        });

        static Vector4 Calmer(Vector4 a, Vector4 b) => Unrest(a) <= Unrest(b) ? a : b;
        static float Unrest(Vector4 p) => p.W - p.X * p.X - p.Y * p.Y - p.Z * p.Z;
    }

    /// <summary>
    /// Colours from 0 to 1; beyond the border lies the border's own colour. As large as it is, the garbage collector would
    /// hold on to its memory for long.
    /// </summary>
    sealed unsafe class Plane(int width, int height) : IDisposable
    {
        readonly Vector4* points = (Vector4*)NativeMemory.Alloc((nuint)(width * height), (nuint)sizeof(Vector4));

        public void Dispose() => NativeMemory.Free(points);

        public Vector4 this[int x, int y] => points[Math.Clamp(y, 0, height - 1) * width + Math.Clamp(x, 0, width - 1)];

        public void Each(Func<int, int, Vector4> colour) =>
            Parallel.For(0, height, y =>
            {
                for (int x = 0; x < width; x++)
                    points[y * width + x] = colour(x, y);
            });

        public void Read(SKPixmap from)
        {
            var pixels = from.GetPixelSpan<SKColor>();
            for (int i = 0; i < width * height; i++)
                points[i] = new Vector4(pixels[i].Red, pixels[i].Green, pixels[i].Blue, 0) / 255;
        }

        public void Write(SKPixmap to)
        {
            var pixels = to.GetPixelSpan<SKColor>();
            for (int i = 0; i < width * height; i++)
            {
                var p = points[i] * 255;
                pixels[i] = new((byte)p.X, (byte)p.Y, (byte)p.Z);
            }
        }
    }
}
