/*
 * Turns the game's tables into a list of named actions, which TrialGame runs one at a time, each
 * on the same freshly loaded game, to compare what is left with the start. Reading All goes
 * through the tables at once but runs nothing. The actions look up people such as
 * TrialGame.Healthy only when they happen, because each load comes in between. The private methods
 * below play the steps that a table entry needs before it shows.
 */
namespace Songfeng.Playtest.Effects;

/// <summary>Something that tables let happen.</summary>
/// <param name="Name">Its table and its id there.</param>
sealed record Effect(string Name, Action Happen)
{
    const int Level = 100, Minutes = 1000;
    const string GivenAnswer = "ClickedDialogButtonID";

    /// <summary>All that there are.</summary>
    public static IEnumerable<Effect> All =>
    [
        .. Triggers.GetAllTriggers().Where(static trigger => trigger.Actions.Count > 0).SelectMany(static trigger => AnswersTo(trigger).Select(answer =>
            new Effect($"Trigger {trigger.ID}{(answer > 0 ? $", answer {answer}" : "")}", () => Run(trigger, answer)))),
        .. Quests.QuestInfos.Values.SelectMany(static quest => quest.QuestStageMap.Keys.Select(stage =>
            new Effect($"QuestInfo {quest.ID}, stage {stage}", () => Tell(quest, stage)))),
        .. Errands.GetAllQuestInfoMap().Values.SelectMany(static errand => errand.QuestStages.Index()
            .Where(static stage => stage.Item.DialogOptionList.Count == 0).Select(stage =>
            new Effect($"ErrandInfo {errand.ID}, stage {stage.Index}", () => Tell(errand, stage.Index)))),
        .. Items.ItemInfoMap.Values.Select(static thing => new Effect($"ItemInfo {thing.ID}", () => Use(thing))),
        .. Modifiers.ModifierInfoMap.Keys.Select(static state =>
            new Effect($"ModifierInfo {state}", () => TrialGame.Healthy.AddModifier(state, Minutes, stack: 1))),
        .. Injuries.InjuryInfoMap.Keys.Select(static hurt =>
            new Effect($"InjuryInfo {hurt}", () => TrialGame.Healthy.AddInjury(hurt, InjuryData.MostProgress))),
        .. Skills.GetAllMartialSkillInfos().Values.Select(static skill => new Effect($"MartialInfo {skill.ID}", () => Learn(skill))),
        .. Knowledge.GetAllKnowledgeSkillInfos().Keys.Select(static knowledge =>
            new Effect($"KnowledgeInfo {knowledge}", () => TrialGame.Healthy.ChangeKnowledgeSkillLevel(knowledge, Level, ValueAlterMode.Set))),
    ];

    /// <summary>The numbers of the answers between which it makes a difference; 0 if it follows on none.</summary>
    static IEnumerable<int> AnswersTo(Trigger trigger) => trigger.Actions.SelectMany(FindAnswers).Distinct().DefaultIfEmpty();

    /// <summary>
    /// Looks for calls that have the given answer among their own arguments, and takes the last
    /// whole number beside it: of the arguments ClickedDialogButtonID and 2 it yields 2. Other
    /// calls are searched through their nested functions. AnswersTo makes one effect of each
    /// distinct number, so 1, 2, 1 gives two, and none gives a single 0, which the name leaves out.
    /// </summary>
    static IEnumerable<int> FindAnswers(CustomFunction call) => call.ArgList.Exists(static arg => arg.FunctionValue?.FuncType == GivenAnswer)
        ? call.ArgList.Where(static arg => arg.ValueType == FunctionValueType.Int).TakeLast(1).Select(static arg => arg.IntValue)
        : call.ArgList.SelectMany(static arg => arg.FunctionValue is { } inner ? FindAnswers(inner) : []);

    static void Run(Trigger trigger, int answer)
    {
        // Disposed when the action has run, so nothing may keep it for later.
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.ClickedButtonID, answer);
        context.SetIntArg(ContextArgType.TriggerPlayer, People.LeaderChrID);
        context.SetIntArg(ContextArgType.MovedCharacter, People.LeaderChrID);
        context.SetObjectArg(ContextArgType.TriggerMapEntity, Entities.GetEntityByChrID(TrialGame.Healthy.ID));
        Triggers.ExecuteAction(trigger, context);
    }

    static void Tell(QuestInfo quest, int stage)
    {
        Quests.SetQuestStage(quest.ID, stage);
        // The stage number ends the loop: if finishing this stage queues lines of another, they
        // stay there and the effect remains that of one stage. A message leaves the queue only
        // after its body, so it is still at the head while it is told and finished.
        for (; Quests.Messages.TryPeek(out var lines) && lines.QuestStage == stage; Quests.Messages.Dequeue())
        {
            for (; lines.Texts.Count > 0; lines.Texts.Dequeue())
                Quests.OnLineTold(lines);
            Quests.FinishStage(lines);
        }
    }

    static void Tell(ErrandInfo info, int stage)
    {
        // An errand needs people to choose from; these are the characters on the current map. If
        // no errand comes of them, nothing more happens.
        string[] people = [.. Entities.GetMapEntities(Map.CurMapID).OfType<CharacterEntity>().Select(static who => who.ID)];
        if (Errands.GenerateQuestData(info.ID, people) is not { } errand)
            return;
        Errands.SetQuestStage(errand, stage);
        // Only the last message with an end counts, and it is not dequeued. Without one, setting
        // the stage is all that happens.
        Quests.Messages.LastOrDefault(static lines => lines.End is not null)?.End!.Happen();
    }

    /// <summary>
    /// Whatever has a position on the body is put on by Healthy. Anything else the leader uses, and
    /// if UseItem returns false its effect is applied to him directly.
    /// </summary>
    static void Use(ItemInfo info)
    {
        var thing = Items.Make(info.ID, quality: 1)!;
        if (Character.PositionOf(info) is not null)
            TrialGame.Healthy.EquipItem(thing, equipFromList: false, reserveTakenDownItem: false);
        else if (!People.GetLeader()!.UseItem(thing, triggerEvent: true, showMsg: false))
            People.GetLeader()!.ApplyItemEffect(thing, showMsg: false);
    }

    static void Learn(MartialSkillInfo skill)
    {
        var pupil = TrialGame.Healthy;
        pupil.LearnMartialSkill(skill.ID, showLog: false);
        pupil.ChangeMartialSkillLevel(skill.ID, Level, ValueAlterMode.Set);
        // Comes after learning and levelling, once for each type, so a skill of two types is
        // equipped twice.
        foreach (var type in skill.TypeList)
            pupil.EquipMartialSkill(type, skill.ID);
    }
}
