namespace Songfeng.Art.Portraits;

static class Beards
{
    static readonly Dictionary<string, Action<Beard>> styles = new()
    {
        ["shaven"] = b => b.Shadow(.13f),
        ["stubble"] = Stubble,
        ["moustache"] = b => b.Moustache("243,292 226,297 212,309", "250,292 270,297 288,310", 6.2f),
        ["whiskers"] = Whiskers,
        ["walrus"] = Walrus,
        ["eight"] = b =>
        {
            b.Moustache("243,291 226,296 210,306 200,304", "250,291 272,296 290,307 301,304", 5.2f);
            b.Hairs("239,325 239,340 244,360", "257,325 258,340 249,363", 9, 3, 4, 8);
        },
        ["goatee"] = b =>
        {
            b.Moustache("243,292 226,298 213,311", "250,292 270,298 288,312", 5.2f);
            b.Chin("230,328! 246,326 266,328! 272,346 262,376 246,410! 234,380 226,346",
                "231,330 230,360 244,409", "267,330 268,362 248,411", 34);
        },
        ["boxed"] = Boxed,
        ["chops"] = Chops,
        ["full"] = Full,
        ["curly"] = Curly,
        ["long"] = b =>
        {
            b.Chin("212,326! 230,324 246,328 264,324 288,326! 292,356 282,404 262,440 246,470! 230,438 216,400 206,352",
                "213,328 208,390 243,469", "287,328 292,392 249,471", 56);
            b.Moustache("244,290 224,297 206,318 200,352 204,386", "250,290 274,297 294,320 302,354 298,390", 7);
        },
        ["five"] = b =>
        {
            b.Chin("226,326! 246,325 270,326! 268,360 262,420 248,478! 238,420 228,360",
                "228,328 234,400 246,476", "268,328 264,400 250,478", 34);
            b.Moustache("244,290 222,298 204,322 198,366 206,416", "250,290 276,298 298,322 306,368 298,420", 6);
            b.Hairs("183,288 186,340 198,404", "194,300 198,350 204,416", 12, 6, 3, 12);
            b.Hairs("328,286 326,340 312,404", "316,304 314,350 306,416", 12, 8, 3, 12);
        },
    };

    public static IEnumerable<string> Styles => styles.Keys;

    public static bool Knows(PartName part) => !part.Woman && styles.ContainsKey(part.Style);

    public static void Paint(SKCanvas c, PartName part) => styles[part.Style](new(c, Tones.Hair(0, part.Age)));

    static void Stubble(Beard b)
    {
        b.Shadow(.2f);
        using var builder = new SKPathBuilder();
        for (int i = 0; i < 210; i++)
        {
            float t = Hash(i * 3), x = 198 + t * 118, y = 296 + Hash(i * 5 + 2) * 50 - Math.Abs(t - .42f) * 36;
            if (x is > 214 and < 278 && y is > 296 and < 316)
                continue;
            builder.MoveTo(x, y);
            builder.LineTo(x + .8f, y + 2.6f);
        }
        using var dots = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 1, Color = b.Ink.Dark.A(.45f) };
        b.Canvas.DrawPath(dots, paint);
    }

    static void Whiskers(Beard b)
    {
        b.Moustache("243,293 224,298 206,312 196,332", "250,293 274,298 294,314 304,336", 3.2f);
        b.Hairs("238,326 236,342 240,372", "258,326 260,342 252,376", 7, 4, 2.2f, 18);
    }

    static void Walrus(Beard b)
    {
        Fill(b.Canvas, "246,288 222,292 202,308 204,324 224,316 246,309 272,316 294,326 297,310 274,292", b.Ink.Body.A(.92f), 1);
        b.Hairs("244,289 222,296 202,322", "245,304 232,312 214,324", 20, 5, 2.8f, 6);
        b.Hairs("249,289 276,296 298,324", "248,304 264,312 284,326", 20, 7, 2.8f, 6);
    }

    static void Boxed(Beard b)
    {
        b.Around("183,272! 190,300 206,318 222,322 246,320 272,322 296,316 324,288 337,262! 334,304 312,346 284,372 250,378 216,368 194,336 184,304",
            "184,276 194,326 226,368", "222,322 228,346 246,376", "272,322 274,346 252,376", "335,268 318,330 278,370", .8f, 2.2f);
        b.Moustache("244,292 228,295 214,306 208,322", "249,292 270,295 286,306 292,324", 5.6f);
    }

    static void Chops(Beard b)
    {
        Fill(b.Canvas, "180,240! 188,276 202,300 206,312 196,316 186,296 180,268", b.Ink.Body.A(.55f), 3);
        Fill(b.Canvas, "341,236! 330,274 310,302 300,314 314,320 332,292 342,262", b.Ink.Body.A(.55f), 3);
        b.Hairs("179,232 181,276 192,318", "187,250 198,284 214,312", 26, 3, 2.4f, 26);
        b.Hairs("343,226 338,280 316,326", "334,250 320,284 292,312", 28, 5, 2.4f, 26);
    }

    static void Full(Beard b)
    {
        b.Around("181,266! 190,288 206,300 226,296 246,290 268,296 290,300 320,284 339,254! 339,306 316,352 286,386 250,400 216,384 190,344 180,300",
            "183,270 190,334 228,390", "222,296 224,346 246,398", "272,296 276,346 254,398", "338,260 324,336 276,390", .92f, 2.8f);
        b.Moustache("245,292 228,295 214,308 208,322", "249,292 270,295 286,307 292,322", 7.2f);
        Line(b.Canvas, "236,326 246,332 258,326", 5, b.Ink.Body, .3f, .3f);
    }

    static void Curly(Beard b)
    {
        using var mouth = Sp("218,304 246,300 276,303 270,318 246,323 226,319", closed: true);
        b.Canvas.Save();
        b.Canvas.ClipPath(mouth, SKClipOperation.Difference, antialias: true);
        Fill(b.Canvas, "180,258! 192,290 222,294 246,289 272,294 318,286 341,248! 344,306 322,356 288,388 248,398 210,386 184,346 176,300",
            b.Ink.Body.A(.94f), 2);
        using var curl = Sp("-7,2 -4,-6 4,-6 7,1 2,6");
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round };
        for (int i = 0; i < 130; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * (.03f + .94f * Hash(i * 3)));
            float r = .5f + .52f * MathF.Sqrt(Hash(i * 5 + 1));
            b.Canvas.Save();
            b.Canvas.Translate(259 + cos * 80 * r, 286 + sin * 108 * r);
            b.Canvas.RotateDegrees(360 * Hash(i));
            b.Canvas.Scale(.7f + .5f * Hash(i * 7));
            paint.StrokeWidth = i % 3 == 0 ? 1.8f : 4.4f;
            paint.Color = i % 3 == 0 ? Mix(b.Ink.Body, b.Ink.Light, .4f) : b.Ink.Body;
            b.Canvas.DrawPath(curl, paint);
            b.Canvas.Restore();
        }
        b.Canvas.Restore();
        b.Moustache("245,291 226,293 208,304 196,298", "249,291 272,293 294,305 306,298", 8);
    }
}

/// <summary>One beard while it is painted.</summary>
sealed class Beard(SKCanvas canvas, HairInk ink)
{
    readonly SKColor[] tones = [ink.Body.A(.94f), Mix(ink.Body, ink.Light, .5f).A(.9f), Mix(ink.Body, ink.Dark, .6f).A(.92f)];

    public SKCanvas Canvas => canvas;

    public HairInk Ink => ink;

    public void Shadow(float strength) =>
        Fill(canvas, "190,290 216,304 228,293 266,293 290,304 326,286 314,322 270,356 232,356 204,330", Hex("#4A4648").A(strength), 7);

    public void Moustache(string left, string right, float width)
    {
        Line(canvas, left, width, ink.Body, .35f, .6f, 3, .6f);
        Line(canvas, right, width * 1.06f, ink.Body, .35f, .6f, 4, .6f);
        Line(canvas, left, width * .25f, ink.Light.A(.5f), .4f, .6f, 5, .8f);
        Line(canvas, right, width * .25f, ink.Light.A(.5f), .4f, .6f, 6, .8f);
    }

    public void Hairs(string from, string to, int count, int seed, float width, float loose) =>
        Strokes.Strands(canvas, tones, from, to, count, seed, width, loose);

    /// <summary>A soft body that grows out of the skin, then hairs down to the tip.</summary>
    public void Chin(string shape, string from, string to, int count)
    {
        Fill(canvas, shape, ink.Body.A(.7f), 3);
        Hairs(from, to, count, 4, 3.2f, 16);
    }

    /// <summary>From ear to ear round a free mouth; the four guides run from the cheeks down to the chin.</summary>
    public void Around(string shape, string left, string innerLeft, string innerRight, string right, float strength, float width)
    {
        using var mouth = Sp("218,304 246,300 276,303 270,318 246,323 226,319", closed: true);
        canvas.Save();
        canvas.ClipPath(mouth, SKClipOperation.Difference, antialias: true);
        Fill(canvas, shape, ink.Body.A(strength), 1.8f);
        Hairs(left, innerLeft, 34, 3, width, 12);
        Hairs(innerLeft, innerRight, 26, 7, width, 12);
        Hairs(innerRight, right, 38, 5, width, 12);
        canvas.Restore();
    }
}
