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
public sealed class HabitModel : ModelBase<HabitModel>
{
    readonly BehaviourTree<Mind>[] trees = new BehaviourTree<Mind>[Enum.GetValues<EntityAIType>().Length];

    public HabitGameData GameData { get; private set; } = new();

    public BehaviourTree<Mind> GetTree(EntityAIType type) => trees[(int)type];

    /// <summary>Any of the goods that somebody of this rank gives, if he can pay it. Whoever stands higher gives better things, too.</summary>
    public string? ChoosePresent(int rank, int purse = int.MaxValue) => GameData.GiftList.Take(rank / 3 + 1)
        .SelectMany(tier =>
            tier.TakeWhile(id => Items.TryGetItemInfo(id, out var kind) && kind.GetProperty(ItemProperty.Value) <= purse)).ToList().GetRandomValue();

    public override void LoadGameData()
    {
        Tables.LoadGame<HabitGameData>(FileStem, table => GameData = table);
        foreach (var type in Enum.GetValues<EntityAIType>())
            Tables.LoadGame<BehaviourText>($"Behaviour/{type}", text => trees[(int)type] = new(text, AITasks.All, static (_, _) => { }));
    }
}
