namespace Songfeng.ContentBuilder;

/// <summary>How large the numbers of many rows are, and which of them is far from all others.</summary>
struct Sizes
{
    readonly record struct One(int Row, double Size);

    One highest, high, lowest, low;
    double sum, squares;

    public int Count { get; private set; }

    /// <summary>How far they usually are from their middle.</summary>
    public readonly double Spread => SpreadOf(Count, sum, squares);

    public void Add(int row, double size)
    {
        var one = new One(row, size);
        if (Count == 0 || size > highest.Size)
            (high, highest) = (highest, one);
        else if (Count == 1 || size > high.Size)
            high = one;
        if (Count == 0 || size < lowest.Size)
            (low, lowest) = (lowest, one);
        else if (Count == 1 || size < low.Size)
            low = one;
        Count++;
        sum += size;
        squares += size * size;
    }

    /// <summary>The highest, if it is far from the next, or the lowest.</summary>
    public readonly (int Row, double Next, string Which)? FindFar(FarStep.Limit limit) =>
        Count <= limit.Others ? null
        : IsFar(highest.Size, high.Size, limit) ? (highest.Row, high.Size, "highest")
        : IsFar(lowest.Size, low.Size, limit) ? (lowest.Row, low.Size, "lowest")
        : null;

    readonly bool IsFar(double size, double next, FarStep.Limit limit) =>
        Math.Abs(size - next) > Math.Max(Math.Log(limit.Times), limit.Spreads * SpreadOf(Count - 1, sum - size, squares - size * size));

    static double SpreadOf(int count, double sum, double squares) => Math.Sqrt(Math.Max(0, squares / count - sum / count * (sum / count)));
}
