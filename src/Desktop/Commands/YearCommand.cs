using Songfeng.Engine;
using Songfeng.Game.Characters;
using Songfeng.Game.Framework;
using Songfeng.Game.Item;
using Songfeng.Game.School;
using Songfeng.Game.World;

namespace Songfeng.Desktop.Commands;

/// <summary>
/// Lives a year without a screen, as a player who takes everybody in, builds and sows what he can, and never leaves home;
/// prints how the school fares.
/// </summary>
static class YearCommand
{
    const int DaysOfYear = 120, DaysPerLine = 10, MouthsPerFarm = 5, MealsKept = 20, Plenty = 50, QuartersPerDay = 96, MinutesPerHour = 60, Fastest = 5;

    /// <summary>What he builds, as soon as he can pay for it; houses come whenever one is missing.</summary>
    static readonly BuildingType[] wishes =
        [BuildingType.Farm, BuildingType.Forest, BuildingType.Stope, BuildingType.Workshop, BuildingType.Clinic, BuildingType.HandworkRoom, BuildingType.TailorRoom, BuildingType.Dispensary];

    static readonly DispatchType[] works = [DispatchType.Mine, DispatchType.Gather, DispatchType.Cutdown, DispatchType.Process, DispatchType.Handwork, DispatchType.Technology];

    static BuildingModel Buildings => BuildingModel.Instance;

    static string Home => MapModel.Instance.GameData.HomeMapID;

    static IEnumerable<Character> Members => CharacterModel.Instance.GetPlayerChrIDList().Select(CharacterModel.Instance.GetChrByID).OfType<Character>();

    public static int Run(string[] words)
    {
        if (words is not [var number] || !int.TryParse(number, out int seed))
            throw new UsageException("A year takes a number.");
        PlaceCommand.BeginSchool(seed);
        var time = TimeModel.Instance;
        time.PlayerTimeScale = Fastest;
        int idle = 0, hungry = 0, lived = 0;
        EventDispatcher.AddListener(Events.GameUpdate, () =>
        {
            foreach (var member in Members)
                if (!member.IsLeader)
                {
                    lived++;
                    idle += member.Work?.Dispatch == DispatchType.None ? 1 : 0;
                    hungry += member.GetCurrentValue(CharacterPropertyType.Hunger) <= 0 ? 1 : 0;
                }
        });
        Console.WriteLine("day  people  houses  others  coins  meals  wood  stone  prestige  idle hours  hungry hours (a member and day)");
        for (int day = 1; day <= DaysOfYear; day++)
        {
            Decide();
            for (int end = time.TotalQuarters + QuartersPerDay; time.TotalQuarters < end;)
                Scene.Frame(.1f);
            if (day % DaysPerLine > 0)
                continue;
            float perDay = (float)QuartersPerDay * MinutesPerHour / 4 / Math.Max(1, lived) / MinutesPerHour;
            var items = ItemModel.Instance;
            Console.WriteLine($"{day,3}  {Members.Count(),6}  {Buildings.GetFinished(BuildingType.House).Count,6}  {Buildings.GetAllBuildingData().Count(static building => building.IsFinished && building.InfoID != BuildingType.House),6}"
                + $"  {items.Money,5}  {CountMeals(),5}  {items.GetInventoryItemAmount("wood"),4}  {items.GetInventoryItemAmount("stone"),5}"
                + $"  {SchoolModel.Instance.GetPrestige(),8}  {idle * perDay,10:0.0}  {hungry * perDay,12:0.0}");
            idle = hungry = lived = 0;
        }
        return 0;
    }

    static int CountMeals() => ItemModel.Instance.GetInventoryList(ItemType.CookedFood).Sum(static id => ItemModel.Instance.GetItemDataByID(id)?.Amount ?? 0);

    /// <summary>What he does each morning.</summary>
    static void Decide()
    {
        foreach (int id in SchoolModel.Instance.GetEnrollList().ToArray())
            SchoolModel.Instance.EnrollChr(id);
        if (SchoolModel.CountFreeHouses() > 0 || !Build(BuildingType.House))
            foreach (var wish in wishes)
                if (Buildings.GetBuildingCount(wish) <= (wish == BuildingType.Farm ? Members.Count() / MouthsPerFarm : 0) && Build(wish))
                    break;
        foreach (var farm in Buildings.GetFinished(BuildingType.Farm))
            Sow(farm.ID);
        foreach (var kitchen in Buildings.GetFinished(BuildingType.Kitchen))
            Plan(kitchen);
        int place = 0;
        foreach (var member in Members)
            if (!member.IsLeader && ScheduleModel.Instance.GetScheduleData(member.ID) is { } timetable)
                timetable.Set(works[place++ % works.Length], true);
        var technology = TechnologyModel.Instance;
        if (technology.CurResearchID is null && technology.ResearchInfos.Values.FirstOrDefault(research => technology.GetResearchData(research.ID)!.Status == ResearchStatus.Unlocked && technology.CanResearch(research)) is { } next)
        {
            technology.StartResearch(next);
            technology.SetCurResearch(next);
        }
    }

    static bool Build(BuildingType type)
    {
        bool isWorkedOn = Buildings.GetAllBuildingData().Any(static building => !building.IsFinished);
        if (isWorkedOn || Buildings.GetBuildingInfoByID(type) is not { } info || !Buildings.GetBuildable().Contains(info) || Buildings.GetLack(info) is not null
            || MapModel.Instance.GetRegions(Home).FirstOrDefault(static site => Buildings.IsFree(Home, site.ID)) is not { } free)
            return false;
        return Buildings.AddBuilding(type, Home, free.ID) is not null;
    }

    /// <summary>What there is plenty of is cooked as well.</summary>
    static void Plan(BuildingData kitchen)
    {
        var list = ProduceModel.Instance.GetProduceData(kitchen.ID).ProductList;
        foreach (string recipe in RecipeModel.Instance.GetCollectedRecipeList(kitchen.Info.RecipeType!.Value))
            if (!list.Exists(planned => planned.RecipeID == recipe)
                && RecipeModel.Instance.GetRecipeInfo(recipe)!.Materials.All(static thing => ItemModel.Instance.GetInventoryItemAmount(thing.Key, true) > Plenty * thing.Value))
                list.Add(new() { RecipeID = recipe, PlanType = ProducePlanType.Remain, PlannedAmount = MealsKept });
    }

    static void Sow(int farm)
    {
        var fields = FarmModel.Instance.GetFields(farm);
        for (int i = 0; i < fields.Count; i++)
            if (fields[i].Crop is null or { Status: CropState.StopGrowing }
                && FarmModel.Instance.GameData.CropInfoMap.Values.FirstOrDefault(static crop => crop.CanGrowIn(TimeModel.Instance.Season) && ItemModel.Instance.GetInventoryItemAmount(crop.SeedID, true) > 1) is { } crop)
                FarmModel.Instance.Sow(farm, i, crop);
    }
}
