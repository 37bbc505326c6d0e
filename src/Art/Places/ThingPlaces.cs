using Songfeng.Art.Fronts;

namespace Songfeng.Art.Places;

/// <summary>Things that are as good as a place: people meet there.</summary>
static class ThingPlaces
{
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["pot"] = c =>
        {
            Ground(c, Earth, 90);
            Shape(c, "-50,6! -46,-22! 46,-22! 50,6!", Hex("#B98A68"));
            Furniture.Fire(c, 0, 5, 16);
            Shape(c, "-62,-56! -52,-28 -26,-16 26,-16 52,-28 62,-56!", Hex("#3D3B39"), 2.6f);
            Oval(c, 0, -56, 62, 11, InkC);
            Oval(c, 0, -56, 55, 8, Cream);
            Line(c, "24,-56 46,-92", 5, Wood, 0, 0);
            Smoke(c, -14, -66, Cream);
        },
        ["anvil"] = c =>
        {
            Ground(c, Earth, 80);
            At(c, 0, 8, 2, () => ShopThings.Anvil(c, 0, 0));
            Item(c, "hammer", 58, 10, 44);
        },
        ["scales"] = c =>
        {
            Ground(c, Earth, 90);
            Beam(c, 0, 8, 0, -92, 9, Wood);
            Beam(c, -70, -78, 62, -90, 7, Wood);
            foreach (int side in (int[])[-1, 1])
                Line(c, [-62, -78, -62 + side * 24, -30], 2.2f, InkC, 0, 0);
            Shape(c, "-90,-32! -76,-18 -48,-18 -34,-32!", Hex("#C9A24E"));
            Line(c, "46,-88 46,-66", 2.4f, InkC, 0, 0);
            Shape(c, "36,-66! 32,-44! 60,-44! 56,-66!", Furniture.Iron);
        },
        ["gong"] = c =>
        {
            Ground(c, Earth, 80);
            foreach (float x in (float[])[-42, 42])
                Beam(c, x, 6, x, -92, 7, Red);
            Beam(c, -52, -90, 52, -90, 8, Red);
            Item(c, "gong", 0, -8, 76);
        },
        ["cupboard"] = c =>
        {
            Ground(c, Earth, 90);
            Furniture.Drawers(c, -62, -98, 62, 6);
            Item(c, "lock", 0, -34, 26);
        },
        ["debtwall"] = c => // whoever wants to read the top rows climbs on the table
        {
            Ground(c, Earth, 100);
            Shape(c, "-88,6! -88,-112! 88,-112! 88,6!", Cream, 2.6f);
            for (int i = 0; i < 50; i++)
                Letters.Write(c, "正", -72 + i % 10 * 16, -92 + i / 10 * 17, 14, InkC.A(i < 20 ? .5f : .8f), SKTextAlign.Center);
            foreach (float x in (float[])[-90, 90])
                Beam(c, x, 8, x, -112, 9, Wood);
            Beam(c, -102, -112, 102, -112, 12, Wood);
            Beam(c, -34, -16, 34, -16, 7, Red);
            foreach (float x in (float[])[-26, 26])
                Beam(c, x, 10, x, -14, 5, Red);
            Item(c, "emptybowl", 12, -18, 22);
        },
        ["hen"] = c =>
        {
            Ground(c, Grass, 80);
            Animal(c, "chicken", 0, 8, 1.9f);
        },
    };
}
