namespace Songfeng.Panels;

/// <summary>A smith on the way mends what the party carries and wears.</summary>
public sealed class PanelRepairEquip : PanelBase
{
    RepairList Repairs = null!;

    protected override void Init() => Repairs.Init(onTheWay: true);

    protected override void Show() => Repairs.Show();
}
