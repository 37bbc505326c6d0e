using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Ferries with a boat, a flag or a chair of their own.</summary>
static class OwnLandings
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["ferry-末渡"] = new(c => { Boat(c, 134, 22); Notice(c, -60, "第廿四"); }),
        ["ferry-老锚湾"] = new(c =>
        {
            for (int i = 0; i < 6; i++)
                Beam(c, 30 + i * 50, 14, 30 + i * 50, 32, 6, Wood);
            Box(c, 16, 10, 290, 19, Wood, 2);
            for (int i = 0; i < 5; i++)
                Anchor(c, 44 + i * 52, 12, i * 9 - 20);
        }),
        ["ferry-礁埠"] = new(c =>
        {
            foreach (var (x, size) in ((float, float)[])[(60, .9f), (128, 1.3f), (222, 1)])
                LandFronts.Boulder(c, x, 28, size, Hex("#8C8F8A"));
            At(c, -76, -14, 1, () => Row(c, -46, 2, 34, 36, "bundle", "chest", "bag"));
        }),
        ["ferry-快点号"] = new(c => // held before its bow, without effect
        {
            Boat(c, 130, 22);
            Facades.Board(c, 140, 0, "快点", 20);
            Line(c, "30,0 -4,-46 2,-30", 3, Wood, 0, 0);
            Row(c, 2, -4, 28, 0, "roastfish");
        }),
        ["ferry-南码头"] = new(c => { Boat(c, 124, 24, .9f); At(c, -104, -16, .9f, () => Sacks(c, 0, 5)); }),
        ["ferry-过了江"] = new(c => // the boat is on the other side
        {
            Landing(c);
            var carrying = People.StandingPoses.All["walk"] with { Behind = People.WorkPoses.All["gather"].Behind };
            for (int i = 0; i < 3; i++)
            {
                var look = Portraits.RandomLook.Create(i + 3, woman: i == 2, 34);
                At(c, 74 + i * 13, -119, .16f, () => new People.Body(c, look, carrying, looksRight: true).Paint());
            }
            var scolding = Portraits.RandomLook.Create(9, woman: true, 52);
            At(c, 126, -119, .16f, () => new People.Body(c, scolding, People.MoodPoses.All["scold"], looksRight: false).Paint());
            Boat(c, 152, -111, .2f);
        }, Alone: true, Pier),
        ["ferry-船底薄了"] = new(c => // from below, by all those who paid
        {
            FrontFamily.Kind(c, "ferry", "渡口");
            Boat(c, 134, 22);
            foreach (var (x, y, half) in ((float, float, float)[])[(82, 16, 15), (128, 21, 18), (176, 14, 14)])
                Box(c, x - half, y - 7, x + half, y + 7, Mix(Straw, Cream, .4f), 2.2f);
            foreach (float x in (float[])[104, 152])
                Line(c, [x, 20, x - 5, 30, x + 2, 40], 4.4f, Hex("#A9D6EA"), .1f, .5f);
        }, Alone: true, Deck: WaterFronts.Pier),
        ["ferry-湖码头"] = new(c => { Boat(c, 140, 22); Notice(c, -60, "东溟口", "四十文"); }),
        ["ferry-放灯埠"] = new(c =>
        {
            Boat(c, 134, 22);
            for (int i = 0; i < 9; i++)
                Floating(c, 30 + i * 28, 28 + 12 * Hash(i * 3));
        }),
        ["ferry-大码头"] = new(c =>
        {
            SKColor[] dyes = [Red, Indigo, Mustard, Green, Violet, Cream];
            for (int i = 0; i < 6; i++)
                Beam(c, 30 + i * 50, 14, 30 + i * 50, 32, 6, Wood);
            Box(c, 16, 10, 290, 19, Wood, 2);
            for (int i = 0; i < 24; i++) // one for each ferry, the farther half above the nearer one
            {
                float x = 26 + i % 12 * 21 + i / 12 * 10, high = (i < 12 ? 100 : 58) + 20 * Hash(i);
                if (!LooseThings.IsThere(c, new(x - 2, -high, x + 18, 16)))
                    continue;
                Beam(c, x, 16, x, -high, i < 12 ? 3 : 4, Wood);
                Shape(c, P($"{x},{-high}! {x + 18},{-high + 5}! {x + 1},{-high + 17}!"), dyes[i % 6], 1.7f);
            }
            Boat(c, 112, 24, .8f);
        }),
        ["ferry-廿五渡"] = new(c => // neither flag nor sign; only a post that a rope has worn
        {
            Landing(c);
            Beam(c, -8, 8, -8, -54, 13, Wood);
            foreach (float y in (float[])[-38, -32, -26])
                Line(c, [-15, y, -8, y + 3, -1, y], 3, InkC.A(.7f), 0, 0);
            using (var faint = new SKPaint { Color = SKColors.White.A(.84f) })
                c.SaveLayer(faint);
            Boat(c, 140, 20);
            c.Restore();
            Mist(c, 130, 16, 130, 10, Cream, .6f, 10);
        }, Alone: true, Pier),
        ["carriage-大黑车马行"] = new(c => // goes by water
        {
            Landing(c);
            At(c, -96, -12, .8f, () => Shelter(c, 96, 96, Thatch, "大黑车马行"));
            Boat(c, 136, 18, 1.15f, Hex("#35302D"));
        }, Alone: true, Pier),
        ["ferry-帐子渡"] = new(c =>
        {
            Boat(c, 134, 22);
            Shape(c, "70,-4! 84,-78 134,-90 184,-78 200,-6!", Cream.A(.72f), 1.8f);
            for (int i = 0; i < 7; i++)
                Line(c, [84 + i * 17, -8, 96 + i * 13, -60, 134, -88], 1.1f, InkC.A(.35f), 0, 0, i);
            Swarm(c, 210, -50, 90, 9);
        }),
        ["ferry-黑篷埠"] = new(c =>
        {
            Boat(c, 134, 22);
            Fill(c, "86,4! 90,-34 134,-50 180,-34 184,4!", Hex("#1F1C1A"));
            Shape(c, "116,-16! 134,-10 152,-16! 148,-4 134,1 120,-4", Cream, 1.6f);
            Line(c, "126,-11 126,-1", 1.4f, InkC, 0, 0);
            Line(c, "134,-9 134,1", 1.4f, InkC, 0, 0);
            Line(c, "142,-11 142,-1", 1.4f, InkC, 0, 0);
        }),
        ["ferry-第四渡"] = new(c => At(c, 126, 18, 1, () => // this one belongs to the third ferry; it came by itself
        {
            Shape(c, "-92,-14! 78,-14! 88,-1! -100,-1!", Hex("#9A6A45"), 2.6f);
            Beam(c, 40, -12, 40, -84, 5, Wood);
            Shape(c, "42,-84! 74,-80! 72,-52! 42,-50!", Red, 2.2f);
            Letters.Write(c, "三", 57, -58, 24, Cream, SKTextAlign.Center, bold: true);
            Animal(c, "duck", -30, -12, .6f);
        }, 1, -5)),
        ["ferry-第三渡"] = new(c => { Adrift(c); Item(c, "bamboohat", -3, -22, 32); }, Alone: true, Stone: -126),
        ["ferry-椅上三道"] = new(c => // the price of a look
        {
            Adrift(c);
            Box(c, -21, -29, 15, -13, Mix(Wood, Straw, .45f), 2.4f); // broad enough for them
            foreach (float x in (float[])[-6, 1, 8])
                Line(c, [x + 1, -26, x - 1, -16], 3.6f, InkC, .1f, .2f);
            Stele(c, -126, "第三渡");
        }, Alone: true),
    };

    /// <summary>A landing that has drifted away, with the chair of whoever waits there.</summary>
    static void Adrift(SKCanvas c)
    {
        River(c, -8, 40);
        Growths.Beside(c, -206, 2, 1.2f, 3, Growths.Willow);
        Shape(c, "-280,16! -180,-4 -20,-5 84,14! -20,30 -200,30", c.Worn("#CDBB92"), 2);
        Box(c, -16, -58, 10, -28, Mix(Wood, Straw, .3f), 2.4f);
        Box(c, -20, -26, 14, -18, Mix(Wood, Straw, .3f), 2.4f);
        foreach (float x in (float[])[-16, 10])
            Beam(c, x, 6, x, -56, 5, Wood);
        Boat(c, 186, 22, .8f);
    }
}
