namespace Songfeng.Art.Places;

/// <summary>What stands in rooms. Lengths are those of <see cref="Rooms"/>: a table reaches people to the hip.</summary>
static class Furniture
{
    public static readonly SKColor Lacquer = Hex("#4A2F25"), Pale = Mix(Wood, Straw, .35f), Gold = Hex("#E3C27C"), Iron = Hex("#4C5054");

    /// <summary>A hanging scroll with large characters, read downwards.</summary>
    public static void Scroll(SKCanvas c, float x, float y, string words, float size = 52)
    {
        float half = size * .72f, foot = y + 20 + words.Length * size * 1.1f;
        Line(c, [x, y - 26, x, y], 2, InkC, 0, 0);
        Box(c, x - half, y, x + half, foot, Hex("#6F8A8C"), 2.6f);
        Box(c, x - half + 7, y + 9, x + half - 7, foot - 9, Hex("#F8F1DF"), 1.6f);
        for (int i = 0; i < words.Length; i++)
            Letters.Write(c, words[i].ToString(), x, y + 10 + size * (.88f + i * 1.1f), size, InkC, SKTextAlign.Center, bold: true);
        Line(c, [x - half - 7, foot, x + half + 7, foot], 7, InkC, 0, 0);
    }

    /// <summary>A hundred small drawers with brass knobs.</summary>
    public static void Drawers(SKCanvas c, float left, float top, float right, float foot, bool isEmpty = false)
    {
        Box(c, left, top, right, foot, Hex("#8A5A3C"), 3);
        int columns = (int)((right - left - 8) / 31), rows = (int)((foot - top - 10) / 27);
        float wide = (right - left - 8) / columns, high = (foot - top - 10) / rows;
        for (int i = 0; i < columns * rows; i++)
        {
            float x = left + 4 + i % columns * wide, y = top + 5 + i / columns * high;
            if (isEmpty && Hash(i * 5) < .7f) // pulled out, and one sees its bottom
            {
                Box(c, x + 1.5f, y + 1.5f, x + wide - 1.5f, y + high - 1.5f, Hex("#2E221C"), 1.4f);
                y += high * .34f;
            }
            Box(c, x + 1.5f, y + 1.5f, x + wide - 1.5f, y + high - 1.5f, Mix(Hex("#B07E52"), Straw, .3f * Hash(i)), 1.4f);
            Spot(c, x + wide / 2, y + high * .6f, 3, InkC);
            Spot(c, x + wide / 2, y + high * .6f, 2, Gold);
        }
    }

    /// <summary>Shelves full of books; some are missing.</summary>
    public static void Books(SKCanvas c, float left, float top, float right, int rows, params int[] missing)
    {
        float high = 56;
        Box(c, left - 8, top - 6, right + 8, top + rows * high + 6, Mix(Wood, InkC, .45f), 3);
        for (int row = 0; row < rows; row++)
        {
            float y = top + (row + 1) * high - 4, x = left + 2;
            int lent = 0;
            for (int i = 0; x < right - 13; i++)
            {
                float wide = 9 + 6 * Hash(i * 5 + row * 31), tall = 34 + 12 * Hash(i * 3 + row);
                if (x < left + (right - left) * .35f || lent >= missing.ElementAtOrDefault(row))
                {
                    Fill(c, P($"{x},{y}! {x},{y - tall}! {x + wide - 1.6f},{y - tall}! {x + wide - 1.6f},{y}!"),
                        Mix(Mix(Hex("#48617A"), Hex("#C99A5A"), Hash(i * 7 + row)), Hex("#8E3426"), Hash(i * 11 + row) * .4f));
                    Line(c, [x + wide / 2, y - tall + 5, x + wide / 2, y - tall + 17], 3, Hex("#F3E7CB"), 0, 0);
                }
                else
                    lent++;
                x += wide;
            }
            Box(c, left - 6, y, right + 6, y + 6, Wood, 1.8f);
        }
    }

    /// <summary>A bed with a folded quilt and a pillow.</summary>
    public static void Bed(SKCanvas c, float left, float right, float foot, SKColor quilt)
    {
        Survey.Measure(c, "bed", right - left, left, foot);
        foreach (float x in (float[])[left + 8, right - 8])
            Beam(c, x, foot - 44, x, foot, 12, Rooms.Timber(c));
        Box(c, left, foot - 50, right, foot - 32, Pale, 2.8f);
        Shape(c, P(
            $"{left + 8},{foot - 50}! {left + 6},{foot - 64} {left + 18},{foot - 70} {left + 48},{foot - 70} {left + 56},{foot - 62} {left + 54},{foot - 50}!"),
            Hex("#EFE6D2"));
        Shape(c, P($"{left + 62},{foot - 50}! {left + 64},{foot - 74} {left + 84},{foot - 82} ")
            + P($"{right - 24},{foot - 80} {right - 4},{foot - 70} {right - 2},{foot - 50}!"), quilt, 2.4f);
        Line(c, [left + 68, foot - 62, (left + right) / 2 + 20, foot - 66, right - 4, foot - 60], 3, Hex("#F3E7CB").A(.8f), .05f, .05f);
    }

    /// <summary>A fire hole with flames, its foot at (x, y).</summary>
    public static void Fire(SKCanvas c, float x, float y, float half)
    {
        LooseThings.Tell(c, new(x - half, y - half * 1.9f, x + half, y));
        Fill(c, P($"{x - half},{y}! {x - half},{y - half * 1.2f} {x},{y - half * 1.9f} {x + half},{y - half * 1.2f} {x + half},{y}!"), Hex("#2E221C"));
        if (c.Told.IsCold)
        {
            Fill(c, P($"{x - half * .8f},{y}! {x - half * .3f},{y - half * .24f} {x + half * .2f},{y - half * .3f} {x + half * .8f},{y}!"), Hex("#8C837A"));
            Spot(c, x + half * .12f, y - half * .16f, half * .09f, Hex("#D9683A")); // enough for the next who blows
            return;
        }
        Glow(c, x, y - half * .7f, half * .95f);
        for (int i = 0; i < 5; i++)
            Line(c, [x - half * .6f + i * half * .3f, y, x - half * .65f + i * half * .32f,
                y - half * .6f, x - half * .45f + i * half * .22f, y - half * (1.05f - .2f * Hash(i))], half * .27f,
                Mix(Hex("#E0642C"), Hex("#FFD27A"), Hash(i + (int)x)), .2f, .8f, i);
    }

    public static void Steam(SKCanvas c, float x, float y, SKColor colour, float size = 1)
    {
        for (int i = 0; i < 4 && !c.Told.IsCold; i++)
            Line(c, [x - 26 * size + i * 18 * size, y, x - 38 * size + i * 18 * size, y - 28 * size,
                x - 18 * size + i * 18 * size, y - 58 * size, x - 32 * size + i * 20 * size, y - 96 * size], 15 * size,
                colour.A(.5f), .3f, .6f, i, 3, 4);
    }

    /// <summary>On its peg. The board stays on the wall when somebody has put it on.</summary>
    public static void Coat(SKCanvas c, string cloth, float x, float foot, float size, float peg)
    {
        Box(c, x - 27, peg - 7, x + 27, peg + 5, Wood, 2);
        Line(c, [x, peg - 2, x, peg + 12], 6, Wood, 0, 0);
        Item(c, cloth, x, foot, size);
    }

    /// <summary>A tub of staves with two hoops.</summary>
    public static void Vat(SKCanvas c, float x, float foot, float half, float high, SKColor filling)
    {
        Oval(c, x, foot + 2, half, 8, InkC.A(.25f), 4);
        Shape(c, P($"{x - half},{foot - high}! {x - half * .86f},{foot}! {x + half * .86f},{foot}! {x + half},{foot - high}!"), Hex("#9A6A45"), 2.8f);
        for (int i = 1; i < 7; i++)
            Line(c, [x - half + i * half * .286f, foot - high + 4, x - half * .86f + i * half * .246f, foot - 2], 1.8f, InkC.A(.45f), 0, 0, i);
        foreach (float t in (float[])[.24f, .78f])
            Line(c, [x - half * (1 - .14f * t), foot - high * (1 - t), x, foot - high * (1 - t) + 4, x + half * (1 - .14f * t), foot - high * (1 - t)],
                5, Iron, 0, 0);
        Oval(c, x, foot - high, half, half * .17f, InkC);
        Oval(c, x, foot - high, half - 4, half * .17f - 2.6f, filling);
    }

    /// <summary>Things that hang from the beam on strings.</summary>
    public static void Hang(SKCanvas c, float x, float step, float size, params ReadOnlySpan<string> things)
    {
        foreach (string thing in things)
        {
            float low = 88 + 14 * Hash((int)x);
            Line(c, [x, 52, x + 1, low + 4], 2, InkC.A(.8f), 0, 0);
            Hung(c, thing, x, low, Rooms.SizeThere(thing, size));
            x += step;
        }
    }

    /// <summary>At the end of a string; a ladle hangs by its handle.</summary>
    public static void Hung(SKCanvas c, string thing, float x, float top, float size)
    {
        if (thing == "ladle")
            At(c, x, top + size * .6f, 1, () => Item(c, thing, 0, size / 2, size), 1, 135);
        else
            Item(c, thing, x, top + size, size);
    }

    /// <summary>Swords and spears against a wall.</summary>
    public static void WeaponRack(SKCanvas c, float x, float foot, float half = 70)
    {
        foreach (int side in (int[])[-1, 1])
            Beam(c, x + side * half, foot, x + side * (half - 8), foot - 104, 10, Wood);
        int count = (int)(half / 11);
        for (int i = 0; i < count; i++)
        {
            float at = x - half + 20 + i * (half * 2 - 40) / (count - 1), top = foot - 150 - i % 3 * 16;
            Beam(c, [at, foot - 4, at, top], 7, 4, i % 2 == 0 ? Red : Straw, 0, 0);
            Shape(c, P($"{at - 8},{top}! {at},{top - 36}! {at + 8},{top}!"), Steel, 2);
            Line(c, [at - 9, top + 8, at, top + 14, at + 9, top + 7], 6, Red, .2f, .4f);
        }
        Beam(c, x - half - 6, foot - 82, x + half + 6, foot - 82, 9, Wood);
        Beam(c, x - half - 10, foot - 24, x + half + 10, foot - 24, 9, Wood);
    }
}
