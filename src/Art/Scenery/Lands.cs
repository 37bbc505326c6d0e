using Songfeng.Art.Places;

namespace Songfeng.Art.Scenery;

using static Songfeng.Art.Scenery.Figures;

/// <summary>
/// What lies behind the map: mountains and roofs above, quiet ground in the middle where places and names stand, something
/// to look at in the corners. "scene_" with the land and the season, as in "scene_home_spring".
/// </summary>
static class Lands
{
    const float W = 1920, H = 1080;

    /// <summary>Windows of the houses behind.</summary>
    static readonly Dictionary<string, (float X, float Y, float Size)[]> lights = new()
    {
        ["town"] = [(150, 306, .8f), (440, 304, .9f), (606, 308, .7f), (928, 262, 1.1f), (992, 262, 1.1f), (960, 338, 1.2f), (1290, 306, .7f),
            (1440, 304, .9f), (1760, 304, .8f)],
        ["street"] =
        [
            (250, 340, .8f), (262, 340, .8f), (620, 340, .9f), (640, 340, .7f), (800, 342, .6f), (1120, 342, .6f), (1310, 340, .9f), (1680, 340, .8f),
            (90, 424, 1.3f), (430, 424, 1.3f), (474, 424, 1.3f), (1446, 424, 1.3f), (1490, 424, 1.3f), (1830, 424, 1.3f),
        ],
        ["citygate-wall"] = [(867, 452, 1.5f), (914, 452, 1.5f), (1006, 452, 1.5f), (1053, 452, 1.5f)],
        ["lamps-below"] = StoryLands.LampsBelow,
        ["village"] = [(240, 322, .8f), (380, 320, .9f), (1380, 320, .9f), (1700, 320, .9f)],
    };

    public static readonly Dictionary<string, Action<SKCanvas, Season>> All = new()
    {
        ["home"] = (c, s) =>
        {
            Valley(c, s, "210,120,260 620,215,240 1000,90,220 1260,205,250 1700,130,300");
            Mountain(c, 1330, W + 60, 400, "1470,130,150 1640,200,190 1860,160,180", s.Near, s.Foot, .42f, 23, .7f, .8f, trees: true);
            Mist(c, 1620, 396, 330, 22, s.Sky, .7f, 26);
            FarWood(c, s);
            // Whoever comes to the school, and what he brings, stands on this side of it.
            River(c, s,
                "2000,566! 1880,570 1790,584 1706,606 1660,640 1690,662 1770,673 1880,678 2000,680!",
                11);
            Turf(c, s, 330, 1640);
            Jetty(c, s, 1650, 640);
            Rock(c, 1452, 884, .4f, 7);
        },
        ["estate"] = EstateLand.Paint,
        ["wide-estate"] = EstateLand.PaintWide,
        ["country"] = EstateLand.PaintCountry,
        ["town"] = (c, s) =>
        {
            Valley(c, s, "300,110,280 760,170,260 1180,120,260 1620,180,300");
            Skyline(c, s, 322, [(150, .9f), (300, .72f), (440, 1), (610, .76f), (1290, .8f), (1440, 1), (1600, .74f), (1760, .92f)]);
            Wall(c, s, 336);
            for (int i = 0; i < 70; i++) // paving stones
            {
                float y = 420 + 600 * Hash(i), x = W * Hash(i + 90), w = 26 + 34 * (y - 400) / 600;
                Line(c, [x, y, x + w, y - 1], 1.8f, InkC.A(.13f), .2f, .2f, i);
                Line(c, [x + w, y - 1, x + w + 5, y + w * .3f], 1.6f, InkC.A(.1f), .1f, .4f, i);
            }
        },
        ["street"] = (c, s) =>
        {
            Valley(c, s, "300,110,280 760,150,260 1180,120,260 1620,160,300");
            Skyline(c, s, 352, [(250, 1), (620, 1.1f), (800, .8f), (1120, .8f), (1310, 1.1f), (1680, 1)]);
            Skyline(c, s, 448, [(90, 1.7f), (452, 1.75f), (1468, 1.75f), (1830, 1.7f)]);
            if (c.Told.Manner.Paving is not null)
                return;
            using (var lane = Sp("690,470! 1230,470! 1500,760 1720,1120! 200,1120! 420,760", closed: true))
                Fill(c, lane, Mix(s.Sky, Hex("#CDBB95"), .5f).A(.5f), 26);
            Pave(c, 110, 486, 560, 560);
            foreach (int side in (int[])[-1, 1]) // kerbs that lead to the houses
                Line(c, [960 + side * 300, 560, 960 + side * 450, 790, 960 + side * 640, 1090], 5, Mix(s.Foot, InkC, .4f).A(.5f), .3f, .05f, side + 2);
        },
        ["village"] = (c, s) =>
        {
            Valley(c, s, "250,150,280 720,110,280 1150,180,260 1650,120,300");
            Skyline(c, s, 330, [(240, .62f), (380, .74f), (560, .6f), (1380, .7f), (1520, .6f), (1700, .76f)], thatched: true);
            Fields(c, s, left: true);
            Fields(c, s, left: false);
        },
        ["river"] = (c, s) =>
        {
            Valley(c, s, "160,190,260 560,130,240 1380,150,260 1780,230,280");
            // Behind the neighbours, who stand on this side of the water.
            River(c, s, "-60,354! 300,348 700,358 1150,348 1560,360 1980,352! 1980,430! 1560,420 1150,408 700,418 300,406 -60,414!", 6);
            Reeds(c, s, 440, 436);
            Reeds(c, s, 1490, 438);
            Rock(c, 1500, 716, .5f, 5);
        },
        ["forest"] = (c, s) =>
        {
            Valley(c, s, "300,140,300 900,190,300 1500,150,320");
            for (int i = 0; i < 15; i++) // a pale line of trees in the mist
                (c.Told.Manner.Tree ?? s.Pine)(c, 20 + i * 130 + 120 * Hash(i), 366 + 30 * Hash(i + 4), .65f + .6f * Hash(i + 8), i + 1);
            Mist(c, 960, 330, 1000, 60, s.Sky, .74f, 40);
            Woods(c, s, 0, NearTrees);
            Turf(c, s, 420, 1500);
        },
        ["mountain"] = (c, s) =>
        {
            Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
            Mountain(c, -40, W + 40, 480, "180,330,230 560,250,220 980,380,280 1420,280,240 1780,390,260", s.Far, s.Foot, .5f, 5, 2, .8f);
            Mist(c, 960, 470, 1000, 60, s.Sky, .8f, 40);
            c.Told.Manner.Paving?.Invoke(c, s);
            Slope(c, s, 3);
            c.Save();
            c.Scale(-1, 1, W / 2, 0);
            Slope(c, s, 8);
            c.Restore();
            Turf(c, s, 420, 1500);
            Crane(c, 760, 190, .5f, -8);
            Crane(c, 850, 226, .38f, -6, .4f);
        },
        ["desert"] = Desert.Paint,
        ["sands"] = Desert.PaintFromAbove,
        ["pass"] = (c, s) =>
        {
            Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
            Mountain(c, -40, W + 40, 500, "420,300,220 760,390,190 1010,300,170 1260,430,210 1560,320,240", s.Far, s.Foot, .5f, 5, 2, .8f);
            Mist(c, 960, 480, 1000, 52, s.Sky, .85f, 36);
            Mountain(c, 560, 1380, 570, "780,130,170 1040,84,190 1160,120,170", s.Near, s.Foot, .6f, 21, .8f, .6f, trees: true);
            At(c, 1040, 506, .62f, () => // the gate of the pass, far above
            {
                Box(c, -330, -34, 330, 6, Mix(Pigments.Stone, s.Far, .34f), 2.2f);
                for (int i = 0; i < 17; i++)
                    Box(c, -328 + i * 40, -46, -306 + i * 40, -34, Mix(Pigments.Stone, s.Far, .34f), 1.8f);
                Box(c, -130, -60, 130, 6, Mix(Pigments.Stone, s.Far, .2f), 2.4f);
                Fill(c, "-26,0! -26,-28 0,-46 26,-28 26,0!", Hex("#4A4038"));
                At(c, 0, -60, 1.3f, () => Hall(c, 120, 30, 5, tile: s.IsWinter ? Hex("#D5DADB") : RoofTile, steps: false, open: false));
            });
            Mist(c, 846, 520, 130, 20, s.Sky, .9f, 18);
            Mist(c, 1236, 520, 130, 20, s.Sky, .9f, 18);
            if (c.Told.Manner.Paving is { } own)
                own(c, s);
            else
                PassRoad(c, s);
            Mountain(c, -120, 620, 560, "-30,490,240 130,400,170 300,250,150 470,110,110", s.Near, s.Foot, .8f, 11, .4f, 1, trees: true);
            Mountain(c, 1300, W + 120, 560, "1470,120,110 1640,270,150 1800,440,180 1960,500,230", s.Near, s.Foot, .8f, 17, .4f, 1, trees: true);
            foreach (var (x, wide) in ((float, float)[])[(200, 420), (530, 160), (1400, 160), (1740, 420)]) // their feet end in it
                Mist(c, x, 556, wide, 22, s.Ground, .85f, 20);
            foreach (var (x, y, size) in ((float, float, float)[])
            [
                (700, 536, .6f), (1230, 536, .62f), (630, 556, .8f), (1310, 558, .8f),
            ])
                s.Tree(c, x, y, size, (int)x / 10 * 3 % 7 * 3 + 3);
            foreach (var (x, y, size) in ((float, float, float)[])[(300, 640, 1.3f), (1650, 646, 1.3f), (110, 740, 2.1f), (1830, 744, 2.1f)])
                s.Pine(c, x, y, size, (int)x);
            foreach (var (x, y, size) in ((float, float, float)[])[(240, 742, 1), (1620, 740, .9f), (760, 548, .4f)])
                Rock(c, x, y, size, (int)x);
            Crane(c, 700, 210, .6f, -8);
            Crane(c, 790, 250, .46f, -6, .4f);
            PineBranch(c, "-60,40 90,96 230,92 380,140", 20, 11, 58, 5, s.IsWinter ? Mix(Pigments.Pine, Hex("#DDE4E4"), .35f) : Pigments.Pine);
            Line(c, "1990,20 1840,74 1690,84 1530,150", 17, Mix(InkC, Wood, .3f), 0, .6f, 4, 2);
            Line(c, "1810,80 1740,140 1650,176", 9, InkC, .1f, .6f, 5, 2);
            for (int i = 0; i < (s.IsWinter ? 0 : 330); i++) // red leaves, or blossom, above the road
            {
                float spray = i % 11 / 10f, around = Hash(i * 3 + 1) * 6.28f;
                float reach = 50 * MathF.Sqrt(Hash(i * 7)) * (1.15f - .4f * spray), turn = Hash(i) * 3.1f;
                float x = 1950 - 440 * spray + 1.3f * reach * MathF.Cos(around);
                float y = 34 + 124 * spray + 34 * (Hash(i % 11 * 5) - .4f) + .7f * reach * MathF.Sin(around);
                Line(c, [x, y, x + 9 * MathF.Cos(turn), y + 9 * MathF.Sin(turn), x + 17 * MathF.Cos(turn + .3f), y + 17 * MathF.Sin(turn + .3f)],
                    9, Mix(s.Accent, i % 3 == 0 ? InkC : s.Leaf, .1f + .34f * Hash(i + 5)).A(.92f), .4f, .5f, i);
            }
            for (int i = 0; i < 46 && !s.IsWinter; i++) // leaves or petals on the wind
                Line(c, [W * Hash(i * 5), 160 + 880 * Hash(i * 3 + 2), W * Hash(i * 5) + 10, 155 + 880 * Hash(i * 3 + 2)], 5.4f,
                    Mix(s.Accent, s.Leaf, Hash(i)).A(.75f), .4f, .5f, i);
        },
        ["cave"] = static (c, s) => c.InSnow(() => Cave.Paint(c, s), hasFallen: false),
    };

    /// <summary>In a wood there are so many trees at both sides; from one of them on they stand before whoever is there.</summary>
    const int WoodTrees = 10, NearTrees = 9;

    /// <summary>What else stands before people, beside what is in the corners.</summary>
    static readonly Dictionary<string, Action<SKCanvas, Season>> before = new()
    {
        ["forest"] = static (c, s) => Woods(c, s, NearTrees, WoodTrees),
    };

    /// <summary>Behind the name of a land where nothing stands before people.</summary>
    const string Clear = "-clear";

    /// <summary>Where people stand on land that has no ground below a house, or where others look out over its edge.</summary>
    static readonly Dictionary<string, float> floors = new()
    {
        ["xukong"] = 680, ["shadows" + Evenings.Around] = 600, ["dashui"] = SecretPlaces.Deck, ["ouhua"] = SecretPlaces.Deck,
    };

    /// <summary>Where there is air or water instead of ground near the lower edge.</summary>
    static readonly string[] narrow = ["xuanya", "xukong", "ship-dijiudu", "house-dijiudu"];

    public static PictureTable Pictures { get; } = InEverySeason();

    static PictureTable InEverySeason()
    {
        var t = new PictureTable();
        foreach (var (land, draw) in All.Concat(StoryLands.All).Concat(Heights.All).Concat(Underfoot.All))
            Add(land, land, draw);
        foreach (var (square, (land, floor, _)) in Squares.All)
            Add(square, land, All[land], floor);

        void Add(string land, string like, Action<SKCanvas, Season> draw, Pavement? floor = null)
        {
            foreach (var season in Season.All)
                if (before.ContainsKey(like) || Corners.Has(land))
                    t.Add($"scene_{land}{Clear}_{season.Name}", W, H, c => season.Paint(c, (_, s) => PaintBare(c, s)), opaque: true, wide: true);
            for (int i = 0; i < Corners.Count(land); i++)
            {
                int set = i;
                foreach (var season in Season.All)
                    t.Add($"scene_{land}{Corners.Ending(set)}_{season.Name}", W, H, c => season.Paint(c, (_, s) =>
                    {
                        PaintBare(c, s);
                        before.GetValueOrDefault(like)?.Invoke(c, s);
                        Corners.Paint(c, s, land, set);
                    }), opaque: true, floor: floors.GetValueOrDefault(land), wide: !narrow.Contains(land));
            }

            void PaintBare(SKCanvas c, Season s)
            {
                BareLand.Paint(c, $"{like}_{s.Name}", canvas => draw(canvas, s));
                floor?.Invoke(c, s);
            }
        }
        foreach (var (place, draw) in Evenings.All.Concat(SecretPlaces.All))
        {
            string land = place.Split('_')[0].Replace(Evenings.Around, "");
            t.Add("scene_" + place, W, H, draw, 0, opaque: true, wide: !narrow.Contains(land),
                floor: floors.GetValueOrDefault(place.EndsWith(Evenings.Around, StringComparison.Ordinal) ? land + Evenings.Around : land));
        }
        foreach (string place in Depths.Names)
            t.Add("scene_" + place, W, H, c => Depths.Paint(c, place), 0, opaque: true, wide: true);
        float horizon = PeopleSeen.InStory.Horizon;
        foreach (string room in Rooms.Inside)
        {
            if (!Rooms.Laid.ContainsKey(room))
                t.Add("scene_room-" + room, W, H, c => Rooms.PaintStage(c, room), opaque: true, floor: Rooms.StageFloor, wide: true, horizon: horizon);
            // In winter snow says what one sees through the window.
            foreach (string outside in (ReadOnlySpan<string>)["summer", "autumn", "spring-rain", "summer-rain", "autumn-rain", "winter-snowing"])
                t.Add($"scene_room-{room}_{outside}", W, H,
                    c => c.Tell(c.Told with { Outside = outside.Replace('-', '_') }, () => Rooms.PaintStage(c, room)),
                    opaque: true, floor: Rooms.StageFloor, wide: true, horizon: horizon);
        }
        foreach (var (room, draw) in Rooms.Laid) // how many eat there, and then what is outside: "scene_room-hall-11_summer-rain"
            t.AddWritten("scene_room-" + room, W, H, (c, written) =>
            {
                var (bowls, outside) = written.Split('_') is [var first, var last] ? (first, last.Replace('-', '_')) : (written, null);
                c.Tell(c.Told with { Outside = outside }, () => Rooms.PaintStage(c, canvas => draw(canvas, bowls)));
            }, "", longest: 17, opaque: true, floor: Rooms.StageFloor, wide: true, horizon: horizon);
        t.AddWritten("scene_tower", W, H, StoneTower.Paint, StoneTower.First, longest: StoneTower.Longest, opaque: true, wide: true);
        foreach (string room in StoneTower.Examples)
            t.AddExample("scene_tower-" + room);
        return t;
    }

    /// <summary>Where there is a sky. The moon changes from night to night, and hangs before them.</summary>
    public static void Stars(SKCanvas c, string name)
    {
        if (!HasSky(name))
            return;
        for (int i = 0; i < 26; i++)
            Spot(c, W * Hash(i * 3 + 1), 70 + 170 * Hash(i * 5 + 2), 1 + 1.3f * Hash(i), Hex("#FBF3DA").A(.35f + .4f * Hash(i + 7)));
    }

    /// <summary>A low ceiling of cloud that takes the tops of the mountains.</summary>
    public static void Clouds(SKCanvas c, string name)
    {
        if (!HasSky(name))
            return;
        using (var grey = Gradient(0, 0, 0, 460, Hex("#AAB6C0").A(.85f), Hex("#C6CED2").A(0)))
        using (var paint = new SKPaint { Shader = grey })
            c.DrawRect(0, 0, W, 460, paint);
        for (int i = 0; i < 22; i++)
        {
            float x = W * (i % 11 + .3f + .5f * Hash(i * 3)) / 11, y = 50 + i / 11 * 84 + 44 * Hash(i + 5), wide = 150 + 170 * Hash(i * 7);
            Oval(c, x, y, wide, 26 + 20 * Hash(i), Mix(Hex("#8E9AA6"), Hex("#DCE1E3"), Hash(i * 11)).A(.34f), 30);
        }
    }

    /// <summary>Down from the gate of the pass, as wide as all who come through it.</summary>
    static void PassRoad(SKCanvas c, Season s)
    {
        using var road = Sp(
            "1012,510! 1068,510! 1110,530 1160,556 1300,580 1560,640 1990,740! 1990,1130! -70,1130! -70,740! 400,636 760,590 950,556 1014,530",
            closed: true);
        Fill(c, road, Mix(s.Ground, Hex("#C7A873"), s.IsWinter ? .14f : .7f), 12);
        c.Save();
        c.ClipPath(road);
        for (int i = 0; i < 150; i++)
        {
            float near = Hash(i + 3), y = 560 + 520 * near, x = W * Hash(i * 3 + 5), w = 12 + 38 * near;
            Line(c, [x, y, x + w * .5f, y - 2 * near, x + w, y], 1.6f + 1.8f * near, InkC.A(.26f), .3f, .5f, i);
        }
        c.Restore();
    }

    /// <summary>Where people walk. Whoever looks down from above doesn't see them.</summary>
    public static void Puddles(SKCanvas c, string name)
    {
        if (name.Split('_')[1] is "estate" or "wide-estate" or "country" or "sands" or "cave" or "xuanya" or "xukong"
                or "high-water" or "high-water-beds" or "highest-water" or "landing" or "well-bottom" or "ship-dijiudu" or "house-dijiudu"
            || !name.EndsWith("spring") && !name.EndsWith("summer") && !name.EndsWith("autumn"))
            return;
        Puddles(c, [(474, 640, .8f), (664, 594, .55f), (806, 690, 1), (1010, 604, .62f), (1164, 684, .85f), (1326, 608, .7f), (1440, 650, .6f),
            (930, 796, 1.2f)]);
    }

    /// <summary>Flat water that mirrors the sky.</summary>
    public static void Puddles(SKCanvas c, params ReadOnlySpan<(float X, float Y, float Size)> places)
    {
        foreach (var (x, y, size) in places)
            At(c, x, y, size, () =>
            {
                int seed = (int)x;
                using var puddle = Sp(string.Concat(Enumerable.Range(0, 12).Select(i =>
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
                    float reach = .62f + .5f * Hash(seed + i * 7);
                    return P($"{100 * reach * cos},{11 * reach * sin} ");
                })), closed: true);
                Fill(c, puddle, Hex("#66757E").A(.55f), 3);
                c.Translate(0, 1.8f);
                Fill(c, puddle, Hex("#D3DEE4").A(.8f), 2);
                using var ring = OvalPath(40 * Hash(seed) - 30, 0, 13, 2.8f);
                Outline(c, ring, 1.4f, Hex("#6E7F8A").A(.55f));
            });
    }

    static bool HasSky(string name) => !name.Contains("cave") && !name.StartsWith("scene_room-", StringComparison.Ordinal)
        && !name.StartsWith("scene_tower-", StringComparison.Ordinal);

    /// <summary>What shines when the land is dark: windows where people live.</summary>
    public static void Shine(SKCanvas c, string name)
    {
        if (name.StartsWith("scene_tower-", StringComparison.Ordinal))
            StoneTower.Shine(c, name);
        Corners.Shine(c, name);
        Squares.Shine(c, name);
        foreach (var (x, y, size) in lights.FirstOrDefault(land => name.Contains(land.Key)).Value ?? [])
        {
            Spot(c, x, y, 26 * size, Hex("#F2B35A").A(.5f), 12 * size);
            Spot(c, x, y, 4.6f * size, Hex("#FFE2A0"), 1);
        }
    }

    /// <summary>It comes nearer on both sides.</summary>
    static void Woods(SKCanvas c, Season s, int first, int end)
    {
        for (int i = first; i < end; i++)
        {
            // All of them are far higher than people.
            float near = i / (WoodTrees - 1f), y = 440 + 400 * near, x = 300 - 290 * (near + .5f * Hash(i * 3 + 2)) / 1.5f, size = 1 + 2.6f * near;
            if (i % 4 == 0)
                Mist(c, 960, y - 60, 1000, 34, s.Sky, .3f, 30);
            if (i % 2 == 1)
                x = W - x;
            Oval(c, x + 8 * size, y, 46 * size, 7 * size, Mix(s.Foot, InkC, .5f).A(.3f), 8);
            if (i % 5 == 3)
                s.Tree(c, x, y, size * .95f, i);
            else
                (c.Told.Manner.Tree ?? s.Pine)(c, x, y, size, i + 20);
            Tufts(c, s, x, y + 2 * size, 40 * size, 5);
        }
    }

    public static SKColor Deep(Season s) => Mix(s.Water, Hex("#3F6B78"), .7f);

    /// <summary>Paper, a far chain of mountains, and soft ground from their feet to the lower edge.</summary>
    public static void Valley(SKCanvas c, Season s, string peaks)
    {
        Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 360, c.Told.Manner.Hills ?? peaks, s.Far, s.Foot, .42f, 7, 1.6f, .6f);
        Mist(c, 960, 360, 1000, 26, s.Sky, .6f, 30);
        for (int i = 0; i < 7; i++)
            Mist(c, 160 + i * 270, 520 + 420 * Hash(i + 2), 260, 50, s.Grass, .34f, 50);
        c.Told.Manner.Paving?.Invoke(c, s);
    }

    /// <summary>A pale ridge, and groups of trees at its foot: between the mountains and whatever stands on the meadow.</summary>
    static void FarWood(SKCanvas c, Season s)
    {
        Mountain(c, -60, 760, 466, "60,78,210 320,104,250 590,66,200", s.Near, s.Grass, .34f, 31, 1, .7f);
        Mountain(c, 960, W + 60, 466, "1130,62,190 1390,98,250 1640,72,210 1850,100,200", s.Near, s.Grass, .34f, 37, 1, .7f);
        Mist(c, 960, 458, 1000, 16, s.Grass, .5f, 16);
        if (c.Told.Manner.Tree is { } own)
        {
            using (var haze = new SKPaint { Color = InkC.A(.66f) })
                c.SaveLayer(haze);
            for (int i = 0; i < 21; i++) // three and then a gap
                own(c, i / 3 * 290 + i % 3 * 62 + 70 * Hash(i / 3 * 5 + 1), 466 - 12 * Hash(i * 3), .3f + .22f * Hash(i * 7), i + 1);
            At(c, 0, 478, 1.4f, () => c.Told.Manner.Edge?.Invoke(c, -20, W / 1.4f + 20, 0));
            c.Restore();
            return;
        }
        var crown = s.IsWinter ? Hex("#B4B3AA") : Mix(Mix(s.Leaf, s.Near, .5f), s.Sky, .3f);
        for (int i = 0; i < 52; i++)
        {
            // Four and then a gap.
            float x = i / 4 * 152 + i % 4 * 27 + 60 * Hash(i / 4 * 5 + 1), y = 470 - 7 * Hash(i * 5 + 1), r = 15 + 16 * Hash(i * 7 + 2);
            var leaves = Mix(crown, s.Sky, .24f * Hash(i * 3));
            Line(c, [x, y, x + 1, y - r], 3.4f, Mix(Wood, s.Sky, .4f).A(.8f), 0, .3f, i);
            Oval(c, x, y - r * 1.05f, r, r * .58f, leaves.A(.9f), 1);
            Oval(c, x + r * .1f, y - r * 1.5f, r * .68f, r * .5f, leaves.A(.9f), 1);
            Oval(c, x - r * .3f, y - r * 1.55f, r * .4f, r * .26f, Mix(leaves, s.Sky, .4f).A(.6f), 2);
        }
    }

    /// <summary>Pale water that runs out softly into its banks, with waves.</summary>
    public static void River(SKCanvas c, Season s, string banks, int seed)
    {
        using var river = Sp(banks, closed: true);
        Fill(c, river, s.Water.A(.55f), 16);
        Fill(c, river, s.Water.A(.6f), 5);
        c.Save();
        c.ClipPath(river, SKClipOperation.Intersect, antialias: true);
        var box = river.Bounds;
        using (var clouds = Tile(CloudTile, SKColors.White, .28f, seed, 2))
        using (var light = new SKPaint { Shader = clouds })
            c.DrawRect(box, light);
        using (var shore = new SKPaint
               {
                   Style = SKPaintStyle.Stroke, StrokeWidth = 44, Color = Deep(s).A(.2f), MaskFilter = Blur(18), IsAntialias = true,
               })
            c.DrawPath(river, shore);
        Water(c, box.Left, box.Right, box.Top, box.Bottom, Deep(s), seed);
        c.Restore();
    }

    /// <summary>From the bank to where somebody has tied up his boat; reeds grow beside it.</summary>
    static void Jetty(SKCanvas c, Season s, float x, float y)
    {
        Reeds(c, s, x - 30, y + 62);
        Boat(c, x + 136, y + 20, .92f);
        foreach (float post in (ReadOnlySpan<float>)[8, 62])
            Beam(c, x + post, y + 30, x + post, y - 12, 9, Wood);
        for (int i = 0; i < 9; i++)
            Shape(c, P($"{x - 62 + i * 16},{y - 3}! {x - 48 + i * 16},{y - 3}! {x - 44 + i * 16},{y + 13}! {x - 59 + i * 16},{y + 13}!"),
                Mix(Wood, s.IsWinter ? SKColors.White : Hex("#E3CC96"), .5f + .3f * Hash(i)), 1.8f);
    }

    /// <summary>Stones in the ground, larger towards the eye.</summary>
    /// <param name="wide">How far they spread where they begin.</param>
    public static void Pave(SKCanvas c, int count, float top, float height, float wide)
    {
        for (int i = 0; i < count; i++)
        {
            float t = Hash(i + 3), y = top + height * t, x = W / 2 + (Hash(i + 90) - .5f) * (wide + 900 * t), w = 24 + 46 * t;
            Line(c, [x, y, x + w, y - 1], 1.9f, InkC.A(.2f), .2f, .2f, i);
            Line(c, [x + w, y - 1, x + w + 6, y + w * .26f], 1.7f, InkC.A(.15f), .1f, .4f, i);
        }
    }

    /// <summary>Of the mountain on which one stands, at the left side: rock that comes out of the grass, and a pine that found a hold.</summary>
    static void Slope(SKCanvas c, Season s, int seed)
    {
        var stone = s.IsWinter ? Hex("#AEB4B4") : Mix(c.Told.Manner.Earth ?? Hex("#9C9880"), Mix(Hex("#9C9880"), s.Near, .3f), .5f);
        const string edge = "-60,130! 6,176 20,250! 56,262 72,350! 118,380 126,470! 164,486 186,560! 230,590 240,640! 284,660 322,726! ";
        using (var rock = Sp(edge + "200,764 90,780 -60,800!", closed: true))
        {
            Wash(c, rock, stone, .55f, 26, .5f, seed);
            c.Save();
            c.ClipPath(rock, SKClipOperation.Intersect, antialias: true);
            for (int i = 0; i < 46; i++) // strokes that run down it
            {
                float x = -40 + 400 * Hash(i * 3 + seed), y = 170 + 560 * Hash(i * 7 + seed), length = 40 + 90 * Hash(i + seed);
                Line(c, [x, y, x + length * .16f, y + length * .5f, x + length * .1f, y + length], 4 + 6 * Hash(i), InkC.A(.26f), .2f, .7f, i, 2);
            }
            c.Restore();
        }
        Line(c, edge, 5, InkC.A(.8f), .02f, .1f, seed, .8f); // its foot is in the grass
        SnowAlong(c, edge, 13);
        foreach (string ledge in (string[])["20,250 40,246 58,262", "72,350 100,344 120,380", "126,470 150,466 166,486", "186,560 212,560 232,592"])
            Line(c, ledge, 15, s.IsWinter ? SKColors.White : Mix(s.Leaf, s.Near, .4f), .3f, .4f, seed, 2);
        Mist(c, 100, 776, 290, 40, Mix(s.Ground, s.Sky, .3f), 1, 14);
        Tufts(c, s, 170, 750, 330, 10);
        s.Pine(c, 100, 376, 1.7f, seed);
        s.Pine(c, 212, 566, 1.3f, seed + 2);
    }

    /// <summary>
    /// Grass and pebbles where people walk, larger towards whoever looks. Farther back heads are before it, and a tuft would be a feather in a hat.
    /// </summary>
    public static void Turf(SKCanvas c, Season s, float left, float right)
    {
        const float heads = 740;
        for (int i = 0; i < 64; i++)
        {
            float near = Hash(i * 7 + 2), x = left + (right - left) * Hash(i * 3 + 1), y = 540 + 500 * near;
            if (i % 3 > 0 && !s.IsWinter)
            {
                if (y > heads)
                    At(c, x, y, .6f + .7f * near, () => Tuft(c, s, i));
            }
            else
                Line(c, [x, y, x + 9 + 12 * near, y + 1, x + 20 + 24 * near, y], 1.8f + near, InkC.A(.2f), .3f, .5f, i);
        }
    }

    /// <summary>Grass around the foot of something.</summary>
    public static void Tufts(SKCanvas c, Season s, float x, float y, float wide, int count)
    {
        for (int i = 0; i < count; i++)
            At(c, x + wide * ((i + .5f) / count - .5f), y + 6 * Hash(i + (int)x), 1.3f, () => Tuft(c, s, i));
    }

    public static void Tuft(SKCanvas c, Season s, int seed)
    {
        for (int blade = -2; blade < 3; blade++)
            Line(c, [blade * 3, 0, blade * 5, -11 - 7 * Hash(seed + blade)], 2.4f, Mix(s.Leaf, InkC, .22f).A(.6f), 0, .6f, seed + blade);
        for (int petal = 0; petal < 3 && seed % 5 == 0 && !s.IsWinter; petal++)
            Spot(c, petal * 9 - 8, -12 - 5 * Hash(seed + petal), 2.7f, petal == 1 ? Cream : s.Accent);
    }

    /// <summary>A few trees with a stone and grass at their feet.</summary>
    public static void Grove(SKCanvas c, Season s, float x, float y, float size, int seed) =>
        At(c, x, y, size, () =>
        {
            Oval(c, 0, 4, 170, 22, s.Grass.A(.7f), 12);
            s.Pine(c, 62, -14, 1.02f, seed);
            s.Tree(c, -96, -10, .82f, seed + 1);
            s.Tree(c, -30, -2, 1.05f, seed + 2);
            s.Tree(c, 124, 2, .7f, seed + 3);
            Rock(c, 20, 8, .46f, seed, s.IsWinter ? Hex("#D9DAD5") : null);
            for (int i = 0; i < 15; i++)
            {
                float gx = -140 + i / 5 * 120 + 30 * Hash(seed + i / 5) + i % 5 * 5, tip = (i % 5 - 2) * 5;
                Line(c, [gx, 12, gx + tip * .3f, 0, gx + tip, -10 - 8 * Hash(i + 3)], 2.4f, Mix(s.Leaf, InkC, .2f).A(.7f), 0, .6f, i);
            }
        });

    /// <summary>Roofs that look out of the mist.</summary>
    public static void Skyline(SKCanvas c, Season s, float y, (float X, float Size)[] houses, bool thatched = false)
    {
        using (var faint = new SKPaint { Color = SKColors.White.A(.62f) })
            c.SaveLayer(new(0, y - 170, W, y + 30), faint);
        for (int i = 0; i < houses.Length; i++)
        {
            var roof = s.IsWinter ? Hex("#D5DADB") : thatched ? Hex("#A8915E") : RoofTile;
            At(c, houses[i].X, y, houses[i].Size, () =>
            {
                Hall(c, 110, 34, 3, tile: roof, steps: false);
                if (!thatched && i % 3 == 2)
                    At(c, 0, -46, .8f, () => Hall(c, 86, 28, 3, tile: roof, steps: false, open: false));
            });
            (c.Told.Manner.Tree ?? s.Tree)(c, houses[i].X + 74 * houses[i].Size, y + 4, .5f, i + 2);
        }
        c.Restore();
        Mist(c, 960, y + 8, 1000, 12, s.Sky, .7f, 12);
    }

    /// <summary>The town wall with its gate.</summary>
    static void Wall(SKCanvas c, Season s, float y)
    {
        var stone = s.IsWinter ? Hex("#C9CBC6") : Hex("#B5AC98");
        using (var wall = RectPath(new(-10, y - 34, W + 10, y + 16)))
            Wash(c, wall, stone, .3f, 8);
        for (float x = 4; x < W; x += 46)
            Box(c, x, y - 46, x + 26, y - 34, stone, 1.8f);
        Line(c, [-10, y - 34, W / 2, y - 35, W + 10, y - 34], 3.4f, InkC.A(.8f), 0, 0);
        Line(c, [-10, y + 16, W / 2, y + 17, W + 10, y + 16], 3.4f, InkC.A(.6f), 0, 0);
        At(c, 960, y + 18, 1.5f, () =>
        {
            Box(c, -62, -48, 62, 0, Mix(stone, InkC, .08f), 2.4f);
            Fill(c, "-18,0! -18,-20 0,-34 18,-20 18,0!", Hex("#3B2D25"));
            At(c, 0, -50, .9f, () => Hall(c, 110, 26, 5, pillar: Red, tile: s.IsWinter ? Hex("#D5DADB") : RoofTile, steps: false, open: false));
        });
    }

    /// <summary>Fields that share their dykes: water and seedlings, rows of grain, or snow.</summary>
    static void Fields(SKCanvas c, Season s, bool left)
    {
        const int Rows = 5, Columns = 2;
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
            {
                var a = Corner(row, column);
                var b = Corner(row, column + 1);
                var d = Corner(row + 1, column + 1);
                var e = Corner(row + 1, column);
                int kind = (row * 2 + column + (left ? 0 : 1)) % 3;
                using var field = Sp($"{a.X},{a.Y}! {Bent(a, b)} {b.X},{b.Y}! {Bent(b, d)} {d.X},{d.Y}! {Bent(e, d)} {e.X},{e.Y}! {Bent(a, e)}", closed: true);
                var ripe = c.Told.Manner.Crop is { } crop ? Mix(s.Grass, crop, .45f + kind * .2f) : kind == 0 ? s.Water : Mix(s.Grass, s.Leaf, kind * .2f);
                Fill(c, field, s.IsWinter ? Mix(s.Grass, s.Water, kind * .16f).A(.8f) : ripe.A(.5f), 2);
                Outline(c, field, 4.4f, Mix(s.Foot, InkC, .42f).A(.5f), row + column, .7f);
                for (int line = 1; line < 4; line++)
                    for (float t = .1f; t < .93f; t += s.IsWinter ? .19f : .1f)
                    {
                        float down = line / 4f + .04f * Hash(line + (int)(t * 20)), x = Between(Between(a.X, b.X, t), Between(e.X, d.X, t), down),
                            y = Between(Between(a.Y, b.Y, t), Between(e.Y, d.Y, t), down), height = s.IsWinter ? 5 : 9 + row * 1.4f;
                        foreach (float lean in (ReadOnlySpan<float>)[-3, 4])
                            Line(c, [x, y, x + lean * .4f, y - height * .6f, x + lean, y - height], 2.1f,
                                Mix(c.Told.Manner.Crop ?? s.Leaf, InkC, .2f).A(s.IsWinter ? .35f : .55f), 0, .5f, line);
                    }
            }

        SKPoint Corner(int row, int column)
        {
            float x = column * (158 + row * 20) - 30 + 26 * Hash(row * 7 + column * 3);
            float y = 412 + row * 86 + row * row * 7 + column * 12 + 16 * Hash(row + column * 5);
            return new(left ? x : W - x, y);
        }

        static string Bent(SKPoint from, SKPoint to) =>
            $"{(from.X + to.X) / 2 + 9 * (Hash((int)from.X) - .5f)},{(from.Y + to.Y) / 2 + 12 * (Hash((int)to.Y) - .3f)}";

        static float Between(float from, float to, float t) => from + (to - from) * t;
    }

    public static void Reeds(SKCanvas c, Season s, float x, float y)
    {
        for (int i = 0; i < 16; i++)
            Line(c, [x - 50 + i * 7, y, x - 48 + i * 7, y - 40, x - 50 + i * 7 + 26 * (Hash(i) - .3f), y - 70 - 40 * Hash(i + 3)], 3.4f,
                Mix(s.Leaf, InkC, .15f).A(.8f), .05f, .5f, i, 1.5f);
    }
}
