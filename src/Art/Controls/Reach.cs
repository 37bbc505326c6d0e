namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>
/// How far a martial move goes and whom it hits, on a few cells of the battlefield: "reach_" with nearest, farthest, shape
/// (0 a cell, 1 line, 2 circle, 3 ring, 4 fan) and size, as in "reach_1-1-0-0". One for friends ends in "-1".
/// </summary>
sealed class Reach : IPictureFamily
{
    const float Width = 208, Height = 112, Cell = 14.4f, Squeeze = .77f;

    public IEnumerable<string> Names => ["reach_1-1-0-0", "reach_1-4-0-0", "reach_0-0-2-1", "reach_1-1-1-3", "reach_1-1-4-2", "reach_1-1-0-0-1"];

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(Width, Height, 2);

    public void Paint(SKCanvas c, string name, float width, float height)
    {
        var n = Parse(name)!;
        int near = n[0];
        int far = n[1];
        int shape = n[2];
        int size = n[3];
        bool helps = n is [_, _, _, _, 1];
        c.Scale(width / Width, height / Height);
        var aim = (Q: shape is 1 or 4 ? near : Math.Min(far, 5), R: 0); // what goes on from there needs the room behind
        foreach (int row in (int[])[-2, -1, 0, 1, 2])
            for (int column = -2; column < 7; column++)
            {
                var cell = (Q: column - (row - (row & 1)) / 2, R: row);
                int away = Distance(cell, default);
                bool hit = Hits(cell, aim, shape, size), inReach = away >= near && away <= far;
                float x = 50 + Cell * 1.732f * (cell.Q + cell.R * .5f), y = Height / 2 + Cell * 1.5f * Squeeze * cell.R;
                if (x < Cell || x > Width - Cell)
                    continue;
                using var hexagon = Hexagon(x, y);
                Fill(c, hexagon, hit ? (helps ? Malachite : Cinnabar).A(.62f) : inReach ? Hex("#4F9A86").A(.34f) : Paper.A(.5f));
                Outline(c, hexagon, 1.5f, hit ? Black.A(.8f) : Rule, column * 5 + row + 20, .4f);
            }
        Spot(c, 50, Height / 2, 7.6f, Black);
        Spot(c, 50, Height / 2, 5.4f, Teal);
    }

    static bool Hits((int Q, int R) cell, (int Q, int R) aim, int shape, int size)
    {
        var from = (Q: cell.Q - aim.Q, R: cell.R - aim.R);
        int away = Distance(from, default);
        return shape switch
        {
            1 => from.R == 0 && from.Q >= 1 && from.Q <= size,
            2 => away <= size,
            3 => away == size,
            4 when size == 1 => from is (1, -1) or (1, 0) or (0, 1),
            4 => away >= 1 && away <= size && from.R <= 0 && from.Q >= -from.R,
            _ => away == 0,
        };
    }

    static int Distance((int Q, int R) a, (int Q, int R) b) =>
        (Math.Abs(a.Q - b.Q) + Math.Abs(a.R - b.R) + Math.Abs(a.Q + a.R - b.Q - b.R)) / 2;

    static SKPath Hexagon(float x, float y)
    {
        Span<SKPoint> corners = stackalloc SKPoint[6];
        for (int i = 0; i < 6; i++)
            corners[i] = new(x + (Cell - .8f) * MathF.Sin(i * MathF.PI / 3), y - (Cell - .8f) * MathF.Cos(i * MathF.PI / 3) * Squeeze);
        return Poly(corners, closed: true);
    }

    static int[]? Parse(string name)
    {
        var words = name.Split('_') is [_, var numbers] ? numbers.Split('-') : [];
        var n = new int[words.Length];
        for (int i = 0; i < n.Length; i++)
            if (!int.TryParse(words[i], out n[i]) || n[i] is < 0 or > 20)
                return null;
        return n.Length is 4 or 5 ? n : null;
    }
}
