using Songfeng.Playtest.Bench;

namespace Songfeng.Playtest.Drive;

/// <summary>A school's years, lived without a screen as most people would play them.</summary>
static class PlayedYear
{
    public const int Days = TimeModel.DaysPerYear;
    const int DaysBetweenTrips = 5;
    const float FrameSeconds = .5f;

    /// <summary>Founds a school in the game at its title, lives on until so many years are over, and tells what they were like.</summary>
    /// <param name="asked">Hears of everything that waits for an answer.</param>
    /// <param name="keep">Here lies a user folder for each season afterwards, with the game as it stands at its end: "8.2".</param>
    public static YearMeasures Live(int seed, int years = 1, Manner? manner = null, Action<PanelBase>? asked = null, string? keep = null)
    {
        YearMeasures measures = null!;
        Begin(seed, manner ?? Manner.All[0], player => measures = Live(player, years * Days, asked, keep));
        return measures;
    }

    /// <summary>
    /// Takes up the saved game that the game at its title knows, or else founds a school, which nobody sees, and lets somebody play it.
    /// </summary>
    public static void Begin(int seed, Manner manner, Action<Player> play)
    {
        var slice = TimeSlice.Length;
        TimeSlice.Length = TimeSpan.MaxValue;
        Pictures.Unseen = true;
        GlobalUserSettingManager.Setting.AutoSave = false;
        var player = new Player(static () => Scene.Frame(FrameSeconds), static (_, _) => { }, "") { Manner = manner };
        GameRandom.Seed(seed);
        if (Archives.FindLatest() is var (archive, slot, isAuto))
        {
            Given.Load(player, archive, slot, isAuto);
            GameRandom.Seed(seed); // the game brings its own chance
        }
        else
            Given.Found(player);
        Guides.TellNothing();
        play(player);
        TimeSlice.Length = slice;
        Pictures.Unseen = false;
        GlobalUserSettingManager.Setting.AutoSave = true;
    }

    /// <summary>So many days of a school that there is.</summary>
    public static YearMeasures Live(Player player, int days, Action<PanelBase>? asked = null, string? keep = null)
    {
        var measures = new YearMeasures();
        int start = Time.TotalQuarters;
        var trip = new TownTrip(player, Ask);
        for (int day = 1; day <= days; day++)
        {
            UsualPlayer.Morning(player.Manner);
            if (player.Manner.Travels && day % DaysBetweenTrips == 0)
                trip.Make(toSpar: day / DaysBetweenTrips % 2 == 0 ? TownTrip.FindRival() : null);
            int begun = start + (day - 1) * TimeModel.QuartersPerDay;
            if (player.Manner.Loves)
            {
                Drive.Days.LiveUntil(player, () => Time.TotalQuarters >= begun + Suitor.Supper, Ask);
                Suitor.Evening();
            }
            Drive.Days.LiveUntil(player, () => Time.TotalQuarters >= begun + TimeModel.QuartersPerDay, Ask);
            measures.EndOfDay();
            if (keep is not null && day % TimeModel.DaysPerSeason == 0)
                Keep(keep);
        }
        return measures;

        void Ask(PanelBase panel)
        {
            measures.Ask(panel);
            asked?.Invoke(panel);
            if (panel is PanelTrade)
                TownTrip.DealWithPedlar();
        }
    }

    /// <summary>A day of the diaries ends on the next morning.</summary>
    public static GameDateTime Yesterday => GameDateTime.AtQuarter(Time.TotalQuarters - TimeModel.QuartersPerDay);

    static void Keep(string folder)
    {
        var yesterday = Yesterday;
        Archives.SaveNow();
        TimeSlice.Length = TimeSpan.MaxValue;
        StartedGame.Copy(UserFolder.Path, Path.Combine(folder, $"{yesterday.Years}.{yesterday.Months}", "Songfeng"));
    }
}
