using Songfeng.Panels;

namespace Songfeng.ContentBuilder;

/// <summary>Checks what authors want to be seen beside their lines: that each place is there, and everybody and everything can be painted.</summary>
static class SeenStep
{
    public static void Run(Build build)
    {
        bool isAnythingSeen = false;
        foreach (var (id, quest) in Quests.QuestInfos)
            foreach (var (number, stage) in quest.QuestStageMap)
                for (int i = 0; i < stage.MessageList.Count; i++)
                    Check(stage.MessageList[i].Seen, "QuestInfo/QuestInfo", $"{id}.QuestStageMap.{number}.MessageList[{i}]", id);
        foreach (var (table, path, trigger) in build.Found.AllTriggers)
        {
            string[] scenes = trigger.Seen?.Split('\n') ?? [];
            foreach (string seen in scenes)
                Check(seen, table, path, path[(path.LastIndexOf('.') + 1)..]);
            if (scenes.Length > 1 && Scenes.CountWays(trigger) is var ways && ways != scenes.Length)
                build.AddProblem(table, $"{path}.Seen", $"{scenes.Length} scenes are seen, and it asks in {ways} ways: one for each, or one for all");
            foreach (var (answer, more) in trigger.SeenAfter ?? [])
                Check($"{trigger.Seen?.Split('\n')[0]}, {more}", table, $"{path}.SeenAfter.{answer}");
        }
        foreach (var (textID, seen) in Quests.GameData.Seen)
        {
            if (!Texts.ContainsText(textID))
                build.AddProblem("Quest", $"Seen.{textID}", "there is no such text");
            Check(seen, "Quest", $"Seen.{textID}");
        }
        foreach (var (id, festival) in Festivals.GameData.FestivalInfoMap)
            foreach (var (key, seen) in festival.Seen)
                Check(seen, "Festival", $"FestivalInfoMap.{id}.Seen.{key}", festival.Story);
        CheckPrologue(OwnSchool.GameData.FirstSceneTexts, "FirstSceneTexts");
        CheckPrologue(OwnSchool.GameData.SecondSceneTexts, "SecondSceneTexts");
        if (isAnythingSeen)
            CheckMoods(build);

        void CheckPrologue(List<PrologueDesc> lines, string list)
        {
            for (int i = 0; i < lines.Count; i++)
                Check(lines[i].Seen, "School", $"{list}[{i}]");
        }

        void Check(string? seen, string table, string entry, string? story = null)
        {
            if (seen is null)
                return;
            isAnythingSeen = true;
            var stage = new Seen(seen, story);
            foreach (string problem in stage.Problems)
                build.AddProblem(table, entry, problem);
            // Some people are only there when a script has called them.
            foreach (var (who, _) in stage.People)
                if (!Seen.IsStranger(who) && !Entities.Places.ContainsKey(who) && !build.Found.IsMentioned(who))
                    build.AddProblem(table, entry, $"nobody knows who or what '{who}' is; '{Spelling.Nearest(who, Seen.Words)}' is the nearest");
        }
    }

    /// <summary>Whoever reacts to a line can be painted so, and each word leads to one mood.</summary>
    static void CheckMoods(Build build)
    {
        var table = Quests.GameData;
        if (!table.Moods.ContainsKey(QuestModel.Calm) || !table.Moods.ContainsKey(QuestModel.Puzzled))
            build.AddProblem("Quest", "Moods", $"there is no '{QuestModel.Calm}' or no '{QuestModel.Puzzled}'");
        foreach (var (name, mood) in table.Moods)
        {
            CheckPoses($"Moods.{name}.Leader", mood.Leader, mood.Face);
            CheckPoses($"Moods.{name}.Others", mood.Others, mood.Face);
        }
        foreach (var word in table.Moods.SelectMany(static mood => mood.Value.Words).CountBy(static word => word).Where(static word => word.Value > 1))
            build.AddProblem("Quest", "Moods", $"'{word.Key}' stands there {word.Value} times");
        CheckPoses(nameof(table.Speaking), table.Speaking);
        CheckPoses(nameof(table.LookingOn), table.LookingOn);
        CheckPoses(nameof(table.Skies), table.Skies.Values);
        CheckPoses(nameof(table.Deeds), [.. table.Deeds.Keys.Where(static pose => pose != QuestModel.Holds)]);
        CheckPoses(nameof(table.Held), [.. table.Held.Keys.Select(static thing => $"{QuestModel.Holds}-{thing}")]);

        void CheckPoses(string entry, ICollection<string> poses, string face = QuestModel.Calm)
        {
            if (poses.Count == 0)
                build.AddProblem("Quest", entry, "somebody has to do something");
            foreach (string pose in poses)
                if (RegionLook.IfPainted(Seen.PaintStranger("man-0", $"{pose}-{face}", looksRight: false)) is null)
                    build.AddProblem("Quest", entry, $"nobody can paint somebody in the pose '{pose}' who looks '{face}'");
        }
    }
}
