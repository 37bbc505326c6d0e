namespace Songfeng.ContentBuilder;

/// <summary>Checks the words by which people know when to say a line: with a wrong one it would never be heard.</summary>
static class TalkStep
{
    const string File = "data/Talk.json";

    public static void Run(Build build)
    {
        if (Talks.Lines.Count == 0)
            return;
        var known = new Dictionary<string, HashSet<string>>
        {
            ["who"] = [.. IDs("Alliance/AllianceInfo"), .. IDs("Character/ChrInfo").SelectMany(TalkModel.GetTrades),
                .. People.Characteristics.Keys, .. IDs("Knowledge/KnowledgeInfo"), .. IDs("Martial/MartialInfo")],
            ["where"] = [.. IDs("Map/MapInfo"),
                .. Map.GetAllMapInfos().Values.SelectMany(static map => map.RegionDataDict.Keys).Select(static region => region.Split('-')[0])],
            ["when"] = [],
            ["feels"] = [.. IDs("ModifierInfo/ModifierInfo")],
            ["thinks"] = [],
            ["beside"] = [],
            ["after"] = [.. IDs("ItemInfo/ItemInfo")],
        };
        foreach (var (field, words) in known)
            words.UnionWith(TalkModel.GetWords(field));
        string[] text = build.Read(File).Split('\n');
        foreach (var line in Talks.Lines)
        {
            if (!TalkModel.Topics.Contains(line.Say))
                Problem(line, "say", line.Say, TalkModel.Topics);
            foreach (string condition in line.Words)
                if (condition.Split('=') is [var field, var word]
                    && !known[field].Contains(word)
                    && !(field == "after" && (build.Found.IsCalled("PeopleTalkOf", word) || build.Found.IsCalled("PersonTalksOf", word))))
                    Problem(line, field, word, known[field]);
        }

        IEnumerable<string> IDs(string table) =>
            build.Files("data/" + table, "*.json").SelectMany(file => PlainData.EntriesOf(Path.Combine(build.Content, file)));

        void Problem(TalkLine line, string field, string word, IEnumerable<string> right) =>
            build.Problems.Add(File, Array.FindIndex(text, row => row.Contains($"\"id\": \"{line.ID}\"")) + 1,
                $"'{word}' is nothing that '{field}' knows; '{Spelling.Nearest(word, right)}' is the nearest");
    }
}
