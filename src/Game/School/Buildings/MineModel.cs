namespace Songfeng.Game.School;

/// <summary>Ore is found first and won then. The more has been found, the deeper the mines, and the rarer what lies there.</summary>
public sealed class MineModel : Model<MineModel, MineGameData, MineUserData>, IBuildingModel
{
    const int Places = 8, PiecesPerFloor = 100;

    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.Mine, this);
        Schedules.AddHandler(new(DispatchType.Mine) { FindPlace = FindMine, Before = ComparePiles, Work = Work });
    }

    /// <summary>There is a mine, and nobody ever digs.</summary>
    public static bool IsDeserted => Buildings.GetFinished(BuildingType.Mine).Count > 0 && Schedules.IsForsaken(DispatchType.Mine);

    /// <summary>Some have it on their timetable, but the player has said there that nobody goes.</summary>
    public bool IsClosed => Buildings.GetFinished(BuildingType.Mine).Count > 0 && !AutoSchedule && Schedules.IsOnAnyTimetable(DispatchType.Mine);

    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        foreach (string area in UserData.MineAreaDataMap.Keys.Where(id => !GameData.AreaInfoMap.ContainsKey(id)).ToArray())
            UserData.MineAreaDataMap.Remove(area);
        foreach (var (area, data) in UserData.MineAreaDataMap)
        {
            var known = GameData.AreaInfoMap[area].OreMap;
            foreach (string ore in data.Ores.Keys.Where(id => !known.ContainsKey(id)).ToArray())
                data.Ores.Remove(ore);
            Hide(known, data);
        }
    }

    /// <summary>From now on the school may dig there.</summary>
    public void AddArea(string areaID)
    {
        if (!GameData.AreaInfoMap.TryGetValue(areaID, out var area) || UserData.MineAreaDataMap.ContainsKey(areaID))
            return;
        var data = new MineAreaData();
        Hide(area.OreMap, data);
        UserData.MineAreaDataMap.Add(areaID, data);
    }

    /// <summary>All that nobody has dug for yet lies there still.</summary>
    static void Hide(OrderedDictionary<string, int> ores, MineAreaData area)
    {
        foreach (var (ore, reserve) in ores)
            area.Ores.TryAdd(ore, new() { Reserve = reserve });
    }

    /// <summary>Which of the school's mines have it, by name.</summary>
    public IEnumerable<string> FindMines(ItemInfo thing) => UserData.MineAreaDataMap.Keys.Select(id => GameData.AreaInfoMap[id])
        .Where(area => area.OreMap.ContainsKey(thing.ID)).Select(static area => area.GetName());

    /// <summary>In one of the mines lies more of everything, by this part of what there was at first. Its name; null without any.</summary>
    public string? Enrich(float part)
    {
        if (UserData.MineAreaDataMap.Keys.ToList().GetRandomValue() is not { } areaID)
            return null;
        foreach (var (ore, amount) in GameData.AreaInfoMap[areaID].OreMap)
            UserData.MineAreaDataMap[areaID].Ores[ore].Reserve += (int)(part * amount);
        return GameData.AreaInfoMap[areaID].GetName();
    }

    public IReadOnlyDictionary<string, MineAreaData> GetAreas() => UserData.MineAreaDataMap;

    public int GetMaxWorkerCount(int buildingID) => Places;

    public string GetDispatchName(int buildingID, int chrID)
    {
        if (OwnSchool.GetWorkData(chrID)?.Dispatch != DispatchType.Mine)
            return People.GetDispatchingNameByChrID(chrID);
        return FindArea(chrID) is { } area && FindOre(area) is { } ore ? Texts.FormatTextID("Mine.Mining", NameOf(ore)) : Texts.GetText("Mine.Prospecting");
    }

    public (string MapID, string RegionID)? GetWorkPlace(int buildingID, int chrID) =>
        FindArea(chrID) is { } area && Estates.GetRegionByAreaID(area, EstateType.Mine) is { } mine ? (mine.MapID, mine.RegionID) : null;

    public bool AutoSchedule { get => UserData.AutoSchedule; set => UserData.AutoSchedule = value; }

    public bool IsWanted(string ore) => !UserData.LeftOreSet.Contains(ore);

    public void SetWanted(string ore, bool wanted)
    {
        if (wanted)
            UserData.LeftOreSet.Remove(ore);
        else
            UserData.LeftOreSet.Add(ore);
        MoveMiners();
    }

    /// <summary>Where he digs: where he was sent, or else the first mine in which there is something for him.</summary>
    public string? FindArea(int chrID)
    {
        string chosen = GetChrScheduleArea(chrID);
        if (UserData.MineAreaDataMap.ContainsKey(chosen) && HasWork(chosen))
            return chosen;
        foreach (var (area, _) in UserData.MineAreaDataMap)
            if (HasWork(area))
                return area;
        return null;
    }

    public string GetChrScheduleArea(int chrID) =>
        UserData.ChrScheduleAreaMap.TryGetValue(chrID, out string? area) && UserData.MineAreaDataMap.ContainsKey(area) ? area : GameData.DefaultAreaID;

    public void SetChrScheduleArea(int chrID, string areaID)
    {
        UserData.ChrScheduleAreaMap[chrID] = areaID;
        Buildings.GoToWork(chrID);
    }

    public void OnDiscipleQuitSchool(int chrID) => UserData.ChrScheduleAreaMap.Remove(chrID);

    int? FindMine(Character member) => AutoSchedule && FindArea(member.ID) is not null ? Buildings.FindPlace(BuildingType.Mine, member) : null;

    /// <summary>Whoever fells trees, too, goes where less lies in the storehouse: wood, or what his mine is there for.</summary>
    DispatchType? ComparePiles(Character member) =>
        FindArea(member.ID) is { } area
        && Items.GetResourceCount(ResourceType.Wood) < Items.GetInventoryItemAmount(GameData.AreaInfoMap[area].OreMap.GetAt(0).Key)
            ? DispatchType.CutDown : null;

    /// <summary>Something that is wanted lies there, found or not.</summary>
    bool HasWork(string areaID)
    {
        foreach (var (id, ore) in UserData.MineAreaDataMap[areaID].Ores)
            if ((ore.Reserve > 0 || ore.Stock > 0) && IsWanted(id))
                return true;
        return false;
    }

    /// <summary>What has been found and is worth most; null if somebody has to look first.</summary>
    string? FindOre(string areaID)
    {
        var ores = UserData.MineAreaDataMap[areaID].Ores;
        for (int i = GameData.OperationList.Count - 1; i >= 0; i--)
            if (IsWanted(GameData.OperationList[i]) && ores.TryGetValue(GameData.OperationList[i], out var ore) && ore.Stock > 0)
                return GameData.OperationList[i];
        return null;
    }

    float Work(Character member, float speed)
    {
        if (FindArea(member.ID) is not { } areaID)
            return 0;
        var area = UserData.MineAreaDataMap[areaID];
        speed *= Research.GetValue(IDs.MineSpeed);
        member.LearnFromWork(DispatchType.Mine);
        if (FindOre(areaID) is not { } ore)
        {
            for (area.ProspectLoad += speed; area.ProspectLoad >= GameData.ProspectThreshold; area.ProspectLoad -= GameData.ProspectThreshold)
                Prospect(areaID, area, member);
            return area.ProspectLoad / GameData.ProspectThreshold;
        }
        var job = area.Ores[ore];
        int load = GameData.ProductTable.Find(row => row.ItemInfoIDTable.Contains(ore))!.MineThreshold;
        for (job.WorkLoad += speed; job.WorkLoad >= load && job.Stock > 0; job.WorkLoad -= load)
        {
            job.Stock--;
            Win(ore, "Mine.Mined");
            if (GameRandom.Value < GameData.CoalProbability)
                Win(GameData.CoalInfoID, "Mine.Coal");
        }
        if (!HasWork(areaID))
            MoveMiners();
        return Math.Min(1, job.WorkLoad / load);

        void Win(string thing, string line)
        {
            Items.CreateItemInInventory(thing, 1, 0, showLog: false);
            Log(member, line, areaID, ore);
        }
    }

    /// <summary>What they dig for may lie elsewhere now.</summary>
    static void MoveMiners()
    {
        foreach (int miner in People.GetChrListBySchedule(DispatchType.Mine))
            Buildings.GoToWork(miner);
    }

    void Prospect(string areaID, MineAreaData area, Character member)
    {
        if (++UserData.ProspectProgress >= PiecesPerFloor)
        {
            UserData.Floor++;
            UserData.ProspectProgress = 0;
        }
        if (Chance.GetRandomByWeight(area.Ores.Keys, ore => IsWanted(ore) ? area.Ores[ore].Reserve : 0) is not { } found)
            return;
        var job = area.Ores[found];
        job.Stock++;
        job.Reserve--;
        int level = GameData.EndFloor.Count(floor => floor < UserData.Floor) + (int)Research.GetValue(IDs.MineProspect);
        if (GameRandom.Value >= GameData.SpecialOreWeightTable[Math.Min(level, GameData.SpecialOreWeightTable.Count - 1)])
            return;
        string rare = GameData.SpecialMineTable.GetRandomValue()!;
        Items.CreateItemInInventory(rare, 1, 0, showLog: false);
        Log(member, "Mine.FoundRare", areaID, found, NameOf(rare));
        RecordModel.Mention(RecordType.School, "Mine.Rare", member.Name, Items.GetItemNameWithUnitByInfo(Items.ItemInfoMap[rare], 1));
    }

    void Log(Character member, string textID, string areaID, string ore, string? rare = null) =>
        BuildingModel.Say(member.Work!.DispatchBuildingID, textID, GameData.AreaInfoMap[areaID].GetName(), NameOf(ore), rare);

    static string? NameOf(string thing) => Items.ItemInfoMap.GetValueOrDefault(thing)?.GetName();
}
