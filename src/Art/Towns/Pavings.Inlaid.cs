using Songfeng.Art.Scenery;

namespace Songfeng.Art.Towns;

/// <summary>What a town has put into the ground of its square: one figure, as large as those who stand around it need.</summary>
static partial class Pavings
{
    /// <summary>In the ground a figure is less deep than wide, so that all of it is seen; its middle lies so far away.</summary>
    const float Depth = .36f, Away = 271;

    /// <summary>From the plan of a figure, around (0, 0), to where it lies.</summary>
    static readonly SKMatrix lying = LayDown();

    /// <summary>Three years, three lines: so far the water came.</summary>
    public static void Floods(SKCanvas c, Season s)
    {
        foreach (var (line, wide, high) in ((float, float, float)[])[(-270, 62, 60), (-20, 44, 44), (205, 28, 30)])
            Inlay(c, s, Hex("#9A5A2E"), wide, path =>
                path.AddPoly([.. Enumerable.Range(0, 61).Select(i => new SKPoint(i * 36 - 1080, line + high * MathF.Sin(i * .42f + line)))], close: false));
    }

    /// <summary>Cut through. Whoever stands in a hole has to buy it.</summary>
    public static void LotusRoot(SKCanvas c, Season s)
    {
        Inlay(c, s, Hex("#FBF6EA"), 0, static path => path.AddCircle(0, 0, 330));
        Inlay(c, s, c.Told.Manner.Trim, 26, static path => path.AddCircle(0, 0, 330));
        Inlay(c, s, Hex("#8A6A5E"), 0, static path =>
        {
            path.AddCircle(0, 0, 42);
            Around(8, 196, (x, y, _) => path.AddCircle(x, y, 58));
        });
    }

    /// <summary>Where horses show how they go.</summary>
    public static void Course(SKCanvas c, Season s)
    {
        Inlay(c, s, Hex("#8E5A34"), 150, static path => path.AddOval(new(-480, -230, 480, 230)));
        Inlay(c, s, Hex("#FFF3D2"), 11, static path =>
        {
            for (int i = 0; i < 26; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 26);
                float x = (480 + (i % 2 * 2 - 1) * 34) * cos, y = (230 + (i % 2 * 2 - 1) * 34) * sin;
                path.AddArc(new(x - 19, y - 24, x + 19, y + 24), MathF.Atan2(cos * 230, -sin * 480) * 180 / MathF.PI + 50, 260);
            }
        });
    }

    /// <summary>For a character that nobody gets right. Somebody has put a ring around it.</summary>
    public static void Copybook(SKCanvas c, Season s)
    {
        const float half = 330;
        Inlay(c, s, Hex("#FFFDF4"), 0, static path => path.AddRect(new(-half, -half, half, half)));
        Inlay(c, s, c.Told.Manner.Trim, 12, static path =>
        {
            path.AddRect(new(-half, -half, half, half));
            foreach (var (x, y) in ((float, float)[])[(half, 0), (0, half), (half, half), (half, -half)])
                path.AddPoly([new(-x, -y), new(x, y)], close: false);
        });
        using var word = Letters.Font(560, bold: true).GetTextPath("非", new SKPoint(-280, 200));
        Inlay(c, s, Hex("#3A3632"), 0, path => path.AddPath(word));
        Inlay(c, s, c.Told.Manner.Trim, 20, static path => path.AddOval(new(-296, -286, 300, 270)));
    }

    /// <summary>The pot, and a place for each bowl.</summary>
    public static void Bowls(SKCanvas c, Season s)
    {
        Inlay(c, s, c.Told.Manner.Tile ?? Wood, 0, static path => path.AddCircle(0, 0, 150));
        Inlay(c, s, Hex("#FFF6DC"), 0, static path => path.AddCircle(0, 0, 118));
        Inlay(c, s, c.Told.Manner.Tile ?? Wood, 17, static path => Around(12, 300, (x, y, _) => path.AddCircle(x, y, 54)));
    }

    /// <summary>White to move, for eleven years.</summary>
    public static void Go(SKCanvas c, Season s)
    {
        const float half = 330, apart = half / 4;
        Inlay(c, s, Hex("#E6D6A2"), 0, static path => path.AddRect(new(-half - 30, -half - 30, half + 30, half + 30)));
        Inlay(c, s, Hex("#4E4A36"), 7, static path =>
        {
            for (int i = -4; i <= 4; i++)
            {
                path.AddPoly([new(i * apart, -half), new(i * apart, half)], close: false);
                path.AddPoly([new(-half, i * apart), new(half, i * apart)], close: false);
            }
        });
        foreach (var (colour, stones) in ((SKColor, (int X, int Y)[])[])
        [
            (Hex("#2E2C28"), [(-2, -2), (-1, -2), (-1, -1), (0, 0), (1, 0), (2, 2), (-3, 1)]),
            (SKColors.White, [(-2, -1), (-1, 0), (0, 1), (0, -1), (1, 1), (3, -2)]),
        ])
            Inlay(c, s, colour, 0, path =>
            {
                foreach (var (x, y) in stones)
                    path.AddCircle(x * apart, y * apart, 36);
            });
    }

    /// <summary>One rope, coiled up by everybody who waited for a boat.</summary>
    public static void Coil(SKCanvas c, Season s)
    {
        foreach (var (colour, wide) in ((SKColor, float)[])[(Hex("#4E3A28"), 46), (Hex("#E3CC96"), 32)])
            Inlay(c, s, colour, wide, static path => path.AddPoly([.. Enumerable.Range(0, 181).Select(static i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 36);
                return new SKPoint((30 + i * 1.75f) * cos, (30 + i * 1.75f) * sin);
            }), new(520, 60), new(760, 20)], close: false));
    }

    /// <summary>It points to the fire.</summary>
    public static void Sword(SKCanvas c, Season s)
    {
        Inlay(c, s, Hex("#F0DDCB"), 0, static path => path.AddPoly([new(-640, 0), new(-560, -62), new(250, -62), new(250, 62), new(-560, 62)], close: true));
        Inlay(c, s, Hex("#4A3A36"), 15, static path =>
        {
            path.AddPoly([new(-640, 0), new(-560, -62), new(250, -62), new(250, 62), new(-560, 62)], close: true);
            path.AddPoly([new(-590, 0), new(250, 0)], close: false);
        });
        Inlay(c, s, Hex("#4A3A36"), 0, static path =>
        {
            path.AddRect(new(250, -170, 300, 170));
            path.AddRect(new(300, -42, 520, 42));
            path.AddCircle(556, 0, 62);
        });
    }

    /// <summary>One leaf, and two opinions about it.</summary>
    public static void TwoHalves(SKCanvas c, Season s)
    {
        const float tip = 560, high = 290;
        foreach (int side in (int[])[-1, 1])
            Inlay(c, s, side < 0 ? Hex("#3F7A3A") : Hex("#6A3F86"), 0, path =>
            {
                path.MoveTo(-tip, 0);
                path.CubicTo(-tip * .5f, side * high * 1.4f, tip * .4f, side * high * 1.2f, tip, 0);
                path.Close();
            });
        Inlay(c, s, Hex("#FFFBE6"), 13, static path =>
        {
            path.AddPoly([new(-tip, 0), new(tip + 150, 0)], close: false);
            for (int i = 0; i < 5; i++)
                path.AddPoly([new(-290 + i * 150, -170), new(-190 + i * 150, 0), new(-290 + i * 150, 170)], close: false);
        });
    }

    /// <summary>Of the horse that nobody has seen. It brings luck to whoever stands in it.</summary>
    public static void Horseshoe(SKCanvas c, Season s)
    {
        Inlay(c, s, Hex("#5E6468"), 120, static path => path.AddArc(new(-330, -270, 330, 290), 130, 280));
        Inlay(c, s, Hex("#FFF6DC"), 0, static path =>
        {
            for (int i = 0; i < 8; i++)
            {
                var (sin, cos) = MathF.SinCos((150 + i * 34.3f) * MathF.PI / 180);
                path.AddCircle(330 * cos, 10 + 280 * sin, 20);
            }
        });
    }

    /// <summary>Whoever crosses it has been counted.</summary>
    public static void Abacus(SKCanvas c, Season s)
    {
        const float half = 520, high = 300, bar = -110, bead = 62;
        Inlay(c, s, Hex("#FFF3D2"), 0, static path => path.AddRect(new(-half, -high, half, high)), strength: .85f);
        Inlay(c, s, Hex("#2E2822"), 24, static path =>
        {
            path.AddRect(new(-half, -high, half, high));
            path.AddPoly([new(-half, bar), new(half, bar)], close: false);
        });
        Inlay(c, s, Hex("#8A5A1E"), 0, static path =>
        {
            for (int rod = 0; rod < 8; rod++)
            {
                int counted = rod * 5 % 4; // moved up to the bar
                for (int i = 0; i < 5; i++)
                {
                    float x = (rod - 3.5f) * 124, below = i < counted ? bar + 46 + i * bead : high - 46 - (3 - i) * bead;
                    float y = i < 4 ? below : rod % 3 == 0 ? bar - 46 : 46 - high;
                    path.AddOval(new(x - 52, y - 27, x + 52, y + 27));
                }
            }
        });
    }

    /// <param name="line">So wide are the lines of the figure; 0 for all of it.</param>
    static void Inlay(SKCanvas c, Season s, SKColor colour, float line, Action<SKPathBuilder> figure, float strength = .5f)
    {
        using var plan = new SKPathBuilder();
        figure(plan);
        using var drawn = plan.Detach();
        using var pen = new SKPaint { IsStroke = line > 0, StrokeWidth = line, StrokeJoin = SKStrokeJoin.Round };
        using var cut = pen.GetFillPath(drawn);
        using var laid = new SKPathBuilder();
        laid.AddPath(cut ?? drawn, lying);
        using var path = laid.Detach();
        Spread(c, s, path, Mix(s.Ground, colour, .5f), strength);
    }

    static void Around(int count, float far, Action<float, float, int> each)
    {
        for (int i = 0; i < count; i++)
            each(far * MathF.Cos(i * MathF.Tau / count), far * MathF.Sin(i * MathF.Tau / count), i);
    }

    /// <summary>The same way as <see cref="On"/>.</summary>
    static SKMatrix LayDown()
    {
        const float near = 1 / (Foot - Horizon) + Away / (Measure * Measure), farther = -Depth / (Measure * Measure);
        return new(1 / (Measure * near), Middle * farther / near, Middle, 0, Horizon * farther / near, Horizon + 1 / near, 0, farther / near, 1);
    }
}
