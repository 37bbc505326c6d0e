using Songfeng.Playtest.Drive;

namespace Songfeng.Playtest.Bench;

/// <summary>The main screen on a busy day: forty members get on with their work, and every second something is told.</summary>
sealed class MainFrame() : Figure("frame.main", "ms", 1)
{
    public override double Measure() => Median(BusyDay.Frames());
}

/// <summary>The longest frame in a minute of that.</summary>
sealed class LongestMainFrame() : Figure("frame.main.longest", "ms", 16)
{
    public override double Measure() => BusyDay.Frames().Max();
}

/// <summary>How much more of a core the yard takes while snow falls and nobody does anything: the middle of several turns.</summary>
sealed class FallingSnow() : Figure("frame.snow", "% of a core", 3)
{
    const int Turns = 7;

    /// <summary>Of each turn, and the frames of a second in which it snows.</summary>
    const double Seconds = 5, Fewest = 6;

    public override double Measure()
    {
        using var game = new StartedGame();
        game.Begin();
        StartedGame.Found();
        StartedGame.AskNobody();
        Given.SetDate(Season.Winter, hour: 10, Weather.Sunny, year: 1, day: 5); // nothing else is in the air
        game.Paint();
        Time.StopTime(); // each hour has its own weather
        var sky = FindSky(Stage.Root)!;
        return Median(Enumerable.Range(0, Turns).Select(_ => Take(Weather.Snow) - Take(default)));

        double Take(Weather weather)
        {
            sky.Weather = weather;
            game.Rest(1);
            long drawn = Stage.Screen!.FramesDrawn;
            double taken = game.Rest(Seconds);
            if (weather == Weather.Snow && Stage.Screen.FramesDrawn - drawn < Seconds * Fewest)
                throw new InvalidOperationException("Nobody sees the snow: something covers the yard.");
            return taken;
        }

        static FallingWeather? FindSky(Node node) => !node.Active ? null
            : node.Get<FallingWeather>() ?? node.Children.ToArray().Select(FindSky).FirstOrDefault(static sky => sky is not null);
    }
}

/// <summary>From the last click of the prologue to the first whole main screen.</summary>
sealed class NewGame() : Figure("game.new", "ms", 100)
{
    public override double Measure()
    {
        using var game = new StartedGame();
        game.Begin();
        GameRandom.Seed(3);
        new Founding().Found("松风", newbieMode: false);
        double start = OwnTime.Now;
        Founding.BeginLife();
        do
            Scene.Frame(1 / 60f);
        while (Pictures.Open > 0);
        return OwnTime.Now - start;
    }
}

/// <summary>A day of forty members at work in every kind of building, at fast speed.</summary>
sealed class SchoolDay() : Figure("school.day", "ms", 200)
{
    public override double Measure() => WorkingDay.Frames().Sum();
}

/// <summary>Its longest frame.</summary>
sealed class LongestSchoolFrame() : Figure("school.day.longest", "ms", 8)
{
    public override double Measure() => WorkingDay.Frames().Max();
}

static class WorkingDay
{
    // Many days before: for a player one takes a minute at least, and by then the runtime has compiled what is called all the time.
    const int Members = 40, DaysBefore = 20, Stored = 10_000, Kinds = 10;

    /// <summary>Milliseconds of every frame of a day.</summary>
    public static List<double> Frames()
    {
        using var game = new StartedGame(Shown.Nowhere);
        StartedGame.AskNobody();
        game.Begin();
        StartedGame.Found(Members);
        Build();
        foreach (int id in People.GetPlayerChrIDList())
            foreach (var work in Schedules.GameData.ScheduleTypeList)
                Schedules.GetScheduleData(id)?.Set(work, true);
        Time.PlayerTimeScale = 5;
        for (int day = 0; day < DaysBefore; day++)
            Pass([]);
        var frames = new List<double>();
        Pass(frames);
        return frames;
    }

    /// <summary>One of each kind in which somebody can work, with enough to do and to make it of.</summary>
    static void Build()
    {
        var home = Map.GameData.HomeMapID;
        foreach (var info in Buildings.GetBuildable().ToArray())
            if (Buildings.GetBuildingCount(info.ID) == 0
                && Buildings.AddBuilding(info.ID, home, Buildings.FreeSite!) is { } building)
                Buildings.FinishBuilding(building);
        foreach (var room in Buildings.GetAllBuildingData())
            if (room.Info.RecipeType is { } type && Buildings.GetModel(room.InfoID) is ProduceModel)
                foreach (string recipe in Recipes.GetCollectedRecipeList(type).Take(Kinds))
                {
                    Produce.AddProduct(room.ID, recipe, Stored);
                    foreach (string material in Recipes.GetRecipeInfo(recipe)!.Materials.Keys)
                        Items.CreateItemInInventory(material, Stored, 0, showLog: false);
                }
        foreach (var farm in Buildings.GetFinished(BuildingType.Farm))
            for (int field = 0; field < Farms.GetFields(farm.ID).Count; field++)
                Farms.Sow(farm.ID, field, Farms.GameData.CropInfoMap.Values.First());
    }

    static void Pass(List<double> frames)
    {
        for (int end = Time.TotalQuarters + TimeModel.QuartersPerDay; Time.TotalQuarters < end;)
        {
            double start = OwnTime.Now;
            Scene.Frame(.1f);
            frames.Add(OwnTime.Now - start);
        }
    }
}

static class BusyDay
{
    const int Members = 40, WarmUp = 600, Second = 60, Minute = 60 * Second;

    /// <summary>Milliseconds of every frame in a minute.</summary>
    public static List<double> Frames()
    {
        using var game = new StartedGame();
        game.Begin();
        StartedGame.Found(Members);
        game.Paint();
        return StartedGame.Watch(Minute, WarmUp, static frame =>
        {
            foreach (int member in People.GetPlayerChrIDList())
                EventDispatcher.Broadcast(Events.Character.UpdateProgress, member, (frame + member * 7) % 500 / 500f);
            if (frame % Second == 0)
                Records.AddRecord(RecordType.School, "柴劈好了，码得整整齐齐，舍不得烧。");
        });
    }
}
