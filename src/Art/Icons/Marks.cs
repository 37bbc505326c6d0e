namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>Marks of the interface in a square of 48: seals on the map, kinds of things in lists, plain brush signs for buttons.</summary>
static class Marks
{
    static readonly (string Name, SKColor Colour, string Sign)[] seals =
    [
        ("mark_quest", Hex("#C08A2E"), "！"), ("questmark", Hex("#C08A2E"), "？"), ("mark_exit", Palette.Indigo, "出"),
        ("mark_build", Palette.Ochre, "建"), ("mark_site", Palette.Ochre, "地"), ("mark_study", Palette.Ochre, "研"),
        ("mark_empty", Palette.Malachite, "空"), ("mark_blocked", Palette.Soft, "障"),
        ("mark_here", Palette.Cinnabar, "我"), ("mark_leader", Palette.Plum, "掌"),
        ("mark_shop", Palette.Teal, "市"), ("mark_closed", Palette.Soft, "歇"), ("mark_city", Palette.Teal, "城"), ("mark_friend", Palette.Teal, "友"),
        ("mark_family", Palette.Plum, "家"), ("mark_new", Palette.Cinnabar, "新"), ("mark_coach", Palette.Ochre, "车"), ("mark_boat", Palette.Indigo, "船"),
        ("tip_0", Palette.Soft, "闻"), ("tip_1", Hex("#C08A2E"), "要"), ("tip_2", Palette.Cinnabar, "急"),
    ];

    /// <summary>Brush strokes "line|width" in ink; buttons tint them by their state.</summary>
    static readonly (string Name, string[] Strokes)[] signs =
    [
        ("plus", ["24,8 24,40|6", "8,24 40,24|6"]), ("minus", ["7,25 24,23 41,24|6.6"]), ("tick", ["7,26 18,38 42,8|7"]),
        ("cross", ["10,9 38,39|6.6", "38,9 10,39|6.6"]),
        ("left", ["32,7 14,24 32,41|7"]), ("right", ["16,7 34,24 16,41|7"]), ("way", ["24,42 24,9|6", "10,22 24,6 38,22|6"]),
        ("up", ["7,32 24,14 41,32|7"]), ("down", ["7,16 24,34 41,16|7"]),
        ("pause", ["17,9 17,39|8", "31,9 31,39|8"]), ("search", ["30,10 19,7 9,15 10,28 21,33 32,27 33,16 27,8|5", "30,29 42,42|7"]),
        ("list", ["8,12 40,12|5", "8,24 40,24|5", "8,36 40,36|5"]), ("sort", ["15,8 15,38|5", "8,31 15,40 22,31|4", "33,40 33,10|5", "26,17 33,8 40,17|4"]),
        ("undo", ["12,16 28,12 40,22 36,36 20,38|6", "22,5 10,16 22,27|5"]),
    ];

    static readonly (string Name, SKColor Colour, string[] Shapes)[] silhouettes =
    [
        ("person", Palette.Indigo, ["7,45! 11,29 24,24 37,29 41,45!", "24,4 33,13 24,24 15,13", "24,1 28,4 24,7 20,4"]),
        ("object", Palette.Ochre, ["5,21! 24,5! 43,21! 37,21! 37,44! 28,44! 28,30! 20,30! 20,44! 11,44! 11,21!"]),
        ("item", Palette.Malachite, ["8,19! 40,19! 44,35 35,45 13,45 4,35", "11,17! 24,4 37,17! 32,17! 24,9 16,17!"]),
        ("corpse", Palette.Soft, ["6,40! 10,28 28,26 44,36! 44,40!", "8,14 16,20 8,28 2,20"]),
        ("play", K, ["12,7! 40,24! 12,41!"]),
        ("fast", K, ["5,8! 25,24! 5,40!", "24,8! 44,24! 24,40!"]),
    ];

    public static void AddTo(PictureTable t)
    {
        foreach (var (name, colour, sign) in seals)
            Add("icon_" + name, c => Seal(c, sign, 3.5f, 3.5f, 30, colour));
        foreach (var (name, strokes) in signs)
            Add("icon_" + name, c =>
            {
                for (int i = 0; i < strokes.Length; i++)
                {
                    int bar = strokes[i].IndexOf('|');
                    Line(c, strokes[i][..bar], float.Parse(strokes[i][(bar + 1)..]), K, .12f, .35f, i + 2);
                }
            });
        foreach (var (name, colour, shapes) in silhouettes)
            Add("icon_" + name, c =>
            {
                foreach (string shape in shapes)
                    Fill(c, shape, colour);
            });
        Add("icon_gear", c =>
        {
            for (int i = 0; i < 8; i++)
                At(c, 24, 24, 1, () => Line(c, "0,-12 0,-21", 8, K, 0, 0), 1, i * 45);
            using var ring = OvalPath(24, 24, 10, 10);
            Outline(c, ring, 9, K, 3, .2f);
        });
        // Danger has corners, also for whoever doesn't see its colour.
        Add("icon_mark_enemy", c =>
        {
            Fill(c, "24,0! 31,7! 41,7! 41,17! 48,24! 41,31! 41,41! 31,41! 24,48! 17,41! 7,41! 7,31! 0,24! 7,17! 7,7! 17,7!", Palette.Black);
            Letters.Write(c, "敌", 24, 34, 28, Palette.PaperLight, SKTextAlign.Center, bold: true);
        });
        Add("star_new", c => Star(c, Hex("#D9A441")));
        Add("star_crossed", c =>
        {
            foreach (string stroke in (ReadOnlySpan<string>)["9,9 39,39", "39,9 9,39"])
                Line(c, stroke, 11, Palette.Cinnabar, 0, 0);
        });
        Add("modifier_empty", c =>
        {
            using var ring = OvalPath(24, 24, 18, 18);
            Fill(c, ring, Palette.PaperDeep.A(.7f));
            Outline(c, ring, 2.4f, Palette.Faint.A(.8f), 3);
        });

        void Add(string name, Action<SKCanvas> draw) => t.Add(name, 48, 48, draw, 2);
    }

    static void Star(SKCanvas c, SKColor colour) =>
        S(c, "24,3! 30,17! 45,18! 33,28! 37,44! 24,35! 11,44! 15,28! 3,18! 18,17!", colour, 2.2f);
}
