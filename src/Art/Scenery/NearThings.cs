/*
 * Paints foreground pieces in the coordinates of a ground 1920 by 1080, close to its right edge,
 * from one table of painters looked up by name. Paint runs such a painter directly on a ground.
 * Alone registers the same painters as separate pictures 700 wide, where Place first moves, and
 * for the left edge mirrors, the canvas. Shine and ShineAlone add lantern light at the one point
 * lamp, and InTown exchanges a tree's name for that of the town's own tree before it is painted.
 * Shapes vary through Hash of loop counters and fixed seeds, so a changed seed or multiplier moves
 * what is drawn.
 */
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Scenery;

/// <summary>
/// What is nearest to whoever looks, and frames what he sees: a trunk, a post with the corner of a roof, the stern of a boat. Each is painted for the
/// right edge of a ground, down to its lower end, and also alone: "near_pine_spring", or for the left edge "near_pine-left_spring".
/// </summary>
static class NearThings
{
    /// <summary>
    /// W and H are the ground for which the coordinates below are meant, Width is a picture that
    /// stands alone. Such a picture shows x from 1220 to 1920, so what lies further left is lost
    /// there. Many outlines run on to 1960 or 1990 to keep their closing edge out of sight.
    /// </summary>
    const float W = 1920, H = 1080, Width = 700;

    /// <summary>
    /// Alone puts it into the picture's name and ShineAlone cuts it off again. It must hold no
    /// underscore, because the name is split at those.
    /// </summary>
    const string Left = "-left";

    static readonly SKColor needles = Pigments.Pine, snow = Hex("#FBFAF4");

    /// <summary>
    /// The key is what Paint looks up, and through names it also becomes part of a picture's name,
    /// so it must hold no underscore either. The painters may use lamp although that is set further
    /// down, since they read it when they run and not when the table is built.
    /// </summary>
    static readonly Dictionary<string, Action<SKCanvas, Season>> all = new()
    {
        ["pine"] = static (c, s) =>
        {
            // What comes later covers what came before: the shade lies under the trunk, boughs
            // come out over the bark, foliage hides the boughs, and the grass comes last to hide
            // where the trunk meets the ground. The other trees keep this order too.
            Shade(c, 4);
            Trunk(c, s, Hex("#8A6650"), "1776,1000! 1812,930 1822,820 1808,640 1828,430 1806,220 1822,-30!", plates: true);
            var green = s.IsWinter ? Mix(needles, Hex("#DDE4E4"), .3f) : needles;
            PineBranch(c, "1830,190 1730,136 1620,140 1500,112 1362,136", 26, 11, 60, 5, green);
            PineBranch(c, "1822,300 1740,262 1620,256 1530,270", 16, 7, 52, 9, green);
            Grass(c, s, 1690, 7);
        },
        ["leaves"] = static (c, s) =>
        {
            Shade(c, 5);
            Trunk(c, s, Hex("#7E6A54"), "1768,1004! 1806,930 1818,800 1802,600 1820,400 1800,200 1816,-30!");
            Bough(c, s, "1822,204 1730,140 1610,138 1490,98 1350,128", 24);
            Bough(c, s, "1640,136 1560,186 1476,206", 10);
            Leaves(c, s, [(1352, 130, 44), (1418, 106, 46), (1484, 152, 50), (1480, 210, 36), (1560, 114, 52), (1566, 194, 44), (1650, 138, 56),
                (1740, 154, 60)], 3);
            Grass(c, s, 1680, 5);
        },
        ["willow"] = static (c, s) =>
        {
            Shade(c, 3);
            Trunk(c, s, Hex("#74674E"), "1780,1002! 1806,920 1836,800 1806,640 1836,440 1812,240 1850,-30!");
            Bough(c, s, "1830,120 1730,60 1600,50 1460,64 1330,56", 20);
            // Winter takes a bark colour, because the strands below are then bare twigs; autumn
            // has a yellow of its own instead of the season's accent.
            var green = s.IsWinter ? Mix(Bark, InkC, .2f) : s.Name == "autumn" ? Hex("#C0A04E") : Mix(s.Leaf, Hex("#8FB060"), .5f);
            // The strands start 17 apart, from 1310 to 1871 before Hash shifts them, which spans
            // the bough above them and goes on to the trunk.
            for (int i = 0; i < 34; i++)
            {
                float x = 1310 + i * 17 + 10 * Hash(i), top = 52 + 10 * Hash(i + 5), length = 70 + 150 * Hash(i * 3 + 1), lean = 12 + 16 * Hash(i * 5);
                Line(c, [x, top, x - lean * .2f, top + length * .5f, x - lean, top + length], 2.6f, Mix(green, InkC, .3f), .05f, .6f, i);
                // Leaves sit 11 apart and leave the top of the strand bare: a strand 110 long gets
                // numbers 2 to 9, so eight. The season is part of the condition, so in winter the
                // loop ends before its first leaf.
                for (int leaf = 2; leaf < length / 11 && !s.IsWinter; leaf++)
                {
                    // The sideways drift grows with the square of the way down, to follow the bend
                    // of the strand: halfway down a leaf has drifted by .25 of the lean, close to
                    // the .2 at the strand's middle point.
                    float part = leaf * 11 / length, lx = x - lean * part * part, ly = top + length * part, side = leaf % 2 == 0 ? 1 : -1;
                    Line(c, [lx, ly, lx + side * 6, ly + 8, lx + side * 7, ly + 18], 5, Tone(green, leaf, .08f + .2f * Hash(leaf + i)), .4f, .5f, leaf);
                }
            }
            Grass(c, s, 1690, 11);
        },
        ["blossom"] = static (c, s) =>
        {
            Shade(c, 4);
            Trunk(c, s, Hex("#5E4C40"), "1800,1004! 1822,930 1850,820 1816,690 1850,520 1822,330 1858,190 1840,-30!");
            Bough(c, s, "1850,230 1760,150 1650,160 1540,110 1380,140", 20);
            Bough(c, s, "1650,158 1590,206 1500,216", 9);
            // Blossom is for spring alone. The other branch serves winter as well, where Leaves
            // draws bare twigs at the same places.
            if (s.Name == "spring")
                Flowers(c, s.Accent);
            else
                Leaves(c, s, [(1384, 140, 36), (1450, 126, 38), (1540, 116, 44), (1510, 214, 34), (1600, 198, 38), (1640, 156, 46), (1740, 158, 50)], 9);
            Grass(c, s, 1720, 3);
        },
        ["bamboo"] = static (c, s) =>
        {
            Shade(c, 3);
            var green = s.IsWinter ? Hex("#8EA08A") : Hex("#7C9A5C");
            foreach (var (x, wide, lean, seed) in ((float, float, float, int)[])[(1884, 34, -26, 2), (1806, 28, -44, 5), (1846, 24, 20, 8)])
                Culm(c, x, wide, lean, Mix(green, InkC, .06f * (seed % 3)), seed);
            for (int i = 0; i < 62; i++)
            {
                // The square root crowds the leaves towards the culms on the right, and the depth
                // of the cloud grows the same way. With both hashes at .25, x is 1625 and y about
                // 65; the leaves there can hang some 99 deep, but only 27 at x = 1390.
                float x = 1390 + 470 * MathF.Sqrt(Hash(i * 3 + 1)), y = 40 + 170 * Hash(i * 7 + 2) * (x - 1300) / 560;
                // Angles around a quarter turn point down, since y grows downwards, so the leaves
                // hang instead of standing out in all directions.
                float turn = 1.1f + 1.3f * Hash(i * 5), length = 44 + 34 * Hash(i + 9), dx = MathF.Cos(turn) * length, dy = MathF.Sin(turn) * length;
                Line(c, [x, y, x + dx * .5f, y + dy * .42f, x + dx, y + dy], 12, Tone(green, i, .1f + .26f * Hash(i)), .35f, .7f, i);
            }
            foreach (string twig in (string[])["1800,90 1700,60 1560,84 1430,70", "1850,170 1760,130 1660,140", "1880,60 1780,30 1650,20"])
                Line(c, twig, 5, Mix(green, InkC, .35f), .05f, .7f, 3);
            Grass(c, s, 1720, 9);
        },
        ["eaves"] = static (c, s) => Eaves(c, s, Pigments.Red, RoofTile, "灯"),
        ["inn"] = static (c, s) => Eaves(c, s, Hex("#6A4A34"), Hex("#6F6A5E"), "茶"),
        ["awning"] = static (c, s) =>
        {
            Beam(c, 1850, 984, 1862, -20, 24, Wood);
            Line(c, [1862, 300, 1780, 190, 1700, 120], 9, Mix(Wood, InkC, .3f), 0, .2f, 2);
            // Nine strips of 62 reach from 1380 to 1938, past the edge of the ground. The right
            // side of one is the left side of the next, and as each starts 3 lower, the awning
            // slopes. The upper ends lie 60 further right, which slants the strips.
            for (int i = 0; i < 9; i++) // cloth in strips that hang over its edge
            {
                float left = 1380 + i * 62, top = 40 + i * 3, right = left + 62;
                using var strip = Sp(P($"{left + 60},-20! {right + 60},-20! {right},{top + 44}! {right - 12},{top + 84} ")
                    + P($"{left + 30},{top + 92} {left + 8},{top + 80} {left},{top + 42}!"), closed: true);
                // A town's tile colour replaces the red of the even strips; the pale ones between
                // them stay as they are.
                Wash(c, strip, i % 2 == 0 ? c.Told.Manner.Tile ?? Hex("#C9714A") : Hex("#E9D9B0"), .4f, 8, .3f, i);
                Outline(c, strip, 3, InkC.A(.8f), i, .5f);
            }
            Jars(c, 1770, 34, 2);
        },
        ["stern"] = static (c, s) =>
        {
            using (var hull = Sp("1560,1100! 1600,980 1690,900 1810,850 1960,820! 1960,1100!", closed: true))
            {
                Wash(c, hull, Hex("#7A5A3E"), .5f, 24, .5f, 3);
                c.Save();
                // The planks are drawn from 1540 to 1980, wider than the hull, and are cut to it
                // here. The clip ends before the outline, which would otherwise lose its outer
                // half.
                c.ClipPath(hull, SKClipOperation.Intersect, antialias: true);
                for (int plank = 1; plank < 5; plank++)
                    Line(c, [1540, 1100 + plank * 44, 1640, 960 + plank * 44, 1790, 874 + plank * 44, 1980, 830 + plank * 44], 4, InkC.A(.6f), 0, 0, plank);
                c.Restore();
                Outline(c, hull, 6, InkC, 4, .5f);
            }
            Line(c, "1590,982 1690,892 1810,842 1980,808", 20, Mix(Wood, SKColors.White, .1f), .1f, 0, 2);
            Beam(c, 1868, 840, 1846, -20, 20, Wood);
            // The ropes start close together at the mast and spread downwards: their feet go from
            // 1640,934 to 1808,868, so they climb as the rail does.
            for (int i = 0; i < 4; i++) // ropes, and a sail that is rolled up
                Line(c, [1850, 60 + i * 6, 1744 + i * 30, 500, 1640 + i * 56, 934 - i * 22], 3, InkC.A(.55f), 0, 0, i);
            using var sail = Sp("1330,66! 1500,40 1700,34 1900,44! 1900,96! 1700,92 1500,104 1346,106!", closed: true);
            Wash(c, sail, Hex("#D8C08C"), .45f, 14, .4f, 6);
            Outline(c, sail, 4.5f, InkC, 3, .6f);
            for (float x = 1400; x < 1880; x += 74)
                Line(c, [x, 38, x + 9, 70, x + 2, 108], 5, Hex("#6A5238"), 0, 0, (int)x);
        },
        ["wall"] = static (c, s) => // steps of white wall and dark tiles, and what grows over them from the other side
        {
            using (var face = Sp("1776,1012! 1776,210! 1856,210! 1856,64! 1990,64! 1990,1012!", closed: true))
            {
                // A colour given by the town goes before that of the season, so such a wall looks
                // the same in winter.
                Wash(c, face, c.Told.Manner.Wall ?? (s.IsWinter ? Hex("#DCDCD6") : Hex("#E9E1CC")), .5f, 30, .5f, 3);
                Outline(c, face, 6, InkC, 3, .4f);
            }
            // These are the upper left corners of the two steps in the outline above; if that
            // outline changes, they have to change with it.
            foreach (var (left, top) in ((float, float)[])[(1776, 210), (1856, 64)])
            {
                using var coping = Sp(P($"{left - 62},{top - 22}! {left - 20},{top - 14} 1990,{top - 16}! 1990,{top + 26}! {left - 30},{top + 26}!"),
                    closed: true);
                // Here the season goes first: snow hides even the tiles that a town has chosen.
                Wash(c, coping, s.IsWinter ? snow : c.Told.Manner.Tile ?? RoofTile, .5f, 12, .4f, 5);
                for (float x = left - 24; x < 1920; x += 34)
                    Line(c, [x, top - 14, x - 3, top + 26], 5, InkC.A(.6f), 0, 0, (int)x);
                Outline(c, coping, 5, InkC, 4, .5f);
            }
            // Two hashes multiplied are mostly small, which keeps the damp low: with both at .5 a
            // stain lies 27.5 above 990, where a single one would put it at 55.
            for (int i = 0; i < 14; i++) // damp comes up from the ground
                Oval(c, 1790 + 130 * Hash(i), 990 - 110 * Hash(i * 3) * Hash(i * 5), 26, 34, Mix(Pigments.Stone, s.Leaf, .3f).A(.16f), 10);
            Bough(c, s, "1880,190 1780,170 1690,200 1620,176 1540,206 1450,184", 11);
            Leaves(c, s, [(1452, 190, 34), (1520, 214, 40), (1600, 190, 42), (1680, 212, 46), (1760, 190, 44)], 4);
            // Nothing hangs here in winter. The stem ends at top, and the gourd is placed 62 below
            // that so that the two meet; the middle one hangs 26 lower than its neighbours.
            for (int i = 0; i < 3 && !s.IsWinter; i++)
            {
                float x = 1500 + i * 106, top = 254 + i % 2 * 26;
                Line(c, [x - 14, 186, x + 4, top - 24, x, top], 6, Mix(s.Leaf, InkC, .5f), 0, .2f, i);
                Item(c, "gourd", x, top + 62, 66);
            }
            Grass(c, s, 1740, 8);
        },
        ["reeds"] = static (c, s) =>
        {
            Shade(c, 2);
            var stem = s.IsWinter || s.Name == "autumn" ? Hex("#A89060") : Mix(s.Leaf, InkC, .14f);
            for (int i = 0; i < 46; i++)
            {
                // The last factor shrinks from 1.2 at the left to .47 at the right, so the reeds
                // rise towards the edge of the picture. With Hash at .5 the tip is at 486 for a
                // foot at 1716, and at about 281 for one at 1936.
                float foot = 1716 + 220 * Hash(i * 3 + 1), top = 150 + 560 * Hash(i * 7 + 2) * (1.2f - (foot - 1716) / 300),
                    lean = 40 + 130 * Hash(i + 4), middle = (1012 + top) / 2, x = foot - lean;
                Line(c, [foot, 1012, foot - lean * .16f, middle, x, top], 7, Mix(stem, i % 3 == 0 ? SKColors.White : InkC, .18f * Hash(i)), 0, .6f, i);
                if (i % 3 == 1) // a leaf that has bent over
                    Line(c, [foot - lean * .2f, middle, foot - lean * .8f, top + 130, x - lean * .7f, top + 210], 11, Mix(stem, SKColors.White, .12f),
                        .3f, .8f, i);
                // The test on i stands in the loop's condition, so three reeds of four get no
                // plume; the fourth gets nine strokes that fan out from its tip.
                for (int plume = 0; plume < 9 && i % 4 == 0; plume++)
                    Line(c, [x + 4, top + 50 - plume * 5, x - 12 - 4 * plume, top + 10 + plume * 6, x - 34 - 3 * plume, top + 40 + plume * 9], 5,
                        Mix(Hex("#C8AE86"), SKColors.White, .3f * Hash(i + plume)).A(.9f), .1f, .7f, i + plume);
            }
            Grass(c, s, 1690, 4);
        },
        ["dunegrass"] = static (c, s) => // and a pole, so that whoever comes after the storm knows where the way was
        {
            Beam(c, 1862, 960, 1838, -20, 17, Hex("#9A7A54"));
            Shape(c, "1838,60! 1700,88 1590,70! 1640,112 1600,150! 1720,150 1842,124!", Hex("#A8452F"), 4);
            // The spot is drawn outside the scaled block and has to scale its own distance: for
            // size 1.1 it lies 57.2 below y, just under the rim at 48.4.
            foreach (var (y, size) in ((float, float)[])[(250, 1.1f), (330, .9f)])
            {
                Line(c, [1846, y - 30, 1800, y - 16, 1786, y], 4, Hex("#6A5238"), 0, 0);
                At(c, 1786, y, size, () => Shape(c, "-8,0! -26,44! 26,44! 8,0!", Hex("#C29A4B"), 3.4f));
                Spot(c, 1786, y + 52 * size, 7, InkC);
            }
            // It comes after the pole, whose foot at 960 lies below the crest, so the sand buries
            // it.
            using (var dune = Sp("1560,1100! 1640,1010 1740,930 1850,880 1960,868! 1960,1100!", closed: true))
            {
                Wash(c, dune, s.IsWinter ? Hex("#E6E2D6") : Hex("#D9B67C"), .5f, 26, .3f, 4);
                Outline(c, dune, 4, InkC.A(.5f), 3, .8f);
            }
            for (int i = 0; i < 54; i++)
            {
                // The foot follows the slope of the dune, from 1004 at x = 1650 to about 885 at x
                // = 1920. Change this together with the dune's outline, or the grass floats above
                // it or sinks in.
                float x = 1650 + 270 * Hash(i * 3), foot = 1004 - (x - 1650) * .44f, height = 90 + 150 * Hash(i + 6), blown = 60 + 90 * Hash(i * 5);
                Line(c, [x, foot, x - blown * .2f, foot - height * .7f, x - blown, foot - height], 6, Mix(Hex("#A08A52"), InkC, .3f * Hash(i + 2)), 0, .8f, i);
            }
        },
        ["roots"] = static (c, s) => // a tree stands above, and has come through
        {
            Wall(c, Hex("#6E675A"));
            for (int i = 0; i < 13; i++)
            {
                // Roots get longer towards the right, where the trunk would stand: with Hash at .5
                // the first hangs down to 204 and the last to 384.
                float x = 1380 + i * 44, down = 120 + 420 * Hash(i * 3 + 1) * (.4f + i / 14f), wide = 8 + 15 * Hash(i);
                Line(c, [x + 30, -30, x + 16 * Hash(i + 2), down * .3f, x + 34 * (Hash(i * 5) - .3f), down * .7f, x - 20 * Hash(i + 7), down], wide,
                    Mix(Wood, InkC, .3f + .3f * Hash(i)), 0, .8f, i, 2.4f);
                if (i % 2 == 0)
                    Line(c, [x + 10, down * .5f, x + 44, down * .62f, x + 40, down * .9f], wide * .4f, Mix(Wood, InkC, .5f), .05f, .8f, i, 2);
            }
            for (int i = 0; i < 16; i++) // moss where it drips
                Oval(c, 1800 + 110 * Hash(i), 640 + 360 * Hash(i * 3), 22, 12, Hex("#6E8A5A").A(.5f), 5);
        },
        ["rock"] = static (c, s) =>
        {
            Wall(c, s.IsWinter ? Hex("#B9BCB8") : Hex("#9E9478"));
            // The line follows the upper edge of the outline in Wall a few units higher, and must
            // move with it. It is drawn before the branch, so that the needles stay in front of
            // the snow.
            Snowy(c, s, "1450,-6 1560,40 1690,62 1790,110", 16);
            PineBranch(c, "1790,150 1700,176 1600,150 1500,176", 16, 7, 46, 4, s.IsWinter ? Mix(needles, Hex("#DDE4E4"), .3f) : needles);
            Grass(c, s, 1680, 13);
        },
        ["cairn"] = static (c, s) => // everybody who has come up here adds a stone, and a strip of what he wears
        {
            Shade(c, 2);
            Beam(c, 1862, 990, 1850, -20, 20, Wood);
            SKColor[] cloths = [Hex("#B8503C"), Hex("#E4DAC0"), Hex("#5E7C94"), Hex("#C79A4E"), Hex("#7E9472")];
            foreach (var (rope, seed) in ((string, int)[])[("1852,40 1760,70 1650,44 1560,-24", 2), ("1854,150 1690,190 1480,130 1330,-24", 7)])
            {
                using var path = Sp(rope);
                Line(c, path, 4, Mix(Wood, InkC, .4f), 0, 0, seed);
                // Steps in x would crowd the cloths where a rope is steep. Measuring along the
                // path keeps them 46 apart on the rope itself, and the loop stops 20 short of its
                // end.
                using var measure = new SKPathMeasure(path, forceClosed: false);
                for (float way = 26; way < measure.Length - 20; way += 46)
                {
                    measure.GetPosition(way, out var at);
                    float drop = 44 + 22 * Hash(seed + (int)way), blown = 8 + 14 * Hash(seed * 3 + (int)way);
                    // The two lower corners are moved left by the same amount, so the cloth slants
                    // as if blown. The colour index goes up by one with every 46 of way and wraps
                    // round, so neighbours on a rope differ.
                    Shape(c, P($"{at.X - 13},{at.Y}! {at.X + 14},{at.Y + 2}! {at.X + 9 - blown},{at.Y + drop}! {at.X - 15 - blown},{at.Y + drop - 7}!"),
                        cloths[(int)(way / 46 + seed) % cloths.Length], 2.6f);
                }
            }
            // The order matters: the stones on the ground come first, and those higher up overlap
            // them.
            foreach (var (x, y, size, seed) in ((float, float, float, int)[])
                [(1742, 1000, 1.9f, 3), (1850, 1006, 2.4f, 5), (1800, 946, 1.8f, 8), (1884, 932, 1.7f, 2), (1838, 884, 1.3f, 6), (1852, 842, .9f, 4)])
                Rock(c, x, y, size, seed);
            Grass(c, s, 1700, 6);
        },
        ["dripstone"] = static (c, _) =>
        {
            var stone = Hex("#5C564C");
            foreach (var (x, wide, down) in ((float, float, float)[])[(1400, 34, 90), (1476, 46, 170), (1546, 30, 110), (1640, 56, 230), (1716, 36, 150)])
                Drip(c, stone, x, -20, wide, down);
            using (var column = Sp("1720,1100! 1776,960 1806,820 1830,640 1822,460 1796,280 1750,120 1690,-30! 1960,-30! 1960,1100!", closed: true))
            {
                Wash(c, column, stone, .6f, 30, .5f, 5);
                c.Save();
                c.ClipPath(column, SKClipOperation.Intersect, antialias: true);
                foreach (float y in (float[])[150, 330, 500, 690, 860]) // it has grown in rings, drop by drop
                    Line(c, [1760, y - 30, 1840, y + 16, 1940, y - 8], 9, InkC.A(.3f), .2f, .2f, (int)y, 3);
                c.Restore();
                Outline(c, column, 7, InkC, 6, .7f);
            }
            // A negative length turns the same shape over: from 1010 with -150 the tip is at 860.
            // They come after the column and so stand in front of it.
            foreach (var (x, wide, up) in ((float, float, float)[])[(1690, 54, -150), (1752, 40, -90)])
                Drip(c, stone, x, 1010, wide, up);
        },
        ["props"] = static (c, _) => // somebody has dug here
        {
            Beam(c, 1858, 1010, 1846, -20, 46, Wood);
            Beam(c, 1310, 16, 1960, 74, 40, Mix(Wood, InkC, .16f));
            Line(c, [1850, 300, 1790, 200, 1700, 66], 22, Mix(Wood, InkC, .24f), 0, .1f, 8);
            foreach (float x in (float[])[1396, 1560, 1720])
                Line(c, [x, 0, x + 6, 34, x - 4, 64], 9, Hex("#C6AE7C"), 0, 0, (int)x);
            // The cord stops 32 above the lamp, close to where the lantern begins. The glow
            // follows before the lantern, which would otherwise be veiled by it.
            Line(c, [lamp.X, 30, lamp.X, lamp.Y - 32], 3, InkC, 0, 0);
            Spot(c, lamp.X, lamp.Y, 110, Hex("#F2B35A").A(.3f), 46);
            Lantern(c, lamp.X, lamp.Y - 34, 2.1f);
            Rock(c, 1760, 1012, 1.9f, 5, Hex("#7A7264"));
            Rock(c, 1880, 1018, 2.2f, 8, Hex("#7A7264"));
        },
        ["sandstone"] = static (c, _) => Wall(c, Hex("#C79A62")),
        ["withered"] = static (c, s) => Withered(c, s, static (c, _) => Mound(c, 1880, 1004)),
        ["dead"] = static (c, s) => Withered(c, s, static (c, s) => Grass(c, s, 1690, 9)),
    };

    /// <summary>Where a lantern burns at night.</summary>
    static readonly SKPoint lamp = new(1452, 176);

    /// <summary>
    /// Names that InTown may exchange. Others, such as "inn" or "wall", keep their own picture
    /// whatever grows in the town.
    /// </summary>
    static readonly string[] trees = ["pine", "leaves", "willow", "blossom", "bamboo"];

    /// <summary>
    /// Leads from what grows in a town to a key of the table above; several kinds share one
    /// picture. A growth that is missing here leaves the name as it was, so "pine" becomes "willow"
    /// in a town of willows and stays "pine" where there is no entry.
    /// </summary>
    static readonly Dictionary<Growth, string> grown = new()
    {
        [Growths.Pine] = "pine", [Growths.BentPine] = "pine", [Growths.Bamboo] = "bamboo", [Growths.Willow] = "willow", [Growths.Peach] = "blossom",
        [Growths.Reeds] = "reeds", [Growths.Dead] = "dead", [Growths.Cairn] = "cairn", [Growths.Mast] = "stern",
        [Growths.Locust] = "leaves", [Growths.Olive] = "leaves", [Growths.Ginkgo] = "leaves", [Growths.Maple] = "leaves", [Growths.Poplar] = "leaves",
    };

    /// <summary>
    /// A name belongs here if its painter hangs a lantern at lamp, as Eaves does for both of these,
    /// because Shine puts its light at that point.
    /// </summary>
    static readonly string[] lit = ["eaves", "inn"];

    /// <summary>Each by its own name, and by that of a ground on which it stands: "near_home-2_spring" frames "scene_home-2_spring".</summary>
    static readonly Dictionary<string, string> names =
        all.Keys.Select(static name => (name, name)).Concat(Corners.Framed).ToDictionary(static one => one.Item1, static one => one.Item2);

    /// <summary>
    /// Must stay below names, and names below the table: static fields are set in the order in
    /// which they are written, and Alone already walks through names. A key that occurs twice in
    /// names throws while the class is being set up.
    /// </summary>
    public static PictureTable Pictures { get; } = Alone();

    static PictureTable Alone()
    {
        var t = new PictureTable();
        // There is one picture for each name, season and side. Several names can lead to the same
        // painter, so it is the painter's key that goes to Paint and the name that goes into the
        // title.
        foreach (var (name, thing) in names)
            foreach (var season in Season.All)
                foreach (string side in (string[])["", Left])
                    t.Add($"near_{name}{side}_{season.Name}", Width, H, c => season.Paint(c, (_, s) =>
                    {
                        Place(c, side);
                        Paint(c, s, thing);
                    }));
        return t;
    }

    /// <summary>What is written there can be read at both edges.</summary>
    static void Place(SKCanvas c, string side)
    {
        // The mirror is set first and therefore acts last on what is drawn: x = 1920 is moved to
        // 700 and then, for the left edge, turned round the middle at 350 to 0.
        if (side == Left)
            c.Scale(-1, 1, Width / 2, 0);
        c.Translate(Width - W, 0);
    }

    /// <summary>On a ground, at its right edge.</summary>
    public static void Paint(SKCanvas c, Season s, string name) => all[name](c, s);

    /// <summary>In a town the nearest tree is one of those that grow everywhere there.</summary>
    public static string InTown(SKCanvas c, string name) =>
        trees.Contains(name) && c.Told.Manner.Tree is { } own ? grown.GetValueOrDefault(own, name) : name;

    public static void ShineAlone(SKCanvas c, string picture)
    {
        // "near_pine-left_spring" gives "pine-left", then the side is cut off and names is asked
        // for "pine". A picture without an underscore, or with a name that is not in names,
        // throws.
        string name = picture.Split('_')[1];
        string side = name.EndsWith(Left, StringComparison.Ordinal) ? Left : "";
        Place(c, side);
        Shine(c, names[name[..^side.Length]]);
    }

    /// <summary>Lanterns at night.</summary>
    public static void Shine(SKCanvas c, string name)
    {
        // Callers can pass the name of anything; what has no lantern is left as it is.
        if (!lit.Contains(name))
            return;
        // The wide, faint glow goes first and the small bright core on top of it.
        Spot(c, lamp.X, lamp.Y, 120, Hex("#F2B35A").A(.34f), 50);
        Spot(c, lamp.X, lamp.Y, 26, Hex("#FFE2A0").A(.95f), 6);
    }

    static void Wall(SKCanvas c, SKColor stone)
    {
        // The left side is the rock's visible face; the rest of the outline runs outside the
        // ground. Roots and the snow of "rock" are placed by these coordinates.
        using (var wall = Sp("1700,1100! 1744,980 1726,900 1790,800 1772,660 1830,520 1800,380 1846,240 1790,120 1690,70 1560,44 1440,-30! "
            + "1960,-30! 1960,1100!", closed: true))
        {
            Wash(c, wall, stone, .6f, 30, .6f, 5);
            c.Save();
            c.ClipPath(wall, SKClipOperation.Intersect, antialias: true);
            for (int i = 0; i < 46; i++)
            {
                // Cracks are strewn over a box that is wider than the rock, and the clip drops
                // those that fall beside it.
                float x = 1460 + 460 * Hash(i * 3), y = 1080 * Hash(i * 7 + 1), length = 50 + 120 * Hash(i + 2);
                Line(c, [x, y, x + length * .2f, y + length * .5f, x + length * .1f, y + length], 6 + 8 * Hash(i), InkC.A(.28f), .2f, .7f, i, 3);
            }
            c.Restore();
            Outline(c, wall, 7, InkC, 6, .7f);
        }
    }

    /// <summary>Stone that grows down from a ceiling, or up from the ground if its length is below 0.</summary>
    static void Drip(SKCanvas c, SKColor stone, float x, float y, float wide, float length)
    {
        // It narrows from twice wide at y to 8 at the tip. The points in between are shares of
        // length, so its sign alone decides whether the stone hangs or stands.
        using var drip = Sp(P($"{x - wide},{y}! {x - wide * .4f},{y + length * .4f} {x - 4},{y + length}! {x + 4},{y + length}! ")
            + P($"{x + wide * .36f},{y + length * .44f} {x + wide},{y}!"), closed: true);
        Wash(c, drip, stone, .5f, 12, .4f, (int)x);
        Outline(c, drip, 5, InkC.A(.9f), (int)x, .5f);
    }

    /// <param name="foot">What its trunk stands in.</param>
    static void Withered(SKCanvas c, Season s, Action<SKCanvas, Season> foot)
    {
        Shade(c, 2);
        Trunk(c, s, Hex("#A08A6A"), "1790,1000! 1826,930 1812,800 1850,640 1806,470 1850,300 1820,160 1846,-30!");
        Bough(c, s, "1836,190 1750,110 1640,120 1520,70 1390,96", 18);
        // Painted after the trunk to cover its lower end, be it with sand or with grass.
        foot(c, s);
        foreach (string limb in (string[])["1640,120 1570,170 1480,160", "1750,112 1690,60 1600,36", "1836,330 1760,280 1700,300"])
            Bough(c, s, limb, 10);
    }

    /// <summary>Sand that the wind has heaped up.</summary>
    static void Mound(SKCanvas c, float x, float y)
    {
        // Three flat heaps, 70 apart and each a little lighter, overlap into one. There is no
        // season at hand here, so the canvas is asked whether it has snowed.
        for (int i = 0; i < 3; i++)
            Oval(c, x - 90 + i * 70, y + i % 2 * 8, 130, 30, Mix(c.HasSnowed ? Hex("#E6E2D6") : c.Of(Hex("#DDBB80")), SKColors.White, .06f * i), 5);
    }

    static void Snowy(SKCanvas c, Season s, string edge, float width)
    {
        if (s.IsWinter)
            Line(c, edge, width, snow, .3f, .4f, 3);
    }

    /// <summary>
    /// The edge is the left side of the trunk, given from the foot upwards and ending above the
    /// picture. Two points at x = 1990 close it to the right, out of sight; an edge given from the
    /// top down would make the shape cross itself. The same edge is used again for the ink line, so
    /// the closing sides get none.
    /// </summary>
    static void Trunk(SKCanvas c, Season s, SKColor bark, string edge, bool plates = false)
    {
        using var trunk = Sp(edge + " 1990,-30! 1990,1010!", closed: true);
        Wash(c, trunk, s.IsWinter ? Mix(bark, Hex("#A9B0B2"), .2f) : bark, .55f, 40, .6f, 7);
        c.Save();
        c.ClipPath(trunk, SKClipOperation.Intersect, antialias: true);
        // The marks lie anywhere between 1770 and 1930 and are cut to the trunk. With plates they
        // are shorter and get a cross stroke at the top, which breaks the bark into scales.
        for (int i = 0; i < 110; i++)
        {
            float x = 1770 + 160 * Hash(i * 3 + 1), y = -20 + 1020 * Hash(i * 7 + 2), bend = 16 * (Hash(i + 4) - .5f),
                length = plates ? 26 + 34 * Hash(i) : 60 + 120 * Hash(i);
            Line(c, [x, y, x + bend, y + length * .5f, x - bend * .4f, y + length], plates ? 5 : 4.4f, InkC.A(.16f + .24f * Hash(i + 8)), .25f, .5f, i, 2);
            if (plates)
                Line(c, [x - 2, y, x + 20, y - 7, x + 32, y + 4], 4, InkC.A(.3f), .2f, .5f, i, 2);
        }
        // Light on the left and dark towards the edge of the picture make the trunk round. The
        // rectangle is larger than the trunk and relies on the clip, so it has to come before
        // Restore.
        using (var round = Gradient(1800, 0, 1920, 0, SKColors.White.A(.16f), InkC.A(.42f)))
        using (var paint = new SKPaint { Shader = round })
            c.DrawRect(1700, -30, 300, 1060, paint);
        c.Restore();
        using var side = Sp(edge);
        Line(c, side, 9, InkC, .02f, .02f, 3, 1.6f);
        if (s.IsWinter)
            foreach (float y in (ReadOnlySpan<float>)[330, 560, 770])
                Line(c, [1812, y, 1818, y + 40, 1812, y + 76], 11, snow, .4f, .5f, (int)y);
    }

    static void Bough(SKCanvas c, Season s, string line, float width)
    {
        using var bough = Sp(line);
        Line(c, bough, width, Mix(InkC, Wood, .3f), .02f, .8f, 5, 2);
        if (!s.IsWinter)
            return;
        // The same path is drawn again, moved up and half as wide, so that snow lies on the upper
        // side: for a width of 24 it moves up 8.64 and is 12 thick. Restore takes back the shift.
        c.Save();
        c.Translate(0, -width * .36f);
        Line(c, bough, width * .5f, snow, .2f, .6f, 8, 1.5f);
        c.Restore();
    }

    /// <summary>Large leaves in clusters; in winter only twigs are left of them.</summary>
    static void Leaves(SKCanvas c, Season s, ReadOnlySpan<(float X, float Y, float Reach)> clusters, int seed)
    {
        foreach (var (x, y, reach) in clusters)
        {
            // The cluster's own x goes into the seed, or the clusters of a tree would be copies of
            // each other.
            int one = seed + (int)x;
            if (s.IsWinter)
            {
                for (int i = 0; i < 5; i++)
                {
                    float far = reach * (.7f + .4f * Hash(one + i)), down = reach * 1.3f * (Hash(one + i * 3) - .4f);
                    Line(c, [x, y, x - far * .45f, y + down * .75f, x - far, y + down], 4, Mix(InkC, Wood, .3f), .1f, .7f, one + i, 1.4f);
                }
                continue;
            }
            var leaf = s.Name == "autumn" ? Mix(s.Accent, s.Leaf, Hash(one) * .7f) : s.Leaf;
            // A faint patch behind the leaves keeps the gaps between them from looking empty.
            Oval(c, x, y, reach, reach * .66f, Mix(leaf, InkC, .2f).A(.34f), 8);
            for (int i = 0; i < 34; i++)
            {
                // The square root spreads the leaves evenly over the cluster, where the plain hash
                // would crowd them in its middle: .25 becomes half the reach. 6.283 is a full
                // turn, and .72 flattens the cluster.
                float around = Hash(one + i * 3) * 6.283f, far = MathF.Sqrt(Hash(one + i * 7)) * reach,
                    lx = x + MathF.Cos(around) * far, ly = y + MathF.Sin(around) * far * .72f,
                    turn = .6f + 1.8f * Hash(one + i * 5), length = 15 + 8 * Hash(i + one), dx = MathF.Cos(turn) * length, dy = MathF.Sin(turn) * length;
                Line(c, [lx, ly, lx + dx * .5f, ly + dy * .4f, lx + dx, ly + dy], 10.5f, Tone(leaf, i, .06f + .34f * Hash(i * 3 + one)), .4f, .5f, i);
            }
        }
    }

    /// <summary>One leaf in three lies in the light.</summary>
    static SKColor Tone(SKColor green, int leaf, float share) => Mix(green, leaf % 3 == 0 ? SKColors.White : InkC, share).A(.95f);

    static void Flowers(SKCanvas c, SKColor petals)
    {
        foreach (var (x, y) in ((float, float)[])
            [
                (1384, 108), (1420, 92), (1440, 120), (1476, 92), (1500, 184), (1520, 70), (1540, 96), (1560, 180),
                (1580, 108), (1604, 168), (1630, 118), (1650, 146), (1690, 116), (1730, 130), (1760, 108),
            ])
            for (int flower = 0; flower < 3; flower++)
            {
                int seed = (int)x + flower * 7;
                float fx = x + 44 * (Hash(seed) - .5f), fy = y + 30 + 40 * (Hash(seed + 3) - .5f), r = 9 + 5 * Hash(seed + 5);
                // 1.257 is a fifth of a full turn. Adding the seed turns the flowers against one
                // another, and the heart comes afterwards to cover where the petals meet.
                for (int petal = 0; petal < 5; petal++)
                    Spot(c, fx + MathF.Cos(petal * 1.257f + seed) * r * .62f, fy + MathF.Sin(petal * 1.257f + seed) * r * .62f, r * .56f,
                        Mix(petals, SKColors.White, .1f + .3f * Hash(seed + petal)).A(.96f));
                Spot(c, fx, fy, r * .26f, Hex("#C8783E"));
            }
    }

    static void Culm(SKCanvas c, float x, float width, float lean, SKColor green, int seed)
    {
        const float joint = 150;
        // Goes up joint by joint from 990 to 90, which makes seven pieces, the last of them ending
        // above the picture.
        for (float y = 990; y > -60; y -= joint)
        {
            // The shares of the lean at the lower and the upper end of a piece. The upper one is
            // the lower one of the next piece, .15 further on, so the pieces meet although the
            // culm leans.
            float up = (990 - y) / 1000, over = Math.Min(1.06f, up + joint / 1000), foot = x + lean * up, top = x + lean * over, half = width / 2;
            // The sides draw in to .88 at half height, which leaves the joints thicker. A piece
            // ends 6 short of the next one; the dark ring at the foot of that next piece covers
            // the gap.
            using var part = Sp(P($"{foot - half},{y}! {foot - half * .88f},{y - joint * .5f} {top - half},{y - joint + 6}! ")
                + P($"{top + half},{y - joint + 6}! {foot + half * .88f},{y - joint * .5f} {foot + half},{y}!"), closed: true);
            Wash(c, part, green, .55f, 12, .3f, seed);
            Line(c, [foot - half * .4f, y - 8, top - half * .4f, y - joint + 14], width * .18f, SKColors.White.A(.35f), .3f, .4f, seed);
            Outline(c, part, 3.6f, InkC.A(.9f), seed, .4f);
            Line(c, [foot - half - 3, y + 2, foot, y + 6, foot + half + 3, y + 2], 6, Mix(green, InkC, .5f), .1f, .1f, seed);
        }
    }

    /// <summary>The corner of a roof with its lantern, and the post that bears it.</summary>
    static void Eaves(SKCanvas c, Season s, SKColor post, SKColor tiles, string writing)
    {
        (post, tiles) = (c.Told.Manner.Wood ?? post, c.Told.Manner.Tile ?? tiles);
        using (var column = Sp("1826,950! 1830,500 1828,60! 1890,60! 1892,500 1894,950!", closed: true))
        {
            Wash(c, column, post, .6f, 16, .4f, 3);
            Line(c, "1842,80 1844,500 1842,930", 8, SKColors.White.A(.22f), .1f, .1f, 4);
            Outline(c, column, 6, InkC, 5, .4f);
        }
        using (var stone = Sp("1796,990! 1804,944 1830,930! 1892,930! 1918,944 1926,990!", closed: true))
        {
            Wash(c, stone, Mix(Pigments.Stone, SKColors.White, .1f), .5f, 14, .5f, 6);
            Outline(c, stone, 5, InkC, 7, .5f);
        }
        Line(c, [1862, 240, 1800, 200, 1730, 132], 20, Mix(post, InkC, .2f), 0, .1f, 8);
        // Comes after post and brace to hide their upper ends.
        using (var roof = Sp("1322,52! 1400,104 1500,128 1650,140 1960,146! 1960,-30! 1410,-30! 1372,20", closed: true))
        {
            Wash(c, roof, tiles, .55f, 20, .5f, 4);
            c.Save();
            c.ClipPath(roof, SKClipOperation.Intersect, antialias: true);
            for (int i = 0; i < 17; i++)
            {
                float foot = 1340 + i * 40;
                Line(c, [foot + 60 - i, -34, foot + 24, 60, foot, 156], 6, InkC.A(.55f), 0, 0, i);
                Line(c, [foot + 78 - i, -34, foot + 42, 60, foot + 18, 156], 5, SKColors.White.A(.14f), 0, 0, i);
            }
            c.Restore();
            Outline(c, roof, 5, InkC, 6, .5f);
        }
        Line(c, "1318,46 1400,106 1500,130 1650,143 1960,150", 15, Mix(tiles, InkC, .45f), .3f, 0, 3);
        // The ends sink along with the eave by .045 a unit, from 128 at the first to 147.8 at the
        // twelfth and last.
        for (float x = 1430; x < 1910; x += 40) // the round ends of the tiles
            Spot(c, x, 128 + (x - 1430) * .045f, 9, Mix(tiles, InkC, .25f));
        Snowy(c, s, "1330,34 1404,76 1520,92 1700,100 1960,104", 34);
        Line(c, [lamp.X, 118, lamp.X, lamp.Y - 32], 3, InkC, 0, 0);
        using (var lantern = OvalPath(lamp.X, lamp.Y, 36, 32))
        {
            Wash(c, lantern, Hex("#C8452E"), .5f, 10, .2f, 2);
            // The ribs are 6 apart at top and bottom but 15 in the middle, and that bulge makes
            // the lantern look round.
            for (int rib = -2; rib < 3; rib++)
                Line(c, [lamp.X + rib * 6, lamp.Y - 30, lamp.X + rib * 15, lamp.Y, lamp.X + rib * 6, lamp.Y + 30], 1.8f, InkC.A(.5f), 0, 0, rib + 3);
            Outline(c, lantern, 3.4f, InkC, 3, .4f);
        }
        // Caps at the top and the bottom, 32 from the middle as the lantern is high; the lower one
        // ends at 36, where the threads of the tassel begin.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            Box(c, lamp.X - 14, lamp.Y + side * 32 - 4, lamp.X + 14, lamp.Y + side * 32 + 4, Hex("#3A2C24"), 1.6f);
        Letters.Write(c, writing, lamp.X, lamp.Y + 11, 30, Hex("#F6D88A"), SKTextAlign.Center, bold: true);
        for (int thread = -2; thread < 3; thread++)
            Line(c, [lamp.X + thread * 3, lamp.Y + 36, lamp.X + thread * 5, lamp.Y + 66], 2.6f, Hex("#B8402C"), 0, .4f, thread + 4);
    }

    /// <summary>Light falls through the leaves on the ground.</summary>
    static void Shade(SKCanvas c, int spots)
    {
        // Remainders strew the patches without a pattern one would notice: x stays within 1360 to
        // 1789 and y within 812 to 981. For i = 5 they give 1415 and 947.
        for (int i = 0; i < spots * 4; i++)
            Oval(c, 1360 + i * 97 % 430, 812 + i * 61 % 170, 46 + 54 * Hash(i), 8 + 7 * Hash(i + 4), InkC.A(.075f), 9);
    }

    /// <summary>It grows where trunk and ground meet.</summary>
    static void Grass(SKCanvas c, Season s, float left, int seed)
    {
        for (int i = 0; i < 84; i++)
        {
            // Part runs from 0 at left to 1 just past the right edge. Blades start at .4 of their
            // height and are full grown from part .42 on, so the tuft tapers off into the picture.
            float part = i / 83f, x = left + (W + 10 - left) * part, foot = 1012 - 8 * Hash(seed + i), lean = 30 * (Hash(seed + i * 5) - .56f),
                height = (34 + 56 * Hash(seed + i * 3)) * (.4f + .6f * MathF.Min(1, part * 2.4f));
            var blade = Mix(s.IsWinter ? Hex("#B9AE90") : s.Leaf, InkC, .12f + .3f * Hash(i + seed)).A(.94f);
            Line(c, [x, foot, x + lean * .3f, foot - height * .6f, x + lean, foot - height], 6, blade, 0, .8f, i);
        }
    }
}
