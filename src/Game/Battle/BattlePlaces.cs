namespace Songfeng.Game.Battle;

/// <summary>Where the people of a side stand when a fight begins, the first nearest to the middle.</summary>
public static class BattlePlaces
{
    static readonly HexPos[][] places = [.. Enumerable.Range(0, 2).Select(team => All(team == 0 ? -1 : 1).Distinct().ToArray())];

    public static HexPos[] Of(int team) => places[team];

    /// <summary>Wedges of three, so that nobody hides another; a crowd fills its half, and more the whole board.</summary>
    static IEnumerable<HexPos> All(int side)
    {
        foreach (int column in (int[])[6, 10, 14])
            foreach (int row in (int[])[0, -2, 2])
                yield return HexPos.FromColumn(side * (row == 0 ? column : column + 2), row);
        foreach (int column in Enumerable.Range(3, 14).Concat(Enumerable.Range(-16, 19)))
            for (int row = 4; row >= -4; row--)
                if (HexPos.FromColumn(side * column, row) is var place && BattleGrid.IsOnBoard(place.Column, row))
                    yield return place;
    }
}
