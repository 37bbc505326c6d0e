namespace Songfeng.Game.Martial;

/// <summary>A floor is a new maze, with cushions on which shades wait, chests, stone monks, traps, and stairs.</summary>
partial class TowerModel
{
    const int Boxes = 4, MostEmptyBoxes = 3, FewestTraps = 2, MostTraps = 5;

    const RegionAttributes Inside = RegionAttributes.ForbidFight | RegionAttributes.ForbidCompete | RegionAttributes.NeedExplore;

    /// <summary>False if there is no such place.</summary>
    public bool GenerateStage(int stage)
    {
        Map.GenerateDungeon(GameData.MapID);
        if (Map.GetMapInfo(GameData.MapID) is not { } map || Map.GetMapData(GameData.MapID) is not { } floor)
            return false;
        stage = Math.Clamp(stage, 0, GameData.TowerStageInfos.Count - 1);
        floor.Name = NameFloor(stage);
        UserData.FinishedCountInCurrentStage = 0;
        UserData.BonusFactor = 0;
        UserData.EnemyIDMap.Clear();
        UserData.CushionMap.Clear();
        UserData.SleepyWaves.Clear();
        UserData.CreatedEntityIDList.Clear();
        UserData.TrapRegionMap.Clear();
        foreach (var region in floor.RegionDataDict.Values)
            region.Attributes |= Inside;
        foreach (var (wave, room) in Rooms(TileType.Room0).Index())
            PlaceWave(wave, room, GetStageInfo(stage));
        var quiet = Rooms(TileType.Room1);
        PlaceBoxes(quiet.Take(Boxes));
        foreach (string room in quiet.Skip(Boxes))
            Place(
                GameData.TotemIDList[Chance.GetRandomIdxByWeight(
                    GameData.TotemProbabilityList[Math.Min(stage / FloorsPerBand, GameData.TotemProbabilityList.Count - 1)], 1)], room);
        if (GameRandom.Value < .5f && quiet.GetRandomValue() is { } careless)
            UserData.TrapRegionMap.Add(careless);
        var corridors = Rooms(TileType.Road).ToList();
        corridors.RandomSort();
        UserData.TrapRegionMap.UnionWith(corridors.Take(GameRandom.Range(FewestTraps, MostTraps + 1)));
        foreach (string room in Rooms(TileType.Room2))
            Place(GameData.StairID, room);
        Place(GameData.GateID, map.StartRegionID);
        return true;

        List<string> Rooms(TileType kind) => floor.RoomListMap.GetValueOrDefault(kind) ?? [];
    }

    static string NameFloor(int stage) => Texts.FormatTextID("Tower.Floor", Texts.GetChineseNumber(stage + 1));

    void PlaceWave(int wave, string room, TowerStageInfo floor)
    {
        string cushion = Place(GameData.CushionID, room).ID;
        Triggers.SetEntityCustomValue(cushion, GameData.IndexFlagID, wave);
        UserData.CushionMap.Add(wave, cushion);
        var shades = new List<string>();
        UserData.EnemyIDMap.Add(wave, shades);
        var taken = new HashSet<string>();
        for (int count = (floor.Count ?? GameData.EnemyCountEachWave).GetValue(); count > 0; count--)
        {
            var kind = GetEnemyInfo(wave == 0 && shades.Count == 0 && floor.Guardian is { } keeper
                ? keeper
                : Chance.GetRandomIdxByWeight(floor.EnemyProbabilityList, 1));
            var shade = (CharacterEntity)Place(kind.EntityInfoID, room);
            shades.Add(shade.ID);
            InitEnemy(shade.Character!, floor, kind, taken);
        }
    }

    /// <summary>Some hold nothing but points.</summary>
    void PlaceBoxes(IEnumerable<string> rooms)
    {
        int empty = GameRandom.Range(1, MostEmptyBoxes + 1);
        foreach (var (i, room) in rooms.Index())
        {
            var box = Place(GameData.BoxID, room);
            if (i < empty)
                Triggers.SetEntityCustomValue(box.ID, GameData.EmptyFlagID, 1);
        }
    }

    MapEntityData Place(string kind, string room)
    {
        using var made = ListPool<MapEntityData>.Lend();
        Entities.CreateEntityData(kind, 1, made);
        var placed = made[0];
        UserData.CreatedEntityIDList.Add(placed.ID);
        Map.MoveEntity(GameData.MapID, room, placed);
        return placed;
    }
}
