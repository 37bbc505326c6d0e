using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>What is written with on paper, besides <see cref="Label.Ink"/>; and bright colours of rich text, dark enough to read there.</summary>
public static class Inks
{
    /// <summary>
    /// For what is secondary; what is chosen or wrong; headings; gains; labels and prices; the player's own side; places, links and
    /// inner force.
    /// </summary>
    public static readonly SKColor Soft = new(0xFF5C5248), Cinnabar = new(0xFFA93A28), CinnabarDeep = new(0xFF7D2A1D), Malachite = new(0xFF3B6E4C),
        Ochre = new(0xFF8A5722), Teal = new(0xFF1F6B6B), Indigo = new(0xFF2F5573);

    const float LeastContrast = 5.2f;

    static readonly SKColor paper = new(0xFFF5EDDB);

    static readonly Dictionary<uint, SKColor> known = new()
    {
        [0xFF00C8C8] = Teal, [0xFF00FFFF] = new(0xFF08707F), [0xFFFF0000] = Cinnabar,
        [0xFF800000] = CinnabarDeep, [0xFFFFFF00] = new(0xFF8A6200), [0xFFFFA500] = new(0xFF9E4F08),
        [0xFF808000] = new(0xFF66660F), [0xFF00FF00] = new(0xFF46740F), [0xFF008000] = Malachite,
        [0xFF0000FF] = new(0xFF2A4FA0), [0xFF000080] = new(0xFF26365E), [0xFF800080] = new(0xFF7A2E6E),
        [0xFFFF00FF] = new(0xFFA8327E), [0xFF808080] = new(0xFF6B6358), [0xFFC0C0C0] = new(0xFF6B6358),
        [0xFFFFFFFF] = new(0xFF26221E),
    };

    /// <summary>The colour as it can be read in a text of this one: a light text stands on something dark, where bright colours may stay.</summary>
    public static SKColor Beside(SKColor text, SKColor color) => Light(text) > .4f ? color : OnPaper(color);

    public static SKColor OnPaper(SKColor color)
    {
        uint key = (uint)color.WithAlpha(255);
        if (!known.TryGetValue(key, out var ink))
            known[key] = ink = Darken(new SKColor(key));
        return ink.WithAlpha(color.Alpha);
    }

    static SKColor Darken(SKColor color)
    {
        float left = 1;
        var ink = color;
        while ((Light(paper) + .05f) / (Light(ink) + .05f) < LeastContrast)
        {
            left -= .02f;
            ink = new((byte)(color.Red * left), (byte)(color.Green * left), (byte)(color.Blue * left));
        }
        return ink;
    }

    static float Light(SKColor c)
    {
        return .2126f * Part(c.Red) + .7152f * Part(c.Green) + .0722f * Part(c.Blue);

        static float Part(byte value)
        {
            float v = value / 255f;
            return v <= .03928f ? v / 12.92f : MathF.Pow((v + .055f) / 1.055f, 2.4f);
        }
    }
}
