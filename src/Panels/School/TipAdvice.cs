namespace Songfeng.Panels;

/// <summary>What there is to know beyond a notice: what follows from it, and what helps.</summary>
static class TipAdvice
{
    const int MostTreats = 3;

    /// <summary>What follows from it, or why it is so, where the notice itself is too short for that; null where that is all.</summary>
    public static string? For(TipData tip) => tip.Type switch
    {
        TipType.Invasion => Texts.GetText(OwnSchool.CanReconcile ? "Tip.HowToReconcile" : "Tip.HowToDefend"),
        TipType.EndsSoon => string.Join('\n', TipsModel.FindEndingSoon().Select(static one =>
            Texts.FormatTextID("Tip.OneEndsSoon", one.Name, TimeModel.GetTimeLeft(one.Left)))),
        TipType.Announced => string.Join('\n', Quests.FindAnnounced().Select(static one => one.Words)),
        TipType.ChrLowHunger => '\n' + Texts.GetText("Tip.WhatHungerDoes"),
        TipType.DeadlyPoison => string.Concat(Poisons.FindDying().Select(static dying => PoisonModel.Tell(dying) + '\n')) + PoisonModel.TellDoctor()
            + Texts.GetText("Tip.HowToHeal"),
        TipType.ChrInjury => TellCures(tip.ChrIDList) + '\n' + Texts.GetText(NoticePage.IsLeaderToLieDown(tip) ? "Tip.HowToLieDown" : "Tip.HowToHeal"),
        TipType.ChrStrike or TipType.ChrLowLoyalty => '\n' + TellTreats(tip.ChrIDList),
        TipType.UnusedPotential or TipType.ChrIdle => TellNextSkill(tip.ChrIDList),
        TipType.LackWeapon => '\n' + string.Join('\n', tip.ChrIDList.Select(People.GetChrByID).OfType<Character>()
            .Select(static who => Outfitting.TellMissingWeapon(who) ?? Texts.GetText("Tip.WhereWeaponsAre")).Distinct()),
        TipType.LackTool => string.Concat(Tips.MissingTools.Select(TellWhereItIs)) + '\n' + Texts.GetText("Tip.WhereToolsAre"),
        TipType.FarmLackSeed => string.Join('\n', Farms.FindMissingSeeds().Select(TellSeller)),
        TipType.FarmUnDispatch when Farms.GetDaysBehind() is { } days => Texts.FormatTextID("Tip.FewFarmers", days),
        TipType.MaxZhenqi => '\n' + Texts.GetText("Tip.WhereQiGoes"),
        TipType.NeedMedicine => Texts.FormatTextID("Tip.WhatHeals",
            string.Join('、', Clinics.GameData.MedicineEffectValueMap.Keys.Select(static kind => Items.ItemInfoMap[kind].GetName()))),
        TipType.NoResearch => TellResearch(),
        TipType.ResearchUnDispatch when Research.FindPutOff() is not null =>
            Schedules.TellRival(DispatchType.Technology) ?? Texts.GetText("Tip.WhatGoesFirst"),
        TipType.MuchStone => TellHeap(ResourceType.Stone, "Tip.WhatSells", DispatchType.Mine),
        TipType.MuchWood => TellHeap(ResourceType.Wood, "Tip.WhatWoodMakes", DispatchType.CutDown),
        TipType.ShopUnkept => TellHouses("Tip.WhereShopsAre", ITownHouse.Unkept),
        TipType.ShopEmpty => TellHouses("Tip.HowToFillShelves", ITownHouse.Empty),
        TipType.IdleHands => Texts.FormatTextID("Tip.WhatHandsCost", Agencies.IdleHands, Agencies.GameData.BaseManPowerPrice),
        TipType.ForestBare => Texts.GetText("Tip.WhereTreesAre"),
        TipType.FoodUseUp or TipType.FoodLack => string.Join('\n', FoodAdvice.Tell()),
        TipType.FewFarms => FoodAdvice.TellFarms(),
        TipType.Recruit or TipType.UnAssignHouse when SchoolModel.CountFreeHouses() == 0 && !SchoolModel.IsBedComing => '\n' + SchoolModel.GetWayToBed(),
        _ => null,
    };

    static string TellHouses(string textID, IEnumerable<int> houses) => Texts.FormatTextID(textID, string.Join('、',
        houses.Select(static id => Buildings.GetBuildingDataByID(id)!).Select(static house => TownSign.GetPlace(house) + TownSign.GetName(house))));

    /// <summary>Whoever only lacks money needs more of it again some day.</summary>
    /// <param name="work">Whoever is at it makes the heap larger.</param>
    static string TellHeap(ResourceType heap, string textID, DispatchType work)
    {
        bool isMuch = TipsModel.HasMuch(heap);
        int still = People.Members.Count(member => member.Work?.Schedule == work);
        return string.Join('\n', new[]
        {
            MoneyAdvice.TellSales(), isMuch ? Texts.GetText(textID) : null, isMuch && still > 0 ? Texts.FormatTextID("Tip.StillAtIt", still) : null,
        }.OfType<string>());
    }

    /// <summary>Who carries one for nothing, or else where it is sold, and for how much.</summary>
    static string TellWhereItIs(ItemInfo tool) => '\n' + (
        string.Join('、', TipsModel.FindIdleBearers(tool).Select(static bearer => bearer.Name)) is { Length: > 0 } bearers
            ? Texts.FormatTextID("Tip.ToolIsWith", tool.GetName(), bearers) + '。' : ItemDetail.TellSource(tool));

    /// <summary>For each wound that nobody has looked at, what heals it and where that comes from.</summary>
    static string TellCures(List<int> people) => string.Concat(
        from hurt in people.Select(People.GetChrByID).OfType<Character>().SelectMany(static who => who.InjuryMap.Values)
            .Where(static hurt => hurt.Status == InjuryStatus.Untreated).Select(static hurt => hurt.Info).OfType<InjuryInfo>().Distinct()
        let cure = InjuryModel.FindCure(hurt.ID)
        where cure is not null
        let sources = Items.GetInventoryItemAmount(cure.ID, exceptPoisonedItem: true) is > 0 and var there
            ? Texts.FormatTextID("Tip.CureInStore", Items.GetItemNameWithUnitByInfo(cure, there)) : ItemDetail.Sources(cure)
        where sources.Length > 0
        select '\n' + Texts.FormatTextID("Tip.Cure", hurt.GetName(), cure.GetName(), sources));

    /// <summary>What lies in store that would do one of them good, or else where there is some wine.</summary>
    static string TellTreats(List<int> people)
    {
        var sad = people.Select(People.GetChrByID).OfType<Character>().ToList();
        string treats = string.Join('、', Items.GetThings(inBackpack: false, ItemType.CookedFood)
            .Where(dish => !dish.IsPoisoned() && sad.Exists(member => member.IsCheeredBy(dish.Info!)))
            .Select(static dish => dish.GetName()).Distinct().Take(MostTreats));
        return treats.Length > 0 ? Texts.FormatTextID("Tip.Treats", treats)
            : Texts.GetText("Tip.NoTreat") + ItemDetail.TellSource(Items.ItemInfoMap[IDs.PlainWine]);
    }

    /// <summary>All that each of them waits for, and where the first of it comes from.</summary>
    static string TellResearch()
    {
        var waiting = Research.GetWaiting().ToList();
        var lines = waiting.ConvertAll(static next => Texts.FormatTextID("Tip.ResearchWaits", next.Research.GetName(),
            string.Join('、', next.Missing.Select(static lack => Texts.FormatTextID("Tip.StillLacks", lack.Name, lack.Amount)))));
        if (Research.FindReady() is null && waiting is [var first, ..] && first.Missing[0].Thing is { } thing
            && ItemDetail.TellSource(thing) is { Length: > 0 } source)
            lines.InsertRange(0, TellMaterials(thing).Prepend(source));
        if (waiting.Exists(static next => next.Missing.Exists(static lack => lack.Thing is null)))
            lines.AddRange(MoneyAdvice.Tell());
        return string.Join('\n', lines);
    }

    /// <summary>What a workshop lacks to make it, and where that comes from.</summary>
    static IEnumerable<string> TellMaterials(ItemInfo thing) => Recipes.FindLacking(thing)
        .Select(static lack => Texts.FormatTextID("Tip.StillLacks", lack.Name, lack.Amount) + "。" + ItemDetail.TellSource(lack.Thing!));

    /// <summary>What helps the first of them, the leader before all others, helps most.</summary>
    static string TellNextSkill(List<int> people)
    {
        var master = people.Select(People.GetChrByID).OfType<Character>().Where(NextSkill.IsWantedBy)
            .OrderByDescending(static member => member.IsLeader).FirstOrDefault();
        return master is null ? "" : '\n' + string.Join('\n', new NextSkill(master).Tell().Prepend(Texts.FormatTextID("Next.Mastered", master.Name)));
    }

    internal static string TellSeller(ItemInfo seed) =>
        string.Join('、', Shops.FindSellers(thing => thing == seed, now: true).Select(static seller => seller.Place).Distinct()) is { Length: > 0 } shops
            ? Texts.FormatTextID("Tip.SeedSold", seed.GetName(), shops)
            : Texts.FormatTextID("Tip.SeedNotSold", seed.GetName());
}
