using Songfeng.Panels;

namespace Songfeng.Desktop.Drive;

/// <summary>
/// When somebody who has never played meets what the first hour holds. He does what he is told to, goes fast once the first
/// field is sown, and slowly again in town. Whoever looks around on the way takes longer.
/// </summary>
sealed class FirstHour
{
    const int Days = 15, QuartersOfDay = 96, QuartersOfHour = 4, FirstTrip = 3, DaysBetweenTrips = 5, TripHour = 9, WoodForHouse = 40;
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
        (17, "somebody wants to join", static () => SchoolModel.Instance.GetEnrollList().Count > 0),
        (19, "the first field is sown", static () => CountSown() > 0),
        (21, "the pedlar", static () => TriggerModel.Instance.CheckCountdownFlag("pedlar")),
        (27, "the town", static () => World.CurMapID == City),
        (33, "the first loss", static () => HasHappened("hour-first-loss")),
        (35, "a sixth bowl", static () => People > 5),
        (39, "a house for wood or stone", static () => Buildings.GetFinished(BuildingType.Forest).Count + Buildings.GetFinished(BuildingType.Stope).Count > 0),
        (41, "food runs short", static () => TriggerModel.Instance.CheckCountdownFlag("hunger-told")),
        (43, "thirty bags of rice", static () => MapEntityModel.Instance.GetEntityData("camp-messenger") is not null),
        (45, "two cough", static () => HasHappened("hour-two-coughs")),
        (51, "the first harvest", static () => Fields.Any(static field => field.Crop?.Status == CropState.Riped)),
        (53, "37 books are missing", static () => MapEntityModel.Instance.GetEntityData("zhifei-guest") is not null),
        (57, "a rope at the old well", static () => QuestModel.Instance.GetStage("old-master") == 2),
    ];

    readonly Player player;
    readonly HashSet<string> seen = [];
    double seconds = Founding, decided = Founding;
    bool isFast;

    FirstHour() => player = new(Frame, static (_, _) => { }, "");

    static BuildingModel Buildings => BuildingModel.Instance;

    static MapModel World => MapModel.Instance;

    static int People => CharacterModel.Instance.GetPlayerChrIDList().Count;

    static IEnumerable<FieldData> Fields => Buildings.GetFinished(BuildingType.Farm).SelectMany(static farm => FarmModel.Instance.GetFields(farm.ID));

    static string Now => $"day {TimeModel.Instance.GameDateTime.Days}, {TimeModel.Instance.GameDateTime.Hours}:00";

    public static void Live(int seed)
    {
        var slice = TimeSlice.Length;
        TimeSlice.Length = TimeSpan.MaxValue;
        Console.WriteLine("minute  should be");
        new FirstHour().Play(seed);
        TimeSlice.Length = slice;
    }

    void Play(int seed)
    {
        GameRandom.Seed(seed);
        Given.Found(player);
        GuideModel.Instance.TellNothing();
        EventDispatcher.AddListener(Events.GameUpdate, Minute);
        var trip = new TownTrip(player, Ask);
        int start = TimeModel.Instance.TotalQuarters;
        for (int now = start; now < start + Days * QuartersOfDay; now = TimeModel.Instance.TotalQuarters)
        {
            int before = CountOrders();
            if (now == start)
                Build(BuildingType.Farm, BuildingType.House);
            UsualPlayer.Morning(player.Manner);
            ClearTree();
            Decide(CountOrders() - before);
            var date = TimeModel.Instance.GameDateTime;
            if (date.Days % DaysBetweenTrips == FirstTrip && date.Hours == TripHour)
                trip.Make(toSpar: date.Days == FirstTrip ? Fighter : null);
            int hour = TimeModel.Instance.TotalQuarters / QuartersOfHour;
            Drive.Days.LiveUntil(player, () => TimeModel.Instance.TotalQuarters / QuartersOfHour > hour, Ask);
        }
        foreach (var (minute, what, _) in rows)
            if (!seen.Contains(what))
                Console.WriteLine($" never  {minute,5}  {what}");
        Console.WriteLine($"{seconds / 60,6:0.0}         {Days} days are over, {People} people");
    }

    static void Build(params BuildingType[] types)
    {
        string home = World.GameData.HomeMapID;
        foreach (var type in types)
            Buildings.AddBuilding(type, home, World.GetRegions(home).First(site => Buildings.IsFree(home, site.ID)).ID);
    }

    /// <summary>Where nothing else brings wood yet.</summary>
    static void ClearTree()
    {
        var obstacles = ObstacleModel.Instance;
        if (HasHappened("hour-fallen-tree") && ItemModel.Instance.GetInventoryItemAmount("wood") < WoodForHouse && obstacles.GetCurrent() is null && obstacles.GetAllObstacles() is [var tree, ..])
            obstacles.SetClear(tree.EntityID, true);
    }

    void Frame()
    {
        Scene.Frame(FrameSeconds);
        if (BattleManager.Instance.StartedBattle)
            seconds += FrameSeconds;
        foreach (var (minute, what, hasCome) in rows)
            if (!seen.Contains(what) && hasCome() && seen.Add(what))
                Console.WriteLine($"{seconds / 60,6:0.0}  {minute,5}  {what,-32} {Now}");
    }

    void Minute()
    {
        const double minutesInSecond = 4, fast = 5;
        isFast = isFast || CountSown() > 0;
        seconds += 1 / minutesInSecond / (isFast && World.CurMapID != City ? fast : 1);
    }

    void Ask(PanelBase panel)
    {
        seconds += Line;
        if (panel.panelEnum is PanelEnum.Dialog or PanelEnum.Trade or PanelEnum.MapEnemyMessage || panel.panelEnum == PanelEnum.QuestMessage && Finder.Buttons(panel.Node).Length > 1)
            Decide(1);
        if (panel.panelEnum == PanelEnum.Trade)
            TownTrip.SellToPedlar();
    }

    void Decide(int choices)
    {
        if (choices <= 0)
            return;
        if (seconds - decided > LongestWait)
            Console.WriteLine($"{seconds / 60,6:0.0}         nothing to decide for {(seconds - decided) / 60:0.0} minutes, until {Now}");
        decided = seconds += choices * Choice;
    }

    /// <summary>All that he has had built, cleared, sown, made and studied, and whom he has taken in.</summary>
    static int CountOrders() => People + Buildings.GetAllBuildingData().Count + CountSown()
        + Buildings.GetAllBuildingData().Sum(static room => ProduceModel.Instance.GetProduceData(room.ID).ProductList.Count)
        + (ObstacleModel.Instance.GetCurrent() is null ? 0 : 1) + (TechnologyModel.Instance.CurResearchID is null ? 0 : 1);

    static int CountSown() => Fields.Count(static field => field.Crop is not null);

    static bool HasHappened(string trigger) => !TriggerModel.Instance.IsTriggerEnabled(trigger);
}
