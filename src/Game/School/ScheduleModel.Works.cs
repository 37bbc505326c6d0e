/*
 * Keeps one handler for each kind of work and moves members between them. Each game update,
 * GameUpdate first lets Lead or CheckSchedule settle where a member belongs, then Work runs the
 * handler of his current Dispatch. CheckSchedule goes through TryWork, which asks the handler for
 * a place and calls ScheduleChr only if something changes. Schedule holds what he is appointed to
 * and Dispatch what he is at, and the two can differ.
 */
namespace Songfeng.Game.School;

/// <summary>The table of all kinds of work, and how people come to it and away from it.</summary>
public sealed partial class ScheduleModel
{
    /// <summary>
    /// Indexed by the number of the enum value, hence the highest value plus one; null where no
    /// model has added a handler.
    /// </summary>
    readonly WorkHandler?[] handlers = new WorkHandler?[(int)Enum.GetValues<DispatchType>().Max() + 1];

    /// <summary>Each model adds its works in its InitModel.</summary>
    public void AddHandler(WorkHandler handler) => handlers[(int)handler.Type] = handler;

    public WorkHandler? GetHandler(DispatchType type) => handlers[(int)type];

    /// <summary>Sends somebody there, whatever he has been doing.</summary>
    public void ScheduleChr(int chrID, DispatchType type, int buildingID)
    {
        if (People.GetChrByID(chrID) is not { Work: not null } member)
            return;
        UnScheduleChr(chrID);
        var handler = handlers[(int)type];
        Appoint(member, handler?.Activity ?? type, buildingID);
        People.RecoverSchedule(chrID);
        member.Work!.Progress = 0;
        // Comes last, so that Begin finds the new appointment and its Progress isn't set back to 0
        // afterwards.
        handler?.Begin?.Invoke(member);
    }

    /// <summary>Ends whatever he does, also a meal or his sleep.</summary>
    public void UnScheduleChr(int chrID)
    {
        if (People.GetChrByID(chrID) is not { Work: { } work } member || work is { Schedule: DispatchType.None, Dispatch: DispatchType.None })
            return;
        var now = work.Dispatch;
        var job = work.Schedule;
        // At a meal during other work both handlers have to end; where the two are the same, End
        // runs only once.
        if (now != job)
            handlers[(int)now]?.End?.Invoke(member);
        handlers[(int)job]?.End?.Invoke(member);
        // CheckSchedule sends him back to this post later, so it is noted before Appoint
        // overwrites the building.
        if (IsPost(job))
            (work.Post, work.PostBuildingID) = (job, work.ScheduleBuildingID);
        Appoint(member, DispatchType.None, WorkData.Nowhere);
        People.RecoverSchedule(chrID);
        if (!People.GetDispatchInfo(job).InSchool)
            Talks.RememberReturn(chrID);
    }

    static void Appoint(Character member, DispatchType type, int buildingID)
    {
        member.Work!.Schedule = type;
        member.Work.ScheduleBuildingID = buildingID;
        Buildings.OnScheduleChanged();
    }

    void GameUpdate() => People.ForMembers(member =>
    {
        var work = member.Work!;
        if (member.IsLeader)
            Lead(member, work);
        else
            CheckSchedule(member, work);
        Work(member, work);
    });

    /// <summary>
    /// True also if he is there already; false lets the caller try the next type.
    /// </summary>
    bool TryWork(Character member, ScheduleData timetable, DispatchType type)
    {
        if (handlers[(int)type] is not { FindPlace: { } find } handler || !timetable.IsOn(type) || !member.CanWork(type) || find(member) is not { } place)
            return false;
        if (handler.Before?.Invoke(member) is { } other && TryWork(member, timetable, other))
            return true;
        // Appointing him anew each minute would end his work and set its Progress to 0.
        if (member.Work is { } work && (work.Schedule != handler.Activity || work.ScheduleBuildingID != place))
            ScheduleChr(member.ID, type, place);
        return true;
    }

    /// <summary>He does it for a minute.</summary>
    void Work(Character member, WorkData work)
    {
        var type = work.Dispatch;
        // The hour before he left isn't what kept whoever was on the road from his work.
        if (GetScheduleData(member.ID) is { } timetable)
            timetable.Count(People.GetDispatchInfo(type).CanDispatch ? type : DispatchType.None);
        if (handlers[(int)type] is not { Work: { } act } handler)
            return;
        float speed = member.GetWorkSpeed(type);
        // A property of 20 makes 1.2 times the speed.
        if (handler.Speed is { } help && Buildings.GetBuildingDataByID(work.DispatchBuildingID) is { } building)
            speed *= 1 + building.GetProperty(help) * .01f;
        float done = act(member, speed);
        // The act itself may have moved him to something else, whose Progress this result must not
        // overwrite.
        if (work.Dispatch == type)
            work.Progress = done;
    }
}
