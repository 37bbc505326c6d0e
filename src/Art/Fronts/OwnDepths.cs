/*
 * Draws what sets one maze room apart from another, as a table from a room's key to an Own made
 * from a drawing function. The part of the key before the dash names the group: hongshi, fenxia,
 * shadi, chenchuan or shuisheng. Each function gets the canvas when a room is painted and works
 * around x = 0, with y growing downwards; many pieces are placed in pairs left and right of the
 * middle. Shared helpers draw most of the objects, so the functions mainly choose places, sizes
 * and layers. What is called later lies in front, and reordering lines can hide things.
 */
using Songfeng.Art.Places;
using static Songfeng.Art.Fronts.DepthFronts;
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Rooms of the mazes below: by what stands there one knows whether one has been here before.</summary>
static class OwnDepths
{
    /// <summary>
    /// Colours used by more than one room. The functions read them while painting, not while the
    /// table is being built.
    /// </summary>
    static readonly SKColor redStone = Hex("#A2583F"), sand = Hex("#E0BC7C");

    /// <summary>
    /// The outer functions are static and so can capture nothing; they live on the canvas they are
    /// given and on static members. Those handed to At are not static, since they need c and
    /// sometimes a loop variable.
    /// </summary>
    public static readonly Dictionary<string, Own> All = new()
    {
        ["hongshi-矿道口"] = new(static c => { Notice(c, -210, "进几个", "出几个"); Row(c, 170, 12, 52, 46, "bamboohat", "pickaxe"); }),
        ["hongshi-枕木道"] = new(static c => { Rails(c, -270, -110, 14); Rails(c, 110, 280, 14); Row(c, 206, 10, 42, 0, "boots"); }),
        ["hongshi-滴水弯"] = new(static c =>
        {
            Oval(c, 190, 18, 76, 11, Deep);
            // The drops share x = 190 with the middle of the puddle, and the lowest ends at -13,
            // above the water's edge at 7.
            foreach (float y in (float[])[-120, -72, -30])
                Line(c, [190, y, 190, y + 17], 8, Lake(c), .8f, .1f);
            Wares(c, -180, 18, "ricebowl");
        }),
        ["hongshi-矮巷"] = new(static c =>
        {
            Beam(c, -150, -58, 150, -62, 26, Hex("#7E5436"));
            // The scratches run from -66 to -54, inside the beam's thickness of 26 around -60, so
            // they stay on the wood.
            for (int i = 0; i < 6; i++)
                Line(c, [-74 + i * 27, -66, -70 + i * 27, -54], 4, Cream, 0, 0, i);
            Notice(c, 214, "低头");
        }),
        ["hongshi-镐印墙"] = new(static c =>
        {
            // Sixteen marks make a row, eight on each side: i = 37 goes right, column 18 % 8 = 2,
            // row 2, so it starts at x = 158, y = -58. Lower rows are thinner and paler. The
            // brackets in the colour keep i / 16 a whole number, so a row has one shade instead of
            // fading from mark to mark.
            for (int i = 0; i < 48; i++)
                Line(c, [(i % 2 == 0 ? -280 : 120) + i / 2 % 8 * 19, -130 + i / 16 * 36, (i % 2 == 0 ? -270 : 130) + i / 2 % 8 * 19, -114 + i / 16 * 36],
                    5 - i / 16, Cream.A(.8f - .2f * (i / 16)), .1f, .5f, i);
            Lying(c, "pickaxe", 190, 14, 64);
        }),
        ["hongshi-歇脚窝"] = new(static c =>
        {
            // The third niche takes .6 of cream where the others take .1, so one seat stands out
            // as brighter.
            foreach (var (x, shine) in ((float, float)[])[(-230, .1f), (-164, .1f), (160, .6f), (226, .1f)])
                Shape(c, P($"{x - 24},14! {x - 28},-18 {x - 18},-26! {x + 18},-26! {x + 28},-18 {x + 24},14!"), Mix(redStone, Cream, shine), 2.6f);
            Wares(c, -196, 18, "tea");
        }),
        ["hongshi-红石厅"] = new(static c =>
        {
            // The lean shifts the upper points and leaves the feet on the floor. With -246, 84 and
            // -12 the tip is at -258, -84 while the base stays around -246.
            foreach (var (x, high, lean) in ((float, float, float)[])
            [
                (-246, 84, -12), (-206, 118, 6), (-166, 66, 14), (170, 76, -10), (214, 128, 4), (254, 70, 16),
            ])
                Shape(c, P($"{x - 15},12! {x - 17 + lean},{-high * .8f}! {x + lean},{-high}! {x + 15 + lean},{-high * .76f}! {x + 17},12!"),
                    Hex("#D05A40"), 2.8f);
            // The glow comes before the torch, or it would lie over it.
            Glow(c, 140, -70, 34);
            Item(c, "torch", 140, -40, 50);
        }),
        ["hongshi-镐架"] = new(static c =>
        {
            Beam(c, -286, -60, -120, -60, 8, Wood);
            Beam(c, 120, -60, 286, -60, 8, Wood);
            // The first three stand at -262, -208 and -154, the other three at 144, 198 and 252,
            // all within the length of the two beams.
            for (int i = 0; i < 6; i++)
                Leaning(c, "pickaxe", i < 3 ? -262 + i * 54 : 144 + (i - 3) * 54, -30, 72, 12);
        }),
        ["hongshi-半边仓"] = new(static c =>
        {
            for (int i = 0; i < 9; i++)
                Rock(c, -256 + i * 17, 14 - i % 3 * 22, .7f + .4f * Hash(i), i, redStone);
            Shelf(c, 130, 286, -60, "chest", "rope", "lantern");
            Shelf(c, 130, 286, 8, "ore_iron", "bag", "hammer");
        }),
        ["hongshi-最里头"] = new(static c =>
        {
            for (int i = 0; i < 12; i++) // one for each year
                Line(c, [130, -150 + i * 9, 186 - i % 3 * 8, -150 + i * 9], 3.4f, Cream.A(.85f), 0, .2f, i);
            Leaning(c, "pickaxe", -190, 4, 66, 96);
        }),

        ["fenxia-墓门"] = new(static c => { Lion(c, -190); Notice(c, 200, "来都来了"); }),
        ["fenxia-端菜道"] = new(static c => { foreach (float x in (float[])[-256, -198, 188, 246]) ClayCook(c, x, 12, 1.06f); }),
        ["fenxia-菜单壁"] = new(static c =>
        {
            foreach (float left in (float[])[-282, 136])
            {
                Box(c, left, -150, left + 146, 6, Hex("#B4A78C"), 3);
                // The cast applies to left alone, and 300 lifts the seed above zero: it starts at
                // 18 for the left slab and 436 for the right. So the columns of the two slabs get
                // lengths of their own.
                for (int i = 0; i < 8; i++)
                    Line(c, [left + 15 + i * 17, -138, left + 15 + i * 17, -20 - 30 * Hash(i + (int)left + 300)], 5, InkC.A(.55f), .2f, .2f, i, 2);
            }
            Line(c, "262,-132 266,-80 260,-20", 6, Red, 0, 0); // the last dish
        }),
        ["fenxia-凉菜廊"] = new(static c =>
        {
            Shelf(c, -288, -130, -64, "pickle", "tofu", "radish");
            Shelf(c, -288, -130, 6, "cabbage", "lotusroot", "blackfish");
            Shelf(c, 130, 288, -64, "eggplant", "bambooshoot", "pickle");
            Shelf(c, 130, 288, 6, "shrimp", "tofu", "mushroom");
        }),
        ["fenxia-磕头弯"] = new(static c =>
        {
            Shape(c, "-160,-70! -150,-104! 150,-108! 164,-72! 40,-62 -60,-64", Hex("#8E836E"), 3);
            Item(c, "stars", 30, -64, 46);
            Row(c, -200, 16, 46, 0, "cushion");
            Notice(c, 206, "多礼");
        }),
        ["fenxia-陶厨间"] = new(static c =>
        {
            // The back row is drawn first and smallest, at scale .7, and the front row last at .9,
            // so nearer cooks cover those behind. The middle row is moved 20 inwards to stand in
            // the gaps. The 6 is taken off after mirroring, so it shifts both sides to the left.
            for (int row = 0; row < 3; row++)
                foreach (int side in (int[])[-1, 1])
                    for (int i = 0; i < 3; i++)
                        ClayCook(c, side * (262 - i * 50 - row % 2 * 20) - 6, -44 + row * 30, .7f + row * .1f, i % 2 == 0 ? "kitchenknife" : "ladle");
        }),
        ["fenxia-切配间"] = new(static c =>
        {
            foreach (float x in (float[])[-206, 206])
                Shape(c, P($"{x - 66},10! {x - 72},-36! {x + 72},-36! {x + 66},10!"), Stone, 3);
            // The row's height of -36 is that of the block's top, so the things stand on it.
            Row(c, -240, -36, 50, 66, "kitchenknife", "radish");
            Row(c, 172, -36, 50, 66, "carp", "kitchenknife");
        }),
        ["fenxia-空酒窖"] = new(static c => { Jars(c, -268, 27, 3, "空"); Jars(c, 156, 27, 3, "空"); Leaning(c, "wine", 116, 6, 36, 96); }),
        ["fenxia-碗库"] = new(static c =>
        {
            // The stacks hold 7, 8 and 9 bowls on each side. They are built upwards in steps of 13
            // with bowls 14 high, so each overlaps the one below by 1 and no gap shows.
            for (int i = 0; i < 6; i++)
                for (int n = 0; n < 7 + i % 3; n++)
                {
                    float x = i < 3 ? -262 + i * 56 : 150 + (i - 3) * 56, y = 10 - n * 13;
                    Shape(c, P($"{x - 24},{y - 14}! {x - 14},{y}! {x + 14},{y}! {x + 24},{y - 14}!"), n % 4 == 1 ? Hex("#8EA9B4") : Cream, 2);
                }
        }),
        ["fenxia-主桌"] = new(static c =>
        {
            // The host sits higher than his guests, who would hide what there is.
            for (int step = 0; step < 3; step++)
                Box(c, -292 + step * 8, -step * 15 - 10, 292 - step * 8, 8 - step * 15, Hex("#A2957C"), 2.8f);
            // The top step reaches up to -40 and out to 276 on both sides. Moving the origin to
            // -44 sets table and chairs on it together, and the chairs at 262 still have room.
            At(c, 0, -44, 1, () =>
            {
                Table(c, 0, 240, "fishhead", "ricebowl", "bamboopork", "steamedcrab", "ricebowl", "claypot");
                foreach (float x in (float[])[-262, 262])
                    Chair(c, x);
            });
        }),

        ["shadi-二层的门"] = new(static c => { Row(c, -200, 14, 58, 0, "bundle"); Arrows(c, 196, "天字", "地字"); }),
        ["shadi-钥匙廊"] = new(static c =>
        {
            foreach (float left in (float[])[-284, 132])
            {
                Box(c, left, -140, left + 150, -26, Hex("#9A7048"), 3);
                // Four keys make a row, so number 5 is the second hook of the lower row, at left +
                // 58. It stays empty on both boards.
                for (int i = 0; i < 8; i++)
                    if (i != 5) // somebody is still in his room
                        Item(c, "key", left + 24 + i % 4 * 34, -86 + i / 4 * 50, 36);
            }
        }),
        ["shadi-漏沙处"] = new(static c =>
        {
            foreach (float x in (float[])[-200, 206])
            {
                // The stream ends at -20, below the tip of the heap at -44. The heap is drawn
                // afterwards and hides that end.
                Line(c, [x, -260, x + 1, -120, x, -20], 11, sand, .1f, .1f, 3);
                Shape(c, P($"{x - 84},18! {x - 20},-26 {x},-44 {x + 22},-24 {x + 84},18!"), sand, 2.6f);
            }
            Item(c, "hoe", 130, 12, 62);
        }),
        ["shadi-床底道"] = new(static c =>
        {
            Box(c, -150, -76, 150, -54, Hex("#8A6442"), 3);
            Box(c, -146, -98, 146, -76, Indigo, 2.6f);
            // The legs stop at -54, the underside of the bed frame, which leaves the space between
            // them open as the passage.
            foreach (float x in (float[])[-140, 140])
                Beam(c, x, 14, x, -54, 14, Hex("#8A6442"));
            Row(c, 200, 16, 44, 0, "boots");
        }),
        ["shadi-窗外"] = new(static c =>
        {
            Box(c, 130, -160, 286, -30, Hex("#6E4A30"), 4);
            Box(c, 142, -148, 274, -42, sand, 2);
            // The path is disposable, so it is released as soon as its outline is drawn. The
            // circle stays within the pane, which runs from 142 to 274 and from -148 to -42.
            using (var moon = OvalPath(214, -96, 26, 26))
                Outline(c, moon, 4, InkC.A(.7f), 4); // with a finger, from outside
            Chair(c, -200);
        }),
        ["shadi-旧通铺"] = new(static c =>
        {
            foreach (int side in (int[])[-1, 1])
            {
                Box(c, side * 206 - 84, -20, side * 206 + 84, 10, Hex("#8A6442"), 3);
                for (int i = 0; i < 3; i++)
                    Papers(c, side * 206 - 54 + i * 54, -20, 4, i % 2 == 0 ? Indigo : Hex("#A9746A"));
            }
        }),
        ["shadi-旧账房"] = new(static c =>
        {
            Table(c, -196, 80);
            Abacus(c, -220, -38);
            Papers(c, -164, -38, 6, Cream);
            Shelf(c, 132, 286, -50, "notes", "box", "notes");
            Wares(c, 206, 14, "coins");
        }),
        ["shadi-老灶房"] = new(static c =>
        {
            Box(c, -284, -46, -136, 10, Hex("#A08A72"), 3);
            Glow(c, -210, -12, 30);
            // The stove's top is at -46, so an origin of -44 lets the pot sit on it without a gap.
            At(c, -210, -44, 1, () => Pot(c, 0, .8f));
            Furniture.Steam(c, -224, -110, Cream.A(.6f), .7f);
            Notice(c, 200, "吃完", "洗碗");
        }),
        ["shadi-行李屋"] = new(static c =>
        {
            // Numbers 1, 4 and 7 are chests, the rest bundles. Odd ones are raised by 34, so they
            // seem to lie on top of their neighbours.
            for (int i = 0; i < 8; i++)
                Item(c, i % 3 == 1 ? "chest" : "bundle", (i < 4 ? -266 : 140) + i % 4 * 44, 12 - i % 2 * 34, 60);
            Notice(c, 118, "明年来取");
        }),
        ["shadi-天字一号"] = new(static c =>
        {
            Table(c, -200, 56, "notes", "brush");
            Wares(c, 190, 12, "vase", "lantern");
            Line(c, "110,-120 260,-124", 5, Wood, 0, 0);
            Row(c, 186, -122, 56, 0, "painting");
        }),

        ["chenchuan-舱口"] = new(static c => { Anchor(c, -206, 8, -16); Wares(c, 200, 14, "crab"); }),
        ["chenchuan-斜甲板"] = new(static c => At(c, 0, 10, 1, () =>
        {
            // Boards 15 thick lie 17 apart, which leaves narrow seams. They are drawn inside the
            // same At as the jar, so whatever it does to the deck it does to the jar as well.
            foreach (int side in (int[])[-1, 1])
                for (int i = 0; i < 4; i++)
                    Beam(c, side * 200 - 76, -8 - i * 17, side * 200 + 76, -8 - i * 17, 15, Hex("#8A6A50"));
            Jar(c, 208, -70, 19);
        }, 1, -7)),
        ["chenchuan-水声舱"] = new(static c =>
        {
            for (int i = 0; i < 22; i++)
            {
                float x = (i % 2 == 0 ? -270 : 130) + 150 * Hash(i * 3), y = 6 - 170 * Hash(i * 7), r = 4 + 12 * Hash(i);
                // Each round releases its path when it ends, so the 22 bubbles don't pile up until
                // the room is finished.
                using var bubble = OvalPath(x, y, r, r);
                Fill(c, bubble, Cream.A(.16f));
                Outline(c, bubble, 2.4f, Cream.A(.8f), i);
            }
        }),
        ["chenchuan-缆绳间"] = new(static c =>
        {
            foreach (var (x, turns) in ((float, int)[])[(-240, 7), (-160, 4), (170, 5), (246, 8)])
                for (int i = 0; i < turns; i++)
                {
                    using var turn = OvalPath(x, 8 - i * 11, 34 - i % 2 * 2, 10);
                    // The dark ring is 11 wide and the straw one on it 7, which leaves an edge of
                    // 2 on both sides. Swapped, the dark would cover the straw.
                    Outline(c, turn, 11, InkC, i);
                    Outline(c, turn, 7, Straw, i);
                }
        }),
        ["chenchuan-漏光缝"] = new(static c =>
        {
            Fill(c, "-250,-266! -226,-266! -130,20! -250,20!", Cream.A(.4f), 8);
            Fill(c, "220,-266! 236,-266! 270,20! 170,20!", Cream.A(.34f), 8);
            // Three fish go to each shaft, 54 apart in height. Their places lie inside the
            // slanting light and they are drawn after it, so it does not veil them.
            for (int i = 0; i < 6; i++)
                Item(c, i % 2 == 0 ? "fish" : "carp", (i < 3 ? -218 : 206) + i % 3 * 10, -130 + i % 3 * 54, 44);
        }),
        ["chenchuan-吊床舱"] = new(static c =>
        {
            foreach (var (x, y, colour) in ((float, float, SKColor)[])
            [
                (-206, -96, Cream), (-206, -34, Mustard), (206, -104, Hex("#A9746A")), (206, -40, Cream),
            ])
            {
                // The ropes run in to 62 from the middle and the cloth reaches out to 64. Drawn
                // after them, it covers their ends.
                Line(c, [x - 84, y - 22, x - 62, y], 3, InkC, 0, 0);
                Line(c, [x + 84, y - 22, x + 62, y], 3, InkC, 0, 0);
                Shape(c, P($"{x - 64},{y}! {x - 30},{y + 26} {x + 30},{y + 26} {x + 64},{y}! {x + 26},{y + 10} {x - 26},{y + 10}"), colour, 2.6f);
            }
        }),
        ["chenchuan-瓷货舱"] = new(static c =>
        {
            Shelf(c, -288, -130, -60, "ricebowl", "vase", "ricebowl");
            Shelf(c, 130, 288, -60, "vase", "ricebowl", "vase");
            Wares(c, -250, 14, "ricebowl", "fish", "ricebowl");
            Wares(c, 164, 14, "ricebowl", "fish", "ricebowl");
        }),
        ["chenchuan-船长舱"] = new(static c =>
        {
            Box(c, 126, -150, 288, -34, Cream, 3);
            Line(c, "140,-60 172,-96 206,-84 238,-118 274,-108", 4, Indigo, 0, 0);
            // The red ring surrounds the route's fourth point, at 238, -118; the route itself goes
            // on beyond it.
            using (var goal = OvalPath(240, -112, 16, 13))
                Outline(c, goal, 4.4f, Red, 3);
            Table(c, -200, 70, "tea", "notes");
        }),
        ["chenchuan-粮舱"] = new(static c => { Sacks(c, -210, 6, "盐"); Sacks(c, 210, 4, "盐"); Animal(c, "tortoise", 150, 22, .8f); }),
        ["chenchuan-船头"] = new(static c =>
        {
            Beam(c, 196, 10, 196, -150, 12, Wood);
            Beam(c, 196, -146, 244, -140, 9, Wood);
            Leaning(c, "lantern", -190, 4, 66, 30);
        }),

        ["shuisheng-听水口"] = new(static c => { Sound(c, 214, "哗"); Row(c, 150, 16, 46, 0, "cushion"); }),
        ["shuisheng-回音弯"] = new(static c => { Sound(c, 206, "喂"); Sound(c, -226, "谁"); }),
        ["shuisheng-手印壁"] = new(static c =>
        {
            for (int i = 0; i < 9; i++) // all of them at the same place
                At(c, 112 + 34 * Hash(i * 3), -78 + 44 * Hash(i * 7), 1.5f, () => Hand(c, 0, 0));
        }),
        ["shuisheng-猫道"] = new(static c => { Animal(c, "cat", 150, 16); Animal(c, "cat-lying", -212, 18); Prints(c, 110, 20, 280, 24, 9, 3, 3); }),
        ["shuisheng-石笋林"] = new(static c =>
        {
            // The foot is as broad for a low stone as for a high one, so height alone makes them
            // look slender. The hat's x of 182 is that of the tallest on the right, and it sits 22
            // below the tip.
            foreach (var (x, high) in ((float, float)[])[(-266, 90), (-220, 136), (138, 70), (182, 150), (232, 100), (272, 60)])
                Shape(c, P($"{x - 24},14! {x - 12},{-high * .5f} {x - 5},{-high} {x + 6},{-high} {x + 13},{-high * .5f} {x + 25},14!"), Hex("#93A4A8"), 2.8f);
            Item(c, "bamboohat", 182, -128, 62);
        }),
        ["shuisheng-暖洞"] = new(static c => { Glow(c, 0, -34, 62); Wares(c, -212, 14, "honey"); Prints(c, 110, 22, 276, 8, 7, 9, 9); }),
        ["shuisheng-石钟厅"] = new(static c =>
        {
            // Both bells are one drawing around the point where rope and bell meet, so the size
            // alone makes the second larger: its mouth comes down to -150 + 72 * 1.4, about -49,
            // the first one's to -78.
            foreach (var (x, size) in ((float, float)[])[(-220, 1f), (204, 1.4f)])
                At(c, x, -150, size, () =>
                {
                    Line(c, "0,-80 0,0", 7, Hex("#7C8E98"), 0, 0);
                    Shape(c, "-14,0! -26,30 -34,72! 34,72! 26,30 14,0!", Hex("#A9B8BC"), 3);
                    Line(c, "-28,52 0,56 28,52", 3, InkC.A(.5f), 0, 0);
                });
        }),
        ["shuisheng-供果窝"] = new(static c =>
        {
            // Since even numbers go left, i % 4 is 0 or 2 there and 1 or 3 on the right, so the
            // two heaps have different heights. For i = 6 it is a pear at -234, -14.
            for (int i = 0; i < 16; i++)
                Item(c, i % 3 == 0 ? "pear" : i % 3 == 1 ? "peach" : "jujube", (i % 2 == 0 ? -276 : 134) + i / 2 * 14, 16 - i % 4 * 15, 36);
            Wares(c, 110, 16, "incense");
        }),
        ["shuisheng-断凿间"] = new(static c =>
        {
            // Twenty chisels make a row, ten on each side: i = 25 goes right, column 12 % 10 = 2,
            // upper row, so it stands at x = 156, y = -36.
            for (int i = 0; i < 40; i++)
            {
                float x = (i % 2 == 0 ? -282 : 132) + i / 2 % 10 * 12, y = 10 - i / 20 * 46;
                Line(c, [x, y, x, y - 34 + 14 * Hash(i)], 6, Steel, 0, 0, i);
            }
            Lying(c, "hammer", 112, 14, 46);
        }),
        ["shuisheng-不动的水"] = new(static c =>
        {
            // The lighter oval is 18 narrower on each side, so a dark rim remains. The smile must
            // come last to lie on the water.
            Oval(c, 0, 20, 280, 22, Hex("#26485A"));
            Oval(c, 0, 19, 262, 17, Hex("#8FC4D0").A(.5f), 3);
            Smile(c, 198, 16, 15);
        }),
    };

    /// <summary>The same word three times, each further off.</summary>
    static void Sound(SKCanvas c, float x, string word)
    {
        // The word moves away from the middle, 26 outwards and 34 up each time, while its size
        // goes 40, 31, 22 and its strength .9, .65, .4. With x = 214 it is written at 194, 220 and
        // 246, with x = -226 at -246, -272 and -298. An x of 0 counts as left.
        for (int i = 0; i < 3; i++)
            Letters.Write(c, word, x + (x > 0 ? 1 : -1) * i * 26 - 20, -50 - i * 34, 40 - i * 9, Cream.A(.9f - i * .25f));
    }
}
