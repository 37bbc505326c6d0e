/*
 * Draws single props for stories: carts, dogs, a beehive, holes in walls, a fork in the road. The
 * table once pairs a name and a picture size with a delegate that takes the canvas. Such a method
 * paints from back to front, with x 0 in the middle, y 0 on the ground and minus y upwards, so the
 * order of its calls decides what hides what. The flat stone, the cart and the contour Hole serve
 * more than one drawing. Nothing is kept between calls, so a scale or clip set on the canvas has
 * to be taken back.
 */
using static Songfeng.Art.Places.Furniture;

namespace Songfeng.Art.People;

/// <summary>What hardly more than one story tells of.</summary>
static partial class BesidePeople
{
    static readonly SKColor plank = Hex("#C79A68"), snow = Hex("#EEF1EE");

    /// <summary>
    /// Width and height are the room a picture has, and a drawing stays inside by its own numbers:
    /// ForkedRoad reaches 368 to either side of the middle and has 820. DugThrough is enlarged here
    /// by 1.3, which takes its highest crack from -96 to about -125 of the 150 it has. An entry
    /// needs a method whose only parameter is the canvas, or a lambda around another.
    /// </summary>
    static readonly (string Name, float Width, float Height, Action<SKCanvas> Draw)[] once =
    [
        ("leak", 84, 190, Leak), ("beehive", 112, 104, Beehive), ("cart", 176, 134, Cart), ("horse-cart", 350, 176, HorseCart),
        ("coffin", 150, 70, Coffin), ("dog-on-stool", 96, 136, DogOnStool),
        ("dog-at-bowl", 150, 84, DogAtBowl), ("dog-at-door", 230, 190, DogAtDoor), ("dog-at-stone", 170, 96, DogAtStone),
        ("bowl-on-stone", 120, 80, BowlOnStone), ("tea-shed", 330, 190, TeaShed),
        ("small-stove", 90, 130, SmallStove), ("dug-through", 170, 150, static c => At(c, 0, 0, 1.3f, () => DugThrough(c))),
        ("forked-road", 820, 250, ForkedRoad),
        ("handprints", 150, 50, Handprints), ("hanging-jar", 70, 182, HangingJar), ("hat-aloft", 150, 210, HatAloft), ("hat-frog", 84, 84, HatFrog),
        ("hole-in-wall", 132, 128, HoleInWall), ("ice-hole", 140, 54, IceHole), ("mast", 170, 66, Mast), ("mooring-post", 70, 92, MooringPost),
        ("moored-rope", 130, 92, MooredRope), ("mosquitoes", 120, 130, Mosquitoes), ("sedan-chair", 170, 150, SedanChair),
        ("rice-table", 600, 170, Scenery.Gatherings.RiceTable), ("signpost", 130, 150, Signpost), ("turned-table", 130, 90, TurnedTable),
        ("wall-thief", 190, 184, WallThief), ("on-threshold", 200, 170, OnThreshold), ("year-table", 600, 170, Scenery.Gatherings.YearTable),
    ];

    /// <summary>Drop by drop into the basin that was still free.</summary>
    static void Leak(SKCanvas c)
    {
        Shadow(c, 30);
        // A drop reaches from 1.6 times its size above y to once its size below: the first, of
        // size 4, goes from -176.4 to -166 and is 4.8 wide.
        foreach (var (y, size) in ((float, float)[])[(-170, 4), (-132, 5), (-86, 6), (-42, 6)])
            Line(c, [0, y - size * 1.6f, 0, y + size], size * 1.2f, water, .7f, .1f);
        Shape(c, "-34,-20! -27,0! 27,0! 34,-20!", Hex("#A3744C"), 2.6f);
        Line(c, "-31,-10 0,-7 31,-10", 3.4f, Iron, 0, 0);
        Oval(c, 0, -20, 35, 7, InkC);
        Oval(c, 0, -20, 31, 4.8f, water);
        // The ring lies on the water, at the same -20 as the rim, so it has to come after both
        // ovals.
        using (var ring = OvalPath(0, -20, 15, 2.4f))
            Outline(c, ring, 1.6f, Cream, 2);
        foreach (int side in (int[])[-1, 1])
            Line(c, [side * 5, -24, side * 10, -32], 3, water, .6f, .2f);
    }

    /// <summary>The wind has it, and takes its time.</summary>
    static void HatAloft(SKCanvas c)
    {
        // The shadow has the same x as the hat, far above it, and this distance shows that the hat
        // is flying. Move both together.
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
        // The frog goes between the dark inside and the front of the hat, which covers what of it
        // lies below the near edge. Drawn any later, it would sit before the hat instead of in it.
        Animals.Animal(c, "frog", 0, -22, .9f);
        Shape(c, "-39,-30! -20,-23 0,-21 20,-23 39,-30! 22,-10 5,0! -5,0! -22,-10", bamboo, 2.6f);
        // Ribs start at the near edge, which rises to both sides, hence the .08 of |x|, and run
        // together at the foot: x -26 gives -26,-26.1, then -15.6,-11, then -3.6,-1.
        foreach (float x in (float[])[-26, -14, -3, 8, 20])
            Line(c, [x, -24 - Math.Abs(x) * .08f, x * .6f, -11, x * .14f, -1], 1.6f, InkC.A(.45f), .1f, .1f);
        foreach (string round in (string[])["-29,-19 0,-13 29,-19", "-18,-9 0,-6 18,-9"])
            Line(c, round, 1.6f, InkC.A(.35f), .1f, .1f);
        Line(c, "36,-28 44,-18 39,-8 46,0", 2.4f, Red, .05f, .3f); // for under a chin
    }

    /// <summary>He was there first.</summary>
    static void DogOnStool(SKCanvas c)
    {
        Shadow(c, 34);
        Item(c, "stool", 0, 5, 80);
        // The -42 puts the dog on the seat and goes with the stool's size of 80; another size
        // needs another height.
        Animals.Animal(c, "dog-sitting", 0, -42, .9f);
    }

    /// <summary>His own. Nothing is written under it.</summary>
    static void DogAtBowl(SKCanvas c)
    {
        Item(c, "ricebowl", -52, 5, 34);
        Animals.Animal(c, "dog", 18, 0);
    }

    /// <summary>Whoever lives there has heard something at the crack.</summary>
    static void DogAtDoor(SKCanvas c)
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
        // The dog comes last and 4 below the foot of the wall, so it stands before the door and
        // not in it.
        At(c, 34, 4, 1, () => DogWithCoins(c));
    }

    /// <summary>A string of them, by the end.</summary>
    static void DogWithCoins(SKCanvas c)
    {
        Animals.Animal(c, "dog", 4, 0);
        Line(c, "-56,-34 -60,-20 -58,-8", 2.4f, Red, 0, 0);
        // The coins follow the bends of the string and lie over it. The gold oval is about 1.5
        // smaller all around than the ink one, and what is left of the ink is the edge.
        foreach (var (x, y) in ((float, float)[])[(-59, -24), (-61, -16), (-59, -8)])
        {
            Oval(c, x, y, 6.4f, 4.4f, InkC);
            Oval(c, x, y, 4.8f, 3, Hex("#D9B25E"));
            Spot(c, x, y, 1.2f, InkC);
        }
    }

    /// <summary>No moss grows where somebody sits every evening.</summary>
    static void FlatStone(SKCanvas c)
    {
        Shadow(c, 62);
        Shape(c, "-62,0! -66,-18 -52,-28 -8,-32 40,-30 62,-22 66,-8 60,0!", Scenery.Pigments.Stone, 2.8f);
        // The lighter upper face, from -29 to -18, is where something can be put down; BowlOnStone
        // counts on its height.
        Fill(c, "-52,-24 -8,-29 40,-27 56,-21 30,-18 -30,-18", Mix(Scenery.Pigments.Stone, SKColors.White, .45f), 2);
        foreach (string crack in (string[])["-40,-12 -30,-6 -32,0", "34,-14 28,-4"])
            Line(c, crack, 2, InkC.A(.5f), .1f, .4f);
        foreach (float x in (float[])[-60, 54])
            Line(c, [x, -4, x + 8, -2], 7, Hex("#7E9A62"), .3f, .4f);
    }

    /// <summary>
    /// At .7 and moved by -34 the stone reaches from about -80 to 12, so the dog at 46 has its
    /// place beside it within the 170 of the picture.
    /// </summary>
    static void DogAtStone(SKCanvas c)
    {
        At(c, -34, 0, .7f, () => FlatStone(c));
        Animals.Animal(c, "dog-sitting", 46, 0);
    }

    /// <summary>
    /// The bowl's -16 follows from the stone: its upper face at -29 to -18 becomes -23 to -14 at
    /// .8. With another scale the bowl has to move too.
    /// </summary>
    static void BowlOnStone(SKCanvas c)
    {
        At(c, 0, 0, .8f, () => FlatStone(c));
        Item(c, "ricebowl", -2, -16, 40);
    }

    /// <summary>One name for each year: all who had an appointment here.</summary>
    /// <param name="first">Stands above all others, if anything is written there.</param>
    static void NamedPillar(SKCanvas c, string first)
    {
        Shadow(c, 20);
        Box(c, -13, -160, 13, 0, Red, 2.8f);
        Box(c, -19, -8, 19, 2, Hex("#A39A8C"), 2.4f);
        // The letters of first go before seven fixed ones and Take keeps seven in all, so a first
        // of one letter pushes out the last, 钱. Index counts from 0: the row goes down from -142
        // by 20 each to -22, which is still above the base at -8, and x swings between -1 and 1.
        foreach (var (i, letter) in ((string[])[.. Letters.Split(first), "鹿", "熊", "贺", "佟", "裴", "霍", "钱"]).Take(7).Index())
            Letters.Write(c, letter, i % 2 * 2 - 1, -142 + i * 20, 15, Hex("#F0D9B0"), SKTextAlign.Center, bold: true);
    }

    /// <summary>There is always something on it.</summary>
    static void SmallStove(SKCanvas c)
    {
        Shadow(c, 34);
        Shape(c, "-32,0! -28,-44! 28,-44! 32,0!", Hex("#A06A48"), 2.8f);
        Fill(c, "-15,0! -15,-16 0,-27 15,-16 15,0!", Hex("#2E221C"));
        // The fire needs the dark opening behind it, and the pot comes after both, over the
        // stove's upper edge at -44.
        Fire(c, 0, 0, 13);
        Item(c, "claypot", 0, -40, 58);
    }

    /// <summary>Six stools, six heights.</summary>
    static void TeaShed(SKCanvas c)
    {
        Fronts.StreetThings.Shelter(c, 120, 104, Hex("#B79B62"), "茶");
        Fronts.StreetThings.Table(c, 0, 74, "tea", "tea_red", "tea");
        // The second number is a stool's size, not its place: they all stand at y 6.
        foreach (var (x, high) in ((float, float)[])[(-140, 30), (-104, 44), (-66, 24), (66, 38), (104, 20), (140, 50)])
            Item(c, "stool", x, 6, high);
    }

    static void Beehive(SKCanvas c)
    {
        Shadow(c, 38);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 28, -12, side * 30, 1, 6, Wood);
        Box(c, -36, -42, 36, -10, plank, 2.6f);
        Box(c, -34, -68, 34, -42, Mix(plank, Cream, .25f), 2.6f);
        Shape(c, "-42,-68! -36,-78! 36,-78! 42,-68!", Straw, 2.4f);
        Oval(c, 0, -17, 10, 3.4f, InkC);
        // x serves twice, as the place and as the turn, so no two lie alike: the one at -46 is
        // turned by -46, the one at 50 by 50. The wings come first, the body over them.
        foreach (var (x, y) in ((float, float)[])[(-46, -60), (-40, -30), (-18, -26), (12, -30), (44, -50), (50, -74), (-8, -86), (28, -88), (46, -20)])
            At(c, x, y, 1, () =>
            {
                Oval(c, 1, -4, 4, 2.4f, Cream.A(.85f));
                Oval(c, 0, 0, 4.4f, 3, InkC);
                Line(c, "-1,-2 -1,2", 2, Hex("#E3B23A"), 0, 0);
            }, 1, x);
    }

    /// <summary>Loaded with chests, its shafts on the ground.</summary>
    static void Cart(SKCanvas c) => Cart(c, Chests);

    /// <summary>
    /// Two stand side by side at -44 and the third, a little smaller, at -74 on top of them. These
    /// are the cart's own coordinates.
    /// </summary>
    static void Chests(SKCanvas c)
    {
        foreach (var (x, y, size) in ((float, float, float)[])[(-16, -44, 44), (24, -44, 44), (4, -74, 40)])
            Item(c, "chest", x, y, size);
    }

    /// <summary>On its way: the horse is between the shafts.</summary>
    static void HorseCart(SKCanvas c)
    {
        Animals.Animal(c, "horse", -74, 0);
        // The shaft is given in the cart's coordinates, and the cart stands at 106: the end at
        // -212 comes to lie at -106, beyond the horse's -74. As the horse is drawn first, the
        // shaft passes in front of it.
        At(c, 106, 0, 1, () => Cart(c, Chests, "-30,-40 -110,-58 -212,-78"));
    }

    /// <summary>
    /// load paints first, so the board, from -46 to -36, covers the lower edge of what stands on
    /// it. The shaft runs from the cart outwards, and by default its end at -82,-2 touches the
    /// ground. Since load has no default, a call with the canvas alone means the short method
    /// above, not this one.
    /// </summary>
    static void Cart(SKCanvas c, Action<SKCanvas> load, string shaft = "-30,-40 -56,-22 -82,-2")
    {
        Shadow(c, 66);
        load(c);
        // The same line twice, 8 wide in ink and 5 in wood, leaves an edge of 1.5 on both sides.
        // Wheel, ropes and mast get theirs in the same way, always the wider ink first.
        Line(c, shaft, 8, InkC, .02f, .1f);
        Line(c, shaft, 5, Wood, .02f, .1f);
        Box(c, -42, -46, 56, -36, plank, 2.6f);
        foreach (float x in (float[])[-40, 54])
            Beam(c, x, -36, x, -62, 6, Wood);
        using var wheel = OvalPath(10, -25, 25, 26);
        Outline(c, wheel, 9, InkC, 2, .1f);
        Outline(c, wheel, 5, Wood, 2, .1f);
        for (int i = 0; i < 4; i++)
        {
            // .785 is an eighth of a full turn in radians, so four lines through the hub at 10,-25
            // make eight spokes. i 0 gives the level one from -12 to 32, i 2 the upright one; with
            // 22 they end inside the rim of 25.
            var (sin, cos) = MathF.SinCos(i * .785f);
            Line(c, [10 - cos * 22, -25 - sin * 22, 10 + cos * 22, -25 + sin * 22], 3.6f, Wood, 0, 0, i);
        }
        Spot(c, 10, -25, 6, InkC);
        Spot(c, 10, -25, 3.6f, Iron);
    }

    static void Coffin(SKCanvas c)
    {
        Shadow(c, 62);
        foreach (float x in (float[])[-42, 40])
            Box(c, x - 8, -10, x + 8, 1, Wood, 2);
        Shape(c, "-60,-42! -64,-10! 58,-10! 62,-36!", Hex("#5B3228"), 2.8f);
        // The lid's lower edge falls from -42 at the left to -36 at the right, just as the upper
        // edge of the box does. Change one only with the other.
        Shape(c, "-66,-42! -58,-54 0,-50 60,-46! 66,-36! 0,-38", Hex("#6E3D30"), 2.8f);
        // 八折 takes a fifth off the price.
        Letters.Write(c, "八折", -34, -19, 19, Hex("#D9B25E"), SKTextAlign.Center, bold: true);
        Line(c, "-8,-26 52,-24", 2, InkC.A(.5f), .1f, .2f);
    }

    /// <summary>Of somebody with very large hands.</summary>
    static void Handprints(SKCanvas c)
    {
        // Two boards, from -27 to -12 and from -11 to 4. The test against -20 only tells the upper
        // one from the lower, for the colour.
        foreach (float y in (float[])[-26, -10])
            Box(c, -66, y - 1, 66, y + 14, y < -20 ? plank : Mix(plank, Wood, .2f), 2.4f);
        Palms(c, -36, 4, 42);
    }

    /// <summary>Of the left hand and the right one by turns.</summary>
    static void Palms(SKCanvas c, params float[] places)
    {
        // The hand depends on the position in places, not on x: -36, 4 and 42 give 1, -1 and 1.
        // The sign mirrors the hand and, times 8, leans it to the other side. Without places there
        // are no prints.
        foreach (var (x, side) in places.Select(static (x, i) => (x, i % 2 == 0 ? 1 : -1)))
            At(c, x, -9, 1, () =>
            {
                // Counts on At to put the canvas back after the lambda; without that the second
                // palm would be flattened twice, to .44.
                c.Scale(1, .66f);
                Oval(c, 0, 4, 8, 8, InkC.A(.6f), .5f);
                // The fingers start 4 apart and end 6 apart, so they spread: the first goes from
                // -6 to -9, the last from 6 to 9. The middle two reach 4 higher.
                for (int finger = 0; finger < 4; finger++)
                    Line(c, [-6 + finger * 4, -2, -9 + finger * 6, -16 - (finger is 1 or 2 ? 4 : 0)], 4, InkC.A(.6f), .1f, .1f, finger);
                Line(c, "7,4 14,-4", 4.4f, InkC.A(.6f), .1f, .1f);
            }, side, side * 8);
    }

    /// <summary>
    /// Both the clip and the edge of the hole in DugThrough and HoleInWall. Cracks in both begin
    /// close to its points, as 18,-66 does beside 20,-66, so whoever changes it has to look after
    /// them too.
    /// </summary>
    const string Hole = "-24,-34! -28,-52 -18,-70! 2,-76 20,-66! 26,-48 18,-32! -2,-26";

    /// <summary>In the wall of a cell, from behind. Somebody looks out of it.</summary>
    static void DugThrough(SKCanvas c)
    {
        foreach (string crack in (string[])["18,-66 34,-80 32,-96", "-24,-46 -42,-50 -50,-42", "-16,-70 -26,-86 -40,-88"])
            Line(c, crack, 2.4f, InkC.A(.6f), .05f, .5f);
        foreach (var (x, y, turn) in ((float, float, float)[])[(-30, -15, -8), (22, -17, 12), (-4, -12, 3), (40, -12, -14)]) // what has come out
            At(c, x, y, 1, () => Box(c, -9, -5, 9, 5, Hex("#A8A294"), 2), 1, turn);
        using var hole = Sp(Hole, closed: true);
        // Half of a stroke lies outside its contour: 13 in ink and 9 in stone leave a broken rim
        // around the hole, and the fill that follows covers the inner halves.
        Outline(c, hole, 13, InkC, 4, 1.6f);
        Outline(c, hole, 9, Hex("#C9C3B2"), 4, 1.6f);
        c.Save();
        // Up to Restore only the inside of the hole takes paint, so of the man, who stands 38
        // below the ground, one sees what falls between -76 and -26. The last outline waits for
        // Restore, as the clip would cut off its outer half.
        c.ClipPath(hole, SKClipOperation.Intersect, antialias: true);
        Fill(c, hole, InkC);
        At(c, 0, 38, .8f, () => new Body(c, Portraits.RandomLook.Create(5, woman: false, 44), StandingPoses.All["stand"], looksRight: false).Paint());
        c.Restore();
        Outline(c, hole, 3.6f, InkC, 4, .8f);
    }

    /// <summary>One sees the valley through it. It is no window.</summary>
    static void HoleInWall(SKCanvas c)
    {
        Shadow(c, 54);
        Shape(c, "-56,0! -58,-92! -40,-104! -12,-98! 10,-108! 40,-100! 56,-88! 55,0!", Scenery.Pigments.Wall, 2.8f);
        foreach (var (x, y) in ((float, float)[])[(-50, -20), (-34, -12), (34, -18), (-46, -82), (30, -86)])
            Box(c, x, y, x + 17, y + 8, Hex("#C08A66"), 1.6f);
        using (var hole = Sp(Hole, closed: true))
        {
            Wash(c, hole, Hex("#C9D8D4"), .2f, 4);
            c.Save();
            c.ClipPath(hole, SKClipOperation.Intersect, antialias: true);
            // The hills are wider than the hole at their foot, from -30 to 34, and would lie over
            // the wall without the clip.
            Fill(c, "-30,-30! -10,-54 2,-44 14,-56 34,-30!", Hex("#7E9A8A"));
            c.Restore();
            Outline(c, hole, 3.6f, InkC, 4, .8f);
        }
        foreach (string crack in (string[])["20,-66 32,-78 30,-90", "-26,-40 -40,-34 -44,-44", "10,-28 16,-14 10,-4"])
            Line(c, crack, 2, InkC.A(.6f), .05f, .5f);
    }

    /// <summary>On the rope that comes down into the well.</summary>
    static void HangingJar(SKCanvas c)
    {
        Shadow(c, 16);
        Line(c, "0,-168 -1,-120 0,-74", 4.6f, InkC, 0, 0);
        Line(c, "0,-168 -1,-120 0,-74", 2.6f, Straw, 0, 0);
        // The jar comes last, so that the rope's end at -74 lies behind it.
        Item(c, "pickle", 0, -22, 62);
    }

    /// <summary>Two who are new, each with a bowl: it is cool outside, they say.</summary>
    static void OnThreshold(SKCanvas c) => At(c, 0, -26, 1, () => // as near to the door as it is
    {
        Shape(c, "-92,0! -92,-20! 92,-20! 92,0!", Wood, 2.6f);
        Line(c, "-80,-12 -10,-10 78,-12", 1.8f, InkC.A(.4f), .1f, .3f);
        // with makes a copy, so the pose in the shared table keeps its Under for whoever else
        // eats.
        var eating = RestingPoses.All["eat"] with { Under = null };
        // side settles place, look and gaze together: -1 is the man at -42 who looks right, 1 the
        // woman at 42 who looks left, so they face each other.
        foreach (int side in (int[])[-1, 1])
            At(c, side * 42, 4, 1.1f, () => new Body(c, Portraits.RandomLook.Create(side + 8, woman: side > 0, 27), eating, looksRight: side < 0).Paint());
    });

    /// <summary>He sits on it. He has been here four times.</summary>
    static void WallThief(SKCanvas c)
    {
        c.Save();
        c.Scale(1, .74f); // no higher than a man, with him on it
        Shadow(c, 84);
        Shape(c, "-84,0! -84,-84! 84,-84! 84,0!", Scenery.Pigments.Wall, 2.8f);
        // Nine tiles, 20 wide and 20.5 apart: the first from -92 to -72, the last from 72 to 92,
        // so the row stands out by 8 on both sides of the wall.
        for (int i = 0; i < 9; i++)
            Shape(c, P($"{-92 + i * 20.5f},-82! {-88 + i * 20.5f},-96! {-76 + i * 20.5f},-96! {-72 + i * 20.5f},-82!"), RoofTile, 2);
        c.Restore();
        // After Restore, or he would be squeezed as well. His -68 belongs to the squeezed wall,
        // whose top comes to lie at -62 and that of its tiles at -71.
        At(c, 0, -68, 1, () => new Body(c, Portraits.RandomLook.Create(11, woman: false, 52), MoodPoses.All["floor"], looksRight: false).Paint());
    }

    /// <summary>
    /// The water is laid on the snow, not cut out of it, so it has to come second. Two of the
    /// cracks start at corners of its contour and move with it; the block at the right lies on top
    /// of everything.
    /// </summary>
    static void IceHole(SKCanvas c)
    {
        Shape(c, "-62,-2 -52,-20 -14,-29 24,-28 56,-18 62,-2 40,8 -10,10 -46,7", snow, 2);
        Shape(c, "-34,-8! -22,-19 6,-21! 28,-16! 36,-6! 18,2 -8,3! -26,0!", Hex("#3F5F70"), 2.4f);
        Line(c, "-18,-10 0,-12 18,-9", 2.4f, water, .2f, .4f);
        foreach (string crack in (string[])["-34,-8 -48,-6 -56,0", "28,-16 42,-20", "12,3 18,8"])
            Line(c, crack, 2, InkC.A(.5f), .05f, .5f);
        Shape(c, "36,-22! 42,-32! 54,-28! 50,-18!", snow, 1.8f);
    }

    /// <summary>The upper end, pointing upstream.</summary>
    static void Mast(SKCanvas c)
    {
        Shadow(c, 70);
        Line(c, "74,-8 0,-13 -74,-20", 15, InkC, .02f, .3f);
        Line(c, "74,-8 0,-13 -74,-20", 10.6f, Hex("#A5744C"), .02f, .3f);
        // The splinters cover the pole's end at 74, so they come after both its strokes.
        Shape(c, "70,-15! 80,-10! 72,-6! 82,-2! 70,0!", Hex("#D9B98A"), 1.8f); // where it broke
        foreach (float x in (float[])[-40, 14])
            Line(c, [x, -24, x + 4, -14, x, -4], 6, Iron, 0, 0);
        Line(c, "-58,-19 -50,-40 -34,-36 -26,-48", 2.2f, Straw, .05f, .2f);
        Shape(c, "-70,-22! -66,-46! -48,-40! -64,-34!", Red, 1.8f);
    }

    /// <summary>
    /// The contour narrows to 9 on either side at -45, where MooredRope lays its turns, so the two
    /// change together. The grain stops between -52 and -36 to leave the groove free.
    /// </summary>
    static void MooringPost(SKCanvas c)
    {
        Shadow(c, 22);
        Shape(c, "-15,0! -14,-40! -9,-45! -13,-51! -14,-68! 0,-74 14,-68! 13,-51! 9,-45! 14,-40! 15,0!", Hex("#8A6A4C"), 2.8f);
        Oval(c, 0, -69, 13, 4, Hex("#B99A72"));
        Line(c, "-10,-45 0,-42 10,-45", 4, InkC.A(.7f), .05f, .05f); // that deep
        foreach (string grain in (string[])["-6,-36 -7,-6", "4,-36 5,-8", "-4,-62 -4,-52", "6,-62 6,-52"])
            Line(c, grain, 1.8f, InkC.A(.45f), .1f, .3f);
    }

    /// <summary>No ship hangs from it, as far as one sees.</summary>
    static void MooredRope(SKCanvas c) => At(c, -24, 0, 1, () =>
    {
        MooringPost(c);
        // Ink and straw alternate within the loop, so a later turn lies over the earlier one with
        // an edge of its own; all the ink first would melt them into one. The last string is the
        // loose end: its 84, moved by -24, comes to 60 of the 65 there are on this side.
        foreach (string turn in (string[])["-12,-45 0,-41 12,-46", "-12,-50 0,-46 12,-51", "12,-47 30,-24 52,-6 84,2"])
        {
            Line(c, turn, 7, InkC, 0, 0);
            Line(c, turn, 4.6f, Straw, 0, 0);
        }
    });

    static void Mosquitoes(SKCanvas c)
    {
        // With Hash between 0 and 1, the swarm keeps within 48 to either side and 14 to 110 above
        // the ground, at sizes from .8 to 1.3 and turned by up to 20 either way. Different
        // multiples of i keep place, height and turn from going together.
        for (int i = 0; i < 16; i++)
            At(c, -48 + 96 * Hash(i * 3 + 1), -14 - 96 * Hash(i * 7 + 2), .8f + .5f * Hash(i), () =>
            {
                Line(c, "-4,0 5,2", 2.6f, InkC, .2f, .5f);
                Line(c, "-4,0 -9,3", 1.2f, InkC, 0, .3f);
                Oval(c, 2, -3, 4.6f, 1.6f, Cream.A(.8f));
                foreach (float leg in (float[])[-2, 1, 4])
                    Line(c, [leg, 1, leg + 1, 7], 1, InkC, 0, .2f);
            }, i % 2 == 0 ? 1 : -1, 40 * (Hash(i * 5) - .5f));
    }

    /// <summary>Nobody has sat in it for three years.</summary>
    static void SedanChair(SKCanvas c)
    {
        Shadow(c, 46);
        // The pole is drawn before the box, which hides its middle; only the ends beyond about 33
        // stay visible.
        Beam(c, -78, -50, 78, -54, 7, Wood);
        Shape(c, "-32,-3! -34,-92! 34,-92! 32,-3!", Hex("#A9402E"), 2.8f);
        Shape(c, "-18,-8! -19,-78! 19,-78! 18,-8!", Hex("#3B2420"), 2.2f);
        Shape(c, "-19,-78! 2,-78! -6,-50 -14,-30 -18,-12!", Hex("#C9604A"), 2);
        Shape(c, "-46,-90! -30,-108 -8,-118! 8,-118! 30,-108 46,-90! 0,-94", Hex("#7D2A1D"), 2.8f);
        Spot(c, 0, -122, 6, InkC);
        Spot(c, 0, -122, 4, Gold);
        // Nine tassels, 10 apart from -40 to 40, hang from the roof's edge at -90 and therefore
        // come after it.
        for (int i = 0; i < 9; i++)
            Line(c, [-40 + i * 10, -90, -40 + i * 10, -81], 3, Gold, 0, .3f, i);
        Letters.Write(c, "囍", 26, -40, 12, Gold, SKTextAlign.Center, bold: true);
        Line(c, "-34,-6 0,-3 34,-6", 5, InkC, 0, 0);
    }

    /// <summary>One way comes from where people stand, and three go on.</summary>
    static void ForkedRoad(SKCanvas c)
    {
        // Only the left way is written down, and side -1 mirrors it. Its inner edge ends at
        // -24,-66, just where the middle way begins, so the three join without a gap.
        foreach (int side in (int[])[-1, 1])
            At(c, 0, 0, 1, () => Way("-84,13 -120,-16 -212,-58 -304,-122 -368,-208", "-358,-212! -272,-148 -180,-102 -92,-78 -24,-66"), side);
        Way("-24,-66 -12,-150 -5,-228", "5,-228! 12,-150 24,-66");

        // there leads away and back returns along the other edge, so that both, with the point
        // 0,13, enclose the road; a back in the other direction would make the area cross itself.
        // Only the two edges get a line, which keeps strokes off the place where the ways meet.
        void Way(string there, string back)
        {
            Fill(c, $"{there}! {back}! 0,13!", Hex("#D6BD8C"), 1.4f);
            foreach (string edge in (string[])[there, back])
                Line(c, edge, 2.4f, InkC.A(.24f), .2f, .5f);
        }
    }

    /// <summary>All three ways lead there.</summary>
    static void Signpost(SKCanvas c)
    {
        Shadow(c, 24);
        Beam(c, 0, 2, 1, -130, 9, Wood);
        Shape(c, "-58,-124! 58,-126! 57,-54! -57,-52!", plank, 2.6f);
        Letters.Write(c, "临江城", 0, -92, 31, InkC, SKTextAlign.Center, bold: true);
        // One arrow, pointing up and reaching 11 above and below its own origin, so it turns on
        // the spot: -90 sends it left, 0 straight on, 90 right.
        foreach (var (x, turn) in ((float, float)[])[(-34, -90), (0, 0), (34, 90)])
            At(c, x, -71, 1, () =>
            {
                Line(c, "0,11 0,-6", 5, Red, .02f, .02f);
                Line(c, "-8,-2 0,-11 8,-2", 5, Red, .05f, .05f);
            }, 1, turn);
    }

    /// <summary>On its side; somebody has cut his advice into the bottom.</summary>
    static void TurnedTable(SKCanvas c)
    {
        Shadow(c, 52);
        // The legs start at 14, behind the board, whose edge lies between 18 and 24, so they have
        // to be drawn before it.
        foreach (float y in (float[])[-60, -16])
            Beam(c, 14, y, 56, y - 4, 8, Wood);
        Shape(c, "-40,0! -34,-74! 24,-76! 18,0!", plank, 2.8f);
        // Three rounds for the three letters, which say "don't sit down", from -50 down to -10.
        // The count belongs to the text: a shorter one would throw, a longer one lose its end.
        for (int i = 0; i < 3; i++)
            Letters.Write(c, "别坐下"[i].ToString(), -9 + i * .8f, -50 + i * 20, 17, Hex("#5A3826"), SKTextAlign.Center, bold: true);
        Shape(c, "-46,2! -40,-76! -33,-76! -39,2!", Wood, 2.2f);
    }
}
