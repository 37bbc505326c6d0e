namespace Songfeng.Panels;

/// <summary>The page of notices on the main screen.</summary>
public sealed class TipsUI : Component, IPanelPart
{
    /// <summary>Where the player can do something about it.</summary>
    static readonly Dictionary<TipType, BuildingType> places = new()
    {
        [TipType.Recruit] = BuildingType.MainHall, [TipType.NoResearch] = BuildingType.MainHall, [TipType.FarmBare] = BuildingType.Farm,
        [TipType.FarmLackSeed] = BuildingType.Farm, [TipType.FarmStopGrowing] = BuildingType.Farm,
        [TipType.WineWorkshopUnDispatch] = BuildingType.WineWorkshop, [TipType.NeedMedicine] = BuildingType.Clinic,
        [TipType.FoodUseUp] = BuildingType.Kitchen, [TipType.FoodLack] = BuildingType.Kitchen,
        [TipType.ForestClosed] = BuildingType.Forest, [TipType.ForestBare] = BuildingType.Forest,
    };

    /// <summary>Of several farms the one with such a field is shown.</summary>
    static readonly Dictionary<TipType, Func<CropData?, bool>> fields = new()
    {
        [TipType.FarmBare] = static crop => crop is null, [TipType.FarmLackSeed] = static crop => crop?.Status == CropState.WaitSeeding,
        [TipType.FarmStopGrowing] = static crop => crop?.Status == CropState.StopGrowing,
    };

    /// <summary>What somebody has to be sent to, in the timetable.</summary>
    static readonly Dictionary<TipType, DispatchType> works = new()
    {
        [TipType.ConstructionUnDispatch] = DispatchType.Build, [TipType.ResearchUnDispatch] = DispatchType.Technology,
        [TipType.ForestUnDispatch] = DispatchType.CutDown, [TipType.KitchenUnDispatch] = DispatchType.Cooking,
        [TipType.FarmUnDispatch] = DispatchType.Cultivate, [TipType.FarmRipe] = DispatchType.Cultivate, [TipType.ChrIdle] = DispatchType.None,
        [TipType.StopeUnDispatch] = DispatchType.Mine, [TipType.MuchStone] = DispatchType.Mine,
    };

    /// <summary>Which page of somebody's sheet it is about, if not the first.</summary>
    static readonly Dictionary<TipType, string> pages = new()
    {
        [TipType.UnusedPotential] = PanelCharacterDetailWithList.Martial, [TipType.MaxZhenqi] = PanelCharacterDetailWithList.Channel,
        [TipType.ChrInjury] = PanelCharacterDetailWithList.Things, [TipType.LackTool] = PanelCharacterDetailWithList.Worn,
    };

    ItemList TipItemList = null!;
    Label NoneText = null!;

    protected override void OnEnable()
    {
        Notices.Evaluate();
        EventDispatcher.AddListener(Events.Tips.UpdateTips, ShowTipList);
        ShowTipList();
    }

    protected override void OnDisable() => EventDispatcher.RemoveListener(Events.Tips.UpdateTips, ShowTipList);

    void ShowTipList()
    {
        if (TipItemList is null)
            return;
        TipItemList.Init();
        TipItemList.Show(Notices.Live, (cell, tip) =>
        {
            cell["Content"].Text = Tell(tip);
            cell["Icon"].Sprite = $"icon_tip_{tip.Urgency}";
            string explanation = string.Join('、', tip.ChrIDList.Select(id => Describe(tip.Type, id)).OfType<string>()) + Explain(tip);
            if (explanation.Length > 0)
                cell.ToolTip.Init(Panel.ToolTip, explanation);
            else
                cell.ToolTip.UnInit();
            cell.SetButtonOnClick(FindRemedy(tip));
        });
        NoneText.Node.Active = TipItemList.Count == 0;
    }

    /// <summary>What the player can do about it; null if he can only know.</summary>
    static Action? FindRemedy(TipData tip) => tip.Type == TipType.Homecoming ? HearTravellers
        : tip.Type == TipType.NextAim ? static () => UI.Open(Panel.Location, null)
        : tip.Type == TipType.FewFarms ? static () => UI.Open(Panel.SmallMap, new(Map.GameData.HomeMapID))
        : places.TryGetValue(tip.Type, out var place) ? () => GoTo(place, tip.Type)
        : works.TryGetValue(tip.Type, out var work) ? () => UI.Open(Panel.Schedule, work)
        : tip.ChrIDList.Count == 0 ? null
        : () => ShowPeople(tip);

    /// <summary>Before those who lack a tool stands who could put one back.</summary>
    static void ShowPeople(TipData tip)
    {
        List<int> people = tip.Type == TipType.LackTool
            ? [.. Notices.MissingTools.SelectMany(TipsModel.FindIdleBearers).Select(static bearer => bearer.ID).Union(tip.ChrIDList)]
            : tip.ChrIDList;
        UI.Open(Panel.CharacterDetailWithList, new(people, people[0], CharacterDetailUIType.Normal, pages.GetValueOrDefault(tip.Type)));
    }

    static string Tell(TipData tip) => tip.Type switch
    {
        TipType.LackTool => TellTools(tip, [.. Notices.MissingTools]),
        TipType.UnusedPotential when tip.ChrIDList.Select(People.GetChrByID).OfType<Character>().All(NextSkill.IsWantedBy) =>
            Texts.FormatTextID("Tip.AllMastered", tip.Amount),
        _ => tip.GetText(),
    };

    /// <summary>There is only room for two by name; who lacks what stands in the explanation.</summary>
    static string TellTools(TipData tip, ItemInfo[] tools) => tools is [var only] && TipsModel.FindIdleBearers(only).FirstOrDefault() is { } bearer
        ? Texts.FormatTextID("Tip.ToolToSpare", People.GetChrByID(tip.ChrIDList[0])?.Name, only.GetName(), bearer.Name)
        : Texts.FormatTextID(tools.Length > 2 ? "Tip.LacksMany" : "Tip.Lacks",
            string.Join('、', tools.Take(2).Select(static tool => tool.GetName())), tools.Length);

    static string TellBearers(ItemInfo tool) =>
        string.Join('、', TipsModel.FindIdleBearers(tool).Select(static bearer => bearer.Name)) is { Length: > 0 } bearers
            ? '\n' + Texts.FormatTextID("Tip.ToolIsWith", tool.GetName(), bearers) + '。' : "";

    /// <summary>For each wound that nobody has looked at, what heals it and where that comes from.</summary>
    static string TellCures(List<int> people) => string.Concat(
        from hurt in people.Select(People.GetChrByID).OfType<Character>().SelectMany(static who => who.InjuryMap.Values)
            .Where(static hurt => hurt.Status == InjuryStatus.Untreated).Select(static hurt => hurt.Info).OfType<InjuryInfo>().Distinct()
        let cure = InjuryModel.FindCure(hurt.ID)
        where cure is not null
        let sources = ItemDetail.Sources(cure)
        where sources.Length > 0
        select '\n' + Texts.FormatTextID("Tip.Cure", hurt.GetName(), cure.GetName(), sources));

    static string? Describe(TipType type, int chrID)
    {
        string? name = People.GetChrByID(chrID)?.Name;
        return type switch
        {
            TipType.DeadlyPoison => null,
            TipType.LackTool => TipsModel.GetTool(chrID) is { } tool ? Texts.FormatTextID("Tip.WhoLacks", name, tool.GetName()) : null,
            TipType.ChrIdle => Texts.FormatTextID("Tip.WhoIdles", name, People.GetDispatchingNameByChrID(chrID)),
            _ => name,
        };
    }

    /// <summary>What follows from it, or why it is so, where the notice itself is too short for that.</summary>
    static string Explain(TipData tip)
    {
        return tip.Type switch
        {
            TipType.ChrLowHunger => '\n' + Texts.GetText("Tip.WhatHungerDoes"),
            TipType.DeadlyPoison => string.Concat(Poisons.FindDying().Select(static dying => PoisonModel.Tell(dying) + '\n')) + PoisonModel.TellDoctor()
                + Texts.GetText("Tip.HowToHeal"),
            TipType.ChrInjury => TellCures(tip.ChrIDList) + '\n' + Texts.GetText("Tip.HowToHeal"),
            TipType.UnusedPotential or TipType.ChrIdle => TellNextSkill(tip.ChrIDList),
            TipType.LackTool => string.Concat(Notices.MissingTools.Select(TellBearers)) + '\n' + Texts.GetText("Tip.WhereToolsAre"),
            TipType.FarmLackSeed => string.Join('\n', Farms.FindMissingSeeds().Select(TellSeller)),
            TipType.MaxZhenqi => '\n' + Texts.GetText("Tip.WhereQiGoes"),
            TipType.NeedMedicine => Texts.FormatTextID("Tip.WhatHeals",
                string.Join('、', Clinics.GameData.MedicineEffectValueMap.Keys.Select(static kind => Items.ItemInfoMap[kind].GetName()))),
            TipType.NoResearch => TellResearch(),
            TipType.MuchStone => Texts.GetText("Tip.WhatSells"),
            TipType.ForestBare => Texts.GetText("Tip.WhereTreesAre"),
            TipType.FoodUseUp or TipType.FoodLack => TellWayOut(),
            TipType.FewFarms => TellFarms(),
            TipType.NextAim => string.Join('\n', Aims.FindOpen().Select(static aim => Texts.GetText(aim + ".Way"))),
            _ => works.TryGetValue(tip.Type, out var work) ? Timetable.WhyNobody(work) ?? "" : "",
        };
    }

    /// <summary>All that each of them waits for, and where the first of it comes from.</summary>
    static string TellResearch()
    {
        var waiting = Research.GetWaiting().ToList();
        var lines = waiting.ConvertAll(static next => Texts.FormatTextID("Tip.ResearchWaits", next.Research.GetName(),
            string.Join('、', next.Missing.Select(static lack => Texts.FormatTextID("Tip.StillLacks", lack.Name, lack.Amount)))));
        if (Research.FindReady() is null && waiting is [var first, ..] && first.Missing[0].Thing is { } thing
            && ItemDetail.Sources(thing) is { Length: > 0 } sources)
            lines.Insert(0, Texts.FormatTextID("Tip.ComesFrom", thing.GetName(), sources));
        return string.Join('\n', lines);
    }

    /// <summary>What helps the first of them, the leader before all others, helps most.</summary>
    static string TellNextSkill(List<int> people)
    {
        var master = people.Select(People.GetChrByID).OfType<Character>().Where(NextSkill.IsWantedBy)
            .OrderByDescending(static member => member.IsLeader).FirstOrDefault();
        return master is null ? "" : '\n' + string.Join('\n', new NextSkill(master).Tell().Prepend(Texts.FormatTextID("Next.Mastered", master.Name)));
    }

    static string TellSeller(ItemInfo seed) =>
        string.Join('、', Shops.FindSellers(thing => thing == seed, now: true).Select(static seller => seller.Place).Distinct()) is { Length: > 0 } shops
            ? Texts.FormatTextID("Tip.SeedSold", seed.GetName(), shops)
            : Texts.FormatTextID("Tip.SeedNotSold", seed.GetName());

    static bool IsTool(ItemData item) => item.Info!.Type == ItemType.Equipment
        && Items.GetEquipmentTypeInfo(item.Info.GetProperty(ItemProperty.EquipType))?.EquipPos == (int)EquipmentPosition.Tool;

    /// <summary>What only has to be ordered, when the fields help, whether there are enough of them, where food is cheap, and what pays for it.</summary>
    static string TellWayOut()
    {
        const int worthIt = 15, heap = 100;
        int people = People.GetPlayerChrIDList().Count;
        var lines = new List<string>
        {
            Farms.FindNextHarvest() is var (crop, days)
                ? Texts.FormatTextID(days == 0 ? "Tip.FoodRipe" : "Tip.FoodGrows", Items.ItemInfoMap[crop.Info.ItemInfoID].GetName(), days)
                : Texts.GetText("Tip.FoodNotSown"),
        };
        var unordered = KitchenModel.FindUnordered().Where(dish => dish.Meals > people).Take(2)
            .Select(static dish => Texts.FormatTextID("Tip.FoodDish", Items.ItemInfoMap[dish.Dish.ItemInfoID].GetName(), dish.Meals)).ToList();
        if (unordered.Count > 0)
            lines.Insert(0, Texts.FormatTextID("Tip.FoodUnordered", string.Join('、', unordered)));
        if (people > FarmModel.CountFed())
            lines.Add(TellFarms());
        lines.Add(TellWhereFoodIs());
        var store = new List<ItemData>();
        Items.GetInventoryItemDataListByType(null, store);
        var goods = store.Where(static item => item.Info!.Type is not (ItemType.CookedFood or ItemType.Medicine or ItemType.Book) && !IsTool(item))
            .Select(static item => (Item: item, Buyer: Shops.FindBuyers(item).FirstOrDefault())).Where(static good => good.Buyer.Price >= worthIt)
            .OrderByDescending(static good => good.Buyer.Price).DistinctBy(static good => good.Item.InfoID).Take(3)
            .Select(static good => Texts.FormatTextID("Tip.FoodGood", good.Item.GetName(), good.Buyer.Place, Items.GetMoneyText(good.Buyer.Price))).ToList();
        // One stone buys nothing, a heap of it does.
        if (Items.GetResourceItems(ResourceType.Stone).FirstOrDefault() is { Amount: >= heap } stone
            && Shops.FindBuyers(stone).FirstOrDefault() is { Price: > 0 } buyer)
            goods.Add(Texts.FormatTextID("Tip.FoodHeap", stone.GetName(), buyer.Place, Items.GetMoneyText(buyer.Price), Items.GetUnitName(stone.Info!)));
        if (goods.Count > 0)
            lines.Add(Texts.FormatTextID("Tip.FoodSell", string.Join('、', goods)));
        if (Farms.CountKeptSeeds() is > 0 and var kept)
            lines.Add(Texts.FormatTextID("Tip.SeedsKept", kept));
        return string.Join('\n', lines);
    }

    /// <summary>Whoever can't pay for rice finds what another farm is built of under what lies about.</summary>
    static string TellWhereFoodIs()
    {
        const int someRice = 40;
        return Items.Money < someRice
            && Obstacles.GetAllObstacles().Select(static lies => (Lies: lies, Things: ObstacleModel.GetThings(lies).ToList()))
                .MaxBy(static place => place.Things.Sum(static thing => thing.Amount)) is { Things.Count: > 0 } richest
            ? Texts.FormatTextID("Tip.FoodClear", Entities.GetEntityData(richest.Lies.EntityID)?.GetName(),
                string.Join('、', richest.Things.Select(static thing => thing.GetColorlessName())))
            : Texts.GetText("Tip.FoodBuy");
    }

    /// <summary>How many mouths there are, and how many farms; and what another one takes.</summary>
    static string TellFarms() => Texts.FormatTextID("Tip.FoodFields", People.GetPlayerChrIDList().Count, Buildings.GetBuildingCount(BuildingType.Farm),
        Buildings.GetLack(Buildings.GetBuildingInfoByID(BuildingType.Farm)!) ?? Texts.GetText("Tip.FoodOneMoreField"));

    static void HearTravellers()
    {
        foreach (var traveller in Notices.HearTravellers())
            UI.Open(Panel.Homecoming, traveller);
    }

    static void GoTo(BuildingType type, TipType about)
    {
        if (Buildings.GetFinished(type) is not [var building, ..] all)
            return;
        if (type == BuildingType.MainHall)
            building.OpenPage = about == TipType.Recruit ? PanelMainHall.EnrolmentPage : PanelMainHall.ResearchPage;
        else if (fields.TryGetValue(about, out var isMeant))
        {
            building = all.Find(farm => Farms.GetFields(farm.ID).Exists(field => isMeant(field.Crop))) ?? building;
            building.OpenPage = PanelFarm.FieldPage;
        }
        Buildings.OpenBuildingUI(building.ID);
        if (about == TipType.NoResearch)
            (UI.Find(Panel.MainHall) as PanelMainHall)?.ChooseWhatWaits();
    }
}
