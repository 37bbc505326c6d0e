using Songfeng.Art.Places;

namespace Songfeng.Art.Scenery;

/// <summary>
/// Where people fight: "battle_bg_" and the place. Between y 294 and 860 the ground is even, and what is told about it lies flat
/// (<see cref="Arena"/>); houses and trees stand behind it, a few things beside it.
/// </summary>
static class BattleGrounds
{
    const float W = 1920, H = 1080, Edge = 272;

    static readonly Season spring = Season.All[0], winter = Season.All[3];

    /// <summary>Boards over the sea, and rock above.</summary>
    static readonly string[] dry = ["reef", "cave"];

    /// <summary>Somebody has lit a lamp at his door.</summary>
    static readonly string[] lived = ["_town", "_village", "_river", "_school"];

    static readonly Dictionary<string, Action<SKCanvas, Season>> grounds = new()
    {
        ["town0"] = static (c, s) =>
        {
            Field(c, s, Hex("#CDBF9E"), Hex("#B9A985"));
            Lands.Skyline(c, s, Edge - 8, [(90, .7f), (330, .8f), (720, .66f), (1190, .7f), (1520, .8f), (1790, .7f)]);
            Arena.Flags(c, InkC.A(s.IsWinter ? .06f : .1f));
        },
        ["village0"] = static (c, s) =>
        {
            Field(c, s, Hex("#CFC696"), Hex("#B6AD7C"));
            Meadow(c, s);
            Arena.Ruts(c);
            Lands.Skyline(c, s, Edge - 8, [(150, .56f), (540, .5f), (1180, .54f), (1420, .66f), (1700, .56f)], thatched: true);
            Hedge(c, s);
            Beside(c, 90, 640, 1.6f, () => Fence(c, -40, 40, 0));
            Beside(c, 1820, 560, 1.3f, () => Item(c, "basket", 0, 0, 60));
        },
        ["forest0"] = static (c, s) =>
        {
            Field(c, s, Hex("#C3C093"), Hex("#A5A677"));
            Meadow(c, s);
            Arena.Litter(c, s.IsWinter ? 60 : 230, 41, 8, .1f, Hex("#8A6A3E"), Hex("#6F7A48"), Hex("#A8824C"));
            for (int i = 0; i < 16; i++)
                s.Pine(c, 40 + i * 124 + 30 * Hash(i), Edge - 16 + 10 * Hash(i + 5), .9f + .4f * Hash(i + 9), i);
            Hedge(c, s);
            for (int i = 0; i < 3; i++)
            {
                s.Pine(c, 70 + 30 * i % 60, 480 + i * 170, 1.4f, i + 20);
                s.Pine(c, 1850 - 30 * i % 60, 500 + i * 170, 1.4f, i + 30);
            }
        },
        ["bamboo0"] = static (c, s) =>
        {
            Field(c, s, Hex("#C6C79C"), Hex("#A8AC7E"));
            Meadow(c, s);
            Arena.Litter(c, s.IsWinter ? 50 : 170, 43, 13, .26f, Hex("#C9B56E"), Hex("#9DA45E"), Hex("#B79C5A"));
            for (int i = 0; i < 17; i++)
                Bamboo(c, 30 + i * 116, Edge - 8 + 10 * Hash(i), 1.1f + .3f * Hash(i + 3), 5, i);
            Hedge(c, s);
            for (int i = 0; i < 3; i++)
            {
                Bamboo(c, 84, 480 + i * 170, 1.5f, 4, i + 20);
                Bamboo(c, 1836, 500 + i * 170, 1.5f, 4, i + 30);
            }
        },
        ["mountain0"] = static (c, s) =>
        {
            Field(c, s, Hex("#C9B993"), Hex("#AFA07C"));
            Meadow(c, s);
            if (!s.IsWinter)
                Arena.Rock(c, Hex("#E4D9BC"));
            Mountain(c, -40, W + 40, Edge + 30, "300,230,260 840,170,280 1200,240,260 1680,210,280", s.Near, s.Foot, .6f, 9, .6f, 1, trees: true);
            Mist(c, W / 2, Edge + 8, 1000, 14, s.Sky, .8f, 14);
            Rock(c, 110, 470, 1.5f, 3);
            s.Pine(c, 90, 720, 1.4f, 5);
            Rock(c, 1810, 620, 1.7f, 6);
            s.Pine(c, 1830, 460, 1.2f, 8);
        },
        ["river0"] = static (c, s) =>
        {
            Field(c, s, Hex("#CEC49C"), Hex("#B5AA80"));
            Meadow(c, s);
            Arena.Ripples(c, InkC.A(.13f));
            Arena.Litter(c, 46, 47, 24, .1f, Hex("#B5A567"), Hex("#97905A"));
            Lands.River(c, s,
                $"-60,{Edge - 72}! 600,{Edge - 80} 1300,{Edge - 70} 1980,{Edge - 78}! 1980,{Edge + 4}! 1300,{Edge - 2} 600,{Edge + 6} -60,{Edge}!", 5);
            Figures.Boat(c, 620, Edge - 36, .9f);
            Figures.Boat(c, 1380, Edge - 44, .7f);
            Lands.Reeds(c, s, 90, 520);
            Lands.Reeds(c, s, 1820, 620);
            s.Tree(c, 90, 780, 1.3f, 5);
            Rock(c, 1820, 470, 1, 4);
        },
        ["snow0"] = static (c, s) => // a high pass, white only in winter
        {
            Field(c, s, Hex("#CFC3A0"), Hex("#B7AB88"));
            Meadow(c, s);
            if (!s.IsWinter)
                Arena.Rock(c, Hex("#E9E4D4"));
            Mountain(c, -40, W + 40, Edge + 30, "420,220,280 980,170,300 1560,230,280", s.Near, s.Foot, .6f, 12, .8f);
            Mist(c, W / 2, Edge + 8, 1000, 14, s.Sky, .8f, 14);
            s.Tree(c, 90, 500, 1.5f, 5);
            s.Pine(c, 1830, 520, 1.4f, 3);
            Rock(c, 1810, 740, 1.3f, 6, s.IsWinter ? Hex("#DADCD8") : null);
            Rock(c, 110, 740, 1.1f, 2, s.IsWinter ? Hex("#DADCD8") : null);
        },
        ["sand0"] = static (c, s) =>
        {
            Field(c, s, Desert.Laid(s, Hex("#DCC08A")), Desert.Laid(s, Hex("#C9A76C")));
            Desert.Surround(c, s, Edge);
        },
        ["reef0"] = Reef.Boards,
        ["cave0"] = static (c, s) => Lands.All["cave"](c, s),
    };

    /// <summary>As in spring, and with another season behind the name as then.</summary>
    public static PictureTable Pictures { get; } = Paint();

    /// <summary>What shines there at night.</summary>
    public static void Shine(SKCanvas c, string name)
    {
        if (name.Contains("reef"))
            Reef.LightBoards(c);
        else if (lived.Any(name.Contains))
            Arena.Lamps(c, Edge);
    }

    /// <summary>What the rain leaves on bare earth: between the cells, and before them.</summary>
    public static void Puddles(SKCanvas c, string name)
    {
        if (!name.StartsWith("battle_bg_", StringComparison.Ordinal) || name.Contains(winter.Name) || dry.Any(name.Contains))
            return;
        Lands.Puddles(c, (238, 420, .7f), (520, 352, .6f), (884, 470, .9f), (1290, 380, .7f), (1640, 500, .9f), (410, 640, 1), (1130, 690, 1.1f),
            (1560, 790, 1.1f), (700, 820, 1), (1010, 930, 1.4f), (1420, 980, 1.2f), (330, 920, 1.2f));
    }

    static PictureTable Paint()
    {
        var pictures = new PictureTable();
        foreach (var (name, draw) in grounds)
            foreach (var season in Season.All)
                pictures.Add(NameOf(name, season), W, H, c => season.Paint(c, draw), 0, opaque: true);
        foreach (var season in Season.All)
            pictures.AddWritten(NameOf("school0", season), W, H, (c, name) => season.Paint(c, (c, s) => School(c, s, name)), "松风", longest: 2, opaque: true);
        foreach (string place in Depths.Names)
            pictures.Add("battle_" + place, W, H, c => Depths.PaintFight(c, place), 0, opaque: true);
        foreach (string room in StoneRooms.All.Keys) // the board needs all of its floor
            pictures.Add("battle_room-" + room, W, H, c => Rooms.PaintField(c, room), 0, opaque: true);
        pictures.AddWritten("battle_tower", W, H, StoneTower.PaintFight, StoneTower.First, longest: StoneTower.Longest, opaque: true);
        return pictures;

        static string NameOf(string place, Season season) => "battle_bg_" + place + (season == spring ? "" : "_" + season.Name);
    }

    /// <summary>Its name stands on two flags.</summary>
    static void School(SKCanvas c, Season s, string name)
    {
        Field(c, s, Hex("#D3C5A4"), Hex("#BFAF8C"));
        Arena.Ring(c);
        Wall(c, s);
        s.Pine(c, 86, 470, 1.5f, 3);
        Beside(c, 104, 690, 1.9f, () => Rack(c, 0, 0));
        Drum(c, 1820, 470);
        Beside(c, 1770, 740, 1.6f, () => Flag(c, 0, 0, 104, name[..1], Hex("#48617A")));
        Beside(c, 1850, 750, 1.6f, () => Flag(c, 0, 0, 104, name[^1..], Hex("#48617A")));
    }

    /// <summary>Sky, far mountains, and trodden ground from the edge down; the season lies on it.</summary>
    static void Field(SKCanvas c, Season s, SKColor ground, SKColor near)
    {
        float laid = s.Name == spring.Name ? 0 : s.IsWinter ? .9f : .3f;
        ground = Mix(ground, s.Ground, laid);
        near = Mix(near, Mix(s.Ground, InkC, s.IsWinter ? .05f : .12f), laid);
        if (c.Told.Manner.Earth is { } earth && !s.IsWinter)
            (ground, near) = (Mix(ground, earth, .5f), Mix(near, earth, .4f));
        Paper(c, new(0, 0, W, Edge + 20), s.Sky, Mix(s.Sky, s.Foot, .4f), .8f);
        Mountain(c, -40, W + 40, Edge, c.Told.Manner.Hills ?? "300,110,280 800,160,260 1260,120,280 1720,150,300", s.Far, s.Foot, .4f, 5, 1.6f, .6f);
        Paper(c, new(0, Edge, W, H), ground, near, .9f);
        Arena.Light(c, Edge, Mix(ground, SKColors.White, .4f));
        if (s.IsWinter)
            Arena.Drifts(c);
        else
            Arena.Pebbles(c, 150, Mix(near, Hex("#E9E2D0"), .5f));
        if (s.Name == "autumn")
            Arena.Litter(c, 60, 51, 8, .6f, s.Accent, s.Leaf, Hex("#D9A441"));
        else if (s.Name == spring.Name)
            Arena.Litter(c, 44, 53, 3.6f, .6f, Hex("#F3D3CC"), Hex("#FBEAE2"));
    }

    /// <summary>What grows where nobody treads: at both sides of the board, and most of it in front.</summary>
    static void Meadow(SKCanvas c, Season s)
    {
        for (int i = 0; i < 110; i++)
        {
            float side = 150 * Hash(i * 5), x = i % 4 > 0 ? W * Hash(i * 3 + 1) : i % 8 == 0 ? side : W - side;
            float y = i % 4 > 0 ? 872 + 190 * Hash(i * 7) : 330 + 500 * Hash(i * 7), size = .7f + .9f * (y - 330) / 730;
            if (s.IsWinter && i % 3 > 0)
                Oval(c, x, y, 26 * size, 6 * size, SKColors.White.A(.5f), 5);
            else
                At(c, x, y, size, () => Lands.Tuft(c, s, i));
        }
    }

    static void Beside(SKCanvas c, float x, float y, float s, Action draw)
    {
        Oval(c, x, y + 2, 46 * s, 9 * s, InkC.A(.18f), 6);
        At(c, x, y, s, draw);
    }

    /// <summary>A white wall with a crest of tiles.</summary>
    static void Wall(SKCanvas c, Season s)
    {
        Fill(c, $"0,{Edge - 24}! {W},{Edge - 24}! {W},{Edge + 6}! 0,{Edge + 6}!", s.IsWinter ? Hex("#F4F3EC") : Hex("#EFE8D8"));
        for (float x = -10; x < W; x += 34)
            Line(c, [x, Edge - 22, x + 17, Edge - 32, x + 34, Edge - 22], 9, c.Told.Manner.Tile ?? RoofTile, .1f, .1f, (int)x + 20);
        Line(c, [0, Edge - 20, W / 2, Edge - 21, W, Edge - 20], 3, InkC.A(.8f), 0, 0);
        Line(c, [0, Edge + 6, W / 2, Edge + 7, W, Edge + 6], 3, InkC.A(.5f), 0, 0);
        Mist(c, W / 2, Edge + 16, 1000, 4, InkC, .14f, 8);
    }

    static void Hedge(SKCanvas c, Season s)
    {
        for (int i = 0; i < 150; i++)
        {
            float x = W * i / 149, y = Edge + 4 + 5 * Hash(i);
            Line(c, [x, y, x + 2, y - 12, x + 10 * (Hash(i + 2) - .5f), y - 18 - 12 * Hash(i + 4)], 4,
                Mix(s.Leaf, InkC, .1f + .3f * Hash(i)).A(.85f), 0, .6f, i);
        }
    }

    static void Drum(SKCanvas c, float x, float y) =>
        Beside(c, x, y, 1, () =>
        {
            Beam(c, -30, -40, -50, 0, 9, Wood);
            Beam(c, 30, -40, 50, 0, 9, Wood);
            Shape(c, "-56,-112! -58,-70 -42,-32 42,-32 58,-70 56,-112!", Red, 3);
            using var skin = OvalPath(0, -112, 55, 22);
            Wash(c, skin, Hex("#EDE0C2"), .4f, 8);
            Outline(c, skin, 3, InkC);
            for (int i = 0; i < 9; i++)
                Spot(c, -48 + i * 12, -84 + 12 - MathF.Abs(i - 4) * 3, 2.8f, Hex("#C9A24E"));
            Brush.Letters.Write(c, "武", 0, -46, 30, Cream, SKTextAlign.Center, bold: true);
        });
}
