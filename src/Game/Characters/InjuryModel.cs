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
public sealed class InjuryModel : ModelBase<InjuryModel>
{
    public InjuryGameData GameData { get; private set; } = new();

    public OrderedDictionary<string, InjuryInfo> InjuryInfoMap { get; private set; } = [];

    public override void LoadGameData()
    {
        Tables.LoadGame<InjuryGameData>(FileStem, table => GameData = table);
        Tables.LoadEntries<InjuryInfo>("InjuryInfo/InjuryInfo", map => InjuryInfoMap = map);
    }

    /// <summary>The medicine that heals most of it for the money; null if there is none.</summary>
    public static ItemInfo? FindCure(string injuryID)
    {
        return Items.ItemInfoMap.Values.Where(thing => Heals(thing) > 0 && thing.CheckAttributes(ItemInfoAttributes.Salable))
            .MaxBy(thing => Heals(thing) / (float)Math.Max(1, thing.GetProperty(ItemProperty.Value)));

        int Heals(ItemInfo thing) => thing.TreatableInjuries?.InjuryList.Find(hurt => hurt.InjuryID == injuryID)?.TreatValue ?? 0;
    }

    public InjuryInfo? GetInjuryInfoByID(string? id) => string.IsNullOrEmpty(id) ? null : InjuryInfoMap.GetValueOrDefault(id);
}
