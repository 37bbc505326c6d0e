namespace Songfeng.Art.Fronts;

/// <summary>What is left of houses.</summary>
static class BrokenWalls
{
    const float Course = 13, Foot = 6;

    /// <summary>Rows of stones, some of them darker than others, and the plaster that has stayed on them.</summary>
    public static void Paint(SKCanvas c, string outline, string plaster)
    {
        using var wall = Sp(outline, closed: true);
        var stone = Hex("#B0A794");
        var all = wall.Bounds;
        Wash(c, wall, stone);
        c.Save();
        c.ClipPath(wall, SKClipOperation.Intersect, antialias: true);
        int rows = (int)MathF.Ceiling(all.Height / Course);
        for (int row = 0; row < rows; row++)
            for (float x = all.Left - Course * (row % 2), foot = Foot - row * Course; x < all.Right; x += Course * 2)
                if (Hash((int)x * 3 + row * 7) is > .6f and var dark)
                    Fill(c, P($"{x},{foot}! {x},{foot - Course}! {x + Course * 2},{foot - Course}! {x + Course * 2},{foot}!"),
                        Mix(stone, dark > .8f ? Hex("#7F8A78") : Hex("#6E6252"), .34f));
        RoofForms.Courses(c, all.Left - Course * (rows % 2 == 0 ? 2 : 1), all.Right, Foot - rows * Course, Foot, Course, stone);
        Fill(c, plaster, Mix(Scenery.Pigments.Wall, stone, .2f));
        Line(c, plaster, 1.8f, InkC.A(.5f), 0, 0);
        c.Restore();
        Outline(c, wall, 2.2f, InkC);
        for (int i = 0; i < all.Width / 16; i++)
            Line(c, [all.Left + i * 16, Foot + 3, all.Left + i * 16 + 5 * Hash(i) - 2, Foot - 6 - 9 * Hash(i + 3)], 3, c.Grown("#6B8A4E"), 0, .6f, i);
    }
}
