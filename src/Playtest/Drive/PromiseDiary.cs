namespace Songfeng.Playtest.Drive;

/// <summary>How long research and building take, beside what the player reads of it each morning.</summary>
sealed class PromiseDiary
{
    readonly record struct Promise(string Of, Func<bool> IsKept, int Since, int Days);

    readonly List<Promise> open = [];
    readonly List<(string Of, int Days, float Took)> kept = [];

    public PromiseDiary() => EventDispatcher.AddListener(Events.Time.UpdateQuarter, () =>
    {
        foreach (var promise in open.Where(static promise => promise.IsKept()).ToArray())
        {
            open.Remove(promise);
            kept.Add((promise.Of, promise.Days, (Time.TotalMinutes - promise.Since) / (float)TimeModel.MinutesPerDay));
        }
    });

    public void EndOfDay()
    {
        if (Research.CurResearchID is { } id && Research.GetDays(Research.ResearchInfos[id]) is { } days)
            open.Add(new("research", () => Research.IsCompleted(id), Time.TotalMinutes, days));
        foreach (var site in Buildings.GetAllBuildingData().Where(static building => !building.IsFinished))
            if (Buildings.GetDaysToBuild(site.Info, site) is { } toBuild)
                open.Add(new("building", () => site.IsFinished, Time.TotalMinutes, toBuild));
    }

    public IEnumerable<string> Tell()
    {
        foreach (var alike in kept.GroupBy(static promise => promise.Of))
        {
            int later = alike.Count(static one => one.Took > one.Days + 1), twice = alike.Count(static one => one.Took > 2 * one.Days);
            int sooner = alike.Count(static one => one.Took < one.Days - 1);
            yield return $"{alike.Key} foretold on {alike.Count()} mornings: over a day longer {later}, over twice as long {twice}, over a day less {sooner}";
        }
    }
}
