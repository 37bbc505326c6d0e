namespace Songfeng.Game.Martial;

public sealed class KnowledgeGameData
{
    /// <summary>By rank.</summary>
    public List<KnowledgeSkillRankData> KnowledgeRankDataArray = [];
    [Names("KnowledgeID")]
    public Dictionary<string, SchoolKnowledgeInfo> SchoolKnowledgeMap = [];

    /// <summary>The knowledge that the work of a school needs, in the order in which it is shown.</summary>
    [Names("KnowledgeID")]
    public List<string> SchoolKnowledgeIDList = [];

    /// <summary>What a contest in it is called.</summary>
    [Names("Text")]
    public Dictionary<string, string> SkillCompeteNameMap = [];
}

public sealed class KnowledgeSkillRankData
{
    public string NameID = "";
    public float PracticeFactor = 1;

    public string GetName() => Texts.GetText(NameID);
}

public sealed class SchoolKnowledgeInfo
{
    /// <summary>What a minute of work teaches.</summary>
    public float WorkExp;

    /// <summary>Chances of ten thousand, each quarter, for each 25 levels.</summary>
    public List<int> InjuredChance = [];
}

public sealed class KnowledgeUserData
{
    public Dictionary<string, bool> CollectedKnowledgeBookMap = [];
    public OrderedDictionary<string, bool> CollectedKnowledgeMap = [];
}

/// <summary>What can be known, and the books that the school has collected of it.</summary>
public sealed class KnowledgeModel : Model<KnowledgeModel, KnowledgeGameData, KnowledgeUserData>
{
    OrderedDictionary<string, KnowledgeSkillInfo> infos = [];

    public IReadOnlyDictionary<string, KnowledgeSkillInfo> GetAllKnowledgeSkillInfos() => infos;

    /// <summary>What the members can read about.</summary>
    public IEnumerable<string> CollectedKnowledge => UserData.CollectedKnowledgeMap.Keys;

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<KnowledgeSkillInfo>("Knowledge/KnowledgeInfo", map => infos = map);
    }

    public override void AfterLoadUserData()
    {
        foreach (string id in UserData.CollectedKnowledgeBookMap.Keys.Where(id => !Items.TryGetItemInfo(id, out _)).ToArray())
            UserData.CollectedKnowledgeBookMap.Remove(id);
        foreach (string id in UserData.CollectedKnowledgeMap.Keys.Where(id => !infos.ContainsKey(id)).ToArray())
            UserData.CollectedKnowledgeMap.Remove(id);
    }

    public static int GetKnowledgeRankByLevel(int level) => level < 1 ? 0 : level / 50;

    public KnowledgeSkillInfo? GetKnowledgeInfoByID(string? key) => string.IsNullOrEmpty(key) ? null : infos.GetValueOrDefault(key);

    public SchoolKnowledgeInfo? GetSchoolKnowledgeInfo(string? knowledgeID) =>
        string.IsNullOrEmpty(knowledgeID) ? null : GameData.SchoolKnowledgeMap.GetValueOrDefault(knowledgeID);

    public KnowledgeSkillRankData GetKnowledgeRankData(int rank) =>
        GameData.KnowledgeRankDataArray[Math.Min(rank, GameData.KnowledgeRankDataArray.Count - 1)];

    /// <summary>All of them in their order, this one in brackets.</summary>
    public string TellRanks(int rank) => Texts.FormatTextID("Knowledge.Ranks", string.Join('、', GameData.KnowledgeRankDataArray
        .Select((one, i) => i == rank ? Texts.FormatTextID("Skill.RankHere", one.GetName()) : one.GetName())));

    /// <summary>"会干活(62)"</summary>
    public string GetLevelText(int level) => $"{GetKnowledgeRankData(GetKnowledgeRankByLevel(level)).GetName()}({level})";

    public string GetSkillCompeteName(string knowledgeID) => Texts.GetText(GameData.SkillCompeteNameMap.GetValueOrDefault(knowledgeID));

    public bool HasCollectKnowledgeBook(string? infoID) => infoID is not null && UserData.CollectedKnowledgeBookMap.ContainsKey(infoID);

    /// <summary>The book comes into the school's collection. False when it is none, or there already.</summary>
    public bool CollectKnowledgeSkillBook(string? infoID)
    {
        if (string.IsNullOrEmpty(infoID) || !Items.TryGetItemInfo(infoID, out var book)
            || GetKnowledgeInfoByID(book.ContainKnowledge) is not { } knowledge || !UserData.CollectedKnowledgeBookMap.TryAdd(infoID, true))
            return false;
        UserData.CollectedKnowledgeMap[knowledge.ID] = true;
        return true;
    }
}
