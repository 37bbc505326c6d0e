using Songfeng.Art.Forge;

namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>The gauges of the forge. A part is measured from nothing to 120 in a hundred, where it breaks.</summary>
static class ForgeMarks
{
    const float Most = 1.2f;

    /// <summary>The groove of a part: pale green from 80 on, gold where it is just right, red beyond.</summary>
    public static void Track(SKCanvas c, SKRect r, int seed)
    {
        using var groove = RectPath(r, 4);
        Fill(c, groove, Hex("#D6C8A8"));
        c.Save();
        c.ClipPath(groove, SKClipOperation.Intersect, antialias: true);
        Zone(.8f, .97f, Malachite.A(.36f));
        Zone(.97f, 1.03f, Hex("#E2AE3C"));
        Zone(1.03f, Most, Cinnabar.A(.34f));
        for (float x = At(1.04f); x < r.Right; x += 9)
            Line(c, [x, r.Bottom, x + 12, r.Top], 2.4f, Cinnabar.A(.5f), 0, 0);
        c.Restore();
        Outline(c, groove, 2.4f, Black.A(.85f), seed, .4f);

        void Zone(float from, float to, SKColor colour)
        {
            using var paint = new SKPaint { Color = colour };
            c.DrawRect(At(from), r.Top, At(to) - At(from), r.Height, paint);
        }

        float At(float part) => r.Left + r.Width * part / Most;
    }

    /// <summary>Lies over the full part of the groove: 80 and 100, with their figures below.</summary>
    public static void Ticks(SKCanvas c, SKRect r, int seed)
    {
        foreach (int part in (int[])[80, 100])
        {
            float x = r.Left + r.Width * part / 100 / Most;
            Line(c, [x, r.Top - 3, x, r.Top + 29], 3, Black, 0, 0, part);
            Letters.Write(c, $"{part}", x, r.Bottom, 18, Soft, SKTextAlign.Center, bold: true);
        }
    }

    /// <summary>Where the next blow will take the iron.</summary>
    public static void Next(SKCanvas c, SKRect r, int seed)
    {
        using var even = RectPath(r, 3);
        Fill(c, even, PaperLight.A(.86f));
        Outline(c, even, 3, Cinnabar, seed, .4f);
        Fill(c, P($"{r.MidX - 9},{r.Top - 13}! {r.MidX + 9},{r.Top - 13}! {r.MidX},{r.Top - 2}!"), Cinnabar);
    }

    /// <summary>The colours that iron has from below to above.</summary>
    public static void HeatScale(SKCanvas c, SKRect r, int seed)
    {
        using var groove = RectPath(r, 6);
        var stops = Enumerable.Range(0, 9).Select(i => Heat.Colour(1 - i / 8f)).ToArray();
        using (var shade = Gradient(0, r.Top, 0, r.Bottom, stops))
        using (var paint = new SKPaint { IsAntialias = true, Shader = shade })
            c.DrawPath(groove, paint);
        using (var round = Gradient(r.Left, 0, r.Right, 0, SKColors.Black.A(.2f), SKColors.White.A(.2f), SKColors.Black.A(.24f)))
        using (var paint = new SKPaint { IsAntialias = true, Shader = round })
            c.DrawPath(groove, paint);
        Outline(c, groove, 3.4f, Black, seed, .5f);
        for (int i = 1; i < 9; i++)
            Line(c, [r.Right - 9, r.Top + r.Height * i / 9, r.Right, r.Top + r.Height * i / 9], 2.4f, Black.A(.7f), 0, 0);
    }
}
