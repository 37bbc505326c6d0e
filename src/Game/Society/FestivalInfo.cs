namespace Songfeng.Game.Society;

/// <summary>A festival of the year, and what those take home who were there.</summary>
/// <param name="Duration">Quarters.</param>
/// <param name="Story">What goes on there from year to year. Its picture and the texts of the festival bear the same name.</param>
/// <param name="EveningTriggerID">Lets it go on.</param>
/// <param name="FirstHour">By day there is little to see yet.</param>
/// <param name="Potential">For having been there, and as much again for each point of luck.</param>
/// <param name="Minutes">How long the state lasts that it leaves.</param>
/// <param name="IsForTwo">It means more to the leader if somebody he loves is there.</param>
public sealed record FestivalInfo(int ID, string NameID,
    [property: Names("Quest")] string Story, [property: Names("Trigger")] string EveningTriggerID,
    GameDateTime StartTime, int Duration, int FirstHour, int LastHour, [property: Names("Map")] string MapID, string RegionID,
    int Potential, [property: Names("ModifierInfoID")] string ModifierID, int Minutes, bool IsForTwo = false, FestivalLesson? Lesson = null)
{
    /// <summary>What is seen beside its texts, by their keys, where it isn't as ever.</summary>
    public Dictionary<string, string> Seen { get; init; } = [];

    /// <summary>Quarters from the morning on which people begin to talk of it.</summary>
    const int Heard = 5 * TimeModel.QuartersPerDay - 16;

    public string GetName() => Texts.GetText(NameID);

    /// <summary>One of its texts.</summary>
    public string GetText(string key) => Texts.GetText($"Festival.{Story}.{key}");

    /// <summary>The same in other words than last year.</summary>
    public string TellNext(string key) => Texts.FormatNextLine($"Festival.{Story}.{key}");

    /// <summary>Quarters until it is over; 0 if it isn't on.</summary>
    public int GetRemainTime() => GetTimeToStart() > 0 ? 0 : Math.Max(0, GetTimeToStart() + Duration);

    /// <summary>Quarters until it begins; 0 or less if it has begun this year.</summary>
    public int GetTimeToStart() => Time.CalcTotalQuarters(StartTime) - Time.TotalQuarters;

    /// <summary>Quarters until there is something to see for the first time; 0 or less if that has been.</summary>
    public int GetTimeToOpening() => GetTimeToStart() + (FirstHour - StartTime.Hours) * TimeModel.QuartersPerHour;

    /// <summary>How long that still is, as people say it: from one evening to the next it is a day, at whatever hour they speak of it.</summary>
    public string TellWait()
    {
        int wait = GetTimeToOpening(), sinceMidnight = Time.TotalQuarters % TimeModel.QuartersPerDay;
        return TimeModel.GetRoughDuration(wait < TimeModel.QuartersPerDay ? wait
            : (wait + sinceMidnight) / TimeModel.QuartersPerDay * TimeModel.QuartersPerDay);
    }

    /// <summary>It is on, or will be in a few days.</summary>
    public bool IsTalkedOf => GetRemainTime() > 0 || GetTimeToStart() is > 0 and <= Heard;

    /// <summary>Whoever comes now is late: what is seen in the morning is seen again tomorrow.</summary>
    public bool IsOverForToday => FirstHour < LastHour && Time.GameDateTime.Hours >= LastHour;

    /// <summary>Quarters until there is something to see again, today or tomorrow.</summary>
    public int GetTimeToNextHour() =>
        (FirstHour * TimeModel.QuartersPerHour - Time.TotalQuarters % TimeModel.QuartersPerDay + TimeModel.QuartersPerDay) % TimeModel.QuartersPerDay;

    /// <summary>Now there is something to see.</summary>
    public bool IsItsHour
    {
        get
        {
            int hour = Time.GameDateTime.Hours;
            return FirstHour < LastHour ? hour >= FirstHour && hour < LastHour : hour >= FirstHour || hour < LastHour;
        }
    }
}

/// <summary>Once in his life somebody lucky learns something there for good.</summary>
/// <param name="MP">Whoever has less inner force isn't ready for it.</param>
public sealed record FestivalLesson(string Flag, CharacterPropertyType Property, int MP = 0);
