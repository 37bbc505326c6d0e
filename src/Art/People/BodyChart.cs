using Songfeng.Art.Portraits;

namespace Songfeng.Art.People;

/// <summary>Somebody in a plain inner robe, standing still for the chart of his meridians: "chart_" and the name of the look.</summary>
sealed class BodyChart : IPictureFamily
{
    public const float Width = 420, Height = 800;

    const float HeadScale = .42f, Shoulders = 205;

    static readonly SKColor linen = Hex("#F7F1E2"), fold = Hex("#8E8470");

    public IEnumerable<string> Names => [$"chart_{RandomLook.Create(3, woman: false, 30)}"];

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(Width, Height, 8);

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var look = Parse(name)!;
        canvas.Scale(width / Width, height / Height);
        canvas.Translate(Width / 2, 0);
        var face = PartName.Parse(look[PortraitLayer.Face].Sprite ?? "") ?? default;
        var skin = Tones.Skins[face.Tone].Light;
        Oval(canvas, 0, 782, 108, 13, InkC.A(.26f), 7);
        Heads.Paint(canvas, look, HeadScale, Shoulders, behind: true);
        foreach (int side in (int[])[-1, 1])
            At(canvas, 0, 0, 1, () =>
            {
                Shape(canvas, "22,742! 20,764 30,784! 74,784! 72,768 52,756 46,742!", skin);
                for (int toe = 0; toe < 3; toe++)
                    Line(canvas, [52 + toe * 7, 784, 53 + toe * 7, 775], 1.8f, InkC.A(.6f), 0, .5f, toe);
                Shape(canvas, "6,450! 10,600 16,746! 52,746! 58,600 66,450!", linen);
                Line(canvas, "26,560 30,640 32,736", 2.6f, fold.A(.7f), .3f, .5f);
                Line(canvas, "48,540 47,600 44,700", 2, fold.A(.5f), .4f, .6f, 4);
            }, side);
        foreach (int side in (int[])[-1, 1])
            At(canvas, 0, 0, 1, () =>
            {
                Shape(canvas, "144,452! 154,466 157,482 150,488 144,476!", skin);
                Shape(canvas, "120,442! 116,462 119,486 125,500 134,505 143,499 148,482 149,462 147,442!", skin);
                foreach (float finger in (float[])[126, 133, 140])
                    Line(canvas, [finger, 502, finger, 482], 1.8f, InkC.A(.55f), 0, .6f);
                Shape(canvas, "64,206! 94,218 108,262 126,344 150,448! 114,458! 92,372 76,300!", linen);
                Line(canvas, "84,268 100,340 122,428", 2.4f, fold.A(.6f), .3f, .6f);
            }, side);
        Shape(canvas, "-28,200! -72,208 -86,228 -74,300 -62,380 -68,440 -84,536! -30,548 30,548 84,536! 68,440 62,380 74,300 86,228 72,208 28,200!", linen);
        foreach (var line in (string[])["-50,300 -44,360 -52,420", "46,300 42,350 50,410", "-40,470 -46,500 -50,536", "36,470 44,505 46,538"])
            Line(canvas, line, 2.4f, fold.A(.6f), .3f, .6f, line.Length);
        Heads.Paint(canvas, look, HeadScale, Shoulders, behind: false);
        // Left over right, as worn.
        Beam(canvas, "-34,202 -12,238 10,262", 9, 6, Mix(linen, fold, .28f), .05f, .02f);
        Beam(canvas, "34,202 8,246 -30,316 -56,380", 10, 7, Mix(linen, fold, .2f), .05f, .1f);
        foreach (string tie in (string[])["-54,380 -60,398 -52,420", "-54,380 -44,394 -42,412"])
            Line(canvas, tie, 4.4f, InkC.A(.85f), .1f, .6f, tie.Length);
    }

    static void Shape(SKCanvas c, string points, SKColor colour)
    {
        using var shape = Sp(points, closed: true);
        Wash(c, shape, colour, .32f, 9, .3f);
        Outline(c, shape, 2.8f, InkC, 3, .55f);
    }

    static Look? Parse(string name) => name.Split('_', 2) is [_, var look] ? Look.Parse(look) : null;
}

/// <summary>
/// A meridian over such a chart: "channel_" and its points in their order, each "x-y-state": 0 closed, 1 on its way, 2 open.
/// Add 3 to the state of a point on the back: the line to it is dotted.
/// </summary>
sealed class Channel : IPictureFamily
{
    static readonly SKColor open = Palette.Indigo, closed = Hex("#8C9AA0"), glow = Hex("#7FB3D0");

    public IEnumerable<string> Names => ["channel_40-100-2_60-60-2_90-40-1_150-30-3"];

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(0, 0, 10, AnySize: true);

    public void Paint(SKCanvas c, string name, float width, float height)
    {
        var points = Parse(name)!;
        for (int i = 1; i < points.Length; i++)
        {
            var from = points[i - 1];
            var to = points[i];
            bool flows = from.State % 3 == 2 && to.State % 3 == 2, behind = from.State >= 3 && to.State >= 3;
            float bend = (Hash(i * 5) - .5f) * 14;
            using var way = Curve(from.X, from.Y, (from.X + to.X) / 2 + bend, (from.Y + to.Y) / 2, to.X, to.Y);
            if (flows)
                Line(c, way, 17, glow.A(.55f), .1f, .1f, i, 0, 6);
            if (!behind)
                Line(c, way, flows ? 7 : 4, (flows ? open : closed).A(flows ? 1 : .8f), .1f, .1f, i);
            else
                Dots(c, way, flows ? 6 : 4, flows ? open : closed);
        }
        foreach (var (x, y, state) in points)
        {
            bool isOpen = state % 3 == 2;
            if (isOpen)
                Spot(c, x, y, 19, glow.A(.7f), 7);
            Spot(c, x, y, 12, InkC);
            Spot(c, x, y, 9.6f, isOpen ? open : Hex("#F5EDDB"));
            if (isOpen)
                Spot(c, x - 2.6f, y - 3, 3.2f, SKColors.White.A(.9f));
            else if (state % 3 == 1)
                using (var half = new SKPaint { IsAntialias = true, Color = open })
                    c.DrawArc(new(x - 9.6f, y - 9.6f, x + 9.6f, y + 9.6f), 0, 180, useCenter: true, half);
        }
    }

    static void Dots(SKCanvas c, SKPath way, float size, SKColor colour)
    {
        using var measure = new SKPathMeasure(way, forceClosed: false);
        for (float at = size; at < measure.Length; at += size * 2.1f)
            if (measure.GetPosition(at, out var p))
                Spot(c, p.X, p.Y, size * .5f, colour);
    }

    static (float X, float Y, int State)[]? Parse(string name)
    {
        var words = name.Split('_')[1..];
        var points = new (float, float, int)[words.Length];
        for (int i = 0; i < words.Length; i++)
            if (words[i].Split('-') is [var x, var y, var state]
                && int.TryParse(x, out int left)
                && int.TryParse(y, out int top)
                && int.TryParse(state, out int how))
                points[i] = (left, top, how);
            else
                return null;
        return points.Length > 0 ? points : null;
    }
}
