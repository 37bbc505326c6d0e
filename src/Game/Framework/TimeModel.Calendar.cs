using System.Text;

namespace Songfeng.Game.Framework;

public sealed partial class TimeModel
{
    public const int QuartersPerDay = 96, QuartersPerDoubleHour = 8, QuartersPerHour = 4, MinutesPerQuarter = 15,
        MinutesPerDay = QuartersPerDay * MinutesPerQuarter;
    public const int DaysPerSeason = 30, SeasonsPerYear = 4, DaysPerYear = SeasonsPerYear * DaysPerSeason;

    /// <summary>As many moons as are painted, and the one in their middle.</summary>
    const int Moons = 7;
    public const int FullMoon = Moons / 2;

    /// <summary>That of this night: thin on the first days of a month, full in its middle, and thin again. It changes at noon.</summary>
    public int Moon
    {
        get
        {
            const int noon = MinutesPerDay / 2, month = DaysPerSeason * MinutesPerDay;
            return (TotalMinutes + month - noon) % month / MinutesPerDay * Moons / DaysPerSeason;
        }
    }

    /// <summary>The quarter since the first day at which a date begins.</summary>
    public int CalcTotalQuarters(GameDateTime date)
    {
        var now = GameDateTime;
        int year = date.Years == 0 ? now.Years : date.Years;
        int season = date.Months == 0 ? now.Months : date.Months;
        int day = date.Days == 0 ? now.Days : date.Days;
        int hour = date.Hours == 24 ? now.Hours : date.Hours;
        int days = (year - 1) * DaysPerYear + (season - 1) * DaysPerSeason + day - 1;
        return days * QuartersPerDay + hour * QuartersPerHour + date.Quarters - (hour % 2 == 0 ? QuartersPerHour : 0);
    }

    /// <summary>When a date that comes again and again came last: what begins each evening goes on after midnight.</summary>
    public int CalcLastQuarters(GameDateTime date)
    {
        int next = CalcTotalQuarters(date);
        return next <= TotalQuarters ? next : next - QuartersPerDay * date switch
        {
            { Days: 0 } => 1,
            { Months: 0 } => DaysPerSeason,
            { Years: 0 } => DaysPerYear,
            _ => 0,
        };
    }

    /// <summary>The quarter at which a packed date begins, see <see cref="GameDateTime.Unpack"/>. 0 is 23:00 of this day.</summary>
    public int CalcTotalQuarters(int timeNumber) => CalcTotalQuarters(GameDateTime.Unpack(timeNumber == 0 ? 230 : timeNumber));

    /// <summary>As it stands on a calendar: 元年 春 初一.</summary>
    public string GetShortChineseDate() => ShortDate(GameDateTime.Years, GameDateTime.Months, GameDateTime.Days);

    /// <summary>The date of a quarter; empty for none.</summary>
    public string GetShortChineseDate(int totalQuarters)
    {
        if (totalQuarters < 1)
            return "";
        var date = GameDateTime.AtQuarter(totalQuarters);
        return ShortDate(date.Years, date.Months, date.Days);
    }

    /// <summary>The date of a number whose digits are years, 1 for the season and 2 for the day.</summary>
    public string ConvertToShortChineseDate(int number) => ShortDate(number / GameDateTime.YearInDate, number / 100 % 10, number % 100);

    /// <summary>The double hour and its quarter.</summary>
    public string GetChineseTime() => GetChineseTime(TotalQuarters);

    /// <summary>The same of any quarter.</summary>
    public static string GetChineseTime(int totalQuarters)
    {
        var time = GameDateTime.AtQuarter(totalQuarters);
        return Texts.FormatTextID("Time.HourAndQuarter", Texts.GetChineseHour(time.Hours), Texts.GetChineseQuarter(time.Quarters));
    }

    public string GetWeatherName(Weather? weather = null) => Texts.GetText(gameData.WeatherInfos[(int)(weather ?? Weather)].NameID);

    /// <summary>Minutes in days, double hours and quarters, of which each that has begun counts; empty for none.</summary>
    public static string GetDurationChineseDate(int minutes)
    {
        int totalQuarters = (minutes + MinutesPerQuarter - 1) / MinutesPerQuarter;
        var text = new StringBuilder();
        Add(totalQuarters / QuartersPerDay, "Time.Days");
        Add(totalQuarters % QuartersPerDay / QuartersPerDoubleHour, "Time.DoubleHours");
        Add(totalQuarters % QuartersPerDoubleHour, "Time.Quarters");
        return text.ToString();

        void Add(int count, string key)
        {
            if (count > 0)
                text.Append(Texts.GetChineseAmount(count)).Append(Texts.GetText(key));
        }
    }

    /// <summary>The same of quarters, as people say it who wait: in whole days, else in double hours, else in quarters.</summary>
    public static string GetRoughDuration(int quarters)
    {
        int unit = quarters >= QuartersPerDay ? QuartersPerDay : quarters >= QuartersPerDoubleHour ? QuartersPerDoubleHour : 1;
        return GetDurationChineseDate((quarters + unit - 1) / unit * unit * MinutesPerQuarter);
    }

    /// <summary>Until something is over, in whole days, and in the last two also in double hours: nobody counts on more than there is.</summary>
    public static string GetTimeLeft(int quarters)
    {
        int unit = quarters >= 2 * QuartersPerDay ? QuartersPerDay : quarters >= QuartersPerDoubleHour ? QuartersPerDoubleHour : 1;
        return GetDurationChineseDate(quarters / unit * unit * MinutesPerQuarter);
    }

    string ShortDate(int year, int season, int day)
    {
        if (year == 0)
            return Texts.GetText("Time.Eve");
        return Texts.FormatTextID("Time.ShortDate", year == 1 ? Texts.GetText("FirstYear") : Texts.GetChineseNumber(year),
            season == 0 ? "0" : GetSeasonName(season), Texts.FormatTextID(day <= 10 ? "EarlyDay" : "LaterDay", Texts.GetChineseNumber(day)));
    }

    string GetSeasonName(int season) => Texts.GetText(gameData.SeasonInfos[season - 1].NameID);
}
