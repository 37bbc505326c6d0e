namespace Songfeng.Game.School;

/// <summary>Members go into the woods, look for something, take what it gives, and come home when they can carry no more.</summary>
public sealed class ForestModel : Model<ForestModel, ForestGameData, ForestUserData>, IBuildingModel
{
    const int Places = 8;

    static readonly DispatchType[] jobs = [DispatchType.CutDown, DispatchType.Hunt, DispatchType.Gather];

    public OrderedDictionary<string, ForestAreaInfo> Areas { get; private set; } = [];
    public OrderedDictionary<string, ForestObjectInfo> Objects { get; private set; } = [];

    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.Forest, this);
        foreach (var job in jobs)
            Schedules.AddHandler(new(job)
            {
                FindPlace = member => FindShed(member, job), End = ComeHome, IsOut = static member => Instance.IsOut(member.ID), Work = Work,
            });
        EventDispatcher.AddListener(Events.Time.OnSeasonChanged, GrowBack);
    }

    static bool HasShed => Buildings.GetFinished(BuildingType.Forest).Count > 0;

    /// <summary>There is a shed, and nobody ever goes into the woods from it.</summary>
    public static bool IsDeserted => HasShed && Array.TrueForAll(jobs, Schedules.IsForsaken);

    /// <summary>Somebody is to fell trees and never comes to it. Who hunts there all day brings no wood.</summary>
    public static bool LacksFellers => HasShed && Schedules.IsOnAnyTimetable(DispatchType.CutDown) && Schedules.IsForsaken(DispatchType.CutDown);

    /// <summary>Some have it on their timetable, but the player has said in the shed that nobody goes.</summary>
    public bool IsClosed => HasShed && !AutoSchedule && jobs.Any(Schedules.IsOnAnyTimetable);

    /// <summary>Some are to fell trees, and there are none.</summary>
    public bool IsBare => HasShed && AutoSchedule && Schedules.IsOnAnyTimetable(DispatchType.CutDown) && !GetAreas().Any(HasTrees);

    public bool HasTrees(string areaID) => UserData.AreaDataMap[areaID][GameData.DispatchWorkTypeMap[DispatchType.CutDown]].Values.Any(static left => left > 0);

    protected override string TableStem => "Forest/Forest";

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<ForestAreaInfo>("Forest/ForestAreaInfo/ForestAreaInfo", map => Areas = map);
        Tables.LoadEntries<ForestObjectInfo>("Forest/ForestObjectInfo/ForestObjectInfo", map => Objects = map);
    }

    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        foreach (string area in UserData.AreaDataMap.Keys.Where(id => !Areas.ContainsKey(id)).ToArray())
            UserData.AreaDataMap.Remove(area);
        foreach (var (area, works) in UserData.AreaDataMap)
        {
            foreach (var things in works)
                foreach (string thing in things.Keys.Where(id => !Objects.ContainsKey(id)).ToArray())
                    things.Remove(thing);
            // Nobody has touched yet what a kind of work that is new there finds.
            works.AddRange(Untouched(Areas[area]).Skip(works.Count));
            works.RemoveRange(Areas[area].ObjectMap.Count, works.Count - Areas[area].ObjectMap.Count);
        }
        foreach (var trip in UserData.WorkDataMap.Values)
            foreach (string thing in trip.Backpack.Keys.Where(id => !Items.TryGetItemInfo(id, out _)).ToArray())
                trip.Backpack.Remove(thing);
    }

    /// <summary>Whoever is where there is nothing any more comes home: there may be no other woods.</summary>
    public override void AfterLoadUserData()
    {
        foreach (var (id, trip) in UserData.WorkDataMap.ToArray())
            if ((!UserData.AreaDataMap.ContainsKey(trip.AreaID) || trip.ObjectID is { } thing && !Objects.ContainsKey(thing))
                && People.GetChrByID(id) is { } member)
            {
                trip.Status = ForestWorkStatus.Head;
                ComeHome(member);
            }
    }

    /// <summary>From now on the school may use these woods.</summary>
    public void AddArea(string areaID)
    {
        if (Areas.TryGetValue(areaID, out var area) && !UserData.AreaDataMap.ContainsKey(areaID))
            UserData.AreaDataMap.Add(areaID, [.. Untouched(area)]);
    }

    static IEnumerable<OrderedDictionary<string, int>> Untouched(ForestAreaInfo area) =>
        area.ObjectMap.Select(static things => new OrderedDictionary<string, int>(things));

    public IEnumerable<string> GetAreas() => UserData.AreaDataMap.Keys;

    /// <summary>What grows and lives there now, and how much of it.</summary>
    public IEnumerable<KeyValuePair<string, int>> GetLeft(string areaID) => UserData.AreaDataMap[areaID].SelectMany(static things => things);

    /// <summary>Which of them have it now, by name.</summary>
    public IEnumerable<string> FindWoods(ItemInfo thing) => GetAreas()
        .Where(area => GetLeft(area).Any(left => left.Value > 0 && Brings(left.Key, thing))).Select(area => Areas[area].GetName());

    /// <summary>Whether one finds it there, unless all of it has been taken.</summary>
    public bool Holds(string areaID, ItemInfo thing) => Areas[areaID].ObjectMap.Exists(things => things.Keys.Any(id => Brings(id, thing)));

    bool Brings(string objectID, ItemInfo thing) => Objects[objectID].ProductList.Exists(product => product.ItemInfoID == thing.ID);

    public int GetMaxWorkerCount(int buildingID) => Places;

    public string GetDispatchName(int buildingID, int chrID)
    {
        if (!UserData.WorkDataMap.TryGetValue(chrID, out var trip)
            || OwnSchool.GetWorkData(chrID) is not { } work
            || !GameData.DispatchWorkTypeMap.ContainsKey(work.Dispatch))
            return People.GetDispatchingNameByChrID(chrID);
        return trip.Status == ForestWorkStatus.Working && trip.ObjectID is { } thing ? $"{Texts.GetText(Objects[thing].WorkNameID)}{Objects[thing].GetName()}"
            : Texts.GetText(GameData.WorkStatusNameMap[trip.Status]);
    }

    public (string MapID, string RegionID)? GetWorkPlace(int buildingID, int chrID)
    {
        string? area = GetWorkData(chrID)?.AreaID
            ?? (OwnSchool.GetWorkData(chrID) is { } work && GameData.DispatchWorkTypeMap.ContainsKey(work.Dispatch) ? FindArea(chrID, work.Dispatch) : null);
        return area is not null && Estates.GetRegionByAreaID(area, EstateType.Forest) is { } woods ? (woods.MapID, woods.RegionID) : null;
    }

    public bool AutoSchedule { get => UserData.AutoSchedule; set => UserData.AutoSchedule = value; }

    /// <summary>Meals that each takes along, if there are so many.</summary>
    public int AutoFoodAmount
    {
        get => Math.Min(UserData.AutoFoodAmount ?? int.MaxValue, GetFoodCapacity());
        set => UserData.AutoFoodAmount = Math.Clamp(value, 0, GetFoodCapacity());
    }

    public static int GetFoodCapacity() => (int)Research.GetValue(IDs.ForestFood);

    /// <summary>What somebody is about in the woods; null if he isn't there.</summary>
    public ForestWorkData? GetWorkData(int chrID) => UserData.WorkDataMap.GetValueOrDefault(chrID);

    public bool IsOut(int chrID) => UserData.WorkDataMap.ContainsKey(chrID);

    /// <summary>The next of the meals that he has with him. Whoever takes it eats it.</summary>
    public ItemData? TakeFood(int chrID)
    {
        if (GetWorkData(chrID) is not { FoodList: [var next, ..] food })
            return null;
        food.RemoveAt(0);
        return Items.GetItemDataByID(next);
    }

    /// <summary>Where he goes the next time.</summary>
    public string GetChosenArea(int chrID) =>
        UserData.ChosenAreaMap.TryGetValue(chrID, out string? area) && UserData.AreaDataMap.ContainsKey(area) ? area : UserData.AreaDataMap.GetAt(0).Key;

    public void SetChosenArea(int chrID, string areaID) => UserData.ChosenAreaMap[chrID] = areaID;

    public void OnDiscipleQuitSchool(int chrID) => UserData.ChosenAreaMap.Remove(chrID);

    /// <summary>He won't come home from the woods. Others fetch what he had with him.</summary>
    public void Forget(int chrID)
    {
        if (UserData.WorkDataMap.Remove(chrID, out var trip))
            Unload(trip);
    }

    int? FindShed(Character member, DispatchType job) =>
        AutoSchedule && FindArea(member.ID, job) is not null ? Buildings.FindPlace(BuildingType.Forest, member) : null;

    /// <summary>Where he likes to go, or else the first of the woods that has something left for him.</summary>
    string? FindArea(int chrID, DispatchType job)
    {
        int work = GameData.DispatchWorkTypeMap[job];
        if (UserData.AreaDataMap.Count > 0 && GetChosenArea(chrID) is var chosen && HasLeft(chosen, work, chrID))
            return chosen;
        foreach (var (area, _) in UserData.AreaDataMap)
            if (HasLeft(area, work, chrID))
                return area;
        return null;
    }

    /// <summary>There is more than the others who are there are after.</summary>
    bool HasLeft(string areaID, int work, int chrID)
    {
        int left = 0;
        foreach (var (_, amount) in UserData.AreaDataMap[areaID][work])
            left += amount;
        if (left > Places)
            return true;
        foreach (var (other, trip) in UserData.WorkDataMap)
            if (other != chrID
                && trip.AreaID == areaID
                && OwnSchool.GetWorkData(other) is { } task
                && GameData.DispatchWorkTypeMap.TryGetValue(task.Schedule, out int his)
                && his == work)
                left--;
        return left > 0;
    }

    /// <summary>He packs his meals, and goes.</summary>
    ForestWorkData SetOut(Character member, DispatchType job)
    {
        var trip = UserData.WorkDataMap[member.ID] = new() { AreaID = FindArea(member.ID, job) ?? GetChosenArea(member.ID) };
        // Where he finds room he goes from now on.
        SetChosenArea(member.ID, trip.AreaID);
        while (trip.FoodList.Count < AutoFoodAmount && member.ChooseFood(fromBackpack: false) is { } food)
            trip.FoodList.Add(Items.TakeOne(food).ID);
        Buildings.GoToWork(member.ID);
        return trip;
    }

    float Work(Character member, float speed)
    {
        var job = member.Work!.Dispatch;
        var trip = GetWorkData(member.ID) ?? SetOut(member, job);
        bool isWorking = trip.Status == ForestWorkStatus.Working;
        if (isWorking)
            member.LearnFromWork(job);
        trip.Progress += isWorking ? speed : member.GetWorkSpeed(DispatchType.Explore);
        float load = trip.Status switch
        {
            ForestWorkStatus.Head => GameData.HeadProgress,
            ForestWorkStatus.Searching => GameData.SearchProgress,
            _ => Objects[trip.ObjectID!].Progress,
        };
        if (trip.Progress < load)
            return trip.Progress / load;
        trip.Progress = 0;
        if (isWorking && Take(member, trip))
        {
            ComeHome(member);
            return 1;
        }
        bool wasSearching = trip.Status == ForestWorkStatus.Searching;
        trip.ObjectID = wasSearching ? Find(trip.AreaID, GameData.DispatchWorkTypeMap[job]) : null;
        if (wasSearching && trip.ObjectID is null)
        {
            // Others have taken the last of it.
            ComeHome(member);
            return 0;
        }
        trip.Status = trip.ObjectID is null ? ForestWorkStatus.Searching : ForestWorkStatus.Working;
        EventDispatcher.Broadcast(Events.Character.UpdateDispatch, member.ID);
        return 1;
    }

    /// <summary>The more there is of something, the likelier he comes upon it.</summary>
    string? Find(string areaID, int work) => Chance.GetRandomByWeight(UserData.AreaDataMap[areaID][work]);

    /// <summary>True if he can carry no more.</summary>
    bool Take(Character member, ForestWorkData trip)
    {
        var found = Objects[trip.ObjectID!];
        var left = UserData.AreaDataMap[trip.AreaID][found.WorkType];
        left[found.ID] = Math.Max(0, left.GetValueOrDefault(found.ID) - 1);
        int room = (int)Research.GetValue(IDs.ForestLoad) - trip.Backpack.Values.Sum();
        foreach (var product in found.ProductList)
            if (room > 0 && GameRandom.Range(0, 100) < product.Probability)
            {
                int amount = Math.Min(product.Amount, room);
                room -= amount;
                trip.Backpack[product.ItemInfoID] = trip.Backpack.GetValueOrDefault(product.ItemInfoID) + amount;
                BuildingModel.Say(member.Work!.DispatchBuildingID, "Forest.Found", member.Name, Areas[trip.AreaID].GetName(),
                    Items.ItemInfoMap.GetValueOrDefault(product.ItemInfoID)?.GetName());
            }
        return room <= 0;
    }

    /// <summary>If he is in the woods, what he has found goes into the store, and he sets out anew another time.</summary>
    public void ComeHome(Character member)
    {
        if (!UserData.WorkDataMap.Remove(member.ID, out var trip))
            return;
        // The further he is with a tree, the likelier it falls before dark: else whole days in the woods would bring nothing.
        if (trip is { Status: ForestWorkStatus.Working, ObjectID: { } last } && GameRandom.Value < trip.Progress / Objects[last].Progress)
            Take(member, trip);
        Unload(trip);
    }

    static void Unload(ForestWorkData trip)
    {
        foreach (var (thing, amount) in trip.Backpack)
            Items.CreateItemInInventory(thing, amount, 0, showLog: false);
        foreach (int id in trip.FoodList)
            if (Items.GetItemDataByID(id) is { } meal)
                Items.AddInventoryItem(meal, meal.Amount);
    }

    void GrowBack()
    {
        if (Time.Season != Season.Spring)
            return;
        foreach (var (area, works) in UserData.AreaDataMap)
            for (int work = 0; work < works.Count; work++)
                foreach (var (thing, most) in Areas[area].ObjectMap[work])
                    works[work][thing] = Math.Clamp(
                        works[work].GetValueOrDefault(thing) + (int)(GameRandom.Range(GameData.RefreshRateMin, GameData.RefreshRateMax) * most), 0, most);
        RecordModel.Say(RecordType.System, "Forest.GrownAgain");
        foreach (var shed in Buildings.GetFinished(BuildingType.Forest))
            BuildingModel.Say(shed.ID, "Forest.GrownAgain");
    }
}
