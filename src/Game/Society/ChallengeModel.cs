namespace Songfeng.Game.Society;

/// <summary>One who comes from abroad.</summary>
/// <param name="TemplateIDList">Who he is, from the weakest; how strong he comes follows the best of the school.</param>
/// <param name="RewardItemInfoIDs">One of these he leaves now and then on top.</param>
public sealed record ChallengerInfo(int ID, string NationNameID,
    [property: Names("CharacterInfoID")] List<string> TemplateIDList, [property: Names("ItemInfo")] List<string> RewardItemInfoIDs);

/// <param name="BonusItemMap">One of these he leaves, and so many; without any he leaves nothing.</param>
public sealed record ChallengeLevelInfo(int BonusPrestige, int BonusPotential, [property: Names("ItemInfo")] OrderedDictionary<string, int> BonusItemMap);

public sealed class ChallengeGameData
{
    [Names("Map")]
    public string StartLocationID = "";
    public string StartRegionID = "";

    /// <summary>Quarters from one arrival to the next, and how many of them he waits.</summary>
    public int Interval, Duration;
    public List<ChallengerInfo> ChallengerInfoTable = [];
    public List<ChallengeLevelInfo> ChallengeLevelInfoTable = [];
}

/// <summary>Times are in quarters since the first day.</summary>
public sealed class ChallengeUserData
{
    public int ChallengerInfoID, QuestLevel, NextQuestTime, EndTime;

    /// <summary>Who waits now; empty for nobody.</summary>
    public string EntityID = "";
}

/// <summary>Strangers who come from abroad to test the school. They wait a few days, and remember how it went.</summary>
public sealed class ChallengeModel : Model<ChallengeModel, ChallengeGameData, ChallengeUserData>
{
    const int PlainRank = 5, Disgrace = 50;
    const float Earliest = .9f, Latest = 1.1f, RareGift = .3f;

    public CharacterEntity? Challenger => Entities.GetEntityData(UserData.EntityID) as CharacterEntity;

    public IReadOnlyList<ChallengerInfo> Kinds => GameData.ChallengerInfoTable;

    ChallengeLevelInfo Stakes => GameData.ChallengeLevelInfoTable[UserData.QuestLevel];

    public override void InitModel() => EventDispatcher.AddListener(Events.Time.UpdateQuarter, () =>
    {
        int now = Time.TotalQuarters;
        if (Challenger is { } tired && now >= UserData.EndTime && Triggers.MayNewsCome)
        {
            RecordModel.Say(RecordType.Rumor, "Challenge.Nobody", tired.GetName());
            SendHome(tired);
        }
        if (now >= UserData.NextQuestTime && Triggers.MayNewsCome && GameData.ChallengerInfoTable.GetRandomValue() is { } kind)
            CreateChallenger(kind);
    });

    /// <summary>A new school has some time before anybody abroad has heard of it.</summary>
    protected override ChallengeUserData Begin() => new() { NextQuestTime = Time.TotalQuarters + GameData.Interval };

    /// <summary>Whoever still waits leaves to the next.</summary>
    public void CreateChallenger(ChallengerInfo kind)
    {
        if (Challenger is { } last)
            SendHome(last);
        int now = Time.TotalQuarters, best = People.GetPlayerChrIDList().Max(static id => People.GetChrByID(id)?.Rank) ?? 0;
        UserData.ChallengerInfoID = kind.ID;
        UserData.QuestLevel = Math.Clamp(best - PlainRank, 0, GameData.ChallengeLevelInfoTable.Count - 1);
        string template = kind.TemplateIDList[UserData.QuestLevel];
        var newcomer = (CharacterEntity)Entities.CreateEntityDataWithTargetID(template, People.GenerateCharacter(template)!.ID)!;
        // What he means to leave, he has with him.
        if (Stakes.BonusItemMap.Count > 0)
            newcomer.Character!.AddBackpackItem(Items.Make(Stakes.BonusItemMap.GetAt(0).Key, 0)!.ID);
        UserData.EntityID = newcomer.ID;
        UserData.EndTime = now + GameData.Duration;
        UserData.NextQuestTime = now + (int)MathF.Ceiling(GameRandom.Range(Earliest, Latest) * GameData.Interval);
        Map.MoveEntity(GameData.StartLocationID, GameData.StartRegionID, newcomer);
        if (newcomer.IsBesideParty)
            RecordModel.Say("Challenge.Arrives", newcomer.GetName());
        var place = Map.GetMapInfo(GameData.StartLocationID)!;
        RecordModel.Say(RecordType.Rumor, "Challenge.Waits", Texts.GetText(kind.NationNameID), place.GetName(), place.GetRegionName(GameData.StartRegionID));
    }

    public bool IsChallenger(string entityID) => entityID == UserData.EntityID;

    /// <summary>What he has come for, and how long he waits for it; nothing of others.</summary>
    public string TellWish(string entityID) =>
        IsChallenger(entityID) ? Texts.FormatTextID("Challenge.Wish", Time.GetShortChineseDate(UserData.EndTime)) : "";

    /// <summary>A bout with somebody is over. False if he hasn't come for it: then he has nothing more to say than others.</summary>
    public bool EndBout(CharacterEntity stranger, int fighterID, bool hasWon)
    {
        if (!IsChallenger(stranger.ID))
            return false;
        string name = stranger.GetName();
        string school = OwnSchool.UserData.SchoolName;
        string? fighter = People.GetChrByID(fighterID)?.Name;
        RecordModel.Say(hasWon ? "Challenge.Beats" : "Challenge.Beaten", name);
        RecordModel.Say(RecordType.Rumor, hasWon ? "Challenge.Lost" : "Challenge.Won", school, fighter, name);
        OwnSchool.ChangePrestige(hasWon ? -(Stakes.BonusPrestige / 2) : Stakes.BonusPrestige, showMsg: true);
        if (!hasWon)
        {
            foreach (int id in Map.DispatchedChrIDList)
                People.GetChrByID(id)?.AddPotential(Stakes.BonusPotential);
            RecordModel.Gain("Challenge.Learned", Stakes.BonusPotential);
            LeaveGifts(stranger);
        }
        // He goes when he has said what he had to say.
        stranger.SetTemporaryValue(EntityTempValue.DestructTime, Time.TotalQuarters);
        UserData.EntityID = "";
        return true;
    }

    /// <summary>Whoever kills or robs a guest of the whole land is talked about. False if he was none.</summary>
    public bool Shame(CharacterEntity victim, Character? culprit, string gossip)
    {
        if (!IsChallenger(victim.ID))
            return false;
        RecordModel.Say(RecordType.Rumor, gossip, OwnSchool.UserData.SchoolName, culprit?.Name, victim.GetName());
        OwnSchool.ChangePrestige(-Disgrace, showMsg: true);
        return true;
    }

    void LeaveGifts(CharacterEntity stranger)
    {
        if (Stakes.BonusItemMap.Count == 0)
            return;
        var (gift, amount) = Stakes.BonusItemMap.GetAt(GameRandom.Range(0, Stakes.BonusItemMap.Count));
        var gifts = new List<MapEntityData>();
        Entities.CreateEntityData(gift, amount, gifts);
        if (GameRandom.Value < RareGift && GameData.ChallengerInfoTable[UserData.ChallengerInfoID].RewardItemInfoIDs.GetRandomValue() is { } rare)
            Entities.CreateEntityData(rare, 1, gifts);
        RecordModel.Say(RecordType.System, "Challenge.Leaves", stranger.GetName(), string.Join('、', gifts.Select(static thing => thing.GetFullName())));
        foreach (var thing in gifts)
            Map.MoveEntity(stranger.LocationID, stranger.RegionID, thing);
    }

    void SendHome(CharacterEntity stranger)
    {
        if (stranger.IsBesideParty)
            RecordModel.Say("Challenge.Goes", stranger.GetName());
        Entities.AddToDestructionList(stranger.ID, isDead: false);
        UserData.EntityID = "";
    }
}
