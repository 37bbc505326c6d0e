namespace Songfeng.Panels;

/// <summary>What is for sale in a house in town: the storehouse left, the shelf right, and between them the door through which customers come.</summary>
public sealed class PanelGoodsSetting : PanelBase
{
    GoodsSide Stored = null!, Shelf = null!;
    ItemDetailUI Detail = null!;
    Image Front = null!;
    Label Customers = null!;
    Node Menu = null!, Blocker = null!;
    BuildingData house = null!;
    bool isOnShelf;
    int itemID;

    ITownHouse Model => (ITownHouse)BuildingModel.Instance.GetModel(house.InfoID)!;

    protected override void Init(object?[] args)
    {
        Stored.Init(found =>
        {
            ItemModel.Instance.GetInventoryItemDataListByType(null, found);
            found.RemoveAll(item => !Model.Sells(house.ID, item.Info!));
        }, Warn, item => ShowMenu(item, isOnShelf: false));
        Shelf.Init(found => found.AddRange(Model.GetHouse(house.ID)!.GoodsList.Select(ItemModel.Instance.GetItemDataByID).OfType<ItemData>()), Warn, item => ShowMenu(item, isOnShelf: true));
        Container["CloseBtn"]!.SetButtonOnClick(Close);
        Container["AddAllGoodsBtn"]!.SetButtonOnClick(() => AskForAll("Goods.PutAllOut", Stored, toShelf: true));
        Container["RemoveAllGoodsBtn"]!.SetButtonOnClick(() => AskForAll("Goods.TakeAllIn", Shelf, toShelf: false));
        Container["MoveBtn"]!.SetButtonOnClick(AskForAmount);
        Container["MoveAllBtn"]!.SetButtonOnClick(() => Move(itemID, int.MaxValue, !isOnShelf));
        Blocker.Get<Button>()!.Click.Add(CloseMenu);
    }

    /// <param name="args">The id of the house.</param>
    protected override void Show(object?[] args)
    {
        house = BuildingModel.Instance.GetBuildingDataByID((int)args[0]!)!;
        Front.Sprite = TownSign.GetFront(house);
        if (CommonRegionModel.Instance.TryGetRegionOf(house.ID, out var region))
            Customers.Text = LocalizationManager.Instance.FormatTextID("Goods.Customers", region.PedestrianVolume, LocalizationManager.Instance.GetText($"Town.Purse{region.Consumptionlevel}"));
        Listen(Events.Inventory.OnInventoryChanged, _ => Stored.Fill());
        Listen(Events.TownHouse.UpdateHouse, id =>
        {
            if (id == house.ID)
                Shelf.Fill();
        });
        CloseMenu();
        Stored.Open();
        Shelf.Open();
    }

    public override void OnCancel()
    {
        if (Menu.Active)
            CloseMenu();
        else
            Close();
    }

    string Warn(ItemData item) => Model.IsWanted(house.ID, item) ? "" : LocalizationManager.Instance.GetText("Goods.TooDear");

    void ShowMenu(ItemData item, bool isOnShelf)
    {
        (itemID, this.isOnShelf) = (item.ID, isOnShelf);
        Detail.Show(item);
        Container["MoveBtn"]!.Active = item.Amount > 1;
        Container["MoveBtn"]!.Button!.Caption!.Text = LocalizationManager.Instance.GetText(isOnShelf ? "Goods.TakeSome" : "Goods.PutSome");
        Container["MoveAllBtn"]!.Button!.Caption!.Text = LocalizationManager.Instance.GetText(isOnShelf ? "Goods.Take" : "Goods.Put");
        Menu.Active = Blocker.Active = true;
        SetRootPositionAccordingToMousePosition(Menu.Index);
    }

    void CloseMenu() => Menu.Active = Blocker.Active = false;

    void AskForAmount()
    {
        CloseMenu();
        if (ItemModel.Instance.GetItemDataByID(itemID) is not { } item)
            return;
        bool toShelf = !isOnShelf;
        PanelEditAmount.SetArgs(1, 1, item.Amount, 1, item.GetColorlessName(), amount => Move(item.ID, amount, toShelf), amount => ItemModel.Instance.GetMoneyText(amount * item.GetPracticalValue()));
        UIManager.Instance.OpenUnique(PanelEnum.EditAmount);
    }

    /// <summary>So many of what is there now.</summary>
    void Move(int id, int amount, bool toShelf)
    {
        CloseMenu();
        if (ItemModel.Instance.GetItemDataByID(id) is not { } item)
            return;
        if (toShelf)
            Model.AddGoodsItem(house.ID, item, amount);
        else
            Model.RemoveGoodsItem(house.ID, item, amount);
    }

    /// <summary>All that is listed, and nothing that the player doesn't see.</summary>
    void AskForAll(string question, GoodsSide from, bool toShelf)
    {
        if (from.Shown.Count > 0)
            UIManager.Instance.Confirm(LocalizationManager.Instance.GetText(question), () =>
            {
                foreach (int id in from.Shown.Select(static item => item.ID).ToArray())
                    Move(id, int.MaxValue, toShelf);
            });
    }
}
