using Songfeng.Playtest.Commands;

namespace Songfeng.Playtest.Drive;

/// <summary>
/// Writes down each morning what the player is after, and in the end on how many days nothing of it could be begun. A star stands before the
/// aim of the day, a dot before what can only be waited for.
/// </summary>
sealed class AimDiary
{
    /// <summary>Of each year so many mornings with nothing to begin, and so many on which the aims of the day were all.</summary>
    readonly SortedDictionary<int, (int Empty, int WithoutAim)> years = [];

    public AimDiary() => EventDispatcher.AddListener(Events.Time.UpdateQuarter, () =>
    {
        if (Time.GameDateTime.Hours == TimeModel.Morning && Time.TotalQuarters % TimeModel.QuartersPerHour == 0)
            Write();
    });

    public string Tell() => $"nothing to begin on {string.Join(", ", years.Values.Select(static year => year.Empty))} days of each year, "
        + $"without the aims of the day on {string.Join(", ", years.Values.Select(static year => year.WithoutAim))}";

    void Write()
    {
        var now = Time.GameDateTime;
        var aim = AimModel.Instance.Tell();
        var others = Trace.All.Where(one => one.ID != aim?.ID).ToList();
        int without = others.Exists(CanBegin) ? 0 : 1;
        var (empty, withoutAim) = years.GetValueOrDefault(now.Years);
        bool hasAim = aim is not null && (AimModel.Instance.IsReached || CanBegin(aim));
        years[now.Years] = (empty + (hasAim ? 0 : without), withoutAim + without);
        Console.WriteLine($"{now.Years}.{now.Months}.{now.Days:00}  {Items.Money} coins");
        if (aim is not null)
            Console.WriteLine($"  * {Describe(AimModel.Instance.IsReached ? aim with { Desc = $"{AimModel.Instance.Words} (done)" } : aim)}"
                + (aim.MissingCoins > 0 ? $" ({aim.MissingCoins} coins short)" : ""));
        foreach (var one in others)
            Console.WriteLine($"  {(CanBegin(one) ? ' ' : '.')} {Describe(one)}");
    }

    static string Describe(Trace one) => ReadCommand.Plain($"{one.Name}：{one.Desc}").Replace('\n', ' ')
        + (one.Places is [var (who, map, region, _), ..] ? $" [{who}{Map.GetMapInfo(map)?.GetName()}{Map.GetMapInfo(map)?.GetRegionName(region)}]" : "");

    static bool CanBegin(Trace one) => one is { IsAtHand: true, MissingCoins: <= 0 };
}
