namespace Songfeng.Game.Stories;

/// <summary>Occasions at which the player is told how something goes.</summary>
public enum GuideType
{
    Hurt = 0,
    Schedule = 1,
    Produce = 2,
    Collect = 3,
    Inventory = 4,
    MainHallTips = 5,
    Travel = 6,
    Idleman = 7,
    Bounty = 9,
    Forest = 10,
    Mine = 11,
    FamilyInvade = 12,
    FamilyBecomeEnemy = 13,
    Farm = 14,
    MakePoison = 15,
    PlasticSurgery = 16,
    HaveEnrollChr = 17,
    Save = 18,
    Potential = 19,
    Fast = 20,
    Channel = 21,
    Turn = 22,
    Pace = 23,
}

/// <summary>An entry of the help.</summary>
public sealed class GameHelpInfo
{
    public int ID;
    public string Name = "", Text = "", Catalog = "";

    /// <summary>What stands on the buttons that it is about: by these it is found, too.</summary>
    public string Words = "";
}

/// <summary>What a version of the game has brought.</summary>
public sealed record ChangeLog(string Key, List<string> Value);

public sealed record GuideInfo([property: Names("Text")] List<string> MsgList);

public sealed class GuideGameData
{
    public Dictionary<GuideType, GuideInfo> GuideInfoMap = [];
    public OrderedDictionary<int, GameHelpInfo> HelpInfoMap = [];
}

public sealed class GuideUserData
{
    public HashSet<GuideType> Shown = [];
    public List<GuideType> Waiting = [];

    /// <summary>What stories have yet to say to whoever is stuck.</summary>
    public List<string> Lines = [];
    internal double QuietUntil;
}

/// <summary>Hints, each given once in a game and never one right after the other, the help, and what is new.</summary>
public sealed class GuideModel : Model<GuideModel, GuideGameData, GuideUserData>
{
    /// <summary>Seconds that the player has to himself after a hint.</summary>
    const double Quiet = 120;

    static bool IsWanted => GlobalUserSettingManager.Setting.ShowHints;

    /// <summary>All entries of the help, in their order.</summary>
    public IEnumerable<GameHelpInfo> Help => GameData.HelpInfoMap.Values;

    /// <summary>The newest version first.</summary>
    public IReadOnlyList<ChangeLog> Changes { get; private set; } = [];

    public override void InitModel() => EventDispatcher.AddListener(Events.Main.UpdateTime, GuideWaiting);

    /// <summary>The player has opened what this is about. Whoever has just heard another hint hears this one when he comes back.</summary>
    public void TryGuide(GuideType type)
    {
        if (IsWanted && Clock.Now >= UserData.QuietUntil && GameData.GuideInfoMap.TryGetValue(type, out var guide) && UserData.Shown.Add(type))
            Say(string.Concat(guide.MsgList.Select(Texts.GetText)));
    }

    void Say(string text)
    {
        UserData.QuietUntil = Clock.Now + Quiet;
        GlobalManager.Panels.Open(Panel.Hint, text);
        Records.AddRecord(RecordType.System, text);
    }

    /// <summary>Something has happened by itself: the player hears of it when he has nothing else before him.</summary>
    public void GuideLater(GuideType type)
    {
        if (!UserData.Shown.Contains(type) && !UserData.Waiting.Contains(type))
            UserData.Waiting.Add(type);
    }

    /// <summary>The same with something that a story has to say.</summary>
    public void GuideLater(string line)
    {
        if (IsWanted)
            UserData.Lines.Add(line);
    }

    /// <summary>It isn't so any more, and who hasn't heard of it needn't.</summary>
    public void NoLonger(GuideType type) => UserData.Waiting.Remove(type);

    /// <summary>The player has found it out by himself.</summary>
    public void Knows(GuideType type)
    {
        UserData.Shown.Add(type);
        NoLonger(type);
    }

    /// <summary>At night nobody can do what a hint speaks of.</summary>
    void GuideWaiting()
    {
        if (Clock.Now < UserData.QuietUntil || GlobalManager.Panels.IsPlayerBusy || Time.IsTimeToSleep)
            return;
        if (UserData.Lines is [var line, ..])
        {
            UserData.Lines.RemoveAt(0);
            Say(line);
        }
        else if (UserData.Waiting is [var first, ..])
        {
            UserData.Waiting.RemoveAt(0);
            TryGuide(first);
        }
    }

    /// <summary>Whoever plays has heard everything already.</summary>
    public void TellNothing() => UserData.Shown.UnionWith(GameData.GuideInfoMap.Keys);

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadGame<List<ChangeLog>>("ChangeLog", table => Changes = table);
    }
}
