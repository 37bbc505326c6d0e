namespace Songfeng.Game.Item;

/// <summary>One kind of thing: what all swords of a name, all sacks of rice have in common.</summary>
public sealed class ItemInfo : TableEntry
{
    /// <summary>The rarest; the plainest is 0.</summary>
    public const int HighestGrade = 4;

    public ItemType Type;
    public ItemKind SubType;
    public int MaxStack = 1, Grade;
    public GenderRequirement GenderFlag = GenderRequirement.All;
    public ItemInfoAttributes Attributes;
    public Dictionary<ItemProperty, int> Properties = [];

    /// <summary>States that it brings, each with its minutes; 0 or less lasts.</summary>
    [Names("ModifierInfoID")]
    public OrderedDictionary<string, int>? Modifiers;
    public List<AdditionalProperty>? AddProperties;
    public TreatableInjuryList? TreatableInjuries;
    public TreatablePoison? TreatablePoison;
    public OrderedDictionary<BuildingProperty, int>? BuildingProperties;
    public List<PoisonEffectData>? PoisonEffects;

    /// <summary>What it does by itself when its owner strikes or is struck.</summary>
    public List<AttackEffect>? AttackEffectList;
    public List<DefenceEffect>? DefenceEffectList;

    /// <summary>What it teaches.</summary>
    [Names("MartialID")]
    public string? ContainMartial;
    [Names("KnowledgeID")]
    public string? ContainKnowledge;
    [Names("Recipe")]
    public string? ContainRecipe;
    public string? ClothSpName, ProjectileSP;

    /// <summary>The picture in lists; without one that of its kind.</summary>
    public string? Icon;

    /// <summary>The name without tags, for places that have their own colour.</summary>
    public string GetColorlessName() => Words.GetText("ColorlessName") is { Length: > 0 } plain ? plain : GetName();

    /// <summary>What comes of it when somebody uses it, or one of the lines for all of its kind.</summary>
    public string GetEffectiveUseDesc() =>
        Words.GetText("EffectiveUseDesc") is { Length: > 0 } own ? own
        : Items.GetSubItemTypeInfo(SubType)?.UseTextID is { } usual ? Texts.FormatNextLine(usual)
        : "";

    public string GetReadableContent() => Words.GetText("ReadableContent");

    public string GetModifierDesc(string modifierID) => Words[modifierID]?.GetText("Desc") ?? "";

    /// <summary>-1 if it has none.</summary>
    public int GetProperty(ItemProperty property)
    {
        numbers ??= Numbers.List(Properties, missing: -1);
        return (uint)property < numbers.Length ? numbers[(int)property] : -1;
    }

    /// <summary>By property: all things are asked for them all the time, so no map.</summary>
    int[]? numbers;

    public int GetBuildingProperty(BuildingProperty property) => BuildingProperties?.GetValueOrDefault(property) ?? 0;

    public bool CheckAttributes(ItemInfoAttributes flags) => (Attributes & flags) == flags;

    /// <summary>Whoever eats it is less hungry.</summary>
    public bool Fills => CheckAttributes(ItemInfoAttributes.Useable) && Fullness > 0;

    int Fullness => AddProperties?.Find(static change => change is { EffectType: PropertyEffectType.Restore, Property: CharacterPropertyType.Hunger })
        ?.Value.GetValue(null) ?? 0;

    /// <summary>
    /// The part of a day for which it feeds somebody. Whoever counts food in days asks for it. Everybody sits down twice a day, however much
    /// lies in his bowl.
    /// </summary>
    public float Ration => ration ??= Math.Min(.5f, Fullness / FullnessADay);

    float? ration;

    /// <summary>What somebody uses up from morning to morning.</summary>
    public const float FullnessADay = 132_000;

    /// <summary>吃喝　酒</summary>
    public string GetKindText() => string.Join('　', new[] { Items.GetItemTypeInfo(Type)?.GetName(), Items.GetSubItemTypeInfo(SubType)?.GetName() }.Distinct());

    public string GetBaseDetail() => ItemDetail.Base(this, null);

    public string GetMaterialDetail() => ItemDetail.Material(this, null);

    /// <summary>What it does, and the caption of that.</summary>
    public string GetExtraDetail(out string typeName)
    {
        typeName = Texts.GetText(Items.GetSubItemTypeInfo(SubType)?.DetailNameID);
        return ItemDetail.Extra(this, null);
    }

    /// <summary>The school already keeps what this book teaches.</summary>
    public bool CheckCollected() =>
        ContainMartial is not null && Skills.HasCollectMartial(ContainMartial)
        || ContainKnowledge is not null && Knowledge.HasCollectKnowledgeBook(ID)
        || Recipes.HasCollected(ContainRecipe);
}
