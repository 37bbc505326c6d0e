using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>The panels of the game with its own content, at the title.</summary>
public sealed class PanelTests : IDisposable
{
    /// <summary>All that have to be told nothing, and some of the others.</summary>
    internal static readonly Func<PanelBase?>[] All =
    [
        .. Panel.All.OfType<PanelKey>().Select(static panel => (Func<PanelBase?>)(() => UI.Open(panel))),
        static () => UI.Open(Panel.Dialog, new() { DialogID = "gate", Content = "进不进门？" }),
        static () => UI.Open(Panel.EditString, new() { ConfirmAction = static _ => { } }),
        static () => UI.Open(Panel.Message, new("告示", "山门已开。")),
        static () => UI.Open(Panel.PropertyDetail, new(null, CharacterPropertyType.Strength, 40)),
        static () => UI.Open(Panel.Prompt, new() { Content = "可好？" }),
        static () => UI.Open(Panel.ResourceDetail, ResourceType.Food),
        static () => UI.Open(Panel.ToolTip, "一句话"),
    ];

    readonly WholeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact, MeantToFail]
    public void OpeningPanelsOftenLeavesNothingBehind()
    {
        var panels = All.Where(CanOpen).ToArray();
        Assert.True(panels.Length > 10);

        // Closed panels that others left behind make room.
        OpenAll();
        Count();
        for (int i = 1; i < 50; i++)
            OpenAll();
        var few = Count();
        for (int i = 50; i < 500; i++)
            OpenAll();
        var many = Count();

        Assert.Equal((few.Nodes, few.Listeners), (many.Nodes, many.Listeners));
        Assert.InRange(many.Bytes, 0, few.Bytes * 1.02);

        void OpenAll()
        {
            // Lists keep the cells they once needed: everybody is as chance made him the first time.
            GameRandom.Seed(1);
            foreach (var open in panels)
            {
                var panel = open();
                Scene.Frame(.1f);
                panel?.Close();
                // What nobody has answered would be asked again.
                Quests.UnloadUserData();
            }
            Scene.Frame(.1f);
        }
    }

    [Fact]
    public void EveryPanelThatCanBeAskedForIsThere() => Assert.All(Panel.All, static panel => Assert.NotNull(PanelTemplates.Create(panel, Stage.Root)));

    [Fact, MeantToFail]
    public void APanelThatFailsGoesAndHoldsNothing()
    {
        int stops = Time.TimeStop;

        Assert.Null(UI.Open(Panel.Prompt, null!));

        Assert.Equal(stops, Time.TimeStop);
        Assert.Null(UI.GetTopPopUp());
        Assert.NotNull(UI.Open(Panel.Prompt, new() { Content = "可好？" }));
    }

    [Fact]
    public void TheLandStaysInkWhenTheSchoolIsNoMore()
    {
        var map = UI.Open(Panel.Map, Paint.Colours)!;
        UI.Open(Panel.Map, Paint.Ink);
        EventDispatcher.Broadcast(Events.Main.UpdateTime);

        Assert.StartsWith("ink_", map.Container["Ground"].Sprite);
    }

    /// <summary>However many there are.</summary>
    [Fact]
    public void EverybodyIsThanked()
    {
        ((List<string>)Thanks.Players).AddRange(Enumerable.Repeat("又一位", 20));
        var panel = (PanelThanks)UI.Open(Panel.Thanks)!;
        TestGame.RunUntil(() => panel.HasThanked);
        var last = panel.Container["PlayerItemList"].ItemList;
        var line = (RectNode)last.GetItemInList(last.Count - 1)!;
        Assert.InRange(line.CanvasBox.Bottom, line.Height, 1080);
    }

    [Fact, MeantToFail]
    public void EveryNewErrorIsReportedOnce()
    {
        foreach (var (text, trace) in ((string, string)[])[("第一处", "gate"), ("又一次", "gate"), ("第二处", "hall")])
            Log.Error(text, new Failure(trace));
        Scene.Frame(.1f);

        var panel = UI.Find(Panel.Error)!;
        Assert.True(panel.IsOpen);
        Assert.False(panel.Container["Button"].Active);
        panel.Container["CopyBtn"].Button.Click.Raise();
        Assert.Equal($"第一处: 坏了\ngate\n第二处: 坏了\nhall\n版本：15，{GlobalConfigManager.VersionConfig}", Host.Current.Clipboard);
    }

    sealed class Failure(string trace) : Exception("坏了")
    {
        public override string ToString() => trace;
    }

    /// <summary>Some panels show a game that runs, and cannot without one.</summary>
    static bool CanOpen(Func<PanelBase?> open)
    {
        bool can = open() is not null;
        UI.CloseAll();
        return can;
    }

    /// <summary>Back at the title, where the people are gone that panels have brought into the world.</summary>
    static (int Nodes, int Listeners, long Bytes) Count()
    {
        GlobalManager.Instance.EndGameImmediate();
        for (int i = 0; i < 20; i++)
            Scene.Frame(.1f);
        return (CountNodes(Stage.Root), EventDispatcher.ListenerCount, GC.GetTotalMemory(forceFullCollection: true));
    }

    static int CountNodes(Node node) => 1 + node.Children.ToArray().Sum(CountNodes);
}
