/*
 * Paints tracks and other traces on the ground and lists them by name and size with the delegate
 * that draws them. Sole and Paw draw a single print seen from above, with the toes towards
 * negative y. Trail, ThereAndBack and the others set the canvas first, turning, flattening and
 * moving it, and then call them, so a print's direction and perspective lie with the caller. Trail
 * takes the print as a delegate and therefore serves people and animals alike.
 */
namespace Songfeng.Art.People;

/// <summary>What somebody has left on the ground, and the ways that he can have gone.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// Sole and Paw go to Trail as they are, with a colour and one pair for each walker. Two pairs
    /// make a large and a small one side by side, a single pair somebody alone.
    /// </summary>
    static readonly Thing[] traces =
    [
        new("there-and-back-prints", 110, 70, ThereAndBack),
        new("footprints", 156, 52, static c => Trail(c, Sole, trodden, (1.24f, -10), (.8f, 11))),
        new("mudprints", 156, 52, static c => Trail(c, Sole, Hex("#7A5A3A"), (1.15f, 0))),
        new("pawprints", 156, 52, static c => Trail(c, Paw, trodden, (1.24f, -10), (.8f, 11))),
        new("half-footprint", 170, 66, HalfFootprint),
        new("sitprints", 190, 52, Sitprints), new("dewprints", 700, 84, Dew),
        new("resoled-prints", 340, 84, ResoledPrints),
        new("handprints", 150, 50, Handprints), new("rolled-shadow", 120, 46, RolledShadow), new("forked-road", 820, 250, ForkedRoad),
        new("sand-hole", 150, 60, SandHole),
    ];

    /// <summary>
    /// Static fields are set in the order of the text, so this is still empty while the table above
    /// is built. It works because the lambdas read it only when they draw; a value taken directly
    /// there would be transparent.
    /// </summary>
    static readonly SKColor trodden = Hex("#3F3A3C").A(.66f);

    /// <summary>It goes down farther than one sees.</summary>
    static void SandHole(SKCanvas c)
    {
        Shape(c, "-66,2 -54,-20 -16,-30 26,-29 56,-19 66,2 40,11 -8,13 -46,10", Hex("#E2C791"), 2.4f);
        Oval(c, 0, -9, 42, 15, InkC);
        // Lies 2 lower than the ink and is a little smaller. About 4.6 of ink stays at the top but
        // only 0.6 at the bottom, and that makes the near rim hide the depth.
        Oval(c, 0, -7, 39, 12.4f, Hex("#2A1E18"));
        foreach (string grains in (string[])["-34,-16 -30,-8 -31,0", "-8,-22 -7,-14", "24,-19 22,-11 24,-3"])
            Line(c, grains, 2.6f, Hex("#E2C791"), .1f, .5f);
    }

    /// <summary>Away into the distance.</summary>
    /// <param name="walkers">How large their feet are, and how far beside the middle they went.</param>
    static void Trail(SKCanvas c, Action<SKCanvas, SKColor> print, SKColor colour, params (float Size, float Off)[] walkers)
    {
        foreach (var (size, off) in walkers)
            for (int i = 0; i < 7; i++)
            {
                // far goes from 0 to about 1 and near from 1 to about 0.6. The off in it sets
                // walkers out of step: -10 falls back by about .03, 11 goes ahead by about .04.
                // Even prints are on side -1.
                float far = (i + off * .02f) / 6, near = 1 - .4f * far, side = i % 2 == 0 ? -1 : 1;
                c.Save();
                c.Translate(-64 + 128 * far - side * 2 * size, 2 - 26 * far + (off + side * 5.4f * size) * near);
                // Skia applies these calls to the print in reverse: it is turned, then flattened
                // and mirrored, then moved. Flattening before the turn would squash the foot along
                // its own length. As both the turn and the mirroring take side, left and right
                // prints point the same way.
                c.Scale(size * near * side, size * near * .62f);
                c.RotateDegrees(side * 70);
                print(c, colour);
                c.Restore();
            }
    }

    /// <summary>Away from us and back again, as one goes to a door that nobody opens.</summary>
    static void ThereAndBack(SKCanvas c)
    {
        for (int i = 0; i < 10; i++)
        {
            // Two prints share a step, one going away and one coming back. On step 0 they stand at
            // x -24 and 24; by step 4 near has shrunk to .56.
            int step = i / 2, way = i % 2 == 0 ? 1 : -1;
            float near = 1 - step * .11f;
            c.Save();
            c.Translate((-19 + (step % 2 == 0 ? -5 : 5)) * way * near, 2 - step * 11 + (way < 0 ? 3 : 0));
            // way is in both factors: -1 in x and y together is a half turn, so the prints coming
            // back have their toes towards us.
            c.Scale(near * way, near * way * .56f);
            Sole(c, trodden);
            c.Restore();
        }
    }

    /// <summary>
    /// The parameter hides the field of the same name, so the mud's brown gets through. The toes
    /// are at y -13 and the heel at 10; the angles of the callers count on that.
    /// </summary>
    static void Sole(SKCanvas c, SKColor trodden)
    {
        Fill(c, "-4,-11 2,-13 6,-8 5,1 2,4 -3,3 -5,-4", trodden, .5f);
        Oval(c, 0, 10, 3.8f, 4.6f, trodden, .5f);
    }

    static void Paw(SKCanvas c, SKColor trodden)
    {
        Oval(c, 0, 4, 5.4f, 4.4f, trodden, .4f);
        // The toes stand at x -6, -2, 2 and 6, the middle two 4 farther forward.
        for (int toe = 0; toe < 4; toe++)
            Oval(c, -6 + toe * 4, -4 - (toe is 1 or 2 ? 4 : 0), 2, 2.8f, trodden, .3f);
    }

    /// <summary>The stitches of the left sole are close, those of the right one wide. Beside them went somebody small.</summary>
    static void ResoledPrints(SKCanvas c)
    {
        foreach (int side in (int[])[-1, 1])
            At(c, -20 + side * 23, -24 - side * 5, 1, () =>
            {
                // Nothing here takes this scaling back, so At has to restore the canvas before the
                // next sole. Side -1 mirrors the one outline into the left foot.
                c.Scale(side * 1.06f, .62f);
                using var sole = Sp("-9,-38 0,-42 10,-36 14,-22 11,-6 8,6 10,20 8,34 0,39 -8,34 -9,20 -8,6 -13,-8 -14,-24", closed: true);
                Fill(c, sole, trodden, .5f);
                using var seam = Sp("-6,-32 0,-35 7,-30 10,-20 7,-5 4,6 6,20 4,30 0,33 -4,30 -5,20 -4,6 -9,-9 -10,-23", closed: true);
                using var along = new SKPathMeasure(seam, forceClosed: true);
                int stitches = side < 0 ? 30 : 10;
                // Divides the seam's length evenly. i stops one short of the count, since the end
                // of a closed seam is its beginning. Each stitch reaches 1.7 either way along the
                // tangent: 30 nearly close the seam, 10 leave wide gaps.
                for (int i = 0; i < stitches; i++)
                    if (along.GetPositionAndTangent(along.Length * i / stitches, out var at, out var way))
                        Line(c, [at.X - way.X * 1.7f, at.Y - way.Y * 1.7f, at.X + way.X * 1.7f, at.Y + way.Y * 1.7f], 2.2f, Cream, 0, 0, i);
            });
        foreach (var (x, y, size) in ((float, float, float)[])[(48, -12, 1.3f), (80, -24, 1.3f), (114, -12, 1.3f), (146, -24, 1.3f)])
            At(c, x, y, size, () =>
            {
                c.Scale(1, .66f);
                Paw(c, trodden);
            }, 1, 20);
    }

    static void Print(SKCanvas c, float x, float y, float size, float turn)
    {
        c.Save();
        c.Translate(x, y);
        // Stands between moving and turning, so the print is turned first and then flattened
        // towards the ground.
        c.Scale(size, size * .62f);
        c.RotateDegrees(turn);
        Sole(c, trodden);
        c.Restore();
    }

    /// <summary>Of a bare foot on a flat stone, only the heel: the other half has dried.</summary>
    static void HalfFootprint(SKCanvas c)
    {
        SKColor stone = Hex("#D3CBB8"), wet = Hex("#45585F");
        Shape(c, "-76,8! -62,-46! 58,-48! 74,6!", stone, 2.4f);
        Line(c, "-76,8 -1,11 74,6", 8, Mix(stone, InkC, .3f), 0, 0);
        At(c, -2, -24, 1, () => // towards us the heel; the toes have dried
        {
            c.Scale(1.45f, .78f);
            // The heel lies at larger y, nearer to us. Between y 9 and 14 the stone stays bare,
            // and the second shape breaks off askew between -17 and -22.
            Shape(c, "-12,14! 12,14! 13,24 7,34 0,36 -7,34 -13,24", wet, .6f);
            Shape(c, "-11,9! -9,-2 -12,-17! 13,-22! 9,-2 11,9!", wet, .6f);
        });
    }

    /// <summary>Up to here, and then he has thought about it.</summary>
    static void Sitprints(SKCanvas c)
    {
        // At .55 the trail covers about x -73 to -3 and so ends before the place where he sat,
        // around 26.
        At(c, -38, 4, .55f, () => Trail(c, Paw, trodden, (1.8f, 0)));
        foreach (int side in (int[])[-1, 1])
        {
            At(c, 26 + side * 8, 1, .9f, () => Paw(c, trodden));
            Oval(c, 26 + side * 11, -11, 13, 6.4f, trodden, 1);
        }
        Line(c, "38,-14 50,-16 57,-12", 5, trodden, .1f, .7f); // his tail has waited, too
    }

    /// <summary>Thin, on the threshold and before it. One paw has tried it.</summary>
    static void Dew(SKCanvas c)
    {
        Fill(c, "-340,2 -260,-30 -120,-52 40,-54 210,-46 320,-18 342,4 190,13 -60,14 -230,12", snow.A(.35f), 8);
        for (int i = 0; i < 240; i++)
        {
            // Three different multiples of i keep place and size from rising and falling together.
            // If Hash lies between 0 and 1, the drops measure 1.6 to 3.2.
            float x = -300 + 600 * Hash(i * 3), y = 8 - 50 * Hash(i * 7), size = 1.6f + 1.6f * Hash(i * 11);
            Oval(c, x, y, size, size * .8f, Hex("#B9CDD2"));
            Oval(c, x - size * .3f, y - size * .3f, size * .35f, size * .3f, SKColors.White);
        }
        At(c, -62, -2, .9f, () => Paw(c, trodden), 1, -70);
    }

    /// <summary>Of somebody with very large hands.</summary>
    static void Handprints(SKCanvas c)
    {
        foreach (float y in (float[])[-26, -10])
            Box(c, -66, y - 1, 66, y + 14, y < -20 ? plank : Mix(plank, Wood, .2f), 2.4f);
        Palms(c, -36, 4, 42);
    }

    /// <summary>Of the left hand and the right one by turns.</summary>
    static void Palms(SKCanvas c, params float[] places)
    {
        // Even places get side 1, odd ones -1. At takes it for the mirroring and the tilt, so the
        // thumb drawn at the right changes sides, too.
        foreach (var (x, side) in places.Select(static (x, i) => (x, i % 2 == 0 ? 1 : -1)))
            At(c, x, -9, 1, () =>
            {
                c.Scale(1, .66f);
                Oval(c, 0, 4, 8, 8, InkC.A(.6f), .5f);
                for (int finger = 0; finger < 4; finger++)
                    Line(c, [-6 + finger * 4, -2, -9 + finger * 6, -16 - (finger is 1 or 2 ? 4 : 0)], 4, InkC.A(.6f), .1f, .1f, finger);
                Line(c, "7,4 14,-4", 4.4f, InkC.A(.6f), .1f, .1f);
            }, side, side * 8);
    }

    /// <summary>It keeps best that way.</summary>
    static void RolledShadow(SKCanvas c)
    {
        var grey = Hex("#55566A").A(.86f);
        Shape(c, "-46,-2! -50,-14 -44,-25! 44,-27! 50,-14 45,-1!", grey, 2.2f);
        Line(c, "-40,-19 0,-21 40,-20", 2, InkC.A(.4f), .2f, .3f);
        // From the largest to the smallest about one centre; the other way round, each filled turn
        // would paint over those inside it.
        foreach (var (radius, line) in ((float, float)[])[(10.5f, 2.2f), (6, 1.8f), (2.4f, 1.6f)])
        {
            using var turn = OvalPath(-44, -13, radius * .62f, radius);
            Fill(c, turn, Mix(grey, InkC, .12f));
            Outline(c, turn, line, InkC.A(.8f), 3, .4f);
        }
        foreach (float x in (float[])[-18, 22])
            Line(c, [x, -28, x + 3, -14, x, 0], 3.6f, Red, .02f, .02f);
    }

    /// <summary>One way comes from where people stand, and three go on.</summary>
    static void ForkedRoad(SKCanvas c)
    {
        // The outer roads are one outline, handed to At with either side. All three ways share the
        // point (0, 13), and the middle one begins at the corners (-24, -66) and (24, -66) where
        // the others end.
        foreach (int side in (int[])[-1, 1])
            At(c, 0, 0, 1, () => Way("-84,13 -120,-16 -212,-58 -304,-122 -368,-208", "-358,-212! -272,-148 -180,-102 -92,-78 -24,-66"), side);
        Way("-24,-66 -12,-150 -5,-228", "5,-228! 12,-150 24,-66");

        void Way(string there, string back)
        {
            Fill(c, $"{there}! {back}! 0,13!", Hex("#D6BD8C"), 1.4f);
            // Only the two edges get a line. The far end and the stretch by (0, 13) stay open, or
            // strokes would cross the fork.
            foreach (string edge in (string[])[there, back])
                Line(c, edge, 2.4f, InkC.A(.24f), .2f, .5f);
        }
    }
}
