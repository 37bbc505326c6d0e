namespace Songfeng.Art.Scenery;

/// <summary>What those who came before have left beside the way down, by floor.</summary>
static class TowerFinds
{
    const float X = 1420, Foot = 566;

    public static readonly Dictionary<int, Action<SKCanvas>> All = new()
    {
        [2] = c => // how far somebody got, each time
        {
            for (int i = 0; i < 9; i++)
                Letters.Write(c, "二", 1354 + i % 5 * 33, 440 + i / 5 * 44 + 4 * Hash(i), 30 + 4 * Hash(i + 3), InkC.A(.4f + .3f * Hash(i)),
                    SKTextAlign.Center, bold: true);
        },
        [3] = c => // they point downstairs
        {
            foreach (float x in (ReadOnlySpan<float>)[1352, 1384])
                Shape(c, P($"{x - 13},560! {x - 10},540 {x},532 {x + 10},540 {x + 13},560! {x},{Foot}"), Hex("#4A4038"), 2.4f);
        },
        [5] = c => // whoever keeps this floor used to keep books
        {
            Box(c, 1350, 492, 1490, 560, Hex("#D9C08E"), 3);
            for (int rod = 0; rod < 7; rod++)
            {
                float x = 1364 + rod * 19;
                Line(c, [x, 494, x, 558], 2, InkC.A(.7f), 0, 0);
                for (int bead = 0; bead < 5; bead++)
                    Oval(c, x, 500 + bead * 9 + (bead > (rod * 3 + 1) % 5 ? 14 : 0), 7, 3.8f, Hex("#7D2A1D"));
            }
            Line(c, [1350, 510, 1490, 510], 4, Wood, 0, 0);
        },
        [6] = c => // against the draught
        {
            foreach (var (x, y) in ((float, float)[])[(1350, 406), (1424, 468), (1484, 408), (1360, 530), (1470, 531)])
                for (int i = 0; i < 5; i++)
                    Oval(c, x + (i - 2) * 8, y + 4 * Hash(i + (int)x), 9, 6, Hex("#F3EEDF").A(.95f), 2);
        },
        [7] = c =>
        {
            Item(c, "noodles", X, 548, 76);
            for (int i = 0; i < 3; i++)
                Line(c, [1400 + i * 20, 476, 1390 + i * 22, 440, 1408 + i * 20, 410, 1396 + i * 22, 380], 4, InkC.A(.5f), .2f, .6f, i);
        },
        [10] = c => Item(c, "chair_tiger", X, Foot + 8, 108), // one is offered a seat first
        [12] = c =>
        {
            Shape(c, "1338,564! 1342,546! 1500,546! 1504,564!", Hex("#D4B98C"), 2.8f); // still warm
            Shape(c, "1344,548! 1342,532 1358,524 1384,526 1394,536 1392,548!", Hex("#48617A"), 2.6f);
        },
        [13] = c =>
        {
            Letters.Write(c, "慢", X, 490, 92, InkC.A(.8f), SKTextAlign.Center, bold: true);
            Letters.Write(c, "点", X + 26, 546, 44, Hex("#7D2A1D").A(.8f), SKTextAlign.Center, bold: true);
        },
        [14] = c => // somebody cooks upstairs
        {
            Item(c, "claypot", X, 376, 74);
            for (int i = 0; i < 4; i++)
                Line(c, [1396 + i * 16, 304, 1404 + i * 16, 270, 1388 + i * 18, 236, 1408 + i * 18, 196], 8, SKColors.White.A(.55f), .3f, .6f, i);
        },
    };
}
