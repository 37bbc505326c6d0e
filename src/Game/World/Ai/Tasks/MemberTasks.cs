/*
 * Lets members idle, or fetch themselves a cup of wine from the school's stock. FindWineInStore
 * only sets the target to walk to; FetchWine takes the wine later, without checking where he
 * stands. Nothing is reserved in between, so both ask ChooseWine afresh and FetchWine can still
 * fail.
 */
namespace Songfeng.Game.World;

/// <summary>What only members of the school do when they are off work.</summary>
static class MemberTasks
{
    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add("Idle", static me =>
        {
            bool isInTheSun = Time is { Weather: Weather.Sunny, PartOfDay: > PartOfDay.Dawn and < PartOfDay.Evening } && GameRandom.Range(0, 2) == 0;
            me.Tell(isInTheSun ? "Lives.IdleInTheSun" : "Lives.Idle", me.AIChr.Name);
            me.RestFromOthers();
            return true;
        });
        tasks.Add("FindWineInStore", FindWineInStore);
        tasks.Add("FetchWine", FetchWine);
    }

    static bool FindWineInStore(Mind me)
    {
        if (Buildings.GetFinished(BuildingType.Storage) is not [var store, ..] || ChooseWine() is null)
            return false;
        me.TargetMapID = store.MapID;
        me.TargetRegionID = store.RegionID;
        return true;
    }

    /// <summary>One cup's worth, if nobody was quicker.</summary>
    static bool FetchWine(Mind me)
    {
        if (ChooseWine() is not { } wine)
            return false;
        // Cloned before the stack is reduced, as the cup needs the wine's data even if this was
        // the last one.
        var cup = Items.CloneItemData(wine);
        cup.Amount = 1;
        Items.ConsumeStack(wine.ID, 1);
        Items.MoveItem(cup, 1, null, me.AIChr.Backpack);
        me.Tell("Lives.FetchWine", me.AIChr.Name, cup.GetName());
        // Whoever counts the jars reads it beside the meals.
        if (Buildings.GetAvailableBuilding(BuildingType.Kitchen) is { } kitchen)
            BuildingModel.Say(kitchen, "Lives.FetchWine", me.AIChr.Name, cup.GetName());
        return true;
    }

    /// <summary>The plainest: the good ones are for guests.</summary>
    static ItemData? ChooseWine()
    {
        ItemData? plainest = null;
        // With nothing chosen yet the comparison with null is false, and its negation lets the
        // first wine in. Equal grades keep the earlier one: of grades 3, 1, 1 the second wins.
        foreach (int id in Items.GetInventoryList(ItemType.CookedFood))
            if (Items.GetItemDataByID(id) is { Info: { SubType: ItemKind.Wine } kind } wine && !(plainest?.Info!.Grade <= kind.Grade)
                && Items.IsForAnybody(wine, inBackpack: false))
                plainest = wine;
        return plainest;
    }
}
