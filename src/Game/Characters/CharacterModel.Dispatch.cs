namespace Songfeng.Game.Characters;

/// <summary>Sends members to work, to bed, on errands and back.</summary>
public sealed partial class CharacterModel
{
    public void DispatchChr(int chrID, DispatchType dispatchID, int buildingID)
    {
        if (GetChrByID(chrID)?.Work is not { } work)
            return;
        var last = work.Dispatch;
        work.Dispatch = dispatchID;
        work.DispatchBuildingID = buildingID;
        OnDispatchChanged(chrID, last);
        Buildings.GoToWork(chrID);
    }

    /// <summary>Back to what the timetable says.</summary>
    public void RecoverSchedule(int chrID)
    {
        if (GetChrByID(chrID)?.Work is { } work)
            DispatchChr(chrID, work.Schedule, work.ScheduleBuildingID);
    }

    public List<int> GetChrListBySchedule(DispatchType dispatchType) =>
        [.. UserData.PlayerChrIDList.Where(id => OwnSchool.GetWorkData(id)?.Schedule == dispatchType)];

    /// <summary>Members who can be sent somewhere now.</summary>
    public List<int> GetDispatchableChrList(bool leaderForbid) =>
        [.. UserData.PlayerChrIDList.Where(id => GetChrByID(id) is { Work.Dispatchable: true } member && !(leaderForbid && member.IsLeader))];

    public string GetDispatchNameByType(DispatchType dispatchType) => GetDispatchInfo(dispatchType).GetName();

    /// <summary>What somebody does, or why he has nothing to do; and whether he does it on an empty stomach.</summary>
    public string GetDispatchingNameByChrID(int chrID)
    {
        if (GetChrByID(chrID) is not { Work: { } work } member)
            return Texts.GetText("Nothing");
        string doing = work switch
        {
            { Dispatch: DispatchType.Travel } when Crimes.IsInPrison => Texts.GetText("Work.Jailed"),
            { Dispatch: DispatchType.Travel } when Map.IsNapping => Texts.GetText("Work.SleepsOut"),
            { Dispatch: not DispatchType.None } => GetDispatchNameByType(work.Dispatch),
            { OffWork: true } => Texts.GetText("Schedule.FreeTime"),
            _ => Schedules.GetIdleReason(member),
        };
        return member.IsHungry && work.Dispatch is not (DispatchType.None or DispatchType.Dining) ? Texts.FormatTextID("Work.Hungry", doing) : doing;
    }

    /// <summary>
    /// A tool that was missing is not missed elsewhere. Progress 1 says that nothing is under way: the next piece of work
    /// begins.
    /// </summary>
    void OnDispatchChanged(int chrID, DispatchType last)
    {
        var character = GetChrByID(chrID)!;
        character.RemoveModifier(GetDispatchInfo(last).LackToolDebuffID);
        character.Work!.Progress = 1;
        EventDispatcher.Broadcast(Events.Character.UpdateDispatch, chrID);
    }
}
