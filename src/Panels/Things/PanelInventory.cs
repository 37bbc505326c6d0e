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
        OnChosen("CollectBtn", ItemModel.Instance.Shelve);
        Container["AllCollectBtn"]!.SetButtonOnClick(ItemModel.Instance.ShelveAll);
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
