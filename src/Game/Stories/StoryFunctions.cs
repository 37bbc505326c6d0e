namespace Songfeng.Game.Stories;

/// <summary>What scripts tell and ask the player, and how they begin and end a game.</summary>
static class StoryFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Dialog);
        table.Action("Null CreateDialog(new Dialog dialog, StringValue content)",
            "Asks the player something, under the name of the trigger. Each answer needs a CreateDialogButton, and a trigger that waits for DialogClickEvent.",
            static (in c) =>
            {
                if (c.Text(0) is not { Length: > 0 } name)
                    return;
                string id = TriggerModel.Scoped(name);
                var trigger = c.Context.GetObjectArg<Trigger>(ContextArgType.CurTrigger);
                string question = ScriptTexts.Fill(c.Text(1) ?? "", c.Context);
                Quests.Ask(new() { DialogID = id, Trigger = trigger?.ID, Content = question, Title = trigger?.TriggerName });
                c.Context.SetObjectArg(ContextArgType.LastCreatedDialog, id);
            });
        table.Action("Null CreateDialogWithChrID(new Dialog dialog, StringValue content, Character speaker)",
            "Asks the player something in the words of this person.",
            static (in c) =>
            {
                if (c.Text(0) is not { Length: > 0 } name)
                    return;
                string id = TriggerModel.Scoped(name);
                int speaker = c.Int(2);
                Quests.Ask(new()
                {
                    DialogID = id,
                    Content = ScriptTexts.Fill(c.Text(1) ?? "", People.GetChrByID(speaker), People.GetLeader()),
                    ChrID = speaker,
                    Trigger = Running(c),
                });
                c.Context.SetObjectArg(ContextArgType.LastCreatedDialog, id);
            });
        table.Action("Null CreateDialogButton(Dialog dialog, new Answer button, StringValue text)",
            "One answer to a question, with the number by which it is known.",
            static (in c) =>
                AddAnswer(c, TriggerModel.Scoped(c.Text(0)), c.Int(1), c.Text(2)));
        table.Action("Null CreateDialogButtonForLastDialog(new Answer button, StringValue text)",
            "One answer to the question that was asked last, with the number by which it is known.",
            static (in c) =>
            {
                if (c.Context.GetObjectArg<string>(ContextArgType.LastCreatedDialog) is { } dialog)
                    AddAnswer(c, dialog, c.Int(0), c.Text(1));
            });

        table.In(FunctionCatalog.Message);
        table.Action("Null AddMaskerMessage(new QueueMessage message, StringValue text)", "Tells a line of a story.",
            static (in c) => Tell(c, "", ScriptTexts.Fill(c.Text(1) ?? "", c.Context)));
        table.Action("Null AddMaskerMessageWithEntity(new QueueMessage message, StringValue text, CharacterEntity speaker)",
            "Tells a line of a story that somebody says.",
            static (in c) =>
            {
                string id = c.Text(2) ?? "";
                if (QuestModel.FindSpeaker(id) is { } speaker)
                    Tell(c, id, ScriptTexts.FillAsSaid(c.Text(1) ?? "", speaker, c.Context));
            });

        table.In(FunctionCatalog.Common);
        table.Bool("SingleCondition CheckFestival(Value festival)", "Whether people celebrate this festival now.",
            static (in c) => Festivals.IsFestivalStarted(c.Int(0)));
        table.Action("Null StartGame()", "Tells of the first morning.", static (in _) => Founding.TellOfMorning());
        table.Action("Null OpenThanks()", "Shows whom the game thanks.", static (in _) => ThanksModel.OpenThanks());
        table.Action("Null GameOver()", "The game ends.", static (in _) => GlobalManager.Instance.EndGame(showPrompt: true));
    }

    /// <summary>The leader says it to whoever asks.</summary>
    static void AddAnswer(in Call c, string dialog, int id, string? text) => EventDispatcher.Broadcast(Events.Dialog.CreateButton, dialog, id,
        ScriptTexts.Fill(text ?? "", People.GetLeader(), Quests.FindAsker(dialog), c.Context.GetIntArg(ContextArgType.TriggerPlayer, -1)));

    static void Tell(in Call c, string speaker, string text)
    {
        if (text.Length > 0)
            Quests.Tell(string.IsNullOrEmpty(c.Text(0)) ? null : TriggerModel.Scoped(c.Text(0)), speaker, text, Running(c));
    }

    static string? Running(in Call c) => c.Context.GetObjectArg<Trigger>(ContextArgType.CurTrigger)?.ID;
}
