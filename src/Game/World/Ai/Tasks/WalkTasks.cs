/*
 * Brings people to the target set in their mind, or lets them stroll. WalkThere plans a way into
 * NavigationList once and takes one step of it per call, with CurNavigationStep as its place in
 * the list. IsWithin overwrites the same list to measure a distance.
 */
namespace Songfeng.Game.World;

/// <summary>People on their way, one region at a time.</summary>
static class WalkTasks
{
    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.AddLasting("WalkThere", WalkThere, static me =>
        {
            // An empty list makes WalkThere plan anew; otherwise it would follow a way left by
            // IsWithin with an old step number.
            me.NavigationList.Clear();
            return true;
        });
        tasks.Add<int>("IsWithin", IsWithin);
        tasks.Add("WalkAround", WalkAround);
    }

    /// <summary>It is no further than so many regions.</summary>
    static bool IsWithin(Mind me, int steps)
    {
        me.NavigationList.Clear();
        Map.Navigation(me.AIEntity, me.TargetMapID, me.TargetRegionID, me.NavigationList);
        // Each entry is one step: a way of 3 passes for 3, but not for 2.
        return me.NavigationList.Count <= steps;
    }

    static BehaviourResult WalkThere(Mind me)
    {
        var entity = me.AIEntity;
        var way = me.NavigationList;
        // Comes before the look at his stamina, so whoever is there already succeeds even when
        // exhausted.
        if (IsThere())
            return BehaviourResult.Success;
        // Not another step.
        if (me.AIChr.GetCurrentValue(CharacterPropertyType.Stamina) == 0)
            return BehaviourResult.Failure;
        if (way.Count == 0)
        {
            Map.Navigation(entity, me.TargetMapID, me.TargetRegionID, way);
            me.CurNavigationStep = 0;
        }
        // Either no way was found, or all its steps are used up and he still isn't there.
        if (me.CurNavigationStep >= way.Count)
            return BehaviourResult.Failure;
        MealTasks.Eat(me);
        var step = way[me.CurNavigationStep++];
        entity.MoveTo(step.Direction, step.MapID, step.RegionID, executeMeetPlayer: true);
        return IsThere() ? BehaviourResult.Success : BehaviourResult.Running;

        bool IsThere() => entity.LocationID == me.TargetMapID && entity.RegionID == me.TargetRegionID;
    }

    /// <summary>A few steps, or none; somebody may have lost something there.</summary>
    static bool WalkAround(Mind me)
    {
        if (GameRandom.Value > .5f)
            return true;
        me.AIEntity.RandomMove();
        var here = me.AIEntity.AllHere;
        for (int i = here.Count - 1; i >= 0; i--)
            if (here[i] is ItemEntity { State: EntityState.Normal } lost
                && lost.TempValues.ContainsKey(EntityTempValue.DropFromCharacter))
            {
                // The name is read while the thing still lies there, before he picks it up. The
                // loop then stops, so he takes one at most.
                string name = lost.GetFullName();
                lost.PickedUpByNPC(me.AIEntity);
                me.Tell("Lives.PicksUp", me.AIChr.Name);
                me.RememberHere(Memories.Found, name);
                break;
            }
        return true;
    }
}
