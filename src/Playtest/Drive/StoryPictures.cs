using System.Text;
using System.Text.RegularExpressions;

namespace Songfeng.Playtest.Drive;

/// <summary>
/// Takes a picture of each line and question whose author says what is seen beside it, as this school sees it, and writes down what everybody
/// does there. Nothing comes of them.
/// </summary>
static class StoryPictures
{
    const float FadeIn = .45f;

    const string AskedByNobody = "CreateDialog", Answer = "CreateDialogButton";

    static readonly string[] answers = ["1", "2", "3"];

    /// <param name="Later">Who speaks beside the same picture afterwards, and what he says: the last line is nearest.</param>
    sealed record Shown(string Name, string Seen, string Text, string Speaker = "", string? Story = null, int Stage = -1, string[]? Answers = null,
        IReadOnlyList<string>? Others = null, IReadOnlyList<(string Speaker, string Text)>? Later = null, bool IsOutcome = false);

    /// <param name="folder">Takes the pictures; without one all is only written down, which is much faster.</param>
    /// <param name="which">
    /// How many chance draws, or a part of their names: of the ID of a quest or a trigger, or of the key of a text. Those of outcomes have a dot.
    /// </param>
    public static void Take(Player player, string? folder, string which)
    {
        bool isDrawn = int.TryParse(which, out int count);
        var all = Lines.Concat(Told).Concat(Outcomes).Concat(Coded).Where(one => isDrawn || one.Name.Contains(which, StringComparison.Ordinal)).ToArray();
        if (isDrawn)
            all.RandomSort();
        var arrivals = Triggers.GetAllTriggers().SelectMany(static trigger => trigger.Actions).SelectMany(FindArrivals).DistinctBy(static one => one.ID)
            .ToDictionary();
        var places = new StoryPlaces(player);
        var written = new StringBuilder();
        foreach (var one in isDrawn ? all.Take(count) : all)
        {
            var own = Triggers.GetTrigger(one.Story)?.Actions.SelectMany(FindArrivals).Select(static own => own.ID) ?? [];
            foreach (string id in new Seen(one.Seen, one.Story).People.Select(static who => who.ID).Concat(own))
                if (Entities.GetEntityData(id) is null && arrivals.TryGetValue(id, out var arrival))
                    arrival.Execute(null);
            places.GoWhere(one.Story, one.Stage);
            places.GoWhen(one.Story, one.Stage);
            foreach (var call in Triggers.GetTrigger(one.Name)?.Actions.Where(static call => call.GetNew("EntityFlag") is not null) ?? [])
                call.Execute(null);
            var panel = one.Answers is null ? Tell(one) : Ask(one);
            UI.Close(Panel.Prompt); // news from somewhere else
            player.Wait(FadeIn);
            if (folder is not null)
                player.Shoot(Path.Combine(folder, one.Name + ".png"));
            written.AppendLine($"{one.Name}: {one.Text}").AppendLine($"    {panel?.Node.GetBelow<StoryScene>()?.Describe()}");
            Quests.Messages.Clear();
            Quests.Dialogs.Clear();
            panel?.Close();
        }
        player.Keep(Path.Combine(folder ?? "", "lines.txt"), Encoding.UTF8.GetBytes(written.ToString()));
        places.GoWhere(null, -1);
        places.GoWhen(null, -1);
    }

    /// <summary>Some people are only there when the script of their story has brought them.</summary>
    static IEnumerable<(string ID, CustomFunction Call)> FindArrivals(CustomFunction call) =>
        call.ArgList.Select(static arg => arg.FunctionValue).OfType<CustomFunction>().SelectMany(FindArrivals)
            .Concat(call.GetNew("MapEntityData")?.StringValue is { } id ? [(id, call)] : []);

    static IEnumerable<Shown> Lines =>
        from quest in Quests.QuestInfos.Values
        from stage in quest.QuestStageMap
        from told in stage.Value.MessageList.Index()
        let line = told.Item
        where line.Seen is not null
        let said = QuestModel.GetLine(quest, stage.Key, line)
        let later = stage.Value.MessageList.Skip(told.Index + 1).TakeWhile(static next => next.Seen is null)
        select new Shown($"{quest.ID}-{stage.Key}-{line.TextID}", line.Seen!, said.Text, said.EntityID, quest.ID, stage.Key,
            Later: [.. later.Select(next => QuestModel.GetLine(quest, stage.Key, next))]);

    static IEnumerable<Shown> Told => Triggers.GetAllTriggers().Where(static trigger => trigger.Seen is not null).Select(static trigger =>
    {
        var texts = trigger.GetLanguageData();
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.CurTrigger, trigger);
        if (FindFilling(trigger) is not null)
            foreach (var call in trigger.Actions.Where(static call => call.FuncType == "SetVariable")) // what is asked for may hang on what one has
                call.Execute(context);
        var question = trigger.Actions.Find(IsQuestion);
        string? asked = question?.GetArg(1)?.GetValue(context).StringValue;
        string[] offered = [.. trigger.Actions.Where(static call => call.FuncType?.StartsWith(Answer, StringComparison.Ordinal) == true)
            .Select(call => call.ArgList[^1].GetValue(context).StringValue ?? "")];
        string text = !string.IsNullOrEmpty(asked) ? asked : texts.Map.Values.FirstOrDefault() ?? FindOnTheWay(trigger) ?? "";
        return new Shown(trigger.ID, Scenes.FindSeen(trigger)!, ScriptTexts.Fill(FillSlots(trigger, text, context), null, null), Story: FindTold(trigger),
            Answers: question is null ? null : offered.Length > 0 ? offered
                : [.. answers.Select(answer => Scenes.Tell(trigger, answer)).Where(static answer => answer.Length > 0)]);
    }).Where(static one => one.Text.Length > 0);

    /// <summary>What is read at once when a question has been answered, in each of the ways in which it is asked.</summary>
    static IEnumerable<Shown> Outcomes =>
        from answered in Triggers.GetAllTriggers()
        let question = Triggers.GetTrigger(answered.Events.Find(static one => one.FuncType == "DialogClickEvent")?.GetArg(0)?.StringValue)
        where question?.Seen is not null
        from answer in answered.GetLanguageData().Map
        where Scenes.IsAnswer(answer.Key)
        from told in answer.Value.Split('\n').Index()
        let text = ScriptTexts.SplitByNights(told.Item).AtOnce
        where text.Length > 0
        let ways = question.Seen!.Split('\n')
        let more = question.SeenAfter?.GetValueOrDefault(int.Parse(answer.Key))
        let seen = ways[told.Index % ways.Length]
        select new Shown($"{question.ID}.{answer.Key}{(told.Index > 0 ? $"-{told.Index + 1}" : "")}",
            more is null ? seen : Scenes.SeeAnew(seen, more), ScriptTexts.Fill(FillSlots(answered, text, null), null, null),
            Story: question.ID, IsOutcome: true);

    /// <summary>An errand leads somewhere, and tells of it before one is there.</summary>
    static string? FindOnTheWay(Trigger trigger) =>
        (from errand in Errands.GetAllQuestInfoMap().Values
         from stage in errand.QuestStages.Index()
         where errand.TriggerList.ElementAtOrDefault(stage.Item.FinishTriggerIdx)?.TriggerID == trigger.ID
         from line in stage.Item.MessageList
         select errand.GetStageText(stage.Index, line.TextWeightMap.Keys.First())).FirstOrDefault();

    /// <summary>As its script would; whom it has yet to choose is any member.</summary>
    static string FillSlots(Trigger trigger, string text, Context? context)
    {
        var filling = FindFilling(trigger);
        return Regex.Replace(text, @"\{(\d)[^}]*\}", slot =>
        {
            int number = int.Parse(slot.Groups[1].Value);
            return filling?.GetArg(number + 1)?.GetValue(context).StringValue is { Length: > 0 } said ? said : Choose(number)?.Name ?? "";
        });
    }

    /// <summary>Somebody for whom a script has yet to choose: the same who is named stands there.</summary>
    static Character? Choose(int number) => People.Members.ElementAtOrDefault(number + 1);

    static CustomFunction? FindFilling(Trigger trigger) => trigger.Actions.SelectMany(StoryPlaces.WithInner)
        .FirstOrDefault(static call => call.FuncType?.StartsWith("FormatText", StringComparison.Ordinal) == true);

    static bool IsQuestion(CustomFunction call) => call.FuncType is AskedByNobody or "CreateDialogWithChrID";

    /// <summary>Some triggers only add to what another story tells, in its picture.</summary>
    static string FindTold(Trigger trigger) =>
        trigger.Actions.SelectMany(StoryPlaces.WithInner).FirstOrDefault(static call => call.FuncType == "AddMaskerMessage")?.GetArg(0)?.StringValue
            ?? trigger.ID;

    /// <summary>
    /// They tell of somebody else than the leader, and of a stranger where all of the school stand and look. What he says, he alone knows.
    /// </summary>
    static IEnumerable<Shown> Coded => Quests.GameData.Seen.Select(static line => new Shown(line.Key, line.Value,
        Texts.FormatNextLine(line.Key,
            new Seen(line.Value).IsForAll ? Entities.GetEntityData(FindWitness())?.GetName() : People.Members.ElementAtOrDefault(1)?.Name, "……"),
        Others: line.Key.StartsWith("Wedding", StringComparison.Ordinal) ? FindSigners()
            : line.Key.StartsWith("Love", StringComparison.Ordinal) ? FindSigners()[..1] : null));

    /// <summary>Whom the leader marries, and before whom both sign.</summary>
    static string[] FindSigners() =>
        [.. People.Members.Skip(1).Take(1).Select(static member => Entities.GetEntityByChrID(member.ID)!.ID), FindWitness()];

    static string FindWitness() =>
        Entities.Places.Keys.First(static id => Entities.GetEntityData(id)?.Info?.SpecialInteractions?.Contains("witness") == true);

    static PanelBase? Tell(Shown one)
    {
        int asker = one.IsOutcome ? FindAsker(one.Story) : 0;
        var lines = new QuestMessageData
        {
            ID = one.Story, Callback = static () => { }, Asker = asker, Trigger = one.IsOutcome ? one.Story : null, IsWritten = one.IsOutcome,
            Others = one.Others ?? (Entities.GetEntityByChrID(asker) is { } guest ? [guest.ID] : []),
        };
        lines.Texts.Enqueue(new(one.Speaker, one.Text, one.Seen));
        foreach (var (speaker, text) in one.Later ?? [])
            lines.Texts.Enqueue(new(speaker, text, one.Seen));
        Quests.Messages.Enqueue(lines);
        return UI.Open(Panel.QuestMessage);
    }

    /// <summary>The guest whom the script names, if he is there already, or a member. Some questions nobody asks: 0.</summary>
    static int FindAsker(string? question)
    {
        var calls = Triggers.GetTrigger(question)?.Actions ?? [];
        return calls.Exists(static call => call.FuncType == AskedByNobody) ? 0
            : calls.Select(static call => call.GetArg("Character")?.GetValue(null).IntValue)
                .FirstOrDefault(static id => People.GetChrByID(id ?? 0) is { IsLeader: false })
                ?? Choose(0)?.ID ?? 0;
    }

    static PanelBase? Ask(Shown one)
    {
        var question = new DialogData
        {
            DialogID = one.Name, Title = Triggers.GetTrigger(one.Name)?.TriggerName, Content = one.Text, Trigger = one.Name,
            ChrID = FindAsker(one.Story),
        };
        foreach (string answer in one.Answers!)
            question.ContentMap[question.ContentMap.Count + 1] = new() { Text = answer, Action = static () => { } };
        return UI.Open(Panel.Dialog, question);
    }
}
