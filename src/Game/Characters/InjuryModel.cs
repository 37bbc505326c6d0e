namespace Songfeng.Game.Characters;

/// <summary>Which property a factor lowers, and how.</summary>
public sealed class InjuryFactorInfo
{
    public string NameID = "";
    public bool IsPercent;
    public PropertyEffectType EffectType;
    public CharacterPropertyType EffectProperty;
}

public sealed class InjuryGameData
{
    /// <summary>By factor.</summary>
    public List<InjuryFactorInfo> InjuryFactorInfoList = [];

    /// <summary>The hurt that inner force leaves.</summary>
    [Names("InjuryID")]
    public string InnerInjuryID = "";
    public int SeeDoctorCost;
}

/// <summary>Wounds and how they heal.</summary>
public sealed partial class InjuryModel : ModelBase<InjuryModel>
{
    public InjuryGameData GameData { get; private set; } = new();

    public OrderedDictionary<string, InjuryInfo> InjuryInfoMap { get; private set; } = [];

    public override void LoadGameData()
    {
        Tables.LoadGame<InjuryGameData>(FileStem, table => GameData = table);
        Tables.LoadEntries<InjuryInfo>("InjuryInfo/InjuryInfo", map => InjuryInfoMap = map);
    }

    public InjuryInfo? GetInjuryInfoByID(string? id) => string.IsNullOrEmpty(id) ? null : InjuryInfoMap.GetValueOrDefault(id);
}
