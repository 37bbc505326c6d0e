namespace Songfeng.Game.Framework;

public enum GlobalState
{
    CheckVersion,
    LoadData,
    DataLoaded,
}

/// <summary>Starts the game: makes everything that is there once, and takes all models through the start-up passes.</summary>
public sealed partial class GlobalManager : SingletonComponent<GlobalManager>
{
    /// <summary>Every model, in the order in which it was made: the order of all passes.</summary>
    public static List<IModel> ModelList { get; } = [];

    /// <summary>How far the running load has come, for the panels that show it.</summary>
    public static int MaxProgress { get; private set; }

    public static int CurProgress { get; private set; }

    /// <summary>Some table or model failed during the start: the game cannot be played.</summary>
    public static bool HasError { get; private set; }

    public GlobalState mGlobalState { get; private set; }

    protected override void OnStart() => StartRoutine(Load());

    protected override void OnDestroy() => EventDispatcher.Cleanup();

    IEnumerator<Wait> Load()
    {
        HasError = false;
        CurProgress = 0;
        mGlobalState = GlobalState.LoadData;
        InitInstance();
        MaxProgress = ModelList.Count + 1;

        var slice = new TimeSlice();
        foreach (var model in ModelList)
        {
            Try(model, model.InitModel);
            if (slice.IsOver)
            {
                yield return Wait.Frame;
                slice.Restart();
            }
        }

        var loads = new List<DataRequests>();
        foreach (var model in ModelList)
            loads.Add(DataManager.Instance.Follow(model.LoadGameData));
        while ((CurProgress = loads.Count(l => l.IsDone)) < loads.Count)
            yield return Wait.Frame;
        HasError |= loads.Exists(l => l.HasFailed);

        slice.Restart();
        foreach (var model in HasError ? [] : ModelList)
        {
            Try(model, model.AfterLoadGameData);
            if (slice.IsOver)
            {
                yield return Wait.Frame;
                slice.Restart();
            }
        }

        CurProgress++;
        mGlobalState = GlobalState.DataLoaded;
        EventDispatcher.Broadcast(Events.Data.UpdateState);
    }

    static void InitInstance()
    {
        foreach (var model in models)
            model();
    }

    static void Try(IModel model, Action pass)
    {
        try
        {
            pass();
        }
        catch (Exception e)
        {
            HasError = true;
            Log.Error($"{model.mName}: {pass.Method.Name} failed", e);
        }
    }
}
