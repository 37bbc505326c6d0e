namespace Songfeng.Panels;

/// <summary>What a shop deals in from now on.</summary>
public sealed class PanelSelectEnum : PanelMenu<int>
{
    protected override (int OfButton, int Own) Corners => (1, 0);

    protected override IEnumerable<(string Text, Action Choose)> GetLines(int shop) =>
        Enum.GetValues<SchoolShopType>().Select(type => (SchoolShops.GetShopTypeName(type), (Action)(() => SchoolShops.SetShopType(shop, type))));
}
