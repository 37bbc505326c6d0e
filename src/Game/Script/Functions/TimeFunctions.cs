namespace Songfeng.Game.Script.Functions;

static class TimeFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Time);
        table.Int("TimeQuarter NowTimeTotalQuarter()", static (in _) => TimeModel.Instance.TotalQuarters);
        table.Int("Value NowTimeYear()", static (in _) => TimeModel.Instance.GameDateTime.Years);
        table.Int("Value NowTimeSeason()", static (in _) => TimeModel.Instance.GameDateTime.Months);
        table.Int("Value NowTimeDay()", static (in _) => TimeModel.Instance.GameDateTime.Days);
        table.Int("Value NowTimeHours()", static (in _) => TimeModel.Instance.GameDateTime.Hours);
        table.Int("Value NowTimeQuarters()", static (in _) => TimeModel.Instance.GameDateTime.Quarters);
        table.Int("TimeQuarter TimeSumQuarter(TimeQuarter a, TimeQuarter b)", static (in c) => c.Int(0) + c.Int(1));
        table.Int("TimeQuarter RandomQuarter(TimeQuarter low, TimeQuarter high)", static (in c) => GameRandom.Range(c.Int(0), c.Int(1)));
    }
}
