namespace Songfeng.Panels;

/// <summary>What a shop deals in from now on.</summary>
public sealed class PanelSelectEnum : PanelMenu
{
    protected override (int OfButton, int Own) Corners => (1, 0);

    /// <param name="args">The button, and the shop.</param>
    protected override IEnumerable<(string Text, Action Choose)> GetLines(object?[] args)
    {
        int shop = (int)args[1]!;
        return Enum.GetValues<SchoolShopType>().Select(type => (SchoolShops.GetShopTypeName(type), (Action)(() => SchoolShops.SetShopType(shop, type))));
    }
}
