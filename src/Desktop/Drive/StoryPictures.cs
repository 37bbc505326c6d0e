namespace Songfeng.Desktop.Drive;

/// <summary>Takes a picture of each line and question whose author says what is seen beside it, as this school sees it. Nothing comes of them.</summary>
static class StoryPictures
{
    const float FadeIn = .45f;

    static readonly string[] answers = ["1", "2", "3"];

    sealed record Shown(string Name, string Seen, string Text, string Speaker = "", string? Story = null, string[]? Answers = null);

    /// <param name="count">So many that chance draws; without it all.</param>
    public static void Take(Player player, string folder, int? count)
    {
        var all = Lines.Concat(Told).ToArray();
        if (count is not null)
            all.RandomSort();
        foreach (var one in all.Take(count ?? all.Length))
        {
            var panel = one.Answers is null ? Tell(one) : Ask(one);
            player.Wait(FadeIn);
            player.Shoot(Path.Combine(folder, one.Name + ".png"));
            Quests.Messages.Clear();
            Quests.Dialogs.Clear();
            panel?.Close();
        }
    }

    static IEnumerable<Shown> Lines =>
        from quest in Quests.QuestInfos.Values
        from stage in quest.QuestStageMap
        from line in stage.Value.MessageList
        where line.Seen is not null
        let said = QuestModel.GetLine(quest, stage.Key, line)
        select new Shown($"{quest.ID}-{stage.Key}-{line.TextID}", line.Seen!, said.Text, said.EntityID, quest.ID);

    static IEnumerable<Shown> Told => Triggers.GetAllTriggers().Where(static trigger => trigger.Seen is not null).Select(static trigger =>
    {
        var texts = trigger.GetLanguageData();
        string asked = texts.GetText("Ask");
        string text = ScriptTexts.Fill(asked.Length > 0 ? asked : texts.Map.Values.FirstOrDefault(""), null, null);
        return new Shown(trigger.ID, trigger.Seen!, text, Story: trigger.ID,
            Answers: asked.Length > 0 ? [.. answers.Select(texts.GetText).Where(static answer => answer.Length > 0)] : null);
    });

    static PanelBase? Tell(Shown one)
    {
        var lines = new QuestMessageData { ID = one.Story, Callback = static () => { } };
        lines.Texts.Enqueue(new(one.Speaker, one.Text, one.Seen));
        Quests.Messages.Enqueue(lines);
        return UI.Open(Panel.QuestMessage);
    }

    static PanelBase? Ask(Shown one)
    {
        int asker = People.GetPlayerChrIDList().Skip(1).ToList().GetRandomValue();
        var question = new DialogData { DialogID = one.Name, Content = one.Text, Trigger = one.Name, ChrID = asker };
        foreach (string answer in one.Answers!)
            question.ContentMap[question.ContentMap.Count + 1] = new() { Text = answer, Action = static () => { } };
        return UI.Open(Panel.Dialog, question);
    }
}
