using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>What the story tells and asks.</summary>
public sealed class StoryTests : IDisposable
{
    readonly WholeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void QuestionsWaitForEachOtherAndAreAnsweredOnce()
    {
        var answers = new List<string>();
        var panel = Ask("bridge", "过不过桥？");
        Ask("ferry", "坐不坐船？");
        Offer("ferry", 1, "坐");
        Offer("bridge", 1, "过");
        Offer("ferry", 2, "游过去");
        Offer("nobody", 1, "没人问");

        Assert.Equal("过不过桥？", panel.Container["Title"].Text);
        var cross = Answers(panel).Single();
        cross.Get<Button>()!.Click.Raise(); // nobody can have read it
        Assert.Empty(answers);
        Read();
        cross.Get<Button>()!.Click.Raise();
        cross.Get<Button>()!.Click.Raise();

        Assert.Equal("坐不坐船？", panel.Container["Title"].Text);
        Assert.Equal(["坐", "游过去"], Answers(panel).Select(cell => Part.Of(cell)["Text"].Text));
        Read();
        Answers(panel).Last().Get<Button>()!.Click.Raise();

        Assert.Equal(["过", "游过去"], answers);
        Assert.False(panel.IsOpen);

        static PanelBase Ask(string id, string question) => UI.Open(Panel.Dialog, new DialogData { DialogID = id, Content = question })!;

        void Offer(string id, int button, string text)
        {
            EventDispatcher.Broadcast(Events.Dialog.CreateButton, id, button, text);
            if (Quests.Dialogs.FirstOrDefault(dialog => dialog.DialogID == id) is { } asked)
                asked.ContentMap[button] = new() { Text = text, Action = () => answers.Add(text) };
        }
    }

    /// <summary>What has come of an answer is read where it was asked, once, and nobody clicks for sums or before another story.</summary>
    [Theory]
    [InlineData("home/3", "他笑了。", "他笑了。")]
    [InlineData(null, "他笑了。", null)]
    [InlineData("home/3", "", null)]
    [InlineData("home/3", "story", "有人敲门。")]
    public void AnAnswerIsHeardWhereItWasGiven(string? seen, string comes, string? read)
    {
        WholeGame.BeginOnScreen();
        var question = new DialogData { DialogID = "gate", Content = "进不进门？", Seen = seen, ContentMap = { [1] = new() { Text = "进", Action = Act } } };
        var panel = UI.Open(Panel.Dialog, question)!;
        Read();
        Answers(panel).Single().Get<Button>()!.Click.Raise();
        Scene.Frame(.3f);

        Assert.False(panel.IsOpen);
        var story = UI.Find(Panel.QuestMessage);
        Assert.Equal(read, story is { IsOpen: true } ? story.Container["Content"].Text : null);
        story?.OnConfirm();
        Assert.False(UI.IsOpen(Panel.QuestMessage));
        Assert.Single(Records.Lines, line => line.Text.Contains(read ?? "花去"));

        void Act()
        {
            RecordModel.Say(RecordType.System, "Money.Spent", 5);
            if (comes == "story")
                Quests.Tell("night", "", "有人敲门。", null);
            else if (comes != "")
                Records.AddRecord(RecordType.School, comes);
        }
    }

    /// <summary>What somebody has gained meanwhile is told over the picture, not over the words, and after them below the clock.</summary>
    [Fact]
    public void NoticesLeaveTheWordsOfAStoryInSight()
    {
        const float clockEnds = 186;
        var notices = UI.Open(Panel.FloatingMsg)!;
        Quests.Tell("bowl", "", "院子里叮的一声。", null);
        Scene.Frame(.5f);
        UI.ShowFloating("一人学会了檐下剑。");
        Scene.Frame(.1f);
        var notice = (RectNode)notices.Container["Notices"].ItemList.GetItem(0)!;
        var paper = (RectNode)UI.Find(Panel.QuestMessage)!.Container["Paper"].Node;
        Assert.False(notice.CanvasBox.IntersectsWith(paper.CanvasBox));
        UI.Close(Panel.QuestMessage);
        Scene.Frame(.3f);
        Assert.True(notice.CanvasBox.Top > clockEnds);
    }

    [Fact]
    public void TheChronicleFollowsNewLinesUnlessThePlayerReadsOldOnes()
    {
        var view = UI.Open(Panel.Record)!.Node.GetBelow<ScrollView>()!;
        for (int i = 0; i < 100; i++) // more than it keeps: for each that comes one goes
            Tell(i % 3 == 0 ? $"第{i}件事，说来话长，说了两行也没有说完，听的人换了一只脚站着，说的人喝了一口水，接着往下说，直到天黑。" : $"第{i}件事");
        Scene.Frame(.01f);
        Assert.True(view.IsAtEnd);

        Input.Push(new(InputKind.PointerMove) { Point = new(view.Viewport.CanvasBox.MidX, view.Viewport.CanvasBox.MidY) });
        Input.Push(new(InputKind.Wheel) { Point = new(view.Viewport.CanvasBox.MidX, view.Viewport.CanvasBox.MidY), Amount = new(0, 3) });
        for (int i = 0; i < 30; i++)
            Tell("他没听见");
        Assert.False(view.IsAtEnd);

        static void Tell(string what)
        {
            Records.AddRecord(RecordType.School, what);
            Scene.Frame(.01f);
        }
    }

    /// <summary>Who comes with a torch is who then fights.</summary>
    [Fact]
    public void WhomAScriptHasBroughtIsSeenAsHeIs()
    {
        WholeGame.Begin();
        ScriptTrial.Run("CreateMapEntityWithFlag(GetPlayerMapRegion(), 3, 'bully', 'torch')");
        var seen = new Seen("home/3, night, flag-torch torch").People;
        Assert.Equal(["bully", "bully", "bully"], seen.Select(static one => Entities.GetEntityData(one.ID)?.InfoID));
        Assert.All(seen, static one => Assert.Equal("torch", one.Pose));
    }

    [Fact]
    public void AQuestionWithoutAnswersCanBeLeft()
    {
        ScriptText.ReadCall("CreateDialog('door', '有人敲门。')").Execute(new());
        ScriptText.ReadCall("CreateDialogButton('dor', 1, '开')").Execute(new());
        Scene.Frame(.1f);
        var panel = UI.Find(Panel.Dialog)!;
        Read();
        Answers(panel).Single().Get<Button>()!.Click.Raise();
        Assert.False(panel.IsOpen);
    }

    /// <summary>Also if it is somebody's own.</summary>
    [Fact]
    public void AnAnswerBelongsToTheQuestionThatWasAskedLast()
    {
        var run = new Context();
        foreach (string call in (string[])["CreateDialogWithChrID('door', '开不开？', GetLeader())", "CreateDialogButtonForLastDialog(1, '开')"])
            ScriptText.ReadCall(call).Execute(run);
        Scene.Frame(.1f);
        Assert.Equal("开", Part.Of(Answers(UI.Find(Panel.Dialog)!).Single())["Text"].Text);
    }

    [Fact]
    public void LinesAreToldInOrderAndEndWithWhatFollows()
    {
        bool ended = false;
        Tell("night", "有人敲门。");
        Tell("dawn", "天亮了。");
        Tell("night", "敲错了。");
        Tell("night", "敲错了。");
        var last = new QuestMessageData { Callback = () => ended = true };
        last.Texts.Enqueue(("", "睡吧。"));
        EventDispatcher.Broadcast(Events.QuestMessage.AddMessageData, last);

        var panel = UI.Find(Panel.QuestMessage)!;
        var told = new List<string>();
        for (; panel.IsOpen; panel.OnConfirm())
            told.Add(panel.Container["Content"].Text);

        Assert.Equal(["有人敲门。", "敲错了。", "敲错了。", "天亮了。", "睡吧。"], told);
        Assert.True(ended);
        Assert.Equal(told, Records.Lines.Select(line => line.Text));

        static void Tell(string id, string line) => Quests.Tell(id, "", line, null);
    }

    /// <summary>Somebody works at a window, or reads a question: only a window is left alone after a while.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AStoryWaitsUntilThePlayerHasEarsForIt(bool isLeftAlone)
    {
        var busy = isLeftAlone ? UI.Open(Panel.Setting)! : UI.Open(Panel.Prompt, new() { Content = "可好？" })!;
        Input.Push(new(InputKind.PointerMove) { Point = new(5) });
        Scene.Frame(.1f);
        ScriptText.ReadCall("CreateDialog('door', '开不开？')").Execute(new());
        ScriptText.ReadCall("CreateDialogButton('door', 1, '开')").Execute(new());
        Assert.False(IsAsked());
        Scene.Frame(20);
        Assert.False(IsAsked()); // he reads
        Scene.Frame(60);
        Assert.Equal(isLeftAlone, IsAsked());

        busy.Close();
        Assert.True(IsAsked());
        Assert.Equal("开", Part.Of(Answers(UI.Find(Panel.Dialog)!).Single())["Text"].Text);

        static bool IsAsked()
        {
            Scene.Frame(.1f);
            return UI.IsOpen(Panel.Dialog);
        }
    }

    /// <summary>What he does at a window may lead to a story; he goes on there when it has been told.</summary>
    [Fact]
    public void AStoryTakesNoWindowOutOfThePlayersHands()
    {
        var window = UI.Open(Panel.Setting)!;
        var slip = UI.Open(Panel.Date)!;
        EventSystem.Pressed += Tell;
        Input.Push(new(InputKind.PointerDown) { Point = new(5) });
        Scene.Frame(.1f);
        EventSystem.Pressed -= Tell;
        Assert.Equal((true, true, false), (UI.IsOpen(Panel.QuestMessage), window.IsOpen, slip.IsOpen));

        static void Tell() => Quests.Tell("sown", "", "种下了。", null);
    }

    [Fact]
    public void AStoryThatWasCutShortGoesOnInTheSavedGame()
    {
        WholeGame.BeginOnScreen();
        ScriptText.ReadCall("AddMaskerMessage('night', '有人敲门。')").Execute(new());
        ScriptText.ReadCall("AddMaskerMessage('night', '又敲了一下。')").Execute(new());
        ScriptText.ReadCall("CreateDialog('door', '开不开？')").Execute(new());
        ScriptText.ReadCall("CreateDialogButton('door', 1, '开')").Execute(new());
        int opened = 0;
        StoryEnd.Register("test", who => opened = who);
        UI.Open(Panel.Dialog, new DialogData { DialogID = "gate", Content = "请不请？", ContentMap = { [1] = new() { Text = "请", End = new("test", 7) } } });
        TestGame.Run(Archives.SaveData(0));
        string id = Archives.CurArchiveData!.ID;
        GlobalManager.Instance.EndGameImmediate();
        Assert.Empty(Quests.Messages);

        TestGame.Run(Archives.LoadSlot(id, 0, auto: false));
        var lines = UI.Find(Panel.QuestMessage)!;
        Assert.Equal("有人敲门。", lines.Container["Content"].Text);
        lines.OnConfirm();
        lines.OnConfirm();
        Assert.False(lines.IsOpen);
        var panel = UI.Find(Panel.Dialog)!;
        Assert.Equal(("开不开？", "开"), (panel.Container["Title"].Text, Part.Of(Answers(panel).Single())["Text"].Text));
        Read();
        Answers(panel).Single().Get<Button>()!.Click.Raise();
        Read();
        Answers(panel).Single().Get<Button>()!.Click.Raise();
        Assert.Equal((7, false), (opened, panel.IsOpen));
    }

    [Fact]
    public void AQuestGoesOnWithTheAnswerThatThePlayerCanGive()
    {
        WholeGame.BeginOnScreen();
        Items.CreateItemInInventory("food-congee", 2, 0, showLog: false);
        var stage = Quests.QuestInfos["ledger"].QuestStageMap[1].MessageList;
        stage[^1] = stage[^1] with { Name = "窗外的人", TriggerID = "rest" };
        Quests.SetQuestStage("ledger", 1);
        ScriptText.ReadCall("AddMaskerMessage('night', '有人敲门。')").Execute(new());
        var panel = UI.Find(Panel.QuestMessage)!;
        for (int i = 0; i < 6; i++)
            panel.OnConfirm();
        string asked = Line();
        Assert.Equal(("窗外的人", true), (panel.Container["EntityName"].Text, Triggers.CheckCountdownFlag("told")));
        Triggers.RemoveCountdownFlag("told"); // what goes with a line happens once
        Assert.Equal([null, "钱不够，要六十文。", null], Options().Select(answer => answer.Refusal));
        Options()[0].Click.Raise(); // the second click of a double one
        Assert.Equal(asked, Line());
        TestGame.Run(Archives.SaveData(0));
        string id = Archives.CurArchiveData!.ID;
        GlobalManager.Instance.EndGameImmediate();

        TestGame.Run(Archives.LoadSlot(id, 0, auto: false));
        panel = UI.Find(Panel.QuestMessage)!;
        Assert.Equal(asked, Line());
        Assert.False(Triggers.CheckCountdownFlag("told"));
        Assert.Empty(Quests.Accepted);
        panel.OnConfirm();
        Read();
        Options()[0].Click.Raise();

        var told = new List<string>();
        for (; panel.IsOpen; panel.OnConfirm())
            told.Add(Line());
        Assert.Equal([Text("line0"), Text("line1"), "有人敲门。"], told);
        Assert.Equal(11, Quests.GetStage("ledger"));
        Assert.Equal(1, Triggers.GetVariableValue("clerk").IntValue);

        string Line() => panel.Container["Content"].Text;

        Button[] Options() => [.. Answers(panel, "Options").Select(cell => cell.Get<Button>()!)];

        static string Text(string key) => Quests.GetQuestInfo("ledger")!.GetStageText(11, key);
    }

    /// <summary>Each names himself and the other, also on a button.</summary>
    [Fact]
    public void WhoeverSpeaksInAQuestAddressesTheOther()
    {
        var screen = GlobalManager.Panels;
        WholeGame.Found(GenderType.Female);
        GlobalManager.Panels = screen;
        var quest = Quests.QuestInfos["half-a-town"];
        (quest.PreQuest, quest.QuestStageMap[2].PreStage) = (null, -1);
        foreach (string said in (string[])["TriggerEntityText", "line2", "option0"])
            quest.Words["2"]!.Map[said] = "[RESPECT]，[SELF][ENTITY]。";
        Map.InteractingEntity = Entities.GetEntityData("linjiang-guard")!;
        var offer = Answers(UI.Open(Panel.EntityDetail)!, "Quests").Single().Get<Button>()!;
        string asked = $"公子，小女子{People.GetLeader()!.Name}。";
        Assert.Equal(asked, Part.Of(offer.Node)["Text"].Text);
        offer.Click.Raise();
        Quests.GoOn();
        var panel = UI.Find(Panel.QuestMessage)!;
        while (Answers(panel, "Options").Length == 0)
        {
            Scene.Frame(.5f);
            panel.OnConfirm();
        }
        Assert.Equal(("姑娘，在下伍拦。", asked), (panel.Container["Content"].Text, Part.Of(Answers(panel, "Options")[0])["Text"].Text));
    }

    /// <summary>He is quicker than the answers: his number counts when they are there.</summary>
    [Fact]
    public void WhoeverHasReadUpToAQuestionAnswersByKeyAtOnce()
    {
        TestGame.Run(Archives.LoadOnStart());
        UI.CloseAll();
        Archives.BeginArchive("松风", "沈青", newbieMode: false);
        Quests.SetQuestStage("ledger", 1);
        var panel = UI.Find(Panel.QuestMessage)!;
        while (Answers(panel, "Options").Length == 0)
        {
            Scene.Frame(.5f);
            panel.OnConfirm();
        }
        panel.OnKey(Key.D3);
        Assert.NotEmpty(Answers(panel, "Options"));
        Read();
        Assert.Empty(Answers(panel, "Options"));
    }

    /// <summary>As long as answers take to appear.</summary>
    static void Read()
    {
        Scene.Frame(1);
        Scene.Frame(.1f);
    }

    static Node[] Answers(PanelBase panel, string name = "ButtonList")
    {
        var list = panel.Container[name].ItemList;
        return [.. Enumerable.Range(0, list.Count).Select(i => list.GetItemInList(i)!)];
    }
}
