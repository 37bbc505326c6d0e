namespace Songfeng.Game.World;

/// <summary>Every file of tasks that trees can name.</summary>
public static class AITasks
{
    static readonly Action<BehaviourTasks<MapEntityAI>>[] files =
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
    ];

    /// <summary>Windfalls and compliments have their places in the trees already, but nobody knows yet how to go about them.</summary>
    static readonly string[] unknown =
    [
        "Encounter", "Gift", "GiftPlayer", "Confession", "Harass",
    ];

    public static BehaviourTasks<MapEntityAI> All { get; } = Collect();

    static BehaviourTasks<MapEntityAI> Collect()
    {
        var tasks = new BehaviourTasks<MapEntityAI>();
        foreach (var add in files)
            add(tasks);
        foreach (string name in unknown)
            tasks.Add(name, static _ => false);
        return tasks;
    }
}
