/*
 * Draws plants, crops and what is left of a harvest as small scenes on an SKCanvas, and lists the
 * scenes by name in one table. A method draws around its own origin, and since y grows downwards,
 * what rises from the ground has negative heights. Later paint covers earlier paint, so the order
 * of the calls decides what lies in front. ScallionRidge is an entry of its own and also a
 * building block: four other scenes shift, shrink or repeat it. Where neighbours are to differ a
 * little, the loop index goes into Hash.
 */
using Songfeng.Art.Scenery;

namespace Songfeng.Art.People;

/// <summary>What grows, and what is reaped.</summary>
static partial class BesidePeople
{
    static readonly Thing[] fields =
    [
        new("wild-pear-tree", 170, 212, WildPearTree), new("chestnut-tree", 220, 212, ChestnutTree), new("mushrooms", 150, 58, Mushrooms),
        new("scallion-ridge", 156, 92, ScallionRidge), new("shared-ridge", 260, 92, SharedRidge), new("visited-ridge", 250, 96, VisitedRidge),
        new("horse-in-scallions", 330, 170, HorseInScallions),
        new("horse-looking-back", 380, 180, HorseLookingBack), new("last-row", 220, 110, LastRow), new("melon-pit", 156, 56, MelonPit),
        new("poured-rice", 120, 48, PouredRice), new("shoot-in-floor", 150, 84, ShootInFloor),
    ];

    /// <summary>Somebody has once put down a jar there; the root has grown around it.</summary>
    static void WildPearTree(SKCanvas c)
    {
        Shadow(c, 40);
        LeafTree(c, 0, 0, 1.72f, Hex("#7F9A62"), 4, isEvergreen: true);
        // The listed heights aren't the final ones: 20 is added to each, so the first pear, given
        // at -104, is drawn at -84.
        foreach (var (x, y) in ((float, float)[])[(-52, -104), (-30, -134), (-8, -100), (6, -158), (22, -122), (46, -140), (54, -96), (-58, -140), (30, -84)])
            Item(c, "pear", x, y + 20, 27);
        At(c, 40, 4, 1, () =>
        {
            Shape(c, "-13,-36! -20,-24 -17,-6 -10,0! 10,0! 17,-6 20,-24 13,-36!", Hex("#C08A5E"), 2.4f);
            Shape(c, "-17,-36! -17,-43! 3,-43! 7,-35! 12,-39! 13,-43! 17,-43! 17,-36! 0,-34", Hex("#D3A273"), 2.2f); // a piece of its rim is missing
            Line(c, "-12,-29 -13,-20", 3, Cream.A(.6f), .3f, .5f);
        });
        // The roots come after the jar, or they would lie behind it. The jar is shifted by 40 and
        // covers about x 20 to 60; the first root runs from -3 to 62 at a height of about -15, so
        // it crosses the jar's belly.
        var bark = Mix(InkC, Wood, .4f);
        foreach (var (root, thick) in ((string, float)[])[("-3,-16 12,-12 30,-15 48,-11 62,6", 7), ("-2,-5 10,0 22,6", 8), ("-4,-5 -14,1 -24,4", 8)])
            Line(c, root, thick, bark, 0, .6f, 2, .6f);
    }

    /// <summary>It stands behind the stone. What it drops doesn't read.</summary>
    static void ChestnutTree(SKCanvas c)
    {
        // The tree stands 26 to the right of the origin and its shadow is shifted with it, while
        // the stone keeps the origin. Move the tree, and this oval has to move too.
        Oval(c, 26, 1, 44, 8, InkC.A(.28f), 4);
        Trees.LeafTree(c, 26, 0, 1.72f, Hex("#9C8A48"), 7, isEvergreen: true);
        foreach (var (x, y) in ((float, float)[])[(-26, -118), (-4, -148), (16, -112), (34, -164), (48, -128), (72, -142), (78, -106), (6, -176), (56, -98)])
        {
            // Twelve spines, .524 radians or about 30 degrees apart, make a full turn; i = 3
            // points straight down. They start in the middle, and the oval painted next hides all
            // but their outer 4 units or so.
            for (int i = 0; i < 12; i++)
                Line(c, [x, y, x + 11 * MathF.Cos(i * .524f), y + 11 * MathF.Sin(i * .524f)], 2.6f, Hex("#5E6A30"), 0, .6f, i);
            Oval(c, x, y, 7.4f, 7, Hex("#8FA04A"));
            Spot(c, x + 1, y + 1, 3, Hex("#7A4630"));
        }
        Shape(c, "-24,3! -25,-44 -17,-54 -5,-54 3,-44 4,3!", Hex("#ABA79C"), 2.6f);
        Down(c, "三分", -10.5f, -28, 18);
        // Each nut takes its turn from its own x. The nine values differ; two nuts with the same x
        // would lie turned alike.
        foreach (var (x, y) in ((float, float)[])[(-92, 1), (-78, -4), (-64, 4), (-50, -3), (-70, 9), (-98, -6), (-40, 6), (-84, 7), (-56, 10)])
            At(c, x, y, .6f, () =>
            {
                Shape(c, "0,-8! 7,-1 5,5 -5,5 -7,-1", Hex("#7A4630"), 2.4f);
                Line(c, "-4,3 4,3", 2.4f, Hex("#D8B98E"), .1f, .1f);
            }, 1, 60 * Hash((int)x));
    }

    static void Mushrooms(SKCanvas c)
    {
        Shadow(c, 62);
        // Index() pairs each size with its position, and the position sets the place: 18 apart,
        // from -46 to 44. Changing the order of the sizes changes who stands where.
        foreach (var (i, size) in ((float[])[20, 25, 22, 28, 23, 19]).Index())
            Item(c, "mushroom", -46 + i * 18, 2, size);
    }

    /// <summary>Yesterday that slab was whole.</summary>
    static void ShootInFloor(SKCanvas c)
    {
        Shape(c, "-52,0! -40,-13! -14,-13! -22,-5! -13,4! -30,1!", Hex("#B5A88C"), 2);
        Shape(c, "50,-3! 41,-15! 14,-14! 21,-7! 12,3! 34,4!", Hex("#CFC3A8"), 2);
        // The hole comes after the two slab halves and covers their inner edges, and the shoot
        // comes after the hole, so it seems to push up through the break.
        Oval(c, 0, -3, 17, 6, Hex("#4E3826"));
        Shape(c, "-15,-3! -17,-22 -10,-46 1,-66! 11,-46 17,-22 15,-3! 0,2", Hex("#9A7A4E"), 2.6f);
        Shape(c, "-15,-6! -16,-24 -4,-40! 4,-20 2,-2!", Hex("#B5925E"), 2);
        Shape(c, "15,-8! 17,-28 6,-46! 0,-26 4,-4!", Hex("#8A9A56"), 2);
        Line(c, "1,-66 3,-74 9,-77", 3, Hex("#6F8F4E"), .1f, .6f);
        foreach (string crack in (string[])["-46,-8 -62,-12", "40,-6 62,-4"])
            Line(c, crack, 2, InkC.A(.6f), .1f, .5f);
    }

    /// <summary>Half of them lean to one side, half to the other.</summary>
    static void ScallionRidge(SKCanvas c)
    {
        Oval(c, 0, 0, 72, 8, InkC.A(.24f), 4);
        Shape(c, "-74,1! -62,-13 -28,-18 28,-18 62,-13 74,1! 0,5", Hex("#8E6B45"), 2.6f);
        for (int i = 0; i < 8; i++)
        {
            // Eight plants, 15 apart, from -53 to 52. The first four lean left and the last four
            // right, because lean is the sign of each sideways offset below.
            float x = -53 + i * 15, lean = i < 4 ? -1 : 1, high = 40 + 12 * Hash(i * 3);
            Beam(c, [x, -12, x + lean * 3, -26], 5.4f, 3.4f, Hex("#F4F1E2"), 0, 0, i);
            foreach (float leaf in (float[])[.5f, 1, 1.5f])
            {
                // The further a blade reaches sideways, the lower its tip. With high = 40 the
                // three tips lie 18.5, 25 and 31.5 from x, at heights of -68, -64 and -60. Only
                // the outermost, where leaf is above 1, gets the darker green.
                float[] blade = [x + lean * 3, -24, x + lean * (8 + 5 * leaf), -24 - high * .6f,
                    x + lean * (12 + 13 * leaf), -22 - high * (1.25f - .2f * leaf)];
                Beam(c, blade, 5, 3, leaf > 1 ? Hex("#5E8560") : Hex("#7EA25A"), .1f, .6f, i);
            }
        }
        for (int i = 0; i < 9; i++)
            Line(c, [-60 + i * 14, -4 - 4 * Hash(i), -54 + i * 14, -5], 2.4f, InkC.A(.35f), .2f, .4f, i);
    }

    /// <summary>What one eats from there is bitter, and what the other eats sweet.</summary>
    static void SharedRidge(SKCanvas c)
    {
        ScallionRidge(c);
        // The mound ends at x = 74, so both bowls stand beyond it on the right.
        foreach (float x in (float[])[86, 113])
            Small(c, "emptybowl", x, 2);
    }

    /// <summary>Somebody has come and gone again, and has stood there for a while.</summary>
    static void VisitedRidge(SKCanvas c)
    {
        // Raised by 30 and made smaller, the ridge leaves free ground before it for the prints,
        // which lie between -17 and -8.
        At(c, 0, -30, .9f, () => ScallionRidge(c));
        foreach (int side in (int[])[-1, 1])
        {
            // The tracks mirror each other at 30, 53, 76 and 99 on both sides, stepping between
            // -17 and -8. The pair at 6 left and right gets 0 instead of 80 as its last argument,
            // and so stands apart from the walking prints.
            for (int i = 0; i < 4; i++)
                Print(c, side * (30 + i * 23), -17 + i % 2 * 9, .84f, 80);
            Print(c, side * 6, -14, .9f, 0);
        }
    }

    /// <summary>It stands where it has always stood; the ridges are new.</summary>
    static void HorseInScallions(SKCanvas c)
    {
        Animals.Animal(c, "horse", 0, -6);
        // Two ridges, each reaching 74 to both sides, leave a gap of 8 in the middle. They are
        // painted over the horse, so it stands among the leaves and not before them.
        foreach (int side in (int[])[-1, 1])
            At(c, side * 78, 0, 1, () => ScallionRidge(c));
    }

    /// <summary>It was about to leave.</summary>
    static void HorseLookingBack(SKCanvas c)
    {
        At(c, -112, -2, 1, () => ScallionRidge(c));
        Animals.Animal(c, "horse-turned", 70, 0);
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
            // The ear is tied to the tip of its stalk through high and lean, so it stays on
            // whatever the height. For i = 0 and high = 72 the stalk ends at (-73,-68) and the ear
            // runs from (-74,-67) down to (-60,-48).
            float x = -82 + i * 17, high = 72 + 14 * Hash(i * 3), lean = i % 2 == 0 ? 9 : 12;
            Line(c, [x, 4, x + 2, 4 - high * .6f, x + lean, 4 - high], 3.4f, Hex("#A9944C"), 0, .2f, i);
            Line(c, [x + 1, -20, x - 9, -32, x - 13, -26], 3, Hex("#B9A65C"), .1f, .6f, i);
            float[] ear = [x + lean - 1, 5 - high, x + lean + 9, 6 - high, x + lean + 13, 24 - high]; // heavy enough to bow
            Beam(c, ear, 10, 7, Hex("#DDA63E"), .3f, .4f, i);
        }
    }

    /// <summary>One is still there, beside the place of the other.</summary>
    static void MelonPit(SKCanvas c)
    {
        Line(c, "-74,-4 -44,-14 -10,-10 24,-18 66,-8", 4.4f, Hex("#5E7A3E"), .05f, .4f);
        // The leaf is drawn 10 to each side, so size / 10 makes size its half width: 12 gives a
        // scale of 1.2.
        foreach (var (x, y, size) in ((float, float, float)[])[(-62, -12, 12), (-30, -18, 10), (62, -16, 12), (30, -24, 9)])
            At(c, x, y, size / 10, () => Shape(c, "-10,2 -6,-8 0,-5! 6,-8 10,2 0,6", Hex("#7E9A52"), 2));
        Oval(c, -42, 2, 24, 5, InkC.A(.25f), 3);
        // The outline is an ink oval with a slightly smaller green one on it, which leaves a rim
        // of about 2.5. Change one, and the other must follow.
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

    /// <summary>It covers one brick.</summary>
    static void PouredRice(SKCanvas c)
    {
        Box(c, -42, -7, 42, 6, Hex("#A39A8C"), 2.2f);
        Shape(c, "-38,-5! -26,-17 -6,-25 8,-24 26,-16 38,-5! 0,0", rice, 2.2f);
        // Both ends of a grain use the same two seeds, so it is always 3 long and rises by 1. With
        // other seeds at the second end, the strokes would run across the heap.
        for (int i = 0; i < 26; i++)
            Line(c, [-28 + 56 * Hash(i * 3), -5 - 12 * Hash(i * 7), -25 + 56 * Hash(i * 3), -6 - 12 * Hash(i * 7)], 1.8f, InkC.A(.35f), .1f, .1f, i);
    }
}
