namespace Songfeng.Playtest.Drive;

/// <summary>How evenly stories, questions and visitors are spread over the days: few should be without, and no hour crowded.</summary>
sealed class PaceDiary
{
    const int MinutesPerHour = 60, MinutesPerDay = 24 * MinutesPerHour;

    /// <summary>Each once, when it came up.</summary>
    readonly List<(int Minute, string What)> told = [];

    readonly int firstDay = Time.TotalMinutes / MinutesPerDay;

    /// <summary>Something waits for the player. What he began himself is nothing that came up.</summary>
    public void Ask(PanelBase panel)
    {
        string? what = panel switch
        {
            PanelDialog when Quests.Dialogs.TryPeek(out var dialog) && !ErrandModel.IsFromErrand(dialog) => dialog.DialogID,
            PanelQuestMessage when Quests.Messages.TryPeek(out var story) => story.ID ?? story.Trigger ?? "",
            PanelPrompt => nameof(PanelPrompt),
            _ => null,
        };
        if (what is not null && !told.Exists(one => one.What == what && Time.TotalMinutes - one.Minute < MinutesPerHour))
            told.Add((Time.TotalMinutes, what));
    }

    public IEnumerable<string> Tell(int days)
    {
        var full = told.Select(one => one.Minute / MinutesPerDay - firstDay).ToHashSet();
        yield return "days without a story, a question or a visitor, season by season: " + string.Join("; ",
            Enumerable.Range(0, days).Where(day => !full.Contains(day)).GroupBy(static day => day / TimeModel.DaysPerSeason)
                .Select(static season => string.Join(' ', season.Select(static day => day % TimeModel.DaysPerSeason + 1))));
        var (most, when) = told.Select(one => (told.Count(other => other.Minute - one.Minute is >= 0 and < MinutesPerHour), one.Minute)).Max();
        yield return $"most of them within an hour: {most}, on day {when / MinutesPerDay - firstDay + 1}";
    }
}
