/*
 * Fills a PictureTable with pictures of raw foods, cooked meals and drinks, and provides the bowl
 * and plate that Dishes draws with as well. AddTo pairs names with callbacks. Single things are
 * drawn right in their callback, while things that come in variants share a method, such as Fish,
 * Jar or Cup, which takes colours, a sign or flags. Bowl and Plate take their contents as an
 * action and decide when it runs. Nothing is kept between drawings: paths are made where they are
 * needed and disposed by using.
 */
namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

static class Food
{
    /// <summary>
    /// Names become keys of the table, and variants such as tea_cold or bun_bitten are separate
    /// entries that reuse the drawing of the plain one. A change to a shared method therefore shows
    /// in several pictures.
    /// </summary>
    public static void AddTo(PictureTable t)
    {
        // ---- from field, wood and water
        Add("grain", c => Sack(c, "米"));
        Add("flour", c => Sack(c, "面"));
        Add("beans", c => Sack(c, "豆"));
        Add("salt", c => Sack(c, "盐"));
        Add("wheat", c =>
        {
            // Three stalks leave one root at 48,92 and spread through foot to head. The middle one
            // has both at 48 and so stands straight.
            foreach (var (foot, head) in ((float, float)[])[(42, 18), (48, 48), (54, 78)])
            {
                Line(c, [48, 92, foot, 56, head, 22], 3, Hex("#B08A42"), 0, .2f, 2);
                // Five pairs of grains go down the ear, shifting towards foot by .09 of the lean
                // each time. On the left stalk x goes from 18 to 18 + 24 * .36 = 26.64 while y
                // goes from 14 to 46.
                for (int i = 0; i < 5; i++)
                    foreach (float side in (float[])[-1, 1])
                        At(c, head + (foot - head) * i * .09f, 14 + i * 8, 1, () => S(c, "0,6! 1,-4 9,-10! 9,0", Hex("#DDB45A"), 1.5f, .2f), side);
            }
            // The red band comes after the stalks so that it seems to tie them.
            Line(c, "36,72 48,76 60,72", 5, Red, 0, 0);
        });
        Add("cabbage", c =>
        {
            S(c, "30,90 18,62 10,34 26,16 48,8 70,16 86,34 78,62 66,90", Hex("#9DB978"));
            S(c, "40,92 34,60 30,36 48,20 66,36 62,60 56,92", Hex("#E8ECD2"), 2.8f);
            Ln(c, "48,90 48,36", 2.2f, .35f);
            Ln(c, "48,60 38,44", 1.8f, .3f);
            Ln(c, "48,56 58,42", 1.8f, .3f);
            Ln(c, "24,74 18,46 28,26", 2, .4f);
            Ln(c, "72,74 78,46 68,26", 2, .4f);
        });
        Add("garlic", c => // clove by clove, in two rows
        {
            // Cloves stand at x 17, 38, 59, 80 and y 48, 80. i + row * 4 counts from 0 to 7, so
            // each clove hashes its own number for its tilt: a Hash of .75 gives (.75 - .5) * 12 =
            // 3.
            for (int row = 0; row < 2; row++)
                for (int i = 0; i < 4; i++)
                    At(c, 17 + i * 21, 48 + row * 32, 1, () =>
                    {
                        S(c, "0,-19! 8,-6 9,5 4,11 -4,11 -9,5 -8,-6", Hex("#F3ECDC"), 2.4f);
                        Ln(c, "0,-14 -2,4", 1.6f, .4f);
                        Line(c, "4,-4 5,5", 2.4f, Hex("#C9A0B0").A(.7f), .2f, .4f);
                    }, 1, (Hash(i + row * 4) - .5f) * 12);
        });
        Add("scallions", c => Turned(c, 34, () =>
        {
            // The tops spread wider than the feet: feet run from x 34 to 62, tops from 26 to 70,
            // since i * 4 outgrows the shift of -8. Tops alternate in height by 8.
            for (int i = 0; i < 5; i++)
            {
                float x = 34 + i * 7;
                // Wider underlay for the outline, 1.6 beyond the green on either side. Its top
                // lies 2 higher than the green one, so the tip gets an edge too; keep that gap
                // when changing the length.
                Line(c, [x, 92, x, 52, x - 8 + i * 4, 2 + i % 2 * 8], 8.6f, K, .05f, .3f, i);
                Line(c, [x, 92, x, 52, x - 8 + i * 4, 4 + i % 2 * 8], 5.4f, Hex(i % 2 == 0 ? "#6F9A4E" : "#86AE5E"), .05f, .3f, i);
                Line(c, [x, 93, x, 64], 5.2f, Hex("#EEF0DC"), .05f, .5f, i);
                Ln(c, $"{x},94 {x - 2},101", 1.6f, .7f);
            }
            Line(c, "30,60 48,64 66,60", 5, Red, .05f, .05f);
        }));
        Add("radish", c => Turned(c, 35, () =>
        {
            S(c, "32,40 30,60 40,84 48,108 56,84 66,60 64,40 48,34", Hex("#F2EBDF"));
            Fill(c, "34,42 48,36 62,42 62,50 48,54 34,50", Hex("#B9CF93").A(.8f), 2);
            Ln(c, "38,64 46,66", 1.8f, .4f);
            // The leaves follow the root because they start on its crown and cover it there.
            foreach (var leaf in (string[])["44,38! 26,22 22,-4! 40,6 48,34", "52,38! 70,22 74,-4! 56,6 48,34", "46,38! 40,10 48,-12! 56,10 50,38!"])
                S(c, leaf, Green, 2.4f);
        }));
        Add("eggplant", c => Turned(c, 30, () =>
        {
            S(c, "36,22 28,56 26,80 48,98 70,80 68,56 60,22", Hex("#6B4A78"));
            S(c, "32,30! 40,16 56,16 64,30! 56,28 48,38! 40,28", Green, 2.6f);
            Stick(c, "48,18 52,0", 6, Green);
            Light(c, "36,50 33,76", 4, .5f);
        }));
        Add("mushroom", c =>
        {
            S(c, "38,46! 36,70 32,88! 64,88! 60,70 58,46!", Cream);
            S(c, "6,52 14,26 48,10 82,26 90,52 70,58 48,54 26,58", Hex("#A5704A"));
            Light(c, "22,36 40,22", 4, .5f);
            Spot(c, 60, 30, 4, Cream.A(.7f));
            Spot(c, 44, 38, 3.4f, Cream.A(.7f));
            Spot(c, 74, 42, 3, Cream.A(.7f));
        });
        Add("pumpkin", c =>
        {
            S(c, "48,30 22,26 6,48 12,76 34,88 48,84 62,88 84,76 90,48 74,26", Hex("#D98A3C"));
            Ln(c, "48,32 46,84", 2.2f, .5f);
            Ln(c, "34,30 22,56 34,86", 2.2f, .5f);
            Ln(c, "62,30 74,56 62,86", 2.2f, .5f);
            Stick(c, "48,32 46,18 56,8", 8, Green);
        });
        Add("bambooshoot", c =>
        {
            S(c, "20,88! 28,50 48,6! 68,50 76,88!", Hex("#C4A268"));
            S(c, "20,88! 26,62 50,40! 50,88!", Hex("#A67F4C"), 2.6f);
            S(c, "76,88! 72,70 54,54! 40,88!", Hex("#B8945C"), 2.6f);
            Ln(c, "48,12 46,36", 1.8f, .5f);
        });
        Add("peach", c =>
        {
            S(c, "48,22 26,20 12,42 20,68 48,90 76,68 84,42 70,20", Hex("#E7A58E"));
            Ln(c, "50,22 40,44 46,72", 2.4f, .5f, Red);
            S(c, "50,24! 62,8 84,8! 76,24 56,28", Green, 2.4f);
            Stick(c, "49,24 46,8", 4.4f, Wood);
            Spot(c, 62, 56, 9, Hex("#D0604E").A(.35f), 5);
        });
        Add("pear", c =>
        {
            S(c, "40,22 32,44 16,62 24,84 48,90 72,84 80,62 64,44 56,22", Hex("#D6C36C"));
            Stick(c, "48,22 54,4", 4.4f, Wood);
            foreach (var (x, y) in ((float, float)[])[(36, 66), (50, 74), (60, 62), (46, 56), (66, 74)])
                Spot(c, x, y, 1.5f, Wood.A(.7f));
            Light(c, "28,60 28,74", 4, .6f);
        });
        Add("jujube", c =>
        {
            foreach (var (x, y, turn) in ((float, float, float)[])[(30, 40, -20), (62, 34, 15), (44, 66, 5), (72, 66, 30)])
                At(c, x, y, 1, () =>
                {
                    S(c, "0,-19 12,-12 13,8 0,19 -13,8 -12,-12", Hex("#9E3E2A"), 2.8f);
                    Light(c, "-6,-8 -7,4", 2.8f, .5f);
                    Ln(c, "0,-18 2,-25", 2.2f, .8f, Wood);
                }, 1, turn);
        });
        Add("chestnut", c =>
        {
            foreach (var (x, y) in ((float, float)[])[(30, 58), (66, 60), (48, 36)])
                At(c, x, y, 1, () =>
                {
                    S(c, "0,-24! 20,-6 20,12 0,19 -20,12 -20,-6", Hex("#7A4630"), 2.8f);
                    Fill(c, "-18,10 0,7 18,10 12,16 0,19 -12,16", Hex("#D8B98E"));
                    Light(c, "-10,-8 -13,2", 2.8f, .4f);
                });
        });
        // The count of eggs is simply the count of pairs passed, so one method serves both the
        // full nest and the single egg.
        Add("egg", c => Nest(c, (30, 50), (66, 50), (48, 42)));
        Add("nest_egg", c => Nest(c, (48, 46)));
        Add("meat", c =>
        {
            S(c, "20,40 34,20 58,18 76,32 76,54 60,70 38,70 22,58", Hex("#B5604A"));
            S(c, "56,26 70,34 68,48 56,54 48,42", Hex("#E8C9AE"), 2.4f);
            Ball(c, 60, 41, 4.4f, Cream, 2);
            Ln(c, "30,36 40,28", 2, .4f);
            Stick(c, "28,64 14,80", 10, Cream);
            Ball(c, 11, 79, 4.6f, Cream, 2.4f);
            Ball(c, 17, 85, 4.6f, Cream, 2.4f);
        });
        Add("pheasant", c =>
        {
            // Tail and legs come before the body, which hides where they begin. From there the
            // order runs outward: wing, head, collar, red patch, and the eye on top of the patch.
            foreach (var (feather, color) in ((string, string)[])[("58,60! 76,74 94,94! 70,86 50,70", "#B98A4C"),
                ("60,54! 82,62 94,78! 74,76 54,64", "#9A6534")])
                S(c, feather, Hex(color), 2.4f);
            Ln(c, "64,66 84,84", 1.8f, .55f);
            Ln(c, "68,62 86,72", 1.8f, .55f);
            foreach (string leg in (string[])["38,74 34,90 26,92", "48,74 48,90 40,92"])
                Ln(c, leg, 2.8f, .9f, Wood);
            S(c, "24,34 20,50 26,68 42,78 60,72 68,58 56,46 40,42 36,32", Hex("#A8562F"));
            S(c, "40,50 56,50 66,60 52,66 42,62", Hex("#C98A4A"), 2.4f);
            S(c, "16,14 28,8 38,16 38,34 22,36 18,26", Hex("#3B6E5C"), 2.8f);
            Line(c, "21,36 38,34", 4.6f, Cream, 0, 0);
            S(c, "18,16 28,13 30,22 22,25", Red, 1.8f);
            Spot(c, 25, 17, 2.2f, K);
            S(c, "17,17! 6,23! 18,24!", Straw, 2.2f);
            Ln(c, "30,52 34,60", 1.8f, .5f);
            Ln(c, "30,62 36,68", 1.8f, .5f);
        });
        Add("pork", c =>
        {
            S(c, "10,36! 80,20! 88,64! 18,82!", Hex("#E8CDB4"));
            S(c, "12,44! 82,28! 84,40! 14,56!", Hex("#B5604A"), 2);
            S(c, "16,66! 86,50! 88,62! 18,78!", Hex("#B5604A"), 2);
            Line(c, "46,28 48,10", 3.4f, Straw, 0, 0);
        });
        Add("fish", c => Fish(c, Hex("#8FA0A2"), Hex("#6E7E82")));
        Add("carp", c => Fish(c, Hex("#C9704E"), Hex("#A44A32")));
        Add("shrimp", c =>
        {
            // One path serves both strokes, 25 and then 19 wide, so 3 of the darker one remains as
            // an outline on either side. It is disposed when the callback ends.
            using var body = Sp("24,26 56,20 76,42 70,68 46,82");
            Line(c, body, 25, K, .3f, .5f);
            Line(c, body, 19, Hex("#D98A6A"), .3f, .5f);
            foreach (var ring in (string[])["44,14 48,34", "62,18 56,38", "82,34 64,44", "84,56 62,54", "74,74 58,64"])
                Ln(c, ring, 1.8f, .55f);
            Spot(c, 28, 24, 2.8f, K);
            Ln(c, "20,26 6,14 10,2", 1.8f);
            Ln(c, "20,28 4,34 4,50", 1.8f);
            S(c, "48,76! 30,78 26,94! 44,92 54,84", Hex("#C8704E"), 2.2f);
        });
        Add("crab", c =>
        {
            // Legs are mirrored by arithmetic around x 48: for i = 0 the right one runs 70,56 to
            // 86,56 to 90,68 and the left one 26,56 to 10,56 to 6,68. The shell comes last and
            // covers the roots of legs, claws and eyes.
            for (int i = 0; i < 3; i++)
                foreach (float side in (float[])[-1, 1])
                    Line(c, [48 + side * 22, 56 + i * 6, 48 + side * 38, 56 + i * 10, 48 + side * 42, 68 + i * 9], 4.4f, Hex("#7D3A2A"), .1f, .4f, i);
            foreach (float side in (float[])[-1, 1])
                At(c, 48, 0, 1, () =>
                {
                    Line(c, "20,44 34,34 34,26", 6, K, 0, 0);
                    S(c, "26,28! 24,10 34,14 40,4! 46,22 36,32", Hex("#C25A3C"), 2.4f);
                    Stick(c, "8,40 10,30", 4, Cream);
                }, side);
            S(c, "18,54 28,40 48,36 68,40 78,54 68,74 48,80 28,74", Hex("#C25A3C"));
            Ln(c, "34,52 48,58 62,52", 2.2f, .5f);
        });
        Add("honey", c =>
        {
            S(c, "26,30! 14,48 18,80 32,90 64,90 78,80 82,48 70,30!", Hex("#C98A3A"));
            S(c, "24,18! 72,18! 74,32! 22,32!", Cream, 3);
            Fill(c, "28,32! 68,32! 66,46 60,54 54,44 46,60 40,44 32,48", Hex("#F0C25A"));
            Sign(c, "蜜", 48, 80, 24, K.A(.7f));
        });

        Add("salt_jar", c =>
        {
            S(c, "26,32! 16,50 18,78 32,90 64,90 78,78 80,50 70,32!", Hex("#8E9A96"));
            S(c, "24,20! 72,20! 76,33! 20,33!", Hex("#6E7A78"), 3);
            S(c, "42,10! 54,10! 56,20! 40,20!", Hex("#6E7A78"), 2.4f);
            Sign(c, "盐", 48, 76, 30, Cream);
            Light(c, "27,46 25,66", 4, .5f);
        });

        // ---- cooked
        Add("bun", c =>
        {
            Bun(c);
            Ln(c, "14,84 48,90 82,84", 4, .8f, Wood);
        });
        Add("bun_bitten", c =>
        {
            // The polygon is the part bitten off; its corners at x 99 lie beyond the picture so
            // that nothing is left along the right edge.
            using var bite = Poly([new(52, 0), new(48, 30), new(55, 36), new(55, 46), new(64, 48), new(68, 57), new(78, 56), new(99, 60), new(99, 0)],
                closed: true);
            using (new SKAutoCanvasRestore(c))
            {
                // Difference keeps what lies outside the polygon. The clip ends with the using
                // block, before the bite's edge is drawn: that line runs along the polygon, and
                // the clip would take away half its width.
                c.ClipPath(bite, SKClipOperation.Difference, antialias: true);
                Bun(c);
            }
            // Repeats the inner corners of the polygon from 48,30 to 78,56, so the two lists have
            // to change together.
            Ln(c, "52,20 48,30 55,36 55,46 64,48 68,57 78,56", 3.4f, 1);
        });
        Add("noodles", c => Noodles(c, eggs: 1));
        Add("egg-noodles", c => Noodles(c, eggs: 2));
        Add("ricebowl", c => Bowl(c, Blue, () =>
        {
            S(c, "14,44 22,24 48,14 74,24 82,44", Hex("#F8F4E8"), 2.6f);
            foreach (var (x, y) in ((float, float)[])[(34, 30), (46, 24), (58, 32), (42, 38), (66, 38)])
                Line(c, [x, y, x + 5, y + 2], 2.2f, K.A(.28f), .2f, .2f);
        }));
        Add("heaped-ricebowl", c => // one grain has gone already
        {
            Bowl(c, Blue, () =>
            {
                S(c, "4,46! 0,34 6,14 24,-2 48,-7 72,-2 90,14 96,34 92,46! 48,58", Hex("#F8F4E8"), 2.6f);
                // The last grain, at 92,62, lies to the right of the wall, which is only about 83
                // wide at that height, so the bowl doesn't cover it.
                foreach (var (x, y) in ((float, float)[])[(28, 18), (46, 8), (62, 18), (38, 28), (54, 30), (72, 32), (20, 34), (92, 62)])
                    Line(c, [x, y, x + 5, y + 2], 2.2f, K.A(.28f), .2f, .2f);
            });
            // Has to wait until Bowl returns; as part of the filling, the sign would vanish under
            // the wall.
            Sign(c, "厚", 48, 79, 32, Cream);
        });
        Add("coarse-ricebowl", c => Bowl(c, Hex("#8C6A4A"), () => S(c, "12,44 18,20 48,6 78,20 84,44", Hex("#F8F4E8"), 2.6f)));
        Add("bowl_herb", c => Bowl(c, Blue, () =>
        {
            Disc(c, 48, 45, 39, 9, Hex("#C3CCC9"), 2.6f);
            // Each leaf gets its dark underlay and its green in one pass, so a leaf stays outlined
            // where it crosses the one before. Two separate loops would merge the leaves into one
            // green shape.
            foreach (string leaf in (string[])["42,48 26,30 14,26", "46,48 38,22 30,8", "50,48 54,20 50,2", "54,48 68,24 74,10", "58,48 74,34 86,30"])
            {
                Line(c, leaf, 11, K, .2f, .5f);
                Line(c, leaf, 7.4f, Green, .2f, .5f);
            }
            foreach (var (x, y) in ((float, float)[])[(34, 20), (60, 16), (72, 26)])
                Ball(c, x, y, 4, Red, 1.8f);
            foreach (var (x, y) in ((float, float)[])[(22, 30), (50, 10), (80, 34)]) // dew
                Spot(c, x, y, 2.4f, SKColors.White.A(.9f));
        }));
        Add("emptybowl", c => Bowl(c, Blue, () => Disc(c, 48, 45, 39, 9, Hex("#C3CCC9"), 2.6f)));
        Add("lastbite", c => Bowl(c, Blue, () =>
        {
            Disc(c, 48, 45, 39, 9, Hex("#C3CCC9"), 2.6f);
            S(c, "34,47 38,39 48,35 58,39 63,47 48,50", Hex("#F8F4E8"), 2);
        }));
        Add("congee", c => Bowl(c, Hex("#8C6A4A"), () =>
        {
            Disc(c, 48, 44, 34, 9, Hex("#EFE3C4"), 2.4f);
            Spot(c, 40, 43, 3, Red);
            Spot(c, 56, 45, 3, Red);
            Medicine.Steam(c);
        }));
        Add("soup", c => Soup(c, Medicine.Steam));
        // Cold soup passes an action that does nothing, not null, because Soup calls it without a
        // check.
        Add("soup_cold", c => Soup(c, _ => { }));
        Add("tofu", c => Plate(c, () =>
        {
            // The third block is higher up and drawn last, so it rests on the two below.
            foreach (var (x, y) in ((float, float)[])[(22, 46), (50, 46), (36, 28)])
            {
                S(c, $"{x},{y}! {x + 22},{y - 4}! {x + 26},{y + 16}! {x + 3},{y + 20}!", Hex("#F6F0DE"), 2.6f);
                Light(c, $"{x + 5},{y + 4} {x + 17},{y + 2}", 2, .9f);
            }
            foreach (var (x, y) in ((float, float)[])[(40, 34), (58, 50), (32, 54), (52, 32)])
                Spot(c, x, y, 2.2f, Green);
        }));
        Add("dumplings", c => Plate(c, () =>
        {
            foreach (var (x, y) in ((float, float)[])[(30, 52), (66, 52), (48, 36)])
            {
                S(c, $"{x - 22},{y + 6}! {x - 14},{y - 10} {x},{y - 15} {x + 14},{y - 10} {x + 22},{y + 6}! {x},{y + 12}", Hex("#F4EBD6"), 2.6f);
                // Five folds follow the curved back of the dumpling through i * i: the middle one
                // starts at y - 13, the outer ones at y - 13 + 4 * 1.4 = y - 7.4.
                for (int i = -2; i < 3; i++)
                    Ln(c, $"{x + i * 6.4f},{y - 13 + i * i * 1.4f} {x + i * 6.6f},{y - 6 + i * i}", 1.7f, .5f);
            }
        }));
        Add("roastfish", c => Plate(c, () => At(c, 6, 4, .88f, () => Fish(c, Hex("#B5763E"), Hex("#8A4F2C")))));
        Add("halffish", c => Plate(c, () => At(c, -6, 4, .88f, () => // the half without bones
        {
            const float Cut = 44;
            c.Save();
            // The clip is set while the canvas is turned by -18, the angle Fish uses, so the cut
            // runs square across the fish. Skia keeps the clip where it was set, so turning back
            // afterwards leaves it slanted and lets Fish apply its own turn just once. The angle
            // here, in Fish and in the cut face below must agree.
            c.RotateDegrees(-18, 48, 48);
            // Keeps what lies right of x 44, the tail half, since the head is on the left. The
            // other sides are far out so that they cut nothing.
            c.ClipRect(new(Cut, -48, 144, 144), antialias: true);
            c.RotateDegrees(18, 48, 48);
            Fish(c, Hex("#B5763E"), Hex("#8A4F2C"));
            c.Restore();
            // The cut face spans x 39 to 50, across the cut at 44, so it can only be drawn whole
            // once Restore has lifted the clip.
            Turned(c, -18, () => S(c, "44,25! 50,38 49,54 44,65! 39,54 39,38", Cream, 2.6f));
        })));
        Add("steamedfish", c => Plate(c, () =>
        {
            At(c, 6, 4, .88f, () => Fish(c, Hex("#C9CFC6"), Hex("#8FA0A0")));
            foreach (string onion in (string[])["28,44 44,38", "40,52 56,44", "54,40 66,48"])
                Line(c, onion, 4, Green, .1f, .3f);
            Medicine.Steam(c);
        }));
        Add("roastchicken", c => Plate(c, () =>
        {
            S(c, "18,52 24,32 48,22 72,30 80,50 68,64 34,66", Hex("#C27A3C"), 3);
            S(c, "56,40 74,28 88,14! 84,30 72,48", Hex("#B06A34"), 2.6f);
            Ball(c, 90, 11, 4, Cream, 2);
            Ln(c, "32,38 46,32", 2.2f, .4f);
            Light(c, "28,48 34,38", 4, .5f);
        }));
        Add("braisedmeat", c => Plate(c, () =>
        {
            foreach (var (x, y) in ((float, float)[])[(20, 46), (46, 48), (32, 30), (56, 32)])
            {
                S(c, $"{x},{y}! {x + 20},{y - 3}! {x + 23},{y + 14}! {x + 2},{y + 17}!", Hex("#8E4632"), 2.4f);
                Line(c, [x + 2, y + 7, x + 21, y + 4], 3.4f, Hex("#E9C9A0"), .1f, .1f);
            }
        }));
        Add("vegetables", c => Plate(c, () =>
        {
            foreach (var (x, y, turn) in ((float, float, float)[])[(30, 50, -60), (44, 44, -20), (60, 46, 25), (68, 56, 70), (48, 58, 10)])
                At(c, x, y, .8f, () =>
                {
                    S(c, "0,10! -13,-8 0,-30! 13,-8", Green, 2.4f);
                    Ln(c, "0,8 0,-20", 3, .9f, Hex("#DCE6C4"));
                }, 1, turn);
        }));
        Add("mooncake", Mooncake);
        Add("mooncake_bitten", c =>
        {
            // Drawn before the clip is set, so this layer stays whole and shows through the bite.
            S(c, "6,64 26,50 48,58 70,50 92,66 78,90 46,94 14,86", Hex("#E6D3A8"), 2.6f);
            using var bite = Poly([new(52, 0), new(59, 25), new(62, 36), new(69, 39), new(71, 48), new(78, 52), new(80, 59), new(99, 60), new(99, 0)],
                closed: true);
            using (new SKAutoCanvasRestore(c))
            {
                c.ClipPath(bite, SKClipOperation.Difference, antialias: true);
                Mooncake(c);
            }
            // These six points are also corners of the polygon above; change both together.
            Ln(c, "59,25 62,36 69,39 71,48 78,52 80,59", 3, 1);
        });
        Add("candies", c => // in red paper, as for a wedding
        {
            foreach (var (x, y, turn) in ((float, float, float)[])[(30, 66, -20), (66, 68, 14), (48, 38, -6)])
                At(c, x, y, 1, () =>
                {
                    // The twisted ends reach in to x 13 and the sweet itself out to 14, so
                    // painting it afterwards closes the joint.
                    S(c, "-13,0! -25,-9! -22,0! -25,9!", Pink, 2.2f);
                    S(c, "13,0! 25,-9! 22,0! 25,9!", Pink, 2.2f);
                    S(c, "-14,-2 -8,-13 8,-13 14,-2 14,3 8,13 -8,13 -14,3", Red, 2.8f);
                    Line(c, "-5,-11 -3,11", 3, Gold, 0, 0);
                    Line(c, "5,-11 3,11", 3, Gold, 0, 0);
                }, 1, turn);
        });
        Add("candiedfruit", c => Turned(c, 20, () =>
        {
            Stick(c, "48,2 48,104", 4, Straw);
            // Fruits sit 16 apart, at y 14 to 78, close enough for each to overlap the one above.
            // The stick is longer and shows at both ends.
            for (int i = 0; i < 5; i++)
                Ball(c, 48, 14 + i * 16, 10, Hex("#BE3A28"), 2.6f);
        }));
        // The wines go through Written, so the character reaches Jar as the callback's sign
        // argument and isn't fixed in the drawing. Other signs, such as those on the sacks, are
        // literals inside their callbacks.
        Written("wine", "酒", (c, sign) => Jar(c, Hex("#7A4A33"), sign));
        Written("wine_plum", "梅", (c, sign) => Jar(c, Hex("#8E4A56"), sign));
        Written("wine_rice", "米", (c, sign) => Jar(c, Hex("#C9BEA2"), sign));
        Written("wine_old", "陈", (c, sign) => Jar(c, Hex("#3F5A55"), sign));
        Add("tea", c => Cup(c, Hex("#8C7A3C")));
        Add("tea_cold", c => Cup(c, Hex("#8C7A3C"), isHot: false));
        Add("tea_half", c => Cup(c, Hex("#8C7A3C"), isFull: false));
        // Uses the same cup as the others; only the pale colour makes the little that is left look
        // like an empty bottom.
        Add("tea_gone", c => Cup(c, Hex("#E2DCC4"), isHot: false, isFull: false));
        Add("tea_red", c => Cup(c, Hex("#A0522D")));
        Add("tea_flower", c =>
        {
            Cup(c, Hex("#C9B85A"));
            // Five petals, 1.257 radians (a fifth of a circle) apart, around 50,46. The height of
            // 2.4 against a width of 5 flattens the ring so that it lies on the tea. Cup has
            // finished by then, steam included, so the petals end up on top.
            for (int i = 0; i < 5; i++)
                Spot(c, 50 + MathF.Cos(i * 1.257f) * 5, 46 + MathF.Sin(i * 1.257f) * 2.4f, 3, Cream);
        });

        Add("tea_snow", c => // a glass-clear cup with buds that stand
        {
            S(c, "20,20! 76,20! 70,84 60,90 36,90 26,84!", Hex("#DCE8DC"));
            Disc(c, 48, 20, 28, 7, Hex("#F3F6EA"), 2.6f);
            // The two remainders keep the buds from looking alike: feet alternate between y 74 and
            // 79, while tips go 42, 48, 54, 42, 48. They come after the glass, as if seen through
            // it.
            for (int i = 0; i < 5; i++)
                S(c, $"{34 + i * 7},{74 + i % 2 * 5}! {30 + i * 7},{58 + i % 2 * 6} {35 + i * 7},{42 + i % 3 * 6}! {38 + i * 7},{58 + i % 2 * 6}!",
                    Hex("#7FA05E"), 1.8f);
            Light(c, "28,32 32,70", 3.4f, .8f);
        });

        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 96, 96, draw, 8);

        // Differs from Add in handing the writing to the table, which takes a callback with a
        // second argument for it.
        void Written(string name, string writing, Action<SKCanvas, string> draw) => t.AddWritten("icon_" + name, 96, 96, draw, writing, 8);
    }

    static void Sack(SKCanvas c, string sign)
    {
        S(c, "30,28! 14,50 14,78 30,88 66,88 82,78 82,50 66,28! 48,33", Hex("#C7A878"));
        Line(c, "30,28 48,34 66,28", 5, Red, .05f, .05f);
        S(c, "32,26! 24,12 40,16 48,8 58,16 72,12 64,26! 48,31", Straw, 3);
        Sign(c, sign, 48, 74, 32, K.A(.8f));
        Light(c, "22,56 22,72", 3, .4f);
    }

    /// <summary>
    /// Drawn level and turned as a whole by -18, so the points in here are those of a fish lying
    /// flat. The picture of the half-eaten fish depends on this angle and on the head being at the
    /// left.
    /// </summary>
    static void Fish(SKCanvas c, SKColor scales, SKColor fin) =>
        Turned(c, -18, () =>
        {
            S(c, "8,46! 26,28 50,26 70,40 88,24! 84,46 90,68! 70,54 48,66 24,62", scales);
            S(c, "40,27! 52,16 60,32!", fin, 2.4f);
            Ln(c, "30,30 34,46 29,60", 2.2f);
            // Whole-number division sorts the seven scales into rows of four and three. For i = 5
            // the column is 1 and the row 1, so the mark runs 48,48 to 52,53 to 48,58.
            for (int i = 0; i < 7; i++)
                Line(c, [40 + i % 4 * 8, 36 + i / 4 * 12, 44 + i % 4 * 8, 41 + i / 4 * 12, 40 + i % 4 * 8, 46 + i / 4 * 12], 1.6f, K.A(.5f), .15f, .35f, 3);
            Ball(c, 20, 41, 3, K, 1);
            Light(c, "28,56 48,60 64,54", 3);
        });

    static void Noodles(SKCanvas c, int eggs) => Bowl(c, Hex("#C9D3CF"), () =>
    {
        // Loops of noodle start and end at the height of the rim, y 44, with peaks at 35 and 40 by
        // turns. They narrow from 14 to 8 towards the right because the ends step by 8 and the
        // starts by 9.
        for (int i = 0; i < 7; i++)
            Line(c, [16 + i * 9, 44, 22 + i * 9, 35 + i % 2 * 5, 30 + i * 8, 44], 4, Hex("#EDD38E"), .1f, .1f, i);
        // The first egg gets the offset 0, 0 and the second -34, -2. With eggs at 0 the loop is
        // skipped and the noodles stay bare.
        for (int i = 0; i < eggs; i++)
            At(c, i * -34, i * -2, 1, () =>
            {
                Fill(c, "54,40 64,32 74,40 66,46", Hex("#F6EFE0"));
                Spot(c, 64, 40, 4, Hex("#E0A03A"));
            });
        Line(c, "24,40 32,36", 4, Green, .2f, .3f);
        Stick(c, "40,34 84,4", 4, Red);
        Stick(c, "48,36 92,10", 4, Red);
    });

    /// <param name="air">What one sees above it.</param>
    static void Soup(SKCanvas c, Action<SKCanvas> air) => Bowl(c, Porcelain, () =>
    {
        Disc(c, 48, 44, 34, 9, Hex("#D9A860"), 2.4f);
        Line(c, "32,42 42,46", 4, Green, .2f, .3f);
        Line(c, "56,46 66,41", 4, Green, .2f, .3f);
        S(c, "44,38 54,36 56,44 46,46", Cream, 1.8f);
        air(c);
    });

    /// <summary>
    /// Runs filling first and paints the wall over it, so contents may reach below the rim and look
    /// as if they stood inside. The rim dips from y 44 at the sides to 52 in the middle; a soup
    /// surface at y 44 that is 10 high on either side goes down to 54 and leaves no gap. Whatever
    /// belongs on the wall must be drawn after this returns.
    /// </summary>
    public static void Bowl(SKCanvas c, SKColor glaze, Action filling)
    {
        filling();
        S(c, "8,44 48,52 88,44! 82,66 64,84 32,84 14,66", glaze);
        S(c, "34,83! 62,83! 60,91! 36,91!", glaze, 2.6f);
        Light(c, "20,56 28,70", 3.4f, .5f);
        Ln(c, "14,56 48,63 82,56", 2.4f, .5f, Cream);
    }

    /// <summary>
    /// Unlike Bowl, runs its action last, so food covers the plate and the blue ring. The ring's
    /// path is disposed only after food has run.
    /// </summary>
    public static void Plate(SKCanvas c, Action food)
    {
        Disc(c, 48, 66, 44, 19, Porcelain, 3.2f);
        using var rim = OvalPath(48, 64, 34, 13);
        Outline(c, rim, 2, Blue.A(.7f), 2);
        food();
    }

    /// <summary>
    /// Straw comes first, then the eggs, then a few stalks across them, which makes the eggs sit in
    /// the nest and not on it. Without eggs just the straw is drawn. A lambda can't capture a span,
    /// so the loop takes each position out of it first.
    /// </summary>
    static void Nest(SKCanvas c, params ReadOnlySpan<(float X, float Y)> eggs)
    {
        S(c, "8,62 30,54 48,62 66,54 90,62 80,86 48,92 16,86", Straw, 3);
        foreach (var (x, y) in eggs)
            At(c, x, y, 1, () =>
            {
                S(c, "0,-24 15,-4 12,16 0,20 -12,16 -15,-4", Hex("#F1E2CC"), 2.6f);
                Light(c, "-7,-8 -9,4", 3, .8f);
            });
        // The tops step by 12 and the lower ends by 10, so the stalks grow steeper to the right:
        // the first leans by 12, the last by 2.
        for (int i = 0; i < 6; i++)
            Ln(c, $"{14 + i * 12},68 {26 + i * 10},82", 1.8f, .45f);
    }

    static void Bun(SKCanvas c)
    {
        S(c, "12,70 16,46 34,30 48,22! 62,30 80,46 84,70 66,80 30,80", Hex("#F3EAD6"));
        // Folds leave the top at 48,24 and bend halfway to their end: for x = 24 the bend is at
        // 36,36. The red dot is painted next and hides the point where they meet.
        foreach (int x in (int[])[24, 34, 42, 54, 62, 72])
            Ln(c, $"48,24 {(48 + x) / 2f},36 {x},50", 2, .5f);
        Ball(c, 48, 24, 3.4f, Red, 1.6f);
        Light(c, "24,62 30,70 42,74", 3.6f, .8f);
    }

    /// <summary>
    /// Two discs of one size, the darker 10 lower, give the cake its thickness; ring and sign
    /// belong to the upper one and should move with it. Being free of any clip of its own, it also
    /// serves the bitten cake.
    /// </summary>
    static void Mooncake(SKCanvas c)
    {
        Disc(c, 48, 58, 40, 26, Hex("#9E6232"), 3.2f);
        Disc(c, 48, 48, 40, 26, Hex("#C98F4C"), 3.2f);
        using var ring = OvalPath(48, 48, 29, 18);
        Outline(c, ring, 2.4f, K.A(.5f), 3);
        Sign(c, "月", 48, 57, 25, K.A(.7f));
    }

    static void Jar(SKCanvas c, SKColor glaze, string sign)
    {
        S(c, "36,24! 18,38 16,66 30,88 66,88 80,66 78,38 60,24!", glaze);
        S(c, "34,12! 62,12! 64,26! 32,26!", Red, 3);
        Ln(c, "32,26 48,30 64,26", 3, .9f, Gold);
        // One path is both filled and outlined, so the gold edge can't drift from the red label.
        using var label = Poly([new(48, 40), new(66, 58), new(48, 76), new(30, 58)], closed: true);
        Fill(c, label, Red);
        Outline(c, label, 2, Gold, 1, .2f);
        Sign(c, sign, 48, 66.5f, 22, Cream);
        Light(c, "24,42 22,62", 3.4f, .4f);
    }

    /// <summary>
    /// The two flags are independent. A full cup shows tea as a broad line along the front of the
    /// rim; otherwise the pale inside appears with a smaller pool at y 50, 6 below the rim. The rim
    /// line follows either case and covers the upper edge of both.
    /// </summary>
    static void Cup(SKCanvas c, SKColor tea, bool isHot = true, bool isFull = true)
    {
        S(c, "18,44! 78,44! 74,68 62,80 34,80 22,68", Hex("#E3E6DC"));
        if (isFull)
            Line(c, "18,44 48,50 78,44", 6, tea, .1f, .1f);
        else // one looks into it
        {
            Disc(c, 48, 44, 30, 12, Hex("#F6F4EA"), 2.8f);
            Disc(c, 48, 50, 19, 5, tea, 1.6f);
        }
        Ln(c, "18,44 48,40 78,44", 2.6f);
        S(c, "20,82! 76,82! 66,90! 30,90!", Wood, 2.8f);
        Line(c, "32,60 44,56 52,62 62,58", 2.8f, Blue.A(.7f));
        if (isHot)
            Medicine.Steam(c);
    }
}
