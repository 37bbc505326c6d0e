namespace Songfeng.Art.Brush;

/// <summary>"written_开饭": any few characters, one below the other, from a large brush that runs dry.</summary>
public sealed class Calligraphy : IPictureFamily
{
    const string First = "written_";
    const float Size = 200, Pitch = 206;
    const int Most = 8;

    public IEnumerable<string> Names => [First + "松风"];

    public PictureInfo? Find(string name) => Words(name).Length is > 0 and <= Most and var count ? new(Size + 20, count * Pitch + 10, 10) : null;

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        string[] words = Words(name);
        canvas.Scale(width / (Size + 20), height / (words.Length * Pitch + 10));
        for (int i = 0; i < words.Length; i++)
        {
            int seed = words[i][0];
            using var glyph = Letters.Font(Size, bold: true).GetTextPath(words[i], new SKPoint(10 + 5 * (Hash(seed) - .5f), i * Pitch + Size * .88f));
            using var ink = Rough(glyph, 7, 1.5f, seed);
            // Some paper shines around it, for grounds that are dark themselves.
            using var shine = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 9, StrokeJoin = SKStrokeJoin.Round,
                Color = Palette.Paper.A(.62f), MaskFilter = Blur(3),
            };
            canvas.DrawPath(glyph, shine);
            canvas.SaveLayer();
            Fill(canvas, ink, Palette.Black);
            Outline(canvas, glyph, 5, Palette.Black, seed, .9f);
            // Bristles leave bare paper along the strokes.
            using var bare = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, BlendMode = SKBlendMode.DstOut, StrokeCap = SKStrokeCap.Round };
            using var edge = new SKPathMeasure(glyph, forceClosed: false);
            do
                for (float at = 6; at < edge.Length - 40; at += 21)
                {
                    int q = seed + (int)at;
                    if (Hash(q * 3) < .45f)
                        continue;
                    edge.GetPositionAndTangent(at, out var from, out var along);
                    edge.GetPositionAndTangent(at + 20 + 26 * Hash(q), out var to, out var later);
                    if (along.X * later.X + along.Y * later.Y < .93f) // round a corner
                        continue;
                    for (int k = 0; k < 3; k++)
                    {
                        float deep = 3.5f + 4.4f * k + 3 * Hash(q + k);
                        bare.StrokeWidth = .8f + 1.3f * Hash(q * 5 + k);
                        bare.Color = SKColors.Black.A(.5f + .45f * Hash(q + k * 7));
                        foreach (int side in (int[])[-1, 1])
                            canvas.DrawLine(from.X - along.Y * deep * side, from.Y + along.X * deep * side, to.X - later.Y * deep * side,
                                to.Y + later.X * deep * side, bare);
                    }
                }
            while (edge.NextContour());
            canvas.Restore();
        }
    }

    static string[] Words(string name) => name.StartsWith(First, StringComparison.Ordinal) ? Letters.Split(name[First.Length..]) : [];
}
