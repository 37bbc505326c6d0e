namespace Songfeng.Game.Item;

/// <summary>What a thing is worth, weighs and does, after quality, wear and its traits.</summary>
public sealed partial class ItemData
{
    const int MostHoles = 3, LeastRepair = 10;

    /// <summary>A smith is paid for iron and hours, not for the name of a sword: he reckons with no more worth than this.</summary>
    const int MostToSmith = 10_000;

    ItemQualityInfo Quality => Items.GetQualityInfo(GetBaseProperty(ItemProperty.Quality));

    public int GetFinalProperty(ItemProperty property) => property switch
    {
        ItemProperty.Weight => GetPracticalWeight(),
        ItemProperty.Value => GetPracticalValue(),
        _ => GetBaseProperty(property),
    };

    public int GetPracticalValue(bool ignoreDurability = false)
    {
        if (Info is null)
            return 1;
        int plain = GetBaseProperty(ItemProperty.Value);
        if (!IsEquipment)
            return plain;
        float value = plain;
        if (!ignoreDurability)
            value *= (float)GetBaseProperty(ItemProperty.Durability) / Math.Max(1, GetBaseProperty(ItemProperty.MaxDurability));
        value *= Quality.GetEffectFactor(QualityEffect.Value);
        if (IsPrized)
            value += value;
        return (int)MathF.Ceiling(value);
    }

    public int GetPracticalWeight()
    {
        if (Info is null)
            return 1;
        int weight = GetBaseProperty(ItemProperty.Weight);
        return !IsEquipment ? weight
            : HasTrait(SpecialRandomPropertyType.Heavy) ? (int)MathF.Ceiling(weight * 1.5f)
            : HasTrait(SpecialRandomPropertyType.Light) ? (int)MathF.Ceiling(weight * .5f)
            : weight;
    }

    /// <summary>What a decoration gives the room that it stands in.</summary>
    public int GetBuildingProperty(BuildingProperty property) =>
        Info is null ? 0 : (int)((GetBaseProperty(ItemProperty.Quality) * .1f + 1) * Info.GetBuildingProperty(property));

    public int GetAvailableHoleCount() =>
        Items.GetEquipmentTypeInfo(GetBaseProperty(ItemProperty.EquipType)) is { CanEnchase: true }
            ? Math.Clamp(Quality.EnchaseHoleCount - (EnchaseList?.Count ?? 0), 0, MostHoles)
            : 0;

    /// <summary>What it has lost in worth, as far as a smith reckons with that; so a new one is always dearer.</summary>
    public int CalcRepairCost()
    {
        int durability = GetBaseProperty(ItemProperty.Durability), most = GetBaseProperty(ItemProperty.MaxDurability);
        return durability == most
            ? 0
            : Math.Max(LeastRepair, (int)((float)(most - durability) / most * Math.Min(GetPracticalValue(ignoreDurability: true), MostToSmith)));
    }

    public bool CheckDamaged() => IsEquipment && GetBaseProperty(ItemProperty.Durability) < GetBaseProperty(ItemProperty.MaxDurability);

    public bool CheckCollectable() => Info?.CheckAttributes(ItemInfoAttributes.Collectable) == true;

    public int GetMartialRandomPropertyValue(string martialID, int moveID)
    {
        int sum = 0;
        foreach (var trait in RandomPropertyList ?? [])
            if (trait.Info is MartialRandomProperty m && m.MartialID == martialID && m.MoveID == moveID)
                sum += trait.Value;
        return sum;
    }

    /// <summary>Everything that it does to whoever wears it: by its kind and quality, by what is set in, by its traits.</summary>
    public void EquipmentApply(Character character, SetPropertiesAction action, bool updateRelateProperty)
    {
        foreach (var property in Info?.AddProperties ?? [])
            CharacterStatUtility.SetProperty(character, property, GetGain(property), action, updateRelateProperty);
        if (EnchaseList is not null)
            foreach (string id in EnchaseList)
                if (Items.TryGetItemInfo(id, out var stone))
                    CharacterStatUtility.SetProperties(character, stone.AddProperties, action, updateRelateProperty);
        if (RandomPropertyList is not null)
            foreach (var trait in RandomPropertyList)
                if (trait.Info is SimpleRandomProperty simple)
                    CharacterStatUtility.SetProperty(character, simple.AddProperty, trait.Value, action, updateRelateProperty);
    }

    /// <summary>What changes first for whoever wears this instead: "外劲 +40"; empty when it's the same.</summary>
    public string CompareWith(ItemData? worn)
    {
        return GetGainOver(worn) is var change and not 0 ? Info!.AddProperties![0].GetDetail(change) : "";
    }

    /// <summary>All that it gives whoever wears it, what it is there for first: by its kind, by what is set in, by its traits.</summary>
    public IEnumerable<string> TellGains() =>
        (Info?.AddProperties ?? []).Select(property => (Of: property, Gain: GetGain(property)))
            .Concat((EnchaseList ?? []).SelectMany(static id => Items.ItemInfoMap.GetValueOrDefault(id)?.AddProperties ?? [])
                .Select(static property => (Of: property, Gain: property.Value.GetValue(null))))
            .Concat((RandomPropertyList ?? []).Where(static trait => trait.Info is SimpleRandomProperty)
                .Select(static trait => (Of: ((SimpleRandomProperty)trait.Info!).AddProperty, Gain: trait.Value)))
            .GroupBy(static one => (one.Of.Property, one.Of.IsFactor))
            .Select(static alike => alike.First().Of.GetDetail(alike.Sum(static one => one.Gain)));

    /// <summary>How much more than what is worn it adds to the property that it is there for.</summary>
    public int GetGainOver(ItemData? worn) => Info?.AddProperties is not [var first, ..] ? 0
        : GetGain(first) - (worn?.Info?.AddProperties?.Find(other => other.Property == first.Property && other.IsFactor == first.IsFactor) is { } old
            ? worn.GetGain(old)
            : 0);

    /// <summary>
    /// Who of them would be better off with it than with what he wears, and by how much; first who gains most. With a
    /// weapon goes a skill, so nobody is told to change its kind.
    /// </summary>
    public IEnumerable<(Character Who, string Gain)> FindGainers(IEnumerable<Character> people)
    {
        int kind = Info!.GetProperty(ItemProperty.EquipType);
        return Items.GetEquipmentTypeInfo(kind)?.EquipPos is not { } place ? []
            : people.Where(person => Info.GenderFlag.Matches(person.Gender))
                .Select(person => (Who: person, Worn: person.GetEquipItem((EquipmentPosition)place)))
                .Where(each => GetGainOver(each.Worn) > 0
                    && (each.Worn is null || !Info.CheckAttributes(ItemInfoAttributes.IsWeapon) || each.Worn.Info!.GetProperty(ItemProperty.EquipType) == kind))
                .OrderByDescending(each => GetGainOver(each.Worn))
                .Select(each => (each.Who, CompareWith(each.Worn)));
    }

    int GetGain(AdditionalProperty property) => Improved(property, Quality.GetEffectFactor(QualityEffect.AdditionalProperty));

    /// <summary>Quality makes what is good about a thing better, and leaves what is bad.</summary>
    internal static int Improved(AdditionalProperty property, float factor)
    {
        int value = property.Value.GetValue(null);
        bool negative = People.GetPropertyInfo(property.Property)?.HasFlag(ChrPropertyFlags.Negative) == true;
        bool isGood = negative ? value < 0 : value > 0;
        return isGood ? (int)MathF.Ceiling(factor * value) : value;
    }

    /// <summary>Rolls the traits of a new weapon or garment.</summary>
    internal void GenerateRandomProperty()
    {
        if (!IsEquipment || Info!.CheckAttributes(ItemInfoAttributes.NoRandomProperty))
            return;
        int[] range = Items.GetRandomPropertyCountList(Info.Grade);
        int count = GameRandom.Range(range[0], range[1] + 1);
        var candidates = count > 0 ? Items.GetRandomProperties(Info) : [];
        for (; count > 0 && candidates.Count > 0; count--)
        {
            var chosen = Chance.GetRandomByWeight(candidates, static property => property.Weight);
            if (chosen is null)
                break;
            (RandomPropertyList ??= []).Add(new(chosen.ID, chosen.GetRandomValue(GetBaseProperty(ItemProperty.Quality))));
            candidates.RemoveAll(c => c == chosen || !string.IsNullOrEmpty(c.GroupID) && c.GroupID == chosen.GroupID);
        }
        RandomPropertyList?.Sort(static (a, b) => (a.Info?.Type ?? 0).CompareTo(b.Info?.Type ?? 0));
        if (GameRandom.Value < .5f && RandomPropertyList is null && Items.GameData.SpecialRandomPropertyList.GetRandomValue() is { } special)
            RandomPropertyList = [new(special.ID, 0)];
    }

    /// <summary>What the tables of today make of it: how long it lasts, and what it has of things that still exist.</summary>
    internal void Renew()
    {
        EnchaseList?.RemoveAll(static id => !Items.TryGetItemInfo(id, out _));
        RandomPropertyList?.RemoveAll(static trait => trait.Info is null);
        if (!IsEquipment)
            return;
        int now = GetBaseProperty(ItemProperty.Durability), old = GetBaseProperty(ItemProperty.MaxDurability), most = CalcMaxDurability();
        if (most == old)
            return;
        SetProperty(ItemProperty.MaxDurability, most);
        SetProperty(ItemProperty.Durability, old < 1 ? most : (int)(((long)now * most + old - 1) / old));
    }

    /// <summary>By its make and quality; heavy things last longer than light ones.</summary>
    internal int CalcMaxDurability()
    {
        int most = ItemModel.CalcMaxDurability(GetBaseProperty(ItemProperty.Tenacity), Quality.GetEffectFactor(QualityEffect.Durability));
        float factor = HasTrait(SpecialRandomPropertyType.Heavy) ? 1.5f : HasTrait(SpecialRandomPropertyType.Light) ? .5f : 1;
        return Math.Max(1, (int)MathF.Ceiling(most * factor));
    }

    /// <summary>Whoever knows about such things pays twice as much for it.</summary>
    public bool IsPrized => HasTrait(SpecialRandomPropertyType.Valuable);

    bool HasTrait(SpecialRandomPropertyType trait)
    {
        foreach (var t in RandomPropertyList ?? [])
            if (t.Info is SpecialRandomProperty special && special.SpecialType == trait)
                return true;
        return false;
    }
}
