namespace Songfeng.Art.People;

/// <summary>What small things lie on, hang from or stick to: "beside_", how, how many there are, and which, as in "beside_laid-2-book+coins".</summary>
static partial class BesidePeople
{
    /// <summary>So many at most.</summary>
    const int Most = 6;

    /// <summary>So much room for each thing, and beside the first and the last.</summary>
    const float Each = 54, Ends = 34;

    /// <summary>What is drawn for half its width, and where and how large the things are.</summary>
    static readonly (string Name, float Height, Action<SKCanvas, float> Draw, float Foot, float Size)[] bearing =
        [("laid", 94, Table, -42, 46), ("hung", 172, Pole, -62, 54), ("posted", 148, Wall, -58, 46)];

    /// <summary>What would balance on its handle, turned so far that it lies.</summary>
    static readonly Dictionary<string, float> lying = new() { ["ladle"] = 52, ["mallet"] = 50, ["brush"] = 56 };

    static void AddBearing(PictureTable t)
    {
        foreach (var (name, height, draw, foot, size) in bearing)
            for (int count = 1; count <= Most; count++)
            {
                float width = count * Each + 2 * Ends;
                t.AddWritten($"beside_{name}-{count}", width, height, (c, things) =>
                {
                    c.Translate(width / 2, height - Below);
                    Shadow(c, width / 2 - 12);
                    draw(c, width / 2 - 12);
                    foreach (var (i, thing) in things.Split('+').Index())
                        At(c, Ends + (i + .5f) * Each - width / 2, foot, 1, () =>
                        {
                            if (name == "laid" && lying.TryGetValue(thing, out float turn))
                                At(c, 0, -size * .2f, 1, () => Item(c, thing, 0, size / 2, size), 1, turn);
                            else
                                Item(c, thing, 0, 0, size);
                        });
                }, "ricebowl", bleed: 12, longest: int.MaxValue);
            }
    }

    static void Table(SKCanvas c, float half)
    {
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * (half - 12), 1, side * (half - 14), -38, 8, Wood);
        Box(c, -half, -46, half, -36, plank, 2.6f);
    }

    /// <summary>A bamboo on two posts, and strings down to the things.</summary>
    static void Pole(SKCanvas c, float half)
    {
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * (half - 8), 2, side * (half - 10), -142, 8, Wood);
        for (float x = Each / 2 + Ends - half - 12; x < half; x += Each)
            Line(c, [x, -136, x + 1, -97], 2.4f, InkC, 0, 0);
        Beam(c, -half - 4, -136, half + 4, -139, 8, Hex("#A9B06A"));
    }

    /// <summary>A piece of the wall around a yard.</summary>
    static void Wall(SKCanvas c, float half)
    {
        Box(c, -half, -112, half, 1, Hex("#EDE6D6"), 2.8f);
        Box(c, -half, -18, half, 1, Hex("#A9A598"), 2.2f);
        Box(c, -half - 8, -126, half + 8, -110, Hex("#4E585C"), 2.8f);
        for (float x = 8 - half; x < half; x += 16)
            Line(c, [x, -124, x, -112], 2, InkC, 0, 0);
    }
}
