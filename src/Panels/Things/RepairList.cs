/*
 * Lists damaged gear with what each piece costs to mend, and mends one piece or all after a
 * confirmation. Init wires the list and the button and has to run before Show, which refills
 * damaged, the list the cells are drawn from. A confirmed question ends in Show again, so cells,
 * total and buttons follow what has changed.
 */
namespace Songfeng.Panels;

/// <summary>Worn weapons and armour; a click has one mended, the button all of them.</summary>
public sealed class RepairList : Component, IPanelPart
{
    readonly List<ItemData> damaged = [];
    ItemList RepairEquipmentList = null!;
    Button RepairAllBtn = null!;
    Label Nothing = null!;
    bool onTheWay;

    public void Init(bool onTheWay)
    {
        this.onTheWay = onTheWay;
        RepairEquipmentList.Init(() => damaged, Fill);
        // Copied, because Show empties damaged, and the question needs its pieces until it is
        // answered.
        RepairAllBtn.Click.Set(() => Ask([.. damaged]));
    }

    public void Show()
    {
        damaged.Clear();
        damaged.AddRange(SmithyModel.GetDamaged(onTheWay));
        RepairEquipmentList.SetDynamicTotalCount(damaged.Count);
        Nothing.Rect.Active = damaged.Count == 0;
        RepairAllBtn.Node.Active = damaged.Count > 0;
        int all = damaged.Sum(static item => item.CalcRepairCost());
        RepairAllBtn.Caption!.Text = Texts.FormatTextID("Repair.All", all);
        // The purse is read whenever the check runs, but the total is the one worked out here.
        Part.Of(RepairAllBtn.Node).AllowWhile(() => WhyNot(all));
    }

    void Fill(Part cell, ItemData item)
    {
        cell.ShowThing(item);
        cell["Wearer"].Text = People.GetChrByID(item.GetBaseProperty(ItemProperty.WearerID))?.Name ?? "";
        int left = item.GetBaseProperty(ItemProperty.Durability), most = item.GetBaseProperty(ItemProperty.MaxDurability);
        cell["Durability"].Bar.Set(left, most);
        cell["Left"].Text = $"{left}/{most}";
        cell["Cost"].Text = Texts.FormatTextID("Repair.Cost", item.CalcRepairCost());
        cell.AllowWhile(() => WhyNot(item.CalcRepairCost()));
        cell["Icon"].ToolTip.Init(Panel.ItemTooltip, new(item));
        cell.SetButtonOnClick(() => Ask([item]));
    }

    static string? WhyNot(int cost) => Items.Money < cost ? Texts.FormatTextID("Repair.TooDear", cost) : null;

    /// <summary>Money is counted again when the answer comes.</summary>
    void Ask(List<ItemData> gear) =>
        UI.Confirm(Texts.FormatTextID("Repair.Ask", Items.GetMoneyText(gear.Sum(static item => item.CalcRepairCost()))), () =>
        {
            if (SmithyModel.Repair(gear))
                Sounds.PlayAudio("hammer.ogg");
            // Drawn anew even if the repair failed; only the sound depends on success.
            Show();
        });
}
