namespace Songfeng.Game.World;

/// <summary>How people come by money.</summary>
static class WorkTasks
{
    const int Spell = 120;

    public static void Add(BehaviourTasks<MapEntityAI> tasks) =>
        tasks.AddLasting("Work", Work, static me =>
        {
            (me.StartTime, me.EndTime) = (TimeModel.Instance.TotalMinutes, TimeModel.Instance.TotalMinutes + Spell);
            me.SwitchStatus(AIStatus.Working);
            return true;
        }, static me => me.SwitchStatus(AIStatus.Normal));

    /// <summary>Two hours, or until he is tired; paid is what he has worked.</summary>
    static BehaviourResult Work(MapEntityAI me)
    {
        const float least = .9f, most = 1.1f;
        int now = TimeModel.Instance.TotalMinutes;
        if (now < me.EndTime && !NeedTasks.IsTired(me))
            return BehaviourResult.Running;
        int pay = (int)MathF.Ceiling(GameRandom.Range(least, most) * Math.Clamp(now - me.StartTime, 1, Spell) * MapEntityAIModel.Instance.GameData.WorkMoney);
        if (pay > 0)
        {
            me.AIEntity.AddMoney(pay);
            me.RememberHere(ConstText.EntityWork, pay.ToString());
        }
        me.RestFromOthers();
        return BehaviourResult.Success;
    }
}
