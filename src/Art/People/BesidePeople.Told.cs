/*
 * Paints small scenes with SkiaSharp and files them in a table that pairs a name and a size with
 * the delegate that paints it. A drawing method takes the canvas, lays its parts around x 0 with
 * the ground near y 0, and goes up into negative y. Nothing is kept between calls: what is painted
 * later covers what came before, so the order of the statements is the depth of the picture.
 * Scattered parts take their places from Hash, fed with loop indices. Helpers such as At, Item,
 * Shape and Line do the painting.
 */
using static Songfeng.Art.Places.Furniture;

namespace Songfeng.Art.People;

/// <summary>What people point at while they tell of it, at home and on the road.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// Width and height belong to what the delegate draws: the flag's 250 holds a pole from y 2 up
    /// to -228. Whoever makes a drawing larger has to look at its numbers here, too. A drawing that
    /// needs more than a canvas is wrapped in a static lambda, which is how one Flag method gives
    /// two entries. Such a lambda reads fields like rice only when it draws, so it doesn't matter
    /// whether they are set before this table.
    /// </summary>
    static readonly (string Name, float Width, float Height, Action<SKCanvas> Draw)[] told =
    [
        ("picked-pears", 110, 84, PickedPears), ("wild-pear-tree", 170, 212, WildPearTree), ("chestnut-tree", 220, 212, ChestnutTree),
        ("letters", 190, 100, FallenLetters), ("mushrooms", 150, 58, Mushrooms), ("three-cups", 130, 82, ThreeCups),
        ("flag", 110, 250, static c => Flag(c, "")), ("named-flag", 110, 250, static c => Flag(c, "佟没数")), ("askew-plaque", 190, 190, AskewPlaque),
        ("poured-rice", 120, 48, PouredRice), ("cart-of-goods", 190, 164, CartOfGoods), ("drip", 120, 190, Drip),
        ("flooded-ditch", 690, 84, FloodedDitch), ("foals", 330, 184, Foals),
        ("mouse-on-sack", 100, 96, MouseOnSack), ("stove", 120, 92, Stove), ("bursting-store", 310, 226, BurstingStore),
        ("crooked-table", 170, 95, CrookedTable), ("porridge-shed", 220, 190, PorridgeShed),
        ("fallen-blanket", 130, 50, FallenBlanket), ("fallen-hats", 170, 60, FallenHats),
        ("half-footprint", 70, 34, HalfFootprint), ("lit-lantern", 90, 90, LitLantern),
        ("rice-load", 170, 74, static c => At(c, 0, 0, .92f, () => Load(c, 0, rice))),
        ("pot-on-fire", 130, 120, PotOnFire), ("leaky-pot", 112, 84, LeakyPot), ("rescue-jar", 96, 92, RescueJar), ("frozen-wood", 132, 92, FrozenWood),
        ("last-row", 220, 110, LastRow), ("melon-pit", 156, 56, MelonPit), ("mended-wall", 140, 128, MendedWall),
        ("sitprints", 190, 52, Sitprints), ("bare-table", 130, 94, static c => { Shadow(c, 53); Table(c, 53); }),
        ("parted-tables", 220, 94, PartedTables), ("bare-tables", 220, 94, BareTables),
        ("garlic-cloves", 150, 84, GarlicCloves), ("kiln-bowls", 150, 100, KilnBowls), ("marked-wall", 170, 176, MarkedWall),
    ];

    /// <summary>They have laughed too much to stay up.</summary>
    static void FallenHats(SKCanvas c)
    {
        // Three hats lie behind at about y -30 and four in front at about -11. The list runs from
        // back to front, so the nearer ones cover the others. The 17 inside is half the size of 34
        // and shifts the hat against the point about which it is turned.
        foreach (var (x, y, turn) in ((float, float, float)[])
            [(-46, -30, 160), (0, -32, -20), (44, -30, 196), (-62, -12, 24), (-22, -10, 176), (20, -11, 148), (62, -12, -30)])
            At(c, x, y, 1, () => Item(c, "bamboohat", 0, 17, 34), 1, turn);
    }

    /// <summary>Two who don't speak eat at two tables. The salt stands between.</summary>
    static void PartedTables(SKCanvas c)
    {
        // The tables come first, or their tops would cover the bowl and the bottle. The -66 and 60
        // repeat the places in BareTables; if a table moves there, its dish has to move here.
        BareTables(c);
        Item(c, "ricebowl", -66, -40, 36);
        Item(c, "bottle_poison", 60, -40, 36);
        Item(c, "salt_jar", 0, 4, 46);
    }

    static void BareTables(SKCanvas c)
    {
        // PartedTables sets its dishes by these two places. Shadow and Table know only a width, so
        // At has to carry them to their x.
        foreach (float x in (float[])[-66, 60])
            At(c, x, 0, 1, () =>
            {
                Shadow(c, 34);
                Table(c, 34);
            });
    }

    /// <summary>From one kiln: the fire has left its mark on each of them, always on the same side.</summary>
    static void KilnBowls(SKCanvas c)
    {
        Shadow(c, 66);
        Table(c, 66);
        // The bowls stand at x -50, -25, 0, 25 and 50. The mark takes the same formula less 6, so
        // the first bowl has it at -56, and the side is the same on all five.
        for (int i = 0; i < 5; i++)
        {
            Item(c, "emptybowl", (i - 2) * 25, -43, 29);
            Spot(c, (i - 2) * 25 - 6, -53, 2.4f, Hex("#B5683C"));
        }
    }

    /// <summary>Peeled, in two rows, so that one can check them.</summary>
    static void GarlicCloves(SKCanvas c)
    {
        Shadow(c, 62);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 56, -24, side * 60, 1, 8, Wood);
        Shape(c, "-70,-24! -58,-46! 58,-46! 70,-24!", plank, 2.6f);
        Box(c, -70, -25, 70, -16, Mix(plank, InkC, .2f), 2.2f);
        // Taking 3.9 from i instead of 3 pushes the rows to the left: the back one runs from about
        // -49 to 26, the front one from about -55 to 30, and the whole bulb at the right keeps its
        // room. The front row is wider spaced and 1.12 times as large because it is nearer. Adding
        // row * 9 gives it seeds 9 to 15, so it doesn't repeat the tilts of seeds 0 to 6.
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < 7; i++)
                At(c, (i - 3.9f) * (12.6f + row * 1.6f), -37 + row * 10, 1 + row * .12f, () =>
                    Shape(c, "-4.6,0 -3.4,-5 1,-8.4! 4.2,-4 4.4,1 0,3", Hex("#FBF4E2"), 1.5f), 1, 14 * Hash(i + row * 9) - 7);
        Shape(c, "42,-33! 36,-42 44,-50 50,-58! 55,-50 64,-42 58,-33!", Hex("#F6EBDD"), 2); // the next one
        foreach (string seam in (string[])["48,-52 44,-42 46,-34", "52,-52 56,-42 54,-34"])
            Line(c, seam, 1.4f, Hex("#A77E92"), .1f, .3f);
        for (int i = 0; i < 12; i++) // skins
        {
            // If Hash lies between 0 and 1, the skins fall between x 34 and 74 and between y -24
            // and 2, under the bulb and over the board's edge.
            float x = 34 + 40 * Hash(i * 3), y = -24 + 26 * Hash(i * 7);
            Line(c, [x, y, x + 4, y - 3, x + 9, y - 1], 3.2f, Mix(Hex("#F3E9DC"), Hex("#C9A2B4"), Hash(i)), .4f, .5f, i);
        }
    }

    /// <summary>How high the river once stood, and a finger below it how high it stands now.</summary>
    static void MarkedWall(SKCanvas c)
    {
        Shadow(c, 76);
        Box(c, -74, -142, 74, 1, Hex("#A9A598"), 2.8f);
        for (int row = 0; row < 8; row++)
            for (int i = 0; i < 5; i++)
            {
                // Odd rows are shifted by 18, about half a brick of 37, and the ends are cut off
                // at the wall's edge. In row 0 the first brick would begin at -92 and is cut to
                // -73 to -55.
                float left = Math.Max(-73, -92 + i * 37 + row % 2 * 18), right = Math.Min(73, -92 + (i + 1) * 37 + row % 2 * 18);
                // Leaves out what the cutting has used up. In row 1 the last brick gets left 74
                // and right 73; without this test it would be a box turned inside out.
                if (right > left + 3)
                    Box(c, left + 1, -141 + row * 17.7f, right - 1, -125 + row * 17.7f, Mix(Hex("#B4AE9E"), Hex("#8D8B84"), Hash(i * 5 + row * 3)), 1.3f);
            }
        // The stains let the wall shine through, so they have to come after the bricks. The water
        // now reaches up to about -68; the dark band of the old flood lies near -90.
        Fill(c, "-73,-68! -30,-71 20,-67 73,-70! 73,0! -73,0!", Hex("#5E6A5E").A(.34f), 2); // still wet
        Fill(c, "-73,-94! -20,-97 30,-93 73,-96! 73,-86! 30,-84 -20,-87 -73,-85!", Hex("#5A4128").A(.8f), 1);
        // A pale ground for the letters, which would be hard to read on the band and the joints.
        Fill(c, "-71,-130! -12,-130! -14,-98! -71,-98!", Hex("#DCD6C4").A(.7f), 3);
        Letters.Write(c, "旧痕", -42, -104, 25, Hex("#3A2A1C"), SKTextAlign.Center, bold: true);
        // The same stroke twice, broad and dark, then narrow and pale: what is left of the first
        // becomes the outline of the second.
        Line(c, "-16,-74 30,-76 72,-74", 9, InkC, .08f, .05f);
        Line(c, "-13,-73 30,-75 72,-73", 4.4f, Hex("#FBF6E8"), .1f, .05f);
    }

    /// <summary>Somebody has once put down a jar there; the root has grown around it.</summary>
    static void WildPearTree(SKCanvas c)
    {
        Shadow(c, 40);
        LeafTree(c, 0, 0, 1.72f, Hex("#7F9A62"), 4, isEvergreen: true);
        // The places are those in the crown; 20 is added to each y, so the pear listed at -158 is
        // put at -138.
        foreach (var (x, y) in ((float, float)[])[(-52, -104), (-30, -134), (-8, -100), (6, -158), (22, -122), (46, -140), (54, -96), (-58, -140), (30, -84)])
            Item(c, "pear", x, y + 20, 27);
        // The jar has to be painted before the root. The root then runs across it, and that alone
        // makes it look grown in.
        Item(c, "chippedjar", 19, 3, 38);
        // Ink of 9 under wood of 5.6 leaves a rim of 1.7 on either side. Both lines need the same
        // points.
        Line(c, "2,-16 20,-12 36,4", 9, InkC, .1f, .5f);
        Line(c, "2,-16 20,-12 36,4", 5.6f, Wood, .1f, .5f);
    }

    /// <summary>As they fell out of the cabinet.</summary>
    static void FallenLetters(SKCanvas c)
    {
        Shadow(c, 80);
        // The rows hold 9, 7, 5, 3 and 1 letters, 25 in all. Half of the last index is taken off
        // to centre a row: in row 0 the first letter starts from (0 - 4) * 17 = -68, in row 4 from
        // 0, before Hash pushes it a little. Upper rows come later and lie on top.
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 9 - row * 2; i++)
            {
                float x = (i - (8 - row * 2) / 2f) * 17 + 6 * (Hash(i * 3 + row) - .5f), turn = 150 * (Hash(i * 7 + row * 5) - .5f);
                At(c, x, -8 - row * 12, 1, () =>
                {
                    Shape(c, "-11,-15! 11,-15! 11,15! -11,15!", Mix(Hex("#EFE2C0"), canvas, Hash(i + row)), 1.8f);
                    Shape(c, "-4,-11! 4,-11! 4,11! -4,11!", Red, 1);
                }, 1, turn);
            }
    }

    /// <summary>It has done the sum, too.</summary>
    static void MouseOnSack(SKCanvas c)
    {
        Shadow(c, 34);
        Item(c, "grain", 0, 4, 66);
        Animal(c, "mouse", 2, -50, 1.3f);
    }

    /// <summary>Whoever shuts it has to stand there until morning.</summary>
    static void BurstingStore(SKCanvas c)
    {
        Shadow(c, 128);
        Box(c, -122, -168, 122, 0, Scenery.Pigments.Wall, 2.8f);
        Shape(c, "-146,-160! -112,-208! 112,-208! 146,-160!", RoofTile, 3);
        // The lines fan out with the roof: 17 apart at the ridge, 21.6 at the eaves. The first
        // goes from -102 to -130, the last from 102 to about 129.
        for (int i = 0; i < 13; i++)
            Line(c, [-102 + i * 17, -206, -130 + i * 21.6f, -163], 1.8f, InkC.A(.35f), .05f, .1f, i);
        Box(c, -72, -142, 72, 0, InkC, 3);
        // Stacked from the ground up. The term in brackets is -1 for even rows and 1 for odd ones,
        // so row 0 stands at -49, -3 and 43, row 1 at -43, 3 and 49, and the joints don't lie
        // above each other.
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 3; i++)
                At(c, -46 + i * 46 + (row % 2 * 2 - 1) * 3, -2 - row * 32, 1, () => StackedSack(c, i * 5 + row * 3), 1, (i - 1) * 3);
        foreach (int side in (int[])[-1, 1]) // they were shut, yesterday
        {
            // The hinge side at 72 is the edge of the dark opening. The outer side reaches down to
            // 9 instead of 0, so that the leaf seems to swing towards us. Side -1 mirrors it.
            Shape(c, $"{side * 72},-142! {side * 112},-134! {side * 112},9! {side * 72},0!", Wood, 3);
            Line(c, [side * 92, -136, side * 92, 3], 2, InkC.A(.5f), 0, 0);
            Spot(c, side * 105, -62, 4.6f, InkC);
            Spot(c, side * 105, -62, 3, Gold);
        }
        // Painted last and set below y 0, because these two lie in front of the doorway.
        At(c, -34, 11, 1, () => StackedSack(c, 4), 1, -7);
        At(c, 38, 12, 1, () => StackedSack(c, 9), 1, 12);
    }

    /// <summary>It listens.</summary>
    static void Stove(SKCanvas c)
    {
        Shadow(c, 48);
        Shape(c, "-44,0! -40,-58! 40,-58! 44,0!", Hex("#B98A68"), 2.8f);
        // Nine short joints in three rows. i % 3 is the column and i / 3, a whole number, the row;
        // only the middle row is shifted by 8. For i = 4 the line runs from x -2 to 14 at y -32.
        for (int i = 0; i < 9; i++)
            Line(c, [-34 + i % 3 * 24 + i / 3 % 2 * 8, -48 + i / 3 * 16, -18 + i % 3 * 24 + i / 3 % 2 * 8, -48 + i / 3 * 16], 1.8f, InkC.A(.3f), .1f, .1f, i);
        Fire(c, 0, 0, 22);
        Box(c, -48, -68, 48, -56, Hex("#8E7A68"), 2.6f);
    }

    /// <summary>What stood under its leg has been asked for.</summary>
    static void CrookedTable(SKCanvas c)
    {
        var soup = Hex("#C98F3E");
        Shadow(c, 70);
        Oval(c, 58, 2, 24, 5, InkC.A(.8f));
        Oval(c, 58, 2, 22, 4, soup);
        // The whole table is turned by 10 degrees, and the legs are unequal to suit that: the left
        // foot at (-54, 8) comes to about y -1.5, the right one at (54, -10) to about -0.5. With
        // another angle the legs need other lengths, or one would hang in the air.
        At(c, 0, 0, 1, () =>
        {
            Beam(c, -54, 8, -54, -38, 8, Wood);
            Beam(c, 54, -10, 54, -38, 8, Wood);
            Box(c, -68, -48, 68, -38, plank, 2.6f);
            Item(c, "ricebowl", -30, -46, 32);
            At(c, 52, -54, 1, () => Item(c, "emptybowl", 0, 8, 32), 1, 62);
        }, 1, 10);
        // Outside the turned part, since soup runs straight down however the table leans. It ends
        // in the puddle painted at the start.
        Shape(c, "60,-44 68,-38 68,-16 64,1! 56,1! 60,-16 58,-30", soup, 1.8f);
        foreach (var (x, y) in ((float, float)[])[(78, -26), (74, -8), (50, -6)])
            Oval(c, x, y, 2.6f, 3.8f, soup);
    }

    /// <summary>Whoever has drunk goes on standing there for a while.</summary>
    static void PorridgeShed(SKCanvas c)
    {
        Fronts.StreetThings.Shelter(c, 78, 104, Hex("#B79B62"), "粥");
        Fronts.StreetThings.Table(c, 0, 54, "ricebowl", "ricebowl");
    }

    /// <summary>It was warm until just now.</summary>
    static void FallenBlanket(SKCanvas c)
    {
        Shadow(c, 54);
        Shape(c, "-56,1! -50,-10 -34,-16 -22,-27 -4,-22 10,-31 28,-20 44,-15 56,0! 20,4 -20,3", MoodPoses.Wool, 2.6f);
        foreach (string fold in (string[])["-34,-15 -22,-8 -24,0", "-4,-21 4,-10 0,1", "28,-19 22,-9 28,0"])
            Line(c, fold, 2.2f, InkC.A(.5f), .1f, .4f);
        Line(c, "-50,-5 -26,-4 2,-6 30,-5 50,-4", 5, Hex("#EAD9B4"), .02f, .02f);
        Line(c, "-50,-5 -26,-4 2,-6 30,-5 50,-4", 1.8f, Red, .02f, .02f);
        // Fourteen threads from x -52 to 52 along the lower edge. The ends are 8.1 apart instead
        // of 8, so the fringe spreads a little.
        for (int i = 0; i < 14; i++)
            Line(c, [-52 + i * 8, 1, -53 + i * 8.1f, 7], 2, Hex("#EAD9B4"), 0, .3f, i);
        At(c, 16, -14, 1, () => Item(c, "abacus", 0, 8, 34), 1, -9); // it lay in his lap
    }

    /// <summary>Put down beside somebody for the night.</summary>
    static void LitLantern(SKCanvas c)
    {
        Oval(c, 0, 0, 40, 9, Hex("#FFC46A").A(.55f), 6);
        // Two glows lie behind the lantern and the small bright one on it; were that painted
        // earlier, the lantern would hide it.
        Oval(c, 0, -26, 36, 36, Hex("#FFB45A").A(.5f), 10);
        Item(c, "lantern", 0, 5, 56);
        Oval(c, 0, -22, 13, 15, Hex("#FFE9A8").A(.9f), 6);
    }

    /// <summary>Its heel points away from whoever looks. The other half has dried.</summary>
    static void HalfFootprint(SKCanvas c)
    {
        var wet = Hex("#4E6068").A(.75f);
        Oval(c, 2, -10, 9, 5.4f, wet, .6f);
        Shape(c, "-8,-8 8,-8 13,2! 6,0! 2,4! -4,1! -12,3!", wet, .1f);
        foreach (var (x, y) in ((float, float)[])[(-22, -4), (20, -8), (24, 2), (-16, 6)])
            Oval(c, x, y, 2.8f, 1.7f, wet, .4f);
    }

    static void Mushrooms(SKCanvas c)
    {
        Shadow(c, 62);
        // Index gives each size its position, from which x follows: -58 for the first, 57 for the
        // sixth. They share y 2, so only their height differs.
        foreach (var (i, size) in ((float[])[28, 36, 30, 42, 32, 26]).Index())
            Item(c, "mushroom", -58 + i * 23, 2, size);
    }

    /// <summary>Under one of them is a bean.</summary>
    static void ThreeCups(SKCanvas c)
    {
        Shadow(c, 52);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 42, 1, side * 40, -24, 7, Wood);
        Box(c, -56, -32, 56, -22, plank, 2.6f);
        // Each cup is 30 wide at its rim, with 4 left between two of them. The three must stay
        // alike and no bean is painted, or the picture would give the answer away.
        foreach (var (i, x) in ((float[])[-34, 0, 34]).Index())
        {
            Shape(c, P($"{x - 15},-33! {x - 11},-46 {x - 6},-53! {x + 6},-53! {x + 11},-46 {x + 15},-33!"), Hex("#4E7C9C"), 2.2f);
            Line(c, [x - 12, -39, x, -37, x + 12, -39], 2.4f, Cream, .05f, .05f, i);
        }
    }

    /// <summary>The last of the row: nobody had embroidered it.</summary>
    static void Flag(SKCanvas c, string name)
    {
        Shadow(c, 18);
        Beam(c, -30, 2, -30, -228, 8, Wood);
        Shape(c, "-26,-222! 6,-216 34,-224! 30,-176 36,-128! 4,-136 -26,-130!", Cream, 2.8f);
        Line(c, "-18,-212 -18,-142", 2, InkC.A(.25f), .2f, .3f);
        // An empty name leaves the cloth bare. Three signs stand at y -194, -169 and -144; a
        // fourth would come to -119, below the hem. The loop goes by char, so a sign must not need
        // a surrogate pair.
        foreach (var (i, sign) in name.Index())
            Letters.Write(c, sign.ToString(), 5, -194 + i * 25, 24, Red, SKTextAlign.Center, bold: true);
    }

    /// <summary>One of its ropes has slipped; whoever reads it slips, too.</summary>
    static void AskewPlaque(SKCanvas c)
    {
        Shadow(c, 76);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 80, 2, side * 78, -166, 9, Wood);
        Beam(c, -90, -160, 90, -163, 10, Wood);
        // The ropes end where the board will be once it is turned, and the board, painted after
        // them, hides their ends. Whoever changes its angle or place has to move these ends, too.
        Line(c, "-50,-158 -46,-120", 3, Straw, 0, 0);
        Line(c, "50,-160 56,-76", 3, Straw, 0, 0);
        // Board, rim and strokes are turned together; the strokes are written as if the board hung
        // straight.
        At(c, 2, -86, 1, () =>
        {
            Shape(c, "-64,-24! 64,-24! 64,24! -64,24!", Hex("#3B2A22"), 3);
            using (var rim = Sp("-58,-18! 58,-18! 58,18! -58,18!", closed: true))
                Outline(c, rim, 2, Gold, 2, .2f);
            foreach (string stroke in (string[])["-40,-9 -14,-11", "-28,-14 -27,-2", "-42,0 -12,-2", "-34,4 -36,13", "-20,3 -19,13", "-34,13 -19,12",
                "14,-11 40,-13", "27,-15 26,-5", "15,-2 14,12", "40,-4 41,12", "20,9 35,1", "21,1 35,10"])
                Line(c, stroke, 3.6f, Gold, .1f, .4f);
        }, 1, 21);
    }

    /// <summary>It covers one brick.</summary>
    static void PouredRice(SKCanvas c)
    {
        Box(c, -42, -7, 42, 6, Hex("#A39A8C"), 2.2f);
        Shape(c, "-38,-5! -26,-17 -6,-25 8,-24 26,-16 38,-5! 0,0", rice, 2.2f);
        // Both ends of a grain use the same two Hash values, so wherever it falls it stays 3 long
        // and 1 high.
        for (int i = 0; i < 26; i++)
            Line(c, [-28 + 56 * Hash(i * 3), -5 - 12 * Hash(i * 7), -25 + 56 * Hash(i * 3), -6 - 12 * Hash(i * 7)], 1.8f, InkC.A(.35f), .1f, .1f, i);
    }

    /// <summary>A pot, a door and a bed; none of them was ever ours.</summary>
    static void CartOfGoods(SKCanvas c) => Cart(c, static c =>
    {
        // These places are counted from wherever Cart has put its load. The lambda's own c hides
        // the outer one. Door, bed and pot follow from back to front.
        Box(c, -36, -126, 2, -44, Hex("#8E5A3C"), 2.6f);
        Line(c, "-17,-124 -17,-46", 2, InkC.A(.6f), 0, 0);
        Spot(c, -9, -84, 3, Gold);
        At(c, 16, -50, 1, () => // on end
        {
            foreach (float x in (float[])[-7, 33])
                Beam(c, x, 4, x, -76, 6, Wood);
            Box(c, -6, -66, 32, -8, Hex("#7E9A72"), 2.4f);
            Box(c, -6, -66, 32, -50, Cream, 2.2f);
        });
        At(c, 4, -44, .62f, () => BigPot(c, hasLid: false));
    });

    /// <summary>No basin was left for this one.</summary>
    static void Drip(SKCanvas c)
    {
        Shadow(c, 50);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 44, 1, side * 44, -18, 7, Wood);
        Box(c, -54, -26, 54, -16, plank, 2.6f);
        Shape(c, "-50,-26! -48,-38 -30,-44 20,-46 46,-40 52,-26!", Hex("#6B86A0"), 2.6f);
        Shape(c, "-54,-26! -56,-38 -44,-44 -30,-40 -28,-26!", Cream, 2.2f);
        Oval(c, 10, -39, 21, 6, Hex("#3F566C"), 1);
        // The drops grow as they fall. Their x of 10 is that of the wet patch and of the splashes
        // below, and the three have to move together.
        foreach (var (y, size) in ((float, float)[])[(-170, 4), (-132, 5), (-92, 6), (-60, 6)])
            Line(c, [10, y - size * 1.6f, 10, y + size], size * 1.2f, water, .7f, .1f);
        foreach (int side in (int[])[-1, 1])
            Line(c, [10 + side * 5, -46, 10 + side * 12, -54], 3, water, .6f, .2f);
    }

    /// <summary>The old ditch up there, with water in it again, and somebody who has come with it.</summary>
    static void FloodedDitch(SKCanvas c) => At(c, 28, -38, 1.345f, () =>
    {
        // The ground is drawn lopsided, from -260 to 218. Scaled by 1.345 and moved by 28 it
        // reaches from about -322 to 321, so it lies in the middle of its 690, with its lowest
        // point near y 2.
        Shape(c, "-260,30! -256,2! 214,-12! 218,15!", Hex("#8C8070"), 2.8f);
        Shape(c, "-244,24! -242,6! 202,-8! 204,10!", Hex("#7FA3AC"), 2);
        At(c, -16, 4, 1, () => Item(c, "fish", 0, 12, 34), 1, -6);
        // Water in the ditch's own colour, painted over the fish, so that its lower part looks
        // sunk.
        Fill(c, "-60,22 -40,12 -16,10 10,11 36,17! 20,19 -40,21", Hex("#7FA3AC").A(.9f));
        foreach (string ripple in (string[])["-220,16 -180,13 -150,14", "-110,10 -80,8 -60,9", "60,4 100,1 130,2", "-34,2 -16,-1 4,1", "150,5 170,3 188,4"])
            Line(c, ripple, 2, Cream.A(.8f), .3f, .4f);
    });

    /// <summary>Twelve; they don't stand still to be counted.</summary>
    static void Foals(SKCanvas c)
    {
        // From the last row to the first, so that nearer foals cover farther ones. Three rows of
        // four make the twelve. A foal is dark where i % 3 equals the row: two in front, one in
        // each row behind. One in each row gets right: true, the fourth, third and second from
        // front to back.
        for (int row = 2; row >= 0; row--)
            for (int i = 0; i < 4; i++)
                Animal(c, i % 3 == row ? "foal-dark" : "foal", -112 + i * 74 + (row == 1 ? 30 : 0) + 6 * Hash(i + row), -row * 38, .9f - row * .06f,
                    right: (i + row) % 4 == 3);
    }
}
