/*
 * Offers a menu line with name and place for each house it is given, and opens that house when
 * chosen.
 */
namespace Songfeng.Panels;

/// <summary>The houses that the school has in towns. A click looks into one.</summary>
public sealed class PanelSelectShop : PanelMenu<List<BuildingData>>
{
    protected override (int OfButton, int Own) Corners => (1, 2);

    /// <summary>
    /// Unfinished houses are left out. Sorting by kind and then by ID keeps like houses together.
    /// </summary>
    public static List<BuildingData> GetHouses() => [.. Buildings.GetAllBuildingData()
        .Where(static building => building.IsFinished && Buildings.GetModel(building.InfoID) is ITownHouse)
        .OrderBy(static building => building.InfoID)
        .ThenBy(static building => building.ID)];

    protected override IEnumerable<(string Text, Action Choose)> GetLines(List<BuildingData> houses) =>
        houses.Select(static house => ($"{TownSign.GetName(house)}　{TownSign.GetPlace(house)}", (Action)(() => Buildings.OpenBuildingUI(house.ID))));
}
