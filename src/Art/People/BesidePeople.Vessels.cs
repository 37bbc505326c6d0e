/*
 * Draws small still lifes of jars, baskets, bowls and the like on a canvas, one static method to a
 * subject, and lists them by name in a table. A table entry pairs a name and two numbers with a
 * delegate, so nothing is drawn until somebody calls it with a canvas. The methods paint from back
 * to front, and the order of their calls is the depth of the picture. Larger subjects are put
 * together from smaller ones: Vat serves Dregs and CoinJar, and Basket lies under three entries.
 * The ground is near y = 0, and up is negative.
 */
namespace Songfeng.Art.People;

/// <summary>Jars, buckets, baskets, bowls and cups, and the keys of a store.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// The two numbers go with the reach of the drawing: a jar is about 86 wide and 79 high, and
    /// its entry says 96 and 92, while rescue-jar, drawn at .6, says 62 and 62. Whoever changes a
    /// scale has to change them, too. Colours are looked up when a delegate runs, so glaze, which
    /// is set up after this table, is there by the time Vat needs it.
    /// </summary>
    static readonly Thing[] vessels =
    [
        new("water-jar", 96, 92, static c => Vat(c, 2.4f, water)), new("scant-jar", 96, 92, static c => Vat(c, 12, rice)),
        new("empty-jar", 96, 92, static c => Vat(c, 0, Hex("#3A2A22"))), new("rice-jar", 96, 92, static c => Dregs(c, rice)),
        new("pickle-jar", 96, 92, static c => Dregs(c, Hex("#7E9A62"))), new("coin-jar", 96, 92, CoinJar),
        new("rescue-jar", 62, 62, static c => At(c, 0, 0, .6f, () => RescueJar(c))), new("hanging-jar", 70, 182, HangingJar),
        new("muddy-bucket", 62, 72, static c => At(c, 0, 0, .56f, () => MuddyBucket(c))), new("bean-basket", 124, 66, BeanBasket),
        new("picked-pears", 124, 84, PickedPears), new("basket-of-shoes", 104, 92, BasketOfShoes), new("bowl-on-iron", 126, 62, BowlOnIron),
        new("bowl-on-stone", 120, 80, BowlOnStone), new("three-cups", 130, 82, ThreeCups), new("key-ring", 56, 46, KeyRing),
        new("black-catch", 112, 84, BlackCatch), new("fried-cabbage", 70, 54, FriedCabbage), new("last-seeds", 112, 100, LastSeeds),
        new("wide-basket", 104, 60, static c => { Shadow(c, 40); Basket(c); }), new("counted-chopsticks", 176, 62, CountedChopsticks),
        new("wash-basin", 96, 118, WashBasin), new("widest-bowl", 96, 62, WidestBowl), new("filled-teapot", 130, 150, FilledTeapot),
    ];

    /// <summary>
    /// Rim and runs of the jar are mixed from glaze and the teapot's lid from clay, so a new colour
    /// here carries its lighter and darker tones along.
    /// </summary>
    static readonly SKColor glaze = Hex("#6B4A38"), clay = Hex("#A8603F");

    /// <summary>Wide enough that one sees how far it is filled.</summary>
    static void Vat(SKCanvas c, float depth, SKColor filling)
    {
        Shadow(c, 38);
        Shape(c, "-37,-68! -43,-46 -38,-20 -26,-1! 26,-1! 38,-20 43,-46 37,-68!", glaze, 2.8f);
        Line(c, "-33,-54 -32,-34 -24,-14", 5, Cream.A(.3f), .3f, .5f);
        foreach (string drop in (string[])["-14,-56 -13,-40", "8,-57 8,-34", "26,-56 24,-44"]) // where the glaze ran
            Line(c, drop, 6, Mix(glaze, InkC, .35f), .05f, .5f);
        // Three ovals, one inside the other: of the ink there remains an outline 3 wide at the
        // sides, of the light one a rim 4 wide, and the dark one is the inside.
        Oval(c, 0, -68, 41, 11.4f, InkC);
        Oval(c, 0, -68.5f, 38, 9, Mix(glaze, Cream, .28f));
        Oval(c, 0, -67.5f, 34, 7.4f, Hex("#3A2A22"));
        // The same oval as the dark inside, used as a clip: a sunken filling would otherwise be
        // painted over the rim and the front of the jar.
        using var mouth = OvalPath(0, -67.5f, 34, 7.4f);
        c.Save();
        c.ClipPath(mouth, SKClipOperation.Intersect, antialias: true);
        // The surface is moved down by depth, and the near lip cuts it off. The mouth ends at
        // -60.1; at depth 12 the surface begins at -62.9, so a sliver of 2.8 is left to see. From
        // 14.8 on nothing of it would show.
        Oval(c, 0, -67.5f + depth, 33, 7.4f, filling);
        c.Restore();
    }

    /// <summary>One sees the bottom.</summary>
    static void Dregs(SKCanvas c, SKColor last)
    {
        // The filling has the colour of the inside and so can't be seen. What is left is painted
        // on top without a clip and has to stay within the mouth by its own numbers: the large
        // patch ends at -61.7, above the lip at -60.1.
        Vat(c, 0, Hex("#3A2A22"));
        Oval(c, 2, -64.5f, 15, 2.8f, last);
        foreach (var (x, y) in ((float, float)[])[(-20, -66), (-16, -63.5f), (23, -65.5f)])
            Spot(c, x, y, 1.1f, last);
    }

    static void CoinJar(SKCanvas c)
    {
        Vat(c, 5, Hex("#C29A4B"));
        // Five lie in the mouth, with y from -66 to -64, and the last two have fallen to the
        // ground on either side.
        foreach (var (x, y) in ((float, float)[])[(-14, -65), (-2, -66), (11, -64), (20, -66), (-22, -64), (36, -2), (-44, 1)])
        {
            Oval(c, x, y, 5.6f, 3.2f, InkC);
            Oval(c, x, y, 4.2f, 2.2f, Hex("#E3C27C"));
            Spot(c, x, y, 1, InkC);
        }
    }

    /// <summary>With what is to be done with it.</summary>
    static void RescueJar(SKCanvas c)
    {
        CoinJar(c);
        // Paper and writing are drawn around their own middle, so that one turn of -4 tilts both
        // together.
        At(c, 0, -30, 1, () =>
        {
            Shape(c, "-13,-21! 13,-20! 12,22! -14,21!", sheet, 2);
            Down(c, "救急", -1, -2, 18);
        }, 1, -4);
    }

    /// <summary>On the rope that comes down into the well.</summary>
    static void HangingJar(SKCanvas c)
    {
        Shadow(c, 16);
        // The rope comes first, and the jar and the paper then cover its lower end.
        Beam(c, "0,-168 -1,-120 0,-74", 4.6f, 2.6f, Straw, 0, 0);
        Item(c, "pickle", 0, -22, 62);
        Shape(c, "-15,-80! 15,-80! 14,-52! -14,-52!", sheet, 1.8f); // over its mouth
        Letters.Write(c, "第三", 0, -68, 12, InkC, SKTextAlign.Center, bold: true);
        Letters.Write(c, "年开", 0, -55, 12, InkC, SKTextAlign.Center, bold: true);
    }

    /// <summary>Drawn from a low well: what settles is no water.</summary>
    static void MuddyBucket(SKCanvas c)
    {
        var mud = Hex("#C09A5E");
        // Drawn before the bucket, which hides the ends of the handle.
        Beam(c, "-36,-52 -30,-84 0,-96 30,-84 36,-52", 7, 4, Straw, .02f, .02f);
        // Written out in full because the plain name Vat means the jar of this class, which takes
        // other arguments.
        Places.Furniture.Vat(c, 0, 0, 38, 54, water);
        Oval(c, 0, -54, 38, 11, InkC);
        Oval(c, 0, -54, 34, 8, water);
        using var mouth = OvalPath(0, -54, 34, 8);
        c.Save();
        c.ClipPath(mouth, SKClipOperation.Intersect, antialias: true);
        // The patch reaches down to -40, past the mouth's lower edge at -46, and its straight
        // sides lie outside as well. The clip gives it the round edge, and Restore has to come
        // before the spills, which run down the outside.
        Fill(c, "-40,-50! -22,-55 -4,-51 12,-57 40,-54! 40,-40! -40,-40!", mud, .4f);
        c.Restore();
        foreach (string spill in (string[])["-20,-44 -20,-26", "6,-43 7,-18", "24,-45 22,-33"])
            Line(c, spill, 7, mud, .05f, .5f);
    }

    /// <summary>The black ones to the black ones.</summary>
    static void BeanBasket(SKCanvas c)
    {
        Shadow(c, 52);
        Shape(c, "-54,-30! -46,-4 -38,1! 38,1! 46,-4 54,-30!", Hex("#B98A4E"), 2.6f);
        for (int row = 0; row < 2; row++)
            Line(c, [-49 + row * 4, -17 + row * 9, 0, -11 + row * 9, 49 - row * 4, -17 + row * 9], 2.4f, InkC.A(.45f), .05f, .05f, row);
        Oval(c, 0, -31, 56, 13, InkC);
        Oval(c, 0, -31.5f, 52, 10.5f, Hex("#8A6236"));
        // The turn of 2.4 radians from one bean to the next, about 137 degrees, keeps neighbours
        // in the count apart in the basket.
        for (int i = 0; i < 74; i++)
        {
            // The square root spreads the beans evenly over the area: half of it lies within .71
            // of the radius, and without the root they would crowd in the middle.
            float turn = i * 2.4f, far = MathF.Sqrt(Hash(i * 3 + 1));
            // The last term heaps them up: a bean in the very middle is lifted by 5, to -39, and
            // one at the edge not at all.
            float x = 46 * far * MathF.Cos(turn), y = -34 + 8 * far * MathF.Sin(turn) - 5 * (1 - far);
            Oval(c, x, y, 4.4f, 3.2f, InkC);
            Oval(c, x, y - .3f, 3.5f, 2.3f, i % 2 == 0 ? Hex("#3A3430") : Hex("#F2E8CE"));
        }
    }

    /// <summary>Once more, and both cups are still full.</summary>
    static void FilledTeapot(SKCanvas c)
    {
        Shadow(c, 50);
        Table(c, 50);
        At(c, 0, OnTable - 3, 1, () =>
        {
            using (var handle = OvalPath(24, -17, 11, 11))
            {
                // Ink 7 wide and clay 3.6 wide on the same path leave a dark line of 1.7 on both
                // sides. The body comes afterwards and covers the part of the ring that runs into
                // it.
                Outline(c, handle, 7, InkC, 2, .1f);
                Outline(c, handle, 3.6f, clay, 2, .1f);
            }
            Shape(c, "-18,-8! -30,-14 -38,-30! -32,-32! -26,-22 -16,-20!", clay, 2.4f);
            Shape(c, "-15,0! -24,-8 -24,-24 -14,-32! 14,-32! 24,-24 24,-8 15,0!", clay, 2.8f);
            Shape(c, "-15,-32! -8,-38 8,-38 15,-32!", Mix(clay, Cream, .2f), 2.4f);
            Spot(c, 0, -41, 4, InkC);
            Line(c, "-17,-22 -18,-14 -14,-6", 3.6f, Cream.A(.4f), .2f, .4f);
            Steam(c, -46);
        });
        foreach (float x in (float[])[-40, 42])
            Small(c, "tea", x, OnTable);
    }

    /// <summary>Picked: four.</summary>
    static void PickedPears(SKCanvas c)
    {
        Shadow(c, 42);
        // The second pear alone lies 2 higher, since i % 3 % 2 gives 0, 1, 0, 0 for the four of
        // them. They stand 17 apart, from -25.5 to 25.5.
        for (int i = 0; i < 4; i++)
            Item(c, "pear", -25.5f + i * 17, -32 - i % 3 % 2 * 2, 24);
        At(c, 0, 0, 1.3f, () => Basket(c)); // deep enough for more
    }

    /// <summary>
    /// The near rim dips from -34 at the sides to -26 in the middle, and what was drawn before
    /// shows above it. No shadow is drawn here; whoever calls this has put one down already.
    /// </summary>
    static void Basket(SKCanvas c)
    {
        Shape(c, "-40,-34! -34,-4 -28,0! 28,0! 34,-4 40,-34! 0,-26", Hex("#C49A5C"), 2.6f);
        // The bands grow shorter and flatter towards the bottom: the first sags by 6 in the
        // middle, the third by 4.
        for (int row = 0; row < 3; row++)
            Line(c, [-37 + row * 2, -25 + row * 9, 0, -19 + row * 8, 37 - row * 2, -25 + row * 9], 2.2f, InkC.A(.45f), .05f, .05f, row);
        // The cosine lets the tops follow the dip of the rim, from about -30 at the outer ones to
        // -27 in the middle. At the foot they stand 8.4 apart instead of 10, as the basket
        // narrows.
        for (int i = 0; i < 7; i++)
            Line(c, [-30 + i * 10, -30 + 3 * MathF.Cos((i - 3) * .5f), -25 + i * 8.4f, -2], 1.8f, InkC.A(.35f), .05f, .1f, i);
    }

    /// <summary>At the bottom of it, and on them a line for whoever comes back.</summary>
    static void BasketOfShoes(SKCanvas c)
    {
        Shadow(c, 40);
        // Before the basket, whose front has to hide the lower part of them.
        Item(c, "boots", 0, -7, 50);
        Basket(c);
        At(c, 3, -49, 1, () =>
        {
            Shape(c, "-19,-9! 18,-12! 21,9! -17,11!", sheet, 1.8f);
            // The two strokes left of the middle end at 1 and the other two at 6, so that it looks
            // like writing and not like a fence.
            foreach (float x in (float[])[-11, -3, 5, 13])
                Line(c, [x, -7, x + 1, 6 - (x < 0 ? 5 : 0)], 2.2f, InkC, 0, .2f, (int)x);
        }, 1, -5);
    }

    /// <summary>In pairs, on the cloth on which they dry.</summary>
    static void CountedChopsticks(SKCanvas c)
    {
        Shadow(c, 72);
        Shape(c, "-80,4! -66,-34! 70,-34! 80,4!", Hex("#DCE4E2"), 2.2f);
        Line(c, "-74,-2 74,-2", 2.4f, Hex("#6B86A0"), .02f, .02f);
        for (int i = 0; i < 12; i++)
        {
            // Whole-number division makes the pairs: 0 and 1 stand at -58 and -51, 2 and 3 at -35
            // and -28. The upper ends are drawn in to .88 of x, and the cloth narrows in the same
            // direction.
            float x = -58 + i / 2 * 23 + i % 2 * 7;
            Beam(c, x, -1, x * .88f, -40, 5, i / 2 % 2 == 0 ? Hex("#B5453A") : Hex("#C99A5E"));
        }
    }

    /// <summary>With a towel that has been used.</summary>
    static void WashBasin(SKCanvas c)
    {
        Shadow(c, 30);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 25, 1, side * 21, side < 0 ? -50 : -100, 6, Wood);
        Beam(c, -2, -98, 25, -98, 6, Wood);
        Shape(c, "-2,-99! 17,-99! 18,-62! -1,-60!", Hex("#F4EEE0"), 2);
        Line(c, "0,-67 17,-68", 2.6f, Hex("#6B86A0"), 0, 0);
        // These fall behind the basin, whose rim, painted later, covers their lower ends.
        foreach (float x in (float[])[3, 12])
            Line(c, [x, -57, x, -51], 3, water, .7f, .1f);
        Shape(c, "-36,-46! -27,-26! 27,-26! 36,-46!", Hex("#B98A4E"), 2.4f);
        Oval(c, 0, -46, 37, 8, InkC);
        Oval(c, 0, -46, 33, 5.6f, water);
    }

    /// <summary>Beaten so thin that one sees oneself in it.</summary>
    static void BowlOnIron(SKCanvas c)
    {
        Oval(c, 2, 1, 30, 6, InkC.A(.28f), 4);
        Shape(c, "-30,-2! -24,-19! 25,-20! 30,-3! 0,1", Hex("#AEBBC0"), 2.2f);
        Fill(c, "-26,-4 -21,-17 -13,-17 -18,-3!", SKColors.White.A(.6f), 1.4f);
        c.Save(); // the same bowl once more, head down
        c.Translate(0, -9);
        // Upside down and pressed to about a third: what is 20 above the foot of the bowl comes to
        // lie 6.8 below it. The foot stays at -9, where the real bowl is set down at the end, so
        // the two touch.
        c.Scale(1, -.34f);
        Small(c, "emptybowl", 0, 0);
        c.Restore();
        // A thin coat of the iron's own colour, which takes back the upper part of the reflection.
        Shape(c, "-14,-7! -12,-9! 12,-9! 14,-7! 0,-4", Hex("#AEBBC0").A(.7f), .1f);
        Small(c, "emptybowl", 0, -9);
    }

    /// <summary>Only one is allowed to him.</summary>
    static void WidestBowl(SKCanvas c) => Item(c, "emptybowl", 0, 0, 70);

    static void BowlOnStone(SKCanvas c)
    {
        // At .8 the light top of the stone reaches from about -23 to -14, and the bowl at -20
        // stands on it.
        At(c, 0, 0, .8f, () => FlatStone(c));
        Small(c, "ricebowl", -2, -20);
    }

    /// <summary>No moss grows where somebody sits every evening.</summary>
    static void FlatStone(SKCanvas c)
    {
        Shadow(c, 62);
        Shape(c, "-62,0! -66,-18 -52,-28 -8,-32 40,-30 62,-22 66,-8 60,0!", Scenery.Pigments.Stone, 2.8f);
        Fill(c, "-52,-24 -8,-29 40,-27 56,-21 30,-18 -30,-18", Mix(Scenery.Pigments.Stone, SKColors.White, .45f), 2);
        foreach (string crack in (string[])["-40,-12 -30,-6 -32,0", "34,-14 28,-4"])
            Line(c, crack, 2, InkC.A(.5f), .1f, .4f);
        foreach (float x in (float[])[-60, 54])
            Line(c, [x, -4, x + 8, -2], 7, Hex("#7E9A62"), .3f, .4f);
    }

    /// <summary>Under one of them is a bean.</summary>
    static void ThreeCups(SKCanvas c)
    {
        Shadow(c, 52);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 42, 1, side * 40, -24, 7, Wood);
        Box(c, -56, -32, 56, -22, plank, 2.6f);
        foreach (var (i, x) in ((float[])[-34, 0, 34]).Index())
        {
            // Upside down: 30 wide on the board at -33 and 12 wide at the top.
            Shape(c, P($"{x - 15},-33! {x - 11},-46 {x - 6},-53! {x + 6},-53! {x + 11},-46 {x + 15},-33!"), Hex("#4E7C9C"), 2.2f);
            Line(c, [x - 12, -39, x, -37, x + 12, -39], 2.4f, Cream, .05f, .05f, i);
        }
    }

    /// <summary>In the water in which they were caught.</summary>
    static void BlackCatch(SKCanvas c)
    {
        var black = Hex("#26282E");
        Shadow(c, 44);
        Shape(c, "-46,-32! -38,0! 38,0! 46,-32!", Hex("#A3744C"), 2.8f);
        Line(c, "-42,-14 0,-9 42,-14", 4, iron, 0, 0);
        Oval(c, 0, -32, 48, 11, InkC);
        Oval(c, 0, -32, 44, 8, black);
        c.Save();
        // Cuts the fish off at -30, just below the middle of the surface at -32, so that they rise
        // out of the water.
        c.ClipRect(new(-60, -100, 60, -30));
        foreach (var (x, turn) in ((float, float)[])[(-17, -62), (17, -112)])
            At(c, x, -32, 1, () =>
            {
                // A layer of its own, because the colour after it is laid on with SrcATop and
                // sticks where something has been painted already. Without the layer it would
                // darken the bucket and the background inside the clip as well.
                c.SaveLayer(null);
                Item(c, "fish", 0, 21, 42);
                c.DrawColor(black.A(.66f), SKBlendMode.SrcATop);
                c.Restore();
            }, 1, turn);
        c.Restore();
        Line(c, "-34,-30 -16,-27 4,-28 30,-30", 2.2f, Cream.A(.6f), .3f, .4f);
    }

    /// <summary>A heap of it, still hot.</summary>
    static void FriedCabbage(SKCanvas c)
    {
        Shape(c, "-29,-10! -17,0! 17,0! 29,-10!", Cream, 2.4f);
        Shape(c, "-24,-10! -19,-19 -8,-25 6,-26 18,-20 24,-10! 0,-6", Hex("#C9D08A"), 2.2f);
        for (int i = 0; i < 13; i++)
        {
            // The heap falls off to the sides: in the middle a shred may lie 11 higher than the
            // lowest, at x = 17 not quite 5.
            float x = -17 + 34 * Hash(i * 3 + 1), y = -11 - 11 * Hash(i * 7) * (1 - MathF.Abs(x) / 30), turn = 5 - 10 * Hash(i * 5);
            Beam(c, [x - 5, y + turn * .4f, x, y - 2, x + 5, y - turn * .4f], 4.4f, 2.8f, i % 3 == 0 ? Hex("#8FA552") : Hex("#F1EBCB"), .2f, .3f, i);
        }
        foreach (float x in (float[])[-9, 1, 11])
            Line(c, [x, -29, x - 3, -34, x + 2, -39], 2.4f, Cream.A(.9f), .3f, .6f);
    }

    /// <summary>Three, and the bag in which there were more.</summary>
    static void LastSeeds(SKCanvas c)
    {
        Shadow(c, 44);
        Table(c, 44);
        // The bag's foot is at -58 in its own numbers, so the 58 added here sets it down on the
        // table.
        At(c, 0, OnTable + 58, 1, () =>
        {
            // The far edge of the opening has to come before the front, whose jagged upper edge
            // leaves some of it to see.
            Shape(c, "-36,-82! -30,-86! -8,-86! -3,-81!", Hex("#6B543C"), 2); // one looks into it
            Shape(c, "-34,-58! -37,-82! -31,-78! -26,-81! -20,-77! -14,-81! -8,-78! -2,-82! -5,-58!", Hex("#E2CFA4"), 2.4f);
            Line(c, "-33,-70 -29,-66 -31,-61", 1.8f, InkC.A(.45f), .2f, .4f);
            Letters.Write(c, "种", -19, -61, 15, Red, SKTextAlign.Center, bold: true);
            foreach (float x in (float[])[15, 24, 34])
            {
                Oval(c, x, -60.5f, 4, 3, InkC);
                Oval(c, x, -61, 2.8f, 1.9f, Hex("#C98F4A"));
            }
        });
    }

    /// <summary>One for each shop.</summary>
    static void KeyRing(SKCanvas c)
    {
        for (int i = 0; i < 4; i++)
            At(c, 0, -25, 1, () => Item(c, "key", 0, 23, 22), 1, i * 26 - 39);
        using var ring = OvalPath(0, -26, 6, 6);
        Outline(c, ring, 4, InkC, 2, .1f);
        Outline(c, ring, 1.8f, Hex("#D9B25E"), 2, .1f);
    }
}
