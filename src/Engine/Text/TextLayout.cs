/*
 * Turns a string into placed glyphs and answers where its links, carets and clicks are. Arrange
 * walks the text once: Obey and Close change the current look, Put adds a glyph and lets Wrap
 * break the line, and EndLine fixes a line's height and baselines. Until Place runs, a glyph's X
 * is its distance along the line and its Y the baseline across the lines; Place turns both into
 * box coordinates, and must do so only once. Glyphs, lines and looks refer to each other by index,
 * and the queries need an arranged text.
 */
using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>
/// Sets a text: finds its glyphs, obeys its tags, breaks its lines and keeps where everything stands, in canvas units from
/// the upper left corner of the box, y downwards. Lines break alike in every window.
/// </summary>
sealed partial class TextLayout
{
    // The middle of a Chinese character stands so far above the baseline, in parts of its size.
    const float MiddleAboveBaseline = .38f;

    static readonly SearchValues<char> notFirst = SearchValues.Create("，。、：；！？）】》」』〉”’…—·,.:;!?)]}%");
    static readonly SearchValues<char> notLast = SearchValues.Create("（【《「『〈“‘([{");
    /// <summary>
    /// Signs with ink in their first half only: Put and EndLine let the other half hang over the
    /// end of a line.
    /// </summary>
    static readonly SearchValues<char> halfEmpty = SearchValues.Create("，。、：；！？）】》」』〉");

    readonly List<TextLine> lines = [];
    readonly List<TextLook> looks = [];
    readonly List<TextLink> links = [];
    /// <summary>
    /// Each open tag with the whole look before it, and the indent, line indent or line height
    /// before it, for Close to restore.
    /// </summary>
    readonly List<(TagKind Kind, TextLook Look, float Number)> open = [];
    /// <summary>
    /// Kept from text to text and only ever made longer, so just the first count entries belong to
    /// the present one.
    /// </summary>
    TextGlyph[] glyphs = [];
    int count;

    TextForm form;
    TextLook look;
    float lineHeight, indent, lineIndent, room, top, x;
    /// <summary>
    /// The first glyph of the line being set, and the glyph before which that line may last be
    /// broken. If breakAt isn't greater than first, there is no such place.
    /// </summary>
    int first, breakAt;
    ushort lookIndex;
    /// <summary>
    /// The character put last. It is read only when the line already has a glyph, so a new text
    /// needn't reset it.
    /// </summary>
    char last;

    /// <summary>The space that the text takes.</summary>
    public Vector2 Size { get; private set; }

    public float FontSize => form.Size;

    /// <summary>Some of it is left out for want of room.</summary>
    public bool EndsEarly { get; private set; }

    /// <summary>
    /// A view into the list itself: don't hold it while lines are added or removed.
    /// </summary>
    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);

    public void Arrange(ReadOnlySpan<char> text, in TextForm how, Vector2 box)
    {
        // With two characters of 25 units the second starts at 50 instead of 25, and the text is
        // 75 wide, like three.
        form = how.Spread && text.Length == 2 ? how with { Pitch = how.Pitch * 2 } : how;
        DropBlobs();
        lines.Clear();
        looks.Clear();
        links.Clear();
        open.Clear();
        count = 0;
        first = 0;
        breakAt = 0;
        top = 0;
        indent = 0;
        lineIndent = 0;
        lineHeight = form.LineHeight;
        // The hundredth is for rounding: four characters of 25 must still fit in 100 when their
        // sum comes out a little larger. Without wrapping nothing reaches the end of the line.
        room = form.Wrap ? (form.Vertical ? box.Y : box.X) + .01f : float.PositiveInfinity;
        look = new() { Size = form.Size, Bold = form.Bold, Link = -1 };
        looks.Add(look);
        lookIndex = 0;
        x = 0;
        // A character gives one glyph at most; the one more is for the dots that may follow the
        // last.
        if (glyphs.Length < text.Length + 1)
            glyphs = new TextGlyph[text.Length + 1];

        int lineAt = 0;
        for (int i = 0; i < text.Length;)
        {
            char c = text[i];
            // What isn't a known tag falls through and is written like other characters, bracket
            // included.
            if (c == '<' && form.Rich && TextTag.TryRead(text[i..], out var tag))
            {
                Obey(tag);
                i += tag.Length;
                continue;
            }
            if (c == '\n')
            {
                // This may still redo the line before, so it has to come ahead of EndLine, here
                // and at the end of the text.
                BringCompany(text, ref lineAt);
                EndLine(count, lineAt, i);
                // The line break belongs to neither line: the next one starts behind it.
                // BringCompany tells a new paragraph from a wrapped line by this gap.
                lineAt = ++i;
                x = indent + lineIndent;
                continue;
            }
            int length = 1, rune = c;
            if (char.IsSurrogate(c))
            {
                // A pair takes two chars; half a pair alone gives the replacement character and a
                // length of one, so the loop still moves on.
                Rune.DecodeFromUtf16(text[i..], out var whole, out length);
                rune = whole.Value;
            }
            Put(rune, i, ref lineAt);
            i += length;
        }
        BringCompany(text, ref lineAt);
        // Even an empty text gets a line here, and Place, Shorten and CaretAt count on there being
        // one.
        EndLine(count, lineAt, text.Length);
        Measure();
        EndsEarly = false;
        if (form.Overflow == Overflow.Dots)
            Shorten(box);
        Place(box);
    }

    void Put(int rune, int at, ref int lineAt)
    {
        // These take no glyph and leave the last character as it is, so they don't influence where
        // a line may break.
        if (rune is '\r' or '\u200B' or '\uFE0F')
            return;
        // The rules for breaking look at the sign as written, not at its upright form. Characters
        // beyond 16 bits get a value that is in none of the sets.
        char c = rune <= char.MaxValue ? (char)rune : '\uFFFF';
        if (form.Vertical)
            rune = Upright(rune, look.Bold);
        else if (rune == '\t')
            rune = '\u3000';
        var face = Typefaces.Find(rune, look.Bold, out ushort glyph);
        // In a column every character takes its full size, however narrow it is; in a line it
        // takes its own width.
        float width = face.Width(glyph) * look.Size, step = (form.Vertical ? look.Size : width) * form.Pitch;
        if (count > first && MayBreakBetween(last, c))
            breakAt = count;
        // With 100 units of room and x at 87.5, a comma of 25 counts as 12.5 and stays, while a
        // character of 25 moves on. A blank never wraps. The first glyph of a line stays even if
        // it is too wide, or the line would end empty.
        if (x + (halfEmpty.Contains(c) ? step / 2 : c == ' ' ? 0 : step) > room && count > first)
            Wrap(ref lineAt, at);
        glyphs[count++] = new() { Id = glyph, Face = face.Index, Look = lookIndex, X = x, Width = width, At = at };
        x += step;
        last = c;
    }

    /// <summary>
    /// A blank stays at the end of its line, so "ab cd" can break before the c only. Between
    /// Chinese and Latin characters a line may break.
    /// </summary>
    static bool MayBreakBetween(char last, char c)
    {
        if (c == ' ' || notFirst.Contains(c) || notLast.Contains(last))
            return false;
        return !(IsLatin(c) && IsLatin(last));

        static bool IsLatin(char c) => c is > ' ' and < '\u2000';
    }

    /// <summary>Ends the line at the last place where it may end; what stood behind it moves to the next one.</summary>
    void Wrap(ref int lineAt, int at)
    {
        // With no place to break, as in one long word, the line ends right before the character
        // that didn't fit.
        int cut = breakAt > first ? breakAt : count;
        int cutAt = cut < count ? glyphs[cut].At : at;
        float moved = cut < count ? glyphs[cut].X : x;
        EndLine(cut, lineAt, cutAt);
        lineAt = cutAt;
        // The glyphs behind the cut keep their distances and start at the indent. If the first of
        // them stood at 75 and x was 100, they move by 75 and x becomes 25.
        for (int i = cut; i < count; i++)
            glyphs[i].X += indent - moved;
        x += indent - moved;
    }

    /// <summary>
    /// No character stands alone on the last line of a paragraph: the one before it comes along. What somebody is still writing stays where it is.
    /// </summary>
    void BringCompany(ReadOnlySpan<char> text, ref int lineAt)
    {
        // Only a wrapped line ends exactly where the next one begins, so the first line of a
        // paragraph never takes from the paragraph before.
        if (!form.Rich || count == first || lines.Count == 0 || lines[^1].EndAt != lineAt)
            return;
        // Closing signs are no company: "松。" still counts as one character alone.
        for (int i = first + 1; i < count; i++)
            if (!notFirst.Contains(text[glyphs[i].At]))
                return;
        var before = lines[^1];
        int cut = first - 1;
        // What comes along must itself start where a line may start, so a whole word or a
        // character with its comma moves together.
        while (cut > before.First && !MayBreakBetween(text[glyphs[cut - 1].At], text[glyphs[cut].At]))
            cut--;
        // The line before must keep at least twice as many glyphs as it gives: one of three may
        // go, one of two may not.
        if (cut - before.First < 2 * (first - cut))
            return;
        var end = glyphs[first - 1];
        // If the one brought stands at 225 and is 25 wide, it moves back by 225 to the start of
        // the line, and what stood there moves on by 25.
        float moved = glyphs[cut].X - glyphs[first].X, brought = end.X - glyphs[cut].X + (form.Vertical ? looks[end.Look].Size : end.Width) * form.Pitch;
        for (int i = cut; i < count; i++)
            glyphs[i].X += i < first ? -moved : brought;
        lineAt = glyphs[cut].At;
        // Top and first go back to the line before, as EndLine continues from them; it then sets
        // that line again without what it gave. The caller ends the last line.
        top = before.Top;
        first = before.First;
        lines.RemoveAt(lines.Count - 1);
        EndLine(cut, before.At, lineAt);
    }

    void EndLine(int end, int at, int endAt)
    {
        // The largest character decides the height; an empty line takes the size in force.
        float size = end > first ? 0 : look.Size, width = 0;
        for (int i = first; i < end; i++)
            size = Math.Max(size, looks[glyphs[i].Look].Size);
        if (end > first)
        {
            float start = glyphs[end - 1].X, full = form.Vertical ? looks[glyphs[end - 1].Look].Size : glyphs[end - 1].Width;
            // The empty half of a comma hangs over, and the line isn't too long for that.
            width = start + full > room && start + full / 2 <= room ? room : start + full;
        }
        float height = size * lineHeight;
        // All glyphs of a line share a baseline. At size 25 and line height 1.45 it lies 18.125 +
        // 9.5 = 27.625 below the top.
        for (int i = first; i < end; i++)
            glyphs[i].Y = top + height / 2 + MiddleAboveBaseline * size;
        lines.Add(new() { First = first, End = end, At = at, EndAt = endAt, Top = top, Width = width, Height = height });
        top += height;
        first = end;
        breakAt = end;
    }

    void Measure()
    {
        float width = 0;
        foreach (ref readonly var line in Lines)
            width = Math.Max(width, line.Width);
        // In columns the lines add up to the width, and the longest one gives the height.
        Size = form.Vertical ? new(top, width) : new(width, top);
    }

    void Obey(in TextTag tag)
    {
        // Both kinds of link are kept as one, so either closing tag ends whichever was opened
        // last.
        var kind = tag.Kind == TagKind.Anchor ? TagKind.Link : tag.Kind;
        if (tag.Closes)
        {
            Close(kind);
            return;
        }
        open.Add((kind, look, kind switch { TagKind.Indent => indent, TagKind.LineIndent => lineIndent, _ => lineHeight }));
        switch (tag.Kind)
        {
            case TagKind.Color:
                look.Color = TextTag.Color(tag.Value);
                break;
            case TagKind.Bold:
                look.Bold = true;
                break;
            case TagKind.Underline:
                look.Underlined = true;
                look.LineColor = TextTag.Color(tag.Value.StartsWith("color") ? tag.Find("color") : tag.Value);
                break;
            case TagKind.Size:
                // A size that can't be read measures 0 and becomes 1, so the line height below is
                // never divided by zero after such a tag.
                look.Size = Math.Clamp(tag.Measure(look.Size), 1, 400);
                break;
            case TagKind.Indent:
                indent = tag.Measure(look.Size);
                // The indent holds at once for the rest of this line, but never pulls the text
                // back over what is written.
                x = Math.Max(x, indent);
                break;
            case TagKind.LineIndent:
                lineIndent = tag.Measure(look.Size);
                if (count == first)
                    x = indent + lineIndent;
                break;
            case TagKind.LineHeight:
                // Kept in parts of the size: 30 units at size 25 are 1.2, and grow with larger
                // characters later in the line.
                lineHeight = tag.Measure(look.Size) / look.Size;
                break;
            case TagKind.Link:
                // The look holds the place in the list, which may differ from the number that the
                // tag gives the link.
                look.Link = links.Count;
                links.Add(new(links.Count, tag.Value.ToString()));
                break;
            case TagKind.Anchor:
                look.Link = links.Count;
                look.Color = TextTag.Color(tag.Find("color")) ?? look.Color;
                links.Add(new(int.TryParse(tag.Find("index"), out int index) ? index : links.Count, tag.Find("href").ToString()));
                break;
        }
        LookChanged();
    }

    /// <summary>Takes back what the last open tag of this kind changed, and nothing if none is open.</summary>
    void Close(TagKind kind)
    {
        int i = open.Count - 1;
        while (i >= 0 && open[i].Kind != kind)
            i--;
        if (i < 0)
            return;
        // Only what this kind of tag changes is taken from the saved look, so tags may overlap: a
        // colour opened inside bold outlives the end of bold.
        var (_, before, number) = open[i];
        open.RemoveAt(i);
        switch (kind)
        {
            case TagKind.Color:
                look.Color = before.Color;
                break;
            case TagKind.Bold:
                look.Bold = before.Bold;
                break;
            case TagKind.Underline:
                look.Underlined = before.Underlined;
                look.LineColor = before.LineColor;
                break;
            case TagKind.Size:
                look.Size = before.Size;
                break;
            case TagKind.Indent:
                indent = number;
                break;
            case TagKind.LineIndent:
                lineIndent = number;
                break;
            case TagKind.LineHeight:
                lineHeight = number;
                break;
            case TagKind.Link:
                look.Link = before.Link;
                look.Color = before.Color;
                break;
        }
        LookChanged();
    }

    void LookChanged()
    {
        // Equal looks share one entry, so going back to an earlier look adds nothing to the list.
        if (looks[lookIndex] == look)
            return;
        int known = looks.IndexOf(look);
        if (known < 0)
        {
            known = looks.Count;
            looks.Add(look);
        }
        lookIndex = (ushort)known;
    }

    /// <summary>Ends lines that are too long, and the last line that there is room for, with dots.</summary>
    void Shorten(Vector2 box)
    {
        float length = form.Vertical ? box.Y : box.X, across = form.Vertical ? box.X : box.Y;
        int fitting = lines.Count;
        // In a height of 100, lines of 36.25 end at 36.25, 72.5 and 108.75: the third goes and the
        // second gets the dots. The first stays in any case.
        while (fitting > 1 && lines[fitting - 1].Top + lines[fitting - 1].Height > across + 1)
            fitting--;
        for (int i = 0; i < fitting; i++)
            if (lines[i].Width > length + .5f || i == fitting - 1 && fitting < lines.Count)
                lines[i] = Dotted(lines[i], length);
        lines.RemoveRange(fitting, lines.Count - fitting);
        Size = form.Vertical ? new(Size.X, Math.Min(Size.Y, length)) : new(Math.Min(Size.X, length), lines[^1].Top + lines[^1].Height);
    }

    TextLine Dotted(TextLine line, float length)
    {
        var look = line.End > line.First ? looks[glyphs[line.End - 1].Look] : looks[0];
        var face = Typefaces.Find('…', look.Bold, out ushort glyph);
        float width = face.Width(glyph) * look.Size, end = line.Width;
        // Glyphs go from the end until the dots fit; each time the dots move to where the dropped
        // one began.
        while (line.End > line.First && end + width > length)
            end = glyphs[--line.End].X;
        float y = glyphs[line.First].Y;
        var lookOfDots = glyphs[Math.Max(line.First, line.End - 1)].Look;
        // The dots take the place of the first dropped glyph. If none was dropped they take the
        // one behind the line, which happens only on the last line kept, so no shown glyph is
        // lost.
        glyphs[line.End] = new() { Id = glyph, Face = face.Index, Look = lookOfDots, X = end, Y = y, Width = width, At = line.EndAt };
        line.End++;
        line.Width = end + width;
        EndsEarly = true;
        return line;
    }

    /// <summary>Moves the lines to where the box wants them.</summary>
    void Place(Vector2 box)
    {
        // Align counts row by row, three to a row: the remainder gives 0, .5 or 1 across and the
        // quotient the same downwards. LowerRight, 8, gives 1 and 1.
        float across = (int)form.Align % 3 / 2f, down = (int)form.Align / 3 / 2f;
        float height = lines[^1].Top + lines[^1].Height;
        foreach (ref var line in CollectionsMarshal.AsSpan(lines))
        {
            if (form.Vertical)
            {
                // The first column starts at the right edge of the block, which is box.X when
                // aligned right and the block's own width when aligned left.
                float start = (box.Y - line.Width) * down, right = box.X - (box.X - height) * (1 - across);
                float middle = right - line.Top - line.Height / 2;
                for (int i = line.First; i < line.End; i++)
                {
                    ref var g = ref glyphs[i];
                    float size = looks[g.Look].Size;
                    // Y has to be set first, as it needs the distance along the column that X
                    // still holds. At size 25 the baseline is 22 below the start of the
                    // character's square.
                    g.Y = start + g.X + size * (.5f + MiddleAboveBaseline);
                    g.X = middle - g.Width / 2;
                }
                line.X = middle - line.Height / 2;
                line.Top = start;
                continue;
            }
            line.X = (box.X - line.Width) * across;
            // What a comma stands out by is empty, and pushes nothing out on the other side.
            if (form.Wrap)
                line.X = Math.Max(0, line.X);
            // A line may stand out on both sides of a low box, but nobody wants to miss the beginning of a long text.
            float lower = lines.Count > 1 && height > box.Y ? 0 : (box.Y - height) * down;
            line.Top += lower;
            for (int i = line.First; i < line.End; i++)
            {
                glyphs[i].X += line.X;
                glyphs[i].Y += lower;
            }
        }
    }

    /// <summary>The link at a point of the box, or null.</summary>
    public TextLink? LinkAt(Vector2 point)
    {
        foreach (ref readonly var line in Lines)
            for (int i = line.First; i < line.End; i++)
            {
                ref readonly var g = ref glyphs[i];
                ref readonly var l = ref CollectionsMarshal.AsSpan(looks)[g.Look];
                // The area reaches half a line height up and down from the character's middle, by
                // the form's line height and not by that of a tag.
                float half = l.Size * form.LineHeight / 2, middle = g.Y - MiddleAboveBaseline * l.Size;
                if (l.Link >= 0 && point.X >= g.X && point.X < g.X + g.Width && MathF.Abs(point.Y - middle) <= half)
                    return links[l.Link];
            }
        return null;
    }

    /// <summary>Where a caret before this character stands: a box without width, as high as its line.</summary>
    public SKRect CaretAt(int at)
    {
        int l = lines.Count - 1;
        // At a wrap the index belongs to both lines, and the caret goes to the start of the lower
        // one.
        while (l > 0 && lines[l].At > at)
            l--;
        var line = lines[l];
        float x = EndOf(at, line);
        return new(x, line.Top, x, line.Top + line.Height);
    }

    /// <summary>Where the characters of this line that stand before <paramref name="at"/> end.</summary>
    public float EndOf(int at, in TextLine line)
    {
        float x = line.X;
        for (int i = line.First; i < line.End && glyphs[i].At < at; i++)
            x = glyphs[i].X + glyphs[i].Width;
        return x;
    }

    /// <summary>The character before which a click at this point of the box puts the caret.</summary>
    public int IndexAt(Vector2 point)
    {
        int l = 0;
        // Points above the text count for the first line and points below it for the last.
        while (l < lines.Count - 1 && point.Y >= lines[l + 1].Top)
            l++;
        var line = lines[l];
        for (int i = line.First; i < line.End; i++)
            if (point.X < glyphs[i].X + glyphs[i].Width / 2)
                return glyphs[i].At;
        // To the right of everything the caret goes before the line break, not behind it.
        return line.EndAt;
    }

    /// <summary>The form that a sign takes in a column, if the face has one.</summary>
    static int Upright(int rune, bool bold)
    {
        // The two strings are matched by position, so a sign added to one needs its partner at the
        // same place in the other.
        const string flat = "，、。：；！？（）【】《》〈〉「」『』—…", upright = "︐︑︒︓︔︕︖︵︶︻︼︽︾︿﹀﹁﹂﹃﹄︱︙";
        int i = rune <= char.MaxValue ? flat.IndexOf((char)rune) : -1;
        if (i < 0)
            return rune;
        Typefaces.Find(upright[i], bold, out ushort glyph);
        return glyph != 0 ? upright[i] : rune;
    }
}
