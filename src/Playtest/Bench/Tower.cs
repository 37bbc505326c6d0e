namespace Songfeng.Playtest.Bench;

/// <summary>The slowest climb through the tower, from the click on the stairs until the next floor is there and painted.</summary>
sealed class ClimbedFloor() : Figure("tower.floor", "ms", 500)
{
    public override double Measure() => Climb().Max(static floor => floor.Time);

    public static IEnumerable<(double Time, double Longest)> Climb()
    {
        const int floors = 15;
        using var walk = Walk.FromHome();
        Tower.GenerateStage(0);
        Map.MoveTo(Tower.GameData.MapID, Map.GetMapInfo(Tower.GameData.MapID)!.StartRegionID);
        for (int floor = 0; floor < floors - 1; floor++)
        {
            HaveWon(floor);
            walk.Look();
            double longest = 0;
            double start = OwnTime.Now;
            Tower.NextStage();
            longest = OwnTime.Now - start;
            do
                longest = Math.Max(longest, walk.TimedFrame());
            while (Map.IsMoving || Pictures.Open > 0);
            yield return (OwnTime.Now - start, longest);
        }
    }

    /// <summary>The party has been on all cushions that it needs.</summary>
    static void HaveWon(int floor)
    {
        const int enough = 5;
        var saved = SaveFiles.None;
        Tower.SaveGame(saved);
        var visit = saved.Read<TowerUserData>("Tower")!;
        visit.CurrentStage = floor;
        visit.FinishedCountInCurrentStage = enough;
        saved = SaveFiles.None;
        saved.Write("Tower", visit);
        Tower.LoadUserData(saved);
    }
}

/// <summary>The longest frame on these stairs.</summary>
sealed class LongestClimbFrame() : Figure("tower.floor.longest", "ms", 16)
{
    public override double Measure() => ClimbedFloor.Climb().Max(static floor => floor.Longest);
}
