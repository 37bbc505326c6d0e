namespace Songfeng.Game.Battle;

/// <summary>A cell of the board.</summary>
public sealed class BattleGridCell(HexPos position)
{
    public const int Free = -1;

    /// <summary>Scratch values of the search for a way, and of that for all cells in reach.</summary>
    internal BattleGridCell? Parent;
    internal int Cost, RemainMovePoint;
    internal bool Visited;

    /// <summary>Whom a move would hit here, while somebody weighs it.</summary>
    internal BattleEntity? Target;

    /// <summary>How much those who stand next to it hinder whoever comes by.</summary>
    internal int StopLevel;

    public HexPos Position => position;

    /// <summary>In the order of the directions.</summary>
    public BattleGridCell[] Neighbors { get; internal set; } = [];

    /// <summary>Who stands here.</summary>
    public int BattleEntityID { get; set; } = Free;
}

/// <summary>The board: nine rows of sixteen or seventeen hexagons.</summary>
public sealed partial class BattleGrid
{
    const int HalfWidth = 10, HalfHeight = 4, Height = 2 * HalfHeight + 1, LastColumn = 2 * HalfWidth - HalfHeight;

    static readonly Dictionary<(int Type, int Radius), HexPos[]> areas = [];

    /// <summary>By row and place in it; nothing outside the board.</summary>
    readonly BattleGridCell?[] cells = new BattleGridCell?[(2 * HalfWidth + 1) * Height];

    public BattleGrid()
    {
        var all = new List<BattleGridCell>();
        for (int q = -HalfWidth; q <= HalfWidth; q++)
            for (int r = -HalfHeight; r <= HalfHeight; r++)
                if (IsOnBoard(new HexPos(q, r).Column, r))
                    all.Add(cells[Index(new(q, r))] = new(new(q, r)));
        Cells = all;
        foreach (var cell in all)
            cell.Neighbors = [.. Enumerable.Range(0, (int)BattleGridDirection.Count)
                .Select(i => GetCell(cell.Position + HexPos.Step((BattleGridDirection)i)))
                .OfType<BattleGridCell>()];
    }

    public List<BattleGridCell> Cells { get; }

    public static bool IsOnBoard(int column, int row) => Math.Abs(column) <= LastColumn && Math.Abs(row) <= HalfHeight;

    public BattleGridCell? GetCell(HexPos position) => IsOnBoard(position.Column, position.R) ? cells[Index(position)] : null;

    public void Clear()
    {
        foreach (var cell in Cells)
            cell.BattleEntityID = BattleGridCell.Free;
    }

    /// <summary>
    /// The cells that a move covers around its aim, as ways from there, when it goes to the right. What covers nothing else
    /// covers its aim.
    /// </summary>
    public static HexPos[] GetCastArea(MartialMoveInfo move)
    {
        var key = (move.GetProperty(MartialMoveProperty.CastAreaType), move.GetProperty(MartialMoveProperty.CastAreaRadius));
        if (!areas.TryGetValue(key, out var area))
            areas.Add(key, area = Shape((BattleCastAreaType)key.Item1, key.Item2) is { Count: > 0 } shape ? [.. shape] : [default]);
        return area;
    }

    /// <summary>
    /// Adds the way from one cell to the other, without the first. It always goes on from where the aim seems nearest; the
    /// hindrance of enemies counts as distance. Nothing is added when there is no way.
    /// </summary>
    public static void AStarNavigation(BattleGridCell start, BattleGridCell target, List<BattleGridCell> results)
    {
        if (start == target)
            return;
        using var open = ListPool<BattleGridCell>.Lend();
        using var seen = ListPool<BattleGridCell>.Lend();
        start.Cost = 0;
        start.Parent = null;
        open.Add(start);
        seen.Add(start);
        while (open.Count > 0 && open[0] != target)
        {
            var cell = open[0];
            open.RemoveAt(0);
            foreach (var next in cell.Neighbors)
                if (next.BattleEntityID == BattleGridCell.Free && !seen.Contains(next))
                {
                    next.Parent = cell;
                    next.Cost = (next.Position - target.Position).Length + next.StopLevel + (next.Position - start.Position).Length;
                    int place = open.Count;
                    while (place > 0 && open[place - 1].Cost > next.Cost)
                        place--;
                    open.Insert(place, next);
                    seen.Add(next);
                }
        }
        int first = results.Count;
        if (open.Count > 0)
            for (var cell = target; cell != start; cell = cell.Parent!)
                results.Insert(first, cell);
    }

    static List<HexPos> Shape(BattleCastAreaType type, int radius)
    {
        return type switch
        {
            BattleCastAreaType.Line => Ray(),
            BattleCastAreaType.Circle => Around(0),
            BattleCastAreaType.Ring => Around(radius),
            BattleCastAreaType.Sector when radius == 1 =>
                [HexPos.Step(BattleGridDirection.RightUp), HexPos.Step(BattleGridDirection.Right), HexPos.Step(BattleGridDirection.RightDown)],
            BattleCastAreaType.Sector => [.. Around(1).Where(way => way.Direction == BattleGridDirection.RightUp), .. Ray()],
            _ => [],
        };

        List<HexPos> Ray() => [.. Enumerable.Range(1, radius).Select(i => HexPos.Step(BattleGridDirection.Right) * i)];

        List<HexPos> Around(int least)
        {
            var ways = new List<HexPos>();
            for (int q = -radius; q <= radius; q++)
                for (int r = Math.Max(-radius, -radius - q); r <= Math.Min(radius, radius - q); r++)
                    if (new HexPos(q, r) is var way && way.Length >= least)
                        ways.Add(way);
            return ways;
        }
    }

    static int Index(HexPos position) => (position.Q + HalfWidth) * Height + position.R + HalfHeight;
}

/// <summary>The shape of what a move covers.</summary>
public enum BattleCastAreaType
{
    Point = 0,
    Line = 1,
    Circle = 2,
    Ring = 3,
    Sector = 4,
}
