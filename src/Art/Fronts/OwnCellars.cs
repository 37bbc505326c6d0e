/*
 * Builds a table of drawings for two groups of underground rooms, whose keys begin with jiujiao
 * and laoqu. Each key leads to an Own made from a function, and nothing is painted until that
 * function is called with a canvas. Coordinates are laid out around x = 0 with y growing
 * downwards, and the floor lies a little below y = 0. Within a room later calls cover earlier
 * ones, so the order of the lines runs from back to front. Steps, Drop, Ladder and Wet are pieces
 * the functions place by giving them a position.
 */
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Rooms below the streets of towns.</summary>
static class OwnCellars
{
    /// <summary>
    /// The entries are set through the indexer, so a key written twice would raise no error: the
    /// later drawing would silently replace the earlier one.
    /// </summary>
    public static readonly Dictionary<string, Own> All = new()
    {
        ["jiujiao-梯子底下"] = new(static c => { Ladder(c, 196); Wares(c, -216, 14, "bowls"); }),
        ["jiujiao-坛子巷"] = new(static c => { Jars(c, -262, 27, 3, "酒"); Jars(c, 148, 27, 3, "酒"); }),
        ["jiujiao-滑脚处"] = new(static c =>
        {
            for (int i = 0; i < 3; i++)
                Line(c, [130 + i * 34, -10 + i * 7, 190 + i * 34, 2 + i * 7, 236 + i * 20, 18 + i * 3], 9, Hex("#5E4636").A(.6f), .1f, .6f, i);
            for (int i = 0; i < 5; i++)
                At(c, -268 + i * 32, -70 - i % 2 * 22, 1.3f, () => Hand(c, 0, 0));
        }),
        ["jiujiao-账墙"] = new(static c =>
        {
            // Even numbers go to the left wall, odd ones to the right; i / 2 % 3 is the column and
            // i / 6 the row. For i = 11 that is the right wall, column 2, row 1: x = 136 + 100 =
            // 236, y = -112 + 44 = -68.
            for (int i = 0; i < 18; i++)
                Letters.Write(c, "正", (i % 2 == 0 ? -272 : 136) + i / 2 % 3 * 50, -112 + i / 6 * 44, 38, InkC.A(.8f - .2f * Hash(i)));
            Line(c, "238,-22 262,-30", 4, InkC, .1f, .3f); // the latest
        }),
        ["jiujiao-矮拱"] = new(static c =>
        {
            Shape(c, "-170,-58! -150,-96 0,-112 150,-96 170,-58! 60,-74 -60,-74", Hex("#A87458"), 3);
            Item(c, "stars", 40, -72, 44);
            Notice(c, 216, "低头");
        }),
        ["jiujiao-米酒间"] = new(static c => { Jars(c, -268, 27, 3, "米"); Sacks(c, 190, 5); }),
        ["jiujiao-梅子间"] = new(static c => { Jars(c, -268, 27, 3, "梅"); Wares(c, 170, 14, "basket", "jujube"); }),
        ["jiujiao-空坛间"] = new(static c =>
        {
            // The half turn has to come before Jar, because a canvas transform acts on what is
            // drawn after it. The other way round the jars would not be turned over.
            foreach (float x in (float[])[-250, -196, 166, 220])
                At(c, x, -50, 1, () => { c.RotateDegrees(180); Jar(c, 0, 0, 26); });
            Wares(c, 268, 14, "letter");
        }),
        ["jiujiao-最陈的那排"] = new(static c =>
        {
            Shelf(c, -288, -130, -36, "wine", "wine", "wine");
            Shelf(c, 130, 288, -36, "wine", "wine", "wine");
            Notice(c, 108, "别问");
        }),
        ["jiujiao-出汗墙"] = new(static c =>
        {
            Fill(c, "-292,-150! -132,-158! -126,10! -288,10!", Hex("#4E3A30").A(.34f), 5);
            Fill(c, "-244,-116! -178,-120! -174,-62! -240,-58!", Hex("#3A2A24").A(.5f), 3); // somebody has wiped here
            // The seeds i * 3 and i * 7 + 1 are never equal, so across and down do not come from
            // the same number and the drops don't line up along a slant.
            for (int i = 0; i < 22; i++)
                Drop(c, (i % 2 == 0 ? -286 : 134) + 148 * Hash(i * 3), -136 + 118 * Hash(i * 7 + 1));
            Wet(c, -208, 74);
        }),
        ["jiujiao-三级台阶"] = new(static c => { Steps(c, -284, -132, 3); Steps(c, 286, 134, 4); }),
        ["jiujiao-封泥堆"] = new(static c =>
        {
            Fill(c, "126,14! 156,-26 204,-58 250,-30 292,14!", Hex("#8A6A4C"));
            // The remainder scatters the lumps over a width of 130: i = 4 gives 148 % 130 = 18, so
            // x = 164. Every five lumps the row rises by 19. The inner function reads i, which a
            // for loop shares between its rounds, so it has to run before the next round begins.
            for (int i = 0; i < 15; i++)
                At(c, 146 + i * 37 % 130, 6 - i / 5 * 19, 1, () =>
                {
                    Shape(c, "-19,2 -15,-10 0,-14 15,-10 19,2 0,7", Mix(Hex("#B08A62"), Hex("#7C5C42"), Hash(i)), 2.2f);
                    if (i % 2 == 0)
                        Hand(c, -2, 1); // half of one
                });
            Jars(c, -262, 27, 3, "酒");
        }),
        ["jiujiao-葫芦钩"] = new(static c =>
        {
            foreach (int side in (int[])[-1, 1])
                Beam(c, side * 130, -196, side * 290, -196, 11, Wood);
            // The hooks start at -196, the height of the beams, and each x lies between 130 and
            // 290 to one side, so that they hang from wood. The one at 230 is lowest at 241, which
            // is why the gourd is at 240.
            foreach (float x in (float[])[-254, -208, -162, 170, 230])
                Line(c, [x, -196, x, -156, x + 11, -146, x + 19, -157], 5, Iron, 0, .2f);
            Item(c, "gourd-酒", 240, -76, 78);
        }),

        ["laoqu-渠口"] = new(static c => { Ladder(c, 200); Row(c, -206, 16, 46, 0, "boots"); }),
        ["laoqu-齐膝水"] = new(static c => { Wet(c, -204, 82); Wet(c, 204, 82); Item(c, "bamboohat", 214, 14, 54); }),
        ["laoqu-石缝光"] = new(static c =>
        {
            // Light widens on its way down: this shaft is 14 across at the top and 96 at the
            // floor, the next one 10 and 86.
            Fill(c, "-236,-266! -222,-266! -150,20! -246,20!", Cream.A(.45f), 8);
            Fill(c, "206,-266! 216,-266! 262,20! 176,20!", Cream.A(.36f), 8);
        }),
        ["laoqu-岔口"] = new(static c => { Arrows(c, -206, "东", "西"); Wet(c, 206, 80); }),
        ["laoqu-老闸"] = new(static c =>
        {
            Box(c, 130, -130, 280, 6, Hex("#6E4A30"), 3);
            // Counting from 1 to 4 puts the joints at 160, 190, 220 and 250; 0 and 5 would fall on
            // the edges of the gate.
            for (int i = 1; i < 5; i++)
                Line(c, [130 + i * 30, -128, 130 + i * 30, 4], 3, InkC.A(.6f), 0, 0, i);
            Beam(c, 205, -130, 205, -200, 12, Iron);
            Wet(c, 205, 84);
        }),
        ["laoqu-干石台"] = new(static c =>
        {
            Box(c, -280, -26, -130, 10, Stone, 3);
            Wet(c, -204, 88);
            Row(c, -208, -28, 42, 0, "bundle");
        }),
        ["laoqu-帽子湾"] = new(static c =>
        {
            Wet(c, 206, 86);
            for (int i = 0; i < 7; i++)
                Item(c, i % 3 == 1 ? "felthat" : "bamboohat", 146 + i * 20, 16 - i % 3 * 9, 44);
        }),
        ["laoqu-鞋滩"] = new(static c =>
        {
            // No two of them are a pair.
            for (int i = 0; i < 9; i++)
                At(c, (i % 2 == 0 ? -274 : 136) + i / 2 * 34, 20 - i % 3 * 12, 1, () =>
                {
                    // Even numbers lie on the left bank, so turning by i % 4 makes left and right
                    // shoes take turns on each bank. The sizes run through i * 7 % 9, which gives
                    // nine different values for nine shoes, from 26 up to 50.
                    c.Scale(i % 4 < 2 ? 1 : -1, 1);
                    Item(c, "shoe", 0, 0, 26 + i * 7 % 9 * 3);
                });
        }),
        ["laoqu-青苔坎"] = new(static c =>
        {
            foreach (float x in (float[])[-208, 208])
            {
                Box(c, x - 76, -34, x + 76, 12, Stone, 3);
                Shape(c, P($"{x - 82},-28! {x - 70},-46 {x - 20},-50 {x + 30},-47 {x + 74},-45 {x + 82},-27! ")
                    + P($"{x + 52},-20 {x + 22},-27 {x - 16},-18 {x - 50},-27"),
                    Hex("#6E9A56"), 2.6f);
                Oval(c, x - 8, -42, 25, 5, Hex("#4E7A40"), 1); // somebody has sat here
            }
        }),
        ["laoqu-井口底下"] = new(static c =>
        {
            Fill(c, "176,-214! 240,-214! 286,18! 130,18!", Cream.A(.34f), 8);
            Oval(c, 208, -218, 62, 26, InkC);
            Oval(c, 208, -218, 54, 20, Hex("#D9E8EC"));
            Line(c, "214,-216 212,-96", 3, Straw, 0, 0);
            // The handle's top is 44 above the vat's origin, at -98, so it meets the end of the
            // rope at -96.
            At(c, 212, -54, 1, () => { Line(c, "-18,-26 0,-44 18,-26", 3, InkC, 0, 0); Places.Furniture.Vat(c, 0, 0, 20, 28, Hex("#7FA0A6")); });
            Wet(c, -204, 84);
        }),
        ["laoqu-断栅栏"] = new(static c =>
        {
            foreach (float y in (float[])[-142, -18])
                Beam(c, 130, y, 290, y, 9, Iron);
            // Bars 3 and 4, at 201 and 222, are stumps that end at -109 and -106. That leaves a
            // gap from the bar at 180 to the one at 243.
            for (int i = 0; i < 8; i++)
                if (i is 3 or 4)
                    Beam(c, 138 + i * 21, -142, 140 + i * 21, -118 + i * 3, 7, Iron); // through here by day the cat, at night people
                else
                    Beam(c, 138 + i * 21, -160, 138 + i * 21, 6, 7, Iron);
            Wet(c, -204, 82);
        }),
        ["laoqu-船板桥"] = new(static c =>
        {
            Wet(c, 208, 84);
            Shape(c, "122,2! 134,-14 208,-20 282,-14 296,2! 282,10 208,3 134,10", Hex("#A87E50"), 3);
            Letters.Write(c, "一步桥", 208, 0, 19, InkC.A(.8f), SKTextAlign.Center, bold: true);
            Wet(c, -204, 78);
        }),
    };

    /// <summary>Up from the floor to the wall at the edge of the picture.</summary>
    static void Steps(SKCanvas c, float wall, float foot, int count)
    {
        // The lowest and widest step is drawn first, and each further one is narrower, 21 higher
        // and in front of it. With wall -284, foot -132 and count 3 the steps end at -132, about
        // -183 and about -233. A count of 0 draws nothing, and so never divides by it.
        for (int i = count; i > 0; i--)
        {
            float end = foot + (wall - foot) * (count - i) / count;
            // Min and Max are needed because the wall may be left or right of the foot.
            Box(c, MathF.Min(end, wall), 12 - (count - i + 1) * 21, MathF.Max(end, wall), 12, Mix(Hex("#A87458"), Cream, .1f * i), 2.8f);
        }
    }

    static void Drop(SKCanvas c, float x, float y)
    {
        Line(c, [x, y - 16, x, y], 2, Cream.A(.4f), .5f, 0);
        Spot(c, x, y, 3, Cream.A(.75f));
    }

    /// <summary>Twelve rungs, up to a hatch.</summary>
    static void Ladder(SKCanvas c, float x)
    {
        // The hatch reaches down to -228 and is drawn first, so the tops of the posts at -240 show
        // against its dark. The last rung, at about -215, stays below it.
        Box(c, x - 42, -258, x + 42, -228, Hex("#14110F"), 3);
        foreach (int side in (int[])[-1, 1])
            Beam(c, x + side * 24, 12, x + side * 20, -240, 8, Wood);
        for (int rung = 0; rung < 12; rung++)
            Line(c, [x - 23, -6 - rung * 19, x + 23, -7 - rung * 19], 5, Wood, 0, 0, rung);
    }

    static void Wet(SKCanvas c, float x, float half)
    {
        Oval(c, x, 20, half, 12, Hex("#3E6A70"));
        // Adding 300 keeps the last number above zero for rooms on the left: x = -208 gives 92.
        Line(c, [x - half * .6f, 19, x - half * .1f, 16, x + half * .5f, 21], 2.6f, Cream.A(.6f), .3f, .3f, (int)x + 300);
    }
}
