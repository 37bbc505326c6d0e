namespace Songfeng.ContentBuilder;

/// <summary>Checks that an errand names nothing that it doesn't have: slots, stages, texts, places.</summary>
sealed class ErrandStep(Action<string, string> problem, ErrandInfo errand)
{
    public static void Run(Build build)
    {
        foreach (var (id, errand) in Errands.GetAllQuestInfoMap())
        {
            var step = new ErrandStep((where, what) => build.AddProblem("Errand/ErrandInfo", $"{id}.{where}", what), errand);
            step.CheckTexts(errand.Words, "Texts");
            step.CheckScenes();
            step.CheckMaze();
            step.CheckSlots();
            if (errand.QuestStages.Count > 0 && !errand.QuestStages.Exists(static stage => stage.EndStage))
                build.AddProblem("Errand/ErrandInfo", id, "it never ends: its last stage wants \"EndStage\": true");
            for (int i = 0; i < errand.QuestStages.Count; i++)
                step.CheckStage(errand.QuestStages[i], i);
        }
    }

    /// <summary>Corridors wind as they like. Of rooms there are so many.</summary>
    void CheckMaze()
    {
        var maze = Map.GetMapInfo(errand.DungeonMap);
        foreach (var (kind, count) in errand.MapRegionList.Where(static place => place.Type == ErrandMapRegionType.DungeonRegion)
            .CountBy(static place => place.DungeonRegionType))
            if (maze is not { DungeonWidth: > 0 } || kind != TileType.Road && maze.DungeonRoomAmountMap.GetValueOrDefault(kind) < count)
                problem("DungeonMap", $"'{errand.DungeonMap}' is no maze with {count} {kind}");
    }

    void CheckStage(ErrandStage stage, int number)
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
        foreach (var (key, speaker) in stage.DialogOptionList.Count > 0
            ? keys.Select(key => (key, stage.EntityIdx))
            : stage.MessageList.SelectMany(static line => line.TextWeightMap.Keys.Select(key => (key, line.EntityIdx))))
            foreach (string empty in BracketStep.FindEmpty(errand.GetStageText(number, key), TellingOf(speaker, key)))
                problem($"Texts.{number}.{key}", empty);
        string where = $"QuestStages[{number}]";
        Find(where, "stage", errand.QuestStages.Count, [stage.PreStage, stage.NextStage, .. stage.DialogOptionList], orNone: true);
        Find(where, "person", errand.EntityInfoList.Count,
            [stage.EntityIdx, stage.SeenIdx, .. stage.TraceEntityList, .. stage.MessageList.Select(static line => line.EntityIdx)], orNone: true);
        Find(where, "place", errand.MapRegionList.Count, stage.TracePosList, orNone: true);
        Find(where, "thing", errand.RandomItemList.Count, [stage.ItemIdx, stage.RewardItemIdx], orNone: true);
        Find(where, "trigger", errand.TriggerList.Count, [stage.EventTriggerIdx, stage.FinishTriggerIdx, .. stage.DynamicTriggerList], orNone: true);
    }

    /// <summary>The leader gives the answers.</summary>
    Telling TellingOf(int speaker, string key)
    {
        var slot = errand.EntityInfoList.ElementAtOrDefault(speaker);
        var telling = slot is null ? Telling.ByNobody
            : slot.EntityInfoWeightMap.Keys.Concat(slot.EntityDataWeightMap.Keys).Select(BracketStep.TellingOf).FirstOrDefault(Telling.ToSomebody);
        return telling != Telling.ToSomebody && key.StartsWith("option", StringComparison.Ordinal) ? Telling.ToNobody : telling;
    }

    /// <summary>An errand whose slots name another that isn't there never comes up, and one without its condition always does.</summary>
    void CheckSlots()
    {
        var people = errand.EntityInfoList;
        var places = errand.MapRegionList;
        var things = errand.RandomItemList;
        Find("EntityInfoList", "place", places.Count,
            [.. people.Where(static one => one.IsNew).Select(static one => one.MapRegionIdx),
             .. people.Where(static one => one.MoveOnCreate).Select(static one => one.MovePositionIdx)]);
        Find("EntityInfoList", "school", errand.AllianceList.Count,
            people.Where(static one => one.Type is ErrandEntityType.RandomFamilyChr or ErrandEntityType.RandomNewFamilyChr)
                .Select(static one => one.AllianceIdx));
        Find("MapRegionList", "person", people.Count,
            places.Where(static place => place.Type == ErrandMapRegionType.Entity).Select(static place => place.EntityIdx));
        Find("RandomItemList", "person", people.Count,
            things.Where(static thing => thing.PlaceType == ErrandItemPlaceType.EntityBackpack).Select(static thing => thing.PlaceEntityIdx));
        Find("RandomItemList", "place", places.Count,
            things.Where(static thing => thing.PlaceType == ErrandItemPlaceType.MapRegion).Select(static thing => thing.PlaceMapRegionIdx));
        Find("ConditionTriggerIdx", "trigger", errand.TriggerList.Count, [errand.ConditionTriggerIdx], orNone: true);
        Find("GenerateTriggerIdx", "trigger", errand.TriggerList.Count, [errand.GenerateTriggerIdx], orNone: true);
    }

    /// <param name="orNone">-1 names nothing, and need not.</param>
    void Find(string where, string what, int count, IEnumerable<int> slots, bool orNone = false)
    {
        foreach (int slot in slots)
            if (slot >= count || slot < (orNone ? -1 : 0))
                problem(where, $"there is no {what} {slot}");
    }

    void CheckTexts(LanguageData texts, string where)
    {
        foreach (var (key, text) in texts.Map)
            foreach (var (word, slot) in ErrandTexts.SlotsIn(text))
                if (slot >= CountOf(word))
                    problem($"{where}.{key}", $"<{word}={slot}> stands for nothing");
        foreach (var (stage, child) in texts.ChildMap ?? [])
            CheckTexts(child, $"{where}.{stage}");
    }

    /// <summary>What is told differently each time has a line for each of them, as all others have.</summary>
    void CheckScenes()
    {
        var told = AllTexts(errand.Words).Where(static text => text.Lines > 1).ToList();
        foreach (var (key, lines) in told)
            if (lines != told[0].Lines)
                problem($"Texts.{key}", $"it has {lines} lines, and '{told[0].Key}' {told[0].Lines}");
    }

    static IEnumerable<(string Key, int Lines)> AllTexts(LanguageData texts) => texts.Map.Select(static text => (text.Key, text.Value.Split('\n').Length))
        .Concat((texts.ChildMap ?? []).SelectMany(static stage => AllTexts(stage.Value).Select(text => ($"{stage.Key}.{text.Key}", text.Lines))));

    int CountOf(string word) => word switch
    {
        "ENTITY" or "IT" or "ENTITYPOS" or "LIT" => errand.EntityInfoList.Count,
        "MAP" or "REGION" => errand.MapRegionList.Count,
        "ITEM" => errand.RandomItemList.Count,
        "Alliance" => errand.AllianceList.Count,
        "SAID" => 1,
        _ => 0,
    };
}
