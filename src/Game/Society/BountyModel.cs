namespace Songfeng.Game.Society;

/// <summary>The board in town: who is wanted, where he was seen last, and what there is for him.</summary>
public sealed partial class BountyModel : Model<BountyModel, BountyGameData, BountyUserData>
{
    /// <summary>What scripts call the fight with somebody whom the school is after.</summary>
    public const string Hunt = "wanted";

    const int LeastAtOnce = 3, MostAtOnce = 5;

    OrderedDictionary<string, BountyInfo> infos = [];

    /// <summary>Every notice that can hang there.</summary>
    public IReadOnlyDictionary<string, BountyInfo> Infos => infos;

    /// <summary>Who counts out the rewards, by his definition.</summary>
    public string KeeperID => GameData.SubmitEntityInfoID;

    /// <summary>The school has earned something that it hasn't fetched.</summary>
    public bool HasReward => UserData.Unclaimed.Money > 0;

    /// <summary>He has money for the school, and counts it out when he is spoken to.</summary>
    public bool IsOwedBy(MapEntityData keeper) => keeper.InfoID == KeeperID && HasReward;

    /// <summary>How much waits where, and for whom.</summary>
    public string TellReward() => (UserData.Caught.Count > 0 ? Texts.FormatTextID("Bounty.Closed", string.Join('、', UserData.Caught)) : "")
        + Texts.FormatTextID("Bounty.Fetch", UserData.Unclaimed.Money);

    /// <summary>The player has set out for him.</summary>
    public bool IsHunted(MapEntityData entity)
    {
        foreach (var bounty in UserData.BountyDataMap.Values)
            if (bounty.IsTrace && bounty.TargetEntityID == entity.ID)
                return true;
        return false;
    }

    /// <summary>The notices on the board, the oldest first.</summary>
    public IEnumerable<BountyData> Posted => UserData.BountyDataMap.Values;

    public IEnumerable<BountyData> Followed => Posted.Where(static bounty => bounty.IsTrace);

    public override void InitModel() => EventDispatcher.AddListener(Events.Time.UpdateQuarter, () =>
    {
        int now = Time.TotalQuarters;
        PostMore(now);
        SendRobbers(now);
        TakeDown(now);
    });

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<BountyInfo>("Bounty/BountyInfo", map => infos = map);
    }

    /// <summary>A notice that there is no more, or not for so bad a case, has been taken down since the game was saved.</summary>
    public override void AfterLoadUserData()
    {
        Remove([.. Posted.Where(bounty => !infos.TryGetValue(bounty.InfoID, out var info) || bounty.Level < info.MinLevel || bounty.Level > info.MaxLevel)]);
        if (UserData.NextBountyTime == 0)
            UserData.NextBountyTime = DrawNextTime(Time.TotalQuarters);
    }

    public string GetLevelText(int level) => Texts.GetText(GetKind(level).NameID);

    /// <summary>The least that hangs there, and of that what pays most; null if nobody is wanted.</summary>
    public BountyData? FindEasiest() => Posted.OrderBy(static bounty => bounty.Level).ThenByDescending(bounty => GetReward(bounty).Money).FirstOrDefault();

    public static string GetPlace(BountyData bounty)
    {
        var map = Map.GetMapInfo(bounty.MapID);
        return map?.GetName() + map?.GetRegionName(bounty.RegionID);
    }

    /// <summary>What hangs there, with the place and the money.</summary>
    public string GetDesc(BountyData bounty)
    {
        var info = infos[bounty.InfoID];
        var map = Map.GetMapInfo(bounty.MapID);
        string text = Texts.Format(info.GetDesc(), Texts.FormatTextID("Bounty.Money", GetReward(bounty).Money));
        return Texts.ReplaceParam(Texts.ReplaceParam(text, "MAP", map?.GetName() ?? ""), "REGION", map?.GetRegionName(bounty.RegionID) ?? "");
    }

    public void Follow(BountyData bounty, bool isTrace)
    {
        bounty.IsTrace = isTrace;
        if (isTrace)
            Map.HearOf(bounty.MapID);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    /// <summary>Somebody on the land is no more. Whoever has done it, if he was wanted, the school may fetch the reward.</summary>
    public void CheckBounty(CharacterEntity dead)
    {
        if (Posted.FirstOrDefault(bounty => bounty.TargetEntityID == dead.ID) is not { } done)
            return;
        UserData.Unclaimed += GetReward(done);
        UserData.Caught.Add(done.TargetName);
        RecordModel.Say("Bounty.Done", done.TargetName, GetReward(done).Money);
        if (dead is { IsBesideParty: true, Character: { } caught })
            StayInMind(caught, dead.Info?.GetDieDesc() ?? "");
        UserData.CaughtMap[done.InfoID] = Time.Today;
        Remove([done]);
    }

    /// <summary>The leader remembers what he was like in the end, his companions how it was to catch him.</summary>
    static void StayInMind(Character caught, string end)
    {
        end = end.Split('\n')[0].Replace("[ENTITY]", caught.GetPersonalPronoun());
        foreach (int id in Map.DispatchedChrIDList)
            if (id == People.LeaderChrID && end.Length > 0)
                Ties.AddRecord(id, Memories.ClosedCase, caught.Name, end);
            else
                Ties.AddRecord(id, caught.IsHuman ? Memories.CaughtWanted : Memories.CaughtBeast, caught.Name);
    }

    /// <summary>Whoever keeps the accounts counts out what the school has earned. False if he doesn't, or if there is nothing.</summary>
    public bool Submit(CharacterEntity keeper)
    {
        if (!IsOwedBy(keeper))
            return false;
        var earned = UserData.Unclaimed;
        UserData.Unclaimed = default;
        UserData.Caught.Clear();
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
        RecordModel.Say("Bounty.Paid", keeper.GetName());
        Items.AddMoney(earned.Money, showMsg: true);
        OwnSchool.ChangePrestige(earned.Prestige, showMsg: true);
        PointStores.SetAccumulatePoint(GameData.ContributionInfoID, earned.Contribution, ValueAlterMode.Increase, showMsg: true);
        foreach (var member in Map.Party)
            member.AddPotential(earned.Potential);
        RecordModel.Say("Bounty.Learned", earned.Potential);
        return true;
    }

    /// <summary>One more notice, about somebody who doesn't hang there yet; null if there is nobody else.</summary>
    public BountyData? GenerateBounty() =>
        Chance.GetRandomByWeight(infos.Values.Where(info => Posted.All(bounty => bounty.InfoID != info.ID) && !IsLockedUp(info.ID)),
            info => Weigh(info.MinLevel)) is { } info ? Post(info) : null;

    /// <summary>The school has caught whom the notice was about, and for a year it doesn't hang there again.</summary>
    public bool IsLockedUp(string noticeID) => UserData.CaughtMap.TryGetValue(noticeID, out int day) && Time.Today - day < TimeModel.DaysPerYear;

    public BountyData Post(BountyInfo info)
    {
        int now = Time.TotalQuarters;
        int level = GameRandom.Range(info.MinLevel, info.MaxLevel + 1);
        int end = now + GameRandom.Range(info.DurationMin, info.DurationMax);
        var (mapID, regionID) = DrawPlace(info);
        var target = Bring(GameData.TemplateIDList[level]);
        target.CustomDesc = info.Words.GetText("EntityDesc");
        int mates = info.CoagentCountList[level - info.MinLevel];
        if (mates > 0)
            target.Team = Entities.GetNextTeamID();
        for (; mates > 0; mates--)
        {
            var mate = Bring(GameData.CoagentTemplateIDList[level]);
            mate.Team = target.Team;
            mate.CustomDesc = info.Words.GetText("CoagentDesc");
        }
        var bounty = new BountyData
        {
            ID = UserData.NextBountyID++, InfoID = info.ID, Level = level, StartTime = now, EndTime = end, MapID = mapID, RegionID = regionID,
            TargetEntityID = target.ID, TargetName = target.GetName(),
        };
        UserData.BountyDataMap.Add(bounty.ID, bounty);
        return bounty;

        CharacterEntity Bring(string template)
        {
            var person = People.GenerateCharacter(template)!;
            var entity = (CharacterEntity)Entities.CreateEntityDataWithTargetID(template, person.ID)!;
            entity.SetTemporaryValue(EntityTempValue.DestructTime, end);
            Map.MoveEntity(mapID, regionID, entity);
            return entity;
        }
    }

    (string MapID, string RegionID) DrawPlace(BountyInfo info)
    {
        if (RegionKey.Split(info.Positions.GetRandomValue()) is { } position)
            return position;
        string anywhere = GameData.SpawnMapIDList.GetRandomValue()!;
        return (anywhere, Map.GetRandomSpawnRegionID(anywhere));
    }

    public BountyReward GetReward(BountyData bounty)
    {
        var info = infos[bounty.InfoID];
        return info.Rewards[bounty.Level - info.MinLevel];
    }

    BountyKind GetKind(int level) => GameData.Kinds.Find(kind => level <= kind.MaxLevel)!;

    int Weigh(int level) => GetKind(level).Weights[GameData.RenownSteps.Count(static step => step <= OwnSchool.GetPrestige())];

    int DrawNextTime(int now) => now + GameRandom.Range(GameData.BountyUpdateIntervalMin, GameData.BountyUpdateIntervalMax);

    void PostMore(int now)
    {
        if (now < UserData.NextBountyTime || UserData.BountyDataMap.Count >= GameData.MaxBountyCount || !Triggers.MayNewsCome)
            return;
        for (int i = GameRandom.Range(LeastAtOnce, MostAtOnce + 1); i > 0; i--)
            GenerateBounty();
        UserData.NextBountyTime = DrawNextTime(now);
        RecordModel.Say(RecordType.Rumor, "Bounty.Posted");
        EventDispatcher.Broadcast(Events.Bounty.UpdateBountyList);
    }

    /// <summary>Who was wanted goes at the same time.</summary>
    void TakeDown(int now)
    {
        var over = Posted.Where(bounty => bounty.EndTime <= now).ToList();
        foreach (var missed in over.Where(static bounty => bounty.IsTrace))
            RecordModel.Say(RecordType.System, "Bounty.Over", missed.TargetName);
        Remove(over);
    }

    void Remove(List<BountyData> bounties)
    {
        if (bounties.Count == 0)
            return;
        foreach (var bounty in bounties)
            UserData.BountyDataMap.Remove(bounty.ID);
        EventDispatcher.Broadcast(Events.Bounty.UpdateBountyList);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }
}
