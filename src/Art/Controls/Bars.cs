namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>Bars that fill. The full part is painted whole; the widget shows as much of it as is reached.</summary>
static class Bars
{
    // The contour of the track stays visible around what fills it.
    const float Inset = 2;

    public static readonly (string Name, SKColor Colour)[] Colours =
        [("fill", Ochre), ("red", Cinnabar), ("blue", Indigo), ("green", Malachite), ("ochre", Ochre), ("plum", Plum), ("gold", Hex("#D9A441"))];

    public static void Track(SKCanvas c, SKRect r, int seed)
    {
        using var groove = RectPath(r, r.Height * .3f);
        Brush.Ink.Fill(c, groove, Hex("#CDBF9F"));
        Outline(c, groove, 2.2f, Black.A(.85f), seed, .4f);
    }

    public static void Fill(SKCanvas c, SKRect r, SKColor colour)
    {
        r.Inflate(-Inset, -Inset);
        using var light = Gradient(0, r.Top, 0, r.Bottom, Mix(colour, SKColors.White, .25f), colour, Mix(colour, SKColors.Black, .2f));
        using var paint = new SKPaint { IsAntialias = true, Shader = light };
        c.DrawRoundRect(r, r.Height * .25f, r.Height * .25f, paint);
    }

    /// <summary>Work in progress is one dry stroke of the brush.</summary>
    public static void BrushTrack(SKCanvas c, SKRect r, int seed) => Marks.Swash(c, r, Hex("#CDBF9F"), seed, 4, 18);

    public static void BrushFill(SKCanvas c, SKRect r, int seed) => Marks.Swash(c, r, Ochre, seed, 4, 18);
}
