using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>The panels of the game with its own content, at the title.</summary>
public sealed class PanelTests : IDisposable
{
    /// <summary>For panels that show nothing without being told what.</summary>
    internal static readonly Dictionary<PanelEnum, object?[]> arguments = new()
    {
        [PanelEnum.Dialog] = [new DialogData { DialogID = "gate", Content = "进不进门？" }],
        [PanelEnum.EditString] = [new EditStringArgs { ConfirmAction = static _ => { } }],
        [PanelEnum.Message] = ["告示", "山门已开。"],
        [PanelEnum.PropertyDetail] = [null, CharacterPropertyType.LvLi, 40],
        [PanelEnum.Prompt] = [new PromptData { Content = "可好？" }],
        [PanelEnum.ResourceDetail] = [ResourceType.Food],
        [PanelEnum.ToolTip] = ["一句话"],
    };

    readonly WholeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void OpeningPanelsOftenLeavesNothingBehind()
    {
        // The error panel keeps what it was told until the program ends.
        var panels = Enum.GetValues<PanelEnum>().Where(p => p != PanelEnum.Error && PanelTemplates.ClassOf(p) is not null && CanOpen(p)).ToArray();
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
            foreach (var panel in panels)
            {
                Open(panel);
                Scene.Frame(.1f);
                UI.CloseUnique(panel);
                // What nobody has answered would be asked again.
                Quests.UnloadUserData();
            }
            Scene.Frame(.1f);
        }
    }

    [Fact]
    public void APanelThatFailsGoesAndHoldsNothing()
    {
        int stops = Time.TimeStop;

        Assert.Null(UI.OpenUnique(PanelEnum.Prompt, "no question"));

        Assert.Equal(stops, Time.TimeStop);
        Assert.False(UI.HasPopUpPanel());
        Assert.NotNull(Open(PanelEnum.Prompt));
    }

    [Fact]
    public void TheLandStaysInkWhenTheSchoolIsNoMore()
    {
        var map = Open(PanelEnum.Map)!;
        UI.OpenUnique(PanelEnum.Map, PanelMap.AsInk);
        EventDispatcher.Broadcast(Events.Main.UpdateTime);

        Assert.StartsWith("ink_", map.Container["Ground"].Image.Sprite);
    }

    [Fact]
    public void EveryNewErrorIsReportedOnce()
    {
        foreach (var (text, trace) in ((string, string)[])[("第一处", "gate"), ("又一次", "gate"), ("第二处", "hall")])
            Log.Error(text, new Failure(trace));
        Scene.Frame(.1f);

        var panel = UI.GetUniquePanel(PanelEnum.Error)!;
        Assert.True(panel.isOpen);
        Assert.False(panel.Container["Button"].Active);
        panel.Container["CopyBtn"].Button.Click.Raise();
        Assert.Equal("第一处: 坏了\ngate\n第二处: 坏了\nhall\n版本：15", Host.Current.Clipboard);
    }

    sealed class Failure(string trace) : Exception("坏了")
    {
        public override string ToString() => trace;
    }

    static PanelBase? Open(PanelEnum panel) => UI.OpenUnique(panel, arguments.GetValueOrDefault(panel, []));

    /// <summary>Some panels show a game that runs, and cannot without one.</summary>
    static bool CanOpen(PanelEnum panel)
    {
        bool can = Open(panel) is not null;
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
