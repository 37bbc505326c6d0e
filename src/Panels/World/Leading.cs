namespace Songfeng.Panels;

/// <summary>What a click on somebody's name does, or on that of a place, wherever it is written.</summary>
static class Leading
{
    /// <summary>Who stands before the player is spoken to, and the house before him opened; all else is shown on the map, with the way there.</summary>
    public static void Follow(this Lead lead)
    {
        var who = Entities.GetEntityData(lead.Who);
        // He may have gone since his name was written there.
        string map = who?.LocationID ?? lead.MapID, region = who?.RegionID ?? lead.RegionID;
        bool isHere = Map.IsPlayerPosition(map, region);
        if (who is null && isHere && PanelMap.FindDoor(map, region) is { } open)
            open();
        else if (isHere && (who ?? FindHost()) is { IsInSight: true } met)
            PanelMap.Pick(met);
        else
            UI.Open(Panel.SmallMap, new(map, region, Who: lead.Who));
    }

    /// <summary>Who has something for the player here, else who keeps the only shop.</summary>
    static CharacterEntity? FindHost()
    {
        var people = Map.GetCurRegionInfo()!.GetEntities().OfType<CharacterEntity>().Where(static person => person.IsInSight).ToList();
        return people.Find(static person => RegionScene.MarkOf(person) == RegionScene.AskerMark)
            ?? (people.Where(static person => Shops.GetShopInfo(person.InfoID) is not null).ToList() is [var keeper] ? keeper : null);
    }
}
