/*
 * Adds to the common town house what only a shop has: its trade, its ledger lines and the best
 * sellers of the day. The base class calls ShowHouse on opening and after changes, and asks
 * GetPosts and GetLedger from there.
 */
namespace Songfeng.Panels;

/// <summary>A shop of the school: what it deals in, who keeps it, what lies there, and what sold today.</summary>
public sealed class PanelSchoolShop : PanelTownHouse
{
    const int MostSold = 6;

    ItemList Sold = null!;

    SchoolShopData Shop => SchoolShops.GetHouse(Building.ID)!;

    /// <summary>
    /// All three are needed: a trade, something on the shelf and a keeper. The base reads it when
    /// the panel is filled, to decide whether visitors are already inside.
    /// </summary>
    protected override bool TakesGuests =>
        Shop is { Type: not null, GoodsList.Count: > 0 } && ITownHouse.GetHolder(Building.ID, DispatchType.KeepShop) is not null;

    protected override void Init()
    {
        base.Init();
        Sold.Init();
        // Both buttons open the same menu, each at its own place; ShowHouse leaves just one of
        // them visible.
        foreach (string button in (string[])["SetTypeBtn", "ChangeTypeBtn"])
            Container[button].SetButtonOnClick(() => UI.Open(Panel.SelectEnum, new(Container[button].Rect, Building.ID)));
    }

    protected override IEnumerable<Post> GetPosts() => [new("Shop.Keeper", DispatchType.KeepShop, "talk", IsBehindCounter: true)];

    protected override IEnumerable<Line> GetLedger()
    {
        yield return Gain("Town.Income", Shop.IncomeToday, Shop.IncomeYesterday);
        // Place and passers-by have no daily figures, so their other columns stay empty.
        yield return new(Texts.FormatTextID("Town.Where", TownSign.GetPlace(Building)));
        yield return new(Texts.FormatTextID("Town.Passing", Region.PedestrianVolume, Texts.GetText($"Town.Purse{Region.ConsumptionLevel}")));
    }

    protected override void ShowHouse()
    {
        base.ShowHouse();
        Container["SetTypeBtn"].Active = Shop.Type is null;
        Container["ChangeTypeBtn"].Active = Shop.Type is not null;
        Container["SetGoodsBtn"].Active = Shop.Type is not null;
        Sold.Show(Shop.SoldToday.OrderByDescending(static sold => sold.Value).Take(MostSold), static (cell, sold) =>
        {
            cell["Icon"].Sprite = Items.ItemInfoMap[sold.Key].Icon;
            cell["Amount"].Text = $"×{sold.Value}";
        });
        Container["NothingSold"].Active = Shop.SoldToday.Count == 0;
    }
}
