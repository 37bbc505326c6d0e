namespace Songfeng.ContentBuilder;

/// <summary>Checks that every line of a quest has its words, and every answer leads on.</summary>
static class QuestStep
{
    public static void Run(Build build)
    {
        foreach (var (id, quest) in QuestModel.Instance.QuestInfos)
            foreach (var (number, stage) in quest.QuestStageMap)
            {
                foreach (string text in stage.MessageList.Select(line => line.TextID).Concat((stage.Options ?? []).Select(option => option.TextID)))
                    if (string.IsNullOrEmpty(quest.Texts[number.ToString()]?.GetText(text)))
                        Problem($"there is no text '{text}'");
                foreach (string text in quest.Texts[number.ToString()]?.Map.Values ?? Enumerable.Empty<string>())
                    foreach (string word in ScriptTexts.UnknownIn(text))
                        Problem($"nobody knows what [{word}] means");
                foreach (var option in stage.Options ?? [])
                    if (!quest.QuestStageMap.ContainsKey(option.LinkStage))
                        Problem($"'{option.TextID}' leads to stage {option.LinkStage}, which isn't there");

                void Problem(string what) => build.AddProblem("QuestInfo/QuestInfo", $"{id}.QuestStageMap.{number}", what);
            }
    }
}
