namespace Songfeng.Panels;

/// <summary>The smithy: the way to the anvil, and gear that wants mending or stones.</summary>
public sealed class PanelSmithy : PanelBuilding
{
    protected override void Init(object?[] args)
    {
        base.Init(args);
        Container["ForgeBtn"]!.SetButtonOnClick(() => UIManager.Instance.OpenUnique(PanelEnum.Forge, SmithyModel.Instance.GetSmithyData(Building.ID)));
    }
}
