namespace Songfeng.Panels;

/// <summary>The storehouse.</summary>
public sealed class PanelInventory : PanelThings
{
    protected override bool IsStorehouse => true;

    protected override void Find(ItemType? type, List<ItemData> found) => ItemModel.Instance.GetInventoryItemDataListByType(type, found);

    protected override Func<ItemData, string> Describe => ItemDetail.Summary;

    protected override void Init(object?[] args)
    {
        base.Init(args);
        OnChosen("CollectBtn", Collect);
        Container["AllCollectBtn"]!.SetButtonOnClick(CollectAll);
        Container["BackpackBtn"]!.SetButtonOnClick(AskToUnpack);
        Container["ToBackpack"]!.SetButtonOnClick(() =>
        {
            Close();
            UIManager.Instance.OpenUnique(PanelEnum.Backpack);
        });
    }

    protected override void Show(object?[] args)
    {
        base.Show(args);
        ShowButton("BackpackBtn", !MapModel.Instance.IsTraveling);
        GuideModel.Instance.TryGuide(GuideType.Inventory);
    }

    protected override void ShowActions(ItemData item, ItemInfo info) => ShowButton("CollectBtn", item.CheckCollectable() && !item.CheckCollected());

    /// <summary>The book goes to the shelf where everybody can read it.</summary>
    static void Collect(ItemData book)
    {
        if (book.Collect())
            ItemModel.Instance.ConsumeInventoryItemByDataID(book.ID, 1);
    }

    static void CollectAll()
    {
        var books = new List<ItemData>();
        ItemModel.Instance.GetInventoryItemDataListByType(ItemType.Book, books);
        foreach (var book in books)
            if (book.CheckCollectable() && !book.CheckCollected())
                Collect(book);
    }

    static void AskToUnpack()
    {
        var packed = new List<ItemData>();
        ItemModel.Instance.GetBackpackItemDataListByType(null, packed);
        if (packed.Count == 0)
            UIManager.Instance.ShowFloating(LocalizationManager.Instance.GetText("Things.NothingPacked"));
        else
            UIManager.Instance.Confirm(LocalizationManager.Instance.GetText("Things.AskToUnpack"), static () => ItemModel.Instance.MoveAllBackpackItemToInventory(moveTaskItem: true));
    }
}
