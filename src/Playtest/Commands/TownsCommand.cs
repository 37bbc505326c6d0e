namespace Songfeng.Playtest.Commands;

/// <summary>What land and houses far from home earn, and after how many days they have paid for themselves: the table of docs/balance.md.</summary>
static class TownsCommand
{
    const int Level = 100, DaysOfSales = 120, DaysOfWork = 10, Plenty = 100_000, Crew = 3;

    static readonly DispatchType[] inWoods = [DispatchType.CutDown, DispatchType.Hunt, DispatchType.Gather];
    static List<int> Members => People.GetPlayerChrIDList();

    public static int Run(string[] words)
    {
        if (words.Length > 0)
            throw new UsageException("It needs no words.");
        PlaceCommand.BeginSchool(seed: 1);
        Items.AddMoney(10_000_000, showMsg: false);
        Console.WriteLine("| shop | price | days with food | medicine | weapons | furniture |\n|---|---|---|---|---|---|");
        foreach (var region in Offered(EstateType.Shop))
            Console.WriteLine($"| {NameOf(region)} | {region.Price:N0} | "
                + $"{string.Join(" | ", Enum.GetValues<SchoolShopType>().Select(type => $"{region.Price / SellFor(region, type):0}"))} |");
        Console.WriteLine("\n| land | price | a day's work | more than at home | days |\n|---|---|---|---|---|");
        PrintLand(EstateType.Forest, BuildingType.Forest, inWoods);
        PrintLand(EstateType.Mine, BuildingType.Mine, [DispatchType.Mine]);
        return 0;
    }

    static IEnumerable<EstateInfo> Offered(EstateType type) =>
        Estates.GameData.RegionInfoMap.Values.Where(region => region.Type == type && !Estates.GameData.InitRegionList.Contains(region.ID));

    /// <summary>Coins a day, with a keeper who knows his trade and a shelf that is never empty of what the school can make.</summary>
    static double SellFor(EstateInfo region, SchoolShopType type)
    {
        Estates.BuyRegion(region.ID);
        int shop = Buildings.GetBuildingByRegionID(region.MapID, region.RegionID)!.ID;
        SchoolShops.SetShopType(shop, type);
        People.GetChrByID(Members[1])!.ChangeKnowledgeSkillLevel("trade", Level, ValueAlterMode.Set);
        ITownHouse.Appoint(shop, DispatchType.KeepShop, Members[1]);
        var goods = SchoolShops.GetHouse(shop)!.GoodsList;
        var made = Recipes.GameData.RecipeInfoMap.Values.Select(static recipe => Items.ItemInfoMap[recipe.ItemInfoID])
            .Where(thing => SchoolShops.Sells(shop, thing) && thing.Grade <= region.ConsumptionLevel).Distinct().ToList();
        int before = Items.Money;
        for (int wave = 0; wave < DaysOfSales * TimeModel.QuartersPerDay / Estates.GameData.UpdateInterval; wave++)
        {
            foreach (var thing in made)
                if (!goods.Exists(id => Items.GetItemDataByID(id)!.Info == thing))
                    goods.Add(Items.Make(thing.ID, 0)!.ID);
            SchoolShops.Consume(region, shop);
        }
        SchoolShops.RemoveAllGoods(shop);
        return (Items.Money - before) / (double)DaysOfSales;
    }

    static void PrintLand(EstateType type, BuildingType shed, DispatchType[] works)
    {
        string school = Map.GameData.HomeMapID;
        Buildings.FinishBuilding(Buildings.AddBuilding(shed, school, Buildings.FreeSite!)!);
        var home = (from region in Estates.GetOwned(type).ToList() from work in works orderby Work(region, [work]) descending select (region, work)).First();
        foreach (var region in Offered(type))
        {
            Estates.BuyRegion(region.ID);
            // People change with the months, so both are measured one after the other.
            double atHome = Work(home.region, [home.work]), there = Work(region, works);
            Console.WriteLine($"| {NameOf(region)} | {region.Price:N0} | {there:0} | {there - atHome:0} | {region.Price / (there - atHome) / Crew:0} |");
        }
    }

    /// <summary>What somebody brings home a day who does there what pays best.</summary>
    static double Work(EstateInfo region, DispatchType[] works) => works.Max(work =>
    {
        foreach (int id in Members)
        {
            if (People.GetDispatchInfo(work).RequiredKnowledge is { Length: > 0 } knowledge)
                People.GetChrByID(id)!.ChangeKnowledgeSkillLevel(knowledge, Level, ValueAlterMode.Set);
            foreach (var other in Schedules.GameData.ScheduleTypeList)
                Schedules.GetScheduleData(id)?.Set(other, other == work);
            if (region.ForestAreaID is { } woods)
                Forests.SetChosenArea(id, woods);
            if (region.MineAreaID is { } mine)
                Mines.SetChrScheduleArea(id, mine);
        }
        Items.CreateItemInInventory("food-bun", Plenty, 0, showLog: false);
        Live(1);
        double before = Worth();
        Live(DaysOfWork);
        return (Worth() - before) / DaysOfWork / (Members.Count - 1);
    });

    static void Live(int days)
    {
        int until = Time.TotalQuarters + days * TimeModel.QuartersPerDay;
        Time.PlayerTimeScale = 5;
        while (Time.TotalQuarters < until)
        {
            // Nobody is hurt for long: what the work itself is worth is measured.
            if (Time.TotalQuarters % TimeModel.QuartersPerDay == 0)
                foreach (int id in Members)
                    People.GetChrByID(id)!.Recover(clearInjuryAndPoison: false, refreshEquipment: false);
            Scene.Frame(.1f);
        }
    }

    /// <summary>
    /// All that was brought home or is on its way there, but meals, building stone, of which nobody buys such heaps, and the rare stones
    /// that luck sends to any mine.
    /// </summary>
    static double Worth()
    {
        var all = Items.GetThings(inBackpack: false);
        return all
            .Where(static item => item.Info!.Type != ItemType.CookedFood && item.InfoID != "stone" && !Mines.GameData.SpecialMineTable.Contains(item.InfoID))
            .Sum(static item => (double)item.Amount * item.GetPracticalValue())
            + Members.SelectMany(static id => Forests.GetWorkData(id)?.Backpack ?? [])
                .Sum(static find => (double)find.Value * Items.ItemInfoMap[find.Key].GetProperty(ItemProperty.Value));
    }

    static string NameOf(EstateInfo region) =>
        Map.GetMapInfo(region.MapID) is { } map ? $"{map.GetName()} {map.GetRegionName(region.RegionID)}" : region.ID;
}
