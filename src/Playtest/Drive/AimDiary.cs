using Songfeng.Playtest.Commands;

namespace Songfeng.Playtest.Drive;

/// <summary>
/// Writes down each morning what the player is after, and in the end on how many days nothing of it could be begun. A star stands before the
/// aim of the day, a dot before what can only be waited for.
/// </summary>
sealed class AimDiary
{
    int days, empty, withoutAim;

    public AimDiary() => EventDispatcher.AddListener(Events.Time.UpdateQuarter, () =>
    {
        if (Time.GameDateTime.Hours == TimeModel.Morning && Time.TotalQuarters % TimeModel.QuartersPerHour == 0)
            Write();
    });

    public string Tell() => $"nothing to begin on {empty} of {days} days, without the aims of the day on {withoutAim}";

    void Write()
    {
        var now = Time.GameDateTime;
        var aim = AimModel.Instance.Tell();
        var others = Trace.All.Where(one => one.ID != aim?.ID).ToList();
        days++;
        withoutAim += others.Exists(CanBegin) ? 0 : 1;
        empty += aim is not null || others.Exists(CanBegin) ? 0 : 1;
        Console.WriteLine($"{now.Years}.{now.Months}.{now.Days:00}  {Items.Money} coins");
        if (aim is not null)
            Console.WriteLine($"  * {Describe(AimModel.Instance.IsReached ? aim with { Desc = $"{AimModel.Instance.Words} (done)" } : aim)}"
                + (aim.MissingCoins > 0 ? $" ({aim.MissingCoins} coins short)" : ""));
        foreach (var one in others)
            Console.WriteLine($"  {(CanBegin(one) ? ' ' : '.')} {Describe(one)}");
    }

    static string Describe(Trace one) => ReadCommand.Plain($"{one.Name}：{one.Desc}").Replace('\n', ' ')
        + (one.Places is [var (who, map, region), ..] ? $" [{who}{Map.GetMapInfo(map)?.GetName()}{Map.GetMapInfo(map)?.GetRegionName(region)}]" : "");

    static bool CanBegin(Trace one) => one is { IsAtHand: true, MissingCoins: <= 0 };
}
