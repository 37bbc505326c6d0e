namespace Songfeng.Playtest.Drive;

/// <summary>
/// Somebody who knows nothing and does only what the game tells him: the goals of the first month, in its own order, and what the
/// notice about food says.
/// </summary>
static class Newcomer
{
    const string Steps = "first-steps", Days = "first-days", Move = "first-move";

    /// <summary>The book from which the goal says that something new can be learnt.</summary>
    const string Manual = "manual-qinglan-sword";
    const int Price = 160;

    /// <summary>He cooks what he knows until so much of it is there.</summary>
    const int Meals = 20;

    /// <summary>First, says the goal, there should be food for so long; of less, says the notice, one should buy some.</summary>
    const int Enough = 10, Few = 5;

    /// <summary>He is told where rice is, which costs so much for each who eats it for a day, and on his first way to buy some tens of it.</summary>
    public const int DayOfRice = 15;
    const int Tens = 50;

    /// <summary>Of what the goals of a month ask for, he builds so many in the end; of all else one.</summary>
    static readonly Dictionary<BuildingType, int> several = new() { [BuildingType.House] = 6, [BuildingType.Farm] = 2 };

    /// <summary>What he is told to let the others do: two fell trees and one hunts, then somebody brings home what sells.</summary>
    static readonly DispatchType[] outside = [DispatchType.CutDown, DispatchType.CutDown, DispatchType.Hunt, DispatchType.Gather, DispatchType.Mine];

    public static bool IsHungry => KitchenModel.GetDaysOfFood() <= Few;

    /// <summary>He is told to go and sell something, or has the money for a book that he heard of.</summary>
    public static bool IsSentToTown => Quests.GetStage(Steps) == 4 || Quests.GetStage(Days) >= 4
        || Quests.GetStage(Move) == 0 && Items.Money >= Price;

    /// <summary>One of the book, once he has been told of it and has something to eat.</summary>
    public static int CountTold(ItemInfo ware) => ware.ID == Manual && Quests.GetStage(Move) == 0 && !IsHungry ? 1 : 0;

    /// <summary>So many the rice feeds for a day that he is to buy, also when food alone keeps him from building what the goals name.</summary>
    public static float CountToFeed() => IsHungry
        || Quests.GetStage(Steps) == 4
        || KitchenModel.GetDaysOfFood() < Enough
            && Wanted.Any(static type => Buildings.GetBuildingInfoByID(type) is { Cost: > 0 and var cost } && Items.Money >= cost)
        ? Tens * KitchenModel.CountRationsOf("rice") : 0;

    public static string Goal => string.Join(' ', new[] { Steps, Days, Move }.Select(static quest => $"{quest}/{Quests.GetStage(quest)}"));

    /// <summary>One after the other, for a goal may be reached with the first.</summary>
    static IEnumerable<BuildingType> Wanted => ((string[])[Steps, Days])
        .SelectMany(static quest => Quests.GetQuestInfo(quest)?.QuestStageMap.GetValueOrDefault(Quests.GetStage(quest))?.Builds ?? []).Distinct()
        .Where(static type => Buildings.GetBuildingCount(type) is var count
            && count < several.GetValueOrDefault(type, 1) && count == Buildings.GetFinished(type).Count);

    public static void Morning()
    {
        if (SchoolModel.CountFreeHouses() > 0 && OwnSchool.GetEnrollList() is [var first, ..])
            OwnSchool.EnrollChr(first);
        foreach (var type in Wanted.ToArray())
            Build(type);
        UsualPlayer.Sow();
        Cook();
        SendToWork();
        if (Quests.GetStage(Move) == 1)
            Learn();
    }

    /// <summary>Whoever can, beginning with the leader.</summary>
    static void Learn()
    {
        Items.ShelveAll();
        string skill = Items.ItemInfoMap[Manual].ContainMartial!;
        People.Members.OrderByDescending(static member => member.IsLeader).FirstOrDefault(member => member.CanLearnMartial(skill))
            ?.LearnMartialSkill(skill, showLog: true);
    }

    static void Build(BuildingType type)
    {
        string home = Map.GameData.HomeMapID;
        if (Buildings.GetBuildable().FirstOrDefault(info => info.ID == type) is { } info
            && Buildings.GetLack(info) is null
            && CanPay(info.Cost)
            && Buildings.FreeSite is { } free)
            Buildings.AddBuilding(type, home, free);
    }

    static bool CanPay(int cost) => cost == 0 || KitchenModel.GetDaysOfFood() >= Enough && Items.Money >= cost;

    static void Cook()
    {
        foreach (var kitchen in Buildings.GetFinished(BuildingType.Kitchen))
            foreach (string recipe in Recipes.GetCollectedRecipeList(RecipeType.Cooking))
                if (!Produce.GetProduceData(kitchen.ID).ProductList.Exists(product => product.RecipeID == recipe))
                {
                    Produce.AddProduct(kitchen.ID, recipe, Meals);
                    Produce.GetProduceData(kitchen.ID).ProductList[^1].PlanType = ProducePlanType.Remain;
                }
    }

    static void SendToWork()
    {
        bool fells = Buildings.GetFinished(BuildingType.Forest).Count > 0, sells = Quests.GetStage(Days) >= 3;
        var others = People.GetPlayerChrIDList().Where(static id => id != People.LeaderChrID).ToArray();
        for (int i = 0; i < others.Length; i++)
            if (outside[i % outside.Length] is var work && (work is DispatchType.CutDown or DispatchType.Hunt ? fells : sells))
                Schedules.GetScheduleData(others[i])?.Set(work, true);
    }
}
