namespace Songfeng.Game.Battle;

public sealed partial class BattleGrid
{
    /// <summary>Forgets who stands in whose way.</summary>
    public void ClearHindrance()
    {
        foreach (var cell in Cells)
            cell.StopLevel = 0;
    }

    /// <summary>Somebody here stands in the way of all who pass next to him.</summary>
    public void Hinder(HexPos position, int stopMoveLevel)
    {
        foreach (var next in GetCell(position)!.Neighbors)
            next.StopLevel += stopMoveLevel;
    }

    /// <summary>Adds all cells that can be reached with so many steps, the one where they begin first.</summary>
    public void FetchReachable(HexPos start, int movePoints, int moveLevel, List<BattleGridCell> result)
    {
        foreach (var cell in Cells)
        {
            cell.RemainMovePoint = 0;
            cell.Visited = false;
        }
        var first = GetCell(start)!;
        first.RemainMovePoint = movePoints;
        Walk(first);

        void Walk(BattleGridCell cell)
        {
            if (!cell.Visited)
            {
                cell.Visited = true;
                result.Add(cell);
            }
            if (cell.RemainMovePoint < 1)
                return;
            foreach (var next in cell.Neighbors)
            {
                int left = Math.Max(cell.RemainMovePoint - 1 - Math.Max(next.StopLevel - moveLevel, 0), 0);
                if (next.BattleEntityID != BattleGridCell.Free || next.Visited && next.RemainMovePoint >= left)
                    continue;
                next.RemainMovePoint = left;
                Walk(next);
            }
        }
    }
}
