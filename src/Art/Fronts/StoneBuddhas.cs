namespace Songfeng.Art.Fronts;

/// <summary>Buddhas that masons have cut out of the rock, robed, on a lotus, and with what the damp has left of their paint.</summary>
static class StoneBuddhas
{
    static readonly SKColor stone = Hex("#B5AE9F"), rock = Hex("#99938A"), niche = Hex("#5B564E"), gilt = Hex("#C0A05C"), carved = Hex("#332E29"),
        red = Hex("#A4604C"), slate = Hex("#6F8090");

    static readonly SKColor[] paints = [red, Hex("#6E8E7C"), Hex("#AE9358"), slate];

    /// <summary>Where each row sits, how large its figures are, and for how many there is room. The lowest is nearest.</summary>
    static readonly (float Foot, float Size, int Count)[] rows = [(-8, .63f, 10), (-79, .45f, 14), (-129, .31f, 18), (-163, .2f, 23), (-185, .135f, 25)];

    /// <summary>Smaller ones have no folds, no eyes, no mouth.</summary>
    const float HasFolds = .4f, HasEyes = .25f, HasMouth = .16f;

    /// <summary>In the lowest row. All others laugh.</summary>
    const int HoldsBack = 6;

    public static void Wall(SKCanvas c)
    {
        var colour = c.Of(rock);
        using var wall = Sp("-264,10! -270,-62 -258,-128 -220,-174 -134,-200 -44,-213 36,-210 136,-199 214,-174 257,-128 268,-58 260,10!", closed: true);
        Wash(c, wall, colour, .5f, 24, .5f, 5);
        c.Save();
        c.ClipPath(wall, SKClipOperation.Intersect, antialias: true);
        for (int i = 0; i < 16; i++) // where water runs down after rain
        {
            float x = -256 + i * 34 + 22 * Hash(i), high = 70 * Hash(i + 9);
            Line(c, [x, -216, x - 3, -130 + high, x + 2, -60 + high], 6 + 9 * Hash(i + 2), (i % 3 == 0 ? Cream : carved).A(.14f), .1f, .8f, i, 2, 3);
        }
        foreach (string crack in (string[])["-240,-150 -232,-118 -246,-90 -238,-62 -248,-30", "226,-176 234,-140 250,-112 246,-76 258,-50"])
            Line(c, crack, 2, carved.A(.7f), .1f, .6f, 3, 1.4f);
        for (int row = rows.Length - 1; row >= 0; row--)
        {
            var (foot, size, count) = rows[row];
            Ledge(foot, 8 * size + 1, Mix(colour, Cream, .32f), row);
            Ledge(foot + 6 * size, 2.4f * size + .5f, carved.A(.55f), row);
            for (int i = 0; i < count; i++)
                At(c, (i + .5f - count / 2f) * 77 * size, foot, size, () => Seated(c, row * 40 + i, size, row == 0 && i == HoldsBack));
        }
        for (int i = 0; i < 22 && !c.HasSnowed; i++)
            Oval(c, -262 + i * 25 + 12 * Hash(i + 3), 10 - 3 * Hash(i), 10 + 9 * Hash(i + 6), 3 + 4 * Hash(i + 8), c.Grown("#74804F").A(.55f), 1.5f);
        c.Restore();
        Outline(c, wall, 3, InkC.A(.9f), 4, .6f);

        void Ledge(float y, float width, SKColor colour, int seed) =>
            Line(c, [-270, y + 5, -90, y + 3, 80, y + 4, 270, y + 5], width, colour, 0, 0, seed, 1);
    }

    /// <summary>One of which only the left half is out of its block.</summary>
    public static void Half(SKCanvas c)
    {
        Shape(c, "-51,4! -53,-64 -52,-103 -20,-111 34,-109 52,-102 54,-40 50,4!", c.Of(rock), 3);
        for (int i = 0; i < 16; i++) // where the mason has tried his chisel
            At(c, 10 + i % 3 * 12 + 5 * Hash(i), -92 + i / 3 * 17 + 4 * Hash(i + 5), 1, () => Line(c, "0,0 -5,10", 1.8f, carved.A(.55f), .1f, .5f, i));
        c.Save();
        c.ClipRect(new(-60, -120, 0, 10));
        Seated(c, 3, 1, holdsBack: false);
        c.Restore();
        Line(c, "0,-110 1,-60 -1,-20 0,3", 1.8f, carved, 0, 0);
    }

    static void Seated(SKCanvas c, int seed, float size, bool holdsBack)
    {
        float line = .85f / size;
        var robe = Mix(stone, paints[(int)(4 * Hash(seed + 70))], MathF.Max(0, .75f * Hash(seed + 30) - .15f));
        var bare = Mix(stone, Cream, .35f);
        Fill(c, "-35,2! -36.5,-62 -26,-92 0,-111 26,-92 36.5,-62 35,2!", niche);
        Line(c, "-34,0 -35,-62 -25,-90 0,-108 25,-89", 5, carved.A(.55f), .1f, .4f, seed);
        Line(c, "26,-88 35,-62 34.5,0", 2.5f, Mix(stone, Cream, .4f).A(.8f), .4f, .1f, seed);
        Oval(c, 0, -80, 22, 22, gilt.A(.35f + .5f * Hash(seed + 5)));
        Oval(c, 0, -80, 18, 18, Mix(niche, gilt, .2f));

        Part("-31,2! -36,-5 -30,-11! 30,-11! 36,-5 31,2!", stone);
        Part("-35,-13 -31,-22 -17,-28 17,-28 31,-22 35,-13 22,-8 0,-6 -22,-8", robe);
        Part("-14,-24! -25,-28 -25,-46 -20,-57 -7,-64 7,-64 20,-57 25,-46 25,-28 14,-24!", robe);
        if (size > HasEyes)
        {
            Fill(c, "-8,-63 -6,-54 2,-49 8,-55 8,-63", bare);
            Cut("-8,-63 -6,-54 2,-49 8,-55 8,-63");
            Cut("-15,-59 -8,-46 3,-42 12,-49 16,-58", .85f);
            Cut("-17,-50 -8,-38 3,-35 13,-41 18,-50", .85f);
            Cut("-16,-48 -18,-36 -10,-27", .85f);
            Cut("16,-48 18,-36 10,-27", .85f);
        }
        if (size > HasFolds)
        {
            for (int i = -3; i <= 3; i++) // the petals
                Cut(P($"{i * 9 - 4.5f},-7 {i * 9},0 {i * 9 + 4.5f},-7"), .7f);
            Cut("-29,-16 -16,-20 0,-13 10,-10", .8f);
            Cut("29,-16 17,-20 5,-15", .8f);
        }
        Part("-9,-22 -6,-28 6,-28 9,-22 0,-19", bare);

        foreach (int side in (int[])[-1, 1])
            Part(P($"{side * 9},-85 {side * 12.5f},-84 {side * 12.5f},-71 {side * 9.5f},-68"), bare);
        Part("-11,-84 -8,-94 0,-97 8,-94 11,-84 9,-72 3,-65.5 -3,-65.5 -9,-72", bare);
        Part("-11.6,-84! -11,-93 -5.5,-98.5 -4.5,-104 0,-106 4.5,-104 5.5,-98.5 11,-93 11.6,-84! 6,-89.5 0,-91 -6,-89.5", Mix(niche, slate, .45f));
        if (size > HasMouth)
            Cut(holdsBack ? "-4.4,-73 0,-72.6 4.4,-73" : "-5,-75 0,-71 5,-75", holdsBack ? 1.2f : 1);
        if (size > HasFolds)
            Cut("0,-81 -1.4,-76.6 .8,-76.6", .6f);
        foreach (int side in (int[])[-1, 1])
        {
            if (size > HasEyes)
                Cut(P($"{side * 7.5f},-80.6 {side * 4.8f},-82.4 {side * 2.4f},-80.6"), .9f);
            if (holdsBack)
            {
                Oval(c, side * 6.6f, -75.5f, 3, 2.4f, red.A(.7f), .8f);
                Cut(P($"{side * 2.6f},-87 {side * 5},-88.4 {side * 7.4f},-87"), .8f);
            }
        }

        void Cut(string points, float width = 1) => Line(c, points, line * width, carved.A(.8f), .05f, .15f, seed, .1f);

        void Part(string points, SKColor colour)
        {
            using var part = Sp(points, closed: true);
            if (size > HasFolds)
                Wash(c, part, colour, .45f, 6, .25f, seed, new(-2, -2.5f));
            else
                Fill(c, part, colour);
            Outline(c, part, line * 1.1f, carved.A(.8f), seed, .4f);
        }
    }
}
