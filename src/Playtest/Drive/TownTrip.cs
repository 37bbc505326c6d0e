namespace Songfeng.Playtest.Drive;

/// <summary>
/// The leader and two others go to town, sell what the school can spare, buy food if it runs short, help where they are
/// needed, and walk home.
/// </summary>
sealed class TownTrip(Player player, Action<PanelBase> asked)
{
    const int Companions = 2, MealsForEach = 3;

    /// <summary>For so many days there should be food in store: until the next trip, and for one day more.</summary>
    const int DaysOfFood = 6;

    /// <summary>Whoever feeds so many buys no noodles, and greens may be kept for the fields.</summary>
    static readonly string[] staples = ["rice", "flour", "food-bun"];

    /// <summary>What it may cost to feed somebody for a day.</summary>
    public int DearestDay { get; init; } = UsualDay;
    const int UsualDay = 25;

    /// <summary>So many of a ware he has been told to bring home; then he buys nothing else. Null: he knows himself what he wants.</summary>
    public Func<ItemInfo, int>? Told { get; init; }

    static readonly ItemType[] goods = [ItemType.ProduceMaterial, ItemType.Medicine, ItemType.Equipment, ItemType.Decoration];

    /// <summary>Nobody keeps more than this is worth of one thing, in case he needs it.</summary>
    const int Treasure = 3000;

    /// <summary>Grain that would last longer than this is sold. Of what only helps to cook so much stays at home, and nobody sells a meal.</summary>
    const int DaysOfGrain = 12, Larder = 600;

    /// <summary>He has been told to keep so much wood and stone, and to sell the rest.</summary>
    const int Heap = 100;

    readonly Journey journey = new(player, asked);

    /// <summary>What he buys for the kitchen he doesn't sell at the next door.</summary>
    bool isShortOfFood;

    /// <summary>Who is hurt or busy stays at home, and so does everybody if it is the leader. Before they go home, he may have a bout with somebody.</summary>
    /// <param name="rations">So many he wants to feed for a day with what he buys; else what the school will lack until the next trip.</param>
    public void Make(string? toSpar, float? rations = null)
    {
        // Whoever was kept in town, in a cell, say, is still there.
        if (Map.IsTraveling)
            journey.GoHome();
        var free = People.GetDispatchableChrList(leaderForbid: true).Where(static id => People.GetChrByID(id)!.InjuryMap.Count == 0).ToList();
        if (free.Count < Companions || People.GetLeader() is not { Work.Dispatchable: true, InjuryMap.Count: 0 })
            return;
        string city = Map.GameData.StartLocationID;
        Pack([People.LeaderChrID, .. free[..Companions]]);
        if (!journey.SetOut(free[..Companions]))
            return;
        float missing = rations ?? CountMissing();
        isShortOfFood = missing > 0;
        GoShopping(city, missing);
        if (Entities.GetEntityData(toSpar) is CharacterEntity { RegionID: { } region } rival && journey.GoTo(city, region))
        {
            rival.CompetePlayer(People.LeaderChrID);
            journey.LiveUntil(static () => Map.Battle is null);
        }
        if (player.Manner.Helps)
        {
            new Helper(journey).GoRound();
            Wisher.GoOut(journey);
        }
        if (player.Manner.Earns)
            new Earner(journey).Hunt();
        new Landowner(journey).Buy();
        if (FindTownWithMore() is { } town)
            GoShopping(town, missing: 0);
        journey.GoHome();
    }

    /// <summary>So many rations are too few in store.</summary>
    static float CountMissing() => (DaysOfFood - KitchenModel.GetDaysOfFood()) * People.GetPlayerChrIDList().Count;

    /// <summary>From one to the next, as long as somebody stands there: at first to those who have food, beginning with the cheapest.</summary>
    void GoShopping(string town, float missing)
    {
        foreach (var keeper in Entities.GetMapEntities(town).Where(static entity => Shops.GetShopInfo(entity.InfoID) is { PurchasePlayerItem: true })
            .OrderBy(static keeper => GetWares(keeper).Where(IsStaple).Select(CalcPriceOfADay).DefaultIfEmpty(float.MaxValue).Min()).ToArray())
            if (keeper.LocationID == town && journey.GoTo(town, keeper.RegionID) && keeper is CharacterEntity { State: EntityState.Normal, IsAsleep: false })
            {
                missing = Trade(keeper, missing);
                if (keeper.Info?.EntityFunctionMap?.ContainsKey(EntityFunctionType.Smith) == true)
                    Scholar.Mend(onTheWay: true);
            }
    }

    /// <summary>What the school lacks and nobody sells near home may be had there: on the tag of each thing stands where.</summary>
    static string? FindTownWithMore()
    {
        var near = Map.GetMapInfo(Map.GameData.StartLocationID)!;
        return Entities.GetAllEntityDataMap().Values.Select(static one => one.LocationID).Distinct().Select(Map.GetMapInfo).OfType<MapInfo>()
            .Select(town => (Town: town, Things: Shops.FindSellers(IsLacking, town, now: true).Select(static ware => ware.Thing).Distinct().Count()))
            .Where(static found => found.Things > 0).OrderByDescending(static found => found.Things).FirstOrDefault().Town?.ID;

        bool IsLacking(ItemInfo thing) => Needs.IsMissing(thing.ID) && UsualPlayer.CanSpare(thing.GetProperty(ItemProperty.Value) + Scholar.NextCost)
            && !Shops.FindSellers(ware => ware == thing, near, now: true).Any();
    }

    /// <summary>Somebody in town who is about as good as the leader: of him one learns most.</summary>
    public static string? FindRival() => Entities.GetMapEntities(Map.GameData.StartLocationID)
        .OfType<CharacterEntity>()
        .Where(static who => who is { State: EntityState.Normal, Character: { IsHuman: true, IsJoinedSchool: false } })
        .MinBy(static who => MathF.Abs(MathF.Log(BattleManager.CalcLead([People.LeaderChrID], [who.TargetID]))))?.ID;

    /// <summary>The dearest for its weight first, until the bags are full.</summary>
    static void Pack(int[] party)
    {
        int room = party.Sum(static id => People.GetChrByID(id)!.GetCurrentValue(CharacterPropertyType.MaxLoad)) - Items.CurrentBackpackLoad;
        for (int i = 0; i < party.Length * MealsForEach && People.GetLeader()!.ChooseFood(fromBackpack: false) is { } meal; i++)
            Load(meal, 1);
        foreach (var item in goods.SelectMany(Items.GetInventoryList).Select(Items.GetItemDataByID).OfType<ItemData>().ToArray())
            Load(item, Notes.Count(item.Info!));
        foreach (var item in GetSpare().OrderByDescending(static item => (float)item.GetPracticalValue() / Math.Max(1, item.GetPracticalWeight())).ToArray())
            Load(item, CountSpare(item));

        void Load(ItemData item, int amount)
        {
            amount = Math.Min(Math.Min(amount, item.Amount), room / Math.Max(1, item.GetPracticalWeight()));
            if (amount <= 0)
                return;
            room -= amount * item.GetPracticalWeight();
            Items.MoveItemToBackpack(item, amount);
        }
    }

    /// <summary>What the school has in store and could sell.</summary>
    static IEnumerable<ItemData> GetSpare() => goods.SelectMany(static type => Items.GetInventoryList(type).Select(static id => Items.GetItemDataByID(id)!))
        .Where(static item =>
            item.Info!.CheckAttributes(ItemInfoAttributes.Salable) && Notes.Count(item.Info!) == 0 && CountSpare(item) > 0);

    public static int CountSpare(ItemData item) =>
        Math.Min(item.Amount, Items.GetInventoryItemAmount(item.InfoID) - Math.Max(Keep(item.Info!), Needs.Count(item.InfoID)));

    /// <summary>What is used up at home stays there.</summary>
    static int Keep(ItemInfo info) => info.Type switch
    {
        ItemType.ProduceMaterial when info.ID is "wood" or "stone" => Heap,
        ItemType.ProduceMaterial when IsFood(info) => Feed(info) is > 0 and var fed
            ? Items.GetInventoryItemAmount(info.ID) - (int)((KitchenModel.GetDaysOfFood() - DaysOfGrain) * People.GetPlayerChrIDList().Count / fed)
            : Math.Min(Larder, Treasure / Math.Max(1, info.GetProperty(ItemProperty.Value))),
        ItemType.ProduceMaterial when IsUsed(info) => Math.Min(30, Treasure / Math.Max(1, info.GetProperty(ItemProperty.Value))),
        ItemType.Medicine => 4,
        ItemType.Equipment when Items.GetEquipmentTypeInfo(info.GetProperty(ItemProperty.EquipType))?.EquipPos == (int)EquipmentPosition.Tool => 2,
        ItemType.Equipment => 1,
        _ => 0,
    };

    /// <summary>It is sown, or there is a room in which something is made of it.</summary>
    static bool IsUsed(ItemInfo info) => Farms.GetSeedReserve(info.ID) > 0
        || Buildings.GetAllBuildingData().Any(room => room is { IsFinished: true, Info.RecipeType: { } type }
            && Recipes.GetCollectedRecipeList(type).Any(recipe => Recipes.GetRecipeInfo(recipe)!.Materials.ContainsKey(info.ID)));

    static bool IsFood(ItemInfo info) =>
        info.GetProperty(ItemProperty.ResourceType) == (int)ResourceType.Food && (info.Type == ItemType.CookedFood || IsUsed(info));

    /// <summary>So many one of these feeds for a day, by itself.</summary>
    static float Feed(ItemInfo food) => food.Type == ItemType.CookedFood ? food.Ration : KitchenModel.CountRationsOf(food.ID);

    static bool IsStaple(ItemData ware) => staples.Contains(ware.InfoID) && Feed(ware.Info!) > 0;

    static float CalcPriceOfADay(ItemData food) => food.GetPracticalValue() / Feed(food.Info!);

    /// <summary>Whoever has climbed the hill to trade doesn't go without a bargain, and may have what the school lacks.</summary>
    public static void DealWithPedlar()
    {
        foreach (var pedlar in Entities.GetMapEntities(Map.GameData.HomeMapID)
            .Where(static entity => Shops.GetShopInfo(entity.InfoID) is { PurchasePlayerItem: true }).ToArray())
        {
            var deal = Sell(pedlar, GetSpare().ToArray().Select(static item => (item, CountSpare(item))), isAtHome: true);
            BuyFood(deal, pedlar, CountMissing(), UsualDay);
            foreach (var ware in GetWares(pedlar))
                BuyWanted(deal, ware);
            IncomeDiary.Buy(deal);
            deal.Close();
        }
    }

    /// <summary>As much as the keeper has a use and the money for, the dearest first.</summary>
    static Deal Sell(MapEntityData keeper, IEnumerable<(ItemData Item, int Amount)> offered, bool isAtHome)
    {
        var info = Shops.GetShopInfo(keeper.InfoID)!;
        var deal = new Deal(info, Shops.GetShopData(keeper.ID)!, isAtHome) { Keeper = keeper };
        foreach (var (item, most) in offered.OrderByDescending(static one => one.Item.GetPracticalValue()))
        {
            if (Shops.GetPurchaseRatio(info, item) == 0)
                continue;
            for (int amount = most; amount > 0; amount /= 2)
            {
                deal.Given.Add(item, amount);
                if (deal.Refusal is not null)
                    deal.Given.Add(item, -amount);
            }
            IncomeDiary.Sell(deal);
            deal.Close();
        }
        return deal;
    }

    /// <summary>Sells what has been carried here, then buys plain food and what he should bring somebody, and tells how many are still without.</summary>
    float Trade(MapEntityData keeper, float missing)
    {
        var deal = Sell(keeper,
            goods.SelectMany(static type => Items.GetBackpackList(type))
                .Select(Items.GetItemDataByID)
                .OfType<ItemData>()
                .Where(item => Notes.Count(item.Info!) == 0 && !(isShortOfFood && IsStaple(item))).ToArray()
                .Select(static item => (item, item.Amount)), isAtHome: false);
        missing = BuyFood(deal, keeper, missing, DearestDay);
        foreach (var ware in GetWares(keeper))
        {
            // For a small errand he wouldn't buy anything.
            Buy(deal, ware, Notes.Count(ware.Info!, Notes.IsStory) - Items.GetBackpackItemAmount(ware.InfoID));
            if (Told is null)
                BuyWanted(deal, ware);
            else
                Buy(deal, ware, Told(ware.Info!));
        }
        IncomeDiary.Buy(deal);
        deal.Close();
        return missing;
    }

    /// <summary>The cheapest first; the answer is how many are still without.</summary>
    static float BuyFood(Deal deal, MapEntityData keeper, float missing, int dearestDay)
    {
        foreach (var ware in GetWares(keeper).Where(IsStaple).OrderBy(CalcPriceOfADay))
            if (deal.Taken.GetPrice(ware) <= dearestDay * Feed(ware.Info!))
                missing -= Feed(ware.Info!) * Buy(deal, ware, (int)MathF.Ceiling(missing / Feed(ware.Info!)));
        return missing;
    }

    static ItemData[] GetWares(MapEntityData keeper) => [.. Shops.GetShopData(keeper.ID)!.GoodsList.Select(Items.GetItemDataByID).OfType<ItemData>()];

    /// <summary>
    /// Not with the money for a house that he has been told to save up for, or for what the school will think about next. What people learn
    /// from or work with comes before that.
    /// </summary>
    static void BuyWanted(Deal deal, ItemData ware)
    {
        if (Scholar.CountWanted(ware.Info!) is not (> 0 and var wanted))
            return;
        int price = Math.Max(1, deal.Taken.GetPrice(ware));
        int told = Trace.All.Where(static goal => Quests.GetQuestInfo(goal.ID) is not null).Sum(static goal => goal.Price);
        bool comesFirst = ware.CheckCollectable() || ware.Info!.SubType == ItemKind.Tool;
        Buy(deal, ware, comesFirst && UsualPlayer.CanTry((int)deal.Taken.Value + price + told) ? wanted
            : (int)Math.Min(wanted, (UsualPlayer.Spare - Math.Max(told, Scholar.NextCost) - deal.Taken.Value) / price));
    }

    static int Buy(Deal deal, ItemData ware, int most)
    {
        for (int amount = Math.Min(ware.Amount, most); amount > 0; amount /= 2)
        {
            deal.Taken.Add(ware, amount);
            if (deal.Refusal is null)
                return amount;
            deal.Taken.Add(ware, -amount);
        }
        return 0;
    }
}
