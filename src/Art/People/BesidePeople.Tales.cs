/*
 * Draws the props of single tales on a Skia canvas and lists them in one table, which pairs a name
 * and a size with a drawing method. The methods place things around x = 0, with the ground near y
 * = 0 and up negative, and what is painted later covers what came before, so the order of calls is
 * the order of depth. They keep no state of their own; a picture is changed through its numbers
 * alone. Some pictures are built from others: the scallion ridge serves three more scenes, and one
 * sack is stacked into a whole pile.
 */
using Songfeng.Art.Portraits;
using Songfeng.Art.Scenery;
using static Songfeng.Art.Places.Furniture;

namespace Songfeng.Art.People;

/// <summary>What somebody has built, mended, carried up or left behind in one tale.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// Width and Height must hold the drawing, so check them when a shape grows. The sail is the
    /// tightest: 350 on the longer side, stretched by 1.38, makes 483 of the 495 to each side, and
    /// its highest spray comes to about 238 of 240. Helpers that need more than a canvas, such as
    /// Trail and Dregs, are wrapped in a lambda to fit the delegate.
    /// </summary>
    static readonly (string Name, float Width, float Height, Action<SKCanvas> Draw)[] tales =
    [
        ("basket-of-shoes", 104, 92, BasketOfShoes), ("bean-basket", 124, 66, BeanBasket), ("bowl-on-iron", 126, 62, BowlOnIron),
        ("chopstick-gate", 140, 80, ChopstickGate), ("door-bed", 236, 95, DoorBed), ("dumpling-pot", 112, 95, DumplingPot),
        ("dyke-of-ducks", 390, 150, DykeOfDucks), ("furnace", 112, 95, Furnace), ("hands-in-mist", 330, 95, HandsInMist), ("kept-seat", 130, 95, KeptSeat),
        ("marked-pole", 84, 190, MarkedPole), ("new-plank", 230, 172, NewPlank), ("mudprints", 156, 52, static c => Trail(c, Sole, Hex("#7A5A3A"), (1.15f, 0))),
        ("pickle-jar", 96, 92, static c => Dregs(c, Hex("#7E9A62"))), ("pulse-table", 92, 76, PulseTable),
        ("sacks-to-plaque", 230, 250, SacksToPlaque), ("scallion-ridge", 156, 92, ScallionRidge), ("spread-sail", 990, 240, SpreadSail),
        ("sprouting-sacks", 150, 95, SproutingSacks), ("thick-book", 110, 84, ThickBook), ("tipped-bench", 150, 62, TippedBench),
        ("emptied-chest", 120, 95, EmptiedChest), ("raised-chest", 104, 112, RaisedChest), ("woodpile", 250, 150, Woodpile), ("frostprints", 210, 60, Frost),
        ("note-at-eaves", 150, 222, NoteAtEaves), ("horse-in-scallions", 330, 170, HorseInScallions),
        ("drying-book", 190, 172, DryingBook), ("shared-ridge", 260, 92, SharedRidge), ("visited-ridge", 250, 92, VisitedRidge),
    ];

    /// <summary>With a line for whoever comes back for them.</summary>
    static void BasketOfShoes(SKCanvas c)
    {
        Shadow(c, 40);
        foreach (var (x, turn) in ((float, float)[])[(-16, -14), (12, 8)])
            At(c, x, -18, 1, () => Item(c, "shoe", 0, 0, 50), 1, turn);
        // It comes after the shoes and before the note: the basket hides whatever of the shoes it
        // overlaps, and the note lies on top of both.
        Basket(c);
        At(c, 6, -30, 1, () =>
        {
            Shape(c, "-11,-15! 12,-13! 11,16! -12,14!", Hex("#F4E8C8"), 1.8f);
            // Three strokes stand for columns of writing. The one at x = 7 ends at 1 instead of 8,
            // as the last column of a letter does.
            foreach (float x in (float[])[-5, 1, 7])
                Line(c, [x, -9, x - 1, 8 - (x > 4 ? 7 : 0)], 2.2f, InkC, 0, .2f, (int)x);
        }, 1, -8);
    }

    /// <summary>The black ones to the black ones.</summary>
    static void BeanBasket(SKCanvas c)
    {
        Shadow(c, 52);
        Shape(c, "-54,-30! -46,-4 -38,1! 38,1! 46,-4 54,-30!", Hex("#B98A4E"), 2.6f);
        // The hoops narrow with the basket: the upper runs from -49 to 49, the lower from -45 to
        // 45, and both sag by 6 in the middle so that the side looks round.
        for (int row = 0; row < 2; row++)
            Line(c, [-49 + row * 4, -17 + row * 9, 0, -11 + row * 9, 49 - row * 4, -17 + row * 9], 2.4f, InkC.A(.45f), .05f, .05f, row);
        // A dark oval with a smaller one on it leaves the rim as a ring. The beans further down
        // get their outline in the same way.
        Oval(c, 0, -31, 56, 13, InkC);
        Oval(c, 0, -31.5f, 52, 10.5f, Hex("#8A6236"));
        for (int i = 0; i < 74; i++)
        {
            // A step of 2.4 radians is close to the golden angle, so the beans don't line up in
            // spokes. The square root spreads them evenly over the disc; without it they would
            // crowd in the middle.
            float turn = i * 2.4f, far = MathF.Sqrt(Hash(i * 3 + 1));
            // The last term heaps the beans: one in the middle (far = 0) lies at -39, while those
            // at the edge (far = 1) get no lift and circle around -34.
            float x = 46 * far * MathF.Cos(turn), y = -34 + 8 * far * MathF.Sin(turn) - 5 * (1 - far);
            Oval(c, x, y, 4.4f, 3.2f, InkC);
            Oval(c, x, y - .3f, 3.5f, 2.3f, i % 2 == 0 ? Hex("#3A3430") : Hex("#F2E8CE"));
        }
    }

    /// <summary>Beaten so thin that one sees oneself in it.</summary>
    static void BowlOnIron(SKCanvas c)
    {
        Oval(c, 2, 1, 58, 8, InkC.A(.28f), 4);
        Shape(c, "-58,-2! -44,-21! 50,-22! 58,-4! 0,2", Hex("#AEBBC0"), 2.4f);
        Fill(c, "-50,-5 -38,-18 -20,-19 -34,-4!", SKColors.White.A(.6f), 1.6f);
        Fill(c, "22,-20 36,-20 30,-4 14,-3!", SKColors.White.A(.45f), 1.6f);
        // The negative scale turns the bowl over below y = -9 and flattens it to about a third: a
        // point 40 above its foot lands at -9 + 13.6 = 4.6. Restore has to come before the real
        // bowl, or that would be mirrored too.
        c.Save(); // the same bowl once more, head down
        c.Translate(0, -9);
        c.Scale(1, -.34f);
        Item(c, "emptybowl", 0, 0, 42);
        c.Restore();
        // A thin veil of the iron's own colour over the place where the two bowls meet. It must
        // lie between them: over the reflection, under the bowl that stands there.
        Shape(c, "-22,-6! -19,-9! 19,-9! 22,-6! 0,-2", Hex("#AEBBC0").A(.7f), .1f);
        Item(c, "emptybowl", 0, -8, 44);
    }

    /// <summary>Beside somebody's pillow, as crooked as the one that he has in mind.</summary>
    static void ChopstickGate(SKCanvas c)
    {
        Shadow(c, 56);
        Shape(c, "-64,0! -66,-14 -56,-20 -22,-20 -16,-13 -18,0!", Hex("#E4DAC4"), 2.4f);
        Line(c, "-58,-5 -40,-8 -24,-5", 1.8f, InkC.A(.4f), .2f, .4f);
        // Two uprights, two long crosspieces and two short struts between them, with ends that
        // don't quite agree, which makes the gate crooked. Each is drawn twice, 6 wide in ink and
        // 3.4 wide in red-brown, which leaves an outline of 1.3 on either side.
        foreach (string stick in (string[])["8,0 5,-42", "50,0 53,-40", "-2,-38 62,-45", "2,-49 57,-54", "15,-43 16,-52", "42,-45 43,-53"])
        {
            Line(c, stick, 6, InkC, .02f, .1f);
            Line(c, stick, 3.4f, Hex("#B5683C"), .02f, .1f);
        }
        foreach (string door in (string[])["14,-2 12,-36", "20,-2 19,-36", "26,-2 26,-37", "34,-2 35,-38", "40,-2 42,-38", "46,-2 48,-38"])
            Line(c, door, 3.2f, Hex("#D9A66A"), .02f, .1f);
        // Two bars instead of one: the gap from 28 to 32 falls between the third and the fourth
        // stick, so that the six read as two leaves of a door.
        Line(c, "12,-21 28,-22", 3, InkC, 0, 0);
        Line(c, "32,-22 49,-21", 3, InkC, 0, 0);
    }

    /// <summary>Whoever has carried his door up here has a bed for four.</summary>
    static void DoorBed(SKCanvas c)
    {
        Shadow(c, 106);
        Shape(c, "-112,0! -98,-38! 98,-38! 112,0!", plank, 2.8f);
        for (int i = 0; i < 4; i++)
        {
            float x = -66 + i * 44;
            // A clip can only shrink until it is restored. Without Save and Restore for each
            // sleeper, the first one's strip (-126 to -6) and the last one's (6 to 126) would have
            // nothing in common, and the fourth man would vanish.
            c.Save();
            // The figures are set with their origin at y = 24, below the ground, so that only
            // their upper part shows above the bed. The clip cuts them off at -24, and the quilt
            // painted afterwards begins higher, at -40 to -32, and hides the cut.
            c.ClipRect(new(x - 60, -110, x + 60, -24));
            // The arguments come from i alone: (3, false, 34), (8, true, 45), (13, false, 56),
            // (18, true, 67). Changing these formulas changes who lies there.
            var who = Body.Bareheaded(RandomLook.Create(i * 5 + 3, i % 2 == 1, 34 + i * 11));
            At(c, x, 24, .78f, () => new Body(c, who, StandingPoses.All["stand"] with { Feels = Feeling.Asleep }, looksRight: false).Paint());
            c.Restore();
        }
        Shape(c, "-94,-32! -92,-38 -44,-40 0,-36 44,-40 92,-38 94,-32! 100,-6 92,-2 -92,-2 -100,-6", Hex("#6B86A0"), 2.6f);
        Line(c, "-93,-32 -44,-35 0,-31 44,-35 93,-32", 5, Hex("#F8F1DF"), .02f, .02f);
        // Two rows of eight: the remainder gives the column, the whole division the row. So i = 9
        // is the second of the lower row, at x = -60, y = -9.
        for (int i = 0; i < 16; i++)
            At(c, -84 + i % 8 * 24, -20 + i / 8 * 11, 1, () => Shape(c, "-3,0! 0,-3! 3,0! 0,3!", Hex("#F3E7CB"), 1));
    }

    /// <summary>They have just come up.</summary>
    static void DumplingPot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        Oval(c, 0, -44, 43, 6.4f, Hex("#DDE2D6"));
        // Each pair is the middle of one dumpling, which reaches 8 to either side. The outermost,
        // at 32, ends at 40 and so stays within the water, whose half width is 43.
        foreach (var (x, y) in ((float, float)[])[(-28, -46), (-12, -49), (6, -46), (22, -49), (-20, -42), (14, -41), (32, -44), (-2, -43)])
        {
            Shape(c, P($"{x - 8},{y + 2} {x - 5},{y - 5} {x + 5},{y - 5} {x + 8},{y + 2}! {x},{y + 3.6f}"), Hex("#FBF6E8"), 1.7f);
            Line(c, [x - 5, y - 3, x, y - 4.4f, x + 5, y - 3], 1.2f, InkC.A(.45f), .1f, .2f, (int)x);
        }
        Steam(c, -56);
    }

    /// <summary>Its upper rows are new. Eleven go over it first.</summary>
    static void DykeOfDucks(SKCanvas c)
    {
        Shadow(c, 176);
        // The ducks come before the wall and stand at -88, while its top is at -92: the wall
        // covers the lowest 4 of them, so that they seem to walk along behind its edge.
        for (int i = 0; i < 11; i++)
            Animals.Animal(c, "duck", -160 + i * 32, -88, .5f);
        Shape(c, "-188,0! -180,-92! 180,-92! 188,0!", Hex("#9B9C94"), 3);
        // A row rises by 15 and its stones are 13 high, which leaves 2 for the joint. The sixth
        // row ends at -90, just under the top of the wall; rows 3 to 5 get the paler stone.
        for (int row = 0; row < 6; row++)
        {
            float y = -2 - row * 15;
            var stone = row > 2 ? Hex("#C3B69A") : Hex("#8F928C");
            for (int i = 0; i < 11; i++)
            {
                // Odd rows shift by 18, about half a stone, so that the joints don't run through,
                // and 1.4 a row follows the slope of the wall. The right end is cut to the same
                // slope: in row 1 the tenth stone starts at 164.9 and is cut at 182.6, and the
                // eleventh would start at 201.4 and is left out by the test below.
                float x = -183 + i * 36.5f + row % 2 * 18 + row * 1.4f, end = MathF.Min(x + 34, 184 - row * 1.4f);
                if (end > x + 6)
                    Shape(c, P($"{x},{y}! {x},{y - 13}! {end},{y - 13}! {end},{y}!"), Mix(stone, InkC, .12f * Hash(i * 7 + row)), 1.7f);
            }
        }
        // This line runs along the joint between the third row, which ends at -45, and the fourth,
        // which begins at -47. If the height of a row changes, it has to move along.
        Line(c, "-185,-44 -60,-46 80,-44 184,-46", 4.4f, Hex("#5E4A38").A(.7f), .02f, .02f);
    }

    /// <summary>Whoever works at it looks nowhere else.</summary>
    static void Furnace(SKCanvas c)
    {
        // The glow has to come first: the furnace covers its middle, and only what reaches past
        // the walls remains to be seen.
        Oval(c, 0, -26, 50, 32, Hex("#FFB45A").A(.35f), 8);
        Shadow(c, 46);
        Shape(c, "-46,0! -44,-46 -34,-66 -14,-74! 14,-74! 34,-66 44,-46 46,0!", Hex("#7C726A"), 2.8f);
        foreach (string seam in (string[])["-45,-24 -28,-24", "28,-24 45,-24", "-42,-48 -24,-52", "24,-52 42,-48", "-6,-74 -7,-60", "10,-74 11,-61"])
            Line(c, seam, 2, InkC.A(.5f), .05f, .05f);
        Shape(c, "-25,0! -25,-30 -14,-48 0,-52 14,-48 25,-30 25,0!", Hex("#3A241C"), 2.4f);
        Fill(c, "-20,0! -21,-20 -14,-26 -12,-38 -2,-28 4,-44 9,-28 17,-30 20,-16 20,0!", Hex("#E0642C"), 1);
        Fill(c, "-12,0! -13,-14 -5,-18 0,-30 6,-17 13,-14 12,0!", Hex("#FFD98A"), 1);
        // Painted last, because it lies across fire and wall alike: it starts in the flames at x =
        // 12 and ends outside, beyond the wall at 46.
        Line(c, "12,-6 40,-12 62,-16", 8, InkC, .05f, .1f); // the iron that he means
        Line(c, "12,-6 40,-12 62,-16", 5, Hex("#F08A3C"), .05f, .1f);
    }

    /// <summary>Somebody holds the other end. More of him can't be seen.</summary>
    static void HandsInMist(SKCanvas c)
    {
        Oval(c, -30, 1, 88, 7, InkC.A(.22f), 4);
        foreach (float y in (float[])[-46, -34])
            Shape(c, P($"-126,{y - 10}! 16,{y - 13}! 16,{y - 2}! -126,{y + 1}!"), y < -40 ? plank : Mix(plank, Wood, .25f), 2.4f);
        var skin = Hex("#DDB48E");
        // The sleeve is painted before the hand, so that the wrist lies over the cuff. Both hands
        // come after the boards and so grip the ends at x = 16.
        foreach (var (x, y) in ((float, float)[])[(0, -58), (14, -35)])
            At(c, x, y, 1.2f, () =>
            {
                Shape(c, "10,-10! 40,-18 62,-16! 64,12! 42,12 12,8!", Hex("#7C8A8E"), 2.2f);
                Shape(c, "14,-8! 2,-10 -12,-6 -14,2 -10,10 2,11 14,7!", skin, 2);
                foreach (float finger in (float[])[-4, 1, 6])
                    Line(c, [-13, finger, -3, finger - 1], 1.6f, InkC.A(.7f), .1f, .3f, (int)finger);
            });
        // The mist must come last, for it hides where the sleeves stop, at about 77 and 91. Its
        // ovals begin at 40 or further right, so the hands, which end near 31, stay clear.
        foreach (var (x, y, far) in ((float, float, float)[])
                 [(66, -44, 26), (88, -30, 34), (112, -46, 26), (84, -64, 18), (60, -8, 20), (104, -10, 18), (128, -28, 16)])
            Oval(c, x, y, far, far * .62f, Hex("#F6F3EA").A(.8f), 8);
    }

    /// <summary>Nobody has asked him to put a bowl there.</summary>
    static void KeptSeat(SKCanvas c)
    {
        Shadow(c, 46);
        Item(c, "stool", -14, 3, 84);
        Item(c, "ricebowl", 34, 5, 38);
        foreach (float x in (float[])[26, 36, 46])
            Line(c, [x, -36, x - 4, -44, x + 3, -51, x - 1, -59], 3.4f, Cream.A(.9f), .3f, .6f);
    }

    /// <summary>Three bricks fit between the marks.</summary>
    static void MarkedPole(SKCanvas c)
    {
        Oval(c, 4, 1, 18, 4, InkC.A(.3f), 3);
        Line(c, "0,2 1,-80 -1,-172", 12, InkC, 0, 0);
        Line(c, "0,2 1,-80 -1,-172", 8.4f, Hex("#8DA566"), 0, 0);
        foreach (float y in (float[])[-30, -66, -150])
            Line(c, [-6, y, 0, y + 2, 6, y], 2.4f, InkC, 0, 0);
        // A small pointer touches the pole at the height y, and the word stands on a label to the
        // right of it, centred on the same height. Moving y moves all three parts together.
        foreach (var (y, word) in ((float, string)[])[(-134, "水"), (-96, "堤")])
        {
            Shape(c, P($"-7,{y - 3}! 2,{y}! -7,{y + 3}!"), Hex("#F2E4BE"), 1.6f);
            Shape(c, P($"9,{y - 12}! 33,{y - 12}! 33,{y + 12}! 9,{y + 12}!"), Hex("#F4E8C8"), 1.6f);
            Letters.Write(c, word, 21, y + 7, 19, InkC, SKTextAlign.Center, bold: true);
        }
        // The red thread goes round the pole just above the note, whose upper edge lies at about
        // -50. Move one and the other has to follow.
        Line(c, "-5,-52 0,-49 6,-52", 3.4f, Red, 0, 0);
        At(c, 16, -36, 1, () =>
        {
            Shape(c, "-11,-14! 11,-13! 12,14! -10,15!", Hex("#F4E8C8"), 1.8f);
            foreach (float x in (float[])[-5, 1, 7])
                Line(c, [x, -8, x, 8 - (x > 4 ? 6 : 0)], 2.2f, InkC, 0, .2f, (int)x);
        }, 1, 7);
    }

    /// <summary>From one half of a bridge to the other. Whoever has laid it left nothing but his hands.</summary>
    static void NewPlank(SKCanvas c)
    {
        // There is no shadow, since the board lies far above y = 0. The upper face comes first,
        // then the darker front edge, and the hands are pressed over both.
        Shape(c, "-108,-128! -104,-144! 104,-146! 108,-130!", plank, 2.6f);
        Shape(c, "-108,-128! 108,-130! 108,-119! -108,-117!", Mix(plank, Wood, .35f), 2.6f);
        At(c, 0, -122, .9f, () => Palms(c, -34, 34));
    }

    /// <summary>For a wrist, and three fingers on it.</summary>
    static void PulseTable(SKCanvas c)
    {
        Shadow(c, 34);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 26, 1, side * 24, -44, 7, Wood);
        // The top is painted after the legs and covers their ends, which reach up to -44. The
        // cushion stands on its upper edge at -50.
        Box(c, -38, -50, 38, -42, plank, 2.4f);
        Shape(c, "-22,-50! -26,-56 -20,-62 0,-63 20,-62 26,-56 22,-50!", Hex("#B5564A"), 2.2f);
        Line(c, "-19,-55 0,-57 19,-55", 2, Hex("#F3D58A"), .1f, .1f);
    }

    /// <summary>Others lie on it.</summary>
    static void StackedSack(SKCanvas c, int seed)
    {
        // The foot is at y = 0 and the top at -32, so that whoever stacks them sets only the foot.
        // The seed decides nothing but the shade between two colours of sacking.
        Shape(c, "-25,-1! -28,-18 -20,-32 20,-32 28,-18 25,-1! 0,2", Mix(Hex("#D2BC8C"), Hex("#B79B62"), Hash(seed)), 2.4f);
        Letters.Write(c, "米", 0, -9, 18, InkC, SKTextAlign.Center, bold: true);
    }

    /// <summary>As high as that, and as straight as that.</summary>
    static void SacksToPlaque(SKCanvas c)
    {
        Shadow(c, 86);
        Beam(c, 106, 1, 106, -236, 8, Wood); // it hangs there until there is room again
        Beam(c, 112, -231, 52, -232, 7, Wood);
        // Rows 0 to 2 have three sacks and rows 3 to 5 two, fifteen in all. A step of 31 lets each
        // row sink 1 into the one below, whose sacks are 32 high. Each row is also pushed further
        // right and turned a little more; the top one is turned by 2 + 5 * 1.6 = 10, just as the
        // plaque is, and ends at about its middle, -186. Change the pile and the plaque together.
        for (int row = 0; row < 6; row++)
            for (int i = 0; i < 3 - row / 3; i++)
                At(c, -48 + i * 46 + row % 2 * 13 + row * 6.4f, -row * 31, 1, () => StackedSack(c, i * 3 + row * 5), 1, 2 + row * 1.6f);
        At(c, 76, -186, 1, () =>
        {
            foreach (int side in (int[])[-1, 1])
                Line(c, [side * 20, -20, side * 10, -46], 2.4f, Red, 0, 0);
            Shape(c, "-32,-20! 32,-20! 32,20! -32,20!", Hex("#2D2622"), 2.4f);
            // The path that Sp makes is disposable, so it is released as soon as the frame has
            // been drawn.
            using (var frame = Sp("-27,-15! 27,-15! 27,15! -27,15!", closed: true))
                Outline(c, frame, 2.4f, Gold, 2, .3f);
            Letters.Write(c, "正堂", 0, 8, 22, Gold, SKTextAlign.Center, bold: true);
        }, 1, 10);
    }

    /// <summary>Half of them lean to one side, half to the other.</summary>
    static void ScallionRidge(SKCanvas c)
    {
        Oval(c, 0, 0, 72, 8, InkC.A(.24f), 4);
        Shape(c, "-74,1! -62,-13 -28,-18 28,-18 62,-13 74,1! 0,5", Hex("#8E6B45"), 2.6f);
        for (int i = 0; i < 8; i++)
        {
            // The first four plants get lean -1 and the others 1, and every sideways step is
            // multiplied by it. So one set of numbers draws both halves, falling away from the
            // middle.
            float x = -53 + i * 15, lean = i < 4 ? -1 : 1, high = 40 + 12 * Hash(i * 3);
            Line(c, [x, -12, x + lean * 3, -26], 5.4f, InkC, 0, 0, i);
            Line(c, [x, -12, x + lean * 3, -26], 3.4f, Hex("#F4F1E2"), 0, 0, i);
            foreach (float leaf in (float[])[.5f, 1, 1.5f])
            {
                // A larger leaf factor reaches further out and ends lower. With high = 40 the
                // innermost blade (.5) ends 18.5 to the side at -68, the outermost (1.5) 31.5 to
                // the side at -60. That last one also gets the darker green.
                float[] blade = [x + lean * 3, -24, x + lean * (8 + 5 * leaf), -24 - high * .6f,
                    x + lean * (12 + 13 * leaf), -22 - high * (1.25f - .2f * leaf)];
                Line(c, blade, 5, InkC, .1f, .6f, i);
                Line(c, blade, 3, leaf > 1 ? Hex("#5E8560") : Hex("#7EA25A"), .1f, .6f, i);
            }
        }
        for (int i = 0; i < 9; i++)
            Line(c, [-60 + i * 14, -4 - 4 * Hash(i), -54 + i * 14, -5], 2.4f, InkC.A(.35f), .2f, .4f, i);
    }

    /// <summary>It stands where it has always stood; the ridges are new.</summary>
    static void HorseInScallions(SKCanvas c)
    {
        // The horse comes first, so that the ridges hide its hooves where they overlap. A ridge is
        // 74 to either side of its middle, and at 78 the two leave a gap of 8 between them.
        Animals.Animal(c, "horse", 0, -6);
        foreach (int side in (int[])[-1, 1])
            At(c, side * 78, 0, 1, () => ScallionRidge(c));
    }

    /// <summary>What one eats from there is bitter, and what the other eats sweet.</summary>
    static void SharedRidge(SKCanvas c)
    {
        ScallionRidge(c);
        // The bowls stand beyond the end of the ridge, which stops at 74, so neither is lost among
        // the leaves.
        foreach (float x in (float[])[86, 113])
            Item(c, "emptybowl", x, 5, 25);
    }

    /// <summary>Somebody has come and gone again, and has stood there for a while.</summary>
    static void VisitedRidge(SKCanvas c)
    {
        // Smaller and set back by 10, which leaves bare ground in front for the footprints.
        At(c, 0, -10, .9f, () => ScallionRidge(c));
        foreach (int side in (int[])[-1, 1])
        {
            // Four prints lead off to either side, at 30, 53, 76 and 99, and their y changes
            // between 3 and 12 as left and right foot do. The pair at -6 and 6, side by side, is
            // where somebody stood still.
            for (int i = 0; i < 4; i++)
                Print(c, side * (30 + i * 23), 3 + i % 2 * 9, .84f, 80);
            Print(c, side * 6, 6, .9f, 0);
        }
    }

    /// <summary>Open over a rope, as one hangs up a shirt.</summary>
    static void DryingBook(SKCanvas c)
    {
        Shadow(c, 70);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 76, 2, side * 73, -150, 7, Wood);
        const string rope = "-74,-140 -36,-131 0,-128 36,-131 74,-140";
        Line(c, rope, 4.4f, InkC, 0, 0);
        Line(c, rope, 2.4f, Straw, 0, 0);
        // The origin of the book is the lowest point of the rope, and it is painted over the rope,
        // so that it seems to hang across it. Everything inside is enlarged by 1.5: its lowest
        // edge, at 40, comes to -129 + 60 = -69, and the drops begin right below that.
        At(c, 0, -129, 1.5f, () =>
        {
            Shape(c, "-25,4! 24,5! 25,40! -23,39!", Hex("#F4E8C8"), 2); // the pages behind
            Shape(c, "-28,-2! 0,-4 27,-1! 29,33! -26,32!", Hex("#48617A"), 2.2f);
            Shape(c, "-9,5! 11,6! 11,27! -9,26!", Hex("#F4E8C8"), 1.4f);
            foreach (float x in (float[])[-3, 4])
                Line(c, [x, 10, x, 21], 2, InkC, 0, .2f, (int)x);
            Line(c, "-24,3 25,4", 1.4f, Cream.A(.8f), 0, 0);
        });
        foreach (var (x, y) in ((float, float)[])[(-22, -56), (6, -42), (26, -60)])
        {
            Line(c, [x, y - 6, x, y + 3], 5.4f, InkC, .7f, .1f);
            Line(c, [x, y - 5, x, y + 2], 3.4f, water, .7f, .1f);
        }
    }

    /// <summary>Room for a whole dyke of people, and not a drop comes through.</summary>
    static void SpreadSail(SKCanvas c)
    {
        // This widens all that follows, strokes and patches too, but leaves heights alone. The x
        // values below are therefore those before stretching: the post at 328 stands at about 453.
        c.Scale(1.38f, 1); // from one end of the row to the other
        // The outer posts lean inwards by 3 in a hundred. All three are painted before the sail,
        // which covers their heads; the middle one is taller because the sail is highest there.
        foreach (float x in (float[])[-328, 0, 328])
            Beam(c, x, 2, x * .97f, x == 0 ? -206 : -172, 8, Wood);
        Shape(c, "-350,-148! -250,-192 -110,-216 0,-222 110,-216 250,-192 350,-150! 290,-159 232,-151! 174,-163 116,-154! 58,-165 0,-156!"
            + " -58,-165 -116,-154! -174,-163 -232,-151! -290,-160", canvas, 3);
        // Each rib runs from the lower edge to the upper one, and its last number follows the
        // curve of the sail. For the first entry, at 0, both sides fall on the same line.
        foreach (var (foot, middle, top, high) in ((float, float, float, float)[])[(0, 0, 0, 222), (116, 108, 92, 217), (232, 214, 184, 204)])
            foreach (int side in (int[])[-1, 1])
                Line(c, [side * foot, -154, side * middle, -186, side * top, -high], 4, Mix(Wood, Straw, .3f), .02f, .02f);
        foreach (var (x, y) in ((float, float)[])[(-154, -184), (-50, -190), (60, -194), (160, -180), (262, -168)]) // mended for eleven years
            Shape(c, P($"{x - 11},{y - 8}! {x + 11},{y - 9}! {x + 12},{y + 8}! {x - 12},{y + 9}!"), Mix(canvas, Straw, .55f), 1.7f);
        At(c, -286, -168, 1.3f, () =>
        {
            Shape(c, "-9,0 -3,-5 5,-3! 11,-7! 10,0 11,7! 5,3! -3,5", Red, 1.4f);
            Spot(c, -5, -1, 1.2f, Cream);
        }, 1, -20);
        for (int i = 0; i < 40; i++) // what the wave has thrown
        {
            // The parabola follows the upper edge of the sail: -222 in the middle and about -162
            // at x = 330. If the sail gets another shape, this has to change with it, or the spray
            // will hang in the air or lie on the cloth. The sign of x throws the drops outwards.
            float x = -330 + 660 * Hash(i * 3 + 1), top = -222 + 66 * MathF.Pow(MathF.Abs(x) / 345, 2);
            Line(c, [x, top - 3, x + (x < 0 ? -7 : 7), top - 9 - 7 * Hash(i)], 3.2f, Hex("#EAF3F2"), .5f, .2f, i);
        }
    }

    /// <summary>It grows, only not where it was to grow.</summary>
    static void SproutingSacks(SKCanvas c)
    {
        Shadow(c, 64);
        foreach (var (x, y, size) in ((float, float, float)[])[(-36, -2, 1), (36, 0, 1.06f)])
            At(c, x, y, size, () =>
            {
                // The shoots start at -48 and are painted before the sack, so that its wavy mouth
                // hides their roots. Even ones bend to the left and odd ones to the right, which
                // keeps the row from looking combed.
                for (int i = 0; i < 13; i++)
                {
                    float at = -25 + i * 4.2f;
                    Line(c, [at, -48, at + (i % 2 == 0 ? -1.4f : 1.4f), -60, at + (i % 2 == 0 ? -3 : 3), -74], 4, InkC, .05f, .6f, i);
                    Line(c, [at, -48, at + (i % 2 == 0 ? -1.4f : 1.4f), -60, at + (i % 2 == 0 ? -3 : 3), -74], 2.6f, Hex("#7FA552"), .05f, .6f, i);
                }
                Shape(c, "-30,0! -33,-24 -28,-50! -16,-46 0,-50 16,-46 28,-51! 33,-24 30,0! 0,3", Hex("#D2BC8C"), 2.6f);
                Line(c, "-28,-44 -14,-41 2,-44 16,-41 28,-45", 2.4f, InkC.A(.45f), .05f, .05f);
                Letters.Write(c, "麦", 0, -12, 25, InkC, SKTextAlign.Center, bold: true);
            });
    }

    /// <summary>Three in one; without the stone it stands open.</summary>
    static void ThickBook(SKCanvas c)
    {
        Shadow(c, 46);
        // From the bottom upwards, 15 apart, so that each volume covers the upper edge of the one
        // beneath. The pile ends at about -45, where the cords stop and the stone begins.
        foreach (var (y, turn, cover) in ((float, float, SKColor)[])[(0, 0, Hex("#48617A")), (-15, -3, Hex("#5C7A68")), (-30, 2, Hex("#8E5A34"))])
            At(c, 0, y, 1, () =>
            {
                Shape(c, "-44,0! -46,-14! 42,-15! 45,-1!", cover, 2.2f);
                Shape(c, "-40,-2! 47,-4! 46,-12! -41,-11!", Hex("#F3E7CB"), 1.7f);
                Line(c, "-36,-7 4,-8 44,-8", 1.3f, InkC.A(.5f), .05f, .05f);
            }, 1, turn);
        foreach (float x in (float[])[-36, -30])
            Line(c, [x, -1, x - 2, -24, x, -45], 2, Red, 0, 0);
        Shape(c, "-27,-45! -31,-56 -20,-67 6,-70 26,-62 29,-50 25,-45!", Pigments.Stone, 2.6f);
        Fill(c, "-22,-56 -8,-65 8,-66 2,-60 -14,-54", SKColors.White.A(.4f), 2);
    }

    /// <summary>Somebody has got up from its other end.</summary>
    static void TippedBench(SKCanvas c) => At(c, 0, 0, 1, () =>
    {
        Shadow(c, 60);
        // The legs come before the board, which covers where they join it. The left one reaches
        // the ground, while the right one ends at -24, in the air, since the board climbs from -4
        // to -50.
        foreach (var (x, y) in ((float, float)[])[(-48, -14), (46, -44)])
            Beam(c, x, y + 2, x + 10, y + 20, 7, Wood);
        Line(c, "-68,-4 0,-26 68,-50", 14, InkC, 0, 0);
        Line(c, "-68,-4 0,-26 68,-50", 9.4f, plank, 0, 0);
    });
}
