/*
 * Passes the window's calls on to a Stores part, which does the work, and offers the inventory
 * guide once it is filled.
 */
namespace Songfeng.Panels;

/// <summary>The storehouse, beside the bags of the party.</summary>
public sealed class PanelInventory : PanelBase
{
    Stores Stores = null!;

    protected override void Init() => Stores.Init(this);

    protected override void Show()
    {
        Stores.Show(new(Map.DispatchedChrIDList, Map.GameData.StartLocationID));
        Guides.TryGuide(GuideType.Inventory);
    }

    protected internal override void KeepUp() => Stores.KeepUp();
}
