namespace Songfeng.Game.Stories;

/// <summary>What there is to want today, and what there was before.</summary>
public sealed class AimUserData
{
    /// <summary>The last day on which it was thought over.</summary>
    public int Day = -1;

    /// <summary>Null on days on which there is nothing.</summary>
    public Aim? Aim;

    /// <summary>Its kind, and what the player reads of it.</summary>
    public string Kind = "", Words = "";

    /// <summary>Which of the lines of its kind that is.</summary>
    public int Line;

    /// <summary>The day on which it came up.</summary>
    public int Since;
    public bool IsReached;

    /// <summary>By kind the day on which the last one went; by kind and what it was about, "Place yaoshi", the day on which it was given up.</summary>
    public Dictionary<string, int> LastDays = [];
}

/// <summary>Each morning there is something to want that can be begun at once. It stands among what the player is after.</summary>
public sealed class AimModel : Model<AimModel, AimUserData>
{
    /// <summary>Whoever hasn't begun with it after so many days at home doesn't want it.</summary>
    const int Patience = 5;

    /// <summary>Nobody saves up for what costs more than this much of what he has.</summary>
    const float Reach = 1.5f;

    /// <summary>For so many days there should be food, and besides money for some. So much costs what somebody eats in a day.</summary>
    const int DaysOfFood = 4, DaysOfMoney = 2, DayOfRice = 15;

    /// <summary>From this day of a season on the clerk of 三分堂 is expected, until he comes on that one.</summary>
    const int ClerkSendsWord = 15, ClerkComes = 25;

    public AimKind? Kind => UserData.Aim is null ? null : Array.Find(Aims.Kinds, kind => kind.Name == UserData.Kind);

    public Aim? Aim => Kind is null ? null : UserData.Aim;

    /// <summary>What the player reads of it until it is reached.</summary>
    public string Words => UserData.Words;

    public bool IsReached => UserData.IsReached;

    /// <summary>The party is out, and this is whom it still has to meet. Asked for everybody on the land again and again.</summary>
    public bool LeadsTo(string entityID) => Map.IsTraveling && UserData is { IsReached: false, Aim: { } aim } && aim.Where == entityID;

    /// <summary>Such a building is wanted and hasn't been begun.</summary>
    public bool AsksFor(BuildingType building) => !IsReached && Aim?.What == $"{building}";

    public override void InitModel() => EventDispatcher.AddListener(Events.Time.UpdateQuarter, Look);

    /// <summary>Null if there is none, or whoever it is about is gone. What has been reached stands there as done until the next morning.</summary>
    public Trace? Tell()
    {
        if (Kind is not { } kind || Aim is not { } aim || FindPlace(aim) is not { } place)
            return null;
        string id = $"aim {UserData.Since}", name = Texts.GetText($"Aim.{kind.Name}");
        return IsReached ? new(id, 1, name, Texts.FormatLine("Aim.Reached", UserData.Since), "", [])
            : new(id, 0, name, Words, "", [place]) { Price = aim.Price };
    }

    static Lead? FindPlace(Aim aim) =>
        RegionKey.Split(aim.Where) is var (map, region) ? new("", map, region)
        : Entities.GetEntityData(aim.Where) is { } who && !who.CheckState(EntityState.Dead) ? Lead.To(who)
        : null;

    void Look()
    {
        if (OwnSchool.IsLastNight || People.GetLeader() is null)
            return;
        bool isChanged = !IsReached && Aim is { } aim && Kind!.IsReached(aim.What);
        UserData.IsReached |= isChanged;
        bool isNewDay = UserData.Day != Time.Today && Time.GameDateTime.Hours >= TimeModel.Dawn;
        if (isNewDay || !IsReached && Aim is not null && Time.GameDateTime.Quarters == 0)
        {
            // Wood that was to become a room is spent, or a rival has left town.
            var left = IsReached || Aim is not { } wanted ? null
                : Kind!.Find().Where(other => other.What == wanted.What).MaxBy(other => other.Words.SequenceEqual(wanted.Words));
            if (left is not null)
                isChanged |= TellAnew(left);
            // For whoever is on his way to it, it stays until the next morning: else the first step into a place could take it away.
            if (isNewDay || left is null && !IsOnTheWay)
            {
                ThinkAgain(left is not null);
                isChanged = true;
            }
        }
        if (isChanged)
            EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    /// <summary>The same can still be begun, but not as it was told: those candles are gone, and there is a cart of china to lead.</summary>
    bool TellAnew(Aim now)
    {
        if (now.Words.SequenceEqual(Aim!.Words) && now.Price == Aim.Price && now.Where == Aim.Where)
            return false;
        UserData.Aim = now;
        Say(now);
        return true;
    }

    /// <summary>What nobody has reached or given up since yesterday is still wanted, and nobody on his way to it turns back.</summary>
    /// <param name="isLeft">It can still be begun.</param>
    void ThinkAgain(bool isLeft)
    {
        UserData.Day = Time.Today;
        int purse = Purse;
        bool isWanted = isLeft && (IsOnTheWay || Time.Today < UserData.Since + Patience);
        if (isWanted && Aim!.Price <= purse)
            return;
        if (Aim is { } last)
        {
            UserData.LastDays[UserData.Kind] = Time.Today;
            if (!IsReached && !isWanted)
                UserData.LastDays[NameOf(UserData.Kind, last)] = Time.Today;
        }
        if (AreGoalsEnough(purse))
        {
            UserData.Aim = null;
            return;
        }
        var next = FindNext(purse);
        // Beside something else that can be begun one saves up, and goes on saving up for the same.
        if (next is null && Trace.All.Any(static other => other is { IsAtHand: true, MissingCoins: <= 0 }))
        {
            if (isWanted && IsInReach(Aim!))
                return;
            next = FindDearer();
        }
        UserData.Aim = null;
        if ((next ?? FindRested(purse) ?? FindDearer()) is var (kind, chosen))
            Want(kind, chosen);
    }

    bool IsOnTheWay => Map.IsTraveling && FindPlace(Aim!) is { } place && place.MapID != Map.GameData.HomeMapID;

    void Want(AimKind kind, Aim aim)
    {
        UserData.Kind = kind.Name;
        UserData.Aim = aim;
        UserData.Line = Texts.TakeTurn(LinesOf(kind.Name));
        Say(aim);
        UserData.Since = Time.Today;
        UserData.IsReached = false;
    }

    void Say(Aim aim) => UserData.Words = Texts.FormatLine(LinesOf(UserData.Kind), UserData.Line, aim.Words);

    static string LinesOf(string kind) => $"Aim.{kind}.Lines";

    /// <summary>It is the turn of the kind that hasn't come up for longest. What nobody has reached isn't named again for a season.</summary>
    (AimKind, Aim)? FindNext(int purse) => Find(Awake.OrderBy(kind => GetLastDay(kind.Name)), purse, Time.Today - TimeModel.DaysPerSeason);

    /// <summary>While all rest, it is that of whichever has nearly done so, and rather another than the last.</summary>
    (AimKind, Aim)? FindRested(int purse) => Find(Aims.Kinds.OrderBy(kind => kind.Name == UserData.Kind).ThenBy(GetNextDay), purse, Time.Today);

    /// <summary>Of a kind it is the turn of what nobody has passed over since that day, or else longest ago.</summary>
    (AimKind, Aim)? Find(IEnumerable<AimKind> kinds, int purse, int since)
    {
        foreach (var kind in kinds)
            if (kind.Find().Where(aim => aim.Price <= purse && GetLastDay(NameOf(kind.Name, aim)) <= since)
                .OrderBy(aim => GetLastDay(NameOf(kind.Name, aim))).FirstOrDefault(aim => kind.CanWin?.Invoke(aim) != false) is { } aim)
                return (kind, aim);
        return null;
    }

    static string NameOf(string kind, Aim aim) => $"{kind} {aim.What}";

    int GetLastDay(string name) => UserData.LastDays.GetValueOrDefault(name, int.MinValue);

    IEnumerable<AimKind> Awake => Aims.Kinds.Where(kind => Time.Today >= GetNextDay(kind));

    int GetNextDay(AimKind kind) => UserData.LastDays.TryGetValue(kind.Name, out int last) ? last + kind.Rest : 0;

    /// <summary>What one can save up for in some days, the cheapest first: beside it stands what to sell for it.</summary>
    (AimKind, Aim)? FindDearer() => (
        from kind in Awake
        where kind.Name != UserData.Kind
        from aim in kind.Find()
        where IsInReach(aim)
        orderby aim.Price
        select ((AimKind, Aim)?)(kind, aim)).FirstOrDefault();

    static bool IsInReach(Aim aim) => aim.Price > Items.Money && aim.Price <= Items.Money * Reach;

    /// <summary>In the first months one goal follows on the other. Whoever can begin with one of them needs nothing else.</summary>
    static bool AreGoalsEnough(int purse) => Quests.IsQuestProcessing(Quests.GameData.StartQuestID)
        && Trace.All.Any(goal => Quests.GetQuestInfo(goal.ID) is not null && goal.IsAtHand && goal.Price <= purse);

    /// <summary>What the school can spend without what the clerk will come for, and the rice that has to be bought.</summary>
    public static int Purse
    {
        get
        {
            int debt = Time.GameDateTime.Days is >= ClerkSendsWord and <= ClerkComes ? Triggers.GetVariableValue("asks").IntValue : 0;
            int days = Math.Max(DaysOfMoney, DaysOfFood - KitchenModel.GetDaysOfFood());
            return Math.Max(0, Items.Money - debt - days * DayOfRice * People.GetPlayerChrIDList().Count);
        }
    }
}
