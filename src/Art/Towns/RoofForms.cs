using System.Globalization;
using Songfeng.Art.Fronts;
using Songfeng.Art.Scenery;

namespace Songfeng.Art.Towns;

/// <summary>
/// How roofs look where they aren't like everybody's. Each reaches the height of a usual one in the middle: cats, chimneys and upper floors stand on it.
/// </summary>
static partial class RoofForms
{
    static readonly SKColor snow = Hex("#FBFAF4");

    /// <summary>A boat that goes out no more, with its keel up.</summary>
    public static void Hull(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Cover(c, w, y, h, "0,-6 36,-3 58,10 71,42! 58,76 43,100! 0,103", tile, seed, () =>
        {
            Line(c, Both(w, y, h, "0,14 36,17 56,25 71,42"), h * .15f, c.Told.Manner.Trim, .02f, .02f, seed, .2f);
            foreach (string seam in (string[])["0,35 36,38 56,38 71,42", "0,56 36,58 56,52 71,42", "0,78 36,79 56,65 71,42"])
                Line(c, Both(w, y, h, seam), 2, InkC.A(.6f), .05f, .05f, seed, .3f);
        });
        float keel = w * .43f;
        foreach (int side in (int[])[-1, 1])
            Line(c, [side * w * .71f, y - h * .38f, side * w * .59f, y - h * .76f, side * keel, y - h], Thick(h, .085f), Mix(tile, InkC, .55f), .1f, .1f, seed);
        if (!c.HasSnowed)
            Beam(c, -keel, y - h * 1.03f, keel, y - h * 1.03f, Thick(h, .12f), Mix(tile, Wood, .5f));
    }

    /// <summary>Of leather, with a horn at each end, sewn all around.</summary>
    public static void Saddle(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        const string ridge = "0,101 24,110 42,142";
        Cover(c, w, y, h, "0,-6 36,-3 62,16! 50,50 42,142! 24,110 0,101", tile, seed, () =>
        {
            foreach (int side in (int[])[-1, 1]) // the flap hangs over the seat
                Line(c, [side * w * .42f, y - h * 1.3f, side * w * .3f, y - h * .7f, side * w * .36f, y + 2], 2.4f, InkC.A(.6f), .05f, .1f, seed);
            Stitch(c, Both(w, y, h, "0,6 34,9 57,24"));
            Stitch(c, Both(w, y, h, "0,91 22,99 38,126"));
        });
        if (c.HasSnowed)
            return;
        Line(c, Both(w, y, h, ridge), 5, InkC, .1f, .1f);
        foreach (int side in (int[])[-1, 1])
            Spot(c, side * w * .42f, y - h * 1.44f, Thick(w, .016f), Mix(tile, InkC, .55f));
    }

    /// <summary>Between white walls that climb in steps, so that no fire gets over them.</summary>
    public static void Stepped(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Tiles(c, w * .94f, y, h, tile, seed);
        const int Steps = 3;
        float step = w * .085f;
        foreach (int side in (int[])[-1, 1])
            for (int i = Steps - 1; i >= 0; i--) // the highest stands nearest to the ridge
            {
                float inner = side * (w * .56f - (i + 1) * step), outer = side * (w * .56f - i * step), top = y - h * (.34f + .4f * i);
                Box(c, MathF.Min(inner, outer), top, MathF.Max(inner, outer), y + 4 - i * 3, c.Told.Manner.Wall ?? Pigments.Wall, 1.8f);
                Line(c, [inner - side * 2, top, (inner + outer) / 2, top, outer + side * 5, top - 1.5f, outer + side * 8, top - 6], 6.5f, InkC, .02f, .2f);
                Line(c, [inner, top - 2.6f, outer + side * 4, top - 3], 2, c.HasSnowed ? snow : Mix(tile, SKColors.White, .35f), .05f, .2f);
            }
    }

    /// <summary>Flat, behind a wall with gaps for those who keep watch.</summary>
    public static void Battlements(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        float top = y - h * .96f, half = w * .54f, tooth = h * .24f;
        int count = Math.Max(3, (int)(w / 26)) | 1;
        string teeth = string.Concat(Enumerable.Range(0, count).Select(i => i % 2 == 0 ? top - tooth : top).Select((edge, i) =>
            P($"{half * (2f * i / count - 1)},{edge}! {half * (2f * (i + 1) / count - 1)},{edge}! ")));
        using var wall = Sp(teeth + P($"{half},{y + 3}! {-half},{y + 3}!"), closed: true);
        Cover(c, wall, w, y, h, tile, seed, () => Courses(c, -half, half, top - tooth, y + 3, Math.Max(7, h * .2f), tile));
        Box(c, -half - 5, y - 3, half + 5, y + 5, Mix(tile, InkC, .3f), 2);
    }

    /// <summary>Of mud, flat, with the ends of its beams looking out.</summary>
    public static void Flat(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Cover(c, w, y, h, "0,-5! 54,-5! 53,90 50,116! 46,116! 44,97! 0,94", tile, seed, () =>
        {
            for (int i = 0; i < 9; i++) // dry, it cracks
            {
                float x = w * (.11f * i - .54f), up = .4f + .3f * Hash(i);
                Line(c, [x, y - h * up, x + w * .08f, y - h * (up - .02f)], 1.7f, InkC.A(.25f), .2f, .5f, i);
            }
            Line(c, [-w * .54f, y - h * .8f, w * .54f, y - h * .8f], h * .08f, c.Told.Manner.Trim, .02f, .02f, seed);
        });
        int beams = Math.Max(4, (int)(w / 30));
        for (int i = 0; i < beams; i++)
        {
            float x = w * .54f * ((i + .5f) * 2 / beams - 1);
            Spot(c, x, y - h * .16f, Thick(h, .075f), InkC);
            Spot(c, x, y - h * .16f, Thick(h, .075f) * .66f, Hex("#B98A5A"));
        }
    }

    /// <summary>Nobody mows them.</summary>
    public static void Overgrown(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Tiles(c, w, y, h, tile, seed);
        if (c.HasSnowed)
            return;
        var grass = c.Turned(c.Told.Manner.Trim, .2f);
        for (int i = 0; i < w / 5; i++)
        {
            // Most of it along the ridge, some where the tiles are broken.
            float down = i % 3 == 0 ? .1f + .66f * Hash(i * 7) : 0, x = (Hash(i * 5 + seed) * 2 - 1) * w * (.33f + .16f * down), foot = y - h * (1 - down),
                size = MathF.Min(1, h / 60) * (down == 0 ? 1.15f : .8f);
            Oval(c, x, foot + 2, 9 * size, 4 * size, grass.A(.75f), 1.5f);
            for (int blade = -1; blade < 2; blade++)
                Line(c, [x + blade * 3, foot + 2, x + blade * 5 * size + 3 * Wind.Lean(c, i), foot - (9 + 9 * Hash(i + blade + 2)) * size], 3 * size,
                    Mix(grass, InkC, .12f + .25f * Hash(i)), 0, .6f, i);
            if (i % 6 == 1)
                Spot(c, x + 3, foot - 13 * size, 2.4f * size, i % 4 == 1 ? Cream : Hex("#D9A441"));
        }
    }

    /// <summary>They have halved everything, and each half has its own colour.</summary>
    public static void Halved(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        foreach (var (left, right, colour) in ((float, float, SKColor)[])[(-w, 0, tile), (0, w, c.Told.Manner.Trim)])
        {
            c.Save();
            c.ClipRect(new(left, y - h * 2, right, y + h));
            Tiles(c, w, y, h, colour, seed);
            c.Restore();
        }
        if (!c.HasSnowed)
            Line(c, [0, y - h - 3, 0, y + 4], 3, InkC, 0, 0);
    }

    /// <summary>Whoever has money shows it along every edge.</summary>
    public static void Edged(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Tiles(c, w, y, h, tile, seed);
        var gold = c.Told.Manner.Trim;
        float lift = w * .05f + 4;
        Line(c, [-w * .61f, y - lift - 1, -w * .36f, y, 0, y + 2, w * .36f, y, w * .61f, y - lift - 1], 4, gold, .05f, .05f);
        if (c.HasSnowed)
            return;
        Line(c, [-w * .32f, y - h - 2, 0, y - h, w * .32f, y - h - 2], 3, gold, .05f, .05f);
        float coin = Thick(h, .13f);
        At(c, 0, y - h - coin * .8f, coin / 10, () =>
        {
            Spot(c, 0, 0, 12, InkC);
            Spot(c, 0, 0, 9.6f, gold);
            Fill(c, "-3.4,-3.4! 3.4,-3.4! 3.4,3.4! -3.4,3.4!", InkC);
        });
    }

    /// <summary>Boards, and stones on them against the wind.</summary>
    public static void Boards(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        float[] battens = [.7f, .28f];
        Cover(c, w, y, h, "0,-6 60,-2! 42,94! 0,100", tile, seed, () =>
        {
            int boards = (int)(w / 11);
            for (int i = 1; i < boards; i++)
                Line(c, [w * .42f * (i * 2f / boards - 1), y - h, w * .6f * (i * 2f / boards - 1), y + 4], 1.9f, InkC.A(.55f), 0, 0, i, .3f);
            foreach (float up in battens)
                Line(c, [-w * .6f, y - h * up, w * .6f, y - h * up], h * .09f, Mix(tile, InkC, .38f), 0, 0);
        });
        float stone = Thick(h, .1f);
        for (int i = 0; i < 7; i++)
        {
            float x = (i - 3) * w * .125f, at = y - h * battens[i % 2] - stone * .5f;
            Oval(c, x, at, stone * 1.2f, stone * .8f, InkC);
            Oval(c, x, at, stone * .95f, stone * .58f, c.HasSnowed ? snow : Hex("#B7AF9E"));
        }
    }

    /// <summary>Mats over hoops, as on the boats of the river.</summary>
    public static void Awning(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Cover(c, w, y, h, "0,-5! 58,-5! 57,50 46,92 30,100! 0,104", tile, seed, () =>
        {
            for (int row = 0; row < 6; row++)
                for (float x = -w * .58f + row % 2 * 6; x < w * .58f; x += 12)
                    Line(c, [x, y - h * (row + .4f) / 6, x + 7, y - h * (row + .4f) / 6 + 3], 1.7f, Mix(tile, SKColors.White, .3f).A(.6f), .1f, .1f, row);
        });
        foreach (float hoop in (float[])[-.5f, -.18f, .18f, .5f])
            Line(c, [w * hoop, y + 4, w * hoop * .97f, y - h * .55f, w * hoop * .72f, y - h * 1.02f], Thick(h, .07f), c.Told.Manner.Trim, 0, .1f, seed);
    }

    /// <summary>So far it reaches to each side of the middle.</summary>
    public const float StrawEaves = .62f;

    public static void PlainStraw(SKCanvas c, float w, float y, float h, SKColor tile, int seed) => StreetThings.StrawRoof(c, w * StrawEaves, y, h, tile);

    /// <summary>Thick straw, held by crossed sticks along the ridge.</summary>
    public static void Straw(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        PlainStraw(c, w, y, h, tile, seed);
        if (c.HasSnowed)
            return;
        float size = h * .17f;
        for (int i = -2; i < 3; i++)
            foreach (int lean in (int[])[-1, 1])
                Line(c, [i * w * .14f - lean * size, y - h + size * .9f, i * w * .14f + lean * size * .9f, y - h - size], Thick(h, .06f),
                    Mix(Wood, InkC, .2f), 0, 0, i + 3);
    }

    /// <summary>Rows of stones or bricks.</summary>
    public static void Courses(SKCanvas c, float left, float right, float top, float foot, float high, SKColor stone)
    {
        var seam = Mix(stone, InkC, .62f).A(.62f);
        int row = 0;
        for (float y = top + high; y < foot; y += high, row++)
        {
            Line(c, [left, y, right, y], 1.7f, seam, 0, 0, row);
            for (float x = left + high * (row % 2 == 0 ? 1 : 2); x < right; x += high * 2)
                Line(c, [x, y - high, x, y], 1.6f, seam, 0, 0, row);
        }
    }

    /// <summary>A part of a roof that stays visible on the small houses far away.</summary>
    static float Thick(float whole, float share) => MathF.Max(2.6f, whole * share);

    /// <summary>
    /// Points from the middle outwards, in hundredths of the width and, above the eaves, of the height; the left side is the same. Those of a body
    /// come back to the middle at the ridge.
    /// </summary>
    static string Both(float w, float y, float h, string right, bool isBody = false)
    {
        var points = right.Split(' ').Select(point => (At: point.TrimEnd('!').Split(','), End: point[^1] == '!' ? "! " : " "))
            .Select(point => (X: Number(point.At[0]) * w / 100, Y: y - Number(point.At[1]) * h / 100, point.End)).ToList();
        var left = Enumerable.Reverse(points).Where(static point => point.X > 0).Select(static point => point with { X = -point.X });
        return string.Concat((isBody ? points.Concat(left) : left.Concat(points)).Select(static point => P($"{point.X},{point.Y}{point.End}")));
    }

    /// <summary>The same where one side isn't like the other.</summary>
    static string Whole(float w, float y, float h, string points) => string.Concat(points.Split(' ').Select(point =>
    {
        string[] at = point.TrimEnd('!').Split(',');
        return P($"{Number(at[0]) * w / 100},{y - Number(at[1]) * h / 100}{(point[^1] == '!' ? "! " : " ")}");
    }));

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    static void Cover(SKCanvas c, float w, float y, float h, string right, SKColor colour, int seed, Action details)
    {
        using var roof = Sp(Both(w, y, h, right, isBody: true), closed: true);
        Cover(c, roof, w, y, h, colour, seed, details);
    }

    /// <summary>A washed body, what is to be seen on it, and its contour. In the snow a blanket lies on it.</summary>
    static void Cover(SKCanvas c, SKPath roof, float w, float y, float h, SKColor colour, int seed, Action details)
    {
        Wash(c, roof, colour, .45f, 6, .3f, seed);
        c.Save();
        c.ClipPath(roof, SKClipOperation.Intersect, antialias: true);
        details();
        using (var light = Gradient(0, y - h, 0, y + 4, SKColors.White.A(.2f), SKColors.Black.A(.2f)))
        using (var paint = new SKPaint { Shader = light })
            c.DrawPath(roof, paint);
        if (c.HasSnowed)
            Blanket(c, w, y, h, seed);
        c.Restore();
        Outline(c, roof, 2.6f, InkC, seed, .5f);
    }

    /// <summary>It ends above the eaves, here higher and there lower.</summary>
    static void Blanket(SKCanvas c, float w, float y, float h, int seed)
    {
        const int Bends = 13;
        string ragged = string.Concat(Enumerable.Range(0, Bends + 1).Select(i =>
            P($"{w * .75f * (i * 2f / Bends - 1)},{y - h * (BareInTown + .13f * Hash(seed + i * 3))} ")));
        using var blanket = Sp(P($"{-w},{y - h * 2}! {-w},{y - h * .3f}! ") + ragged + P($"{w},{y - h * .3f}! {w},{y - h * 2}!"), closed: true);
        Fill(c, blanket, snow);
        using (var shade = Gradient(0, y - h, 0, y, Hex("#FFFFFF").A(0), Hex("#8FA6B8").A(.62f)))
        using (var paint = new SKPaint { Shader = shade })
            c.DrawPath(blanket, paint);
        Line(c, ragged, 2, InkC.A(.6f), .05f, .05f, seed);
    }

    static void Stitch(SKCanvas c, string along)
    {
        using var seam = Sp(along);
        using var dashes = SKPathEffect.CreateDash([7, 5], 0);
        using var thread = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2.4f, StrokeCap = SKStrokeCap.Round, Color = c.Told.Manner.Trim, PathEffect = dashes,
        };
        c.DrawPath(seam, thread);
    }
}
