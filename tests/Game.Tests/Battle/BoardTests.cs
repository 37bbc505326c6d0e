/*
 * Checks the hexagonal board on which fights take place: how ways are measured and turned, which
 * cells exist and who borders on whom, what area a move covers, and how paths and reachable cells
 * are found. Tests that need occupied cells write into the cells of grid, and xUnit builds a new
 * instance for each case, so nobody placed in one case stands in the way in another. Cast areas
 * and path finding are static: the first work on ways alone, the second on the cells handed in and
 * their neighbours.
 */
namespace Songfeng.Game.Tests.Battle;

public sealed class BoardTests
{
    readonly BattleGrid grid = new();

    /// <summary>
    /// The length is the greatest of |q|, |r| and |q + r|: 1,1 is two steps because the sum is 2,
    /// while 2,-1 is also two although the sum is 1. A way of no length still has to name a
    /// direction, and that is LeftDown.
    /// </summary>
    [Theory]
    [InlineData(2, -1, 2, BattleGridDirection.Right)]
    [InlineData(1, 1, 2, BattleGridDirection.RightUp)]
    [InlineData(-3, 3, 3, BattleGridDirection.LeftUp)]
    [InlineData(0, 0, 0, BattleGridDirection.LeftDown)]
    [InlineData(0, 2, 2, BattleGridDirection.RightUp)]
    [InlineData(1, -1, 1, BattleGridDirection.RightDown)]
    [InlineData(-1, 0, 1, BattleGridDirection.Left)]
    [InlineData(-2, -1, 3, BattleGridDirection.LeftDown)]
    public void WaysHaveALengthAndADirection(int q, int r, int length, BattleGridDirection direction) =>
        Assert.Equal((length, direction), (new HexPos(q, r).Length, new HexPos(q, r).Direction));

    [Fact]
    public void TheBoardIsNineRowsOfNeighbours()
    {
        // Rows hold 16 or 17 cells, and with 149 in all that leaves only nine rows: 5 x 17 + 4 x
        // 16.
        Assert.Equal([16, 17], grid.Cells.GroupBy(cell => cell.Position.R).Select(row => row.Count()).Distinct().Order());
        Assert.Equal(149, grid.Cells.Count);
        foreach (var cell in grid.Cells)
        {
            Assert.Same(cell, grid.GetCell(cell.Position));
            // Being neighbours has to hold both ways, or a path could be walked in one direction
            // only.
            Assert.All(cell.Neighbors, next => Assert.Contains(cell, next.Neighbors));
        }
        Assert.Equal(6, grid.GetCell(default)!.Neighbors.Length);
        // A corner of the board, where most of the six neighbours would lie outside.
        Assert.Equal(2, grid.GetCell(new(-10, 4))!.Neighbors.Length);
        Assert.Null(grid.GetCell(new(0, 5)));
        Assert.Null(grid.GetCell(new(10, 0)));
    }

    /// <summary>
    /// The area is made without a direction and each way is turned afterwards. The cells are
    /// compared as one string, so their order counts too. A line starts next to the caster and
    /// leaves his own cell out, whereas a point is just that cell.
    /// </summary>
    [Theory]
    [InlineData(BattleCastAreaType.Point, 0, BattleGridDirection.Left, "0,0")]
    [InlineData(BattleCastAreaType.Line, 3, BattleGridDirection.Left, "-1,0 -2,0 -3,0")]
    [InlineData(BattleCastAreaType.Line, 2, BattleGridDirection.RightUp, "0,1 0,2")]
    [InlineData(BattleCastAreaType.Sector, 1, BattleGridDirection.Right, "0,1 1,0 1,-1")]
    [InlineData(BattleCastAreaType.Sector, 2, BattleGridDirection.Right, "0,1 0,2 1,1 1,0 2,0")]
    [InlineData(BattleCastAreaType.Sector, 1, BattleGridDirection.RightDown, "1,0 1,-1 0,-1")]
    [InlineData(BattleCastAreaType.Ring, 1, BattleGridDirection.Right, "-1,0 -1,1 0,-1 0,1 1,-1 1,0")]
    public void MovesCoverWhatTheirShapeSays(BattleCastAreaType type, int radius, BattleGridDirection direction, string cells) =>
        Assert.Equal(cells,
            string.Join(' ', BattleGrid.GetCastArea(Move(type, radius)).Select(way => way.Turned(direction)).Select(way => $"{way.Q},{way.R}")));

    /// <summary>
    /// One in the middle, six around it and twelve around those.
    /// </summary>
    [Fact]
    public void ACircleOfTwoHasNineteenCells() => Assert.Equal(19, BattleGrid.GetCastArea(Move(BattleCastAreaType.Circle, 2)).Length);

    [Fact]
    public void WaysGoAroundWhoeverStandsThere()
    {
        var start = grid.GetCell(new(-2, 0))!;
        var end = grid.GetCell(new(2, 0))!;
        // A wall through rows -4 to 3 that leaves only row 4 open, so the straight way of four
        // steps is barred and the path has to go round the end.
        foreach (int row in (int[])[-4, -3, -2, -1, 0, 1, 2, 3])
            grid.GetCell(HexPos.FromColumn(row % 2 == 0 ? 0 : -1, row))!.BattleEntityID = 1;
        var way = new List<BattleGridCell>();

        BattleGrid.AStarNavigation(start, end, way);

        Assert.Equal(end, way[^1]);
        // The path holds the end but not the start, so the start is put in front to check the
        // first step as well.
        Assert.All(way.Prepend(start).Zip(way), step => Assert.Contains(step.Second, step.First.Neighbors));
        Assert.All(way, cell => Assert.Equal(BattleGridCell.Free, cell.BattleEntityID));

        // An end that is itself occupied can't be reached, and then the list stays empty instead
        // of leading next to it.
        end.BattleEntityID = 2;
        way.Clear();
        BattleGrid.AStarNavigation(start, end, way);
        Assert.Empty(way);
    }

    /// <summary>Somebody at 2,0 hinders all who pass next to him by two steps; the cell behind him is four steps away.</summary>
    [Theory]
    [InlineData(0, 0, 0, 1, false)]
    [InlineData(1, 0, 1, 0, true)]
    [InlineData(4, 0, 2, -1, true)]
    [InlineData(4, 0, 3, 0, false)]
    [InlineData(4, 1, 3, 0, false)]
    [InlineData(4, 2, 3, 0, true)]
    [InlineData(4, 2, 2, 0, false)]
    public void WhoStandsInTheWayCostsSteps(int steps, int level, int q, int r, bool isReached)
    {
        grid.GetCell(new(2, 0))!.BattleEntityID = 1;
        // Standing there and hindering are set apart: the first closes the cell itself, the second
        // makes the cells around it dearer to pass.
        grid.Hinder(new(2, 0), 2);
        var cells = new List<BattleGridCell>();

        // A hindered cell can still be entered at its plain cost, as 1,0 with one step shows;
        // going on from there is what costs more. The shortest way to 3,0 takes four steps past
        // him, so four are enough only at level 2, which cancels the hindrance of 2. His own cell
        // stays closed even then.
        grid.FetchReachable(default, steps, level, cells);

        Assert.Equal(default, cells[0].Position);
        Assert.Distinct(cells);
        Assert.Equal(isReached, cells.Contains(grid.GetCell(new(q, r))!));
    }

    static MartialMoveInfo Move(BattleCastAreaType type, int radius) =>
        new() { Properties = { [MartialMoveProperty.CastAreaType] = (int)type, [MartialMoveProperty.CastAreaRadius] = radius } };
}
