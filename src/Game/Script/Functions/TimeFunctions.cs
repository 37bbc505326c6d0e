namespace Songfeng.Game.Script.Functions;

static class TimeFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Time);
        table.Int("TimeQuarter NowTimeTotalQuarter()", static (in _) => Time.TotalQuarters);
        table.Int("Value NowTimeYear()", static (in _) => Time.GameDateTime.Years);
        table.Int("Value NowTimeSeason()", static (in _) => Time.GameDateTime.Months);
        table.Int("Value NowTimeDay()", static (in _) => Time.GameDateTime.Days);
        table.Int("Value NowTimeHours()", static (in _) => Time.GameDateTime.Hours);
        table.Int("Value NowTimeQuarters()", static (in _) => Time.GameDateTime.Quarters);
        table.Int("TimeQuarter TimeSumQuarter(TimeQuarter a, TimeQuarter b)", static (in c) => c.Int(0) + c.Int(1));
        table.Int("TimeQuarter RandomQuarter(TimeQuarter low, TimeQuarter high)", static (in c) => GameRandom.Range(c.Int(0), c.Int(1)));
    }
}
