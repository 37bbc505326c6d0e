namespace Songfeng.Panels;

/// <summary>How a house of the school looks from the street: its name hangs over the door.</summary>
public static class TownSign
{
    const int LongestSign = 5;

    /// <summary>The second word of their pictures.</summary>
    static readonly Dictionary<SchoolShopType, string> shops = new()
    {
        [SchoolShopType.Food] = "foodshop", [SchoolShopType.Medicine] = "medicineshop", [SchoolShopType.Equipment] = "weaponshop",
        [SchoolShopType.Decoration] = "woodshop",
    };

    /// <summary>Near (front) or from the inside (room).</summary>
    public static string GetPicture(BuildingData house, string view) =>
        SchoolShops.GetHouse(house.ID)?.Type is { } type ? $"{view}_{shops[type]}" : house.Info.GetPicture(view);

    /// <summary>In town, of the wood that is usual there.</summary>
    public static string GetRoom(BuildingData house) => Buildings.GetModel(house.InfoID) is ITownHouse
        ? RegionLook.BuiltAt(house.MapID, GetPicture(house, "room")) : GetPicture(house, "room");

    public static string GetFront(BuildingData house)
    {
        string front = GetPicture(house, "front"), name = GetName(house), proud = OwnSchool.UserData.SchoolName + name;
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
