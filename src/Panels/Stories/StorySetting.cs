namespace Songfeng.Panels;

/// <summary>Where people stand in the picture of a story: those of the school and the others, whoever is nearest to them first.</summary>
/// <param name="Step">How far every second one stands behind his neighbours, unless there are <see cref="Depths"/>.</param>
/// <param name="Light">What falls on them; none is that of the hour.</param>
/// <param name="Pose">What the leader does.</param>
/// <param name="Table">Stands before whoever isn't in the front row.</param>
/// <param name="Mood">How all of them look, whatever is told: a mood of the table.</param>
sealed record StorySetting(
    float[] Own, float[] Others, float Step = 1, uint Light = 0, string? Pose = null, string? Table = null, string? Mood = null)
{
    /// <summary>How far behind the front row they stand by turns, the nearest to the middle first, in half steps.</summary>
    public float[] Depths { get => field ?? [0, Step]; init; }

    /// <summary>Where the rest of the school stands, row by row, each in the gaps of the one before it.</summary>
    public float[][] Behind { get; init; } = [];

    /// <summary>Where there is water for whoever has to be in it, and how far away, in half steps.</summary>
    public (float X, float Depth)[] Water { get; init; } = [];

    /// <summary>Where that stands which they have between them, if something else is in the middle.</summary>
    public float? Between { get; init; }

    /// <summary>The table at which all of them sit, side by side; behind its name comes how many.</summary>
    public string? Board { get; init; }

    /// <summary>By how much smaller everything is that stands half a step farther away.</summary>
    public float Shrinks { get; init; } = .065f;

    /// <summary>They stand one behind the other, and only the first looks back.</summary>
    public bool IsQueue { get; init; }

    /// <summary>
    /// Where in the picture that is which only makes sense there, and how far away, in half steps: by the pose of whoever does it, or by
    /// the name of a thing.
    /// </summary>
    public Dictionary<string, (float X, float Depth)> Spots { get; init; } = [];

    /// <summary>What has become of all faces there, an ending of their poses.</summary>
    public string Stain { get; init; } = "";

    /// <summary>Nobody frowns at a feast.</summary>
    const string Glad = "glad";

    /// <summary>In front of the hall everybody finds a place who is at home.</summary>
    static readonly StorySetting yard = new([800, 640, 1110, 1260, 1400], [1540, 1660], Step: 0, Mood: Glad)
    {
        Behind = [[720, 1035, 880, 1185, 560, 1330, 1470, 1600, 480], [800, 1110, 640, 1260, 1400, 1535]],
    };

    /// <summary>Most of them stand behind it.</summary>
    static readonly StorySetting table = yard with
    {
        Own = [760, 600], Light = 0xFFC2C2E0, Pose = "bowl", Table = "beside_year-table",
        Behind = [[1035, 1185, 860, 1330, 680, 1110, 1260, 1470, 480], [800, 1110, 640, 1260, 1400, 1535]],
    };

    public static readonly StorySetting Plain = new([800, 672, 560], [1120, 1248, 1360, 1480, 1592, 1704, 1816]) { IsOpen = true };

    /// <summary>The ground is the same from one side to the other, so people may stand anywhere.</summary>
    public bool IsOpen { get; init; }

    static readonly StorySetting beforeBoat = Plain with { Water = [(1780, 2), (140, 2)] };

    /// <summary>Those of the school stand around what there is to see, if nobody else is there.</summary>
    public static readonly StorySetting Around = Plain with { Own = [800, 1120, 672, 1248, 560] };

    /// <summary>Rooms that are there for one table, and what people stand on.</summary>
    static readonly Dictionary<string, StorySetting> inPlace = new()
    {
        ["road-五行脚印"] = Plain with { Own = [960, 882, 1038, 804, 1116], Depths = [10], Shrinks = .05f, IsOpen = false },
        // On what is left of the bridge, and over the gap.
        ["bridge-断口"] = Plain with
        {
            Spots = new()
            {
                ["lay-plank"] = (690, 8.2f), ["hands-in-mist"] = (1040, 4.9f),
                ["hold-shoe"] = (470, 0), ["laid-2-shoe+shoe"] = (690, 0),
                ["hold-planks"] = (1270, 8.4f), ["hold-hammer"] = (1410, 7), // carpenters wait on the far side
            },
            Shrinks = .03f,
        },
        ["feast"] = Plain with { Board = "beside_feast-table" },
        ["together"] = Plain with { Own = [960, 1090, 830, 1220, 700, 1350, 570, 1480, 440], Board = "beside_shared-table" },
    };

    /// <summary>For stories with a picture of their own.</summary>
    static readonly Dictionary<string, StorySetting> all = new()
    {
        // The lantern stays where he has put it, and one has a foot on the plank.
        ["newgame0"] = Plain with { Own = [735, 600, 485, 370, 255], IsOpen = false, Spots = new() { ["lit-lantern"] = (1310, 0), ["step"] = (955, 0) } },
        ["black-water"] = new([686, 585, 390], [1290, 1440, 1600], Light: 0xFFB9A9A4, Pose: "sit", Mood: Glad)
        {
            Water = [(960, 8), (1040, 7.6f)], // below the fall
            Between = 1120, // beside the fire
            // Behind whoever has got up from it, at its end, and on the side of the fire where the leader sits.
            Spots = new()
            {
                ["half-log"] = (1330, 1), ["salt-fish"] = (1215, 0), ["long-log"] = (1330, 1), ["log-aside"] = (1376, 0), ["stood-1-halffish"] = (846, -.7f),
            },
            Stain = "-muddy",
        },
        ["shadows"] = new([350, 210, 90], [1585, 1715, 1840], Light: 0xFFFFF0DC, Mood: Glad)
        {
            Shrinks = .03f,
            // Before whoever eats, at the edge, under her hand, and in the sky.
            Spots = new() { ["laid-1-flatbread"] = (1450, 0), ["over-stone"] = (1766, 0), ["heaped-hats"] = (1420, 0), ["eagle-aloft"] = (1500, 15) },
        },
        ["lanterns"] = new([460, 585, 340], [1360, 1485, 1605], Step: .4f, Light: 0xFFC6BEDC, Mood: Glad)
        {
            Water = [(960, 4.6f)],
            // Among the lanterns, and before the stall.
            Spots = new() { ["adrift-shoe"] = (918, 3.4f), ["written-lamp-夏回甘"] = (966, 1.4f), ["sleeves-away"] = (1606, 0), ["wrap"] = (1350, 0) },
        },
        ["tide"] = new([588, 492, 397], [1490, 1620, 1730], Light: 0xFFB6B2D2, Mood: Glad)
        {
            // To the ship, beside the post to which it is moored, and before whoever looks at the sea.
            Spots = new() { ["hawser"] = (1080, 0), ["moored-ship"] = (1080, 0), ["press"] = (925, 0), ["lean"] = (790, 0), ["dumpling-pot"] = (1042, -1) },
        },
        ["stars"] = new([1110, 1250, 1390], [1540, 1680, 1810], Light: 0xFFAEB8E2, Mood: Glad)
        {
            // Behind the others, over the first two, at the other side of the ladder, and of whom all look at.
            Spots = new() { ["think"] = (1790, 1.2f), ["shared-blanket"] = (1610, -.2f), ["touch"] = (1535, 0), ["point-away"] = (1368, 0) },
        },
        ["five-cushions"] = Plain with
        {
            // Before the stove, and over the tower.
            Spots = new() { ["meditate"] = (1122, 6.2f), ["stand-away"] = (812, 7.4f), ["shut-door"] = (690, 7.6f), ["far-smoke"] = (980, 18.4f) },
            Shrinks = .03f,
        },
        ["ferry-25"] = Plain with { Spots = new() { ["dog-across"] = (1700, 0) } }, // beyond the river
        // A whole forge in one row.
        ["one-more-voice"] = Plain with { Others = [1120, 1248, 1360, 1480, 1592, 1704, 992, 864, 736, 608, 480, 352] },
        ["nobody-shouts"] = Plain with { Spots = new() { ["call"] = (950, 0) } }, // opposite of the smiths
        ["half-a-duel"] = Plain with { Spots = new() { ["walk"] = (960, 3.4f) }, Shrinks = .03f }, // between the buckets
        ["walk-smoke"] = Plain with { Spots = new() { ["far-smoke"] = (640, 14) }, Shrinks = .03f }, // on the shoulder of a mountain
        ["ask-last-row"] = Plain with { Spots = new() { ["far-clouds"] = (960, 13) }, Shrinks = .03f }, // over the mountains
        ["ask-roof"] = Plain with { Own = [800, 690, 580, 470, 360] }, // more than it bears
        ["ask-low-step"] = Plain with { Spots = new() { ["step"] = (930, 8.6f) } }, // on the stairs
        ["ten-years-picture"] = Plain with { Own = [813, 673, 548] }, // beside what is held up
        ["no-hat"] = Plain with { Spots = new() { ["scared-sparrows"] = (1330, 1.5f) } }, // over the field
        ["three-bricks"] = Plain with { Spots = new() { ["duck-file"] = (1560, 0) } }, // behind whoever they follow
        ["three-hundred-beds"] = Plain with { Spots = new() { ["door-bed"] = (690, .8f) } }, // not behind those who eat
        ["winter"] = Plain with // the firewood is under the window
        {
            Own = [1130, 1250, 1370, 1490, 1610], IsOpen = false, Spots = new() { ["woodpile"] = (761, 3.8f), ["small-stove"] = (960, 0) }, Shrinks = .025f,
        },
        ["ask-coach"] = Plain with { Own = [905, 795, 685], Others = [1015, 1125, 1245], Depths = [2] }, // all on one bench
        ["ask-sedan"] = Plain with { Own = [660, 532, 404], Others = [1260], Spots = new() { ["sedan-chair"] = (960, 0) } }, // before the lowest step
        // At the foot of the wall.
        ["eight-moves"] = Plain with { Spots = new() { ["shut-door"] = (660, 5.8f) }, Shrinks = .026f },
        ["ask-wall-mushroom"] = Plain with { Own = [1030, 1160, 1290], Others = [850], Spots = new() { ["mushrooms"] = (640, 3.1f) }, Shrinks = .02f },
        ["ask-bamboo"] = Plain with { Spots = new() { ["shoot-in-floor"] = (960, 3.7f) } }, // in the middle of the practice ground
        ["ask-ice"] = Plain with { Spots = new() { ["ice-hole"] = (960, 3.7f) } }, // in the pond
        ["ask-ditch-fish"] = Plain with { Depths = [0], Spots = new() { ["flooded-ditch"] = (960, 2) }, Shrinks = 0 }, // nobody stands in it
        ["ask-three-carts"] = new([1290, 1440], [1140, 1590]) { Spots = new() { ["three-carts"] = (520, 1.2f) } },
        ["ask-old-knees"] = Plain with { Others = [1040, 1340, 1468] }, // at both sides of the stone
        ["ask-seats"] = Plain with { Others = [1400], Spots = new() { ["on-threshold"] = (1124, 3.3f) } }, // with no wok behind their heads
        // Up to the edge of the picture.
        ["ask-escort-robbers"] = Plain with { Others = [.. Enumerable.Range(0, 9).Select(static i => 1130f + i * 95)], Shrinks = .04f },
        ["ask-egg"] = Plain with { Spots = new() { ["stood-1-nest_egg"] = (960, 4.2f) }, Shrinks = .03f }, // in the door of the hens
        ["guest-surveyor"] = Plain with { Spots = new() { ["measuring-rope"] = (960, 1.5f), ["lead"] = (1146, 1.4f) } }, // up the steps
        ["first-bowl"] = Plain with { Spots = new() { ["weep-bowl"] = (1390, 0) } }, // the paddle of the pot isn't in his hair
        ["first-move"] = Plain with { Spots = new() { ["hold-ladle"] = (1130, 4.2f) }, Shrinks = .04f, IsOpen = false }, // in the door of the kitchen
        ["ask-three-days"] = Plain with { Others = [1250, 1378] }, // not before the board of the yamen
        ["ask-pears"] = Plain with { Own = [800, 690, 580, 470] }, // one more than there are pears
        ["ask-privy"] = Plain with { Own = [810, 700, 590, 480, 370, 260] }, // they queue
        // They have stepped aside, and so has the cart.
        ["met-lu"] = Plain with
        {
            Spots = new()
            {
                ["carry"] = (1290, 2.4f), ["push"] = (1660, 2), ["cart"] = (1530, 2.2f), ["horse-r"] = (1010, -1), ["walk-away"] = (1380, .5f),
            },
        },
        // At both ends of what they have chopped, and no axe before a banner.
        ["second-half"] = Plain with
        {
            Spots = new() { ["chop"] = (300, 0), ["read"] = (665, 0), ["woodpile"] = (1004, 1.5f), ["sleeves"] = (1345, 0), ["chop-2"] = (1687, 0) },
        },
        ["met-niansidu"] = Plain with { Spots = new() { ["woodpile"] = (1280, 1.5f) } }, // in the boat
        ["met-zhifei"] = Plain with { Others = [1120, 330] }, // the second place is before the shelf
        ["standing-guest"] = Plain with { Spots = new() { ["stove"] = (1030, 1.7f) } }, // under the pan of whoever stirs
        // At the rim of the cliff, before whoever eats, with a paw in the last of the smaller prints, and beside the well.
        ["old-master"] = Plain with
        {
            Spots = new() { ["dog-at-stone"] = (960, 9.6f), ["own-bowls"] = (904, -.7f), ["dog-sniffing"] = (1219, .4f), ["bowl-on-stone"] = (960, 9.6f),
                ["half-footprint"] = (1010, 1.6f), ["water-jar"] = (1300, .5f) }, Shrinks = .03f,
        },
        ["fog-market"] = Plain with { Spots = new() { ["bright-sky"] = (1410, 18), ["step"] = (912, 0) }, Shrinks = .02f }, // over the bamboo, and close by
        ["unwritten"] = Plain with { Spots = new() { ["doorpost"] = (1256, 2.2f), ["laid-1-silk"] = (960, .5f) } }, // she leans on that of the shop
        ["ledger"] = Plain with { Spots = new() { ["touch"] = (1198, 2) } }, // the leaf that stays ajar
        // The bridge is west of the shed, wood is carried past whoever waits for it, and all of them see the windows.
        ["no-bed-left"] = Plain with
        {
            Spots = new()
            {
                ["tea-shed"] = (1400, 1.5f), ["hold-hammer"] = (900, 0), ["hold-tea"] = (770, 0), ["beam"] = (950, -.4f), ["taken-windows"] = (720, 1.5f),
            },
        },
        // Along the post of the gate, and clear of the bowl.
        ["who-paid"] = Plain with { Spots = new() { ["in-shade"] = (1236, 1.2f), ["lie"] = (1230, 0) } },
        ["walk-rain"] = Plain with { Own = [810], Others = [1110], Depths = [3.2f], Spots = new() { ["laid-1-tea"] = (960, 3.1f) } }, // under the roof
        ["high-water"] = Plain with
        {
            // On the dyke, and over it is the wall; in the door of the store there is room for a stool.
            Spots = new()
            {
                ["duck"] = (1210, 5.5f), ["marked-stone"] = (1000, 6.6f), ["engrave"] = (1176, .3f), ["bursting-store"] = (1280, 1.5f), ["sit"] = (1280, 0),
            },
            Shrinks = .03f,
        },
        ["what-grows"] = Plain with { Spots = new() { ["shared-ridge"] = (960, 3.7f) } }, // in the bed of which nobody knows whose it is
        ["walk-feet"] = Plain with { Water = [(1150, 3.4f)] },
        ["walk-ford"] = Plain with { Water = [(800, 1.7f), (1120, 1.7f)] },
        // The boards of the court are between them.
        ["three-day-judge"] = Plain with
        {
            Own = [810, 606, 494], Others = [1115, 1318, 1430], Water = [(1230, 4.2f)],
            Spots = new() { ["judge-robe"] = (300, .6f) }, // the last of what hangs there
        },
        // Not before the stone with the game, or with a hand on it.
        ["slow-game"] = Plain with { Spots = new() { ["teapots"] = (1300, 1), ["set-stone"] = (800, 1.4f), ["yawn"] = (1190, 0) } },
        ["next-door"] = Plain with { Spots = new() { ["ink-shadow"] = (1200, 8), ["door-ajar"] = (1250, 4.4f) } }, // in a window, and beside it
        ["the-hand-below"] = Plain with { Spots = new() { ["posted-1-portrait-0"] = (1500, 2.5f) } }, // beside the gate
        ["one-look-left"] = Plain with { Spots = new() { ["wash-basin"] = (1570, 0) } }, // at the end of the queue
        ["late-ship"] = Plain with { Spots = new() { ["sing-on-reef"] = (1710, 13), ["circled"] = (1000, 1.5f) }, Shrinks = .035f }, // in the sea
        ["flood-night"] = beforeBoat with
        {
            Others = [1120, 1270, 1420, 1570], // each with a lantern
            // In the middle somebody climbs the wall, and between lanterns there is room for a pot.
            Spots = new()
            {
                ["silver-sack"] = (1460, 0), ["heave"] = (1296, 0), ["carry-rice-walk"] = (1010, 0),
                ["pot-on-fire"] = (1022, -.5f), ["hold-wood"] = (1222, 0), ["heap-bowl"] = (1222, 0), ["row"] = (1580, 0),
            },
        },
        ["late-lotus"] = beforeBoat,
        ["keeper-night"] = new([775, 643, 420], [905, 1000, 1095, 1190, 1285], Light: 0xFFC2C4DE) // not in the boat
        {
            Spots = new() { ["moored-rope"] = (1180, 0) }, // but beside it
        },
        ["ask-first-bowl"] = table with { Light = 0xFFF4DCCC, Table = "beside_rice-table" },
        ["pot-lid"] = table with
        {
            Table = "beside_kept-table", Mood = null,
            Spots = new() { ["dog-sitting"] = (1240, 0), ["dog-fanning"] = (1240, 0) }, // not in a snowman
        },
        ["dinner"] = table with
        {
            Others = [980, .. yard.Others], // for the sixth stool a place is free in the middle
            // Between two plates, beside the salt, and with its chin on his left foot.
            Spots = new() { ["try-stool"] = (968, 0), ["reach-salt"] = (988, 0), ["dog-awake"] = (1058, -.2f), ["bench"] = (968, -.1f) },
        },
        // As many as the picture holds, at one table.
        ["last-dinner"] = new([.. Enumerable.Range(0, 12).Select(static i => 800f - i)], [1180], Mood: Glad) { Board = "beside_feast-table" },
        ["new-year"] = yard with { Light = 0xFFFFEEE0 },
        ["ten-years"] = yard with { Light = 0xFFFFFFFF },
        [Wedding.Hall] = new([880, 1040], [1262, 660], Step: 0, Light: 0xFFFFEEDC, Mood: Glad),
        [Wedding.Night] = new([], []),
    };

    /// <summary>Who feasts elsewhere feasts all the same.</summary>
    public static StorySetting Of(string? story, Seen? seen)
    {
        if (inPlace.GetValueOrDefault(seen?.Room ?? seen?.Standing ?? "") is { } placed)
            return placed;
        story = Quests.GetLook(story);
        var own = all.GetValueOrDefault(story ?? "", Plain);
        if (seen?.IsQueue == true)
            return own with { Step = 0, IsQueue = true };
        return seen?.IsElsewhere == true && RegionLook.IfPainted("scene_" + story) is not null ? Plain with { Mood = own.Mood } : own;
    }
}
