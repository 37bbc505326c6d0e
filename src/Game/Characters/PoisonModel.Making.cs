namespace Songfeng.Game.Characters;

/// <summary>What several ingredients have in common, as strong as in the strongest of them.</summary>
public sealed record SharedEffect(PoisonEffect Effect, int Grade, float Factor, int Value, List<ItemInfo> Carriers)
{
    /// <summary>Whoever mixes these things knows what comes of it.</summary>
    public bool IsKnown => Carriers.Count(carrier => Items.IsPoisonEffectUnlocked(carrier.ID, Effect.ID)) >= PoisonModel.LeastCarriers;
}

/// <summary>Poisons are mixed from things that do the same, and put on blades and into food.</summary>
public sealed partial class PoisonModel
{
    public const int LeastCarriers = 2, MostIngredients = 3;
    const int StaminaToMix = 5000;

    /// <summary>The strongest first. Nothing comes of things that have nothing in common.</summary>
    public List<SharedEffect> Mix(IEnumerable<ItemInfo> ingredients, int skillLevel) =>
    [
        .. from ingredient in ingredients
           from dose in ingredient.PoisonEffects ?? []
           group (ingredient, dose.Factor) by dose.EffectID into carriers
           where carriers.Count() >= LeastCarriers
           let effect = GetPoisonEffect(carriers.Key)!
           let factor = carriers.Max(carrier => carrier.Factor)
           let value = (int)MathF.Ceiling(effect.CalcEnhanceFactor(skillLevel, progress: 0) * factor * effect.Value)
           let shared = new SharedEffect(effect, carriers.Max(carrier => carrier.ingredient.Grade), factor, value,
               [.. carriers.Select(carrier => carrier.ingredient)])
           orderby shared.Grade descending, shared.Value descending, shared.Factor descending, effect.ID
           select shared
    ];

    /// <summary>One poison out of one of each. Null, and nothing is used, if the maker is too tired.</summary>
    /// <param name="found">What nobody knew of the ingredients until now.</param>
    public ItemData? MakePoison(PoisonBench bench, Character maker, IReadOnlyList<ItemInfo> ingredients,
        List<(ItemInfo Ingredient, PoisonEffect Effect)> found)
    {
        int level = maker.GetKnowledgeLevel(GameData.PoisonKnowledgeID);
        if (maker.GetCurrentValue(CharacterPropertyType.Stamina) < StaminaToMix || Mix(ingredients, level) is not { Count: > 0 } effects
            || ingredients.Any(ingredient => bench.Count(ingredient) == 0))
            return null;
        foreach (var shared in effects)
            foreach (var carrier in shared.Carriers)
                if (Items.UnlockPoisonEffect(carrier.ID, shared.Effect.ID))
                    found.Add((carrier, shared.Effect));
        foreach (var ingredient in ingredients)
            bench.Use(ingredient);
        int grade = effects.Max(shared => shared.Grade), value = effects.Sum(shared => shared.Value);
        var poison = Items.Make(GameData.GradeToPoisonTemplateMap[grade], 0)!;
        poison.SetProperty(ItemProperty.Value, value);
        string name = Texts.FormatTextID("Poison.Name", effects[0].Effect.GetName());
        poison.SelfMadeData = new() { CustomName = $"<color={Items.GameData.GradeColor[grade]}>{name}</color>", CustomDesc = Texts.GetText("Poison.OwnMake") };
        poison.ContainPoison = new() { SkillLevel = level, Effects = [.. effects.Select(shared => new PoisonEffectData(shared.Effect.ID, shared.Factor))] };
        bench.Add(poison);
        maker.UpdateSchoolKnowledgeExp(GameData.PoisonKnowledgeID, 1, value);
        maker.ChangeStatRawValue(CharacterPropertyType.Stamina, -StaminaToMix);
        return poison;
    }

    /// <summary>As somebody mixed it, and not yet on anything.</summary>
    public static bool IsPoison(ItemData item) => item is { Info.Type: ItemType.Medicine, ContainPoison: not null } && !item.IsPoisoned();

    public bool IsItemCanEmpoison(ItemData? item) =>
        item?.Info is { } info
        && GameData.CanEmpoisonItemSubTypeMap.Contains(info.SubType)
        && (info.Type == ItemType.Equipment || info.CheckAttributes(ItemInfoAttributes.Useable));

    /// <summary>
    /// One of a stack gets the poison, in place of any that it had. The answer is that thing, or the stack to which it went;
    /// null if something is gone.
    /// </summary>
    public ItemData? Empoison(PoisonBench bench, Character poisoner, int poisonItemID, int targetItemID)
    {
        if (Items.GetItemDataByID(poisonItemID) is not { ContainPoison: { } mixed } poison || Items.GetItemDataByID(targetItemID) is not { } target)
            return null;
        int level = Math.Min(poisoner.GetKnowledgeLevel(GameData.PoisonKnowledgeID), mixed.SkillLevel);
        var one = target;
        if (target.Amount > 1)
        {
            one = Items.CloneItemData(target);
            one.Amount = 1;
            Items.ConsumeStack(target.ID, 1);
        }
        one.ContainPoison = new() { SkillLevel = level, EmpoisonChrID = poisoner.ID, RemainTimes = CalcEffectTimes(level), Effects = [.. mixed.Effects] };
        if (one != target)
            bench.Add(one);
        Items.ConsumeStack(poison.ID, 1);
        return Items.GetItemDataByID(one.ID) ?? bench.Find(one.Info!.Type).Find(stack => ItemModel.CanMerge(one, stack));
    }

    /// <summary>So many hits carry it.</summary>
    public int CalcEffectTimes(int skillLevel) => GameData.BaseEffectTimes + (GameData.TimesFactor == 0 ? 0 : skillLevel / GameData.TimesFactor);
}
