/*
 * Plays the first days of a school without a screen to watch and estimates how many minutes a
 * newcomer would need to reach each event. Play gives orders every hour and lets Days.LiveUntil
 * pass the time between. The estimate, seconds, grows from four sides: Frame during fights, Minute
 * as the game's time goes by, Ask for each panel and Decide for each choice. Frame prints an event
 * when it first comes, next to the minute in which it should.
 */
namespace Songfeng.Playtest.Drive;

/// <summary>
/// When somebody who has never played meets what the first hour holds. He does what he is told to, goes fast once the first
/// field is sown, and slowly again in town. Whoever looks around on the way takes longer.
/// </summary>
sealed class FirstHour
{
    const int Days = 15, FirstTrip = 3, DaysBetweenTrips = 5, TripHour = 9, WoodForHouse = 40;
    const float FrameSeconds = .1f;

    /// <summary>In seconds: founding a school and its last night; a line that holds the time; a choice.</summary>
    const double Founding = 5 * 60, Line = 2, Choice = 10;

    /// <summary>Nobody should have nothing to decide for longer.</summary>
    const double LongestWait = 2 * 60;

    const string City = "linjiang", Fighter = "linjiang-foreigner";

    /// <summary>What happens, the minute in which it should, and whether it has.</summary>
    static readonly (int Minute, string What, Func<bool> HasCome)[] rows =
    [
        (13, "the first building stands", static () => Buildings.GetFinished(BuildingType.Farm).Count > 0),
        (15, "a yellow dog", static () => HasHappened("yellow-dog")),
        (16, "word of a fighter from abroad", static () => HasHappened("hour-foreigner")),
        (17, "somebody wants to join", static () => OwnSchool.GetEnrollList().Count > 0),
        (19, "the first field is sown", static () => CountSown() > 0),
        (21, "the pedlar", static () => Triggers.CheckCountdownFlag("pedlar")),
        (27, "the town", static () => Map.CurMapID == City),
        (33, "the first loss", static () => HasHappened("hour-first-loss")),
        (35, "a sixth bowl", static () => PeopleCount > 5),
        (39, "a house for wood or stone", static () => Buildings.GetFinished(BuildingType.Forest).Count + Buildings.GetFinished(BuildingType.Mine).Count > 0),
        (41, "food runs short", static () => Triggers.CheckCountdownFlag("hunger-told")),
        (43, "thirty bags of rice", static () => Entities.GetEntityData("camp-messenger") is not null),
        (45, "two cough", static () => HasHappened("hour-two-coughs")),
        (51, "the first harvest", static () => Fields.Any(static field => field.Crop?.Status == CropState.Ripe)),
        (53, "37 books are missing", static () => Entities.GetEntityData("zhifei-guest") is not null),
        (57, "a rope at the old well", static () => Quests.GetStage("old-master") == 2),
    ];

    readonly Player player;
    readonly HashSet<string> seen = [];
    /// <summary>
    /// Both start after the founding, so that it doesn't count as a wait.
    /// </summary>
    double seconds = Founding, decided = Founding;
    bool isFast;

    /// <summary>
    /// The player calls Frame for every frame, so the scene moves on only through it.
    /// </summary>
    FirstHour() => player = new(Frame, static (_, _) => { }, "");
    static int PeopleCount => People.GetPlayerChrIDList().Count;

    static IEnumerable<FieldData> Fields => Buildings.GetFinished(BuildingType.Farm).SelectMany(static farm => Farms.GetFields(farm.ID));

    static string Now => $"day {Time.GameDateTime.Days}, {Time.GameDateTime.Hours}:00";

    public static void Live(int seed)
    {
        var slice = TimeSlice.Length;
        // The slice is without limit during the run and is put back afterwards.
        TimeSlice.Length = TimeSpan.MaxValue;
        Console.WriteLine("minute  should be");
        new FirstHour().Play(seed);
        TimeSlice.Length = slice;
    }

    void Play(int seed)
    {
        // Seeded before the founding, so that its random draws follow from the seed too.
        GameRandom.Seed(seed);
        Given.Found(player);
        Guides.TellNothing();
        EventDispatcher.AddListener(Events.GameUpdate, Minute);
        var trip = new TownTrip(player, Ask);
        int start = Time.TotalQuarters;
        for (int now = start; now < start + Days * TimeModel.QuartersPerDay; now = Time.TotalQuarters)
        {
            // Read anew each turn: what the morning adds to the count is the number of choices
            // made. Orders given on a trip fall outside it, and only the panels met there count,
            // through Ask.
            int before = CountOrders();
            if (now == start)
                Build(BuildingType.Farm, BuildingType.House);
            UsualPlayer.Morning(player.Manner);
            ClearTree();
            Decide(CountOrders() - before);
            var date = Time.GameDateTime;
            // Days 3, 8 and 13 match, at nine o'clock, and only the first trip has a sparring
            // partner.
            if (date.Days % DaysBetweenTrips == FirstTrip && date.Hours == TripHour)
                trip.Make(toSpar: date.Days == FirstTrip ? Fighter : null);
            // Taken after the trip, which may have used up hours. Waiting for a higher hour
            // number, not for a fixed span, brings the next turn to the start of an hour.
            int hour = Time.TotalQuarters / TimeModel.QuartersPerHour;
            // The constant Days hides the class of that name, hence the prefix.
            Drive.Days.LiveUntil(player, () => Time.TotalQuarters / TimeModel.QuartersPerHour > hour, Ask);
        }
        foreach (var (minute, what, _) in rows)
            if (!seen.Contains(what))
                Console.WriteLine($" never  {minute,5}  {what}");
        Console.WriteLine($"{seconds / 60,6:0.0}         {Days} days are over, {PeopleCount} people");
    }

    static void Build(params BuildingType[] types)
    {
        string home = Map.GameData.HomeMapID;
        foreach (var type in types)
            Buildings.AddBuilding(type, home, Buildings.FreeSite!);
    }

    /// <summary>Where nothing else brings wood yet.</summary>
    static void ClearTree()
    {
        // One obstacle at a time, and only while there are fewer than 40 pieces of wood.
        if (HasHappened("hour-fallen-tree")
            && Items.GetInventoryItemAmount("wood") < WoodForHouse
            && Obstacles.GetCurrent() is null
            && Obstacles.GetAllObstacles() is [var tree, ..])
            Obstacles.SetClear(tree.EntityID, true);
    }

    void Frame()
    {
        Scene.Frame(FrameSeconds);
        // Fights are timed by their frames, at a tenth of a second each.
        if (Fight.StartedBattle)
            seconds += FrameSeconds;
        // The text is the key in seen, so no two rows may share one. Once it is there, the
        // condition isn't asked again.
        foreach (var (minute, what, hasCome) in rows)
            if (!seen.Contains(what) && hasCome() && seen.Add(what))
                Console.WriteLine($"{seconds / 60,6:0.0}  {minute,5}  {what,-32} {Now}");
    }

    void Minute()
    {
        const double fast = 5;
        // Stays set after the harvest, when no crop may be left.
        isFast = isFast || CountSown() > 0;
        // A minute of the game costs a fifth as much once he goes fast, but the full time in town.
        seconds += 1 / Time.MinutesInSecond / (isFast && Map.CurMapID != City ? fast : 1);
    }

    void Ask(PanelBase panel)
    {
        seconds += Line;
        // The number of buttons matters only for a quest message; the other three are always a
        // choice. Such a panel costs 2 + 10 seconds. LiveUntil calls this before it answers, so
        // the buttons are still there.
        if (panel is PanelDialog or PanelTrade or PanelMapEnemyMessage || panel is PanelQuestMessage && Finder.Buttons(panel.Node).Length > 1)
            Decide(1);
        if (panel is PanelTrade)
            TownTrip.DealWithPedlar();
    }

    void Decide(int choices)
    {
        // The count can also fall, as when clearing or research ends, and that is no decision.
        if (choices <= 0)
            return;
        // Measured before the choice adds its own time. At 600 seconds, with the last decision at
        // 450, it tells of 2.5 minutes; one choice then sets both to 610.
        if (seconds - decided > LongestWait)
            Console.WriteLine($"{seconds / 60,6:0.0}         nothing to decide for {(seconds - decided) / 60:0.0} minutes, until {Now}");
        decided = seconds += choices * Choice;
    }

    /// <summary>All that he has had built, cleared, sown, made and studied, and whom he has taken in.</summary>
    static int CountOrders() => PeopleCount + Buildings.GetAllBuildingData().Count + CountSown()
        + Buildings.GetAllBuildingData().Sum(static room => Produce.GetProduceData(room.ID).ProductList.Count)
        + (Obstacles.GetCurrent() is null ? 0 : 1) + (Research.CurResearchID is null ? 0 : 1);

    static int CountSown() => Fields.Count(static field => field.Crop is not null);

    /// <summary>
    /// A trigger that is no longer enabled is taken to have fired.
    /// </summary>
    static bool HasHappened(string trigger) => !Triggers.IsTriggerEnabled(trigger);
}
