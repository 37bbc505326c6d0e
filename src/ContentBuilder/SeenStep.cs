using Songfeng.Panels;

namespace Songfeng.ContentBuilder;

/// <summary>Checks what authors want to be seen beside their lines: that each place is there, and everybody and everything can be painted.</summary>
static class SeenStep
{
    public static void Run(Build build)
    {
        foreach (var (id, quest) in Quests.QuestInfos)
            foreach (var (number, stage) in quest.QuestStageMap)
                for (int i = 0; i < stage.MessageList.Count; i++)
                    Check(stage.MessageList[i].Seen, "QuestInfo/QuestInfo", $"{id}.QuestStageMap.{number}.MessageList[{i}]", id);
        foreach (var (table, path, trigger) in build.Found.AllTriggers)
            Check(trigger.Seen, table, path, path[(path.LastIndexOf('.') + 1)..]);
        foreach (var (textID, seen) in Quests.GameData.Seen)
        {
            if (!Texts.ContainsText(textID))
                build.AddProblem("Quest", $"Seen.{textID}", "there is no such text");
            Check(seen, "Quest", $"Seen.{textID}");
        }
        CheckPrologue(OwnSchool.GameData.FirstSceneTexts, "FirstSceneTexts");
        CheckPrologue(OwnSchool.GameData.SecondSceneTexts, "SecondSceneTexts");

        void CheckPrologue(List<PrologueDesc> lines, string list)
        {
            for (int i = 0; i < lines.Count; i++)
                Check(lines[i].Seen, "School", $"{list}[{i}]");
        }

        void Check(string? seen, string table, string entry, string? story = null)
        {
            if (seen is null)
                return;
            var stage = new Seen(seen, story);
            foreach (string problem in stage.Problems)
                build.AddProblem(table, entry, problem);
            // Some people are only there when a script has called them.
            foreach (var (who, _) in stage.People)
                if (!Seen.IsStranger(who) && !Entities.Places.ContainsKey(who) && !build.Found.IsMentioned(who))
                    build.AddProblem(table, entry, $"nobody knows who or what '{who}' is; '{Spelling.Nearest(who, Seen.Words)}' is the nearest");
        }
    }
}
