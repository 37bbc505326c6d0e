namespace Songfeng.Panels;

/// <summary>The gear, and who wants to know when it has changed.</summary>
public sealed record EnchaseArgs(ItemData Gear, Action Changed);

/// <summary>Beside the pointer: which stone is set into a piece of gear. It can't be had back.</summary>
public sealed class PanelEnchase : PanelBase<EnchaseArgs>
{
    ItemList MaterialList = null!;
    List<ItemData> stones = [];
    ItemData gear = null!;
    Action? changed;

    protected override void Init() => MaterialList.Init(() => stones, Fill);

    protected override void Show(EnchaseArgs asked)
    {
        (gear, changed) = asked;
        stones = [.. SmithyModel.GetStones()];
        MaterialList.SetDynamicTotalCount(stones.Count, resetPos: true);
        Container["Nothing"].Active = stones.Count == 0;
        PlaceBesidePointer(1);
    }

    void Fill(Part cell, ItemData stone)
    {
        cell["Icon"].Sprite = stone.Info!.Icon;
        cell["Name"].Text = $"{stone.GetName()}（{stone.Amount}）";
        cell["Desc"].Text = string.Join('，', ItemDetail.Gives(stone.Info));
        cell["Icon"].ToolTip.Init(Panel.ItemTooltip, new(stone));
        cell.SetButtonOnClick(() => Ask(stone));
        cell["EnchaseBtn"].SetButtonOnClick(() => Ask(stone));
    }

    void Ask(ItemData stone) => UI.Confirm(Texts.GetText("Enchase.Confirm"), () =>
    {
        if (SmithyModel.Enchase(gear, stone))
            Sounds.PlayAudio("hammer_high.ogg");
        Close();
        changed?.Invoke();
    });
}
