/*
 * Paints small scenes of buildings and plots, one painter to a string key, on a Skia canvas.
 * Coordinates centre on x = 0 with the ground near y = 0, and height is negative because y grows
 * downward. Whatever is drawn later covers what came before, so the order of calls decides what
 * stands in front; nearly all scenes lay their ground first. Most parts come from the shared
 * figures, with At moving and scaling the origin for a group of them. Pens and fields go through
 * helpers that take what differs as an argument. Scatter is reckoned from loop indices through
 * Hash, with no random generator here.
 */
namespace Songfeng.Art.Places;

using static Songfeng.Art.Scenery.Figures;

/// <summary>What a school builds, and what lies on its land before.</summary>
static class SchoolPlaces
{
    /// <summary>
    /// Built once, when the class is first used, but a painter's body runs only when somebody calls
    /// it, so snow, season and manner are read from the canvas at that moment. The entries are set
    /// by index: a key written twice would not throw, the later painter would silently replace the
    /// earlier.
    /// </summary>
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["mainhall"] = c =>
        {
            Ground(c, Earth);
            Planted.Pine(c, -84, 0, .52f, 3);
            Hall(c, 122, 34, 5, sign: "正堂");
            Planted.Leafy(c, 82, 2, .5f, Spring, 4);
        },
        ["gate"] = c =>
        {
            Ground(c, Earth);
            Planted.Pine(c, -80, 2, .6f, 5);
            Planted.Pine(c, 84, 3, .5f, 7);
            foreach (float x in (float[])[-44, -18, 18, 44])
            {
                // The manner may name its own wood for the posts; where that is null they are red.
                // The foot stone follows its post, so it covers the post's lower end and reaches 7
                // to either side.
                Beam(c, x, 0, x, -58, 9, c.Told.Manner.Wood ?? Red);
                Line(c, [x - 7, 0, x + 7, 0], 7, Hex("#8C8676"), 0, 0);
            }
            Line(c, "-50,-44 50,-44", 6, Wood, 0, 0);
            Roof(c, 40, -60, 16, RoofTile, 3);
            Roof(c, 36, -46, 13, RoofTile, 4);
            // At moves the origin, so both side roofs use the same numbers and sit evenly at -33
            // and 33. Only the last argument differs between them.
            At(c, -33, 0, 1, () => Roof(c, 26, -46, 13, RoofTile, 5));
            At(c, 33, 0, 1, () => Roof(c, 26, -46, 13, RoofTile, 6));
            // The cord starts on the crossbeam at y = -44 and ends at -38, where the lantern
            // begins: centre -33, half height 5.4, top -38.4.
            foreach (float x in (float[])[-31, 31])
            {
                Line(c, [x, -44, x, -38], 1.6f, InkC, 0, 0);
                Oval(c, x, -33, 4.4f, 5.4f, Red);
                // The light is registered apart from the painted oval, as a box around the same
                // centre: for x = 31 it runs from 27 to 35 and from -38 to -28. Whoever moves the
                // lantern must move this too.
                Fronts.Lights.Add(c, x - 4, -38, x + 4, -28, "#A8742E", round: true);
            }
        },
        ["training"] = c =>
        {
            Ground(c, Hex("#CDB98F"), 112);
            Shape(c, "-72,0! -56,-20! 58,-20! 76,0!", Hex("#BFB29A"), 2.4f);
            Line(c, "-64,-9 68,-9", 1.6f, InkC.A(.5f));
            // The joints stand 20 apart at the back edge and 25 at the front, which makes the
            // platform seem to come forward. The first runs from x = -28 to -36, the last from 32
            // to 39.
            for (int i = 0; i < 4; i++)
                Line(c, [-28 + i * 20, -20, -36 + i * 25, 0], 1.6f, InkC.A(.4f));
            Rack(c, -70, -16);
            Flag(c, 66, -14, 74, "武", Red);
            Swordsman(c, -12, -6, .58f, Hex("#48617A"));
            Swordsman(c, 28, -7, .55f, Hex("#A9825A"), flip: true);
            Planted.Leafy(c, 96, 4, .46f, Olive, 6);
        },
        ["library"] = c =>
        {
            Ground(c, Grass);
            Bamboo(c, -74, 2, .58f, 4, 3);
            // Both storeys sit inside one At, so they shift by 4 together.
            At(c, 4, 0, 1, () =>
            {
                Hall(c, 92, 32, 3);
                // The upper storey is drawn second, over the roof of the lower, and its scale
                // applies on top of the outer one: 78 at .8 comes to 62.4 against 92 below.
                At(c, 0, -49, .8f, () => Hall(c, 78, 26, 3, steps: false, open: false));
            });
            Planted.Leafy(c, 78, 2, .5f, Spring, 3);
        },
        ["kitchen"] = c =>
        {
            Ground(c, Earth);
            Hall(c, 96, 34, 3, tile: Hex("#8A7A5A"));
            Chimney(c, 34, Hex("#8C8C88"));
            Jar(c, 66, 2, 9);
            Jar(c, 82, 4, 7);
            Item(c, "wood", -74, 12, 34);
        },
        ["dispensary"] = c =>
        {
            Ground(c, Grass);
            At(c, -6, 0, 1, () => Hall(c, 88, 34, 3, pillar: Hex("#5E6B48"), tile: Thatch));
            Flag(c, 52, 0, 66, "药", Hex("#4E7A58"));
            // The remainder is taken before the product, so the herbs stand at y = 4, 8, 4, 8
            // while x goes 62, 73, 84, 95, a zigzag instead of a row.
            for (int i = 0; i < 4; i++)
                Item(c, "herb", 62 + i * 11, 4 + i % 2 * 4, 26);
            Planted.Leafy(c, -78, 3, .5f, Spring, 9);
        },
        ["clinic"] = c =>
        {
            Ground(c, Earth);
            Planted.Leafy(c, -80, 2, .5f, Spring, 7);
            Hall(c, 100, 34, 3, pillar: Hex("#48617A"), sign: "医馆");
            Flag(c, 64, -2, 70, "医", Hex("#48617A"));
            Item(c, "gourd", 84, 6, 30);
        },
        ["smithy"] = c =>
        {
            Ground(c, Hex("#B7A58C"));
            Hall(c, 98, 34, 3, pillar: Hex("#54443A"), tile: Hex("#5A5048"));
            // The glow comes after the hall so that it falls on the front and is not painted over.
            Glow(c, 0, -16, 30);
            Fill(c, "58,0! 62,-12! 54,-20! 84,-20! 78,-12! 82,0!", Hex("#4C5054"));
            Line(c, "54,-20 90,-21", 4, InkC, 0, .3f);
            Line(c, "70,-24 84,-40", 4, Wood, 0, 0);
            Line(c, "78,-44 90,-34", 8, Hex("#6E767A"), 0, 0);
            // Height reads Hash at i + 3 and not at i. With the same value for both, every spark
            // would lie on one slanting line, as far up as it is to the right.
            for (int i = 0; i < 9; i++)
                Spot(c, 66 + 26 * Hash(i), -30 - 26 * Hash(i + 3), 1.5f, Hex("#E0642C"));
            Chimney(c, -34, Hex("#5A5652"));
        },
        ["farm"] = static c => Farm(c, isSown: true), ["barefarm"] = static c => Farm(c, isSown: false),
        ["forest"] = c =>
        {
            Ground(c, Grass, 110);
            PineTree(c, -66, -4, .62f, 3);
            LeafTree(c, -30, -8, .6f, Spring, 5);
            PineTree(c, 78, -2, .6f, 8);
            Shed(c, 24, 26, Thatch);
            Item(c, "wood", 46, 12, 36);
            Item(c, "axe", -52, 10, 24);
        },
        ["mine"] = c =>
        {
            // The mountain goes before the ground, so the ground covers its foot; the other way
            // round the slope would stand on top of the yard.
            Mountain(c, -104, 104, 6, "-30,98,74 44,76,62", Hex("#7C8488"), Hex("#B8AB92"), .95f, 13, 0, .6f);
            Ground(c, Hex("#B9A88C"), 100);
            // First the dark hole, then the timber: the props run along its sides at x = -28 and
            // 20, and the lintel crosses near its top, so its edges disappear beneath the wood.
            Fill(c, "-28,4! -28,-26 -12,-42 4,-42 20,-26 20,4!", Hex("#2B2520"));
            Beam(c, -28, 4, -28, -36, 7, Wood);
            Beam(c, 20, 4, 20, -36, 7, Wood);
            Beam(c, -36, -37, 28, -37, 8, Wood);
            Line(c, "-14,8 30,8", 2.2f, InkC, 0, 0);
            Fill(c, "36,4! 32,-16! 68,-16! 64,4!", Wood);
            Line(c, "32,-16 68,-16", 3, InkC, 0, 0);
            Spot(c, 42, 5, 5, InkC);
            Spot(c, 58, 5, 5, InkC);
            // The ore comes last and sits around y = -16, the cart's rim, so that it seems heaped
            // above the edge.
            foreach (var (x, y) in ((float, float)[])[(40, -15), (50, -18), (60, -15)])
                Rock(c, x, y, .17f, 2, Hex("#D98A3C"));
        },
        ["stable"] = c => Pen(c, () => Horse(c, 46, 2, Hex("#8A5336"))),
        ["stable-羊圈"] = c => Pen(c, () =>
        {
            // These numbers count from the middle of the whole plot and not from the shed, because
            // Pen calls back outside its own At. The second sheep stands lower and is drawn later,
            // so it is the nearer one.
            Animal(c, "sheep", 34, 0, .46f);
            Animal(c, "sheep", 70, 5, .46f, right: true);
        }),
        ["stable-骆驼圈"] = c => Pen(c, () => Animal(c, "camel", 50, 4, .46f)),
        ["stable-拴驴桩"] = c => Pen(c, () => Animal(c, "donkey", 48, 4, .46f)),
        ["stable-马槽"] = c => Pen(c, () => At(c, 46, 2, .62f, () => Fronts.LandFronts.Trough(c, 0))), // there is no horse
        ["wineworkshop"] = c =>
        {
            Ground(c, Earth);
            At(c, -8, 0, 1, () => Hall(c, 94, 34, 3));
            Flag(c, 50, -2, 72, "酒", Red);
            Jar(c, 62, 4, 10);
            Jar(c, 84, 5, 10);
            // This jar stands between the two before it and lower than both, so it has to be drawn
            // after them to stand in front.
            Jar(c, 73, 8, 9);
            Jar(c, -72, 4, 10);
            Planted.Leafy(c, -90, 0, .45f, Olive, 6);
        },
        ["house"] = c =>
        {
            Ground(c, Grass);
            At(c, -22, 0, .92f, () => Hall(c, 78, 32, 3, steps: false));
            At(c, 48, 2, .78f, () => Hall(c, 66, 30, 3, steps: false, tile: Hex("#6B665C")));
            Planted.Leafy(c, -82, 2, .52f, Spring, 5);
            Fence(c, 78, 104, 6);
        },
        ["storage"] = c =>
        {
            Ground(c, Earth);
            Hall(c, 104, 36, 3, pillar: Hex("#54443A"), open: false, sign: "库房");
            // The third sack is at y = -14, more than 20 above the others, and is drawn last: it
            // lies on top of the two, not behind them.
            foreach (var (x, y) in ((float, float)[])[(70, 8), (92, 10), (80, -14)])
                Item(c, "grain", x, y, 30);
            Item(c, "chest", -76, 10, 32);
        },
        ["classroom"] = c =>
        {
            Ground(c, Grass);
            Bamboo(c, 78, 2, .56f, 4, 6);
            At(c, -6, 0, 1, () => Hall(c, 112, 32, 5, pillar: Hex("#5E6B48"), sign: "书斋"));
            Planted.Leafy(c, -86, 3, .46f, Hex("#8FA86A"), 3);
            Item(c, "book_classic", 62, 10, 24);
        },
        ["quietroom"] = c =>
        {
            Ground(c, Grass);
            Bamboo(c, -66, 0, .66f, 5, 2);
            Bamboo(c, 66, 0, .6f, 5, 9);
            At(c, 0, 0, .92f, () => Hall(c, 64, 32, 3, pillar: Hex("#5E6B48"), tile: Thatch, open: false));
            Rock(c, 46, 8, .3f, 5);
            Item(c, "incense", -40, 12, 26);
        },
        ["escort"] = c =>
        {
            Ground(c, Earth, 112);
            At(c, -18, 0, 1, () => Hall(c, 100, 34, 3, pillar: Red, sign: "镖局"));
            Flag(c, -86, 2, 82, "镖", Hex("#C08A2E"));
            Cart(c, 70, 6);
        },
        ["tailor"] = c =>
        {
            Ground(c, Earth);
            At(c, -14, 0, 1, () => Hall(c, 92, 34, 3));
            Line(c, "46,0 46,-50", 3, Wood, 0, 0);
            Line(c, "96,0 96,-50", 3, Wood, 0, 0);
            Line(c, "42,-48 100,-48", 3, Wood, 0, 0);
            // Each cloth hangs from the bar at y = -48 and is about 14 wide, so they cover roughly
            // 50 to 64, 66 to 80 and 81 to 95. That just fits between the posts at 46 and 96; a
            // fourth would need a longer bar.
            foreach (var (x, colour) in ((float, SKColor)[])[(50, Hex("#B5564A")), (66, Hex("#6F8FA0")), (81, Hex("#C9A65A"))])
                At(c, x, -48, 1, () => Shape(c, "0,0! 13,0! 12,16 14,36! -1,36! 1,18", colour, 1.6f));
            Planted.Leafy(c, -84, 2, .46f, Spring, 2);
        },
        ["craftroom"] = c =>
        {
            Ground(c, Grass);
            At(c, 0, 0, 1, () => Shed(c, 50, 40, Thatch));
            Item(c, "basket", -24, 2, 30);
            Item(c, "bamboohat", 16, 2, 30);
            Item(c, "basket", -78, 8, 30);
            Bamboo(c, 84, 2, .56f, 4, 6);
        },
        ["workshop"] = c =>
        {
            Ground(c, Hex("#B7A58C"), 110);
            At(c, -20, 0, 1, () => Shed(c, 48, 36, Hex("#6B665C")));
            Item(c, "planks", 50, 10, 40);
            Item(c, "stone", 84, 10, 32);
            // The bench is a top and two legs in the shed's open front. It follows the shed so
            // that it is not covered, and the hammer follows the bench so that it lies on it.
            Line(c, "-50,-2 0,-4", 6, Wood, 0, 0);
            Line(c, "-44,-2 -46,4", 4, Wood, 0, 0);
            Line(c, "-6,-3 -4,4", 4, Wood, 0, 0);
            Item(c, "hammer", -24, -2, 24);
            Planted.Pine(c, -92, 2, .45f, 6);
        },
        ["poisonroom"] = c =>
        {
            Ground(c, Hex("#9A9A86"));
            Planted.Bare(c, -78, 2, .66f, 5);
            Hall(c, 84, 34, 3, pillar: Hex("#4E3A5C"), tile: Hex("#4A4452"), open: false);
            Line(c, "24,-66 23,-80", 9, Hex("#6A625A"), 0, 0);
            // The smoke starts just above the pipe's upper end at 23,-80, so the two have to be
            // moved together.
            Smoke(c, 24, -82, Hex("#7A5A86"));
            Item(c, "bottle_poison", 62, 8, 28);
            Item(c, "datura", 84, 8, 32);
        },
        ["shop"] = c =>
        {
            Ground(c, Earth, 110);
            At(c, -16, 0, 1, () => Hall(c, 104, 34, 3, pillar: Red, sign: "商铺"));
            Stall(c, 66, Hex("#48617A"), "百货");
            Item(c, "lantern", -62, -26, 20);
            Item(c, "lantern", 34, -26, 20);
        },
        ["theatre"] = c =>
        {
            Ground(c, Earth, 110);
            Shape(c, "-62,4! -58,-16! 58,-16! 62,4!", Stone, 2.4f);
            // The path holds native memory and is needed only for this one wash, so it is released
            // at once. The folds after it use plain points.
            using (var curtain = RectPath(new(-50, -56, 50, -16)))
                Wash(c, curtain, Hex("#8E3A2E"));
            // Nine folds, 12 apart: the last runs from x = 48 to 50, exactly the curtain's right
            // edge. They stay between -54 and -18, inside the cloth, which reaches from -56 to
            // -16.
            for (int i = 0; i < 9; i++)
                Line(c, [-48 + i * 12, -54, -46 + i * 12, -18], 2, InkC.A(.35f), .1f, .1f, i);
            foreach (float x in (float[])[-54, 54])
                Beam(c, x, -16, x, -58, 7, Red);
            // The roof follows curtain and posts because it has to hide their upper ends.
            At(c, 0, 0, 1, () => Roof(c, 112, -54, 34, RoofTile, 5));
            Swordsman(c, -16, -14, .42f, Hex("#C9A65A"));
            Swordsman(c, 20, -14, .42f, Hex("#D98C84"), flip: true);
            Item(c, "lantern", -78, -18, 24);
            Item(c, "lantern", 80, -18, 24);
        },
        ["construction"] = c =>
        {
            Ground(c, Earth, 108);
            foreach (float x in (float[])[-44, -15, 15, 44])
                Beam(c, x, 2, x, -52, 5, Hex("#C79A68"));
            foreach (float y in (float[])[-18, -38, -52])
                Beam(c, -50, y, 50, y - 1, 4.4f, Hex("#C79A68"));
            // The rafters start where the top crossbeam ends, at -50 and 50, and meet at 0,-76.
            // Moving the beam means moving these too.
            Beam(c, -50, -52, 0, -76, 5, Wood);
            Beam(c, 50, -52, 0, -76, 5, Wood);
            Beam(c, 54, 4, 70, -50, 4, Straw);
            Beam(c, 64, 4, 80, -50, 4, Straw);
            // Rungs of the ladder. Its rails lean 16 to the right over a height of 54, about 3.6
            // for each 12 climbed, which is the step used here: the first rung is at 58,-8, the
            // last at 68.8,-44, both starting on the left rail.
            for (int i = 0; i < 4; i++)
                Beam(c, 58 + i * 3.6f, -8 - i * 12, 68 + i * 3.6f, -8 - i * 12, 3, Straw);
            Item(c, "planks", -78, 12, 42);
        },
        ["ashes"] = c =>
        {
            var charred = Hex("#3A312C");
            Ground(c, Hex("#A39B8C"), 108);
            Smoke(c, -30, -44, Hex("#8E8880"));
            Smoke(c, 34, -52, Hex("#8E8880"));
            // Each triple holds the x of the foot, the x of the upper end and a height given as
            // positive, which is turned round when drawn: the first post goes from -54,2 to
            // -56,-40.
            foreach (var (foot, top, high) in ((float, float, float)[])[(-54, -56, 40), (-18, -16, 54), (24, 30, 36), (56, 54, 48)])
                Beam(c, foot, 2, top, -high, 5, charred);
            Beam(c, -58, -38, -6, -54, 4.4f, charred);
            Beam(c, -8, -4, 50, -38, 5, charred);
            // The heap of ash covers the feet of the posts, which end at y = 2, so it must come
            // after them.
            Fill(c, "-52,4! -40,-7 -8,-9 22,-7 46,-5 56,4!", Hex("#57504A"));
            Item(c, "claypot", 84, 10, 30);
        },
        ["site"] = c =>
        {
            Ground(c, Hex("#C9B78C"), 100);
            // Each stake is 20 high and the cord is tied 6 below its top. At the back, -14 gives a
            // top at -34 and a cord at -28; in front, 6 gives -14 and -8. The four cords below
            // repeat these heights by hand.
            foreach (var (x, y) in ((float, float)[])[(-56, -14), (56, -14), (-70, 6), (70, 6)])
                Beam(c, x, y, x, y - 20, 4, Wood);
            Line(c, "-56,-28 56,-28", 1.8f, Red, 0, 0);
            Line(c, "-70,-8 70,-8", 1.8f, Red, 0, 0);
            Line(c, "-56,-28 -70,-8", 1.8f, Red, 0, 0);
            Line(c, "56,-28 70,-8", 1.8f, Red, 0, 0);
            Flag(c, 0, -8, 56, "地", Hex("#8A5722"));
        },
        ["rocks"] = c =>
        {
            Ground(c, Grass);
            Rock(c, -34, 2, 1.05f, 3);
            Rock(c, 34, 4, .9f, 6, Hex("#A8A08E"));
            Rock(c, 2, 10, .55f, 9, Hex("#C4BBA6"));
            Planted.Leafy(c, 82, 2, .42f, Spring, 4);
        },
        ["fallentree"] = c =>
        {
            Ground(c, Grass, 110);
            // The trunk is drawn twice, 24 thick in ink and then 18 in brown, which leaves an
            // outline of 3 on either side. The brown also ends a little short at both ends so that
            // ink shows there.
            Line(c, "-84,4 -30,-8 30,-10 84,-26", 24, InkC, 0, .5f, 3, 2);
            Line(c, "-82,4 -30,-8 30,-10 80,-25", 18, Hex("#7A5A40"), 0, .5f, 3, 2);
            Spot(c, -84, 4, 11, InkC);
            Spot(c, -84, 4, 9, Hex("#D9B98A"));
            Spot(c, -84, 4, 3, Wood);
            foreach (string branch in (string[])["10,-14 18,-40 12,-56", "36,-16 52,-42 70,-54", "-20,-12 -30,-34 -46,-42"])
                Line(c, branch, 6, Hex("#5B4636"), 0, .6f);
            // Every tuft sits 2 outward and 2 above the end of a branch or of the trunk: the
            // branch ending at 12,-56 gets the tuft at 14,-58. When a branch changes, its tuft has
            // to follow.
            foreach (var (x, y) in ((float, float)[])[(14, -58), (72, -56), (-48, -44), (86, -28)])
                Oval(c, x, y, 13, 9, (c.HasSnowed ? Hex("#E6E8E4") : Hex("#8F8A52")).A(.75f), 2);
            // The snow follows the trunk's middle line raised by 9, half the thickness of the
            // brown: -30,-8 becomes -30,-17.
            SnowAlong(c, "-72,-4 -30,-17 30,-19 76,-33", 7);
        },
        ["brambles"] = c =>
        {
            Ground(c, Grass);
            for (int i = 0; i < 16; i++)
            {
                float x = -76 + i * 10, h = 26 + 34 * Hash(i);
                // Each cane rises from x to its peak at -h, bends down through x + 20 and returns
                // to the ground at x + 30. With roots only 10 apart, neighbours tangle.
                Line(c, [x, 6, x - 14 + 28 * Hash(i + 3), -h, x + 20, -h * .5f, x + 30, 2], 4, c.HasSnowed ? Hex("#6B5A48") : Hex("#5E6B48"), .1f, .4f, i, 2);
                // The snow reads the same Hash(i + 3) as the peak, so it leans with its cane, and
                // it ends on the cane's own point at x + 20, half as high. Change one and the
                // other must change.
                SnowAlong(c, P($"{x - 8 + 14 * Hash(i + 3)},{-h * .9f} {x + 10},{-h * .76f} {x + 20},{-h * .5f}"), 5);
                Line(c, [x + 2, -h * .6f, x + 8, -h * .8f], 2.4f, InkC, 0, .6f, i);
            }
            // The berries have a loop of their own after all canes; inside the first loop, later
            // canes would be drawn over them.
            for (int i = 0; i < 9; i++)
                Spot(c, -66 + i * 17, -12 - 30 * Hash(i + 7), 3.6f, Hex("#A9402E"));
        },
        ["ruin"] = c =>
        {
            Ground(c, Hex("#B9B39A"));
            Shape(c, "-70,4! -70,-44! -54,-38! -48,-56! -34,-50! -30,-20! -14,-26! -10,4!", Wall, 2.6f);
            Shape(c, "24,4! 26,-30! 38,-36! 44,-60! 60,-52! 64,4!", Wall, 2.6f);
            Beam(c, -4, 2, 30, -48, 8, Wood);
            // The last argument is made from x, giving 94, 110, 176 and 16: different for each
            // stone, and above zero even for the leftmost.
            foreach (var (x, y) in ((float, float)[])[(-6, 8), (10, 6), (76, 8), (-84, 8)])
                Rock(c, x, y, .3f, (int)x + 100);
            for (int i = 0; i < 8; i++)
                Line(c, [-60 + i * 18, 6, -58 + i * 18, -10 - 8 * Hash(i)], 2.6f, c.Grown("#6B8A4E"), 0, .7f, i);
        },
    };

    /// <summary>A shed, and beside it who lives there.</summary>
    static void Pen(SKCanvas c, Action inhabitants)
    {
        // Ground, shed, inhabitants, fence, in that order. The callback runs at once, must not be
        // null, and draws on the canvas it has captured, in the plot's own coordinates. The space
        // right of the shed is left to it.
        Ground(c, Earth, 112);
        At(c, -30, 0, 1, () => Shed(c, 44, 38, Thatch));
        inhabitants();
        Fence(c, -100, -74, 6);
    }

    /// <summary>
    /// Drawn with its hooves at x, y and its head to the right. Two legs are mixed with ink to set
    /// them apart from the others; mane, tail and eye stay ink whatever the coat.
    /// </summary>
    public static void Horse(SKCanvas c, float x, float y, SKColor coat) =>
        At(c, x, y, 1, () =>
        {
            Line(c, "-20,-20 -21,0", 5, coat, 0, .2f);
            Line(c, "-14,-20 -12,0", 5, Mix(coat, InkC, .3f), 0, .2f);
            Line(c, "14,-20 13,0", 5, coat, 0, .2f);
            Line(c, "20,-22 22,0", 5, Mix(coat, InkC, .3f), 0, .2f);
            // The body follows the legs, whose upper ends at -20 and -22 reach into it, so that no
            // joint shows.
            Shape(c, "-26,-30 -16,-36 6,-34 18,-40 28,-58 36,-62 50,-50! 46,-45 36,-48 28,-26 16,-16 -18,-16", coat);
            Line(c, "18,-42 26,-60 34,-65", 6, InkC, .1f, .3f);
            Line(c, "-26,-30 -36,-20 -34,-4", 5, InkC, .1f, .5f);
            Spot(c, 39, -55, 1.5f, InkC);
        });

    public static void Cart(SKCanvas c, float x, float y) =>
        At(c, x, y, 1, () =>
        {
            Shape(c, "-30,-14! -26,-34! 26,-34! 30,-14!", Wood);
            Shape(c, "-26,-34! -18,-52 18,-52 26,-34!", Hex("#B7A27C"));
            Beam(c, 28, -16, 50, -20, 4, Wood);
            // Each rim is one path, first filled and then outlined, and released before the next
            // wheel. The wheels reach from -17 to 5, so they overlap the cart's body and have to
            // be drawn after it.
            foreach (float wheel in (float[])[-14, 14])
            {
                using var rim = OvalPath(wheel, -6, 11, 11);
                Fill(c, rim, Hex("#C79A68"));
                Outline(c, rim, 4, InkC, 3, .2f);
                Spot(c, wheel, -6, 3, InkC);
            }
        });

    static void Farm(SKCanvas c, bool isSown)
    {
        Ground(c, Grass, 116);
        // Row 0 is the nearest: y = 4 and 88 to either side. Row 3 lies at y = -29 with 52, so the
        // field narrows with distance. The strips are 9 deep and 11 apart, which leaves a little
        // grass between them.
        for (int row = 0; row < 4; row++)
        {
            float y = 4 - row * 11, half = 88 - row * 12;
            Shape(c, $"{-half},{y}! {-half + 9},{y - 9}! {half - 9},{y - 9}! {half},{y}!", row % 2 == 0 ? Hex("#B99A62") : Hex("#A98A55"), 1.8f);
            // On a bare field the condition fails at once and nothing grows. Plants stand 10 apart
            // in front and 7 at the back: 16 of them in row 0, from -76 to 74, and 12 in row 3.
            // Each is three stalks, spreading left, straight and right.
            for (float x = -half + 12; isSown && x < half - 8; x += 10 - row)
                for (int q = -1; q < 2; q++)
                    Line(c, [x, y - 4, x + q * 2.4f, y - 10, x + q * 4.4f, y - 15 + row], 2,
                        c.Grown(row % 2 == 0 ? "#6B8A4E" : "#C39A3C"), 0, .6f, (int)x + q);
        }
        Line(c, "64,-24 64,-74", 3.4f, Wood, 0, 0);
        Line(c, "46,-62 82,-62", 3, Wood, 0, 0);
        Fill(c, "52,-62! 64,-44 76,-62!", Hex("#B56A45"));
        // Without a line around it straw would be paper, and the hat hang in the air.
        Spot(c, 64, -71, 8.4f, InkC);
        Spot(c, 64, -71, 6.6f, Hex("#E0CB9A"));
        // The hat comes last, since its brim at -74 has to cut across the head, which reaches up
        // to about -79.
        Shape(c, "48,-74! 64,-90 80,-74!", Hex("#A98A5A"), 1.8f);
    }
}
