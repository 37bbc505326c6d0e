namespace Songfeng.Game.School;

/// <summary>
/// What the school has found out. Whoever depends on it asks for a value or a flag by name, when the state of all models is
/// there; both have a usual state for schools that know nothing.
/// </summary>
public sealed partial class ResearchModel : Model<ResearchModel, ResearchGameData, ResearchUserData>
{
    readonly Dictionary<string, float> values = [];
    readonly HashSet<string> flags = [];

    /// <summary>The tree, in the order of its table.</summary>
    public OrderedDictionary<string, ResearchInfo> ResearchInfos { get; private set; } = [];

    public float GetValue(string? valueID) => valueID is null ? 0 : values.GetValueOrDefault(valueID);

    /// <summary>The next that can be found out to raise it; null if nothing does.</summary>
    public ResearchInfo? GetRaising(string? valueID) =>
        ResearchInfos.Values.FirstOrDefault(research => !IsCompleted(research.ID) && research.ValueList.Exists(effect => effect.ItemId == valueID));

    /// <summary>What is found out next so that there is more land to build on.</summary>
    public ResearchInfo? GetOpening() => ResearchInfos.Values.FirstOrDefault(research =>
        !IsCompleted(research.ID) && research.MapFlagList.Exists(Map.GameData.HomeRegionAmountTechMap.ContainsKey));

    /// <summary>What has to be found out for it; null if it comes from elsewhere.</summary>
    public ResearchInfo? GetResearchFor(string flagID) =>
        ResearchInfos.Values.FirstOrDefault(research => research.FlagList.Exists(effect => effect.ItemId == flagID));

    /// <summary>What can be begun now on the way to it: itself, if nothing stands before it.</summary>
    public ResearchInfo FindFirst(ResearchInfo wanted) =>
        wanted.PreconditionList.Find(before => !IsCompleted(before)) is { } before ? FindFirst(ResearchInfos[before]) : wanted;

    /// <summary>What comes next on the way to a building that a quest asks for; null if none waits for that.</summary>
    public ResearchInfo? FindAsked() => (
        from house in Buildings.GameData.BuildingInfoMap.Values
        where Quests.AsksFor(house.ID)
        from flag in house.RelyTechFlags
        where !GetFlag(flag)
        let known = GetResearchFor(flag)
        where known is not null
        select FindFirst(known)).FirstOrDefault();

    /// <summary>What could be begun with it, by name.</summary>
    public string GetUses(ItemInfo thing) => string.Join('、', ResearchInfos.Values
        .Where(research => research.CostMap.ContainsKey(thing.ID) && GetResearchData(research.ID)?.Status == ResearchStatus.Unlocked)
        .Select(static research => research.GetName()));

    public bool GetFlag(string? flagID) => flagID is not null && flags.Contains(flagID);

    public TechResearchData? GetResearchData(string? researchID) => researchID is null ? null : UserData.ResearchDataMap.GetValueOrDefault(researchID);

    public bool IsCompleted(string? researchID) => GetResearchData(researchID)?.Status == ResearchStatus.Completed;

    /// <summary>Something that nobody knew on the first day.</summary>
    public bool HasFoundOut => ResearchInfos.Values.Any(research => research.InitStatus != ResearchStatus.Completed && IsCompleted(research.ID));

    public override void InitModel()
    {
        Schedules.AddHandler(new(DispatchType.Technology) { FindPlace = FindHall, Work = Research });
        EventDispatcher.AddListener(Events.Time.OnDayChanged, EndDay);
    }

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<ResearchInfo>("Research/ResearchInfo", map => ResearchInfos = map);
    }

    /// <summary>Schools that were founded before there was a research get it as new ones do.</summary>
    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        foreach (var (id, research) in ResearchInfos)
            UserData.ResearchDataMap.TryAdd(id, new() { Status = research.InitStatus });
        // Nobody sits over what can no longer be found out.
        if (UserData.CurResearchID is { } current && !ResearchInfos.ContainsKey(current))
            UserData.CurResearchID = null;
        Unlock();
        Refresh();
        foreach (var (id, research) in ResearchInfos)
            if (IsCompleted(id))
                foreach (string flag in research.MapFlagList)
                    Map.MapFlags[flag] = true;
    }

    void Unlock()
    {
        foreach (var (id, research) in ResearchInfos)
            if (UserData.ResearchDataMap[id] is { Status: ResearchStatus.Locked } state && research.PreconditionList.TrueForAll(IsCompleted))
                state.Status = ResearchStatus.Unlocked;
    }

    /// <summary>A value is what it usually is, so much more of that, and so much on top.</summary>
    void Refresh()
    {
        flags.Clear();
        flags.UnionWith(GameData.FlagMap.Where(flag => flag.Value).Select(flag => flag.Key));
        foreach (var (id, usual) in GameData.ValueMap)
            values[id] = usual;
        foreach (var (id, research) in ResearchInfos)
            if (IsCompleted(id))
            {
                foreach (var effect in research.ValueList)
                    values[effect.ItemId] += GameData.ValueMap[effect.ItemId] * effect.Ratio + effect.Addition;
                flags.UnionWith(research.FlagList.Select(effect => effect.ItemId));
            }
    }
}
