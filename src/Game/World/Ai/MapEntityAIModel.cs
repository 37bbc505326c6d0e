namespace Songfeng.Game.World;

/// <summary>Whose tree somebody lives by.</summary>
public enum EntityAIType
{
    Entity,
    Disciple,

    /// <summary>Innkeepers, smiths, boatmen: whoever has a place of his own and doesn't leave it.</summary>
    Keeper,
}

/// <summary>The trees by which people live, and the numbers behind them.</summary>
public sealed class MapEntityAIModel : ModelBase<MapEntityAIModel>
{
    readonly BehaviourTree<MapEntityAI>[] trees = new BehaviourTree<MapEntityAI>[Enum.GetValues<EntityAIType>().Length];

    public MapEntityAIGameData GameData { get; private set; } = new();

    public BehaviourTree<MapEntityAI> GetTree(EntityAIType type) => trees[(int)type];

    public override void LoadGameData()
    {
        DataManager.Instance.LoadGame<MapEntityAIGameData>(mName, table => GameData = table);
        foreach (var type in Enum.GetValues<EntityAIType>())
            DataManager.Instance.LoadGame<BehaviourText>($"Behaviour/{type}", text => trees[(int)type] = new(text, AITasks.All, static (_, _) => { }));
    }
}
