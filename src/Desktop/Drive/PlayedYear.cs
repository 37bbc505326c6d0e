namespace Songfeng.Desktop.Drive;

/// <summary>A school's years, lived without a screen as most people would play them.</summary>
static class PlayedYear
{
    public const int Days = TimeModel.DaysPerYear;
    const int DaysBetweenTrips = 5;
    const float FrameSeconds = .5f;

    /// <summary>Founds a school in the game at its title, lives on until so many years are over, and tells what they were like.</summary>
    /// <param name="asked">Hears of everything that waits for an answer.</param>
    public static YearMeasures Live(int seed, int years = 1, Manner? manner = null, Action<PanelBase>? asked = null)
    {
        YearMeasures measures = null!;
        Begin(seed, manner ?? Manner.All[0], player => measures = Live(player, years * Days, asked));
        return measures;
    }

    /// <summary>Founds a school in the game at its title, which nobody sees, and lets somebody play it.</summary>
    public static void Begin(int seed, Manner manner, Action<Player> play)
    {
        var slice = TimeSlice.Length;
        TimeSlice.Length = TimeSpan.MaxValue;
        Pictures.Unseen = true;
        GlobalUserSettingManager.Setting.AutoSave = false;
        var player = new Player(static () => Scene.Frame(FrameSeconds), static (_, _) => { }, "") { Manner = manner };
        GameRandom.Seed(seed);
        Given.Found(player);
        Hints.TellNothing();
        play(player);
        TimeSlice.Length = slice;
        Pictures.Unseen = false;
        GlobalUserSettingManager.Setting.AutoSave = true;
    }

    /// <summary>So many days of a school that there is.</summary>
    public static YearMeasures Live(Player player, int days, Action<PanelBase>? asked = null)
    {
        var measures = new YearMeasures();
        int start = Time.TotalQuarters;
        var trip = new TownTrip(player, Ask);
        for (int day = 1; day <= days; day++)
        {
            UsualPlayer.Morning(player.Manner);
            if (player.Manner.Travels && day % DaysBetweenTrips == 0)
                trip.Make(toSpar: day / DaysBetweenTrips % 2 == 0 ? TownTrip.FindRival() : null);
            Drive.Days.LiveUntil(player, () => Time.TotalQuarters >= start + day * TimeModel.QuartersPerDay, Ask);
            measures.EndOfDay();
        }
        return measures;

        void Ask(PanelBase panel)
        {
            measures.Ask(panel);
            asked?.Invoke(panel);
            if (panel is PanelTrade)
                TownTrip.SellToPedlar();
        }
    }
}
