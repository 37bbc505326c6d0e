using System.Numerics;

namespace Songfeng.Panels;

/// <summary>One side of a trade: what can be dealt with, and what of it lies on the pan.</summary>
public sealed class TradeSide : Component, IPanelPart
{
    const int InRow = 3, SeenAtOnce = 2 * InRow;

    /// <summary>So few things leave room below them for whose they are.</summary>
    const int Few = 4;

    const float Larger = 1.9f;

    readonly List<ItemData> found = [];
    readonly List<List<ItemData>> shown = [], laid = [];
    readonly List<ItemType?> kinds = [null];
    ItemList Goods = null!, Laid = null!;
    Dropdown Kind = null!;
    Label Purse = null!, Worth = null!;
    Node None = null!;
    RectNode Pan = null!;
    Image Below = null!;
    Vector2 panPlace, laidPlace;
    Func<IEnumerable<ItemData>> source = null!;
    Action<List<ItemData>> choose = null!;
    Action changed = null!;
    DealPan pan = null!;
    HashSet<ItemInfo> lacking = [];
    bool sells;

    /// <summary>What doesn't lie on the pan, alike things together.</summary>
    public IReadOnlyList<List<ItemData>> Left => shown;

    /// <param name="source">All things that lie on this side.</param>
    /// <param name="choose">Hears which thing was clicked, with all that are like it.</param>
    /// <param name="changed">Something was put onto the pan or taken off.</param>
    /// <param name="layAll">Puts onto the pan as much of these things as makes sense.</param>
    public void Init(Func<IEnumerable<ItemData>> source, Action<List<ItemData>> choose, Action changed, Action<DealPan, List<List<ItemData>>> layAll)
    {
        this.source = source;
        this.choose = choose;
        this.changed = changed;
        panPlace = Pan.Position;
        laidPlace = Laid.Rect.Position;
        Goods.Init(() => shown, FillThing);
        Laid.Init(() => laid, FillLaid);
        kinds.AddRange(Items.SortedItemTypes.Select(static type => (ItemType?)type.ID));
        Kind.SetOptions(Items.SortedItemTypes.Select(static type => type.GetName()).Prepend(Texts.GetText("Trade.AllKinds")));
        Kind.ValueChanged.Add(_ => Fill(fromStart: true));
        Part.Of(Node)["AllBtn"].SetButtonOnClick(() =>
        {
            layAll(pan, shown);
            Fill();
            changed();
        });
    }

    /// <param name="whose">The picture of somebody, or of a place.</param>
    /// <param name="sells">They are for the player to buy, who is told what he lacks at home, and what he has there.</param>
    public void Open(DealPan pan, string whose, bool sells = false)
    {
        this.pan = pan;
        this.sells = sells;
        Below.ShowFigure(whose, Larger);
        Kind.SetQuietly(0);
        Fill(fromStart: true);
    }

    public void Fill(bool fromStart = false)
    {
        found.Clear();
        found.AddRange(source());
        if (sells)
            lacking = Keeping.FindLacking();
        // What he has no use for lies behind what he came for.
        ItemModel.GroupAlike(found.Where(item => item.Amount > pan.GetAmount(item) && (kinds[Kind.Value] is not { } kind || item.Info!.Type == kind))
            .OrderBy(item => !pan.Accepts(item)).ThenBy(pan.IsOdd), shown);
        ItemModel.GroupAlike(pan.Things.Select(static thing => thing.Item), laid);
        None.Active = shown.Count == 0;
        Part.Of(Node)["AllBtn"].Allow(None.Active ? "Things.None" : null);
        Below.Node.Active = shown.Count <= Few;
        Goods.SetDynamicTotalCount(shown.Count, fromStart);
        // A single row lies on the pan, not in the air above it.
        Laid.Rect.Position = laidPlace - new Vector2(0, laid.Count > InRow ? 0 : 70);
        Laid.SetDynamicTotalCount(laid.Count);
    }

    /// <param name="whose">The key of who gives it. When more lies on the pan than one sees at once, that is said instead.</param>
    public void Tell(string purse, string whose, string worth)
    {
        Purse.Text = purse;
        Worth.Text = laid.Count > SeenAtOnce ? Texts.FormatTextID("Trade.Many", laid.Count, worth) : Texts.FormatTextID(whose, worth);
    }

    /// <summary>The pan hangs so much higher than in balance.</summary>
    public void Hang(float higher) => Pan.Position = panPlace + new Vector2(0, higher);

    void FillThing(Part cell, List<ItemData> alike)
    {
        var item = alike[0];
        cell.ShowThing(item);
        string price = Items.GetMoneyText(pan.GetPrice(item));
        cell["Price"].Text = !pan.Accepts(item) ? Texts.GetText("Thing.NotForSale")
            : pan.IsOdd(item) ? Texts.FormatTextID("Trade.NoUse", price)
            : lacking.Contains(item.Info!) ? Texts.FormatTextID("Trade.Lacking", price)
            : sells && Items.GetInventoryItemAmount(item.InfoID) is > 0 and var there ? Texts.FormatTextID("Trade.AtHome", price, there)
            : price;
        cell["Amount"].Text = $"×{pan.CountLeft(alike)}";
        cell["Mark"].Active = item.CheckCollectable() && item.CheckCollected();
        cell.SetButtonOnClick(() => choose(alike));
    }

    void FillLaid(Part cell, List<ItemData> alike)
    {
        cell.ShowThing(alike[0]);
        int amount = alike.Sum(pan.GetAmount);
        cell["Amount"].Text = $"×{amount}";
        cell.SetButtonOnClick(() =>
        {
            if (amount == 1)
                Leave(0);
            else
                UI.Open(Panel.EditAmount, new(0, 0, amount, 1, Texts.FormatTextID("Trade.HowManyStay", alike[0].GetColorlessName()), Leave));
        });

        void Leave(int left)
        {
            pan.Add(alike, left - alike.Sum(pan.GetAmount));
            Fill();
            changed();
        }
    }
}
