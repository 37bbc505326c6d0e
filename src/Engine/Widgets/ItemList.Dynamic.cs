using System.Numerics;

namespace Songfeng.Engine;

/// <summary>Which way a list scrolls.</summary>
public enum Direction : byte
{
    Vertical,
    Horizontal,
}

public sealed partial class ItemList
{
    /// <summary>So much of the page may stay empty for a line that isn't shown because it would be cut.</summary>
    const float MostEmpty = .13f;

    Action<Node, int> fill = static (_, _) => { };
    Vector2 cellSize, pageSize;
    int totalCount, pageCount, firstIndex, lastIndex = -1;
    bool isDynamic, needsPage, needsFill;

    /// <summary>The scroll view around the list.</summary>
    public ScrollView? View { get; set; }

    /// <summary>The area in which cells are seen. At first that of the scroll view.</summary>
    public RectNode? Viewport { get; set; }

    public Direction Direction { get; set; }

    public Edges Padding { get; set; }

    public Vector2 Spacing { get; set; }

    /// <summary>Cells side by side in a list that scrolls down, or below each other in one that scrolls sideways.</summary>
    public int CellsInLine { get; set; } = 1;

    /// <summary>Lines that are kept ready before and behind the page.</summary>
    public int CacheLines { get; set; } = 1;

    bool IsVertical => Direction == Direction.Vertical;

    /// <summary>Cells that exist beyond those of a page.</summary>
    int Margin => CellsInLine * CacheLines * 2;

    /// <summary>Fills all cells anew at the end of this frame.</summary>
    public void SetDynamicTotalCount(int count, bool resetPos = false)
    {
        if (totalCount != count)
        {
            totalCount = count;
            UpdateContentSize();
        }
        if (count > 0)
            needsFill = true;
        else
        {
            ContentRoot!.Size = Vector2.Zero;
            Clear();
        }
        if (resetPos || count == 0)
            ResetContentPosition();
    }

    /// <summary>Its owner has taken this row out of the data: those after it move up without being filled again.</summary>
    void RemoveDynamicItem(int index)
    {
        if (index < 0 || index >= totalCount)
            return;
        totalCount--;
        UpdateContentSize();
        if (index > firstIndex + pageCount + Margin - 1)
            return;
        RemoveItem(Math.Max(0, index - firstIndex));
        int end = LastFor(firstIndex);
        for (int i = Math.Max(index, firstIndex); i <= end; i++)
        {
            if (i - firstIndex < Count)
                Place(cells[i - firstIndex], i);
            else
                Fill(i, atStart: false);
        }
        TrimItem(end - firstIndex + 1);
        lastIndex = end;
    }

    public void ResetContentPosition()
    {
        ContentRoot!.Position = Vector2.Zero;
        View?.StopMovement();
    }

    /// <summary>The page or the template has another size now.</summary>
    public void ReSetPageSize()
    {
        if (Template!.Get<Fitter>() is not null)
        {
            Template.Active = true;
            Layout.ArrangeNow(Template);
        }
        cellSize = Vector2.Zero;
        needsPage = true;
    }

    /// <summary>Scrolls just so far that this row shows.</summary>
    public void Reveal(int index)
    {
        if (needsPage)
            FindPageSize();
        float top = -PositionOf(index).Y, at = ContentRoot!.Position.Y;
        // In a page lower than a row its upper end shows.
        ContentRoot.Position = new(0, Math.Min(top, Math.Max(at, top + cellSize.Y - pageSize.Y)));
    }

    protected internal override void OnLateUpdate()
    {
        if (!isDynamic || Viewport is null)
            return;
        if (needsPage || pageSize != Viewport.Size)
            FindPageSize();
        if (needsFill)
            FillAll();
        FillScrolled();
    }

    void BecomeDynamic(Action<Node, int> fill)
    {
        isDynamic = true;
        totalCount = 0;
        this.fill = fill;
        Template!.AnchorMin = Template.AnchorMax = Template.Pivot = new(0, 1);
        foreach (var node in new[] { Rect, ContentRoot! })
            foreach (var c in node.Components)
                if (c is BoxLayout or Fitter)
                    c.Enabled = false;
        ReSetPageSize();
    }

    void FindPageSize()
    {
        needsPage = false;
        // Along the list they are as long as the template.
        if (IsVertical ? pageSize.X != Viewport!.Width : pageSize.Y != Viewport!.Height)
            cellSize = Vector2.Zero;
        pageSize = Viewport.Size;
        if (cellSize == Vector2.Zero)
        {
            float gaps = CellsInLine - 1;
            cellSize = IsVertical
                ? new((pageSize.X - Padding.Across - Spacing.X * gaps) / CellsInLine, Template!.Height)
                : new(Template!.Width, (pageSize.Y - Padding.Down - Spacing.Y * gaps) / CellsInLine);
            Template.Size = cellSize;
            Template.Active = false;
            foreach (var cell in cells.Concat(free))
                cell.Size = cellSize;
            needsFill |= Count > 0;
        }
        float page = IsVertical ? pageSize.Y : pageSize.X, gap = IsVertical ? Spacing.Y : Spacing.X, step = Step;
        int before = pageCount;
        pageCount = (page % step > gap ? (int)MathF.Ceiling(page / step) : (int)(page / step)) * CellsInLine;
        needsFill |= Count > 0 && pageCount > before;
        UpdateContentSize();
    }

    /// <summary>From line to line.</summary>
    float Step => Math.Max(1, IsVertical ? cellSize.Y + Spacing.Y : cellSize.X + Spacing.X);

    void UpdateContentSize()
    {
        int lines = (totalCount + CellsInLine - 1) / CellsInLine;
        ContentRoot!.Size = IsVertical
            ? new(pageSize.X, Step * lines + Padding.Down - Spacing.Y)
            : new(Step * lines + Padding.Across - Spacing.X, pageSize.Y);
        HideCutLine();
    }

    /// <summary>A sliver of the next line at the foot of the page says nothing; the bar beside it says that there is more.</summary>
    void HideCutLine()
    {
        if (!IsVertical || View is not { } view || view.Viewport != Viewport || cellSize.Y == 0)
            return;
        view.Line = Step;
        float room = view.Rect.Height - Padding.Top + Spacing.Y, cut = room % Step;
        bool isHidden = ContentRoot!.Height > view.Rect.Height && cut < room * MostEmpty;
        Viewport!.OffsetMin = Viewport.OffsetMin with { Y = isHidden ? cut : 0 };
    }

    Vector2 PositionOf(int index)
    {
        int line = index / CellsInLine, slot = index % CellsInLine;
        var (x, y) = IsVertical ? (slot, line) : (line, slot);
        return new((cellSize.X + Spacing.X) * x + Padding.Left, -(cellSize.Y + Spacing.Y) * y - Padding.Top);
    }

    int FirstIndex()
    {
        if (cellSize.X == 0 || cellSize.Y == 0)
            return 0;
        var moved = ContentRoot!.Position;
        float offset = IsVertical ? moved.Y - Padding.Top : -moved.X - Padding.Left;
        // However far it is pulled or moved, and however few rows are left: the last line is never before the first.
        int last = (totalCount - 1) / CellsInLine;
        return Math.Clamp((int)(offset / Step) - CacheLines, 0, Math.Max(0, last)) * CellsInLine;
    }

    int LastFor(int first) => Math.Min(totalCount - 1, first + pageCount + Margin - 1);

    void FillAll()
    {
        needsFill = false;
        firstIndex = FirstIndex();
        lastIndex = LastFor(firstIndex);
        for (int i = firstIndex; i <= lastIndex; i++)
            if (i - firstIndex < Count)
                Show(cells[i - firstIndex], i);
            else
                Fill(i, atStart: false);
        TrimItem(lastIndex - firstIndex + 1);
    }

    void FillScrolled()
    {
        int first = FirstIndex(), last = LastFor(first);
        if (first == firstIndex && (Count > 0 || totalCount == 0))
            return;
        if (Count == 0)
            FillAll();
        else if (first > firstIndex && lastIndex >= first)
        {
            for (int i = firstIndex; i < first; i++)
                RemoveItem(0);
            for (int i = lastIndex + 1; i <= last; i++)
                Fill(i, atStart: false);
        }
        else if (first < firstIndex && last >= firstIndex)
        {
            for (int i = lastIndex; i > last; i--)
                RemoveItem(Count - 1);
            for (int i = firstIndex - 1; i >= first; i--)
                Fill(i, atStart: true);
        }
        else
            FillAll();
        (firstIndex, lastIndex) = (first, last);
    }

    void Fill(int index, bool atStart)
    {
        var cell = Take();
        // Keys go through the cells in the order of the tree.
        cell.Index = atStart && Count > 0 ? cells[0].Index : int.MaxValue;
        cells.Insert(atStart ? 0 : Count, cell);
        Show(cell, index);
    }

    void Place(RectNode cell, int index)
    {
        cell.Name = $"{Template!.Name}{index}";
        cell.Position = PositionOf(index);
    }

    void Show(RectNode cell, int index)
    {
        Place(cell, index);
        fill(cell, index);
        cell.Active = true;
    }
}
