namespace Songfeng.Game.Framework;

/// <summary>
/// The clock: date, season and weather, and the speed at which they pass. It moves the whole game: each minute raises
/// "GameUpdate", each new quarter of an hour the events of time, always in the same order. The world lives in whole
/// minutes, so that it goes the same way at any frame rate.
/// </summary>
public sealed partial class TimeModel : ModelBase<TimeModel>
{
    /// <summary>In seconds of the clock.</summary>
    const int SecondsPerDay = 24 * 60 * 60, MorningOfFirstDay = 6 * 60 * 60;

    /// <summary>The last hour of a winter, on the same clock.</summary>
    const int LastNight = DaysPerYear * SecondsPerDay - 60 * 60;

    /// <summary>The weather is told at other hours in each of so many years.</summary>
    const int YearsOfOtherWords = 3;

    /// <summary>What has been told of the day when it began; null if nothing has.</summary>
    string? ofDay;

    readonly Holds stops = new();
    IDisposable? stopped;
    TimeGameData gameData = new();
    TimeUserData? userData;
    int totalDays;
    Season currentSeason;
    float sinceSave;

    /// <summary>Seconds of the game that don't make up a minute yet.</summary>
    double begun;

    /// <summary>The minute to which a story has let the time go on.</summary>
    int awaited;

    /// <summary>What comes when the time is gone that has passed at once.</summary>
    Action? passed;

    /// <summary>Seconds of the game since its first day began.</summary>
    public double NowGame => userData?.GameNow ?? 0;

    public int TotalQuarters => userData?.TotalQuarters ?? 0;

    public int TotalMinutes => userData?.TotalMinutes ?? 0;

    /// <summary>How many days have gone by; less than 0 on the last night.</summary>
    public int Today => TotalMinutes / MinutesPerDay - (IsEve ? DaysPerYear : 0);

    /// <summary>The clock stands in the winter before the first spring.</summary>
    bool IsEve => userData is { GameDateTime.Years: 0 };

    public GameDateTime GameDateTime => userData?.GameDateTime ?? default;

    public Season Season => userData?.Season ?? Season.Spring;

    public Weather Weather => userData?.Weather ?? Weather.Sunny;

    /// <summary>Seconds that the last running frame lasted.</summary>
    public float DeltaTime { get; private set; }

    /// <summary>The player's speed: 0 pause, 1 normal, 5 fast.</summary>
    public int PlayerTimeScale { get; set; } = 1;

    /// <summary>So many minutes of the game pass in one second at the usual speed.</summary>
    public double MinutesInSecond => gameData.TimeScale / 60.0;

    /// <summary>How many hold the time. It runs only while nobody does.</summary>
    public int TimeStop => stops.Count;

    public bool Running => !stops.Any && PlayerTimeScale > 0;

    /// <summary>Holds the time until the token is given back. The end of the game drops all tokens.</summary>
    public IDisposable HoldTime() => stops.Take();

    /// <summary>Ends <see cref="StopTime"/>. The time runs if nobody else holds it.</summary>
    public void StartTime()
    {
        stopped?.Dispose();
        stopped = null;
    }

    /// <summary>Time goes on at the usual speed, so that one can look around, or act before it is too late. False if it isn't faster now.</summary>
    public bool SlowDown()
    {
        if (PlayerTimeScale <= 1)
            return false;
        EventDispatcher.Broadcast(Events.Main.SetTime, 1);
        return true;
    }

    /// <summary>Stands still until <see cref="StartTime"/>.</summary>
    public void StopTime() => stopped ??= HoldTime();

    /// <summary>So much time is gone at once, for everybody, also if the player has stopped the clock.</summary>
    public void Pass(int minutes) => userData!.Ahead += minutes;

    /// <summary>So much that it strikes this hour next.</summary>
    /// <param name="then">What is told at that hour. A game that is left before then never hears of it.</param>
    public void PassUntil(int hour, Action? then = null)
    {
        Pass((hour * 60 - TotalMinutes % MinutesPerDay + MinutesPerDay) % MinutesPerDay);
        passed += then;
    }

    /// <summary>
    /// A story goes on at this hour of the day. The clock is there in the next frame, though it stands for the story; if it is later
    /// already, nothing changes. Hours beyond 24 belong to the night, which isn't over before noon.
    /// </summary>
    public void GoOnUntil(int hour) => awaited = ((hour > 24 && GameDateTime.Hours < 12 ? Today - 1 : Today) * 24 + hour) * 60;

    /// <summary>What is no weather changes nothing.</summary>
    public void SetWeather(Weather weather)
    {
        if (!Enum.IsDefined(weather))
            return;
        // The first morning of a season tells of the season, any other only of rain.
        if (weather != Weather.Rainy && GameDateTime.Days > 1)
            ofDay = null;
        userData!.Weather = weather;
        EventDispatcher.Broadcast(Events.Main.UpdateWeather);
    }

    public override void InitModel() => StopTime();

    public override void LoadGameData() => Tables.LoadGame<TimeGameData>(FileStem, table =>
    {
        table.Check();
        gameData = table;
    });

    public override void LoadUserData(SaveFiles saved)
    {
        Begin(saved.Read<TimeUserData>(FileStem) ?? new() { GameNow = MorningOfFirstDay });
        GameRandom.State = userData!.Chance ?? GameRandom.State;
    }

    /// <summary>It snows, and no clock runs: the first day is yet to come.</summary>
    public void BeginLastNight()
    {
        var night = new TimeUserData { GameNow = LastNight, Weather = Weather.Snow };
        Begin(night);
        night.GameDateTime = night.GameDateTime with { Years = 0 };
    }

    public void BeginFirstDay() => Begin(new() { GameNow = MorningOfFirstDay });

    void Begin(TimeUserData now)
    {
        userData = now;
        Settle(userData);
        totalDays = (int)(userData.GameNow / SecondsPerDay);
        currentSeason = userData.Season;
        PlayerTimeScale = now.IsStopped ? 0 : 1;
        sinceSave = 0;
        begun = awaited = 0;
        passed = null;
        ofDay = null;
        StopTime();
    }

    /// <summary>Everything else follows from the clock.</summary>
    void Settle(TimeUserData now)
    {
        now.GameNow = Math.Clamp(now.GameNow, 0, int.MaxValue);
        now.TotalMinutes = (int)(now.GameNow / 60);
        now.GameDateTime = GameDateTime.At(now.GameNow);
        now.TotalQuarters = now.TotalMinutes / MinutesPerQuarter;
        now.Season = (Season)(now.GameDateTime.Months - 1);
        if ((uint)now.Weather >= gameData.WeatherInfos.Count)
            now.Weather = Weather.Sunny;
    }

    public override void UnloadUserData()
    {
        stops.Reset();
        stopped = null;
        StopTime();
        userData = null;
    }

    public override void SaveGame(SaveFiles save)
    {
        if (userData is not null)
            (userData.IsStopped, userData.Chance) = (PlayerTimeScale == 0, GameRandom.State);
        save.Write(FileStem, userData);
    }

    protected override void OnUpdate()
    {
        if (userData is not { } now)
            return;
        while (now.TotalMinutes < awaited && userData == now)
            LiveMinute(now);
        // Who reads or thinks has played as long.
        sinceSave += Clock.UnscaledDelta;
        // Whoever presses a button means what he saw there, not what the next minute would put in its place.
        if (stops.Any || Host.Current.IsPutAway || EventSystem.IsClicking)
            return;
        if (Running)
        {
            DeltaTime = Clock.Delta;
            // The time that a way takes is gone before one sees the party walk.
            if (!Map.IsMoving)
                begun += (double)DeltaTime * gameData.TimeScale * PlayerTimeScale;
        }
        while (now.Ahead > 0 ? !stops.Any : begun >= 60 && Running)
        {
            if (now.Ahead > 0)
                now.Ahead--;
            else
                begun -= 60;
            LiveMinute(now);
        }
        if (now.Ahead <= 0 && passed is { } then)
        {
            passed = null;
            then();
        }
        if (Running)
            CountTowardsSave();
    }

    void LiveMinute(TimeUserData now)
    {
        now.GameNow += 60;
        now.TotalMinutes = (int)(now.GameNow / 60);
        EventDispatcher.BroadcastToEach(Events.GameUpdate);
        if (now.TotalMinutes / MinutesPerQuarter != now.TotalQuarters)
        {
            BeginQuarter(now);
            EventDispatcher.BroadcastToEach(Events.Time.LateUpdateQuarter);
        }
        EventDispatcher.BroadcastToEach(Events.Time.LateGameUpdate);
    }

    void BeginQuarter(TimeUserData now)
    {
        now.TotalQuarters = now.TotalMinutes / MinutesPerQuarter;
        var date = now.GameDateTime = GameDateTime.At(now.GameNow);
        bool newDay = false, newSeason = false;
        int days = (int)(now.GameNow / SecondsPerDay);
        if (days > totalDays)
        {
            totalDays = days;
            newDay = true;
            now.Season = (Season)(date.Months - 1);
            newSeason = now.Season != currentSeason;
            currentSeason = now.Season;
            Guard.Call(() => BeginDay(now, newSeason));
        }
        if (date is { Hours: Dawn, Quarters: 0 })
            Guard.Call(TellMorning);
        Guard.Call(TellHour, now);

        EventDispatcher.BroadcastToEach(Events.Main.UpdateTime);
        if (date.Hours % 8 == 4)
            EventDispatcher.BroadcastToEach(Events.Time.OnDoubleHourChanged);
        if (newDay)
            EventDispatcher.BroadcastToEach(Events.Time.OnDayChanged);
        if (newSeason)
            EventDispatcher.BroadcastToEach(Events.Time.OnSeasonChanged);
        Guard.Call(Triggers.FireTimeEvents);
        EventDispatcher.BroadcastToEach(Events.Time.UpdateQuarter);
        if (now.TotalQuarters >= QuartersPerDay / 2)
            Guides.GuideLater(GuideType.Save);
    }

    /// <summary>What it is like, and what is told of it.</summary>
    void BeginDay(TimeUserData now, bool newSeason)
    {
        var season = gameData.SeasonInfos[(int)now.Season];
        ofDay = null;
        if (newSeason)
        {
            now.ToldWeather.Clear();
            Records.AddRecord(RecordType.Weather, ofDay = Texts.FormatNextLine(season.DescID));
        }
        var drawn = season.ContainWeathers.Count > 0 ? season.ContainWeathers[GameRandom.Range(0, season.ContainWeathers.Count)] : Weather.Sunny;
        var before = now.Weather;
        // What fell on the last day of winter still lies there on New Year's morning.
        now.Weather = now.Weather == Weather.Snow && drawn == Weather.Rainy ? Weather.Sunny : drawn;
        if (now.Weather != before && !newSeason)
            Records.ForgetWeather();
        if (now.Weather == Weather.Rainy && season.RainID != "")
        {
            string rain = Texts.FormatNextLine(season.RainID);
            TellWeather(rain);
            ofDay ??= rain;
        }
    }

    /// <summary>Nobody reads of stars by day. What midnight has brought is read when people get up.</summary>
    void TellMorning()
    {
        if (!IsSkySeen)
            return;
        Records.ForgetWeather();
        if (ofDay is not null && !IsAboveWeather)
            Records.AddRecord(RecordType.Weather, ofDay);
    }

    /// <summary>Every three hours the weather has something to say, and each year others of them.</summary>
    void TellHour(TimeUserData now)
    {
        var date = now.GameDateTime;
        if (date.Quarters is not (0 or QuartersPerHour) || date.Hours % 3 != 0 || date.Hours / 3 % YearsOfOtherWords != date.Years % YearsOfOtherWords
            || date is { Days: 1, Hours: < 12 } || !gameData.WeatherInfos[(int)now.Weather].DescIDs.TryGetValue(now.Season, out var lines))
            return;
        // The first eight belong to the beginning of the season, the last to its end: persimmons ripen late, and the moon is full between.
        int part = (date.Days - 1) * (lines.Count / 8) / DaysPerSeason;
        TellWeather(Texts.GetLine(lines[part * 8 + date.Hours / 3], date.Years / YearsOfOtherWords));
    }

    /// <summary>Not below the land, nor in prison.</summary>
    static bool IsSkySeen => Map.DungeonDoor is null && !Crimes.IsInPrison;

    /// <summary>Where the party is nobody knows how hot it is below.</summary>
    static bool IsAboveWeather => Map.GetCurRegionInfo()?.IsWhiteAllYear == true;

    /// <summary>Now and then, at other hours than last year and the year before, and nothing twice in a season.</summary>
    void TellWeather(string line)
    {
        if (IsAboveWeather)
            line = Texts.FormatNextLine("Weather.OnThePeaks");
        if (IsSkySeen && userData!.ToldWeather.Add(line))
            Records.AddRecord(RecordType.Weather, line);
    }

    /// <summary>The game saves itself as soon as time runs, if the player wants that at all.</summary>
    public void SaveSoon() => sinceSave = float.PositiveInfinity;

    void CountTowardsSave()
    {
        var setting = GlobalUserSettingManager.Setting;
        if (!setting.AutoSave || sinceSave < setting.SaveInterval * 60)
            return;
        sinceSave = 0;
        Archives.SaveAutoData();
    }
}
