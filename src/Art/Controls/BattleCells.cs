namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>
/// What people fight on: "cell_board" is the whole of it, nine rows of 17 and 16 cells in turn; the others lie over one cell.
/// A cell is 88 wide, rows stand 58 apart. "cell_seal_0" and "1" carry the first character of a name, by the side on which he fights.
/// </summary>
static class BattleCells
{
    const float Step = 88, Row = 58, HalfWidth = Step / 2, HalfHeight = Row * 2 / 3, Bleed = 4, Disc = 28;
    const int Rows = 9, InRow = 17;

    static readonly SKColor jade = Hex("#4F9A86"), strike = Hex("#C9472F"), gold = Hex("#D9A441");

    public static PictureTable Pictures { get; } = new()
    {
        { "cell_board", Step * InRow, Row * (Rows - 1) + 2 * HalfHeight, Board, Bleed },
        { "cell_reach", Step, 2 * HalfHeight, c => Cell(c, jade.A(.3f), jade.A(.75f), 2), Bleed },
        { "cell_aim", Step, 2 * HalfHeight, c => Cell(c, Hex("#E0B456").A(.26f), Hex("#A8762A").A(.75f), 2), Bleed },
        { "cell_strike", Step, 2 * HalfHeight, c => Cell(c, strike.A(.42f), Hex("#7D2A1D").A(.9f), 2.6f), Bleed },
        { "cell_help", Step, 2 * HalfHeight, c => Cell(c, Malachite.A(.42f), Hex("#2C5238").A(.9f), 2.6f), Bleed },
        { "cell_acting", Step, 2 * HalfHeight, c => Cell(c, gold.A(.24f), gold, 5), Bleed },
        { "cell_target", Step, 2 * HalfHeight, c => Cell(c, strike.A(.2f), Cinnabar, 6), Bleed },
        { "cell_wait", 60, 60, c => Spot(c, 30, 30, 30, Black.A(.82f)), Bleed },
        { "cell_seal_0", Disc, Disc, c => Seal(c, Teal), Bleed },
        { "cell_seal_1", Disc, Disc, c => Seal(c, Cinnabar), Bleed },
    };

    static void Board(SKCanvas c)
    {
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < InRow - row % 2; column++)
            {
                using var cell = Hexagon(HalfWidth + Step * column + HalfWidth * (row % 2), HalfHeight + Row * row);
                Fill(c, cell, PaperLight.A(.2f));
                Outline(c, cell, 1.5f, Hex("#6E5F42").A(.42f), row * InRow + column, .5f);
            }
    }

    static void Cell(SKCanvas c, SKColor inside, SKColor rim, float width)
    {
        using var cell = Hexagon(HalfWidth, HalfHeight);
        Fill(c, cell, inside);
        Outline(c, cell, width, rim, 7, .4f);
    }

    static void Seal(SKCanvas c, SKColor colour)
    {
        Spot(c, Disc / 2, Disc / 2, Disc / 2, Black);
        Spot(c, Disc / 2, Disc / 2, Disc / 2 - 2, colour);
    }

    static SKPath Hexagon(float x, float y)
    {
        const float Inside = .955f; // neighbours don't touch
        Span<SKPoint> corners = stackalloc SKPoint[6];
        for (int i = 0; i < 6; i++)
            corners[i] = new(x + HalfWidth * Inside / .8660254f * MathF.Sin(i * MathF.PI / 3), y - HalfHeight * Inside * MathF.Cos(i * MathF.PI / 3));
        return Poly(corners, closed: true);
    }
}
