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

    /// <summary>Whatever kind of line it was, it reads as it was written; what says nothing is left out.</summary>
    [Fact]
    public void LinesOfAnUnknownTypeAreRead()
    {
        using var game = new WholeGame();
        var saved = SaveFiles.None;
        saved.Write("Record", new RecordUserData { MsgList = [null!, new(default, ""), new(default, "河里漂来一只鞋。", (RecordType)99)] });
        Chronicle.LoadUserData(saved);
        Chronicle.AddRecord(RecordType.Weather, "雨");
        string weather = RecordModel.GetLine(Chronicle.GetTitle(RecordType.Weather), "雨");
        Assert.Equal(["河里漂来一只鞋。", weather], Chronicle.Lines.Select(static line => line.Text));
    }
}
