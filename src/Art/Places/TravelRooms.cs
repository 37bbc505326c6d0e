using Songfeng.Art.Scenery;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places;

/// <summary>
/// Rooms that are on their way. The ship heels over, so the sea stands aslant in its windows, and whatever hangs does as the sea does; the
/// coach shakes.
/// </summary>
static class TravelRooms
{
    /// <summary>Degrees.</summary>
    const float Heel = 6;

    static readonly SKColor planking = Hex("#C09A6B"), hull = Mix(Wood, InkC, .12f);

    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["cabin"] = c =>
        {
            Land.Paper(c, new(0, 0, Width, Floor), Mix(planking, SKColors.White, .24f), planking, .9f);
            for (int i = 0; i < 7; i++) // strakes sag towards the middle
                Line(c, [-10, 74 + i * 36, Width / 2, 84 + i * 36, Width + 10, 74 + i * 36], 2.8f, InkC.A(.32f), 0, 0, i, 1);
            foreach (float left in (float[])[262, 606, 950])
                Window(c, left, left + 188);
            Boards(c);
            foreach (int side in (int[])[-1, 1])
                foreach (float rib in (float[])[520, 650])
                    Line(c, [700 + side * rib, Floor + 4, 700 + side * (rib + 36), 150, 700 + side * (rib - 10), -6], 25, hull, 0, 0);
            Box(c, -6, 22, Width + 6, 52, Wood, 3);
            Hammock(c, 16, 200);
            // For whoever wants to row himself.
            At(c, 1270, 150, 1, () =>
            {
                Beam(c, 0, -78, 0, 74, 9, Mix(Wood, Straw, .4f));
                Shape(c, "-9,62! 9,62! 17,138 0,150 -17,138!", Mix(Wood, Straw, .3f), 2.6f);
            }, 1, 14);
            Hanging(c, 528, "lantern", 68);
            Hanging(c, 872, "fish", 56);
            Hanging(c, 906, "fish", 48);
            Hanging(c, 1196, "bamboohat", 68);
            // The bowls have come from the other end.
            Table(c, 480, 920, 284, high: 58);
            At(c, 495, 286, 1, () => Item(c, "ricebowl", 0, 0, 24), 1, -12);
            Row(c, 521, 286, 24, 26, "ricebowl", "ricebowl", "ricebowl");
            Jar(c, 1086, 336, 28);
            Letters.Write(c, "咸", 1086, 320, 22, Hex("#E9D9B6"), SKTextAlign.Center, bold: true);
            Row(c, 320, 340, 48, 60, "rope", "bundle");
            Row(c, 1180, 344, 52, 66, "grain", "basket");
        },
        ["coach"] = static c =>
        {
            var hood = Hex("#CDB98C");
            Land.Paper(c, new(0, 0, Width, Floor), Mix(hood, SKColors.White, .2f), hood, .9f);
            float[] windows = [210, 590, 970];
            for (int i = 0; i < windows.Length; i++)
            {
                float left = windows[i], right = left + 220;
                RoomFamily.Valley(c, new(left, 96, right, 206), 41 + i * 7);
                using (var frame = RectPath(new(left, 96, right, 206)))
                {
                    Outline(c, frame, 13, Mix(Wood, Straw, .2f), i, .1f);
                    Outline(c, frame, 3, InkC, i + 3);
                }
                Line(c, [left - 12, 92, right + 12, 92 + i % 2 * 4], 21, Hex("#48617A"), .02f, .02f, i); // its curtain, rolled up
                foreach (float x in (float[])[left + 40, right - 40])
                    Line(c, [x, 80, x + 2, 104], 4, Straw, 0, 0);
            }
            for (float x = 130; x < Width; x += 380) // hoops bear the cloth
                Line(c, [x, Floor, x - 4, 120, x + 14, -6], 15, Mix(Wood, InkC, .12f), 0, 0, (int)x, .6f);
            Boards(c);
            Box(c, -6, 22, Width + 6, 46, Wood, 3);
            Hanging(c, 504, "lantern", 66);
            Hanging(c, 888, "bamboohat", 68);
            // Seven sit where there is room for four, and one of them has feathers.
            Box(c, 34, 264, Width - 34, Floor + 2, Mix(Wood, InkC, .1f), 3);
            for (float x = 90; x < Width - 60; x += 92)
                Line(c, [x, 274, x + 1, Floor], 2.6f, InkC.A(.4f), 0, 0, (int)x);
            Box(c, 22, 252, Width - 22, 268, Mix(Wood, Straw, .35f), 3);
            Row(c, 476, 253, 50, 58, "cushion", "cushion");
            Animal(c, "chicken", 880, 252, .8f);
            Baggage(c, isLeft: true, ["grain", "chest", "basket", "grain", "bundle", "chest"], ["chest", "bundle", "grain", "basket", "grain"],
                ["basket", "grain", "bundle", "chest"], ["grain", "basket", "bundle"]);
            Baggage(c, isLeft: false, ["chest", "bundle", "grain", "grain", "basket", "chest"], ["grain", "basket", "grain", "chest", "bundle"],
                ["bundle", "chest", "grain", "basket"], ["basket", "grain", "bundle"]);
        },
    };

    /// <summary>Up to the roof: what is left for people is between two such heaps.</summary>
    static void Baggage(SKCanvas c, bool isLeft, params string[][] rows)
    {
        const float apart = 74, wall = 30;
        for (int row = 0; row < rows.Length; row++)
            Lay(c, isLeft ? wall : Width - wall - (rows[row].Length - 1) * apart, 356 - row * 62, 84, apart, rows[row]);
    }

    /// <summary>It hangs from the beam under the deck.</summary>
    static void Hanging(SKCanvas c, float x, string thing, float size) => At(c, x, 46, 1, () =>
    {
        Line(c, "0,0 1,28", 2.4f, InkC, 0, 0);
        Item(c, thing, 0, 22 + size, size);
    }, 1, Heel);

    /// <summary>The same sea through all of them.</summary>
    static void Window(SKCanvas c, float left, float right)
    {
        const float Top = 88, Foot = 198;
        using var frame = RectPath(new(left, Top, right, Foot));
        c.Save();
        c.ClipPath(frame, SKClipOperation.Intersect, antialias: true);
        Land.Paper(c, new(left, Top, right, Foot), Hex("#C9DADB"), Hex("#F6ECD0"), .6f);
        At(c, Width / 2, 142, 1, () =>
        {
            Mountains.Mountain(c, -110, 40, 2, "-50,34,40 0,22,30", Hex("#8FA6AC"), Hex("#DCDCC8"), .6f, 5, 1, .6f);
            Fill(c, "-560,0! 560,0! 560,160! -560,160!", Hex("#7FA3A6"));
            Line(c, "-560,0 0,1 560,0", 2.4f, InkC.A(.6f), 0, 0);
            Land.Water(c, -520, 520, 8, 110, Hex("#F4F1E2"), 3);
            Land.Water(c, -520, 520, 8, 110, Hex("#35575E"), 8);
            Line(c, "310,-18 318,-26 326,-19 335,-27 343,-18", 2.6f, InkC, .3f, .3f);
        }, 1, Heel);
        RoomFamily.Sky(c, new(left, Top, right, Foot), (int)left);
        c.Restore();
        Outline(c, frame, 13, Mix(Wood, Straw, .2f), 2, .1f);
        Outline(c, frame, 3, InkC, 3);
    }

    /// <summary>Somebody has left his shoes below it.</summary>
    static void Hammock(SKCanvas c, float left, float right)
    {
        float middle = (left + right) / 2;
        foreach (var (peg, end) in ((float, float)[])[(left, left + 30), (right, right - 30)])
        {
            Line(c, [peg, 110, end, 172], 4, Straw, 0, 0);
            Spot(c, peg, 109, 6, InkC);
        }
        Shape(c, P($"{left + 24},164! {middle},226 {right - 24},164! {right - 34},204 {middle},256 {left + 34},204!"), Hex("#D9C49A"), 2.8f);
        Shape(c, P($"{middle - 34},194! {middle + 10},204 {right - 34},180! {right - 44},152 {middle + 6},170 {middle - 30},168!"), Hex("#5F7F88"), 2.6f);
        Item(c, "boots", middle, 330, 32);
    }
}
