namespace Songfeng.Art.Fronts;

/// <summary>Houses as one sees them who stands before them, with open doors. (0, 0) is the middle of the ground line.</summary>
static class Facades
{
    static readonly SKColor board = Hex("#2F2925"), gold = Hex("#E8C97A"), dark = Hex("#2C211B"), paper = Hex("#F3E4C0");

    /// <summary>Of all that hangs from eaves, these burn at night.</summary>
    static readonly string[] lamps = ["lantern", "lotuslamp", "lamp"];

    /// <summary>Lie aslant as icons; on a cord they hang straight.</summary>
    static readonly Dictionary<string, float> aslant = new() { ["ladle"] = 135, ["brush"] = -40, ["hammer"] = -40, ["pickaxe"] = -40 };

    /// <summary>What frames a door: half a post with its stone, the beam above it, and the board with the name.</summary>
    const float Post = 7, Lintel = 16, BelowBoard = 24;

    /// <param name="Bays">Windows and doors side by side.</param>
    /// <param name="Open">How many of them, in the middle, have no door.</param>
    /// <param name="Step">The height of the stone base.</param>
    public readonly record struct Style(
        float Width = 250, SKColor? Pillar = null, SKColor? Tile = null, int Bays = 3, int Open = 1, float Height = 88, float Roof = 68, float Step = 13);

    /// <param name="sign">Gold characters under the eaves; none if it is empty.</param>
    /// <param name="inside">What one sees through the door, from (0, 0) in the middle of its threshold.</param>
    public static void House(SKCanvas c, Style s, string sign = "", Action? inside = null)
    {
        float half = s.Width / 2, foot = -s.Step, top = foot - s.Height, bay = s.Width / s.Bays;
        int first = (s.Bays - s.Open) / 2;
        float left = -half + first * bay, right = left + s.Open * bay;
        var manner = c.Told.Manner;
        var pillar = manner.Wood ?? s.Pillar ?? Wood;
        if (s.Step > 0)
            Base(c, half, s.Step, Math.Clamp(right - left, bay * .8f, bay * 1.3f) / 2);
        Box(c, -half, top, half, foot, manner.Wall ?? Wall, 2.2f);
        Inside(c, left, right, top, foot, top + (sign == "" ? Lintel : BelowBoard), inside);
        for (int i = 0; i < s.Bays; i++)
            if (i < first || i >= first + s.Open)
                (manner.Bay ?? Window)(c, -half + i * bay + 6, -half + (i + 1) * bay - 6, top + 16, foot, pillar);
        for (int i = 0; i <= s.Bays; i++)
            if (i <= first || i >= first + s.Open)
            {
                float x = -half + i * bay;
                Beam(c, x, top, x, foot, 10, pillar);
                Line(c, [x - 7, foot - 1, x + 7, foot - 1], 6, Hex("#8C8676"), 0, 0);
            }
        if (s.Step > 0)
        {
            HighWater.Mark(c, -half - 5, left);
            HighWater.Mark(c, right, half + 5);
        }
        Frieze(c, -half, half, top, pillar);
        using (var shade = Gradient(0, top, 0, top + s.Height * .45f, InkC.A(.5f), InkC.A(0)))
        using (var paint = new SKPaint { Shader = shade })
            c.DrawRect(new SKRect(-half, top, half, top + s.Height * .45f), paint);
        Eaves(c, s.Width, top + 5, s.Roof, s.Tile ?? RoofTile, s.Bays);
        if (manner.Hangs is { } thing && s.Step > 0) // at an upper floor nobody would see it
            foreach (int side in (int[])[-1, 1])
                Hang(c, side * (half + 15), top + 2, thing);
        if (sign != "")
            Board(c, 0, top + 9, sign);
    }

    /// <summary>A tiled roof with round tile ends along its edge and a ridge that turns up.</summary>
    public static void Eaves(SKCanvas c, float width, float y, float height, SKColor tile, int seed = 3)
    {
        Roof(c, width, y, height, tile, seed);
        if (c.Told.Manner is { Roof: not null })
            return;
        tile = c.Told.Manner.Tile ?? tile;
        int ends = (int)(width * .8f / 13);
        for (int i = 0; i <= ends; i++)
        {
            float t = i / (float)ends * 2 - 1;
            Spot(c, width * .4f * t, y + 3.4f, 2.9f, Mix(tile, SKColors.White, .34f));
        }
        foreach (int side in (int[])[-1, 1])
            At(c, side * (width * .34f + 3), y - height - 4, 1, () => Fill(c, "-8,4! -3,-7 7,-13! 5,-4 8,5!", InkC), side);
    }

    /// <summary>On a cord from the eaves.</summary>
    static void Hang(SKCanvas c, float x, float y, string thing)
    {
        const float size = 26;
        Line(c, [x, y - 4, x, y + 9], 2, InkC, 0, 0);
        At(c, x, y + 7, 1, () =>
        {
            Wind.Bend(c, x, .12f);
            At(c, 0, size / 2, 1, () => Item(c, thing, 0, size / 2, size), 1, aslant.GetValueOrDefault(thing));
            if (lamps.Contains(thing))
                Lights.Add(c, -size * .36f, size * .2f, size * .36f, size * .86f, "#A8742E", round: true);
        });
    }

    /// <summary>A board with the name of the house; it shrinks with long names.</summary>
    public static void Board(SKCanvas c, float x, float y, string sign, float size = 24)
    {
        var (ground, letters) = c.Told.Manner.Board ?? (board, gold);
        if (sign.Length > 3)
            size *= .84f;
        float half = sign.Length * size * .55f + 8;
        Box(c, x - half, y - size * .64f, x + half, y + size * .64f, ground, 2.4f);
        using (var rim = RectPath(new(x - half + 4, y - size * .64f + 4, x + half - 4, y + size * .64f - 4)))
            Outline(c, rim, 1.2f, letters.A(.7f));
        Letters.Write(c, sign, x, y + size * .36f, size, letters, SKTextAlign.Center, bold: true);
        Lights.Cover(c, x - half - 1, y - size * .64f - 1, x + half + 1, y + size * .64f + 1);
        Lights.Add(c, x - half + 3, y - size * .6f, x + half - 3, y + size * .6f, "#46351A"); // a lamp hangs over it
    }

    /// <summary>Paper panes above, carved wood below.</summary>
    public static void Window(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        float sill = top + (foot - top) * .6f, middle = (left + right) / 2;
        Box(c, left, top, right, foot, Mix(wood, Hex("#E9DCC2"), .16f), 2);
        foreach (var (from, to) in ((float, float)[])[(left + 4, middle - 2), (middle + 2, right - 4)])
        {
            Box(c, from, top + 4, to, sill, paper, 1.5f);
            Lights.Add(c, from, top + 4, to, sill);
            using var bar = new SKPaint { IsAntialias = true, StrokeWidth = 1.5f, Color = Mix(wood, InkC, .35f) };
            for (int i = 1; i < 4; i++)
            {
                c.DrawLine(from + (to - from) * i / 4, top + 4, from + (to - from) * i / 4, sill, bar);
                c.DrawLine(from, top + 4 + (sill - top - 4) * i / 4, to, top + 4 + (sill - top - 4) * i / 4, bar);
            }
            Box(c, from, sill + 5, to, foot - 5, Mix(wood, InkC, .12f), 1.5f);
        }
    }

    /// <summary>The painted beam under the eaves.</summary>
    static void Frieze(SKCanvas c, float left, float right, float top, SKColor wood)
    {
        Box(c, left - 4, top + 2, right + 4, top + 15, Mix(wood, InkC, .1f), 2);
        for (float x = left + 9; x < right - 6; x += 16)
            Fill(c, P($"{x - 4},{top + 9}! {x},{top + 6}! {x + 4},{top + 9}! {x},{top + 12}!"), gold.A(.55f));
    }

    static void Base(SKCanvas c, float half, float height, float door)
    {
        Box(c, -half - 18, -height, half + 18, 0, Stone, 2.4f);
        for (float x = -half + 6; x < half; x += 32)
            Line(c, [x, -height + 2, x + 1, -2], 1.5f, InkC.A(.35f), 0, 0);
        for (int i = 0; i < 2; i++)
            Box(c, -door - i * 5, -height + 3 + i * 6, door + i * 5, -height + 10 + i * 7, Mix(Stone, SKColors.White, .25f), 1.8f);
    }

    /// <param name="lit">From here down one sees the room.</param>
    static void Inside(SKCanvas c, float left, float right, float top, float foot, float lit, Action? things)
    {
        using var door = RectPath(new(left, top + 10, right, foot));
        using (var light = Gradient(0, top, 0, foot, dark, Hex("#7A5638")))
        using (var paint = new SKPaint { Shader = light })
            c.DrawPath(door, paint);
        if (things is null)
        {
            if (right > left)
                Lights.Add(c, left + 4, top + 20, right - 4, foot, "#84551E");
            return;
        }
        Lights.AddRoom(c, left + Post, lit, right - Post, foot);
        c.Save();
        c.ClipPath(door);
        c.Translate((left + right) / 2, foot);
        things();
        c.Restore();
    }

    /// <summary>The floor above: lower, without steps, its foot hidden by the roof below.</summary>
    public static void Storey(SKCanvas c, float y, Style s, string sign = "") =>
        At(c, 0, y, 1, () => House(c, s with { Step = 0, Open = 0 }, sign));
}
