namespace Songfeng.Art.Scenery;

/// <summary>Trees stand on (x, y); at size 1 they are some 130 high.</summary>
public static class Trees
{
    public static void InBlossom(this SKCanvas c, Action paint) => c.Tell(c.Told with { IsBlossomTime = true }, paint);

    /// <summary>Leaves and grass that are painted meanwhile have turned.</summary>
    public static void InAutumn(this SKCanvas c, Action paint) => c.Tell(c.Told with { IsAutumn = true }, paint);

    /// <summary>A green as it is in the season of what is painted now; other colours stay.</summary>
    /// <param name="red">How far it is on its way from gold to red.</param>
    public static SKColor Turned(this SKCanvas c, SKColor green, float red = 0) =>
        c.Told.IsAutumn && green.Green >= green.Red ? Mix(green, Mix(Hex("#CFA75A"), Hex("#BE5A35"), red), .72f) : green;

    /// <summary>A fan of needles on a soft blot of green.</summary>
    public static void Needles(SKCanvas c, float x, float y, float r, int seed, SKColor g, float deg = 0) =>
        At(c, x, y, 1, () =>
        {
            Oval(c, 0, -r * .30f, r * .92f, r * .42f, g.A(.42f), r * .12f);
            const int Count = 22;
            using var needles = new SKPathBuilder();
            for (int i = 0; i < Count; i++)
            {
                float angle = MathF.PI * (1.02f + .96f * i / (Count - 1f)) + (Hash(seed + i) - .5f) * .14f,
                    length = r * (.82f + .3f * Hash(seed * 3 + i)), half = .035f * r,
                    nx = -MathF.Sin(angle) * half, ny = MathF.Cos(angle) * half;
                needles.AddPoly([new(nx, ny), new(MathF.Cos(angle) * length, MathF.Sin(angle) * length * .68f), new(-nx, -ny)], close: true);
            }
            using var path = needles.Detach();
            Fill(c, path, Mix(g, InkC, .45f).A(.92f));
            if (c.HasSnowed)
                Line(c, [-r * .72f, -r * .34f, -r * .3f, -r * .62f, r * .1f, -r * .66f, r * .74f, -r * .3f], r * .34f, Hex("#FBFAF4"), .35f, .35f, seed, 1.2f);
        }, 1, deg);

    public static void PineBranch(SKCanvas c, string line, float w, int n, float r, int seed, SKColor g)
    {
        using var branch = Sp(line);
        Line(c, branch, w, Mix(InkC, Wood, .25f), .05f, .7f, seed, 1.4f);
        Line(c, branch, w * .35f, Bark.A(.45f), .1f, .8f, seed + 2, 2.4f);
        using var measure = new SKPathMeasure(branch, forceClosed: false);
        for (int i = 0; i < n; i++)
        {
            float t = .18f + .82f * i / (n - 1f);
            measure.GetPositionAndTangent(measure.Length * t, out var q, out _);
            int h = seed * 17 + i * 7;
            float ox = (Hash(h) - .5f) * r * 1.5f, oy = -r * (.15f + .75f * Hash(h + 1)) * (i % 2 == 0 ? 1 : -.35f);
            Line(c, [q.X, q.Y, q.X + ox * .5f, q.Y + oy * .3f, q.X + ox, q.Y + oy + r * .1f], w * .28f + 1, InkC.A(.9f), .1f, .5f, h);
            Needles(c, q.X + ox, q.Y + oy, r * (.75f + .45f * Hash(h + 3)), h, Mix(g, Hex("#5F7B58"), Hash(h + 5) * .6f),
                (Hash(h + 4) - .5f) * 24);
        }
    }

    static readonly (float X, float Y, float R)[] pineCrown =
    [
        (-58, -62, 26), (-34, -68, 24), (-12, -66, 20), (60, -86, 27), (34, -92, 25), (12, -84, 20), (-44, -110, 24), (-20, -118, 24),
        (34, -132, 24), (8, -140, 26), (-10, -134, 20),
    ];

    /// <summary>The trunk and what is right above it, which nobody wants behind his head; the rest of the crown may be there.</summary>
    public static readonly SKRect Heart = new(-36, -120, 36, 0);

    public static void PineTree(SKCanvas c, float x, float y, float s, int seed = 1, SKColor? green = null) =>
        At(c, x, y, s, () =>
        {
            if (!LooseThings.IsThere(c, Heart))
                return;
            Fronts.Wind.Bend(c, x);
            Line(c, "0,0 -6,-40 8,-80 2,-128", 13, Mix(InkC, Wood, .3f), 0, .6f, seed, 1.5f);
            Line(c, "1,-4 -3,-40 9,-80", 3, Bark.A(.5f), .2f, .6f, seed, 1.5f);
            foreach (var branch in (string[])["-2,-52 -27,-54 -52,-66", "6,-78 30,-80 54,-88", "4,-104 -18,-106 -40,-112", "2,-120 16,-122 30,-136"])
                Line(c, branch, 5, InkC, .1f, .6f, seed);
            int i = 0;
            foreach (var (nx, ny, r) in pineCrown)
                Needles(c, nx, ny + 6, r, seed * 31 + i++, green ?? Pine);
        });

    /// <summary>Nothing hangs on one that is left out.</summary>
    public static bool HasTree(SKCanvas c, float x, float y, float s) =>
        LooseThings.IsThere(c, new(x + Heart.Left * s, y + Heart.Top * s, x + Heart.Right * s, y + Heart.Bottom * s));

    static readonly (float X, float Y, float R)[] leafCrown = [(-26, -70, 21), (24, -72, 22), (-2, -92, 25), (-14, -58, 14), (14, -56, 15)];

    public static void LeafTree(SKCanvas c, float x, float y, float s, SKColor leaf, int seed = 1, bool isEvergreen = false)
    {
        if (c.HasSnowed && !isEvergreen)
        {
            BareTree(c, x, y, s, seed);
            return;
        }
        leaf = !isEvergreen ? c.Turned(leaf, Hash(seed)) : c.HasSnowed ? Mix(leaf, SKColors.White, .4f) : leaf;
        At(c, x, y, s, () =>
        {
            if (!LooseThings.IsThere(c, Heart))
                return;
            Fronts.Wind.Bend(c, x);
            Line(c, "0,0 -3,-24 4,-50 0,-78", 8, Mix(InkC, Wood, .4f), 0, .6f, seed, 1);
            Line(c, "1,-38 -16,-56 -28,-68", 4, InkC, .1f, .6f);
            Line(c, "2,-44 18,-60 30,-70", 4, InkC, .1f, .6f);
            foreach (var (ox, oy, r) in leafCrown)
            {
                Oval(c, ox, oy, r, r * .74f, leaf.A(.5f), 3);
                for (int i = 0; i < 30; i++)
                {
                    float around = Hash(seed * 9 + i + (int)ox) * 6.283f, reach = MathF.Sqrt(Hash(seed * 5 + i * 3 + (int)oy)) * r,
                        lx = ox + MathF.Cos(around) * reach, ly = oy + MathF.Sin(around) * reach * .74f, turn = Hash(i * 7) * 3,
                        length = 5 + 3 * Hash(i), dx = MathF.Cos(turn) * length, dy = MathF.Sin(turn) * length;
                    var tone = Mix(leaf, ly < oy ? SKColors.White : InkC, .08f + .38f * Hash(i * 3 + seed));
                    Line(c, [lx, ly, lx + dx * .5f, ly + dy * .5f, lx + dx, ly + dy], 3.8f, tone.A(.9f), .4f, .5f, i);
                }
            }
        });
    }

    static readonly string[] limbs =
        ["1,-34 -16,-50 -30,-72 -40,-86", "2,-44 18,-58 30,-80 44,-92", "0,-60 -8,-82 -18,-100", "1,-68 10,-90 12,-114", "3,-52 24,-62 46,-64"];

    /// <summary>A leaf tree in winter: bare twigs with a little snow on them.</summary>
    public static void BareTree(SKCanvas c, float x, float y, float s, int seed = 1) =>
        At(c, x, y, s, () =>
        {
            if (!LooseThings.IsThere(c, Heart))
                return;
            Fronts.Wind.Bend(c, x);
            Line(c, "0,0 -3,-24 4,-50 0,-78", 8, Mix(InkC, Wood, .4f), 0, .6f, seed, 1);
            foreach (string points in limbs)
            {
                using var limb = Sp(points);
                Line(c, limb, 4.6f, Mix(InkC, Wood, .3f), .1f, .7f, seed, 1.5f);
                using var measure = new SKPathMeasure(limb, forceClosed: false);
                for (int i = 0; i < 5; i++)
                {
                    float t = .3f + .17f * i, side = Hash(seed * 7 + i + (int)measure.Length) < .5f ? -1 : 1, length = 24 - 14 * t + 8 * Hash(seed + i * 3);
                    measure.GetPositionAndTangent(measure.Length * t, out var from, out var along);
                    float dx = along.X * .8f - along.Y * .6f * side, dy = along.Y * .8f + along.X * .6f * side - .25f;
                    Line(c, [from.X, from.Y, from.X + dx * length * .5f, from.Y + dy * length * .5f, from.X + dx * length, from.Y + dy * length - 3],
                        2.2f, InkC.A(.9f), .1f, .7f, seed + i);
                }
                if (!c.HasSnowed)
                    continue;
                c.Save();
                c.Translate(0, -1.8f);
                Line(c, limb, 2.2f, Hex("#FBFAF4"), .3f, .6f, seed + 4, 1);
                c.Restore();
            }
        }, seed % 2 == 0 ? 1 : -1);

    public static void Bamboo(SKCanvas c, float x, float y, float s, int n = 4, int seed = 1) =>
        At(c, x, y, s, () =>
        {
            if (!LooseThings.IsThere(c, new(-n * 7.5f - 6, -130, n * 7.5f, 0)))
                return;
            Fronts.Wind.Bend(c, x);
            var green = Hex("#5E7F5A");
            using var joint = new SKPaint { IsAntialias = true, StrokeCap = SKStrokeCap.Butt };
            for (int k = 0; k < n; k++)
            {
                float foot = (k - n / 2f) * 15 + Hash(seed + k) * 8, lean = (Hash(seed * 3 + k) - .5f) * 26, h = 100 + 50 * Hash(seed * 5 + k);
                joint.Color = Mix(green, InkC, .15f + .25f * Hash(k));
                for (int j = 0; j < 6; j++)
                {
                    float from = j / 6f, to = (j + .92f) / 6f;
                    joint.StrokeWidth = 4.6f - from * 2.2f;
                    c.DrawLine(foot + lean * from * from, -h * from, foot + lean * to * to, -h * to, joint);
                }
                for (int j = 0; j < 16; j++)
                {
                    float t = .42f + .6f * Hash(k * 31 + j + seed), px = foot + lean * t * t, py = -h * t,
                        turn = (Hash(j * 3 + k) - .5f) * 2.6f + 1.4f, length = 15 + 12 * Hash(j + k),
                        dx = MathF.Cos(turn) * length, dy = MathF.Sin(turn) * length;
                    Line(c, [px, py, px + dx * .6f, py + dy * .45f, px + dx, py + dy * .9f], 4.6f,
                        Mix(green, InkC, .2f + .4f * Hash(j)).A(.88f), .45f, .6f, j);
                }
            }
        });

    /// <summary>In blossom for some weeks; then it has leaves, and in the snow bare twigs.</summary>
    public static void Peach(SKCanvas c, float x, float y, float s, int seed)
    {
        if (c.IsBlossomTime)
            Plum(c, x, y, s, seed, Hex("#E3A19C"));
        else
            LeafTree(c, x, y, s, Hex("#7E9A62"), seed);
    }

    /// <summary>A plum or peach in blossom.</summary>
    public static void Plum(SKCanvas c, float x, float y, float s, int seed, SKColor col) =>
        At(c, x, y, s, () =>
        {
            if (!LooseThings.IsThere(c, Heart))
                return;
            Fronts.Wind.Bend(c, x);
            Line(c, "0,0 -8,-26 8,-50 -2,-84", 9, InkC, 0, .6f, seed, 2);
            Line(c, "2,-34 24,-52 44,-56", 4.6f, InkC, .1f, .6f, 2, 1.5f);
            Line(c, "4,-52 -18,-70 -36,-72", 4.6f, InkC, .1f, .6f, 3, 1.5f);
            Line(c, "0,-70 16,-88 22,-104", 3.6f, InkC, .1f, .6f, 4, 1);
            for (int i = 0; i < 26; i++)
            {
                float t = Hash(seed + i * 3);
                var (px, py) = (i % 4) switch
                {
                    0 => (4 + t * 42, -36 - t * 22),
                    1 => (2 - t * 38, -54 - t * 20),
                    2 => (t * 22, -70 - t * 34),
                    _ => (-2 + t * 6, -60 - t * 28),
                };
                px += (Hash(i * 7) - .5f) * 12;
                py += (Hash(i * 11) - .5f) * 12;
                float r = 3 + 2.4f * Hash(i);
                for (int q = 0; q < 5; q++)
                    Spot(c, px + MathF.Cos(q * 1.257f) * r * .6f, py + MathF.Sin(q * 1.257f) * r * .6f, r * .55f, col.A(.9f));
                Spot(c, px, py, r * .25f, Hex("#F3E2B8"));
            }
        });
}
