namespace Songfeng.Art.Scenery;

using static Songfeng.Art.Brush.Palette;

/// <summary>
/// The ground between those who fight. Nothing stands on it, and whatever lies there gets smaller and closer together towards the houses,
/// as people do.
/// </summary>
static class Arena
{
    const float W = 1920, H = 1080, Middle = 566, Vanishing = 1340, Narrowing = .3f;

    /// <summary>Of the flat ground, from its middle: what one sees of it.</summary>
    const float Left = -1150, Far = -320, Near = 430;

    /// <summary>Shade at the foot of the houses and in the corners, and where most feet go the earth is pale.</summary>
    public static void Light(SKCanvas c, float edge, SKColor pale)
    {
        Shade(new(W / 2, Middle + 20), 900, .42f, [pale.A(.55f), pale.A(.3f), pale.A(0)], [0, .5f, 1]);
        Shade(new(W / 2, Middle + 60), 1320, .62f, [InkC.A(0), InkC.A(0), InkC.A(.26f)], [0, .58f, 1]);
        using var foot = Gradient(0, edge, 0, edge + 96, InkC.A(.24f), InkC.A(.07f), InkC.A(0));
        using var paint = new SKPaint { Shader = foot };
        c.DrawRect(0, edge, W, 96, paint);

        void Shade(SKPoint middle, float wide, float flat, SKColor[] colours, float[] places)
        {
            using var shade = SKShader.CreateRadialGradient(default, wide, colours, places, SKShaderTileMode.Clamp,
                SKMatrix.CreateScaleTranslation(1, flat, middle.X, middle.Y));
            using var paint = new SKPaint { Shader = shade };
            c.DrawRect(new(0, edge, W, H), paint);
        }
    }

    /// <summary>Small stones, and what heels have scratched.</summary>
    public static void Pebbles(SKCanvas c, int count, SKColor stone)
    {
        Strew(count, 3, (i, x, y, size) =>
        {
            float half = (1.4f + 2.6f * Hash(i * 7) * Hash(i * 11)) * size * size;
            Oval(c, x + half * .5f, y + half * .5f, half * 1.25f, half * .6f, InkC.A(.26f));
            Oval(c, x, y, half, half * .7f, Mix(stone, InkC, .3f * Hash(i * 5)));
        });
        Strew(count / 2, 8, (i, x, y, size) =>
        {
            float length = (12 + 26 * Hash(i * 7)) * size;
            Line(c, [x, y, x + length * .5f, y + 1.5f - 3 * Hash(i), x + length, y], 1.9f * size, InkC.A(.15f), .3f, .6f, i);
        });
    }

    /// <summary>Slabs of all widths, up to the houses; those in front are twice as deep.</summary>
    public static void Flags(SKCanvas c, SKColor joint)
    {
        const float Deep = 66, Wide = 130;
        int row = 0;
        for (float v = Far * 1.2f, deep; v < Near * 1.1f; v += deep, row++)
        {
            deep = Deep * MathF.Exp(1.4f * v / Vanishing);
            Line(c, [.. Along(Left * 1.1f, v), .. Along(0, v + 2), .. Along(-Left * 1.1f, v)], 2.2f, joint, 0, 0, row + 1);
            float wide;
            for (float u = Left - Wide * Hash(row * 7); u < -Left; u += wide)
            {
                int stone = row * 31 + (int)(u / 40) + 50;
                wide = Wide * (.7f + .9f * Hash(stone));
                if (Hash(stone + 3) > .6f)
                    Fill(c, Poly([At(u, v), At(u + wide, v), At(u + wide, v + deep), At(u, v + deep)], closed: true), InkC.A(.05f * Hash(stone + 9)));
                Line(c, [.. Along(u, v), .. Along(u + 4 * (Hash(stone) - .5f), v + deep)], 2, joint, 0, 0, stone);
            }
        }
    }

    /// <summary>The lime of a practice ring, and the arcs of whoever sweeps here every morning.</summary>
    public static void Ring(SKCanvas c)
    {
        const float Radius = 322;
        Strew(56, 5, (i, x, y, size) =>
        {
            for (int straw = 0; straw < 5; straw++)
                Line(c, [x - 44 * size, y + straw * 4 * size, x, y + (straw * 4 - 9) * size, x + 44 * size, y + straw * 4 * size], 1.5f * size,
                    InkC.A(.07f), .3f, .6f, i + straw);
        });
        foreach (var (radius, width, alpha) in ((float, float, float)[])[(Radius, 9, .4f), (Radius * .32f, 6, .26f)])
            Line(c, [.. Enumerable.Range(0, 61).SelectMany(i => Along(radius * MathF.Sin(i * .1047f), radius * .72f * MathF.Cos(i * .1047f)))], width,
                Hex("#FFFBEF").A(alpha), .1f, .3f, 7);
    }

    /// <summary>What carts have left on their way through.</summary>
    public static void Ruts(SKCanvas c)
    {
        foreach (float apart in (float[])[0, 66])
            foreach (var (dark, down) in ((SKColor, float)[])[(Hex("#FFF3D0").A(.2f), 5), (InkC.A(.15f), 0)])
                Line(c, [.. Along(Left, 60 + apart + down), .. Along(-500, 10 + apart + down), .. Along(0, 30 + apart + down),
                    .. Along(560, 110 + apart + down), .. Along(-Left, 96 + apart + down)], 10, dark, 0, 0, 4 + (int)apart);
        Litter(c, 90, 21, 11, .1f, Hex("#D9BC74"), Hex("#B9974E"));
    }

    /// <summary>Needles, bamboo leaves, straw or stalks: thin things, as they fell.</summary>
    public static void Litter(SKCanvas c, int count, int seed, float length, float slim, params SKColor[] colours) => Strew(count, seed, (i, x, y, size) =>
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * Hash(i * 13 + seed));
        float dx = length * size * cos, dy = length * size * .45f * sin, side = MathF.Max(1.6f, length * slim) * size;
        Line(c, [x - dx, y - dy + 1.5f, x, y + 1.5f, x + dx, y + dy + 1.5f], side, InkC.A(.16f), .7f, .9f, i);
        Line(c, [x - dx, y - dy, x + dy * .2f, y - dx * .06f, x + dx, y + dy], side, colours[i % colours.Length].A(.8f), .7f, .9f, i);
    });

    /// <summary>Bare rock comes through, with cracks that frost has made.</summary>
    public static void Rock(SKCanvas c, SKColor light) => Strew(22, 17, (i, x, y, size) =>
    {
        float half = (60 + 80 * Hash(i * 3)) * size, high = half * .26f;
        Span<SKPoint> corners = stackalloc SKPoint[7];
        for (int corner = 0; corner < corners.Length; corner++)
        {
            var (sin, cos) = MathF.SinCos((corner + .5f * Hash(i * 7 + corner)) * MathF.Tau / corners.Length);
            float reach = .7f + .5f * Hash(i * 9 + corner);
            corners[corner] = new(x + half * reach * cos, y + high * reach * sin);
        }
        using (var plate = Poly(corners, closed: true))
            Fill(c, plate, light.A(.3f), 1.5f);
        Line(c, [corners[1].X, corners[1].Y, corners[2].X, corners[2].Y, corners[3].X, corners[3].Y], 2.6f * size, InkC.A(.22f), .4f, .6f, i);
        Line(c, [corners[2].X, corners[2].Y, x + 8 * size, y + 2 * size, x - half * .3f, y - high * .6f], 2 * size, InkC.A(.18f), .1f, .8f, i + 40);
    });

    /// <summary>Waves in sand, as the water or the wind has left them.</summary>
    public static void Ripples(SKCanvas c, SKColor dark) => Strew(70, 29, (i, x, y, size) =>
    {
        float half = (50 + 90 * Hash(i * 3)) * size;
        Line(c, [x - half, y, x - half * .4f, y - 5 * size, x + half * .3f, y + 3 * size, x + half, y - 2 * size], 2.6f * size, dark, .5f, .6f, i);
    });

    /// <summary>Where the wind has pushed it together it is deeper, and blue in the hollows.</summary>
    public static void Drifts(SKCanvas c) => Strew(44, 33, (i, x, y, size) =>
    {
        float half = (60 + 110 * Hash(i * 3)) * size;
        Oval(c, x, y + 4 * size, half, 8 * size, Hex("#A9BBD0").A(.3f), 5);
        Oval(c, x, y - 2 * size, half * .9f, 6 * size, SKColors.White.A(.6f), 4);
    });

    /// <summary>What lamps at the houses lay on the ground.</summary>
    public static void Lamps(SKCanvas c, float edge)
    {
        for (int i = -2; i < 3; i++)
            Oval(c, W / 2 + i * 396, edge + 30, 120, 36, Hex("#FFC873").A(.32f), 28);
    }

    /// <summary>As many everywhere on the ground; so far away they lie close together.</summary>
    static void Strew(int count, int seed, Action<int, float, float, float> draw)
    {
        for (int i = 0; i < count; i++)
        {
            float v = Far + (Near - Far) * Hash(i * 3 + seed * 101);
            var at = At(Left * (1 - 2 * Hash(i * 5 + seed * 77 + 1)), v);
            draw(i, at.X, at.Y, MathF.Exp(v / Vanishing));
        }
    }

    static SKPoint At(float u, float v)
    {
        float size = MathF.Exp(v / Vanishing);
        return new(W / 2 + u * (1 + Narrowing * (size - 1)), Middle + Vanishing * (size - 1));
    }

    static float[] Along(float u, float v) => [At(u, v).X, At(u, v).Y];
}
