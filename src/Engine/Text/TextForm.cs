using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>Where a text stands in its rectangle.</summary>
public enum Align : byte
{
    UpperLeft,
    Upper,
    UpperRight,
    Left,
    Middle,
    Right,
    LowerLeft,
    Lower,
    LowerRight,
}

/// <summary>What happens to a text that is larger than its rectangle.</summary>
public enum Overflow : byte
{
    /// <summary>It shows beyond the rectangle.</summary>
    Show,
    /// <summary>It ends early with "…".</summary>
    Dots,
    /// <summary>It is written smaller until it fits, but not too small to read: then it ends with "…", too.</summary>
    Shrink,
}

/// <summary>Everything but the words that decides how a text is laid out.</summary>
public record struct TextForm()
{
    /// <summary>Canvas units.</summary>
    public float Size { get; set; } = 25;

    public bool Bold { get; set; }

    /// <summary>Whether tags are obeyed or shown.</summary>
    public bool Rich { get; set; } = true;

    /// <summary>Lines end where the rectangle ends.</summary>
    public bool Wrap { get; set; }

    /// <summary>Columns from right to left.</summary>
    public bool Vertical { get; set; }

    public Align Align { get; set; } = Align.Left;

    public Overflow Overflow { get; set; }

    /// <summary>From line to line, in parts of the size.</summary>
    public float LineHeight { get; set; } = 1.45f;

    /// <summary>From character to character, in parts of their widths.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>Two characters stand as far apart as if there were a third between them, as on a board over a door.</summary>
    public bool Spread { get; set; }
}

/// <summary>A place in a text that can be pointed at: its number and what it leads to.</summary>
public readonly record struct TextLink(int Index, string Target);

/// <summary>How the characters look from here on, until a tag says otherwise.</summary>
record struct TextLook
{
    public float Size;
    public bool Bold;
    /// <summary>Null: the colour of the label.</summary>
    public SKColor? Color;
    public bool Underlined;
    public SKColor? LineColor;
    /// <summary>-1 for none.</summary>
    public int Link;
}

struct TextGlyph
{
    public ushort Id;
    public byte Face;
    public ushort Look;
    public float X, Y, Width;
    /// <summary>Where the character stands in the text.</summary>
    public int At;
}

struct TextLine
{
    /// <summary>Its glyphs, the end left out.</summary>
    public int First, End;
    /// <summary>Its characters, the end left out.</summary>
    public int At, EndAt;
    public float X, Top, Width, Height;
}
