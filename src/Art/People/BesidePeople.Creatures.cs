/*
 * Paints scenes with animals, listed in one table by name, width, height and drawing method. Most
 * methods set ready-made animals among props, while the sparrows, bees and mosquitoes are drawn
 * stroke by stroke, again and again with another place and turn. DogAtDoor joins two helpers, the
 * house and the dog with its coins, each drawn in its own measure. Things farther off or behind
 * are painted first, as later strokes cover earlier ones.
 */
using static Songfeng.Art.Places.Furniture;

namespace Songfeng.Art.People;

/// <summary>Dogs, foals and whatever hums; single animals are a family of their own.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// The sizes follow from the drawing: the house in "dog-at-door" is 224 by 168 and painted at
    /// 1.36, which makes about 305 by 228 and fits into 320 by 252.
    /// </summary>
    static readonly Thing[] creatures =
    [
        new("dog-on-stool", 96, 136, DogOnStool), new("dog-at-bowl", 150, 84, DogAtBowl), new("dog-at-stone", 170, 96, DogAtStone),
        new("dog-at-door", 320, 252, DogAtDoor), new("foals", 330, 184, Foals), new("beehive", 112, 104, Beehive),
        new("mosquitoes", 120, 130, Mosquitoes), new("scared-sparrows", 270, 296, ScaredSparrows), new("duck-file", 390, 80, DuckFile),
        new("dog-across", 150, 204, DogAcross), new("nodding-frog", 150, 110, NoddingFrog),
    ];

    /// <summary>On the other bank, where one still hears who is scolding here.</summary>
    static void DogAcross(SKCanvas c) => At(c, 0, -157, .34f, () =>
    {
        // The patch of snow is painted at the same .34 as the dog, so its 220 become about 75, and
        // both lie 157 above the near ground.
        Fill(c, "-110,4 -60,-9 10,-12 70,-9 110,4 60,12 -50,12", snow, 6);
        Animals.Animal(c, "dog-lying", 0, 4);
    });

    /// <summary>Down and up again, which is a yes.</summary>
    static void NoddingFrog(SKCanvas c)
    {
        At(c, 10, 0, 2.3f, () => Animals.Animal(c, "frog", 0, 0), 1, -7);
        foreach (string way in (string[])["-52,-62 -62,-44 -60,-22", "-64,-70 -76,-46 -74,-18"])
            Line(c, way, 4, Cream, .2f, .5f);
        // The head of an arrow, set where the inner stroke ends at (-60, -22); it has to move with
        // that stroke.
        Line(c, "-68,-28 -60,-18 -50,-26", 4, Cream, .2f, .2f);
    }

    /// <summary>Up and away, all at once.</summary>
    static void ScaredSparrows(SKCanvas c)
    {
        SKColor back = Hex("#8C5636"), breast = Hex("#D9BE96");
        // They are spread evenly from -104 to 104, while height, size and turn each use the index
        // in another way, so that these don't change in step.
        for (int i = 0; i < 9; i++)
            At(c, -104 + i * 26, -186 - 50 * Hash(i * 5 + 1), .9f + .3f * Hash(i), () =>
            {
                // The far wing, darker, comes before the body and the near wing after it, so the
                // body lies between them.
                Shape(c, "2,-3! 10,-18 22,-24! 19,-10 9,1!", Mix(back, InkC, .3f), 1.7f);
                Shape(c, "-13,-2 -9,-8 0,-7 10,-2! 21,2! 10,5 -4,5", breast, 1.7f);
                Shape(c, "-3,-4! -8,-22 -1,-30! 7,-16 8,-2!", back, 1.7f);
                Fill(c, "-13,-2 -9,-8 -3,-6 -6,-2", back);
                Line(c, "-12,-1 -18,1", 2.4f, InkC, 0, .5f);
            }, 1, -14 + 28 * Hash(i * 3));
    }

    /// <summary>Whoever goes first knows the way.</summary>
    static void DuckFile(SKCanvas c)
    {
        // i / 2 must stay a whole number: it counts pairs, 62 apart, and the odd one of a pair is
        // 30 further on and 14 lower. So the ducks are at -164, -134, -102, -72 and so on up to
        // 146, in two staggered rows.
        for (int i = 0; i < 11; i++)
            Animals.Animal(c, "duck", -164 + i / 2 * 62 + i % 2 * 30, i % 2 * 14 - 12, .86f);
    }

    /// <summary>He was there first.</summary>
    static void DogOnStool(SKCanvas c)
    {
        Shadow(c, 34);
        Item(c, "stool", 0, 5, 80);
        Animals.Animal(c, "dog-sitting", 0, -42, .9f);
    }

    /// <summary>His own. Nothing is written under it.</summary>
    static void DogAtBowl(SKCanvas c)
    {
        Small(c, "ricebowl", -52, 2);
        Animals.Animal(c, "dog-sniffing", 18, 0);
    }

    /// <summary>
    /// The stone shrinks about a point on the ground, so it stays level with the dog's feet.
    /// </summary>
    static void DogAtStone(SKCanvas c)
    {
        At(c, -34, 0, .7f, () => FlatStone(c));
        Animals.Animal(c, "dog-sitting", 46, 0);
    }

    /// <summary>Whoever lives there has heard something at the crack.</summary>
    static void DogAtDoor(SKCanvas c)
    {
        // The house comes first and the dog is 4 lower, so it stands in front.
        At(c, 0, 0, 1.36f, () => HouseFront(c));
        At(c, 46, 4, 1, () => DogWithCoins(c));
    }

    /// <summary>
    /// The crack at -30 is the middle of a door from -66 to 6, with a knob 8 to either side. The
    /// roof begins 2 below the top of the wall, so no gap shows.
    /// </summary>
    static void HouseFront(SKCanvas c)
    {
        Shadow(c, 96);
        Box(c, -106, -150, 106, 0, Scenery.Pigments.Wall, 2.8f);
        Box(c, -112, -168, 112, -148, RoofTile, 2.8f);
        Box(c, -66, -126, 6, 0, Wood, 3);
        Line(c, "-30,-124 -30,-2", 3, InkC, 0, 0);
        foreach (float x in (float[])[-38, -22])
        {
            Spot(c, x, -62, 4.6f, InkC);
            Spot(c, x, -62, 3, Gold);
        }
    }

    /// <summary>A string of them, by the end.</summary>
    static void DogWithCoins(SKCanvas c)
    {
        Animals.Animal(c, "dog", 4, 0);
        // The string and its coins are placed to suit a dog at x = 4 and must be moved with it.
        // Coins follow at every 8 and are 8.8 high, so they just overlap.
        Line(c, "-56,-34 -60,-20 -58,-8", 2.4f, Red, 0, 0);
        foreach (var (x, y) in ((float, float)[])[(-59, -24), (-61, -16), (-59, -8)])
        {
            Oval(c, x, y, 6.4f, 4.4f, InkC);
            Oval(c, x, y, 4.8f, 3, Hex("#D9B25E"));
            Spot(c, x, y, 1.2f, InkC);
        }
    }

    /// <summary>Twelve; they don't stand still to be counted.</summary>
    static void Foals(SKCanvas c)
    {
        // The back row goes first, 76 higher and at .78, then the middle one at .84 and the front
        // one at .9, so nearer foals cover those behind. The middle row is shifted by 22 to fill
        // the gaps. Four of the twelve are dark, and one in each row is given the other direction.
        for (int row = 2; row >= 0; row--)
            for (int i = 0; i < 4; i++)
                Animal(c, i % 3 == row ? "foal-dark" : "foal", -124 + i * 74 + (row == 1 ? 22 : 0) + 6 * Hash(i + row), -row * 38, .9f - row * .06f,
                    right: (i + row) % 4 == 3);
    }

    /// <summary>
    /// The legs come before the boxes, which hide their upper ends.
    /// </summary>
    static void Beehive(SKCanvas c)
    {
        Shadow(c, 38);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 28, -12, side * 30, 1, 6, Wood);
        Box(c, -36, -42, 36, -10, plank, 2.6f);
        Box(c, -34, -68, 34, -42, Mix(plank, Cream, .25f), 2.6f);
        Shape(c, "-42,-68! -36,-78! 36,-78! 42,-68!", Straw, 2.4f);
        Box(c, -30, -16, 30, -12, InkC, 1); // all along its foot they go in and out
        // The last argument turns each bee by as many degrees as its x: -46 on the far left, 50 on
        // the far right, and hardly at all near the middle.
        foreach (var (x, y) in ((float, float)[])[(-46, -60), (-44, -26), (-20, -8), (16, -6), (30, -20), (44, -50), (50, -74), (-8, -86), (28, -88), (46, -8)])
            At(c, x, y, 1, () =>
            {
                Oval(c, 1, -4, 4, 2.4f, Cream.A(.85f));
                Oval(c, 0, 0, 4.4f, 3, InkC);
                Line(c, "-1,-2 -1,2", 2, Hex("#E3B23A"), 0, 0);
            }, 1, x);
    }

    /// <summary>
    /// Each is drawn several times too large and then shrunk, strokes included. Every other one is
    /// mirrored, and taking .5 from the hash lets them tilt either way.
    /// </summary>
    static void Mosquitoes(SKCanvas c)
    {
        for (int i = 0; i < 26; i++)
            At(c, -48 + 96 * Hash(i * 3 + 1), -14 - 96 * Hash(i * 7 + 2), .34f + .2f * Hash(i), () =>
            {
                Line(c, "-4,0 5,2", 2.6f, InkC, .2f, .5f);
                Line(c, "-4,0 -9,3", 1.2f, InkC, 0, .3f);
                Oval(c, 2, -3, 4.6f, 1.6f, Cream.A(.8f));
                foreach (float leg in (float[])[-2, 1, 4])
                    Line(c, [leg, 1, leg + 1, 7], 1, InkC, 0, .2f);
            }, i % 2 == 0 ? 1 : -1, 40 * (Hash(i * 5) - .5f));
    }
}
