namespace Songfeng.Game.School;

/// <summary>
/// The leader has no timetable: at home he practises until he is sent to something else, and again when that is done.
/// Others make room for him.
/// </summary>
public sealed partial class ScheduleModel
{
    /// <summary>What he can be sent to, and what he hears where there is nothing of it to do.</summary>
    static readonly Dictionary<DispatchType, string> leadersWorks = new()
    {
        [DispatchType.Train] = "Idle.NothingToTrain", [DispatchType.Lying] = "Idle.NotHurt", [DispatchType.MedicalCare] = "Idle.NoPatient",
        [DispatchType.Zazen] = "Idle.QiFull", [DispatchType.Technology] = "Idle.NoResearch", [DispatchType.Reading] = "Idle.NothingToRead",
        [DispatchType.Writing] = "Idle.NothingToWrite",
    };

    /// <summary>
    /// The key of why he'd find nothing to do there. Where all places are taken, that shows only when he is in; but whoever is ill
    /// lies down anywhere.
    /// </summary>
    public string? WhyNotSend(Character leader, DispatchType work, int buildingID) =>
        (work == DispatchType.Lying || Buildings.HasPlace(buildingID, leader)) && handlers[(int)work]!.FindPlace!(leader) is null
            ? TellNothing(leader, work)
            : null;

    static string TellNothing(Character leader, DispatchType work) =>
        work == DispatchType.MedicalCare && Clinics.CountWithoutMedicine() > 0 ? "Idle.NoMedicine"
        : work == DispatchType.Train && leader.IsHungry ? "Idle.Hungry"
        : leadersWorks[work];

    /// <summary>He goes there himself, and where all places are taken somebody makes room for him.</summary>
    public void SendLeader(Character leader, DispatchType work, int buildingID)
    {
        UnScheduleChr(leader.ID);
        if (!Buildings.HasPlace(buildingID, leader))
            MakeRoom(buildingID, work);
        if (handlers[(int)work]!.FindPlace!(leader) is { } place)
            ScheduleChr(leader.ID, work, place);
        else
            RecordModel.Say(RecordType.System, TellNothing(leader, work));
    }

    /// <summary>Whoever does the same goes first.</summary>
    void MakeRoom(int buildingID, DispatchType work)
    {
        var workers = new List<int>();
        Buildings.GetWorkers(buildingID, workers);
        if (workers.Count > 0)
            UnScheduleChr(workers[Math.Max(0, workers.FindLastIndex(id => OwnSchool.GetWorkData(id)?.Schedule == work))]);
    }

    void Lead(Character leader, WorkData work)
    {
        if (!People.GetDispatchInfo(work.Dispatch).ControlBySchedule)
            return;
        var wanted = work.Schedule == DispatchType.None ? DispatchType.Train : work.Schedule;
        int? place = Map.IsTraveling ? null : handlers[(int)wanted]?.FindPlace?.Invoke(leader);
        if (place is null && work.Schedule != DispatchType.None)
            UnScheduleChr(leader.ID);
        else if (place is { } room && work.Schedule == DispatchType.None)
            ScheduleChr(leader.ID, wanted, room);
    }
}
