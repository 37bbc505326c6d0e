using Songfeng.Playtest.Commands;

namespace Songfeng.Playtest.Drive;

/// <summary>
/// Writes down what the player reads, line by line, each with its moment: the date as year.season.day, the hour, the weather, the
/// place, and how many are in the school and with the leader. Whoever reads it sees what isn't true when it is told.
/// </summary>
sealed class LineDiary
{
    string before = "";

    public LineDiary()
    {
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, title, text) => Write(title + text));
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, text) => Write(text));
        EventDispatcher.AddListener(Events.Battle.AddRecord, paragraph =>
        {
            foreach (string line in paragraph.Split('\n'))
                Write(line);
        });
    }

    /// <summary>Questions stand in no chronicle.</summary>
    public void Ask(PanelBase panel)
    {
        if (panel.Settings.Asks && panel is not PanelQuestMessage)
            Write(Finder.Texts(panel.Node));
    }

    void Write(string text)
    {
        var now = Time.GameDateTime;
        string moment = $"{now.Years}.{now.Months}.{now.Days:00} {Time.TotalMinutes / 60 % 24:00}:{Time.TotalMinutes % 60:00} {Time.GetWeatherName()} "
            + $"{Map.GetMapInfo(Map.CurMapID)?.GetName()}{Map.GetMapInfo(Map.CurMapID)?.GetRegionName(Map.CurRegionID)} "
            + $"{People.GetPlayerChrIDList().Count}/{Map.Party.Count()}";
        string line = $"{moment}  {ReadCommand.Plain(text).Replace('\n', ' ')}";
        if (line != before)
            Console.WriteLine(line);
        before = line;
    }
}
