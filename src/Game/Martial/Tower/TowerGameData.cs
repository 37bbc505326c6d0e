namespace Songfeng.Game.Martial;

/// <summary>A floor. What one wins there counts for so much more.</summary>
/// <param name="DifficultyModifierStack">How much stronger everybody is up there.</param>
/// <param name="EnemyProbabilityList">How likely each kind of shade comes.</param>
/// <param name="Guardian">The kind that keeps this floor, besides.</param>
/// <param name="Count">How many wait on a cushion, if not as many as elsewhere.</param>
public sealed record TowerStageInfo(int DifficultyModifierStack, float BonusFactor, List<float> EnemyProbabilityList, int? Guardian = null,
    RandomValueInt? Count = null);

/// <summary>A kind of shade: somebody who once sat here, and fights as a school does that is drawn for him.</summary>
/// <param name="Attainment">How far he is at least with every kind of weapon.</param>
/// <param name="MartialLevel">How well he knows the skills of this grade.</param>
/// <param name="WeaponLevel">The place of his weapon among those of its kind.</param>
/// <param name="Bonus">What it is worth to defeat him.</param>
/// <param name="IsMirror">He looks like the leader.</param>
/// <param name="BuffCountProbabilityList">How likely nothing, one, two and so on help him.</param>
public sealed record TowerEnemyInfo([property: Names("MapEntityInfo")] string EntityInfoID, int Attainment, int MartialLevel, int MartialGrade,
    int WeaponLevel, int Bonus, List<float> BuffCountProbabilityList, bool IsMirror = false);

/// <summary>Something that helps a shade.</summary>
/// <param name="IsUnique">Only one on a cushion has it.</param>
/// <param name="GroupID">Nobody has two of a group.</param>
public sealed record TowerEnemyModifier([property: Names("ModifierInfoID")] string ModifierInfoID, bool IsUnique, string? GroupID = null);

/// <summary>What the tower is made of.</summary>
public sealed class TowerGameData
{
    [Names("Map")]
    public string MapID = "", EntranceMapID = "";
    public string EntranceRegionID = "";

    /// <summary>What lets one in, and what one earns inside.</summary>
    [Names("ItemInfo")]
    public string KeyID = "";
    [Names("AccumulatePoint")]
    public string PointID = "";

    [Names("MapEntityInfo")]
    public string CushionID = "", BoxID = "", StairID = "", GateID = "";

    /// <summary>What a cushion remembers, its number; and a chest, that it holds nothing but points.</summary>
    public string IndexFlagID = "", EmptyFlagID = "";

    [Names("ModifierInfoID")]
    public string DifficultyModifierID = "";

    /// <summary>States that nobody takes out of the tower.</summary>
    [Names("ModifierInfoID")]
    public List<string> RelateModifierIDList = [];

    /// <summary>From the lowest floor to the top.</summary>
    public List<TowerStageInfo> TowerStageInfos = [];
    public RandomValueInt EnemyCountEachWave;
    public List<TowerEnemyInfo> TowerEnemyInfos = [];
    public List<TowerEnemyModifier> TowerEnemyModifiers = [];

    /// <summary>By the kind of weapon, from the plainest.</summary>
    [Names("ItemInfo")]
    public Dictionary<int, List<string>> WeaponMap = [];

    public List<ItemPool> BoxItemPools = [];

    /// <summary>What is told when a slip is used.</summary>
    [Names("Text")]
    public Dictionary<string, string> FuUseDescMap = [];

    /// <summary>Injuries, each with what happens.</summary>
    public List<string[]> TrapInjuryTextList = [];

    /// <summary>The stone monks, and how likely each stands there, for five floors at a time.</summary>
    [Names("MapEntityInfo")]
    public List<string> TotemIDList = [];
    public List<List<float>> TotemProbabilityList = [];
}
