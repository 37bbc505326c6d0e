namespace Songfeng.Panels;

/// <summary>What the party carries, beside the storehouse as long as it is at home.</summary>
public sealed class PanelBackpack : PanelBase
{
    Stores Stores = null!;

    protected override void Init() => Stores.Init(this);

    protected override void Show() => Stores.Show(new(Map.DispatchedChrIDList, Map.GameData.StartLocationID));

    protected internal override void KeepUp() => Stores.KeepUp();
}
