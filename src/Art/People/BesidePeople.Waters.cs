/*
 * Paints leaks, ice, dykes, bridges, ropes, ships' gear and far skies, and lists them by name in a
 * table of delegates. What water should hide is painted first and then covered, and what lies on
 * it follows. Several pictures share parts whose numbers have to agree: MooringPost and
 * AroundBollard serve the moored rope, the hawser and the ship, and FishSign marks both sails.
 * Wide views are built in loops that place stones, posts, clouds or drops by their index, often
 * with Hash for the unevenness.
 */
using static Songfeng.Art.Places.Furniture;

namespace Songfeng.Art.People;

/// <summary>Water and ice, boats, dykes and bridges.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// The second number is small for things that lie on the ground and large for what falls or
    /// hangs. A drawing that is shifted or scaled inside its own method has to fit its entry after
    /// that.
    /// </summary>
    static readonly Thing[] waters =
    [
        new("leak", 84, 190, Leak), new("drip", 120, 190, Drip), new("ice-hole", 140, 54, IceHole), new("fish-in-ditch", 100, 60, FishInDitch),
        new("far-clouds", 1500, 320, FarClouds),
        new("dyke-of-ducks", 390, 150, DykeOfDucks), new("new-plank", 250, 160, NewPlank),
        new("bridged-road", 1100, 124, BridgedRoad), new("hands-in-mist", 390, 130, HandsInMist),
        new("moored-rope", 130, 92, MooredRope), new("mast", 126, 60, Mast), new("sail", 150, 76, Sail),
        new("spread-sail", 990, 280, SpreadSail), new("hawser", 500, 110, Hawser), new("moored-ship", 500, 110, MooredShip),
        new("bright-sky", 620, 212, static c => At(c, 0, 0, 1.4f, () => BrightSky(c))),
    ];

    /// <summary>Somewhere behind the fog it is day.</summary>
    static void BrightSky(SKCanvas c)
    {
        Oval(c, 0, -70, 190, 52, Hex("#FFF3CF").A(.55f), 26);
        Oval(c, 0, -72, 130, 34, Hex("#FFFBEA").A(.95f), 12);
        // The clouds come last, as flat veils across the light. Their blur of 6 is less than that
        // of the glow, so they stand out from it.
        foreach (var (x, y, wide) in ((float, float, float)[])[(-70, -52, 90), (60, -86, 80), (30, -44, 110)])
            Oval(c, x, y, wide, 7, Hex("#C4CCD8").A(.6f), 6);
    }

    /// <summary>Drop by drop into the basin that was still free.</summary>
    static void Leak(SKCanvas c)
    {
        Shadow(c, 30);
        foreach (var (y, size) in ((float, float)[])[(-170, 4), (-132, 5), (-86, 6), (-42, 6)])
            Line(c, [0, y - size * 1.6f, 0, y + size], size * 1.2f, water, .7f, .1f);
        Shape(c, "-34,-20! -27,0! 27,0! 34,-20!", Hex("#A3744C"), 2.6f);
        Line(c, "-31,-10 0,-7 31,-10", 3.4f, Iron, 0, 0);
        Oval(c, 0, -20, 35, 7, InkC);
        Oval(c, 0, -20, 31, 4.8f, water);
        // Freed at the end of the block. The flat ring shares its middle with the water's surface,
        // where the drop has struck.
        using (var ring = OvalPath(0, -20, 15, 2.4f))
            Outline(c, ring, 1.6f, Cream, 2);
        foreach (int side in (int[])[-1, 1])
            Line(c, [side * 5, -24, side * 10, -32], 3, water, .6f, .2f);
    }

    /// <summary>No basin was left for this one.</summary>
    static void Drip(SKCanvas c)
    {
        Shadow(c, 50);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 44, 1, side * 44, -18, 7, Wood);
        Box(c, -54, -26, 54, -16, plank, 2.6f);
        Shape(c, "-50,-26! -48,-38 -30,-44 20,-46 46,-40 52,-26!", Hex("#6B86A0"), 2.6f);
        Shape(c, "-54,-26! -56,-38 -44,-44 -30,-40 -28,-26!", Cream, 2.2f);
        // The wet patch lies at x = 10, and so do the drops and the splashes: whoever moves the
        // leak has to move all of them.
        Oval(c, 10, -39, 21, 6, Hex("#3F566C"), 1);
        foreach (var (y, size) in ((float, float)[])[(-170, 4), (-132, 5), (-92, 6), (-60, 6)])
            Line(c, [10, y - size * 1.6f, 10, y + size], size * 1.2f, water, .7f, .1f);
        foreach (int side in (int[])[-1, 1])
            Line(c, [10 + side * 5, -46, 10 + side * 12, -54], 3, water, .6f, .2f);
    }

    static void IceHole(SKCanvas c)
    {
        Shape(c, "-62,-2 -52,-20 -14,-29 24,-28 56,-18 62,-2 40,8 -10,10 -46,7", snow, 2);
        Shape(c, "-34,-8! -22,-19 6,-21! 28,-16! 36,-6! 18,2 -8,3! -26,0!", Hex("#3F5F70"), 2.4f);
        Line(c, "-18,-10 0,-12 18,-9", 2.4f, water, .2f, .4f);
        // The first two start exactly at corners of the hole, -34,-8 and 28,-16, and have to go
        // with it if its outline changes.
        foreach (string crack in (string[])["-34,-8 -48,-6 -56,0", "28,-16 42,-20", "12,3 18,8"])
            Line(c, crack, 2, InkC.A(.5f), .05f, .5f);
        Shape(c, "36,-22! 42,-32! 54,-28! 50,-18!", snow, 1.8f);
    }

    /// <summary>It has come with the water, and looks back.</summary>
    static void FishInDitch(SKCanvas c)
    {
        // Mirrored, so that the fish looks the other way, and before the water, which is then
        // painted over its lower part.
        At(c, 0, 0, 1, () => Item(c, "fish", 0, 12, 46), -1, -6);
        Fill(c, "-42,-2 -20,-7 4,-8 26,-6 42,-1 26,8 0,10 -28,8", Lake(c), 1.4f);
        foreach (string ripple in (string[])["-36,-3 -16,-8 6,-9 30,-5", "-26,4 0,7 24,4"])
            Line(c, ripple, 2, Cream.A(.8f), .3f, .4f);
    }

    /// <summary>Its upper rows are new. Eleven go over it first.</summary>
    static void DykeOfDucks(SKCanvas c)
    {
        Shadow(c, 176);
        for (int i = 0; i < 11; i++)
            Animals.Animal(c, "duck", -160 + i * 32, -88, .5f);
        Shape(c, "-188,0! -180,-92! 180,-92! 188,0!", Hex("#9B9C94"), 3);
        for (int row = 0; row < 6; row++)
        {
            float y = -2 - row * 15;
            // Rows 0 to 2 are the old grey ones, and 3 to 5 the new ones in a warmer colour.
            var stone = row > 2 ? Hex("#C3B69A") : Hex("#8F928C");
            for (int i = 0; i < 11; i++)
            {
                // Odd rows are shifted by 18, about half a stone, so that the joints don't stand
                // over one another, and 1.4 a row follows the slope of the sides. The stone at the
                // right end is cut off there: in row 1 the tenth begins at 164.9 and ends at 182.6
                // instead of 198.9.
                float x = -183 + i * 36.5f + row % 2 * 18 + row * 1.4f, end = MathF.Min(x + 34, 184 - row * 1.4f);
                // Leaves out splinters and what would lie outside. In row 0 the eleventh would
                // begin at 182 and end at 184; in row 1 its end would even come before its
                // beginning.
                if (end > x + 6)
                    Shape(c, P($"{x},{y}! {x},{y - 13}! {end},{y - 13}! {end},{y}!"), Mix(stone, InkC, .12f * Hash(i * 7 + row)), 1.7f);
            }
        }
        // The line of mud runs along the joint between the third and the fourth row, where the new
        // stones begin.
        Line(c, "-185,-44 -60,-46 80,-44 184,-46", 4.4f, Hex("#5E4A38").A(.7f), .02f, .02f);
    }

    /// <summary>From one half of a bridge to the other. Whoever has laid it left nothing but his hands.</summary>
    static void NewPlank(SKCanvas c)
    {
        Shape(c, "-118,-116! -114,-132! 114,-134! 118,-118!", plank, 2.6f);
        // The front edge hangs from the same lower corners as the top, -118,-116 and 118,-118. The
        // hands come last, since they lie on the wood.
        Shape(c, "-118,-116! 118,-118! 118,-107! -118,-105!", Mix(plank, Wood, .35f), 2.6f);
        At(c, 0, -110, .9f, () => Palms(c, -34, 34));
    }

    /// <summary>An old bridge from close by, in the snow. Over the gap in it lies a new plank, with its edges planed round.</summary>
    static void BridgedRoad(SKCanvas c) => At(c, 86, 0, 1, () =>
    {
        // The dark water in the gap. It goes under both halves, so that their broken ends stand
        // out against it.
        Shape(c, "-96,-38! 96,-38! 96,40! -96,40!", Hex("#22303E"), 0);
        var trodden = Hex("#DCE2E2");
        foreach (int side in (int[])[-1, 1])
            At(c, 0, 0, 1, () =>
            {
                foreach (float y in (float[])[-82, -58])
                    Beam(c, 104, y, 660, y, 7, Stone);
                for (int i = 0; i < 8; i++)
                {
                    float x = 112 + i * 76;
                    // Posts after rails, which seem to pass behind them, and then the snow on top
                    // of the posts.
                    Beam(c, x, -32, x, -94, 13, Stone);
                    Line(c, [x - 7, -97, x, -100, x + 7, -97], 6, snow, .3f, .3f, i);
                }
                Shape(c, "78,12! 70,22 84,30 76,44! 660,44! 660,12!", Mix(Stone, InkC, .3f), 2.4f);
                Shape(c, "84,-38! 72,-26 86,-14 74,-2 78,12! 660,12! 660,-38!", trodden, 2.6f);
                // The joints are 78 apart at the far side and 82 at the near one, so they spread a
                // little towards whoever looks.
                for (int i = 0; i < 7; i++)
                    Line(c, [150 + i * 78, -36, 154 + i * 82, 11], 1.8f, Stone.A(.6f), .1f, .1f, i);
            }, side);
        // After both halves, because it rests on them: it reaches to 108, and the broken edge lies
        // between 72 and 86, which leaves at least 22 of support on either side.
        Shape(c, "-108,-14 -104,-22! 104,-22! 108,-14 108,0! 102,7! -102,7! -108,0!", plank, 2.8f);
        Fill(c, "-107,-1! 107,-1! 102,6! -102,6!", Mix(plank, Wood, .4f));
        foreach (float y in (float[])[-16, -9])
            Line(c, [-96, y, 0, y + 1, 96, y], 1.6f, Wood.A(.5f), .1f, .1f, (int)y + 30);
    });

    /// <summary>Somebody holds the other end. More of him can't be seen.</summary>
    static void HandsInMist(SKCanvas c)
    {
        // The upper strip is the face of the plank and the lower one, mixed darker, its edge. Both
        // rise by 7 from left to right.
        foreach (float y in (float[])[-70, -60])
            Shape(c, P($"-176,{y - 3}! 76,{y - 10}! 76,{y - 1}! -176,{y + 6}!"), y < -65 ? plank : Mix(plank, Wood, .25f), 2.2f);
        var skin = Hex("#DDB48E");
        foreach (var (x, y) in ((float, float)[])[(68, -75), (76, -62)])
            At(c, x, y, .62f, () =>
            {
                Shape(c, "10,-10! 40,-18 82,-18! 84,14! 42,12 12,8!", Hex("#7C8A8E"), 3);
                // The hand follows the sleeve and covers its opening, and the finger lines follow
                // the hand.
                Shape(c, "14,-8! 2,-10 -12,-6 -14,2 -10,10 2,11 14,7!", skin, 2.8f);
                foreach (float finger in (float[])[-4, 1, 6])
                    Line(c, [-13, finger, -3, finger - 1], 2, InkC.A(.7f), .1f, .3f, (int)finger);
            });
        // Last of all, over the arms. One patch covers .6 of what is behind it, two together .84,
        // so the mist thickens where they overlap and the arms have no visible end.
        foreach (var (x, y, far) in ((float, float, float)[])
                 [(122, -74, 24), (130, -64, 32), (146, -78, 38), (150, -54, 46), (132, -50, 32), (166, -68, 30), (126, -84, 24), (138, -70, 30)])
            Oval(c, x, y, far, far * .66f, Hex("#F6F3EA").A(.6f), 10);
    }

    static void MooringPost(SKCanvas c)
    {
        Shadow(c, 22);
        // The waist at -45 is 18 wide, against 28 above and below. The ropes of both callers are
        // wound there, so it can't be moved without them.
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
        // Two turns around the waist, and then the end that hangs down, over the post.
        foreach (string turn in (string[])["-12,-45 0,-41 12,-46", "-12,-50 0,-46 12,-51", "12,-47 30,-24 52,-6 84,2"])
            Beam(c, turn, 7, 4.6f, Straw, 0, 0);
    });

    /// <summary>The upper end, pointing upstream.</summary>
    static void Mast(SKCanvas c) => At(c, 0, 0, .74f, () =>
    {
        Shadow(c, 70);
        Beam(c, "74,-8 0,-13 -74,-20", 15, 10.6f, Hex("#A5744C"), .02f, .3f);
        // The splintered wood covers the smooth end of the beam, so it has to come after it.
        Shape(c, "70,-15! 80,-10! 72,-6! 82,-2! 70,0!", Hex("#D9B98A"), 1.8f); // where it broke
        foreach (float x in (float[])[-40, 14])
            Line(c, [x, -24, x + 4, -14, x, -4], 6, Iron, 0, 0);
        Line(c, "-58,-19 -50,-40 -34,-36 -26,-48", 2.2f, Straw, .05f, .2f);
        Shape(c, "-70,-22! -66,-46! -48,-40! -64,-34!", Red, 1.8f);
    });

    static void Sail(SKCanvas c)
    {
        Shadow(c, 62);
        // Folds and patches are mixed from the sail's own colour and stay with it if that changes.
        // SpreadSail mixes its patches in the same way.
        var shade = Mix(canvas, Straw, .55f);
        Shape(c, "-58,-2! -68,-14 -67,-34 -56,-48! -30,-53 -4,-47 24,-53 52,-49! 66,-40 70,-20 60,-1! 30,1 2,-3 -28,1", canvas, 2.8f);
        Fill(c, "-60,-6! -30,-2 2,-7 30,-2 60,-5! 62,-16 30,-12 0,-17 -30,-12 -64,-16!", shade.A(.8f), 3);
        foreach (string fold in (string[])["-60,-36 -34,-40 -10,-34 8,-36", "-64,-22 -40,-26 -18,-21", "10,-26 30,-29 46,-24", "-8,-13 12,-10 40,-14"])
            Line(c, fold, 2, InkC.A(.42f), .2f, .5f);
        // An open line that winds inwards, not a closed shape: it is the end of the roll.
        using (var turns = Sp("57,-25 61,-29 66,-24 63,-15 54,-15 50,-25 54,-37 62,-40")) // rolled up, and one sees how often
            Line(c, turns, 2.4f, InkC, .1f, .3f);
        Shape(c, "-48,-44! -30,-46! -28,-30! -46,-28!", shade, 1.8f); // mended for eleven years
        At(c, 20, -36, 1, () => FishSign(c), 1, -14); // its head points to the shore
        foreach (float x in (float[])[-20, 38])
        {
            // Ink 6.4 wide under straw 3.8 wide, which leaves an edge of 1.3 on both sides. The
            // ties come last, as they hold the whole roll.
            Line(c, [x, -52, x - 5, -26, x, 0], 6.4f, InkC, .02f, .02f);
            Line(c, [x, -52, x - 5, -26, x, 0], 3.8f, Straw, .02f, .02f);
        }
    }

    /// <summary>Out of the roll in somebody's arm, down to his fingers and a little farther.</summary>
    public static void SailCorner(SKCanvas c)
    {
        // The cloth and the folds have the colours of Sail, so that one knows it again in
        // somebody's arm.
        Shape(c, "-40,-58! -4,-50! -14,-38 -30,-28 -49,-14! -46,-34", canvas, 1.8f);
        Line(c, "-42,-24 -32,-38 -26,-50", 1.4f, InkC.A(.42f), .2f, .4f);
    }

    /// <summary>Whose sail it is.</summary>
    static void FishSign(SKCanvas c)
    {
        // Lies around the origin with its head to the left and a forked tail at 11. A turn or a
        // larger size is given by whoever calls it.
        Shape(c, "-9,0 -3,-5 5,-3! 11,-7! 10,0 11,7! 5,3! -3,5", Red, 1.4f);
        Spot(c, -5, -1, 1.2f, Cream);
    }

    /// <summary>Room for a whole dyke of people, and not a drop comes through.</summary>
    static void SpreadSail(SKCanvas c)
    {
        const float higher = 40; // than all heads and umbrellas
        // Stretches the width alone: 700 of cloth become 966. Everything below is stretched along
        // with it, patches and sign included.
        c.Scale(1.38f, 1); // from one end of the row to the other
        foreach (float x in (float[])[-212, 0, 328]) // one stands clear of the pavilion
            Beam(c, x, 2, x * .97f, (x == 0 ? -206 : -172) - higher, 8, Wood);
        // From here on it is the cloth and what is on it that is lifted, and the numbers below are
        // those of the sail before that.
        c.Translate(0, -higher);
        Shape(c, "-350,-148! -250,-192 -110,-216 0,-222 110,-216 250,-192 350,-150! 290,-159 232,-151! 174,-163 116,-154! 58,-165 0,-156!"
            + " -58,-165 -116,-154! -174,-163 -232,-151! -290,-160", canvas, 3);
        foreach (var (foot, middle, top, high) in ((float, float, float, float)[])[(0, 0, 0, 222), (116, 108, 92, 217), (232, 214, 184, 204)])
            foreach (int side in (int[])[-1, 1])
                Line(c, [side * foot, -154, side * middle, -186, side * top, -high], 4, Mix(Wood, Straw, .3f), .02f, .02f);
        foreach (var (x, y) in ((float, float)[])[(-154, -184), (-50, -190), (60, -194), (160, -180), (262, -168)]) // mended for eleven years
            Shape(c, P($"{x - 11},{y - 8}! {x + 11},{y - 9}! {x + 12},{y + 8}! {x - 12},{y + 9}!"), Mix(canvas, Straw, .55f), 1.7f);
        At(c, -286, -168, 1.3f, () => FishSign(c), 1, -20);
        for (int i = 0; i < 40; i++) // what the wave has thrown
        {
            // A curve close to the upper edge of the sail: -222 in the middle and about -187 at
            // 250, where the edge is at -192.
            float x = -330 + 660 * Hash(i * 3 + 1), top = -222 + 66 * MathF.Pow(MathF.Abs(x) / 345, 2);
            // The drops start 3 above that and fly outwards, to the left on the left half and to
            // the right on the right one.
            Line(c, [x, top - 3, x + (x < 0 ? -7 : 7), top - 9 - 7 * Hash(i)], 3.2f, Hex("#EAF3F2"), .5f, .2f, i);
        }
    }

    /// <summary>From the hands of whoever pulls to a ship's bow.</summary>
    static void Hawser(SKCanvas c)
    {
        // The end at 162,-76 is the place of the bollard. MooredShip ends its rope at the same
        // point, and AroundBollard lays its turns over it.
        Beam(c, "-14,-91 50,-80 110,-76 162,-76", 5.6f, 3.8f, Straw, 0, 0);
        AroundBollard(c);
    }

    /// <summary>At the bow of the ship.</summary>
    static void AroundBollard(SKCanvas c)
    {
        foreach (float x in (float[])[158, 163, 168])
            Beam(c, x, -86, x, -68, 4, Straw);
    }

    /// <summary>With a knot that one can open again.</summary>
    static void MooredShip(SKCanvas c)
    {
        // Begins at -40, behind the post that is put there afterwards, so that its end can't be
        // seen. The turn and the knot then go over the post.
        Beam(c, "-40,-47 20,-50 100,-62 162,-76", 5.6f, 3.8f, Straw, 0, 0);
        AroundBollard(c);
        At(c, -40, 0, 1, () =>
        {
            MooringPost(c);
            Beam(c, "-12,-49 0,-45 12,-50", 7, 4.6f, Straw, 0, 0);
            Item(c, "rope_knotted", 0, -24, 40);
        });
    }

    /// <summary>Over the mountains, and coming.</summary>
    static void FarClouds(SKCanvas c)
    {
        for (int i = 0; i < 60; i++)
        {
            // t runs from one end of the bank to the other, and thick is 1 in the middle and 0 at
            // both ends. Halfway out, at t = .5, it is .75: the cloud then lies between -120 and
            // -202.5 and is 41.5 high in its half, against 50 in the middle.
            float t = 2 * Hash(i * 3) - 1, thick = 1 - t * t, y = -120 - 110 * thick * Hash(i * 7);
            Oval(c, 640 * t, y, 60 + 90 * thick * Hash(i * 5), 16 + 34 * thick, Mix(Hex("#59616B"), Hex("#9AA0A6"), Hash(i * 11)).A(.34f), 12);
        }
        // After the clouds and from -104, inside their lower border, so that the rain seems to
        // come out of them. The strokes lean 24 to the left and end between -40 and -10.
        for (int i = 0; i < 34; i++) // there it rains already
            Line(c, [-400 + i * 24, -104, -424 + i * 24, -40 + 30 * Hash(i)], 2.4f, Hex("#59616B").A(.34f), .1f, .6f, i);
    }
}
