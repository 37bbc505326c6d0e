namespace Songfeng.Game.Tests.Framework;

/// <summary>The game with all its models, a small set of tables and a user folder of its own, and without panels.</summary>
sealed class TestGame : IDisposable
{
    static readonly (string File, string Text)[] tables =
    [
        ("texts/all.json", """
            { "Word.Missing": "（缺少文本）", "Time.ShortDate": "{0}年 {1} {2}", "Time.HourAndQuarter": "{0}时{1}刻", "Weather.Rain": "带伞", "1": "晴", "2": "雨", "3": "春季", "4": "夏季", "5": "系统",
              "Number.0": "零", "Number.1": "一", "Number.2": "二", "Number.3": "三", "Number.4": "四", "Number.5": "五", "Number.6": "六", "Number.7": "七", "Number.8": "八", "Number.9": "九",
              "Number.10": "十", "Number.100": "百", "Number.1000": "千", "Number.10000": "万", "Number.100000000": "亿",
              "Minus": "负", "FirstYear": "元", "EarlyDay": "初{0}", "LaterDay": "{0}日", "LoadFailed": "无法读取存档", "Error": "出错" }
            """),
        ("data/Localizations/LocalizationConfig.json", """{ "ConfigList": [{ "Name": "简体中文", "File": "zh" }] }"""),
        ("data/Localizations/NameData.json", """{ "SurNameList": ["沈"], "NameMap": { "Male": ["青"] }, "Sounds": { "shen": "沈", "qing": "青" } }"""),
        ("data/Tips.json", "[]"), ("data/ChangeLog.json", "[]"), ("data/Renames.json", "[]"),
        ("data/Alliance.json", """{ "PrestigeInfoArray": [{ "NameID": "1" }] }"""),
        ("data/Record.json", """{ "RecordTitles": ["5", "5", "5", "5", "5", "5", "5", "5"] }"""),
        ("data/Time.json", """
            { "TimeScale": 240,
              "SeasonInfos": [{ "NameID": "3", "DescID": "3", "ContainWeathers": ["Sunny", "Rainy"] }, { "NameID": "4", "DescID": "4", "RainID": "Weather.Rain", "ContainWeathers": ["Sunny", "Rainy"] },
                              { "NameID": "3", "DescID": "3", "ContainWeathers": ["Sunny", "Rainy"] }, { "NameID": "4", "DescID": "4", "ContainWeathers": ["Sunny", "Rainy"] }],
              "WeatherInfos": [{ "NameID": "1", "DescIDs": { "Spring": ["1", "1", "1", "1", "1", "1", "1", "1"] } }, { "NameID": "2", "DescIDs": { "Spring": ["2", "2", "2", "2", "2", "2", "2", "2"] } }] }
            """),
    ];

    /// <summary>All tables must be there, but most tests need nothing of them: those of the game, and those that the builder makes.</summary>
    static readonly string[] emptyTables =
    [
        .. Directory.GetFiles(Path.Combine(WholeGame.Content(), "data"), "*.json", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(WholeGame.Content(), file)),
        "data/CIC.json", "data/CL/SpNameInPair.json", "data/CL/SpNameOld.json",
        .. Enum.GetValues<CharacterImagePartType>().Where(part => part < CharacterImagePartType.Count).Select(part => $"data/CL/{part}.json"),
    ];

    public TestGame(params (string File, string Text)[] changedTables)
    {
        Folder = Directory.CreateTempSubdirectory("songfeng").FullName;
        foreach (var (file, text) in (IEnumerable<(string, string)>)[.. emptyTables.Select(file => (file, "{}")), .. tables, .. changedTables])
        {
            string path = Path.Combine(Folder, file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        Start();
    }

    /// <summary>Starts in the folder of another test game, in a process of its own.</summary>
    public TestGame(string folder)
    {
        Folder = folder;
        Start();
    }

    void Start()
    {
        NothingFailsAttribute.HasFewTexts = true;
        UserFolder.Path = Path.Combine(Folder, "user");
        GlobalUserSettingManager.Forget();
        Tables.UsePlain(Path.Combine(Folder, "data"));
        TimeSlice.Length = TimeSpan.MaxValue;
        GlobalManager.Panels = Panels;
        _ = GlobalManager.Instance;
        RunUntil(() => GlobalManager.Instance.State == GlobalState.DataLoaded);
    }

    public string Folder { get; }

    public SpyPanels Panels { get; } = new();

    /// <summary>A test that waits for ever would take all others of its process with it.</summary>
    public static void Repeat(Action step, Func<bool> until, int most = 1000)
    {
        for (int i = 0; !until(); i++)
        {
            if (i == most)
                Assert.Fail($"It never comes to an end. {Time.TimeStop} hold the time.");
            step();
        }
    }

    public static void RunUntil(Func<bool> condition, float frame = .1f) => Repeat(() => Scene.Frame(frame), condition);

    /// <summary>What fails on the way ends the test here, as what it is: further on only what is missing would be told.</summary>
    public static void Run(Routine routine)
    {
        string fault = "";
        Log.ErrorLogged += Hear;
        try
        {
            RunUntil(() => routine.IsDone);
        }
        finally
        {
            Log.ErrorLogged -= Hear;
        }
        Assert.Equal("", fault);

        // Of most texts small tables have none.
        void Hear(string text, string trace) => fault += trace == "" || text.StartsWith("There is no text") ? "" : $"{text}\n{trace}\n";
    }

    /// <summary>Until this is given back nothing can be saved: a file lies where the folder for it would be.</summary>
    public IDisposable ForbidWriting()
    {
        string usual = UserFolder.Path;
        UserFolder.Path = Path.Combine(Folder, "data", "Tips.json");
        return new Restored(() => UserFolder.Path = usual);
    }

    sealed class Restored(Action restore) : IDisposable
    {
        public void Dispose() => restore();
    }

    /// <summary>So many seconds after the first midnight, with the clock standing still.</summary>
    public static void SetTime(double seconds)
    {
        var saved = SaveFiles.None;
        saved.Write(Time.FileStem, new TimeUserData { GameNow = seconds });
        Time.LoadUserData(saved);
    }

    /// <summary>A school is founded and its life begins.</summary>
    public void Begin()
    {
        Run(Archives.LoadOnStart());
        Archives.BeginArchive("松风", "沈青", newbieMode: false);
        GlobalManager.Instance.StartGame();
    }

    public static void Live(int days, float frame = .1f)
    {
        int until = Time.TotalQuarters + days * TimeModel.QuartersPerDay;
        LiveUntil(() => Time.TotalQuarters >= until, days, frame);
    }

    /// <summary>Fast, and for so many days at most.</summary>
    public static void LiveUntil(Func<bool> condition, int days, float frame = .1f)
    {
        Time.PlayerTimeScale = 5;
        Repeat(() =>
        {
            int quarter = Time.TotalQuarters;
            RunUntil(() => Time.TotalQuarters > quarter, frame);
        }, condition, days * TimeModel.QuartersPerDay);
    }

    public void Dispose()
    {
        Scene.Reset();
        GlobalManager.Panels = new();
        TimeSlice.Length = TimeSpan.FromMilliseconds(8);
        Directory.Delete(Folder, recursive: true);
    }
}

/// <summary>Nobody answers what people ask, and time goes on.</summary>
class NobodyAnswers : PanelHost
{
    protected override bool Open(PanelKeyBase panel, object? what)
    {
        if (what is DialogData question)
            Quests.Dialogs.Enqueue(question);
        return true;
    }
}

/// <summary>Remembers which panels are open and what messages said.</summary>
sealed class SpyPanels : PanelHost
{
    public List<PanelKeyBase> Opened { get; } = [];
    public List<string> Messages { get; } = [];

    protected override bool Open(PanelKeyBase panel, object? what)
    {
        if (what is MessageArgs message)
        {
            Messages.Add(message.Text);
            WhenRead = message.Then;
        }
        else
            Opened.Add(panel);
        return true;
    }

    /// <summary>What follows the last message.</summary>
    public Action? WhenRead { get; private set; }

    public override void Close(PanelKeyBase panel) => Opened.Remove(panel);

    public override void CloseAll() => Opened.Clear();

    /// <summary>The last question, and what answers it.</summary>
    public string Question { get; private set; } = "";
    public Action<bool> Answer { get; private set; } = _ => { };

    public override void Ask(string content, bool canRefuse, Action<bool> answer) => (Question, Answer) = (content, answer);
}
