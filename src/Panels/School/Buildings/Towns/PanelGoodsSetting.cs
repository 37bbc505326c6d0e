/*
 * Moves goods between the storehouse and the shelf of one house. Both sides get their lists from
 * functions given in Init, which read the house only when called, so Show has to set it before it
 * opens them. PutOut and TakeIn just tell the model; the lists are renewed by the inventory and
 * house events that Show listens to.
 */
namespace Songfeng.Panels;

/// <summary>What is for sale in a house in town: the storehouse left, the shelf right, and between them the door through which customers come.</summary>
public sealed class PanelGoodsSetting : PanelBase<int>
{
    GoodsSide Stored = null!, Shelf = null!;
    MoveMenu Menu = null!;
    Image Front = null!;
    Label Customers = null!;
    BuildingData house = null!;

    ITownHouse Model => (ITownHouse)Buildings.GetModel(house.InfoID)!;

    protected override void Init()
    {
        Stored.Init(() => Items.GetThings(inBackpack: false).Where(item => Model.Sells(house.ID, item.Info!)), Warn,
            alike => ShowMenu(alike, ("Goods.PutSome", "Goods.Put"), PutOut));
        // OfType drops the IDs for which no item is found.
        Shelf.Init(() => Model.GetHouse(house.ID)!.GoodsList.Select(Items.GetItemDataByID).OfType<ItemData>(), Warn,
            alike => ShowMenu(alike, ("Goods.TakeSome", "Goods.Take"), TakeIn));
        // Ignores the amount that AskForAll passes; what goes out is what CountSpare grants.
        Container["AddAllGoodsBtn"].SetButtonOnClick(() => AskForAll("Goods.PutAllOut", Stored, (item, _) => PutOut(item, Keeping.CountSpare(item, []))));
        Container["RemoveAllGoodsBtn"].SetButtonOnClick(() => AskForAll("Goods.TakeAllIn", Shelf, TakeIn));
        Menu.Init();
    }

    protected override void Show(int buildingID)
    {
        house = Buildings.GetBuildingDataByID(buildingID)!;
        Front.Sprite = TownSign.GetFront(house);
        if (Estates.TryGetRegionOf(house.ID, out var region))
            Customers.Text = Texts.FormatTextID("Goods.Customers", region.PedestrianVolume, Texts.GetText($"Town.Purse{region.ConsumptionLevel}"));
        Listen(Events.Inventory.OnInventoryChanged, _ => Stored.OnChanged());
        Listen(Events.TownHouse.UpdateHouse, id =>
        {
            if (id == house.ID)
                Shelf.OnChanged();
        });
        Menu.Close();
        Stored.Open();
        Shelf.Open();
    }

    public override void OnCancel()
    {
        // The first cancel shuts an open menu, the next one the panel.
        if (!Menu.Close())
            Close();
    }

    string Warn(ItemData item) => Model.IsWanted(house.ID, item) ? "" : Texts.GetText("Goods.TooDear");

    /// <summary>
    /// Needs at least one item in the list, for the first sets the price of all: 3 pieces at 20 are
    /// shown as 60.
    /// </summary>
    void ShowMenu(List<ItemData> alike, (string, string) captions, Action<ItemData, int> move) =>
        Menu.Open(alike[0], alike.Sum(static item => item.Amount), captions, (_, amount) => Items.Spread(alike, amount, move),
            amount => Items.GetMoneyText(amount * alike[0].GetPracticalValue()));

    void PutOut(ItemData item, int amount) => Model.AddGoodsItem(house.ID, item, amount);

    void TakeIn(ItemData item, int amount) => Model.RemoveGoodsItem(house.ID, item, amount);

    /// <summary>All that is listed, and nothing that the player doesn't see.</summary>
    static void AskForAll(string question, GoodsSide from, Action<ItemData, int> move)
    {
        // With an empty list there is no question at all.
        if (from.Shown.Any())
            UI.Confirm(Texts.GetText(question), () =>
            {
                // Goes through a copy, because each move can change the list that Shown reads
                // from.
                foreach (var item in from.Shown.ToArray())
                    move(item, int.MaxValue);
            });
    }
}
