using System.Text;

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
            ["shared"] = [],
            ["after"] = [.. IDs("ItemInfo/ItemInfo")],
        };
        foreach (var (field, words) in known)
            words.UnionWith(TalkModel.GetWords(field));
        byte[] text = Encoding.UTF8.GetBytes(build.Read(File));
        string[] places = [.. IDs("Map/MapInfo")];
        SeasonInfo[] seasons = [.. build.Found.Things.Select(static found => found.Thing).OfType<SeasonInfo>()];
        string[][] alternatives = [.. TalkModel.Alternatives, places, [.. known["where"].Except(places)]];
        for (int i = 0; i < Talks.Lines.Count; i++)
        {
            var line = Talks.Lines[i];
            if (!TalkModel.Topics.Contains(line.Say))
                Misspelt("say", line.Say, TalkModel.Topics);
            if (string.IsNullOrEmpty(line.Text))
                Problem("it has no words: text");
            foreach (string condition in line.Conditions.SelectMany(static words => words))
                if (condition.Split('=') is [var field, var word]
                    && !known[field].Contains(word)
                    && !(field == "after" && build.Found.Made("TalkWord").Contains(word)))
                    Misspelt(field, word, known[field]);
            foreach (string[] one in alternatives)
                if (FindApart(line, one) is { } apart)
                    Problem($"nobody ever says it: {apart} never hold at once");
            if (HasNoSuchSky(line, seasons))
                Problem("nobody ever says it: there is no such weather in that season");
            if (FindSpeaker(line) is { } speaker && !line.Conditions.Where(static words => words[0].StartsWith("where=", StringComparison.Ordinal)).All(words =>
                words.Contains($"where={speaker.LocationID}") || words.Contains($"where={speaker.RegionID.Split('-')[0]}")))
                Problem($"nobody ever says it: '{speaker.ID}' stands in '{speaker.LocationID}/{speaker.RegionID}'");

            void Misspelt(string field, string word, IEnumerable<string> right) =>
                Problem($"'{word}' is nothing that '{field}' knows; '{Spelling.Nearest(word, right)}' is the nearest");

            void Problem(string what) => build.Problems.Add(File, TableText.LineOf(text, $"Lines[{i}]"), what);
        }

        IEnumerable<string> IDs(string table) =>
            build.Files("data/" + table, "*.json").SelectMany(file => PlainData.EntriesOf(Path.Combine(build.Content, file)));
    }

    /// <summary>"summer and winter", if both would have to hold.</summary>
    static string? FindApart(TalkLine line, string[] alternatives)
    {
        var wanted = line.Conditions.Select(static words => words.Select(static word => word.Split('=')[1]).ToArray())
            .Where(words => words.All(alternatives.Contains)).ToList();
        return wanted.Count > 1 && !wanted.Aggregate<IEnumerable<string>>(static (all, words) => all.Intersect(words)).Any()
            ? string.Join(" and ", wanted.Select(static words => string.Join('|', words))) : null;
    }

    static bool HasNoSuchSky(TalkLine line, SeasonInfo[] seasons)
    {
        int[] when = Left(TalkModel.Seasons), skies = Left(TalkModel.Skies);
        return when.Length > 0 && skies.Length > 0 && !when.Any(season => seasons[season].ContainWeathers.Exists(sky => skies.Contains((int)sky)));

        // Which of them the line allows.
        int[] Left(string[] all) => [.. Enumerable.Range(0, all.Length).Where(i => line.Conditions
            .Select(static words => words.Select(static word => word.Split('=')[1]).ToArray()).Where(words => words.All(all.Contains))
            .All(words => words.Contains(all[i])))];
    }

    /// <summary>Whoever alone says it, if he stays where he is written.</summary>
    static EntityPlace? FindSpeaker(TalkLine line) => (line.Who ?? "").Split(' ').Select(static who => Entities.Places.GetValueOrDefault(who))
        .FirstOrDefault(static somebody => somebody is not null && People.GetChrInfoByID(somebody.InfoID) is { CanEnroll: false });
}
