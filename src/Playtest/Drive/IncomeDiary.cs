using System.Diagnostics;

namespace Songfeng.Playtest.Drive;

/// <summary>
/// Where the coins of each year come from and go to: who paid them, what was sold to whom, and what they were spent on. And what the name comes from.
/// </summary>
sealed class IncomeDiary
{
    const int Told = 12;

    /// <summary>What lies behind the purse itself, and so is none of those who filled it.</summary>
    static readonly Type[] purse = [typeof(ItemModel), typeof(EventDispatcher)];

    static readonly Dictionary<string, long> paid = [], sold = [], spent = [], bought = [], famed = [];

    readonly List<string> years = [];

    public List<int> Earned { get; } = [];

    /// <summary>So many coins more or less are in the purse. Whoever put them there, or took them, has called it.</summary>
    public static void Count(int coins) => Add(coins > 0 ? paid : spent, FindCaller(), Math.Abs(coins));

    /// <summary>The school is known so much more or less.</summary>
    public static void CountRenown(int change) => Add(famed, FindCaller(), change);

    /// <summary>What somebody is about to pay for.</summary>
    public static void Sell(Deal deal)
    {
        foreach (var (item, amount) in deal.Given.Things)
        {
            Add(sold, item.InfoID, (long)amount * deal.Given.GetPrice(item));
            Add(paid, deal.Keeper!.InfoID, (long)amount * deal.Given.GetPrice(item));
        }
    }

    /// <summary>What he is about to pay for.</summary>
    public static void Buy(Deal deal)
    {
        foreach (var (item, amount) in deal.Taken.Things)
            Add(bought, item.InfoID, (long)amount * deal.Taken.GetPrice(item));
    }

    public void EndOfYear()
    {
        Earned.Add(Items.EarnedInYear);
        years.Add($"coins of year {PlayedYear.Yesterday.Years} from {Tell(paid)}; for {Tell(sold)}; spent on {Tell(spent)}; for {Tell(bought)}"
            + $"; renown from {Tell(famed)}");
        paid.Clear();
        sold.Clear();
        spent.Clear();
        bought.Clear();
        famed.Clear();
    }

    public IEnumerable<string> Tell() => years;

    static string FindCaller() =>
        new StackTrace(fNeedFileInfo: false).GetFrames().Select(static frame => frame.GetMethod())
            .Where(static method => method?.Name != nameof(SchoolModel.ChangePrestige)).Select(static method => GetOutermost(method?.DeclaringType))
            .FirstOrDefault(static type => type?.Assembly == typeof(ItemModel).Assembly && !purse.Contains(type))?.Name ?? "?";

    static Type? GetOutermost(Type? type)
    {
        while (type?.DeclaringType is { } around)
            type = around;
        return type;
    }

    static void Add(Dictionary<string, long> coins, string from, long amount) => coins[from] = coins.GetValueOrDefault(from) + amount;

    static string Tell(Dictionary<string, long> coins) =>
        string.Join(", ", coins.OrderByDescending(static one => one.Value).Take(Told).Select(static one => $"{one.Key} {one.Value}"));
}
