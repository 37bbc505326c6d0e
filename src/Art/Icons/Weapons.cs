/*
 * Registers the weapon icons in a PictureTable, each as a bare name with a delegate that paints it
 * on an SKCanvas. AddTo is the way in, and its local Add puts the prefix and the common size on
 * each entry. Families that differ in colour or one detail go through a helper that takes those as
 * arguments (Sword, Blade, Staff, Ladle, Gloves), while single pieces are drawn in their own
 * lambda. Nothing is kept between drawings. Within a drawing the order of calls matters, because a
 * later shape is painted over an earlier one and often hides its unfinished end.
 */
namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

static class Weapons
{
    /// <summary>
    /// Only hands delegates to the table. The colours are written inside the lambdas, so they are
    /// worked out when a picture is drawn and not when it is registered.
    /// </summary>
    public static void AddTo(PictureTable t)
    {
        // The last argument is the tassel, and null leaves it out. The jewel is optional and has
        // to be named, as it is for the dragon sword.
        Add("sword_wood", c => Sword(c, Hex("#C79A68"), Wood, Wood, null));
        Add("sword_bronze", c => Sword(c, Hex("#B3A06A"), Bronze, DarkWood, null));
        Add("sword_iron", c => Sword(c, Iron, Hex("#5E676B"), DarkWood, Hex("#6E7A80")));
        Add("sword_steel", c => Sword(c, Steel, Gold, DarkWood, Red));
        Add("sword_jade", c => Sword(c, Hex("#D5E2DA"), Jade, Hex("#3F6B58"), Hex("#3F6B58")));
        Add("sword_dragon", c => Sword(c, Hex("#D8DDE6"), Gold, Hex("#7D2A1D"), Gold, jewel: Red));
        Add("sword_broken", BrokenSword);
        Add("blade_wood", c => Blade(c, Hex("#C79A68"), Wood, Wood, rings: false));
        Add("blade_iron", c => Blade(c, Iron, Hex("#5E676B"), DarkWood, rings: false));
        Add("blade_steel", c => Blade(c, Steel, Gold, DarkWood, rings: false));
        Add("blade_rings", c => Blade(c, Hex("#A9B2B5"), Bronze, Hex("#7D2A1D"), rings: true));
        Add("blade_gold", c => Blade(c, Hex("#E0D3A6"), Gold, Hex("#2F5573"), rings: true));
        Add("staff_wood", c => Staff(c, Wood, null));
        Add("staff_iron", c => Staff(c, Iron, Hex("#5E676B")));
        Add("staff_gold", c => Staff(c, Hex("#7D2A1D"), Gold));
        // The spear runs from -20 to 112, which is 132 units. That is longer than the 96 of a side
        // but shorter than the diagonal of about 136, so such a length belongs inside a turn of
        // 45.
        Add("spear", c => Turned(c, 45, () =>
        {
            Stick(c, "48,14 48,112", 6.6f, Wood);
            S(c, "48,-20! 56,0 51,14! 45,14! 40,0", Steel, 2.6f);
            Ln(c, "48,-14 48,12", 1.4f, .5f);
            // Seven strands start close together and spread: the first runs through x 44, 36 and
            // 34, the last through 51.8, 60 and 61.6. Hash(i) touches only the height of the last
            // point, which keeps the ends from forming a straight line.
            for (int i = 0; i < 7; i++)
                Line(c, [44 + i * 1.3f, 16, 36 + i * 4, 28, 34 + i * 4.6f, 40 + Hash(i) * 6], 3.2f, i % 2 == 0 ? Red : Hex("#C65B44"), .2f, .5f, i);
        }));
        Add("halberd", c => Turned(c, 45, () =>
        {
            Stick(c, "48,10 48,112", 6.6f, DarkWood);
            S(c, "48,-18! 55,0 51,16! 45,16! 41,0", Steel, 2.6f);
            S(c, "52,14! 70,0 78,18 72,36! 66,24 52,26!", Steel, 2.6f);
            Ln(c, "72,6 74,20 71,30", 1.6f, .5f);
            Tassel(c, 48, 30, 14);
        }));
        Add("gloves_cloth", c => Gloves(c, Hex("#B9A684"), Hex("#8A7A5A"), null));
        Add("gloves_leather", c => Gloves(c, Leather, Hex("#4F3528"), Gold));
        Add("gloves_iron", c => Gloves(c, Hex("#8A9296"), Hex("#4C5459"), Steel));
        Add("claws", c =>
        {
            // The claws stand 11 apart at the foot and 12 apart at the tip, so they open slightly.
            // They end at y 50, and the band drawn next starts at 48 and 46 and hides those ends.
            for (int i = 0; i < 4; i++)
                S(c, $"{28 + i * 11},50! {24 + i * 12},26 {34 + i * 12},6! {36 + i * 11.4f},28 {36 + i * 11},50!", Steel, 2.2f);
            S(c, "22,48! 76,46! 74,64 24,66!", Hex("#4F3528"), 3);
            S(c, "30,66! 68,65! 64,88! 36,89!", Leather, 3);
            Ln(c, "33,76 66,75", 3, .9f, Gold);
        });
        Add("darts", c =>
        {
            // A collection expression has no type of its own, so the cast to an array of tuples is
            // what lets foreach take it apart. The star is written once round 0,0, and each entry
            // gives a place and a turn.
            foreach (var (x, y, turn) in ((float, float, float)[])[(36, 40, -20), (58, 50, 12), (44, 66, 40)])
                At(c, x, y, 1, () =>
                {
                    S(c, "0,-26! 6,-6! 26,0! 6,6! 0,26! -6,6! -26,0! -6,-6!", Steel, 2.4f, .6f);
                    Ball(c, 0, 0, 3.6f, Hex("#4C5459"), 1.8f);
                }, 1, turn);
        });
        Add("knives", c =>
        {
            // The turns are -34, 0 and 34 with the same 48,92 for all three. The knife is written
            // upward from that point, with negative y, so the three spread like a fan from the
            // handle end.
            for (int i = 0; i < 3; i++)
                At(c, 48, 92, 1, () =>
                {
                    S(c, "-5,-34! -6,-60 0,-84! 6,-60 5,-34!", Steel, 2.4f);
                    Ln(c, "0,-78 0,-40", 1.4f, .5f);
                    S(c, "-4,-34! 4,-34! 3,-16! -3,-16!", DarkWood, 2.2f);
                    Tassel(c, 0, -15, 10);
                }, 1, -34 + i * 34);
        });
        Add("needles", c => Turned(c, 40, () =>
        {
            S(c, "26,50! 70,50! 66,88 30,88!", Hex("#6B4328"), 3);
            // The feet are 7 apart and the tips 9, so the needles go from leaning left (31 to 26)
            // to leaning right (66 to 71). They start at y 52, just inside the pouch whose edge is
            // at 50.
            for (int i = 0; i < 6; i++)
                Stick(c, $"{31 + i * 7},52 {26 + i * 9},{6 + 8 * Hash(i)}", 3, Steel);
            Ln(c, "27,60 69,60", 4, .9f, Gold);
        }));
        Add("stones", c =>
        {
            S(c, "14,58! 48,70 82,58! 76,80 48,90 20,80", Hex("#6B4F3A"));
            foreach (var (x, y, r) in ((float, float, float)[])[(34, 50, 11), (58, 50, 12), (46, 34, 10), (72, 60, 7), (24, 62, 7)])
                Ball(c, x, y, r, Hex("#9C968A"), 2.4f);
            // Repeats the front edge of the bowl through the same three points. The stones are
            // drawn after the bowl and hang over that edge, for instance the one at 72,60 with
            // radius 7, so without this stroke they would seem to lie in front of it.
            Line(c, "14,58 48,70 82,58", 4, K, .1f, .1f);
        });
        Add("bow", c => Turned(c, 20, () =>
        {
            Stick(c, "30,2 46,20 58,34 62,48 58,62 46,76 30,94", 7, Wood);
            // The string joins the two tips of the bow, at 30,2 and 30,94. If the curve above
            // changes at its ends, this line has to follow.
            Ln(c, "30,3 30,93", 1.6f, .8f);
            Stick(c, "14,48 84,48", 3.4f, Straw);
            S(c, "82,42! 96,48! 82,54!", Steel, 2);
            S(c, "12,48! 2,40! 12,42! 22,48! 12,54! 2,56!", Red, 1.6f);
            // The grip comes last so that it covers the arrow where it crosses the bow near 62,48.
            Line(c, "61,40 63,48 61,56", 9, Red, 0, 0);
        }));

        Add("ladle", c => Ladle(c, hasHoles: false));
        Add("ladle_holed", c => Ladle(c, hasHoles: true));
        Add("doorbar", c => Long(c, () =>
        {
            S(c, "38,-16! 58,-16! 58,112! 38,112!", Hex("#8E5E3A"), 3.2f);
            // Each band is 12 high, so they lie at 6 to 18 and 78 to 90. The grain drawn below
            // keeps between them, from 22 to 72.
            foreach (float y in (float[])[6, 78])
                S(c, $"34,{y}! 62,{y}! 62,{y + 12}! 34,{y + 12}!", Hex("#5E676B"), 2.4f);
            Ln(c, "44,22 43,72", 1.8f, .5f);
            Ln(c, "52,26 53,70", 1.8f, .4f);
        }));
        Add("staff_heavy", c => Long(c, () =>
        {
            S(c, "42,-16! 54,-16! 58,112! 38,112!", Hex("#6E7A80"), 3);
            // The bands widen with the shaft. At y -8 a band runs from 41.24 to 54.76, at y 92
            // from 38.24 to 57.76, always a little past the edges. The factor .03 follows the
            // slope of the outline, 4 units over 128, so the two must change together.
            foreach (float y in (float[])[-8, 20, 64, 92])
                Ln(c, $"{41 - y * .03f},{y} {55 + y * .03f},{y}", 4, .9f, Hex("#C07C4A"));
            Light(c, "46,-6 44,100", 2, .5f);
        }));
        Add("fork", c => Long(c, () =>
        {
            Stick(c, "48,26 48,112", 7, Wood);
            // This stroke is both the neck and the left prong, and the next one adds only the
            // right prong from 48,20. The two coloured pieces come after both, so the prongs pass
            // behind them.
            Stick(c, "48,34 48,20 36,12 36,-20", 6, Steel);
            Stick(c, "48,20 60,12 60,-20", 6, Steel);
            S(c, "28,-10! 44,-12! 44,2! 29,3!", Hex("#9E4A32"), 2.2f);
            S(c, "52,-8! 68,-10! 68,4! 53,5!", Hex("#B5603E"), 2.2f);
        }));
        Add("blade_kitchen", c => Turned(c, 42, () =>
        {
            // The points 62,12, 58,16 and 62,20 cut a notch 4 deep into the edge.
            S(c, "36,58! 34,-8! 62,-12! 62,12! 58,16! 62,20! 62,58!", Hex("#98A0A0"), 3);
            Light(c, "57,-4 57,50", 2.4f);
            Spot(c, 42, 2, 3.4f, K);
            S(c, "44,58! 55,58! 55,94! 45,94!", Wood, 2.8f);
            foreach (float y in (float[])[66, 76, 86])
                Ln(c, $"44,{y} 55,{y + 3}", 3, .9f, Straw);
        }));
        Add("gloves_hot", c =>
        {
            // The plain gloves go first and the flames on top, so a change in Gloves reaches this
            // icon too.
            Gloves(c, Hex("#A8503A"), Hex("#4F3528"), Gold);
            foreach (string flame in (string[])["34,60 30,50 38,42 36,32", "48,62 44,50 54,42 50,30", "62,60 58,50 66,44 63,36"])
                Line(c, flame, 4, Hex("#F0B04A"), .2f, .5f);
        });
        Add("gloves_worn", c =>
        {
            Gloves(c, Hex("#6E6A66"), Hex("#8E3A2E"), Steel);
            foreach (string scratch in (string[])["32,60 46,50", "54,58 68,46", "40,30 50,24"])
                Ln(c, scratch, 2.4f, .9f, Cream);
        });
        Add("melonseeds", c =>
        {
            // i % 3 is the column and i / 3, a whole-number division, the row. Seed 5 is in column
            // 2 of row 1, at 79,50, and seed 6 begins row 2 at 32,72, each row standing 5 further
            // right. The inner delegate reads i, which a for loop shares between its rounds, so it
            // has to run before the next round for the colours to alternate.
            for (int i = 0; i < 7; i++)
                At(c, 22 + i % 3 * 26 + i / 3 * 5, 28 + i / 3 * 22, 1, () =>
                {
                    S(c, "0,-15! 10,2 6,13 0,15 -6,13 -10,2", i % 2 == 0 ? Hex("#4C5459") : Steel, 2.4f);
                    Ln(c, "0,-8 0,9", 2.2f, .8f, i % 2 == 0 ? Cream : K);
                }, 1, i * 47);
        });
        Add("stars", c =>
        {
            foreach (var (x, y, size, turn) in ((float, float, float, float)[])[(32, 34, 1, 10), (66, 46, 1.15f, 40), (38, 72, .85f, 65)])
                At(c, x, y, size, () =>
                {
                    S(c, "0,-22! 7,-7! 20,-9! 10,4! 13,20! 0,11! -14,17! -9,3! -20,-8! -6,-8!", Hex("#54607E"), 2.6f);
                    Spot(c, -2, -2, 5, Hex("#BFD6F0").A(.9f), 1.5f);
                }, 1, turn);
            foreach (var (x, y) in ((float, float)[])[(54, 18), (84, 22), (62, 82), (14, 54)])
                Spot(c, x, y, 2.4f, Hex("#8FB0D8"));
        });

        // The names above are bare, and the table knows them only with the prefix: "spear" becomes
        // "icon_spear".
        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 96, 96, draw, 8);
    }

    /// <summary>What is as long as a staff, but broad at an end.</summary>
    static void Long(SKCanvas c, Action draw) => Turned(c, 45, () => At(c, 8, 8, .84f, draw));

    /// <summary>
    /// Draws from the point down to the pommel, round the middle line x = 48. BrokenSword repeats
    /// the numbers of the hilt, so a change to guard, grip or pommel is needed in both.
    /// </summary>
    static void Sword(SKCanvas c, SKColor blade, SKColor guard, SKColor grip, SKColor? tassel, SKColor? jewel = null) =>
        Turned(c, 45, () =>
        {
            S(c, "44,62! 44,4! 48,-8! 52,4! 52,62!", blade, 2.8f);
            Ln(c, "48,-2 48,60", 1.6f, .5f);
            Light(c, "46,4 46,56", 1.4f);
            // The guard covers the flat end of the blade at y 62, so it must come after the blade.
            S(c, "34,62! 48,58 62,62! 60,69! 48,66 36,69!", guard, 2.6f);
            S(c, "44.5,68! 51.5,68! 51.5,88! 44.5,88!", grip, 2.6f);
            Ln(c, "44,74 52,76", 1.6f);
            Ln(c, "44,80 52,82", 1.6f);
            Ball(c, 48, 92, 4.4f, guard, 2.2f);
            // The pattern holds only when a colour was given, and unwraps it. The stone sits at
            // 48,64 in the middle of the guard and would be hidden if drawn before it.
            if (jewel is { } stone)
                Ball(c, 48, 64, 3.4f, stone, 1.6f);
            // The tassel starts at y 96, at the lower edge of the pommel (92 + 4.4).
            if (tassel is { } colour)
                Line(c, "48,96 52,104 46,112", 3.4f, colour, .1f, .6f);
        });

    /// <summary>The hilt with what is left of the blade, and the rest laid beside it.</summary>
    static void BrokenSword(SKCanvas c)
    {
        Turned(c, 45, () =>
        {
            // The stump has the same width as a whole blade, 44 to 52, but ends in a jagged edge
            // between y 30 and 38 instead of a point.
            S(c, "44,62! 44,36! 47,30! 49,38! 52,33! 52,62!", Iron, 2.8f);
            Ln(c, "48,42 48,60", 1.6f, .5f);
            S(c, "34,62! 48,58 62,62! 60,69! 48,66 36,69!", Hex("#5E676B"), 2.6f);
            S(c, "44.5,68! 51.5,68! 51.5,88! 44.5,88!", DarkWood, 2.6f);
            Ln(c, "44,74 52,76", 1.6f);
            Ln(c, "44,80 52,82", 1.6f);
            Ball(c, 48, 92, 4.4f, Hex("#5E676B"), 2.2f);
        });
        // The loose piece has a turn of its own, 28 against 45, so it does not lie parallel to the
        // hilt. It is 8 wide like the stump, with its own jagged end at the bottom.
        Turned(c, 28, () =>
        {
            S(c, "24,40! 24,8! 28,-4! 32,8! 32,36! 29,42! 27,35!", Iron, 2.8f);
            Ln(c, "28,2 28,34", 1.6f, .5f);
        });
    }

    /// <summary>
    /// The red ribbon at the end is drawn for each blade, unlike the tassel of a sword, which
    /// depends on an argument.
    /// </summary>
    static void Blade(SKCanvas c, SKColor blade, SKColor guard, SKColor grip, bool rings) =>
        Turned(c, 42, () =>
        {
            S(c, "43,60! 42,34 40,8 46,-8! 60,6 60,30 54,60!", blade, 2.8f);
            Ln(c, "47,0 49,30 48,58", 1.6f, .5f);
            Light(c, "55,10 56,30 52,54", 1.8f);
            if (rings)
                for (int i = 0; i < 4; i++)
                {
                    // The rings are centred on x 38.5 at y 10, 22, 34 and 46, so they hang over
                    // the back edge of the blade, which lies between 40 and 43. The path is
                    // disposed at the end of each round, after it has been outlined.
                    using var ring = OvalPath(38.5f, 10 + i * 12, 4, 4);
                    Outline(c, ring, 2.6f, Mix(Gold, K, .25f), i, .3f);
                }
            S(c, "36,60! 62,60! 60,67! 38,67!", guard, 2.6f);
            S(c, "44,67! 53,67! 55,92! 46,94!", grip, 2.6f);
            Line(c, "50,92 60,98 56,110 66,114", 4, Red, .1f, .6f);
        });

    static void Staff(SKCanvas c, SKColor wood, SKColor? caps) =>
        Turned(c, 45, () =>
        {
            Stick(c, "48,-14 48,110", 10, wood);
            Light(c, "46,-6 46,100", 1.6f, .4f);
            // Without caps the staff gets two marks in the wood and a pale zigzag binding, and the
            // method ends here. Past this block metal is known to have a value.
            if (caps is not { } metal)
            {
                Ln(c, "45,20 50,24", 2);
                Ln(c, "45,66 50,69", 2);
                Line(c, "44,44 52,46 44,49 52,51 44,54", 2.6f, Cream, 0, 0);
                return;
            }
            // The caps cover -14 to 8 and 88 to 110, which are the two ends of the stick above. A
            // change of its length has to be made here as well.
            foreach (float y in (float[])[-14, 88])
                S(c, $"42,{y}! 54,{y}! 54,{y + 22}! 42,{y + 22}!", metal, 2.4f);
            Ln(c, "43,48 53,48", 5, .9f, metal);
        });

    static void Ladle(SKCanvas c, bool hasHoles) => Long(c, () =>
    {
        Stick(c, "48,22 48,114", 7, Wood);
        S(c, "22,-8! 74,-8! 70,14 58,24 38,24 26,14", Iron, 3);
        Disc(c, 48, -8, 26, 7, Hex(hasHoles ? "#5E676B" : "#F3ECD8"), 2.6f);
        // The else belongs to this if and not to the loop: a ladle with holes gets three dark
        // discs, and one without gets a gleam instead.
        if (hasHoles)
            foreach (float x in (float[])[34, 48, 62])
                Disc(c, x, 10, 4.4f, 4.4f, K, 0);
        else
            Light(c, "32,6 38,16", 3);
    });

    /// <summary>
    /// The cuff is drawn after the hand and covers its lower part from y 66. With studs, four balls
    /// stand on the cuff at x 33, 43.6, 54.2 and 64.8; null gives a plain seam in their place.
    /// </summary>
    static void Gloves(SKCanvas c, SKColor hand, SKColor cuff, SKColor? studs)
    {
        S(c, "26,78! 28,54 22,38 32,20 46,14 62,16 76,26 78,42 70,56 70,78!", hand);
        Ln(c, "44,16 42,34");
        Ln(c, "56,16 55,34");
        Ln(c, "67,22 65,36");
        Ln(c, "28,40 48,36 76,42", 2.2f);
        S(c, "26,66! 71,66! 71,82! 26,82!", cuff, 2.6f);
        S(c, "24,46 36,42 48,48 44,58 30,58", Mix(hand, SKColors.White, .12f), 2.4f);
        if (studs is { } metal)
            for (int i = 0; i < 4; i++)
                Ball(c, 33 + i * 10.6f, 74, 2.6f, metal, 1.4f);
        else
            Ln(c, "28,72 70,72", 2, .6f);
    }
}
