namespace Songfeng.Panels;

/// <summary>At a smith's on the way: what has suffered, how much, and what he asks to mend it.</summary>
public sealed class PanelRepairEquip : PanelBase
{
    ItemList RepairEquipmentList = null!;
    Label Purse = null!;
    Node None = null!;
    List<ItemData> gear = [];

    protected override void Init(object?[] args)
    {
        RepairEquipmentList.Init(FillRow);
        Container["CloseBtn"]!.SetButtonOnClick(Close);
        Container["RepairAllBtn"]!.SetButtonOnClick(() => Ask(gear));
    }

    protected override void Show(object?[] args)
    {
        gear = Mending.FindInParty();
        None.Active = gear.Count == 0;
        var all = Container["RepairAllBtn"]!;
        all.Active = gear.Count > 0;
        all.Button!.Caption!.Text = LocalizationManager.Instance.FormatTextID("Mend.All", Money(gear));
        Purse.Text = LocalizationManager.Instance.FormatTextID("Things.Purse", ItemModel.Instance.GetMoneyText(ItemModel.Instance.Money));
        RepairEquipmentList.SetDynamicTotalCount(gear.Count);
    }

    void FillRow(Node node, int index)
    {
        if (index >= gear.Count)
            return;
        var (row, item) = (TransformContainer.Of(node), gear[index]);
        row.ShowThing(item);
        row["Price"]!.Text!.Text = Money([item]);
        row["Wear"]!.Node.Get<ProgressBar>()!.Set((float)item.GetBaseProperty(ItemProperty.Durability) / item.GetBaseProperty(ItemProperty.MaxDurability));
        row.ToolTip.Init(PanelEnum.ItemTooltip, item);
        row.SetButtonOnClick(() => Ask([item]));
    }

    static string Money(IEnumerable<ItemData> gear) => ItemModel.Instance.GetMoneyText(Mending.GetPrice(gear));

    void Ask(IReadOnlyCollection<ItemData> wanted)
    {
        var texts = LocalizationManager.Instance;
        if (ItemModel.Instance.Money < Mending.GetPrice(wanted))
            UIManager.Instance.ShowFloating(texts.FormatTextID(ConstText.FailedToRepair, Mending.GetPrice(wanted)));
        else
            UIManager.Instance.Confirm(texts.FormatTextID(ConstText.ConfirmRepair, Money(wanted)), () =>
            {
                if (Mending.Mend(wanted))
                    Show([]);
            });
    }
}
