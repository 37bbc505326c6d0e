namespace Songfeng.Panels;

/// <summary>What a click on somebody's name does, or on that of a place, wherever it is written.</summary>
static class Leading
{
    /// <summary>Who stands before the player is spoken to, and the house before him opened; all else is shown on the map, with the way there.</summary>
    public static void Follow(this Lead lead)
    {
        var who = Entities.GetEntityData(lead.Who);
        if (who is { IsInSight: true })
        {
            PanelMap.Pick(who);
            return;
        }
        // He may have gone since his name was written there.
        string map = who?.LocationID ?? lead.MapID, region = who?.RegionID ?? lead.RegionID;
        if (who is null && Map.IsPlayerPosition(map, region) && PanelMap.FindDoor(map, region) is { } open)
            open();
        else
            UI.Open(Panel.SmallMap, new(map, region, Who: lead.Who));
    }
}
