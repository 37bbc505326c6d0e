using SkiaSharp;

namespace Songfeng.ContentBuilder;

/// <summary>Puts the typeface into the package if this machine has it; without it the game looks it up by name.</summary>
static class FontStep
{
    static readonly (string File, SKFontStyle Style)[] faces = [("LXGWWenKai-Regular.ttf", SKFontStyle.Normal), ("LXGWWenKai-Bold.ttf", SKFontStyle.Bold)];

    public static void Run(Build build)
    {
        foreach (var (file, style) in faces)
        {
            using var face = SKFontManager.Default.MatchFamily("LXGW WenKai", style);
            if (face is null)
                continue;
            using var stream = face.OpenStream(out _);
            var bytes = new byte[stream!.Length];
            stream.Read(bytes, bytes.Length);
            build.Pack("fonts/" + file, bytes);
        }
    }
}
