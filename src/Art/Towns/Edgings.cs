using Songfeng.Art.Scenery;

namespace Songfeng.Art.Towns;

/// <summary>What keeps people on the road. None is higher than a knee or two, so that whoever stands before it is still seen.</summary>
static partial class Edgings
{
    /// <summary>White or coloured as the houses, with tiles on top.</summary>
    public static void Wall(SKCanvas c, float left, float right, float y)
    {
        var manner = c.Told.Manner;
        Box(c, left, y - 22, right, y, manner.Wall ?? Pigments.Wall, 2);
        Crest(c, left - 4, right + 4, y - 21, manner.Tile ?? RoofTile);
    }

    /// <summary>Rough blocks, as they came out of the ground.</summary>
    public static void Stones(SKCanvas c, float left, float right, float y)
    {
        for (float x = left + 11; x < right - 4; x += 21)
            Rock(c, x, y + 3 * Hash((int)x + 400), .34f + .14f * Hash((int)x + 300), (int)x + 400);
    }

    public static void Rails(SKCanvas c, float left, float right, float y)
    {
        var wood = c.Told.Manner.Wood ?? Wood;
        foreach (float rail in (float[])[-13, -26])
            Beam(c, left, y + rail, right, y + rail + 1, 5, wood);
        for (float x = left + 6; x < right; x += 36)
            Beam(c, x, y + 3, x, y - 34, 7, wood);
    }

    /// <summary>Canes that cross each other.</summary>
    public static void Canes(SKCanvas c, float left, float right, float y)
    {
        var cane = c.HasSnowed ? Hex("#A79F74") : Hex("#7F9458");
        for (float x = left; x < right - 8; x += 13)
            foreach (int lean in (int[])[0, 1])
                Line(c, [x + lean * 16, y + 2, x + 16 - lean * 16, y - 28], 3.6f, Mix(cane, InkC, .1f + .2f * lean), 0, 0, (int)x + 300);
        Line(c, [left, y - 15, right, y - 15], 4, Mix(cane, InkC, .3f), 0, 0);
    }

    /// <summary>Posts of old ships with a rope from one to the other.</summary>
    public static void Rope(SKCanvas c, float left, float right, float y)
    {
        var wood = c.Told.Manner.Wood ?? Wood;
        float pitch = (right - left) / MathF.Max(1, MathF.Round((right - left) / 46));
        for (float x = left; x < right - 4; x += pitch)
            Line(c, [x, y - 23, x + pitch / 2, y - 11, x + pitch, y - 23], 3.4f, Hex("#A58A5C"), 0, 0);
        for (float x = left; x < right + 4; x += pitch)
            Beam(c, x, y + 3, x, y - 28, 8, wood);
    }

    /// <summary>Grass and whatever flowers by itself.</summary>
    public static void Verge(SKCanvas c, float left, float right, float y)
    {
        for (float x = left; x < right; x += 9)
        {
            int i = (int)x + 300;
            Line(c, [x, y + 2, x + 2, y - 10, x + 12 * (Hash(i) - .5f), y - 17 - 12 * Hash(i + 2)], 3.6f,
                Mix(c.Grown("#7E9A4E"), InkC, .25f * Hash(i + 4)), 0, .6f, i);
            if (i % 4 == 0 && !c.HasSnowed)
                Spot(c, x + 3, y - 21, 2.8f, c.Told.Manner.Trim);
        }
    }

    /// <summary>Tiles that lie across the top of a wall.</summary>
    static void Crest(SKCanvas c, float left, float right, float y, SKColor tile)
    {
        Shape(c, P($"{left},{y + 2}! {left + 6},{y - 8}! {right - 6},{y - 8}! {right},{y + 2}!"), tile, 2);
        for (float x = left + 9; x < right - 4; x += 11)
            Line(c, [x, y - 7, x - 1, y + 1], 1.6f, InkC.A(.6f), 0, 0);
        SnowAlong(c, P($"{left + 3},{y - 7} {(left + right) / 2},{y - 9} {right - 3},{y - 7}"), 8);
    }
}
