using System.Text;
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
        CheckSigns(build);
    }

    /// <summary>Players see a box in place of a sign that the typeface hasn't got.</summary>
    static void CheckSigns(Build build)
    {
        using var face = Find(SKFontStyle.Normal);
        if (face is null)
            return;
        using var font = new SKFont(face);
        var known = new Dictionary<Rune, bool>();
        foreach (string file in build.Files("data", "*.json").Concat(build.Files("texts", "*.json")))
        {
            string text = build.Read(file);
            int at = 0;
            foreach (var sign in text.EnumerateRunes())
            {
                // What authors note for themselves nobody else reads.
                if (!sign.IsAscii && !Has(sign) && !text[(text.LastIndexOf('\n', at) + 1)..at].TrimStart().StartsWith("//", StringComparison.Ordinal))
                    build.Problems.Add(file, Source.LineOf(text, at), $"the typeface has no '{sign}'");
                at += sign.Utf16SequenceLength;
            }
        }

        bool Has(Rune sign) => known.TryGetValue(sign, out bool has) ? has : known[sign] = font.ContainsGlyph(sign.Value);
    }
}
