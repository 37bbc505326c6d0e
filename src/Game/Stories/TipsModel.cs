namespace Songfeng.Game.Stories;

/// <summary>
/// Short notices on the main screen. If anything has happened it looks who wants what: once a second while the player is at work or time
/// stands, else with each quarter of an hour.
/// </summary>
public sealed partial class TipsModel : ModelBase<TipsModel>
{
    /// <summary>So many days are left to harvest, to hunt or to buy before anybody is hungry.</summary>
    const int FewDaysOfFood = 5;

    /// <summary>So many are just enough to go to town for rice, and to cook it.</summary>
    const int LastDaysOfFood = 2;

    /// <summary>A farm that is begun now has its first harvest when they are over.</summary>
    const int DaysToHarvest = 14;

    /// <summary>So long somebody goes from one of the first goals to the next; whoever hasn't by then does as he likes.</summary>
    const int FirstDays = 10;

    /// <summary>So many quarters take one to most places, and back before breakfast runs out.</summary>
    const int Soon = 3 * TimeModel.QuartersPerDay;

    /// <summary>So many seconds after the last click the player only looks on.</summary>
    const double LooksOn = 5;

    /// <summary>With so much of it a beginner's skill grows by a rank or two at once; with each rank it takes as much again.</summary>
    const int MuchPotential = 300;

    /// <summary>With so much of it the leader can take a dozen levels at once.</summary>
    const int EnoughPotential = 50;

    /// <summary>It opens his first point.</summary>
    const float EnoughQi = 60;

    /// <summary>It opens a whole meridian. By what the next point takes it would name somebody else every few days.</summary>
    const float MuchQi = 860;

    /// <summary>There is only room for two by name.</summary>
    const int MostSeeds = 2;

    /// <summary>More stone, or wood, than any two buildings take; and than the first ones do, before there is a workshop that uses it up.</summary>
    const int EnoughToBuild = 400, EnoughAtFirst = 150;

    /// <summary>Whoever has less money than a first room costs sells smaller heaps, too: beyond what is kept to build with they are worth the way.</summary>
    const int LittleMoney = 300, EnoughToSell = 130;

    /// <summary>Those that are about things.</summary>
    static readonly (TipType Type, Func<int> Count)[] things =
    [
        (TipType.KitchenUnDispatch, static () => KitchenModel.IsDeserted ? 1 : 0),
        (TipType.ConstructionUnDispatch, static () => Buildings.GetIdleSiteCount()),
        (TipType.FarmUnDispatch, static () => Farms.CountNeglected()),
        (TipType.FarmRipe, static () => Farms.CountUnreaped()),
        (TipType.FarmStopGrowing, static () => Farms.CountFrozen()),
        (TipType.WineWorkshopUnDispatch, static () => WineWorkshops.CountNeglected()),
        (TipType.MineUnDispatch, static () => MineModel.IsDeserted && !Mines.IsClosed && !HasMuch(ResourceType.Stone) ? 1 : 0),
        (TipType.ShopUnkept, static () => ITownHouse.Unkept.Count()),
        (TipType.ShopEmpty, static () => ITownHouse.Empty.Count()),
        (TipType.ForestClosed, static () => Forests.IsClosed ? 1 : 0),
        (TipType.MineClosed, static () => Mines.IsClosed ? 1 : 0),
        (TipType.ForestBare, static () => Forests.IsBare ? 1 : 0),
        (TipType.FarmBare, static () => Farms.CountBare()),
        (TipType.MuchStone, static () => HasToSell(ResourceType.Stone) ? 1 : 0),
        (TipType.MuchWood, static () => HasToSell(ResourceType.Wood) ? 1 : 0),
        (TipType.NeedMedicine, static () => Clinics.CountWithoutMedicine()),
        (TipType.Homecoming, static () => Tips.travellers.Count),
    ];

    /// <summary>Those that are about members, and whom they concern.</summary>
    static readonly (TipType Type, Func<Character, WorkData, bool> Concerns)[] people =
    [
        (TipType.ChrStrike, static (_, work) => work.Schedule == DispatchType.Strike),
        (TipType.ChrInjury, static (member, _) => member.IsBadlyHurt),
        (TipType.ChrLowHunger, static (member, _) => member.IsHungry),
        (TipType.ChrLowStamina, static (member, _) =>
            member.GetCurrentValue(CharacterPropertyType.Stamina) < People.GetConstantValue(PlayerConstantProperty.StaminaUseUpThreshold)),
        (TipType.ChrLowLoyalty, static (member, work) => work.Schedule != DispatchType.Strike
            && member.GetCurrentValue(CharacterPropertyType.Mood) <= People.GetConstantValue(PlayerConstantProperty.MoodLowThreshold)),
        (TipType.UnAssignHouse, static (member, _) => Houses.GetHouseByChrID(member.ID) is null),
        (TipType.LackWeapon, static (member, _) => member.LacksWeapon || member.GetWeapon()?.IsNearlyBroken == true),
        (TipType.LackTool, static (member, _) => LacksTool(member)),
        // The leader has no timetable: he goes where the player sends him.
        (TipType.ChrIdle, static (member, work) => !member.IsLeader
            && (work is { Schedule: DispatchType.None, Dispatch: DispatchType.None, OffWork: false } || Schedules.FindEndedWork(member) is not null)),
        (TipType.MaxZhenqi, static (member, _) =>
            Channels.GetChannelRootData(member.ID)?.Zhenqi >= MuchQi && Channels.FindOwnChannel(member.ID) is not null),
        (TipType.UnusedPotential, static (member, _) => member.Potential >= MuchPotential * (1 + member.Rank)),
    ];

    /// <summary>After so many stories in a row nobody listens any more.</summary>
    const int MostTravellers = 4;

    readonly List<Homecoming> travellers = [];

    readonly TipData[] all = [.. Enum.GetValues<TipType>().Select(type => new TipData(type))];
    float sinceLast;
    long heard;
    int quarter;
    bool hasChanged, wasAway;

    public static bool IsShortOfMoney => Items.Money < LittleMoney;

    static bool HasToSell(ResourceType what) => HasMuch(what) || IsShortOfMoney && Items.GetResourceCount(what) > EnoughToSell;

    /// <summary>There is more of it than anybody could need.</summary>
    public static bool HasMuch(ResourceType what) =>
        Items.GetResourceCount(what) > (Buildings.GetBuildingCount(BuildingType.Workshop) > 0 ? EnoughToBuild : EnoughAtFirst);

    /// <summary>The most urgent first.</summary>
    public IEnumerable<TipData> Live => all.Where(static tip => tip.Amount > 0).OrderByDescending(static tip => tip.Urgency);

    /// <summary>A notice tells to build one: a bed for whoever has none, or a farm for all who eat.</summary>
    public bool AsksFor(BuildingType building) => building switch
    {
        BuildingType.House => (all[(int)TipType.Recruit].Amount > 0 || all[(int)TipType.UnAssignHouse].Amount > 0)
            && SchoolModel.CountFreeHouses() == 0 && !SchoolModel.IsBedComing,
        BuildingType.Farm => all[(int)TipType.FewFarms].Amount > 0,
        _ => false,
    };

    /// <summary>Who has left is no longer spoken of, even while time stands, nor who has had his answer.</summary>
    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Character.RemovePlayerChr, gone =>
        {
            travellers.RemoveAll(traveller => traveller.Traveller.ID == gone);
            Evaluate();
        });
        EventDispatcher.AddListener(Events.MainHall.UpdateEnrollList, Evaluate);
    }

    /// <summary>Somebody is back by himself. What he has brought lies in the storehouse; how it was he tells when the player asks.</summary>
    public void Welcome(Homecoming traveller)
    {
        travellers.Add(traveller);
        if (travellers.Count > MostTravellers)
            travellers.RemoveAt(0);
        Evaluate();
    }

    public Homecoming[] HearTravellers()
    {
        Homecoming[] told = [.. travellers];
        travellers.Clear();
        Evaluate();
        return told;
    }

    public override void UnloadUserData()
    {
        travellers.Clear();
        lacked.Clear();
        Clear();
    }

    void Clear()
    {
        foreach (var tip in all)
        {
            tip.Amount = 0;
            tip.ChrIDList.Clear();
        }
    }

    protected override void OnUpdate()
    {
        bool isQuiet = Time.Running && quarter == Time.TotalQuarters && EventSystem.Rested > LooksOn;
        if ((sinceLast += Clock.UnscaledDelta) < 1 || isQuiet || heard == EventDispatcher.Told || People.GetLeader() is null)
            return;
        sinceLast = 0;
        quarter = Time.TotalQuarters;
        Evaluate();
        heard = EventDispatcher.Told;
    }

    /// <summary>At once where somebody is about to read them: people may have gone from their work to table since.</summary>
    public void Evaluate()
    {
        // Before the founding nobody has to be fed yet.
        if (OwnSchool.IsLastNight)
        {
            Clear();
            return;
        }
        if (People.GetLeader()?.Potential >= EnoughPotential)
            Guides.GuideLater(GuideType.Potential);
        if (Channels.GetChannelRootData(People.LeaderChrID) is { Zhenqi: >= EnoughQi, AcupointDataMap.Count: 0 })
            Guides.GuideLater(GuideType.Channel);
        // Whoever is on the road can't give or do what they propose.
        hasChanged = wasAway != Map.IsTraveling;
        wasAway = Map.IsTraveling;
        LookAtFood();
        LookAtResearch();
        foreach (var (type, count) in things)
            Set(type, count());
        int askers = SchoolModel.CanHouse ? OwnSchool.GetEnrollList().Count : 0;
        Set(TipType.Recruit, askers, askers == 0 ? null : Texts.FormatTextID("Tip.Recruit", askers, OwnSchool.TellPatience()));
        string? coming = OwnSchool.TellComing();
        Set(TipType.Invasion, coming is null ? 0 : 1, coming);
        LookAtPoisoned();
        LookAtDeadlines();
        LookAtAnnounced();
        LookAtTools();
        bool isEmpty = ForestModel.IsDeserted;
        Set(TipType.ForestUnDispatch, (isEmpty || ForestModel.LacksFellers) && !HasMuch(ResourceType.Wood) ? 1 : 0,
            isEmpty ? null : Texts.GetText("Tip.NobodyFells"));
        int hands = Agencies.IdleHands;
        Set(TipType.IdleHands, hands, Texts.FormatTextID("Tip.IdleHands", Items.GetMoneyText(hands * Agencies.GameData.MaintenanceCost)));
        foreach (var (type, concerns) in people)
            LookAtMembers(type, concerns);
        if (hasChanged)
            EventDispatcher.Broadcast(Events.Tips.UpdateTips);
    }

    /// <summary>
    /// In the first days the goals tell what the little wood is for, a bed before a second farm: nothing else tells it the other way round.
    /// </summary>
    internal static bool IsBedNext => Time.Today < FirstDays && Quests.IsQuestProcessing(IDs.FirstSteps)
        && SchoolModel.CountFreeHouses() == 0 && !SchoolModel.IsBedComing;

    void LookAtFood()
    {
        int days = KitchenModel.GetDaysOfFood();
        Set(TipType.FoodUseUp, days == 0 ? 1 : 0);
        Set(TipType.FoodLack, days <= FewDaysOfFood ? days : 0);
        all[(int)TipType.FoodLack].CanWait = days > LastDaysOfFood;
        int farms = days is > FewDaysOfFood and <= DaysToHarvest && !IsBedNext ? FarmModel.CountMissing() : 0;
        bool isOneBegun = Buildings.GetBuildingCount(BuildingType.Farm) > Buildings.GetFinished(BuildingType.Farm).Count;
        Set(TipType.FewFarms, farms, isOneBegun ? Texts.FormatTextID("Tip.FarmBeingBuilt", farms) : null);
        int fields = Farms.CountWithoutSeed();
        string seeds = string.Join('、', Farms.FindMissingSeeds().Take(MostSeeds).Select(static seed => seed.GetName()));
        Set(TipType.FarmLackSeed, fields, seeds == "" ? null : Texts.FormatTextID("Tip.FarmLackSeed", fields, seeds));
    }

    /// <summary>Where a workshop stands still over something, it is that which the player has to see to.</summary>
    static string FindRoot((ItemInfo? Thing, string Name, int Amount) lack) =>
        lack.Thing is { } thing && Recipes.FindLacking(thing) is [var first, ..] ? first.Name : lack.Name;

    /// <summary>What could be found out. Nobody is invited to spend on it what the next days' rice costs.</summary>
    void LookAtResearch()
    {
        string? research = Research.FindReady() is { } ready
            ? ready.Cost <= AimModel.Purse ? Texts.FormatTextID("Tip.NoResearch", ready.GetName()) : null
            : Research.GetWaiting().Select(static next => Texts.FormatTextID("Tip.ResearchLacks", next.Research.GetName(), FindRoot(next.Missing[0])))
                .FirstOrDefault();
        Set(TipType.NoResearch, research is null ? 0 : 1, research);
        Set(TipType.ResearchUnDispatch, Research.CountNeglected(),
            Research.FindPutOff() is { } putOff ? Texts.FormatTextID("Tip.ResearchPutOff", putOff.GetName()) : null);
    }

    /// <summary>What the player is after and can't be after for long any more, the most urgent first, and how many quarters are left.</summary>
    public static IEnumerable<(string Name, int Left)> FindEndingSoon() =>
        Bounties.Followed.Where(static wanted => IsSoon(wanted.RemainTime))
            .Select(static wanted => (Name: Texts.FormatTextID("Bounty.Trace", wanted.TargetName), Left: wanted.RemainTime))
            .Concat(Errands.Running.Where(static errand => errand.Tracing && IsSoon(errand.RemainTime))
                .Select(static errand => (Name: ErrandModel.GetTraceTitle(errand), Left: errand.RemainTime ?? 0)))
            .OrderBy(static one => one.Left);

    static bool IsSoon(int? left) => left is > 0 and <= Soon;

    void LookAtDeadlines()
    {
        var soon = FindEndingSoon().ToList();
        Set(TipType.EndsSoon, soon.Count, soon is [var (name, left)] ? Texts.FormatTextID("Tip.OneEndsSoon", name, TimeModel.GetTimeLeft(left)) : null);
    }

    /// <summary>Whoever said on which day he comes is spoken of until he has been there.</summary>
    void LookAtAnnounced()
    {
        var words = Quests.FindAnnounced().Select(static one => one.Words).ToList();
        Set(TipType.Announced, words.Count, words is [var only] ? only : null);
        all[(int)TipType.Announced].CanWait = true;
    }

    void LookAtPoisoned()
    {
        var dying = Poisons.FindDying().ToList();
        var who = all[(int)TipType.DeadlyPoison].ChrIDList;
        who.Clear();
        who.AddRange(dying.Select(static one => one.Member.ID));
        Set(TipType.DeadlyPoison, dying.Count, dying is [var first, ..]
            ? Texts.FormatTextID("Tip.DeadlyPoison", first.Member.Name, PoisonModel.TellTime(first.Quarters))
            : null);
    }

    /// <summary>Writes down whom it concerns, in the list that there is.</summary>
    void LookAtMembers(TipType type, Func<Character, WorkData, bool> concerns)
    {
        var who = all[(int)type].ChrIDList;
        int found = 0;
        foreach (int id in People.GetPlayerChrIDList())
        {
            if (People.GetChrByID(id) is not { Work: { } work } member || !concerns(member, work))
                continue;
            if (found < who.Count)
            {
                hasChanged |= who[found] != id;
                who[found] = id;
            }
            else
                who.Add(id);
            found++;
        }
        who.RemoveRange(found, who.Count - found);
        Set(type, found);
    }

    /// <param name="words">Instead of the usual ones.</param>
    void Set(TipType type, int amount, string? words = null)
    {
        var tip = all[(int)type];
        hasChanged |= (tip.Amount, tip.Words) != (amount, words);
        tip.Amount = amount;
        tip.Words = words;
    }
}
