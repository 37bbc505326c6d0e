namespace Songfeng.Game.Item;

/// <summary>
/// What players read about a thing, in blocks of lines without an end behind the last one: about all of its kind, or about
/// one of them if there is one.
/// </summary>
public static class ItemDetail
{
    const string Plain = "#FFFF00", Hidden = "#808080";
    const int PerPercent = 1000, MostSellers = 3, MostBuyers = 3, MostReaders = 6;

    /// <summary>Everything but its name, kind, price and description: blocks, each with its caption if it needs one.</summary>
    public static IEnumerable<(string Caption, string Text)> Sections(ItemInfo info, ItemData? item)
    {
        string does = item?.GetExtraDetail(out string caption) ?? info.GetExtraDetail(out caption);
        return ((ReadOnlySpan<(string, string)>)
        [
            (Text("Thing.Promised"), OfOne(_ => Promised(info))),
            (Text("Thing.Gainers"), OfOne(Gainers)),
            (Text("Thing.Readers"), Readers(info)),
            (caption, does),
            // For these two of one name have two prices.
            (Text("Thing.Stones"), OfOne(Enchased)),
            (Text("Thing.Traits"), OfOne(Traits)),
            (Format("Thing.Buyers", ShopModel.Market.GetName()), OfOne(Buyers)),
            ("", Lines([Base(info, item), Material(info, item)])),
            (Text("Thing.ToolFor"), ToolFor(info)),
            (Text("Thing.Composes"), Composes(info)),
            (Text("Thing.Makes"), Recipes.GetUses(info)),
            (Text("Thing.Opens"), Research.GetUses(info)),
            (Text("Thing.From"), info.Type == ItemType.ProduceMaterial || Recipes.GetUses(info) != "" ? Sources(info) : ""),
            (Text("Thing.Poisoned"), OfOne(Empoisoned)),
        ]).ToArray().Where(section => section.Item2.Length > 0);

        string OfOne(Func<ItemData, string> tell) => item is null ? "" : tell(item);
    }

    static string Buyers(ItemData item) => string.Join('、',
        Shops.FindBuyers(item, ShopModel.Market).Take(MostBuyers).Select(static buyer => buyer.Place + Items.GetMoneyText(buyer.Price)));

    /// <summary>
    /// The woods and mines of the school that have it, what lies about at home and holds some, the farm if it can be sown, the rooms in which
    /// it is made, the shops of the cities that may have it, the nearest first, and the nearest place where nobody goes in vain.
    /// </summary>
    public static string Sources(ItemInfo info)
    {
        var sellers = (from town in Map.GetAllMapInfos().Values
                       where Map.IsMapKnown(town) && town.ID != Map.GameData.HomeMapID
                       from seller in Shops.FindSellers(thing => thing == info, town)
                       where seller.IsAlwaysThere || town.MapType == MapInfoType.City
                       let way = Map.CountMinutes(ShopModel.Market.ID, town.ID)
                       where way is not null
                       orderby way
                       select (Place: town.GetName() + seller.Place, seller.IsAlwaysThere)).Distinct().ToList();
        int certain = sellers.FindIndex(static seller => seller.IsAlwaysThere);
        var doubtful = sellers.Take(certain < 0 ? sellers.Count : certain).Take(MostSellers).Select(static seller => seller.Place);
        string known = string.Join('，', FromWoods(info).Concat(Fetched(BuildingType.Mine, Mines.FindMines(info)))
            .Concat(Cleared(info))
            .Concat(Farms.GameData.CropInfoMap.Values.Any(crop => crop.ItemInfoID == info.ID)
                ? [Format("Thing.Grows", Buildings.GetBuildingInfoByID(BuildingType.Farm)!.GetName())]
                : [])
            .Concat(Recipes.GetMakers(info).Select(static maker =>
                maker.LearntFrom is { } lacks ? Format("Thing.MadeOnceLearnt", maker.Room, lacks) : Format("Thing.MadeIn", maker.Room)))
            .Concat(doubtful.Any() ? [Format("Thing.SoldAtTimes", string.Join('、', doubtful))] : [])
            .Concat(certain < 0 ? [] : [Format("Thing.SoldIn", sellers[certain].Place, Items.GetMoneyText(ShopModel.EstimatePrice(info)))]));
        return known == "" ? FromLand(info) : known;
    }

    /// <summary>The nearest place where it grows by itself, and anybody may take it.</summary>
    static string FromLand(ItemInfo info) => (
        from thing in Entities.Places.Values
        where Entities.GetEntityInfo(thing.InfoID ?? thing.ID) is { ItemPools: { } pools } kind && kind.HaveFunctionValue(EntityFunctionType.Resource)
            && pools.Exists(pool => pool.ItemList.Exists(each => each.InfoID == info.ID))
        orderby Map.CountMinutes(ShopModel.Market.ID, thing.LocationID) ?? int.MaxValue
        select Format("Thing.Gathered", Map.GetMapInfo(thing.LocationID)?.GetName())).FirstOrDefault() ?? "";

    /// <summary>Under which of the things that are in the way there is most of it.</summary>
    static IEnumerable<string> Cleared(ItemInfo info)
    {
        var (lies, amount) = Obstacles.GetAllObstacles()
            .Select(lies => (lies, Amount: ObstacleModel.GetThings(lies).Where(thing => thing.InfoID == info.ID).Sum(static thing => thing.Amount)))
            .OrderByDescending(static place => place.Amount).FirstOrDefault();
        if (amount > 0)
            yield return Format("Thing.Cleared", Entities.GetEntityData(lies.EntityID)?.GetName());
    }

    /// <summary>Whoever has never been there reads from which house one goes.</summary>
    static IEnumerable<string> Fetched(BuildingType from, IEnumerable<string> places)
    {
        if (string.Join('、', places) is { Length: > 0 } all)
            yield return Format("Thing.Fetched", Buildings.GetBuildingInfoByID(from)!.GetName(), all);
    }

    /// <summary>Where it is all gone, one reads when it grows again, and in which woods that are for sale one could fetch it now.</summary>
    static IEnumerable<string> FromWoods(ItemInfo info)
    {
        string[] grown = [.. Fetched(BuildingType.Forest, Forests.FindWoods(info))];
        if (grown.Length > 0)
            return grown;
        string bare = string.Join('、', Forests.GetAreas().Where(area => Forests.Holds(area, info)).Select(static area => Forests.Areas[area].GetName()));
        if (bare.Length == 0)
            return [];
        var sold = (from town in Map.GetAllMapInfos().Values
                    where Map.IsMapKnown(town)
                    from land in Estates.GetShopRegionList(town.ID)
                    where land.ForestAreaID is { } woods && !Estates.IsOwned(land.ID) && Forests.Holds(woods, info)
                    orderby land.Price
                    select Format("Thing.InDeeds", town.GetName(), Forests.Areas[land.ForestAreaID!].GetName())).FirstOrDefault();
        return [Format("Thing.GrowsBack", bare) + sold];
    }

    /// <summary>The same in a sentence; empty if nobody knows.</summary>
    public static string TellSource(ItemInfo info) =>
        Sources(info) is { Length: > 0 } sources ? Format("Thing.ComesFrom", info.GetName(), sources) : "";

    /// <summary>What it is good for, in one line.</summary>
    public static string Summary(ItemData item)
    {
        if (item.Info is not { } info)
            return "";
        string does = info.Type == ItemType.Equipment ? Lines(Worn(info, item)) : Extra(info, item);
        return does.Length > 0 ? does.Replace("·", "").Replace('\n', '　')
            : ToolFor(info) is { Length: > 0 } work ? $"{Text("Thing.ToolFor")}：{work}"
            : Recipes.GetUses(info) is { Length: > 0 } products ? $"{Text("Thing.Makes")}：{products}"
            : item.GetDesc();
    }

    static string Gainers(ItemData item)
    {
        const int most = 4;
        return !HelpsWhoever(item) ? ""
            : Lines(FindGainers(item).Take(most).Select(static each => $"·{each.Who.Name}　{each.Gain}")
                .DefaultIfEmpty(Text(item.Info!.CheckAttributes(ItemInfoAttributes.IsWeapon) ? "Thing.NoGainerAtArms" : "Thing.NoGainer")));
    }

    /// <summary>Those who could wear it now instead of what they have, and lose no more by it than they gain.</summary>
    public static IEnumerable<(Character Who, string Gain)> FindGainers(ItemData item) => !HelpsWhoever(item) ? []
        : item.FindGainers((Map.IsTraveling ? Map.DispatchedChrIDList : People.GetPlayerChrIDList()).Select(People.GetChrByID).OfType<Character>())
            .Where(each => IsBetterFor(each.Who, item));

    /// <summary>Whoever has a weapon that strikes by itself is still named for a better one: here the player decides.</summary>
    static bool IsBetterFor(Character person, ItemData item) => new Fitting(person, [item]) is var fitting
        && (item.Info!.CheckAttributes(ItemInfoAttributes.IsWeapon) ? fitting.GetGain(item) > 0 : Outfitting.IsForHim(person, item, fitting));

    /// <summary>It can be worn, does something for whoever wears it, and nobody does.</summary>
    static bool HelpsWhoever(ItemData item) =>
        item is { IsEquipment: true, IsBroken: false } && item.CompareWith(null).Length > 0 && item.GetBaseProperty(ItemProperty.WearerID) <= 0;

    /// <summary>Who waits for it, and for how much.</summary>
    static string Promised(ItemInfo info) => string.Join('、', Errands.FindPromises().Where(promise => promise.ThingID == info.ID)
        .Select(promise => Format("Thing.PromisedTo", promise.Name, Items.GetItemNameWithUnitByInfo(info, promise.Amount))));

    /// <summary>Whom a page about fighting would still help.</summary>
    static string Readers(ItemInfo info) => string.Join('、',
        People.Members.Where(member => member.LearnsFrom(info)).Select(static member => member.Name).Take(MostReaders));

    /// <summary>The work that is slow without it.</summary>
    static string ToolFor(ItemInfo info) =>
        string.Join('、', People.GameData.DispatchInfoMap.Values.Where(work => work.RequiredTool == info.ID).Select(work => work.GetName()));

    /// <summary>How many of it can be put together, and to what.</summary>
    static string Composes(ItemInfo info) =>
        Items.GameData.ComposeInfoMap.TryGetValue(info.ID, out var rule) && Items.TryGetItemInfo(rule.ProductID, out var product)
            ? Format("Thing.Composed", Items.GetItemNameWithUnitByInfo(info, rule.MaterialAmount), Items.GetItemNameWithUnitByInfo(product, 1)) : "";

    /// <summary>What it sells for, if anybody would have it.</summary>
    public static string Price(ItemInfo info, ItemData? item) => info.CheckAttributes(ItemInfoAttributes.Salable)
        ? Items.GetMoneyText(item?.GetPracticalValue() ?? info.GetProperty(ItemProperty.Value))
        : Text("Thing.NotForSale");

    /// <summary>What can be done with it, in a word each.</summary>
    public static IEnumerable<string> Marks(ItemInfo info, ItemData? item)
    {
        // What a medicine is good for stands below, and it is no use to anybody else.
        if (info.CheckAttributes(ItemInfoAttributes.Useable) && info.Type != ItemType.Medicine)
            yield return Text("Thing.Useable");
        if (!string.IsNullOrEmpty(item is null ? info.GetReadableContent() : item.GetReadableContent()))
            yield return Text("Thing.Readable");
        if (info.CheckAttributes(ItemInfoAttributes.NoDamaged))
            yield return Text("Thing.NoWear");
        if (info.CheckAttributes(ItemInfoAttributes.Collectable))
            yield return Text(item?.CheckCollected() ?? info.CheckCollected() ? "Thing.OnShelf" : "Thing.NotOnShelf");
    }

    public static string Base(ItemInfo info, ItemData? item)
    {
        return Lines(Parts());

        IEnumerable<string> Parts()
        {
            if (info.GenderFlag != GenderRequirement.All)
                yield return Format("Thing.OnlyFor", string.Join("、",
                    Enum.GetValues<GenderType>()
                        .Where(gender => info.GenderFlag.Matches(gender))
                        .Select(gender => People.GetGenderTypeInfo(gender)?.GetName())));
            if (info.Type == ItemType.Equipment)
            {
                int whole = ItemModel.CalcMaxDurability(info.GetProperty(ItemProperty.Tenacity),
                    Items.GetQualityInfo(0).GetEffectFactor(QualityEffect.Durability));
                yield return $"{Name(ItemProperty.Durability)}：{item?.GetBaseProperty(ItemProperty.Durability) ?? whole:N0}/"
                    + $"{item?.GetBaseProperty(ItemProperty.MaxDurability) ?? whole:N0}";
            }
            if (info.Type == ItemType.Equipment || info.Type == ItemType.Decoration && item is not null)
                yield return $"{Name(ItemProperty.Quality)}：{Items.GetQualityInfo(item?.GetBaseProperty(ItemProperty.Quality) ?? 0).GetName()}";
            if (item?.GetAvailableHoleCount() is > 0 and var holes)
                yield return Format("Thing.Holes", holes);
            if ((item?.GetBaseProperty(ItemProperty.AvailableTimes) ?? info.GetProperty(ItemProperty.AvailableTimes)) is > 0 and var times)
                yield return Format("Thing.UsesLeft", times);
        }
    }

    /// <summary>What it weighs and is made like.</summary>
    public static string Material(ItemInfo info, ItemData? item)
    {
        return Lines(Parts());

        IEnumerable<string> Parts()
        {
            foreach (var property in (ItemProperty[])[ItemProperty.Weight, ItemProperty.Hardness, ItemProperty.Tenacity])
                if (item is null)
                {
                    if (info.Properties.TryGetValue(property, out int usual) && usual > 0)
                        yield return $"{Name(property)}：{usual:N0}";
                }
                else if (item.GetFinalProperty(property) is > 0 and var value)
                    yield return $"{Name(property)}：{value:N0}"
                        // What lies in the storehouse nobody carries.
                        + (property == ItemProperty.Weight && item.Amount > 1 && !Items.IsInInventory(item) ? $"（{value * item.Amount:N0}）" : "");
        }
    }

    /// <summary>What it does, by its type.</summary>
    public static string Extra(ItemInfo info, ItemData? item) => info.Type switch
    {
        ItemType.Equipment => Lines(Worn(info, item).Concat(CombatEffect.Describe(info.AttackEffectList, info.DefenceEffectList))),
        ItemType.Book => Lines(Taught(info)),
        ItemType.Decoration => Lines(info.BuildingProperties?.Select(given =>
            Furnishes(given.Key, item?.GetBuildingProperty(given.Key) ?? given.Value)) ?? []),
        ItemType.Task => "",
        _ => Lines(item is not null && info.SubType == ItemKind.Poison ? Used(info).Append(Mixed(item)) : Used(info)),
    };

    static string Furnishes(BuildingProperty property, int value) =>
        $"{Coloured(Plain, BuildingModel.TellProperty(property, value))}　{BuildingModel.TellLimit(property)}".TrimEnd('　');

    /// <summary>What is set into it, each with what it gives.</summary>
    public static string Enchased(ItemData item) => Lines(
        from id in item.EnchaseList ?? []
        let stone = Items.ItemInfoMap.GetValueOrDefault(id)
        where stone is not null
        select $"{Coloured(Plain, "★")}{stone.GetName()}\n<indent=1em>{Lines(Gives(stone))}</indent>");

    /// <summary>What it does for whoever uses it, or wears what it is set into.</summary>
    public static IEnumerable<string> Gives(ItemInfo stone) => (stone.AddProperties ?? []).Select(static property => property.GetDetail())
        .Concat(CombatEffect.Describe(stone.AttackEffectList, stone.DefenceEffectList));

    public static string Traits(ItemData item) => Lines(
        from trait in item.RandomPropertyList ?? []
        let desc = trait.Info?.GetDesc(trait.Value)
        where !string.IsNullOrEmpty(desc)
        select $"·{desc}");

    /// <summary>The poison in it, as strong as whoever mixed it could make it.</summary>
    static string Mixed(ItemData item) => item.ContainPoison is not { } poison ? ""
        : Lines(Does(poison).Select(line => $"·<indent=1em>{line}</indent>").Prepend(Format("Poison.MadeAtLevel", poison.SkillLevel)));

    /// <summary>What becomes of somebody who has it in him.</summary>
    public static IEnumerable<string> Does(MixedPoison poison) => poison.Effects
        .Select(mixed => Poisons.GetPoisonEffect(mixed.EffectID)?.GetEffectValueDetail(poison.SkillLevel, mixed.Factor)).OfType<string>();

    /// <summary>What the school knows of poison that somebody put into it.</summary>
    public static string Empoisoned(ItemData item)
    {
        if (!item.IsPoisoned())
            return "";
        string who = People.GetChrByID(item.ContainPoison!.EmpoisonChrID) is { IsJoinedSchool: true } member ? member.Name : Text("Word.Unknown");
        return Lines([Format("Poison.PutInBy", who), item.IsEquipment ? Format("Poison.TimesLeft", item.ContainPoison.RemainTimes) : "", Mixed(item)]);
    }

    static IEnumerable<string> Worn(ItemInfo info, ItemData? item)
    {
        if (info.CheckAttributes(ItemInfoAttributes.IsWeapon))
            yield return Format("Thing.NeedsStrength",
                (item?.GetPracticalWeight() ?? info.GetProperty(ItemProperty.Weight)) / Characters.Character.WeightPerStrength);
        float factor = Items.GetQualityInfo(item?.GetBaseProperty(ItemProperty.Quality) ?? 0).GetEffectFactor(QualityEffect.AdditionalProperty);
        foreach (var given in info.AddProperties ?? [])
            yield return item is null ? given.GetDetail() : given.GetDetail(ItemData.Improved(given, factor));
    }

    static IEnumerable<string> Used(ItemInfo info)
    {
        if (info.Properties.TryGetValue(ItemProperty.UseLimitCount, out int most))
            yield return $"·{Coloured("#FF0000", $"{Text("Injury.UsesAtMost")}：{most}")}";
        foreach (var hurt in info.TreatableInjuries?.InjuryList ?? [])
            if (hurt.TreatValue >= PerPercent)
                yield return Coloured(AdditionalProperty.Good, $"{Injuries.GetInjuryInfoByID(hurt.InjuryID)?.GetName()} -{hurt.TreatValue / PerPercent}%");
        if (info.TreatableInjuries is { CriticalValue: > 0 and var limit })
            yield return Format("Injury.WeakAbove", limit / PerPercent);
        if (info.TreatablePoison is { } antidote)
        {
            yield return antidote.MaxCount < 0
                ? Format("Antidote.All", antidote.Value / PerPercent)
                : Format("Antidote.Some", antidote.MaxCount, antidote.Value / PerPercent);
            if (antidote.CriticalValue > 0)
                yield return Format("Antidote.WeakAbove", antidote.CriticalValue / PerPercent);
        }
        foreach (string given in Gives(info))
            yield return given;
        if (info.GetProperty(ItemProperty.Potential) is > 0 and var potential)
            yield return Coloured(AdditionalProperty.Good, Format("GainsPotential", potential));
        if (info.GetProperty(ItemProperty.Zhenqi) is > 0 and var zhenqi)
            yield return Coloured(AdditionalProperty.Good, Format("GainsZhenqi", zhenqi));
        foreach (var (state, minutes) in info.Modifiers ?? [])
            if (Modifiers.GetModifierInfoByID(state) is { } modifier)
                yield return modifier.GetPropertyDesc(info.GetModifierDesc(state), minutes);
        foreach (var poison in info.PoisonEffects ?? [])
            yield return Poisons.GetPoisonEffect(poison.EffectID) is { } effect && Items.IsPoisonEffectUnlocked(info.ID, poison.EffectID)
                ? Format("Poison.Part", effect.GetName(), (int)(poison.Factor * 100))
                : Coloured(Hidden, Text("Word.Unknown"));
    }

    static IEnumerable<string> Taught(ItemInfo info)
    {
        if (info.GetProperty(ItemProperty.PaperMartialType) is >= 0 and var type)
        {
            yield return Format("Thing.PageOf", Skills.GetSkillInfoByID(Skills.GetBasicMartialSkillID((MartialSkillType)type))?.GetColorName());
            yield return $"{Text("Thing.PageLevels")}：{info.GetProperty(ItemProperty.PaperMinLevel)}～{info.GetProperty(ItemProperty.PaperMaxLevel)}";
            yield return $"{Text("Thing.PageGain")}：{info.GetProperty(ItemProperty.PaperExp)}";
        }
        if (Knowledge.GetKnowledgeInfoByID(info.ContainKnowledge) is { } knowledge && knowledge.KnowledgeBooks.Find(b => b.InfoID == info.ID) is { } book)
        {
            yield return Format("Thing.TeachesLevels", knowledge.GetName(), book.MinLvl, book.MaxLvl);
            yield return Asked("AskedToLearn", knowledge.GetRequirementsText());
        }
        if (Recipes.GetRecipeInfo(info.ContainRecipe) is { } recipe)
            foreach (string line in Needed(recipe))
                yield return line;
        if (Skills.GetSkillInfoByID(info.ContainMartial) is { } skill)
        {
            yield return Format("Thing.Teaches", skill.GetColorName());
            yield return Asked("AskedToPractise", skill.GetRequirementsText().TrimEnd('\n'));
        }
    }

    /// <summary>What it makes, of what, and who can.</summary>
    static IEnumerable<string> Needed(RecipeInfo recipe)
    {
        yield return Format("Thing.RecipeFor", Items.ItemInfoMap.GetValueOrDefault(recipe.ItemInfoID)?.GetName());
        yield return Asked("AskedToMake",
            Lines(recipe.Materials.Select(material => $"·{Items.ItemInfoMap.GetValueOrDefault(material.Key)?.GetName()}：{material.Value}")
                .Prepend(recipe.GetSkillText() is { Length: > 0 } skill ? "·" + skill : "")));
    }

    static string Asked(string caption, string wanted) => wanted.Length > 0 ? $"{Text(caption)}\n{wanted}" : "";

    static string Lines(IEnumerable<string> parts) => string.Join('\n', parts.Where(part => part.Length > 0));

    static string Coloured(string colour, string text) => $"<color={colour}>{text}</color>";

    static string Name(ItemProperty property) => Items.GetPropertyName(property);

    static string Text(string id) => Texts.GetText(id);

    static string Format(string id, params ReadOnlySpan<object?> args) => Texts.FormatTextID(id, args);
}
