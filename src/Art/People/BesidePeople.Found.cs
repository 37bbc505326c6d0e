using static Songfeng.Art.Places.Furniture;

namespace Songfeng.Art.People;

/// <summary>What says more than whoever has left it there.</summary>
static partial class BesidePeople
{
    static readonly SKColor lid = Hex("#9C6242");

    /// <summary>On its side, so that one sees what is nailed to the bottom.</summary>
    static void EmptiedChest(SKCanvas c)
    {
        Shadow(c, 50);
        Shape(c, "-40,-2! 34,-6! 56,2! -16,6!", lid, 2.4f);
        Shape(c, "-46,-70! 40,-74! 44,-4! -42,0!", Wood, 2.8f);
        Shape(c, "-36,-61! 31,-64! 34,-13! -33,-10!", Hex("#3A2A20"), 2.4f);
        Shape(c, "-20,-52! 18,-54! 20,-22! -18,-20!", Hex("#6B4A34"), 1.6f);
        Shape(c, "-13,-50! 12,-51! 13,-24! -12,-23!", Hex("#F4E8C8"), 1.8f);
        foreach (var (x, foot) in ((float, float)[])[(8, -28), (2, -28), (-4, -28), (-9, -38)])
            Line(c, [x, -46, x, foot], 2, InkC, 0, .2f, (int)x);
        Spot(c, -1, -50, 2.4f, iron);
        foreach (float x in (float[])[-42, 36])
            Line(c, [x, -70, x + 3, -3], 5, Gold, 0, 0);
    }

    /// <summary>Somebody has put new boards on the old ones: there has to be room for ten more years.</summary>
    static void RaisedChest(SKCanvas c)
    {
        Shadow(c, 44);
        Box(c, -38, -38, 38, 0, Wood, 2.8f);
        Box(c, -38, -66, 38, -38, Hex("#DDB883"), 2.8f);
        Line(c, "-36,-52 0,-51 36,-53", 1.8f, InkC.A(.5f), 0, 0);
        foreach (var (x, y) in ((float, float)[])[(-32, -44), (-32, -60), (32, -44), (32, -60)])
            Spot(c, x, y, 1.8f, iron);
        Shape(c, "-42,-66! -36,-80 36,-80 42,-66!", lid, 2.8f);
        foreach (float x in (float[])[-22, 22])
            Line(c, [x, -36, x, -2], 5, Gold, 0, 0);
        Shape(c, "-7,-71! 7,-71! 7,-57! -7,-57!", Gold, 2);
        Line(c, "-6,-76 6,-76", 3, InkC, 0, 0); // for whoever has a coin too many
    }

    /// <summary>Up to the sill, as one does before the first north wind.</summary>
    static void Woodpile(SKCanvas c)
    {
        Shadow(c, 112);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 108, 2, side * 108, -128, 8, Wood);
        for (int row = 0; row < 6; row++)
            for (int i = 0; i < 10 - row % 2; i++)
            {
                float x = -92 + i * 20.4f + row % 2 * 10, y = -11 - row * 19, r = 9.6f + 1.4f * Hash(i * 3 + row);
                Oval(c, x, y, r + 1.6f, r + 1.6f, InkC);
                Oval(c, x, y, r, r, Mix(Hex("#E0BE8C"), Wood, .35f * Hash(i * 7 + row * 5)));
                using var ring = OvalPath(x, y, r * .5f, r * .5f);
                Outline(c, ring, 1.4f, InkC.A(.4f), i + row, .4f);
            }
    }

    /// <summary>Thin, on the threshold and before it. One paw has tried it.</summary>
    static void Frost(SKCanvas c)
    {
        Fill(c, "-98,6 -70,-14 -20,-24 40,-25 84,-14 98,4 50,14 -40,15", snow.A(.85f), 5);
        for (int i = 0; i < 46; i++)
        {
            float x = -84 + 168 * Hash(i * 3), y = 4 - 22 * Hash(i * 7);
            Line(c, [x - 4, y, x + 4, y - 1], 1.6f, SKColors.White, .2f, .2f, i);
            Line(c, [x, y - 3, x + 1, y + 3], 1.6f, SKColors.White, .2f, .2f, i + 9);
        }
        At(c, 62, -6, .9f, () => Paw(c, trodden), 1, -70);
    }

    /// <summary>From the eaves. The plaque beside it has slipped long ago, the note hangs straight.</summary>
    static void NoteAtEaves(SKCanvas c) => At(c, 24, -178, 1, () =>
    {
        Line(c, "0,-30 0,-20", 2, InkC, 0, 0);
        Shape(c, "-13,-20! 13,-20! 13,20! -13,20!", Hex("#F4E8C8"), 2.2f);
        for (int i = 0; i < 3; i++)
            Line(c, [8 - i * 6, -15, 8 - i * 6, i == 1 ? 2 : 13], 2, InkC, 0, .2f, i);
        Shape(c, "-10,8! -3,8! -3,15! -10,15!", Red, 1.2f);
    });

    /// <summary>One of two, taken off its hinges. Its bar lies on it, in two halves.</summary>
    static void GateLeaf(SKCanvas c)
    {
        Shadow(c, 92);
        Shape(c, "-96,2! -64,-38! 92,-36! 78,6!", Mix(Hex("#8A4A36"), InkC, .35f), 2.4f);
        Shape(c, "-96,-4! -64,-42! 92,-40! 78,0!", Hex("#8A4A36"), 2.8f);
        foreach (string gap in (string[])["-88,-13 80,-9", "-79,-23 84,-20", "-71,-33 88,-30"])
            Line(c, gap, 1.8f, InkC.A(.5f), .02f, .02f);
        foreach (var (x, lean) in ((float, float)[])[(-66, 7), (66, 2.6f)])
            for (int i = 0; i < 4; i++)
                Oval(c, x + i * lean, -7 - i * 9.4f, 3.4f, 2.2f, Gold);
        Oval(c, 6, -14, 6, 3.6f, InkC);
        Oval(c, 6, -14, 3.6f, 2, Gold);
        foreach (string half in (string[])["-52,-24 -12,-31", "2,-27 46,-20"])
        {
            Line(c, half, 10, InkC, .02f, .02f);
            Line(c, half, 6.6f, Straw, .02f, .02f);
        }
        Shape(c, "-14,-35! -4,-36! -10,-32! -3,-30! -12,-27!", Straw, 1.4f); // where it broke
        Shape(c, "4,-31! -6,-29! 1,-27! -5,-24! 3,-23!", Straw, 1.4f);
    }

    /// <summary>Too heavy for three steps. What is in it rings.</summary>
    static void SilverSack(SKCanvas c)
    {
        Shadow(c, 50);
        Shape(c, "-46,0! -52,-20 -40,-46 -18,-58 10,-56 38,-44 50,-20 46,0! 0,5", Hex("#C7A878"), 2.8f);
        foreach (string fold in (string[])["-10,-54 -22,-36 -24,-16", "6,-54 16,-36 14,-18", "-38,-30 -42,-14 -36,-4", "34,-34 40,-18 34,-6"])
            Line(c, fold, 2.2f, InkC.A(.45f), .1f, .5f);
        Shape(c, "-14,-56! -26,-72 -12,-70 -2,-78 8,-70 24,-74 12,-56! 0,-52", Mix(Hex("#C7A878"), Cream, .3f), 2.4f);
        Line(c, "-16,-57 0,-52 14,-57", 5.4f, Red, .05f, .05f);
        foreach (var (x, y, turn) in ((float, float, float)[])[(52, 4, -8), (68, 8, 14)])
            At(c, x, y, 1, () =>
            {
                Shape(c, "-11,-9! -8,0 8,0 11,-9! 5,-6 -5,-6", Hex("#D5DBDC"), 1.8f);
                Oval(c, 0, -7, 4.4f, 2.6f, Hex("#F3F6F6"));
            }, 1, turn);
        foreach (string sound in (string[])["-56,-48 -66,-54", "-60,-34 -72,-35", "54,-48 64,-54", "58,-34 70,-35"])
            Line(c, sound, 3, Cream, .1f, .5f);
    }
}
