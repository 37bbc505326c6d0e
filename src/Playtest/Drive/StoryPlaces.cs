namespace Songfeng.Playtest.Drive;

/// <summary>Knows where the party stands when something of a story is told, and puts it there.</summary>
sealed class StoryPlaces
{
    const int Companions = 4;

    readonly Player player;
    readonly (string Map, string Region) home = (Map.CurMapID, Map.CurRegionID);

    /// <summary>Where a script lets a stage of a quest come about, for whoever gets there or by taking him there.</summary>
    readonly Dictionary<(string? Quest, int? Stage), string> begun = [];

    /// <summary>Where somebody has to get for the question of a trigger.</summary>
    readonly Dictionary<string, string> asked = [];

    public StoryPlaces(Player player)
    {
        this.player = player;
        foreach (var trigger in Triggers.GetAllTriggers())
        {
            var calls = trigger.Actions.SelectMany(WithInner).ToList();
            string? place = FindPlace(trigger.Events.Concat(calls.Where(static call => call.FuncType == "Teleport")));
            if (FindPlace(trigger.Events) is { } own)
                asked[trigger.ID] = own;
            foreach (var call in calls.Where(call => place is not null && call.FuncType == "SetQuestStage"))
                begun.TryAdd((call.GetArg(0)?.StringValue, call.GetArg(1)?.IntValue), place!);
        }
    }

    static string? FindPlace(IEnumerable<CustomFunction> calls) =>
        calls.SelectMany(static call => call.ArgList).Select(static arg => arg.StringValue).FirstOrDefault(static key => RegionKey.Find(key) is not null);

    public static IEnumerable<CustomFunction> WithInner(CustomFunction call) =>
        call.ArgList.Select(static arg => arg.FunctionValue).OfType<CustomFunction>().SelectMany(WithInner).Prepend(call);

    /// <summary>Home, if nobody says anything else. What is told in the third year of a festival has the number 3, 31 and so on.</summary>
    public void GoWhere(string? story, int stage)
    {
        if (Festivals.GameData.FestivalInfoMap.Values.FirstOrDefault(festival => festival.Story == story) is { } festival)
            Festivals.UserData.FestivalDataMap[festival.ID] = new() { Before = stage.ToString()[0] - '1' };
        var (map, region) = RegionKey.Split(asked.GetValueOrDefault(story ?? "") ?? Find(Quests.GetQuestInfo(story), stage)) ?? home;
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
    string? Find(QuestInfo? quest, int stage)
    {
        for (int steps = 0; steps < quest?.QuestStageMap.Count && quest.QuestStageMap.TryGetValue(stage, out var told); steps++)
        {
            if (begun.TryGetValue((quest.ID, stage), out string? place))
                return place;
            if (Entities.GetEntityData(told.TriggerEntityID) is { } asker && RegionKey.Of(asker.LocationID, asker.RegionID) is var his
                && RegionKey.Find(his) is not null)
                return his;
            stage = quest.GetStageBefore(stage);
        }
        return null;
    }
}
