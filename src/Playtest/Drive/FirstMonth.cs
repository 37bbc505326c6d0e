namespace Songfeng.Playtest.Drive;

/// <summary>How a school fares in its first month whose player does only what the game tells him, see <see cref="Newcomer"/>.</summary>
static class FirstMonth
{
    const int Length = TimeModel.DaysPerSeason, DaysBetweenTrips = 3, FewDays = 2;

    /// <summary>What it should be like.</summary>
    const string GoodDays = "27 or more", GoodCoins = "50-300, or a workshop";

    public static void Live(int seed) => PlayedYear.Begin(seed, Manner.Newcomer, static player =>
    {
        Console.WriteLine("day  people  coins  days of food  goals");
        var trip = new TownTrip(player, Ask) { DearestDay = Newcomer.DayOfRice, Told = Newcomer.CountTold };
        int start = Time.TotalQuarters, fed = 0, lastTrip = 0;
        for (int day = 1; day <= Length; day++)
        {
            Newcomer.Morning();
            if (day >= lastTrip + DaysBetweenTrips && (Newcomer.IsSentToTown || Newcomer.IsHungry))
            {
                trip.Make(toSpar: null, Newcomer.CountToFeed());
                lastTrip = day;
            }
            Drive.Days.LiveUntil(player, () => Time.TotalQuarters >= start + day * TimeModel.QuartersPerDay, Ask);
            int food = KitchenModel.GetDaysOfFood();
            fed += food > FewDays ? 1 : 0;
            Console.WriteLine($"{day,3}  {People.GetPlayerChrIDList().Count,6}  {Items.Money,5}  {food,12}  {Newcomer.Goal}");
        }
        // It is the last goal of the month, and costs all that he has.
        string workshop = Buildings.GetBuildingCount(BuildingType.Workshop) > 0 ? " and a workshop" : "";
        Console.WriteLine($"days with food for more than {FewDays}: {fed} ({GoodDays}); coins on the last: {Items.Money}{workshop} ({GoodCoins})");
    });

    static void Ask(PanelBase panel)
    {
        if (panel is PanelTrade)
            TownTrip.DealWithPedlar();
    }
}
