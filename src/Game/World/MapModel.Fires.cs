namespace Songfeng.Game.World;

/// <summary>What a fire has made of a place.</summary>
public enum PlaceState
{
    Whole,
    Ablaze,
    BurntDown,
    Rebuilding,
    /// <summary>It was put out in time.</summary>
    Sooty,
}

/// <summary>Houses burn down and are built again.</summary>
partial class MapModel
{
    const int DaysInRuins = 6, DaysUntilBuilt = 15, DaysUntilWashed = 3;

    public PlaceState StateOf(string mapID, string regionID) =>
        Errands.IsAblaze(mapID, regionID) ? PlaceState.Ablaze
        : IsSooty(mapID, regionID) ? PlaceState.Sooty
        : UserData.BurntDown.Count == 0 || !UserData.BurntDown.TryGetValue(RegionKey.Of(mapID, regionID), out int since) ? PlaceState.Whole
        : ((Time.TotalQuarters - since) / TimeModel.QuartersPerDay) switch
        {
            < DaysInRuins => PlaceState.BurntDown,
            < DaysUntilBuilt => PlaceState.Rebuilding,
            _ => PlaceState.Whole,
        };

    /// <summary>That of the place where the party is.</summary>
    public PlaceState StateHere => StateOf(CurMapID, CurRegionID);

    bool IsSooty(string mapID, string regionID) => UserData.PutOut.Count > 0
        && UserData.PutOut.TryGetValue(RegionKey.Of(mapID, regionID), out int since) && Time.TotalQuarters - since < DaysUntilWashed * TimeModel.QuartersPerDay;

    public void PutOut(string mapID, string regionID) => UserData.PutOut[RegionKey.Of(mapID, regionID)] = Time.TotalQuarters;

    public void BurnDown(string mapID, string regionID) => UserData.BurntDown[RegionKey.Of(mapID, regionID)] = Time.TotalQuarters;
}
