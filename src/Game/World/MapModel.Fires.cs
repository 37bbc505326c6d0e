namespace Songfeng.Game.World;

/// <summary>What a fire has made of a place.</summary>
public enum PlaceState
{
    Whole,
    Ablaze,
    BurntDown,
    Rebuilding,
}

/// <summary>Houses burn down and are built again.</summary>
partial class MapModel
{
    const int DaysInRuins = 6, DaysUntilBuilt = 15;

    public PlaceState StateOf(string mapID, string regionID) =>
        Errands.IsAblaze(mapID, regionID) ? PlaceState.Ablaze
        : UserData.BurntDown.Count == 0 || !UserData.BurntDown.TryGetValue(RegionKey.Of(mapID, regionID), out int since) ? PlaceState.Whole
        : ((Time.TotalQuarters - since) / TimeModel.QuartersPerDay) switch
        {
            < DaysInRuins => PlaceState.BurntDown,
            < DaysUntilBuilt => PlaceState.Rebuilding,
            _ => PlaceState.Whole,
        };

    /// <summary>That of the place where the party is.</summary>
    public PlaceState StateHere => StateOf(CurMapID, CurRegionID);

    public void BurnDown(string mapID, string regionID) => UserData.BurntDown[RegionKey.Of(mapID, regionID)] = Time.TotalQuarters;
}
