namespace Songfeng.Art.Scenery;

/// <summary>Paper ground, mist, water and stones.</summary>
public static class Land
{
    public static void Paper(SKCanvas c, SKRect r, SKColor a, SKColor b, float grain = .5f)
    {
        // Even bands: the colours are so close that nobody sees them, and a gradient over the whole screen takes longer
        // than the rest of the paper.
        const int Bands = 120;
        using var paint = new SKPaint();
        for (int i = 0; i < Bands; i++)
        {
            paint.Color = Mix(a, b, i / (Bands - 1f));
            c.DrawRect(new SKRect(r.Left, r.Top + r.Height * i / Bands, r.Right, r.Top + r.Height * (i + 1) / Bands), paint);
        }
        Texture(c, r, GroundTex, grain * 1.2f);
    }

    public static void Mist(SKCanvas c, float x, float y, float rx, float ry, SKColor col, float a, float blur = 34) =>
        Oval(c, x, y, rx, ry, col.A(a), blur);

    /// <summary>Short lines of waves, larger towards the lower edge.</summary>
    public static void Water(SKCanvas c, float x0, float x1, float y0, float y1, SKColor col, int seed)
    {
        int waves = (int)((y1 - y0) * (x1 - x0) / 5200);
        for (int i = 0; i <= waves; i++)
        {
            float t = MathF.Sqrt(Hash(i * 3 + seed)), y = y0 + (y1 - y0) * t, w = (30 + 120 * Hash(i)) * (.35f + t),
                x = x0 + (x1 - x0) * Hash(i * 5 + seed) + 8 * Fronts.Wind.Lean(c, i);
            Line(c, [x, y, x + w * .3f, y - 1.5f, x + w * .6f, y + 1.5f, x + w, y], 1 + 1.8f * t, col.A(.15f + .3f * Hash(i + 7)),
                .4f, .5f, i, 1);
        }
    }

    public static void Rock(SKCanvas c, float x, float y, float s, int seed = 1, SKColor? col = null) =>
        At(c, x, y, s, () =>
        {
            using var stone = Sp("-40,0! -44,-14 -28,-34! -10,-40 4,-30! 24,-34 38,-18 44,0!", closed: true);
            Wash(c, stone, col ?? c.Of(Stone), .5f, 8, .5f, seed);
            Outline(c, stone, 3.2f, InkC.A(.85f), seed, .8f);
            Line(c, "-10,-38 -6,-20 -16,-6", 2, InkC.A(.6f));
            Line(c, "6,-30 12,-16 8,-4", 2, InkC.A(.5f));
            Line(c, "-28,-30 -26,-16", 1.8f, InkC.A(.5f));
            SnowAlong(c, "-36,-26 -24,-36 -8,-41 6,-33 22,-36 34,-23", 11);
        });
}
