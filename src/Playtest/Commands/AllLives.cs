/*
 * Gathers from two sides: a listener counts memories as they are recorded, and LookAround samples
 * running errands and whereabouts, so it sees only what holds when it is called. PrintDay reads
 * the present state alone. PrintDeeds empties its counts after printing, while visited places pile
 * up until PrintPlaces compares them with the shops.
 */
namespace Songfeng.Playtest.Commands;

/// <summary>
/// How everybody on the land fares who lives by a will of his own: day by day the poorest, the middle and the richest of all; and year by year
/// what they have done to each other and learnt.
/// </summary>
sealed class AllLives
{
    static readonly (string What, string Memory)[] counted =
    [
        ("quarrels", Memories.Quarrelled), ("thieves caught", Memories.CaughtThief), ("robberies", Memories.WasRobbed), ("punishments", Memories.WasPunished),
        ("revenges", Memories.LostRevenge), ("pages read", Memories.Read), ("books learnt", Memories.LearnedFromBook),
        ("tonics bought", "Lives.Tonic"), ("tonics found", "Lives.TookTonic"),
    ];

    readonly Dictionary<string, int> memories = [];
    readonly HashSet<int> grudges = [];
    readonly HashSet<(string Map, string Region)> visited = [];

    /// <summary>
    /// Queried afresh at each use, so whoever has joined the player's school meanwhile drops out.
    /// </summary>
    static IEnumerable<Mind> Lives => Entities.GetAllEntityDataMap().Keys.Select(Minds.GetMind).OfType<Mind>()
        .Where(static life => life.AIType == EntityAIType.Entity && !OwnSchool.IsEnrollChr(life.AIChr.ID));

    /// <summary>
    /// Counts by the memory's text without asking whose it is.
    /// </summary>
    public AllLives() => EventDispatcher.AddListener(Events.Character.AddContactRecord,
        (_, memory) => memories[memory.Text] = memories.GetValueOrDefault(memory.Text) + 1);

    public void LookAround()
    {
        // The set holds IDs, so an errand still running at the next look counts once; one that
        // starts and ends between two looks is missed.
        grudges.UnionWith(Errands.Running.Where(static errand => errand.InfoID == Habits.GameData.KillErrandID).Select(static errand => errand.ID));
        foreach (var life in Lives)
            visited.Add((life.AIEntity.LocationID, life.AIEntity.RegionID));
    }

    public void PrintDay(int day)
    {
        Mind[] all = [.. Lives];
        Console.WriteLine($"{day,3}  {all.Length,4} people  coins {Spread(static life => life.AIEntity.GetMoney()),-22}  fed "
            + $"{Spread(Percent(CharacterPropertyType.Hunger)),-14}  rested {Spread(Percent(CharacterPropertyType.Stamina)),-14}"
            + $"  places {all.Select(static life => life.AIEntity.LocationID).Distinct().Count(),3}  starving "
            + $"{all.Count(static life => life.AIChr.GetCurrentValue(CharacterPropertyType.Hunger) == 0)}");

        string Spread(Func<Mind, int> of)
        {
            int[] sorted = [.. all.Select(of).Order()];
            // Needs at least one life. Of four people the middle is the third, sorted[2].
            return $"{sorted[0]} / {sorted[sorted.Length / 2]} / {sorted[^1]}";
        }

        // Rounded down: 30 of 80 gives 37. A printed 0 can thus hide a small rest, while
        // "starving" counts exact zeros.
        static Func<Mind, int> Percent(CharacterPropertyType what) => life => 100 * life.AIChr.GetCurrentValue(what) / life.AIChr.GetMaxValue(what);
    }

    /// <summary>Since the last time. Both sides remember a quarrel.</summary>
    public void PrintDeeds()
    {
        // Eight records of a quarrel print as 4; a memory that nobody recorded prints 0.
        foreach (var (what, memory) in counted)
            Console.Write($"{what} {memories.GetValueOrDefault(memory) / (memory == Memories.Quarrelled ? 2 : 1)}, ");
        // The worst that each one feels for anybody; who knows nobody counts as 0.
        int[] hatred = [.. Lives.Select(static life => life.Social.RelationMap.Values.Select(static known => known.Hatred).DefaultIfEmpty().Max())];
        Console.WriteLine($"old grudges heard of {grudges.Count}; {hatred.Count(static worst => worst >= 15)} of {hatred.Length} can't stand somebody, "
            + $"{hatred.Count(static worst => worst >= Entities.GameData.RevengeHatred)} want revenge, the worst hatred is {hatred.Max()}");
        memories.Clear();
        grudges.Clear();
    }

    public void PrintPlaces()
    {
        // Pairs of map and region, as in visited: both must match.
        var shops = Map.GetAllMapInfos().Values.SelectMany(static map =>
            map.RegionDataDict.Values.Where(static region => region.RegionShopType != ShopType.None).Select(region => (map.ID, region.ID))).ToList();
        Console.WriteLine($"{shops.Count(visited.Contains)} of {shops.Count} regions with a shop had somebody in them, "
            + $"all but: {string.Join(", ", shops.Where(shop => !visited.Contains(shop)).Select(static shop => $"{shop.Item1}/{shop.Item2}"))}");
    }
}
