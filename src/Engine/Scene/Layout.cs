namespace Songfeng.Engine;

/// <summary>A component that places the children of its node, or sizes the node by what it holds.</summary>
public interface ILayout
{
    /// <summary>Runs at most once a frame and rectangle, innermost first.</summary>
    void Arrange();
}

/// <summary>Arranges the rectangles whose size, children or contents changed.</summary>
public static class Layout
{
    const int MostRounds = 8, RoundsToSettle = 6;

    static readonly List<(RectNode Node, int Depth, bool IfResized)> asked = [], now = [];
    static readonly HashSet<(RectNode, bool)> known = [];

    /// <summary>
    /// The layouts on this rectangle and those around it run before this frame is drawn: what it would like to measure may
    /// count for all of them.
    /// </summary>
    public static void Ask(RectNode rect)
    {
        Queue(rect);
        for (var n = rect.Parent as RectNode; n is not null && HasLayout(n); n = n.Parent as RectNode)
            Queue(n);
    }

    /// <summary>Arranges this rectangle and all below it at once, for code that needs the sizes now.</summary>
    public static void ArrangeNow(RectNode rect)
    {
        foreach (var child in rect.Children)
            if (child is RectNode { Active: true } below)
                ArrangeNow(below);
        Arrange(rect);
    }

    /// <summary>
    /// The same until all sizes below it fit each other: widths come down a column with each round, then the heights of its texts go up.
    /// </summary>
    public static void SettleNow(RectNode rect)
    {
        for (int round = 0; round < RoundsToSettle; round++)
            ArrangeNow(rect);
    }

    internal static void Settle()
    {
        for (int round = 0; asked.Count > 0 && round < MostRounds; round++)
        {
            now.AddRange(asked);
            asked.Clear();
            known.Clear();
            now.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
            foreach (var (node, _, ifResized) in now)
                if (node.IsLive && !(ifResized && node.Size == node.ArrangedSize))
                    Arrange(node);
            now.Clear();
        }
    }

    internal static void Reset()
    {
        asked.Clear();
        known.Clear();
    }

    /// <summary>For rectangles that stretch with their parent: they are arranged only if their size came out different.</summary>
    internal static void AskIfResized(RectNode rect) => Queue(rect, ifResized: true);

    static void Arrange(RectNode rect)
    {
        rect.ArrangedSize = rect.Size;
        foreach (var c in rect.Components)
            if (c is ILayout layout && c.Enabled)
                Guard.Call(static layout => layout.Arrange(), layout);
    }

    static void Queue(RectNode rect, bool ifResized = false)
    {
        if (!HasLayout(rect) || !known.Add((rect, ifResized)))
            return;
        int depth = 0;
        for (Node? n = rect; n is not null; n = n.Parent)
            depth++;
        asked.Add((rect, depth, ifResized));
    }

    static bool HasLayout(RectNode rect)
    {
        foreach (var c in rect.Components)
            if (c is ILayout)
                return true;
        return false;
    }
}
