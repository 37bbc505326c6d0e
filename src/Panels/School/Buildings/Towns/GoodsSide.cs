namespace Songfeng.Panels;

/// <summary>One side of stocking a shelf: what lies there, found by name.</summary>
public sealed class GoodsSide : Component, IPanelPart
{
    readonly List<List<ItemData>> found = [];
    ItemList Goods = null!;
    InputField Search = null!;
    Node None = null!;
    Func<IEnumerable<ItemData>> source = null!;
    bool hasChanged;

    /// <summary>What is shown now.</summary>
    public IEnumerable<ItemData> Shown => found.SelectMany(static alike => alike);

    /// <param name="source">All things that lie on this side.</param>
    /// <param name="warn">Why something had better lie elsewhere; "" if all is well.</param>
    /// <param name="choose">Hears which things that are alike were clicked.</param>
    public void Init(Func<IEnumerable<ItemData>> source, Func<ItemData, string> warn, Action<List<ItemData>> choose)
    {
        this.source = source;
        Goods.Init(() => found, (cell, alike) =>
        {
            cell.ShowThings(alike);
            cell["Price"].Text = Items.GetMoneyText(alike[0].GetPracticalValue());
            cell["Warning"].Text = warn(alike[0]);
            cell.SetButtonOnClick(() => choose(alike));
        });
        Search.ValueChanged.Add(_ => Fill(fromStart: true));
    }

    public void Open()
    {
        Search.SetQuietly("");
        Fill(fromStart: true);
    }

    /// <summary>Something has come or gone. However much that is, the list is made anew once a frame.</summary>
    public void OnChanged() => hasChanged = true;

    protected override void OnUpdate()
    {
        if (hasChanged)
            Fill(fromStart: false);
    }

    void Fill(bool fromStart)
    {
        hasChanged = false;
        ItemModel.GroupAlike(source().Where(item => item.GetColorlessName().Contains(Search.Text, StringComparison.Ordinal)), found);
        None.Active = found.Count == 0;
        Goods.SetDynamicTotalCount(found.Count, fromStart);
    }
}
