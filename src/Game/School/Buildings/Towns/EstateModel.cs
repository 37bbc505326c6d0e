using System.Diagnostics.CodeAnalysis;

namespace Songfeng.Game.School;

/// <summary>Woods, mines, houses and coach roads that the school has bought somewhere on the land. Nothing is ever sold again.</summary>
public sealed class EstateModel : Model<EstateModel, EstateGameData, EstateUserData>
{
    public override void InitModel() => EventDispatcher.AddListener(Events.Time.UpdateQuarter, Trade);

    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        foreach (string region in UserData.RegionDataMap.Keys.Where(id => !GameData.RegionInfoMap.ContainsKey(id)).ToArray())
            UserData.RegionDataMap.Remove(region);
        foreach (string region in GameData.InitRegionList)
            UserData.RegionDataMap.TryAdd(region, new() { ID = region });
    }

    public override void AfterLoadUserData()
    {
        foreach (string region in UserData.RegionDataMap.Keys)
            Open(GameData.RegionInfoMap[region]);
    }

    public bool IsOwned(string regionID) => UserData.RegionDataMap.ContainsKey(regionID);

    public IEnumerable<EstateInfo> GetOwned(EstateType type) =>
        UserData.RegionDataMap.Keys.Select(region => GameData.RegionInfoMap[region]).Where(region => region.Type == type);

    /// <summary>What one can buy in a town, whether somebody has it already or not.</summary>
    public IEnumerable<EstateInfo> GetShopRegionList(string mapID) =>
        GameData.ShopRegionListMap.GetValueOrDefault(mapID, []).Select(region => GameData.RegionInfoMap[region]);

    /// <summary>Where the house stands that the school has bought.</summary>
    public bool TryGetRegionOf(int buildingID, [NotNullWhen(true)] out EstateInfo? region)
    {
        region = null;
        foreach (var (id, owned) in UserData.RegionDataMap)
            if (owned.BuildingID == buildingID)
                region = GameData.RegionInfoMap[id];
        return region is not null;
    }

    /// <summary>Where on the land woods, a mine or the end of a coach road lies.</summary>
    public EstateInfo? GetRegionByAreaID(string areaID, EstateType type)
    {
        foreach (var region in GameData.RegionInfoMap.Values)
            if (region.Type == type && (region.ForestAreaID ?? region.MineAreaID ?? region.StableAreaID) == areaID)
                return region;
        return null;
    }

    /// <summary>Why the school can't pay for it, or null. It keeps at least a coin: money that is just enough isn't.</summary>
    public static string? WhyTooDear(EstateInfo region) => Items.Money > region.Price ? null
        : Texts.FormatTextID(Items.Money < region.Price ? "Money.Needed" : "Region.LastCoin", region.Price);

    public bool BuyRegion(string regionID)
    {
        if (IsOwned(regionID) || !GameData.RegionInfoMap.TryGetValue(regionID, out var region))
            return false;
        if (WhyTooDear(region) is { } refusal)
        {
            Records.AddRecord(RecordType.System, refusal);
            return false;
        }
        Items.AddMoney(-region.Price, showMsg: true);
        bool isHouse = GameData.RegionBuildingTypeMap.TryGetValue(region.Type, out var house);
        UserData.RegionDataMap.Add(regionID, new()
        {
            ID = regionID,
            BuildingID = isHouse ? Buildings.TakeOver(house, region.MapID, region.RegionID).ID : null,
        });
        Open(region);
        // A town has several shops, each in a street of its own.
        var map = Map.GetMapInfo(region.MapID)!;
        RecordModel.Say(RecordType.School, "Region.Bought", map.GetName() + (isHouse ? map.GetRegionName(region.RegionID) : ""),
            Texts.GetText($"Region.{region.Type}"), OwnSchool.UserData.SchoolName);
        TellTheWay(region);
        return true;
    }

    /// <summary>Woods and mines are on no map: whoever works there is sent from the house at home.</summary>
    static void TellTheWay(EstateInfo region)
    {
        if (region.ForestAreaID is { } woods)
            Tell(Forests.Areas[woods].GetName(), BuildingType.Forest);
        if (region.MineAreaID is { } mine)
            Tell(Mines.GameData.AreaInfoMap[mine].GetName(), BuildingType.Mine);

        static void Tell(string place, BuildingType house) =>
            RecordModel.Say(RecordType.School, "Region.Way", place, Buildings.GetBuildingInfoByID(house)!.GetName());
    }

    static void Open(EstateInfo region)
    {
        if (region.ForestAreaID is { } woods)
            Forests.AddArea(woods);
        if (region.MineAreaID is { } mine)
            Mines.AddArea(mine);
        if (region.StableAreaID is { } city)
            Map.ConnectMap(city);
    }

    void Trade()
    {
        if (++UserData.UpdateCountdown < GameData.UpdateInterval)
            return;
        UserData.UpdateCountdown = 0;
        foreach (var (id, owned) in UserData.RegionDataMap)
            if (owned.BuildingID is { } building && GameData.RegionInfoMap[id] is var region
                && Buildings.GetModel(GameData.RegionBuildingTypeMap[region.Type]) is ITownHouse house)
                house.Consume(region, building);
    }
}
