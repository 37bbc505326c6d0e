namespace Songfeng.Game.School;

/// <summary>Members on a journey: they sleep in inns, eat what they have packed or can buy, and come home by themselves.</summary>
public sealed partial class StableModel
{
    public IReadOnlyDictionary<int, StableWorkData> Trips => UserData.WorkDataMap;

    public StableWorkData? GetWorkData(int chrID) => UserData.WorkDataMap.GetValueOrDefault(chrID);

    /// <summary>Where the school's coach roads lead.</summary>
    public IEnumerable<string> GetAreas() => Estates.GetOwned(EstateType.Stable).Select(static road => road.StableAreaID!);

    /// <summary>Where the next one goes.</summary>
    public string PrepareArea
    {
        get => UserData.PrepareArea ?? GameData.DefaultArea;
        set => UserData.PrepareArea = value;
    }

    /// <summary>In round sums, as much as the school has for each of so many, and nobody is robbed for.</summary>
    public static int GetMostMoney(int riders) => Math.Min(Items.Money / riders / 100 * 100, 50_000);

    /// <summary>What he gets for the way.</summary>
    public int PrepareWallet
    {
        get => GetWallet(riders: 1);
        set => UserData.PrepareWallet = value;
    }

    /// <summary>What each of so many gets. If that is little today, it can be more the next time.</summary>
    public int GetWallet(int riders) => Math.Min(UserData.PrepareWallet ?? GameData.DefaultWallet, GetMostMoney(riders));

    /// <summary>
    /// As many meals of the storehouse as he can take along: first what he likes, and of that the best or the plainest; last what is put by.
    /// By the stack.
    /// </summary>
    /// <param name="riders">With how many he shares them, himself included.</param>
    /// <param name="most">As many as each of them gets.</param>
    public void ChooseFood(int chrID, bool best, IDictionary<int, int> packed, int riders = 1, int most = int.MaxValue)
    {
        packed.Clear();
        var member = People.GetChrByID(chrID)!;
        var meals = KitchenModel.FindMeals().ToList();
        int room = Math.Min(Math.Min(GameData.FoodCapacity, most), meals.Sum(static meal => meal.Amount) / riders);
        List<ItemData> wanted = [.. meals.OrderBy(meal => Character.IsPutBy(meal.Info!, room))
            .ThenByDescending(meal => member.GetItemPreferenceFlag(meal.Info!.SubType)).ThenBy(meal => best ? -meal.Info!.Grade : meal.Info!.Grade)];
        foreach (var meal in wanted.TakeWhile(_ => room > 0))
            room -= packed[meal.ID] = Math.Min(room, (meal.Amount + riders - 1) / riders);
    }

    /// <summary>
    /// Somebody rides away with as much of these meals as there still is. False if there is no horse for him, or he is
    /// away already.
    /// </summary>
    /// <param name="money">His share, if others ride with him.</param>
    public bool ScheduleChr(int chrID, IReadOnlyDictionary<int, int> food, int? money = null)
    {
        if (FreeHorses < 1 || People.GetChrByID(chrID)?.Work is not { Dispatchable: true }
            || Buildings.GetAvailableBuilding(BuildingType.Stable) is not { } stable)
            return false;
        var trip = new StableWorkData { AreaID = PrepareArea, Wallet = money ?? PrepareWallet };
        Items.AddMoney(-trip.Wallet, showMsg: false);
        foreach (var (id, amount) in food)
            for (int i = 0; i < amount && Items.GetItemDataByID(id) is { } stack; i++)
                trip.FoodList.Add(Items.TakeOne(stack).ID);
        UserData.WorkDataMap.Add(chrID, trip);
        Schedules.ScheduleChr(chrID, DispatchType.StableTravel, stable);
        EventDispatcher.Broadcast(Events.Stable.UpdateStableInfo);
        return true;
    }

    public string GetDispatchName(int buildingID, int chrID) =>
        GetWorkData(chrID) is { } trip && OwnSchool.GetWorkData(chrID)?.Dispatch == DispatchType.StableTravel
            ? Texts.FormatTextID($"Stable.{trip.Status}", Map.GetMapInfo(trip.AreaID)?.GetName())
            : People.GetDispatchingNameByChrID(chrID);

    /// <summary>How far he is on his way, or with the day that brings the next story.</summary>
    public float GetProgress(StableWorkData trip) =>
        trip.Progress / (trip.Status == StableTravelStatus.Head ? GameData.AreaInfoMap[trip.AreaID].HeadProgress : GameData.TravelProgress);

    /// <summary>At the end of the road, or in one of the places on the way.</summary>
    public (string MapID, string RegionID)? GetWorkPlace(int buildingID, int chrID)
    {
        if (GetWorkData(chrID) is not { } trip)
            return null;
        if (trip.Status == StableTravelStatus.Travel && Estates.GetRegionByAreaID(trip.AreaID, EstateType.Stable) is { } end)
            return (end.MapID, end.RegionID);
        using var way = ListPool<string>.Lend();
        Map.GetMapPath(Map.GameData.HomeMapID, trip.AreaID, way);
        string at = way[1 + (int)(Math.Min(.99f, GetProgress(trip)) * (way.Count - 1))];
        return (at, Map.GetMapInfo(at)!.StartRegionID);
    }

    /// <summary>
    /// The next of the meals that he has with him, or else one that he can pay. Whoever takes it eats it; without any
    /// he comes home.
    /// </summary>
    public ItemData? TakeFood(Character member)
    {
        if (GetWorkData(member.ID) is not { } trip)
            return null;
        var meal = trip.FoodList is [var next, ..] ? Items.GetItemDataByID(next) : BuyFood(member, trip);
        if (trip.FoodList.Count > 0)
            trip.FoodList.RemoveAt(0);
        if (meal is null)
            ComeHome(member, "Stable.OutOfFood");
        else
            EventDispatcher.Broadcast(Events.Stable.UpdateWorker, member.ID);
        return meal;
    }

    /// <summary>He looks for a bed for the night. False if he can't pay one: then he comes home.</summary>
    public bool FindBed(Character member)
    {
        var trip = UserData.WorkDataMap[member.ID];
        int cost = trip.IsNightPaid ? 0 : GameData.AreaInfoMap[trip.AreaID].SleepCost;
        if (trip.Wallet < cost)
        {
            ComeHome(member, "Stable.TooPoorToSleep");
            return false;
        }
        string inn = Map.GetMapInfo(GetWorkPlace(member.Work!.ScheduleBuildingID, member.ID)!.Value.MapID)!.GetName();
        Note(trip.IsNightPaid ? Texts.FormatTextID("Stable.SleptAgain", member.Name, inn)
            : Texts.FormatTextID("Stable.Slept", member.Name, cost, inn));
        trip.Wallet -= cost;
        trip.IsNightPaid = true;
        EventDispatcher.Broadcast(Events.Stable.UpdateWorker, member.ID);
        return true;
    }

    /// <summary>He won't come home. The horse does, with what he had with him.</summary>
    public void Forget(int chrID)
    {
        if (UserData.WorkDataMap.Remove(chrID, out var trip))
            Unload(trip);
    }

    static void Unload(StableWorkData trip)
    {
        foreach (int id in trip.FoodList.Concat(trip.Backpack))
            if (Items.GetItemDataByID(id) is { } thing)
                Items.AddInventoryItem(thing, thing.Amount);
        Items.AddMoney(Math.Max(0, trip.Wallet), showMsg: false);
        EventDispatcher.Broadcast(Events.Stable.UpdateStableInfo);
    }

    /// <summary>What the innkeeper has and he can pay; who can fight eats better.</summary>
    static ItemData? BuyFood(Character member, StableWorkData trip)
    {
        const int ranksPerGrade = 3;
        var menu = Habits.GameData.PurchaseFoodList.Select(static dish => Items.ItemInfoMap.GetValueOrDefault(dish)).OfType<ItemInfo>()
            .Where(dish => dish.Grade * ranksPerGrade <= member.Rank && member.MayEat(dish) && dish.GetProperty(ItemProperty.Value) <= trip.Wallet).ToList();
        if (Items.Make(menu.GetRandomValue()?.ID, 0) is not { Info: { } bought } meal)
            return null;
        trip.Wallet -= bought.GetProperty(ItemProperty.Value);
        Note(Texts.FormatTextID("Stable.Bought", member.Name, bought.GetProperty(ItemProperty.Value), Items.GetItemNameWithUnitByData(meal, 1)));
        return meal;
    }

    float Travel(Character member, float speed)
    {
        var trip = UserData.WorkDataMap[member.ID];
        trip.Progress += speed;
        if (GetProgress(trip) < 1)
            return GetProgress(trip);
        trip.Progress = 0;
        if (trip.Status == StableTravelStatus.Head)
        {
            trip.Status = StableTravelStatus.Travel;
            People.RecoverSchedule(member.ID); // he stands somewhere else now
        }
        else
        {
            Happen(member, trip);
            if (trip.Backpack.Count >= GameData.BackpackCapacity)
                ComeHome(member, "Stable.PackFull");
        }
        EventDispatcher.Broadcast(Events.Stable.UpdateWorker, member.ID);
        return 0;
    }

    /// <summary>Nobody has called him: he has a reason.</summary>
    void ComeHome(Character member, string why)
    {
        UserData.WorkDataMap[member.ID].Reason = why;
        Schedules.UnScheduleChr(member.ID);
    }

    /// <summary>He is back, tells how it was, and everything that he has with him belongs to the school.</summary>
    void Unpack(Character member)
    {
        if (!UserData.WorkDataMap.Remove(member.ID, out var trip))
            return;
        var finds = trip.Backpack.Select(Items.GetItemDataByID).OfType<ItemData>().CountBy(static thing => thing.Info!).ToList();
        string news = Texts.FormatTextID(trip.Reason ?? "Stable.CalledBack", member.Name);
        Note(news);
        Records.AddRecord(RecordType.School, finds.Count == 0 ? news
            : news + Texts.FormatTextID("Stable.Brought", string.Join('、', finds.Select(static find => $"{find.Key.GetName()}×{find.Value}"))));
        Unload(trip);
        var told = new Homecoming(member, "horse", news, trip.Stories, finds,
            trip.Wallet > 0 ? Texts.FormatTextID("Stable.Left", Items.GetMoneyText(trip.Wallet)) : "");
        // Whom the player has called home himself he wants to hear.
        if (trip.Reason is null)
            GlobalManager.Panels.Open(Panel.Homecoming, told);
        else
            Tips.Welcome(told);
    }
}
