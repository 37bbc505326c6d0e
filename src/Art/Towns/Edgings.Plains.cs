namespace Songfeng.Art.Towns;

/// <summary>Those along the great roads.</summary>
static partial class Edgings
{
    /// <summary>The railing of a bridge. Here and there some of it is missing, too.</summary>
    public static void Parapet(SKCanvas c, float left, float right, float y)
    {
        const float Pitch = 34;
        var stone = c.Told.Manner.Trim;
        int i = 0;
        for (float x = left + 5; x + Pitch < right; x += Pitch, i++)
            if (i % 5 != 3)
                Box(c, x, y - 19, x + Pitch, y + 1, stone, 2);
        i = 0;
        for (float x = left + 5; x < right; x += Pitch, i++)
        {
            Box(c, x - 5, y - 28, x + 5, y + 3, Mix(stone, InkC, .1f), 2);
            Spot(c, x, y - 31, 6, InkC);
            Spot(c, x, y - 31, 4.2f, c.HasSnowed ? Hex("#FBFAF4") : stone);
        }
    }

    /// <summary>
    /// Old monks at prayer, cut out of their slabs so long ago that nobody knows their names. Where the slab is darker behind them one sees from afar
    /// that they are of stone.
    /// </summary>
    public static void Monks(SKCanvas c, float left, float right, float y)
    {
        for (float x = left + 12; x < right - 8; x += 27)
            At(c, x, y + 2, .9f + .24f * Hash((int)x + 400), () => Monk(c, (int)x + 400), 1, 7 * Hash((int)x + 500) - 3.5f);
    }

    static void Monk(SKCanvas c, int seed)
    {
        bool isBroken = Hash(seed + 7) < .3f;
        Shape(c, isBroken ? "-11.5,1! -12.5,-18 -9,-29 -3,-34! 1,-31! 4,-33! 9,-28 12,-19 11.5,1!" : "-11.5,1! -12.5,-18 -9,-29 -1,-36 8,-30 12,-19 11.5,1!",
            Hex("#A19B8C"), 1.5f);
        Fill(c, "-9.4,-1! -10,-18 -6.8,-26.5 0,-31 6.8,-26.5 10,-18 9.4,-1!", Hex("#7A7467"));
        Shape(c, "-10.4,0! -11,-4 -6,-7 6,-7 11,-4 10.4,0!", Hex("#B8B1A1"), 1.1f);
        Shape(c, "-7.6,-6! -8.4,-12 -5,-16.4 5,-16.4 8.4,-12 7.6,-6!", Hex("#BDB6A6"), 1.1f);
        // The head runs out into a beard.
        Shape(c, "-4.6,-21 -4.6,-25 -3,-28 0,-29.2 3,-28 4.6,-25 4.6,-21 3,-17 0,-13.6 -3,-17", Hex("#CFC8B7"), 1.1f);
        foreach (string line in (string[])["-3.6,-23.6 -2.2,-22.8 -0.8,-23.4", "0.8,-23.4 2.2,-22.8 3.6,-23.6", "-2.4,-19.4 0,-20.2 2.4,-19.4"])
            Line(c, line, 1, InkC, .1f, .2f);
        Line(c, "0,-19 0,-15", .7f, InkC.A(.6f), .1f, .2f);
        Shape(c, "-1.7,-5.5! -1.6,-10 0,-13.4 1.6,-10 1.7,-5.5!", Hex("#DDD6C4"), .9f); // his hands
        if (Hash(seed + 3) < .5f)
            Line(c, "8,-29 5,-26 9,-21 7,-16 10,-11", 1, InkC.A(.8f), .1f, .5f);
        if (!c.HasSnowed)
            Fill(c, "-11.5,1! -11,-3 -7,-1 -3,-2.6 1,1!", c.Grown("#74804F").A(.85f));
        SnowAlong(c, isBroken ? "-10,-28 -3,-35 2,-32 9,-29" : "-9,-30 -1,-37 8,-31", 5);
    }
}
