namespace Songfeng.Game.World;

/// <summary>Every file of tasks that trees can name.</summary>
public static class AITasks
{
    static readonly Action<BehaviourTasks<Mind>>[] files =
    [
        NeedTasks.Add,
        PlaceTasks.Add,
        WalkTasks.Add,
        MealTasks.Add,
        RestTasks.Add,
        WorkTasks.Add,
        ShopTasks.Add,
        HealthTasks.Add,
        PracticeTasks.Add,
        TravelTasks.Add,
        CompanyTasks.Add,
        PleasureTasks.Add,
        LoveTasks.Add,
        FeudTasks.Add,
        MemberTasks.Add,
        LuckTasks.Add,
        GiftTasks.Add,
        ConscienceTasks.Add,
    ];

    public static BehaviourTasks<Mind> All { get; } = Collect();

    static BehaviourTasks<Mind> Collect()
    {
        var tasks = new BehaviourTasks<Mind>();
        foreach (var add in files)
            add(tasks);
        return tasks;
    }
}
