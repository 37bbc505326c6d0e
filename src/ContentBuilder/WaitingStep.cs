namespace Songfeng.ContentBuilder;

/// <summary>Of several that wait for each other none ever comes: quests, what is found out, and skills and buildings that want others first.</summary>
static class WaitingStep
{
    public static void Run(Build build)
    {
        Check("QuestInfo/QuestInfo", Quests.QuestInfos, static quest => quest.PreQuest is { } before ? [before] : []);
        Check("Research/ResearchInfo", Research.ResearchInfos, static research => research.PreconditionList);
        Check("Martial/MartialInfo", Skills.GetAllMartialSkillInfos(),
            static skill => skill.Required(PrerequisiteType.MartialLevel).Select(static wanted => wanted.Key));
        Check("Knowledge/KnowledgeInfo", Knowledge.GetAllKnowledgeSkillInfos(),
            static skill => skill.Required(PrerequisiteType.KnowledgeLevel).Select(static wanted => wanted.Key));
        Check("Building", Buildings.GameData.BuildingInfoMap.ToDictionary(static building => $"{building.Key}", static building => building.Value),
            static building => building.RelyBuildings.Select(static wanted => $"{wanted}"), $"{nameof(BuildingGameData.BuildingInfoMap)}.");

        void Check<T>(string table, IReadOnlyDictionary<string, T> all, Func<T, IEnumerable<string>> before, string path = "")
        {
            foreach (string id in all.Keys)
                if (FindWayBack(id, all, before) is { } way)
                    build.AddProblem(table, path + id, $"it can never begin: {string.Join(" waits for ", way)}");
        }
    }

    /// <summary>The shortest way from it to itself.</summary>
    static IEnumerable<string>? FindWayBack<T>(string id, IReadOnlyDictionary<string, T> all, Func<T, IEnumerable<string>> before)
    {
        var seen = new HashSet<string>();
        var ways = new Queue<string[]>([[id]]);
        while (ways.TryDequeue(out string[]? way))
            foreach (string next in all.TryGetValue(way[^1], out var last) ? before(last) : [])
                if (next == id)
                    return [.. way, next];
                else if (seen.Add(next))
                    ways.Enqueue([.. way, next]);
        return null;
    }
}
