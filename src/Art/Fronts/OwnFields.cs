using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Fields, wells and graves that people talk about.</summary>
static class OwnFields
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["farm-官菜地"] = new(c =>
        {
            for (int i = 0; i < 5; i++)
            {
                Item(c, "radish", -150 + i * 70, -8, 44 - i * 3);
                Box(c, -162 + i * 70, 2, -138 + i * 70, 23, Hex("#F0E4C6"), 1.8f);
                Letters.Write(c, ((string[])["五", "六", "七", "八", "九"])[i], -150 + i * 70, 19, 18, Red, SKTextAlign.Center, bold: true);
            }
            Notice(c, 206, "八品最甜");
        }),
        ["farm-后菜园"] = new(c =>
        {
            for (int i = 0; i < 6; i++)
                Item(c, "radish", -150 + i * 56, 2, 42);
            Wares(c, 190, 14, "book_classic");
            Wares(c, 240, 14, "incense");
        }),
        ["farm-两半圃"] = new(c =>
        {
            Notice(c, -120, "药");
            Notice(c, 120, "毒");
            Wares(c, -70, 6, "herb");
            Wares(c, 70, 6, "datura");
            Notice(c, 4, "？");
        }),
        ["farm-草垛场"] = new(c => // call three times before you use it
        {
            foreach (var (x, size) in ((float, float)[])[(-110, 1f), (30, 1.25f), (176, 1.05f)])
                Haystack(c, x, size);
            Row(c, 64, 16, 34, 24, "boots", "boots");
            Row(c, -40, 18, 44, 0, "fork");
        }),
        ["farm-席子地"] = new(c =>
        {
            Oval(c, 20, 16, 170, 20, Hex("#D9B85E"));
            Scarecrow(c, 120, 10);
            foreach (var (x, y) in ((float, float)[])[(-60, 18), (-20, 26), (30, 18), (64, 28)])
                LandFronts.Sparrow(c, x, y, x > 0);
            Row(c, 226, 14, 44, 0, "basket");
        }),
        ["farm-草人坡"] = new(c => // one of them has come for lunch
        {
            for (int i = 0; i < 6; i++)
                Scarecrow(c, -190 + i * 68, -2 + i % 2 * 20);
            Row(c, 250, 26, 26, 0, "boots");
        }),
        ["farm-笋坑"] = new(c =>
        {
            for (int i = 0; i < 5; i++)
            {
                float size = 44 + i * 24;
                Item(c, "bambooshoot", -170 + i * 80, 24, size);
            }
            Item(c, "bamboohat", 150, -82, 62);
        }),
        ["farm-窄田埂"] = new(c =>
        {
            Line(c, "-262,12 0,11 262,12", 11, c.Worn("#D6BD8C"), 0, 0);
            Prints(c, -200, 12, -16, 12, 8, 4, 4);
            Prints(c, 200, 12, 16, 12, 8, 4, 4);
            Notice(c, 0, "转身");
        }),

        ["well-井架"] = new(c =>
        {
            Letters.Write(c, "喂", 100, -64, 26, InkC.A(.75f));
            Letters.Write(c, "咸", 142, -46, 20, InkC.A(.5f));
            Sacks(c, 176, 3, "盐");
        }),
        ["well-醒酒井"] = new(c => { Row(c, 106, 10, 38, 0, "ladle"); Leaning(c, "wine", 168, -8, 40, 100); Notice(c, 224, "想起来了"); }),
        ["well-煮蛋眼"] = new(c =>
        {
            Smoke(c, -20, -34, Cream);
            Smoke(c, 26, -34, Cream);
            Item(c, "egg", 0, -24, 38);
            Papers(c, 120, 10, 3, Cream);
            Notice(c, 196, "长诗 老", "短诗 嫩");
        }),
        ["well-井台"] = new(c =>
        {
            for (int i = 0; i < 5; i++)
            {
                float x = 106 + i * 38;
                Shape(c, P($"{x - 14},-16! {x - 11},10! {x + 11},10! {x + 14},-16!"), Hex("#9A6A45"), 2.2f);
                Oval(c, x, -16, 13, 3.4f, i == 3 ? Hex("#DDC48E") : Lake(c));
            }
            Notice(c, 220, "沙也卖");
        }),

        ["graveyard-废剑坟"] = new(c => // the stone tells whose fault it was
        {
            Yard(c, Hex("#A8A88C"));
            DryTree(c, 220, 2, 1.3f, 3);
            for (int i = 0; i < 9; i++)
                At(c, -216 + i * 46, 8 + i % 2 * 14, 1, () =>
                {
                    Shape(c, "-22,4! -10,-10 10,-10 22,4!", c.Meadow("#9AA07A"), 1.8f);
                    Beam(c, "0,-6 1,-50", 7, 4, Steel, 0, 0);
                    Line(c, "-10,-50 12,-51", 5, Hex("#8A6A3A"), 0, 0);
                    Line(c, "1,-52 1,-68", 6, Lacquer, 0, 0);
                }, 1, i * 9 % 25 - 12);
            Notice(c, 190, "他打的");
        }, Alone: true, Stone: -262),
        ["graveyard-白马坟"] = new(c => // no horse eats this grass
        {
            Yard(c, Grass);
            Shape(c, "-120,10! -60,-50 60,-54 124,10!", c.Meadow("#8FA06A"), 2.6f);
            for (int i = 0; i < 34; i++)
                Line(c, [-104 + i * 6.4f, 8 - 50 * MathF.Sin(i / 33f * 3.1f), -102 + i * 6.4f, -12 - 56 * MathF.Sin(i / 33f * 3.1f)],
                    3.4f, c.Grown("#6B8A4E"), 0, .6f, i);
            Animal(c, "horse", 210, 14, .76f);
            Willow(c, -206, 0, 1.2f);
        }, Alone: true, Stone: 1),
        ["graveyard-空坟"] = new(c =>
        {
            Yard(c, Hex("#A8A88C"));
            Shape(c, "-80,10! -40,-34 30,-36 78,10!", c.Meadow("#9AA07A"), 2.4f);
            Stele(c, 0, "我");
            Wares(c, 100, 14, "tea", "bun");
            DryTree(c, -190, 2, 1.3f, 4);
            At(c, -206, 4, 1, () => Broom(c, 0), 1, 5); // leans on it
        }, Alone: true),

        ["flowers-塘埂"] = new(c =>
        {
            for (int i = 0; i < 9; i++)
                Lotus(c, -200 + i * 52, 20 + i % 2 * 10, 1.6f);
            Umbrella(c, 30, 16, c.Grown("#6B8A5A"));
        }),
        ["flowers-慢草坡"] = new(c => Animal(c, "horse-dozing", -120, 22, .72f)),
        ["flowers-灯归处"] = new(c =>
        {
            River(c, -30, 42, 284);
            for (int i = 0; i < 22; i++)
                Floating(c, -220 + i * 21, 2 + 28 * Hash(i * 3));
            Willow(c, 206, -20, 1.2f);
        }, Alone: true, Stone: -250),

        ["site-帽子坳"] = new(c => // all the hats that the wind took
        {
            Yard(c, Earth, 285);
            for (int i = 0; i < 34; i++)
                At(c, -226 + i % 12 * 41 + i / 12 * 18, 20 - i / 12 * 24, 1, () => Item(c, i % 7 == 3 ? "mask" : "bamboohat", 0, 0, 40), 1, 30 * Hash(i) - 15);
            for (int i = 0; i < 4; i++)
                Line(c, [-270, -130 + i * 22, -120, -142 + i * 22, 30, -124 + i * 18, 210, -146 + i * 20], 4, Cream.A(.8f), .2f, .5f, i);
            Leaning(c, "bamboohat", 90, -110, 40, 30);
        }, Alone: true, Stone: 262),

        ["ruin-半截塔"] = new(c => // below they are still at the wedding
        {
            Yard(c, Hex("#D9BE86"), 285);
            Shape(c, "-80,20! -72,-40! 72,-40! 80,20!", Hex("#E4D4B4"), 2.8f);
            Roof(c, 150, -36, 26, RoofTile, 3, ridge: false);
            Shape(c, "-50,-60! -46,-92! 46,-92! 50,-60!", Hex("#E4D4B4"), 2.6f);
            Roof(c, 108, -88, 30, RoofTile, 4);
            Sand(c, "-276,40! -130,-6 -60,14 40,4 150,-14! 280,40!", -14, 42);
            foreach (int side in (int[])[-1, 1]) // above everybody's head
                Lantern(c, side * 66, -84, .6f);
            Lying(c, "hoe", 156, 14, 60);
        }, Alone: true, Stone: 220),
        ["ruin-人墙"] = new(c => // stones stand where people stood
        {
            Yard(c, Hex("#B9B39A"), 285);
            for (int i = 0; i < 11; i++)
            {
                float x = -210 + i * 42, high = 86 + 26 * Hash(i);
                Shape(c, P($"{x - 18},10! {x - 20},{-high * .5f} {x - 11},{-high * .72f} {x - 12},{-high} ")
                    + P($"{x + 11},{-high} {x + 12},{-high * .72f} {x + 20},{-high * .5f} {x + 18},10!"),
                    Mix(Stone, Hex("#8C8676"), .5f * Hash(i * 3)), 2.6f);
            }
            Item(c, "bamboohat", -84, -92, 38);
            for (int i = 0; i < 6; i++)
                Line(c, [-280, -150 + i * 24, -160, -160 + i * 26, -40, -146 + i * 12, 120, -176 + i * 8], 3, Cream.A(.8f), .2f, .5f, i);
        }, Alone: true, Stone: 262),

        ["desert-北望台"] = new(c =>
        {
            Box(c, -60, -70, 50, 12, Stone, 2.8f);
            Box(c, -72, -84, 62, -68, Mix(Stone, SKColors.White, .2f), 2.4f);
            At(c, -5, -84, .72f, () =>
            {
                Shelter(c, 68, 70, Thatch);
                Lantern(c, 0, -52, 1.1f);
            });
            Banner(c, 104, 170, "望", Red);
            Row(c, 170, 14, 32, 0, "candiedfruit");
        }),
    };
}
