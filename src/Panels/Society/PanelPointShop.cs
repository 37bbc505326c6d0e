/*
 * Sells a keeper's goods for the kind of points his store collects. Show finds the store by the
 * keeper's InfoID and remembers its currency, on which the other methods rely; Fill then lists the
 * offers with price, stock and a reason against each that cannot be had. A click goes through Ask
 * to the amount panel, and after the exchange Fill runs again, because points and stock may have
 * changed.
 */
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Whoever keeps merits has things for them. A click asks how many.</summary>
public sealed class PanelPointShop : PanelBase<CharacterEntity>
{
    static readonly SKColor affordable = Inks.Ochre, tooDear = Inks.Cinnabar;

    Image Ground = null!, House = null!, Keeper = null!;
    Label KeeperName = null!, Says = null!, PointNameText = null!, PointValueText = null!;
    ItemList GoodsItemList = null!;
    CharacterEntity keeper = null!;
    string currency = "";

    protected override void Init() => GoodsItemList.Init();

    /// <summary>Who keeps the store, as one of the land.</summary>
    protected override void Show(CharacterEntity person)
    {
        keeper = person;
        currency = PointStores.GetStoreInfo(keeper.InfoID)!.AccumulatePointID;
        Ground.Sprite = Map.GetRegionInfo(keeper.LocationID, keeper.RegionID) is { } region ? RegionLook.GetGround(keeper.LocationID, region) : "";
        House.Sprite = RegionLook.GetFacade(keeper.LocationID, keeper.RegionID);
        Keeper.Sprite = PersonPictures.GetLook(keeper.Character!) is { } look ? "figure_stand_" + look : "";
        KeeperName.Text = keeper.GetName();
        Says.Text = Texts.GetText("Points.Greeting");
        PointNameText.Text = PointStores.GameData.AccumulatePointInfoMap[currency].GetName();
        Fill();
    }

    void Fill()
    {
        // Read once for the whole list, so price colours and refusals rest on the same number.
        int own = PointStores.GetAccumulatePoint(currency);
        PointValueText.Text = $"{own:N0}";
        GoodsItemList.Show(PointStores.GetOffers(keeper.InfoID), (cell, goods) =>
        {
            var thing = Items.ItemInfoMap[goods.ItemInfoID];
            cell.ShowThing(thing);
            // The offer's own Stock only decides whether a count is shown; the number itself comes
            // from GetStock, which tells what is left.
            cell["Amount"].Text = goods.Stock < 1
                ? ""
                : Texts.FormatTextID("Points.Left", PointStores.GetStock(keeper.InfoID, goods), Items.GetUnitName(thing));
            var price = cell["Price"].Label;
            price.Text = $"{goods.Point:N0}";
            price.Color = goods.Point > own ? tooDear : affordable;
            cell["Mark"].Active = thing.CheckCollected();
            cell["ItemDetail"].ToolTip.Init(Panel.ItemTooltip, new(thing));
            cell.AllowSaying(WhyNot(goods, own));
            cell.SetButtonOnClick(() => Ask(goods, thing));
        });
    }

    void Ask(ExchangeGoods goods, ItemInfo thing)
    {
        var kind = PointStores.GameData.AccumulatePointInfoMap[currency];
        // The upper limit is the smaller of what is left and what the points pay for, rounded
        // down: 7 left, 100 points and a price of 30 allow 3.
        UI.Open(Panel.EditAmount, new(1, 1, Math.Min(PointStores.GetStock(keeper.InfoID, goods), PointStores.GetAccumulatePoint(currency) / goods.Point),
            1, Texts.FormatTextID("Points.Title", thing.GetName()), amount =>
            {
                // The exchange can still fail after the amount is chosen; the keeper then says the
                // goods are gone, and the list is filled again in both cases.
                Says.Text = Texts.GetText(PointStores.Exchange(keeper.InfoID, goods, amount) ? "Points.Thanks" : "Points.Gone");
                Fill();
            }, amount => Texts.FormatTextID("Points.Costs", amount * goods.Point, kind.GetName())));
    }

    /// <summary>
    /// Gives the first reason that applies, or null if there is none. The trigger comes first, with
    /// the goods' own message preferred to the general refusal, then the stock, then the points.
    /// With none left and too few points the answer is therefore Gone.
    /// </summary>
    string? WhyNot(ExchangeGoods goods, int own)
    {
        // The context is disposed on return, so the refusal has to be worked out within this
        // method.
        using var context = keeper.GetContext(People.LeaderChrID);
        return Triggers.WhyNot(goods.TriggerID, context) is { } refusal ? goods.Msg ?? refusal
            : PointStores.GetStock(keeper.InfoID, goods) < 1 ? Texts.GetText("Points.Gone")
            : own < goods.Point ? Texts.FormatTextID("Points.TooFew", PointStores.GameData.AccumulatePointInfoMap[currency].GetName())
            : null;
    }
}
