using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Checks that each quest begins somehow, that every line has its words, that every answer, stage and place leads somewhere,
/// and that nobody whom it needs can be lost to it.
/// </summary>
static partial class QuestStep
{
    const string Table = "QuestInfo/QuestInfo";

    public static void Run(Build build)
    {
        CheckPeople(build);
        foreach (var (table, path, trigger) in build.Found.AllTriggers)
            if (trigger.Conditions.Count == 0 && trigger.Events.Exists(read => read.FuncType == nameof(CustomFunctionType.QuestEvent)
                && trigger.Actions.Exists(call => IsSame(call, read, "Quest") && IsSame(call, read, "QuestStage"))))
                build.AddProblem(table, path, "it never ends: it tells the stage again after which it comes");
        var places = FindPlaceNames();
        foreach (var (id, quest) in Quests.QuestInfos)
        {
            CheckCourse(build, id, quest);
            foreach (var (number, stage) in quest.QuestStageMap)
            {
                CheckWords(quest, number, stage, Tell);
                CheckWays(quest, number, stage, Tell);
                if (FindOtherPlace(places, stage, quest.GetStageText(number, "Desc")) is { } named)
                    Tell($"the player reads that he has to go to {named}, and it goes on elsewhere: Desc, or LocationID", canWait: true);

                void Tell(string what, bool canWait = false) => build.AddProblem(Table, $"{id}.QuestStageMap.{number}", what, canWait);
            }
        }
    }

    /// <summary>It begins, each stage can be reached and left, and one is the last.</summary>
    static void CheckCourse(Build build, string id, QuestInfo quest)
    {
        if (GetSet(build, id).Count == 0 && !quest.QuestStageMap.Values.Any(static stage => stage is { PreStage: -1, TriggerEntityID.Length: > 0 }))
            build.AddProblem(Table, id, "nobody offers it, and no script begins it");
        if (!Festivals.IsStory(id) && quest.QuestStageMap.Count > 0 && !quest.QuestStageMap.Values.Any(static stage => stage.EndStage)
            && !GetSet(build, id).Exists(static stage => stage?.IntValue == -1))
            build.AddProblem(Table, id, "it never ends: its last stage wants \"EndStage\": true");
        Tell(FindOpen(build, id, quest), "nothing follows, and the quest isn't over: \"EndStage\": true, or a NextStage");
        Tell(FindEndless(quest), "the player never gets out of it: all that follows leads back here");
        Tell(FindLost(build, id, quest), "nothing leads to this stage");
        Tell(FindUnasked(build, id, quest), "nobody is asked for its answers: they come after a line, so its MessageList wants one");

        void Tell(IEnumerable<int> stages, string what)
        {
            foreach (int stage in stages)
                build.AddProblem(Table, $"{id}.QuestStageMap.{stage}", what);
        }
    }

    delegate void Problem(string what, bool canWait = false);

    /// <summary>All that is said is written, all that is written is said, and by somebody who is there.</summary>
    static void CheckWords(QuestInfo quest, int number, QuestStage stage, Problem problem)
    {
        var words = quest.Words[number.ToString()];
        foreach (string text in stage.MessageList.Select(static line => line.TextID).Concat((stage.Options ?? []).Select(static option => option.TextID)))
            if (string.IsNullOrEmpty(words?.GetText(text)))
                problem($"there is no text '{text}'");
        foreach (string word in (words?.Map.Values ?? Enumerable.Empty<string>()).SelectMany(ScriptTexts.UnknownIn))
            problem($"nobody knows what [{word}] means");
        foreach (var (key, text) in words?.Map ?? [])
            foreach (string empty in BracketStep.FindEmpty(text, TellingOf(stage, key)))
                problem($"'{key}': {empty}");
        foreach (string left in (words?.Map.Keys ?? Enumerable.Empty<string>()).Where(key => IsLeft(stage, key)))
            problem($"nobody says its text '{left}'");
        foreach (var line in stage.MessageList)
        {
            if (string.IsNullOrEmpty(line.EntityID) && IsSpoken(quest.GetStageText(number, line.TextID)))
                problem($"'{line.TextID}' says 我, and nobody says it: an EntityID tells who, or quotes “ ” do", canWait: true);
            if (FindFar(stage, line.EntityID) is { } far)
                problem($"'{line.EntityID}' speaks, and stands in '{far}'");
        }
    }

    /// <summary>The leader takes an offer up, and answers whoever has spoken.</summary>
    static Telling TellingOf(QuestStage stage, string key) =>
        stage.MessageList.Find(line => line.TextID == key) is { } line ? BracketStep.TellingOf(line.EntityID)
        : key == "TriggerEntityText" ? ToOneOf([stage.TriggerEntityID])
        : stage.Options?.Exists(option => option.TextID == key) == true ? ToOneOf(stage.MessageList.Select(static line => line.EntityID))
        : Telling.ByNobody;

    static Telling ToOneOf(IEnumerable<string> people) =>
        people.Any(static one => BracketStep.TellingOf(one) == Telling.ToSomebody) ? Telling.ToSomebody : Telling.ToNobody;

    /// <summary>Answers and stages lead to others that are there, and whoever can't go on reads why.</summary>
    static void CheckWays(QuestInfo quest, int number, QuestStage stage, Problem problem)
    {
        foreach (var option in stage.Options ?? [])
        {
            if (!quest.QuestStageMap.ContainsKey(option.LinkStage))
                problem($"the answer '{option.TextID}' leads nowhere: there is no stage {option.LinkStage} for its LinkStage");
            if (Triggers.GetTrigger(option.Condition)?.Conditions.Exists(static condition => condition.FailedTextID is null) == true)
                problem($"'{option.Condition}' refuses an answer, and doesn't say why: it wants an else");
        }
        foreach (int other in (ReadOnlySpan<int>)[stage.NextStage, stage.PreStage])
            if (other >= 0 && !quest.QuestStageMap.ContainsKey(other))
                problem($"it names stage {other}, which isn't there");
        if (stage.LocationID != "" && stage.RegionID == "")
            problem($"it doesn't say where in '{stage.LocationID}'");
        if (ComesBackUntold(quest, number))
            problem("it follows itself, and nothing is told in between: that would never end");
    }

    /// <summary>Who tells a story says 我们 at most. What stands in quotes or behind a colon is somebody's, and some people are called so.</summary>
    static bool IsSpoken(string line) => Self().Replace(line, "").Contains('我')
        && !People.GetAllChrInfoMap().Values.Any(person => person.GetName() is var name && name.Contains('我') && line.Contains(name));

    [GeneratedRegex("“[^”]*”?|：.*|我们|你看我，我看你")]
    private static partial Regex Self();

    /// <summary>"line2" of a stage that has only two lines, as it stays behind when one is taken out.</summary>
    static bool IsLeft(QuestStage stage, string text) =>
        (text.StartsWith("line", StringComparison.Ordinal) || text.StartsWith("option", StringComparison.Ordinal))
        && !stage.MessageList.Exists(line => line.TextID == text) && stage.Options?.Exists(option => option.TextID == text) != true;

    /// <summary>By their names, the places that are called so or have such a region.</summary>
    static ILookup<string, string> FindPlaceNames() => Map.GetAllMapInfos().Values
        .SelectMany(static place => place.RegionDataDict.Keys.Select(region => place.Words[region]?.GetText("Name")).Append(place.GetName())
            .Where(static name => name?.Length > 1).Select(name => (Name: name!, place.ID)))
        .ToLookup(static place => place.Name, static place => place.ID);

    /// <summary>A place of which it speaks, if it names none where the stage goes on. "三分堂的账房" may be anywhere.</summary>
    static string? FindOtherPlace(ILookup<string, string> places, QuestStage stage, string text)
    {
        string? there = stage.LocationID != "" ? stage.LocationID
            : Entities.Places.GetValueOrDefault(stage.EntityID != "" ? stage.EntityID : stage.TriggerEntityID)?.LocationID;
        var named = places.Where(place => text.Contains(place.Key, StringComparison.Ordinal)
            && !text.Contains(place.Key + '的', StringComparison.Ordinal)).ToList();
        return string.IsNullOrEmpty(there) || named.Exists(place => place.Contains(there)) ? null : named.FirstOrDefault()?.Key;
    }

    /// <summary>Whoever is killed for good would go on talking, or the quest would wait for him for ever.</summary>
    static void CheckPeople(Build build)
    {
        var needed = Quests.QuestInfos.SelectMany(static quest => quest.Value.QuestStageMap.Values.SelectMany(static stage =>
            stage.MessageList.Select(static line => line.EntityID).Append(stage.TriggerEntityID).Append(stage.EntityID)).Distinct()
            .Select(person => (Person: person, Quest: quest.Key)));
        foreach (var (person, quest) in needed.DistinctBy(static need => need.Person))
            if (Entities.GetEntityInfo(Entities.Places.GetValueOrDefault(person)?.InfoID ?? person)
                is { Type: MapEntityType.Character, IsNeverLost: false } info)
                build.AddProblem("MapEntity/MapEntityInfo/MapEntityInfo", info.ID,
                    $"the quest '{quest}' needs him, so he has to have {EntityProperty.NoAttack} or {EntityProperty.ResetOnDeath}");
    }

    /// <summary>Stages that no script sets, that nobody offers, and that follow none of these. Where a script works the number out, it may be any.</summary>
    static IEnumerable<int> FindLost(Build build, string id, QuestInfo quest)
    {
        var set = GetSet(build, id);
        if (set.Exists(static stage => stage?.ValueType != FunctionValueType.Int))
            return [];
        var reached = set.Select(static stage => stage!.IntValue).ToHashSet();
        if (id == Quests.GameData.StartQuestID || id == Tournament.GameData.TrialQuestID || CodeStep.Names(id))
            reached.Add(0);
        for (int before = -1; before != reached.Count;)
        {
            before = reached.Count;
            foreach (var (number, stage) in quest.QuestStageMap)
                if (stage.TriggerEntityID != "" && (stage.PreStage < 0 || reached.Contains(stage.PreStage)))
                    reached.Add(number);
            foreach (var stage in quest.QuestStageMap.Where(stage => reached.Contains(stage.Key)).Select(static stage => stage.Value).ToArray())
                reached.UnionWith((stage.Options ?? []).Select(static option => option.LinkStage).Append(stage.NextStage));
        }
        return quest.QuestStageMap.Keys.Where(number => !reached.Contains(number));
    }

    /// <summary>
    /// Stages whose answers stand below no line: they have none, no question leads there, and no trigger that has to do with the quest tells one.
    /// </summary>
    static IEnumerable<int> FindUnasked(Build build, string id, QuestInfo quest)
    {
        return quest.QuestStageMap.Where(stage => stage.Value is { MessageList.Count: 0, Options.Count: > 0 }
            && !quest.QuestStageMap.Values.Any(other => other.Options?.Exists(option => option.LinkStage == stage.Key) == true)
            && !build.Found.AllTriggers.Any(found => found.Trigger.Events.Concat(found.Trigger.Actions).Any(IsAbout) && found.Trigger.Actions.Exists(Tells)))
            .Select(static stage => stage.Key);

        bool IsAbout(CustomFunction call) => call.GetArg("Quest")?.StringValue == id || Inside(call, IsAbout);

        static bool Tells(CustomFunction call) => call.GetNew("QueueMessage") is not null || Inside(call, Tells);

        static bool Inside(CustomFunction call, Predicate<CustomFunction> has) => call.ArgList.Exists(arg => arg.FunctionValue is { } inner && has(inner));
    }

    static bool IsSame(CustomFunction call, CustomFunction other, string type) =>
        call.GetArg(type) is { } one && other.GetArg(type) is { } two && (one.StringValue, one.IntValue) == (two.StringValue, two.IntValue);

    /// <summary>The stages that scripts set.</summary>
    static List<FunctionArg?> GetSet(Build build, string id) =>
        [.. build.Found.Making("QuestStage").Where(call => call.GetArg("Quest")?.StringValue == id).Select(static call => call.GetNew("QuestStage"))];

    /// <summary>Where somebody is who can't have come along: who offers the stage stands elsewhere, and nothing that is seen has both.</summary>
    static string? FindFar(QuestStage stage, string? speaker) =>
        Entities.Places.GetValueOrDefault(stage.TriggerEntityID) is { } offers && Entities.Places.GetValueOrDefault(speaker ?? "") is { } speaks
        && offers.LocationID != speaks.LocationID && !stage.MessageList.Exists(line => line.Seen?.Contains(speaks.ID, StringComparison.Ordinal) == true)
            ? speaks.LocationID : null;

    /// <summary>Stages that nothing follows, and that don't end the quest as others do. Where scripts go on with it, they know when.</summary>
    static IEnumerable<int> FindOpen(Build build, string id, QuestInfo quest) =>
        quest.QuestStageMap.Values.Any(static stage => stage.EndStage)
        && GetSet(build, id).TrueForAll(stage => stage?.IntValue == quest.QuestStageMap.Keys.Min())
            ? quest.QuestStageMap.Where(stage => stage.Value is { EndStage: false, NextStage: < 0, Options: null or [] }
                && !quest.QuestStageMap.Values.Any(other => other.PreStage == stage.Key)).Select(static stage => stage.Key)
            : [];

    /// <summary>Stages from which, whatever one answers, another one always follows.</summary>
    static IEnumerable<int> FindEndless(QuestInfo quest)
    {
        var ending = new HashSet<int>();
        for (int before = -1; before != ending.Count;)
        {
            before = ending.Count;
            ending.UnionWith(quest.QuestStageMap.Where(stage => !Next(stage.Value).Any()
                || Next(stage.Value).Any(next => ending.Contains(next) || !quest.QuestStageMap.ContainsKey(next))).Select(static stage => stage.Key));
        }
        return quest.QuestStageMap.Keys.Except(ending);

        static IEnumerable<int> Next(QuestStage stage) =>
            (stage.Options ?? []).Select(static option => option.LinkStage).Concat(stage.NextStage < 0 ? [] : [stage.NextStage]);
    }

    static bool ComesBackUntold(QuestInfo quest, int first)
    {
        int stage = first;
        for (int i = 0; i < quest.QuestStageMap.Count && quest.QuestStageMap.GetValueOrDefault(stage) is { MessageList.Count: 0, Options: null } silent; i++)
            if ((stage = silent.NextStage) == first)
                return true;
        return false;
    }
}
