namespace Songfeng.Game.Framework;

/// <summary>What people say of the hour, and the light they see by. Each part lasts until the next.</summary>
public enum PartOfDay
{
    Dawn,
    Morning,
    Noon,
    Afternoon,
    Evening,
    Night,
}

/// <summary>The hours that mean something to everybody. Whoever wants to know how late it is asks here.</summary>
public sealed partial class TimeModel
{
    /// <summary>It grows light, and people get up.</summary>
    public const int Dawn = 5;

    /// <summary>Doors are open: who has news, wares or a question comes along.</summary>
    public const int Morning = 7;

    public const int Noon = 11, Afternoon = 13;

    /// <summary>The sun goes down.</summary>
    public const int Evening = 17;

    /// <summary>Doors are closed; who is out is on his way home.</summary>
    public const int Closing = 19;

    /// <summary>It is dark. Lamps burn, and supper is ready.</summary>
    public const int Nightfall = 20;

    /// <summary>Everybody goes to bed.</summary>
    public const int Bedtime = 22;

    public PartOfDay PartOfDay => GetPartOfDay(GameDateTime.Hours);

    public static PartOfDay GetPartOfDay(int hour) => hour switch
    {
        >= Nightfall or < Dawn => PartOfDay.Night,
        < Morning => PartOfDay.Dawn,
        < Noon => PartOfDay.Morning,
        < Afternoon => PartOfDay.Noon,
        < Evening => PartOfDay.Afternoon,
        _ => PartOfDay.Evening,
    };

    /// <summary>It is dark outside, and many are still up.</summary>
    public bool IsNight => PartOfDay == PartOfDay.Night;

    /// <summary>Whoever has a bed lies in it.</summary>
    public bool IsTimeToSleep => GameDateTime.Hours is >= Bedtime or < Dawn;

    /// <summary>So long whoever arrives at this minute waits until people get up; 0 by day.</summary>
    public static int GetRestOfNight(int totalMinutes) => (totalMinutes % MinutesPerDay) switch
    {
        >= Bedtime * 60 and var late => MinutesPerDay - late + Dawn * 60,
        < Dawn * 60 and var early => Dawn * 60 - early,
        _ => 0,
    };

    /// <summary>At noon, and in the evening until they go to bed, people sit down with each other.</summary>
    public bool ArePeopleTogether => GameDateTime.Hours is (>= Noon and < Afternoon) or (>= Evening and < Bedtime);

    /// <summary>Somebody may knock.</summary>
    public bool AreDoorsOpen => GameDateTime.Hours is >= Morning and < Closing;
}
