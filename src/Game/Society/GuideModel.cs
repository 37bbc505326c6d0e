namespace Songfeng.Game.Society;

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
    Stope = 11,
    FamilyInvade = 12,
    FamilyBecomeEnemy = 13,
    Farm = 14,
    MakePoison = 15,
    PlasticSurgery = 16,
    HaveEnrollChr = 17,
    Save = 18,
}

/// <summary>An entry of the help.</summary>
public sealed class GameHelpInfo
{
    public int ID;
    public string Name = "", Text = "", Catalog = "";
}

/// <summary>Hints that are given once in each game, and the help.</summary>
public sealed class GuideModel : ModelBase<GuideModel>
{
    GuideGameData mGameData = new();
    GuideUserData mUserData = new();

    sealed record GuideInfo([property: Names("Text")] List<int> MsgList);

    sealed class GuideGameData
    {
        public Dictionary<GuideType, GuideInfo> GuideInfoMap = [];
        public OrderedDictionary<int, GameHelpInfo> HelpInfoMap = [];
    }

    sealed class GuideUserData
    {
        public HashSet<GuideType> Shown = [];
    }

    /// <summary>All entries of the help, in their order.</summary>
    public IEnumerable<GameHelpInfo> Help => mGameData.HelpInfoMap.Values;

    /// <summary>Nothing happens from the second time on.</summary>
    public void TryGuide(GuideType type)
    {
        if (!mGameData.GuideInfoMap.TryGetValue(type, out var guide) || !mUserData.Shown.Add(type))
            return;
        foreach (int id in guide.MsgList)
        {
            string text = LocalizationManager.Instance.GetText(id);
            GlobalManager.Panels.Ask(text, canRefuse: false, static _ => { });
            RecordModel.Instance.AddRecord(RecordType.System, text);
        }
    }

    /// <summary>Whoever plays has heard everything already.</summary>
    public void TellNothing() => mUserData.Shown.UnionWith(mGameData.GuideInfoMap.Keys);

    public override void LoadGameData() => DataManager.Instance.LoadGame<GuideGameData>(mName, table => mGameData = table);

    public override void LoadUserData(SaveFiles saved) => mUserData = saved.Read<GuideUserData>(mName) ?? new();

    public override void UnloadUserData() => mUserData = new();

    public override void SaveGame(SaveFiles save) => save.Write(mName, mUserData);
}
