namespace Songfeng.Game.School;

/// <summary>The timetables of the members. Each minute everybody does the first work that he may do and that there is.</summary>
public sealed partial class ScheduleModel : Model<ScheduleModel, ScheduleGameData, ScheduleUserData>
{
    /// <summary>What somebody does for himself, whatever he is sent to. If it needs a room, that has to stand first.</summary>
    public static readonly DispatchType[] Own = [DispatchType.SeeDoctor, DispatchType.Lying, DispatchType.Reading, DispatchType.Zazen, DispatchType.Train];

    /// <summary>What is done beside another work, in the building that is there for that one.</summary>
    static readonly Dictionary<DispatchType, DispatchType> besides = new()
    {
        [DispatchType.Gather] = DispatchType.CutDown, [DispatchType.Hunt] = DispatchType.CutDown, [DispatchType.Writing] = DispatchType.Reading,
    };

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.GameUpdate, GameUpdate);
        EventDispatcher.AddListener(Events.Time.OnDayChanged, () =>
        {
            foreach (var timetable in UserData.ScheduleDataMap.Values)
                timetable.EndDay();
        });
        EventDispatcher.AddListener(Events.Character.AddPlayerChr, AddChr);
        EventDispatcher.AddListener(Events.Character.RemovePlayerChr, chrID => UserData.ScheduleDataMap.Remove(chrID));
    }

    /// <summary>Members from before there were timetables get the usual one.</summary>
    public override void AfterLoadUserData()
    {
        foreach (int id in People.GetPlayerChrIDList())
            if (GetScheduleData(id) is null)
                AddChr(id);
    }

    public ScheduleData? GetScheduleData(int chrID) => UserData.ScheduleDataMap.GetValueOrDefault(chrID);

    /// <summary>As it stands above the timetable.</summary>
    public string GetName(DispatchType work) => Texts.GetText(GameData.ScheduleInfoMap[work].NameText);

    /// <summary>The kind of building in which it is done; null if it needs none.</summary>
    public static BuildingInfo? GetRoom(DispatchType work)
    {
        var main = besides.GetValueOrDefault(work, work);
        return Buildings.GameData.BuildingInfoMap.Values.FirstOrDefault(info => info.Work == main);
    }

    /// <summary>Why somebody has nothing to do: what fails him is the last on his timetable, for everything before it has failed him already.</summary>
    public string GetIdleReason(Character member)
    {
        var last = member.IsLeader
            ? DispatchType.Train
            : GameData.ScheduleTypeList.FindLast(type =>
                type is not (DispatchType.SeeDoctor or DispatchType.Lying) && GetScheduleData(member.ID)?.IsOn(type) == true);
        if (last == DispatchType.None)
            return Texts.GetText("Idle.Unsent");
        if (last == DispatchType.Train && member.IsHungry)
            return Texts.GetText("Idle.Hungry");
        if (last == DispatchType.Train && member.GetNextTrainMartialID() is null)
            return member.GetStandstill();
        if (GetRoom(last) is { } room)
        {
            if (Buildings.GetFinished(room.ID) is { Count: > 0 } rooms)
            {
                if (!rooms.Exists(place => Buildings.HasPlace(place.ID, member)))
                    return Texts.FormatTextID("Idle.Full", room.GetName());
            }
            else
                return Texts.FormatTextID("Idle.NoRoom", room.GetName());
        }
        return Texts.FormatTextID("Idle.Waits", People.GetDispatchNameByType(last));
    }

    /// <summary>
    /// The only work that somebody was given, if there is none of it left and he practises all day; null if there is. Patients, empty pots and
    /// ripe fields call by themselves.
    /// </summary>
    public DispatchType? FindEndedWork(Character member) =>
        member.Work?.Schedule == DispatchType.Train && GetScheduleData(member.ID)?.FindOnly() is { } only
            && handlers[(int)only] is { IsUrgent: null, FindPlace: { } find } && find(member) is null ? only : null;

    /// <summary>What a member has to do now, without waiting for the next minute.</summary>
    public void FindWork(Character member)
    {
        if (member.Work is { } work)
            CheckSchedule(member, work);
    }

    void AddChr(int chrID)
    {
        if (People.GetChrByID(chrID) is not { } member)
            return;
        var timetable = UserData.ScheduleDataMap[chrID] = new() { TrainTime = GameData.DefaultTrainTime };
        foreach (var type in GameData.ScheduleTypeList)
            timetable.Set(type, GameData.ScheduleInfoMap[type].DefaultSwitchValue && member.CanWork(type));
    }

    void CheckSchedule(Character member, WorkData work)
    {
        if (!People.GetDispatchInfo(work.Dispatch).ControlBySchedule || GetScheduleData(member.ID) is not { } timetable)
            return;
        if (Clinics.IsCalled(member) && TryWork(member, timetable, DispatchType.MedicalCare))
            return;
        // Whoever has a post in town minds neither moods nor timetables, but he is well when he goes back to it.
        if (work.Post != DispatchType.None && Buildings.GetBuildingDataByID(work.PostBuildingID) is not null)
        {
            if (!TryRecovering(member, timetable))
                ScheduleChr(member.ID, work.Post, work.PostBuildingID);
            return;
        }
        bool isSad = member.GetCurrentValue(CharacterPropertyType.Mood) < People.GetConstantValue(PlayerConstantProperty.MoodBadThreshold)
            && !member.Mourns;
        if (isSad || work.OffWork)
        {
            if (TryRecovering(member, timetable) || isSad && work.Schedule == DispatchType.Strike)
                return;
            if (isSad)
                ScheduleChr(member.ID, DispatchType.Strike, WorkData.Nowhere);
            else
                UnScheduleChr(member.ID);
            return;
        }
        if (handlers[(int)work.Schedule]?.IsOut?.Invoke(member) == true && (TryRecovering(member, timetable) || TryWork(member, timetable, work.Schedule)))
            return;
        bool trains = timetable.WantsToTrain, sits = timetable.WantsToSit;
        if ((trains || sits) && (TryUrgent(member, timetable)
            || trains && TryWork(member, timetable, DispatchType.Train)
            || sits && TryWork(member, timetable, DispatchType.Zazen)))
            return;
        foreach (var type in GameData.ScheduleTypeList)
            if (TryWork(member, timetable, type))
                return;
        UnScheduleChr(member.ID);
    }

    /// <summary>What goes before practice: healing, a meal where the pots are empty, a field that is ripe.</summary>
    bool TryUrgent(Character member, ScheduleData timetable)
    {
        if (TryWork(member, timetable, DispatchType.MedicalCare) || TryRecovering(member, timetable))
            return true;
        foreach (var type in GameData.ScheduleTypeList)
            if (handlers[(int)type]?.IsUrgent?.Invoke(member) == true && TryWork(member, timetable, type))
                return true;
        return false;
    }

    bool TryRecovering(Character member, ScheduleData timetable) =>
        TryWork(member, timetable, DispatchType.SeeDoctor) || TryWork(member, timetable, DispatchType.Lying);
}
