namespace Songfeng.Game.Tests.Framework;

public class GuideTests
{
    [Fact]
    public void AHintComesOnceInEachGame()
    {
        using var game = new TestGame(("data/Guide.json", """{ "GuideInfoMap": { "Save": { "MsgList": [669, 669] } } }"""));
        game.Begin();
        TestGame.Live(days: 1);
        Assert.Equal(2, Hints());
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        var archive = ArchiveModel.Instance.mCurArchiveData!;
        TestGame.Run(ArchiveModel.Instance.LoadSlot(archive.ID, 0, auto: false));
        TestGame.Live(days: 1);
        Assert.Equal(2, Hints());

        GlobalManager.Instance.EndGameImmediate();
        game.Begin();
        TestGame.Live(days: 1);
        Assert.Equal(2, Hints());

        static int Hints() => RecordModel.Instance.Lines.Count(line => line.Text.Contains("缺少文本"));
    }
}
