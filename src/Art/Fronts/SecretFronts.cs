using Songfeng.Art.People;
using Songfeng.Art.Scenery;
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>What one meets in places that are there on some nights only. They have no signs.</summary>
static class SecretFronts
{
    /// <summary>What has no face of its own is a breath over the ground.</summary>
    static readonly Front nothing = new("", static (c, _, _) => Land.Mist(c, 0, 0, 120, 10, Cream, .25f));

    public static readonly Dictionary<string, Front> All = new() { ["dashui"] = nothing, ["ouhua"] = nothing, ["wushi"] = nothing, ["maohui"] = nothing };

    /// <summary>Beyond the boat in which one sits there, also for whoever sees it from near.</summary>
    const float Water = -76;

    /// <summary>The last lotus, before and after.</summary>
    static readonly (string Petal, string Colour)[] bud =
    [
        ("-44,-62! -54,-112 -14,-176! 0,-120 0,-62!", "#E3A3AC"), ("44,-62! 54,-112 14,-176! 0,-120 0,-62!", "#E3A3AC"),
        ("-26,-58! -32,-120 0,-186! 32,-120 26,-58!", "#F2C2C4"),
    ], bloom =
    [
        ("0,-58! -70,-62 -128,-112! -72,-122 0,-58!", "#D98F9C"), ("0,-58! 70,-62 128,-112! 72,-122 0,-58!", "#D98F9C"),
        ("0,-58! -70,-96 -76,-166! -18,-136 0,-58!", "#E3A3AC"), ("0,-58! 70,-96 76,-166! 18,-136 0,-58!", "#E3A3AC"),
        ("0,-56! -36,-112 0,-178! 36,-112 0,-56!", "#F2C2C4"),
    ];

    public static readonly Dictionary<string, Own> Places = new()
    {
        ["dashui-没数的船"] = new(static c =>
        {
            Beam(c, -240, 12, -240, -148, 8, Wood);
            Beam(c, -248, -142, -214, -143, 6, Wood);
            Lantern(c, -222, -124, 1.5f);
            Wares(c, -170, 18, "rope");
        }),
        ["dashui-米市屋顶"] = new(static c => Facades.Eaves(c, 430, -6, 110, RoofTile)),
        ["dashui-城墙根"] = new(static c =>
        {
            TownWall(c);
            FarPoses.Ladder(c, -176, 8, 164);
            Beam(c, 226, 10, 226, -142, 7, Wood);
            Beam(c, 230, -138, 186, -139, 5, Wood);
            Lantern(c, 190, -128, 1.4f);
        }),
        ["dashui-翻到一半"] = new(static c => { TownWall(c); OverWall(c, hasSack: true); }),
        ["dashui-放下麻袋"] = new(static c => { TownWall(c); OverWall(c, hasSack: false); }),
        ["dashui-墙上换了人"] = new(static c =>
        {
            TownWall(c);
            OnWall(c, () => Stranger(c, Drowning, StandingPoses.All["press"]));
        }),
        ["dashui-踩着肩膀"] = new(static c => { TownWall(c); LentShoulders(c); }),
        ["dashui-锁着的仓"] = new(static c => Granary(c, isOpen: false)),
        ["dashui-门缝里的泪"] = new(static c =>
        {
            Granary(c, isOpen: false);
            foreach (float y in (float[])[-79, -69, -60])
                Line(c, [1, y - 4, 2, y + 3], 5.4f, Hex("#A9D6EA"), .7f, .1f);
        }),
        ["dashui-劈开的锁"] = new(static c => Granary(c, isOpen: true)),
        ["dashui-一串灯"] = new(static c =>
        {
            for (int i = 0; i < 7; i++)
            {
                float x = -238 + i * 76, y = -150 + 30 * MathF.Sin(i * 1.2f);
                if (!LooseThings.IsThere(c, new(x - 14, y - 14, x + 20, -8)))
                    continue;
                foreach (var (width, colour) in ((float, SKColor)[])[(6, InkC), (3.4f, Straw)]) // a bamboo that bends under it
                    Line(c, [x + 17, -8 + i % 3 * 5, x + 15, y + 10, x + 11, y - 12, x, y - 13], width, colour, .02f, .3f, i);
                Lantern(c, x, y, 1.1f, Hex("#D9913C"));
            }
        }),
        ["dashui-天亮的渡口"] = new(static c =>
        {
            Fill(c, "-300,-80! -160,-150 0,-170 160,-150 300,-80!", Hex("#F6C88E").A(.6f), 30);
            foreach (float x in (float[])[-200, -120, 140, 220])
                Beam(c, x, 20, x, -64, 15, Wood);
            Boat(c, -20, -86, .8f); // not among those that he has counted
            for (int i = 0; i < 3; i++)
                Boat(c, 166 + i * 46, -74 + i * 12, .25f);
            Item(c, "notes", 220, -22, 40); // nailed to a post: his list
        }),

        ["ouhua-花口"] = new(static c => { LotusFlower(c, -190, Water, 1.5f); LotusFlower(c, 200, Water - 4, 1.3f); Animal(c, "frog", 0, 10, 1.2f); }),
        ["ouhua-没声音的水"] = new(static c => { LotusFlower(c, -226, Water, 1.2f); LotusFlower(c, 236, Water - 8, .9f); }),
        ["ouhua-花合上了"] = new(static c =>
        {
            foreach (var (x, size) in ((float, float)[])[(-226, .24f), (-160, .18f), (160, .18f), (228, .24f)])
                At(c, x, Water, size, () => ClosedLotus(c));
        }),
        ["ouhua-花让开了"] = new(static c =>
        {
            foreach (var (x, lean) in ((float, float)[])[(-226, -34), (-150, -42), (150, 42), (226, 34)]) // a way between them
                At(c, x, Water, 1, () => LotusFlower(c, 0, 0, 1.2f), 1, lean);
        }),
        ["ouhua-窄水"] = new(static c =>
        {
            foreach (var (x, size) in ((float, float)[])[(-240, 1.6f), (-150, 1.2f), (170, 1.3f), (238, 1.5f)])
                LotusFlower(c, x, Water, size);
        }),
        ["ouhua-最里头那朵"] = new(static c => LastLotus(c, bud)),
        ["ouhua-啵"] = new(static c => LastLotus(c, bloom)),

        ["wushi-雾街口"] = new(static c =>
        {
            foreach (int side in (int[])[-1, 1])
            {
                LooseThings.Tell(c, new(side * 150 - 18, -190, side * 150 + 18, 14));
                Beam(c, side * 150, 14, side * 150, -190, 13, Hex("#5E5A60"));
                Lantern(c, side * 126, -172, 1.8f);
            }
            Beam(c, -186, -188, 186, -190, 14, Hex("#5E5A60"));
        }),
        ["wushi-换东西的"] = new(static c =>
        {
            Lying(c, "coins", 82, 14, 60); // under its foot, so that it doesn't wobble
            At(c, 0, 0, 1.7f, () => { Stall(c, 0, Hex("#7E8C94"), "换", "umbrella", "mirror"); Row(c, -7, -34, 13, 13, "bun", "bun"); });
        }),
        ["wushi-借影子的"] = new(static c =>
        {
            foreach (int side in (int[])[-1, 1])
                Beam(c, side * 270, 12, side * 270, -160, 9, Wood);
            Line(c, "-270,-154 0,-142 270,-154", 3.4f, InkC, 0, 0);
            // They hang as fish do that are dried, and each still has the shape of what it fell from.
            foreach (var (x, thing, size, top) in ((float, string, float, float)[])
                [
                    (-214, "umbrella", 84, .06f), (-122, "fish", 74, .2f), (-34, "tea", 60, .2f), (56, "bamboohat", 70, .17f), (146, "gourd", 74, .04f),
                    (224, "fan", 64, .1f),
                ])
            {
                Line(c, [x, -147, x + 1, -122], 2.6f, InkC, 0, 0);
                ShadowOf(c, () => Item(c, thing, x, -132 + size * (1 - top), size));
            }
            ShadowOf(c, () => Animal(c, "cat", -60, 16)); // nobody has come for these two
            ShadowOf(c, () => Animal(c, "chicken", 70, 18));
        }),
        ["wushi-街心"] = new(static c => { LastStall(c); Wares(c, 0, -36, "shoe"); }),
        ["wushi-摊上空着"] = new(LastStall),

        ["maohui-风的上头"] = new(static c =>
        {
            Rail(c, -230, 230);
            foreach (var (x, y, size, turned) in ((float, float, float, float)[])
                [(-214, -78, 50, -24), (-120, -150, 44, 32), (-20, -104, 56, -8), (74, -186, 38, 46), (150, -124, 48, -38), (232, -202, 34, 14)])
                Leaning(c, "bamboohat", x, y, size, turned);
        }),
        ["maohui-一圈帽子"] = new(static c =>
        {
            for (int i = 0; i < 7; i++)
                Row(c, -246 + i * 82, -24 + 44 * MathF.Cos((i - 3) * .42f), 78, 0, i == 3 ? "cushion" : "bamboohat"); // one seat is free
            Notice(c, 0, "头");
        }),
        ["maohui-散会的风"] = new(static c =>
        {
            foreach (var (x, y, isUpright) in ((float, float, bool)[])
                [(-226, 16, true), (-128, -14, false), (-20, 2, true), (106, -14, false), (220, 14, true)])
            {
                Oval(c, x, y + 2, 40, 6, InkC.A(.26f), 3);
                At(c, x, isUpright ? y : y - 24, 1, () => Bench(c, 0, 34, 24), 1, isUpright ? 0 : 180);
            }
        }),
    };

    /// <summary>Only the outline of what is painted, filled with the dark.</summary>
    static void ShadowOf(SKCanvas c, Action paint)
    {
        using var dark = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(InkC.A(.72f), SKBlendMode.SrcIn) };
        c.SaveLayer(dark);
        paint();
        c.Restore();
    }

    static void Stranger(SKCanvas c, int who, Pose pose) =>
        new Body(c, Portraits.RandomLook.Create(who, woman: false, 30 + who % 16), pose, looksRight: false).Paint();

    /// <summary>In the middle of the fog, where only one thing is for sale.</summary>
    static void LastStall(SKCanvas c)
    {
        Table(c, 0, 90);
        Beam(c, 104, 10, 104, -150, 7, Wood);
        Beam(c, 108, -146, 56, -148, 6, Wood);
        Lantern(c, 62, -142);
    }

    /// <summary>It opens after midnight, when all others have been open for weeks.</summary>
    static void LastLotus(SKCanvas c, (string Petal, string Colour)[] petals) => At(c, 0, Water, 1, () =>
    {
        At(c, 0, 0, .64f, () =>
        {
            Glow(c, 0, -96, 96);
            Line(c, "0,-8 -2,-36 0,-62", 12, Hex("#5E8A5C"), 0, 0);
            foreach (var (petal, colour) in petals)
                Shape(c, petal, Hex(colour), 4);
        });
        LotusFlower(c, -220, 6, 1.1f);
        LotusFlower(c, 224, 6, 1.2f);
    });

    static void ClosedLotus(SKCanvas c)
    {
        Line(c, "0,-8 -2,-36 0,-62", 12, Hex("#5E8A5C"), 0, 0);
        foreach (var (petal, colour) in bud)
            Shape(c, petal, Hex(colour), 5);
    }

    /// <summary>Hundreds wait before it, and one behind it.</summary>
    /// <param name="isOpen">He has split the lock from inside.</param>
    static void Granary(SKCanvas c, bool isOpen)
    {
        Shape(c, "-190,14! -190,-140! 190,-140! 190,14!", Hex("#B5A286"), 3);
        Facades.Eaves(c, 470, -136, 74, RoofTile);
        Box(c, -72, -112, 72, 14, Hex("#6E4A30"), 3.4f);
        if (!isOpen)
        {
            Line(c, "0,-110 0,12", 4, InkC, 0, 0);
            Item(c, "lock", 0, -18, 38);
            Shape(c, "-3,-104! 3,-103! 7,-87 3,-72! -3,-73! -6,-88", Hex("#2A1D18"), .1f); // somebody looks out
            Fill(c, "-5.4,-88 0,-91 6,-87.6 0,-84.6", Cream);
            Spot(c, .6f, -87.8f, 2.5f, InkC);
            Line(c, "-6,-89 0,-92.6 7,-88", 1.8f, InkC, .1f, .1f);
            return;
        }
        Shape(c, "2,-110! 70,-110! 70,12! 2,12!", Hex("#3A2A22"), 3);
        Fill(c, "2,-110! 70,-110! 70,12! 2,12!", Hex("#E9A24A").A(.5f), 4); // he has a lamp
        Row(c, 48, 8, 40, 0, "grain");
        Row(c, 46, -26, 38, 0, "grain");
        Shape(c, "0,-112! 26,-100! 26,26! 0,13!", Hex("#7E573A"), 3); // one leaf stands ajar
        foreach (float y in (float[])[-84, -6])
            Line(c, [2, y - 4, 24, y + 5], 4, InkC.A(.7f), 0, 0);
        foreach (int side in (int[])[-1, 1])
            At(c, side * 13 - 24, 38, 1, () =>
            {
                c.ClipRect(side < 0 ? new(-40, -60, 0, 10) : new(0, -60, 40, 10), SKClipOperation.Intersect, antialias: true);
                Item(c, "lock", 0, 0, 44);
            }, 1, side * 24);
    }

    static void TownWall(SKCanvas c)
    {
        Wall(c, -280, 280, 150);
        Fill(c, "-278,4! -278,-147! 278,-147! 278,4!", Hex("#4A5468").A(.5f), 1); // white no longer, and far from every lamp
        Fill(c, "-278,4! -278,-44! 0,-41 278,-44! 278,4!", Hex("#3E342C").A(.45f), 1);
        Line(c, [-278, -44, 0, -41, 278, -44], 8, Hex("#CDBB92").A(.6f), 0, 0, 3, 2); // as high as it stood
    }

    /// <summary>Its tiles, and how large people are who stand at its foot.</summary>
    const float Tiles = -161, AtWall = .84f;

    /// <summary>The strangers of that night, who may both be seen in the water, too.</summary>
    const int Drowning = 1131, Masked = 1121;

    /// <summary>Half of him has got there.</summary>
    /// <param name="hasSack">With all that he carries.</param>
    static void OverWall(SKCanvas c, bool hasSack) => OnWall(c, () => Thief(c, StandingPoses.All["press"]), hasSack);

    static void OnWall(SKCanvas c, Action who, bool hasSack = false) => At(c, 70, Tiles, 1, () =>
    {
        c.ClipRect(new(-90, -120, 90, 0), SKClipOperation.Intersect, antialias: true);
        if (hasSack)
            Item(c, "bag", 30, 4, 58);
        At(c, 0, 63, AtWall, who);
    });

    /// <summary>The sack lies in the water, and two get up there.</summary>
    static void LentShoulders(SKCanvas c)
    {
        At(c, 0, -74, AtWall, () => Stranger(c, Drowning, climbing));
        At(c, 0, 18, AtWall, () => Thief(c, lifting));
    }

    static readonly Pose climbing = new(static b =>
    {
        b.Sleeves("-13,-79 -33,-66 -30,-75", "13,-79 33,-66 30,-75");
        b.Hand(-29, -80);
        b.Hand(29, -80);
    }, Away: true, Aloft: true), lifting = new(static b =>
    {
        b.Sleeves("-13,-79 -34,-78 -24,-96", "13,-79 34,-78 24,-96");
        b.Hand(-21, -99);
        b.Hand(21, -99);
    });

    /// <summary>With a cloth before his face.</summary>
    static void Thief(SKCanvas c, Pose pose) => Stranger(c, Masked, pose with
    {
        Held = pose.Held + (static b => b.Head(() => b.Shape("-9.5,-101! 0,-98.5 9.5,-101! 9,-93 4,-88 -4,-88 -9,-93!", Hex("#33333B")))),
    });
}
