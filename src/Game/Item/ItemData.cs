using System.Text.Json.Serialization;

namespace Songfeng.Game.Item;

/// <summary>What sets a self-made or named thing apart.</summary>
public sealed record SelfMadeData
{
    [JsonPropertyName("0")]
    public string? CustomName;

    [JsonPropertyName("1")]
    public string? CustomDesc;

    /// <summary>The skill of a record that somebody wrote down.</summary>
    [JsonPropertyName("2")]
    public string? RelateMartialID;

    /// <summary>Whose it was; -1 for nobody that can be told.</summary>
    [JsonPropertyName("3")]
    public int PartOfChrID = -1;

    [JsonPropertyName("4")]
    public string? PartOfChrInfoID;

    [JsonPropertyName("5")]
    public string? PartOfChrName;
}

/// <summary>Poison that somebody has put into a thing. Saved as "0" [skill level, remaining times, who], "1" [[effect, factor] …].</summary>
[JsonConverter(typeof(MixedPoisonConverter))]
public sealed class MixedPoison
{
    /// <summary>Who did it; -1 if nobody knows of any.</summary>
    public int EmpoisonChrID = -1;
    public int SkillLevel, RemainTimes;
    public List<PoisonEffectData> Effects = [];

    public bool IsSame(MixedPoison other) =>
        EmpoisonChrID == other.EmpoisonChrID && SkillLevel == other.SkillLevel && Effects.SequenceEqual(other.Effects);

    public MixedPoison Clone() => new() { EmpoisonChrID = EmpoisonChrID, SkillLevel = SkillLevel, RemainTimes = RemainTimes, Effects = [.. Effects] };
}

/// <summary>A stack of one kind of thing, with all that sets it apart from other stacks. Containers hold its id.</summary>
[JsonConverter(typeof(ItemDataConverter))]
public sealed partial class ItemData
{
    /// <summary>The key under which a wrapped thing says what is in it.</summary>
    public const string Inside = "MarryGift";

    /// <summary>Somebody has wrapped something in it.</summary>
    public bool IsPresent => GetCustomStringValue(Inside) is not null;

    internal int Stored;
    ItemInfo? info;

    public int ID { get; internal set; }

    public string InfoID { get; internal set; } = "";

    /// <summary>What it has of its own; the rest is as with all of its kind.</summary>
    internal Dictionary<ItemProperty, int> Properties { get; set; } = [];
    internal Dictionary<string, string>? CustomStringValues { get; set; }
    internal Dictionary<string, int>? CustomIntValues { get; set; }

    /// <summary>What is set into it: kinds of things, in their order.</summary>
    public List<string>? EnchaseList { get; internal set; }
    public List<RandomPropertyData>? RandomPropertyList { get; internal set; }
    public SelfMadeData? SelfMadeData { get; set; }

    /// <summary>The school doesn't count on what is poisoned, so it counts again.</summary>
    public MixedPoison? ContainPoison
    {
        get;
        set
        {
            field = value;
            Items.StockChanged(InfoID);
        }
    }

    /// <summary>Null for a thing whose kind is no longer in the tables.</summary>
    public ItemInfo? Info => info ??= Items.TryGetItemInfo(InfoID, out var found) ? found : null;

    /// <summary>Never below 0 nor above what a stack of its kind holds.</summary>
    public int Amount
    {
        get => Info is { } kind ? Math.Clamp(Stored, 0, kind.MaxStack) : Stored;
        set
        {
            if (Info is null)
                return;
            Stored = Math.Clamp(value, 0, Info.MaxStack);
            Items.StockChanged(InfoID);
        }
    }

    public int GetBaseProperty(ItemProperty property) =>
        Properties.TryGetValue(property, out int own) ? own : Info?.GetProperty(property) ?? 0;

    public void SetProperty(ItemProperty property, int value) => Properties[property] = value;

    public string? GetCustomStringValue(string key) => CustomStringValues?.GetValueOrDefault(key);

    public void SetCustomStringValue(string? key, string? value)
    {
        if (!string.IsNullOrEmpty(key) && !string.IsNullOrEmpty(value))
            (CustomStringValues ??= [])[key] = value;
    }

    public int GetCustomIntValue(string key) => CustomIntValues?.GetValueOrDefault(key) ?? 0;

    public void SetCustomIntValue(string? key, int value)
    {
        if (!string.IsNullOrEmpty(key))
            (CustomIntValues ??= [])[key] = value;
    }

    public bool IsPoisoned() => ContainPoison is { EmpoisonChrID: not -1 };

    public WeaponKind WeaponKind => (WeaponKind)GetBaseProperty(ItemProperty.EquipType);

    public bool IsEquipment => Info?.Type == ItemType.Equipment;

    /// <summary>Nobody can wear it until a smith has mended it.</summary>
    public bool IsBroken => IsEquipment && GetBaseProperty(ItemProperty.Durability) == 0;

    /// <summary>It won't hold for another fight or two.</summary>
    public bool IsNearlyBroken => IsEquipment && GetBaseProperty(ItemProperty.Durability) * 10 <= GetBaseProperty(ItemProperty.MaxDurability);

    /// <summary>Deletes it, wherever it is.</summary>
    public void Release() => Items.RemoveItem(ID);

    public string GetName() => Condition + Named(static info => info.GetName());

    public string GetColorlessName() => Condition + GetWholeName();

    /// <summary>What it was called before it broke.</summary>
    public string GetWholeName() => Named(static info => info.GetColorlessName());

    public string GetDesc() => SelfMadeData?.CustomDesc is { Length: > 0 } own ? own : Info?.GetDesc() ?? "";

    public string GetFullName() => Items.GetItemNameWithUnitByData(this, Amount);

    public string? GetReadableContent() => GetCustomStringValue("ReadContent") is { Length: > 0 } own ? own : Info?.GetReadableContent();

    /// <summary>What it does, and the caption of that.</summary>
    public string GetExtraDetail(out string typeName)
    {
        typeName = "";
        Info?.GetExtraDetail(out typeName);
        return Info is { } kind ? ItemDetail.Extra(kind, this) : "";
    }

    string Condition => IsBroken ? Texts.GetText("Broken") : "";

    string Named(Func<ItemInfo, string> ofKind) => SelfMadeData?.CustomName is { Length: > 0 } own ? own : Info is null ? "" : ofKind(Info);
}
