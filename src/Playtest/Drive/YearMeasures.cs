namespace Songfeng.Playtest.Drive;

/// <summary>What a year was like: whether people had work, food and company, and the player something to do.</summary>
sealed class YearMeasures
{
    const int DaysPerLine = 10, MinutesPerHour = 60;

    static readonly RecordType[] quiet = [RecordType.System, RecordType.Weather];

    readonly Dictionary<(int Day, int ChrID), int> hunger = [];
    readonly HashSet<int> eventful = [];
    readonly List<int> questions = [], gone = [];
    readonly List<string> coins = [], food = [];
    readonly HashSet<string> quietTitles;
    readonly QuestDiary quests = new();
    readonly CoupleDiary couples = new();
    readonly LandDiary land = new();
    readonly TalentDiary talents = new();
    readonly PowersDiary powers = new();
    readonly SchoolDiary school = new();
    readonly AnswerDiary answers = new();
    readonly ChronicleDiary chronicle = new();
    readonly WordsDiary words = new();
    readonly PaceDiary pace = new();
    readonly IncomeDiary income = new();
    readonly PromiseDiary promises = new();
    readonly List<int> still = [], fights = [];
    int idle, finished, memberDays, won, foreseen, day, purse, renown;

    /// <summary>The next fight should be won.</summary>
    bool isLikely;

    public YearMeasures()
    {
        Console.WriteLine("day  people  coins  meals  flour  wood  stone  prestige  hungry days");
        quietTitles = [.. quiet.Select(static type => Records.GetTitle(type))];
        EventDispatcher.AddListener(Events.GameUpdate, Minute);
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, title, text) =>
        {
            if (!quietTitles.Contains(title))
                chronicle.Tell(day, text);
            words.Tell(text);
        });
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, text) =>
        {
            chronicle.Tell(day, text);
            words.Tell(text);
        });
        EventDispatcher.AddListener(Events.Character.RemovePlayerChr, gone.Add);
        EventDispatcher.AddListener(Events.Main.UpdateResource, resource =>
        {
            if (resource == (int)ResourceType.Money)
                CountMoney();
        });
        EventDispatcher.AddListener(Events.School.UpdatePrestige, () =>
        {
            IncomeDiary.CountRenown(OwnSchool.GetPrestige() - renown);
            renown = OwnSchool.GetPrestige();
        });
        (purse, renown) = (Items.Money, OwnSchool.GetPrestige());
    }

    /// <summary>Something comes up and waits for the player. That people talk is none of it, for they do so every day.</summary>
    public void Ask(PanelBase panel)
    {
        if (panel is PanelAutoSave)
            return;
        eventful.Add(day);
        pace.Ask(panel);
        if (panel is PanelDialog)
        {
            if (Quests.Dialogs.TryPeek(out var dialog))
                words.Ask(dialog);
            if (dialog is null || !ErrandModel.IsFromErrand(dialog))
            {
                questions.Add(Time.TotalMinutes);
                answers.Ask();
            }
        }
        else if (panel is PanelQuestMessage && Finder.Buttons(panel.Node).Length > 1)
            answers.Ask();
        else if (panel is PanelInvade)
        {
            powers.Attack(day);
            school.Attack();
        }
        else if (panel is PanelBattleOver)
        {
            school.End(Fight.Result);
            fights.Add(day + 1);
            won += Fight.Result == BattleResult.PlayerWin ? 1 : 0;
            foreseen += isLikely ? 1 : 0;
        }
        else if (panel is PanelMapEnemyMessage && Map.Battle is { } battle)
        {
            if (battle is { Type: BattleType.Kill, PlayerProvoke: false, BattleID: "" })
                school.Meet(battle);
            isLikely = BattleManager.PredictBattle([.. battle.Players], [.. battle.Enemies.Select(static id => Entities.GetEntityData(id)!.TargetID)]);
        }
    }

    /// <summary>Every ten days there is a line about how the school fares, later every season.</summary>
    public void EndOfDay()
    {
        day++;
        int done = CountFinished();
        if (done == finished && Research.CurResearchID is null && Obstacles.GetCurrent() is null
            && Buildings.GetAllBuildingData().All(static one => one.IsFinished))
            still.Add(day);
        finished = done;
        promises.EndOfDay();
        quests.EndOfDay();
        couples.EndOfDay();
        land.EndOfDay();
        powers.EndOfDay(day);
        school.EndOfDay();
        if (day % PlayedYear.Days == 0)
        {
            school.EndOfYear();
            talents.EndOfYear();
            answers.EndOfYear();
            chronicle.EndOfYear();
            words.EndOfYear();
            income.EndOfYear();
        }
        if (day % (day <= PlayedYear.Days ? DaysPerLine : TimeModel.DaysPerSeason) == 0)
            Console.WriteLine($"{day,3}  {People.Members.Count(),6}  {Items.Money,5}  {CountMeals(),5}  {Stored("flour"),5}  "
                + $"{Stored("wood"),4}  {Stored("stone"),5}  {OwnSchool.GetPrestige(),8}  {CountHungry(day - DaysPerLine),11}");
        memberDays += People.Members.Count() - 1;
        if (day % TimeModel.DaysPerSeason != 0)
            return;
        coins.Add($"{Items.Money}");
        food.Add($"{KitchenModel.GetDaysOfFood()}");
    }

    public IEnumerable<string> Diaries() =>
    [
        .. pace.Tell(day), .. income.Tell(), .. promises.Tell(), .. school.Tell(), .. talents.Tell(), .. answers.Tell(), .. words.Tell(), .. powers.Tell(),
        .. couples.Tell(), .. land.Tell(), .. quests.Tell(),
    ];

    public IEnumerable<(string What, string Is, string Good)> Results()
    {
        // Who comes along with another question doesn't stop the player again.
        var gaps = questions.Zip(questions.Skip(1), static (one, next) => next - one).Where(static gap => gap > MinutesPerHour).ToList();
        yield return ("idle hours a member and day", $"{(float)idle / MinutesPerHour / memberDays:0.00}", "0-0.5");
        yield return ("days without an event each year; in a row", string.Join(", ", Enumerable.Range(0, day).Chunk(PlayedYear.Days).Select(CountUneventful)),
            "20-35; 2");
        yield return ("nothing built or found out, by day 30, 60, 120", string.Join(", ", ((int[])[30, 60, 120]).Select(end => still.Count(one => one <= end))),
            "0-3, 0-10, -");
        yield return ("the same each year", CountEachYear(still), "under 30");
        yield return ("hungry days each year", string.Join(", ", Enumerable.Range(0, (day + PlayedYear.Days - 1) / PlayedYear.Days)
            .Select(year => CountHungry(year * PlayedYear.Days) - CountHungry((year + 1) * PlayedYear.Days))), "0-10");
        yield return ("days of food at the end of each season", string.Join(", ", food), "-, -, 3-15, 5-15");
        yield return ("coins at the end of each season", string.Join(", ", coins), "50-800, 300-1400, 350-2200, 350-1500");
        yield return ("coins earned each year", string.Join(", ", income.Earned), "-");
        yield return ("people; buildings beside houses",
            $"{People.Members.Count()}; {Buildings.GetAllBuildingData().Count(static one => one.IsFinished && one.InfoID != BuildingType.House)}",
            "10-13; 12-17");
        yield return ("fights; won; foreseen",
            fights.Count == 0 ? "-" : $"{fights.Count}; {100 * won / fights.Count} %; {100 * foreseen / fights.Count} %", "25-60; 65-85 %; within 15 of it");
        yield return ("fights each year", CountEachYear(fights), "25-60");
        int dead = gone.Count(static id => People.GetChrByID(id) is null);
        yield return ("dead members; others who left", $"{dead}; {gone.Count - dead}", "0-1; 0");
        yield return ("questions a day; shortest gap in hours",
            gaps.Count == 0 ? "-" : $"{(float)questions.Count / day:0.00}; {gaps.Min() / MinutesPerHour}", "0.3-0.7; 18");
        yield return ("lines told again within 60 days", chronicle.Result, "under 5 % each year");
    }

    string CountEachYear(List<int> days) => string.Join(", ", Enumerable.Range(0, (day + PlayedYear.Days - 1) / PlayedYear.Days)
        .Select(year => days.Count(one => (one - 1) / PlayedYear.Days == year)));

    string CountUneventful(int[] days)
    {
        int longest = 0, run = 0;
        foreach (int one in days)
            longest = Math.Max(longest, run = eventful.Contains(one) ? 0 : run + 1);
        return $"{days.Count(one => !eventful.Contains(one))}; {longest}";
    }

    void CountMoney()
    {
        if (Items.Money != purse)
            IncomeDiary.Count(Items.Money - purse);
        purse = Items.Money;
    }

    static int CountFinished() =>
        Buildings.GetAllBuildingData().Count(static one => one.IsFinished) + Research.ResearchInfos.Keys.Count(Research.IsCompleted)
        - Obstacles.GetAllObstacles().Count;

    static int CountMeals() => Items.GetInventoryList(ItemType.CookedFood).Sum(static id => Items.GetItemDataByID(id)?.Amount ?? 0);

    static int Stored(string thing) => Items.GetInventoryItemAmount(thing);

    /// <summary>Days of a member on which he was hungry for an hour, from this day on.</summary>
    int CountHungry(int since) => hunger.Count(spell => spell.Key.Day >= since && spell.Value >= MinutesPerHour);

    void Minute()
    {
        answers.Look();
        int starving = People.GetConstantValue(PlayerConstantProperty.HungerUseUpThreshold);
        foreach (var member in People.Members)
        {
            // Everybody wakes up hungry; what counts is whether there is a breakfast.
            if (member.Work?.Dispatch != DispatchType.Sleeping && member.GetCurrentValue(CharacterPropertyType.Hunger) < starving)
                hunger[(day, member.ID)] = hunger.GetValueOrDefault((day, member.ID)) + 1;
            if (member is { IsLeader: false, Work: { Dispatch: DispatchType.None, OffWork: false } })
                idle++;
        }
    }
}
