namespace Songfeng.Playtest.Bench;

/// <summary>A land with a thousand people and three thousand things and objects on it, and a school that lives.</summary>
static class CrowdedLand
{
    const int People = 1000, Others = 3000;

    public static StartedGame Make()
    {
        var game = new StartedGame(Shown.Nowhere);
        StartedGame.AskNobody();
        game.Begin();
        StartedGame.Found();
        string[] people = Kinds("idle-scholar", "linjiang-smith", "wolf", "passerby-0"), things = Kinds("tool-rope", "herb", "linjiang-well", "home-well");
        var places = Map.GetAllMapInfos().Keys.Where(place => Map.GetRandomSpawnRegionID(place) != "").ToList();
        for (int i = 0; Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().Count() < People; i++)
            Add(people[i % people.Length]);
        for (int i = 0; i < Others; i++)
            Add(things[i % things.Length]);
        return game;

        string[] Kinds(params string[] wanted) => [.. wanted.Where(kind => Entities.GetEntityInfo(kind) is not null)];

        void Add(string kind)
        {
            var made = new List<MapEntityData>();
            Entities.CreateEntityData(kind, 1, made);
            string place = places[GameRandom.Range(0, places.Count)];
            foreach (var entity in made)
                Map.MoveEntity(place, Map.GetRandomSpawnRegionID(place), entity);
        }
    }

    public static IModel[] Models => [.. Crowd.Models, Fixtures, Corpses, Entities];
}

sealed class LandQuarter() : Figure("land.quarter", "ms", 1)
{
    public override double Measure()
    {
        using var game = CrowdedLand.Make();
        return MedianTime(50, () => EventDispatcher.Broadcast(Events.Time.UpdateQuarter));
    }
}

sealed class SavedLand() : Figure("land.save", "ms", 40)
{
    public override double Measure()
    {
        using var game = CrowdedLand.Make();
        return MedianTime(5, () =>
        {
            var save = SaveFiles.None;
            foreach (var model in CrowdedLand.Models)
                model.SaveGame(save);
        });
    }
}

sealed class LoadedLand() : Figure("land.load", "ms", 200)
{
    public override double Measure()
    {
        using var game = CrowdedLand.Make();
        var save = SaveFiles.None;
        foreach (var model in CrowdedLand.Models)
            model.SaveGame(save);
        return MedianTime(5, () =>
        {
            foreach (var model in CrowdedLand.Models)
                model.LoadUserData(save);
            foreach (var model in CrowdedLand.Models)
                model.AfterLoadUserData();
        });
    }
}

/// <summary>A frame while time runs fast.</summary>
sealed class LandFrame() : Figure("land.frame", "ms", .5)
{
    public override double Measure() => Median(Frames());

    public static List<double> Frames()
    {
        const int warmUp = 300, count = 3600;
        using var game = CrowdedLand.Make();
        Time.PlayerTimeScale = 5;
        return StartedGame.Watch(count, warmUp);
    }
}

sealed class LongestLandFrame() : Figure("land.frame.longest", "ms", 16)
{
    public override double Measure() => LandFrame.Frames().Max();
}
