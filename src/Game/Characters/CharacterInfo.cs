namespace Songfeng.Game.Characters;

public enum EquipmentPosition
{
    Weapon = 0,
    Body = 1,
    Special = 2,
    Armor = 3,
    Tool = 4,
}

/// <summary>A thing that people of a kind have: made anew for each of them.</summary>
public sealed record EquipmentModel([property: Names("ItemInfo")] string InfoID, int Quality = 0);

/// <summary>A skill or knowledge of a template, with the levels that it may have.</summary>
public sealed record SkillEntry(int Lvl, int MaxLvl = 0)
{
    public int Draw() => GameRandom.Range(Lvl, Math.Max(Lvl, MaxLvl) + 1);

    /// <summary>A level that nobody like him has any more is drawn anew.</summary>
    public int Adjust(int level) => level >= Lvl && level <= Math.Max(Lvl, MaxLvl) ? level : Draw();
}

/// <summary>So many points, to be split into parts within bounds.</summary>
public sealed record CharacterPointInfo(int Amount, int Min, int Max);

/// <summary>What people are made from.</summary>
public sealed class CharacterInfo : TableEntry
{
    public int Age = Character.AdultAge;
    public GenderType Gender;
    public ChrNature Nature;
    [Names("Family")]
    public string AllianceID = "";
    public int Generation;
    public CharacterClass Class;
    public bool NeedRandomName, CanEnroll;

    /// <summary>Where they come from and what they have been through is drawn, else told.</summary>
    public bool RandomChrSetting;
    public List<CharacterSettingData>? CharacterSettings;
    public Dictionary<CharacterPropertyType, int> Properties = [];
    public OrderedDictionary<EquipmentPosition, EquipmentModel> EquipMap = [];
    [Names("MartialID")]
    public OrderedDictionary<string, SkillEntry> MartialSkillMap = [];
    [Names("KnowledgeID")]
    public OrderedDictionary<string, SkillEntry> KnowledgeMap = [];
    [Names("MartialID")]
    public OrderedDictionary<MartialSkillType, string> EquipMartialSkillMap = [], SecondEquipMartialSkillMap = [];

    /// <summary>The meridian points that are open from the start.</summary>
    public List<int> OpenAcupoints = [];
    public bool RandomImage;

    /// <summary>The whole face; of one that is drawn, only what everybody knows him by.</summary>
    public CharacterImageSet? ImageSet;
    public CharacterPreset? Preset;

    public string GetTitle() => Words.GetText("Title");

    public string GetNickName() => Words.GetText("NickName");

    public int GetBaseProperty(CharacterPropertyType property) => Properties.GetValueOrDefault(property);
}

/// <summary>What is drawn for each person of a template.</summary>
public sealed class CharacterPreset
{
    /// <summary>Empty: each as likely as the others.</summary>
    public OrderedDictionary<ChrNature, int> NatureMap = [];
    public bool RandomProperty, RandomExp, RandomMoral, RandomAge;
    public CharacterPointInfo PropertyPoint = new(0, 0, 0);
    public int ExperienceMin, ExperienceMax, MoralMin, MoralMax;
    public int MinAge = Character.AdultAge, MaxAge = Character.AdultAge;
    public List<GenderType> Genders = [];

    /// <summary>One of each is worn. Whoever finds no clothes here wears the usual ones.</summary>
    [Names("ItemInfo")]
    public Dictionary<GenderType, List<string>>? ClothMap;
    [Names("ItemInfo")]
    public List<string>? WeaponList, ArmorList, SpecialList;

    public List<string>? Choice(EquipmentPosition position, GenderType gender) => position switch
    {
        EquipmentPosition.Weapon => WeaponList,
        EquipmentPosition.Body => ClothMap?.GetValueOrDefault(gender),
        EquipmentPosition.Special => SpecialList,
        EquipmentPosition.Armor => ArmorList,
        _ => null,
    };
}
