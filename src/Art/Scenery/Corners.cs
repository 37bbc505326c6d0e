using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Scenery;

/// <summary>
/// What stands in the two corners that lists and buttons leave free, and tells what kind of place it is, and what is so near that it frames it all.
/// Neighbours differ: each land has several arrangements, "scene_street_spring" and "scene_street-2_spring".
/// </summary>
static class Corners
{
    /// <summary>They stand before whoever is there.</summary>
    const float Near = 1.3f;

    /// <summary>Everybody who came has planted something else there.</summary>
    const string School = "home";

    public delegate void Corner(SKCanvas c, Season s);

    /// <summary>What is far away then, for each arrangement.</summary>
    static readonly Dictionary<string, Corner[]> afar = new()
    {
        ["river"] =
        [
            (c, _) => Boat(c, 548, 398, .32f),
            (c, s) => Lands.Grove(c, s, 1386, 392, .36f, 5),
            (c, _) => { Boat(c, 1330, 384, .22f); Boat(c, 1392, 402, .32f); },
            (c, _) => Boat(c, 1240, 396, .28f),
        ],
    };

    /// <param name="Near">One of <see cref="NearThings"/>.</param>
    public readonly record struct Arrangement(string Near, Corner? Left = null, Corner? Right = null);

    static readonly Dictionary<string, Arrangement[]> all = new(
        Squares.All.Select(static square => KeyValuePair.Create(square.Key, (Arrangement[])[square.Value.Corners])))
    {
        [School] = [new("pine", Growth(4)), new("blossom", Kitchengarden), new("leaves", Firewood), new("bamboo", Growth(7))],
        ["town"] =
        [
            new("eaves", (c, _) => { Jars(c, -96, 21, 3, "酒"); Sacks(c, 42, 5); }),
            new("leaves", Goods(4), (c, _) => { Notice(c, -52, "寻猫", "谢", "一条鱼"); Bench(c, 50, 40); Item(c, "tea", 50, -24, 34); }),
            new("inn", Goods(6)),
        ],
        ["street"] =
        [
            new("eaves", Teahouse, (c, _) => { Washing(c, -120, 60, -104, Indigo, Lacquer, Snow); Sacks(c, 74, 3, "面"); }),
            new("willow", (c, _) => { Stall(c, -40, Green, "伞", "umbrella", "umbrella"); Jars(c, 56, 20, 2); }),
            new("inn", Goods(7), (c, _) => { Table(c, -40, 62, "bun", "bun", "bun"); Steam(c, -62); Bench(c, 76, 32); }),
            new("awning", Goods(5)),
            new("wall", Goods(8), (c, _) => Row(c, -20, 4, 56, 62, "basket", "basket")),
        ],
        ["village"] =
        [
            new("leaves", (c, s) => { Haystack(c, -60, 1.1f); Row(c, 32, 4, 52, 62, s.Name == "autumn" ? "pumpkin" : "cabbage", "basket"); }),
            new("eaves", Goods(7), (c, _) => { Fence(c, -150, 150, 8); Scarecrow(c, -30, 0); Row(c, 50, 6, 40, 46, "cabbage", "cabbage"); }),
            new("blossom", Goods(3)),
            new("wall", (c, _) => { Haystack(c, -20, 1); Leaning(c, "hoe", 92, -4, 70, 20); }),
            new("willow", Goods(2)),
        ],
        ["river"] =
        [
            new("willow", (c, _) => { Net(c, -130, 30); Row(c, 72, 4, 52, 58, "basket"); }),
            new("inn", Goods(4), (c, _) => { Table(c, -40, 62, "fish", "fish"); Bench(c, 76, 32); }),
            new("stern", (c, _) => { Leaning(c, "fishingrod", -20, -4, 110, 0); Row(c, 40, 4, 52, 58, "basket", "bamboohat"); }),
            new("reeds", Goods(6)),
        ],
        ["forest"] = [new("pine"), new("rock"), new("leaves")],
        ["mountain"] = [new("pine"), new("rock")],
        ["pass"] = [new("cairn"), new("rock"), new("pine")],
        ["cave"] = [new("dripstone"), new("props"), new("roots")],
        ["desert"] = [new("withered"), new("awning"), new("sandstone"), new("dunegrass")],
    };

    /// <summary>What stands nearest on each ground: "home-2" and one of <see cref="NearThings"/>.</summary>
    public static IEnumerable<(string Ground, string Near)> Framed =>
        all.SelectMany(static land => land.Value.Select((set, i) => (land.Key + Ending(i), set.Near)));

    /// <summary>So many pictures a land has; the first has no number.</summary>
    public static int Count(string land) => all.TryGetValue(land, out var sets) ? sets.Length : 1;

    public static bool Has(string land) => all.ContainsKey(land);

    public static string Ending(int set) => set == 0 ? "" : $"-{set + 1}";

    public static void Paint(SKCanvas c, Season s, string land, int set)
    {
        if (!all.TryGetValue(land, out var sets))
            return;
        if (afar.TryGetValue(land, out var things))
            things[set](c, s);
        var (near, left, right) = sets[set];
        if (left is not null)
            At(c, 196, 744, Near, () => left(c, s));
        NearThings.Paint(c, s, land == School ? near : NearThings.InTown(c, near));
        if (right is not null)
            At(c, 1700, 816, Near, () => right(c, s));
    }

    /// <summary>What hangs there is lit at night.</summary>
    public static void Shine(SKCanvas c, string ground)
    {
        foreach (var (land, sets) in all)
            for (int set = 0; set < sets.Length; set++)
                if (ground.StartsWith($"scene_{land}{Ending(set)}_", StringComparison.Ordinal))
                    NearThings.Shine(c, sets[set].Near);
    }

    /// <summary>What one sees above every door there, for sale or just made; where nobody hangs out anything something grows.</summary>
    static Corner Goods(int seed) => (c, s) =>
    {
        if (c.Told.Manner.Hangs is not { } thing)
        {
            Growth(seed)(c, s);
            return;
        }
        Oval(c, 0, 4, 150, 17, s.Grass.A(.7f), 12);
        Rock(c, -112, 4, .7f, seed + 1, s.IsWinter ? Hex("#D9DAD5") : null);
        if (seed % 3 == 0)
        {
            Bench(c, 10, 86, 34);
            Row(c, -46, -37, 50, 56, thing, thing, thing);
        }
        else if (seed % 3 == 1)
        {
            foreach (int side in (int[])[-1, 1])
                Beam(c, 14 + side * 84, 6, 14 + side * 84, -112, 7, Wood);
            Beam(c, -84, -106, 112, -106, 7, Wood);
            for (int i = 0; i < 3; i++)
            {
                Line(c, [-40 + i * 54, -104, -40 + i * 54, -74 + i % 2 * 12], 2, InkC, 0, 0);
                Item(c, thing, -40 + i * 54, -30 + i % 2 * 12, 48);
            }
        }
        else
        {
            Row(c, -32, -34, 50, 40, thing, thing, thing);
            Row(c, -12, -22, 50, 40, thing, thing);
            Shape(c, "-66,-40! -52,8! 68,8! 82,-40!", Straw, 2.8f);
            for (int i = 0; i < 4; i++)
                Line(c, [-62 + i * 3.4f, -28 + i * 10, 78 - i * 3.4f, -28 + i * 10], 2, InkC.A(.4f), 0, 0, i);
        }
        Lands.Tufts(c, s, 0, 8, 260, 7);
    };

    /// <summary>As high as it is beside people: a bush, a stump or stones in the grass.</summary>
    static Corner Growth(int seed) => (c, s) =>
    {
        Oval(c, 0, 4, 150, 17, s.Grass.A(.7f), 12);
        if (seed % 3 == 0)
            Bush(c, s, 34, 2, 1.1f, seed);
        else if (seed % 3 == 1)
        {
            Box(c, 6, -40, 66, 6, Mix(Wood, Bark, .4f), 3);
            Oval(c, 36, -40, 31, 9, InkC);
            foreach (var (part, tone) in ((float, string)[])[(1, "#D9B98A"), (.62f, "#B98A5A"), (.5f, "#D9B98A")])
                Oval(c, 36, -40, 28 * part, 7 * part, Hex(tone));
            if (!s.IsWinter)
                Row(c, 82, 8, 26, 24, "mushroom", "mushroom");
        }
        else
            Rock(c, 40, 6, 1.3f, seed, s.IsWinter ? Hex("#D9DAD5") : null);
        Rock(c, -74, 4, .8f, seed + 1, s.IsWinter ? Hex("#D9DAD5") : null);
        Bush(c, s, -112, 0, .66f, seed + 2);
        Lands.Tufts(c, s, 0, 8, 260, 11);
    };

    static void Bush(SKCanvas c, Season s, float x, float y, float size, int seed) => At(c, x, y, size, () =>
    {
        foreach (string twig in (string[])["0,2 -12,-24 -34,-46", "0,2 2,-30 -4,-62", "0,2 16,-26 38,-44"])
            Line(c, twig, 5, Mix(Bark, InkC, .4f), .05f, .6f, seed);
        for (int i = 0; i < 46 && !s.IsWinter; i++)
        {
            float turn = Hash(i * 3 + seed) * 6.28f, far = MathF.Sqrt(Hash(i * 7 + seed)),
                at = 50 * far * MathF.Cos(turn), high = -42 + 32 * far * MathF.Sin(turn);
            Line(c, [at, high, at + 6, high + 3, at + 12, high + 10], 8, Mix(s.Leaf, i % 3 == 0 ? SKColors.White : InkC, .08f + .3f * Hash(i)), .4f, .5f, i);
            if (i % 6 == 0)
                Spot(c, at, high, 4, s.Accent);
        }
        SnowAlong(c, "-38,-48 -20,-34 -4,-64 12,-36 40,-46", 8);
    });

    static void Teahouse(SKCanvas c, Season s)
    {
        Shelter(c, 92, 104, Straw, "茶");
        Table(c, 0, 66, "tea", "tea", "bun");
        Jars(c, -138, 20, 2);
    }

    static void Steam(SKCanvas c, float x)
    {
        for (int i = 0; i < 3; i++)
            Smoke(c, x + i * 24, -62, Hex("#FBF7EC"));
    }

    static void Kitchengarden(SKCanvas c, Season s)
    {
        Oval(c, 0, 4, 160, 20, Earth.A(.6f), 10);
        Fence(c, -160, 160, -10);
        if (s.IsWinter)
            Leaning(c, "hoe", 96, -4, 70, 20);
        else
            Row(c, -110, 4, 44, 46, "cabbage", "cabbage", "radish", "radish", "cabbage");
    }

    static void Firewood(SKCanvas c, Season s)
    {
        Row(c, -96, 4, 62, 58, "wood", "wood", "wood");
        Row(c, -66, -30, 62, 58, "wood", "wood");
        Bench(c, 104, 30, 22);
        Leaning(c, "axe", 108, -26, 56, 0);
    }
}
