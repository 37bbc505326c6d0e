namespace Songfeng.Game.Characters;

public enum InjuryType
{
    Injury = 0,
    Disease = 1,
}

public enum InjuryFactor
{
    HPFactor = 0,
    EfficiencyFactor = 1,
    DefFactor = 2,
    ForceDefFactor = 3,
}

/// <summary>A kind of wound or illness.</summary>
public sealed class InjuryInfo : TableEntry
{
    public InjuryType Type;

    /// <summary>How well it heals, in percent.</summary>
    public int RecoverFactor;

    /// <summary>What each point of it takes from whom it troubles.</summary>
    public Dictionary<InjuryFactor, float> FactorMap = [];
    public string TextureName = "";

    /// <summary>The state that everybody is in who has one of the type.</summary>
    internal string StateKey => Type == InjuryType.Disease ? "Ill" : "Injured";
}

/// <summary>Which property a factor lowers, and how.</summary>
public sealed class InjuryFactorInfo
{
    public int NameID;
    public bool IsPercent;
    public PropertyEffectType EffectType;
    public CharacterPropertyType EffectProperty;
}

public sealed class InjuryGameData
{
    /// <summary>By factor.</summary>
    public List<InjuryFactorInfo> InjuryFactorInfoList = [];

    /// <summary>The hurt that inner force leaves.</summary>
    public string NeishangID = "";
    public int SeeDoctorCost;
}

/// <summary>Wounds and how they heal.</summary>
public sealed partial class InjuryModel : ModelBase<InjuryModel>
{
    public InjuryGameData GameData { get; private set; } = new();

    public OrderedDictionary<string, InjuryInfo> InjuryInfoMap { get; private set; } = [];

    public override void LoadGameData()
    {
        DataManager.Instance.LoadGame<InjuryGameData>(mName, table => GameData = table);
        DataManager.Instance.LoadEntries<InjuryInfo>("InjuryInfo/InjuryInfo", LocalizationType.Injury, map => InjuryInfoMap = map);
    }

    public InjuryInfo? GetInjuryInfoByID(string? id) => string.IsNullOrEmpty(id) ? null : InjuryInfoMap.GetValueOrDefault(id);
}
