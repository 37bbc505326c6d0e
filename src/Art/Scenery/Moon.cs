namespace Songfeng.Art.Scenery;

/// <summary>From the first thin one of a month over the full one to the last thin one.</summary>
static class Moon
{
    /// <summary>How far the shadow reaches into the lit half, by phase; below 0 there is light beyond it.</summary>
    static readonly float[] shadows = [.58f, 0, -.58f, -1, -.58f, 0, .58f];

    public static int Phases => shadows.Length;

    /// <summary>What is lit of it: while it grows, the right side.</summary>
    public static SKPath Face(float x, float y, float r, int phase)
    {
        float lit = phase <= Phases / 2 ? 1 : -1, shadow = shadows[phase] * lit;
        const int steps = 24;
        var edge = new SKPoint[2 * steps];
        for (int i = 0; i < steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / steps);
            edge[i] = new(x + lit * r * sin, y - r * cos);
            edge[steps + i] = new(x + shadow * r * sin, y + r * cos);
        }
        return Poly(edge, closed: true);
    }

    /// <summary>In the sky, with its glow; the rest of it is faintly there.</summary>
    public static void Paint(SKCanvas c, float middle, int phase)
    {
        var light = Hex("#FBF3DA");
        c.RotateDegrees(18, middle, middle);
        float full = 1 - MathF.Abs(phase - Phases / 2) / Phases;
        using (var glow = SKShader.CreateRadialGradient(new(middle, middle), middle, [light.A(.34f * full), light.A(.12f * full), light.A(0)], [.1f, .5f, 1],
                   SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = glow })
            c.DrawCircle(middle, middle, middle, paint);
        // Without it one that is nearly full would be an egg.
        Spot(c, middle, middle, 30, light.A(.24f), 1);
        using var face = Face(middle, middle, 30, phase);
        Fill(c, face, light.A(.96f), 1);
        c.ClipPath(face);
        Spot(c, middle - 8, middle - 6, 7, Hex("#D9D2BC").A(.5f), 3);
        Spot(c, middle + 9, middle + 9, 5, Hex("#D9D2BC").A(.4f), 3);
    }
}
