using System.Numerics;

namespace Songfeng.Panels;

/// <summary>One side of a trade: what can be dealt with, and what of it lies on the pan.</summary>
public sealed class TradeSide : Component, IPanelPart
{
    const int InRow = 3;

    readonly List<ItemData> found = [], shown = [];
    readonly List<(ItemData Item, int Amount)> laid = [];
    readonly List<ItemType?> kinds = [null];
    ItemList Goods = null!, Laid = null!;
    Dropdown Kind = null!;
    Label Purse = null!, Worth = null!;
    Node None = null!, Pan = null!;
    Vector2 panPlace, laidPlace;
    Action<List<ItemData>> source = null!;
    Action<ItemData> choose = null!;
    Action changed = null!;
    DealPan pan = null!;

    /// <param name="source">Adds all things that lie on this side.</param>
    /// <param name="choose">Hears which thing was clicked.</param>
    /// <param name="changed">Something was put onto the pan or taken off.</param>
    public void Init(Action<List<ItemData>> source, Action<ItemData> choose, Action changed)
    {
        this.source = source;
        this.choose = choose;
        this.changed = changed;
        panPlace = ((RectNode)Pan).Position;
        laidPlace = Laid.Rect.Position;
        Goods.Init(FillThing);
        Laid.Init(FillLaid);
        kinds.AddRange(Items.SortedItemTypes.Select(static type => (ItemType?)type.ID));
        Kind.SetOptions(Items.SortedItemTypes.Select(static type => type.GetName()).Prepend(Texts.GetText("Trade.AllKinds")));
        Kind.ValueChanged.Add(_ => Fill(fromStart: true));
        Part.Of(Node)["AllBtn"].SetButtonOnClick(() =>
        {
            // What he has no use for goes for next to nothing, so it is only given away one by one.
            foreach (var item in shown)
                if (!pan.IsOdd(item))
                    pan.Add(item, item.Amount);
            Fill();
            changed();
        });
    }

    public void Open(DealPan pan)
    {
        this.pan = pan;
        Kind.SetQuietly(0);
        Fill(fromStart: true);
    }

    public void Fill(bool fromStart = false)
    {
        found.Clear();
        shown.Clear();
        laid.Clear();
        source(found);
        foreach (var item in found)
            if (item.Amount > pan.GetAmount(item) && (kinds[Kind.Value] is not { } kind || item.Info!.Type == kind))
                shown.Add(item);
        laid.AddRange(pan.Things);
        None.Active = shown.Count == 0;
        Goods.SetDynamicTotalCount(shown.Count, fromStart);
        // A single row lies on the pan, not in the air above it.
        Laid.Rect.Position = laidPlace - new Vector2(0, laid.Count > InRow ? 0 : 70);
        Laid.SetDynamicTotalCount(laid.Count);
    }

    public void Tell(string purse, string worth)
    {
        Purse.Text = purse;
        Worth.Text = worth;
    }

    /// <summary>The pan hangs so much higher than in balance.</summary>
    public void Hang(float higher) => ((RectNode)Pan).Position = panPlace + new Vector2(0, higher);

    void FillThing(Node node, int index)
    {
        if (index >= shown.Count)
            return;
        var cell = Part.Of(node);
        var item = shown[index];
        cell.ShowThing(item);
        string price = Items.GetMoneyText(pan.GetPrice(item));
        cell["Price"].Text = !pan.Accepts(item) ? Texts.GetText("Thing.NotForSale") : pan.IsOdd(item) ? Texts.FormatTextID("Trade.NoUse", price) : price;
        cell["Amount"].Text = $"×{item.Amount - pan.GetAmount(item)}";
        cell.SetButtonOnClick(() => choose(item));
    }

    void FillLaid(Node node, int index)
    {
        if (index >= laid.Count)
            return;
        var cell = Part.Of(node);
        var (item, amount) = laid[index];
        cell.ShowThing(item);
        cell["Amount"].Text = $"×{amount}";
        cell.SetButtonOnClick(() =>
        {
            pan.Add(item, -amount);
            Fill();
            changed();
        });
    }
}
