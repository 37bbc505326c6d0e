namespace Songfeng.Game.Stories;

/// <summary>Which answers the player can give.</summary>
partial class QuestModel
{
    /// <summary>Why not, for each answer in its order; null for those that can be given.</summary>
    public static string?[] GetRefusals(DialogData dialog)
    {
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.ClickedDialogID, dialog.DialogID);
        return LeaveOne([.. dialog.ContentMap.Select(answer =>
        {
            if (answer.Value is { WhyNot: { } reason })
                return Texts.GetText(reason);
            if (answer.Value is not { End: null, Action: null })
                return null;
            context.SetIntArg(ContextArgType.ClickedButtonID, answer.Key);
            return new Price().After(CustomFunctionType.DialogClickEvent, context).WhyNot();
        })]);
    }

    /// <summary>The same for the answers that a quest offers when these lines have been read.</summary>
    public string?[] GetRefusals(QuestMessageData lines)
    {
        using var context = Contexts.Lend();
        return LeaveOne([.. GetOptions(lines).Select(option =>
            Triggers.WhyNot(option.Condition, context) ?? GetPrice(GetQuestInfo(lines.ID)!, option.LinkStage, context).WhyNot())]);
    }

    /// <summary>Of all that follows until the player is asked again.</summary>
    static Price GetPrice(QuestInfo quest, int stage, Context context)
    {
        var price = new Price();
        context.SetObjectArg(ContextArgType.TriggerQuest, quest.ID);
        for (int steps = 0; steps < quest.QuestStageMap.Count && quest.QuestStageMap.TryGetValue(stage, out var told); steps++)
        {
            foreach (var line in told.MessageList)
                price.Add(Triggers.GetTrigger(line.TriggerID), context);
            context.SetIntArg(ContextArgType.TriggerQuestStage, stage);
            price.After(CustomFunctionType.QuestEvent, context);
            stage = told.Options is { Count: > 0 } ? -1 : told.NextStage;
        }
        return price;
    }

    /// <summary>Nobody stands before a question for ever: who can give no answer gives the last, with whatever he has.</summary>
    static string?[] LeaveOne(string?[] refusals)
    {
        if (refusals.Length > 0 && Array.TrueForAll(refusals, static refusal => refusal is not null))
            refusals[^1] = null;
        return refusals;
    }
}
