using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Packing for a journey: the storehouse left, the bags right, and between them who has to carry it all.</summary>
public sealed class PanelBackpackPrepare : PanelBase
{
    readonly List<ItemData> packed = [];
    ThingListUI List = null!;
    ItemList BackpackList = null!;
    LoadBar Load = null!;
    ItemDetailUI Detail = null!;
    Image Carrier = null!;
    List<Image> Seen = null!;
    Node Menu = null!, Blocker = null!, TooMuch = null!, Baskets = null!;
    List<int> party = [];
    bool isPacked;
    int itemID;

    protected override void Init(object?[] args)
    {
        List.Init(Find, item => ShowMenu(item, isPacked: false));
        BackpackList.Init(FillPacked);
        Container["CloseBtn"]!.SetButtonOnClick(OnCancel);
        Container["MoveBtn"]!.SetButtonOnClick(AskForAmount);
        Container["MoveAllBtn"]!.SetButtonOnClick(() => Move(itemID, int.MaxValue));
        Blocker.Get<Button>()!.Click.Add(CloseMenu);
    }

    /// <summary>Who is going. It is their load that counts, not that of those who are on the road.</summary>
    protected override void Show(object?[] args)
    {
        party = [.. (IEnumerable<int>)args[0]!];
        Listen(Events.Inventory.OnInventoryChanged, List.OnChanged);
        Listen(Events.Inventory.OnBackpackChanged, List.OnChanged);
        CloseMenu();
        List.Open();
    }

    public override void OnCancel()
    {
        if (Menu.Active)
            CloseMenu();
        else
            Close();
    }

    /// <summary>The kind that is chosen at the left holds for both sides.</summary>
    void Find(ItemType? type, List<ItemData> found)
    {
        ItemModel.Instance.GetInventoryItemDataListByType(type, found);
        packed.Clear();
        ItemModel.Instance.GetBackpackItemDataListByType(type, packed);
        BackpackList.SetDynamicTotalCount(packed.Count);
        ShowLoad();
    }

    void FillPacked(Node node, int index)
    {
        if (index >= packed.Count)
            return;
        var (cell, item) = (TransformContainer.Of(node), packed[index]);
        cell.ShowThing(item);
        cell.SetButtonOnClick(() => ShowMenu(item, isPacked: true));
    }

    /// <summary>What was packed last looks out of the baskets. They stand on the ground when they are too heavy.</summary>
    void ShowLoad()
    {
        int load = ItemModel.Instance.CurrentBackpackLoad,
            most = party.Sum(id => CharacterModel.Instance.GetChrByID(id)?.GetCurrentValue(CharacterPropertyType.MaxLoad) ?? 0);
        Load.Show(load, most);
        TooMuch.Active = Baskets.Active = load > most;
        if (CharacterModel.Instance.GetChrByID(party.LastOrDefault()) is { } carrier && CharacterImageItem.GetLook(carrier) is { } look)
            Carrier.Sprite = $"figure_{(load > most ? "think" : "carry")}_{look}";
        var all = new List<ItemData>();
        ItemModel.Instance.GetBackpackItemDataListByType(null, all);
        all.Sort((a, b) => b.ID.CompareTo(a.ID));
        for (int i = 0; i < Seen.Count; i++)
            Seen[i].Sprite = i < all.Count ? all[i].Info?.Icon : "";
    }

    void ShowMenu(ItemData? item, bool isPacked)
    {
        if (item is null)
            return;
        (itemID, this.isPacked) = (item.ID, isPacked);
        Detail.Show(item);
        Container["MoveBtn"]!.Active = item.Amount > 1;
        Container["MoveBtn"]!.Button!.Caption!.Text = LocalizationManager.Instance.GetText(isPacked ? "Things.TakeSome" : "Things.PackSome");
        Container["MoveAllBtn"]!.Button!.Caption!.Text = LocalizationManager.Instance.GetText(isPacked ? "Things.TakeAll" : "Things.PackAll");
        Menu.Active = Blocker.Active = true;
        SetRootPositionAccordingToMousePosition(Menu.Index);
    }

    void CloseMenu()
    {
        Menu.Active = Blocker.Active = false;
        List.Choose(null);
    }

    void AskForAmount()
    {
        if (ItemModel.Instance.GetItemDataByID(itemID) is not { } item)
            return;
        PanelEditAmount.SetArgs(1, 1, item.Amount, 1, item.GetColorlessName(), amount => Move(item.ID, amount));
        CloseMenu();
        UIManager.Instance.OpenUnique(PanelEnum.EditAmount);
    }

    /// <summary>So many of what is there now.</summary>
    void Move(int id, int amount)
    {
        var item = ItemModel.Instance.GetItemDataByID(id);
        if (isPacked)
            ItemModel.Instance.MoveItemToInventory(item, amount);
        else
            ItemModel.Instance.MoveItemToBackpack(item, amount);
        CloseMenu();
    }
}
