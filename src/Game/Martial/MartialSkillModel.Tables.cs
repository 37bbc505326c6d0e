namespace Songfeng.Game.Martial;

public sealed partial class MartialSkillModel
{
    const int LevelsPerRank = 50, PassedWithoutAny = 2;

    public static int GetSkillRankByLevel(int level) => level < 1 ? 0 : level / LevelsPerRank + 1;

    /// <summary>Where the rank begins.</summary>
    public static int GetLevelOfRank(int rank) => (rank - 1) * LevelsPerRank;

    /// <summary>How many bottlenecks lie behind at this level. A skill that has none counts as two, so that its moves are free.</summary>
    public static int GetChokePointByLevel(MartialSkillInfo? skill, int level)
    {
        if (skill is null)
            return 0;
        if (skill.ChokepointInfos is not { Count: > 0 } chokes)
            return PassedWithoutAny;
        int passed = chokes.FindIndex(choke => choke.MaxLevel >= level);
        return passed < 0 ? chokes.Count : passed;
    }

    public MartialSkillTypeInfo GetSkillTypeInfo(MartialSkillType type) => types[(int)type]!;

    public MartialSkillRankData GetSkillRankData(int rank) => GameData.SkillRankDataArray[Math.Min(rank, GameData.SkillRankDataArray.Count - 1)];

    public string GetSkillRankName(int rank) => GetSkillRankData(rank).GetName();

    /// <summary>All of them in their order, this one in brackets: their names alone don't tell which is higher.</summary>
    public string TellRanks(int rank) => Texts.FormatTextID("Skill.Ranks", string.Join('、', Enumerable.Range(1, GameData.SkillRankDataArray.Count - 1)
        .Select(one => one == rank ? Texts.FormatTextID("Skill.RankHere", GetSkillRankName(one)) : GetSkillRankName(one))));

    /// <summary>"熟手(142)"</summary>
    public string GetLevelText(int level) => $"{GetSkillRankName(GetSkillRankByLevel(level))}({level})";

    /// <summary>What a weapon of this kind is fought with.</summary>
    public MartialSkillType GetTypeByWeaponType(int weaponType) => GameData.WeaponSkillMap.GetValueOrDefault(weaponType);

    /// <summary>The first skill of the type that anybody learns; null for a type that there isn't.</summary>
    public string? FindBasicSkill(MartialSkillType type) => (uint)type < types.Length ? types[(int)type]?.BasicSkill.ID : null;

    public string GetBasicMartialSkillID(MartialSkillType type) => GetSkillTypeInfo(type).BasicSkill.ID;

    /// <summary>Stands in for somebody who has learned no skill of the type; the same for all, so it must not be changed.</summary>
    public MartialSkillData GetDefaultBasicMartialSkill(MartialSkillType type) => GetSkillTypeInfo(type).BasicSkill;

    public string GetMovesTargetName(int type) => Texts.GetText(GameData.MovesTargetNameArray[type]);

    public string GetMartialPropertyName(MartialProperty key) => Texts.GetText(GameData.MartialPropertyNameMap[key]);
}
