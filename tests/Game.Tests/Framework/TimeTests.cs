namespace Songfeng.Game.Tests.Framework;

public class TimeTests
{
    [Theory]
    [InlineData(0, 1, 1, 1, 0, 4)]
    [InlineData(21600, 1, 1, 1, 6, 4)]
    [InlineData(82800, 1, 1, 1, 23, 0)]
    [InlineData(86400 - 1, 1, 1, 1, 23, 3)]
    [InlineData(30 * 86400, 1, 2, 1, 0, 4)]
    [InlineData(120 * 86400, 2, 1, 1, 0, 4)]
    public void AMomentHasItsDate(double seconds, int year, int season, int day, int hour, int quarter)
    {
        using var game = new TestGame();
        var date = new GameDateTime(year, season, day, hour, quarter);
        Assert.Equal(date, GameDateTime.At(seconds));
        Assert.Equal((int)(seconds / 900), Time.CalcTotalQuarters(date));
    }

    [Fact]
    public void OpenPlacesOfAPackedDateMeanNow()
    {
        using var game = new TestGame();
        game.Begin();
        Assert.Equal(92, Time.CalcTotalQuarters(0));
        Assert.Equal(11520 + 92, Time.CalcTotalQuarters(2_101_230));
        Assert.Equal(24, Time.CalcTotalQuarters(244));
        TestGame.SetTime(2 * 120 * 86400);
        Assert.Equal(2 * 11520 + 92, Time.CalcTotalQuarters(1_230));
        Assert.Equal("二年 春季 初一", Time.GetShortChineseDate(11520));
        Assert.Equal("二年 夏季 十五日", Time.ConvertToShortChineseDate(2215));
        Assert.Equal("", Time.GetShortChineseDate(0));
    }

    /// <summary>Nobody's rice is eaten while he doesn't look.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TimeStandsWhileTheWindowIsPutAway(bool isPutAway)
    {
        using var game = new TestGame();
        game.Begin();
        Host.Current = new Taskbar { HasWindow = isPutAway };
        int before = Time.TotalMinutes;
        for (int frame = 0; frame < 100; frame++)
            Scene.Frame(.1f);
        Host.Current = new();
        Assert.Equal(isPutAway, Time.TotalMinutes == before);
    }

    /// <summary>Whoever clicks a notice means the one that he sees. A window may never hear that he let go.</summary>
    [Fact]
    public void TimeWaitsForAClickButNotForEver()
    {
        using var game = new TestGame();
        game.Begin();
        var button = new RectNode("button", Stage.Root).PlaceAt(0, 0, 100, 100);
        button.Add<Image>();
        button.Add<Button>();
        Scene.Frame(.1f);
        int before = Time.TotalMinutes;
        Input.Push(new(InputKind.PointerDown) { Point = new(50) });
        for (int frame = 0; frame < 4; frame++)
            Scene.Frame(.1f);
        Assert.Equal(before, Time.TotalMinutes);
        for (int frame = 0; frame < 10; frame++)
            Scene.Frame(.1f);
        Assert.NotEqual(before, Time.TotalMinutes);
    }

    sealed class Taskbar : Host
    {
        public bool HasWindow;

        public override bool IsPutAway => HasWindow;
    }

    [Fact]
    public void ANewDayTellsItselfInOrder()
    {
        using var game = new TestGame();
        game.Begin();
        var heard = new List<string>();
        EventKey[] keys =
        [
            Events.Time.UpdateQuarter, Events.Time.OnSeasonChanged, Events.Time.OnDayChanged, Events.Main.UpdateTime,
            Events.Time.LateGameUpdate, Events.Time.LateUpdateQuarter, Events.GameUpdate,
        ];
        TestGame.Live(days: 29);
        TestGame.Repeat(() => Scene.Frame(.05f), until: () => Time.TotalMinutes % 1440 == 1439, most: 10_000);
        foreach (var key in keys)
            EventDispatcher.AddListener(key, () => heard.Add(key.Name));
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, msg) => heard.Add(msg));
        GameRandom.Override = () => 1;
        Scene.Frame(.05f);
        GameRandom.Override = null;
        Assert.Equal(
            ["GameUpdate", "夏季", "带伞", "Main.UpdateTime", "Time.OnDayChanged", "Time.OnSeasonChanged", "Time.UpdateQuarter",
                "Time.LateUpdateQuarter", "Time.LateGameUpdate"],
            heard);
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == TimeModel.Morning);
        Assert.Equal("夏季", heard.FindLast(static told => told is "夏季" or "带伞"));
    }

    /// <summary>Stories clear the sky for a feast, and whoever loads another game has another morning before him.</summary>
    [Theory]
    [InlineData(Weather.Rainy, true)]
    [InlineData(Weather.Sunny, false)]
    [InlineData(null, false)]
    public void RainThatHasGoneByDawnIsNotSpokenOf(Weather? later, bool isTold)
    {
        const int secondNightOfSummer = (31 * 24 + 23) * 3600;
        using var game = new TestGame();
        game.Begin();
        TestGame.SetTime(secondNightOfSummer);
        Time.StartTime();
        GameRandom.Override = () => 1;
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 0);
        GameRandom.Override = null;
        Assert.Equal(Weather.Rainy, Time.Weather);
        if (later is { } weather)
            Time.SetWeather(weather);
        else
            TestGame.SetTime(secondNightOfSummer + 2 * 3600);
        Time.StartTime();
        var heard = new List<string>();
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, msg) => heard.Add(msg));
        TestGame.LiveUntil(static () => Time.GameDateTime.Hours == TimeModel.Morning, days: 1);
        Assert.Equal(isTold, heard.Contains("带伞"));
    }

    /// <summary>Nor does anybody read of it when it has gone.</summary>
    [Fact]
    public void SnowIsNotFollowedByRain()
    {
        using var game = new TestGame();
        game.Begin();
        TestGame.Repeat(() => Scene.Frame(.05f), until: () => Time.TotalMinutes % 1440 == 1439, most: 10_000);
        Time.SetWeather(Weather.Snow);
        Records.AddRecord(RecordType.Weather, "雪还在下。");
        GameRandom.Override = () => 1;
        TestGame.RunUntil(() => Time.TotalMinutes % 1440 != 1439, .05f);
        GameRandom.Override = null;
        Assert.Equal(Weather.Sunny, Time.Weather);
        Assert.DoesNotContain(Records.Lines, static line => line.Text.Contains("雪还在下"));
    }

    [Fact]
    public void NothingIsSaidTwiceOfTheWeatherInASeasonNorAllOfItInAYear()
    {
        const string Row = """{ "NameID": "3", "DescID": "3", "ContainWeathers": ["Sunny"] }""";
        using var game = new TestGame(("texts/weather.json", """{ "17": "一", "18": "二", "19": "三", "20": "四", "21": "五", "22": "六", "23": "七", "24": "八" }"""),
            ("data/Time.json", $$"""
                { "TimeScale": 240, "SeasonInfos": [{{Row}}, {{Row}}, {{Row}}, {{Row}}],
                  "WeatherInfos": [{ "NameID": "1", "DescIDs": { "Spring": ["17", "18", "19", "20", "21", "22", "23", "24"], "Summer": ["17", "18", "19", "20", "21", "22", "23", "24"] } }] }
                """));
        game.Begin();
        var heard = new List<string>();
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, msg) => heard.Add(msg));
        TestGame.Live(days: 58);
        Assert.Equal("五八二五八二", string.Concat(heard.Where("一二三四五六七八".Contains)));
    }

    [Fact]
    public void WhatIsSaidOfTheWeatherFollowsTheSeason()
    {
        const string Row = """{ "NameID": "3", "DescID": "3", "ContainWeathers": ["Sunny"] }""", Bud = "\"17\"", Fruit = "\"18\"";
        using var game = new TestGame(("texts/weather.json", """{ "17": "花", "18": "果" }"""), ("data/Time.json", $$"""
            { "TimeScale": 240, "SeasonInfos": [{{Row}}, {{Row}}, {{Row}}, {{Row}}],
              "WeatherInfos": [{ "NameID": "1", "DescIDs": { "Spring": [{{string.Join(", ", Enumerable.Repeat(Bud, 8).Concat(Enumerable.Repeat(Fruit, 8)))}}] } }] }
            """));
        game.Begin();
        var heard = new List<(string, int)>();
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, msg) => heard.Add((msg, Time.GameDateTime.Days)));
        TestGame.Live(days: 20);
        Assert.Equal([("花", 1), ("果", 16)], heard.Where(static told => told.Item1 is "花" or "果"));
    }

    /// <summary>A question comes up in the moment in which a day has been spent, and the player closes the game over it.</summary>
    [Fact]
    public void TimeThatWasSpentIsSpentInASavedGame()
    {
        using var game = new TestGame();
        game.Begin();
        int before = Time.TotalMinutes;
        Time.HoldTime();
        Time.Pass(600);
        Scene.Frame(.1f);
        Assert.Equal(before, Time.TotalMinutes);
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Scene.Frame(.1f);
        Assert.Equal(before + 600, Time.TotalMinutes);
    }

    /// <summary>Two play chess until it gets light; nobody says that it is light before.</summary>
    [Fact]
    public void WhatTheMorningBringsIsToldInTheMorning()
    {
        using var game = new TestGame();
        game.Begin();
        int told = -1;
        Time.PassUntil(4, () => told = Time.TotalMinutes % TimeModel.MinutesPerDay / 60);
        Assert.Equal(-1, told);
        Scene.Frame(.1f);
        Assert.Equal(4, told);
    }

    [Fact]
    public void TimeRunsOnlyWhileNobodyHoldsIt()
    {
        using var game = new TestGame();
        game.Begin();
        double Passed()
        {
            double before = Time.NowGame;
            Scene.Frame(.25f);
            return Time.NowGame - before;
        }
        Assert.Equal(60, Passed());
        var first = Time.HoldTime();
        var second = Time.HoldTime();
        first.Dispose();
        first.Dispose();
        Time.StartTime();
        Assert.Equal(0, Passed());
        second.Dispose();
        Assert.Equal(60, Passed());

        var saving = GlobalManager.PauseGame();
        var loading = GlobalManager.PauseGame();
        saving.Dispose();
        saving.Dispose();
        Assert.Equal(0, Passed());
        loading.Dispose();
        Assert.Equal(60, Passed());
    }

    [Fact, MeantToFail]
    public void AListenerThatFailsStopsNobodyElse()
    {
        using var game = new TestGame();
        game.Begin();
        int lived = 0, minutes = Time.TotalMinutes;
        EventDispatcher.AddListener(Events.GameUpdate, () => throw new InvalidOperationException());
        EventDispatcher.AddListener(Events.GameUpdate, () => lived++);
        TestGame.Live(days: 1);
        Assert.Equal((1440, minutes + 1440), (lived, Time.TotalMinutes));
    }

    [Theory]
    [InlineData(4, PartOfDay.Night, "in bed")]
    [InlineData(5, PartOfDay.Dawn, "up")]
    [InlineData(7, PartOfDay.Morning, "doors open")]
    [InlineData(11, PartOfDay.Noon, "doors open")]
    [InlineData(13, PartOfDay.Afternoon, "doors open")]
    [InlineData(18, PartOfDay.Evening, "doors open")]
    [InlineData(19, PartOfDay.Evening, "up")]
    [InlineData(21, PartOfDay.Night, "up")]
    [InlineData(22, PartOfDay.Night, "in bed")]
    public void EveryHourHasItsUse(int hour, PartOfDay part, string people)
    {
        using var game = new TestGame();
        game.Begin();
        Set(hour * 60);
        Assert.Equal((part, people), (Time.PartOfDay, Time.IsTimeToSleep ? "in bed" : Time.AreDoorsOpen ? "doors open" : "up"));
    }

    [Fact]
    public void TheMoonIsFullInTheMiddleOfAMonth()
    {
        using var game = new TestGame();
        game.Begin();
        Assert.Equal([0, TimeModel.FullMoon, 2 * TimeModel.FullMoon], ((int[])[1, 15, 30]).Select(static day =>
        {
            Set((day - 1) * TimeModel.MinutesPerDay + 22 * 60);
            return Time.Moon;
        }));
    }

    /// <summary>What is told at night at two belongs to the evening before.</summary>
    [Theory]
    [InlineData(23, 26, 3)]
    [InlineData(1, 26, 1)]
    [InlineData(9, 8, 0)]
    public void AStoryGoesOnAtItsHour(int now, int told, int hours)
    {
        using var game = new TestGame();
        game.Begin();
        Set(TimeModel.MinutesPerDay + now * 60);
        int before = Time.TotalMinutes;
        Time.HoldTime();
        Time.GoOnUntil(told);
        Scene.Frame(.1f);
        Assert.Equal(hours * 60, Time.TotalMinutes - before);
    }

    [Fact]
    public void HoursFlyWhenThePlayerLikesAndAStoppedClockIsStillStoppedAfterALoad()
    {
        using var game = new TestGame();
        game.Begin();
        int before = Time.TotalMinutes;
        Time.PlayerTimeScale = 5;
        Scene.Frame(.25f);
        Assert.Equal(5, Time.TotalMinutes - before);
        Time.PlayerTimeScale = 0;
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal(0, Time.PlayerTimeScale);
    }

    /// <summary>Whoever didn't like what he drew gets the same again.</summary>
    [Fact]
    public void NobodyLoadsAGameForAnotherDraw()
    {
        using var game = new TestGame();
        game.Begin();
        TestGame.Run(Archives.SaveData(0));
        Assert.Equal(LoadAndDraw(), LoadAndDraw());

        static (int, int) LoadAndDraw()
        {
            TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
            return (GameRandom.Range(0, 1000), GameRandom.Range(0, 1000));
        }
    }

    /// <summary>What has begun counts, and nobody counts the quarters of a journey of days.</summary>
    [Fact]
    public void PeopleSayHowLongItTakes()
    {
        using var game = new TestGame(("texts/time.json", """{ "Time.Days": "天", "Time.DoubleHours": "个时辰", "Time.Quarters": "刻", "Two": "两" }"""));
        Assert.Equal(["两刻", "一天一个时辰一刻"], ((int[])[16, 1561]).Select(TimeModel.GetDurationChineseDate));
        Assert.Equal(["三刻", "两个时辰", "两天"], ((int[])[3, 9, 97]).Select(TimeModel.GetRoughDuration));
        // Who has an hour more than a day until a deadline hasn't got two.
        Assert.Equal(["三刻", "一个时辰", "一天", "一天一个时辰", "两天"], ((int[])[3, 9, 100, 110, 287]).Select(TimeModel.GetTimeLeft));
    }

    static void Set(int minutes)
    {
        var saved = SaveFiles.None;
        saved.Write(Time.FileStem, new TimeUserData { GameNow = minutes * 60 });
        Time.LoadUserData(saved);
    }
}
