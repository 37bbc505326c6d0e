namespace Songfeng.Game.Tests.Framework;

public class GuideTests
{
    [Fact]
    public void AHintComesOnceInEachGame()
    {
        using var game = new TestGame(("data/Guide.json", """{ "GuideInfoMap": { "Save": { "MsgList": ["669"] } } }"""));
        game.Begin();
        TestGame.Live(days: 1);
        Assert.Equal(1, Hints());
        TestGame.Run(Archives.SaveData(0));
        var archive = Archives.CurArchiveData!;
        TestGame.Run(Archives.LoadSlot(archive.ID, 0, auto: false));
        TestGame.Live(days: 1);
        Assert.Equal(1, Hints());

        GlobalManager.Instance.EndGameImmediate();
        game.Begin();
        TestGame.Live(days: 1);
        Assert.Equal(1, Hints());

        static int Hints() => Records.Lines.Count(line => line.Text.Contains("缺少文本"));
    }

    [Fact]
    public void HintsLeaveThePlayerTimeAndDoNotInterruptHim()
    {
        using var game = new TestGame(("data/Guide.json",
            """
            { "GuideInfoMap": { "Farm": { "MsgList": ["1"] }, "Forest": { "MsgList": ["2"] }, "Save": { "MsgList": ["3"] },
                "Fast": { "MsgList": ["4"] }, "Travel": { "MsgList": ["5"] }, "Mine": { "MsgList": ["6"] } } }
            """));
        game.Begin();
        var player = new Player { Works = true };
        GlobalManager.Panels = player;
        Guides.TryGuide(GuideType.Farm);
        Guides.TryGuide(GuideType.Forest);
        Assert.Equal(1, player.Hints);

        Wait();
        Guides.TryGuide(GuideType.Forest);
        Assert.Equal(2, player.Hints);
        Wait();
        Guides.TryGuide(GuideType.Forest); // he has heard it
        Assert.Equal(2, player.Hints);

        Guides.GuideLater(GuideType.Save);
        Wait();
        EventDispatcher.Broadcast(Events.Main.UpdateTime);
        Assert.Equal(2, player.Hints);
        player.Works = false;
        EventDispatcher.Broadcast(Events.Main.UpdateTime);
        Assert.Equal(3, player.Hints);

        Guides.GuideLater(GuideType.Fast);
        Guides.Knows(GuideType.Fast);
        Guides.GuideLater(GuideType.Fast);
        Wait();
        EventDispatcher.Broadcast(Events.Main.UpdateTime);
        Assert.Equal(3, player.Hints);

        // Whoever doesn't want hints gets none of them later either, but what is new then.
        GlobalUserSettingManager.Setting.ShowHints = false;
        Guides.GuideLater("stuck");
        Guides.TryGuide(GuideType.Travel);
        GlobalUserSettingManager.Setting.ShowHints = true;
        EventDispatcher.Broadcast(Events.Main.UpdateTime);
        Assert.Equal(3, player.Hints);
        Guides.TryGuide(GuideType.Travel);
        Assert.Equal(4, player.Hints);

        // Whoever hears it at night can't do it.
        Wait();
        LiveUntil(TimeModel.Bedtime);
        Guides.GuideLater(GuideType.Mine);
        EventDispatcher.Broadcast(Events.Main.UpdateTime);
        Assert.Equal(4, player.Hints);
        LiveUntil(TimeModel.Dawn);
        EventDispatcher.Broadcast(Events.Main.UpdateTime);
        Assert.Equal(5, player.Hints);

        static void LiveUntil(int hour)
        {
            Time.PassUntil(hour);
            TestGame.RunUntil(() => Time.GameDateTime.Hours == hour);
        }

        static void Wait() => Scene.Frame(130);
    }

    /// <summary>Who is hurt hears the next day how wounds heal, unless they have healed by then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyIsToldOfWoundsThatHaveHealed(bool heals)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        leader.AddInjury("bruise", 100);
        if (heals)
            leader.ClearInjuries();
        Assert.Equal(!heals, Triggers.ExecuteIgnoreEvent("hour-lying", showFailedMsg: false, new(), ignoreCondition: false));
    }

    sealed class Player : PanelHost
    {
        public bool Works;
        public int Hints;

        public override bool IsPlayerBusy => Works;

        protected override bool Open(PanelKeyBase panel, object? what)
        {
            Hints += panel == Panel.Hint ? 1 : 0;
            return true;
        }
    }
}
