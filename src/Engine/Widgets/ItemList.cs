namespace Songfeng.Engine;

/// <summary>
/// Shows cells made from one template and uses them again and again. Either its owner takes and gives back single cells
/// (<see cref="InstantiateItem"/>), or it names a number of rows and a callback that fills a cell (<see cref="Init"/>,
/// <see cref="SetDynamicTotalCount"/>): then only the cells that can be seen exist, however many rows there are.
/// </summary>
public sealed partial class ItemList : Component
{
    readonly List<RectNode> cells = [];
    readonly Stack<RectNode> free = [];
    bool isReady;

    /// <summary>Holds the cells. At first the list's own node, or its content if it is a scroll view.</summary>
    public RectNode? ContentRoot { get; set; }

    /// <summary>What cells are copies of, and called by with a number. At first the first child of the root.</summary>
    public RectNode? Template { get; set; }

    /// <summary>How many rows it has, also those that nobody sees now.</summary>
    public int RowCount => isDynamic ? totalCount : Count;

    /// <summary>How many cells there are now.</summary>
    public int Count => cells.Count;

    /// <summary>
    /// To be called first. With a callback, which fills a cell with the data of an index, the list makes and places its
    /// cells by itself.
    /// </summary>
    public void Init(Action<Node, int>? fill = null)
    {
        GetReady();
        Clear();
        if (fill is not null)
            BecomeDynamic(fill);
    }

    /// <summary>A cell more, at this position of the list or, for -1, at its end.</summary>
    public Node InstantiateItem(int index = -1)
    {
        var cell = Take();
        cell.Name = $"{Template!.Name}{Count}";
        cell.Position = Template.Position;
        cell.Index = int.MaxValue;
        cell.Active = true;
        if (index < 0)
            cells.Add(cell);
        else
        {
            if (index > 0)
                cell.Index = cells[index - 1].Index + 1;
            else if (Count > 0)
                cell.Index = cells[0].Index;
            cells.Insert(index, cell);
        }
        return cell;
    }

    /// <summary>So many cells, instead of those that there were.</summary>
    public void InstantiateItemList(int count)
    {
        Clear();
        for (int i = 0; i < count; i++)
            InstantiateItem();
    }

    /// <summary>The cell at a position of the list, or null.</summary>
    public Node? GetItemInList(int position) => position >= 0 && position < Count ? cells[position] : null;

    /// <summary>The cell of a row, or null if it is not shown now.</summary>
    public Node? GetItem(int index) => GetItemInList(index - (isDynamic ? firstIndex : 0));

    /// <summary>The row that a cell shows, or -1.</summary>
    public int FindItem(Node cell)
    {
        int position = cells.IndexOf((RectNode)cell);
        return position < 0 ? -1 : position + (isDynamic ? firstIndex : 0);
    }

    public void RemoveItem(int position)
    {
        if (position < 0 || position >= Count)
            return;
        var cell = cells[position];
        cells.RemoveAt(position);
        Recycle(cell);
    }

    /// <summary>The row that the cell showed, or -1 if it is none of this list.</summary>
    public int RemoveItem(Node cell)
    {
        int index = FindItem(cell);
        if (isDynamic)
            RemoveDynamicItem(index);
        else
            RemoveItem(index);
        return index;
    }

    /// <summary>Removes cells from the end until there are no more than this.</summary>
    public void TrimItem(int actualCount)
    {
        for (int last = Count - 1; last >= actualCount && last >= 0; last--)
            RemoveItem(last);
    }

    /// <summary>Whoever fills it anew gets the same cells for the same rows: somebody may be about to click one.</summary>
    public void Clear()
    {
        for (int last = Count - 1; last >= 0; last--)
            Recycle(cells[last]);
        cells.Clear();
    }

    protected internal override void OnCopied(CopyMap map)
    {
        ContentRoot = map.Of(ContentRoot);
        Template = map.Of(Template);
        View = map.Of(View);
        Viewport = map.Of(Viewport);
        cells.Clear();
        free.Clear();
        isReady = false;
        isDynamic = false;
    }

    void GetReady()
    {
        if (isReady)
            return;
        isReady = true;
        View ??= Node.GetAbove<ScrollView>();
        Viewport ??= View?.Viewport;
        ContentRoot ??= View is not null && View.Node == Node ? View.Content : Rect;
        Template ??= ContentRoot.Children.Length > 0 ? (RectNode)ContentRoot.Children[0] : throw new InvalidOperationException($"{Node} has no template.");
        Template.Active = false;
    }

    RectNode Take() => free.TryPop(out var cell) ? cell : (RectNode)Template!.Clone(ContentRoot);

    void Recycle(RectNode cell)
    {
        free.Push(cell);
        cell.Active = false;
    }
}
