/*
 * Paints roofs whose whole body has a shape of its own. Outlines are strings in hundredths of w
 * and h, measured from the middle and up from the eaves: Cover mirrors a right half, while Whole
 * takes lopsided ones as they are. Both split at single spaces, so a doubled space makes the
 * parsing throw. What is drawn inside Cover's callback is clipped to the body and lies under its
 * shading and snow; what comes before it is overlapped by the body, and what comes after lies on
 * top, snow or not.
 */
namespace Songfeng.Art.Towns;

/// <summary>Roofs beside the sea, the lakes and the river.</summary>
static partial class RoofForms
{
    /// <summary>With a lamp at bow and stern. Whoever built it had missed the harbour twice.</summary>
    public static void Beacon(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        // The posts come before the hull, which hides their feet: at .3h it is still wider than
        // the .61w where they stand.
        foreach (int side in (int[])[-1, 1])
        {
            float x = side * w * .61f;
            Beam(c, x, y - h * .3f, x, y - h * 1.1f, Thick(h, .08f), c.Told.Manner.Wood ?? Wood);
            At(c, x, y - h * 1.1f, h / InStreet, () =>
            {
                Spot(c, 0, -14, 17, Hex("#FFD98A").A(.55f), 5);
                Box(c, -11, -27, 11, 0, Hex("#FFE2A0"), 2.4f);
                Fronts.Lights.Add(c, -10, -26, 10, -1, "#D99A3E");
                Line(c, "0,-27 0,0", 2.4f, InkC, 0, 0);
                Shape(c, "-18,-25! 0,-41! 18,-25!", c.HasSnowed ? snow : tile, 2.4f);
            });
        }
        Hull(c, w, y, h, tile, seed);
        // The stripes are painted after the hull's own Cover, so without this they would lie on
        // top of its snow.
        if (c.HasSnowed)
            return;
        foreach (string stripe in (string[])["-35,97! -25,97! -31,25! -44,25!", "-5,97! 5,97! 6,25! -6,25!", "25,97! 35,97! 44,25! 31,25!"])
            Fill(c, Whole(w, y, h, stripe), c.Told.Manner.Trim.A(.9f));
    }

    /// <summary>The greatest wave that anybody has seen from here, and it grows with each who tells of it.</summary>
    public static void Wave(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        // Cover only borrows this path, which is why it is disposed here.
        using var wave = Sp(Whole(w, y, h, "-63,-4! -54,34 -30,78 2,106 36,120 60,106 75,66! 61,80 49,74 47,50 62,-4!"), closed: true);
        Cover(c, wave, w, y, h, tile, seed, () =>
        {
            // The length of each text serves as its seed, here 23, 24, 23 and 16, so rewriting the
            // points can also change how the stroke is drawn.
            foreach (string swell in (string[])["-50,8 -24,56 4,82 36,94", "-34,4 -10,40 12,60 40,70", "-12,2 10,26 30,38 50,40", "12,2 26,12 54,16"])
                Line(c, Whole(w, y, h, swell), Thick(h, .06f), c.Told.Manner.Trim.A(.85f), .3f, .4f, swell.Length);
        });
        Line(c, Whole(w, y, h, "-48,50 -28,84 2,110 36,124 62,109 76,64"), Thick(h, .13f), snow, .5f, .1f, seed);
        foreach (var (x, up, r) in ((float, float, float)[])
            [(.72f, .98f, .07f), (.78f, .8f, .05f), (.77f, .5f, .06f), (.71f, .42f, .045f), (.5f, 1.3f, .05f), (.62f, 1.24f, .06f)])
        {
            // The rim is a fixed 1.4, whatever the size of the drop.
            Spot(c, w * x, y - h * up, h * r + 1.4f, InkC.A(.8f));
            Spot(c, w * x, y - h * up, h * r, snow);
        }
    }

    /// <summary>Salt, heaped up to dry where no goat gets at it.</summary>
    public static void Heaps(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        // Peaks at 130 in the middle and 86 at 38, with a dip to 48 at 20, make three heaps once
        // mirrored.
        Cover(c, w, y, h, "0,6 57,6! 57,26! 50,40 38,86! 27,54 20,48! 13,66 0,130!", tile, seed, () =>
        {
            for (int i = 0; i < 26; i++)
            {
                float x = w * .54f * (Hash(i * 3) * 2 - 1), up = h * .9f * Hash(i * 7 + 1);
                Line(c, [x, y - up, x + h * .05f, y - up - h * .06f], 2.4f, Mix(c.Told.Manner.Trim, i % 2 == 0 ? InkC : SKColors.White, .3f), 0, 0, i);
            }
            // Each shade starts at the peak of its heap, so these points must follow the outline.
            // They come after the grains to dim them.
            foreach (string side in (string[])["-38,86! -29,50 -19,20! -34,20!", "0,130! 9,50 19,20! 4,20!", "38,86! 47,50 57,20! 42,20!"]) // in the shade
                Fill(c, Whole(w, y, h, side), c.Told.Manner.Trim.A(.6f), 3);
        });
        Box(c, -w * .6f, y - h * .2f, w * .6f, y + 4, c.Told.Manner.Wood ?? Wood, 2.2f);
        // Its foot at .42h is just below the dip between two heaps, so it looks stuck in.
        Beam(c, w * .2f, y - h * .42f, w * .27f, y - h * 1.08f, Thick(h, .07f), Hex("#9A6A45"));
    }

    /// <summary>Under the net that has been drying there since the last good catch.</summary>
    public static void Netted(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Hull(c, w, y, h, tile, seed);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * w * .6f, y + h * .08f, side * w * .58f, y - h * 1.62f, Thick(h, .09f), Hex("#8A6444"));
        // Used twice, as the upper edge of the net and as the rope along it, so that they can't
        // part. The floats below have their own numbers and must be moved by hand.
        const string cord = "-58,156 -30,122 0,112 30,122 58,156";
        using var net = Sp(Whole(w, y, h, cord + "! 60,40! 40,62 20,38 0,56 -20,36 -40,60 -60,38!"), closed: true);
        Fill(c, net, Hex("#E9DCB4").A(.34f));
        c.Save();
        c.ClipPath(net, SKClipOperation.Intersect, antialias: true);
        // Each thread slants 1.2h sideways over a height of 1.6h, which clears the net's top at
        // 1.56h. Starting far outside, at 1.4w, lets slanted threads fill the corners too; the
        // clip cuts the rest.
        using (var twine = new SKPaint { IsAntialias = true, StrokeWidth = 1.6f, Color = Hex("#5A4632") })
            for (float x = -w * 1.4f; x < w * 1.4f; x += MathF.Max(7, h * .17f))
                foreach (int lean in (int[])[-1, 1])
                    c.DrawLine(x, y, x + lean * h * 1.2f, y - h * 1.6f, twine);
        c.Restore();
        // Only after Restore, or the clip would take away the outer half of the rope.
        Line(c, Whole(w, y, h, cord), Thick(h, .045f), Hex("#5A4632"), 0, 0, seed);
        foreach (var (x, up) in ((float, float)[])[(-.44f, 1.37f), (-.29f, 1.21f), (-.14f, 1.14f), (.14f, 1.14f), (.29f, 1.21f), (.44f, 1.37f)])
        {
            Spot(c, w * x, y - h * up, Thick(h, .085f), InkC);
            Spot(c, w * x, y - h * up, Thick(h, .06f), c.Told.Manner.Trim);
        }
    }

    /// <summary>The largest leaf of the pond, upside down.</summary>
    public static void Leafed(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        // Changed before Cover, because body, veins and the spot in the middle all take their
        // colour from it.
        tile = c.HasSnowed ? Hex("#A08A58") : c.Turned(tile);
        Cover(c, w, y, h, "0,-14 11,-2! 24,-15 36,-3! 50,-16 62,-2! 74,-2 73,14! 64,52 38,92 0,108", tile, seed, () =>
        {
            for (int i = -6; i < 7; i++)
                Line(c, [0, y - h * .98f, w * .055f * i, y - h * .6f, w * .122f * i, y + h * .1f], Thick(h, .045f), Mix(tile, SKColors.White, .42f),
                    0, .3f, i + 9);
        });
        if (c.HasSnowed)
            return;
        Oval(c, 0, y - h * 1.02f, h * .2f, h * .08f, Mix(tile, SKColors.White, .55f));
        At(c, w * .3f, y - h * .82f, h / InStreet, () => // it has come along with the leaf
        {
            Line(c, "-4,8 -1,-22", 4, Mix(tile, InkC, .3f), 0, 0);
            foreach (string petal in (string[])["0,-20! -16,-28 -15,-42! -4,-36", "0,-20! 16,-28 15,-42! 4,-36", "0,-18! -11,-36 0,-54! 11,-36"])
                Shape(c, petal, c.Told.Manner.Trim, 2);
        });
    }

    /// <summary>In petals. Whoever laid them counted to five and was content.</summary>
    public static void Petalled(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Cover(c, w, y, h, "0,-5 58,-5! 71,16 66,52 47,58! 49,88 30,108 17,93! 14,124 0,128", tile, seed, () =>
        {
            // The four seams start at the notches of the outline, 47,58 and 17,93, and part it
            // into five petals. Move a notch and its seam has to follow.
            foreach (string seam in (string[])["-47,58 -23,40 -9,0", "-17,93 -9,40 -3,0", "17,93 9,40 3,0", "47,58 23,40 9,0"])
                Line(c, Whole(w, y, h, seam), 3, Mix(tile, InkC, .55f), 0, .4f, 3);
            Oval(c, 0, y - h * .1f, w * .3f, h * .5f, Mix(tile, Red, .5f).A(.5f), h * .12f);
            for (int i = -4; i < 5; i++)
            {
                // The heights fall with the square of i: .86h in the middle, .348h for the
                // outermost at .22w, which rounds the tuft.
                float x = w * .055f * i, up = h * (.86f - .032f * i * i);
                Line(c, [x * .3f, y, x, y - up], 2, c.Told.Manner.Trim, 0, 0, i + 5);
                Spot(c, x, y - up, Thick(h, .045f), Hex("#E0A83C"));
            }
        });
    }

    /// <summary>Gauze, down to the ground. What is outside can hear that they are eating.</summary>
    public static void Gauze(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        foreach (int side in (int[])[-1, 1])
        {
            // A negative width mirrors the points, and negative heights hang below the eaves, down
            // to 1.22h. The band at .88h sits where the cloth is narrowest. Drawn first, the upper
            // ends vanish under the roof.
            using var fall = Sp(Whole(w * side, y, h, "46,4! 63,6! 76,-44 64,-88! 76,-122! 52,-122! 59,-88! 53,-40"), closed: true);
            Fill(c, fall, Mix(tile, SKColors.White, .6f).A(.86f));
            Outline(c, fall, 2.2f, InkC.A(.9f), seed);
            Line(c, [side * w * .58f, y + h * .88f, side * w * .65f, y + h * .88f], Thick(h, .09f), c.Told.Manner.Trim, 0, 0);
        }
        Cover(c, w, y, h, "0,-6 13,3! 27,-6 40,3! 52,-6 64,2! 47,30 22,76 14,118! 0,122", tile, seed, () =>
        {
            for (int i = -6; i < 7; i++)
                Line(c, [w * .022f * i, y - h * 1.2f, w * .034f * i, y - h * .7f, w * .1f * i, y + h * .06f], 2.2f, Mix(tile, InkC, .4f).A(.75f), 0, 0, i + 9);
        });
        Beam(c, -w * .17f, y - h * 1.17f, w * .17f, y - h * 1.17f, Thick(h, .12f), c.Told.Manner.Trim);
        Line(c, [0, y - h * 1.2f, 0, y - h * 1.42f], Thick(h, .05f), InkC, 0, 0);
    }

    /// <summary>The fattest one, in the days of the black water. It was never weighed, only measured for rafters.</summary>
    public static void Fish(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        var fin = Mix(tile, SKColors.White, .22f);
        // Both fins come before the body, which covers their roots.
        Shape(c, Whole(w, y, h, "-12,98! 6,134 30,126! 26,82!"), fin, 2.4f);
        Shape(c, Whole(w, y, h, "52,40! 66,92 81,108! 75,60 82,14! 62,20!"), fin, 2.4f);
        using var fish = Sp(Whole(w, y, h, "-58,-5! -69,22! -62,56 -36,96 0,108 32,94 54,56 64,40! 64,14! 56,-5!"), closed: true);
        Cover(c, fish, w, y, h, tile, seed, () =>
        {
            // This clip narrows the one Cover has set and keeps the scales off the head. It must
            // be undone before the gill, which reaches further left than -.36w.
            c.Save();
            c.ClipRect(new(-w * .36f, y - h * 2, w, y + h));
            Shingles(c, w, y, h, Mix(tile, c.Told.Manner.Trim, .75f));
            c.Restore();
            Line(c, Whole(w, y, h, "-40,96 -32,58 -36,24 -44,-4"), Thick(h, .06f), Mix(tile, c.Told.Manner.Trim, .8f), 0, 0, seed);
        });
        // At h = 60 this is 7.8, with ink to 9.8 and a pupil of 3.9 set slightly towards the
        // snout.
        float eye = Thick(h, .13f);
        Spot(c, -w * .49f, y - h * .52f, eye + 2, InkC);
        Spot(c, -w * .49f, y - h * .52f, eye, Hex("#F1EAD2"));
        Spot(c, -w * .5f, y - h * .52f, eye * .5f, InkC);
        Line(c, Whole(w, y, h, "-69,22 -58,16 -50,22"), Thick(h, .05f), c.Told.Manner.Trim, 0, .4f, seed); // it is said to have smiled
    }
}
