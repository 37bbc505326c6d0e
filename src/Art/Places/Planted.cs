namespace Songfeng.Art.Places;

/// <summary>Trees beside the small houses of the map. In a town they are what grows everywhere there.</summary>
static class Planted
{
    public static void Leafy(SKCanvas c, float x, float y, float size, SKColor leaf, int seed) =>
        (c.Told.Manner.Tree ?? ((c, x, y, size, seed) => LeafTree(c, x, y, size, leaf, seed)))(c, x, y, size, seed);

    public static void Pine(SKCanvas c, float x, float y, float size, int seed) => (c.Told.Manner.Tree ?? Growths.Pine)(c, x, y, size, seed);

    public static void Bare(SKCanvas c, float x, float y, float size, int seed) => (c.Told.Manner.Tree ?? BareTree)(c, x, y, size, seed);
}
