using System.Globalization;
using SkiaSharp;

namespace Songfeng.Engine;

enum TagKind : byte
{
    Color,
    Bold,
    Underline,
    Size,
    Indent,
    LineIndent,
    LineHeight,
    Link,
    Anchor,
}

/// <summary>One tag of rich text: <c>&lt;color=#A93A28&gt;</c>, <c>&lt;/b&gt;</c>, <c>&lt;a index=0,href=x,color=#2F5573&gt;</c>.</summary>
readonly ref struct TextTag
{
    const int Longest = 200;

    static readonly (string Name, TagKind Kind)[] names =
    [
        ("color", TagKind.Color), ("b", TagKind.Bold), ("u", TagKind.Underline), ("size", TagKind.Size), ("indent", TagKind.Indent),
        ("line-indent", TagKind.LineIndent), ("line-height", TagKind.LineHeight), ("link", TagKind.Link), ("a", TagKind.Anchor),
    ];

    public TagKind Kind { get; private init; }
    public bool Closes { get; private init; }

    /// <summary>What follows the name: "#A93A28", "1em", or pairs of names and values.</summary>
    public ReadOnlySpan<char> Value { get; private init; }

    /// <summary>Characters from one angle bracket to the other.</summary>
    public int Length { get; private init; }

    /// <summary>False if the text, which begins with an angle bracket, begins with no tag that we know.</summary>
    public static bool TryRead(ReadOnlySpan<char> text, out TextTag tag)
    {
        tag = default;
        int end = text[..Math.Min(text.Length, Longest)].IndexOf('>');
        if (end < 2)
            return false;
        var inside = text[1..end];
        bool closes = inside[0] == '/';
        if (closes)
            inside = inside[1..];
        int cut = inside.IndexOfAny('=', ' ');
        var name = cut < 0 ? inside : inside[..cut];
        foreach (var (known, kind) in names)
            if (name.SequenceEqual(known))
            {
                var value = cut < 0 ? default : inside[(cut + 1)..].Trim(" \"'");
                tag = new() { Kind = kind, Closes = closes, Value = value, Length = end + 1 };
                return true;
            }
        return false;
    }

    /// <summary>The value of one of the pairs "name=value", parted by commas or blanks.</summary>
    public ReadOnlySpan<char> Find(ReadOnlySpan<char> name)
    {
        foreach (var range in Value.SplitAny(',', ' '))
        {
            var pair = Value[range];
            int cut = pair.IndexOf('=');
            if (cut >= 0 && pair[..cut].SequenceEqual(name))
                return pair[(cut + 1)..].Trim(" \"'");
        }
        return default;
    }

    /// <summary>The value as a number of canvas units: "1.5em", "150%" of the font size, or plain "30".</summary>
    public float Measure(float size)
    {
        var (unit, ending) = Value.EndsWith("em") ? (size, 2) : Value.EndsWith("%") ? (size / 100, 1) : (1, 0);
        return float.TryParse(Value[..^ending], NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number * unit : 0;
    }

    /// <summary>Null, the colour of the text around, for none and for a transparent one.</summary>
    public static SKColor? Color(ReadOnlySpan<char> value) =>
        value.Length > 0 && SKColor.TryParse(Rgba(value, stackalloc char[9]), out var color) && color.Alpha > 0 ? color : null;

    /// <summary>Texts put the alpha last, the parser wants it first.</summary>
    static ReadOnlySpan<char> Rgba(ReadOnlySpan<char> value, Span<char> turned)
    {
        if (value.Length != 9)
            return value;
        turned[0] = '#';
        value[7..].CopyTo(turned[1..]);
        value[1..7].CopyTo(turned[3..]);
        return turned;
    }
}
