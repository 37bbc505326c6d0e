using SkiaSharp;

namespace Songfeng.Engine;

public static partial class Typefaces
{
    // A character that is drawn for the first time takes a tenth of a millisecond and more: a page of new ones would be felt.
    static readonly (float Size, bool Bold)[] usual = [(25, false), (28, true), (26, false), (22, false), (24, false), (30, true)];

    const int MostCharacters = 2000;

    static IReadOnlyCollection<string> texts = [];
    static int age;

    /// <summary>
    /// Draws the characters of these texts once, the most frequent first, on a thread of its own, at the sizes that are used
    /// most. Again whenever the screen has another scale.
    /// </summary>
    public static void Prepare(IReadOnlyCollection<string> texts)
    {
        Typefaces.texts = texts;
        Stage.Resized -= PrepareAgain;
        Stage.Resized += PrepareAgain;
        PrepareAgain();
    }

    static void PrepareAgain()
    {
        if (Stage.Screen is null)
            return;
        int mine = Interlocked.Increment(ref age);
        var all = texts;
        float scale = Stage.Scale;
        var faces = new[] { Main(wantBold: false), Main(wantBold: true) };
        var draw = () => Draw(all, scale, faces, mine);
        new Thread(() => Guard.Call(draw)) { IsBackground = true, Name = "characters", Priority = ThreadPriority.BelowNormal }.Start();
    }

    static void Draw(IReadOnlyCollection<string> all, float scale, Face[] faces, int mine)
    {
        var characters = all.SelectMany(static t => t).Where(static c => c > '\u2E00' && !char.IsSurrogate(c))
            .CountBy(static c => c).OrderByDescending(static c => c.Value).Take(MostCharacters).Select(static c => (int)c.Key).ToArray();
        using var surface = SKSurface.Create(new SKImageInfo(8, 8, SKColorType.Bgra8888, SKAlphaType.Premul));
        // Drawn characters are kept by how light they are, too.
        using var paint = new SKPaint { IsAntialias = true, Color = Label.Ink };
        TextLayout.Thicken(paint);
        foreach (var (size, isBold) in usual)
        {
            using var font = faces[isBold ? 1 : 0].NewFont();
            font.Size = size * scale;
            foreach (ushort glyph in font.GetGlyphs(characters))
            {
                // Only one thread at a time can draw a character, and a frame must not queue up behind hundreds of them.
                Scene.Rests.Wait();
                if (Volatile.Read(ref age) != mine)
                    return;
                using var builder = new SKTextBlobBuilder();
                builder.AddPositionedRun([glyph], font, [new SKPoint(0, font.Size / 2)]);
                using var blob = builder.Build();
                surface.Canvas.DrawText(blob, 0, 0, paint);
            }
        }
    }
}
