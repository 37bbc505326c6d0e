namespace Songfeng.Game.Characters;

public sealed partial class Character
{
    internal const int PropertyCount = 100;

    /// <summary>By property. Asked for all the time, so no map.</summary>
    CharacterStat?[] stats = new CharacterStat?[PropertyCount];

    /// <summary>What used things and events have changed for good.</summary>
    internal Dictionary<CharacterPropertyType, int> ChangedConsts { get; private set; } = [];
    internal Dictionary<CharacterPropertyType, int> ChangedFactors { get; private set; } = [];

    public ReadOnlySpan<CharacterStat?> Stats => stats;

    /// <summary>
    /// He is whole and in no state that could pass, so time has nothing to do with him until something happens to him. That
    /// holds for nearly everybody.
    /// </summary>
    internal bool IsSteady { get; set; }

    public CharacterStat? GetStat(CharacterPropertyType property)
    {
        // Whoever takes one of these in hand may change it.
        if (property is CharacterPropertyType.HP or CharacterPropertyType.MP)
            IsSteady = false;
        return StatOf(property);
    }

    public int GetCurrentValue(CharacterPropertyType property) => StatOf(property)?.CurrentValue ?? 0;

    public int GetMaxValue(CharacterPropertyType property) => StatOf(property)?.MaxValue ?? 0;

    public int GetEffectiveMaxValue(CharacterPropertyType property) => StatOf(property)?.EffectiveMaxValue ?? 0;

    /// <summary>What things and stories have made of a property for good.</summary>
    public int GetLastingChange(CharacterPropertyType property) =>
        ChangedConsts.GetValueOrDefault(property) + (int)(ChangedFactors.GetValueOrDefault(property) * .01f * (GetStat(property)?.RawValue ?? 0));

    /// <summary>Sleep would do nothing for him.</summary>
    public bool IsRested => GetCurrentValue(CharacterPropertyType.Stamina) >= GetMaxValue(CharacterPropertyType.Stamina);

    /// <summary>He has had nothing to eat for so long that he works, practises and feels the worse for it.</summary>
    public bool IsHungry => GetCurrentValue(CharacterPropertyType.Hunger) < People.GetConstantValue(PlayerConstantProperty.HungerUseUpThreshold);

    public string GetStatText(CharacterPropertyType property) => GetStat(property)?.GetStatText() ?? "-";

    public void SetStatRawValue(CharacterPropertyType property, int value)
    {
        if (GetStat(property) is not { } stat)
            return;
        stat.SetCurrentRawValue(value);
        OnStatRawValueChanged(property);
    }

    public void ChangeStatRawValue(CharacterPropertyType property, int change)
    {
        if (GetStat(property) is not { } stat)
            return;
        int old = stat.CurrentValue;
        stat.ChangeCurrentRawValue(change);
        OnStatRawValueChanged(property);
        int now = stat.CurrentValue;
        switch (property)
        {
            case CharacterPropertyType.Moral when IsJoinedSchool:
                OwnSchool.UpdateMoral();
                break;
            case CharacterPropertyType.Hunger:
                int least = People.GetConstantValue(PlayerConstantProperty.HungerUseUpThreshold);
                Feel(IDs.Hungry, "Travel.Hungry", change, old, now, PlayerConstantProperty.HungerUseUpThreshold,
                    now > People.GetConstantValue(PlayerConstantProperty.HungerLackThreshold));
                if (Work is not null && old < least != now < least)
                    EventDispatcher.Broadcast(Events.Character.UpdateDispatch, ID);
                break;
            case CharacterPropertyType.Stamina:
                int enough = People.GetConstantValue(PlayerConstantProperty.StaminaLackThreshold);
                Feel(IDs.Tired, "Travel.Tired", change, old, now, PlayerConstantProperty.StaminaUseUpThreshold, old <= enough && now > enough);
                break;
        }
    }

    /// <summary>A change for good. What a pool can hold and what is worked out again and again only grows and shrinks.</summary>
    public void ChangeAttribute(CharacterPropertyType property, int amount, ValueAlterMode mode)
    {
        if (GetStat(property) is not { } stat || People.GetPropertyInfo(property) is not { } info)
            return;
        if ((info.Flags & (ChrPropertyFlags.Dynamic | ChrPropertyFlags.ComplexStat)) == 0)
        {
            ChangeStatRawValue(property, mode.Apply(stat.RawValue, amount) - stat.RawValue);
            return;
        }
        if (mode == ValueAlterMode.Set)
            return;
        // It must be remembered beside the value, which doesn't last.
        int change = mode.Apply(0, amount);
        ChangedConsts[property] = ChangedConsts.GetValueOrDefault(property) + change;
        stat.ChangeConstant(change);
        OnStatRawValueChanged(property);
    }

    /// <summary>What depends on a property follows it. Pools don't pass their filling on.</summary>
    void OnStatRawValueChanged(CharacterPropertyType property)
    {
        if (People.GetPropertyInfo(property) is { } info && !info.HasFlag(ChrPropertyFlags.ComplexStat))
            CharacterStatUtility.OnPropertyChanged(info, this);
        if (property == CharacterPropertyType.Strength)
            UpdateWeaponOverLoadModifier();
        else if (property == CharacterPropertyType.EquipLoad)
            UpdateEquipWeight();
    }

    CharacterStat? StatOf(CharacterPropertyType property) => (uint)property < PropertyCount ? stats[(int)property] : null;

    internal void SetStat(CharacterPropertyType property, CharacterStat? stat) => stats[(int)property] = stat;

    /// <summary>One stat for each property that there is, with the base values of the template.</summary>
    void CreateMissingStats()
    {
        foreach (var (property, row) in People.GameData.ChrPropertyInfoMap)
        {
            int baseValue = Info?.GetBaseProperty(property) ?? 0;
            if (stats[(int)property] is { } stat)
                stat.BaseValue = baseValue;
            else
                stats[(int)property] = CharacterStat.Create(row, baseValue);
        }
        if (Info?.Preset is { } preset)
        {
            // These are drawn for each person and kept in the value itself.
            if (preset.RandomProperty)
                foreach (var talent in People.GameData.TalentPropertyList)
                    stats[(int)talent]!.BaseValue = 0;
            if (preset.RandomMoral)
                stats[(int)CharacterPropertyType.Moral]!.BaseValue = 0;
            if (preset.RandomExp)
                stats[(int)CharacterPropertyType.Experience]!.BaseValue = 0;
        }
        foreach (var (property, value) in People.GameData.DefaultPlayerPropertyMap)
            stats[(int)property]!.BaseValue = value;
    }

    /// <summary>
    /// Hunger and tiredness are felt below one bound and forgotten above another. Whoever travels says so once, walking with other
    /// words than standing about, and the player reads what it does to him.
    /// </summary>
    void Feel(string modifierKey, string travelText, int change, int old, int now, PlayerConstantProperty bound, bool isOver)
    {
        int least = People.GetConstantValue(bound);
        if (change > 0 && isOver)
            RemoveStaticModifier(modifierKey);
        else if (change < 0 && old >= least && now < least)
        {
            string? state = ReplaceModifier(Modifiers.GetStaticModifierID(modifierKey));
            bool isNew = !HaveModifier(state);
            AddStaticModifier(modifierKey);
            if (!isNew || !IsTraveling)
                return;
            RecordModel.SayOfToday(RecordType.Travel, Map.IsOnItsWay || Map.IsPassingThrough ? travelText + "Walking" : travelText, Name);
            Modifiers.GetModifierInfoByID(state)?.TellWhatItDoes();
        }
    }
}
