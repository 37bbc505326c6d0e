/*
 * Draws one chain of mountains from a text list of peaks. Mountain widens that list through
 * WithShoulders, samples the outline once with HeightAt, and hands a lookup over the samples to
 * Creases and FarTrees, so strokes and trees sit on the same ridge as the filled body. Heights
 * count upwards from baseY while y on the canvas grows downwards, hence the subtractions. Later
 * layers cover earlier ones: body, creases, ridge line, trees.
 */
using System.Globalization;

namespace Songfeng.Art.Scenery;

/// <summary>Chains of mountains that fade into the mist at their feet.</summary>
public static class Mountains
{
    const int Step = 3;

    readonly record struct Peak(float X, float Height, float HalfWidth);

    /// <param name="peaks">"x,height,halfwidth ..."; the ridge follows the highest of them.</param>
    /// <param name="dark">Opacity: .4 far away, .7 near.</param>
    /// <param name="soft">Blur: 2 and more far away, less than 1 near.</param>
    public static void Mountain(
        SKCanvas c, float x0, float x1, float baseY, string peaks, SKColor top, SKColor foot, float dark, int seed, float soft = 0,
        float rough = 1, bool trees = false)
    {
        var all = WithShoulders(peaks, seed);
        // The height at every unit from left to right, with a margin to measure the slope at the ends.
        var heights = new float[(int)(x1 - x0) + 20];
        // Index 0 stands for x0 - 8. A chain 100 wide gets 120 samples up to x0 + 111, which
        // covers the 6 units that Creases looks to either side.
        for (int i = 0; i < heights.Length; i++)
            heights[i] = HeightAt(all, x0 - 8 + i, seed, rough);
        float H(float x) => heights[Math.Clamp((int)(x - x0) + 8, 0, heights.Length - 1)];

        float highest = all.Max(p => p.Height) * 1.12f;
        var edge = new SKPoint[(int)((x1 - x0) / Step) + 1];
        for (int i = 0; i < edge.Length; i++)
            edge[i] = new(x0 + i * Step, baseY - H(x0 + i * Step));
        using var ridge = Poly(edge, closed: false);
        using var body = Poly([new(x0, baseY), .. edge, new(x1, baseY)], closed: true);

        using (var fade = SKShader.CreateLinearGradient(new(0, baseY - highest), new(0, baseY),
                   [top.A(dark), Mix(top, foot, .55f).A(dark * .72f), foot.A(0)], [0f, .48f, .96f], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { IsAntialias = true, Shader = fade, MaskFilter = Blur(soft) })
            c.DrawPath(body, paint);

        // Strokes can run out past a slope, so they are clipped to the body. The clip is lifted
        // before the ridge line, which would otherwise lose what lies outside the body.
        c.Save();
        c.ClipPath(body, SKClipOperation.Intersect, antialias: true);
        Creases(c, x0, x1, baseY, dark, seed, soft, H);
        c.Restore();

        using (var band = Band(ridge, 4.4f - soft * .6f, 0, 0, seed, .6f, 1, 0, .7f))
        using (var fade = SKShader.CreateLinearGradient(new(0, baseY - highest), new(0, baseY - 20),
                   [InkC.A(dark * .85f), InkC.A(dark * .55f), InkC.A(0)], [0f, .6f, 1f], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { IsAntialias = true, Shader = fade, MaskFilter = Blur(soft * .6f) })
            c.DrawPath(band, paint);

        if (trees)
            FarTrees(c, x0, x1, baseY, dark, seed, H);
    }

    /// <summary>Every peak gets two lower ones on each side.</summary>
    static List<Peak> WithShoulders(string peaks, int seed)
    {
        var all = new List<Peak>();
        int index = 0;
        // A doubled or trailing space makes an empty word, on which float.Parse throws.
        foreach (var word in peaks.Split(' '))
        {
            var n = Array.ConvertAll(word.Split(','), v => float.Parse(v, CultureInfo.InvariantCulture));
            var peak = new Peak(n[0], n[1], n[2]);
            all.Add(peak);
            for (int j = 0; j < 4; j++)
            {
                // Even j goes left, odd j right; j / 2 picks the inner or the outer pair. With
                // Hash at .5, j = 0 gives -.35 and j = 2 gives -.51, so 35 and 51 to the left for
                // a half width of 100.
                float side = (j % 2 == 0 ? -1 : 1) * (.28f + .16f * (j / 2) + .14f * Hash(seed * 11 + index * 5 + j));
                all.Add(new(
                    peak.X + side * peak.HalfWidth,
                    peak.Height * (.80f - MathF.Abs(side) * .62f + .14f * Hash(seed + index * 7 + j)),
                    peak.HalfWidth * (.26f + .16f * Hash(seed * 3 + index + j))));
            }
            index++;
        }
        return all;
    }

    static float HeightAt(List<Peak> peaks, float x, int seed, float rough)
    {
        float height = 0;
        foreach (var peak in peaks)
        {
            // It is 1 at the summit and 0 at the foot; the curve below gives the full height at 1
            // and about .23 of it at .25. Beyond the foot it is negative, and the test keeps that
            // out of the square root.
            float s = 1 - MathF.Abs(x - peak.X) / peak.HalfWidth;
            if (s > 0)
                height = MathF.Max(height, peak.Height * (.42f * s + .58f * MathF.Sqrt(s) * s * (2 - s)));
        }
        // The fine noise fades below a height of 60, at 30 to half its strength, so ground of
        // height 0 stays on the base line.
        return height * (1 + .13f * Fbm(x / 70f, seed, 5, .55f)) + rough * 8 * Fbm(x / 20f, seed + 3, 3) * MathF.Min(1, height / 60f);
    }

    /// <summary>Strokes of a dry brush run down from the ridge; each peak has a light and a dark flank.</summary>
    static void Creases(SKCanvas c, float x0, float x1, float baseY, float dark, int seed, float soft, Func<float, float> height)
    {
        for (float x = x0; x < x1; x += 7 + soft * 3)
        {
            float h = height(x);
            if (h < 26)
                continue;
            // Positive where the ridge climbs to the right; the stroke then runs left, which is
            // downhill. Flanks that fall to the right by more than .12 get the stronger ink.
            float slope = (height(x + 6) - height(x - 6)) / 12f;
            int n = (int)(x * 7) + seed * 131;
            float length = h * (.25f + .5f * Hash(n)), y = baseY - h + h * .30f * Hash(n + 1),
                dx = (slope > 0 ? -1 : 1) * length * (.25f + .35f * Hash(n + 2)),
                ink = dark * (slope < -.12f ? .5f : .2f) * (.4f + .6f * Hash(n + 3));
            Line(c, [x, y, x + dx * .35f, y + length * .4f, x + dx, y + length], 2.2f + 5.5f * Hash(n + 4), InkC.A(ink * .5f), .2f, .7f,
                n, 1.6f, soft + .5f);
        }
    }

    /// <summary>Dots of far trees, in groups along the ridge.</summary>
    static void FarTrees(SKCanvas c, float x0, float x1, float baseY, float dark, int seed, Func<float, float> height)
    {
        for (float x = x0; x < x1; x += 3.5f)
        {
            float h = height(x);
            int n = (int)(x * 3) + seed;
            // The slow noise leaves gaps where it is below .12, and that makes the groups.
            if (h < 40 || Fbm(x / 46, seed + 8, 2) < .12f)
                continue;
            for (int q = 0; q < 3; q++)
            {
                float y = baseY - h + q * 7 * Hash(n + q) + 1, size = (6.5f - q * 1.2f) * (.6f + .7f * Hash(n * 3 + q));
                Oval(c, x + 4 * Hash(n + q * 5), y, size * .5f, size * .8f, Mix(InkC, Pine, .65f).A(dark * (.42f + .3f * Hash(n + 1))));
            }
        }
    }
}
