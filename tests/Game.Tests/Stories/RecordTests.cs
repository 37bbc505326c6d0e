using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Stories;

public sealed class RecordTests
{
    /// <summary>Weather and counting leave a day quiet; what has happened is news until midnight.</summary>
    [Fact]
    public void OnlyWhatHappensIsNews()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.Live(1);
        while (Chronicle.HasNews)
            TestGame.Live(1);
        Chronicle.AddRecord(RecordType.Weather, "雨");
        Chronicle.AddRecord(RecordType.System, "进账三文。");
        Assert.False(Chronicle.HasNews);
        Chronicle.AddRecord(RecordType.School, "田庄盖好了。");
        Assert.True(Chronicle.HasNews);
    }
}
