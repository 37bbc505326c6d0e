using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>What one sees in and before shops and workshops.</summary>
static class ShopThings
{
    public static void Weapons(SKCanvas c, float x) => At(c, x, 4, 1, () =>
    {
        LooseThings.Tell(c, new(-46, -130, 46, 0));
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 40, 0, side * 34, -62, 6, Wood);
        for (int i = 0; i < 5; i++)
        {
            float at = -26 + i * 13, top = -96 - i % 2 * 14;
            Beam(c, [at, 0, at, top], 5, 2.6f, i % 2 == 0 ? Red : Straw, 0, 0);
            Shape(c, P($"{at - 5},{top}! {at},{top - 24}! {at + 5},{top}!"), Steel, 1.7f);
            Line(c, [at - 6, top + 5, at, top + 9, at + 6, top + 4], 4, Red, .2f, .4f);
        }
        Beam(c, -42, -48, 42, -48, 6, Wood);
        Beam(c, -46, -14, 46, -14, 6, Wood);
    });

    public static void Anvil(SKCanvas c, float x, float y) => At(c, x, y, 1, () =>
    {
        if (!LooseThings.IsThere(c, new(-34, -41, 22, 0)))
            return;
        Shape(c, "-16,0! -14,-18! 14,-18! 16,0!", Wood, 2.2f);
        Shape(c, "-12,-18! -8,-26! -30,-34 -34,-38! 20,-38! 20,-30! 9,-26! 12,-18!", Iron, 2.4f);
        Line(c, "-26,-40 22,-41", 5, InkC, 0, .2f);
        Line(c, "-24,-40 20,-41", 3, Hex("#F08A3C"), 0, .2f);
    });

    /// <summary>The hundred drawers of a chemist.</summary>
    public static void Drawers(SKCanvas c, float half, float high)
    {
        Fill(c, P($"{-half},0! {-half},{-high}! {half},{-high}! {half},0!"), Hex("#8A5A3C"));
        for (float y = -high + 3; y < -12; y += 12)
            for (float x = -half + 3; x < half - 12; x += 15)
            {
                Box(c, x, y, x + 13, y + 10, Hex("#B07E52"), 1.1f);
                Spot(c, x + 6.5f, y + 5, 1.6f, Hex("#E8C97A"));
            }
    }

    /// <summary>Herbs on round trays in the sun.</summary>
    public static void Trays(SKCanvas c, float x)
    {
        foreach (int side in (int[])[-1, 1])
            Beam(c, x + side * 46, 4, x + side * 40, -62, 5, Wood);
        foreach (var (y, herb) in ((float, string)[])[(-58, "herb"), (-22, "goji")])
        {
            Oval(c, x, y, 48, 8, InkC);
            Oval(c, x, y - 1, 45, 6, Straw);
            Row(c, x - 28, y + 1, 26, 28, herb, "root", herb);
        }
    }
}
