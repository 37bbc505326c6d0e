/*
 * Registers the clock for scripts: reading the current time, letting the day go on, and reckoning
 * with quarters of an hour. The readers take no arguments and ask Time anew at each call, so their
 * answers change as the game time does.
 */
namespace Songfeng.Game.Script.Functions;

static class TimeFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Time);
        table.Int("TimeQuarter NowTimeTotalQuarter()", "The quarters of an hour since the first day began.", static (in _) => Time.TotalQuarters);
        table.Int("Year NowTimeYear()", "The year, counted from 1.", static (in _) => Time.GameDateTime.Years);
        // The season is what GameDateTime keeps as Months; there is no separate count of seasons.
        table.Int("Season NowTimeSeason()", "The season, from 1 for spring to 4.", static (in _) => Time.GameDateTime.Months);
        table.Int("Day NowTimeDay()", "The day of the season, counted from 1.", static (in _) => Time.GameDateTime.Days);
        table.Int("Hour NowTimeHours()", "The hour of the day.", static (in _) => Time.GameDateTime.Hours);
        table.Int("QuarterOfHour NowTimeQuarters()", "The quarter of the hour.", static (in _) => Time.GameDateTime.Quarters);
        table.Action("Null GoOnUntil(new Hour hour)", "The day goes on to this hour at once, for a line that names it. Nothing if it is later already.",
            static (in c) => Time.GoOnUntil(c.Int(0)));
        // Lengths and points of time are both plain counts of quarters, so adding needs no
        // conversion: 6 and 4 give 10.
        table.Int("TimeQuarter TimeSumQuarter(TimeQuarter a, TimeQuarter b)", "Both times together.", static (in c) => c.Int(0) + c.Int(1));
        table.Int("TimeQuarter RandomQuarter(TimeQuarter low, TimeQuarter high)", "Any time from the first up to the second, without it.",
            static (in c) => GameRandom.Range(c.Int(0), c.Int(1)));
    }
}
