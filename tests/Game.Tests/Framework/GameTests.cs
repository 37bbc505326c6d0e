namespace Songfeng.Game.Tests.Framework;

public class GameTests
{
    static (GameDateTime, int, Season, Weather, RecordLine[]) State => (Time.GameDateTime, Time.TotalMinutes,
        Time.Season, Time.Weather, [.. Records.Lines]);

    [Fact]
    public void AGameGoesOnWhereItWasSaved()
    {
        using var game = new TestGame();
        game.Begin();
        Assert.Equal(new GameDateTime(1, 1, 1, 6, 4), Time.GameDateTime);
        TestGame.Live(days: 31);
        // None if it has changed since it was told.
        Assert.InRange(Records.Lines.Count(static line => line.Type == RecordType.Weather), 0, 1);
        for (int i = 0; i < 100; i++)
            Records.AddRecord(CustomColor.Red, "山门外有人叫阵。");
        var saved = State;
        Assert.Equal((2, 2), (saved.Item1.Months, saved.Item1.Days));
        Assert.Equal(80, saved.Item5.Length);

        TestGame.Run(Archives.SaveData(3));
        TestGame.Live(days: 5);
        GlobalManager.Instance.EndGameImmediate();
        Assert.Empty(Records.Lines);
        Assert.Null(Archives.CurArchiveData);

        Archives.FindArchives();
        var archive = Assert.Single(Archives.ArchiveDataMap.Values);
        Assert.Equal("元年 夏季 初二", archive.ManualSlots[3]!.GameTime);
        TestGame.Run(Archives.LoadSlot(archive.ID, 3, auto: false));

        Assert.Equivalent(saved, State);
        Assert.Empty(game.Panels.Messages);
        Assert.Equal([Panel.Main, Panel.FloatingMsg, Panel.Map, Panel.Record], game.Panels.Opened);
        Scene.Frame(.25f);
        Assert.Equal(saved.Item2 + 1, Time.TotalMinutes);
    }

    /// <summary>However fast the frames come: everything that a saved game keeps is the same.</summary>
    [Fact]
    public void FiveDaysGoTheSameWayAtAnyFrameRate()
    {
        using var game = new WholeGame();
        var world = FiveDays(framesPerSecond: 60);
        Assert.Equal(world, FiveDays(30));
        Assert.Equal(world, FiveDays(144));

        static SortedDictionary<string, string> FiveDays(int framesPerSecond)
        {
            GlobalManager.Panels = new();
            GameRandom.Seed(7);
            TestGame.Run(Archives.LoadOnStart());
            new Founding().Found("松风", newbieMode: false);
            Founding.BeginLife();
            TestGame.Live(days: 5, 1f / framesPerSecond);
            var saved = new SaveFiles();
            foreach (var model in GlobalManager.ModelList)
                model.SaveGame(saved);
            return saved.Fingerprints();
        }
    }
}
