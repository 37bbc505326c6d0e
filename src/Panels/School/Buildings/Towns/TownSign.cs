namespace Songfeng.Panels;

/// <summary>How a house of the school looks from the street: its name hangs over the door.</summary>
public static class TownSign
{
    const int LongestSign = 5;

    static readonly Dictionary<SchoolShopType, string> fronts = new()
    {
        [SchoolShopType.Food] = "front_foodshop", [SchoolShopType.Medicine] = "front_medicineshop",
        [SchoolShopType.Equipment] = "front_weaponshop", [SchoolShopType.Decoration] = "front_shop",
    };

    public static string GetFront(BuildingData house)
    {
        string front = SchoolShops.GetHouse(house.ID)?.Type is { } type ? fronts[type] : house.Info.GetPicture("front"),
            name = GetName(house), proud = OwnSchool.UserData.SchoolName + name;
        return RegionLook.BuiltAt(house.MapID, $"{front}-{(proud.Length <= LongestSign ? proud : name)}");
    }

    /// <summary>The street, for a town may have more than one of a kind.</summary>
    public static string GetPlace(BuildingData house)
    {
        var town = Map.GetMapInfo(house.MapID)!;
        return Texts.FormatTextID("Map.Place", town.GetRegionName(house.RegionID), town.GetName());
    }

    public static string GetName(BuildingData house) => ((ITownHouse)Buildings.GetModel(house.InfoID)!).GetName(house.ID);
}
