using Songfeng.Art.Fronts;

namespace Songfeng.Art.Towns;

/// <summary>Those of a school that has grown.</summary>
static partial class RoofForms
{
    /// <summary>On the map a gate has roofs so low that nothing more would be seen on them.</summary>
    const float Low = 24;

    /// <summary>Tiles, and along the eaves a new strip of pine bark, where the rain came in.</summary>
    public static void Barked(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Tiles(c, w, y, h, tile, seed);
        var bark = c.Told.Manner.Trim;
        float up = c.HasSnowed ? .28f : .4f, lift = w * .05f + 4, top = w * (.62f - .36f * up), sag = h * up;
        string edge = P($"{-w * .65f},{y - lift}! {-w * .38f},{y + 4} 0,{y + 6} {w * .38f},{y + 4} {w * .65f},{y - lift}! ");
        using (var strip = Sp(edge + P($"{top},{y - sag - lift * .3f}! 0,{y - sag + 2} {-top},{y - sag - lift * .3f}!"), closed: true))
        {
            Wash(c, strip, bark, .4f, 5, .3f, seed);
            c.Save();
            c.ClipPath(strip, SKClipOperation.Intersect, antialias: true);
            int shingles = (int)(w / 9);
            for (int i = 0; i <= shingles; i++)
            {
                float t = i * 2f / shingles - 1, off = i % 2 * .5f;
                Line(c, [w * .52f * t, y - sag * (1 - off * .2f), w * .64f * t, y + 6], 1.7f, Mix(bark, InkC, .7f).A(.7f), 0, 0, i);
            }
            Line(c, [-w * .58f, y - sag * .46f - lift * .6f, 0, y - sag * .46f + 3, w * .58f, y - sag * .46f - lift * .6f], 2, Mix(bark, InkC, .7f), 0, 0);
            c.Restore();
            Outline(c, strip, 2.4f, InkC, seed, .4f);
        }
        if (h < Low)
            return;
        foreach (int side in (int[])[-1, 0, 1])
            Cone(c, side * w * .34f, y - h + (side == 0 ? 0 : -4), Thick(h, side == 0 ? .16f : .1f));
    }

    /// <summary>Two roofs, one over the other, and between them paper panes for those who eat late.</summary>
    public static void Tiered(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        if (h < Low)
        {
            Tiles(c, w, y, h, tile, seed);
            return;
        }
        float middle = y - h * .56f, half = w * .34f, pane = h * .18f;
        Tiles(c, w, y, h * .6f, tile, seed, ridge: false);
        Box(c, -half, middle - pane, half, middle + h * .04f, c.Told.Manner.Wood ?? Wood, 2);
        int panes = Math.Max(3, (int)(w / 26)) | 1;
        for (int i = 0; i < panes; i++)
        {
            float left = -half + half * 2 * (i + .14f) / panes, right = -half + half * 2 * (i + .86f) / panes;
            Fill(c, P($"{left},{middle - pane * .8f}! {right},{middle - pane * .8f}! {right},{middle}! {left},{middle}!"), Hex("#F3E4C0"));
            Lights.Add(c, left, middle - pane * .8f, right, middle);
        }
        Tiles(c, w * .74f, middle - pane + 2, h * .52f, tile, seed + 1);
        float ridge = middle - pane + 2 - h * .52f;
        Cone(c, 0, ridge, Thick(h, .17f));
        if (c.HasSnowed)
            return;
        foreach (int side in (int[])[-1, 1])
            foreach (float lean in (float[])[.2f, .6f, 1]) // a twig at each end
                Line(c, [side * w * .25f, ridge, side * (w * .25f + h * .16f * lean), ridge - h * (.3f - .14f * lean)], Thick(h, .035f),
                    Mix(tile, InkC, .3f), 0, .5f);
    }

    /// <summary>Of clay, with its scales open: it will be dry tomorrow.</summary>
    static void Cone(SKCanvas c, float x, float foot, float size) => At(c, x, foot, size / 10, () =>
    {
        Shape(c, "-5,2! -9,-6 -7,-15 0,-24 7,-15 9,-6 5,2!", Hex("#B9794A"), 2.4f);
        foreach (string scales in (string[])["-8,-5 0,0 8,-5", "-7,-12 0,-7 7,-12", "-4,-18 0,-14 4,-18"])
            Line(c, scales, 2, InkC.A(.8f), .05f, .05f);
    });
}
