using Songfeng.Art.Places;
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Scenery;

/// <summary>Where many meet: the yard at home, a wedding.</summary>
static class Gatherings
{
    /// <summary>The first pot of new rice, at dusk.</summary>
    public static void NewRice(SKCanvas c, string hall)
    {
        var e = Yard(c, hall, Season.In("autumn"), () =>
        {
            foreach (var (x, y) in ((float, float)[])[(210, 606), (1716, 604)]) // grain dries on mats
            {
                Shape(c, P($"{x - 110},{y + 14}! {x - 84},{y - 12}! {x + 84},{y - 12}! {x + 110},{y + 14}!"), Hex("#D9B866"), 2.6f);
                for (int i = 0; i < 26; i++)
                    Oval(c, x - 84 + 170 * Hash(i * 3), y - 8 + 18 * Hash(i * 7), 5, 2, Hex("#9A7430"));
            }
            At(c, 250, 742, 2.1f, () => Sacks(c, 0, 7));
            At(c, 1570, 742, 2.1f, () => Sacks(c, 0, 5));
        });
        e.Darken("#F8DCC4", "#E2C4B6");
        e.Light(960, 600, 420, "#5A3A10", .5f);
        e.Light(960, 470, 260, "#4A300C");
    }

    /// <summary>New Year's Eve: one more pair of chopsticks than people.</summary>
    public static void NewYear(SKCanvas c, string hall)
    {
        var e = Yard(c, hall, Season.In("winter"), () => Snowmen(c));
        e.Darken("#5A68A0", "#7482AE");
        e.Stars(110, 230);
        for (int i = 0; i < 90; i++)
            Spot(c, W * Hash(i * 3 + 5), 30 + 730 * Hash(i * 7 + 2), 1.8f + 2.4f * Hash(i), Hex("#FDFCF8").A(.75f));
        // fireworks of the town
        foreach (var (x, y, colour) in ((float, float, string)[])[(330, 150, "#FFB070"), (1530, 110, "#FFD98A"), (1730, 220, "#F0897A")])
            for (int i = 0; i < 26; i++)
            {
                float turn = i * 6.283f / 26, r = 62 + 26 * Hash(i * 3 + (int)x);
                Line(c, [x + 16 * MathF.Cos(turn), y + 16 * MathF.Sin(turn), x + r * MathF.Cos(turn), y + r * MathF.Sin(turn) + 8],
                    4, Hex(colour).A(.85f), .5f, .3f, i);
                Spot(c, x + r * MathF.Cos(turn), y + r * MathF.Sin(turn) + 9, 2.6f, Hex("#FFF2CE"));
            }
        e.Light(960, 610, 520, flat: .5f);
        Lanterns(c, (x, y) => e.Light(x, y + 26, 74));
    }

    /// <summary>The crackers have left the yard red, and whoever is up first leaves his steps in the snow.</summary>
    public static void FirstMorning(SKCanvas c, string hall)
    {
        var e = Yard(c, hall, Season.In("winter"), () =>
        {
            for (int i = 0; i < 900; i++)
            {
                float near = Hash(i * 3), x = 960 + (Hash(i * 7 + 1) + Hash(i * 11 + 2) - 1) * 900, y = 600 + 220 * near;
                Oval(c, x, y, 3 + 4 * near, 1.6f + 2 * near, Mix(Red, Hex("#E2583E"), Hash(i * 5)));
            }
            for (int i = 0; i < 16; i++) // from the house to the kitchen
                Oval(c, 1510 - i * 72, 624 + 12 * MathF.Sin(i * .4f) + i % 2 * 8, 9, 4, Hex("#A9B4C0"));
            Snowmen(c);
        });
        Lanterns(c, (_, _) => { });
        e.Darken("#FFD6BC", "#F2F0FA");
        e.Light(1560, 150, 620, "#7A4A1C");
        Spot(c, 1560, 150, 120, Hex("#FFE9C4").A(.5f), 40);
        Spot(c, 1560, 150, 46, Hex("#FFF4DC"), 2);
    }

    /// <summary>The hall on the tenth New Year's morning, and what hangs on its wall.</summary>
    public static void TenYears(SKCanvas c, Action wall)
    {
        Paper(c, new(0, 0, W, 620), Hex("#F3E2C2"), Hex("#E6CFA6"), .8f);
        Box(c, -10, 574, W + 10, 624, Hex("#8A5A3C"), 4);
        Paper(c, new(0, 622, W, H), Hex("#C79E70"), Hex("#A97E55"), .25f);
        for (int i = 0; i < 13; i++)
            Line(c, [960 + (i - 6) * 150, 624, 960 + (i - 6) * 300, 1090], 3, InkC.A(.3f), 0, 0, i);
        foreach (float x in (float[])[84, 1836])
        {
            Oval(c, x, 800, 76, 16, InkC.A(.3f), 8);
            Beam(c, x, 780, x, -20, 54, Wood);
            Shape(c, P($"{x - 44},752! {x + 44},752! {x + 54},776 {x + 50},802! {x - 50},802! {x - 54},776"), Stone, 3.4f);
        }
        Beam(c, -20, 22, W + 20, 22, 46, Wood);
        foreach (var (x, word) in ((float, string)[])[(206, "添一双筷"), (1714, "开两遍锅")])
        {
            Shape(c, P($"{x - 40},112! {x + 40},110! {x + 42},470! {x - 41},472!"), Hex("#B23A2A"), 3);
            for (int i = 0; i < word.Length; i++)
                Letters.Write(c, word[i].ToString(), x, 186 + i * 84, 62, Hex("#2C2320"), SKTextAlign.Center, bold: true);
        }
        wall();
        for (int i = 0; i < 150; i++) // carried in on everybody's shoes
        {
            float x = 960 + (Hash(i * 7 + 1) + Hash(i * 11 + 2) - 1) * 820;
            Oval(c, x, 700 + 110 * Hash(i * 3), 5 + 3 * Hash(i), 2.6f, Mix(Red, Hex("#E2583E"), Hash(i * 5)));
        }
    }

    /// <summary>Whoever came hung his up, a little higher each year.</summary>
    public static void Hats(SKCanvas c)
    {
        string[] hats = ["bamboohat", "hat", "bamboohat", "bamboohat", "bamboohat"];
        for (int i = 0; i < 10; i++)
        {
            float x = 360 + i * 134, y = 404 - i * 24 + 40 * Hash(i * 3);
            Oval(c, x + 10, y - 44, 62, 36, InkC.A(.16f), 7);
            At(c, x, y, 1, () => Item(c, i % 3 == 1 ? "umbrella" : "bamboohat", 0, 0, 136 + 16 * Hash(i)), i % 2 == 0 ? 1 : -1, 16 * Hash(i) - 8);
            Line(c, [x - 12, y - 104, x, y - 140, x + 12, y - 104], 3.4f, Hex("#7A4A33"), 0, 0); // by a cord, from a peg
            Spot(c, x, y - 141, 7, InkC);
        }
    }

    /// <summary>The land behind everybody of the school, and what has got the place in the middle; the game puts its people there.</summary>
    public static void Portrait(SKCanvas c, Action? middle = null)
    {
        c.Save();
        c.Translate(960, 46);
        c.Scale(.88f);
        c.Translate(-960, -62);
        Oval(c, 968, 548, 560, 14, InkC.A(.25f), 12);
        Box(c, 400, 74, 1520, 536, Hex("#5D7480"), 4);
        using (var rim = RectPath(new(414, 88, 1506, 522)))
            Outline(c, rim, 3, Hex("#E9CE8E"));
        Box(c, 436, 108, 1484, 504, Hex("#FBF3DF"), 3);
        foreach (float y in (float[])[70, 540])
            Beam(c, 370, y, 1550, y, 22, Hex("#5A3426"));
        c.Save();
        c.ClipRect(new(440, 112, 1480, 500));
        Mountain(c, 430, 1490, 330, "560,120,160 960,150,240 1350,130,170", Hex("#9DB0A6"), Hex("#EFE6CE"), .4f, 5, 1.4f, .7f);
        middle?.Invoke();
        c.Restore();
        Letters.Write(c, "像不像，各人认各人", 1466, 146, 24, InkC.A(.8f), SKTextAlign.Right);
        c.Restore();
    }

    /// <summary>Nobody has asked the painter for the bowl.</summary>
    public static void EmptyStool(SKCanvas c)
    {
        Item(c, "stool", 960, 496, 130);
        Item(c, "ricebowl", 960, 418, 56);
        Furniture.Steam(c, 960, 364, Hex("#B9AE9A").A(.7f), .6f);
    }

    static void Lanterns(SKCanvas c, Action<float, float> light)
    {
        Line(c, "80,268 250,274 400,287 680,306 960,316 1240,306 1520,287 1680,274 1842,268", 3.4f, InkC, 0, 0); // from pine to pine
        for (int i = 0; i < 9; i++)
        {
            float x = 400 + i * 140, y = 303 + 34 * MathF.Sin(i / 8f * MathF.PI);
            light(x, y);
            Lantern(c, x, y, 1.7f);
        }
    }

    static void Snowmen(SKCanvas c)
    {
        foreach (var (x, y, size) in ((float, float, float)[])[(300, 738, 1.2f), (1846, 742, 1)]) // snowmen with hats, where nobody has to stand
        {
            Oval(c, x, y + 2, 62 * size, 11 * size, InkC.A(.3f), 5);
            foreach (var (up, r) in ((float, float)[])[(40, 46), (106, 31)])
            {
                using var ball = OvalPath(x, y - up * size, r * size, r * size);
                Wash(c, ball, SKColors.White, .5f, 20 * size);
                Outline(c, ball, 3, InkC.A(.8f), (int)x);
            }
            foreach (int side in (int[])[-1, 1])
                Spot(c, x + side * 10 * size, y - 110 * size, 3.6f * size, InkC);
            Line(c, [x - 10 * size, y - 96 * size, x, y - 91 * size, x + 12 * size, y - 97 * size], 3.4f, InkC);
            Item(c, "bamboohat", x, y - 108 * size, 76 * size);
        }
    }

    /// <summary>The yard between hall, kitchen and house.</summary>
    static Evening Yard(SKCanvas c, string hall, Season s, Action things)
    {
        var e = new Evening(c);
        Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 460, "160,260,240 520,190,220 960,310,260 1400,200,220 1780,270,250", s.Far, s.Foot, .5f, 7, 1.4f, .8f);
        Mist(c, 960, 440, 1000, 36, s.Sky, .8f, 30);
        s.Paint(c, (_, _) =>
        {
            foreach (var (x, y, size, seed) in ((float, float, float, int)[])[(60, 560, 2, 3), (560, 512, 1.3f, 5), (1360, 512, 1.3f, 8), (1870, 560, 2, 6)])
                s.Pine(c, x, y, size, seed);
            s.Tree(c, 190, 590, 1.9f, 3);
            s.Tree(c, 1740, 590, 1.9f, 6);
            e.House("kitchen", 330, 560, 560);
            e.House("house", 1590, 560, 560);
            e.House("mainhall-" + hall, 960, 560, 860);
        });
        if (s.IsWinter)
            Mist(c, 960, 566, 1000, 12, Hex("#FAF9F4"), .95f, 8);
        using (var yard = Sp("-40,590! 400,574 960,580 1500,574 1960,590! 1960,1120! -40,1120!", closed: true))
            Fill(c, yard, s.IsWinter ? Hex("#DEE2E4") : Mix(s.Ground, Earth, .5f), 8);
        for (int i = 0; i < 60; i++)
        {
            float near = Hash(i + 3), x = W * Hash(i * 5 + 1), y = 600 + 200 * near, w = 20 + 40 * near;
            Line(c, [x, y, x + w * .5f, y - 2, x + w, y], 2 + near, InkC.A(.2f), .3f, .5f, i);
        }
        things();
        return e;
    }

    public static void RiceTable(SKCanvas c) =>
        Table(c, "vegetables", "soup", "tofu", "steamedfish", "lotusroot", "soup", "vegetables", "eggplantdish", "tofu");

    static readonly string[] feast = ["roastchicken", "tofu", "steamedfish", "salt", "", "braisedmeat", "sweetdumplings", "bamboopork", "vegetables"];

    /// <summary>The place in the middle is free for whoever comes late.</summary>
    public static void YearTable(SKCanvas c)
    {
        Table(c, feast);
        foreach (float x in (float[])[650, 1074, 1162, 1250, 1338]) // the sixth one is elsewhere
            Item(c, "stool", x, 726, 76);
    }

    /// <summary>One bowl is for somebody who is far away.</summary>
    public static void KeptTable(SKCanvas c)
    {
        const float x = 1122;
        Table(c, feast);
        Shape(c, P($"{x - 42},612! {x + 40},612! {x + 46},632! {x + 44},668! {x},676! {x - 46},668! {x - 47},632!"), Red, 2.6f);
        Item(c, "emptybowl", x, 634, 56);
        foreach (float lower in (float[])[0, 5])
            Beam(c, x - 28, 600 + lower, x + 32, 594 + lower, 5, Straw);
        Item(c, "stool", x, 726, 84);
    }

    /// <summary>Beside people, so that some can stand behind it. All share the dishes, and everybody has rice and chopsticks before him.</summary>
    static void Table(SKCanvas c, params string[] dishes)
    {
        const float size = 184 / 300f, apart = 95;
        c.Scale(size);
        c.Translate(-960, -716);
        Oval(c, 960, 716, 470, 16, InkC.A(.24f), 8);
        foreach (float x in (float[])[560, 830, 1090, 1360])
            Beam(c, x, 640, x, 716, 17, Wood);
        Shape(c, "546,596! 1374,596! 1400,628! 520,628!", Mix(Wood, Straw, .5f), 3.4f);
        Box(c, 520, 626, 1400, 650, Mix(Wood, Straw, .35f), 3.4f);
        for (int i = 0; i < dishes.Length; i++)
            if (dishes[i] != "")
                Item(c, dishes[i], 580 + i * apart, 616, People.TrueSizes.Of(dishes[i]) / size);
        for (int i = 0; i < dishes.Length - 1; i++)
        {
            float x = 580 + (i + .5f) * apart;
            Item(c, "ricebowl", x - 8, 634, People.TrueSizes.Of("ricebowl") / size);
            foreach (float beside in (float[])[20, 26])
                Line(c, [x + beside, 630, x + beside + 10, 604], 2.8f, Mix(Wood, InkC, .5f), 0, 0, i);
            if (i % 2 == 0)
                Furniture.Steam(c, x - 4, 594, Hex("#FBF7EC").A(.6f), .4f);
        }
    }

    /// <summary>Everybody sits; somebody always stands up to say something.</summary>
    public static void Wedding(SKCanvas c)
    {
        var e = new Evening(c);
        Paper(c, new(0, 0, W, 600), Hex("#E8C8A0"), Hex("#DDB488"), .8f);
        Box(c, -10, 66, W + 10, 116, Wood, 4);
        for (float x = 20; x < W; x += 470)
            Beam(c, x, 0, x, 596, 40, Hex("#9A3A2A"));
        foreach (float x in (float[])[255, 1665]) // windows with paper cuttings
        {
            Box(c, x - 150, 170, x + 150, 420, Mix(Wood, Straw, .2f), 4);
            Box(c, x - 136, 184, x + 136, 406, Hex("#F6E4BC"), 2.4f);
            for (int i = 1; i < 6; i++)
                Line(c, [x - 136 + i * 45, 184, x - 136 + i * 45, 406], 4, Wood, 0, 0);
            foreach (float y in (float[])[258, 332])
                Line(c, [x - 136, y, x + 136, y], 4, Wood, 0, 0);
            Shape(c, P($"{x},{232}! {x + 64},{295}! {x},{358}! {x - 64},{295}!"), Hex("#B8382A"), 3);
            Letters.Write(c, "囍", x, 317, 62, Hex("#F6DC9A"), SKTextAlign.Center, bold: true);
        }
        using (var cloth = Sp("560,110! 1360,110! 1350,330 1362,560! 960,566 558,560! 570,330", closed: true))
        {
            Wash(c, cloth, Hex("#B03A2C"), .5f, 24, .3f);
            Outline(c, cloth, 4, InkC, 3);
        }
        for (int i = 0; i < 17; i++)
            Line(c, [584 + i * 47, 116, 580 + i * 47.6f, 330, 588 + i * 47, 556], 6, InkC.A(.18f), .1f, .1f, i, 2, 2);
        Spot(c, 960, 318, 158, Hex("#E3B85C"));
        Spot(c, 960, 318, 148, Hex("#A12F24"));
        Letters.Write(c, "囍", 960, 394, 214, Hex("#F3CF7C"), SKTextAlign.Center, bold: true);
        using (var swag = Sp("470,96! 620,200 800,150 960,188 1120,150 1300,200 1450,96! 1290,150 1120,112 960,146 800,112 630,150", closed: true))
        {
            Wash(c, swag, Hex("#C4432F"), .4f, 12);
            Outline(c, swag, 3.4f, InkC, 5);
        }
        // The high table: candles, and tea for those who could not come.
        Box(c, 700, 486, 1220, 516, Hex("#5E2A20"), 3.4f);
        foreach (float x in (float[])[730, 1190])
            Beam(c, x, 516, x, 596, 22, Hex("#5E2A20"));
        foreach (var (item, x) in ((string, float)[])[("tea", 880), ("tea", 1040), ("peach", 960)])
            Item(c, item, x, 492, 70);
        foreach (float x in (float[])[750, 1170])
        {
            Shape(c, P($"{x - 22},488! {x - 10},470! {x + 10},470! {x + 22},488!"), Hex("#C9A24E"), 2.6f);
            Shape(c, P($"{x - 11},470! {x - 11},370! {x + 11},370! {x + 11},470!"), Hex("#C4372A"), 2.8f);
        }
        using (var floor = Gradient(0, 590, 0, H, Hex("#A4714E"), Hex("#C29468")))
        using (var paint = new SKPaint { Shader = floor })
            c.DrawRect(0, 592, W, H, paint);
        Texture(c, new(0, 592, W, H), GroundTex, .6f);
        Line(c, [0, 593, 960, 595, W, 593], 5, InkC.A(.7f), 0, 0);
        for (int i = -10; i < 32; i++)
            Line(c, [960 + (i * 90 - 960) * .8f, 596, 960 + (i * 90 - 960) * 1.5f, H], 3, InkC.A(.2f), 0, 0, i);
        Shape(c, "850,604! 1070,604! 1170,1090! 750,1090!", Hex("#B8402F"), 3.4f);
        foreach (var (x, y, size, first) in ((float, float, float, int)[])[(450, 652, .86f, 11), (1470, 652, .86f, 23), (146, 690, 1, 4), (1774, 690, 1, 30)])
        {
            for (int i = 0; i < 3; i++)
                e.Person(i == 1 ? "drink" : i == 2 ? "eat" : "sit", first + i, x + (i - 1) * 124 * size, y + 40 * size, i < 1);
            Oval(c, x, y + 88 * size, 190 * size, 15 * size, InkC.A(.3f), 6);
            Shape(c, P($"{x - 173 * size},{y}! {x - 180 * size},{y + 74 * size}! {x - 96 * size},{y + 88 * size} {x},")
                + P($"{y + 92 * size} {x + 96 * size},{y + 88 * size} {x + 180 * size},{y + 74 * size}! {x + 173 * size},{y}!"), Hex("#B23A2C"), 3.4f);
            for (int i = -3; i < 4; i++)
                Line(c, [x + i * 46 * size, y + 30 * size, x + i * 48 * size, y + 84 * size], 5 * size, InkC.A(.22f), .3f, .1f, i);
            Oval(c, x, y, 175 * size, 33 * size, InkC);
            Oval(c, x, y, 171 * size, 30 * size, Hex("#C4533F"));
            string[] food = ["fishhead", "bamboopork", "wine", "roastchicken", "dumplings"];
            for (int i = 0; i < food.Length; i++)
                Item(c, food[i], x + (i - 2) * 62 * size, y + (i % 2 == 0 ? 12 : -2) * size, 64 * size);
        }
        e.Darken("#EBC3A2", "#D9AF9A");
        foreach (float x in (float[])[750, 1170])
        {
            e.Light(x, 350, 230, "#4E3408");
            Line(c, [x, 372, x - 9, 352, x + 1, 322], 15, Hex("#FFB84C"), .3f, .8f);
            Line(c, [x, 370, x - 3, 354, x + 1, 338], 7, Hex("#FFF3C8"), .3f, .8f);
        }
        for (int i = 0; i < 10; i++)
        {
            float x = 96 + i * 192, y = i is 9 ? 112 : 118; // the last one hangs a little askew
            e.Light(x, y + 46, 120, "#48300A");
            At(c, x, y, 1, () => Lantern(c, 0, 0, 2.5f), 1, i == 9 ? 11 : 0);
        }
    }
}
