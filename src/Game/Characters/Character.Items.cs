namespace Songfeng.Game.Characters;

/// <summary>What things do to a person.</summary>
public sealed partial class Character
{
    const int SubTypeMinutes = 720, TasteMinutes = 720, LevelsPerTaste = 125, MostTastes = 4;

    /// <summary>A thing is this hurt's match only in part when the hurt is too bad for it.</summary>
    const float BeyondIt = .2f;

    /// <summary>Where there may be a bite to eat besides meals, what is least missed first.</summary>
    static readonly ItemType[] bites = [ItemType.CookedFood, ItemType.ProduceMaterial, ItemType.Other];

    internal Dictionary<string, int> ItemUsedCountMap { get; private set; } = [];

    /// <summary>
    /// Uses a thing and uses it up. False, with a word about why if wanted, when he cannot: then nothing has happened.
    /// </summary>
    /// <param name="triggerEvent">The player has handed it to him, and stories may wait for that.</param>
    /// <param name="isInHurry">A fight is before him: he eats where he stands.</param>
    public bool UseItem(ItemData? itemData, bool triggerEvent, bool showMsg, bool isInHurry = false)
    {
        if (itemData?.Info is not { } info || Work is null)
            return false;
        if (WhyNotUse(info) is { } refusal)
        {
            if (showMsg)
                Records.AddRecord(RecordType.System, refusal);
            return false;
        }
        if (triggerEvent && IsCheeredBy(info))
            TakeComfort(itemData);
        if (info.Type == ItemType.CookedFood && EatsAtTable && !isInHurry)
        {
            if (showMsg)
                TellUse(itemData);
            Kitchens.DispatchChrDining(this, itemData);
            return true;
        }
        ApplyItemEffect(itemData, showMsg);
        if (triggerEvent)
            FireUsed(itemData);
        if (itemData.GetCustomStringValue(ItemData.Inside) is { } inside)
            Items.CreateItemInBackpack(inside, 1, 0, showMsg);
        if (info.GetProperty(ItemProperty.RestLevel) > 0)
        {
            Map.MakeCamp(itemData);
            return true;
        }
        if (info.CheckAttributes(ItemInfoAttributes.NonConsumable))
            return true;
        if (itemData.GetBaseProperty(ItemProperty.AvailableTimes) is > 1 and var times)
            itemData.SetProperty(ItemProperty.AvailableTimes, times - 1);
        else
            Items.ConsumeStack(itemData.ID, 1);
        return true;
    }

    /// <summary>Somebody has thought of him: his grief is a little less.</summary>
    void TakeComfort(ItemData treat)
    {
        if (FirstModifier(Modifiers.GetStaticModifierID(IDs.RelativeDie)) is not { } grief)
            return;
        RemoveModifier(grief, 1);
        RecordModel.Say(RecordType.School, "Grief.Eased", Name, treat.GetName());
    }

    void TellUse(ItemData itemData)
    {
        if (itemData.Info!.GetEffectiveUseDesc() is { Length: > 0 } desc)
            Records.AddRecord(RecordType.UseItem,
                Texts.ReplaceParam(Texts.ReplaceParam(desc, "ITEM", Items.GetItemNameWithUnitByData(itemData, 1)), "PLAYER", Name));
    }

    /// <summary>What keeps a member from using such a thing now, in words; null if nothing does.</summary>
    public string? WhyNotUse(ItemInfo info)
    {
        if (FindObstacle(info) is not { } no)
            return null;
        string? about = info.GetProperty(ItemProperty.PaperMartialType) is >= 0 and var page
            ? GetBasicMartialSkillByType((MartialSkillType)page)?.Info?.GetName()
            : info.GetName();
        return Texts.FormatTextID(no, Name, about);
    }

    string? FindObstacle(ItemInfo info)
    {
        if (Work is { Schedule: DispatchType.Escort } || Forests.IsOut(ID))
            return "Use.Busy";
        // A bowl or a medicine is worth waking up for, nothing else is.
        if (IsSleeping && info.Type is not (ItemType.CookedFood or ItemType.Medicine))
            return "Deed.Asleep";
        if (info.GetProperty(ItemProperty.RestLevel) > 0 && Map.WhyNoCamp() is { } noCamp)
            return noCamp;
        if (!info.GenderFlag.Matches(Gender))
            return "Use.WrongGender";
        if (!MayUseMore(info))
            return "Use.Limit";
        if (info.Type == ItemType.CookedFood && IsEating)
            return "Use.Eating";
        return WhyNotPaper(info) ?? (HasNoUseFor(info) ? "Use.NothingToTreat" : null);
    }

    /// <summary>He has finished what was set before him. Nobody takes what is poisoned by himself, so the player hears of it.</summary>
    public void Eat(ItemData meal)
    {
        ApplyItemEffect(meal, showMsg: meal.IsPoisoned());
        FireUsed(meal);
    }

    /// <summary>The leader has no time for it, and whoever is out eats where he stands.</summary>
    bool EatsAtTable => !IsLeader && Work is { Dispatch: not DispatchType.Travel } && !Forests.IsOut(ID) && Stables.GetWorkData(ID) is null;

    /// <summary>Monks leave meat and fish alone.</summary>
    public bool MayEat(ItemInfo dish)
    {
        return ChrClass != CharacterClass.Bonze || dish.SubType is not (ItemKind.Meat or ItemKind.Fish);
    }

    /// <summary>It is a treat to him, and does him good when he is sad.</summary>
    public bool IsCheeredBy(ItemInfo dish) => MayEat(dish) && GetItemPreferenceFlag(dish.SubType) is var liking
        && (liking == 2 || dish.SubType == ItemKind.Wine && liking == 1 && ChrClass != CharacterClass.Bonze);

    /// <summary>The same without a word; whoever gave the thing takes it away.</summary>
    public bool NPCUseItem(ItemData? itemData)
    {
        if (itemData?.Info is not { } info || !info.GenderFlag.Matches(Gender) || !MayUseMore(info) || WhyNotPaper(info) is not null || HasNoUseFor(info))
            return false;
        ApplyItemEffect(itemData, showMsg: false);
        return true;
    }

    public void ApplyItemEffect(ItemData itemData, bool showMsg)
    {
        if (itemData.Info is not { } info)
            return;
        if (showMsg)
            TellUse(itemData);
        AddModifier(Items.GetSubItemTypeInfo(info.SubType)?.AddModifierID, SubTypeMinutes, 1);
        if (info.GetProperty(ItemProperty.UseLimitCount) > 0)
            ItemUsedCountMap[info.ID] = ItemUsedCountMap.GetValueOrDefault(info.ID) + 1;
        if (info.GetProperty(ItemProperty.PaperMartialType) is >= 0 and var type)
        {
            var basic = GetBasicMartialSkillByType((MartialSkillType)type);
            basic?.GainExp(this, info.GetProperty(ItemProperty.PaperExp));
            if (showMsg)
                RecordModel.Say(RecordType.School, "Use.ReadPage", Name, basic?.Info?.GetName());
            return;
        }
        Treat(info);
        if (PlayerData is not null)
            AddPotential(Math.Max(0, info.GetProperty(ItemProperty.Potential)));
        if (info.GetProperty(ItemProperty.Zhenqi) is > 0 and var zhenqi)
            Channels.AddZhenqi(ID, zhenqi);
        foreach (var property in info.AddProperties ?? [])
            if (property.EffectType == PropertyEffectType.Add)
            {
                // What is eaten or drunk changes one for good.
                var kept = property.IsFactor ? ChangedFactors : ChangedConsts;
                kept[property.Property] = kept.GetValueOrDefault(property.Property) + property.Value.GetValue(null);
            }
        CharacterStatUtility.SetProperties(this, info.AddProperties, SetPropertiesAction.Use, updateRelateProperty: true);
        if (info.Modifiers is { } states)
            foreach (var (modifier, minutes) in states)
                AddModifier(modifier, minutes, 1);
        if (IsJoinedSchool)
            Talks.RememberMeal(ID, info.ID);
        if (info.Type == ItemType.CookedFood && IsJoinedSchool)
        {
            if (GetItemPreferenceFlag(info.SubType) is not 1 and var liking)
                AddStaticModifier(liking == 2 ? IDs.FavorFood : IDs.HateFood, TasteMinutes, 1);
            Kitchens.Digest(this, info);
        }
        if (itemData.ContainPoison is { } poison && info.Type != ItemType.Equipment && AddPoison(poison.EmpoisonChrID, poison, 1) && itemData.IsPoisoned())
        {
            if (showMsg)
                RecordModel.Say(RecordType.School, "Eat.Poisoned", itemData.GetName(), Name);
            Ties.AddRecord(ID, Memories.AtePoison, itemData.GetName());
        }
        if (info.PoisonEffects is { Count: > 0 } effects)
            Taste(itemData, effects);
    }

    /// <summary>What he would like best, and of that the plainest. Nobody touches what he knows to be poisoned.</summary>
    /// <param name="keepsPromises">He leaves alone what the party carries for somebody, and what isn't to be had again.</param>
    public ItemData? ChooseFood(bool fromBackpack, bool keepsPromises = false) => ChooseOf(
        fromBackpack ? Items.GetBackpackList(ItemType.CookedFood) : Items.GetInventoryList(ItemType.CookedFood),
        keepsPromises ? IsPlainMeal : KitchenModel.IsFood, keepsPromises);

    static bool IsPlainMeal(ItemInfo info) => KitchenModel.IsFood(info) && !Recipes.IsRarity(info);

    /// <summary>What nobody calls a meal, and fills him all the same: sweets, fruit, a box of cakes that was to be a present.</summary>
    public ItemData? ChooseBite() => bites.Select(type => ChooseOf(Items.GetBackpackList(type), static info => info.Fills, keepsPromises: true))
        .FirstOrDefault(static bite => bite is not null);

    ItemData? ChooseOf(List<int> things, Func<ItemInfo, bool> isEdible, bool keepsPromises)
    {
        ItemData? best = null;
        foreach (int id in things)
            if (Items.GetItemDataByID(id) is { Info: { } info } food
                && isEdible(info)
                && !food.IsPoisoned()
                && (best is null || SortChosenFood(food, best) < 0)
                && !(keepsPromises && Items.GetBackpackItemAmount(info.ID) <= Errands.CountPromised(info)))
                best = food;
        return best;
    }

    /// <summary>A poisonous thing shows one of its effects. Who knows poisons tells more of them by the taste.</summary>
    void Taste(ItemData itemData, List<PoisonEffectData> effects)
    {
        int told = Math.Min(effects.Count, Math.Clamp(GetKnowledgeLevel(Poisons.GameData.PoisonKnowledgeID) / LevelsPerTaste + 1, 1, MostTastes));
        AddPoison(ID, effects[GameRandom.Range(0, told)]);
        if (!IsJoinedSchool)
            return;
        var found = new List<string>();
        foreach (var effect in effects[..told])
            if (Poisons.GetPoisonEffect(effect.EffectID) is { } kind && Items.UnlockPoisonEffect(itemData.InfoID, effect.EffectID))
                found.Add($"{itemData.GetName()}（{kind.GetName()}）");
        if (found.Count > 0)
            GlobalManager.Panels.Open(Panel.Message, new(Texts.GetText("Poison.Found"), string.Join('\n', found)));
    }

    int SortChosenFood(ItemData a, ItemData b)
    {
        int order = IsPutBy(a.Info!).CompareTo(IsPutBy(b.Info!));
        if (order == 0)
            order = GetItemPreferenceFlag(b.Info!.SubType).CompareTo(GetItemPreferenceFlag(a.Info!.SubType));
        return order != 0 ? order : a.Info!.Grade.CompareTo(b.Info!.Grade);
    }

    /// <summary>It isn't to be had again, or the school saves it up for what it will think about next: such dishes are eaten last.</summary>
    /// <param name="taken">So many would be gone.</param>
    internal static bool IsPutBy(ItemInfo dish, int taken = 1) =>
        Recipes.IsRarity(dish) || Research.CountWanted(dish.ID) is > 0 and var wanted && Items.GetInventoryItemAmount(dish.ID) - taken < wanted;

    bool MayUseMore(ItemInfo info) =>
        info.GetProperty(ItemProperty.UseLimitCount) is not (> 0 and var most) || ItemUsedCountMap.GetValueOrDefault(info.ID) < most;

    /// <summary>It is a page about fighting that would still help him.</summary>
    public bool LearnsFrom(ItemInfo info) => info.GetProperty(ItemProperty.PaperMartialType) >= 0 && WhyNotPaper(info) is null;

    /// <summary>A page about fighting only helps those who know something of it, but not too much.</summary>
    string? WhyNotPaper(ItemInfo info)
    {
        if (info.GetProperty(ItemProperty.PaperMartialType) is not (>= 0 and var type))
            return null;
        if (GetBasicMartialSkillByType((MartialSkillType)type) is not { } basic || basic.Lvl < info.GetProperty(ItemProperty.PaperMinLevel))
            return "Use.PageTooHard";
        return basic.Lvl >= info.GetProperty(ItemProperty.PaperMaxLevel) ? "Use.PageKnown"
            : IsStuck(basic) ? "Skill.NeedsBreakthrough"
            : null;
    }

    /// <summary>Those of his wounds that a medicine is for.</summary>
    public IEnumerable<InjuryData> GetTreatable(ItemInfo medicine) =>
        (medicine.TreatableInjuries?.InjuryList ?? []).Select(treatable => InjuryMap.GetValueOrDefault(treatable.InjuryID)).OfType<InjuryData>();

    /// <summary>It is a medicine, and he has nothing that it is for.</summary>
    bool HasNoUseFor(ItemInfo info) => (info.TreatableInjuries is not null || info.TreatablePoison is not null)
        && !GetTreatable(info).Any()
        && (info.TreatablePoison is null || PoisonList.Count == 0);

    void Treat(ItemInfo info)
    {
        foreach (var treatable in info.TreatableInjuries?.InjuryList ?? [])
            if (InjuryMap.TryGetValue(treatable.InjuryID, out var injury))
            {
                int amount = Effective(treatable.TreatValue, info.TreatableInjuries!.CriticalValue, injury.Progress);
                if (amount < injury.Progress)
                    RecoverInjury(injury.ID, amount);
                else
                    RemoveInjury(injury.ID);
            }
        if (info.TreatablePoison is not { } antidote || PoisonList.Count == 0)
            return;
        int[] worstFirst = [.. PoisonList];
        Array.Sort(worstFirst, Poisons.SortPoisonList);
        foreach (int id in antidote.MaxCount < 0 ? worstFirst : worstFirst.Take(antidote.MaxCount))
            if (Poisons.GetPoison(id) is { } poison && RecoverPoison(poison, Effective(antidote.Value, antidote.CriticalValue, poison.Progress)))
                RemovePoisonByID(id);
    }

    static int Effective(int value, int critical, int progress) => critical > 0 && progress > critical ? (int)MathF.Ceiling(value * BeyondIt) : value;

    void FireUsed(ItemData itemData)
    {
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.ManipulatedItem, itemData.ID);
        context.SetIntArg(ContextArgType.ManipulatedItemAmount, 1);
        context.SetIntArg(ContextArgType.TriggerPlayer, ID);
        Triggers.TriggerEvent(CustomFunctionType.ItemUsedEvent, context);
    }
}
