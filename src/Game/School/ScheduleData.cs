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

    /// <summary>About so many days tell what is usual.</summary>
    const int UsualDays = 3;

    public readonly HashSet<DispatchType> On = [];

    /// <summary>What he was sent to before it was one work alone; null if nobody has said so.</summary>
    public HashSet<DispatchType>? Before;

    /// <summary>Double hours a day.</summary>
    public int TrainTime, ZazenTime;

    /// <summary>Minutes of today.</summary>
    public int TodayTrainTime, TodayZazenTime;

    /// <summary>Minutes of today and of yesterday, by what they went to.</summary>
    public Dictionary<DispatchType, int> Today = [], Yesterday = [];

    /// <summary>Minutes for which calls take him on a usual day: after a purchase of rice somebody cooks all day, but not the next.</summary>
    public Dictionary<DispatchType, float> Called = [];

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

    /// <summary>He does it, or has only been lent to other work, and goes back to it. From the second midnight on nobody waits for that.</summary>
    public bool Keeps(DispatchType work) => IsOn(work)
        || Before?.Contains(work) == true && Sent.Count() == 1 && (Today.ContainsKey(work) || Yesterday.ContainsKey(work));

    /// <summary>The one work to which he is sent besides patients; null if there are more, or none.</summary>
    public DispatchType? FindOnly()
    {
        DispatchType? only = null;
        foreach (var type in On)
            if (type != DispatchType.MedicalCare && !ScheduleModel.Own.Contains(type))
            {
                if (only is not null)
                    return null;
                only = type;
            }
        return only;
    }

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
        foreach (var call in ScheduleModel.Calls)
            Called[call] = GetCalled(call) + (Today.GetValueOrDefault(call) - GetCalled(call)) / UsualDays;
        (Yesterday, Today) = (Today, []);
    }

    /// <summary>How long this call takes him a day. Older games only know of yesterday.</summary>
    public float GetCalled(DispatchType call) => Called.TryGetValue(call, out float usual) ? usual : Yesterday.GetValueOrDefault(call);

    [JsonIgnore]
    public bool WantsToTrain => IsOn(DispatchType.Train) && TodayTrainTime < TrainMinutes;

    [JsonIgnore]
    public bool WantsToSit => IsOn(DispatchType.Zazen) && TodayZazenTime < ZazenTime * DoubleHour;
}

public sealed class ScheduleUserData
{
    public Dictionary<int, ScheduleData> ScheduleDataMap = [];
}
