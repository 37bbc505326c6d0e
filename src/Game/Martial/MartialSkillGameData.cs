namespace Songfeng.Game.Martial;

/// <summary>What all martial skills share.</summary>
public sealed class MartialSkillGameData
{
    public Dictionary<MartialSkillType, MartialSkillTypeInfo> SkillTypeInfoMap = [];

    /// <summary>By rank.</summary>
    public List<MartialSkillRankData> SkillRankDataArray = [];

    /// <summary>What a weapon is fought with.</summary>
    public Dictionary<int, MartialSkillType> WeaponSkillMap = [];
    [Names("Text")]
    public List<string> MovesTargetNameArray = [];
    [Names("Text")]
    public Dictionary<MartialProperty, string> MartialPropertyNameMap = [];

    /// <summary>By grade.</summary>
    public List<float> DamageFactorTable = [], HPFactorTable = [], MPCostFactorTable = [], AtkSpeedFactorTable = [], RankFactorTable = [];
    public List<MartialFeature> MartialFeatureList = [];
    public List<MartialGradeInfo> MartialGradeList = [];

    /// <summary>What a move does before it hurts; everything else comes after.</summary>
    public Dictionary<PerformEffect, bool> PrePerformEffectMap = [];
}

public sealed class MartialSkillTypeInfo
{
    public string NameID = "";

    /// <summary>The picture in lists.</summary>
    public string Icon = "";

    /// <summary>How likely one blow follows another.</summary>
    public float ChaseFactor;
    public bool IsAttackType;

    /// <summary>The sub-type of its weapons.</summary>
    public ItemKind WeaponSubType;

    /// <summary>The property that quickens its practice, and the one that tells how good somebody is at it.</summary>
    public CharacterPropertyType RelatedEfficiency = CharacterPropertyType.None, RelateAttainment = CharacterPropertyType.None;

    /// <summary>The first skill of its type; it also stands in for those who have learned none.</summary>
    [Names("MartialID")]
    public MartialSkillData BasicSkill = new("");

    /// <summary>What changes with the level of the skill that is used for the type, and of one that isn't.</summary>
    public List<CharacterPropertyType> EquipProperties = [], EffectProperties = [];

    public string GetName() => Texts.GetText(NameID);
}

public sealed class MartialSkillRankData
{
    public string NameID = "";
    public float PracticeFactor = 1;

    /// <summary>The potential that defeating somebody of this rank is worth.</summary>
    public int BattlePotential;

    public string GetName() => Texts.GetText(NameID);
}

/// <summary>The nature of a skill: hard, soft, quick … Each is strong against one and weak against another.</summary>
public sealed class MartialFeature
{
    public int ID;
    public string NameID = "";
    public CharacterPropertyType DamageProperty = CharacterPropertyType.None;
    public Dictionary<int, float> DamageFactorMap = [];
}

public sealed class MartialGradeInfo
{
    public string NameID = "";
    public string Color = "";

    /// <summary>By rank.</summary>
    public Dictionary<int, int> AttainmentMap = [];
}
