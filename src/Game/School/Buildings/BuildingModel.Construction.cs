namespace Songfeng.Game.School;

/// <summary>How a building comes to stand.</summary>
public sealed partial class BuildingModel
{
    /// <summary>
    /// What can be built at home one day: kinds that have their model. They keep their places when they stand already; only
    /// what the school was founded with, and nobody pays for, has none.
    /// </summary>
    public IEnumerable<BuildingInfo> GetBuildable() => GameData.BuildingInfoMap.Values
        .Where(info => GetModel(info.ID) is not null && GetBuildingMaxCount(info.ID) > 0 && (info.Cost > 0 || info.MaterialMap.Count > 0 || !HasEnough(info)))
        .OrderBy(info => info.SortID);

    public bool HasEnough(BuildingInfo info) => GetBuildingCount(info.ID) >= GetBuildingMaxCount(info.ID);

    /// <summary>Whether anything is left that could be built, had the school the material.</summary>
    public bool CanBuildAny() => GetBuildable().Any(info => !FindObstacles(info).Any());

    /// <summary>Why it can't be built yet, or null.</summary>
    public string? GetLack(BuildingInfo info) => string.Join('，', FindLacks(info)) is { Length: > 0 } lacks ? lacks : null;

    /// <summary>There are enough, or other buildings, knowledge, material and money are missing.</summary>
    public IEnumerable<string> FindLacks(BuildingInfo info) => FindLacks(info, info.Cost);

    /// <summary>The same for whoever has to pay only so much for it.</summary>
    public IEnumerable<string> FindLacks(BuildingInfo info, int money) => FindObstacles(info)
        .Concat(HasEnough(info) ? []
            : Items.FindMissing(info.MaterialMap, money).Select(static missing => Texts.FormatTextID("Build.NeedThing", missing.Name)));

    IEnumerable<string> FindObstacles(BuildingInfo info)
    {
        if (HasEnough(info))
        {
            yield return Research.GetRaising(info.MaxCountTech) is { } more
                ? Say("Build.EnoughForNow", Research.FindFirst(more).GetName()) : Say("Build.Enough");
            yield break;
        }
        foreach (var type in info.RelyBuildings)
            if (GetAvailableBuilding(type) is null)
                yield return Say("Build.NeedBuilding", GetBuildingInfoByID(type)?.GetName());
        if (info.RelyTechFlags.Find(static flag => !Research.GetFlag(flag)) is { } unknown)
        {
            var known = Research.GetResearchFor(unknown);
            yield return known is not null && Research.FindFirst(known) is var first && first != known
                ? Texts.FormatTextID("Build.NeedResearches", first.GetName(), known.GetName()) : Say("Build.NeedResearch", known?.GetName());
        }

        static string Say(string key, string? what = null) => Texts.FormatTextID(key, what);
    }

    /// <summary>Begins a building and pays for it. Null, and nothing happens, if something stands there already.</summary>
    public BuildingData? AddBuilding(BuildingType type, string mapID, string regionID)
    {
        if (GetBuildingInfoByID(type) is not { } info)
            return null;
        if (!IsFree(mapID, regionID))
        {
            GlobalManager.Panels.Tell(Texts.GetText("Build.SiteTaken"));
            return null;
        }
        var building = Add(type, mapID, regionID);
        Stand(building);
        Items.AddMoney(-info.Cost, showMsg: false);
        foreach (var (item, amount) in info.MaterialMap)
            Items.ConsumeInventoryItemByInfoID(item, amount, exceptPoisoned: true);
        OwnSchool.PromiseBed();
        TriggerEvent(CustomFunctionType.SpecificBuildingStart, building);
        EventDispatcher.Broadcast(Events.Map.UpdateCurrentRegions, mapID, regionID);
        return building;
    }

    /// <summary>A house that stands already is the school's from now on, wherever it is.</summary>
    public BuildingData TakeOver(BuildingType type, string mapID, string regionID)
    {
        var building = Add(type, mapID, regionID);
        FinishBuilding(building);
        return building;
    }

    BuildingData Add(BuildingType type, string mapID, string regionID)
    {
        var building = new BuildingData { ID = UserData.NextBuildingID++, InfoID = type, MapID = mapID, RegionID = regionID };
        UserData.BuildingDataMap.Add(building.ID, building);
        sites.Add(building);
        return building;
    }

    /// <summary>People and things don't keep anybody from building; other buildings and obstacles do, and land to which no way leads yet.</summary>
    public bool IsFree(string mapID, string regionID) =>
        Map.GetRegionInfo(mapID, regionID) is { HasWay: true } region && region.CheckAttributes(RegionAttributes.BuildingRegion)
        && GetBuildingByRegionID(mapID, regionID) is null && Obstacles.GetObstacleByRegionID(mapID, regionID) is null;

    /// <summary>Where at home there is room for one more.</summary>
    public string? FreeSite => Map.GetRegions(Home).FirstOrDefault(region => IsFree(Home, region.ID))?.ID;

    public void FinishBuilding(BuildingData building)
    {
        if (building.IsFinished)
            return;
        Open(building);
        Stand(building);
        SendAway(building);
        EventDispatcher.Broadcast(Events.Building.FinishBuilding, building.ID);
        foreach (string thing in building.Info.InitDecorationList)
            if (Items.Make(thing, 0) is { } item)
                building.DecorationList.Add(item.ID);
        TriggerEvent(CustomFunctionType.SpecificBuildingDone, building);
        OwnSchool.OfferBed();
        EventDispatcher.Broadcast(Events.Map.UpdateCurrentRegions, building.MapID, building.RegionID);
    }

    /// <summary>Before anything that comes of it.</summary>
    void Tell(BuildingData built)
    {
        int count = GetFinished(built.InfoID).Count + 1;
        RecordModel.Say(RecordType.School, count > 1 ? "Building.Another" : "Building.Built", built.Info.GetName(), Texts.GetChineseNumber(count));
    }

    static void TriggerEvent(CustomFunctionType what, BuildingData building)
    {
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.TriggerBuilding, (int)building.InfoID);
        Triggers.TriggerEvent(what, context);
    }

    /// <summary>What of the price has not been used, and would come back.</summary>
    public static Goods GetUnused(BuildingData site)
    {
        var unused = new Goods();
        unused.AddMoney(GetCancelReturn(site, site.Info.Cost));
        foreach (var (item, amount) in site.Info.MaterialMap)
            unused.Add(item, GetCancelReturn(site, amount));
        return unused;
    }

    public void CancelConstruct(int buildingID)
    {
        if (GetBuildingDataByID(buildingID) is not { IsFinished: false } building)
            return;
        SendAway(building);
        RecordModel.Say(RecordType.School, "Site.GivenUp", building.GetName(), GetUnused(building));
        Items.AddMoney(GetCancelReturn(building, building.Info.Cost), showMsg: false);
        foreach (var (item, amount) in building.Info.MaterialMap)
            Items.CreateItemInInventory(item, GetCancelReturn(building, amount), 0, showLog: false);
        UserData.BuildingDataMap.Remove(buildingID);
        sites.Remove(building);
        Entities.DestructEntityImmediate(building.EntityID, isDead: false);
        EventDispatcher.Broadcast(Events.Map.UpdateCurrentRegions, building.MapID, building.RegionID);
    }

    static int GetCancelReturn(BuildingData building, int paid) => (int)MathF.Ceiling((1 - building.Finished) * paid);

    /// <summary>How many sites stand still.</summary>
    public int GetIdleSiteCount() =>
        Schedules.GetFreeHands(DispatchType.Build).Any() ? 0 : sites.Count;

    /// <summary>Where everybody builds who builds: one site after the other.</summary>
    public BuildingData? GetCurrentSite() => sites is [var first, ..] ? first : null;

    /// <summary>
    /// In about how many days a site is done, or a new one of this kind, by those who have time for it now; null if nobody
    /// has. What was begun before comes first.
    /// </summary>
    public int? GetDaysToBuild(BuildingInfo info, BuildingData? site = null) =>
        GetMinutesToBuild(info, site) is { } minutes ? ScheduleModel.GetDays(minutes) : null;

    float? GetMinutesToBuild(BuildingInfo info, BuildingData? site)
    {
        float work = site is null ? CountWorkLeft() + info.TotalProgress : CountWorkLeft(site);
        return Schedules.GetMinutes(DispatchType.Build, work, Schedules.GetFreeHands(DispatchType.Build, alongWith: DispatchType.Cultivate));
    }

    /// <summary>What is to be done on all sites, or on those up to this one.</summary>
    public float CountWorkLeft(BuildingData? last = null) =>
        sites.Take(last is null ? sites.Count : sites.IndexOf(last) + 1).Sum(static site => (1 - site.Finished) * site.Info.TotalProgress);

    /// <summary>How far a site is, and what it waits for.</summary>
    public string GetState(BuildingData site)
    {
        var done = (int)(site.Finished * 100);
        string? idle = Schedules.WhyNobody(DispatchType.Build);
        if (idle is not null || GetMinutesToBuild(site.Info, site) is not { } minutes)
            return Texts.FormatTextID("Site.Nobody", done, idle);
        string days = Texts.GetChineseAmount(ScheduleModel.GetDays(minutes));
        return GetCurrentSite() is { } first && first != site ? Texts.FormatTextID("Site.Waits", first.GetName(), days)
            : ScheduleModel.IsDoneToday(minutes) ? Texts.FormatTextID("Site.Today", done)
            : Texts.FormatTextID("Site.Built", done, days) + (minutes > ScheduleModel.MinutesADay ? Schedules.TellMoreHands(DispatchType.Build) : "");
    }

    float Construct(Character member, float speed)
    {
        if (GetBuildingDataByID(member.Work!.ScheduleBuildingID) is not { IsFinished: false } site)
            return 1;
        site.BuildProgress += speed;
        if (site.BuildProgress >= site.Info.TotalProgress)
        {
            Tell(site);
            FinishBuilding(site);
        }
        return site.Finished;
    }

    void Open(BuildingData building)
    {
        building.BuildStatus = CityBuildStatus.Finished;
        sites.Remove(building);
        finished[(int)building.InfoID].Add(building);
        GetModel(building.InfoID)?.AddBuilding(building.ID);
    }

    /// <summary>Who works there stops, who sleeps there wakes up. Who is on the road for it goes on.</summary>
    static void SendAway(BuildingData building)
    {
        foreach (int id in People.GetPlayerChrIDList())
            if (OwnSchool.GetWorkData(id) is { WorkingInSchool: true } work
                && (work.ScheduleBuildingID == building.ID || work.DispatchBuildingID == building.ID))
                Schedules.UnScheduleChr(id);
    }

    /// <summary>Its place on the land shows it as it is now.</summary>
    void Stand(BuildingData building)
    {
        string kind = building.IsFinished ? building.Info.EnvObjID : GameData.InConstructionEntityID;
        var entity = GetEntity(building);
        if (entity?.InfoID != kind)
        {
            Entities.DestructEntityImmediate(entity, isDead: false);
            entity = Entities.CreateEntityData(kind, building.EntityID);
        }
        if (!building.IsFinished && entity?.GetTarget<FixtureData>() is { } site)
        {
            site.CustomDefaultName = building.GetName();
            // Kept games told of the house before it stood.
            site.CustomDefaultDesc = null;
        }
        Map.MoveEntity(building.MapID, building.RegionID, entity);
    }

    /// <summary>What stands for it on the land.</summary>
    public static MapEntityData? GetEntity(BuildingData building) => Entities.GetEntityData(building.EntityID);
}
