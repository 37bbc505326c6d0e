namespace Songfeng.Game.School;

/// <summary>Research is paid for, worked on, and one day understood. Several can be paid for; one of them goes on.</summary>
public sealed partial class ResearchModel
{
    /// <summary>What anybody does in an hour or two.</summary>
    const float LeastADay = 60;

    public string? CurResearchID => UserData.CurResearchID;

    /// <summary>What is missing before it can be begun, in the player's words: first what takes longest to get.</summary>
    public string? GetLack(ResearchInfo research) =>
        !IsKnownEnough(research) ? Texts.FormatTextID("Research.LacksPrestige", research.RequiredPrestige, OwnSchool.GetPrestige())
        : !IsGreatEnough(research) ? Texts.GetText("Research.LacksSchoolLevel")
            + (GetRaising(IDs.SchoolLevel) is { } first ? Texts.FormatTextID("Research.First", FindFirst(first).GetName()) : "")
        : FindMissing(research).Select(static thing => thing.Name).ToList() is { Count: > 0 } missing
            ? Texts.FormatTextID("Research.LacksThings", string.Join('、', missing))
        : null;

    /// <summary>It has been paid for, or could be begun now.</summary>
    public bool CanWorkOn(ResearchInfo research) => GetResearchData(research.ID)?.Status is { } status
        && (status == ResearchStatus.OnDeveloping || status == ResearchStatus.Unlocked && GetLack(research) is null);

    static bool IsKnownEnough(ResearchInfo research) => OwnSchool.GetPrestige() >= research.RequiredPrestige;

    static bool IsGreatEnough(ResearchInfo research) => OwnSchool.GetSchoolLevel() >= research.RequireSchoolLevel;

    public static IEnumerable<(ItemInfo? Thing, string Name, int Amount)> FindMissing(ResearchInfo research) =>
        Items.FindMissing(research.CostMap, research.Cost);

    /// <summary>Something has been begun, and nobody is to think about it. Who builds first comes to it later, if not for days.</summary>
    public int CountNeglected() => CurResearchID is null || FindPutOff() is null && Schedules.GetHands(DispatchType.Technology).Any() ? 0 : 1;

    /// <summary>What somebody is to think about who had no time for it yesterday, nor today.</summary>
    public ResearchInfo? FindPutOff() =>
        Schedules.GetHands(DispatchType.Technology).Any() && GetResearchData(CurResearchID) is { WasPutOff: true, DoneToday: < LeastADay }
            ? ResearchInfos.GetValueOrDefault(CurResearchID!) : null;

    void EndDay()
    {
        if (GetResearchData(CurResearchID) is not { } state)
            return;
        state.WasPutOff = state.DoneToday < LeastADay;
        state.ProgressAtMidnight = state.Progress;
    }

    /// <summary>In about how many days it is understood, by those who have time for it now; null if nobody has.</summary>
    public int? GetDays(ResearchInfo research) =>
        Schedules.GetMinutes(DispatchType.Technology, research.TotalProgress - (GetResearchData(research.ID)?.Progress ?? 0), MainHallModel.Researchers)
            is { } minutes ? ScheduleModel.GetDays(minutes) : null;

    /// <summary>
    /// What the school could begin now, while nothing is thought about: rather something that leaves it the money for the next rice, and of that
    /// what a quest waits for.
    /// </summary>
    public ResearchInfo? FindReady()
    {
        int purse = AimModel.Purse;
        var asked = FindAsked();
        return GetAtHand().Where(static research => research.Cost <= Items.Money)
            .OrderBy(research => research.Cost > purse).ThenBy(research => research != asked).FirstOrDefault();
    }

    /// <summary>The same, whether there is the money for it or not.</summary>
    public IEnumerable<ResearchInfo> GetAtHand() => CurResearchID is not null ? []
        : ResearchInfos.Values.Where(research =>
            GetResearchData(research.ID) is { Status: ResearchStatus.OnDeveloping } or { Status: ResearchStatus.Unlocked }
            && IsKnownEnough(research) && IsGreatEnough(research) && !Items.FindMissing(research.CostMap, money: 0).Any());

    /// <summary>So many of this thing are needed for what can be begun next. Whoever looks for a meal asks it of each dish.</summary>
    public int CountWanted(string thing)
    {
        int wanted = 0;
        foreach (var research in ResearchInfos.Values)
            if (research.CostMap.TryGetValue(thing, out int each) && GetResearchData(research.ID)?.Status == ResearchStatus.Unlocked)
                wanted += each;
        return wanted;
    }

    /// <summary>
    /// What waits only for things or money, the cheapest first, with all that is missing and how much of it; empty while something is thought about.
    /// </summary>
    public IEnumerable<(ResearchInfo Research, List<(ItemInfo? Thing, string Name, int Amount)> Missing)> GetWaiting() => CurResearchID is not null ? []
        : from research in ResearchInfos.Values
          where GetResearchData(research.ID)?.Status == ResearchStatus.Unlocked && IsKnownEnough(research) && IsGreatEnough(research)
          let missing = FindMissing(research).ToList()
          where missing.Count > 0
          orderby research.Cost
          select (research, missing);

    /// <summary>Pays for it; whether the school can is for <see cref="GetLack"/> to say.</summary>
    public void StartResearch(ResearchInfo research)
    {
        if (GetResearchData(research.ID) is not { Status: ResearchStatus.Unlocked } state)
            return;
        Items.AddMoney(-research.Cost, showMsg: false);
        foreach (var (itemID, amount) in research.CostMap)
            Items.ConsumeInventoryItemByInfoID(itemID, amount, exceptPoisoned: true);
        state.Progress = 0;
        state.Status = ResearchStatus.OnDeveloping;
    }

    /// <summary>From now on this one is worked on. The others keep what has been done.</summary>
    public void SetCurResearch(ResearchInfo research)
    {
        UserData.CurResearchID = research.ID;
        // The day on which it is begun may be short.
        if (GetResearchData(research.ID) is { } state)
            (state.WasPutOff, state.ProgressAtMidnight) = (false, state.Progress - LeastADay);
        RecordModel.Say(RecordType.School, "Research.Begun", research.GetName());
    }

    int? FindHall(Character member) =>
        GetResearchData(CurResearchID) is { Status: ResearchStatus.OnDeveloping } ? Buildings.FindPlace(BuildingType.MainHall, member) : null;

    float Research(Character member, float speed)
    {
        if (GetResearchData(CurResearchID) is not { Status: ResearchStatus.OnDeveloping } state || !ResearchInfos.TryGetValue(CurResearchID!, out var research))
            return 0;
        state.Progress += speed;
        member.LearnFromWork(DispatchType.Technology);
        if (state.Progress >= research.TotalProgress)
        {
            Complete(research, state);
            BuildingModel.Say(member.Work!.DispatchBuildingID, "Research.Solved", member.Name, research.GetName());
        }
        EventDispatcher.Broadcast(Events.MainHall.UpdateResearchItem, research.ID);
        return state.Progress / Math.Max(1, research.TotalProgress);
    }

    /// <summary>The school knows everything at once.</summary>
    public void CompleteAll()
    {
        foreach (var research in ResearchInfos.Values)
            if (GetResearchData(research.ID) is { Status: not ResearchStatus.Completed } state)
                Complete(research, state);
    }

    void Complete(ResearchInfo research, TechResearchData state)
    {
        UserData.CurResearchID = null;
        state.Status = ResearchStatus.Completed;
        Refresh();
        research.MapFlagList.ForEach(Map.AddFlag);
        Unlock();
        EventDispatcher.Broadcast(Events.Tech.OnResearchFinish, research.ID);
        Triggers.TellOf(PlayerEvent.Research);
        if (research.ID == IDs.SecondBell)
            Guides.GuideLater(GuideType.FamilyInvade);
        Records.Announce(RecordType.School, Texts.FormatNextLine("Research.Done", research.GetName()));
    }
}
