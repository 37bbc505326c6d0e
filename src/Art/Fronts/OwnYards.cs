using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Kitchens, sickrooms and training grounds of the schools.</summary>
static class OwnYards
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["kitchen-海灶"] = new(c => // they come by themselves
        {
            for (int i = 0; i < 6; i++)
                Item(c, "shrimp", 250 - i * 30, 20 + i % 2 * 8, 28);
            Wares(c, -200, 8, "crab");
        }),
        ["kitchen-老汤房"] = new(c => { Pot(c, -204, 1.1f); Notice(c, 200, "三十年", "没熄过"); }),
        ["kitchen-饭堂"] = new(c =>
        {
            Notice(c, 200, "红烧肉", "青菜");
            using var ring = OvalPath(200, NoticeLine(1), 36, 13);
            Outline(c, ring, 4, Red);
            Wares(c, -210, 8, "braisedmeat", "brushes");
        }),
        ["kitchen-斋堂"] = new(c => { Notice(c, 196, "嘘"); Wares(c, -236, 8, "ricebowl", "ricebowl", "ricebowl"); }),
        ["kitchen-千人灶"] = new(c => // one can stand in it and think
        {
            Yard(c, Earth);
            Shape(c, "-196,8! -180,-128 -90,-150 90,-150 180,-128 196,8!", Hex("#B98A68"), 3.2f);
            for (int i = 0; i < 30; i++)
                Line(c, [-168 + i % 8 * 44 + i / 8 % 2 * 18, -112 + i / 8 * 30, -140 + i % 8 * 44 + i / 8 % 2 * 18, -112 + i / 8 * 30],
                    2, InkC.A(.3f), .1f, .1f, i);
            Fill(c, "-50,8! -50,-60 0,-92 50,-60 50,8!", Hex("#2E221C"));
            Glow(c, 0, -4, 46);
            Wares(c, -92, 14, "incense");
            Shape(c, "-150,-150! -120,-128 -60,-120! 60,-120! 120,-128 150,-150!", Hex("#3D3B39"), 3);
            Oval(c, 0, -152, 150, 16, InkC);
            Oval(c, 0, -152, 140, 12, Hex("#F4EEDC"));
            Beam(c, 206, 8, 232, -156, 7, Straw);
            Beam(c, 232, 8, 258, -156, 7, Straw);
            for (int i = 0; i < 7; i++)
                Beam(c, 210 + i * 3.6f, -12 - i * 22, 236 + i * 3.6f, -12 - i * 22, 5, Straw);
            Facades.Board(c, 0, -104, "千人灶", 20);
        }, Alone: true),
        ["kitchen-慢灶"] = new(c => { Notice(c, 200, "还早"); Animal(c, "tortoise", -200, 14, .9f); Wares(c, -252, 10, "ricebowl"); }),
        ["kitchen-水灶"] = new(c => { Table(c, -206, 50, "fishhead", "blackfish"); Boat(c, 214, 20, .6f); }),
        ["kitchen-贴饼灶"] = new(c => { Row(c, 176, 8, 40, 40, "flatbread", "flatbread", "sword_steel"); Notice(c, -200, "别拿错"); }),
        ["kitchen-分头饭堂"] = new(c =>
        {
            Table(c, -206, 40, "ricebowl", "herb");
            Table(c, 206, 40, "ricebowl", "bottle_poison");
            Wares(c, 0, 20, "salt_jar");
        }),
        ["kitchen-份饭堂"] = new(c => { Notice(c, 204, "剩饭", "有利息"); Wares(c, -232, 8, "ricebowl", "notes", "coins"); }),
        ["kitchen-招厨棚"] = new(c => { Notice(c, 204, "会做鱼", "就行"); Table(c, -218, 42, "carp", "blade_kitchen"); }),

        ["clinic-海水医铺"] = new(c => { Jars(c, 176, 22, 2, "海"); Wares(c, 250, 8, "bandage"); Notice(c, -168, "捂耳"); }),
        ["clinic-医馆"] = new(c => { Table(c, 206, 46, "tea", "packet", "book_medicine"); Animal(c, "cat-lying", -176, 10, .8f); }),
        ["clinic-静养斋"] = new(c => { Leaning(c, "brush", 196, -20, 62, 0); Wares(c, 206, -6, "bandage"); Papers(c, 250, 8, 5, Cream); }),
        ["clinic-药寮"] = new(c =>
        {
            Notice(c, -162, "治饿");
            Notice(c, 166, "治撑");
            for (int i = 0; i < 6; i++)
                Item(c, "boots", 200 + i * 15, 12 + i % 2 * 6, 22);
            Row(c, -196, 14, 22, 0, "boots");
        }),
        ["clinic-上岸堂"] = new(c =>
        {
            Boat(c, 216, 18, .62f, ashore: true);
            Prints(c, 150, 28, -120, 32, 9);
            Line(c, "-120,32 -60,22 0,36 60,24 120,34", 2, InkC.A(.3f));
        }),
        ["clinic-烫伤房"] = new(c => { Jars(c, 168, 22, 3, "膏"); Line(c, "168,-36 180,-70", 5, Wood, 0, 0); }),
        ["clinic-说实话堂"] = new(c => { Notice(c, 204, "没偷吃？", "药加倍"); Wares(c, -176, 8, "decoction"); }),
        ["clinic-驹棚"] = new(c => // it stands; dinner has to wait
        {
            Yard(c, Earth);
            Shelter(c, 168, 104, Thatch, "驹棚");
            Animal(c, "horse", 106, 0, .7f);
            At(c, -40, 2, 1, () => Animal(c, "horse-white", 0, 0, .38f, right: true));
            TownFronts.Bale(c, -120, 2);
            TownFronts.Bale(c, -92, 2);
            Table(c, 226, 40, "ricebowl", "ricebowl");
        }, Alone: true),
        ["clinic-误工房"] = new(c => { Notice(c, 204, "伤 治", "误工 扣"); Wares(c, -176, 8, "coins"); }),
        ["clinic-苦叶分号"] = new(c => Wares(c, 184, 8, "herb_bitter", "herb_bitter")),

        ["training-礁上武场"] = new(c => { Notice(c, 90, "落海自理", "牌也落过"); River(c, 18, 46); Washing(c, -130, -40, -80, Indigo, Red); }),
        ["training-校场"] = new(c => { Bench(c, 0, 60, 22); Wares(c, 36, -24, "tea"); Weaponry(c, -96); Weaponry(c, 104); }),
        ["training-剑坪"] = new(c =>
        {
            foreach (float x in (float[])[-90, -40])
                Blade(c, x, -6, 0);
            Papers(c, 40, -4, 3, Cream);
            Notice(c, 106, "评语", "三页");
        }),
        ["training-长勺院"] = new(c => // one of them is a staff
        {
            for (int i = 0; i < 17; i++)
            {
                float x = -128 + i * 16;
                Beam(c, [x, -6, x + 2, -96], 5, 2.8f, Hex("#C79A68"), 0, 0);
                if (i != 11)
                {
                    Oval(c, x + 2, -102, 8, 9, InkC);
                    Oval(c, x + 2, -102, 6, 7, Hex("#C79A68"));
                }
            }
            Beam(c, -140, -54, 146, -54, 7, Wood);
        }),
        ["training-晃桶廊"] = new(static c => Buckets(c, swing: 7)),
        ["training-桶停住了"] = new(static c => { FrontFamily.Kind(c, "training", "晃桶廊"); Buckets(c, swing: 0); }, Alone: true),
        ["training-晃船板"] = new(c =>
        {
            River(c, 16, 46);
            At(c, 0, -8, 1, () => Shape(c, "-120,0! -110,-16! 110,-16! 120,0!", Hex("#C79A68"), 2.6f), 1, 6);
            Blade(c, -40, -22, 10);
            Wares(c, 90, -22, "decoction");
        }),
        ["training-空手场"] = new(c =>
        {
            Row(c, -90, -60, 44, 60, "sword_steel", "blade_rings", "halberd", "sword_iron");
            for (int i = 0; i < 4; i++)
                Line(c, [i * 60 - 98, -106, i * 60 - 90, -82, i * 60 - 82, -106], 2, Red, 0, 0, i);
            Beam(c, -126, -108, 126, -108, 8, Wood);
            foreach (float x in (float[])[-120, 120])
                Beam(c, x, -8, x, -112, 8, Wood);
            Notice(c, 0, "先洗手");
        }),
        ["training-试针坪"] = new(c =>
        {
            Dummy(c, -70);
            Dummy(c, 70);
            for (int i = 0; i < 26; i++)
                Line(c, [(i < 13 ? -70 : 70) - 20 + 40 * Hash(i), -24 - 56 * Hash(i + 5), (i < 13 ? -70 : 70) - 26 + 52 * Hash(i), -30 - 60 * Hash(i + 5)],
                    1.8f, InkC, 0, 0);
        }),
        ["training-利钱桩"] = new(c =>
        {
            for (int i = 0; i < 6; i++)
            {
                float x = -110 + i * 44, high = i == 3 ? 34 : 84;
                Box(c, x - 10, -8 - high, x + 10, -6, Hex("#B0845A"), 2.4f);
                for (int q = 0; q < (i == 3 ? 1 : 3); q++)
                    Line(c, [x - 10, -30 - q * 20, x + 10, -30 - q * 20], 3.4f, InkC, 0, 0);
            }
            Notice(c, 112, "断一根", "记一根");
        }),
        ["training-把式场"] = new(c =>
        {
            foreach (float x in (float[])[-96, -66, -36])
                Blade(c, x, -8, 0);
            Glow(c, 60, -40, 26);
            Row(c, 60, -16, 50, 0, "torch");
            Notice(c, 112, "生剑", "养三天");
            Item(c, "coins", 0, 26, 30);
        }),
    };

    /// <summary>Six in a row, and nobody has ever got wet.</summary>
    /// <param name="swing">So far from the middle they are now.</param>
    static void Buckets(SKCanvas c, float swing)
    {
        Beam(c, -140, -128, 140, -128, 11, Wood);
        foreach (float x in (float[])[-134, 134])
            Beam(c, x, -6, x, -132, 10, Wood);
        for (int i = 0; i < 6; i++)
        {
            float x = -100 + i * 40, y = -70 + i % 3 * 10, lean = i % 2 == 0 ? swing : -swing;
            Line(c, [x, -124, x + lean, y], 2, InkC, 0, 0);
            Shape(c, P($"{x + lean - 13},{y}! {x + lean - 10},{y + 24}! {x + lean + 10},{y + 24}! {x + lean + 13},{y}!"), Hex("#9A6A45"), 2.2f);
        }
        Animal(c, "cat-lying", 20, -8, .7f);
    }
}
