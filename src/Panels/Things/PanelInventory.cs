namespace Songfeng.Panels;

/// <summary>The storehouse.</summary>
public sealed class PanelInventory : PanelThings
{
    protected override bool IsStorehouse => true;

    protected override Func<ItemData, string> Describe => ItemDetail.Summary;

    protected override void Init()
    {
        base.Init();
        OnChosen("CollectBtn", Items.Shelve);
        Container["AllCollectBtn"].SetButtonOnClick(Items.ShelveAll);
        Container["AllCollectBtn"].AllowWhile(static () => Items.GetBooksToShelve().Count > 0 ? null : Texts.GetText("Things.NoNewBooks"));
        Container["BackpackBtn"].SetButtonOnClick(AskToUnpack);
        Container["PackBtn"].SetButtonOnClick(() => OpenAbove(Panel.BackpackPrepare, Map.DispatchedChrIDList));
        Container["ToBackpack"].SetButtonOnClick(() =>
        {
            Close();
            UI.Open(Panel.Backpack);
        });
    }

    protected override void Show()
    {
        base.Show();
        ShowButton("BackpackBtn", !Map.IsTraveling);
        ShowButton("PackBtn", !Map.IsTraveling);
        Listen(Events.Inventory.OnBackpackChanged, _ => ShowUnpacking());
        ShowUnpacking();
        Hints.TryGuide(GuideType.Inventory);
    }

    protected override void ShowActions(ItemData item, ItemInfo info) => ShowButton("CollectBtn", item.CheckCollectable() && !item.CheckCollected());

    void ShowUnpacking() => Container["BackpackBtn"].Allow(Items.IsNothingPacked ? "Things.NothingPacked" : null);

    static void AskToUnpack() =>
        UI.Confirm(Texts.GetText("Things.AskToUnpack"), static () => Items.MoveAllBackpackItemToInventory(moveTaskItem: true));
}
