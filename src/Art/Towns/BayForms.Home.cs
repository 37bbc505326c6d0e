/*
 * Draws a bay as one wide lit pane crossed by the shadow of a bough, above a low board. The shadow
 * comes after the paper and its light, in coordinates that start at the pane's top middle.
 */
using Songfeng.Art.Fronts;

namespace Songfeng.Art.Towns;

/// <summary>Those of a school that has grown.</summary>
static partial class BayForms
{
    /// <summary>One large pane, and on it the shadow of a bough.</summary>
    public static void PineShadow(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Box(c, left, top, right, foot, wood, 2);
        float sill = top + (foot - top) * .74f, high = sill - top - 8, wide = right - left - 8;
        Box(c, left + 4, top + 4, right - 4, sill, Hex("#F8ECCB"), 1.6f);
        Lights.Add(c, left + 4, top + 4, right - 4, sill);
        // The whole part of left picks the side the bough leans to: 40 gives 1, 41 gives -1.
        int way = ((int)left & 1) == 0 ? 1 : -1;
        At(c, (left + right) / 2, top + 4, 1, () =>
        {
            var shadow = Hex("#2E463A");
            Line(c, [-wide * .5f, high * .86f, -wide * .1f, high * .62f, wide * .1f, high * .44f, wide * .42f, high * .3f], 3.2f, shadow, 0, .5f);
            foreach (var (x, y, r) in ((float, float, float)[])[(-.16f, .52f, .3f), (.14f, .3f, .3f), (.3f, .66f, .24f)])
                for (int i = 0; i < 7; i++)
                {
                    // Angles run from 1.06 to 1.942 times pi, where the sine is negative; as y
                    // grows downwards, the needles fan upwards.
                    var (sin, cos) = MathF.SinCos(MathF.PI * (1.06f + .147f * i));
                    Line(c, [wide * x, high * y, wide * (x + r * cos), high * y + wide * r * sin], 1.9f, shadow, 0, .5f, i);
                }
        }, way);
        Box(c, left + 4, sill + 4, right - 4, foot - 4, Mix(wood, InkC, .14f), 1.5f);
    }
}
