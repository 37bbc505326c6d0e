using System.Globalization;

namespace Songfeng.Art.Forge;

/// <summary>
/// The piece on the anvil: "iron_sword_62-88-40_6" is a sword whose point, middle and root are forged to so many percent, at
/// heat 6 of <see cref="Heat.Steps"/>. What is not yet forged is a thick and lumpy bar, what is has the shape of the weapon, and
/// what was struck too often gets thin and cracks.
/// </summary>
sealed class HotIron : IPictureFamily
{
    public const float Width = 1000, Height = 260;

    const float Axis = 130, Tip = 50, Root = 830, End = 950;

    /// <summary>How far a finished weapon reaches above and below its axis, so far from its point.</summary>
    static readonly Dictionary<string, Func<float, (float Above, float Below)>> shapes = new()
    {
        ["sword"] = static x => Even(23 * MathF.Min(1, MathF.Pow(x / 92, .72f)) + 2.5f * x / Width),
        // Its back is straight, its belly broad and near the point.
        ["blade"] = static x =>
            (20 * MathF.Min(1, MathF.Pow(x / 210, .9f)), 14 + 20 * MathF.Sin(MathF.Min(1, (x + 60) / 340) * MathF.PI / 2) - 10 * MathF.Min(1, x / Width)),
        ["staff"] = static x => Even(15 * MathF.Sqrt(MathF.Min(1, (x + 4) / 14)) + (x is > 60 and < 74 or > 690 and < 704 ? 4 : 0)),
        // Four plates for four fingers, and the cuff.
        ["knuckles"] = static x => Even(x < 560 ? 17 + 17 * MathF.Abs(MathF.Sin(x / 140 * MathF.PI)) : 38),
        ["darts"] = static x => Even(4 + 24 * MathF.Pow(MathF.Abs(MathF.Sin(x / 156 * MathF.PI)), 1.6f)),
    };

    static (float, float) Even(float half) => (half, half);

    public IEnumerable<string> Names =>
        ["iron_sword_0-0-0_2", "iron_sword_62-88-40_6", "iron_sword_100-100-100_0", "iron_sword_95-116-60_10",
            .. shapes.Keys.Skip(1).Select(static shape => $"iron_{shape}_100-100-100_5")];

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(Width, Height, 40);

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        canvas.Scale(width / Width, height / Height);
        var (shape, parts, heat) = Parse(name)!.Value;
        Draw(canvas, shape, parts, heat / (float)Heat.Steps);
    }

    static (string Shape, float[] Parts, int Heat)? Parse(string name)
    {
        var words = name.Split('_');
        if (words.Length != 4 || !shapes.ContainsKey(words[1]) || !int.TryParse(words[3], CultureInfo.InvariantCulture, out int heat))
            return null;
        var parts = words[2].Split('-').Select(p => int.TryParse(p, CultureInfo.InvariantCulture, out int n) ? n / 100f : -1).ToArray();
        return parts.Length == 3 && parts.All(p => p >= 0) ? (words[1], parts, heat) : null;
    }

    static void Draw(SKCanvas c, string kind, float[] parts, float heat)
    {
        float left = Tip + 76 * (1 - Math.Min(1, parts[0])); // iron grows longer under the hammer
        using var shape = Poly(Edge(shapes[kind], parts, left), closed: true);
        var glow = Heat.Colour(Math.Max(heat, .4f));
        if (heat > .2f)
        {
            Fill(c, shape, glow.A(.85f * heat), 26);
            Fill(c, shape, glow.A(.9f * heat), 9);
        }

        c.Save();
        c.ClipPath(shape, SKClipOperation.Intersect, antialias: true);
        // The middle is the hottest, the root the coldest.
        var stops = Enumerable.Range(0, 12).Select(i => i / 11f).ToArray();
        using (var shade = SKShader.CreateLinearGradient(new(left, 0), new(End, 0), [.. stops.Select(t => Heat.Colour(heat * Warmth(t)))],
            stops, SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = shade })
            c.DrawPaint(paint);
        using (var round = Gradient(0, Axis - 30, 0, Axis + 30, SKColors.Black.A(.30f), SKColors.White.A(.05f + .2f * heat),
            SKColors.White.A(.08f + .3f * heat), SKColors.Black.A(.02f), SKColors.Black.A(.42f)))
        using (var paint = new SKPaint { Shader = round })
            c.DrawPaint(paint);
        Texture(c, new(0, 0, Width, Height), GrainTile, .10f);
        for (int i = 0; i < 74; i++) // dents of the hammer, and scale that hasn't come off
        {
            float t = (i + Hash(i)) / 74, x = left + (Root - left) * t, raw = 1 - Math.Min(1, Part(parts, x)), y = Axis + (Hash(i * 3 + 1) - .5f) * 44;
            float size = 5 + 11 * Hash(i * 7);
            if (Hash(i * 5) < raw * 1.1f)
                Oval(c, x, y, size, size * .5f, Mix(InkC, Heat.Colour(heat * .5f), .5f).A(.34f), 1.2f);
            else
                Line(c, [x - size * 1.3f, y, x, y - 2.5f, x + size * 1.3f, y], 2, SKColors.White.A(.10f + .2f * heat), .3f, .4f, i);
        }
        for (int p = 0; p < 3; p++)
            if (parts[p] > 1.08f)
                for (int i = 0; i < 5; i++)
                {
                    float x = left + (Root - left) * (p + .15f + .17f * i) / 3, side = i % 2 == 0 ? -1 : 1;
                    Line(c, [x, Axis + side * 26, x + 5, Axis + side * 14, x - 3, Axis + side * 5], 4, InkC.A(.9f), 0, .8f, i);
                }
        c.Restore();

        // The ridge comes out as the blade does.
        if (kind is "sword" or "blade")
            foreach (var (y, colour) in ((float, SKColor)[])[(Axis, InkC.A(.6f)), (Axis - 3, SKColors.White.A(.25f + .3f * heat))])
            {
                using var ridge = SKShader.CreateLinearGradient(new(left, 0), new(Root, 0),
                    [.. stops.Select(t => colour.A(Math.Clamp((Part(parts, left + (Root - left) * t) - .5f) * 2, 0, 1)))], stops, SKShaderTileMode.Clamp);
                using var paint = new SKPaint { IsAntialias = true, Shader = ridge };
                c.DrawRect(left + 10, y, Root - left - 14, 2.4f, paint);
            }
        Outline(c, shape, 4, Mix(InkC, Heat.Colour(heat * .6f), .35f * heat), 5, .5f);
    }

    static float Warmth(float t) => t < .82f ? 1.04f - .5f * (t - .42f) * (t - .42f) : .96f - 4.4f * (t - .82f);

    /// <summary>How far the iron is forged here, flowing from one part into the next.</summary>
    static float Part(float[] parts, float x)
    {
        float at = Math.Clamp((x - Tip) / (Root - Tip) * 3 - .5f, 0, 2);
        int i = Math.Min(1, (int)at);
        float t = Math.Clamp((at - i - .5f) * 2.2f + .5f, 0, 1);
        return parts[i] + (parts[i + 1] - parts[i]) * t * t * (3 - 2 * t);
    }

    static SKPoint[] Edge(Func<float, (float Above, float Below)> weapon, float[] parts, float left)
    {
        var above = new List<SKPoint>();
        var below = new List<SKPoint>();
        for (float x = left; x <= End; x += 4)
        {
            float done = Part(parts, x), raw = 1 - Math.Min(1, done), over = Math.Max(0, done - 1), from = x - left,
                bar = 41 * MathF.Sqrt(Math.Min(1, (from + 5) / 26)), lumps = raw * 5 + over * 26 + .5f;
            var (up, down) = weapon(from);
            above.Add(new(x, Axis - Half(up) - lumps * Noise1(x / 34, 3)));
            below.Add(new(x, Axis + Half(down) + lumps * Noise1(x / 29, 8)));

            float Half(float finished)
            {
                float half = x > Root ? 12 : bar * raw + finished * (1 - raw) - over * 34;
                return x > Root - 14 && x <= Root ? Math.Max(half, 24) : half;
            }
        }
        below.Reverse();
        return [.. above, .. below];
    }
}
