namespace Songfeng.Game.Characters;

/// <summary>How a person is inclined. Others like or dislike it.</summary>
public enum ChrNature
{
    Frank = 0,
    Sinister = 1,
    Cunning = 2,
    Cruel = 3,
    Honest = 4,
}

/// <summary>The names under which the table keeps single numbers.</summary>
public enum PlayerConstantProperty
{
    StaminaLackThreshold, StaminaUseUpThreshold, HungerLackThreshold, HungerUseUpThreshold, MoodLowThreshold, MoodBadThreshold,
    StressHighThreshold, StressIncrease, StressRecover,
}

public sealed record CharacterHPStatusInfo(int HPPercent, string DescID);

public sealed class GenderTypeInfo
{
    public string NameID = "";

    /// <summary>他, 她 …</summary>
    [Names("Text")]
    public string PersonID = "";

    public string GetName() => Texts.GetText(NameID);
}

public sealed class CharacterNature
{
    public string NameID = "", DescID = "";

    /// <summary>How well it goes with each other nature.</summary>
    public Dictionary<ChrNature, int> FactorMap = [];

    public string GetName() => Texts.GetText(NameID);

    public string GetDesc() => Texts.GetText(DescID);
}

public sealed class BodyPart
{
    public int ID;

    [Names("Text")]
    public string TextID = "";

    /// <summary>What an animal has there, if it is called otherwise.</summary>
    [Names("Text")]
    public string AnimalTextID = "";

    /// <summary>What a hit there counts.</summary>
    public float DamageFactor = 1;

    public string GetName(bool isAnimal = false) => Texts.GetText(isAnimal && AnimalTextID != "" ? AnimalTextID : TextID);
}

/// <summary>What holds for all people.</summary>
public sealed class CharacterGameData
{
    /// <summary>The template of the school's leader.</summary>
    [Names("CharacterInfoID")]
    public string PlayerChrInfoID = "";
    public Dictionary<GenderType, GenderTypeInfo> GenderTypeInfoMap = [];
    public Dictionary<DispatchType, DispatchInfo> DispatchInfoMap = [];

    /// <summary>From whole to dying.</summary>
    public List<CharacterHPStatusInfo> HPStatusList = [];

    /// <summary>By nature.</summary>
    public List<CharacterNature> CharacterNatureTable = [];

    /// <summary>What each kind of background is called.</summary>
    [Names("Text")]
    public List<string> CharacterSettingNameTable = [];
    public List<BodyPart> BodyPartList = [];

    /// <summary>
    /// How people stand at their trade, by a word of their kind: "linjiang-smith" is a smith. By the whole kind, "town-6", those who
    /// are at it only while they work.
    /// </summary>
    public Dictionary<string, string> TradePoses = [];
    public OrderedDictionary<CharacterPropertyType, CharacterProperty> ChrPropertyInfoMap = [];
    public Dictionary<PlayerConstantProperty, int> PlayerConstantValueMap = [];

    /// <summary>What people wear who have nothing else.</summary>
    [Names("ItemInfo")]
    public Dictionary<GenderType, List<string>> DefaultClothsMap = [];
    public List<CharacterPropertyType> TalentPropertyList = [];

    /// <summary>States by how good the mood is, how fine the workplace, how comfortable the camp.</summary>
    [Names("ModifierInfoID")]
    public List<string> MoodsModifierList = [], BeautyModifierList = [], RestModifierList = [];

    /// <summary>What a mastered skill of each grade adds, and how much all of one grade can.</summary>
    public Dictionary<int, int> MartialAdditionMap = [], MartialAdditionLimitMap = [];
    public Dictionary<CharacterPropertyType, int> DefaultPlayerPropertyMap = [];

    /// <summary>By generation: how much more those outside the school make of what they have learned.</summary>
    public List<float> StandingAttainmentFactors = [];

    /// <summary>What a minute gives at least.</summary>
    public float DefaultPotentialGain, DefaultZhenqiGain;
    public int LackToolDebuffDuration;
    [Names("KnowledgeID")]
    public string LiterateID = "";
    public Dictionary<int, float> GiftFavorFactorMap = [];
    public float MaxPotential, MaxZhenqi, RebelSpeed, QuitSchoolRebel;
}
