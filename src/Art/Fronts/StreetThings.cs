using Pigments = Songfeng.Art.Scenery.Pigments;

namespace Songfeng.Art.Fronts;

/// <summary>What stands and hangs before houses.</summary>
static class StreetThings
{
    public static readonly SKColor Paving = Hex("#C4B79C"), Snow = Hex("#EDEBE2"), Lacquer = Hex("#7D2A1D"), Indigo = Hex("#48617A"),
        Green = Hex("#4E7A58"), Violet = Hex("#6B4A78"), Iron = Hex("#4C5054"), Night = Hex("#3A342E"), Mustard = Hex("#B98A3A"), Gold = Hex("#E8C97A");

    /// <summary>Trodden ground that loses itself in the land around.</summary>
    public static void Yard(SKCanvas c, SKColor colour, float half = 270)
    {
        colour = c.Told.Manner.Earth is { } earth ? Mix(colour, earth, .6f) : colour;
        Oval(c, 0, 6, half, 24, c.HasSnowed ? Hex("#F6F5EF").A(.9f) : c.Turned(colour).A(.6f), 12);
        for (int i = 0; i < 14; i++)
        {
            float x = -half * .86f + i * half * .125f + 14 * Hash(i), y = 8 + 20 * Hash(i + 2);
            Line(c, [x, y, x + 9, y + 1, x + 20, y], 1.8f, InkC.A(.28f), .3f, .5f, i);
        }
    }

    public static void Banner(SKCanvas c, float x, float height, string sign, SKColor colour)
    {
        LooseThings.Tell(c, new(x - 4, -height, x + 4, 3));
        Oval(c, x, 2, 12, 4, InkC.A(.25f), 2);
        Beam(c, x, 3, x, -height, 5, Wood);
        Line(c, [x - 2, -height + 4, x + 40, -height + 3], 4, InkC, 0, 0);
        var (cloth, letters) = c.Told.Manner.Board ?? (colour, Cream);
        At(c, x + 4, -height + 6, 1, () =>
        {
            float foot = 26 + sign.Length * 27;
            c.Skew(Wind.Lean(c, x) * .08f, 0);
            Shape(c, P($"0,0! 33,0! 31,{foot * .5f} 34,{foot}! 17,{foot - 7}! 1,{foot + 3}! 3,{foot * .5f}"), cloth, 2.2f);
            for (int i = 0; i < sign.Length; i++)
                Letters.Write(c, sign[i].ToString(), 17, 29 + i * 27, 25, letters, SKTextAlign.Center, bold: true);
        });
    }

    public static void Lantern(SKCanvas c, float x, float y, float size = 1, SKColor? colour = null) => At(c, x, y, size, () =>
    {
        if (!LooseThings.IsThere(c, new(-12, -12, 12, 34)))
            return;
        Wind.Bend(c, x, .12f);
        Line(c, "0,-12 0,0", 1.8f, InkC, 0, 0);
        Shape(c, "-6,0! -12,8 -12,17 -6,25! 6,25! 12,17 12,8 6,0!", colour ?? Hex("#C8452F"), 2);
        Oval(c, 0, 13, 5, 9, Hex("#FFD98A").A(.6f), 3);
        Lights.Add(c, -10, 2, 10, 23, "#7A5222", round: true);
        foreach (float rib in (float[])[-5, 5])
            Line(c, [rib * .6f, 1, rib, 12, rib * .6f, 24], 1.2f, InkC.A(.5f), 0, 0);
        Line(c, "0,25 0,36", 3, Hex("#D9A441"), 0, .5f);
    });

    /// <summary>A counter with goods on it, under an awning.</summary>
    public static void Stall(SKCanvas c, float x, SKColor colour, string sign, params string[] goods) => At(c, x, 0, 1, () =>
    {
        colour = c.Told.Manner.Tile is { } tile ? Mix(colour, tile, .6f) : colour;
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 46, 3, side * 46, -92, 6, Wood);
        Fill(c, "-44,-80! 44,-80! 44,-30! -44,-30!", Hex("#4A382C").A(.35f));
        Shape(c, "-52,3! -50,-34! 50,-34! 52,3!", Hex("#B08A60"), 2.4f);
        for (int i = 1; i < 5; i++)
            Line(c, [-50 + i * 20, -32, -51 + i * 20.4f, 1], 1.6f, InkC.A(.4f), 0, 0, i);
        Row(c, -46 + 46f / goods.Length, -32, Math.Min(34, 100f / goods.Length), 92f / goods.Length, goods);
        Box(c, -56, -35, 56, -28, Mix(Wood, Straw, .4f), 2);
        for (int i = 0; i < 6; i++)
        {
            float top = -44 + i * 14.7f, foot = -60 + i * 20, hem = -75 + 4 * Wind.Lean(c, x + i);
            Shape(c, P($"{top},-112! {top + 14.7f},-112! {foot + 20},-82! {foot + 10},{hem} {foot},-82!"), i % 2 == 0 ? colour : Hex("#EFE0BE"), 1.8f);
        }
        SnowAlong(c, "-50,-106 -20,-111 20,-111 50,-106", 12);
        if (sign != "")
            Board(c, sign);
    });

    static void Board(SKCanvas c, string sign)
    {
        float half = sign.Length * 12 + 7;
        Box(c, -half, -126, half, -101, Hex("#F0DFB6"), 2);
        Letters.Write(c, sign, 0, -105.5f, 21, InkC, SKTextAlign.Center, bold: true);
        Lights.Add(c, -half + 2, -124, half - 2, -103, "#54401E");
    }

    public static void Bench(SKCanvas c, float x, float half = 26, float high = 20)
    {
        foreach (int side in (int[])[-1, 1])
            Beam(c, x + side * (half - 6), -high, x + side * (half - 2), 2, 5, Wood);
        Box(c, x - half, -high - 4, x + half, -high + 3, Mix(Wood, Straw, .4f), 2);
    }

    public static void Table(SKCanvas c, float x, float half, params string[] things)
    {
        Bench(c, x, half, 34);
        for (int i = 0; i < things.Length; i++)
            OwnThings.Wares(c, x - half + half * (1 + i * 2) / things.Length, -37, things[i]);
    }

    public static void Jars(SKCanvas c, float x, float size, int count, string sign = "")
    {
        for (int i = 0; i < count; i++)
        {
            float r = size * (i % 2 == 0 ? 1 : .82f), at = x + i * size * 2.1f;
            if (!LooseThings.IsThere(c, new(at - r, 2 - r * 2, at + r, 4)))
                continue;
            Oval(c, at, 2, r, 4, InkC.A(.25f), 2);
            Jar(c, at, 2 + i % 2 * 4, r);
            if (sign != "" && i % 2 == 0)
                Letters.Write(c, sign, at, 2 - r * .6f, r, Hex("#E9D9B6"), SKTextAlign.Center, bold: true);
        }
    }

    public static void Sacks(SKCanvas c, float x, int count, string sign = "米")
    {
        for (int i = 0; i < count; i++)
            At(c, x + (i < (count + 1) / 2 ? i * 31 : (i - (count + 1) / 2) * 31 + 15), i < (count + 1) / 2 ? 4 : -21, 1, () =>
            {
                if (!LooseThings.IsThere(c, new(-18, -34, 18, 0)))
                    return;
                Shape(c, "-15,0! -18,-14 -11,-25 -5,-28! -8,-34! 8,-34! 5,-28! 12,-24 18,-13 15,0!", Hex("#D2BC8C"), 2);
                Line(c, "-6,-28 6,-28", 3, Red, 0, 0);
                if (sign != "")
                    Letters.Write(c, sign, 0, -6, 16, InkC.A(.85f), SKTextAlign.Center, bold: true);
            });
    }

    /// <summary>A rope between two posts with whatever is hung out.</summary>
    public static void Washing(SKCanvas c, float x0, float x1, float y, params ReadOnlySpan<SKColor> cloths)
    {
        if (!LooseThings.IsThere(c, new(x0 + 12, y, x1 - 12, y + 50)))
            return;
        Beam(c, x0, 2, x0, y - 4, 5, Wood);
        Beam(c, x1, 2, x1, y - 4, 5, Wood);
        Line(c, [x0, y, (x0 + x1) / 2, y + 5, x1, y], 2, InkC, 0, 0);
        if (c.Told.IsWet)
            return;
        float step = (x1 - x0 - 10) / cloths.Length;
        for (int i = 0; i < cloths.Length; i++)
        {
            float left = x0 + 8 + i * step, right = left + step - 6, foot = y + 34 + 16 * Hash(i + (int)x0), blown = 5 * Wind.Lean(c, left);
            Shape(c, P($"{left},{y + 3}! {right},{y + 4}! {right + 1 + blown * .4f},{foot * .5f + y * .5f} {right - 1 + blown},{foot}! ")
                + P($"{(left + right) / 2 + blown},{foot - 4} {left + blown},{foot + 1}! {left - 1 + blown * .4f},{foot * .5f + y * .5f}"), cloths[i], 1.9f);
        }
    }

    /// <summary>A roof of straw on posts, open on all sides.</summary>
    public static void Shelter(SKCanvas c, float half, float high, SKColor roof, string sign = "")
    {
        Fill(c, P($"{-half + 4},{-high}! {half - 4},{-high}! {half - 8},-6! {-half + 8},-6!"), Hex("#4A3A2E").A(.4f), 2);
        foreach (float x in (float[])[-half + 4, half - 4])
            Beam(c, x, 3, x, -high, 9, Wood);
        ShedRoof(c, half + 22, -high + 8, 56, roof);
        if (sign != "")
            Facades.Board(c, 0, -high - 12, sign, 22); // on the thatch, where nobody stands before it
    }

    /// <summary>Over whatever has no walls, as people build there.</summary>
    public static void ShedRoof(SKCanvas c, float half, float y, float height, SKColor straw) =>
        (c.Told.Manner.Shed ?? RoofForms.PlainStraw)(c, half / RoofForms.StrawEaves, y, height, c.Told.Manner.Straw ?? straw, 4);

    /// <summary>Mud walls, a small window, a low door and much straw.</summary>
    public static void Hut(SKCanvas c, float half, float high, Action? inside = null)
    {
        var manner = c.Told.Manner;
        Box(c, -half, -high, half, 0, manner.Wall ?? Hex("#DCC9A2"), 2.4f);
        for (int i = 0; i < 7; i++)
            Line(c, [-half + 10 + i * half * .28f, -high * (.2f + .6f * Hash(i)), -half + 24 + i * half * .28f, -high * (.2f + .6f * Hash(i)) + 1],
                1.7f, InkC.A(.3f), .2f, .4f, i);
        HighWater.Mark(c, -half, half);
        float door = half * .3f;
        Fill(c, P($"{-door},0! {-door},{-high * .8f}! {door},{-high * .8f}! {door},0!"), Hex("#3B2D25"));
        if (inside is not null)
            inside();
        foreach (int side in (int[])[-1, 1])
        {
            Beam(c, side * door, 1, side * door, -high * .82f, 6, Wood);
            Beam(c, side * half, 1, side * half, -high, 7, Wood);
            Box(c, side * half * .66f - 15, -high * .72f, side * half * .66f + 15, -high * .4f, Hex("#F3E4C0"), 2);
            Lights.Add(c, side * half * .66f - 14, -high * .72f, side * half * .66f + 14, -high * .4f);
            Line(c, [side * half * .66f, -high * .72f, side * half * .66f, -high * .4f], 2.4f, Wood, 0, 0);
            Line(c, [side * half * .66f - 14, -high * .56f, side * half * .66f + 14, -high * .56f], 2.4f, Wood, 0, 0);
        }
        Beam(c, -door - 3, -high * .82f, door + 3, -high * .82f, 6, Wood);
        if (manner.Roof is not null)
            Roof(c, (half + 16) * 2 / 1.2f, -high + 8, 58, Thatch, 4);
        else
            StrawRoof(c, half + 24, -high + 8, 58, manner.Straw ?? Thatch);
    }

    /// <summary>A white wall with tiles on top.</summary>
    public static void Wall(SKCanvas c, float x0, float x1, float high)
    {
        Lights.Hide(c, x0, -high - 12, x1, 2);
        var manner = c.Told.Manner;
        Box(c, x0, -high, x1, 2, manner.Wall ?? Pigments.Wall, 2.2f);
        HighWater.Mark(c, x0, x1);
        Box(c, x0, -14, x1, 2, Stone, 1.8f);
        Shape(c, P($"{x0 - 6},{-high + 3}! {x0 + 2},{-high - 12}! {x1 - 2},{-high - 12}! {x1 + 6},{-high + 3}!"), manner.Tile ?? RoofTile, 2.2f);
        for (float x = x0 + 4; x < x1; x += 12)
            Line(c, [x, -high - 10, x - 1, -high + 1], 1.8f, InkC.A(.6f), 0, 0);
        SnowAlong(c, P($"{x0 - 2},{-high - 11} {(x0 + x1) / 2},{-high - 13} {x1 + 2},{-high - 11}"), 9);
    }

    /// <summary>Sits at gates and looks stern, or tries to.</summary>
    public static void Lion(SKCanvas c, float x, bool right = false) => At(c, x, 0, 1, () =>
    {
        if (!LooseThings.IsThere(c, new(-24, -76, 20, 2)))
            return;
        Oval(c, 0, 2, 24, 5, InkC.A(.25f), 3);
        Box(c, -18, -16, 18, 2, Stone, 2.2f);
        Shape(c, "-14,-16! -16,-34 -8,-46 8,-44 15,-28 14,-16!", Hex("#A8A08E"));
        for (int i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * .63f);
            Spot(c, -2 + 15 * sin, -54 - 15 * cos, 7, InkC);
            Spot(c, -2 + 15 * sin, -54 - 15 * cos, 5, Hex("#8C8676"));
        }
        Shape(c, "-18,-48 -17,-60 -6,-66 7,-61 9,-48 0,-40 -10,-40", Hex("#B4AB98"));
        Spot(c, -12, -55, 2, InkC);
        Spot(c, -2, -55, 2, InkC);
        Line(c, "-15,-45 -8,-42 0,-46", 2.4f, InkC, .2f, .3f);
        Shape(c, "-20,-16! -20,-24 -10,-24 -9,-16!", Hex("#B4AB98"), 1.8f);
    }, right ? -1 : 1);

    public static void StrawRoof(SKCanvas c, float half, float y, float height, SKColor straw)
    {
        using var roof = Sp(P($"{-half},{y}! {-half * .8f},{y - height * .5f} {-half * .56f},{y - height}! 0,{y - height - 4} {half * .56f},")
            + P($"{y - height}! {half * .8f},{y - height * .5f} {half},{y}! {half * .5f},{y + 5} 0,{y + 3} {-half * .5f},{y + 5}"), closed: true);
        Wash(c, roof, straw, .45f, 8, .35f);
        c.Save();
        c.ClipPath(roof, SKClipOperation.Intersect, antialias: true);
        for (int i = 0; i < half / 2.4f; i++)
        {
            float t = Hash(i * 3) * 2 - 1, top = y - height * (1 - .8f * Hash(i * 7 + 2));
            Line(c, [half * .7f * t, top, half * .78f * t, top + 12, half * .86f * t, top + 26], 2, Mix(straw, InkC, .3f + .4f * Hash(i)).A(.7f), .2f, .6f, i);
        }
        c.Restore();
        Outline(c, roof, 2.6f, InkC, 4, .6f);
        if (c.HasSnowed)
        {
            SnowOn(c, half * 1.9f, y, height, half, half * .56f, 0, 4);
            return;
        }
        Line(c, P($"{-half * .58f},{y - height - 1} 0,{y - height - 5} {half * .58f},{y - height - 1}"), 9, InkC, .05f, .05f);
        Line(c, P($"{-half * .56f},{y - height - 1} 0,{y - height - 5} {half * .56f},{y - height - 1}"), 5, Mix(straw, Wood, .35f), .05f, .05f);
    }

    /// <summary>A stone by the way that tells where one is.</summary>
    public static void Stele(SKCanvas c, float x, string name)
    {
        if (name == "")
            return;
        float high = 26 + name.Length * 24;
        var (ground, letters) = c.Told.Manner.Board ?? (Hex("#C2B9A6"), Lacquer);
        LooseThings.Tell(c, new(x - 20, -high - 9, x + 21, 6));
        Oval(c, x + 3, 6, 28, 6, InkC.A(.26f), 4);
        At(c, x, 0, 1, () => c.Told.Manner.Stone(c, high, ground));
        for (int i = 0; i < name.Length; i++)
            Letters.Write(c, name[i].ToString(), x, -high + 22 + i * 24, 22, letters, SKTextAlign.Center, bold: true);
        for (int i = 0; i < 4; i++)
            Line(c, [x - 20 + i * 13, 8, x - 22 + i * 14, -6 - 6 * Hash(i)], 3, c.Grown("#6B8A4E"), 0, .6f, i);
    }

    /// <summary>Boards hang over the heads of those who stand before them.</summary>
    const float NoticeFoot = 98, NoticePitch = 24, NoticeEdge = 5;

    /// <summary>The middle of a line on a <see cref="Notice"/>, for those who correct it. The lowest is 0.</summary>
    public static float NoticeLine(int fromBelow) => -NoticeFoot - NoticeEdge - (fromBelow + .5f) * NoticePitch;

    /// <summary>A board on a post with a few short lines.</summary>
    public static void Notice(SKCanvas c, float x, params ReadOnlySpan<string> lines)
    {
        const float letter = 20;
        int longest = 0;
        foreach (string line in lines)
            longest = Math.Max(longest, line.Length);
        float half = longest * 10.5f + 9, high = lines.Length * NoticePitch + 2 * NoticeEdge;
        if (!LooseThings.IsThere(c, new(x - half, -NoticeFoot - high, x + half, 8)))
            return;
        Oval(c, x, 8, 14, 4, InkC.A(.25f), 2);
        Beam(c, x, 8, x, 2 - NoticeFoot - high, 6, Wood);
        Box(c, x - half, -NoticeFoot - high, x + half, -NoticeFoot, Hex("#EBD9AE"), 2.4f);
        Lights.Cover(c, x - half, -NoticeFoot - high, x + half, -NoticeFoot);
        for (int i = 0; i < lines.Length; i++)
            Letters.Write(c, lines[i], x, NoticeLine(lines.Length - 1 - i) + letter * .3f, letter, InkC, SKTextAlign.Center, bold: true);
    }

    /// <summary>A post with boards that point both ways: east is at the right, and whatever names neither side alternates.</summary>
    public static void Arrows(SKCanvas c, float x, params ReadOnlySpan<string> ways)
    {
        LooseThings.Tell(c, new(x - 44, -57 - (ways.Length - 1) * 27, x + 44, 8));
        Beam(c, x, 8, x, -40 - ways.Length * 27, 7, Wood);
        for (int i = 0; i < ways.Length; i++)
            At(c, x, -44 - (ways.Length - 1 - i) * 27, 1, () => Shape(c, "-36,-11! 30,-11! 44,0! 30,11! -36,11!", Hex("#E3CC96"), 2.2f),
                ways[i][0] switch { '东' => 1, '西' => -1, _ => i % 2 == 0 ? 1 : -1 }, i * 3 - 3);
        for (int i = 0; i < ways.Length; i++)
            Letters.Write(c, ways[i], x, -37 - (ways.Length - 1 - i) * 27, 19, InkC, SKTextAlign.Center, bold: true);
    }

    /// <summary>Blown against whatever stands there. It runs out into the ground.</summary>
    /// <param name="crest">From its left end to the right one.</param>
    public static void Sand(SKCanvas c, string crest, float top, float foot, string colour = "#DDC48E")
    {
        var sand = c.HasSnowed ? Mix(Hex(colour), Snow, .82f) : c.Turned(Hex(colour));
        using (var heap = Sp(crest, closed: true))
        using (var shade = Gradient(0, top, 0, foot, Mix(sand, Cream, .3f), sand, sand, sand, sand.A(0)))
        using (var paint = new SKPaint { Shader = shade, IsAntialias = true })
            c.DrawPath(heap, paint);
        Line(c, crest, 3.4f, InkC.A(.62f), .3f, .3f, 3, .9f);
    }

    /// <summary>Footprints on their way; a last one larger than the first leaves in a hurry.</summary>
    public static void Prints(SKCanvas c, float x0, float y0, float x1, float y1, int count, float first = 5, float last = 5)
    {
        for (int i = 0; i < count; i++)
        {
            float t = i / (count - 1f), size = first + (last - first) * t;
            Oval(c, x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + (i % 2 == 0 ? -3 : 3), size, size * .5f, InkC.A(.36f));
        }
    }

    /// <summary>Pressed into the snow by the shoes of whoever has gone away from here.</summary>
    public static void Footprints(SKCanvas c, float x, float y, float size)
    {
        foreach (int side in (int[])[-1, 1])
            At(c, x + side * 5 * size, y - side, size, () =>
            {
                Fill(c, "-3,1.4! -3.8,-3 -2,-7 1.6,-7.4 4,-4.4 3.2,1.4!", Hex("#4A5468").A(.86f), .2f);
                Fill(c, "-2.6,3! 2.6,3! 2.8,5.6 0,7.2 -2.8,5.6", Hex("#4A5468").A(.86f), .2f);
            }, side, 9);
    }

    public static void Umbrella(SKCanvas c, float x, float lean, SKColor colour) =>
        At(c, x, 6, 1, () => Shape(c, "0,0! -4,-12! -7,-52! 0,-58! 7,-52! 4,-12!", colour, 2), 1, lean);

    /// <summary>Sheets of paper in a pile.</summary>
    public static void Papers(SKCanvas c, float x, float y, int count, SKColor colour)
    {
        if (!LooseThings.IsThere(c, new(x - 24, y - count * 5 - 1, x + 28, y)))
            return;
        for (int i = 0; i < count; i++)
            Shape(c, P($"{x - 24 + 4 * Hash(i)},{y - i * 5}! {x - 22 + 4 * Hash(i)},{y - i * 5 - 6}! ")
                + P($"{x + 20 + 4 * Hash(i + 3)},{y - i * 5 - 6}! {x + 24 + 4 * Hash(i + 3)},{y - i * 5}!"), colour, 1.5f);
    }

    /// <summary>Mosquitoes, or anything else that buzzes.</summary>
    public static void Swarm(SKCanvas c, float x, float y, float wide, int count)
    {
        for (int i = 0; i < count && !c.HasSnowed; i++)
        {
            float at = x + wide * (Hash(i * 3) - .5f) + 12 * Wind.Lean(c, i), high = y - 70 * Hash(i * 7 + 1) + 8 * Wind.Lean(c, i + 40);
            Line(c, [at - 4, high, at + 4, high + 1], 2.6f, InkC.A(.8f), .2f, .4f);
            Line(c, [at, high, at - 3, high - 6], 2, InkC.A(.4f), 0, .4f);
            Line(c, [at, high, at + 4, high - 6], 2, InkC.A(.4f), 0, .4f);
        }
    }

    /// <summary>One that has not had leaves for years.</summary>
    public static void DryTree(SKCanvas c, float x, float y, float size, int seed = 1) => At(c, x, y, size, () =>
    {
        if (!LooseThings.IsThere(c, Scenery.Trees.Heart))
            return;
        var bark = Mix(InkC, Wood, .35f);
        Line(c, "0,0 -4,-26 5,-54 0,-84", 12, bark, 0, .6f, seed, 1.4f);
        foreach (string limb in (string[])
        [
            "2,-40 -18,-56 -30,-78 -44,-84", "3,-48 22,-60 30,-82 46,-90", "1,-64 -8,-86 -4,-106", "-20,-58 -36,-60 -46,-54", "26,-70 38,-70 50,-64",
        ])
            Line(c, limb, 5.4f, bark, .05f, .7f, seed, 1.4f);
    }, seed % 2 == 0 ? 1 : -1);

    /// <summary>Whatever an icon shows, leaning or lying at an angle.</summary>
    public static void Leaning(SKCanvas c, string thing, float x, float y, float size, float degrees) =>
        At(c, x, y, 1, () => Item(c, thing, 0, size / 2, size), 1, degrees);

    /// <summary>Flat on the ground: what has a handle doesn't stand by itself.</summary>
    public static void Lying(SKCanvas c, string thing, float x, float y, float size) => At(c, x, y, 1, () =>
    {
        c.Scale(1, .45f);
        Item(c, thing, 0, size / 2, size);
    });

    /// <summary>Things side by side on a board against the wall.</summary>
    public static void Shelf(SKCanvas c, float left, float right, float y, params ReadOnlySpan<string> things)
    {
        float each = (right - left) / things.Length;
        Row(c, left + each / 2, y, each * .96f, each, things);
        Beam(c, left, y + 2, right, y + 2, 6, Mix(Wood, Straw, .3f));
    }
}
