namespace Songfeng.Art.People;

sealed partial class Body
{
    /// <summary>How the cloth falls from the belt: where a fold begins and ends, across and down, as parts of the width and the length.</summary>
    static readonly (float X0, float Y0, float X1, float Y1)[] folds =
        [(-.36f, .02f, -.62f, .8f), (-.14f, 0, -.22f, .42f), (.1f, .3f, .16f, .98f), (.3f, 0, .52f, .7f), (.56f, .42f, .78f, .99f), (-.66f, .5f, -.8f, .98f)];

    void Skirt(string points, float top, float hem)
    {
        using var skirt = Sp(points, closed: true);
        // Brocade is of one piece from the collar to the hem.
        var colour = build.Woman && cut != "brocade" ? Mix(Robe, linen, .28f) : Robe;
        Dye(skirt, colour);
        Canvas.Save();
        Canvas.ClipPath(skirt, SKClipOperation.Intersect, antialias: true);
        if (hem - top > 40)
            foreach (var (i, (x0, y0, x1, y1)) in folds.Index())
            {
                float high = hem - top, half = skirt.TightBounds.Width / 2;
                Line(Canvas, [x0 * half, top + y0 * high, (x0 * .6f + x1 * .4f) * half, top + (y0 + y1) / 2 * high, x1 * half, top + y1 * high],
                    1.5f, InkC.A(.42f), .3f, .5f, i);
            }
        Pattern(top, hem);
        Canvas.Restore();
        Contour(Canvas, skirt, Outlined, Edge(colour), Light);
        if (cut == "apron" && !pose.Away)
            Shape(P($"-8,{top - 6}! 8,{top - 6}! 12,{hem - 6}! 0,{hem - 4} -12,{hem - 6}!"), linen);
    }

    /// <summary>What is woven into it, sewn on or splashed against it.</summary>
    void Pattern(float top, float hem)
    {
        switch (cut)
        {
            case "border" or "lady" or "official" or "collar" or "dao" or "brocade": // a broad hem
                Line(Canvas, [-50, hem - 3, 0, hem + 2, 50, hem - 3], 9, build.Trim, 0, 0);
                Line(Canvas, [-50, hem - 8, 0, hem - 3, 50, hem - 8], 1.2f, InkC.A(.7f), 0, 0);
                break;
            case "rough" or "rags": // patches
                Shape(P($"-16,{hem - 16}! -5,{hem - 18}! -4,{hem - 7}! -15,{hem - 6}!"), build.Trim, 1.4f);
                break;
            case "quilt":
                for (int i = -4; i < 6; i++)
                {
                    Line(Canvas, [i * 11, top, i * 11 - 26, hem], 1, InkC.A(.36f), 0, 0);
                    Line(Canvas, [i * 11 - 16, top, i * 11 + 10, hem], 1, InkC.A(.36f), 0, 0);
                }
                break;
            case "pelt": // stripes
                for (int i = 0; i < 4; i++)
                    Line(Canvas, [-30, top + 8 + i * 8, -18, top + 12 + i * 8, -10, top + 9 + i * 8], 3.2f, InkC.A(.7f), .4f, .6f, i);
                break;
        }
        if (cut == "brocade")
            for (int i = 0; i < 9; i++)
                Spot(Canvas, -18 + i % 3 * 17 + i / 3 * 4, top + 9 + i / 3 * 10, 2.5f, Mix(build.Trim, linen, .4f));
        if (IsMuddy)
            for (int i = 0; i < 26; i++)
            {
                float low = MathF.Sqrt(Hash(i * 3 + 1));
                Oval(Canvas, 64 * Hash(i * 7) - 32, top + (hem - top) * low, 1.5f + 5 * low * Hash(i), 1.2f + 3 * low * Hash(i + 4), mud.A(.78f), .6f);
            }
    }

    /// <summary>His belly goes before him.</summary>
    bool IsStout => build.Width > 1.25f;

    void Chest()
    {
        Shape(IsStout ? "-5,-88! -12,-84.5 -17,-79 -21,-66 -15,-50! 15,-50! 21,-66 17,-79 12,-84.5 5,-88!"
            : "-5,-88! -12,-84.5 -17,-77 -12.5,-52! 12.5,-52! 17,-77 12,-84.5 5,-88!", Robe);
        switch (cut)
        {
            case "armour":
                for (int row = 0; row < 3; row++)
                    for (int i = 0; i < 4; i++)
                        Shape(P(
                            $"{-14 + i * 7},{-76 + row * 7}! {-7.6f + i * 7},{-76 + row * 7}! {-7.6f + i * 7},{-69 + row * 7}! {-14 + i * 7},{-69 + row * 7}!"),
                            Hex("#8E979A"), 1.2f);
                break;
            case "monk":
                Beam(Canvas, "13,-84 2,-68 -14,-56", 13, 10, Red, 0, 0);
                break;
            case "fur" or "pelt":
                for (int i = 0; i < 9; i++)
                    Line(Canvas, [-15 + i * 3.8f, -84, -17 + i * 4.2f, -75], 6, Mix(Hex("#8C6A4C"), linen, Hash(i) * .5f), .2f, .6f, i);
                break;
        }
        string belt = IsStout ? "-16,-55 0,-49 16,-55" : "-12.5,-55 0,-52.5 12.5,-55";
        Beam(Canvas, belt, 6.8f, 5, build.Trim, 0, 0);
        if (pose is { Legs.Waist: > 60, Away: false })
            Line(Canvas, "-5,-53 -10,-38 -8,-24", 4, build.Trim, .05f, .4f);
    }

    /// <summary>Left over right, as worn; or what this cut has instead.</summary>
    void Collar()
    {
        switch (cut)
        {
            case "round" or "official":
                Beam(Canvas, "-10,-85 0,-79 10,-85", 6, 3.8f, build.Trim, .05f, .05f);
                if (cut == "official")
                    Shape("-9,-75! 9,-75! 9,-59! -9,-59!", build.Trim, 1.6f);
                else
                    Line(Canvas, "7,-81 10,-68 9,-57", 1.8f, InkC.A(.7f), 0, .2f);
                return;
            case "stand" or "toggle":
                Beam(Canvas, "-8,-86 0,-83 8,-86", 6.5f, 4, build.Trim, .05f, .05f);
                Line(Canvas, "0,-82 0,-56", 2, InkC.A(.8f), 0, 0);
                for (int i = 0; i < 3; i++)
                    Line(Canvas, [-6, -76 + i * 8, 6, -76 + i * 8], 3, build.Trim, .2f, .2f);
                return;
            case "parallel" or "lady" or "collar":
                foreach (int side in (int[])[-1, 1])
                    Beam(Canvas, [side * 9, -86, side * 6, -70, side * 6, -56], 6.2f, 4, build.Trim, .1f, 0);
                if (cut != "parallel" && pose.Lean < 60) // a shawl that lies on the arms, though not in bed
                {
                    Line(Canvas, "-12,-84 -27,-74 -33,-56 -30,-34 -35,-16", 6.5f, InkC.A(.8f), .1f, .5f);
                    Line(Canvas, "-12,-84 -27,-74 -33,-56 -30,-34 -35,-16", 4.6f, Mix(build.Trim, linen, .45f), .1f, .5f);
                    Line(Canvas, "12,-84 27,-74 33,-56 31,-34 35,-18", 6.5f, InkC.A(.8f), .1f, .5f);
                    Line(Canvas, "12,-84 27,-74 33,-56 31,-34 35,-18", 4.6f, Mix(build.Trim, linen, .45f), .1f, .5f);
                }
                return;
        }
        Lapels();
        Mantle();
    }

    /// <summary>What lies over the shoulders, also when one sees only those.</summary>
    void Mantle()
    {
        switch (cut)
        {
            case "straw" when IsUnderHat: // a cape of straw over shoulders and arms; in dry weather it hangs at home, as the hat does
                var below = pose.Lean < 60 ? Below() : new SKPoint(0, 1); // so whoever bends doesn't spread it like a wing
                for (int row = 0; row < 2; row++)
                    for (int i = 0; i < 21; i++)
                    {
                        float t = i / 10f - 1, x = t * 13, low = (row == 0 ? -50 : -64) - 6 * t * t + 4 * Hash(i + row * 9);
                        if (MathF.Abs(t) < .16f && row == 0 && !pose.Away)
                            continue;
                        float aside = t * 33 - x * 1.9f, down = low + 72;
                        float[] stalk = [x, -84 + 3 * MathF.Abs(t), x * 1.9f, -72,
                            x * 1.9f + aside * below.Y + down * below.X, -72 + down * below.Y - aside * below.X];
                        Line(Canvas, stalk, 5.4f, InkC.A(.75f), .1f, .5f, i);
                        Line(Canvas, stalk, 3.8f,
                            Mix(Hex("#C9A85C"), i % 2 == 0 ? linen : Hex("#7A5B2C"), .28f), .1f, .5f, i);
                    }
                break;
            case "cloak" when pose.Away:
                Shape("-11,-86! -24,-80 -33,-62 -36,-40! 0,-35 36,-40! 33,-62 24,-80 11,-86!", build.Trim, 2);
                break;
            case "cloak" when pose.Lean < 30:
                foreach (int side in (int[])[-1, 1]) // no longer than the shoulders, or it would look like empty sleeves
                    Shape(P($"{side * 11},-86! {side * 22},-81 {side * 29},-66! {side * 20},-62 {side * 11},-64! {side * 5},-80!"), build.Trim, 2);
                Spot(Canvas, 0, -81, 3.4f, InkC);
                Spot(Canvas, 0, -81, 2.2f, Hex("#C29A4B"));
                break;
            case "fur" or "pelt":
                for (int i = 0; i < 13; i++)
                {
                    float t = i / 6f - 1;
                    Line(Canvas, [t * 12, -85 + 2 * t * t, t * 21, -77 + 7 * t * t], 7.5f, InkC.A(.7f), .2f, .6f, i);
                    Line(Canvas, [t * 12, -85 + 2 * t * t, t * 21, -77 + 7 * t * t], 5.6f, Mix(Hex("#8C6A4C"), linen, Hash(i) * .55f), .2f, .6f, i);
                }
                break;
            case "scarf" when !pose.Away:
                Beam(Canvas, "-11,-84 0,-78 12,-84", 11, 8.4f, build.Trim, .1f, .1f);
                Beam(Canvas, "8,-80 14,-66 10,-50", 9, 6.6f, build.Trim, .1f, .2f);
                break;
            case "guard" or "armour" when pose.Lean < 60:
                foreach (int side in (int[])[-1, 1])
                    Shape(P($"{side * 10},-86! {side * 23},-82 {side * 27},-70! {side * 18},-68 {side * 12},-74!"),
                        cut == "guard" ? Hex("#7A4A33") : Hex("#8E979A"), 2);
                break;
            case "strap" when pose.Lean < 60: // a bag on a strap; whoever lies has put it down
                Beam(Canvas, "12,-84 -2,-66 -17,-50", 5.4f, 3.4f, Hex("#8A5A38"), 0, 0);
                Shape("-27,-52! -13,-54! -11,-38 -26,-36!", Hex("#9A6B42"), 1.9f);
                break;
        }
    }

    /// <summary>Left over right, as worn, with the shirt inside.</summary>
    void Lapels()
    {
        Beam(Canvas, "-6,-88.5 -3.5,-79 0,-72", 4.2f, 3, linen, .1f, 0);
        Beam(Canvas, "-8.6,-87 -6,-77 -1,-68", 5, 3.6f, build.Trim, .1f, 0);
        Beam(Canvas, "6,-88.5 2,-77 -5,-67", 4.2f, 3, linen, .1f, 0);
        Beam(Canvas, "8.6,-87 4,-73 -10,-57", 5.2f, 3.8f, build.Trim, .1f, 0);
    }
}
