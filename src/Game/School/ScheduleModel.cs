using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

public sealed class ScheduleGameData
{
    /// <summary>The kinds of work of a timetable, as they are tried and shown.</summary>
    public List<DispatchType> ScheduleTypeList = [];
    public Dictionary<DispatchType, ScheduleInfo> ScheduleInfoMap = [];

    /// <summary>Double hours that a new member practises a day.</summary>
    public int DefaultTrainTime;
}

/// <param name="DefaultSwitchValue">New members do it.</param>
public sealed record ScheduleInfo([property: Names("Text")] string NameText, bool DefaultSwitchValue);

/// <summary>What a member may be sent to, and how long he practises a day.</summary>
public sealed class ScheduleData
{
    const int DoubleHour = 120;

    public readonly HashSet<DispatchType> On = [];

    /// <summary>What he was sent to before it was one work alone; null if nobody has said so.</summary>
    public HashSet<DispatchType>? Before;

    /// <summary>Double hours a day.</summary>
    public int TrainTime, ZazenTime;

    /// <summary>Minutes of today.</summary>
    public int TodayTrainTime, TodayZazenTime;

    /// <summary>Minutes of today and of yesterday, by what they went to.</summary>
    public Dictionary<DispatchType, int> Today = [], Yesterday = [];

    /// <summary>He has had a bout today, and learnt from it.</summary>
    public bool HasSparred;

    public bool IsOn(DispatchType type) => On.Contains(type);

    public void Set(DispatchType type, bool on)
    {
        if (on)
            On.Add(type);
        else
            On.Remove(type);
    }

    /// <summary>He does this one alone already, and can go back to what he did before.</summary>
    public bool IsOnly(DispatchType work) => Before is not null && Sent.SequenceEqual([work]);

    /// <summary>He is sent to this work alone; said once more, to all that he did before. What he does for himself stays.</summary>
    public void DoOnly(DispatchType work)
    {
        var sent = Sent.ToHashSet();
        bool goesBack = IsOnly(work);
        On.ExceptWith(sent);
        On.UnionWith(goesBack ? Before! : [work]);
        Before = goesBack ? null : sent.Count == 1 && Before is not null ? Before : sent;
    }

    IEnumerable<DispatchType> Sent => On.Except(ScheduleModel.Own);

    /// <summary>So long he practises each day before he works.</summary>
    [JsonIgnore]
    public int TrainMinutes => TrainTime * DoubleHour;

    /// <summary>Another minute of it.</summary>
    public void Count(DispatchType type)
    {
        Today[type] = Today.GetValueOrDefault(type) + 1;
        if (type == DispatchType.Train)
            TodayTrainTime++;
        else if (type == DispatchType.Zazen)
            TodayZazenTime++;
    }

    /// <summary>Tomorrow everybody begins anew.</summary>
    public void EndDay()
    {
        TodayTrainTime = TodayZazenTime = 0;
        HasSparred = false;
        (Yesterday, Today) = (Today, []);
    }

    [JsonIgnore]
    public bool WantsToTrain => IsOn(DispatchType.Train) && TodayTrainTime < TrainMinutes;

    [JsonIgnore]
    public bool WantsToSit => IsOn(DispatchType.Zazen) && TodayZazenTime < ZazenTime * DoubleHour;
}

public sealed class ScheduleUserData
{
    public Dictionary<int, ScheduleData> ScheduleDataMap = [];
}

/// <summary>The timetables of the members. Each minute everybody does the first work that he may do and that there is.</summary>
public sealed partial class ScheduleModel : Model<ScheduleModel, ScheduleGameData, ScheduleUserData>
{
    /// <summary>How long somebody is at his work on a usual day: more in the first days, less where pots and fields wait.</summary>
    public const float MinutesADay = 600;

    /// <summary>What somebody does for himself, whatever he is sent to. If it needs a room, that has to stand first.</summary>
    public static readonly DispatchType[] Own = [DispatchType.SeeDoctor, DispatchType.Lying, DispatchType.Reading, DispatchType.Zazen, DispatchType.Train];

    /// <summary>What calls somebody away from any other work, and mostly lets him go soon: a patient, an empty pot.</summary>
    static readonly DispatchType[] calls = [DispatchType.MedicalCare, DispatchType.Cooking];

    /// <summary>Whoever has less than this of a day for a work never really comes to it; and whom calls leave less of it does nothing else.</summary>
    const int LeastMinutes = 60;
    const float MostOfTheDay = .5f;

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

    /// <summary>Sooner or later somebody comes to it.</summary>
    public bool IsOnAnyTimetable(DispatchType type) => UserData.ScheduleDataMap.Any(row => row.Key != People.LeaderChrID && row.Value.IsOn(type));

    /// <summary>
    /// Nobody ever comes to it: nobody is to, or another stamp keeps all of them from it. For some hours everybody may be in the fields;
    /// when nobody came yesterday either, it is so.
    /// </summary>
    public bool IsForsaken(DispatchType type) => !IsOnAnyTimetable(type)
        || UserData.ScheduleDataMap.Values.All(timetable => !timetable.Today.ContainsKey(type) && !timetable.Yesterday.ContainsKey(type))
        && TellRival(type) is not null;

    /// <summary>
    /// Those who will really come to it: it is on their timetable, and they neither lie in bed nor are far away. The
    /// leader comes where he was sent.
    /// </summary>
    public IEnumerable<Character> GetHands(DispatchType type)
    {
        foreach (var member in People.Members)
            if (member.Work is { Dispatchable: true, Schedule: not (DispatchType.Lying or DispatchType.Strike) } work
                && People.GetDispatchInfo(work.Dispatch).CanDispatch
                && (member.IsLeader ? work.Schedule == type : GetScheduleData(member.ID)?.IsOn(type) == true))
                yield return member;
    }

    /// <summary>
    /// The part of a day that calls leave somebody, as it was yesterday: nothing takes longer for the player because a pot is stirred just now.
    /// </summary>
    public float GetTimeLeft(Character member) => GetScheduleData(member.ID) is { } timetable
        ? Math.Max(0, 1 - calls.Where(timetable.IsOn).Sum(call => timetable.Yesterday.GetValueOrDefault(call)) / MinutesADay) : 1;

    /// <summary>
    /// What somebody did all day yesterday, so that he never came to this work, which stands farther right; null if he had an hour for it.
    /// </summary>
    public DispatchType? FindRivalOfYesterday(Character member, DispatchType type)
    {
        if (member.IsLeader || GetScheduleData(member.ID) is not { Yesterday: { Count: > 0 } spent } timetable || !timetable.IsOn(type))
            return null;
        var before = GameData.ScheduleTypeList.TakeWhile(work => work != type).Except(Own).Where(timetable.IsOn).ToList();
        if (before.Count == 0)
            return null;
        int idle = spent.GetValueOrDefault(DispatchType.None) + Math.Max(0, spent.GetValueOrDefault(DispatchType.Train) - timetable.TrainMinutes)
            + spent.Where(work => GameData.ScheduleTypeList.Except(Own).Except(before).Contains(work.Key)).Sum(static work => work.Value);
        return idle >= LeastMinutes ? null : before.Where(spent.ContainsKey).Cast<DispatchType?>().MaxBy(work => spent[work!.Value]);
    }

    /// <summary>Of these, who is at it, or at nothing that goes before it: practice, a meal, a call and the night pass.</summary>
    /// <param name="alongWith">Nor is that counted which he does in turns with it.</param>
    public IEnumerable<Character> GetFreeHands(DispatchType type, DispatchType? alongWith = null)
    {
        int place = GameData.ScheduleTypeList.IndexOf(alongWith ?? type);
        return GetHands(type).Where(member => member.Work!.Schedule is var now
            && (now is DispatchType.None || GameData.ScheduleTypeList.IndexOf(now) >= place
                || calls.Contains(now) && GetTimeLeft(member) > MostOfTheDay));
    }

    /// <summary>
    /// In about how many minutes they have done so much of it, if no more than this find room; null if nobody has time for it
    /// now.
    /// </summary>
    public float? GetMinutes(DispatchType type, float work, int places = int.MaxValue)
    {
        var speeds = GetFreeHands(type).Where(member => FindRivalOfYesterday(member, type) is null)
            .Select(member => member.GetWorkSpeed(type) * GetTimeLeft(member)).ToList();
        return speeds.Count > 0 && speeds.Average() is > 0 and var speed ? work / (speed * Math.Min(speeds.Count, places)) : null;
    }

    public static int GetDays(float minutes) => (int)MathF.Ceiling(minutes / MinutesADay);

    /// <summary>Why nobody comes to a work that waits; null if somebody does. Notices, windows and sites say it in these words.</summary>
    public string? WhyNobody(DispatchType type)
    {
        if (GetFreeHands(type).Any())
            return null;
        string work = People.GetDispatchNameByType(type);
        return FindRival(type) is { } rival
            ? Texts.FormatTextID("Work.Later", work, People.GetDispatchNameByType(rival))
            : Texts.FormatTextID(IsOnAnyTimetable(type) ? "Work.Absent" : "Work.Unsent", work);
    }

    /// <summary>
    /// The same where a stamp stands before it that could be taken away, also if that alone filled yesterday: which one that is; null otherwise.
    /// </summary>
    public string? TellRival(DispatchType type)
    {
        var (rival, why) = GetFreeHands(type).Any() ? (FindRivalOfYesterday(type), WhyNobodyCame(type)) : (FindRival(type), WhyNobody(type));
        return rival is null or DispatchType.SeeDoctor ? null : why + Texts.FormatTextID("Work.Order", GetName(rival.Value), GetName(type));
    }

    /// <summary>What filled the yesterday of all who are to do it, though they may be free now; null if somebody had time for it.</summary>
    public string? WhyNobodyCame(DispatchType type) => FindRivalOfYesterday(type) is { } rival
        ? Texts.FormatTextID("Work.AllDay", People.GetDispatchNameByType(type), People.GetDispatchNameByType(rival)) : null;

    DispatchType? FindRivalOfYesterday(DispatchType type)
    {
        var rivals = GetHands(type).Select(member => FindRivalOfYesterday(member, type)).ToList();
        return rivals.Contains(null) ? null : rivals.FirstOrDefault();
    }

    /// <summary>What most of those are at who are to do it.</summary>
    DispatchType? FindRival(DispatchType type) =>
        GetHands(type).GroupBy(static member => member.Work!.Schedule).MaxBy(static others => others.Count())?.Key;

    /// <summary>As it stands above the timetable.</summary>
    public string GetName(DispatchType work) => Texts.GetText(GameData.ScheduleInfoMap[work].NameText);

    /// <summary>How many are at a work that takes long, and who could help them, or what keeps the others; nothing if all are at it.</summary>
    public string TellMoreHands(DispatchType type)
    {
        var free = GetFreeHands(type).ToList();
        string work = People.GetDispatchNameByType(type), count = Texts.GetChineseAmount(free.Count);
        if (People.Members.Where(member => !member.IsLeader && member.CanWork(type) && GetScheduleData(member.ID)?.IsOn(type) == false)
            .MaxBy(member => member.GetWorkSpeed(type)) is { } helper)
            return Texts.FormatTextID("Work.Helper", work, count, helper.Name);
        return GetHands(type).Except(free).GroupBy(static member => member.Work!.Schedule).MaxBy(static others => others.Count()) is { } busy
            ? Texts.FormatTextID("Work.Others", work, count, Texts.GetChineseAmount(busy.Count()), People.GetDispatchNameByType(busy.Key)) : "";
    }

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
        member.Work?.Schedule == DispatchType.Train && GetScheduleData(member.ID) is { } timetable
            && timetable.On.Except([.. Own, DispatchType.MedicalCare]).ToArray() is [var only]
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
        bool isSad = member.GetCurrentValue(CharacterPropertyType.Mood) < People.GetConstantValue(PlayerConstantProperty.MoodBadThreshold);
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
