using Songfeng.Art.Fronts;
using Songfeng.Art.People;
using Songfeng.Art.Portraits;

namespace Songfeng.Art.Scenery;

/// <summary>
/// A land where people come together: painted by day, then darkened as a whole, then lit. What is painted after
/// <see cref="Darken"/> shines.
/// </summary>
/// <param name="isDay">It never gets dark.</param>
/// <param name="seen">As in a story, if nothing is said.</param>
/// <param name="isGone">What people have come for is over, or still to come.</param>
sealed class Evening(SKCanvas c, bool isDay = false, PeopleSeen? seen = null, bool isGone = false)
{
    /// <summary>It goes on below the lower edge, for whoever stands in it: he sees it <see cref="Raised"/> higher.</summary>
    public const float W = 1920, H = 1080, Raised = 150, Low = H + Raised;

    static readonly Townsfolk people = new();

    readonly List<(string Name, float X, float Foot, float Width, float Lifted)> houses = [];

    public bool IsDay => isDay;

    public bool IsGone => isGone;

    /// <summary>The people of the game walk about here, between <see cref="Left"/> and <see cref="Right"/>: nobody else is painted on their ground.</summary>
    public bool IsWalkedOn => seen == PeopleSeen.Around;

    public const float Left = 400, Right = 1520;

    /// <summary>A place as one stands before it; its windows are lit when it gets dark.</summary>
    /// <param name="lifted">So high the water bears it; the lamps before it stay on the ground.</param>
    public void House(string name, float x, float foot, float width, float lifted = 0)
    {
        houses.Add((name, x, foot, width, lifted));
        Before(x, foot - lifted, width, () => FrontFamily.Pictures.Paint(c, "front_" + name, width, width * 320 / 600));
    }

    void Before(float x, float foot, float width, Action paint)
    {
        c.Save();
        c.Translate(x - width / 2, foot - width * 270 / 600);
        paint();
        c.Restore();
    }

    /// <summary>Somebody with his feet at (x, y), as tall as grown people are at that distance; the same number is always the same person.</summary>
    /// <param name="level">Where level ground would be at that distance, for whoever stands higher.</param>
    public void Person(string pose, int who, float x, float y, bool right = false, float? level = null)
    {
        float height = (seen ?? PeopleSeen.InStory).TallAt(level ?? y), width = height * Townsfolk.Width / Townsfolk.Height;
        const float broad = .3f; // so much of his height to each side
        (c as Survey)?.Animals.Add((c.TotalMatrix.MapRect(new(x - height * broad, y - height, x + height * broad, y)), "person"));
        c.Save();
        c.Translate(x, y);
        c.Scale(right ? -1 : 1, 1);
        c.Translate(-width / 2, -height * (1 - 14 / Townsfolk.Height));
        people.Paint(c, $"figure_{pose}_{RandomLook.Create(who, who % 2 == 0, 22 + who * 7 % 50)}", width, height);
        c.Restore();
    }

    /// <summary>What is drawn now stands in this light.</summary>
    public void In(string light, Action draw)
    {
        if (isDay)
        {
            draw();
            return;
        }
        using var filter = SKColorFilter.CreateBlendMode(Hex(light), SKBlendMode.Modulate);
        using var paint = new SKPaint { ColorFilter = filter };
        c.SaveLayer(paint);
        draw();
        c.Restore();
    }

    public void Darken(string above, string below)
    {
        if (isDay)
            return;
        using (var dusk = Gradient(0, 0, 0, H, Hex(above), Hex(below)))
        using (var paint = new SKPaint { Shader = dusk, BlendMode = SKBlendMode.Modulate })
            c.DrawRect(0, 0, W, Low, paint);
        Shine();
    }

    /// <summary>The windows of the houses that stand here so far.</summary>
    public void Shine(bool hasLamps = true)
    {
        if (isDay)
            return;
        foreach (var (name, x, foot, width, lifted) in houses)
        {
            string front = "front_" + name;
            IReadOnlyList<SKRect> things = [];
            Before(x, foot - lifted, width, () =>
            {
                c.Scale(width / 600);
                things = FrontFamily.ShineInside(c, front);
            });
            if (hasLamps && FrontFamily.HasLamps(front))
                Before(x, foot, width, () =>
                {
                    c.Scale(width / 600);
                    FrontFamily.LightLamps(c, front, things);
                });
        }
    }

    /// <summary>Gives what lies around a flame its colours back.</summary>
    public void Light(float x, float y, float r, string colour = "#86601A", float flat = 1)
    {
        if (isDay)
            return;
        c.Save();
        c.Translate(x, y);
        c.Scale(1, flat);
        using (var shade = SKShader.CreateRadialGradient(default, r, [Hex(colour), Hex(colour).A(.45f), Hex(colour).A(0)], [0, .4f, 1], SKShaderTileMode.Clamp))
        using (var glow = new SKPaint { Shader = shade, BlendMode = SKBlendMode.ColorDodge })
            c.DrawCircle(0, 0, r, glow);
        c.Restore();
    }

    /// <summary>Of one that has burnt down there are the logs and some smoke.</summary>
    public void Fire(float x, float y, float s)
    {
        if (!isGone)
            Light(x, y - 20 * s, 230 * s, flat: .62f);
        At(c, x, y, s, () =>
        {
            foreach (string log in (string[])["-34,4 30,-6", "-28,-8 34,6"])
                Beam(c, log, 12, 7, Hex(isGone ? "#3A3634" : "#8A4A2C"), 0, 0);
            if (isGone)
            {
                Smoke(c, 0, -14, Hex("#D5D8E0"));
                return;
            }
            Oval(c, 0, -22, 30, 34, Hex("#FF9A3C").A(.55f), 12);
            for (int i = 0; i < 9; i++)
                Line(c, [-22 + i * 5.5f, 0, -26 + i * 6.4f, -24 - 8 * Hash(i), -14 + i * 3.4f, -44 - 34 * Hash(i + 3) + Math.Abs(i - 4) * 6],
                    13, Mix(Hex("#E8642C"), Hex("#FFE09A"), Hash(i * 3)), .2f, .8f, i);
        });
    }

    public void Moon(float x, float y, float r, bool half = false)
    {
        if (isDay)
            return;
        var pale = Hex("#FDF3D4");
        Spot(c, x, y, r * 3.1f, pale.A(.2f), r * 1.2f);
        Spot(c, x, y, r * 1.5f, pale.A(.3f), r * .4f);
        if (half)
        {
            c.Save();
            c.RotateDegrees(-24, x, y);
            c.ClipRect(new(x - r * .06f, y - r, x + r, y + r), SKClipOperation.Intersect, antialias: true);
            Spot(c, x, y, r, pale, 1);
            c.Restore();
            return;
        }
        Spot(c, x, y, r, pale, 1);
        foreach (var (dx, dy, size) in ((float, float, float)[])[(-.3f, -.2f, .26f), (.2f, .26f, .34f), (.34f, -.34f, .18f)])
            Spot(c, x + dx * r, y + dy * r, size * r, Hex("#D8CBA4").A(.42f), r * .08f);
    }

    /// <summary>The river of stars from one point of the sky to another; the two who may meet tonight stand on its banks.</summary>
    public void MilkyWay(float x0, float y0, float x1, float y1, float wide)
    {
        if (isDay)
            return;
        float dx = x1 - x0, dy = y1 - y0;
        float length = MathF.Sqrt(dx * dx + dy * dy);
        for (int i = 0; i < 60; i++)
        {
            float t = i / 59f, off = (Hash(i * 3) - .5f) * wide * .5f;
            Spot(c, x0 + dx * t - dy / length * off, y0 + dy * t + dx / length * off, wide * (.3f + .3f * Hash(i)),
                Hex(i % 3 == 0 ? "#C9B6E8" : "#AFC4F6").A(.1f), wide * .24f);
        }
        for (int i = 0; i < 900; i++)
        {
            float t = Hash(i * 3 + 1), off = (Hash(i * 5) + Hash(i * 7) + Hash(i * 11) - 1.5f) * wide * .8f;
            Spot(c, x0 + dx * t - dy / length * off, y0 + dy * t + dx / length * off, .6f + 1.5f * Hash(i) * Hash(i + 9),
                Hex("#FFF8E2").A(.3f + .6f * Hash(i + 7)));
        }
    }

    /// <summary>Down to this height, most of them far above it.</summary>
    public void Stars(int count, float low)
    {
        if (isDay)
            return;
        for (int i = 0; i < count; i++)
            Spot(c, W * Hash(i * 3 + 1), 20 + low * Hash(i * 5 + 2) * MathF.Sqrt(Hash(i * 11)), 1 + 1.9f * Hash(i) * Hash(i + 9),
                Hex("#FFF8E2").A(.4f + .55f * Hash(i + 7)));
    }
}
