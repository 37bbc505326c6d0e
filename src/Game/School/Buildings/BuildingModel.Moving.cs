namespace Songfeng.Game.School;

/// <summary>Buildings can change their places, and people go where their work is.</summary>
public sealed partial class BuildingModel
{
    /// <summary>A room with less of it is like any other.</summary>
    const int LeastBeauty = 10;

    public bool CanMove(string regionID) => GetBuildingByRegionID(Home, regionID) is { IsFinished: true, Info.ForbidMove: false };

    /// <summary>A free site, or one with a building that makes room for the other, even if it is still being built.</summary>
    public bool CanMoveTo(string regionID) => IsFree(Home, regionID) || GetBuildingByRegionID(Home, regionID) is { Info.ForbidMove: false };

    static string Home => Map.GameData.HomeMapID;

    /// <summary>Asks the player first, for it costs money. The action runs only if he agrees.</summary>
    public void MoveBuilding(string from, string to, Action agreed)
    {
        if (from == to || !CanMove(from) || !CanMoveTo(to))
            return;
        string question = Texts.FormatTextID("Build.AskMove", GameData.MoveCost, GetBuildingByRegionID(Home, from)!.GetName());
        GlobalManager.Panels.Confirm(question, () =>
        {
            // The world may have gone on meanwhile.
            if (!CanMove(from) || !CanMoveTo(to))
                return;
            if (Items.Money < GameData.MoveCost)
                GlobalManager.Panels.Tell(Texts.GetText("Money.NotEnough"));
            else
            {
                agreed();
                Swap(from, to);
            }
        });
    }

    void Swap(string from, string to)
    {
        var moved = GetBuildingByRegionID(Home, from);
        var other = GetBuildingByRegionID(Home, to);
        foreach (var (building, region) in (ReadOnlySpan<(BuildingData?, string)>)[(moved, to), (other, from)])
            if (building is not null)
            {
                SendAway(building);
                building.RegionID = region;
                Stand(building);
            }
        Items.AddMoney(-GameData.MoveCost, showMsg: true);
        EventDispatcher.Broadcast(Events.Map.UpdateCurrentRegions, Home, from);
        EventDispatcher.Broadcast(Events.Map.UpdateCurrentRegions, Home, to);
    }

    /// <summary>
    /// Whoever begins something looks around and goes there; the leader walks by himself, but to bed. Who comes back
    /// from elsewhere stands at the gate. The sick who have no bed lie in the main hall, not where they happened to stand.
    /// </summary>
    public void GoToWork(int chrID)
    {
        if (OwnSchool.GetWorkData(chrID) is not { } work)
            return;
        Enjoy(chrID, GetBuildingDataByID(work.DispatchBuildingID));
        if (chrID == People.LeaderChrID)
        {
            if (work.Dispatch == DispatchType.Sleeping && GetBuildingDataByID(work.DispatchBuildingID) is { } bedroom)
                Map.TurnIn(bedroom.RegionID);
            return;
        }
        if (Entities.GetEntityByChrID(chrID) is not { } entity)
            return;
        var map = Map.GameData;
        var place = work.Dispatch switch
        {
            DispatchType.Travel => ((string, string)?)null,
            DispatchType.Outing => (map.HiddenMapID, map.HiddenRegionID),
            DispatchType.Escort => (map.HiddenMapID, map.HiddenEscortRegionID),
            DispatchType.Clear when Obstacles.GetCurrent() is { } obstacle && Entities.GetEntityData(obstacle.EntityID) is { } lies =>
                (lies.LocationID, lies.RegionID),
            _ when GetBuildingDataByID(work.DispatchBuildingID) is { } building =>
                GetModel(building.InfoID)?.GetWorkPlace(building.ID, chrID) ?? (building.MapID, building.RegionID),
            DispatchType.Lying when GetFinished(BuildingType.MainHall) is [var hall, ..] => (hall.MapID, hall.RegionID),
            _ => entity.LocationID == map.HomeMapID ? null : (map.HomeMapID, map.HomeExitRegionID),
        };
        if (place is var (mapID, regionID))
            Map.MoveEntity(mapID, regionID, entity);
    }

    /// <summary>A fine room makes a fine day.</summary>
    static void Enjoy(int chrID, BuildingData? room)
    {
        int grade = room?.GetProperty(BuildingProperty.Beauty) switch { >= 80 => 3, >= 40 => 2, >= 20 => 1, >= LeastBeauty => 0, _ => -1 };
        var member = People.GetChrByID(chrID)!;
        var feelings = People.GameData.BeautyModifierList;
        for (int i = 0; i < feelings.Count; i++)
            if (i != grade)
                member.RemoveModifier(feelings[i]);
            else if (!member.HaveModifier(feelings[i]))
                member.AddModifier(feelings[i], Modifier.Lasting, 1);
    }
}
