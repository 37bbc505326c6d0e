/*
 * Hands a PictureTable one drawing delegate per material icon, painted with shared brush helpers
 * in a square of 96. Materials that differ in colour alone share a private method, such as Ore or
 * Bolt, which takes its colours as arguments, while one-off pictures are drawn inline in AddTo.
 * Within a drawing the order of calls is the order of painting, so a later shape covers an earlier
 * one and moving a call changes what is hidden. Nothing is kept between calls: a delegate works
 * from its canvas and from fixed coordinates and colours.
 */
namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

static class Materials
{
    /// <summary>
    /// Only registers: the bodies below run when a delegate is invoked, not while this method runs.
    /// </summary>
    public static void AddTo(PictureTable t)
    {
        Add("wood", c => Logs(c, Wood, Hex("#D9B98A")));
        Add("hardwood", c => Logs(c, Hex("#5B3A2C"), Hex("#A8644A")));
        Add("planks", c =>
        {
            // Boards are stacked from the bottom up, so each new one covers the back edge of the
            // board under it.
            for (int i = 0; i < 3; i++)
            {
                // Each step moves the board 17 up and pulls its ends in a little: the left corner
                // goes from 6,62 at i = 0 to 12,28 at i = 2. The index is also the seed, which
                // keeps the three contours from being alike.
                S(c, $"{6 + i * 3},{62 - i * 17}! {70 + i * 3},{46 - i * 17}! {90 - i},{58 - i * 17}! {26 - i},{78 - i * 17}!", Hex("#C79A68"), 3, .4f, i);
                Ln(c, $"{20 + i * 2},{66 - i * 17} {74 + i},{52 - i * 17}", 1.8f, .4f);
            }
        });
        // The stalks are given upright, and Turned leans the whole bundle 28 degrees about the
        // centre.
        Add("bamboo", c => Turned(c, 28, () =>
        {
            foreach (var (x, top) in ((float, float)[])[(30, 12), (48, 0), (66, 8)])
            {
                Stick(c, $"{x},{top} {x},98", 15, Hex("#8FA860"));
                // Three joints, 26 apart, counted from the stalk's own top: a top of 12 puts them
                // at 32, 58 and 84. Because the tops differ, the joints of neighbouring stalks
                // don't line up.
                for (int i = 0; i < 3; i++)
                    Ln(c, $"{x - 7},{top + 20 + i * 26} {x + 7},{top + 20 + i * 26}", 3, .8f);
                Light(c, $"{x - 3},{top + 6} {x - 3},90", 2, .4f);
            }
            // Painted after the loop so that the band crosses all three stalks. These reach from
            // 22.5 to 73.5, and the band runs a little past them on both sides.
            Line(c, "20,58 76,58", 7, Red, 0, 0);
        }));
        Add("stone", c =>
        {
            S(c, "12,52! 46,44! 60,54! 60,84! 26,88! 12,78!", Hex("#B5AC9C"));
            Ln(c, "12,52 26,60 60,54");
            Ln(c, "26,60 26,88");
            // The second stone comes after the first and its inner lines, because it overlaps that
            // stone's upper corner.
            S(c, "40,22! 70,16! 86,26! 86,48! 58,54! 40,42!", Hex("#C4BBAA"));
            Ln(c, "40,22 58,30 86,26");
            Ln(c, "58,30 58,54");
            Ln(c, "66,36 74,42", 1.8f, .5f);
            Ln(c, "34,68 44,74", 1.8f, .5f);
        });
        Add("bricks", c =>
        {
            // Rows go from the bottom up, 21 apart, which is also the height of a brick, so they
            // touch. The x of a brick serves as its seed, and the five values differ.
            foreach (var (x, y) in ((float, float)[])[(4, 68), (47, 68), (9, 47), (52, 47), (30, 26)])
                S(c, $"{x},{y}! {x + 42},{y}! {x + 42},{y + 21}! {x},{y + 21}!", Hex("#8C9296"), 2.6f, .4f, (int)x);
        });
        Add("clay", c =>
        {
            S(c, "8,76 20,50 40,36 60,40 80,54 90,78 66,88 30,88", Hex("#B07A52"));
            Ln(c, "26,56 42,50 58,56", 2.2f, .45f);
            Ln(c, "36,72 54,68 70,74", 2.2f, .45f);
            Light(c, "24,58 38,44", 4, .4f);
        });
        Add("coal", c => Ore(c, Hex("#3E3C40"), Hex("#5E5C62")));
        Add("ore_iron", c => Ore(c, Hex("#9C5F49"), Hex("#6A6E73")));
        Add("ore_copper", c => Ore(c, Hex("#6E9A86"), Hex("#D98A3C")));
        Add("ore_silver", c => Ore(c, Hex("#B4BEC4"), Hex("#F6F7F4")));
        Add("ore_gold", c => Ore(c, Hex("#B08F4A"), Hex("#F3CE52")));
        Add("ingot_iron", c => Ingots(c, Hex("#7F888C")));
        Add("ingot_copper", c => Ingots(c, Hex("#C07C4A")));
        Add("ingot_steel", c => Ingots(c, Hex("#B6C2C8")));
        Add("ingot_gold", c => Ingots(c, Hex("#DDB24A")));
        Add("jade", c => Gem(c, Jade, Hex("#C5DCC8")));
        Add("ruby", c => Gem(c, Hex("#B13C34"), Hex("#E29A8A")));
        Add("sapphire", c => Gem(c, Hex("#3F6C9A"), Hex("#A6C6DE")));
        Add("amber", c => Gem(c, Hex("#D28E2E"), Hex("#F2D48A")));
        Add("pearl", c =>
        {
            S(c, "6,58 20,78 48,88 76,78 90,58 48,66", Hex("#C9B8A6"));
            S(c, "6,54 16,28 48,12 80,28 90,54 48,46", Hex("#D9CAB8"));
            // Five ribs fan out from 48,42 to x = 22, 35, 48, 61 and 74. The middle three end at y
            // 19 and the outer two at 24, to follow the curve of the upper shell.
            for (int i = 0; i < 5; i++)
                Ln(c, $"{48},{42} {22 + i * 13},{24 - (i is 1 or 2 or 3 ? 5 : 0)}", 1.8f, .4f);
            // Last, since the pearl lies over the edges of both shells.
            Ball(c, 48, 56, 13, Hex("#F6F2EC"), 2.6f);
        });
        Add("cloth", c => Bolt(c, Hex("#6F8FA0"), Hex("#86A3B0")));
        Add("hemp", c => Bolt(c, Hex("#B9A67E"), Hex("#CDBC96")));
        Add("silk", c => Bolt(c, Hex("#B5564A"), Hex("#CC7A6C")));
        Add("brocade", c => Bolt(c, Hex("#6B3F6E"), Hex("#8A5E8C")));
        Add("thread", c =>
        {
            S(c, "28,18! 68,18! 62,30! 34,30!", Wood, 2.8f);
            S(c, "28,86! 68,86! 62,74! 34,74!", Wood, 2.8f);
            S(c, "34,30! 62,30! 72,52 62,74! 34,74! 24,52", Hex("#C8504A"), 2.8f);
            // Windings run from y 36 to 69 on the left and end 3 lower on the right. The remainder
            // of i by 3 shifts the ends by 0, 1 or 2 so that they don't form a straight edge.
            for (int i = 0; i < 6; i++)
                Ln(c, $"{29 + i % 3},{36 + i * 6.6f} {67 - i % 3},{39 + i * 6.6f}", 1.7f, .4f);
            Stick(c, "72,20 88,70", 3, Steel);
        });
        Add("cotton", c =>
        {
            Line(c, "48,92 46,62", 5, Wood, 0, .1f);
            S(c, "24,58! 48,84! 72,58! 60,72 36,72", Hex("#8A6A42"), 2.6f);
            // The tufts come after the husk and hide its upper part; the last one, at 48,56, lies
            // over the other three.
            foreach (var (x, y) in ((float, float)[])[(32, 46), (64, 46), (48, 30), (48, 56)])
                Disc(c, x, y, 17, 16, Hex("#F8F5EC"), 2.4f, (int)x);
        });
        Add("hide", c => Hide(c, Hex("#A9764C"), Hex("#C99A6A")));
        Add("leather", c => Hide(c, Hex("#6E4430"), Hex("#8C5A3E")));
        Add("fur_white", c => Hide(c, Hex("#E4DFD2"), Hex("#F4F1E8")));
        Add("fur_tiger", c =>
        {
            // The stripes are placed to suit the outline in Hide, in three pairs mirrored about x
            // = 48, so a change to that outline affects them too.
            Hide(c, Hex("#D0924A"), Hex("#E2B272"));
            foreach (var stripe in (string[])["30,30 42,36", "66,30 54,36", "26,46 40,50", "70,46 56,50", "28,62 42,62", "68,62 54,62"])
                Line(c, stripe, 4.4f, K, .1f, .6f);
        });
        // The feather is longer than the square, from y -6 to 104, and fits only because it is
        // turned: its tip at 48,-6 lands near 79,4 and the end of its shaft near 17,94.
        Add("feather", c => Turned(c, 35, () =>
        {
            S(c, "48,-6! 66,18 66,50 50,78! 32,52 32,18", Hex("#E9E4D6"));
            Fill(c, "48,-4! 62,16 60,28 48,22 36,28 34,16", Hex("#4C5459").A(.85f));
            Ln(c, "48,0 49,104", 2.6f, .9f);
            // Barbs leave the shaft at y 36, 47, 58 and 69, and each pair rises 10 towards the
            // edges.
            for (int i = 0; i < 4; i++)
            {
                Ln(c, $"48,{36 + i * 11} 62,{26 + i * 11}", 1.6f, .4f);
                Ln(c, $"48,{36 + i * 11} 34,{26 + i * 11}", 1.6f, .4f);
            }
        }));
        Add("horn", c =>
        {
            S(c, "20,88! 12,56 24,26 52,8 84,6! 60,26 50,52 54,84!", Hex("#D8C7A4"));
            Ln(c, "16,68 36,62 52,68", 2.2f, .5f);
            Ln(c, "19,48 34,44 50,50", 2.2f, .5f);
            Ln(c, "32,28 42,28 52,36", 2.2f, .5f);
            Line(c, "20,86 38,82 54,84", 5, Hex("#8A6A42"), 0, 0);
        });
        Add("bone", c => Turned(c, 45, () =>
        {
            Stick(c, "48,10 48,86", 15, Cream);
            foreach (var (x, y) in ((float, float)[])[(41, 6), (55, 6), (41, 90), (55, 90)])
                Ball(c, x, y, 9, Cream, 2.6f);
            // Covers the contours of the knobs where they cross the shaft. A Stick of width 15 has
            // a coloured core of 9.3, so this line of 9 stays inside it and leaves the inked edges
            // whole.
            Line(c, "48,8 48,88", 9, Cream, 0, 0);
        }));
        Add("oil", c =>
        {
            S(c, "22,30! 16,52 20,88! 76,88! 80,52 74,30!", Hex("#5B5146"));
            S(c, "34,14! 62,14! 66,32! 30,32!", Cream, 2.8f);
            // The cord lies over the seam between the cover, which ends at y 32, and the jar,
            // which begins at 30.
            Cord(c, "29,32 48,36 67,32", 4);
            S(c, "48,46! 60,64 56,76 40,76 36,64", Hex("#D9A441"), 2.4f);
            Light(c, "26,42 26,76", 3, .35f);
        });
        Add("seeds", c => Seeds(c, Hex("#E0BE6C")));
        Add("seeds_green", c => Seeds(c, Hex("#9DB978")));
        Add("seeds_red", c => Seeds(c, Hex("#C25A3C")));
        Add("seedling", c =>
        {
            S(c, "14,66! 82,66! 74,90 22,90", Clay);
            // The soil has no contour and is filled across the pot's top edge at y 66, hiding most
            // of that line. The stem then starts from it.
            Fill(c, "18,66 48,58 78,66 48,74", Hex("#5B3F2C"));
            Line(c, "48,66 48,30", 4.4f, Green, 0, .1f);
            S(c, "48,40! 26,36 14,16! 36,18 48,32", Leaf, 2.6f);
            S(c, "48,34! 68,28 80,6! 60,10 48,26", Leaf, 2.6f);
        });

        // Callers give the bare name; the prefix and the square of 96 are added here, so the
        // coordinates above, and the centre 48,48 used by Turned, depend on this size.
        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 96, 96, draw, 8);
    }

    static void Logs(SKCanvas c, SKColor bark, SKColor heart)
    {
        // The offsets put the log ends at 24,72, 50,72 and 37,50. The upper log is last so that it
        // rests on the other two.
        foreach (var (x, y) in ((float, float)[])[(0, 22), (26, 22), (13, 0)])
        {
            S(c, $"{22 + x},{40 + y}! {50 + x},{22 + y}! {60 + x},{34 + y}! {34 + x},{58 + y}!", bark, 3);
            Disc(c, 24 + x, 50 + y, 12, 12, heart, 3, 4);
            // The path holds native memory, so it is disposed at the end of each pass.
            using var ring = OvalPath(24 + x, 50 + y, 6.6f, 6.6f);
            Outline(c, ring, 1.5f, bark, 2);
            Spot(c, 24 + x, 50 + y, 2.4f, bark);
            Ln(c, $"{40 + x},{40 + y} {52 + x},{32 + y}", 1.8f, .5f);
        }
    }

    static void Ore(SKCanvas c, SKColor rock, SKColor vein)
    {
        S(c, "10,72! 18,44! 34,30! 48,40! 60,18! 78,34! 88,70! 70,84! 28,86!", rock);
        Ln(c, "34,30 38,54 28,86");
        Ln(c, "48,40 56,60 70,84");
        Ln(c, "60,18 62,44 88,70", 2, .5f);
        // The vein pieces come after the cracks and interrupt them, with a thinner contour than
        // the rock has.
        S(c, "40,56! 50,50! 56,62! 46,70!", vein, 2, .3f);
        S(c, "66,48! 74,44! 76,56! 68,58!", vein, 2, .3f);
        S(c, "22,62! 30,58! 32,70! 24,72!", vein, 2, .3f);
        Light(c, "22,48 32,36");
    }

    static void Ingots(SKCanvas c, SKColor metal)
    {
        // Two bars below and one above, painted last. The upper one ends at y 56, just over the
        // top faces of the lower bars at 58.
        foreach (var (x, y) in ((float, float)[])[(4, 58), (46, 58), (25, 28)])
        {
            S(c, $"{x},{y + 28}! {x + 8},{y + 8}! {x + 38},{y + 8}! {x + 46},{y + 28}!", metal, 2.8f, .4f, (int)x);
            // The top face shares the edge at y + 8 with the front, from x + 8 to x + 38, so these
            // numbers must change together. Mixing in white sets it apart from the front for any
            // metal.
            S(c, $"{x + 8},{y + 8}! {x + 14},{y}! {x + 34},{y}! {x + 38},{y + 8}!", Mix(metal, SKColors.White, .3f), 2.4f);
        }
    }

    static void Gem(SKCanvas c, SKColor stone, SKColor face)
    {
        S(c, "48,88! 10,40! 26,16! 70,16! 86,40!", stone);
        // The corners 30,40 and 66,40 are also the ends of the facet lines below; move them
        // together.
        Fill(c, "30,40! 38,20! 58,20! 66,40!", face.A(.8f));
        Ln(c, "12,40 84,40", 2.2f, .6f);
        Ln(c, "30,40 48,84 66,40", 2, .5f);
        Ln(c, "30,40 38,18", 2, .4f);
        Ln(c, "66,40 58,18", 2, .4f);
        Light(c, "22,34 30,22", 3.4f, .8f);
    }

    static void Bolt(SKCanvas c, SKColor cloth, SKColor end)
    {
        S(c, "18,34! 66,20! 80,32! 80,64! 32,80! 18,68!", cloth);
        Disc(c, 73, 42, 13, 22, end);
        Disc(c, 73, 42, 6, 11, Cream, 2);
        Ln(c, "28,40 60,30", 2, .4f, SKColors.White);
        // The dots step 13 right and 4 up, close to the slope of the lower edge of the cloth.
        for (int i = 0; i < 3; i++)
            Spot(c, 30 + i * 13, 60 - i * 4, 3.6f, Cream.A(.85f));
    }

    static void Hide(SKCanvas c, SKColor edge, SKColor middle)
    {
        S(c, "36,6! 60,6! 64,24 84,16! 90,30 74,42 74,62 90,78! 78,90 60,76 48,92! 36,76 18,90 6,78! 22,62 22,42 6,30 12,16! 32,24", edge);
        Fill(c, "40,22 56,22 62,44 58,68 48,76 38,68 34,44", middle.A(.75f), 4);
        Ln(c, "48,24 48,70", 1.8f, .3f);
    }

    static void Seeds(SKCanvas c, SKColor seed)
    {
        S(c, "20,40! 76,40! 84,70 70,88 26,88 12,70", Hex("#B08A5C"));
        Ln(c, "20,40 48,48 76,40", 2.8f);
        Fill(c, "24,40! 48,30 72,40! 48,47", Mix(seed, K, .2f));
        // Column is i % 5 and row is i / 5, so five seeds lie in the first row and four in the
        // second, 4 lower. The outer columns sit 5 deeper to make a heap: i = 7 gives x 48 and y
        // 39 - 5 + 4 = 38.
        for (int i = 0; i < 9; i++)
            Ball(c, 30 + i % 5 * 9, 39 - (i % 5 is 0 or 4 ? 0 : 5) + i / 5 * 4, 3, seed, 1.3f);
        Line(c, "48,34 48,16", 3, Green, 0, .2f);
        S(c, "48,20! 36,16 30,6! 42,6 48,14", Green, 2);
        S(c, "48,20! 60,15 66,4! 54,5 48,14", Green, 2);
    }
}
