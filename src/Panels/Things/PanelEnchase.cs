namespace Songfeng.Panels;

/// <summary>Beside the pointer: which stone is set into a piece of gear. It can't be had back.</summary>
public sealed class PanelEnchase : PanelBase
{
    ItemList MaterialList = null!;
    List<ItemData> stones = [];
    ItemData gear = null!;
    Action? changed;

    protected override void Init(object?[] args)
    {
        MaterialList.Init(Fill);
        Container["CloseBtn"].SetButtonOnClick(Close);
    }

    /// <param name="args">The gear, and who wants to know when it has changed.</param>
    protected override void Show(object?[] args)
    {
        (gear, changed) = ((ItemData)args[0]!, (Action?)args[1]);
        stones = [.. SmithyModel.GetStones()];
        MaterialList.SetDynamicTotalCount(stones.Count, resetPos: true);
        Container["Nothing"].Active = stones.Count == 0;
        SetRootPositionAccordingToMousePosition(1);
    }

    void Fill(Node node, int index)
    {
        var (cell, stone) = (TransformContainer.Of(node), stones[index]);
        cell["Icon"].Image.Sprite = stone.Info!.Icon;
        cell["Name"].Text.Text = $"{stone.GetName()}（{stone.Amount}）";
        cell["Desc"].Text.Text = string.Join('，', (stone.Info.AddProperties ?? []).Select(static given => given.GetDetail()));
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
