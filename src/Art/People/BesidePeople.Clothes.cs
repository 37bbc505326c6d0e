/*
 * Draws clothing without a wearer, as single pictures listed in one table by name, width, height
 * and drawing method. The drawing methods put the ground near y = 0, with height going negative
 * and x = 0 in the middle. Robe paints one robe from its neck down, and both Robes and BlownRobes
 * place it by moving, scaling and turning the canvas; JudgeRobe first calls Robes and then adds
 * its details at fixed places on top. What is painted later covers what came before, so the order
 * of calls decides what lies in front.
 */
namespace Songfeng.Art.People;

/// <summary>Hats, robes and blankets that nobody wears.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// The sizes must leave room for what the methods paint. A rack of robes takes 110 for each
    /// robe and 56 more, so one needs 166 and three need 386; a rack of another count needs its
    /// width worked out the same way.
    /// </summary>
    static readonly Thing[] clothes =
    [
        new("unwrapped-bun", 96, 76, UnwrappedBun),
        new("fallen-hats", 170, 60, FallenHats), new("heaped-hats", 220, 84, HeapedHats),
        new("hat-aloft", 150, 210, HatAloft), new("hat-frog", 84, 84, HatFrog),
        new("rolling-hat", 170, 130, RollingHat), new("moved-hat", 84, 60, MovedHat),
        new("fallen-blanket", 130, 50, FallenBlanket), new("hung-robe", 166, 160, static c => Robes(c, 1, Hex("#5F8299"))),
        new("hung-robes", 386, 160, static c => Robes(c, 3, Hex("#5F8299"))), new("judge-robe", 166, 160, JudgeRobe),
        new("blown-robes", 330, 300, BlownRobes), new("fallen-veil", 84, 32, FallenVeil),
        new("shared-blanket", 230, 95, SharedBlanket), new("adrift-shoe", 84, 40, AdriftShoe),
    ];

    /// <summary>Somebody has lent it his handkerchief.</summary>
    static void MovedHat(SKCanvas c)
    {
        Shadow(c, 20);
        Small(c, "felthat", 0, 2);
        // The cloth comes after the hat because it lies over its right side; painted earlier, it
        // would be hidden.
        Shape(c, "5,-14! 14,-18! 22,-12! 22,-1 17,-4 13,3 9,-3 4,0!", Hex("#F6F4EC"), 1.6f);
        Line(c, "8,-11 14,-14 19,-10", 1.4f, Hex("#B5564A"), .1f, .1f);
        foreach (float x in (float[])[-8, 1])
            Line(c, [x, -11, x + 1, -3], 3.4f, Hex("#7FB4D0"), .7f, .1f);
    }

    /// <summary>On its rim, and not for the first time.</summary>
    static void RollingHat(SKCanvas c)
    {
        var straw = Hex("#C9A868");
        Shadow(c, 34);
        // Middle and radii: the rim reaches from y = -100 to 0, so it just touches the ground it
        // rolls on.
        using (var rim = OvalPath(-16, -50, 40, 50))
        {
            Wash(c, rim, straw, .45f, 8, .3f);
            Outline(c, rim, 3, InkC, 3, .4f);
        }
        for (int i = 0; i < 14; i++)
        {
            // Fourteen steps of .449 make 6.286, about one full turn, so another number of straws
            // needs another step. They run from the tip at (-28, -54) to 1 short of the rim, whose
            // radii are 40 and 50.
            var (sin, cos) = MathF.SinCos(i * .449f);
            Line(c, [-28, -54, -16 + 39 * cos, -50 + 49 * sin], 1.7f, InkC.A(.45f), .1f, .1f, i);
        }
        // Each ring lies part of the way from tip to rim, in its middle as well as its radii. At
        // .4 it is centred on (-23.2, -52.4) with radii 16 and 20; at 1 it would be the rim
        // itself.
        foreach (float part in (float[])[.4f, .72f])
            using (var ring = OvalPath(-28 + 12 * part, -54 + 4 * part, 40 * part, 50 * part))
                Outline(c, ring, 1.7f, InkC.A(.4f), 3);
        Spot(c, -28, -54, 3.4f, Mix(straw, InkC, .4f));
        Line(c, "14,-82 34,-70 38,-46 30,-26 13,-22", 3.4f, Red, .1f, .1f); // it isn't tied under any chin
        foreach (string way in (string[])["34,-84 46,-66 50,-46", "48,-92 62,-70 66,-44", "32,-2 48,-5 70,-3", "40,4 56,3 66,5"])
            Line(c, way, 3, InkC.A(.6f), .3f, .4f);
    }

    /// <summary>On a bamboo that goes through the sleeves, as large as whoever wears them.</summary>
    static void Robes(SKCanvas c, int count, SKColor cloth)
    {
        // A robe is 104 wide from sleeve to sleeve, so 110 leaves a gap of 6 between neighbours.
        const float apart = 110, pole = -134;
        float half = count * apart / 2 + 12;
        Shadow(c, half);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * (half - 4), 2, side * (half - 6), pole - 6, 8, Wood);
        // Dividing by 2f keeps the row centred for even counts too: three robes hang at -110, 0
        // and 110, two would hang at -55 and 55.
        for (int i = 0; i < count; i++)
            At(c, (i - (count - 1) / 2f) * apart, pole, 1, () => Robe(c, cloth));
        // The bamboo comes last, so that it crosses over the shoulders.
        Beam(c, -half - 4, pole - 3, half + 4, pole - 5, 7, Hex("#A9B06A"));
    }

    /// <summary>Two inches too wide, so somebody has taken it in. Her needles are still in it.</summary>
    static void JudgeRobe(SKCanvas c)
    {
        Robes(c, 1, Hex("#3A3A42"));
        foreach (int side in (int[])[-1, 1])
        {
            // These places are measured on the canvas and not from the robe's neck. They fit
            // because Robes hangs the neck at -134, so -137 to -104 is from 3 above it to 30
            // below; if the pole there moves, the patches, stitches and needles must move with it.
            Shape(c, P($"{side * 22},-137! {side * 36},-137! {side * 30},-104!"), Hex("#5C5C68"), 2);
            for (int i = 0; i < 4; i++)
                Line(c, [side * (25 + i) - 3, -130 + i * 7, side * (25 + i) + 5, -132 + i * 7], 2.4f, Hex("#F0C9A0"), 0, 0, i);
            // A needle is a broad dark line with a narrower light one on it, which leaves a dark
            // edge of 1.2 on both sides.
            Line(c, [side * 20, -112, side * 42, -126], 4.4f, InkC, 0, 0);
            Line(c, [side * 20, -112, side * 42, -126], 2, Hex("#EEF2F4"), 0, 0);
        }
    }

    /// <summary>The wind has taken them off the line.</summary>
    static void BlownRobes(SKCanvas c)
    {
        Fill(c, "126,-238 142,-216 158,-176 176,-130! 76,-130! 94,-176 110,-216", Hex("#AEB5AC").A(.8f), 3); // a mountain with a temple, and its flagpole
        Line(c, "126,-234 126,-280", 3.4f, InkC, 0, 0);
        At(c, 128, -276, .17f, () => Robe(c, Hex("#C9A05A")), 1, -30);
        // The higher a robe has flown, the smaller it is, down to .17 for the one caught on the
        // flagpole, and that makes the distance.
        foreach (var (x, y, size, turn, cloth) in ((float, float, float, float, string)[])
            [(-104, -104, .72f, -34, "#5F8299"), (-12, -160, .5f, 22, "#B5563F"), (58, -206, .32f, -52, "#7E9A72")])
        {
            At(c, x, y, size, () => Robe(c, Hex(cloth)), 1, turn);
            // The gusts are drawn apart from the robe, so they stay level while it turns. Their
            // spacing is multiplied by its size, too: 18.7 for the largest, 8.3 for the smallest
            // of the three.
            for (int i = 0; i < 3; i++)
                At(c, x, y + i * 26 * size, size, () => Line(c, "-74,0 -104,10 -140,4", 3, InkC.A(.36f), .4f, .6f, i));
        }
    }

    /// <summary>Its neck at (0, 0).</summary>
    static void Robe(SKCanvas c, SKColor cloth)
    {
        // It is 97 high, from -4 to 93, and 52 to each side. Callers reckon with these measures,
        // so a change here reaches the spacing in Robes and the patches in JudgeRobe.
        Shape(c, "-9,-4! -50,-2! -52,31! -21,28! -26,90! 0,93 26,90! 21,28! 52,31! 50,-2! 9,-4! 0,12!", cloth, 2.6f);
        foreach (string fold in (string[])["-11,52 -14,84", "12,56 15,86", "-40,4 -42,24", "40,4 42,24"])
            Line(c, fold, 1.6f, InkC.A(.42f), .2f, .5f);
        foreach (string hem in (string[])["-52,27 -22,24", "52,27 22,24", "-25,85 0,88 25,85"])
            Line(c, hem, 4, Mix(cloth, InkC, .4f), .02f, .02f);
        // Each side is finished, dark edge and light band, before the next one begins, so the
        // second lies cleanly across the first where they meet.
        foreach (string collar in (string[])["-9,-4 -1,20 17,46", "9,-4 1,19 -4,26"])
        {
            Line(c, collar, 9, InkC, .02f, .02f);
            Line(c, collar, 6, Cream, .02f, .02f);
        }
    }

    /// <summary>Those of thirty-two guests, in four piles.</summary>
    static void HeapedHats(SKCanvas c)
    {
        // The shadow reaches down to 12 and has to be painted before the clip, which would cut it
        // off at 4.
        Oval(c, 0, 2, 98, 10, InkC.A(.26f), 4);
        c.ClipRect(new(-110, -90, 110, 4)); // their ribbons are under them
        for (int pile = 0; pile < 4; pile++)
        {
            // The piles stand at -72, -24, 24 and 72.
            float x = -72 + pile * 48;
            // The lowest hat has its foot at 19, well under the clip, and each next one is 3.4
            // higher. Nine numbers for each pile of eight keep the hash inputs apart, so no two
            // piles are given the same ones.
            for (int i = 0; i < 8; i++)
                Item(c, "bamboohat", x + 3 * Hash(i + pile * 9), 19 - i * 3.4f, 58);
        }
    }

    /// <summary>They have laughed too much to stay up.</summary>
    static void FallenHats(SKCanvas c)
    {
        // The upper three come first, so that the lower four lie in front. A foot at 17 for a size
        // of 34 puts the middle of the hat at the turning point; turns near 180 show it upside
        // down.
        foreach (var (x, y, turn) in ((float, float, float)[])
            [(-46, -30, 160), (0, -32, -20), (44, -30, 196), (-62, -12, 24), (-22, -10, 176), (20, -11, 148), (62, -12, -30)])
            At(c, x, y, 1, () => Item(c, "bamboohat", 0, 17, 34), 1, turn);
    }

    /// <summary>The wind has it, and takes its time.</summary>
    static void HatAloft(SKCanvas c)
    {
        // A faint shadow on the ground, straight below the hat, shows how high it is.
        Oval(c, 8, 1, 24, 4, InkC.A(.16f), 5);
        At(c, 8, -128, 1, () => Item(c, "bamboohat", 0, 0, 62), 1, -18);
        foreach (string gust in (string[])["-66,-112 -44,-120 -24,-112", "-70,-142 -46,-152 -20,-146", "-52,-92 -30,-98 -6,-88 14,-92"])
            Line(c, gust, 2.6f, InkC.A(.4f), .5f, .6f);
    }

    /// <summary>A hat is a boat, if one is small enough.</summary>
    static void HatFrog(SKCanvas c)
    {
        var bamboo = Hex("#D8BD82");
        Shadow(c, 30);
        Oval(c, 0, -30, 39, 10, InkC);
        Oval(c, 0, -30, 36, 7.6f, Mix(bamboo, InkC, .42f));
        foreach (float x in (float[])[-26, -13, 13, 26])
            Line(c, [x * 1.2f, -33, x * .5f, -26], 1.5f, InkC.A(.4f), .1f, .1f);
        // The frog stands between the two halves of the hat: the inside is already painted, and
        // the front that follows hides its feet, which are at -22, below the brim.
        Animals.Animal(c, "frog", 0, -22, .9f);
        Shape(c, "-39,-30! -20,-23 0,-21 20,-23 39,-30! 22,-10 5,0! -5,0! -22,-10", bamboo, 2.6f);
        // The outer straws begin higher because the brim curves up: at -26.1 for x = -26, but at
        // -24.2 for x = -3. All draw together towards the bottom.
        foreach (float x in (float[])[-26, -14, -3, 8, 20])
            Line(c, [x, -24 - Math.Abs(x) * .08f, x * .6f, -11, x * .14f, -1], 1.6f, InkC.A(.45f), .1f, .1f);
        foreach (string round in (string[])["-29,-19 0,-13 29,-19", "-18,-9 0,-6 18,-9"])
            Line(c, round, 1.6f, InkC.A(.35f), .1f, .1f);
        Line(c, "36,-28 44,-18 39,-8 46,0", 2.4f, Red, .05f, .3f); // for under a chin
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
        // The lower ends are spaced 8.1 against 8 above, so the fringe spreads a little: the first
        // thread leans 1 to the left, the last .3 to the right.
        for (int i = 0; i < 14; i++)
            Line(c, [-52 + i * 8, 1, -53 + i * 8.1f, 7], 2, Hex("#EAD9B4"), 0, .3f, i);
        At(c, 16, -14, 1, () => Item(c, "abacus", 0, 8, 34), 1, -9); // it lay in his lap
    }

    /// <summary>That of a bride, as it fell.</summary>
    static void FallenVeil(SKCanvas c)
    {
        // This shrinks all that follows, shadow and line widths included: 108 of cloth become
        // about 76, which fits the 84 given in the table.
        c.Scale(.7f); // it covered no more than a head
        Oval(c, 2, 2, 56, 8, InkC.A(.24f), 4);
        Shape(c, "-54,2! -46,-10 -30,-19 -12,-15 4,-25 22,-20 38,-11 54,0! 36,6 20,1 2,7 -16,2 -34,7!", Hex("#B23A2C"), 2.4f);
        foreach (string fold in (string[])["-30,-17 -22,-8 -30,1", "-10,-14 -2,-6 -8,1", "6,-23 14,-11 12,0", "24,-18 30,-9 36,0"])
            Line(c, fold, 1.8f, InkC.A(.5f), .05f, .3f);
        Line(c, "-50,0 -34,4 -16,-1 2,4 20,-2 36,3 50,-1", 2.6f, Hex("#E0B050"), .03f, .03f);
    }

    /// <summary>One for two: who sits behind it has it up to his neck.</summary>
    static void SharedBlanket(SKCanvas c)
    {
        Shape(c, "-102,4! -98,-14 -86,-26 -60,-30 -24,-27 0,-29 26,-26 62,-31 88,-25 100,-13 104,4! 40,8 -40,8", MoodPoses.Wool, 2.8f);
        foreach (string fold in (string[])["-70,-28 -58,-20 -50,-9", "-30,-26 -8,-18 18,-20", "34,-26 40,-17 32,-8", "78,-27 70,-18 74,-9"])
            Line(c, fold, 2, InkC.A(.4f), .2f, .5f);
        Line(c, "-99,-9 -50,-4 0,-2 50,-4 100,-9", 6, Hex("#EAD9B4"), .02f, .02f);
        Line(c, "-99,-9 -50,-4 0,-2 50,-4 100,-9", 2, Red, .02f, .02f);
        for (int i = 0; i < 29; i++) // its fringe
            Line(c, [-98 + i * 7, 6, -99 + i * 7.1f, 12], 2, Hex("#EAD9B4"), 0, .3f, i);
    }

    /// <summary>It goes where the lanterns go.</summary>
    static void AdriftShoe(SKCanvas c)
    {
        // A pale patch takes the place of a shadow, since the shoe floats; the ripples come after
        // it and cross its lower edge.
        Oval(c, 0, 0, 22, 6, Cream.A(.4f), 3);
        Small(c, "shoe", 0, 2);
        foreach (string ring in (string[])["-20,1 -8,5 8,5 20,1", "-25,-3 -20,-6 -14,-7", "14,-7 20,-6 25,-3"])
            Line(c, ring, 2.6f, Hex("#EDF2EE"), .3f, .4f);
    }

    /// <summary>Seven cloths, one in the other, and what they were for.</summary>
    static void UnwrappedBun(SKCanvas c)
    {
        for (int i = 0; i < 7; i++)
        {
            // Each cloth is 4 narrower on either side and 4.2 higher than the one before, from 46
            // at -6 to 22 at -31.2, so a rim of every earlier one still shows. The four colours
            // start again at the fifth.
            float half = 46 - i * 4, y = -6 - i * 4.2f;
            Shape(c, P($"{-half},{y - 8}! {-half * .6f},{y + 3} 0,{y + 8 - i} {half * .6f},{y + 3} {half},{y - 8}! 0,{y - 12}!"),
                ((SKColor[])[Hex("#6E6A78"), Hex("#C9B07E"), Hex("#9A5A48"), Hex("#7F9A8C")])[i % 4], 1.6f);
        }
        // Its foot at -28 is just below the front of the topmost cloth, at -29.2, so it sits in
        // it.
        Item(c, "bun", 0, -28, 34);
    }
}
