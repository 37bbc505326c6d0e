namespace Songfeng.Game.World;

/// <summary>Sleep.</summary>
static class RestTasks
{
    public static void Add(BehaviourTasks<Mind> tasks) =>
        tasks.AddLasting("Sleep", Sleep, static me =>
        {
            me.SwitchStatus(AIStatus.Sleeping);
            me.TellFirst("Lives.Sleep", me.AIChr.Name);
            return true;
        }, static me =>
        {
            me.SwitchStatus(AIStatus.Normal);
            me.TellFirst("Lives.Wake", me.AIChr.Name);
        });

    /// <summary>His strength comes back with each time that he would act. Nobody gets up in the middle of the night.</summary>
    static BehaviourResult Sleep(Mind me) =>
        Time.IsTimeToSleep || !me.AIChr.IsRested
            ? BehaviourResult.Running
            : BehaviourResult.Success;
}
