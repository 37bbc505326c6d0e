namespace Songfeng.Playtest.Drive;

/// <summary>Knows where the party stands when something of a story is told, and puts it there.</summary>
sealed class StoryPlaces
{
    const int Companions = 4;

    /// <summary>In the number of a date, the hour and its quarter stand behind that of the day.</summary>
    const int HoursInDate = 1000;

    /// <summary>What scripts call the day that it is.</summary>
    const string Today = "today";

    static readonly string[] clocks = ["NowTimeSeason", "NowTimeHours", "CheckWeather"];

    /// <summary>By day, at night, at dawn and before it, if need be at any other; it is a minute before.</summary>
    static readonly int[] hours = [10, 21, 7, 4, .. Enumerable.Range(1, 24)];

    /// <summary>Hours of a festival in which people still come.</summary>
    const int UntilAllAreThere = 3;

    readonly Player player;
    readonly (string Map, string Region) home = (Map.CurMapID, Map.CurRegionID);
    readonly Season season = Time.Season;

    /// <summary>Where a script lets a stage of a quest come about, for whoever gets there or by taking him there.</summary>
    readonly Dictionary<(string? Quest, int? Stage), string> begun = [];

    /// <summary>Where somebody has to get for the question of a trigger.</summary>
    readonly Dictionary<string, string> asked = [];

    /// <summary>What lets a stage of a quest come about, wherever that is.</summary>
    readonly Dictionary<(string? Quest, int? Stage), Trigger> beginnings = [];

    /// <summary>What asks a question.</summary>
    readonly Dictionary<string, Trigger> questions = [];

    public StoryPlaces(Player player)
    {
        this.player = player;
        foreach (var trigger in Triggers.GetAllTriggers())
        {
            var calls = trigger.Actions.SelectMany(WithInner).ToList();
            string? place = FindPlace(trigger.Events.Concat(calls.Where(static call => call.FuncType == "Teleport")));
            if (FindPlace(trigger.Events) is { } own)
                asked[trigger.ID] = own;
            foreach (var action in trigger.Actions) // some ask something else in each of their places
                if (FindPlace(WithInner(action).Where(static call => call.FuncType == "CheckMapRegion")) is { } asks)
                    foreach (var call in WithInner(action).Where(static call => call.FuncType == "ExecuteTrigger"))
                        asked.TryAdd(call.GetArg(0)?.StringValue ?? "", asks);
            foreach (var call in calls.Where(static call => call.FuncType is "CreateDialog" or "CreateDialogWithChrID"))
                questions.TryAdd(call.GetArg(0)?.StringValue ?? "", trigger);
            foreach (var call in calls.Where(static call => call.FuncType == "SetQuestStage"))
            {
                var stage = (call.GetArg(0)?.StringValue, call.GetArg(1)?.IntValue);
                beginnings.TryAdd(stage, trigger);
                if (place is not null)
                    begun.TryAdd(stage, place);
            }
        }
    }

    static string? FindPlace(IEnumerable<CustomFunction> calls) =>
        calls.SelectMany(static call => call.ArgList).Select(static arg => arg.StringValue).FirstOrDefault(static key => RegionKey.Find(key) is not null);

    public static IEnumerable<CustomFunction> WithInner(CustomFunction call) =>
        call.ArgList.Select(static arg => arg.FunctionValue).OfType<CustomFunction>().SelectMany(WithInner).Prepend(call);

    static FestivalInfo? FindFestival(string? story) => Festivals.GameData.FestivalInfoMap.Values.FirstOrDefault(festival => festival.Story == story);

    /// <summary>Home, if nobody says anything else. What is told in the third year of a festival has the number 3, 31 and so on.</summary>
    public void GoWhere(string? story, int stage)
    {
        var festival = FindFestival(story);
        if (festival is not null)
            Festivals.UserData.FestivalDataMap[festival.ID] = new() { Before = stage.ToString()[0] - '1' };
        var (map, region) = festival is not null ? (festival.MapID, festival.RegionID)
            : RegionKey.Split(asked.GetValueOrDefault(story ?? "") ?? Find(Quests.GetQuestInfo(story), stage)) ?? home;
        if (Map.IsPlayerPosition(map, region))
            return;
        GameTempValue.ForbidTriggerMoveEvent = true;
        Map.MoveTo(map, region);
        player.Until(() => Map.IsPlayerPosition(map, region) && !Map.IsOnItsWay ? null : $"The party doesn't get to {map} {region}.");
        if (Map.IsTraveling && Map.DispatchedChrIDList.Count == 1)
            Map.DispatchedChrIDList.AddRange(People.GetPlayerChrIDList().Where(static id => id != People.LeaderChrID).Take(Companions));
        GameTempValue.Reset();
    }

    /// <summary>With whoever begins it, or in the place of a script; an answer is heard where it was asked for.</summary>
    string? Find(QuestInfo? quest, int stage) => FindBefore(quest, stage, (one, told) =>
        begun.TryGetValue((quest!.ID, one), out string? place) ? place
        : Entities.GetEntityData(told.TriggerEntityID) is { } asker && RegionKey.Of(asker.LocationID, asker.RegionID) is var his
            && RegionKey.Find(his) is not null ? his : null);

    /// <summary>Of this stage, or of the nearest one that has led to it.</summary>
    static T? FindBefore<T>(QuestInfo? quest, int stage, Func<int, QuestStage, T?> find) where T : class
    {
        for (int steps = 0; steps < quest?.QuestStageMap.Count && quest.QuestStageMap.TryGetValue(stage, out var told); steps++)
        {
            if (find(stage, told) is { } found)
                return found;
            stage = quest.GetStageBefore(stage);
        }
        return null;
    }

    /// <summary>
    /// On the day, in the weather and at the hour that its author has waited for; else by day, as the year was before. What follows a
    /// quest comes when that does.
    /// </summary>
    public void GoWhen(string? story, int stage)
    {
        if (FindFestival(story) is { } festival)
        {
            Comes(((Season)(festival.StartTime.Months - 1), festival.StartTime.Days, festival.FirstHour + UntilAllAreThere, Weather.Sunny), []);
            return;
        }
        var told = Triggers.GetTrigger(story);
        if (told?.Events.Find(static one => one.FuncType == "QuestEvent") is { } follows)
            (story, stage) = (follows.GetArg(0)?.StringValue, follows.GetArg(1)?.IntValue ?? 0);
        var beginning = FindWaiting(told)
            ?? FindBefore(Quests.GetQuestInfo(story), stage, (one, _) => FindWaiting(beginnings.GetValueOrDefault((story, one))))
            ?? beginnings.Where(one => one.Key.Quest == story).Select(one => FindWaiting(one.Value)).FirstOrDefault(static one => one is not null);
        var asked = beginning?.Conditions.Where(AsksForTime).ToList() ?? [];
        int date = beginning?.Events.Find(IsDate)?.GetArg(1)?.IntValue
            ?? beginning?.Conditions.Find(IsDay)?.GetArg(2)?.IntValue * HoursInDate ?? 0;
        var lines = Quests.GetQuestInfo(story)?.QuestStageMap.Values.SelectMany(static one => one.MessageList).Select(static line => line.Seen) ?? [];
        var usual = lines.Append(told?.Seen).Any(IsInSnow) ? Season.Winter : season;
        int inSeason = date / (100 * HoursInDate) % 10, onDay = date / HoursInDate % 100, atHour = date % HoursInDate / 10;
        bool asksForSeason = asked.Exists(static one => WithInner(one).Any(static call => call.FuncType == clocks[0]));
        var moments =
            from season in inSeason > 0 ? [(Season)(inSeason - 1)] : asksForSeason ? Enum.GetValues<Season>().Reverse() : [usual]
            from day in onDay > 0 ? [onDay] : (int[])[1, TimeModel.DaysPerSeason]
            from hour in atHour > 0 ? [atHour + 1, .. hours] : hours
            from weather in (Weather[])[Weather.Sunny, Weather.Rainy, Weather.Snow, Weather.Windy]
            select (weather == Weather.Snow ? Season.Winter : season, day, hour, weather);
        if (!moments.Any(moment => Comes(moment, asked)))
            Comes((usual, 1, hours[0], Weather.Sunny), []);
        foreach (var call in beginning?.Actions.Where(static call => call.FuncType == "SetWeather") ?? [])
            call.Execute(null);
    }

    static bool IsInSnow(string? seen) => seen?.Split(", ").Contains("snow") == true;

    /// <summary>Null if it comes at any time. For an answer its question has waited.</summary>
    Trigger? FindWaiting(Trigger? trigger) =>
        trigger?.Events.Exists(IsDate) == true || trigger?.Conditions.Exists(static one => IsDay(one) || AsksForTime(one)) == true ? trigger
        : trigger?.Events.Find(static one => one.FuncType == "DialogClickEvent")?.GetArg(0)?.StringValue is { } question
            ? FindWaiting(questions.GetValueOrDefault(question)) : null;

    static bool IsDate(CustomFunction waits) => waits.FuncType == "TimeEvent";

    static bool IsDay(CustomFunction asks) => asks.GetArg(0) is { ValueType: FunctionValueType.Variable, StringValue: Today };

    static bool AsksForTime(CustomFunction asks) => WithInner(asks).Any(static call => clocks.Contains(call.FuncType));

    static bool Comes((Season Season, int Day, int Hour, Weather Weather) moment, List<CustomFunction> asked)
    {
        Given.SetDate(moment.Season, moment.Hour, moment.Weather, year: 2, moment.Day);
        return asked.TrueForAll(static one => one.Execute(null).BoolValue);
    }
}
