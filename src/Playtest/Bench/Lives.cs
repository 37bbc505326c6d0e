namespace Songfeng.Playtest.Bench;

/// <summary>A thousand people who live on the land by their own will, and forty members, half of them off work.</summary>
static class LivingLand
{
    const int Crowd = 1000, Members = 40, WarmUp = 240, Seed = 3, Days = 5;

    static StartedGame Make()
    {
        var game = CrowdedLand.Make();
        Fill(Crowd);
        StartedGame.Enrol(Members);
        Entities.SettleMembers();
        for (int i = 0; i < Members; i += 2)
            OwnSchool.GetWorkData(People.GetPlayerChrIDList()[i])!.OffWork = true;
        return game;
    }

    /// <summary>More of all kinds come, until there are so many with a will of their own.</summary>
    public static void Fill(int people)
    {
        string[] kinds = [.. People.GetAllChrInfoMap().Keys.Where(kind => Entities.GetEntityInfo(kind)?.HaveProperty(EntityProperty.HaveAI) == true)];
        string[] places = [.. Map.GetAllMapInfos().Keys.Where(place => Map.GetRandomSpawnRegionID(place) != "")];
        for (int i = Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().Count(static who => who.HaveAI); i < people; i++)
        {
            var made = new List<MapEntityData>();
            Entities.CreateEntityData(kinds[i % kinds.Length], 1, made);
            Map.MoveEntity(places[i % places.Length], Map.GetRandomSpawnRegionID(places[i % places.Length]), made[0]);
            made[0].SetOriginLocation(made[0].LocationID, made[0].RegionID);
        }
    }

    /// <summary>What is measured after each quarter of a day. Nine times in ten it is less.</summary>
    public static double EachQuarter(Func<double> measure)
    {
        using var game = Make();
        Time.PlayerTimeScale = 5;
        var times = new List<double>();
        while (times.Count < TimeModel.QuartersPerDay)
        {
            for (int now = Time.TotalQuarters; Time.TotalQuarters == now;)
                Scene.Frame(.1f);
            times.Add(measure());
        }
        times.Sort();
        return times[TimeModel.QuartersPerDay * 9 / 10];
    }

    /// <summary>Milliseconds of each frame of a day in which time runs fast.</summary>
    public static List<double> Frames()
    {
        using var game = Make();
        Time.PlayerTimeScale = 5;
        StartedGame.Live(WarmUp);
        return StartedGame.Live(TimeModel.MinutesPerDay);
    }

    /// <summary>The same of the first days of a school in that crowd, with its main screen open, from the first minute on.</summary>
    public static List<double> FirstDays()
    {
        using var game = new StartedGame(Shown.InMemory);
        game.Begin();
        GameRandom.Seed(Seed);
        Fill(Crowd);
        StartedGame.Found(Members);
        StartedGame.AskNobody(); // before the day goes on while it is painted
        game.Paint();
        Time.PlayerTimeScale = 5;
        return StartedGame.Live(Days * TimeModel.MinutesPerDay);
    }
}

/// <summary>One of the ten groups acts. Nine times in ten it is quicker.</summary>
sealed class LivesTick() : Figure("lives.tick", "ms", 1)
{
    public override double Measure() => LivingLand.EachQuarter(() => Milliseconds(Minds.ActNextGroup));
}

/// <summary>A frame of that land.</summary>
sealed class LivesFrame() : Figure("lives.frame", "ms", .5)
{
    public override double Measure() => Median(LivingLand.Frames());
}

sealed class LongestLivesFrame() : Figure("lives.frame.longest", "ms", 16)
{
    public override double Measure() => LivingLand.Frames().Max();
}

/// <summary>What players see of a thousand people: nothing is warm yet, and garbage is collected meanwhile.</summary>
sealed class LongestFrameOfDays() : Figure("lives.days.longest", "ms", 16)
{
    public override double Measure() => LivingLand.FirstDays().Max();
}
