using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>What only single places have.</summary>
static class OwnThings
{
    /// <summary>Small things side by side, as large as they are beside whoever stands before the house.</summary>
    public static void Wares(SKCanvas c, float x, float y, params ReadOnlySpan<string> things)
    {
        foreach (string thing in things)
        {
            float size = People.TrueSizes.Of(thing);
            Row(c, x, y, size, 0, thing);
            x += size;
        }
    }

    public static void Bamboos(SKCanvas c)
    {
        Scenery.Trees.Bamboo(c, -120, 0, 1.2f, 4, 3);
        Scenery.Trees.Bamboo(c, 212, 2, 1.2f, 4, 8);
    }

    public static void Blade(SKCanvas c, float x, float y, float lean) => At(c, x, y, 1, () =>
    {
        Beam(c, "0,0 0,-52", 7, 4, Steel, 0, 0);
        Line(c, "-9,-52 9,-52", 5, Gold, 0, 0);
        Line(c, "0,-54 0,-70", 6, Lacquer, 0, 0);
    }, 1, lean);

    public static void Weaponry(SKCanvas c, float x) => At(c, x, -8, .8f, () => ShopThings.Weapons(c, 0));

    public static void Dummy(SKCanvas c, float x) => SchoolFronts.Dummy(c, x, -8);

    public static void Smile(SKCanvas c, float x, float y, float r)
    {
        Line(c, [x - r, y, x - r * .5f, y - 4, x - r * .1f, y], 2.4f, Cream, .1f, .1f);
        Line(c, [x + r * .1f, y, x + r * .5f, y - 4, x + r, y], 2.4f, Cream, .1f, .1f);
        Line(c, [x - r, y + 9, x, y + 17, x + r, y + 9], 3, Red, .1f, .1f);
    }

    public static void Pot(SKCanvas c, float x, float size) => At(c, x, 0, size, () =>
    {
        Shape(c, "-38,6! -34,-14! 34,-14! 38,6!", Hex("#A98A68"), 2.4f);
        Glow(c, 0, -2, 15);
        Shape(c, "-44,-46! -38,-22 -22,-12! 22,-12! 38,-22 44,-46!", Hex("#4A4744"), 2.6f);
        Oval(c, 0, -46, 44, 7, InkC);
        Oval(c, 0, -46, 39, 5, Hex("#E6D3A4"));
        Smoke(c, 0, -52, Cream);
    });

    /// <summary>Scales on which everything is weighed, a horse too.</summary>
    public static void Steelyard(SKCanvas c, float x, float y, float size) => At(c, x, y, size, () =>
    {
        Line(c, "-10,-4 -10,12", 3, InkC, 0, 0);
        Beam(c, "-56,18 60,8", 7, 4, Hex("#C79A68"), 0, 0);
        foreach (string cord in (string[])["-50,17 -66,50", "-50,17 -34,50"])
            Line(c, cord, 1.8f, InkC, 0, 0);
        Shape(c, "-70,50! -60,58 -40,58 -30,50!", Hex("#C29A4B"), 2);
        Line(c, "36,10 36,26", 1.8f, InkC, 0, 0);
        Shape(c, "29,26! 43,26! 45,40! 27,40!", Iron, 1.8f);
    });

    public static void Chair(SKCanvas c, float x)
    {
        Box(c, x - 17, -58, x + 17, -34, Mix(Wood, Straw, .3f), 2.2f);
        foreach (int side in (int[])[-1, 1])
            Beam(c, x + side * 16, 8, x + side * 16, -58, 5, Wood);
        Box(c, x - 20, -24, x + 20, -16, Mix(Wood, Straw, .3f), 2.2f);
    }

    /// <summary>A net hung up to dry, with a hole for the large ones.</summary>
    public static void Net(SKCanvas c, float x0, float x1)
    {
        Beam(c, x0, 8, x0, -96, 7, Wood);
        Beam(c, x1, 8, x1, -96, 7, Wood);
        c.Save();
        using (var hole = OvalPath((x0 + x1) / 2 + 6, -48, 24, 18))
            c.ClipPath(hole, SKClipOperation.Difference, antialias: true);
        for (int i = 0; i <= 11; i++)
        {
            float t = i / 11f, x = x0 + (x1 - x0) * t;
            Line(c, [x, -90 + 10 * MathF.Sin(t * 3.1f), x + 8, -10], 1.5f, InkC.A(.7f), 0, 0, i);
            Line(c, [x0, -88 + i * 7, (x0 + x1) / 2, -80 + i * 7, x1, -88 + i * 7], 1.4f, InkC.A(.5f), 0, 0, i);
        }
        c.Restore();
    }

    public static void Scarecrow(SKCanvas c, float x, float y) => At(c, x, y, .86f, () => LandFronts.Scarecrow(c, 0, 0));

    public static void Haystack(SKCanvas c, float x, float size) => At(c, x, 10, size, () =>
    {
        Shape(c, "-52,4! -48,-40 -24,-74 0,-84 24,-74 48,-40 52,4!", Hex("#D2B25E"), 2.6f);
        for (int i = 0; i < 20; i++)
            Line(c, [-40 + 80 * Hash(i), -56 * Hash(i + 4), -42 + 84 * Hash(i), 12 - 54 * Hash(i + 4)], 2, Wood.A(.6f), .1f, .4f, i);
    });

    public static void Stalls(SKCanvas c, params ReadOnlySpan<(SKColor Colour, string Sign, string A, string B, string C)> stalls)
    {
        Yard(c, Earth, 280);
        for (int i = 0; i < stalls.Length; i++)
            Stall(c, -186 + i * 136, stalls[i].Colour, stalls[i].Sign, stalls[i].A, stalls[i].B, stalls[i].C);
    }

    /// <summary>Heaped, since the water has come once.</summary>
    public static void Measure(SKCanvas c, float x, float y, float size, SKColor grain, string word) => At(c, x, y, size, () =>
    {
        Shape(c, "-44,-56! -30,-72 0,-86 30,-72 44,-56!", grain, 2);
        Shape(c, "-54,-58! -42,2! 42,2! 54,-58!", Hex("#B08A60"), 3);
        Line(c, "-52,-46 52,-46", 4, Lacquer, 0, 0);
        Line(c, "-45,-10 45,-10", 4, Lacquer, 0, 0);
        Letters.Write(c, word, 0, -16, 32, Red, SKTextAlign.Center, bold: true);
    });

    public static void Broom(SKCanvas c, float x)
    {
        if (!LooseThings.IsThere(c, new(x - 16, -94, x + 22, 12)))
            return;
        Beam(c, [x, -16, x + 12, -92], 6, 3.4f, Hex("#C79A68"), 0, 0);
        for (int i = 0; i < 8; i++)
            Line(c, [x + 1, -26, x - 7 + i * 2.4f, -8, x - 15 + i * 4.4f, 12], 4, Mix(Straw, InkC, i % 2 * .25f), 0, .2f, i);
        Line(c, [x - 5, -18, x + 8, -17], 3.4f, Red, 0, 0);
    }

    /// <summary>On a bar; new ones are sat in by the keeper first.</summary>
    public static void Saddle(SKCanvas c, float x, float y, SKColor colour) =>
        Shape(c, P($"{x - 20},{y}! {x - 14},{y - 16} {x},{y - 8} {x + 14},{y - 18} {x + 20},{y}! {x + 14},{y + 26}! {x - 14},{y + 26}!"), colour, 2.2f);

    /// <summary>About to break, to the right.</summary>
    public static void Wave(SKCanvas c, float x, float size) => At(c, x, 22, size, () =>
    {
        Fill(c, "-70,10! -46,-16 -20,-62 20,-78 54,-62! 34,-60 22,-46 30,-22 56,0 80,10!", Lake(c));
        Fill(c, "-14,-62 20,-76 54,-62! 36,-58 24,-46! 12,-56 0,-52", Cream);
        foreach (string line in (string[])["-44,4 -22,-30 4,-50", "-16,6 2,-22 14,-34"])
            Line(c, line, 3, Cream.A(.8f), .2f, .4f);
        Line(c, "-70,8 -46,-16 -20,-62 20,-78 54,-62!", 3, InkC, .3f, .1f);
        Line(c, "54,-62! 34,-60 22,-46 30,-22 56,0 80,8", 3, InkC, .1f, .4f);
        Line(c, "-88,9 -60,5 -30,11 4,6 40,11 70,5 96,9", 6, Cream, .3f, .3f);
        for (int i = 0; i < 6; i++)
            Spot(c, 44 + 26 * Hash(i), -66 - 22 * Hash(i + 3), 3, Cream);
    });

    public static void Shoe(SKCanvas c, float x, float y)
    {
        if (LooseThings.IsThere(c, new(x - 18, y - 28, x + 18, y + 4)))
            Beam(c, [x - 9, y, x - 13, y - 14, x, y - 24, x + 13, y - 14, x + 9, y], 9, 5.4f, Hex("#8E979A"), 0, 0);
    }

    public static void Vat(SKCanvas c, float x)
    {
        Shape(c, P($"{x - 52},-26! {x - 46},10! {x + 46},10! {x + 52},-26!"), Stone, 2.6f);
        Oval(c, x, -26, 51, 9, InkC);
        Oval(c, x, -26, 47, 6.6f, Hex("#E4E2D0"));
    }

    public static void Abacus(SKCanvas c, float x, float y)
    {
        Box(c, x - 21, y - 28, x + 21, y, Hex("#D9BE8C"), 3);
        Line(c, [x - 20, y - 19, x + 20, y - 19], 2.4f, InkC, 0, 0);
        for (int i = 0; i < 5; i++)
        {
            Spot(c, x - 14 + i * 7, y - 23, 2.8f, Lacquer);
            for (int bead = 0; bead < 2; bead++)
                Spot(c, x - 14 + i * 7, y - 5 - bead * 5.4f - i * 3 % 4, 2.8f, Lacquer);
        }
    }

    /// <summary>The dusty print of a hand on a wall.</summary>
    public static void Hand(SKCanvas c, float x, float y)
    {
        if (!LooseThings.IsThere(c, new(x - 8, y - 15, x + 12, y + 7)))
            return;
        Oval(c, x, y, 6, 6.6f, Cream.A(.8f));
        for (int i = 0; i < 4; i++)
            Line(c, [x - 5 + i * 3.4f, y - 4, x - 7 + i * 4.4f, y - 14 + MathF.Abs(i - 1.5f)], 3, Cream.A(.8f), 0, 0, i);
        Line(c, [x + 5, y, x + 11, y - 5], 3, Cream.A(.8f), 0, 0);
    }

    public static void Anchor(SKCanvas c, float x, float y, float lean) => At(c, x, y, 1, () =>
    {
        foreach (var (grow, colour) in ((float, SKColor)[])[(3, InkC), (0, Hex("#7A6A5E"))])
        {
            Line(c, "0,-56 0,-4", 7 + grow, colour, 0, 0);
            Line(c, "-14,-44 14,-44", 6 + grow, colour, 0, 0);
            Line(c, "-25,-20 -17,-4 0,0 17,-4 25,-20", 7 + grow, colour, .05f, .05f);
        }
        using var ring = OvalPath(0, -62, 7, 7);
        Outline(c, ring, 5, InkC);
    }, 1, lean);

    /// <summary>A paper lotus with a light in it.</summary>
    public static void Floating(SKCanvas c, float x, float y)
    {
        Oval(c, x, y - 4, 18, 12, Hex("#FFC768").A(.5f), 5);
        Shape(c, P($"{x - 14},{y - 4}! {x - 8},{y + 4}! {x + 8},{y + 4}! {x + 14},{y - 4}! {x + 6},{y - 2}! {x},{y - 14}! {x - 6},{y - 2}!"),
            Hex("#E99AA0"), 1.7f);
        Fill(c, P($"{x - 3},{y}! {x},{y - 12} {x + 3},{y}!"), Hex("#FFE39A"));
    }

    /// <summary>Twelve feet are missing. On the last night there is a plank; else people jump.</summary>
    public static void Broken(SKCanvas c, bool both, bool hasPlank = false)
    {
        River(c, -10, 42);
        foreach (int side in both ? (int[])[-1, 1] : [-1])
            At(c, 0, 0, 1, () => HalfBridge(c), -side);
        if (hasPlank)
            Beam(c, -94, -64, 94, -61, 6, Hex("#E6B878")); // one plank, no wider than two feet
        Rock(c, -16, 34, .5f, 3);
        Rock(c, 30, 38, .4f, 6);
    }

    /// <summary>The western one.</summary>
    public static void HalfBridge(SKCanvas c)
    {
        Shape(c,
            "-284,12! -190,-44 -90,-66! -76,-60! -84,-46! -64,-40! -74,-26! -58,-16! "
                + "-92,-10 -110,6 -108,28! -150,30! -156,4 -184,0 -196,6 -200,28! -244,26!",
            Stone, 3);
        for (int i = 0; i < 5; i++)
        {
            float x = -228 + i * 32, y = -24 - i * 9;
            Box(c, x - 5, y - 26, x + 5, y + 2, Hex("#C9C0AE"), 2);
        }
    }

    /// <summary>So much of each step is seen from above.</summary>
    const float Tread = 15;

    /// <summary>More of them than one likes to count.</summary>
    public static void Steps(SKCanvas c)
    {
        Yard(c, Grass, 270);
        // The mountain up which they lead; its top is in the mist.
        const string hill = "-272,26! -206,-8 -158,-84 -112,-150 -70,-192 0,-206 70,-192 112,-150 158,-84 206,-8 272,26!";
        Fill(c, hill, c.Meadow("#AEB78C"), 7);
        Line(c, hill, 3.4f, InkC.A(.55f), .4f, .4f, 3, 1.2f);
        for (int i = 8; i >= 0; i--)
        {
            float half = 132 - i * 9, y = 16 - i * 23;
            var stone = Mix(Stone, SKColors.White, .05f * i);
            Box(c, -half, y + Tread, half, y + 26, Mix(stone, InkC, .16f), 2.4f);
            Shape(c, P($"{-half},{y + Tread}! {9 - half},{y}! {half - 9},{y}! {half},{y + Tread}!"), c.HasSnowed ? Snow : Mix(stone, Cream, .3f), 2.4f);
        }
        foreach (var (x, y, far) in ((float, float, float)[])[(-66, -178, 62), (8, -190, 70), (78, -176, 60)])
            Oval(c, x, y, far, 17, Cream.A(.72f), 9);
        Scenery.Trees.PineTree(c, -206, 6, 1.06f, 4);
        Scenery.Trees.PineTree(c, 201, 2, 1.06f, 7);
        Row(c, -146, 22, 34, 0, "grain");
    }

    public static void Trousers(SKCanvas c, float x, SKColor colour)
    {
        Shape(c, P($"{x - 17},-81! {x + 17},-81! {x + 20},-26! {x + 4},-26! {x},-58! {x - 4},-26! {x - 20},-26!"), colour, 2.2f);
        Oval(c, x, -66, 7, 8, Hex("#3A2F26").A(.8f)); // the hole
    }

    public static void Rails(SKCanvas c, float x0, float x1, float y)
    {
        for (float x = x0 + 8; x < x1; x += 30)
            Line(c, [x, y - 2, x - 4, y + 12], 6, Wood, 0, 0, (int)x + 300);
        foreach (float line in (float[])[y, y + 10])
            Line(c, [x0, line, x1, line], 3.4f, Iron, 0, 0);
    }

    public static void Rail(SKCanvas c, float x0, float x1)
    {
        for (float x = x0; x <= x1; x += (x1 - x0) / 4)
            Beam(c, x, 8, x, -52, 8, Wood);
        foreach (float y in (float[])[-20, -42])
            Beam(c, x0 - 6, y, x1 + 6, y + 1, 7, Wood);
    }

    public static void Gatepost(SKCanvas c)
    {
        foreach (float x in (float[])[-92, 138])
            Beam(c, x, 8, x, -116, 11, Wood);
        Beam(c, -108, -108, 154, -106, 10, Wood);
        foreach (float x in (float[])[-60, 106])
            Lantern(c, x, -92, .9f);
    }

    /// <summary>Two baskets and the pole; whoever carries it takes a rest.</summary>
    public static void Load(SKCanvas c, float x, SKColor filling)
    {
        foreach (int side in (int[])[-1, 1])
        {
            float at = x + side * 48;
            Oval(c, at, 4, 24, 5, InkC.A(.24f), 3);
            Shape(c, P($"{at - 23},-26! {at - 17},6! {at + 17},6! {at + 23},-26!"), Straw, 2.2f);
            Oval(c, at, -26, 22, 7, InkC);
            Oval(c, at, -28, 19, 7, filling);
        }
        Beam(c, [x - 72, -36, x, -42, x + 72, -35], 6, 3.4f, Hex("#C79A68"), .05f, .05f);
    }

    /// <summary>They lie under peach trees for some weeks.</summary>
    public static void Petals(SKCanvas c, float x0, float x1, int count)
    {
        for (int i = 0; i < count && c.IsBlossomTime; i++)
            Spot(c, x0 + (x1 - x0) * Hash(i), 2 + 34 * Hash(i + 5), 2.8f, Hex("#E3A19C"));
    }

    public static void Flowers(SKCanvas c, float x0, float x1, int count)
    {
        for (int i = 0; i < count && !c.HasSnowed; i++)
        {
            float x = x0 + (x1 - x0) * i / count, y = 6 + 18 * Hash(i + 3), blown = x + 1 + 3 * Wind.Lean(c, i);
            if (!LooseThings.IsThere(c, new(x - 6, y - 30, x + 8, y)))
                continue;
            Line(c, [x, y, blown, y - 20], 2.4f, Hex("#6B8A4E"), 0, .3f, i);
            for (int leaf = 0; leaf < 5; leaf++)
                Spot(c, blown + 4 * MathF.Cos(leaf * 1.257f), y - 23 + 4 * MathF.Sin(leaf * 1.257f), 3.4f,
                    (i % 3) switch { 0 => Red, 1 => Hex("#E3A19C"), _ => Hex("#D9A441") });
            Spot(c, blown, y - 23, 2, Hex("#8A5722"));
        }
    }
}
