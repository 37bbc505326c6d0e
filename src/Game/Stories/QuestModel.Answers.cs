namespace Songfeng.Game.Stories;

/// <summary>What has to be known of an answer before it is given.</summary>
/// <param name="Price">What it takes, as it stands beside its words; "" if it takes nothing.</param>
/// <param name="Refusal">Why it can't be given; null if it can.</param>
public readonly record struct AnswerTerms(string Price, string? Refusal);

/// <summary>Which answers the player can give, and what each takes.</summary>
partial class QuestModel
{
    /// <summary>For each answer in its order.</summary>
    public static AnswerTerms[] GetTerms(DialogData dialog)
    {
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.ClickedDialogID, dialog.DialogID);
        return LeaveOne([.. dialog.ContentMap.Select(answer =>
        {
            if (answer.Value is { WhyNot: { } reason })
                return new("", Texts.GetText(reason));
            if (answer.Value is { End: { } end })
                return Errands.GetPrice(end).GetTerms(null);
            if (answer.Value is not { Action: null })
                return answer.Value?.Terms ?? new("", null);
            context.SetIntArg(ContextArgType.ClickedButtonID, answer.Key);
            return new Price().After(CustomFunctionType.DialogClickEvent, context).GetTerms(null);
        })]);
    }

    /// <summary>The same for the answers that a quest offers when these lines have been read.</summary>
    public AnswerTerms[] GetTerms(QuestMessageData lines)
    {
        using var context = Contexts.Lend();
        return LeaveOne([.. GetOptions(lines).Select(option =>
            GetPrice(GetQuestInfo(lines.ID)!, option.LinkStage, context).GetTerms(Triggers.WhyNot(option.Condition, context)))]);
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
    static AnswerTerms[] LeaveOne(AnswerTerms[] answers)
    {
        if (answers.Length > 0 && Array.TrueForAll(answers, static answer => answer.Refusal is not null))
            answers[^1] = answers[^1] with { Refusal = null };
        return answers;
    }
}
