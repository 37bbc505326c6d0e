namespace Songfeng.Playtest.Drive;

/// <summary>When each quest began and ended, and which errands came up.</summary>
sealed class QuestDiary
{
    const int InARow = 20, PerLine = 4;

    readonly Dictionary<string, (string Began, string? Ended)> days = [];
    readonly Dictionary<int, string> errands = [];
    readonly HashSet<int> begun = [];

    /// <summary>Those that weren't over when the first day began.</summary>
    readonly string[] rest = [.. Quests.QuestInfos.Keys.Where(static id => Quests.GetQuestData(id) is not { IsOver: true })];

    public QuestDiary() => EventDispatcher.AddListener(Events.TraceLog.UpdateAllTrace, Look);

    /// <summary>What another quest goes on with is over, too.</summary>
    void Look()
    {
        foreach (string id in rest)
        {
            var quest = Quests.GetQuestData(id);
            bool isKnown = days.TryGetValue(id, out var told);
            if (isKnown ? told.Ended is null && quest is null or { IsOver: true } : quest is not null)
                days[id] = (told.Began ?? Today, quest is null or { IsOver: true } ? $"{Today} {quest?.Stage}" : null);
        }
        foreach (var errand in Errands.Running.Where(static errand => errand.FinishedStage.Count > 0))
            begun.Add(errand.ID);
    }

    public void EndOfDay()
    {
        foreach (var errand in Errands.Running)
            errands[errand.ID] = errand.InfoID;
    }

    /// <summary>Year, season and day, and with which stage it ended; then what errands there were.</summary>
    public IEnumerable<string> Tell()
    {
        yield return "quests, each with its days as year.season.day, and the stage with which it ended";
        foreach (var line in days.Chunk(PerLine))
            yield return string.Join("; ", line.Select(static quest =>
                $"{quest.Key} {quest.Value.Began}-{quest.Value.Ended ?? $"open at {Quests.GetQuestData(quest.Key)?.Stage}"}"));
        var years = days.Values.GroupBy(static quest => int.Parse(quest.Began.Split('.')[0])).OrderBy(static year => year.Key);
        yield return $"begun in each year: {string.Join(", ", years.Select(static year => $"{year.Key}: {year.Count()}"))}";
        yield return $"never came: {string.Join(", ", rest.Where(id => !days.ContainsKey(id) && !Festivals.IsStory(id)))}";
        string[] kinds = [.. errands.OrderBy(static errand => errand.Key).Select(static errand => errand.Value)];
        int fewest = Enumerable.Range(0, Math.Max(0, kinds.Length - InARow + 1))
            .Select(first => kinds.Skip(first).Take(InARow).Distinct().Count())
            .DefaultIfEmpty(kinds.Distinct().Count()).Min();
        yield return $"errands: {kinds.Length}, of which {begun.Count} went on; at least {fewest} kinds among {InARow} in a row";
    }

    static string Today => $"{Time.GameDateTime.Years}.{Time.GameDateTime.Months}.{Time.GameDateTime.Days:00}";
}
