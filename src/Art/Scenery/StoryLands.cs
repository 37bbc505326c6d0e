namespace Songfeng.Art.Scenery;

/// <summary>Land that only stories show, in every season: nobody can go there, or not today. People stand from y 640 on.</summary>
static class StoryLands
{
    const float W = 1920, H = 1080;

    /// <summary>So high stood the river once, on the wall of the town.</summary>
    const float OldMark = 356;

    public static readonly Dictionary<string, Action<SKCanvas, Season>> All = new()
    {
        ["high-water"] = (c, s) => HighWater(c, s, OldMark + 62), ["highest-water"] = (c, s) => HighWater(c, s, OldMark + 14),
        ["high-water-beds"] = (c, s) => { HighWater(c, s, OldMark + 62); Sleepers(c); },
        ["highest-water-meals"] = (c, s) => { HighWater(c, s, OldMark + 14); Meals(c); },
        ["full-steps"] = static (c, s) => FullSteps(c, s), ["full-steps-above"] = static (c, s) => FullSteps(c, s, free: 3),
        ["lamps-below"] = FromAbove,
        ["ruined-temple"] = (c, s) => HillAcross(c, s, isInhabited: false),
        ["ruined-temple-smoke"] = (c, s) => HillAcross(c, s, isInhabited: true),
        ["ruined-temple-note"] = BeforeTemple,
        ["landing"] = Landing, ["well-bottom"] = static (c, _) => WellBottom(c),
    };

    /// <summary>Round, narrow, and water at its foot. What one has come for hangs over it.</summary>
    static void WellBottom(SKCanvas c)
    {
        var stone = Hex("#8F8C82");
        Paper(c, new(0, 0, W, H), Hex("#5E4A3A"), Hex("#4A392D"), .9f);
        for (int i = 0; i < 70; i++) // earth, and what lies in it
            Oval(c, W * Hash(i * 3 + 1), H * Hash(i * 7 + 2), 9 + 22 * Hash(i), 6 + 11 * Hash(i + 4), Hex("#77614D").A(.7f), 2);
        const string shaft = "520,-40! 1400,-40! 1400,780! 1300,850 1130,888 960,898 790,888 620,850 520,780!";
        using (var wall = Sp(shaft, closed: true))
        {
            Wash(c, wall, stone, .4f, 20, .3f);
            c.Save();
            c.ClipPath(wall, SKClipOperation.Intersect, antialias: true);
            for (int row = 0; row < 14; row++) // courses that go round
            {
                float y = -20 + row * 62, sag = 20 + row * 5;
                Line(c, [520, y, 700, y + sag * .75f, 960, y + sag, 1220, y + sag * .75f, 1400, y], 4.4f, InkC.A(.6f), .02f, .02f, row);
                for (int i = 1; i < 10; i++)
                {
                    float turn = (i + row % 2 * .5f) / 10 * MathF.PI, x = 960 - 440 * MathF.Cos(turn), down = y + sag * MathF.Sin(turn);
                    Line(c, [x, down, x, down + 62 + 5 * MathF.Sin(turn)], 3.4f, InkC.A(.5f), .05f, .05f, i + row);
                }
            }
            foreach (int side in (int[])[-1, 1])
                Fill(c, P($"{960 + side * 450},-60! {960 + side * 270},-60! {960 + side * 330},900! {960 + side * 450},900!"), InkC.A(.42f), 60);
            Fill(c, "800,-60! 1120,-60! 1180,800! 740,800!", Hex("#FFF3D0").A(.3f), 50); // daylight, from far above
            Oval(c, 960, 790, 452, 92, InkC);
            Oval(c, 960, 794, 446, 88, Hex("#3F6470"));
            Oval(c, 960, 790, 210, 40, Hex("#B9D3D2").A(.6f), 16);
            foreach (var (wide, high) in ((float, float)[])[(96, 17), (170, 31), (262, 49)])
                using (var ring = OvalPath(960, 792, wide, high))
                    Outline(c, ring, 3, Cream.A(.5f), 3, .4f);
            c.Restore();
            Outline(c, wall, 7, InkC, 3);
        }
        const float size = 2.9f;
        Line(c, [960, -40, 960, 760 - 160 * size], 4.6f * size, InkC, 0, 0);
        Line(c, [960, -40, 960, 760 - 160 * size], 2.6f * size, Straw, 0, 0);
        People.BesidePeople.Paint(c, "hanging-jar", 960, 760, 168 * size);
    }

    /// <summary>Where people stand on a pier or in a boat: the river flows up to them, past the bank at the left.</summary>
    static void Landing(SKCanvas c, Season s)
    {
        Lands.Valley(c, s, "160,190,260 560,130,240 1380,150,260 1780,230,280");
        foreach (float x in (float[])[330, 1250, 1580])
            Lands.Grove(c, s, x, 384, .34f, (int)x);
        Lands.River(c, s, "-60,392! 500,384 1200,394 1980,386! 1980,1140! "
            + "520,1140! 480,1010 430,900 426,800 440,720 450,650 420,590 330,548 90,536 -60,540!", 6);
        Lands.Reeds(c, s, 200, 590);
        Lands.Reeds(c, s, 400, 930);
        Lands.Reeds(c, s, 1810, 470);
    }

    /// <summary>From the dyke: so high stands the river on the town wall, and of the suburb one sees the roofs.</summary>
    static void HighWater(SKCanvas c, Season s, float level)
    {
        SKColor sky = Mix(s.Sky, Hex("#A9B4B4"), .55f), far = Mix(Hex("#A8A88C"), s.Water, .2f), near = Hex("#8A8468"),
            stone = s.IsWinter ? Hex("#BFC2BE") : Hex("#ABA390");
        Paper(c, new(0, 0, W, 430), Mix(sky, Hex("#8C9A9E"), .3f), sky, .9f);
        Mountain(c, -40, W + 40, 330, "260,130,280 760,90,260 1240,150,280 1720,110,300", Mix(s.Far, Hex("#6E7E82"), .4f), s.Foot, .42f, 7, 1.6f, .6f);
        foreach (var (x, size) in ((float, float)[])[(150, 1.2f), (360, .94f), (560, 1.14f), (1340, 1.16f), (1560, .96f), (1770, 1.2f)])
            At(c, x, 304, size, () => Hall(c, 112, 36, 3, tile: s.IsWinter ? Hex("#D5DADB") : RoofTile, steps: false, open: false));

        // The wall, its gate shut, with the line up to which the water stood once.
        Box(c, -10, 286, W + 10, 440, stone, 3.2f);
        for (float x = 6; x < W; x += 62)
            Box(c, x, 268, x + 36, 288, stone, 2.4f);
        for (int row = 0; row < 6; row++)
            for (int i = 0; i < 28; i++)
                Line(c, [i * 72 + row % 2 * 36, 308 + row * 21, i * 72 + row % 2 * 36 + 62, 309 + row * 21], 1.9f, InkC.A(.26f), .05f, .1f, i + row);
        At(c, 960, 440, 1.9f, () =>
        {
            Box(c, -74, -88, 74, 0, Mix(stone, InkC, .08f), 2.2f);
            using (var gate = Sp("-27,0! -27,-40 0,-66 27,-40 27,0!", closed: true))
            {
                Wash(c, gate, Hex("#7A3B2C"), .4f, 5);
                Outline(c, gate, 2.4f, InkC);
            }
            Line(c, "0,-62 0,0", 2, InkC, 0, 0);
            At(c, 0, -88, 1, () => Hall(c, 120, 28, 5, pillar: Red, tile: s.IsWinter ? Hex("#D5DADB") : RoofTile, steps: false, open: false));
        });
        foreach (var (from, to) in ((float, float)[])[(-10, 816), (1104, W + 10)])
            Line(c, [from, OldMark, (from + to) / 2, OldMark + 2, to, OldMark], 7, Hex("#5E4A38").A(.62f), .01f, .01f, (int)to, 1);

        Paper(c, new(0, level, W, 720), far, near, .9f);
        Line(c, [0, level, 480, level + 3, 960, level - 1, 1440, level + 3, W, level], 5, InkC.A(.5f), 0, 0, 3, 1);
        for (int i = 0; i < 60; i++) // what comes down the river
        {
            float t = Hash(i * 3 + 1), x = W * Hash(i * 7), y = level + 12 + (628 - level) * t;
            Line(c, [x, y, x + 50 + 120 * t, y - 3, x + 110 + 200 * t, y + 2], 3 + 4 * t, Mix(far, SKColors.White, .5f).A(.4f), .4f, .5f, i, 2);
        }
        foreach (var (x, y, size, thatched) in ((float, float, float, bool)[])
                 [(250, 500, 1.5f, true), (590, 476, 1.1f, false), (1370, 480, 1.14f, true), (1690, 508, 1.6f, false)])
            At(c, x, y, size, () =>
            {
                var roof = s.IsWinter ? Hex("#D5DADB") : thatched ? Hex("#A8915E") : RoofTile;
                Roof(c, 130, 4, 40, roof, (int)x);
                Mist(c, 0, 10, 96, 6, Mix(far, near, .4f), 1, 3);
                Line(c, [-92, 5, -40, 9, 20, 6, 92, 8], 3, Mix(far, SKColors.White, .6f).A(.8f), .2f, .3f, (int)x);
            });
        foreach (var (thing, x, y, size) in ((string, float, float, float)[])
                 [("basket", 760, 540, 50), ("chest", 980, 560, 58), ("bamboohat", 452, 590, 44), ("pumpkin", 1520, 596, 38)])
        {
            c.Save();
            c.ClipRect(new(0, 0, W, y - size * .26f));
            Item(c, thing, x, y, size);
            c.Restore();
            Line(c, [x - size * .7f, y - size * .26f, x, y - size * .2f, x + size * .7f, y - size * .26f], 3, Mix(far, SKColors.White, .6f).A(.8f), .3f, .4f);
        }

        // The dyke has grown by a row of sacks.
        NearSide(c, P($"-20,652! 300,640 760,646 1200,638 1600,646 1940,640! 1940,{H + 20}! -20,{H + 20}!"),
            s.IsWinter ? Hex("#D9D5C8") : Hex("#B59C74"), s.IsWinter ? Hex("#CFCBBE") : Hex("#9C835C"));
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < 21; i++)
                At(c, i * 96 - 10 + row * 48, 664 - row * 24, 1, () =>
                    Shape(c, "-50,0 -48,-22 -30,-28 30,-28 48,-20 50,0 0,5", Mix(Hex("#C9B48C"), Hex("#9A8462"), Hash(i * 3 + row)), 3));
        for (int i = 0; i < 26; i++) // puddles
            Oval(c, W * Hash(i * 5 + 1), 720 + 340 * Hash(i * 3), 26 + 50 * Hash(i), 5 + 6 * Hash(i), Mix(far, sky, .5f).A(.5f), 3);
    }

    /// <summary>Whole villages on the dyke, from one end to the other, behind whoever lies in front.</summary>
    static void Sleepers(SKCanvas c)
    {
        var e = new Evening(c, isDay: true);
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < 9; i++)
                e.Person("sleep", row * 9 + i + 5, -10 + row * 118 + i * 236, 706 + row * 34 + 6 * Hash(i), i % 3 == 1);
        Fill(c, P($"-20,860! {W + 20},860! {W + 20},{H + 20}! -20,{H + 20}!"), Hex("#5E4E3A").A(.55f)); // here the dyke goes down again
        for (int i = 0; i < 17; i++)
            Shape(c, P($"{i * 122 - 40},872! {i * 122 - 36},842 {i * 122 - 14},834! {i * 122 + 52},835! {i * 122 + 76},844 {i * 122 + 80},872!"),
                Mix(Hex("#A9A08A"), Hex("#7E7666"), Hash(i * 3)), 3);
    }

    /// <summary>On the wall of the town and up on the mountain they eat, too, and all stoves smoke at once.</summary>
    static void Meals(SKCanvas c)
    {
        var smoke = Hex("#6E7072");
        At(c, 262, 208, .42f, () => Hall(c, 112, 36, 3, steps: false, open: false));
        foreach (var (x, y, size) in ((float, float, float)[])
                 [(274, 186, 1.3f), (170, 244, 1.5f), (600, 248, 1.4f), (1376, 246, 1.5f), (1600, 252, 1.3f), (1806, 244, 1.5f)])
            At(c, x, y, size, () => Places.Props.Smoke(c, 0, 0, smoke));
        var e = new Evening(c, isDay: true);
        c.Save();
        c.ClipRect(new(0, 0, W, 272)); // behind its parapet
        foreach (var (i, x) in ((float[])[450, 690, 768, 1150, 1222, 1456, 1666]).Index())
            e.Person("eat", i + 3, x, 288, i % 2 == 1, level: 560);
        c.Restore();
    }

    /// <summary>Windows of the town, its ferry, a few farms, and the smallest one: ours.</summary>
    public static readonly (float X, float Y, float Size)[] LampsBelow =
    [
        (1196, 418, 1), (1236, 410, .9f), (1268, 424, 1.1f), (1300, 408, .8f), (1326, 426, 1), (1362, 414, 1.1f), (1394, 428, .9f), (1428, 416, 1),
        (1250, 442, 1.1f), (1310, 446, 1), (1376, 450, 1.2f), (1120, 478, 1), (1592, 470, 1.1f), (1634, 476, .9f),
        (414, 470, 1.1f), (452, 476, .9f), (238, 520, 1.2f), (962, 506, .62f),
    ];

    /// <summary>From the edge of the cliff: the valley, the river in it, and who lives there.</summary>
    static void FromAbove(SKCanvas c, Season s)
    {
        var foot = Mix(s.Foot, s.Grass, .3f);
        Paper(c, new(0, 0, W, 700), s.Sky, Mix(s.Foot, s.Grass, .6f), .8f);
        Mountain(c, -40, W + 40, 400, "180,190,240 620,130,240 1120,170,260 1680,140,280", s.Far, foot, .44f, 7, 1.6f, .7f);
        Mountain(c, -40, W + 40, 420, "60,290,200 420,320,180 800,280,200 1240,310,190 1560,290,210 1860,320,180", s.Near, foot, .5f, 9, .9f, .8f);
        for (int i = 0; i < 9; i++)
            Mist(c, i * 240, 392 + 14 * Hash(i), 260, 16, s.Sky, .7f, 18);
        using (var river = Sp(
            "1960,372! 1500,392 1080,440 1190,500 900,560 560,600 -40,640! -40,690! 640,640 1010,588 1320,504 1180,452 1560,410 1960,396!",
            closed: true))
        {
            Wash(c, river, s.Water, .4f, 10, .3f, 4);
            Outline(c, river, 2.4f, InkC.A(.4f), 5, .8f);
        }
        foreach (var (x, y, size) in LampsBelow.OrderBy(static house => house.Y))
            At(c, x, y + 8, .2f + .08f * size, () => Hall(c, 112, 36, 3, tile: s.IsWinter ? Hex("#D5DADB") : RoofTile, steps: false, open: false));
        for (int i = 0; i < 16; i++)
            s.Pine(c, W * Hash(i * 7 + 3), 520 + 110 * Hash(i * 3), .3f + .2f * Hash(i), i);
        Mist(c, 960, 650, 1000, 30, s.Sky, .6f, 30);
        NearSide(c, P($"-20,650! 260,664 560,648! 620,672 980,664 1300,676! 1360,652 1700,664 1940,644! 1940,{H + 20}! -20,{H + 20}!"),
            s.IsWinter ? Hex("#DADAD4") : Hex("#B4A88C"), Mix(s.Ground, s.Sky, .2f));
        Trees.PineBranch(c, "-60,60 90,110 230,104 360,150", 20, 10, 56, 5, Pigments.Pine);
        s.Pine(c, 1790, 700, 1.5f, 6);
    }

    /// <summary>The way up to the school, with somebody on each step.</summary>
    /// <param name="free">On so many of the lowest nobody stands: others are before them.</param>
    static void FullSteps(SKCanvas c, Season s, int free = 0)
    {
        const int Steps = 14;
        const float Smaller = .88f;
        Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 420, "180,250,240 620,190,240 1320,200,260 1780,260,280", s.Far, s.Foot, .44f, 7, 1.6f, .7f);
        Mist(c, 960, 400, 1000, 40, s.Sky, .8f, 34);
        using (var hill = Sp("180,700! 380,610 590,490 740,360 866,226! 1054,226! 1180,360 1330,490 1540,610 1740,700!", closed: true))
        {
            using (var slope = Gradient(0, 220, 0, 700, Mix(s.Near, s.Grass, .4f), Mix(s.Foot, s.Sky, .3f)))
            using (var paint = new SKPaint { Shader = slope, IsAntialias = true })
                c.DrawPath(hill, paint);
            Outline(c, hill, 3.4f, InkC.A(.6f), 3, .8f);
        }
        foreach (var (x, y, size) in ((float, float, float)[])
                 [(730, 400, .8f), (1196, 404, .8f), (600, 520, 1.2f), (1330, 516, 1.2f), (420, 640, 1.8f), (1510, 640, 1.8f)])
            s.Pine(c, x, y, size, (int)x);
        var e = new Evening(c, isDay: true);
        for (int i = Steps - 1; i >= 0; i--)
        {
            float near = MathF.Pow(Smaller, i), y = 652 - 62 * (1 - near) / (1 - Smaller), half = 400 * near;
            Box(c, 960 - half, y - 8 * near, 960 + half, y + 58 * near, Mix(Stone, s.Sky, .35f * (1 - near)), 1.4f + 1.6f * near);
            if (i < free)
                continue;
            float horizon = PeopleSeen.InStory.Horizon;
            e.Person(i % 4 == 1 ? "carry" : i % 5 == 3 ? "shiver" : i % 3 == 1 ? "stand-away" : "stand", i * 7 + 3,
                960 + (i % 2 == 0 ? -1 : 1) * half * (.3f + .45f * Hash(i * 3)), y - 5 * near, i % 3 == 0, horizon + (652 - horizon) * near);
        }
        Mist(c, 960, 250, 300, 20, s.Sky, .8f, 20);
        NearSide(c, P($"-20,706! 280,690 700,704 1140,700 1560,704 1940,690! 1940,{H + 20}! -20,{H + 20}!"),
            Mix(s.Ground, s.Grass, .6f), Mix(s.Ground, s.Sky, .2f));
    }

    /// <summary>Half a temple on the other side of the valley; thin smoke says that somebody has moved in.</summary>
    static void HillAcross(SKCanvas c, Season s, bool isInhabited)
    {
        Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 400, "180,210,240 620,150,240 1320,170,260 1780,230,280", s.Far, s.Foot, .44f, 7, 1.6f, .7f);
        Mist(c, 960, 400, 1000, 40, s.Sky, .8f, 34);
        Mountain(c, 240, 1680, 690, "560,170,150 720,236,180 960,282,250 1210,240,190 1390,180,160", s.Near, s.Foot, .5f, 21, .8f, .7f, trees: true);
        using (var hill = Sp("330,690! 470,606 620,520 740,446 826,418! 1094,418! 1180,444 1320,520 1460,604 1600,690!", closed: true))
        {
            using (var slope = Gradient(0, 410, 0, 690, Mix(s.Near, s.Grass, .4f), Mix(s.Foot, s.Sky, .3f)))
            using (var paint = new SKPaint { Shader = slope, IsAntialias = true })
                c.DrawPath(hill, paint);
            Outline(c, hill, 3.4f, InkC.A(.6f), 3, .8f);
        }
        // Somebody still goes up there.
        Line(c, "966,430 940,452 1010,474 930,506 1050,540 900,588 1010,640 960,690", 11, Mix(s.Sky, Hex("#CDB083"), .5f).A(.8f), .02f, .02f, 3, 2);
        foreach (var (x, y, size) in ((float, float, float)[])[(530, 576, 1.1f), (660, 496, .9f), (1270, 494, .86f), (1400, 570, 1.16f)])
            s.Pine(c, x, y, size, (int)x);
        At(c, 960, 424, 1.86f, () => Temple(c, s));
        if (isInhabited)
            for (int i = 0; i < 2; i++)
                Line(c, [1006 + i * 5, 268, 994 + i * 8, 222, 1022 + i * 6, 176, 1000 + i * 10, 124, 1028 + i * 9, 64, 1016 + i * 14, 10],
                    12, SKColors.White.A(.55f), .1f, .7f, i + 2, 3, 3);
        s.Tree(c, 726, 470, .84f, 3);
        s.Tree(c, 1196, 466, .74f, 7);
        Mist(c, 960, 640, 900, 34, s.Sky, .85f, 30);

        // The near side, with a view.
        NearSide(c, P($"-20,664! 280,632 700,652 1140,640 1560,650 1940,626! 1940,{H + 20}! -20,{H + 20}!"),
            Mix(s.Ground, s.Grass, .6f), Mix(s.Ground, s.Sky, .2f));
        Lands.Grove(c, s, 150, 690, 1.15f, 4);
        Lands.Grove(c, s, 1790, 690, 1.15f, 9);
        for (int i = 0; i < 60; i++)
        {
            float x = W * Hash(i * 5), y = 690 + 370 * Hash(i * 3 + 2);
            Line(c, [x, y, x + 3, y - 9, x + 9 - 12 * Hash(i), y - 17], 2.6f, Mix(s.Leaf, InkC, .2f).A(.45f), 0, .6f, i);
        }
    }

    /// <summary>The same temple, as one comes to its door. It's shut, and whoever was here first has left a note.</summary>
    static void BeforeTemple(SKCanvas c, Season s)
    {
        Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 440, "180,210,240 620,150,240 1320,170,260 1780,230,280", s.Far, s.Foot, .44f, 7, 1.6f, .7f);
        Mist(c, 960, 470, 1000, 40, s.Sky, .8f, 34);
        foreach (var (x, y, size) in ((float, float, float)[])[(470, 574, 1.9f), (1470, 570, 1.7f), (1640, 584, 1.3f)])
            s.Pine(c, x, y, size, (int)x);
        NearSide(c, P($"-20,566! 280,554 700,562 1140,558 1560,564 1940,552! 1940,{H + 20}! -20,{H + 20}!"),
            Mix(s.Ground, s.Grass, .6f), Mix(s.Ground, s.Sky, .2f));
        At(c, 1048, 592, 3.6f, () =>
        {
            Temple(c, s);
            foreach (int side in (int[])[-1, 1])
                Box(c, -24 + side * 8 - 8, -42, -24 + side * 8 + 8, -8, Mix(Wood, InkC, .2f), 1.4f);
            Shape(c, "-35,-40! -13,-41! -12.4,-12! -35.6,-11!", Hex("#F7F0DE"), 1);
            foreach (var (row, i) in ((string[])["已有人避雨", "请避别处"]).Select(static (row, i) => (row, i)))
                for (int at = 0; at < row.Length; at++)
                    Letters.Write(c, row[at].ToString(), -18.6f - i * 10.6f, -35 + at * 5.5f, 5.4f, InkC, SKTextAlign.Center, bold: true);
        });
        Lands.Grove(c, s, 150, 690, 1.15f, 4);
        Lands.Grove(c, s, 1790, 690, 1.15f, 9);
    }

    /// <summary>Quiet ground below a contour, for whoever stands there.</summary>
    static void NearSide(SKCanvas c, string contour, SKColor above, SKColor below)
    {
        using var ground = Sp(contour, closed: true);
        c.Save();
        c.ClipPath(ground, SKClipOperation.Intersect, antialias: true);
        Paper(c, new(0, 620, W, H), above, below, .9f);
        c.Restore();
        Outline(c, ground, 3.6f, InkC.A(.6f), 4, .8f);
    }

    /// <summary>The left half still stands. It has nine holes; one is a window.</summary>
    static void Temple(SKCanvas c, Season s)
    {
        SKColor wall = Hex("#DDD0B4"), dark = Hex("#4A3B30"), tile = s.IsWinter ? Hex("#D5DADB") : Hex("#6B706C");
        Box(c, -104, -8, 104, 2, Stone, 2);
        Shape(c, "-88,-8! -88,-56! 22,-56! 27,-44! 20,-36! 34,-28! 30,-18! 46,-8!", wall, 2.4f);
        Shape(c, "64,-8! 66,-34! 74,-30! 79,-42! 88,-38! 88,-8!", wall, 2.4f);
        Box(c, -40, -42, -8, -8, dark, 2);
        Box(c, -76, -40, -54, -22, dark, 1.8f);
        Line(c, "-65,-40 -65,-22", 1.8f, wall, 0, 0);
        foreach (var (foot, top, high) in ((float, float, float)[])[(-88, -88, -58), (-46, -46, -58), (20, 20, -56), (62, 74, -50)])
            Beam(c, foot, -8, top, high, 6, Red);
        // The roof has come down on the right.
        Shape(c, "-112,-60! -94,-56 -40,-54 26,-52! 18,-62! 30,-66! 20,-76! 28,-82! 10,-92! -62,-92! -84,-78 -100,-66", tile, 2.6f);
        for (int i = 0; i < 9; i++)
            Line(c, [-58 + i * 8, -90, -74 + i * 9.6f, -74, -92 + i * 12, -57], 1.6f, InkC.A(.5f), 0, 0, i);
        Line(c, "-72,-96 -60,-92 -20,-91 12,-93", 5, InkC, .05f, .1f);
        foreach (var (x, y, r) in ((float, float, float)[])
                 [(5, -43, 4), (7, -19, 5), (-66, -14, 4), (-79, -48, 3.6f), (-58, -49, 3.6f), (-72, -72, 5), (-34, -82, 4.6f), (0, -68, 5.4f)])
            Shape(c, P($"{x - r},{y}! {x - r * .3f},{y - r} {x + r},{y - r * .5f}! {x + r * .6f},{y + r} {x - r * .5f},{y + r * .8f}"), dark, 1.2f);
        foreach (string rafter in (string[])["22,-62 44,-58", "24,-72 50,-62", "20,-82 40,-78"])
            Line(c, rafter, 4, Wood, 0, .2f);
        Shape(c, "28,-8! 36,-20! 58,-22! 76,-12! 78,-4! 30,-4!", tile, 2);
        for (int i = 0; i < 4; i++)
            Line(c, [38 + i * 9, -18, 42 + i * 9, -6], 1.6f, InkC.A(.5f), 0, 0, i);
        At(c, -24, -50, 1, () =>
        {
            Box(c, -15, -6, 15, 6, Hex("#5E4A3A"), 1.6f);
            Letters.Write(c, "山神", 0, 4, 10, Hex("#C9A866").A(.8f), SKTextAlign.Center, bold: true);
        }, 1, 9);
        for (int i = 0; i < 16; i++)
            Line(c, [-104 + i * 14, 4, -102 + i * 14, -4, -100 + i * 14 + 6 * Hash(i), -10 - 7 * Hash(i + 3)], 2.6f, Mix(s.Leaf, InkC, .2f).A(.8f), 0, .6f, i);
    }
}
