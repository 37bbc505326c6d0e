using SkiaSharp;

namespace Songfeng.ContentBuilder;

/// <summary>Puts the typeface into the package if this machine has it; without it the game looks it up by name.</summary>
static class FontStep
{
    const string Folder = "fonts";

    static readonly (string File, SKFontStyle Style)[] faces = [("LXGWWenKai-Regular.ttf", SKFontStyle.Normal), ("LXGWWenKai-Bold.ttf", SKFontStyle.Bold)];

    /// <summary>This machine has got it since the package was built.</summary>
    public static bool HasCome(string package)
    {
        if (File.Exists(Path.Combine(package, Folder, faces[0].File)))
            return false;
        using var face = Find(faces[0].Style);
        return face is not null;
    }

    static SKTypeface? Find(SKFontStyle style) => SKFontManager.Default.MatchFamily("LXGW WenKai", style);

    public static void Run(Build build)
    {
        foreach (var (file, style) in faces)
        {
            using var face = Find(style);
            if (face is null)
                continue;
            using var stream = face.OpenStream(out _);
            var bytes = new byte[stream!.Length];
            stream.Read(bytes, bytes.Length);
            build.Pack($"{Folder}/{file}", bytes);
        }
    }
}
