/*
 * Paints one night view in two stages: land, trees and house go down in daylight colours, and a
 * Darken over all of it turns them to night. What comes after that call keeps its own colours, so
 * lamps, stars, door and shoes must stay behind it.
 */
using Songfeng.Art.Fronts;

namespace Songfeng.Art.Scenery;

static class Nights
{
    /// <summary>A closed door, a light, and two pairs of shoes. The rest is nobody's business.</summary>
    public static void ClosedDoor(SKCanvas c, Season s, bool isClear)
    {
        var e = new Evening(c);
        Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 560, "160,330,240 520,260,220 1400,250,220 1780,340,250", s.Far, s.Foot, .5f, 7, 1.4f, .8f);
        Mist(c, 960, 540, 1000, 40, s.Sky, .8f, 30);
        foreach (var (x, y, size, seed) in ((float, float, float, int)[])[(120, 690, 2.6f, 3), (1830, 700, 2.7f, 6)])
            s.Pine(c, x, y, size, seed);
        s.Tree(c, 330, 700, 2.6f, 3);
        s.Tree(c, 1620, 706, 2.4f, 6);
        const float large = 2.07f;
        At(c, 960, 700, large, () => FrontFamily.Kind(c, "house"));
        e.Darken("#48558C", "#5A6696");
        At(c, 960, 700, large, () =>
        {
            // The shift happens inside the scale of 2.07, so the point 300, 270 of the front falls
            // on 960, 700, where the house was set.
            c.Translate(-300, -270);
            FrontFamily.LightLamps(c, "front_house", []);
        });
        if (isClear)
            e.Stars(120, 260);
        foreach (int leaf in (int[])[-1, 1])
        {
            // The leaves are centred on 936 and 984 and reach 24 to each side, so they meet at 960
            // without a gap.
            float x = 960 + leaf * 24;
            Box(c, x - 24, 530, x + 24, 676, Hex("#3B2A36"), 3);
            Box(c, x - 15, 545, x + 15, 606, Hex("#4A4A72"), 2);
            for (int i = -1; i < 2; i++)
                Line(c, [x + i * 10, 546, x + i * 10, 605], 2.6f, Hex("#3B2A36"), 0, 0);
            Line(c, [x - 14, 576, x + 14, 576], 2.6f, Hex("#3B2A36"), 0, 0);
            Spot(c, 960 + leaf * 9, 628, 5, Hex("#C9A24E"));
        }
        e.Light(960, 640, 420, "#5A3A10", .5f);
        foreach (int side in (int[])[-1, 1])
            foreach (int foot in (int[])[-1, 1])
                Shoe(c, 960 + side * 46 + foot * 17, 742, side < 0 ? Hex("#3A4A5E") : Hex("#B8402F"));
    }

    static void Shoe(SKCanvas c, float x, float y, SKColor cloth)
    {
        Oval(c, x, y + 16, 17, 6, InkC.A(.4f), 4);
        Shape(c, P($"{x - 12},{y - 18}! {x - 14},{y + 4} {x},{y + 16} {x + 14},{y + 4} {x + 12},{y - 18}! {x},{y - 24}"), cloth, 3);
        Oval(c, x, y - 12, 8, 9, InkC.A(.8f));
        Line(c, [x - 12, y + 7, x, y + 15, x + 12, y + 7], 2.6f, Hex("#F4EBD8"), .1f, .3f);
    }
}
