using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class RecordTests
{
    /// <summary>Weather and counting leave a day quiet; what has happened is news until midnight.</summary>
    [Fact]
    public void OnlyWhatHappensIsNews()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.Live(1);
        while (RecordModel.Instance.HasNews)
            TestGame.Live(1);
        RecordModel.Instance.AddRecord(RecordType.Weather, "雨");
        RecordModel.Instance.AddRecord(RecordType.System, "进账三文。");
        Assert.False(RecordModel.Instance.HasNews);
        RecordModel.Instance.AddRecord(RecordType.School, "田庄盖好了。");
        Assert.True(RecordModel.Instance.HasNews);
    }
}
