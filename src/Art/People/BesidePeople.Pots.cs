/*
 * Draws an iron pot in the states that stories ask for, and lists them in pots by name, size and
 * delegate. The variants start from BigPot, LidNote by way of HalfFullPot, and fit their own
 * details to its mouth, lid and belly. OnFire is given another drawing and sets it on a hearth.
 * Painting goes from back to front, with the ground at y 0 and minus y upwards: contents, dents
 * and letters come after the pot, a sheet under it before.
 */
namespace Songfeng.Art.People;

/// <summary>Iron pots, with what is in them, under them and on them: most of what is told at home is about one.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// The lambdas supply what the bare canvas can't: lid, scale or hearth. The height has to hold
    /// what rises, too: in dumpling-pot the steam goes from -56 up to -86 and is lifted by 22 on
    /// the fire, so it ends at -108 of 120.
    /// </summary>
    static readonly Thing[] pots =
    [
        new("big-pot", 112, 84, static c => BigPot(c, hasLid: true)), new("open-pot", 112, 84, static c => BigPot(c, hasLid: false)),
        new("half-full-pot", 92, 72, static c => At(c, 0, 0, .8f, () => HalfFullPot(c))), new("rice-pot", 112, 110, RicePot),
        new("fish-pot", 112, 95, FishPot), new("dumpling-pot", 130, 120, static c => OnFire(c, DumplingPot)),
        new("pot-on-fire", 130, 120, static c => OnFire(c, CongeePot)),
        new("leaky-pot", 112, 84, LeakyPot), new("tied-pot", 92, 80, static c => At(c, 0, 0, .8f, () => TiedPot(c))),
        new("dented-pot", 112, 84, DentedPot), new("engraved-pot", 112, 84, EngravedPot),
        new("pot-on-note", 130, 84, PotOnNote), new("lid-note", 200, 95, LidNote),
    ];

    /// <summary>
    /// Initialised after pots, as static fields are in their textual order. That does no harm while
    /// pots holds only delegates, which read the colour when they draw; an entry that read it at
    /// once would get the default colour.
    /// </summary>
    static readonly SKColor cloth = Hex("#E4D3A8");

    /// <param name="hasLid">Otherwise one sees that there is nothing in it.</param>
    static void BigPot(SKCanvas c, bool hasLid)
    {
        Shadow(c, 46);
        // Feet and ears come before the belly, which hides their inner parts.
        foreach (int side in (int[])[-1, 1])
        {
            Line(c, [side * 24, -10, side * 29, 0], 8, InkC, 0, 0);
            using var ear = OvalPath(side * 48, -38, 6.5f, 7.5f);
            Outline(c, ear, 6.4f, InkC, 2, .2f);
            Outline(c, ear, 3, Mix(iron, Cream, .3f), 2, .2f);
        }
        Shape(c, "-46,-44! -47,-24 -36,-8 -18,-3 18,-3 36,-8 47,-24 46,-44!", iron, 2.8f);
        Line(c, "-38,-34 -34,-20 -24,-11", 4, Cream.A(.3f), .3f, .5f);
        if (!hasLid)
        {
            Oval(c, 0, -45, 50, 10, InkC);
            // The opening that contents have to fit: they are ovals of 43 by 6.4 at the same -44,
            // which leaves a rim of 2 at the sides. Whoever changes it has to go through the
            // drawings below.
            Oval(c, 0, -44, 45, 7, Mix(iron, InkC, .45f));
            Line(c, "-34,-42 0,-38 34,-42", 2.4f, Cream.A(.25f), .3f, .3f);
            return;
        }
        Line(c, "-50,-45 0,-41 50,-45", 6.4f, InkC, .02f, .02f);
        Shape(c, "-47,-47! -34,-57 -12,-61 12,-61 34,-57 47,-47! 0,-43", Hex("#B58A5A"), 2.6f);
        foreach (string board in (string[])["-22,-58 -25,-46", "0,-60 0,-45", "22,-58 25,-46"])
            Line(c, board, 1.8f, InkC.A(.5f), .05f, .05f);
        Shape(c, "-12,-61! -11,-68! 11,-68! 12,-61!", Wood, 2.2f);
    }

    /// <summary>Of what isn't cooked yet; one looks into it from above.</summary>
    static void HalfFullPot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        // Covers the flat mouth of BigPot with a deeper one, 18 instead of 10 high from its
        // middle, which turns the view downwards.
        Oval(c, 0, -46, 50, 18, InkC);
        Oval(c, 0, -46, 47, 15.6f, Mix(iron, Cream, .22f));
        Oval(c, 0, -45, 43, 13, Mix(iron, InkC, .5f));
        using var mouth = OvalPath(0, -45, 43, 13);
        c.Save();
        // The rice reaches from -43 to -23 but the mouth ends at -32, so the clip cuts the rice
        // off along the near rim. Without it, rice would lie on the outside of the pot.
        c.ClipPath(mouth, SKClipOperation.Intersect, antialias: true);
        Oval(c, 0, -34, 37, 10.6f, InkC.A(.5f));
        Oval(c, 0, -33, 36, 10, rice);
        for (int i = 0; i < 16; i++)
        {
            // With Hash between 0 and 1 the grains fall between -28 and 28 and between -41 and
            // -34, on the visible part of the rice.
            float x = -28 + 56 * Hash(i * 3 + 1), y = -41 + 7 * Hash(i * 7);
            Line(c, [x, y, x + 3.4f, y + .8f], 1.5f, InkC.A(.3f), .2f, .2f, i);
        }
        c.Restore();
    }

    /// <summary>Just done.</summary>
    static void RicePot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        Shape(c, "-42,-42! -32,-52 -12,-57 12,-57 32,-52 42,-42! 20,-38 -20,-38", rice, 2.2f);
        foreach (var (x, y) in ((float, float)[])[(-24, -47), (-8, -52), (6, -46), (20, -50), (28, -45)])
            Line(c, [x, y, x + 5, y + 1], 2, InkC.A(.28f), .2f, .2f);
        Steam(c, -62);
    }

    /// <summary>
    /// y is where the steam begins; it ends 30 higher. Callers set it just above what they have put
    /// into the pot.
    /// </summary>
    static void Steam(SKCanvas c, float y)
    {
        foreach (float x in (float[])[-20, 0, 20])
            Line(c, [x, y, x - 5, y - 10, x + 4, y - 18, x - 1, y - 30], 4, Cream.A(.85f), .3f, .6f);
    }

    /// <summary>More than has been taken away.</summary>
    static void FishPot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        Oval(c, 0, -44, 43, 6.4f, Hex("#D9CDA8"));
        c.Save();
        // Only what is above -42 is painted, so the fish, turned more or less upright, seem to
        // stick in the soup.
        c.ClipRect(new(-60, -100, 60, -42));
        foreach (var (x, turn) in ((float, float)[])[(-24, -64), (2, -90), (26, -118)])
            At(c, x, -46, 1, () => Item(c, "fish", 0, 24, 48), 1, turn);
        c.Restore();
        // After Restore, since this near edge sags to -38 and the clip would swallow it.
        Line(c, "-42,-42 0,-38 42,-42", 2.4f, Cream.A(.7f), .2f, .2f);
    }

    /// <summary>They have just come up.</summary>
    static void DumplingPot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        Oval(c, 0, -44, 43, 6.4f, Hex("#DDE2D6"));
        // The four at the back come first, at -46 and -49, and those in front, at -41 to -44,
        // overlap them. Keep this order when adding one.
        foreach (var (x, y) in ((float, float)[])[(-28, -46), (-12, -49), (6, -46), (22, -49), (-20, -42), (14, -41), (32, -44), (-2, -43)])
        {
            Shape(c, P($"{x - 8},{y + 2} {x - 5},{y - 5} {x + 5},{y - 5} {x + 8},{y + 2}! {x},{y + 3.6f}"), Hex("#FBF6E8"), 1.7f);
            Line(c, [x - 5, y - 3, x, y - 4.4f, x + 5, y - 3], 1.2f, InkC.A(.45f), .1f, .2f, (int)x);
        }
        Steam(c, -56);
    }

    /// <summary>On three stones.</summary>
    static void OnFire(SKCanvas c, Action<SKCanvas> pot)
    {
        Oval(c, 0, -14, 54, 22, Hex("#FFB45A").A(.35f), 8);
        Shadow(c, 50);
        foreach (string log in (string[])["-40,0 -6,-9 30,-4", "-26,-5 8,-8 42,1"])
            Beam(c, log, 9, 5.6f, Wood, .02f, .02f);
        Fill(c, "-34,-3! -36,-18 -28,-14 -24,-32 -12,-18 -4,-38 6,-20 16,-34 22,-16 32,-24 34,-3!", Hex("#E0642C"), 1);
        Fill(c, "-20,-3! -20,-14 -12,-12 -4,-26 6,-13 14,-20 20,-3!", Hex("#FFD98A"), 1);
        foreach (float x in (float[])[-42, 42])
            Shape(c, P($"{x - 12},1! {x - 13},-14 {x - 6},-24 {x + 6},-24 {x + 13},-14 {x + 12},1!"), Hex("#8F8B83"), 2.4f);
        // The pot's own ground, y 0, is lifted to -22, near the top of the stones at -24. It comes
        // last, so that it hides the tips of the flames.
        At(c, 0, -22, 1, () => pot(c));
    }

    /// <summary>For whoever comes with a bowl.</summary>
    static void CongeePot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        Oval(c, 0, -44, 43, 6.4f, Hex("#EFE3C4"));
        Line(c, "-30,-44 -12,-46 4,-43 26,-45", 2, InkC.A(.2f), .2f, .2f);
        Steam(c, -50);
    }

    /// <summary>It has held everything but water.</summary>
    static void LeakyPot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        Line(c, "-9,-30 -3,-20 -8,-12 -1,-4", 2.6f, InkC, .1f, .4f);
        // The puddle follows the pot, so it lies before its feet, right under the crack's end at
        // -1,-4.
        Oval(c, 3, 4, 30, 5, InkC);
        Oval(c, 3, 4, 28, 3.6f, water);
    }

    /// <summary>So that nothing is spilt on the way up.</summary>
    static void TiedPot(SKCanvas c)
    {
        BigPot(c, hasLid: true);
        // One band goes over the lid from side to side and two come up from below; all meet at
        // 0,-67, where the knot then covers the joint and the lid's handle.
        foreach (string band in (string[])["-48,-34 -40,-52 -14,-65 0,-67 14,-65 40,-52 48,-34", "-26,-6 -24,-40 -14,-60 0,-67", "26,-6 24,-40 14,-60 0,-67"])
            Beam(c, band, 9.4f, 6, cloth, 0, 0);
        foreach (int side in (int[])[-1, 1])
            Shape(c, P($"0,-68! {side * 10},-80 {side * 21},-77 {side * 17},-66!"), cloth, 2);
        Oval(c, 0, -68, 6.4f, 5.4f, InkC);
        Oval(c, 0, -68, 4.4f, 3.6f, cloth);
    }

    /// <summary>All around the edge of its lid, as if somebody had taken it for a bell.</summary>
    static void DentedPot(SKCanvas c)
    {
        BigPot(c, hasLid: true);
        for (int i = 0; i < 11; i++)
        {
            // Eleven dents from -42 to 42, on a curve that follows the lid's edge: y is -43.5 in
            // the middle and about -46.3 at both ends.
            float x = -42 + i * 8.4f, y = -46.5f + 3 * MathF.Cos(x / 28);
            Oval(c, x, y - 1, 3.1f, 2.5f, InkC);
            Oval(c, x + .6f, y + .4f, 1.7f, 1, Cream.A(.75f));
        }
    }

    /// <summary>For a hundred years more. The cuts still shine.</summary>
    static void EngravedPot(SKCanvas c)
    {
        BigPot(c, hasLid: true);
        // Five rounds for five letters; the count belongs to the text. The row bends with the
        // belly: the middle letter is at -17, the outer ones at -21.4.
        for (int i = 0; i < 5; i++)
            Letters.Write(c, "再保一百年"[i].ToString(), -32 + i * 16, -17 - 2.2f * MathF.Abs(i - 2), 15, Hex("#F0E6CC"), SKTextAlign.Center, bold: true);
    }

    /// <summary>One foot stands on it: it can't be overlooked, and doesn't get lost.</summary>
    static void PotOnNote(SKCanvas c)
    {
        // The sheet precedes the pot, whose right foot, ending at 29, then stands on it; the words
        // at 50 stay clear of the foot.
        Shape(c, "6,-8! 56,-13! 68,8! 14,14!", sheet, 2);
        At(c, 50, 1, .8f, () => Words(c, 4), 1, -8);
        BigPot(c, hasLid: true);
    }

    /// <summary>Whoever turns the lid over can read.</summary>
    static void LidNote(SKCanvas c)
    {
        At(c, -38, 0, 1, () => HalfFullPot(c));
        Oval(c, 56, 1, 36, 5, InkC.A(.28f), 4);
        Oval(c, 56, -37, 38, 39, InkC);
        Oval(c, 56, -37, 35, 36, Hex("#C79A68"));
        foreach (string board in (string[])["36,-66 36,-8", "56,-72 56,-2", "76,-66 76,-8"])
            Line(c, board, 1.8f, InkC.A(.5f), .05f, .05f);
        // Sheet and words share one At, so the writing keeps to the paper when it is moved or
        // turned.
        At(c, 56, -38, 1, () =>
        {
            Shape(c, "-17,-20! 17,-18! 16,20! -18,19!", sheet, 2);
            Words(c, 4);
        }, 1, -6);
    }
}
