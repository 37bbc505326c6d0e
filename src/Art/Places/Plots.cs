namespace Songfeng.Art.Places;

/// <summary>
/// A field seen from its edge, "plot_" and the thing that is harvested, then how far it is: 0 sown, 1 sprouting, 2 and 3
/// growing, 4 ripe. "plot_bare" has nothing in it.
/// </summary>
static class Plots
{
    public const float Width = 260, Height = 130;

    enum Form { Grain, Rosette, Bush, Vine, Pond }

    static readonly SKColor soil = Hex("#B08A58"), water = Hex("#9DBDBB"), young = Hex("#8FB25A"), straw = Hex("#D9AE4C");

    /// <summary>How it grows, its leaves, and what hangs on it when ripe: the name of an icon, or only a colour.</summary>
    static readonly Dictionary<string, (Form Form, string Leaf, string Fruit)> crops = new()
    {
        ["flour"] = (Form.Grain, "#7E9A4A", "#D9AE4C"), ["rice"] = (Form.Grain, "#6F9A4E", "#E0C264"), ["ramie"] = (Form.Grain, "#5F8A48", "#8FA860"),
        ["greens"] = (Form.Rosette, "#6C9C48", "cabbage"), ["radish"] = (Form.Rosette, "#5E8F45", "radish"), ["herb"] = (Form.Rosette, "#5C8A58", "#7FA56A"),
        ["mint"] = (Form.Rosette, "#4F9468", "#7DB58C"),
        ["beans"] = (Form.Bush, "#6B9748", "#A9C06A"), ["eggplant"] = (Form.Bush, "#5F8A4C", "#6A4A80"), ["cotton"] = (Form.Bush, "#6F8F52", "#FBF7EC"),
        ["chrysanthemum"] = (Form.Bush, "#62884E", "#E2B23C"), ["goji"] = (Form.Bush, "#6B9150", "#C8402C"), ["tea-leaf"] = (Form.Bush, "#48764A", "#A9C878"),
        ["pumpkin"] = (Form.Vine, "#5C8C46", "pumpkin"), ["lotus-root"] = (Form.Pond, "#5E9468", "#E39AA2"),
    };

    public static PictureTable Pictures { get; } = All();

    static PictureTable All()
    {
        var t = new PictureTable();
        t.Add("plot_bare", Width, Height, c => Bed(c, soil), 8);
        foreach (var (name, crop) in crops)
            for (int stage = 0; stage < 5; stage++)
            {
                int grown = stage;
                t.Add($"plot_{name}_{stage}", Width, Height, c => Grow(c, crop.Form, Hex(crop.Leaf), crop.Fruit, grown), 8);
            }
        return t;
    }

    static void Bed(SKCanvas c, SKColor colour)
    {
        Shape(c, "26,44! 234,42! 256,122! 4,124!", colour, 2.8f);
        if (colour == water)
            for (int i = 0; i < 6; i++)
                Line(c, [30 + i * 34, 60 + i % 3 * 22, 60 + i * 34, 61 + i % 3 * 22], 2, Cream.A(.7f), .4f, .4f, i);
        else
            for (int row = 0; row < 4; row++)
            {
                float y = 58 + row * row * 2.4f + row * 13, side = 24 - row * 6;
                Line(c, [side, y, 130, y + 1, Width - side, y - 1], 4 + row, Hex("#8A6840").A(.55f), .1f, .1f, row);
            }
    }

    static void Grow(SKCanvas c, Form form, SKColor leaf, string fruit, int stage)
    {
        Bed(c, form == Form.Pond ? water : soil);
        for (int row = 0; row < 3; row++)
        {
            int count = form is Form.Vine or Form.Pond ? 4 + row % 2 : form == Form.Grain && stage > 1 ? 13 : 7;
            float near = .62f + row * .19f, side = 34 - row * 9, y = 60 + row * 24 + row * row * 3;
            for (int i = 0; i < count; i++)
            {
                int seed = row * 20 + i;
                float x = side + (i + .5f + (Hash(seed) - .5f) * .3f) * (Width - side * 2) / count;
                At(c, x, y + Hash(seed + 3) * 3, near, () => Plant(c, form, leaf, fruit, stage, seed));
            }
        }
    }

    static void Plant(SKCanvas c, Form form, SKColor leaf, string fruit, int stage, int seed)
    {
        bool ripe = stage == 4;
        if (stage == 0)
        {
            Oval(c, 0, 0, 5, 3, Hex("#6E5232"));
            Oval(c, -1, -1, 2, 1.6f, Hex("#E4D2A2"));
            return;
        }
        if (stage == 1 && form != Form.Pond)
        {
            Line(c, [0, 2, 0, -7], 2.4f, young, 0, .2f);
            Line(c, [0, -6, -8, -12], 4, young, .3f, .5f);
            Line(c, [0, -6, 8, -13], 4, young, .3f, .5f);
            return;
        }
        float tall = stage * .25f, sway = (Hash(seed + 7) - .5f) * 8;
        switch (form)
        {
            case Form.Grain:
                var stalk = ripe ? Mix(leaf, straw, .75f) : leaf;
                float top = -18 - 34 * tall;
                Line(c, [0, 2, sway * .3f, top * .6f, sway, top], 2.8f, stalk, 0, .3f, seed);
                Line(c, [0, top * .35f, -9, top * .6f], 2.6f, stalk, .2f, .6f, seed);
                Line(c, [0, top * .45f, 9, top * .75f], 2.6f, stalk, .2f, .6f, seed);
                if (stage > 2)
                    Line(c, [sway, top + 2, sway * 1.6f, top - 8, sway * 2.2f + 3, top - 13], 7,
                        ripe ? Hex(fruit) : Mix(leaf, Hex(fruit), .4f), .25f, .5f, seed);
                break;
            case Form.Rosette:
                float reach = 12 + 16 * tall;
                for (int i = -2; i < 3; i++)
                    Line(c, [0, 2, i * reach * .3f, -reach * .7f, i * reach * .46f, -reach + i * i * 2.6f], 7 + 3 * tall,
                        i % 2 == 0 ? leaf : Mix(leaf, Cream, .2f), .2f, .35f, seed + i);
                if (ripe && !fruit.StartsWith('#'))
                    Item(c, fruit, 0, 10, 40);
                else if (ripe)
                    for (int i = 0; i < 3; i++)
                        Spot(c, -8 + i * 8, -reach - 1 + i % 2 * 5, 3.4f, Hex(fruit));
                break;
            case Form.Bush:
                float high = 14 + 26 * tall;
                Line(c, [0, 3, sway * .3f, -high], 3, Hex("#7A6A3E"), 0, .3f, seed);
                for (int i = 0; i < 3 + stage; i++)
                    Oval(c, (i % 3 - 1) * 9 + sway * .3f, -high * .4f - i / 3 * high * .36f, 9, 6.5f, i % 2 == 0 ? leaf : Mix(leaf, Cream, .18f));
                if (stage > 2)
                    for (int i = 0; i < (ripe ? 5 : 2); i++)
                        Spot(c, (i % 3 - 1) * 10 + 2, -high * .3f - i * high * .16f, ripe ? 5 : 3.4f, Hex(fruit));
                break;
            case Form.Vine:
                for (int i = 0; i < 2 + stage; i++)
                    Oval(c, (i - 2) * 11 + sway, -4 - i % 2 * 8, 10, 7, i % 2 == 0 ? leaf : Mix(leaf, Cream, .2f));
                if (stage == 3)
                    Spot(c, sway, -8, 5, straw);
                if (ripe && seed % 2 == 0)
                    Item(c, fruit, sway, 8, 42);
                break;
            default:
                for (int i = 0; i < stage; i++)
                    Oval(c, (i % 2 * 2 - 1) * 10 * (i / 2 + .6f), i * 3 - 4, 13, 5.5f, i % 2 == 0 ? leaf : Mix(leaf, Cream, .2f));
                if (stage > 2 && seed % 2 == 0)
                {
                    Line(c, [0, 0, 1, -22], 2.4f, leaf, 0, .2f, seed);
                    for (int i = -1; i < 2; i++)
                        Line(c, [0, -18, i * 7, -30 - (i == 0 ? 4 : 0)], 8, Hex(fruit), .3f, .5f, seed + i);
                }
                break;
        }
    }
}
