namespace Songfeng.Game.Framework;

public enum GlobalState
{
    CheckVersion,
    LoadData,
    DataLoaded,
}

/// <summary>Starts the program: makes everything that is there once, and takes all models through the start-up passes.</summary>
public sealed partial class GlobalManager : SingletonComponent<GlobalManager>
{
    ErrorReport? report;

    /// <summary>From when all is loaded until the program ends.</summary>
    static MemoryCare? memory;

    /// <summary>Every model, in the order in which it was made: the order of all passes.</summary>
    public static List<IModel> ModelList { get; } = [];

    /// <summary>How far the running load has come, for the panels that show it.</summary>
    public static int MaxProgress { get; private set; }

    public static int CurProgress { get; private set; }

    /// <summary>Some table or model failed during the start: the game cannot be played.</summary>
    public static bool HasError { get; private set; }

    public static PanelHost Panels { get; set; } = new();

    public GlobalState State { get; private set; }

    /// <summary>What the player reads while a game loads.</summary>
    public IReadOnlyList<string> TipsList { get; private set; } = [];

    public static void BeginProgress(int steps)
    {
        CurProgress = 0;
        MaxProgress = steps;
    }

    public static void CountProgress() => CurProgress++;

    /// <summary>Tells the player about a failure.</summary>
    public static void ShowError(string text) => Panels.Open(Panel.Message, new(Texts.GetText("Error"), text));

    protected override void OnStart()
    {
        report = new();
        Scene.Drawn += EndFrame;
        Log.Info($"VersionConfig[{GlobalConfigManager.VersionConfig}]");
        StartRoutine(Load());
    }

    protected override void OnDestroy()
    {
        report?.Dispose();
        Scene.Drawn -= EndFrame;
        memory = null;
        pauses.Reset();
        Host.Current.CloseAsked -= AskBeforeClosing;
        EventDispatcher.Cleanup();
    }

    IEnumerator<Wait> Load()
    {
        HasError = false;
        BeginProgress(models.Length + 1);
        Sounds.PrepareLoginBgm();
        // The title panel already has labels.
        var texts = Tables.Follow(() =>
        {
            Texts.Init();
            Tables.LoadGame<List<string>>("Tips", tips => TipsList = tips, optional: true);
        });
        while (!texts.IsDone)
            yield return Wait.Frame;
        HasError = texts.HasFailed;
        State = GlobalState.LoadData;
        Panels.Open(Panel.Login);
        // What comes now keeps the main thread busy, so the title lies whole on the screen before: no frame is to lack a picture,
        // and the one before it neither.
        for (int whole = 0; whole < 2; whole = Pictures.AreMissing && !TimeSlice.IsEndless ? 0 : whole + 1)
            yield return Wait.Frame;

        Sounds.PlayLoginBgm();
        foreach (var create in models)
            create();
        var slice = new TimeSlice();
        foreach (var model in ModelList)
        {
            Try(model.InitModel);
            if (slice.IsOver)
            {
                yield return Wait.Frame;
                slice.Restart();
            }
        }

        TextFilterManager.Load();
        var loads = ModelList.ConvertAll(model => Tables.Follow(model.LoadGameData));
        while ((CurProgress = loads.Count(l => l.IsDone)) < loads.Count)
            yield return Wait.Frame;
        HasError |= loads.Exists(l => l.HasFailed);

        slice.Restart();
        foreach (var model in HasError ? [] : ModelList)
        {
            Try(model.AfterLoadGameData);
            if (slice.IsOver)
            {
                yield return Wait.Frame;
                slice.Restart();
            }
        }

        CountProgress();
        memory = new();
        memory.Settle();
        State = GlobalState.DataLoaded;
        if (HasError)
        {
            Panels.Close(Panel.Login);
            // The tables of texts may be what is broken, or the panels.
            const string text = "游戏数据错误，请尝试更新或重新安装游戏";
            if (Panels.Open(Panel.Message, new("错误", text, Host.Current.Quit)))
                yield break;
            Host.Current.Tell(text);
            Host.Current.Quit();
        }
        else
        {
            Host.Current.CloseAsked += AskBeforeClosing;
            EventDispatcher.Broadcast(Events.Data.UpdateState);
            while (Pictures.AreMissing)
                yield return Wait.Frame;
            FirstCalls.Find();
        }
    }

    static void EndFrame() => memory?.EndFrame();

    protected override void OnUpdate() => memory?.BeginFrame();

    static void Try(Action pass)
    {
        try
        {
            pass();
        }
        catch (Exception e)
        {
            HasError = true;
            Log.Error($"{pass.Target!.GetType().Name}.{pass.Method.Name} failed", e);
        }
    }
}
