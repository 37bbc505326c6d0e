namespace Songfeng.Game.Stories;

/// <summary>What scripts tell and ask the player, and how they begin and end a game.</summary>
static class StoryFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Dialog);
        table.Action("Null CreateDialog(Dialog dialog, StringValue content)",
            "Asks the player something, under the name of the trigger. Each answer needs a CreateDialogButton, and a trigger that waits for DialogClickEvent.",
            static (in c) =>
            {
                if (c.Text(0) is not { Length: > 0 } name)
                    return;
                string id = TriggerModel.Scoped(name);
                var trigger = c.Context.GetObjectArg<Trigger>(ContextArgType.CurTrigger);
                Quests.Ask(new() { DialogID = id, Trigger = trigger?.ID, Content = c.Text(1) ?? "", Title = trigger?.TriggerName });
                c.Context.SetObjectArg(ContextArgType.LastCreatedDialog, id);
            });
        table.Action("Null CreateDialogWithChrID(Dialog dialog, StringValue content, Character speaker)",
            "Asks the player something in the words of this person.",
            static (in c) =>
            {
                if (c.Text(0) is not { Length: > 0 } name)
                    return;
                int speaker = c.Int(2);
                Quests.Ask(new()
                {
                    DialogID = TriggerModel.Scoped(name),
                    Content = ScriptTexts.Fill(c.Text(1) ?? "", People.GetChrByID(speaker), People.GetLeader()),
                    ChrID = speaker,
                    Trigger = Running(c),
                });
            });
        table.Action("Null CreateDialogButton(Dialog dialog, Value button, StringValue text)",
            "One answer to a question, with the number by which it is known.",
            static (in c) =>
                EventDispatcher.Broadcast(Events.Dialog.CreateButton, TriggerModel.Scoped(c.Text(0)), c.Int(1), new() { Text = c.Text(2) ?? "" }));
        table.Action("Null CreateDialogButtonAtCost(Dialog dialog, Value button, StringValue text, StringValue lacks...)",
            "One answer that costs something: it can only be given if nothing is lacking, and else tells what is.",
            static (in c) => EventDispatcher.Broadcast(Events.Dialog.CreateButton, TriggerModel.Scoped(c.Text(0)), c.Int(1),
                new() { Text = c.Text(2) ?? "", WhyNot = c.FirstText(3) }));
        table.Text("StringValue LackOfMoney(Value money)", "That the school has less money than this; nothing if it has enough.",
            static (in c) => Items.Money < c.Int(0) ? Texts.FormatTextID("Money.Needed", c.Int(0)) : "");
        table.Text("StringValue LackOfItem(ItemInfo kind, Value amount)", "That the school has fewer of these things; nothing if it has enough.",
            static (in c) => Items.TryGetItemInfo(c.Text(0) ?? "", out var kind) && Items.GetInventoryItemAmount(kind.ID) < c.Int(1)
                ? Texts.FormatTextID("Dialog.Lacks", Items.GetItemNameWithUnitByInfo(kind, c.Int(1))) : "");
        table.Action("Null CreateDialogButtonForLastDialog(Value button, StringValue text)",
            "One answer to the question that was asked last, with the number by which it is known.",
            static (in c) =>
            {
                if (c.Context.GetObjectArg<string>(ContextArgType.LastCreatedDialog) is { } dialog)
                    EventDispatcher.Broadcast(Events.Dialog.CreateButton, dialog, c.Int(0), new() { Text = c.Text(1) ?? "" });
            });

        table.In(FunctionCatalog.Message);
        table.Action("Null AddMaskerMessage(QueueMessage message, StringValue text)", "Tells a line of a story.",
            static (in c) => Tell(c, "", ScriptTexts.Fill(c.Text(1) ?? "", c.Context)));
        table.Action("Null AddMaskerMessageWithEntity(QueueMessage message, StringValue text, CharacterEntity speaker)",
            "Tells a line of a story that somebody says.",
            static (in c) =>
            {
                string id = c.Text(2) ?? "";
                var speaker = id == QuestMessageData.Leader ? People.GetLeader() : (Entities.GetEntityData(id) as CharacterEntity)?.Character;
                if (speaker is not null)
                    Tell(c, id, ScriptTexts.FillAsSaid(c.Text(1) ?? "", speaker, c.Context));
            });

        table.In(FunctionCatalog.Common);
        table.Bool("SingleCondition CheckFestival(Value festival)", "Whether people celebrate this festival now.",
            static (in c) => Festivals.IsFestivalStarted(c.Int(0)));
        table.Action("Null StartGame()", "Tells of the first morning.", static (in _) => Founding.TellOfMorning());
        table.Action("Null OpenAppreciate()", "Shows whom the game thanks.", static (in _) => AppreciateModel.OpenAppreciate());
        table.Action("Null GameOver()", "The game ends.", static (in _) => GlobalManager.Instance.EndGame(showPrompt: true));
    }

    static void Tell(in Call c, string speaker, string text)
    {
        if (text.Length > 0)
            Quests.Tell(string.IsNullOrEmpty(c.Text(0)) ? null : TriggerModel.Scoped(c.Text(0)), speaker, text, Running(c));
    }

    static string? Running(in Call c) => c.Context.GetObjectArg<Trigger>(ContextArgType.CurTrigger)?.ID;
}
