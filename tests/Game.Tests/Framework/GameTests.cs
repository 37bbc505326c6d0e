namespace Songfeng.Game.Tests.Framework;

public class GameTests
{
    static (GameDateTime, int, Season, Weather, RecordLine[]) State => (TimeModel.Instance.GameDateTime, TimeModel.Instance.TotalMinutes,
        TimeModel.Instance.Season, TimeModel.Instance.Weather, [.. RecordModel.Instance.Lines]);

    [Fact]
    public void AGameGoesOnWhereItWasSaved()
    {
        using var game = new TestGame();
        game.Begin();
        Assert.Equal(new GameDateTime(1, 1, 1, 6, 4), TimeModel.Instance.GameDateTime);
        TestGame.Live(days: 31);
        Assert.Single(RecordModel.Instance.Lines, static line => line.Type == RecordType.Weather);
        for (int i = 0; i < 100; i++)
            RecordModel.Instance.AddRecord(CustomColor.Red, "山门外有人叫阵。");
        var saved = State;
        Assert.Equal((2, 2), (saved.Item1.Months, saved.Item1.Days));
        Assert.Equal(80, saved.Item5.Length);

        TestGame.Run(ArchiveModel.Instance.SaveData(3));
        TestGame.Live(days: 5);
        GlobalManager.Instance.EndGameImmediate();
        Assert.Empty(RecordModel.Instance.Lines);
        Assert.Null(ArchiveModel.Instance.mCurArchiveData);

        ArchiveModel.Instance.FindArchives();
        var archive = Assert.Single(ArchiveModel.Instance.mArchiveDataMap.Values);
        Assert.Equal("元年 夏季 初二", archive.ManualSlots[3]!.GameTime);
        TestGame.Run(ArchiveModel.Instance.LoadSlot(archive.ID, 3, auto: false));

        Assert.Equivalent(saved, State);
        Assert.Empty(game.Panels.Messages);
        Assert.Equal([PanelEnum.Main, PanelEnum.FloatingMsg, PanelEnum.Map, PanelEnum.Record], game.Panels.Opened);
        Scene.Frame(.25f);
        Assert.Equal(saved.Item2 + 1, TimeModel.Instance.TotalMinutes);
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
            TestGame.Run(ArchiveModel.Instance.LoadOnStart());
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
