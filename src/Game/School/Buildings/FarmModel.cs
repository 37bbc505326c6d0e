namespace Songfeng.Game.School;

/// <summary>Fields are sown, grow, are reaped, and wait for the next seed; and sometimes something eats them first.</summary>
public sealed partial class FarmModel : Model<FarmModel, FarmGameData, FarmUserData>, IBuildingModel
{
    const float SeedComesBack = .3f;

    HashSet<string> seeds = [];

    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.Farm, this);
        Schedules.AddHandler(new(DispatchType.Cultivate)
        {
            FindPlace = FindFarm, IsUrgent = CanReap, End = Leave, Work = Work, Speed = BuildingProperty.FarmSpeed,
        });
        EventDispatcher.AddListener(Events.GameUpdate, Grow);
        EventDispatcher.AddListener(Events.Time.OnDayChanged, TurnWithTheSeason);
        EventDispatcher.AddListener(Events.Tech.OnResearchFinish, research =>
        {
            if (GameData.FieldCountResearchIDList.Contains(research))
                foreach (int farm in UserData.FarmDataMap.Keys)
                    AddBuilding(farm);
        });
    }

    protected override void Use(FarmGameData table) => seeds = [.. table.CropInfoMap.Values.Select(static crop => crop.SeedID)];

    /// <summary>What is no longer in the tables has never been sown.</summary>
    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        foreach (var field in UserData.FarmDataMap.Values.SelectMany(static fields => fields))
            if (field.Crop is { } crop
                && (!GameData.CropInfoMap.ContainsKey(crop.CropType) || crop.EventType >= GameData.RandomEventTable.Count || !Enum.IsDefined(crop.Status)))
                field.Crop = null;
    }

    /// <summary>What stands on all fields, or is chosen for them.</summary>
    IEnumerable<CropData> Crops => UserData.FarmDataMap.Values.SelectMany(static fields => fields).Select(static one => one.Crop).OfType<CropData>();

    public List<FieldData> GetFields(int buildingID) => UserData.FarmDataMap.GetValueOrDefault(buildingID) ?? [];

    /// <summary>Also when research has brought more fields to a farm that there is.</summary>
    public void AddBuilding(int buildingID)
    {
        if (!UserData.FarmDataMap.TryGetValue(buildingID, out var fields))
            UserData.FarmDataMap.Add(buildingID, fields = []);
        // On a farm that there is, new fields are sown with what stands beside them.
        int? beside = fields.FindLast(static field => field.Crop is not null)?.Crop!.CropType;
        while (fields.Count < GetMaxWorkerCount(buildingID))
            fields.Add(new() { Crop = beside is { } crop ? Choose(crop) : null });
        if (UserData.NextLocustPlagueTime == 0)
            UserData.NextLocustPlagueTime = Later(GameData.LocustPlagueInterval);
        EventDispatcher.Broadcast(Events.Farm.UpdateFieldList, buildingID);
    }

    public int GetMaxWorkerCount(int buildingID) => (int)Research.GetValue(IDs.Fields);

    public string GetDispatchName(int buildingID, int chrID)
    {
        if (OwnSchool.GetWorkData(chrID)?.Dispatch != DispatchType.Cultivate)
            return People.GetDispatchingNameByChrID(chrID);
        var crop = FieldOf(buildingID, chrID)?.Crop;
        return crop?.Event is { } trouble ? Texts.FormatTextID(trouble.ProcessNameID, crop.Info.Product?.GetName())
            : crop?.Status switch { CropState.Seeding => "Farm.Sowing", CropState.Ripe => "Farm.Harvesting", _ => null } is { } doing
                ? Texts.FormatTextID(doing, crop!.Info.Product?.GetName())
            : Texts.GetText("Farm.Watching");
    }

    /// <summary>
    /// So many of a thing nobody cooks, if it can be sown: enough for one farm, or for all fields that wait for seeds. What grows
    /// brings its own.
    /// </summary>
    public int GetSeedReserve(string itemInfoID) => seeds.Contains(itemInfoID)
        ? Math.Max((int)Research.GetValue(IDs.Fields), CountWaiting()) : 0;

    /// <summary>Cooks ask each minute for each dish, so no list is made of them.</summary>
    int CountWaiting()
    {
        int waiting = 0;
        foreach (var fields in UserData.FarmDataMap.Values)
            foreach (var field in fields)
                if (field.Crop?.Status == CropState.WaitSeeding)
                    waiting++;
        return waiting;
    }

    /// <summary>How much of what lies in store isn't cooked for that.</summary>
    public int CountKeptSeeds() => seeds.Sum(seed => Math.Min(GetSeedReserve(seed), Items.GetInventoryItemAmount(seed, exceptPoisonedItem: true)));

    /// <summary>False if it doesn't grow at this time of the year.</summary>
    public bool Sow(int buildingID, int field, CropInfo crop)
    {
        if (!crop.Grows)
        {
            RecordModel.Say(RecordType.System, "Farm.WrongSeason", crop.Product?.GetName());
            return false;
        }
        var chosen = GetFields(buildingID)[field].Crop = Choose(crop.ID);
        chosen.IsWanted = true;
        Triggers.TellOf(PlayerEvent.Sow);
        Guides.GuideLater(GuideType.Fast);
        EventDispatcher.Broadcast(Events.Farm.UpdateFieldList, buildingID);
        return true;
    }

    /// <summary>It waits for somebody who sows it.</summary>
    CropData Choose(int crop) => new() { CropType = crop, NextRandomEventCheckTime = Later(GameData.RandomEventInterval) };

    /// <summary>The same for a field on which something may stand: that is reaped first.</summary>
    public bool Plan(int buildingID, int field, CropInfo crop)
    {
        if (!crop.Grows || GetFields(buildingID)[field].Crop is not { Status: not CropState.WaitSeeding } standing)
            return Sow(buildingID, field, crop);
        standing.StandIn = standing.Info == crop ? CropData.None : standing.Info.ID;
        standing.CropType = crop.ID;
        EventDispatcher.Broadcast(Events.Farm.UpdateFieldList, buildingID);
        return true;
    }

    public void RemoveCrop(int buildingID, int field)
    {
        GetFields(buildingID)[field].Crop = null;
        EventDispatcher.Broadcast(Events.Farm.UpdateFieldList, buildingID);
    }

    static bool HasWork(CropData crop) =>
        crop.Status is CropState.Seeding or CropState.Ripe || crop is { Status: CropState.Growing, EventType: not CropData.None }
        || crop.Status == CropState.WaitSeeding && FindNext(crop) is not null;

    /// <summary>What was chosen for the field; when the cold would catch it or its seeds are gone, the first that will do. Null if there is none.</summary>
    static CropInfo? FindNext(CropData crop) =>
        crop is { IsTimely: true, Chosen.Seeds: > 0 } ? crop.Chosen : Instance.GameData.CropInfoMap.Values.FirstOrDefault(CanSow);

    static bool CanSow(CropInfo crop) => crop is { Ripens: true, Seeds: > 0 };

    static int? FindFarm(Character member) =>
        Buildings.FindPlace(BuildingType.Farm, member, static (farm, who) => (Instance.FieldOf(farm, who.ID) ?? Instance.FindField(farm)) is not null);

    FieldData? FieldOf(int buildingID, int chrID)
    {
        foreach (var field in GetFields(buildingID))
            if (field.Crop?.ChrID == chrID)
                return field;
        return null;
    }

    /// <summary>The first on which there is something to do and nobody who does it; a ripe one before all others.</summary>
    FieldData? FindField(int buildingID)
    {
        FieldData? found = null;
        foreach (var field in GetFields(buildingID))
            if (field.Crop is { ChrID: CropData.None } crop && HasWork(crop))
            {
                if (crop.Status == CropState.Ripe)
                    return field;
                found ??= field;
            }
        return found;
    }

    /// <summary>He is at it, or a ripe field waits for somebody.</summary>
    bool CanReap(Character member)
    {
        foreach (var fields in UserData.FarmDataMap.Values)
            foreach (var field in fields)
                if (field.Crop is { Status: CropState.Ripe } crop && (crop.ChrID == CropData.None || crop.ChrID == member.ID))
                    return true;
        return false;
    }

    void Leave(Character member)
    {
        foreach (var crop in Crops)
            if (crop.ChrID == member.ID)
                crop.ChrID = CropData.None;
    }

    float Work(Character member, float speed)
    {
        int farm = member.Work!.DispatchBuildingID;
        if (FieldOf(farm, member.ID)?.Crop is not { } crop)
        {
            if (FindField(farm)?.Crop is not { } next)
                return 0;
            next.ChrID = member.ID;
            if (next.Status == CropState.WaitSeeding)
            {
                var seed = FindNext(next)!;
                Items.ConsumeInventoryItemByInfoID(seed.SeedID, 1, exceptPoisoned: true);
                next.StandIn = seed == next.Chosen ? CropData.None : seed.ID;
                next.Status = CropState.Seeding;
                next.IsWanted = false;
            }
            Tell(farm, member);
            return 0;
        }
        member.LearnFromWork(DispatchType.Cultivate);
        float load = GetLoad(crop, crop.Status);
        if ((crop.WorkProgress += speed) < load)
            return crop.WorkProgress / load;
        Finish(farm, crop, member);
        crop.WorkProgress = 0;
        crop.ChrID = CropData.None;
        Tell(farm, member);
        return 1;
    }

    float GetLoad(CropData crop, CropState status) => crop.Event?.RequiredWorkLoad ?? GameData.WorkThreshold[(int)status];

    void Finish(int farm, CropData crop, Character member)
    {
        string? product = crop.Info.Product?.GetName();
        if (crop.Event is { } trouble)
        {
            crop.NextRandomEventCheckTime = Later(GameData.RandomEventInterval);
            crop.EventType = CropData.None;
            Log("Farm.TroubleOver", member.Name, Texts.FormatTextID(trouble.ProcessNameID, product), Texts.GetText(trouble.NameID));
        }
        else if (crop.Status == CropState.Seeding)
        {
            crop.Status = CropState.Growing;
            crop.GrownTime = 0;
            crop.Harvest = crop.Info.Yield;
            Log("Farm.Sown", member.Name, product);
        }
        else
        {
            int amount = CountReaped(member, crop.Harvest);
            Items.CreateItemInInventory(crop.Info.ItemInfoID, amount, 0, showLog: false);
            Log("Farm.Harvested", member.Name, amount, product);
            if (GameRandom.Value < SeedComesBack)
                Items.CreateItemInInventory(crop.Info.SeedID, 1, 0, showLog: false);
            (crop.Status, crop.Harvest) = (CropState.WaitSeeding, 0);
        }

        void Log(string textID, params ReadOnlySpan<object?> args) => BuildingModel.Say(farm, textID, args);
    }

    /// <summary>Whoever knows more of it leaves less on the field.</summary>
    int CountReaped(Character member, int harvest)
    {
        int step = member.GetKnowledgeLevel(People.GetDispatchInfo(DispatchType.Cultivate).RequiredKnowledge) / KnowledgeSkillData.LevelsPerStep;
        return (int)MathF.Ceiling(GameData.HarvestRatio[Math.Min(step, GameData.HarvestRatio.Count - 1)] * harvest);
    }

    /// <summary>What a field brings, by whoever of those reaps it who come there: 60, or 60 to 69.</summary>
    public string TellHarvest(int harvest)
    {
        var amounts = Schedules.GetHands(DispatchType.Cultivate).Select(member => CountReaped(member, harvest)).DefaultIfEmpty(harvest).ToList();
        return amounts.Min() == amounts.Max() ? $"{amounts[0]}" : Texts.FormatTextID("Farm.Between", amounts.Min(), amounts.Max());
    }

    static void Tell(int farm, Character member)
    {
        EventDispatcher.Broadcast(Events.Farm.UpdateFieldList, farm);
        EventDispatcher.Broadcast(Events.Character.UpdateDispatch, member.ID);
    }

    static int Later(int minutes) => Time.TotalMinutes + (int)MathF.Ceiling(GameRandom.Range(.9f, 1.1f) * minutes) + 1;
}
