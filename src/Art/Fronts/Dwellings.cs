using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Where members live, besides the "house": nobody wants to build like his neighbour.</summary>
static class Dwellings
{
    public static readonly Dictionary<string, Front> All = new()
    {
        ["reedhouse"] = new("", (c, sign, bare) => // under a roof of straw
        {
            Yard(c, Grass);
            LeafTree(c, -222, 2, .95f, Spring, 7);
            House(c, new(236, Hex("#5E6B48"), Thatch, Bays: 5, Height: 82, Roof: 78, Step: 9), sign, () => Row(c, 0, 0, 32, 0, "bundle"));
            Line(c, "-118,-92 -126,-50 -122,-8", 4, Hex("#5E7A44"), .1f, .4f, 3); // gourds climb up at the corner
            foreach (var (x, y) in ((float, float)[])[(-128, -74), (-116, -46), (-130, -22)])
                Item(c, "gourd_green", x, y + 22, 24);
            if (bare)
                return;
            Bench(c, 182, 40, 26);
            Row(c, 156, -29, 26, 26, "radish", "radish", "radish"); // laid out to dry, and counted
            Animal(c, "chicken", 244, 14, .72f); // counts, too
            Row(c, -74, 8, 17, 15, "boots", "boots");
        }),
        ["loft"] = new("", (c, sign, bare) => // a room on the roof
        {
            Yard(c, Grass);
            Bamboo(c, 216, 2, 1.15f, 5, 4);
            House(c, new(232, Wood, Bays: 5, Height: 74, Roof: 30), inside: () => Row(c, 0, 0, 32, 0, "bundle"));
            Storey(c, -108, new(150, Wood, Bays: 3, Height: 44, Roof: 46), sign);
            if (bare)
                return;
            if (LooseThings.IsThere(c, new(-170, -118, -104, 4))) // quicker than the stairs
            {
                foreach (float x in (float[])[-170, -144])
                    Line(c, [x, 4, x + 40, -118], 5, Wood, 0, 0);
                for (int i = 0; i < 6; i++)
                    Line(c, [-164 + i * 6.4f, -14 - i * 19.6f, -138 + i * 6.4f, -14 - i * 19.6f], 4, Wood, 0, 0);
            }
            Washing(c, -284, -196, -78, Hex("#D9C08A"), Hex("#6B86A0"));
            Row(c, 150, 8, 17, 15, "boots", "boots", "boots");
        }),
        ["walledhouse"] = new("", (c, sign, bare) => // behind a wall with a round gate
        {
            Yard(c, Grass, 285);
            At(c, 0, -34, .92f, () => House(c, new(262, Indigo, Bays: 5, Open: 0, Height: 90, Roof: 64)));
            LeafTree(c, 168, -20, 1.1f, Spring, 6);
            Wall(c, -248, 248, 62);
            Oval(c, 0, -38, 45, 47, InkC);
            Oval(c, 0, -38, 42, 44, Stone);
            Oval(c, 0, -37, 35, 37, Hex("#6E6248"));
            Lights.Add(c, -31, -70, 31, -4, "#6E4A1E", round: true);
            Row(c, -2, -6, 34, 0, "bonsai");
            Box(c, -40, -4, 40, 5, Stone, 2);
            if (sign != "")
                Board(c, 0, -92, sign, 20);
            if (bare)
                return;
            Animal(c, "cat-lying", -150, -76, .7f);
            Row(c, 66, 10, 17, 15, "boots", "boots", "boots");
        }),
    };
}
