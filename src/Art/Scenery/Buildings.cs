namespace Songfeng.Art.Scenery;

/// <summary>Houses from the front; (0, 0) is the middle of the base.</summary>
public static class Buildings
{
    /// <summary>What is green in spring and in summer turns in autumn, and is dry in the snow.</summary>
    public static SKColor Grown(this SKCanvas c, string green) => c.HasSnowed ? Hex("#9C8A66") : c.Turned(Hex(green));

    /// <summary>Slopes and leaves on which snow stays lying.</summary>
    public static SKColor Meadow(this SKCanvas c, string green) => c.HasSnowed ? Hex("#EDEBE2") : c.Turned(Hex(green));

    /// <summary>Earth and sand that people walk on: snow is trodden into it.</summary>
    public static SKColor Worn(this SKCanvas c, string earth) => c.HasSnowed ? Mix(Hex(earth), Hex("#F4F3EC"), .66f) : Hex(earth);

    /// <summary>Roofs and trees that are painted meanwhile carry snow, or none.</summary>
    public static void InSnow(this SKCanvas c, Action paint, bool hasFallen = true) => c.Tell(c.Told with { HasSnowed = hasFallen }, paint);

    /// <summary>Along the upper edge of whatever else stands in the open.</summary>
    public static void SnowAlong(SKCanvas c, string points, float width)
    {
        if (c.HasSnowed)
            Line(c, points, width, Hex("#FBFAF4"), .3f, .3f);
    }

    /// <summary>So much of its height looks out where one knows a town by its roofs.</summary>
    public const float BareInTown = .26f;

    /// <summary>A thick white blanket over a roof; a strip of tiles above the eaves looks out, here narrower and there wider.</summary>
    public static void SnowOn(SKCanvas c, float w, float y, float h, float eaves, float top, float lift, int seed)
    {
        const int Bends = 13;
        float bare = c.Told.Manner.Tile is null ? .04f : BareInTown;
        string ragged = string.Concat(Enumerable.Range(0, Bends + 1).Select(i =>
            i * 2f / Bends - 1 is var t ? P($"{eaves * .9f * t},{y - 2 - lift * t * t * t * t - h * (bare + .11f * Hash(seed + i * 3))} ") : ""));
        using var blanket = Sp(P($"{-top - 7},{y - h - 7}! {-w * .43f},{y - h * .45f} {-eaves * .97f},{y - lift - 1}! ") + ragged
            + P($"{eaves * .97f},{y - lift - 1}! {w * .43f},{y - h * .45f} {top + 7},")
            + P($"{y - h - 7}! {top * .5f},{y - h - 7} 0,{y - h - 5} {-top * .5f},{y - h - 7}"), closed: true);
        Fill(c, blanket, Hex("#FBFAF4"));
        c.Save();
        c.ClipPath(blanket, SKClipOperation.Intersect, antialias: true);
        using (var shade = Gradient(0, y - h - 6, 0, y, Hex("#FFFFFF").A(0), Hex("#8FA6B8").A(.62f)))
        using (var paint = new SKPaint { Shader = shade })
            c.DrawPath(blanket, paint);
        c.Restore();
        Outline(c, blanket, 2, InkC.A(.75f), seed, .6f);
    }

    /// <summary>As people build there.</summary>
    /// <param name="tile">Where they have no colour of their own.</param>
    public static void Roof(SKCanvas c, float w, float y, float h, SKColor tile, int seed = 1, bool ridge = true)
    {
        var manner = c.Told.Manner;
        if (manner.Roof is { } form)
            form(c, w, y, h, manner.Tile ?? tile, seed);
        else
            Tiles(c, w, y, h, manner.Tile ?? tile, seed, ridge);
    }

    /// <summary>The usual one.</summary>
    public static void Tiles(SKCanvas c, float w, float y, float h, SKColor tile, int seed = 1, bool ridge = true)
    {
        float eaves = w / 2 + w * .12f, top = w * .34f, lift = w * .05f + 4;
        using var roof = Sp(
            $"{-eaves},{y - lift}! {-w * .36f},{y + 2} 0,{y + 4} {w * .36f},{y + 2} {eaves},{y - lift}! {w * .44f},{y - h * .42f} "
            + $"{top},{y - h}! 0,{y - h + 3} {-top},{y - h}! {-w * .44f},{y - h * .42f}", closed: true);
        Wash(c, roof, tile, .45f, 6, .3f, seed);
        c.Save();
        c.ClipPath(roof, SKClipOperation.Intersect, antialias: true);
        int rows = (int)(w / 8);
        for (int i = 0; i <= rows; i++)
        {
            float t = i / (float)rows * 2 - 1;
            Line(c, [top * t, y - h, w * .42f * t, y - h * .4f, eaves * t, y + 4], 1.7f, InkC.A(.55f), 0, 0, i, .2f);
        }
        using (var light = Gradient(0, y - h, 0, y + 4, SKColors.White.A(.22f), SKColors.Black.A(.18f)))
        using (var paint = new SKPaint { Shader = light })
            c.DrawPath(roof, paint);
        c.Restore();
        Outline(c, roof, 2.6f, InkC, seed, .5f);
        Line(c, [-eaves, y - lift, -w * .36f, y + 2, 0, y + 4, w * .36f, y + 2, eaves, y - lift], 4.2f, InkC, .1f, .1f);
        if (c.HasSnowed)
        {
            SnowOn(c, w, y, h, eaves, top, lift, seed);
            return;
        }
        if (!ridge)
            return;
        Line(c, [-top - 5, y - h - 5, -top * .8f, y - h, 0, y - h + 2, top * .8f, y - h, top + 5, y - h - 5], 6, InkC, .05f, .05f);
        Line(c, [-top * .8f, y - h - 1, 0, y - h + 1, top * .8f, y - h - 1], 1.6f, Hex("#9AA2A2"), .05f, .05f);
    }

    /// <summary>A washed rectangle with a brushed edge: walls, steps, tables, boards.</summary>
    public static void Box(SKCanvas c, float x0, float y0, float x1, float y1, SKColor col, float line = 2)
    {
        using var p = RectPath(new(x0, y0, x1, y1));
        Wash(c, p, col, .3f, 5, .3f);
        if (line > 0)
            Outline(c, p, line, InkC.A(.9f), (int)x0, .4f);
    }

    /// <param name="bays">Doors and windows side by side; the door is in the middle.</param>
    /// <param name="sign">Gold characters on a board under the eaves.</param>
    public static void Hall(
        SKCanvas c, float w, float h, int bays, SKColor? pillar = null, SKColor? tile = null, string? sign = null, bool steps = true,
        bool open = true)
    {
        var wood = c.Told.Manner.Wood ?? pillar ?? Wood;
        float ground = 0;
        if (steps)
        {
            Box(c, -w / 2 - 8, -9, w / 2 + 8, 0, Stone);
            Box(c, -16, -5, 16, 4, Mix(Stone, SKColors.White, .25f), 1.6f);
            ground = -9;
        }
        Box(c, -w / 2, ground - h, w / 2, ground, c.Told.Manner.Wall ?? Wall);
        float bay = w / bays, gap = bay * .16f;
        for (int i = 0; i < bays; i++)
        {
            float left = -w / 2 + bay * i + gap, right = left + bay - 2 * gap;
            bool door = i == bays / 2;
            if (door && open)
                Box(c, left, ground - h * .78f, right, ground, Hex("#3B2D25"), 1.8f);
            else
                Lattice(c, left, right, ground, h, door, wood);
        }
        for (int i = 0; i <= bays; i++)
        {
            float x = -w / 2 + bay * i;
            Beam(c, [x, ground - h, x, ground], 6, 3.8f, wood, 0, 0);
        }
        if (open) // it stands on the ground
            HighWater.Mark(c, -w / 2, w / 2, h * .56f);
        using (var shade = Gradient(0, ground - h, 0, ground - h * .55f, InkC.A(.55f), InkC.A(0)))
        using (var paint = new SKPaint { Shader = shade })
            c.DrawRect(new SKRect(-w / 2, ground - h, w / 2, ground - h * .55f), paint);
        Roof(c, w, ground - h + 3, h * .95f, tile ?? RoofTile, bays);
        if (sign is not null)
        {
            float half = sign.Length * 6.5f + 4;
            Box(c, -half, ground - h - 2, half, ground - h + 15, Hex("#2F2925"), 1.6f);
            Letters.Write(c, sign, 0, ground - h + 11.5f, 13, Hex("#E8C97A"), SKTextAlign.Center, bold: true);
            Fronts.Lights.Add(c, -half + 1, ground - h - 1, half - 1, ground - h + 14, "#8E6A2C");
        }
    }

    static void Lattice(SKCanvas c, float left, float right, float ground, float h, bool door, SKColor wood)
    {
        float top = ground - h * .74f, foot = ground - h * (door ? .3f : .26f);
        Box(c, left, top, right, door ? ground : foot, Mix(wood, Hex("#E9DCC2"), .45f), 1.8f);
        Fronts.Lights.Add(c, left, top, right, foot);
        using var bar = new SKPaint { IsAntialias = true, StrokeWidth = 1.3f, Color = Mix(wood, InkC, .4f) };
        for (int q = 1; q < 4; q++)
            c.DrawLine(left + (right - left) * q / 4, top, left + (right - left) * q / 4, foot, bar);
        for (int q = 1; q < 3; q++)
            c.DrawLine(left, top + (foot - top) * q / 3, right, top + (foot - top) * q / 3, bar);
    }
}
