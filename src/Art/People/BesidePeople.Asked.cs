using Songfeng.Art.Scenery;

namespace Songfeng.Art.People;

/// <summary>What somebody stands before and can't settle alone: in the fields, at the wall and at the fire.</summary>
static partial class BesidePeople
{
    /// <summary>On three stones. Nobody has lifted the lid yet.</summary>
    static void PotOnFire(SKCanvas c)
    {
        Oval(c, 0, -14, 54, 22, Hex("#FFB45A").A(.35f), 8);
        Shadow(c, 50);
        foreach (string log in (string[])["-40,0 -6,-9 30,-4", "-26,-5 8,-8 42,1"])
        {
            Line(c, log, 9, InkC, .02f, .02f);
            Line(c, log, 5.6f, Wood, .02f, .02f);
        }
        Fill(c, "-34,-3! -36,-18 -28,-14 -24,-32 -12,-18 -4,-38 6,-20 16,-34 22,-16 32,-24 34,-3!", Hex("#E0642C"), 1);
        Fill(c, "-20,-3! -20,-14 -12,-12 -4,-26 6,-13 14,-20 20,-3!", Hex("#FFD98A"), 1);
        foreach (float x in (float[])[-42, 42])
            Shape(c, P($"{x - 12},1! {x - 13},-14 {x - 6},-24 {x + 6},-24 {x + 13},-14 {x + 12},1!"), Hex("#8F8B83"), 2.4f);
        At(c, 0, -22, 1, () => CongeePot(c));
    }

    /// <summary>It has held everything but water.</summary>
    static void LeakyPot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        Line(c, "-9,-30 -3,-20 -8,-12 -1,-4", 2.6f, InkC, .1f, .4f);
        foreach (var (x, y, size) in ((float, float, float)[])[(-1, 4, 5), (1, 22, 6), (-2, 44, 7)])
        {
            Line(c, [x, y - size * 1.5f, x, y + size], size * 1.7f, InkC, .7f, .1f);
            Line(c, [x, y - size, x, y + size * .7f], size * 1.1f, water, .7f, .1f);
        }
    }

    /// <summary>Drawn from a low well: what settles is no water.</summary>
    static void MuddyBucket(SKCanvas c)
    {
        var mud = Hex("#C09A5E");
        Line(c, "-36,-52 -30,-84 0,-96 30,-84 36,-52", 7, InkC, .02f, .02f);
        Line(c, "-36,-52 -30,-84 0,-96 30,-84 36,-52", 4, Straw, .02f, .02f);
        Places.Furniture.Vat(c, 0, 0, 38, 54, water);
        Oval(c, 0, -54, 38, 11, InkC);
        Oval(c, 0, -54, 34, 8, water);
        using var mouth = OvalPath(0, -54, 34, 8);
        c.Save();
        c.ClipPath(mouth, SKClipOperation.Intersect, antialias: true);
        Fill(c, "-40,-50! -22,-55 -4,-51 12,-57 40,-54! 40,-40! -40,-40!", mud, .4f);
        c.Restore();
        foreach (string spill in (string[])["-20,-44 -20,-26", "6,-43 7,-18", "24,-45 22,-33"])
            Line(c, spill, 7, mud, .05f, .5f);
    }

    /// <summary>Up to here, and then he has thought about it.</summary>
    static void Sitprints(SKCanvas c)
    {
        At(c, -38, 4, .55f, () => Trail(c, Paw, trodden, (1.8f, 0)));
        foreach (int side in (int[])[-1, 1])
        {
            At(c, 26 + side * 8, 1, .9f, () => Paw(c, trodden));
            Oval(c, 26 + side * 11, -11, 13, 6.4f, trodden, 1);
        }
        Line(c, "38,-14 50,-16 57,-12", 5, trodden, .1f, .7f); // his tail has waited, too
    }

    /// <summary>With what is to be done with it.</summary>
    static void RescueJar(SKCanvas c)
    {
        CoinJar(c);
        At(c, 0, -30, 1, () =>
        {
            Shape(c, "-13,-21! 13,-20! 12,22! -14,21!", Hex("#F4E8C8"), 2);
            foreach (var (i, word) in "救急".Index())
                Letters.Write(c, word.ToString(), -1, -2 + i * 19, 18, Red, SKTextAlign.Center, bold: true);
        }, 1, -4);
    }

    /// <summary>It stands behind the stone. What it drops doesn't read.</summary>
    static void ChestnutTree(SKCanvas c)
    {
        Oval(c, 26, 1, 44, 8, InkC.A(.28f), 4);
        Trees.LeafTree(c, 26, 0, 1.72f, Hex("#9C8A48"), 7, isEvergreen: true);
        foreach (var (x, y) in ((float, float)[])[(-26, -118), (-4, -148), (16, -112), (34, -164), (48, -128), (72, -142), (78, -106), (6, -176), (56, -98)])
        {
            for (int i = 0; i < 12; i++)
                Line(c, [x, y, x + 11 * MathF.Cos(i * .524f), y + 11 * MathF.Sin(i * .524f)], 2.6f, Hex("#5E6A30"), 0, .6f, i);
            Oval(c, x, y, 7.4f, 7, Hex("#8FA04A"));
            Spot(c, x + 1, y + 1, 3, Hex("#7A4630"));
        }
        Shape(c, "-24,3! -25,-44 -17,-54 -5,-54 3,-44 4,3!", Hex("#ABA79C"), 2.6f);
        foreach (var (i, word) in "三分".Index())
            Letters.Write(c, word.ToString(), -10.5f, -28 + i * 19, 18, Red, SKTextAlign.Center, bold: true);
        foreach (var (x, y) in ((float, float)[])[(-86, 2), (-70, -5), (-56, 4), (-42, -3), (-74, 9), (-98, -6)])
        {
            Shape(c, P($"{x},{y - 8}! {x + 7},{y - 1} {x + 5},{y + 5} {x - 5},{y + 5} {x - 7},{y - 1}"), Hex("#7A4630"), 1.8f);
            Line(c, [x - 4, y + 3, x + 4, y + 3], 2, Hex("#D8B98E"), .1f, .1f);
        }
    }

    /// <summary>In one piece. Two logs have come off.</summary>
    static void FrozenWood(SKCanvas c)
    {
        Shadow(c, 54);
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 4 - row; i++)
            {
                float x = -33 + row * 11 + i * 22, y = -12 - row * 19;
                Oval(c, x, y, 11, 10.4f, InkC);
                Oval(c, x, y, 9, 8.4f, Hex("#D9B98A"));
                using var ring = OvalPath(x, y, 4.4f, 4);
                Outline(c, ring, 1.6f, Wood, 2);
            }
        Shape(c, "-56,1! -60,-22! -40,-58! -8,-72! 26,-66! 52,-34! 58,1!", Hex("#BFDCE6").A(.62f), 2.8f);
        Fill(c, "-50,-6 -48,-24 -34,-50 -26,-50 -40,-24 -42,-4!", SKColors.White.A(.7f), 1.4f);
        Fill(c, "30,-54 42,-36 46,-16 38,-18 34,-36 24,-52!", SKColors.White.A(.5f), 1.4f);
        foreach (string crack in (string[])["-6,-71 -2,-56 -10,-46", "52,-32 38,-30 32,-20"])
            Line(c, crack, 2, InkC.A(.5f), .05f, .5f);
        foreach (float x in (float[])[-44, -18, 8, 34]) // it has run down and stayed
            Shape(c, P($"{x - 5},-3! {x},14 {x + 5},-3!"), Hex("#DCEEF3"), 1.6f);
    }

    /// <summary>Behind it lies all that has been cut.</summary>
    static void LastRow(SKCanvas c)
    {
        Oval(c, 0, -10, 104, 20, Hex("#B99A5E").A(.75f), 5);
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 12; i++)
            {
                float x = -94 + i * 16 + row * 5;
                Line(c, [x, -20 + row * 7, x + 1, -29 + row * 7], 3.4f, Hex("#D9BF7C"), .05f, .1f, i);
            }
        for (int i = 0; i < 10; i++)
        {
            float x = -82 + i * 17, high = 72 + 14 * Hash(i * 3), lean = i % 2 == 0 ? 9 : 12;
            Line(c, [x, 4, x + 2, 4 - high * .6f, x + lean, 4 - high], 3.4f, Hex("#A9944C"), 0, .2f, i);
            Line(c, [x + 1, -20, x - 9, -32, x - 13, -26], 3, Hex("#B9A65C"), .1f, .6f, i);
            float[] ear = [x + lean - 1, 5 - high, x + lean + 9, 6 - high, x + lean + 13, 24 - high]; // heavy enough to bow
            Line(c, ear, 10, InkC, .3f, .4f, i);
            Line(c, ear, 7, Hex("#DDA63E"), .3f, .4f, i);
        }
    }

    /// <summary>One is still there, beside the place of the other.</summary>
    static void MelonPit(SKCanvas c)
    {
        Line(c, "-74,-4 -44,-14 -10,-10 24,-18 66,-8", 4.4f, Hex("#5E7A3E"), .05f, .4f);
        foreach (var (x, y, size) in ((float, float, float)[])[(-62, -12, 12), (-30, -18, 10), (62, -16, 12), (30, -24, 9)])
            At(c, x, y, size / 10, () => Shape(c, "-10,2 -6,-8 0,-5! 6,-8 10,2 0,6", Hex("#7E9A52"), 2));
        Oval(c, -42, 2, 24, 5, InkC.A(.25f), 3);
        Oval(c, -42, -13, 22, 17, InkC);
        Oval(c, -42, -13, 19.4f, 14.6f, Hex("#8FB05A"));
        foreach (string stripe in (string[])["-54,-24 -58,-13 -54,-2", "-42,-27 -42,0", "-30,-24 -26,-13 -30,-2"])
            Line(c, stripe, 3.4f, Hex("#4E6F38"), .2f, .2f);
        Shape(c, "-2,-4 10,-16 32,-18 54,-12 60,-2 46,8 14,9", Hex("#8E6B45"), 2.4f);
        Oval(c, 29, -4, 23, 8, Hex("#4E3826"), 1);
        foreach (var (x, y) in ((float, float)[])[(18, -5), (38, -6), (28, 0)])
        {
            Oval(c, x, y, 8, 5.4f, InkC);
            Oval(c, x, y, 6.2f, 3.8f, Hex("#E3C27C"));
            Spot(c, x, y, 1.5f, InkC);
        }
    }

    static readonly (float X, float Y)[] patches =
        [(-48, -92), (-18, -95), (16, -94), (48, -90), (-51, -60), (51, -56), (-48, -26), (-18, -14), (16, -15), (49, -22)];

    /// <summary>Ten have been mended. This one is a window.</summary>
    static void MendedWall(SKCanvas c)
    {
        Shadow(c, 62);
        Shape(c, "-64,0! -64,-106! 64,-106! 64,0!", Pigments.Wall, 2.8f);
        for (int i = 0; i < patches.Length; i++)
            At(c, patches[i].X, patches[i].Y, .84f + .3f * Hash(i * 3), () =>
            {
                Shape(c, "-10,-6 -2,-9 9,-7 11,3 4,8 -8,7", i % 3 == 0 ? Hex("#C9A27A") : Hex("#D8C7A0"), 1.7f);
                Line(c, "-5,0 1,-2 6,1", 1.6f, InkC.A(.4f), .2f, .3f, i);
            }, i % 2 == 0 ? 1 : -1, 40 * (Hash(i) - .5f));
        Box(c, -31, -80, 31, -32, Hex("#C9D8D4"), 3);
        Fill(c, "-29,-34! -10,-56 2,-46 14,-60 29,-34!", Hex("#7E9A8A"));
        foreach (float x in (float[])[-16, 0, 16])
            Beam(c, x, -80, x, -32, 4, Wood);
        Beam(c, -31, -56, 31, -56, 4, Wood);
        Box(c, -37, -33, 37, -26, Wood, 2.4f);
    }

    /// <summary>Picked. One sees the upper ones.</summary>
    static void PickedPears(SKCanvas c)
    {
        Shadow(c, 42);
        foreach (float x in (float[])[-29, -9])
            Item(c, "pear", x, -26, 40);
        Basket(c);
        // Covered, for whoever would begin to count.
        Shape(c, "-2,-30! 0,-48 8,-58 20,-56 34,-49 46,-31! 38,-14! 28,-24 16,-11! 6,-22", Hex("#6B86A0"), 2.6f);
        foreach (string fold in (string[])["12,-55 10,-38 16,-15", "28,-50 28,-38 37,-18"])
            Line(c, fold, 2.2f, InkC.A(.45f), .1f, .4f);
        Line(c, "0,-34 14,-32 28,-31 44,-35", 3, Cream.A(.8f), .05f, .05f);
    }

    static void Basket(SKCanvas c)
    {
        Shape(c, "-40,-34! -34,-4 -28,0! 28,0! 34,-4 40,-34! 0,-26", Hex("#C49A5C"), 2.6f);
        for (int row = 0; row < 3; row++)
            Line(c, [-37 + row * 2, -25 + row * 9, 0, -19 + row * 8, 37 - row * 2, -25 + row * 9], 2.2f, InkC.A(.45f), .05f, .05f, row);
        for (int i = 0; i < 7; i++)
            Line(c, [-30 + i * 10, -30 + 3 * MathF.Cos((i - 3) * .5f), -25 + i * 8.4f, -2], 1.8f, InkC.A(.35f), .05f, .1f, i);
    }
}
