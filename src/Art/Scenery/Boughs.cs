using System.Globalization;

namespace Songfeng.Art.Scenery;

/// <summary>
/// An old plum tree that carries what a school can learn: "boughs_" and for each bough "x-y-x-y-state", from where to where.
/// State 0 is bare, 1 has buds, 2 opens, 3 is in full bloom. The trunk stands at x 18.
/// </summary>
sealed class Boughs : IPictureFamily
{
    readonly record struct Bough(float X0, float Y0, float X1, float Y1, int State);

    static readonly SKColor petal = Hex("#F2C4BD"), deep = Hex("#D98C84"), heart = Hex("#F6E3A8");

    public IEnumerable<string> Names => ["boughs_0-60-150-40-3_0-200-150-210-2_150-40-300-90-1"];

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(0, 0, 20, AnySize: true);

    static Bough[]? Parse(string name)
    {
        var words = name.Split('_');
        var boughs = new Bough[words.Length - 1];
        for (int i = 1; i < words.Length; i++)
        {
            var n = words[i].Split('-').Select(w => int.TryParse(w, CultureInfo.InvariantCulture, out int value) ? value : -1).ToArray();
            if (n.Length != 5 || n.Any(value => value < 0))
                return null;
            boughs[i - 1] = new(n[0], n[1], n[2], n[3], n[4]);
        }
        return boughs.Length > 0 ? boughs : null;
    }

    public void Paint(SKCanvas c, string name, float width, float height)
    {
        var boughs = Parse(name)!;
        for (int i = 0; i < 5; i++)
            Land.Mist(c, width * (.2f + .17f * i), height * Hash(i + 3), 240, 70, Hex("#D9C7A0"), .3f, 40);
        Spot(c, width * .88f, height * .13f, 62, Hex("#F3E2BC").A(.9f), 2);
        Spot(c, width * .88f, height * .13f, 84, Hex("#F0DDB2").A(.45f), 24);
        Mountains.Mountain(c, width * .3f, width + 20, height + 26, P($"{width * .48f},90,130 {width * .72f},170,160 {width * .93f},120,140"),
            Hex("#93A9A4"), Hex("#DDD0AA"), .36f, 6, 1.6f, .8f);
        for (int i = 0; i < 34; i++) // petals that have fallen
            Line(c, [width * Hash(i * 3), height * (.3f + .7f * Hash(i * 7 + 1)), width * Hash(i * 3) + 8, height * (.3f + .7f * Hash(i * 7 + 1)) - 4],
                6, (i % 3 == 0 ? deep : petal).A(.75f), .4f, .5f, i);
        Trunk(c, boughs.Min(b => b.Y1), height);
        foreach (var bough in boughs.OrderBy(b => b.State))
        {
            using var line = Way(bough);
            int seed = (int)(bough.X1 * 3 + bough.Y1);
            float thick = Math.Max(5.5f, 21 - bough.X1 / width * 17);
            if (bough.State == 0)
            {
                Stroke(c, line, thick * .62f, Mix(Bark, Hex("#CDBB95"), .5f).A(.8f), seed);
                continue;
            }
            Stroke(c, line, thick, Mix(InkC, Wood, .34f), seed);
            Stroke(c, line, thick * .3f, Bark.A(.5f), seed + 1);
            Twigs(c, line, bough.State, seed);
        }
    }

    static void Stroke(SKCanvas c, SKPath line, float width, SKColor colour, int seed) => Line(c, line, width, colour, .02f, .4f, seed, 1.2f);

    static SKPath Way(Bough b)
    {
        float dx = b.X1 - b.X0, bend = 9 * (Hash((int)(b.X1 + b.Y1)) - .5f);
        return dx > 20
            ? Curve(b.X0, b.Y0, b.X0 + dx * .3f, b.Y0 + (b.Y1 - b.Y0) * .12f + bend, b.X0 + dx * .62f, b.Y1 - (b.Y1 - b.Y0) * .14f - bend, b.X1, b.Y1)
            : Curve(b.X0, b.Y0, b.X0 + 12 + bend, (b.Y0 + b.Y1) / 2, b.X1, b.Y1);
    }

    static void Trunk(SKCanvas c, float top, float height)
    {
        string line = P($"16,{height + 16} 30,{height * .8f} 8,{height * .6f} 26,{height * .42f} 10,{height * .25f} 20,{top - 34}");
        Line(c, line, 58, Mix(InkC, Wood, .28f), 0, .75f, 3, 3);
        for (int i = 0; i < 3; i++)
            Line(c, P(
                $"{2 + i * 12},{height + 16} {20 + i * 9},{height * .8f} {0 + i * 8},{height * .6f} {20 + i * 5},{height * .42f} {6 + i * 4},{height * .25f}"),
                4.6f, Bark.A(.5f), .1f, .6f, i, 3);
        Oval(c, 60, height + 6, 190, 30, Hex("#A9B183").A(.75f), 9);
        Land.Rock(c, 116, height - 2, .6f, 4);
        for (int i = 0; i < 22; i++)
            Line(c, [-30 + i * 11, height, -29 + i * 11 + (i % 3 - 1) * 3, height - 12, -30 + i * 11 + (i % 3 - 1) * 8, height - 20 - 10 * Hash(i)],
                2.8f, Hex("#5F7A52").A(.8f), 0, .6f, i);
        foreach (float y in (float[])[.74f, .5f, .33f])
            Oval(c, 18, height * y, 7, 12, InkC.A(.8f));
    }

    static void Twigs(SKCanvas c, SKPath line, int state, int seed)
    {
        using var measure = new SKPathMeasure(line, forceClosed: false);
        int many = Math.Max(4, (int)(measure.Length / (state == 3 ? 15 : 26)));
        for (int i = 0; i < many; i++)
        {
            float t = .04f + .94f * i / many, side = i % 2 == 0 ? -1 : 1, length = 26 + 20 * Hash(seed + i * 3); // beyond the tags
            measure.GetPositionAndTangent(measure.Length * t, out var at, out var along);
            float x = at.X + (along.X * .7f - along.Y * side) * length, y = at.Y + (along.Y * .7f + along.X * side) * length;
            Line(c, [at.X, at.Y, (at.X + x) / 2 + 2, (at.Y + y) / 2 - 2, x, y], 3.4f, InkC.A(.9f), .1f, .6f, i);
            if (state == 1)
                Spot(c, x, y, 3.6f, deep);
            else if (state == 2)
            {
                Spot(c, x, y, 4.2f, deep);
                if (i % 3 == 0)
                    Blossom(c, x - 6 * side, y + 3, 6, i + seed);
            }
            else
            {
                Blossom(c, x, y, 8 + 4 * Hash(i + seed), i + seed);
                if (i % 2 == 0)
                    Blossom(c, (at.X + x) / 2 + 5, (at.Y + y) / 2, 7, i + seed + 1);
            }
        }
    }

    static void Blossom(SKCanvas c, float x, float y, float r, int seed)
    {
        for (int ring = 0; ring < 2; ring++)
            for (int q = 0; q < 5; q++)
            {
                float turn = q * 1.257f + seed;
                Spot(c, x + MathF.Cos(turn) * r * .62f, y + MathF.Sin(turn) * r * .62f, r * (ring == 0 ? .58f : .46f), ring == 0 ? deep : petal);
            }
        Spot(c, x, y, r * .3f, heart);
        for (int q = 0; q < 5; q++)
            Spot(c, x + MathF.Cos(q * 1.257f + seed + .6f) * r * .42f, y + MathF.Sin(q * 1.257f + seed + .6f) * r * .42f, 1, Red);
    }
}
