/*
 * Creates errands, either drawn by weight among those that may come up or asked for by ID, and
 * runs the triggers tied to them. Both ways end in the same method, which fills the errand, enters
 * it in UserData, registers its triggers and only then announces it. The helpers below also serve
 * the later stages: they look up a trigger by its index and run it with the errand in a lent
 * context.
 */
namespace Songfeng.Game.Stories;

/// <summary>How errands come up.</summary>
partial class ErrandModel
{
    /// <summary>One by chance; null if nobody asks for anything.</summary>
    ErrandData? GenerateQuestData()
    {
        if (Chance.GetRandomByWeight(infos.Values.Where(MayComeUp).ToList(), static info => info.Weight) is not { } chosen)
            return null;
        // The group's pause starts with the draw, so it holds even if the errand then can't be
        // filled.
        if (chosen.GroupID.Length > 0)
            UserData.GroupTimeMap[chosen.GroupID] = Time.TotalQuarters + chosen.GroupInterval;
        return GenerateQuestData(chosen.ID);
    }

    /// <param name="entityIDArgs">Whom it is about, for templates that don't leave that to chance.</param>
    /// <returns>Null if somebody or something for it is missing; then nothing has come of it.</returns>
    public ErrandData? GenerateQuestData(string questInfoID, params IReadOnlyList<string> entityIDArgs)
    {
        if (GetQuestInfo(questInfoID) is not { } info)
            return null;
        var quest = new ErrandData { ID = ++UserData.NextQuestID, InfoID = info.ID, Scene = Texts.Turns.GetValueOrDefault(Asked + info.ID) };
        if (!new ErrandMaker(info, quest, entityIDArgs).Fill())
        {
            LeaveNothing(quest);
            return null;
        }
        ResetDuration(quest, info);
        UserData.QuestDataMap.Add(quest.ID, quest);
        UserData.Concerned = null;
        // The other triggers wait until a finished stage names them in its DynamicTriggerList.
        for (int i = 0; i < info.TriggerList.Count; i++)
            if (info.TriggerList[i].AutoRegister)
                AddDynamicTrigger(quest, info, i);
        Run(quest, info, info.GenerateTriggerIdx);
        string news = quest.Fill(info.Words.GetText("GenDesc"));
        if (news.Length > 0)
            foreach (var person in quest.EntityList)
                news += Ties.RecallFormer(Entities.GetEntityData(person.ID)?.GetTarget<Character>());
        if (info.CheckAttributes(ErrandAttribute.Message) && Records.Wear(news))
            Records.AddRecord(RecordType.Rumor, news);
        bool isBegun = info.CheckAttributes(ErrandAttribute.AutoStart);
        // A stage with nothing to tell is over at once, so its effects on tracing and time are
        // already in the text below.
        if (isBegun)
            SetQuestStage(quest, 0);
        if (info.CheckAttributes(ErrandAttribute.MsgBox))
            GlobalManager.Panels.Tell(isBegun ? Texts.FormatTextID("Errand.Calls", news, GetTraceDesc(quest), GetTimeText(quest)) : news);
        return quest;
    }

    bool MayComeUp(ErrandInfo info)
    {
        // With an interval of 20, a group drawn at quarter 100 is barred through 119 and free from
        // 120, unless one of its errands still runs.
        if (info.CheckAttributes(ErrandAttribute.AllianceQuest)
            || info.CheckAttributes(ErrandAttribute.Unique) && Running.Any(quest => quest.InfoID == info.ID)
            || info.GroupID.Length > 0
                && (Time.TotalQuarters < UserData.GroupTimeMap.GetValueOrDefault(info.GroupID) || Running.Any(quest => quest.Info?.GroupID == info.GroupID)))
            return false;
        return IsFulfilled(null, info, info.ConditionTriggerIdx);
    }

    /// <summary>
    /// Counts from now and replaces the old end; time left over isn't added.
    /// </summary>
    static void ResetDuration(ErrandData quest, ErrandInfo info) =>
        quest.EndTime = Time.TotalQuarters + GameRandom.Range(info.DurationMin, info.DurationMax);

    static void AddDynamicTrigger(ErrandData quest, ErrandInfo info, int index)
    {
        // Keeps indexes level with info.TriggerList: index 2 on an empty list gives -1, -1, then
        // the new ID.
        while (quest.TriggerList.Count <= index)
            quest.TriggerList.Add(-1);
        With(quest, context => quest.TriggerList[index] = Triggers.AddDynamicTrigger(info.TriggerList[index].TriggerID, context, null).ID);
    }

    static void Run(ErrandData quest, ErrandInfo info, int trigger)
    {
        // An index outside the list, such as -1, does nothing.
        if (info.TriggerList.ElementAtOrDefault(trigger) is { } named)
            With(quest, context => Triggers.ExecuteIgnoreEvent(named.TriggerID, showFailedMsg: false, context, ignoreCondition: false));
    }

    /// <summary>Without a trigger nothing is asked.</summary>
    static bool IsFulfilled(ErrandData? quest, ErrandInfo info, int trigger) =>
        info.TriggerList.ElementAtOrDefault(trigger) is not { } named
        || With(quest, context => Triggers.CheckCondition(named.TriggerID, showFailedMsg: false, context));

    /// <summary>Scripts find the errand that they are about.</summary>
    static T With<T>(ErrandData? quest, Func<Context, T> run)
    {
        // The context is given back on return, so run must finish with it and not hand out
        // anything evaluated later.
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.TriggerErrand, quest);
        return run(context);
    }
}
