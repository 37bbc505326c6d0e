namespace Songfeng.ContentBuilder;

/// <summary>Checks that an errand names nothing that it doesn't have: slots, stages, texts, places.</summary>
sealed class ErrandStep(Action<string, string> problem, RandomQuestInfo errand)
{
    public static void Run(Build build)
    {
        foreach (var (id, errand) in Errands.GetAllQuestInfoMap())
        {
            var step = new ErrandStep((where, what) => build.AddProblem("RandomQuest/RandomQuestInfo", $"{id}.{where}", what), errand);
            step.CheckTexts(errand.Words, "Texts");
            step.CheckMaze();
            for (int i = 0; i < errand.QuestStages.Count; i++)
                step.CheckStage(errand.QuestStages[i], i);
        }
    }

    /// <summary>Corridors wind as they like. Of rooms there are so many.</summary>
    void CheckMaze()
    {
        var maze = Map.GetMapInfo(errand.DungeonMap);
        foreach (var (kind, count) in errand.MapRegionList.Where(static place => place.Type == RandomQuestMapRegionType.DungeonRegion)
            .CountBy(static place => place.DungeonRegionType))
            if (maze is not { DungeonWidth: > 0 } || kind != TileType.Road && maze.DungeonRoomAmountMap.GetValueOrDefault(kind) < count)
                problem("DungeonMap", $"'{errand.DungeonMap}' is no maze with {count} {kind}");
    }

    void CheckStage(RandomQuestStage stage, int number)
    {
        if (stage.InteractionType is { } awaited && errand.EntityInfoList.ElementAtOrDefault(stage.EntityIdx) is { } slot)
            foreach (string kind in slot.EntityInfoWeightMap.Keys)
                if (OfferedDeeds.WhyNot(kind, awaited) is { } lack)
                    problem($"QuestStages[{number}]", $"it can never come: {lack}");
        var keys = stage.DialogOptionList.Count > 0
            ? stage.DialogOptionList.Select(static (_, i) => $"option{i}").Prepend("DialogTitle")
            : stage.MessageList.SelectMany(static line => line.TextWeightMap.Keys);
        foreach (string key in stage.OpenTrace ? keys.Append("TraceLog") : keys)
            if (errand.GetStageText(number, key) == "")
                problem($"QuestStages[{number}]", $"there is no text '{key}'");
        CheckSlots("stage", errand.QuestStages.Count, [stage.PreStage, stage.NextStage, .. stage.DialogOptionList]);
        CheckSlots("person", errand.EntityInfoList.Count,
            [stage.EntityIdx, .. stage.TraceEntityList, .. stage.MessageList.Select(static line => line.EntityIdx)]);
        CheckSlots("place", errand.MapRegionList.Count, stage.TracePosList);
        CheckSlots("thing", errand.RandomItemList.Count, [stage.ItemIdx, stage.RewardItemIdx]);
        CheckSlots("trigger", errand.TriggerList.Count, [stage.EventTriggerIdx, stage.FinishTriggerIdx, .. stage.DynamicTriggerList]);

        void CheckSlots(string what, int count, List<int> slots)
        {
            foreach (int slot in slots)
                if (slot >= count)
                    problem($"QuestStages[{number}]", $"there is no {what} {slot}");
        }
    }

    void CheckTexts(LanguageData texts, string where)
    {
        foreach (var (key, text) in texts.Map)
            foreach (var (word, slot) in RandomQuestTexts.SlotsIn(text))
                if (slot >= CountOf(word))
                    problem($"{where}.{key}", $"<{word}={slot}> stands for nothing");
        foreach (var (stage, child) in texts.ChildMap ?? [])
            CheckTexts(child, $"{where}.{stage}");
    }

    int CountOf(string word) => word switch
    {
        "ENTITY" or "IT" or "ENTITYPOS" or "LIT" => errand.EntityInfoList.Count,
        "MAP" or "REGION" => errand.MapRegionList.Count,
        "ITEM" => errand.RandomItemList.Count,
        "Alliance" => errand.AllianceList.Count,
        _ => 0,
    };
}
