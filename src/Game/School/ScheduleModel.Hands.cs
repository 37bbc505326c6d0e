namespace Songfeng.Game.School;

/// <summary>Who comes to a work, how soon it is done, and what keeps the others from it.</summary>
partial class ScheduleModel
{
    /// <summary>How long somebody is at his work on a usual day: more in the first days, less where pots and fields wait.</summary>
    public const float MinutesADay = 600;

    /// <summary>What calls somebody away from any other work, and mostly lets him go soon: a patient, an empty pot.</summary>
    internal static readonly DispatchType[] Calls = [DispatchType.MedicalCare, DispatchType.Cooking];

    /// <summary>What waits for everybody before other work, in the order of their stamps, and how much of it there will be within so many days.</summary>
    static readonly (DispatchType Type, Func<float, float> Count)[] loads =
    [
        (DispatchType.Cultivate, static days => Farms.GetComingWork(days)),
        (DispatchType.Build, static _ => Buildings.CountWorkLeft()),
        (DispatchType.Clear, static _ => Obstacles.CountWorkLeft()),
    ];

    /// <summary>Whoever has less than this of a day for a work never really comes to it; and whom calls leave less of it does nothing else.</summary>
    const int LeastMinutes = 60;
    const float MostOfTheDay = .5f;

    /// <summary>Whoever has such a post in town keeps it until the player gives him another, so he never comes to what is on his timetable.</summary>
    public static bool IsPost(DispatchType type) => type is DispatchType.KeepShop or DispatchType.Show;

    /// <summary>Sooner or later somebody comes to it.</summary>
    public bool IsOnAnyTimetable(DispatchType type) => UserData.ScheduleDataMap.Any(row => row.Key != People.LeaderChrID && row.Value.IsOn(type));

    /// <summary>
    /// Nobody ever comes to it: nobody is to, or another stamp keeps all of them from it. For some hours everybody may be in the fields;
    /// when nobody came yesterday either, it is so.
    /// </summary>
    public bool IsForsaken(DispatchType type) => !IsOnAnyTimetable(type)
        || UserData.ScheduleDataMap.Values.All(timetable => !timetable.Today.ContainsKey(type) && !timetable.Yesterday.ContainsKey(type))
        && FindStampBefore(type) is not null;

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
    /// The part of a day that calls leave somebody, as it was in the last days: nothing takes longer for the player because a pot is stirred
    /// just now.
    /// </summary>
    public float GetTimeLeft(Character member)
    {
        if (GetScheduleData(member.ID) is not { } timetable)
            return 1;
        float called = 0;
        foreach (var call in Calls)
            if (timetable.IsOn(call))
                called += timetable.GetCalled(call);
        return Math.Max(0, 1 - called / MinutesADay);
    }

    /// <summary>
    /// What somebody did all day yesterday, so that he never came to this work, which stands farther right; null if he had an hour for it.
    /// </summary>
    public DispatchType? FindRivalOfYesterday(Character member, DispatchType type)
    {
        if (member.IsLeader || GetScheduleData(member.ID) is not { Yesterday: { Count: > 0 } spent } timetable || !timetable.IsOn(type))
            return null;
        int idle = spent.GetValueOrDefault(DispatchType.None) + Math.Max(0, spent.GetValueOrDefault(DispatchType.Train) - timetable.TrainMinutes);
        int most = 0;
        DispatchType? rival = null;
        bool goesBefore = true;
        foreach (var work in GameData.ScheduleTypeList)
        {
            goesBefore &= work != type;
            if (Own.Contains(work))
                continue;
            int minutes = spent.GetValueOrDefault(work);
            if (!goesBefore || !timetable.IsOn(work))
                idle += minutes;
            else if (minutes > most)
                (rival, most) = (work, minutes);
        }
        return idle >= LeastMinutes ? null : rival;
    }

    /// <summary>Of these, who is at it, or at nothing that goes before it: practice, a meal, a call and the night pass.</summary>
    /// <param name="alongWith">Nor is that counted which he does in turns with it.</param>
    public IEnumerable<Character> GetFreeHands(DispatchType type, DispatchType? alongWith = null)
    {
        int place = GameData.ScheduleTypeList.IndexOf(alongWith ?? type);
        return GetHands(type).Where(member => member.Work!.Schedule is var now
            && (now is DispatchType.None || GameData.ScheduleTypeList.IndexOf(now) >= place
                || Calls.Contains(now) && GetTimeLeft(member) > MostOfTheDay));
    }

    /// <summary>In about how many minutes so much of it is done, if no more than this find room; null if nobody has time for it now.</summary>
    public float? GetMinutes(DispatchType type, float work, int places = int.MaxValue) =>
        GetMinutes(type, work, GetFreeHands(type, alongWith: DispatchType.Cultivate).Where(member => FindRivalOfYesterday(member, type) is null), places);

    /// <summary>
    /// The same by these alone. Only the minutes in which they are at it, or at what goes before: that keeps those of them from it who do it, too.
    /// </summary>
    public float? GetMinutes(DispatchType type, float work, IEnumerable<Character> hands, int places = int.MaxValue)
    {
        var able = hands.ToList();
        float all = GetSpeed(able, able.Count), atOnce = GetSpeed(able, places);
        if (all == 0)
            return null;
        var before = loads.TakeWhile(load => load.Type != type)
            .Select(load => (load.Count, Busy: GetHands(load.Type).ToList(), Speed: GetHands(load.Type).Sum(member => GetSpeedOf(member, load.Type))))
            .Where(static load => load.Speed > 0).ToList();
        float always = GetSpeed(able.Except(before.SelectMany(static load => load.Busy)), places);
        float last = 0, minutes = Count(0);
        while (minutes > last)
            (last, minutes) = (minutes, Count(minutes / MinutesADay));
        return minutes;

        // Where there is room for few, others take the places of those who are called away.
        float Count(float days)
        {
            float lost = before.Sum(load => GetSpeed(able.Intersect(load.Busy), able.Count) * load.Count(days) / load.Speed);
            return Math.Min(Math.Max(work / atOnce, (work + lost) / all), always > 0 ? work / always : float.PositiveInfinity);
        }

        float GetSpeed(IEnumerable<Character> members, int most) =>
            members.Select(member => GetSpeedOf(member, type)).ToList() is { Count: > 0 } speeds ? speeds.Average() * Math.Min(speeds.Count, most) : 0;
    }

    float GetSpeedOf(Character member, DispatchType type) => member.GetWorkSpeed(type) * GetTimeLeft(member);

    /// <summary>What is left of a day's work this evening is enough for so much.</summary>
    public static bool IsDoneToday(float minutes) =>
        minutes <= MinutesADay * Math.Min(1, (TimeModel.Closing - Time.GameDateTime.Hours) / (float)(TimeModel.Closing - TimeModel.Dawn));

    public static int GetDays(float minutes) => (int)MathF.Ceiling(minutes / MinutesADay);

    /// <summary>Why nobody comes to a work that waits; null if somebody does. Notices, windows and sites say it in these words.</summary>
    public string? WhyNobody(DispatchType type)
    {
        if (GetFreeHands(type).Any())
            return null;
        string work = People.GetDispatchNameByType(type);
        return FindRival(type) is { } rival
            ? Texts.FormatTextID(IsPost(rival) ? "Work.Posted" : "Work.Later", work, People.GetDispatchNameByType(rival))
            : Texts.FormatTextID(IsOnAnyTimetable(type) ? "Work.Absent" : "Work.Unsent", work);
    }

    /// <summary>
    /// The same where something keeps all of them from it, also if that alone filled yesterday, and which stamp could be taken away, if it is one;
    /// null otherwise.
    /// </summary>
    public string? TellRival(DispatchType type) => FindStampBefore(type) is { } rival
        ? (WhyNobody(type) ?? WhyNobodyCame(type))
            + (GameData.ScheduleTypeList.Contains(rival) ? Texts.FormatTextID("Work.Order", GetName(rival), GetName(type)) : "") : null;

    DispatchType? FindStampBefore(DispatchType type) =>
        (GetFreeHands(type).Any() ? FindRivalOfYesterday(type) : FindRival(type)) is { } rival and not DispatchType.SeeDoctor ? rival : null;

    /// <summary>What filled the yesterday of all who are to do it, though they may be free now; null if somebody had time for it.</summary>
    public string? WhyNobodyCame(DispatchType type) => FindRivalOfYesterday(type) is { } rival
        ? Texts.FormatTextID("Work.AllDay", People.GetDispatchNameByType(type), People.GetDispatchNameByType(rival)) : null;

    DispatchType? FindRivalOfYesterday(DispatchType type)
    {
        DispatchType? first = null;
        foreach (var member in GetHands(type))
            if (FindRivalOfYesterday(member, type) is { } rival)
                first ??= rival;
            else
                return null;
        return first;
    }

    /// <summary>What most of those are at who are to do it; a post only if nobody is left who may still come.</summary>
    DispatchType? FindRival(DispatchType type) =>
        GetHands(type).GroupBy(static member => member.Work!.Schedule).MaxBy(static others => IsPost(others.Key) ? 0 : others.Count())?.Key;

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
}
