namespace Songfeng.Game.World;

/// <summary>Regions that are made while playing, and mazes of them.</summary>
partial class MapModel
{
    /// <summary>What has been made in a location; null if nothing ever was.</summary>
    public MapData? GetMapData(string? mapID) => UserData.MapDataMap.GetValueOrDefault(mapID ?? "");

    /// <summary>The way out of the maze where the party is; null if it isn't in one.</summary>
    public ExitInfo? DungeonDoor =>
        GetCurLocation() is { DungeonWidth: > 0 } map ? GetRegionInfo(map.ID, map.StartRegionID)?.ExitInfoList.Find(exit => exit.LocationID != map.ID) : null;

    /// <summary>Through which exit one gets out of a maze the quickest; -1 elsewhere.</summary>
    public int GetDirectionOut(string mapID, RegionInfo region)
    {
        if (GetMapInfo(mapID) is not { DungeonWidth: > 0 } map)
            return -1;
        if (region.ID == map.StartRegionID)
            return region.ExitInfoList.Find(exit => exit.LocationID != mapID)?.Direction ?? -1;
        var way = new List<NavigationStep>();
        AStarNavigation(mapID, region.ID, map.StartRegionID, way);
        return way.Count > 0 ? way[0].Direction : -1;
    }

    /// <summary>What one calls a room of a maze in which nobody has been: by what is heard and seen of it from next door.</summary>
    public string NameUnseen(string mapID, string regionID)
    {
        var there = GetRegionInfo(mapID, regionID)?.GetEntities().ToList() ?? [];
        return Texts.GetText(there.Exists(static entity => entity is CharacterEntity) ? "Dungeon.Noise" : there.Count > 0 ? "Dungeon.Gleam" : "Dungeon.Dark");
    }

    /// <summary>A room of this kind in a maze; null if there is none.</summary>
    public string? GetRandomDungeonRegion(string? mapID, TileType kind) => GetMapData(mapID)?.RoomListMap.GetValueOrDefault(kind)?.GetRandomValue();

    /// <summary>
    /// The location gets a new maze, which nobody has seen yet. Behind the region where one arrives lies its first room.
    /// Whoever was in the old one finds himself there.
    /// </summary>
    public void GenerateDungeon(string mapID)
    {
        if (GetMapInfo(mapID) is not { DungeonWidth: > 0, DungeonHeight: > 0 } map || map.RegionDataDict.GetValueOrDefault(map.StartRegionID) is not { } start)
            return;
        var inside = Entities.GetMapEntities(mapID).ToList();
        var data = UserData.MapDataMap[mapID] = new();
        UserData.ExploredPositionMap.Remove(mapID);
        var gate = start.Copy();
        data.RegionDataDict.Add(gate.ID, gate);
        Dig(map, data, gate);
        foreach (var entity in inside)
        {
            entity.LocationID = mapID;
            entity.RegionID = gate.ID;
            gate.AddEntityID(entity.ID);
        }
        if (CurMapID == mapID)
            UserData.CurRegionID = gate.ID;
    }

    /// <summary>The rooms behind the gate, and the ways between them.</summary>
    void Dig(MapInfo map, MapData data, RegionInfo gate)
    {
        var maze = new DungeonGenerator(map);
        var rooms = new OrderedDictionary<(int, int), RegionInfo> { [maze.Entry] = gate };
        foreach (var (cell, kind) in maze.Places)
        {
            string[] nextDoor = [.. Around(cell)], near = [.. maze.WaysFrom(cell).SelectMany(way => Around(way.To))];
            // No two rooms are alike as long as there are others, and then none that one could take for each other.
            var templates = map.DungeonTemplateMap.GetValueOrDefault(kind)?
                .GroupBy(template => (nextDoor.Contains(template), near.Contains(template), rooms.Values.Count(other => other.TemplateID == template)))
                .MinBy(static alike => alike.Key)?.ToList();
            var room = CreateDynamicRegion(map.ID, templates?.GetRandomValue());
            room.BattleBG = gate.BattleBG;
            room.Attributes = RegionAttributes.NeedExplore;
            rooms.Add(cell, room);
            if (!data.RoomListMap.TryGetValue(kind, out var alike))
                data.RoomListMap.Add(kind, alike = []);
            alike.Add(room.ID);
        }
        foreach (var (cell, room) in rooms)
            foreach (var (direction, next) in maze.WaysFrom(cell))
                if (rooms.TryGetValue(next, out var neighbor))
                    room.ExitInfoList.Add(new(direction, map.ID, neighbor.ID));
        // The door is behind whoever comes in.
        if (gate.ExitInfoList.Find(way => way.LocationID == map.ID) is { } ahead)
            gate.ExitInfoList = [.. gate.ExitInfoList.Select(way => way.LocationID == map.ID ? way : way with { Direction = 7 - ahead.Direction })];

        IEnumerable<string> Around((int, int) cell) =>
            maze.WaysFrom(cell).Select(way => rooms.GetValueOrDefault(way.To)?.TemplateID).OfType<string>();
    }

    /// <summary>A new region without ways, called after a template or as the caller likes.</summary>
    RegionInfo CreateDynamicRegion(string mapID, string? templateID)
    {
        if (!UserData.MapDataMap.TryGetValue(mapID, out var data))
            UserData.MapDataMap.Add(mapID, data = new());
        string start = templateID is null ? "d-" : $"d-{templateID}-";
        // Without a template it is counted on from the regions that were always there.
        int number = templateID is null ? GetMapInfo(mapID)?.RegionDataDict.Count ?? 0 : 0;
        while (data.RegionDataDict.ContainsKey(start + number))
            number++;
        var region = new RegionInfo { ID = start + number, TemplateID = templateID };
        data.RegionDataDict.Add(region.ID, region);
        return region;
    }
}
