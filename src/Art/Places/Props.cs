using System.Collections.Concurrent;
using Songfeng.Art.Icons;

namespace Songfeng.Art.Places;

/// <summary>What tells one house from another. (0, 0) is the middle of the ground line.</summary>
static class Props
{
    public static readonly SKColor Grass = Hex("#A9B183"), Earth = Hex("#C6A977"), Snowy = Hex("#D8D4C4"),
        Spring = Hex("#7E9A62"), Olive = Hex("#8C9A58"), Steel = Hex("#9AA4A6"), Thatch = Hex("#A8915E"),
        Cream = Hex("#FBF3E0"), Deep = Hex("#4B7680");

    /// <summary>Ponds freeze.</summary>
    public static SKColor Lake(SKCanvas c) => c.HasSnowed ? Hex("#C9D7DB") : Hex("#8FB0B4");

    public static void Ground(SKCanvas c, SKColor colour, float half = 104)
    {
        Oval(c, 0, 0, half, 15, c.HasSnowed ? Hex("#F6F5EF").A(.9f) : colour.A(.62f), 8);
        for (int i = 0; i < 9; i++)
        {
            float x = -half * .8f + i * half * .2f + 8 * Hash(i), y = 6 + 6 * Hash(i + 2);
            Line(c, [x, y, x + 10, y + 1, x + 20, y], 1.8f, InkC.A(.3f), .3f, .5f, i);
        }
    }

    /// <summary>A post or beam: a coloured line with an inked edge.</summary>
    public static void Beam(SKCanvas c, float x0, float y0, float x1, float y1, float w, SKColor colour)
    {
        Line(c, [x0, y0, x1, y1], w, InkC, 0, 0);
        Line(c, [x0, y0, x1, y1], w * .64f, colour, 0, 0);
    }

    /// <summary>A bent one.</summary>
    /// <param name="inner">How wide the colour is, on so much ink.</param>
    public static void Beam(SKCanvas c, string points, float w, float inner, SKColor colour, float head, float tail)
    {
        using var p = Sp(points);
        Beam(c, p, w, inner, colour, head, tail, seed: 1);
    }

    public static void Beam(
        SKCanvas c, ReadOnlySpan<float> xy, float w, float inner, SKColor colour, float head, float tail, int seed = 1)
    {
        using var p = Curve(xy);
        Beam(c, p, w, inner, colour, head, tail, seed);
    }

    static void Beam(SKCanvas c, SKPath p, float w, float inner, SKColor colour, float head, float tail, int seed)
    {
        Line(c, p, w, InkC, head, tail, seed);
        Line(c, p, inner, colour, head, tail, seed);
    }

    /// <summary>A washed shape with a contour.</summary>
    public static void Shape(SKCanvas c, string points, SKColor colour, float line = 2.2f)
    {
        using var p = Sp(points, closed: true);
        Wash(c, p, colour, .4f, 5);
        Outline(c, p, line, InkC);
    }

    public static void Rack(SKCanvas c, float x, float y)
    {
        Line(c, [x - 18, y, x - 15, y - 26], 3.4f, Wood, 0, 0);
        Line(c, [x + 18, y, x + 15, y - 26], 3.4f, Wood, 0, 0);
        Line(c, [x - 20, y - 18, x + 20, y - 18], 3, Wood, 0, 0);
        for (int i = 0; i < 4; i++)
        {
            float px = x - 11 + i * 7.5f, top = y - 36 - i % 2 * 5;
            Line(c, [px, y, px, top - 2], 2.2f, InkC, 0, 0);
            using var blade = Poly([new(px - 2.6f, top), new(px, top - 11), new(px + 2.6f, top)], closed: true);
            Fill(c, blade, Steel);
        }
    }

    public static void Flag(SKCanvas c, float x, float y, float h, string sign, SKColor colour)
    {
        Line(c, [x, y, x, y - h], 3, InkC, 0, 0);
        At(c, x, y - h, 1, () =>
        {
            c.Skew(0, Fronts.Wind.Lean(c, x) * .1f);
            Shape(c, "1,2! 24,4! 22,22 25,42! 1,40!", colour, 1.8f);
            Letters.Write(c, sign, 12.5f, 28, 18, Cream, SKTextAlign.Center, bold: true);
        });
    }

    public static void Fence(SKCanvas c, float x0, float x1, float y)
    {
        for (float x = x0; x <= x1; x += 13)
            Line(c, [x, y, x + 1, y - 15], 3, Wood, 0, .1f, (int)x);
        Line(c, [x0 - 4, y - 11, x1 + 4, y - 10], 2.4f, Wood, 0, 0);
        Line(c, [x0 - 4, y - 5, x1 + 4, y - 4], 2.4f, Wood, 0, 0);
    }

    public static void Jar(SKCanvas c, float x, float y, float r)
    {
        LooseThings.Tell(c, new(x - r, y - r * 2, x + r, y));
        Shape(c, $"{x - r * .5f},{y - r * 1.9f}! {x - r},{y - r} {x - r * .6f},{y}! {x + r * .6f},{y}! {x + r},{y - r} {x + r * .5f},{y - r * 1.9f}!",
            Hex("#7A4A33"), 2);
        Line(c, [x - r * .55f, y - r * 1.95f, x + r * .55f, y - r * 1.95f], 4, Red, 0, 0);
    }

    public static void Smoke(SKCanvas c, float x, float y, SKColor colour)
    {
        for (int i = 0; i < 3; i++)
        {
            float blown = 9 * Fronts.Wind.Lean(c, x + i * 7);
            Line(c, [x + i * 3, y, x - 8 + i * 10 + blown * .5f, y - 14, x + 8 + i * 8 - blown, y - 30, x - 2 + i * 12 + blown * 1.6f, y - 44 - blown * .4f], 7,
                colour.A(.34f), .3f, .5f, i, 2, 2);
        }
    }

    public static void Chimney(SKCanvas c, float x, SKColor smoke)
    {
        Line(c, [x, -66, x - 1, -84], 10, Hex("#7A6F62"), 0, 0);
        Smoke(c, x, -86, smoke);
    }

    /// <summary>An item from the icons, standing on the ground.</summary>
    public static void Item(SKCanvas c, string name, float x, float y, float size)
    {
        if (!LooseThings.IsThere(c, SKRect.Create(x - size / 2, y - size, size, size)))
            return;
        Survey.Measure(c, name, size, x, y);
        c.Save();
        c.Translate(x - size / 2, y - size);
        IconFamily.Pictures.Paint(c, "icon_" + name, size, size);
        c.Restore();
    }

    /// <summary>Items side by side, all of them down on one line.</summary>
    public static void Row(SKCanvas c, float x, float y, float size, float step, params ReadOnlySpan<string> things)
    {
        foreach (string thing in things)
        {
            Item(c, thing, x, y + size * FindEmptyBelow(thing), size);
            x += step;
        }
    }

    static readonly ConcurrentDictionary<string, float> emptyBelow = new();

    /// <summary>What is wide and low is in the middle of its icon: so much of the height lies between it and the lower edge.</summary>
    static float FindEmptyBelow(string thing) => emptyBelow.GetOrAdd(thing, static thing =>
    {
        const int side = 64;
        const byte solid = 200; // a shadow isn't
        using var picture = new SKBitmap(side, side);
        using var canvas = new SKCanvas(picture);
        IconFamily.Pictures.Paint(canvas, "icon_" + thing, side, side);
        int lowest = Array.FindLastIndex(picture.Pixels, static pixel => pixel.Alpha > solid) / side;
        return (side - 1f - lowest) / side;
    });

    public static void Glow(SKCanvas c, float x, float y, float r)
    {
        using var shade = SKShader.CreateRadialGradient(new(x, y), r, [Hex("#FFC05A").A(.95f), Hex("#E0642C").A(.7f), Hex("#E0642C").A(0)],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade };
        c.DrawCircle(x, y, r, paint);
    }

    /// <summary>A table or counter with a striped awning.</summary>
    public static void Stall(SKCanvas c, float x, SKColor colour, string sign) =>
        At(c, x, 0, 1, () =>
        {
            colour = c.Told.Manner.Tile is { } tile ? Mix(colour, tile, .6f) : colour;
            Line(c, "-22,2 -22,-36", 3, Wood, 0, 0);
            Line(c, "22,2 22,-36", 3, Wood, 0, 0);
            Shape(c, "-24,2! -24,-14! 24,-14! 24,2!", Hex("#B08A60"), 2);
            for (int i = 0; i < 4; i++)
                Spot(c, -15 + i * 10, -17, 4.6f, Mix(colour, Hex("#E9D9A8"), i * .25f));
            Shape(c, "-30,-34! -20,-52! 20,-52! 30,-34! 18,-30 10,-34 0,-30 -10,-34 -18,-30", colour);
            Letters.Write(c, sign, 0, -37, 14, Cream, SKTextAlign.Center, bold: true);
        });

    /// <summary>An open roof on posts.</summary>
    public static void Shed(SKCanvas c, float half, float h, SKColor roof)
    {
        foreach (float x in (float[])[-half, 0, half])
            Line(c, [x, 0, x, -h], 6, Wood, 0, 0);
        using (var inside = new SKPaint { Color = Hex("#54443A").A(.75f) })
            c.DrawRect(-half, -h, half * 2, h - 2, inside);
        (c.Told.Manner.Shed ?? RoofForms.PlainStraw)(c, half * 2 + 8, -h, 28, c.Told.Manner.Straw ?? roof, 3);
    }
}
