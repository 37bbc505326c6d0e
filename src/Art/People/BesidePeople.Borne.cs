namespace Songfeng.Art.People;

/// <summary>What small things lie on, hang from or stick to: "beside_", how, how many there are, and which, as in "beside_laid-2-book+coins".</summary>
static partial class BesidePeople
{
    /// <summary>So many at most.</summary>
    const int Most = 8;

    /// <summary>So much room for each thing, and beside the first and the last.</summary>
    const float Each = 54, Ends = 34;

    /// <summary>What is drawn for half its width, and at which height the things have their feet, at 0, their middle or, at 1, their top.</summary>
    static readonly (string Name, float Height, Action<SKCanvas, float> Draw, float Level, float At)[] bearing =
    [
        ("laid", 128, Table, OnTable, 0), ("seated", 90, Stool, -36, 0),
        ("hung", 172, Pole, -116, 1), ("posted", 148, Wall, -74, .5f), ("pinned", 148, Screen, -74, .5f),
        ("perched", 168, Posts, -127, .5f), ("strung", 172, Strings, -112, 1),
    ];

    /// <summary>What would balance on its handle, turned so far that it lies.</summary>
    static readonly Dictionary<string, float> lying = new()
    {
        ["ladle"] = 52, ["mallet"] = 50, ["brush"] = 56, ["silk"] = 14, ["herb"] = 78, ["scallions"] = 40,
    };

    /// <summary>What hangs down below a brim is under it on the ground; so much of the thing is that.</summary>
    static readonly Dictionary<string, float> strapped = new() { ["bamboohat"] = .2f };

    /// <summary>What hangs by one end.</summary>
    static readonly Dictionary<string, float> hanging = new() { ["fish"] = 90 };

    /// <summary>What lies flat on a table, too, and is seen from above.</summary>
    static readonly string[] flat = ["abacus", "book", "coin", "coins", "eight", "go", "letter", "note", "openledger", "page", "paper", "paperrobe", "redpaper",
        "scissors"];

    static void AddBearing(PictureTable t)
    {
        foreach (var (name, height, draw, level, at) in bearing)
            for (int count = 1; count <= Most; count++)
            {
                float width = count * Each + 2 * Ends;
                AddWritten(t, $"{name}-{count}", width, height, (c, things) =>
                {
                    if (draw != Strings)
                        Shadow(c, width / 2 - 12);
                    draw(c, width / 2 - 12);
                    foreach (var (i, thing) in things.Split('+').Index())
                        At(c, Ends + (i + .5f) * Each - width / 2, level, 1, () =>
                        {
                            if (at == 0)
                                LayDown(c, thing);
                            else
                                Bear(c, thing, at * TrueSizes.Of(thing));
                        });
                }, "ricebowl");
            }
        AddWritten(t, "dropped-1", 120, 56, static (c, thing) =>
        {
            float size = TrueSizes.Of(thing);
            Oval(c, 1, 2, size * .55f, size * .2f, InkC.A(.24f), 4);
            LieFlat(c, thing, size);
        }, "letter");
        AddWritten(t, "stood-1", 84, 84, static (c, thing) =>
        {
            float size = TrueSizes.Of(thing);
            Shadow(c, size * .4f);
            c.ClipRect(new(-84, -84, 84, 3));
            Small(c, thing, 0, 2 + size * strapped.GetValueOrDefault(thing));
        }, "ricebowl");
    }

    /// <param name="foot">Where its lower edge is.</param>
    static void Bear(SKCanvas c, string thing, float foot)
    {
        float size = TrueSizes.Of(thing);
        At(c, 0, foot - size / 2, 1, () => Item(c, thing, 0, size / 2, size), 1, hanging.GetValueOrDefault(thing));
    }

    /// <summary>Neither paper nor a blade stands on its edge.</summary>
    static void LieFlat(SKCanvas c, string thing, float size)
    {
        c.Scale(1, .5f);
        c.RotateDegrees(32); // most tools are painted aslant, so they lie at full length
        Item(c, thing, 0, size / 2, size);
    }

    static void LayDown(SKCanvas c, string thing)
    {
        float size = TrueSizes.Of(thing);
        if (lying.TryGetValue(thing, out float turn))
            At(c, 0, -size * .2f, 1, () => Item(c, thing, 0, size / 2, size), 1, turn);
        else if (flat.Contains(thing.Split('-', '_')[0]))
        {
            c.Scale(1, .5f);
            Item(c, thing, 0, 0, size * 1.2f);
        }
        else
            Small(c, thing, 0, 0);
    }

    /// <summary>As large as it is, down on this line.</summary>
    static void Small(SKCanvas c, string thing, float x, float y) => Row(c, x, y, TrueSizes.Of(thing), 0, thing);

    /// <summary>Whoever has left it there will want to sit down again.</summary>
    static void Stool(SKCanvas c, float half)
    {
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * (half - 8), 1, side * (half - 14), -34, 7, Wood);
        Box(c, 6 - half, -40, half - 6, -32, Mix(Wood, Straw, .35f), 2.4f);
    }

    /// <summary>A bamboo on two posts, and strings down to the things.</summary>
    static void Pole(SKCanvas c, float half)
    {
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * (half - 8), 2, side * (half - 10), -142, 8, Wood);
        for (float x = Each / 2 + Ends - half - 12; x < half; x += Each)
            Line(c, [x, -136, x + 1, -108], 2.4f, InkC, 0, 0);
        Beam(c, -half - 4, -136, half + 4, -139, 8, Hex("#A9B06A"));
    }

    /// <summary>Only strings: the beam above is that of a gate.</summary>
    static void Strings(SKCanvas c, float half)
    {
        for (float x = Each / 2 + Ends - half - 12; x < half; x += Each)
            Line(c, [x, -152, x, -106], 2.4f, InkC, 0, 0);
    }

    /// <summary>One for each thing, which sits on top of it: hats do so best.</summary>
    static void Posts(SKCanvas c, float half)
    {
        for (float x = Each / 2 + Ends - half - 12; x < half; x += Each)
        {
            Beam(c, x, 2, x, -127, 9, Mix(Wood, Straw, .55f));
            Shape(c, P($"{x - 15},4! {x - 12},-11! {x + 12},-11! {x + 15},4!"), Hex("#A9A598"), 2.2f);
        }
    }

    /// <summary>What stands in a room instead of a wall.</summary>
    static void Screen(SKCanvas c, float half)
    {
        foreach (int side in (int[])[-1, 1])
        {
            Beam(c, side * (half - 4), 1, side * (half - 4), -120, 8, Wood);
            Beam(c, side * (half - 4) - 11, 2, side * (half - 4) + 11, 2, 7, Wood);
        }
        Box(c, 4 - half, -118, half - 4, -20, Hex("#F3E9D0"), 2.4f);
        foreach (float y in (float[])[-120, -20])
            Beam(c, -half, y, half, y, 8, Wood);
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
