/*
 * Draws carts, chests, sacks, scales and other loads on an SKCanvas, and lists them by name in one
 * table. Several scenes share a part that draws around its own origin, and At moves, scales or
 * turns it into place. Cart and Steelyard take the exchangeable part as a delegate: the cart calls
 * it before its platform, the scales before the balance, so the load sinks behind the boards and
 * the foot stands on what is under it. Elsewhere, too, things are painted from back to front, and
 * that order must be kept.
 */
using static Songfeng.Art.Places.Furniture;

namespace Songfeng.Art.People;

/// <summary>What is carried and weighed: carts, chests, sacks and scales.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// Methods that need more than the canvas, or a scale, are wrapped in a lambda. For the sedan
    /// chair, 221 and 195 are 1.3 times 170 and 150, so they already contain the enlargement its
    /// lambda applies.
    /// </summary>
    static readonly Thing[] loads =
    [
        new("measuring-rope", 160, 290, MeasuringRope),
        new("cart", 176, 134, Cart), new("horse-cart", 350, 176, HorseCart), new("three-carts", 560, 164, ThreeCarts),
        new("rice-load", 170, 74, static c => At(c, 0, 0, .92f, () => Load(c, 0, rice))),
        new("sedan-chair", 221, 195, static c => At(c, 0, 0, 1.3f, () => SedanChair(c))),
        new("coffin", 150, 70, Coffin), new("emptied-chest", 120, 95, EmptiedChest), new("raised-chest", 104, 112, RaisedChest),
        new("savings-box", 84, 80, SavingsBox),
        new("silver-sack", 170, 95, SilverSack), new("sprouting-sacks", 150, 95, SproutingSacks), new("mouse-on-sack", 100, 96, MouseOnSack),
        new("broken-star", 130, 90, BrokenStar),
        new("half-sack", 110, 74, HalfSack), new("emptied-sack", 84, 74, EmptiedSack),
        new("sacks-to-plaque", 200, 286, SacksToPlaque), new("steelyard", 130, 120, static c => Steelyard(c, Book)),
        new("steelyard-on-brick", 130, 120, static c => Steelyard(c, Brick)), new("steelyard-askew", 130, 120, SteelyardAskew),
        new("drawers", 120, 128, Drawers),
        new("wrapped-rice", 84, 84, WrappedRice),
    ];

    /// <summary>Up the steps, from the hand of whoever holds its end. Every knot is an arm's length.</summary>
    static void MeasuringRope(SKCanvas c)
    {
        Beam(c, -4, -244, -4, -270, 7, Wood);
        // Ink first and straw on it along the same path, which leaves an edge of 1.3 on both
        // sides. The two strings must stay alike, or the rope slips out of its outline.
        Line(c, "63,-69 50,-34 24,-24 8,-60 2,-150 -4,-256", 6.4f, InkC, .02f, .02f);
        Line(c, "63,-69 50,-34 24,-24 8,-60 2,-150 -4,-256", 3.8f, Straw, .02f, .02f);
        // The knots are placed by hand along the rope, 39 to 46 apart in a straight line. They
        // don't follow a change of its path.
        foreach (var (x, y) in ((float, float)[])[(32, -26), (9, -58), (4, -100), (2, -146), (0, -190), (-3, -232)])
        {
            Line(c, [x - 7, y + 9, x, y, x + 8, y + 8], 4, Red, .05f, .2f);
            Spot(c, x, y, 5, Red);
        }
    }

    static readonly SKColor lid = Hex("#9C6242");

    /// <summary>In three cloths, one around the other.</summary>
    static void WrappedRice(SKCanvas c)
    {
        Shadow(c, 28);
        Shape(c, "-13,-50! -8,-66 8,-66 13,-50!", rice, 2);
        // From the innermost cloth to the outermost: each is wider and begins lower, so it leaves
        // the upper edge of the one before in sight. For 26 and -44 the edge goes through
        // (-26,-44), (-14.3,-36), (0,-43) and back up on the right. A comma parts x from y, so
        // such fractions need a decimal point.
        foreach (var (cloth, half, top) in ((string, float, float)[])[("#F1E3BF", 19, -56), ("#C9604A", 26, -44), ("#48617A", 32, -31)])
            Shape(c, P($"{-half},{top}! {-half * .55f},{top + 8}! 0,{top + 1}! {half * .55f},{top + 8}! {half},{top}! {half + 1},-14 {half * .8f},0! ")
                + P($"{-half * .8f},0! {-half - 1},-14"), Hex(cloth), 2.2f);
        Letters.Write(c, "米", 0, -4, 20, Cream, SKTextAlign.Center, bold: true);
    }

    /// <summary>Loaded with chests, its shafts on the ground.</summary>
    static void Cart(SKCanvas c) => Cart(c, Chests);

    /// <summary>
    /// load draws in the cart's own coordinates and should rest at about -44: the platform, painted
    /// after it, reaches from -46 to -36 and hides its lower edge. The default shaft slopes down to
    /// the ground at (-82,-2); a caller with a horse passes another.
    /// </summary>
    static void Cart(SKCanvas c, Action<SKCanvas> load, string shaft = "-30,-40 -56,-22 -82,-2")
    {
        Shadow(c, 66);
        load(c);
        Beam(c, shaft, 8, 5, Wood, .02f, .1f);
        Box(c, -42, -46, 56, -36, plank, 2.6f);
        // The stakes come after the load and stand before it, as if they held it in.
        foreach (float x in (float[])[-40, 54])
            Beam(c, x, -36, x, -62, 6, Wood);
        // One path serves both outlines, so it may be released only when the method ends. The
        // wheel reaches down to y = 1, and the ink shows 2 on each side of the wood.
        using var wheel = OvalPath(10, -25, 25, 26);
        Outline(c, wheel, 9, InkC, 2, .1f);
        Outline(c, wheel, 5, Wood, 2, .1f);
        // Four lines through the hub make eight spokes, because .785 is about an eighth of a turn.
        // At 22 they cross the inner ink edge and stop just short of the wooden rim; the hub then
        // covers their crossing.
        for (int i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * .785f);
            Line(c, [10 - cos * 22, -25 - sin * 22, 10 + cos * 22, -25 + sin * 22], 3.6f, Wood, 0, 0, i);
        }
        Spot(c, 10, -25, 6, InkC);
        Spot(c, 10, -25, 3.6f, Iron);
    }

    static void Chests(SKCanvas c)
    {
        // The third chest is centred between the two lower ones, 30 higher, and comes last, so it
        // stands on them.
        foreach (var (x, y, size) in ((float, float, float)[])[(-16, -44, 44), (24, -44, 44), (4, -74, 40)])
            Item(c, "chest", x, y, size);
    }

    /// <summary>On its way: the horse is between the shafts.</summary>
    static void HorseCart(SKCanvas c)
    {
        Animals.Animal(c, "horse", -74, 0);
        // The shafts are given in the cart's coordinates, which are moved by 106: their tip at
        // -212 ends up at -106, beyond the middle of the horse at -74. They come after it and so
        // lie along its near side.
        At(c, 106, 0, 1, () => Cart(c, Chests, "-30,-40 -110,-58 -212,-78"));
    }

    /// <summary>A pot, a door and a bed; none of them was ever ours.</summary>
    static void ThreeCarts(SKCanvas c)
    {
        // The carts stand 182 apart. From the tip of a shaft at -82 to the end of the platform at
        // 56 each takes 138, so there are 44 between one and the next. What they carry is given
        // from the cart's own origin.
        At(c, -178, 0, 1, () => Cart(c, static c => At(c, 6, -44, .9f, () => BigPot(c, hasLid: false))));
        // The door is drawn upright on a foot of its own; the outer call then sets it on the
        // platform and leans it by 9.
        At(c, 4, 0, 1, () => Cart(c, static c => At(c, 4, -44, 1, () =>
        {
            Box(c, -24, -88, 24, 0, Hex("#8E5A3C"), 2.6f);
            Box(c, -16, -80, 16, -38, Hex("#E9DCBD"), 2);
            foreach (float x in (float[])[-5, 5])
                Line(c, [x, -79, x, -39], 2.4f, Wood, 0, 0);
            foreach (float y in (float[])[-66, -52])
                Line(c, [-15, y, 15, y], 2.4f, Wood, 0, 0);
            Box(c, -16, -30, 16, -8, Hex("#7A4A33"), 1.8f);
            Spot(c, 19, -34, 3, Gold);
        }, 1, 9)));
        At(c, 186, 0, 1, () => Cart(c, static c =>
        {
            // The post on the left is higher, -104 against -78, which tells the head of the bed
            // from its foot.
            foreach (float x in (float[])[-34, 48])
                Beam(c, x, -44, x, x < 0 ? -104 : -78, 6, Wood);
            Box(c, -36, -62, 50, -52, plank, 2.4f);
            Shape(c, "-32,-62! -30,-76 -10,-80 30,-78 46,-74 46,-62!", Hex("#7E9A72"), 2.4f);
            Shape(c, "-32,-70! -30,-82 -16,-84 -8,-76 -10,-68!", Cream, 2);
        }));
    }

    /// <summary>Nobody has sat in it for three years.</summary>
    static void SedanChair(SKCanvas c)
    {
        Shadow(c, 46);
        // The pole goes behind the cabin and is seen only where it sticks out, from 34 to 78 on
        // each side.
        Beam(c, -78, -50, 78, -54, 7, Wood);
        Shape(c, "-32,-3! -34,-92! 34,-92! 32,-3!", Hex("#A9402E"), 2.8f);
        Shape(c, "-18,-8! -19,-78! 19,-78! 18,-8!", Hex("#3B2420"), 2.2f);
        // The curtain covers the left part of the dark doorway only, and more of it at the top
        // than at the bottom, so one can look in.
        Shape(c, "-19,-78! 2,-78! -6,-50 -14,-30 -18,-12!", Hex("#C9604A"), 2);
        Shape(c, "-46,-90! -30,-108 -8,-118! 8,-118! 30,-108 46,-90! 0,-94", Hex("#7D2A1D"), 2.8f);
        Spot(c, 0, -122, 6, InkC);
        Spot(c, 0, -122, 4, Gold);
        // Nine tassels, 10 apart, hang from the eaves at -90. They come after the roof, or its
        // lower edge would cover their upper ends.
        for (int i = 0; i < 9; i++)
            Line(c, [-40 + i * 10, -90, -40 + i * 10, -81], 3, Gold, 0, .3f, i);
        Letters.Write(c, "囍", 26, -40, 12, Gold, SKTextAlign.Center, bold: true);
        Line(c, "-34,-6 0,-3 34,-6", 5, InkC, 0, 0);
    }

    static void Coffin(SKCanvas c)
    {
        Shadow(c, 62);
        foreach (float x in (float[])[-42, 40])
            Box(c, x - 8, -10, x + 8, 1, Wood, 2);
        Shape(c, "-60,-42! -64,-10! 58,-10! 62,-36!", Hex("#5B3228"), 2.8f);
        Shape(c, "-66,-42! -58,-54 0,-50 60,-46! 66,-36! 0,-38", Hex("#6E3D30"), 2.8f);
        // A shopkeeper's words for eight tenths of the price.
        Letters.Write(c, "八折", -34, -19, 19, Hex("#D9B25E"), SKTextAlign.Center, bold: true);
        Line(c, "-8,-26 52,-24", 2, InkC.A(.5f), .1f, .2f);
    }

    /// <summary>On its side, so that one sees what is nailed to the bottom.</summary>
    static void EmptiedChest(SKCanvas c)
    {
        Shadow(c, 50);
        // The fallen lid lies behind everything. On it come the chest, its dark inside, a board
        // and the sheet, each smaller than the last, so a border of every layer remains.
        Shape(c, "-40,-2! 34,-6! 56,2! -16,6!", lid, 2.4f);
        Shape(c, "-46,-70! 40,-74! 44,-4! -42,0!", Wood, 2.8f);
        Shape(c, "-36,-61! 31,-64! 34,-13! -33,-10!", Hex("#3A2A20"), 2.4f);
        Shape(c, "-20,-52! 18,-54! 20,-22! -18,-20!", Hex("#6B4A34"), 1.6f);
        Shape(c, "-13,-50! 12,-51! 13,-24! -12,-23!", sheet, 1.8f);
        // Four columns of writing, from right to left. The last one ends at -38 instead of -28, as
        // a text does that doesn't fill its page.
        foreach (var (x, foot) in ((float, float)[])[(8, -28), (2, -28), (-4, -28), (-9, -38)])
            Line(c, [x, -46, x, foot], 2, InkC, 0, .2f, (int)x);
        Spot(c, -1, -50, 2.4f, iron);
        foreach (float x in (float[])[-42, 36])
            Line(c, [x, -70, x + 3, -3], 5, Gold, 0, 0);
    }

    /// <summary>Somebody has put new boards on the old ones: there has to be room for ten more years.</summary>
    static void RaisedChest(SKCanvas c)
    {
        Shadow(c, 44);
        // The old box ends at -38, where the new boards begin. Nails are only in the new part and
        // gold bands only on the old one, so that the two can be told apart.
        Box(c, -38, -38, 38, 0, Wood, 2.8f);
        Box(c, -38, -66, 38, -38, Hex("#DDB883"), 2.8f);
        Line(c, "-36,-52 0,-51 36,-53", 1.8f, InkC.A(.5f), 0, 0);
        foreach (var (x, y) in ((float, float)[])[(-32, -44), (-32, -60), (32, -44), (32, -60)])
            Spot(c, x, y, 1.8f, iron);
        Shape(c, "-42,-66! -36,-80 36,-80 42,-66!", lid, 2.8f);
        foreach (float x in (float[])[-22, 22])
            Line(c, [x, -36, x, -2], 5, Gold, 0, 0);
        Shape(c, "-7,-71! 7,-71! 7,-57! -7,-57!", Gold, 2);
        Line(c, "-6,-76 6,-76", 3, InkC, 0, 0); // for whoever has a coin too many
    }

    /// <summary>Half full of coppers, and a book.</summary>
    static void SavingsBox(SKCanvas c)
    {
        // From back to front: the open lid, the dark inside, coins, book, and only then the front
        // wall. It starts at -27 and cuts off the lowest coins and the foot of the book, which
        // puts them inside the box.
        Shape(c, "-32,-44! -29,-64! 29,-64! 32,-44!", lid, 2.6f);
        Shape(c, "-32,-45! 32,-45! 36,-25! -36,-25!", Hex("#3A2A20"), 2.6f);
        for (int i = 0; i < 15; i++)
        {
            // Five coins in each of three rows, by whole-number division; each row is 5 lower and
            // 2 further right. So i = 7 lies at (-10,-33). The rows are closer than a coin is
            // high, and the front ones overlap those behind.
            float x = -28 + i % 5 * 8 + i / 5 * 2, y = -38 + i / 5 * 5;
            Oval(c, x, y, 5.6f, 3.6f, InkC);
            Oval(c, x, y, 4.4f, 2.6f, Hex("#E3C27C"));
            Spot(c, x, y, 1, InkC);
        }
        Shape(c, "8,-24! 10,-55! 30,-53! 29,-24!", Hex("#4E7C9C"), 2.2f);
        Shape(c, "13,-50! 19,-49! 18,-34! 12,-35!", sheet, 1.4f);
        Box(c, -36, -27, 36, 0, Wood, 2.8f);
        Shape(c, "-6,-27! 6,-27! 6,-15! -6,-15!", Gold, 2);
    }

    /// <summary>Too heavy for three steps. What is in it rings.</summary>
    static void SilverSack(SKCanvas c)
    {
        Shadow(c, 50);
        Shape(c, "-46,0! -52,-20 -40,-46 -18,-58 10,-56 38,-44 50,-20 46,0! 0,5", Hex("#C7A878"), 2.8f);
        foreach (string fold in (string[])["-10,-54 -22,-36 -24,-16", "6,-54 16,-36 14,-18", "-38,-30 -42,-14 -36,-4", "34,-34 40,-18 34,-6"])
            Line(c, fold, 2.2f, InkC.A(.45f), .1f, .5f);
        // The gathered neck covers the upper ends of the folds, and the red cord covers the seam
        // between neck and sack.
        Shape(c, "-14,-56! -26,-72 -12,-70 -2,-78 8,-70 24,-74 12,-56! 0,-52", Mix(Hex("#C7A878"), Cream, .3f), 2.4f);
        Line(c, "-16,-57 0,-52 14,-57", 5.4f, Red, .05f, .05f);
        foreach (var (x, y, turn) in ((float, float, float)[])[(52, 4, -8), (68, 8, 14)])
            At(c, x, y, 1, () =>
            {
                Shape(c, "-11,-9! -8,0 8,0 11,-9! 5,-6 -5,-6", Hex("#D5DBDC"), 1.8f);
                Oval(c, 0, -7, 4.4f, 2.6f, Hex("#F3F6F6"));
            }, 1, turn);
        foreach (string sound in (string[])["-56,-48 -66,-54", "-60,-34 -72,-35", "54,-48 64,-54", "58,-34 70,-35"])
            Line(c, sound, 3, Cream, .1f, .5f);
    }

    /// <summary>It grows, only not where it was to grow.</summary>
    static void SproutingSacks(SKCanvas c)
    {
        Shadow(c, 64);
        foreach (var (x, y, size) in ((float, float, float)[])[(-36, -2, 1), (36, 0, 1.06f)])
            At(c, x, y, size, () =>
            {
                // The shoots begin at -48, below the rim of the sack, and are painted before it,
                // so they seem to come out of its top. Even ones bend left and odd ones right: the
                // first goes from -25 over -26.4 to -28.
                for (int i = 0; i < 13; i++)
                {
                    float at = -25 + i * 4.2f;
                    Beam(c, [at, -48, at + (i % 2 == 0 ? -1.4f : 1.4f), -60, at + (i % 2 == 0 ? -3 : 3), -74], 4, 2.6f, Hex("#7FA552"), .05f, .6f, i);
                }
                WheatSack(c);
            });
    }

    /// <summary>
    /// It stands on y = 0 and ends at about -50. The shoots in SproutingSacks and the mouse rely on
    /// that height. It has no shadow of its own, because its callers paint one, and SproutingSacks
    /// a single one for both sacks.
    /// </summary>
    static void WheatSack(SKCanvas c)
    {
        Shape(c, "-30,0! -33,-24 -28,-50! -16,-46 0,-50 16,-46 28,-51! 33,-24 30,0! 0,3", Hex("#D2BC8C"), 2.6f);
        Line(c, "-28,-44 -14,-41 2,-44 16,-41 28,-45", 2.4f, InkC.A(.45f), .05f, .05f);
        Letters.Write(c, "麦", 0, -12, 25, InkC, SKTextAlign.Center, bold: true);
    }

    /// <summary>It has done the sum, too.</summary>
    static void MouseOnSack(SKCanvas c)
    {
        Shadow(c, 34);
        WheatSack(c);
        Animal(c, "mouse", 2, -46, 1.5f);
    }

    /// <summary>Half of one, on the cloth in which it came.</summary>
    static void BrokenStar(SKCanvas c)
    {
        Shadow(c, 54);
        Shape(c, "-56,2! -34,-12 0,-15 34,-12! 56,2! 24,9 -24,9!", Hex("#5B6E8C"), 2.4f);
        // The order of the list is the order of depth: the large piece in the third place lies on
        // the first two, and the small one at the end lies in front.
        foreach (var (x, y, size, turn) in ((float, float, float, float)[])
                 [(-24, -6, 1, -14), (22, -6, 1.1f, 22), (0, -20, 1.25f, 4), (-40, 0, .5f, 40), (40, 0, .55f, -30), (2, 2, .6f, 70)])
            At(c, x, y, size, () =>
            {
                // The bright face shares three corners with the dark crust, so the two have to be
                // changed together.
                Shape(c, "-15,4! -12,-16! 0,-24! 13,-13! 15,5! 0,9!", Hex("#4A4350"), 2.2f);
                Shape(c, "-12,-16! 0,-24! 13,-13! 2,-6!", Hex("#FFE9A8"), 1.4f);
            }, 1, turn);
    }

    /// <summary>Somebody has already taken the rest.</summary>
    static void HalfSack(SKCanvas c)
    {
        var cloth = Hex("#D2BC8C");
        Shadow(c, 42);
        // The slack upper part comes after the full one and hangs over it. The letter sits low, at
        // -7, where the cloth doesn't reach.
        Shape(c, "-42,0! -46,-14 -38,-28 -20,-33 16,-32 36,-25 44,-12 41,0! 0,4", cloth, 2.6f);
        Shape(c, "-26,-31! -30,-44 -16,-52 2,-46 20,-50 40,-36 52,-20! 40,-16 22,-28! 0,-32", Mix(cloth, InkC, .1f), 2.4f); // what is empty hangs over
        foreach (string fold in (string[])["-18,-36 -8,-44", "2,-34 10,-44", "22,-30 34,-34", "-32,-20 -36,-8", "32,-16 36,-6"])
            Line(c, fold, 2, InkC.A(.45f), .1f, .5f);
        Letters.Write(c, "米", -2, -7, 22, InkC, SKTextAlign.Center, bold: true);
    }

    /// <summary>As high as that, and as straight as that.</summary>
    static void SacksToPlaque(SKCanvas c)
    {
        Shadow(c, 86);
        // row / 3 is a whole number, so the three lower rows hold three sacks and the three upper
        // ones two, fifteen in all. Rows are 31 apart and a sack is about 32 high, so they touch.
        // Each row moves right and leans more: the first by 4, the sixth by 15. The fifteen seeds
        // all differ.
        for (int row = 0; row < 6; row++)
            for (int i = 0; i < 3 - row / 3; i++)
                At(c, -48 + i * 46 + row % 2 * 13 + row * 10, -row * 31, 1, () => StackedSack(c, i * 3 + row * 5), 1, 4 + row * 2.2f);
        // The lower edge of the plaque is at about -194, just above the topmost sacks at about
        // -187. One more row would run into it.
        At(c, 14, -214, 1, () => // on a nail in the wall
        {
            foreach (int side in (int[])[-1, 1])
                Line(c, [side * 20, -20, 0, -46], 2.4f, Red, 0, 0);
            Shape(c, "-32,-20! 32,-20! 32,20! -32,20!", Hex("#2D2622"), 2.4f);
            using (var frame = Sp("-27,-15! 27,-15! 27,15! -27,15!", closed: true))
                Outline(c, frame, 2.4f, Gold, 2, .3f);
            Letters.Write(c, "正堂", 0, 8, 22, Gold, SKTextAlign.Center, bold: true);
        }, 1, 10);
    }

    /// <summary>Others lie on it.</summary>
    static void StackedSack(SKCanvas c, int seed)
    {
        // The seed settles only the shade, somewhere between two colours of cloth; shape and
        // letter stay the same.
        Shape(c, "-25,-1! -28,-18 -20,-32 20,-32 28,-18 25,-1! 0,2", Mix(Hex("#D2BC8C"), Hex("#B79B62"), Hash(seed)), 2.4f);
        Letters.Write(c, "米", 0, -9, 18, InkC, SKTextAlign.Center, bold: true);
    }

    /// <param name="under">Without it one ounce is less.</param>
    static void Steelyard(SKCanvas c, Action<SKCanvas> under)
    {
        // under has to fill the space from the ground to about -11, where the foot of the balance
        // begins. It comes first, so the foot stands on it.
        Shadow(c, 48);
        under(c);
        Balance(c);
    }

    static void Balance(SKCanvas c)
    {
        Shape(c, "-20,-11! -16,-19! 15,-20! 20,-12!", Wood, 2.2f);
        Beam(c, 0, -18, 0, -92, 7, Wood);
        Line(c, "-2,-90 10,-97 16,-90", 5, InkC, .05f, .2f);
        Line(c, "15,-90 14,-82", 1.8f, Red, 0, 0);
        // The beam rises to the right, so the pan hangs lower than the weight. Stars, cords and
        // weight are placed on its line by hand: a star every 9 units climbs 1.3, the slope of the
        // beam. Tilt it, and they all have to be placed anew.
        Beam(c, "-48,-72 14,-81 56,-87", 6, 3.2f, Hex("#B5683C"), .02f, .2f);
        for (int i = 0; i < 8; i++) // a star for each ounce
            Spot(c, -16 + i * 9, -76.6f - i * 1.3f, 1, Hex("#F3D58A"));
        foreach (string cord in (string[])["-46,-72 -62,-36", "-46,-72 -46,-34", "-46,-72 -30,-36"])
            Line(c, cord, 1.6f, InkC, 0, 0);
        Shape(c, "-64,-38! -56,-29 -46,-27 -36,-29 -28,-38! -46,-35", Hex("#C29A4B"), 2.2f);
        Line(c, "40,-85 40,-66", 1.6f, InkC, 0, 0);
        Shape(c, "36,-66! 32,-56 35,-48! 45,-48! 48,-56 44,-66!", iron, 2.2f);
    }

    /// <summary>It has stood on that for ten years.</summary>
    static void Book(SKCanvas c)
    {
        Shape(c, "-26,0! -27,-10! 25,-12! 27,-2!", Hex("#48617A"), 2.2f);
        Line(c, "-25,-4 0,-5 26,-6", 3.2f, Hex("#F3E7CB"), 0, 0);
    }

    /// <summary>
    /// As high as the book's right edge, 12, so Balance fits on either without being moved.
    /// </summary>
    static void Brick(SKCanvas c) => Shape(c, "-25,0! -25,-12! 25,-12! 25,0!", Hex("#8D9698"), 2.4f);

    /// <summary>Nothing lies under it any more.</summary>
    static void SteelyardAskew(SKCanvas c)
    {
        Shadow(c, 40);
        // Balance leaves 11 free below its foot. Moving it down by 11 brings the foot to the
        // ground, and the turn of 9 leans the whole of it.
        At(c, 0, 11, 1, () => Balance(c), 1, 9);
    }

    /// <summary>All are locked but the third one at the left.</summary>
    static void Drawers(SKCanvas c)
    {
        Shadow(c, 50);
        foreach (int side in (int[])[-1, 1])
            Box(c, side * 40 - 5, -8, side * 40 + 5, 1, Wood, 2);
        Box(c, -48, -104, 48, -6, Wood, 2.6f);
        Box(c, -53, -110, 53, -102, plank, 2.4f);
        // Two columns, at -43 and 2, and four rows, 23 apart. i = 4 gives column 0 and row 2, so
        // the open drawer is the third from the top on the left, with its place at -52.
        for (int i = 0; i < 8; i++)
        {
            float x = -43 + i % 2 * 45, y = -98 + i / 2 * 23;
            bool isOpen = i == 4;
            // The dark hole stays in its place while the front moves 3 to the left and 7 down.
            // What remains visible is a strip of the hole above the front and on its right.
            if (isOpen)
                Box(c, x, y, x + 41, y + 19, InkC, 1.6f);
            At(c, isOpen ? -3 : 0, isOpen ? 7 : 0, 1, () =>
            {
                Box(c, x, y, x + 41, y + 19, isOpen ? Mix(plank, Cream, .3f) : plank, 1.8f);
                Spot(c, x + 20.5f, y + 9.5f, 3.4f, InkC);
                Spot(c, x + 20.5f, y + 9.5f, 2, Gold);
            });
        }
    }

    /// <summary>Open, and nothing in it any more.</summary>
    static void EmptiedSack(SKCanvas c)
    {
        Shape(c, "-24,-54! -27,-34 -22,-14 -26,-2! -8,3 10,0 24,3! 22,-16 28,-36 23,-55!", canvas, 2.6f);
        // The mouth is laid over the upper edge of the cloth, ink first and a smaller, lighter
        // oval in it, so one looks down into the sack.
        Oval(c, 0, -54, 25, 6, InkC);
        Oval(c, 0, -54, 22, 4, Mix(canvas, InkC, .6f));
        foreach (string fold in (string[])["-14,-46 -8,-28 -14,-8", "6,-46 2,-26 8,-6", "16,-44 14,-32"])
            Line(c, fold, 2, InkC.A(.42f), .2f, .5f);
    }
}
