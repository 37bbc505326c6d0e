namespace Songfeng.Art.Scenery;

/// <summary>Sand that the wind has laid in waves, as far as one sees. The ground in the middle is quiet.</summary>
static class Desert
{
    const float W = 1920, H = 1080;

    static readonly SKColor sand = Hex("#E4CC9B"), near = Hex("#D9B97F");

    /// <summary>A crest from the left to its highest point and down again; the right flank lies in the shade.</summary>
    readonly record struct Dune(float Left, float Peak, float Right, float Top, float Foot);

    public static void Paint(SKCanvas c, Season s)
    {
        Paper(c, new(0, 0, W, H), s.Sky, Laid(s, near), .8f);
        Mountain(c, -40, W + 40, 350, "260,90,300 820,60,260 1240,100,300 1700,70,280", s.Far, Laid(s, sand), .3f, 7, 2, .5f);
        foreach (var dune in (Dune[])[new(-200, 240, 760, 318, 400), new(420, 980, 1420, 336, 400), new(1080, 1500, 2100, 310, 400)])
            Draw(c, s, dune, .3f);
        for (int i = 0; i < 4; i++) // they have been on their way since yesterday
            People.Animals.Animal(c, "camel", 1196 + i * 46, 346 - i * 5.6f, .26f, right: true);
        foreach (var dune in (Dune[])[new(-260, 130, 700, 372, 520), new(1200, 1730, 2240, 366, 530)])
            Draw(c, s, dune, .14f);
        Ripples(c, s, 510, 1060, 90);
        c.Told.Manner.Paving?.Invoke(c, s);
        foreach (var dune in (Dune[])[new(-300, 60, 470, 792, 1000), new(1560, 1900, 2300, 800, 1010)])
            Draw(c, s, dune, 0);
        Trees.BareTree(c, 1738, 846, 1.2f, 5);
        Rock(c, 262, 900, .8f, 3, s.IsWinter ? null : Hex("#B59A76"));
        Rock(c, 330, 912, .44f, 6, s.IsWinter ? null : Hex("#B59A76"));
    }

    /// <summary>What lies under the houses on its map.</summary>
    public static void PaintFromAbove(SKCanvas c, Season s)
    {
        Paper(c, new(0, 0, W, H), s.Sky, Laid(s, near), .8f);
        Mountain(c, -40, W + 40, 236, "210,96,220 560,140,230 930,104,220 1290,150,230 1660,110,240", s.Far, Laid(s, sand), .4f, 7, 1.2f, .6f);
        foreach (var (x, y, size) in ((float, float, float)[])
                 [(210, 400, .9f), (150, 760, 1.2f), (520, 960, 1), (1380, 960, 1.1f), (1790, 800, 1.2f), (1720, 420, 1), (960, 330, .7f)])
            At(c, x, y, size, () => // the wind has blown it into a sickle
            {
                Fill(c, "-150,24! -96,-22 0,-42 96,-22 150,24! 78,4 0,-6 -78,4", Hex("#9C7A4C").A(.26f), 3);
                Line(c, "-150,24 -96,-22 0,-42 96,-22 150,24", 3.4f, InkC.A(.3f), .4f, .4f, (int)x, .9f);
            });
        Ripples(c, s, 290, 1060, 120);
    }

    /// <summary>Behind a fight, and before it.</summary>
    /// <param name="edge">Where the even ground begins.</param>
    public static void Surround(SKCanvas c, Season s, float edge)
    {
        foreach (var (left, peak, right, high) in ((float, float, float, float)[])[(-200, 260, 800, 92), (560, 1010, 1500, 60), (1180, 1660, 2150, 104)])
            Draw(c, s, new(left, peak, right, edge - high, edge + 6), .2f);
        Ripples(c, s, edge + 30, 1060, 80);
        Trees.BareTree(c, 84, 560, 1.3f, 5);
        Rock(c, 1836, 690, 1.4f, 3, Hex("#B59A76"));
    }

    /// <summary>In winter some of it is white.</summary>
    public static SKColor Laid(Season s, SKColor ground) => s.IsWinter ? Mix(ground, s.Ground, .62f) : Mix(ground, s.Ground, .12f);

    static void Draw(SKCanvas c, Season s, Dune d, float pale)
    {
        var light = Mix(Laid(s, sand), s.Sky, pale);
        var dark = Hex("#9C7A4C");
        float high = d.Foot - d.Top, up = d.Peak - d.Left, down = d.Right - d.Peak;
        string left = P($"{d.Left},{d.Foot} {d.Left + up * .5f},{d.Foot - high * .46f} {d.Left + up * .82f},{d.Foot - high * .9f} {d.Peak},{d.Top}!");
        string right = P($"{d.Peak + down * .3f},{d.Top + high * .3f} {d.Peak + down * .62f},{d.Top + high * .74f} {d.Right},{d.Foot}!");
        // The edge winds down towards us, and behind it lies the shade.
        string edge = P($"{d.Peak},{d.Top}! {d.Peak + high * .34f},{d.Top + high * .3f} {d.Peak - high * .1f},{d.Top + high * .62f} ")
            + P($"{d.Peak + high * .5f},{d.Foot}!");
        string back = P($"{d.Right},{d.Foot}! {d.Peak + down * .62f},{d.Top + high * .74f} {d.Peak + down * .3f},{d.Top + high * .3f}");
        Fade($"{left} {right}", light, light, light.A(0));
        Fade($"{edge} {back}", dark.A(.4f - pale * .6f), dark.A(0));
        Line(c, $"{left} {right}", 3.6f, InkC.A(.42f - pale * .7f), .3f, .4f, (int)d.Peak, .9f);
        Line(c, edge, 2.8f, InkC.A(.34f - pale * .6f), .05f, .8f, (int)d.Top, .9f);

        void Fade(string points, params SKColor[] colours)
        {
            using var shape = Sp(points, closed: true);
            using var shade = Gradient(0, d.Top, 0, d.Foot, colours);
            using var paint = new SKPaint { Shader = shade, IsAntialias = true };
            c.DrawPath(shape, paint);
        }
    }

    /// <summary>Short waves across the wind, larger towards whoever looks.</summary>
    static void Ripples(SKCanvas c, Season s, float top, float foot, int count)
    {
        for (int i = 0; i < count; i++)
        {
            float t = Hash(i * 7 + 2), y = top + (foot - top) * t, x = W * Hash(i * 3 + 1), wide = 26 + 74 * t;
            Line(c, [x, y, x + wide * .3f, y - 3 - 3 * t, x + wide * .7f, y + 1, x + wide, y - 4 - 3 * t], 1.8f + 1.8f * t,
                (s.IsWinter ? InkC : Hex("#8A6A40")).A(.22f), .4f, .5f, i);
        }
    }
}
