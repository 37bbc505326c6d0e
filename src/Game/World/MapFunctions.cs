namespace Songfeng.Game.World;

/// <summary>What scripts ask about places, the weather and the way of the party, and what they change there.</summary>
static class MapFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Map);
        foreach (string place in (ReadOnlySpan<string>)["Map", "MapRegion"])
            table.Bool($"SingleCondition Check{place}({place} one, {place} other, BoolValue state)", "Whether both are the same, or with false, are not.",
                static (in c) => (c.Text(0) == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckMapFlag(MapFlag flag, BoolValue state)", "Whether this is open or known on the land, or with false, is not.",
            static (in c) => c.Text(0) is { } flag && Map.MapFlags.ContainsKey(flag) == c.Bool(1));
        table.Bool("SingleCondition CheckRoad(Map from, Map to, BoolValue state)",
            "Whether a road leads from one place to the other, or with false, none does.",
            static (in c) => Map.HasRoad(c.Text(0), c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckPassingThrough(BoolValue state)", "Whether the party is only on its way through, or with false, stays.",
            static (in c) => Map.IsPassingThrough == c.Bool(0));
        table.Bool("SingleCondition CheckAtHome(BoolValue state)",
            "Whether the leader is at home and has time, or with false, is away or only passes through.", static (in c) => Map.IsTraveling != c.Bool(0));
        table.Bool("SingleCondition CheckWeather(BoolValue state, WeatherType weather)", "Whether the weather is like this, or with false, is not.",
            static (in c) => ((int)Time.Weather == c.Int(1)) == c.Bool(0));

        table.Bool("SingleCondition CheckService(MapRegion region, EntityFunctionType service, BoolValue state)",
            "Whether somebody stands in the region whose trade this is, or with false, nobody does.", static (in c) =>
            {
                var service = (EntityFunctionType)c.Int(1);
                return RegionKey.GetEntities(c.Text(0))
                    .Any(who => who is CharacterEntity { State: EntityState.Normal } && who.Info?.HaveFunctionValue(service) == true) == c.Bool(2);
            });

        table.Text("Map GetMapFromMapRegion(MapRegion region)", "The place to which the region belongs.",
            static (in c) => RegionKey.Split(c.Text(0)) is var (map, _) ? map : "");
        table.Text("StringValue GetMapName(Map place)", "What the place is called.", static (in c) => Map.GetMapInfo(c.Text(0))?.GetName() ?? "");
        table.Text("StringValue GetMapRegionName(MapRegion region)", "What the place and the region are called, in one.", static (in c) =>
            RegionKey.Split(c.Text(0)) is var (map, region) && Map.GetMapInfo(map) is { } place && Map.GetRegionInfo(map, region) is not null
                ? place.GetName() + place.GetRegionName(region)
                : "");
        table.Text("MapRegion GetPlayerMapRegion()", "The region where the party is.", static (in _) => RegionKey.Of(Map.CurMapID, Map.CurRegionID));
        table.Text("StringValue GetPlayerRegionID()", "The id of the region where the party is, without its place.", static (in _) => Map.CurRegionID);
        table.Text("MapRegion GetLastPlayerMapRegion()", "The region where the party was before; nothing if it hasn't been elsewhere.",
            static (in _) => Map.LastPosition is ({ Length: > 0 } map, { Length: > 0 } region) ? RegionKey.Of(map, region) : "");
        table.Text("MapRegion GetEntityMapRegion(MapEntityData who)", "The region where somebody or something is.", static (in c) =>
            c.Entity(0) is { } entity ? RegionKey.Of(entity.LocationID, entity.RegionID) : "");
        table.Text("MapRegion EntityOriginRegion(MapEntityData who)", "The region to which somebody or something returns.", static (in c) =>
            c.Entity(0) is { } entity ? RegionKey.Of(entity.OriginLocationID, entity.OriginRegionID) : "");
        table.Text("MapRegion GetRandomMapRegion(Map place)", "Any region of the place where somebody may turn up.",
            static (in c) => c.Text(0) is { } map && Map.GetRandomSpawnRegionID(map) is { Length: > 0 } region ? RegionKey.Of(map, region) : null);
        table.Text("MapRegion GetRandomMapRegionAdjoin(MapRegion region)", "Any region to which an open way leads from this one.", static (in c) =>
            RegionKey.Find(RegionKey.Begin(c.Text(0)))?.ExitInfoList.FindAll(static exit => exit.IsAlwaysOpen).GetRandomValue() is { } way
                ? RegionKey.Of(way.LocationID, way.RegionID)
                : null);
        table.Text("MapRegion GetRandomDungeonRegion(Map place, TileType kind)", "Any room of this kind in the maze.", static (in c) =>
            c.Text(0) is { } map && Map.GetRandomDungeonRegion(map, (TileType)c.Int(1)) is { } room ? RegionKey.Of(map, room) : null);
        table.Int("Amount GetRegionEntityAmount(MapRegion region)", "How many people and things there are in the region.",
            static (in c) => RegionKey.Find(RegionKey.Begin(c.Text(0)))?.GetEntities().Count ?? 0);
        table.Int("Amount GetRegionSpecificEntityAmount(MapRegion region, MapEntityInfo kind)",
            "How many of this kind there are in the region; each thing of a heap counts.",
            static (in c) =>
            {
                string? kind = c.Text(1);
                return RegionKey.GetEntities(RegionKey.Begin(c.Text(0)))
                    .Where(entity => entity.InfoID == kind)
                    .Sum(static entity => entity is ItemEntity thing ? thing.Item?.Amount ?? 0 : 1);
            });

        table.Action("Null AddMapFlag(new MapFlag flag)", "Opens something on the land or makes it known.", static (in c) =>
        {
            if (c.Text(0) is { } flag)
                Map.AddFlag(flag);
        });
        table.Action("Null RemoveMapFlag(MapFlag flag)", "Closes again what a flag has opened on the land.", static (in c) =>
        {
            if (c.Text(0) is { } flag)
                Map.RemoveFlag(flag);
        });
        table.Action("Null HearOf(Map place)", "The party has heard of the place and can set out for it.", static (in c) => Map.HearOf(c.Text(0)));
        table.Action("Null SetWeather(new WeatherType weather)", "Changes the weather.", static (in c) => Time.SetWeather((Weather)c.Int(0)));
        table.Action("Null Teleport(MapRegion region)", "The party is in the region at once.", static (in c) =>
        {
            if (RegionKey.Split(RegionKey.Begin(c.Text(0))) is var (map, region))
                Map.MoveTo(map, region);
        });
        table.Action("Null DelayedTeleport(MapRegion region, Value seconds)", "The party is in the region after so many seconds.", static (in c) =>
        {
            if (!Map.IsTeleporting && RegionKey.Split(c.Text(0)) is var (map, region))
                Map.DelayedTeleport(map, region, Math.Max(c.Int(1), MapModel.StepSeconds));
        });
        table.Action("Null GenerateDungeon(Map place)", "The place gets a new maze, which nobody has seen yet.",
            static (in c) => Map.GenerateDungeon(c.Text(0)!));
        table.Action("Null Travel()", "The party gets ready to leave home; with a stable the player chooses where to.", static (in _) => Map.Travel());
    }
}
