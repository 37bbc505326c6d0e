namespace Songfeng.Game.Characters;

public enum SetPropertiesAction
{
    Use = 0,

    /// <summary>Takes back what the same list gave.</summary>
    UnUse = 1,
}

/// <summary>Puts changes on people and takes them off, and works out what follows from what.</summary>
public static partial class CharacterStatUtility
{
    /// <summary>Works one property out anew; true if it has changed.</summary>
    static readonly Func<Character, bool>?[] handlers = Handlers();

    /// <summary>Works a property out, and, if it is another now, all that depends on it.</summary>
    public static void UpdateStat(CharacterPropertyType property, Character character)
    {
        if ((uint)property >= Character.PropertyCount || handlers[(int)property] is not { } handler || People.GetPropertyInfo(property) is not { } info)
            return;
        if (info.HasFlag(ChrPropertyFlags.ChangeWithMaxValue))
            character.GetStat(property)?.CacheValueForComplexStat();
        if (handler(character))
            OnPropertyChanged(info, character);
    }

    public static void UpdateStats(List<CharacterPropertyType> properties, Character character)
    {
        foreach (var property in properties)
            UpdateStat(property, character);
    }

    public static void OnPropertyChanged(CharacterProperty info, Character character) => UpdateStats(info.EffectProperties, character);

    public static void SetProperty(Character character, AdditionalProperty entry, int value, SetPropertiesAction action, bool updateRelateProperty)
    {
        if (character.GetStat(entry.Property) is not { } stat || People.GetPropertyInfo(entry.Property) is not { } info)
            return;
        int change = action == SetPropertiesAction.UnUse ? -value : value;
        // A property that is a percentage itself takes percents as points.
        bool isFactor = entry.IsFactor && !info.HasFlag(ChrPropertyFlags.Percentage);
        switch (entry.EffectType)
        {
            case PropertyEffectType.AddEffective:
                stat.ChangeEffectiveMaxFactor(change);
                break;
            case PropertyEffectType.Restore:
                character.ChangeStatRawValue(entry.Property, isFactor ? change * stat.CurrentValue / 100 : change);
                break;
            case PropertyEffectType.Add:
                if (isFactor)
                    stat.ChangeFactor(change);
                else
                    stat.ChangeConstant(change);
                if (updateRelateProperty)
                    OnPropertyChanged(info, character);
                break;
        }
    }

    public static void SetProperties(Character character, List<AdditionalProperty>? list, SetPropertiesAction action, bool updateRelateProperty)
    {
        if (list is null)
            return;
        foreach (var entry in list)
            SetProperty(character, entry, entry.Value.GetValue(null), action, updateRelateProperty);
    }

    /// <summary>With the value of each entry; those that are missing are 0.</summary>
    public static void SetProperties(Character character, List<AdditionalProperty> list, List<int> values, SetPropertiesAction action,
        bool updateRelateProperty)
    {
        for (int i = 0; i < list.Count && i < values.Count; i++)
            SetProperty(character, list[i], values[i], action, updateRelateProperty);
    }

    /// <summary>
    /// Works everything out from the beginning, in this order: where somebody comes from, what has happened to him, what he
    /// has learned, wears and suffers, and last what follows from all that.
    /// </summary>
    public static void UpdateAllStat(Character character)
    {
        foreach (var stat in character.Stats)
            stat?.BeginAnew();
        AddBackground(character);
        AddNature(character);
        character.ApplyAllInjuries();
        character.ApplyAllPoisons();
        AddLastingChanges(character);
        if (character.IsJoinedSchool)
        {
            AddMasteredSkills(character);
            character.LiterateAddition = CalcLiterateAddition(character);
            character.GetStat(CharacterPropertyType.Wit)?.ChangeConstant(character.LiterateAddition);
        }
        character.ApplyAllModifiers();
        AddMeridians(character);
        foreach (var item in character.WornItems)
            item.EquipmentApply(character, SetPropertiesAction.Use, updateRelateProperty: false);
        foreach (var property in order)
            handlers[(int)property]!(character);
        character.CheckClothes();
        handlers[(int)CharacterPropertyType.EquipLoad]!(character);
        character.UpdateWeaponOverLoadModifier();
        character.UpdateMartialModifier();
    }

    static void AddBackground(Character character)
    {
        foreach (var setting in character.CharacterSettings)
            SetProperties(character, setting.Setting?.Properties, SetPropertiesAction.Use, updateRelateProperty: false);
        foreach (string id in character.Characteristics)
            SetProperties(character, People.GetCharacteristic(id)?.Properties, SetPropertiesAction.Use, updateRelateProperty: false);
    }

    static void AddNature(Character character)
    {
        var (property, value) = character.Nature switch
        {
            ChrNature.Frank => (CharacterPropertyType.DamageReturn, 5),
            ChrNature.Sinister => (CharacterPropertyType.CritHitChance, 5),
            ChrNature.Cunning => (CharacterPropertyType.HitChance, 50),
            ChrNature.Cruel => (CharacterPropertyType.CritHitDamage, 30),
            ChrNature.Honest => (CharacterPropertyType.CounterAttack, 5),
            _ => (CharacterPropertyType.None, 0),
        };
        character.GetStat(property)?.ChangeConstant(value);
    }

    static void AddLastingChanges(Character character)
    {
        foreach (var (property, change) in character.ChangedConsts)
            character.GetStat(property)?.ChangeConstant(change);
        foreach (var (property, change) in character.ChangedFactors)
            character.GetStat(property)?.ChangeFactor(change);
    }

    static void AddMasteredSkills(Character character)
    {
        foreach (var (property, value) in CalcMasteredSkills(character))
            character.GetStat(property)?.ChangeConstant(value);
    }

    /// <summary>The first mastered skill of a grade makes its owner stronger, each further one by a little, up to a bound.</summary>
    public static IEnumerable<(CharacterPropertyType Property, int Value)> CalcMasteredSkills(Character character)
    {
        Dictionary<(CharacterPropertyType Property, int Grade), int>? gained = null;
        var tables = People.GameData;
        foreach (var skill in character.MartialSkills.Values)
        {
            if (skill.Lvl < MartialSkillData.MaxLevel || skill.Info is not { } info)
                continue;
            foreach (var type in info.TypeList)
            {
                var property = type switch
                {
                    MartialSkillType.Force => CharacterPropertyType.Vigour,
                    MartialSkillType.Dodge => CharacterPropertyType.Agility,
                    >= MartialSkillType.Fist and < MartialSkillType.Count => CharacterPropertyType.Strength,
                    _ => CharacterPropertyType.None,
                };
                if (property == CharacterPropertyType.None)
                    continue;
                int limit = tables.MartialAdditionLimitMap.GetValueOrDefault(info.Grade), had = gained?.GetValueOrDefault((property, info.Grade)) ?? 0;
                if (had < limit)
                    (gained ??= [])[(property, info.Grade)] = had < 1 ? tables.MartialAdditionMap.GetValueOrDefault(info.Grade) : Math.Clamp(had + 1, 0, limit);
            }
        }
        return gained?.Select(each => (each.Key.Property, each.Value)) ?? [];
    }

    /// <summary>Who reads much understands more.</summary>
    public static int CalcLiterateAddition(Character character) =>
        character.GetKnowledgeLevel(People.GameData.LiterateID) switch
        {
            >= KnowledgeSkillData.MaxLevel => 17,
            var level => (int)MathF.Ceiling(level / 31.25f),
        };

    static void AddMeridians(Character character)
    {
        if (Channels.GetChannelRootData(character.ID) is not { } meridians)
            return;
        foreach (var (id, point) in meridians.AcupointDataMap)
            if (point.IsOn)
                SetProperties(character, Channels.GetAcupointInfo(id)?.Properties, SetPropertiesAction.Use, updateRelateProperty: false);
    }
}
