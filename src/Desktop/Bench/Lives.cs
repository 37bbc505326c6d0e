namespace Songfeng.Desktop.Bench;

/// <summary>A thousand people who live on the land by their own will, and forty members, half of them off work.</summary>
static class LivingLand
{
    const int People = 1000, Members = 40, WarmUp = 240, Day = 1440;

    public static StartedGame Make()
    {
        var game = CrowdedLand.Make();
        Fill(People);
        var people = CharacterModel.Instance;
        while (people.GetPlayerChrIDList().Count < Members)
            people.AddPlayerChr(people.GenerateCharacter(people.GameData.PlayerChrInfoID)!);
        MapEntityModel.Instance.SettleMembers();
        for (int i = 0; i < Members; i += 2)
            SchoolModel.Instance.GetWorkData(people.GetPlayerChrIDList()[i])!.OffWork = true;
        return game;
    }

    /// <summary>More of all kinds come, until there are so many with a will of their own.</summary>
    public static void Fill(int people)
    {
        var (land, map) = (MapEntityModel.Instance, MapModel.Instance);
        string[] kinds = [.. CharacterModel.Instance.GetAllChrInfoMap().Keys.Where(kind => land.GetEntityInfo(kind)?.HaveProperty(EntityProperty.HaveAI) == true)];
        string[] places = [.. map.GetAllMapInfos().Keys.Where(place => map.GetRandomSpawnRegionID(place) != "")];
        for (int i = land.GetAllEntityDataMap().Values.OfType<CharacterEntity>().Count(static who => who.HaveAI); i < people; i++)
        {
            var made = new List<MapEntityData>();
            land.CreateEntityData(kinds[i % kinds.Length], 1, made);
            map.MoveEntity(places[i % places.Length], map.GetRandomSpawnRegionID(places[i % places.Length]), made[0]);
            made[0].SetOriginLocation(made[0].LocationID, made[0].RegionID);
        }
    }

    /// <summary>What is measured after each quarter of a day. Nine times in ten it is less.</summary>
    public static double EachQuarter(Func<double> measure)
    {
        const int quarters = 96;
        using var game = Make();
        TimeModel.Instance.PlayerTimeScale = 5;
        var times = new List<double>();
        while (times.Count < quarters)
        {
            for (int now = TimeModel.Instance.TotalQuarters; TimeModel.Instance.TotalQuarters == now;)
                Scene.Frame(.1f);
            times.Add(measure());
        }
        times.Sort();
        return times[quarters * 9 / 10];
    }

    /// <summary>Milliseconds of each frame of a day in which time runs fast.</summary>
    public static List<double> Frames()
    {
        using var game = Make();
        TimeModel.Instance.PlayerTimeScale = 5;
        StartedGame.Live(WarmUp);
        return StartedGame.Live(Day);
    }
}

/// <summary>One of the ten groups acts. Nine times in ten it is quicker.</summary>
sealed class LivesTick() : Figure("lives.tick", "ms", 4)
{
    public override double Measure() => LivingLand.EachQuarter(() => Milliseconds(MapEntityAIManager.Instance.ActNextGroup));
}

/// <summary>A frame of that land.</summary>
sealed class LivesFrame() : Figure("lives.frame", "ms", 2)
{
    public override double Measure() => Median(LivingLand.Frames());
}

sealed class LongestLivesFrame() : Figure("lives.frame.longest", "ms", 16)
{
    public override double Measure() => LivingLand.Frames().Max();
}
