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

    /// <summary>The day on which it came up.</summary>
    public int Since;
    public bool IsReached;

    /// <summary>By kind, and by kind and what it was about, "Place yaoshi", the day on which the last one went.</summary>
    public Dictionary<string, int> LastDays = [];
}

/// <summary>Each morning there is something to want that can be begun at once. It stands among what the player is after.</summary>
public sealed class AimModel : Model<AimModel, AimUserData>
{
    /// <summary>Whoever hasn't begun with it after so many days doesn't want it.</summary>
    const int Patience = 6;

    /// <summary>For so many days there should be food, and besides money for some. So much costs what somebody eats in a day.</summary>
    const int DaysOfFood = 4, DaysOfMoney = 2, DayOfRice = 15;

    /// <summary>From this day of a season on the clerk of 三分堂 is expected, until he comes on that one.</summary>
    const int ClerkSendsWord = 15, ClerkComes = 25;

    public AimKind? Kind => UserData.Aim is null ? null : Array.Find(Aims.Kinds, kind => kind.Name == UserData.Kind);

    public Aim? Aim => Kind is null ? null : UserData.Aim;

    public bool IsReached => UserData.IsReached;

    public override void InitModel() => EventDispatcher.AddListener(Events.Time.UpdateQuarter, Look);

    /// <summary>Null if there is none, or whoever it is about is gone. What has been reached stands there as done until the next morning.</summary>
    public Trace? Tell()
    {
        if (Kind is not { } kind || Aim is not { } aim || FindPlace(aim) is not { } place)
            return null;
        string id = $"aim {UserData.Since}", name = Texts.GetText($"Aim.{kind.Name}");
        return IsReached ? new(id, 1, name, Texts.FormatLine("Aim.Reached", UserData.Since), "", [])
            : new(id, 0, name, UserData.Words, "", [place]) { Price = aim.Price };
    }

    static (string Name, string MapID, string RegionID)? FindPlace(Aim aim) =>
        RegionKey.Split(aim.Where) is var (map, region) ? ("", map, region)
        : Entities.GetEntityData(aim.Where) is { } who && !who.CheckState(EntityState.Dead) ? (who.GetName(), who.LocationID, who.RegionID)
        : null;

    void Look()
    {
        if (OwnSchool.IsLastNight || People.GetLeader() is null)
            return;
        bool isReached = !IsReached && Aim is { } aim && Kind!.IsReached(aim.What);
        UserData.IsReached |= isReached;
        bool isNewDay = UserData.Day != Time.Today && Time.GameDateTime.Hours >= TimeModel.Dawn;
        // Wood that was to become a room is spent, or a rival has left town.
        bool isGone = !isNewDay && !IsReached && Time.GameDateTime.Quarters == 0 && Aim is { } wanted
            && !Kind!.Find().Any(other => other.What == wanted.What);
        if (isNewDay || isGone)
            ThinkAgain();
        if (isReached || isNewDay || isGone)
            EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    /// <summary>What nobody has reached or given up since yesterday is still wanted.</summary>
    void ThinkAgain()
    {
        UserData.Day = Time.Today;
        int purse = Purse;
        bool isLeft = !IsReached && Time.Today < UserData.Since + Patience && Kind?.Find().Any(aim => aim.What == UserData.Aim!.What) == true;
        if (isLeft && UserData.Aim!.Price <= purse)
            return;
        if (Aim is { } last)
            UserData.LastDays[UserData.Kind] = UserData.LastDays[NameOf(UserData.Kind, last)] = Time.Today;
        bool isNeeded = !AreGoalsEnough(purse);
        var next = isNeeded ? FindNext(Aims.Kinds.Where(kind => !IsResting(kind)), purse) : null;
        // As long as there is nothing else, one goes on saving up for the same.
        if (next is null && isNeeded && isLeft && UserData.Aim!.Price > Items.Money)
            return;
        UserData.Aim = null;
        if (isNeeded && (next ?? FindDearer() ?? FindNext(Aims.Kinds, purse)) is var (kind, chosen))
            Want(kind, chosen);
    }

    void Want(AimKind kind, Aim aim)
    {
        UserData.Kind = kind.Name;
        UserData.Aim = aim;
        UserData.Words = Texts.FormatNextLine($"Aim.{kind.Name}.Lines", aim.Words);
        UserData.Since = Time.Today;
        UserData.IsReached = false;
    }

    /// <summary>It is the turn of the kind that hasn't come up for longest, and in it of what hasn't.</summary>
    (AimKind, Aim)? FindNext(IEnumerable<AimKind> kinds, int purse)
    {
        foreach (var kind in kinds.OrderBy(kind => GetLastDay(kind.Name)))
            if (kind.Find().Where(aim => aim.Price <= purse).MinBy(aim => GetLastDay(NameOf(kind.Name, aim))) is { } aim)
                return (kind, aim);
        return null;
    }

    static string NameOf(string kind, Aim aim) => $"{kind} {aim.What}";

    int GetLastDay(string name) => UserData.LastDays.GetValueOrDefault(name);

    bool IsResting(AimKind kind) => UserData.LastDays.TryGetValue(kind.Name, out int last) && Time.Today < last + kind.Rest;

    /// <summary>What one can only save up for, the cheapest first: beside it stands what to sell for it.</summary>
    static (AimKind, Aim)? FindDearer() => (
        from kind in Aims.Kinds
        from aim in kind.Find()
        where aim.Price > Items.Money
        orderby aim.Price
        select ((AimKind, Aim)?)(kind, aim)).FirstOrDefault();

    /// <summary>In the first months one goal follows on the other. Whoever can begin with one of them needs nothing else.</summary>
    static bool AreGoalsEnough(int purse) => Quests.IsQuestProcessing(Quests.GameData.StartQuestID)
        && Trace.All.Any(goal => Quests.GetQuestInfo(goal.ID) is not null && goal.IsAtHand && goal.Price <= purse);

    /// <summary>Without what the clerk will come for, and the rice that has to be bought.</summary>
    static int Purse
    {
        get
        {
            int debt = Time.GameDateTime.Days is >= ClerkSendsWord and <= ClerkComes ? Triggers.GetVariableValue("asks").IntValue : 0;
            int days = Math.Max(DaysOfMoney, DaysOfFood - KitchenModel.GetDaysOfFood());
            return Math.Max(0, Items.Money - debt - days * DayOfRice * People.GetPlayerChrIDList().Count);
        }
    }
}
