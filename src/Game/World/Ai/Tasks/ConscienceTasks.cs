namespace Songfeng.Game.World;

/// <summary>Whoever has something on his conscience sits down with it.</summary>
static class ConscienceTasks
{
    const int Minutes = 60;

    /// <summary>How much lighter it gets, by his nature.</summary>
    static readonly RandomValueInt[] relief = [new(15, 30), new(5, 20), new(5, 10), new(5, 10), new(15, 30)];

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add("HasBadConscience", static me => me.HasBadConscience);
        tasks.AddLasting("Confession", Confess, static me => me.SetAbout(AIStatus.Confession, Minutes), static me => me.SwitchStatus(AIStatus.Normal));
    }

    /// <summary>Nobody gets better than not bad by it.</summary>
    static BehaviourResult Confess(Mind me)
    {
        if (Time.TotalMinutes < me.EndTime)
            return BehaviourResult.Running;
        int guilt = -me.AIChr.GetCurrentValue(CharacterPropertyType.Moral);
        me.AIChr.ChangeStatRawValue(CharacterPropertyType.Moral, Math.Clamp(relief[(int)me.AIChr.Nature].GetValue(), 1, Math.Max(1, guilt)));
        me.RestFromOthers();
        me.RememberHere(Memories.Repented);
        return BehaviourResult.Success;
    }
}
