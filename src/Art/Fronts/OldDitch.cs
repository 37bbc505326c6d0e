namespace Songfeng.Art.Fronts;

/// <summary>A ditch across the school's land, as wide as somebody who lies in it. It comes from far away, and round a bend.</summary>
static class OldDitch
{
    const string FarEdge = "-262,-13 -190,-18 -110,-21 -20,-23 60,-27 112,-35 124,-45 96,-53 30,-60",
        NearEdge = "36,-62 112,-60 168,-51 186,-35 170,-14 120,5 40,15 -60,20 -170,23 -262,24";

    /// <summary>Ripples, or cracks in what has dried.</summary>
    static readonly string[] marks =
    [
        "-230,4 -200,1 -168,3", "-150,-8 -120,-10 -96,-9", "-70,8 -30,4 6,6", "30,-12 60,-15 84,-16", "80,2 106,-4 124,-10", "130,-38 146,-34 156,-28",
    ];

    /// <summary>So far below the edge is the water, or the bottom if there is none.</summary>
    const float Full = 5, Deep = 13;

    public static void Paint(SKCanvas c, bool isFull)
    {
        SKColor earth = c.Worn("#A98F6A"), stone = c.Worn("#B5AB98"), grass = c.Grown("#6B8A4E");
        using var bed = Sp($"{FarEdge}! {NearEdge}!", closed: true);
        Fill(c, bed, Mix(earth, grass, .5f).A(.8f), 8); // what has been dug out
        Wash(c, bed, Mix(stone, InkC, .22f)); // the far wall
        c.Save();
        c.ClipPath(bed, SKClipOperation.Intersect, antialias: true);
        for (int i = 0; i < 17; i++)
            Line(c, [-252 + i * 23, -30, -250 + i * 23, 6], 1.6f, InkC.A(.45f), 0, 0, i);
        c.Translate(0, isFull ? Full : Deep);
        Wash(c, bed, isFull ? Lake(c) : Mix(earth, InkC, .3f));
        Line(c, FarEdge, 2, InkC.A(.6f), 0, .3f);
        foreach (string mark in marks)
            Line(c, mark, isFull ? 2.4f : 1.8f, isFull ? Cream.A(.85f) : InkC.A(.3f), .3f, .4f, mark.Length);
        c.Restore();
        Line(c, FarEdge, 2.2f, InkC, .02f, .5f);
        Line(c, NearEdge, 2.6f, InkC, .5f, .02f);
        for (int i = 0; i < 15; i++) // stones along the near edge
        {
            float x = -254 + i * 27 + 6 * Hash(i), half = 5 + 9 * Hash(i + 5);
            float y = 26 - MathF.Max(0, x + 60) * .05f - MathF.Pow(MathF.Max(0, x) / 130, 3) * 12;
            if (x < 130)
                Shape(c, P($"{x - half},{y + 2} {x - half * .7f},{y - 6} {x + half * .5f},{y - 7} {x + half},{y} {x},{y + 4}"),
                    Mix(stone, earth, .5f * Hash(i + 2)), 1.8f);
        }
        for (int i = 0; i < 44; i++)
        {
            float x = -262 + i * 9.4f, y = i % 2 == 0 ? -15 - (x + 262) * .03f : 30 - MathF.Pow(MathF.Max(0, x + 40) / 130, 2) * 9;
            if (Hash(i * 7) < .6f && x < 110)
                for (int blade = -1; blade < 2; blade++)
                    Line(c, [x + blade * 2, y, x + blade * 5, y - 7 - 7 * Hash(i + blade + 4)], 2.4f, grass, 0, .6f, i);
        }
        // Where it goes under the way.
        Shape(c, "-288,32! -286,-12! -280,-20! -252,-21! -246,-14! -248,31!", stone, 2.6f);
        foreach (float y in (float[])[-4, 14])
            Line(c, [-286, y, -266, y + 1, -248, y], 1.8f, InkC.A(.5f), .05f, .05f);
    }
}
