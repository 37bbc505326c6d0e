namespace Songfeng.Game.World;

/// <summary>Setting out from home, and rides. They arrive at once.</summary>
partial class MapModel
{
    public StableInfo? GetStableInfo(string mapID) => GameData.stableInfoMap.GetValueOrDefault(mapID);

    public bool IsMapConnected(string mapID) => mUserData.ConnectedMap.Contains(mapID);

    public void ConnectMap(string mapID) => mUserData.ConnectedMap.Add(mapID);

    /// <summary>The player says who goes along, and they are there.</summary>
    public void TravelTo(string mapID)
    {
        if (CharacterModel.Instance.GetLeader()?.Work is { Dispatchable: false })
        {
            RecordModel.Say(RecordType.System, ConstText.LeaderBusy);
            return;
        }
        GlobalManager.Panels.OpenUnique(PanelEnum.TravelPrepare, mapID, (Action<List<int>>)(party =>
        {
            SetOut(party);
            MoveTo(mapID, mapID == GameData.HomeEntryMapID ? GameData.HomeEntryRegionID : GetMapInfo(mapID)!.StartRegionID);
        }));
    }

    /// <summary>What a coach from where the party is asks for the ride; null if none goes there.</summary>
    public int? GetFare(string mapID) =>
        GetStableInfo(CurMapID)?.CostMap is { } costs && costs.TryGetValue(mapID, out int cost) ? cost : null;

    public void TransferByCart(string mapID, string regionID)
    {
        MoveTo(mapID, regionID);
        RecordModel.Instance.AddRecord(CustomColor.Normal, LocalizationManager.Instance.FormatTextID(ConstText.RideArrived, GetMapInfo(mapID)!.GetName(), GetMapInfo(mapID)!.GetRegionName(regionID)));
    }
}
