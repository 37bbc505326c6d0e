namespace Songfeng.Game.Framework;

/// <summary>
/// A system of the game. All models go through the same passes, one pass after the other, in the order of
/// <see cref="GlobalManager.ModelList"/>.
/// </summary>
public interface IModel
{
    /// <summary>The file stem of the model's tables and of its saved state.</summary>
    string FileStem { get; }

    /// <summary>Adds the event listeners. Tables of other models are not there yet.</summary>
    void InitModel();

    /// <summary>Asks <see cref="TableManager.LoadGame{T}"/> for the model's tables.</summary>
    void LoadGameData();

    /// <summary>Links the tables, when those of all models are there.</summary>
    void AfterLoadGameData();

    /// <summary>Takes up the saved state, or that of a new game where nothing was saved.</summary>
    void LoadUserData(SaveFiles saved);

    /// <summary>Repairs and links the state, when that of all models is there.</summary>
    void AfterLoadUserData();

    /// <summary>Drops the state: the game has ended.</summary>
    void UnloadUserData();

    void SaveGame(SaveFiles save);
}

/// <summary>A model takes part in the passes that it overrides.</summary>
public abstract class ModelBase<T> : SingletonComponent<T>, IModel where T : ModelBase<T>, new()
{
    /// <summary>The class name without "Model".</summary>
    public string FileStem { get; } = typeof(T).Name[..^"Model".Length];

    public virtual void InitModel() { }

    public virtual void LoadGameData() { }

    public virtual void AfterLoadGameData() { }

    public virtual void LoadUserData(SaveFiles saved) { }

    public virtual void AfterLoadUserData() { }

    public virtual void UnloadUserData() { }

    public virtual void SaveGame(SaveFiles save) { }

    protected override void OnCreate()
    {
        base.OnCreate();
        GlobalManager.ModelList.Add(this);
    }

    protected override void OnDestroy() => GlobalManager.ModelList.Remove(this);
}

/// <summary>A model with something that lives as long as a game and is saved with it: the base reads, saves and drops it.</summary>
public abstract class Model<T, TState> : ModelBase<T>
    where T : Model<T, TState>, new()
    where TState : class, new()
{
    /// <summary>Without a game it is empty. What a save leaves out but ends with the game stands there, too, as internal.</summary>
    protected TState UserData { get; set; } = new();

    /// <summary>Nothing had been saved: the game has just begun, or is older than the model.</summary>
    protected bool IsNew { get; private set; }

    /// <summary>What a new game begins with.</summary>
    protected virtual TState Begin() => new();

    public override void LoadUserData(SaveFiles saved)
    {
        var known = saved.Read<TState>(FileStem);
        (IsNew, UserData) = (known is null, known ?? Begin());
    }

    public override void UnloadUserData() => UserData = new();

    public override void SaveGame(SaveFiles save) => save.Write(FileStem, UserData);
}

/// <summary>A model that also has a table of its own. Whoever has more of them asks for those, too.</summary>
public abstract class Model<T, TTables, TState> : Model<T, TState>
    where T : Model<T, TTables, TState>, new()
    where TTables : class, new()
    where TState : class, new()
{
    public TTables GameData { get; private set; } = new();

    protected virtual string TableStem => FileStem;

    public override void LoadGameData() => Tables.LoadGame<TTables>(TableStem, table =>
    {
        GameData = table;
        Use(table);
    });

    /// <summary>Checks the table, and gathers what is asked for often.</summary>
    protected virtual void Use(TTables table) { }
}
