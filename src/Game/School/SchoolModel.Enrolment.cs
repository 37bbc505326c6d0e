namespace Songfeng.Game.School;

/// <summary>The school grows: people ask to be taken in, and the player can invite whom he meets.</summary>
public sealed partial class SchoolModel
{
    const int PointTypes = 3, MostPointLevel = 6, HighestGeneration = 5, EnoughFavor = 100_000, Founders = 5;
    const string Yard = "0";

    /// <summary>Days that somebody who asks waits for his answer, and at most for a bed.</summary>
    const int Patience = 2, PatienceForBed = 6;

    /// <summary>Those who ask at present, in the order in which they came.</summary>
    public IReadOnlyList<int> GetEnrollList() => UserData.EnrollChrIDList;

    public bool IsEnrollChr(int chrID) => UserData.EnrollChrIDList.Contains(chrID);

    /// <summary>How many more can sleep in the school. Who leads it sleeps there as well.</summary>
    public static int CountFreeHouses() =>
        Math.Max(0, Buildings.GetFinished(BuildingType.House).Count - People.GetPlayerChrIDList().Count);

    /// <summary>There is a bed for somebody else, or room to build one.</summary>
    public static bool CanHouse => CountFreeHouses() > 0 || Buildings.GetBuildingCount(BuildingType.House) < Buildings.GetBuildingMaxCount(BuildingType.House);

    /// <summary>So many more could sleep here with all houses that may stand, or the research for more could begin today.</summary>
    public static bool CanMakeBeds(int newcomers) =>
        Buildings.GetBuildingMaxCount(BuildingType.House) - People.GetPlayerChrIDList().Count >= newcomers
        || Research.GetRaising(Buildings.GetBuildingInfoByID(BuildingType.House)?.MaxCountTech) is { } research && Research.CanWorkOn(research);

    /// <summary>A house is being built in which somebody else will sleep.</summary>
    public static bool IsBedComing => CountFreeHouses() == 0 && Buildings.GetBuildingCount(BuildingType.House) > People.GetPlayerChrIDList().Count;

    /// <summary>What the player does first so that there is a bed more.</summary>
    public static string GetWayToBed()
    {
        if (IsBedComing)
            return Texts.GetText("Hall.BedIsBuilt");
        if (!CanHouse)
            return Research.GetRaising(Buildings.GetBuildingInfoByID(BuildingType.House)?.MaxCountTech) is { } research
                ? Texts.FormatTextID("Hall.NoRoom", Research.FindFirst(research).GetName()) : Texts.GetText("Hall.Full");
        if (Buildings.FreeSite is not null)
            return Texts.GetText("Hall.NoBed");
        return Obstacles.GetAllObstacles() is [var obstacle, ..]
            ? Texts.FormatTextID("Hall.NoSite", Entities.GetEntityData(obstacle.EntityID)?.GetName())
            : Research.GetOpening() is { } land ? Texts.FormatTextID("Hall.NoLand", Research.FindFirst(land).GetName()) : Texts.GetText("Hall.Full");
    }

    /// <summary>The same in one line; null if so many more can sleep here.</summary>
    public static string? WhyNoBed(int newcomers = 1) => CountFreeHouses() >= newcomers ? null : GetWayToBed().Replace('\n', '，');

    /// <summary>So many days more those who ask will wait: for a bed that has been begun, or for an answer.</summary>
    public int DaysOfPatience => Math.Max(1, UserData.AskersLeave - Time.Today);

    /// <summary>Nobody goes while his bed is being built, however long that takes, and without one nobody goes on a quiet day.</summary>
    public string TellPatience()
    {
        if (DaysOfPatience is > 1 and var days)
            return Texts.FormatTextID("Hall.Waits", Texts.GetChineseAmount(days));
        bool isThisMorning = Time.Today >= UserData.AskersLeave && Time.GameDateTime.Hours < TimeModel.Morning;
        return Texts.GetText(IsBedComing ? "Hall.WaitsForBed"
            : CountFreeHouses() > 0 ? isThisMorning ? "Hall.LeavesAtDawn" : "Hall.LeavesSoon"
            : isThisMorning ? "Hall.MayLeaveAtDawn" : "Hall.MayLeaveSoon");
    }

    /// <summary>A house is begun: if it is for one of those who ask, all of them wait longer, also when it is done and another one sleeps there.</summary>
    internal void PromiseBed()
    {
        if (IsBedComing)
            UserData.AskersLeave = Math.Max(UserData.AskersLeave, UserData.AskersCame + PatienceForBed);
    }

    /// <summary>
    /// A house is done: whoever has waited for a bed asks whether it is his, and nobody goes before there was time to answer. While the
    /// leader is away the log says so, and he is asked when he comes home.
    /// </summary>
    internal void OfferBed()
    {
        if (CountFreeHouses() != 1 || UserData.EnrollChrIDList is not [var first, ..] || Entities.GetEntityByChrID(first) is not { } asker)
            return;
        UserData.AskersLeave = Math.Max(UserData.AskersLeave, Time.Today + Patience);
        UserData.AskForBedLater = Map.IsTraveling;
        if (Map.IsTraveling)
            RecordModel.Say(RecordType.School, "Join.BedWaits", asker.GetName());
        else
            asker.AskForBed();
    }

    /// <summary>The leader is home again, and the bed may still be free.</summary>
    internal void MeetWhoWaits()
    {
        if (UserData.AskForBedLater && CountFreeHouses() > 0 && UserData.EnrollChrIDList is [var first, ..])
            Entities.GetEntityByChrID(first)?.AskForBed();
        UserData.AskForBedLater = false;
    }

    /// <summary>He is taken in. False if there is no house for him.</summary>
    public bool EnrollChr(int chrID)
    {
        if (People.GetChrByID(chrID) is not { } newcomer || !CheckHouse())
            return false;
        Join(newcomer);
        Greet(newcomer);
        return true;
    }

    /// <summary>The player doesn't want him, if he hasn't gone by himself meanwhile.</summary>
    public void Decline(int chrID)
    {
        if (!IsEnrollChr(chrID))
            return;
        RecordModel.Say(RecordType.School, "Join.Declined", People.GetChrByID(chrID)?.Name);
        RejectChr(chrID);
    }

    /// <summary>He goes where he came from. Whom the leader loves finds something to do on the land.</summary>
    public void RejectChr(int chrID)
    {
        StopAsking(chrID);
        if (Entities.GetEntityByChrID(chrID) is not { } entity)
            People.RemoveChr(chrID, isDead: false);
        else if (entity.BelongsToLeader)
            Alliances.ChangeSides(entity.Character!, Alliances.GameData.IdleManAllianceID);
        else
            Entities.AddToDestructionList(entity.ID, isDead: false);
    }

    /// <summary>Somebody on the land is invited, and says what he thinks of it. A story takes whom it wants.</summary>
    public bool EnrollChr(string entityID, bool byTrigger)
    {
        if (Entities.GetEntityData(entityID) is not CharacterEntity { Character: { IsJoinedSchool: false } person } entity)
            return false;
        if (!byTrigger)
        {
            Say("Enroll.Ask");
            if (WhyNotJoin(person) is { } refusal)
            {
                Say(refusal);
                return false;
            }
            if (!CheckHouse())
                return false;
            Say("Enroll.Accepts");
        }
        People.GetToKnow(person);
        Join(person);
        Map.MoveEntity(Map.GameData.HomeMapID, Yard, entity);
        // A story has its own words for it.
        if (byTrigger)
            Settle(person);
        else
            Greet(person);
        return true;

        void Say(string textID) => Records.AddRecord(CustomColor.Normal, Fill(textID));

        string Fill(string textID) => ScriptTexts.Fill(Talks.ChooseWay(textID, person.ID), person, People.GetLeader());
    }

    /// <summary>The key of what he says who is invited and doesn't come; null if he does.</summary>
    public string? WhyNotJoin(Character person) => GetPrestige() < person.GetEnrollPrestige() ? "Enroll.Unknown"
        : Ties.GetSocialData(person.ID).GetImpression(People.LeaderChrID) >= EnoughFavor ? null
        : Ties.HasLeft(person.ID) ? "Enroll.WasHere"
        : "Enroll.Stranger";

    /// <summary>What somebody wants before he comes, and what there is of it.</summary>
    public static string GetEnrollNeeds(Character person) => Texts.FormatTextID("Enroll.Needs", TellRenown(person.GetEnrollPrestige()),
        Ties.FindSocialData(person.ID)?.GetImpression(People.LeaderChrID) * 100 / EnoughFavor ?? 0, CountFreeHouses());

    /// <summary>How far off it is a number alone doesn't tell.</summary>
    static string TellRenown(int wanted) => Texts.FormatTextID(wanted > Instance.GetPrestige() ? "Enroll.IsUnknown" : "Enroll.IsKnown",
        Texts.GetText(Alliances.GetPrestigeInfo(wanted).NameID), wanted, Instance.GetPrestige());

    static bool CheckHouse()
    {
        if (WhyNoBed() is not { } reason)
            return true;
        Records.AddRecord(RecordType.System, reason);
        return false;
    }

    void Join(Character newcomer)
    {
        StopAsking(newcomer.ID);
        People.AddPlayerChr(newcomer);
        Belongings.Bring(newcomer);
        if (Entities.GetEntityByChrID(newcomer.ID) is not { } entity)
            return;
        Entities.Claim(entity);
        if (entity.IsBesideParty)
            EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, entity.ID);
    }

    /// <summary>False if he doesn't ask.</summary>
    internal bool StopAsking(int chrID)
    {
        if (!UserData.EnrollChrIDList.Remove(chrID))
            return false;
        if (UserData.EnrollChrIDList.Count == 0)
            Guides.NoLonger(GuideType.HaveEnrollChr);
        EventDispatcher.Broadcast(Events.MainHall.UpdateEnrollList);
        return true;
    }

    /// <summary>
    /// Each morning others ask, as many and as good as the school is known. The first who ever asks doesn't fail to come, nor does
    /// anybody while the founders are alone and have built a bed for a sixth.
    /// </summary>
    void UpdateEnrollList()
    {
        if (Buildings.GetAvailableBuilding(BuildingType.MainHall) is null)
            return;
        // Nobody goes while his bed is being built, nor does anybody without one make a quiet day a loud one by leaving.
        if (UserData.EnrollChrIDList.Count > 0 && (Time.Today < UserData.AskersLeave || IsBedComing || CountFreeHouses() == 0 && Triggers.IsQuietDay))
            return;
        if (UserData.EnrollChrIDList.Count > 0)
            RecordModel.Mention(RecordType.School, (UserData.EnrollChrIDList.Count > 1 ? "Askers." : "Asker.") + (CountFreeHouses() > 0 ? "Waited" : "NoBed"),
                GetNames());
        while (UserData.EnrollChrIDList is [.., var last])
            RejectChr(last);
        int count = DrawCount(Alliances.GetPrestigeInfo(GetPrestige()).DiscipleCountProbability);
        if (UserData.FirstAsker is null || CountFreeHouses() > 0 && People.GetPlayerChrIDList().Count <= Founders)
            count = Math.Max(count, 1);
        for (int i = 0; i < count; i++)
            CreateNewEnrollChr();
        UserData.AskersCame = Time.Today;
        // Nobody knows yet that he could come, so the first waits until there is wood for a house.
        UserData.AskersLeave = Time.Today + (UserData.FirstAsker is null ? PatienceForBed : Patience);
        PromiseBed();
        if (count > 0)
        {
            // Who has no bed to give hears only of the first.
            if (CountFreeHouses() > 0 || UserData.FirstAsker is null)
                RecordModel.Say(RecordType.School, "Join.Waits", GetNames());
            UserData.FirstAsker ??= UserData.EnrollChrIDList[0];
            Guides.GuideLater(GuideType.HaveEnrollChr);
        }
        EventDispatcher.Broadcast(Events.MainHall.UpdateEnrollList);

        string GetNames() => string.Join('、', UserData.EnrollChrIDList.Select(static id => People.GetChrByID(id)?.Name));
    }

    static int DrawCount(List<float> chances)
    {
        float draw = GameRandom.Value;
        for (int i = 0; i < chances.Count; i++)
            if ((draw -= chances[i]) <= 0)
                return i;
        return 0;
    }

    void CreateNewEnrollChr()
    {
        var type = (CharacterPointType)GameRandom.Range(0, PointTypes);
        int level = 0;
        foreach (int prestige in GameData.PointLevelPrestiges[(int)type])
        {
            if (2 * level * prestige > GetPrestige())
                break;
            level++;
        }
        level = Math.Min(level, MostPointLevel);
        if (People.GenerateCharacter(People.GameData.PlayerChrInfoID, GetPointSet(type, level)) is not { } newcomer)
            return;
        newcomer.Gen = Math.Min(level, HighestGeneration);
        People.HearPast(newcomer);
        UserData.EnrollChrIDList.Add(newcomer.ID);
        Map.MoveEntity(Map.GameData.HomeMapID, Yard, Entities.CreateEntityDataWithTargetID(newcomer.InfoID, newcomer.ID));
    }
}
