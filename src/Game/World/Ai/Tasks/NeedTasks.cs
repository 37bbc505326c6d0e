/*
 * Answers yes or no about hunger, sleep, money, gear and standing, and picks a mood. GetIntoMood
 * stores its choice in InteractionType, which Feels then compares, so IsInTheMood has to run
 * before Feels. A social mood also calls ForgetStrangers, which thins out RelationMap. Eating and
 * practice use IsHungry and IsTired too, so their thresholds reach beyond the tasks here.
 */
namespace Songfeng.Game.World;

/// <summary>What somebody lacks, and what he is in the mood for.</summary>
static class NeedTasks
{
    static HabitGameData Numbers => Habits.GameData;

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add("IsHungry", IsHungry);
        tasks.Add("IsSleepy", IsSleepy);
        tasks.Add<int>("HasMoney", static (me, least) => me.AIEntity.GetMoney(least) >= least);
        tasks.Add<EquipmentPosition>("Wears", static (me, where) => me.AIChr.GetEquipItem(where) is not null);
        tasks.Add<float>("Chance", static (_, chance) => GameRandom.Value < chance);
        tasks.Add("IsOfGreatSchool", static me => Alliances.GetAllianceInfo(me.AIChr.Alliance)?.IsFamily == true);
        tasks.Add("IsFollowing", static me => Entities.IsFollower(me.AIEntity.ID));
        tasks.Add("IsInTheMood", GetIntoMood);
        tasks.Add<AIInteractionType>("Feels", static (me, mood) => me.InteractionType == mood);
    }

    public static bool IsHungry(Mind me) => me.AIChr.GetCurrentValue(CharacterPropertyType.Hunger) < Numbers.HungerThreshold;

    public static bool IsTired(Mind me) => me.AIChr.GetCurrentValue(CharacterPropertyType.Stamina) < Numbers.RestStaminaThreshold;

    /// <summary>By day only the tired are, at night everybody who isn't well rested.</summary>
    static bool IsSleepy(Mind me)
    {
        const float rested = .95f;
        // A stamina of 90 out of 100 is below 95 and means bed at night, but by day only
        // RestStaminaThreshold counts.
        return IsTired(me)
            || Time.IsTimeToSleep && me.AIChr.GetCurrentValue(CharacterPropertyType.Stamina) < rested * me.AIChr.GetMaxValue(CharacterPropertyType.Stamina);
    }

    /// <summary>Now and then he thinks of others; his nature, and what his people stand for, say whether for good or ill.</summary>
    static bool GetIntoMood(Mind me)
    {
        const float thinksOfOthers = .25f, family = .1f;
        // NextInteraction is only read here; until something else moves it on, each further call
        // draws a new mood.
        if (Time.TotalMinutes < me.Social.GetTime(SocialTimeEnum.NextInteraction))
            return false;
        if (me.AIType == EntityAIType.Disciple)
            me.InteractionType = Chance.GetRandomByWeight(Numbers.DiscipleInteractionWeightMap);
        else if (GameRandom.Value > thinksOfOthers)
            me.InteractionType = Chance.GetRandomByWeight(Numbers.EntityInteractionWeightMap);
        else
        {
            // The chance of evil: an honest man starts at .2, and a family with negative Moral
            // makes it .3, any other family .1. A Moral of 0 counts as good.
            float evil = me.AIChr.Nature switch { ChrNature.Frank or ChrNature.Honest => .2f, ChrNature.Sinister or ChrNature.Cruel => .8f, _ => .5f };
            if (Alliances.GetAllianceInfo(me.AIChr.Alliance) is { IsFamily: true } people)
                evil += people.Moral < 0 ? family : -family;
            me.InteractionType = GameRandom.Value < evil ? AIInteractionType.DoEvil : AIInteractionType.DoGood;
        }
        if (me.InteractionType == AIInteractionType.Social)
            ForgetStrangers(me);
        return true;
    }

    /// <summary>Every two days whoever is neither kin nor lover nor of the school fades a little, until nothing is left of him.</summary>
    static void ForgetStrangers(Mind me)
    {
        const int pause = 2 * TimeModel.MinutesPerDay, forgotten = 1000;
        int now = Time.TotalMinutes;
        if (me.AIType == EntityAIType.Disciple || now < me.Social.GetTime(SocialTimeEnum.NextChangeRelationValue))
            return;
        me.Social.SetTime(SocialTimeEnum.NextChangeRelationValue, now + pause);
        var known = me.Social.RelationMap;
        // Backwards, so that RemoveAt doesn't shift entries still to be visited.
        for (int i = known.Count - 1; i >= 0; i--)
        {
            var (id, relation) = known.GetAt(i);
            // Somebody whom GetChrByID can't find fails the pattern too, and so is left as he is.
            if (relation.IsRelative || People.GetChrByID(id) is not { IsJoinedSchool: false })
                continue;
            relation.Hatred--;
            relation.Impression -= forgotten;
            // Both must be exactly 0: Hatred 1 with Impression 1000 goes now, Hatred 2 with
            // Impression 1000 stays.
            if (relation is { Hatred: 0, Impression: 0 })
                known.RemoveAt(i);
        }
    }
}
