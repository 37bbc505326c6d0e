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

    /// <summary>Small monks of stone. Somebody knits for them.</summary>
    public static void Monks(SKCanvas c, float left, float right, float y)
    {
        for (float x = left + 12; x < right - 8; x += 27)
            At(c, x, y + 2, .9f + .24f * Hash((int)x + 400), () =>
            {
                Shape(c, "-10,0! -11,-12 -6,-20 6,-20 11,-12 10,0!", Hex("#B4AC9C"), 2);
                Spot(c, 0, -25, 8, InkC);
                Spot(c, 0, -25, 6.2f, Hex("#C8C0B0"));
                Fill(c, "-9,-18! 9,-18! 6,-8 0,-6 -6,-8", Hex("#C0402E"));
                SnowAlong(c, "-5,-31 0,-33 5,-31", 5);
            });
    }
}
