using static Songfeng.Art.Places.Furniture;

namespace Songfeng.Art.Places;

/// <summary>A wine jar, "vat_" and how far it is: empty, waiting (for grain and somebody who puts it in), brewing, ripening, done.</summary>
static class Vats
{
    public const float Width = 170, Height = 170;

    static readonly SKColor clay = Hex("#8C5A3E"), mash = Hex("#E9DDB8");

    public static PictureTable Pictures { get; } = All();

    static PictureTable All()
    {
        var t = new PictureTable();
        foreach (string state in (string[])["empty", "waiting", "brewing", "ripening", "done"])
            t.Add("vat_" + state, Width, Height, c => Draw(c, state), 10);
        return t;
    }

    static void Draw(SKCanvas c, string state)
    {
        Oval(c, 85, 156, 66, 10, InkC.A(.24f), 6);
        Shape(c, "42,44! 22,82 30,128 50,158! 120,158! 140,128 148,82 128,44!", state == "empty" ? Mix(clay, Cream, .3f) : clay, 3.2f);
        Line(c, [42, 66, 36, 90, 42, 124], 7, Cream.A(.34f), .3f, .4f);
        if (state is "ripening" or "done")
        {
            Shape(c, "34,46! 44,20 85,10 126,20 136,46! 85,54", state == "done" ? Red : Hex("#D9C79B"), 3);
            Line(c, [38, 46, 85, 54, 132, 46], 5, Hex("#7A5A36"), .05f, .05f);
        }
        else
        {
            Oval(c, 85, 44, 46, 13, InkC);
            Oval(c, 85, 44, 42, 10, state == "brewing" ? mash : Hex("#4A3226"));
        }
        if (state == "brewing")
        {
            Beam(c, [100, 44, 132, -4], 7, 4.4f, Straw, 0, 0);
            Steam(c, 72, 32, Hex("#D6CDBB"), .42f);
        }
        if (state == "waiting")
            Item(c, "grain", 124, 164, 62);
        if (state is "ripening")
            foreach (var (x, y, r) in ((float, float, float)[])[(66, 120, 5), (84, 104, 7), (104, 124, 4), (92, 84, 4)])
            {
                Spot(c, x, y, r, Cream.A(.75f));
                Spot(c, x, y, r - 1.8f, clay);
            }
        if (state == "done")
        {
            Shape(c, "85,70! 117,102! 85,134! 53,102!", Red, 2.4f);
            Letters.Write(c, "酒", 85, 116, 38, Hex("#F3D58A"), SKTextAlign.Center, bold: true);
        }
    }
}
