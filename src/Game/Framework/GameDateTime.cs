namespace Songfeng.Game.Framework;

/// <summary>
/// A moment of the calendar: 4 seasons of 30 days make a year. Quarters of an hour are counted within the double hour,
/// which begins at an odd hour: 23:00 is quarter 0, 00:00 is quarter 4. Where a date stands for a moment to come, 0 for
/// year, season or day and 24 for the hour mean the current one.
/// </summary>
/// <param name="Months">The season, 1 to 4.</param>
public readonly record struct GameDateTime(int Years, int Months, int Days, int Hours, int Quarters)
{
    /// <summary>By so much the date of a day grows in a year.</summary>
    public const int YearInDate = 1000;

    /// <summary>Without the hour, in decimal digits: years, 1 for the season, 2 for the day.</summary>
    public int Date => Years * YearInDate + Months * 100 + Days;

    /// <summary>Days from the first one to this date.</summary>
    public static int DayOf(int date) =>
        ((date / YearInDate - 1) * TimeModel.SeasonsPerYear + date / 100 % 10 - 1) * TimeModel.DaysPerSeason + date % 100 - 1;

    /// <summary>The date of a moment in seconds of the game's clock.</summary>
    public static GameDateTime At(double seconds)
    {
        int minutes = (int)(seconds / 60), hours = minutes / 60, days = hours / 24;
        return new(days / TimeModel.DaysPerYear + 1, days / TimeModel.DaysPerSeason % TimeModel.SeasonsPerYear + 1, days % TimeModel.DaysPerSeason + 1,
            hours % 24, minutes % 60 / TimeModel.MinutesPerQuarter + (hours % 2 == 0 ? TimeModel.QuartersPerHour : 0));
    }

    /// <summary>The same of a quarter since the first day.</summary>
    public static GameDateTime AtQuarter(int totalQuarters) => At(60.0 * TimeModel.MinutesPerQuarter * totalQuarters);

    /// <summary>Taken from decimal digits: years, 1 for the season, 2 for the day, 2 for the hour, 1 for the quarter.</summary>
    public static GameDateTime Unpack(int number) =>
        new(number / 1_000_000, number / 100_000 % 10, number / 1000 % 100, number / 10 % 100, number % 10);
}

/// <summary>When something is there, again and again if the date leaves something open.</summary>
public sealed class TimeTable
{
    public GameDateTime DateTime;

    /// <summary>Quarters.</summary>
    public int Duration;

    /// <summary>Per cent.</summary>
    public int Probability;
}
