namespace Songfeng.Game.Battle;

/// <summary>The six ways off a cell, clockwise.</summary>
public enum BattleGridDirection
{
    RightUp = 0,
    Right = 1,
    RightDown = 2,
    LeftDown = 3,
    Left = 4,
    LeftUp = 5,
    Count = 6,
}

/// <summary>A place on the board of hexagons, or the way from one to another: q runs to the right, r up and to the right.</summary>
public readonly record struct HexPos(int Q, int R)
{
    static readonly HexPos[] steps = [new(0, 1), new(1, 0), new(1, -1), new(0, -1), new(-1, 0), new(-1, 1)];

    /// <summary>How many steps it is long.</summary>
    public int Length => Q < 0 != R < 0 ? Math.Max(Math.Abs(Q), Math.Abs(R)) : Math.Abs(Q) + Math.Abs(R);

    /// <summary>The same place in columns of half a cell, in which the board is a rectangle.</summary>
    public int Column => 2 * Q + R;

    /// <summary>Into which sixth around the first place the other lies; a place seen from itself lies to the left and down.</summary>
    public BattleGridDirection Direction => Q switch
    {
        0 => R > 0 ? BattleGridDirection.RightUp : BattleGridDirection.LeftDown,
        > 0 => R > 0 ? BattleGridDirection.RightUp : -R < Q ? BattleGridDirection.Right : BattleGridDirection.RightDown,
        _ => R < 0 ? BattleGridDirection.LeftDown : R < -Q ? BattleGridDirection.Left : BattleGridDirection.LeftUp,
    };

    public static HexPos Step(BattleGridDirection direction) => steps[(int)direction];

    /// <summary>From columns of half a cell. Between two cells it is the one nearer to the middle.</summary>
    public static HexPos FromColumn(int column, int row) => new((column - row) / 2, row);

    /// <summary>A way that was meant to the right, turned to another side.</summary>
    public HexPos Turned(BattleGridDirection direction)
    {
        var turned = this;
        for (int i = ((int)direction + 5) % 6; i > 0; i--)
            turned = new(turned.Q + turned.R, -turned.Q);
        return turned;
    }

    public static HexPos operator +(HexPos a, HexPos b) => new(a.Q + b.Q, a.R + b.R);

    public static HexPos operator -(HexPos a, HexPos b) => new(a.Q - b.Q, a.R - b.R);

    public static HexPos operator *(HexPos way, int times) => new(way.Q * times, way.R * times);
}
