namespace Songfeng.Game.Martial;

/// <summary>Skills or knowledge that another one asks for, with the level of each.</summary>
public sealed class SkillPrerequisite
{
    public OrderedDictionary<string, int> DataMap = [];
}

/// <summary>A level at which a skill stays until its owner is ready for more.</summary>
public sealed class MartialChokepointInfo
{
    public int MaxLevel;

    /// <summary>Meridians that must be open to pass it.</summary>
    public List<int>? RelyChannels;
    public List<PropertyRequirement>? PropertyRequirements;
}

/// <summary>A knowledge without which the skill is only half understood.</summary>
public sealed class MartialImpactKnowledge
{
    const float WithoutIt = .8f;

    [Names("KnowledgeID")]
    public string KnowledgeID = "";
    public int MinLvl, MaxLvl;

    /// <summary>What each level above the least one adds.</summary>
    public float Factor;

    public float GetAdditionalFactor(Character? character) =>
        character?.GetKnowledgeData(KnowledgeID) is { } known && known.Lvl >= MinLvl
            ? 1 + Factor * (Math.Min(known.Lvl, MaxLvl) - MinLvl)
            : WithoutIt;
}

/// <summary>A martial skill as the tables tell it. What somebody has learned of it is <see cref="MartialSkillData"/>.</summary>
public sealed partial class MartialSkillInfo : TableEntry
{
    /// <summary>Nobody may write it down.</summary>
    public bool ForbidWrite;
    public int Grade, Feature;
    public List<MartialSkillType> TypeList = [];
    public GenderRequirement GenderFlag = GenderRequirement.All;
    public NatureRequirement NatureFlag = NatureRequirement.All;
    public Dictionary<PrerequisiteType, SkillPrerequisite>? PrerequisiteMap;
    public List<PropertyRequirement>? PropertyRequirements;

    /// <summary>How well practice is turned into experience; at 0 the skill never gets better.</summary>
    public float ConversionFactor = 1;
    public Dictionary<MartialProperty, int> Properties = [];
    public OrderedDictionary<int, MartialMoveInfo> MovesInfoMap = [];
    public Dictionary<MartialSkillType, List<int>> NormalMovesListMap = [], ActiveMovesListMap = [], PassiveMovesListMap = [];
    public MartialImpactKnowledge? ImpactKnowledge;

    /// <summary>What it does by itself when its owner strikes or is struck.</summary>
    public List<AttackEffect>? AttackEffectList;
    public List<DefenceEffect>? DefenceEffectList;

    /// <summary>The bottlenecks in the order in which they are met.</summary>
    public List<MartialChokepointInfo>? ChokepointInfos;

    public int GetProperty(MartialProperty property) => (numbers ??= Numbers.List(Properties))[(int)property];

    /// <summary>By property: everybody's values are made of them, so no map.</summary>
    int[]? numbers;

    public MartialMoveInfo? GetMoveInfo(int movesID) => MovesInfoMap.GetValueOrDefault(movesID);

    public List<int>? GetMovesInfoIDList(MartialSkillType skillType) => NormalMovesListMap.GetValueOrDefault(skillType);

    public List<int>? GetSpecialMovesInfo(MartialSkillType skillType) => ActiveMovesListMap.GetValueOrDefault(skillType);

    public MartialChokepointInfo? GetChokepointInfo(int index) =>
        ChokepointInfos is { } all && index < all.Count ? all[index] : null;

    public float GetKnowledgeFactor(Character? character) => ImpactKnowledge?.GetAdditionalFactor(character) ?? 1;

    public IEnumerable<KeyValuePair<string, int>> Required(PrerequisiteType kind) =>
        PrerequisiteMap?.GetValueOrDefault(kind)?.DataMap ?? Enumerable.Empty<KeyValuePair<string, int>>();

    /// <summary>One type, and the first skill of it that anybody learns.</summary>
    public bool IsBasic { get; internal set; }
}
