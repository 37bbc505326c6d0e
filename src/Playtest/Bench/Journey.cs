namespace Songfeng.Playtest.Bench;

/// <summary>The longest step through a city, from the click on a signpost until the next region is there and painted.</summary>
sealed class ArrivedParty() : Figure("map.arrive", "ms", 250)
{
    public override double Measure()
    {
        using var walk = Walk.FromHome();
        return walk.Steps().Max(step => step.Time);
    }
}

/// <summary>The longest frame on the way.</summary>
sealed class LongestStepFrame() : Figure("map.arrive.longest", "ms", 16)
{
    public override double Measure()
    {
        using var walk = Walk.FromHome();
        return walk.Steps().Max(step => step.Longest);
    }
}

/// <summary>A frame among forty people who work, wait and talk.</summary>
sealed class CrowdedRegion() : Figure("map.crowd", "ms", 2)
{
    public override double Measure()
    {
        const int people = 40, frames = 600;
        using var walk = Walk.FromHome();
        var made = new List<MapEntityData>();
        foreach (string kind in (string[])["idle-scholar", "idle-swordsman", "linjiang-smith", "idle-hunter"])
            Entities.CreateEntityData(kind, people / 4, made);
        foreach (var entity in made)
            Map.MoveEntity(Map.CurMapID, Map.CurRegionID, entity);
        walk.Look();
        return Median(Enumerable.Range(0, frames).Select(_ => walk.TimedFrame()).ToList());
    }
}

/// <summary>From the click to the complete map of the world, when the party has stood for a second.</summary>
sealed class OpenedWorld() : Figure("map.open", "ms", 100)
{
    public override double Measure()
    {
        using var walk = Walk.FromHome();
        double start = OwnTime.Now;
        UI.Open(Panel.Location, null);
        do
            walk.Frame();
        while (Pictures.Open > 0);
        return OwnTime.Now - start;
    }
}

/// <summary>Somebody who walks through the largest city and looks around for a second at each corner.</summary>
sealed class Walk : IDisposable
{
    const int StepCount = 12;
    const double FrameTime = 1000 / 60d;

    readonly StartedGame game;

    /// <summary>In a game whose school lives.</summary>
    public Walk(StartedGame game)
    {
        this.game = game;
        StartedGame.AskNobody();
        Look();
        Map.MoveTo("linjiang", "market");
        Look();
    }

    public static Walk FromHome()
    {
        var game = new StartedGame();
        game.Begin();
        UI.CloseAll();
        StartedGame.Found();
        return new(game);
    }

    public IEnumerable<(double Time, double Longest)> Steps()
    {
        for (int i = 0; i < StepCount; i++)
        {
            var ways = Map.GetCurRegionInfo()!.ExitInfoList
                .FindAll(exit => exit.LocationID == Map.CurMapID && Map.GetCurRegionInfo()!.GetPassableExitInfo(exit.Direction) == exit);
            Map.MoveTo(ways[i % ways.Count].Direction);
            double longest = 0;
            double start = OwnTime.Now;
            // Pictures are painted beside the frames, which come no faster than on a screen.
            do
                longest = Math.Max(longest, TimedFrame());
            while (Map.IsMoving || Pictures.Open > 0);
            yield return (OwnTime.Now - start, longest);
            Look();
        }
    }

    /// <summary>One sixtieth of a second, or longer if it takes longer.</summary>
    public double Frame()
    {
        double start = OwnTime.Now;
        Scene.Frame(1 / 60f);
        return OwnTime.Now - start;
    }

    public void Dispose() => game.Dispose();

    public void Look()
    {
        for (int i = 0; i < 60; i++)
            TimedFrame();
    }

    public double TimedFrame()
    {
        double frame = Frame();
        Thread.Sleep((int)Math.Max(0, FrameTime - frame));
        return frame;
    }
}
