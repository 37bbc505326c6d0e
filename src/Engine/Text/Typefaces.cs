using System.Buffers.Binary;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>The faces that all text is written in: one regular, one bold, and what the system has for rare characters.</summary>
public static partial class Typefaces
{
    /// <summary>The game's own, then whatever 楷体 a system has, then other faces of books.</summary>
    static readonly string[] families =
        ["LXGW WenKai", "KaiTi", "Kaiti SC", "STKaiti", "Kaiti TC", "BiauKai", "DFKai-SB", "AR PL UKai CN", "SimSun", "Songti SC", "Noto Serif CJK SC"];

    static readonly Lazy<SKTypeface> regularType = new(static () => Open("Regular", SKFontStyle.Normal)),
        boldType = new(static () => Open("Bold", SKFontStyle.Bold));
    static readonly Dictionary<int, Face?> fallbacks = [];
    static Face? regular, bold;

    /// <summary>Also for what is written in pictures. Any thread may ask.</summary>
    public static SKTypeface Get(bool isBold) => (isBold ? boldType : regularType).Value;

    /// <summary>Else every character is a box, and whoever plays has to be told in other letters what to do.</summary>
    public static bool WritesChinese
    {
        get
        {
            Find('松', wantBold: false, out ushort glyph);
            return glyph != 0;
        }
    }

    static Face Main(bool wantBold) => wantBold ? bold ??= new(Get(isBold: true)) : regular ??= new(Get(isBold: false));

    /// <summary>The face that can write this character.</summary>
    internal static Face Find(int rune, bool wantBold, out ushort glyph)
    {
        var face = Main(wantBold);
        glyph = face.Glyph(rune);
        if (glyph != 0 || rune < ' ')
            return face;
        if (!fallbacks.TryGetValue(rune, out var other))
            fallbacks[rune] = other = Match(rune);
        if (other is null)
            return face;
        glyph = other.Glyph(rune);
        return other;
    }

    /// <summary>The one that comes with the game, or else the system's.</summary>
    static SKTypeface Open(string name, SKFontStyle style) =>
        Package.PathOf($"fonts/LXGWWenKai-{name}.ttf") is var file && File.Exists(file) && SKTypeface.FromFile(file) is { } own ? own
        : Choose(family => SKFontManager.Default.MatchFamily(family, style))
            ?? SKFontManager.Default.MatchCharacter(null, style, null, '松') ?? SKTypeface.Default;

    /// <summary>The best that can be found by its name. A Chinese system may then call it otherwise.</summary>
    public static T? Choose<T>(Func<string, T?> find) where T : class => families.Select(find).FirstOrDefault(static found => found is not null);

    static Face? Match(int rune)
    {
        if (SKFontManager.Default.MatchCharacter(rune) is not { } found)
            return null;
        return Face.All.FirstOrDefault(f => f.Typeface.Handle == found.Handle) ?? new Face(found);
    }
}

/// <summary>One face with what a layout asks of it for every character, read from the face's own tables.</summary>
sealed class Face
{
    const ushort NotAsked = ushort.MaxValue;

    public static readonly List<Face> All = [];

    readonly ushort[]?[] glyphs = new ushort[0x1100][];
    readonly float[] widths;
    readonly SKFont font;

    static Face() => SKGraphics.SetFontCacheLimit(64 << 20);

    public Face(SKTypeface typeface)
    {
        Typeface = typeface;
        font = NewFont();
        widths = ReadWidths(typeface);
        Index = (byte)All.Count;
        All.Add(this);
    }

    public SKTypeface Typeface { get; }

    public byte Index { get; }

    /// <summary>Widths in parts of the font size.</summary>
    public float Width(ushort glyph) => widths[Math.Min(glyph, widths.Length - 1)];

    public ushort Glyph(int rune)
    {
        var page = glyphs[rune >> 8];
        if (page is null)
            Array.Fill(page = glyphs[rune >> 8] = new ushort[256], NotAsked);
        ref ushort glyph = ref page[rune & 255];
        if (glyph == NotAsked)
            glyph = font.GetGlyph(rune);
        return glyph;
    }

    public SKFont NewFont() =>
        new(Typeface) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };

    /// <summary>To use at once: there is one for all sizes.</summary>
    public SKFont Font(float pixels)
    {
        if (font.Size != pixels)
            font.Size = pixels;
        return font;
    }

    static float[] ReadWidths(SKTypeface typeface)
    {
        if (!typeface.TryGetTableData(Tag("hmtx"), out var table) || !typeface.TryGetTableData(Tag("hhea"), out var header))
            return [1];
        int count = BinaryPrimitives.ReadUInt16BigEndian(header.AsSpan(34));
        float unit = typeface.UnitsPerEm;
        var widths = new float[count];
        for (int i = 0; i < count; i++)
            widths[i] = BinaryPrimitives.ReadUInt16BigEndian(table.AsSpan(i * 4)) / unit;
        return widths;

        static uint Tag(string name) => (uint)(name[0] << 24 | name[1] << 16 | name[2] << 8 | name[3]);
    }
}
