using System.Collections.Concurrent;

namespace Songfeng.Art.Scenery;

/// <summary>
/// The fire over whatever burns, one of three pictures and the front that it is for: "burning_0_front_inn". Flames stand on its roofs and before its
/// walls, wherever these are.
/// </summary>
sealed class Burning : IPictureFamily
{
    /// <summary>So much higher than the front is its fire.</summary>
    const float Width = 600, Height = 435, Above = 115;

    /// <summary>Pixels to a unit are enough to find the roofs.</summary>
    const float Scale = .125f;

    const int Frames = 3, MostOnRoofs = 5;

    /// <summary>In units of the front: so far apart are flames, so wide and thick the roof of the smallest stall, and so high the lowest one.</summary>
    const float Apart = 62, Wide = 56, Thick = 18, Ground = 270, Lowest = 52;

    static readonly int[] seeds = [0, 5, 11];

    readonly ConcurrentDictionary<string, SKPoint[]> roofs = new();

    public IEnumerable<string> Names => Enumerable.Range(0, Frames).Select(static i => $"burning_{i}_front_inn");

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(Width, Height);

    static (int Frame, string Front)? Parse(string name) =>
        name.Split('_', 3) is [_, var number, var front] && int.TryParse(number, out int frame) && frame is >= 0 and < Frames && Painter.Find(front) is not null
            ? (frame, front) : null;

    public void Paint(SKCanvas c, string name, float width, float height)
    {
        var (frame, front) = Parse(name)!.Value;
        int seed = seeds[frame];
        c.Scale(width / Width, height / Height);
        var on = roofs.GetOrAdd(front, FindRoofs);
        float middle = on.Length == 0 ? Width / 2 : on.Average(static roof => roof.X), top = on.Length == 0 ? Ground : on.Min(static roof => roof.Y);
        for (int i = 0; i < 11; i++) // smoke
        {
            float rise = i / 10f;
            Oval(c, middle - 50 + i * 15 + 14 * MathF.Sin(i * 1.3f + seed), Above + top - rise * (Above + top - 60), 66 + 22 * rise, 34 + 10 * Hash(i),
                Hex("#3E3936").A(.46f - .3f * rise), 18);
        }
        // Its light ends before the picture does.
        Oval(c, middle, Above + (top + Ground) / 2, 150 + 10 * Hash(seed), 76, Hex("#FF8A34").A(.4f), 34);
        foreach (var (i, roof) in on.Index())
            At(c, roof.X, Above + roof.Y + 14, 1 + .2f * (i % 3), () => Tongues(c, seed + (int)roof.X));
        foreach (var (i, roof) in on.Index())
            if (i % 2 == 0)
                At(c, roof.X, Above + Ground - 26, .85f, () => Tongues(c, seed + (int)roof.X * 3));
        for (int i = 0; i < 14; i++)
            Spot(c, middle - 150 + 320 * Hash(i * 3 + seed), Above + top - (Above + top - 20) * Hash(i * 5 + seed), 1.6f + 2 * Hash(i), Hex("#FFC070").A(.9f));
    }

    /// <summary>Where the front is high and there is something solid below: neither a pole nor the rope between two.</summary>
    static SKPoint[] FindRoofs(string front)
    {
        const byte solid = 150;
        // Lamps, trees and animals stand where they stood.
        using var near = Painter.Paint(front.StartsWith("far_", StringComparison.Ordinal) ? front : LooseThings.WithoutAny(front), Width, 320, Scale);
        using var pixels = near.PeekPixels();
        int thick = (int)(Thick * Scale), wide = (int)(Wide * Scale);
        var found = new List<SKPoint>();
        for (int x = wide; x < near.Width - wide; x++)
            for (int y = 0; y < (Ground - Lowest) * Scale; y++)
                if (Enumerable.Range(0, thick).All(i => pixels.GetPixelColor(x, y + i).Alpha > solid)
                    && Enumerable.Range(-wide / 2, wide).All(i => pixels.GetPixelColor(x + i, y + thick).Alpha > solid))
                {
                    found.Add(new(x / Scale, y / Scale));
                    break;
                }
        var chosen = new List<SKPoint>();
        foreach (var roof in found.OrderBy(static roof => roof.Y))
            if (chosen.Count < MostOnRoofs && chosen.TrueForAll(other => MathF.Abs(other.X - roof.X) >= Apart))
                chosen.Add(roof);
        return [.. chosen.OrderBy(static roof => roof.X)];
    }

    /// <summary>They lick upwards from (0, 0), red outside and pale within.</summary>
    static void Tongues(SKCanvas c, int seed)
    {
        c.SaveLayer();
        foreach (var (part, tone) in ((float, string)[])[(1, "#C8442A"), (.76f, "#EE7B30"), (.48f, "#FFC45E"), (.24f, "#FFF0BE")])
            for (int i = 0; i < 4; i++)
            {
                float x = (-33 + i * 22) * (.6f + .4f * part), wide = 19 * part;
                float high = (58 + 54 * Hash(i * 7 + seed)) * part, sway = 24 * (Hash(i + seed * 3) - .4f) * part;
                Fill(c, P($"{x - wide * .8f},{6 * part} {x - wide},{-high * .3f} {x - wide * .3f + sway * .3f},{-high * .66f} {x + sway},{-high}! ")
                    + P($"{x + wide * .6f + sway * .4f},{-high * .56f} {x + wide},{-high * .22f} {x + wide * .8f},{6 * part}"), Hex(tone).A(.94f));
            }
        // What burns shows below them.
        using var fade = Gradient(0, -34, 0, 4, SKColors.White, SKColors.White.A(0));
        using var foot = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstIn };
        c.DrawPaint(foot);
        c.Restore();
    }
}
