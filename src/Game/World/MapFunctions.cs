namespace Songfeng.Game.World;

/// <summary>What scripts ask about places, the weather and the way of the party, and what they change there.</summary>
static class MapFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Map);
        foreach (string place in (ReadOnlySpan<string>)["Map", "MapRegion"])
            table.Bool($"SingleCondition Check{place}({place} one, {place} other, BoolValue state)", static (in c) => (c.Text(0) == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckMapFlag(MapFlag flag, BoolValue state)",
            static (in c) => c.Text(0) is { } flag && Map.MapFlags.ContainsKey(flag) == c.Bool(1));
        table.Bool("SingleCondition CheckRoad(Map from, Map to, BoolValue state)", static (in c) => Map.HasRoad(c.Text(0), c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckPassingThrough(BoolValue state)", static (in c) => Map.IsPassingThrough == c.Bool(0));
        table.Bool("SingleCondition CheckWeather(BoolValue state, WeatherType weather)", static (in c) => ((int)Time.Weather == c.Int(1)) == c.Bool(0));

        table.Text("Map GetMapFromMapRegion(MapRegion region)", static (in c) => RegionKey.Split(c.Text(0)) is var (map, _) ? map : "");
        table.Text("StringValue GetMapName(Map place)", static (in c) => Map.GetMapInfo(c.Text(0))?.GetName() ?? "");
        table.Text("StringValue GetMapRegionName(MapRegion region)", static (in c) =>
            RegionKey.Split(c.Text(0)) is var (map, region) && Map.GetMapInfo(map) is { } place && Map.GetRegionInfo(map, region) is not null
                ? place.GetName() + place.GetRegionName(region)
                : "");
        table.Text("MapRegion GetPlayerMapRegion()", static (in _) => RegionKey.Of(Map.CurMapID, Map.CurRegionID));
        table.Text("StringValue GetPlayerRegionID()", static (in _) => Map.CurRegionID);
        table.Text("MapRegion GetLastPlayerMapRegion()",
            static (in _) => Map.LastPosition is ({ Length: > 0 } map, { Length: > 0 } region) ? RegionKey.Of(map, region) : "");
        table.Text("MapRegion GetEntityMapRegion(MapEntityData who)", static (in c) =>
            c.Entity(0) is { } entity ? RegionKey.Of(entity.LocationID, entity.RegionID) : "");
        table.Text("MapRegion EntityOriginRegion(MapEntityData who)", static (in c) =>
            c.Entity(0) is { } entity ? RegionKey.Of(entity.OriginLocationID, entity.OriginRegionID) : "");
        table.Text("MapRegion GetRandomMapRegion(Map place)",
            static (in c) => c.Text(0) is { } map && Map.GetRandomSpawnRegionID(map) is { Length: > 0 } region ? RegionKey.Of(map, region) : null);
        table.Text("MapRegion GetRandomMapRegionAdjoin(MapRegion region)", static (in c) =>
            RegionKey.Find(c.Text(0))?.ExitInfoList.FindAll(static exit => exit.IsAlwaysOpen).GetRandomValue() is { } way
                ? RegionKey.Of(way.LocationID, way.RegionID)
                : null);
        table.Text("MapRegion GetRandomDungeonRegion(Map place, TileType kind)", static (in c) =>
            c.Text(0) is { } map && Map.GetRandomDungeonRegion(map, (TileType)c.Int(1)) is { } room ? RegionKey.Of(map, room) : null);
        table.Int("Value GetRegionEntityAmount(MapRegion region)", static (in c) => RegionKey.Find(c.Text(0))?.EntityIDList.Count ?? 0);
        table.Int("Value GetRegionSpecificEntityAmount(MapRegion region, MapEntityInfo kind)", static (in c) =>
        {
            string? kind = c.Text(1);
            return RegionKey.GetEntities(c.Text(0))
                .Where(entity => entity.InfoID == kind)
                .Sum(static entity => entity is ItemEntity thing ? thing.Item?.Amount ?? 0 : 1);
        });

        table.Action("Null AddMapFlag(MapFlag flag)", static (in c) => Map.AddFlag(c.Text(0)!));
        table.Action("Null RemoveMapFlag(MapFlag flag)", static (in c) => Map.RemoveFlag(c.Text(0)!));
        table.Action("Null HearOf(Map place)", static (in c) => Map.HearOf(c.Text(0)));
        table.Action("Null SetWeather(WeatherType weather)", static (in c) => Time.SetWeather((Weather)c.Int(0)));
        table.Action("Null Teleport(MapRegion region)", static (in c) =>
        {
            if (RegionKey.Split(c.Text(0)) is var (map, region))
                Map.MoveTo(map, region);
        });
        table.Action("Null DelayedTeleport(MapRegion region, Value seconds)", static (in c) =>
        {
            if (!Map.IsTeleporting && RegionKey.Split(c.Text(0)) is var (map, region))
                Map.DelayedTeleport(map, region, Math.Max(c.Int(1), MapModel.StepSeconds));
        });
        table.Action("Null GenerateDungeon(Map place)", static (in c) => Map.GenerateDungeon(c.Text(0)!));
        table.Action("Null Travel()", static (in _) => Map.Travel());
    }
}
