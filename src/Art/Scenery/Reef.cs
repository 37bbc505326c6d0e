/*
 * Paints the stage on the reef from the shore, from its own boards, and on a foggy night round the
 * pagoda. Day and Night share Paint, which lays the whole daylight picture from back to front and
 * hands back its Evening, so that Night can darken it and then add its lights. Boards is a
 * separate view that shares the table of schools, and LightBoards adds lanterns and torches at
 * places that fit it. PoleAt and Lamps fix where flags, rope and lanterns are, so a change there
 * moves them together.
 */
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Scenery;

/// <summary>
/// The stage on the reef where the schools meet: a chair under each flag, a gong, and the sea for those who lose. When it gets
/// dark, the lamps over the water are lit.
/// </summary>
static class Reef
{
    /// <summary>
    /// Pole is the x of the first flag, Step the distance to the next, Gap the extra width after
    /// the fourth, and Ropes the height from which rope and lanterns are measured.
    /// </summary>
    const float Pole = 312, Step = 106, Gap = 462, Ropes = 392;

    /// <summary>
    /// The order is the order of the flags from left to right in both views. Their loops and PoleAt
    /// count on eight entries, four to each side of the gap.
    /// </summary>
    static readonly (string Sign, string Colour)[] schools = [("知", "#4E7A58"), ("粥", "#B98A3A"), ("慢", "#6E7F86"), ("渡", "#2F5573"),
        ("赤", "#A93A28"), ("苦", "#3B6E4C"), ("鹿", "#8A5722"), ("三", "#4B4845")];

    public static void Day(SKCanvas c) => Paint(c);

    public static void Night(SKCanvas c)
    {
        // The lanterns of Paint are darkened with the rest, so the loop below paints them again at
        // the same points, over their own glow.
        var e = Paint(c);
        e.Darken("#5E6AA6", "#8E8EB4");
        e.Stars(130, 250);
        foreach (var (x, y) in Lamps())
        {
            e.Light(x, y + 14, 66);
            for (int i = 0; i < 16; i++) // its way over the water
            {
                // Going down the water the glints scatter more and fade: for i from 0 to 15 the
                // spread grows from 10 to 34 and the opacity falls from .66 to .18. Adding x to
                // the seed keeps the lamps from all having the same pattern.
                float at = x + (Hash(i * 7 + (int)x) - .5f) * (10 + 1.6f * i);
                float low = 440 + i * 9.5f + 4 * Hash(i + (int)x), half = 5 + 11 * Hash(i * 3 + (int)x);
                Line(c, [at - half, low, at, low - 1, at + half, low + .5f], 3.4f, Hex("#FFC874").A(.66f - .032f * i), .3f, .4f, i);
            }
            Lantern(c, x, y, 1.25f);
        }
        for (int i = 0; i < 40; i++) // small ones that somebody has set afloat where nobody stands before them
        {
            // One number sets depth, glow and size together, so what floats lower looks nearer: at
            // 0 a light is at 418 with a glow of 16, at 1 at 526 with 32. The range from 730 to
            // 1190 lies in the gap between the poles at 630 and 1198.
            float near = Hash(i * 5 + 1), x = 730 + 460 * Hash(i * 3), y = 418 + 108 * near;
            e.Light(x, y, 16 + 16 * near);
            Spot(c, x, y, 2 + 2.4f * near, Hex("#FFE2A0"));
            Line(c, [x - 3 - 4 * near, y + 7 + 4 * near, x, y + 6 + 4 * near, x + 3 + 4 * near, y + 7 + 4 * near], 2.4f, Hex("#FFC874").A(.6f), .3f, .4f, i);
        }
        e.Light(192, 280, 190);
        e.Light(960, 700, 700, "#7A5622", .34f);
        foreach (float x in (float[])[150, 1730]) // torches among the people
            e.Light(x, 650, 330, "#5E4018", .5f);
        foreach (float x in (float[])[372, 1548])
            e.Fire(x, 716, .62f);
    }

    /// <summary>The same stage for whoever stands on it: the eight schools behind, and people as far as one sees.</summary>
    public static void Boards(SKCanvas c, Season s)
    {
        // These are the heights of the far and near edge of the boards. Sea, crowd, planks and
        // posts are all measured from them.
        const float back = 262, front = 900;
        var e = new Evening(c, isDay: false, PeopleSeen.FromTheStage);
        Paper(c, new(0, 0, W, back), s.Sky, Mix(s.Sky, s.Foot, .4f), .8f);
        using (var sea = Gradient(0, 96, 0, back, Hex("#A9C3BE"), Hex("#6F9CA0")))
        using (var paint = new SKPaint { Shader = sea })
            c.DrawRect(0, 96, W, back - 96, paint);
        Texture(c, new(0, 96, W, back), GroundTex, .4f);
        Water(c, -40, W, 104, back, Hex("#F4F6EE"), 12);
        Figures.Boat(c, 640, 142, .8f);
        Figures.Boat(c, 1330, 128, .6f);
        Paper(c, new(0, back - 18, W, H), Hex("#B5A78C"), Hex("#A2947A"), .9f);
        for (int i = 0; i < 8; i++)
        {
            float x = 672 + i * 90; // lower than the buttons of a fight, and beside the card of whoever has his turn
            Beam(c, x, back, x, 138, 7, Wood);
            At(c, x + 4, 140, .8f, () => Shape(c, "0,0! 30,8 58,0 78,6! 72,40 80,74! 50,68 26,78 0,70!", Hex(schools[i].Colour), 3));
            Letters.Write(c, schools[i].Sign, x + 34, 184, 41, Cream, SKTextAlign.Center, bold: true);
            e.Person("sit", 60 + i * 3, x + 44, back + 34, i < 4);
        }
        for (int i = 0; i < 24; i++)
        {
            // Even numbers stand on the left and odd ones mirrored on the right, six to a side in
            // each row. The second row is moved by 42, half a place, so it fills the spaces of the
            // first. Number 15 has row 1 and place 1, so it stands 150 from the right edge with
            // its feet at 306.
            int row = i / 12, place = i % 12 / 2;
            bool isLeft = i % 2 == 0;
            float aside = 24 + place * 84 + row * 42;
            e.Person(i % 7 == 3 ? "wave" : i % 5 == 1 ? "point" : "stand", i * 5 + 2, isLeft ? aside : W - aside, back + 14 + row * 30, isLeft);
        }
        // The boards come after the crowd and the seated schools, whose feet are below the far
        // edge, so they cover what reaches into them.
        Shape(c, P($"170,{back}! {W - 170},{back}! {W - 60},{front}! 60,{front}!"), Hex("#CBA678"), 4);
        for (int i = 1; i < 22; i++)
            Line(c, [170 + i * 71.8f, back + 2, 60 + i * 81.8f, front - 2], 2.8f, InkC.A(.26f), 0, 0, i);
        for (int i = 0; i < 60; i++) // nails
            Spot(c, 120 + 1680 * Hash(i * 3), back + 20 + (front - back - 40) * Hash(i * 7), 2.2f, InkC.A(.35f));
        Shape(c, P($"60,{front}! {W - 60},{front}! {W - 66},{front + 46}! 66,{front + 46}!"), Hex("#9A6A45"), 4);
        for (int i = 0; i < 16; i++)
            Beam(c, 96 + i * 115, front + 4, 96 + i * 115, front + 66, 18, Wood);
    }

    /// <summary>Lanterns between the flags, torches at the corners.</summary>
    public static void LightBoards(SKCanvas c)
    {
        var e = new Evening(c);
        e.Light(960, 560, 1000, "#6A4C1E", .5f);
        Line(c, [470, 118, 740, 132, 960, 136, 1180, 132, 1450, 118], 2.6f, InkC.A(.8f), 0, 0);
        for (int i = 0; i < 9; i++)
        {
            // The curve hangs lowest at the middle lantern, i = 4, with y = 134, and rises by 12.8
            // to 121.2 at both ends, which keeps it close to the rope above.
            float x = 520 + i * 110, y = 134 - .8f * (i - 4) * (i - 4);
            e.Light(x, y + 14, 80);
            Lantern(c, x, y, 1.3f);
        }
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(168, 300), (1752, 300), (66, 880), (1854, 880)])
            e.Fire(x, y, .8f);
    }

    /// <summary>The champion keeps the lamp for a night, and fog has come up.</summary>
    /// <param name="isClear">It has gone again.</param>
    public static void KeepersNight(SKCanvas c, bool isClear)
    {
        var e = new Evening(c);
        var s = Season.In("autumn");
        Paper(c, new(0, 0, W, H), s.Sky, Hex("#D8D2BE"), .8f);
        using (var sea = Gradient(0, 500, 0, 900, Hex("#A9C3BE"), Hex("#5F8C92")))
        using (var paint = new SKPaint { Shader = sea })
            c.DrawRect(0, 500, W, 600, paint);
        Water(c, -40, W, 508, 860, Hex("#F4F6EE"), 12);
        using (var rock = Sp(
            "300,800! 420,700 560,664 760,640 960,646 1180,640 1380,668 1540,712 1660,800! 1980,860 1980,1120! -40,1120! -40,850", closed: true))
        {
            Wash(c, rock, Hex("#8F8676"), .5f, 20, .3f, 6);
            Outline(c, rock, 5, InkC, 3, .8f);
        }
        e.House("pagoda-灯屋", 960, 690, 1300);
        e.Darken("#56639A", "#7C82A8");
        foreach (int side in (int[])[-1, 1]) // its light looks for whoever is late
        {
            // Each beam starts 20 beside the lamp and runs to 1040 from the middle, beyond the
            // picture's edge at 960, so its blunt end is out of sight. The shade reaches zero at
            // 980, also outside.
            using var beam = Sp(P($"{960 + side * 20},268! {960 + side * 1040},60! {960 + side * 1040},400!"), closed: true);
            using var shade = SKShader.CreateLinearGradient(new(960, 0), new(960 + side * 980, 0), [Hex("#FFE9B0").A(.55f), Hex("#FFE9B0").A(0)],
                SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shade, IsAntialias = true, MaskFilter = Blur(9) };
            c.DrawPath(beam, paint);
        }
        e.Light(960, 268, 330);
        if (isClear)
            e.Stars(90, 230);
        // When it is clear the count starts at its own end and no mist is painted. Otherwise 13
        // banks lie over the beams, which is why they come after them.
        for (int i = isClear ? 13 : 0; i < 13; i++)
            Mist(c, W * Hash(i * 3 + 1), 430 + 330 * Hash(i * 7), 380, 46, Hex("#DCE0EA"), .42f, 40);
        e.Light(960, 640, 420, "#6A4A1C", .4f);
    }

    static Evening Paint(SKCanvas c)
    {
        var e = new Evening(c);
        var s = Season.In("autumn");
        Paper(c, new(0, 0, W, H), s.Sky, Hex("#EAD9B4"), .8f);
        for (int i = 0; i < 7; i++)
            Mist(c, 140 + i * 290, 150 + 90 * Hash(i), 210, 22, Hex("#FBF6EA"), .8f, 14);
        using (var sea = Gradient(0, 400, 0, 800, Hex("#A9C3BE"), Hex("#6F9CA0"), Deep))
        using (var paint = new SKPaint { Shader = sea })
            c.DrawRect(0, 402, W, 700, paint);
        Texture(c, new(0, 402, W, H), GroundTex, .4f);
        Line(c, [0, 403, 900, 401, W, 404], 4, InkC.A(.45f), 0, 0, 3, 1);
        Water(c, -40, W, 410, 800, Hex("#F4F6EE"), 12);
        foreach (var (x, y, size) in ((float, float, float)[])[(330, 440, .4f), (960, 424, .3f)])
            Figures.Boat(c, x, y, size * 1.6f);
        using (var reef = Sp("-40,520! 60,440 160,424 250,440 330,470 420,540! 420,620 -40,640!", closed: true))
        {
            Wash(c, reef, Hex("#93897A"), .5f, 18, .3f, 4);
            Outline(c, reef, 4.4f, InkC, 4, .8f);
        }
        e.House("pagoda-灯屋", 190, 448, 560);
        // The near rock is painted over the foot of the reef behind it, and the poles and chairs
        // that follow stand on it.
        using (var rock = Sp("-40,610! 200,592 420,606 700,590 1300,592 1560,600 1760,586 1960,600! 1960,1120! -40,1120!", closed: true))
        {
            Wash(c, rock, Hex("#B5A78C"), .5f, 20, .3f, 6);
            Outline(c, rock, 5, InkC, 3, .8f);
        }
        for (int i = 0; i < 26; i++) // spray
            Oval(c, W * Hash(i * 5), 594 - 8 * Hash(i * 3), 24 + 40 * Hash(i), 4 + 3 * Hash(i), Hex("#FBF9F0").A(.75f), 2);
        for (int i = 0; i < 8; i++)
        {
            float x = PoleAt(i);
            Beam(c, x, 640, x, 270, 9, Wood);
            At(c, x + 5, 274, 1, () => Shape(c, "0,0! 30,8 58,0 78,6! 72,40 80,74! 50,68 26,78 0,70!", Hex(schools[i].Colour), 3));
            Letters.Write(c, schools[i].Sign, x + 42, 330, 52, Cream, SKTextAlign.Center, bold: true);
            Chair(c, x + 46, 638);
        }
        // The middle point is halfway through the gap, at 967. The rope sinks from 366 at the
        // outer poles to 408 there.
        Line(c, [PoleAt(0), Ropes - 26, PoleAt(2), Ropes, PoleAt(4) - Gap / 2, Ropes + 16, PoleAt(5), Ropes, PoleAt(7), Ropes - 26], 2.6f, InkC.A(.8f), 0, 0);
        foreach (var (x, y) in Lamps())
            Lantern(c, x, y, 1.25f);
        Shape(c, "412,640! 1508,640! 1600,740! 320,740!", Hex("#C79E6C"), 4);
        for (int i = 1; i < 16; i++)
            Line(c, [412 + i * 68.5f, 642, 320 + i * 80, 738], 2.8f, InkC.A(.4f), 0, 0, i);
        Shape(c, "320,740! 1600,740! 1592,784! 328,784!", Hex("#9A6A45"), 4);
        for (int i = 0; i < 13; i++)
            Beam(c, 352 + i * 101.3f, 742, 352 + i * 101.3f, 800, 16, Wood);
        for (int i = 0; i < 14; i++) // those who came early stand in front
        {
            // The first row takes eight people and the second the remaining six, left and right in
            // turn. Number 11 has row 1 and place 1 and stands on the right, about 140 from the
            // edge. The hashes loosen the rows a little.
            int row = i / 8, place = i % 8 / 2;
            bool isLeft = i % 2 == 0;
            float aside = 26 + place * 80 + row * 34 + 10 * Hash(i);
            e.Person(i % 7 == 3 ? "wave" : i % 5 == 1 ? "point" : "stand", i * 5 + 2, isLeft ? aside : W - aside, 624 + row * 46 + 8 * Hash(i + 7), isLeft);
        }
        Gong(c);
        At(c, 150, 872, 1.7f, () => Notice(c, 0, "落海自理", "牌也落过"));
        return e;
    }

    /// <summary>
    /// This gives 312 for school 0, 630 for 3, 1198 for 4 and 1516 for 7.
    /// </summary>
    static float PoleAt(int school) => Pole + school * Step + (school < 4 ? 0 : Gap);

    /// <summary>From the first flag to the last, on one rope.</summary>
    static IEnumerable<(float X, float Y)> Lamps()
    {
        const int count = 15;
        float from = PoleAt(0) + 40, to = PoleAt(7) - 10;
        for (int i = 0; i < count; i++)
            if (i * 2f / (count - 1) - 1 is var t)
                yield return (from + (to - from) * i / (count - 1), Ropes + 14 - 38 * t * t);
    }

    static void Chair(SKCanvas c, float x, float foot)
    {
        // The back ends at foot - 50 and the legs begin at foot - 54, so the two overlap. At 90
        // wide a chair fits within the 106 between two poles.
        Shape(c, P($"{x - 45},{foot - 142}! {x + 45},{foot - 142}! {x + 41},{foot - 50}! {x - 41},{foot - 50}!"), Hex("#8C5A38"), 3);
        foreach (int side in (int[])[-1, 1])
            Beam(c, x + side * 39, foot - 54, x + side * 40, foot, 10, Hex("#6E4429"));
    }

    static void Gong(SKCanvas c)
    {
        const float x = 1812, y = 640;
        foreach (int side in (int[])[-1, 1])
        {
            Beam(c, x + side * 88, 766, x + side * 88, 536, 16, Red);
            // The cords end 30 aside and 56 above the centre, within the radius of 70, so the disc
            // painted later hides their ends.
            Line(c, [x + side * 36, 546, x + side * 30, 584], 4, InkC, 0, 0);
        }
        Beam(c, x - 108, 542, x + 108, 542, 16, Red);
        // The largest disc has to come first, since each one covers the middle of the last and
        // leaves a ring of it.
        foreach (var (r, colour) in ((float, string)[])[(70, "#26221E"), (65, "#C29A4B"), (43, "#D6B163"), (19, "#E8CE8E")])
            Spot(c, x, y, r, Hex(colour));
    }
}
