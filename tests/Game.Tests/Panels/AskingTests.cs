using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>What the player is asked reaches whoever asked.</summary>
public sealed class AskingTests : IDisposable
{
    readonly WholeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AQuestionOutlivesWhatClosesOtherPanels()
    {
        int answers = 0;
        UI.Open(Panel.Setting);
        UI.Confirm("可好？", () => answers++);
        UI.Confirm("当真？", () => answers++);

        UI.CloseAllPopUp(Panel.QuestMessage);
        Assert.False(UI.IsOpen(Panel.Setting));

        for (int i = 0; i < 20; i++)
        {
            Scene.Frame(.1f);
            UI.Find(Panel.Prompt)!.OnConfirm();
        }
        Assert.Equal(2, answers);
    }

    [Fact]
    public void OnlyTheWindowInFrontHasARedSeal()
    {
        var seal = UI.Open(Panel.Setting)!.Container["CloseBtn"].Button;
        Assert.Equal(Styles.Find("close"), seal.Style);
        UI.Confirm("可好？", static () => { });
        Assert.Equal(Styles.Find("behind"), seal.Style);
        UI.Find(Panel.Prompt)!.Close();
        Assert.Equal(Styles.Find("close"), seal.Style);
    }

    [Fact]
    public void WhoClosesTheWindowAgainAndAgainIsAskedOnce()
    {
        Archives.BeginArchive("松风", "沈青", newbieMode: false);
        for (int time = 0; time < 2; time++)
        {
            for (int i = 0; i < 3; i++)
                Host.Current.AskToClose();
            var question = UI.Find(Panel.Prompt)!;
            Assert.True(question.IsOpen);
            for (int i = 0; i < 3; i++)
                Scene.Frame(.1f);
            question.OnCancel();
            for (int i = 0; i < 5; i++)
                Scene.Frame(.1f);
            Assert.False(question.IsOpen);
        }
        Assert.False(Host.Current.HasQuit);
    }

    /// <summary>What was still meant for something else doesn't answer, and trying again and again never puts off the answer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AQuestionIsSeenBeforeItIsAnswered(bool byKey)
    {
        int given = -1;
        var question = new DialogData { DialogID = "gate", Content = "进不进门？" };
        foreach (int answer in (int[])[0, 1])
            question.ContentMap.Add(answer, new() { Text = "进", Action = () => given = answer });
        var panel = UI.Open(Panel.Dialog, question)!;
        Scene.Frame(.1f);
        var box = ((RectNode)panel.Container["ButtonList"].ItemList.GetItemInList(1)!).CanvasBox;
        var point = new System.Numerics.Vector2(box.MidX, box.MidY);
        Input.Push(new(InputKind.PointerMove) { Point = point });
        Scene.Frame(.1f);
        panel.Close();
        Quests.Dialogs.Clear();
        for (int i = 0; i < 10; i++)
            Scene.Frame(.1f);

        // The pointer rests where the second answer comes.
        UI.Open(Panel.Dialog, question);
        double asked = Clock.Now;
        while (given < 0 && Clock.Now < asked + 3)
        {
            Input.Push(byKey ? new(InputKind.KeyDown) { Key = Key.D2 } : new(InputKind.PointerDown) { Point = point, Clicks = 1 });
            Scene.Frame(.05f);
            Input.Push(byKey ? new(InputKind.KeyUp) { Key = Key.D2 } : new(InputKind.PointerUp) { Point = point });
            Scene.Frame(.05f);
        }
        Assert.Equal(1, given);
        Assert.InRange(Clock.Now - asked, EventSystem.Patience, EventSystem.Patience + .4);
    }

    /// <summary>He has waited for what comes of his own deed; whoever asks a moment later comes unasked.</summary>
    [Fact]
    public void OnlyWhatADeedLeadsToIsAwaited()
    {
        var interrupted = new List<bool>();
        UI.Open(Panel.InteractionProgress, new() { Duration = .3f, FinishCallback = Ask });
        while (interrupted.Count == 0)
            Scene.Frame(.1f);
        UI.Find(Panel.Prompt)!.Close();
        Scene.Frame(.1f);
        Ask();
        Assert.Equal([false, true], interrupted);

        void Ask()
        {
            UI.Confirm("可好？", static () => { });
            interrupted.Add(EventSystem.IsInterrupted);
        }
    }

    /// <summary>He has read it, so his first key is his answer.</summary>
    [Theory]
    [InlineData("a game has been saved meanwhile")]
    [InlineData("he was writing in a window that lies below now")]
    public void TheNumberOfAnAnswerIsHeardAlthough(string happened)
    {
        int given = -1;
        var question = new DialogData { DialogID = "gate", Content = "进不进门？" };
        foreach (int answer in (int[])[0, 1])
            question.ContentMap.Add(answer, new() { Text = "进", Action = () => given = answer });
        bool isSaved = happened.Contains("saved");
        if (!isSaved)
            EventSystem.Focus(UI.Open(Panel.Help)!.Container["SearchInput"].Node.Get<InputField>());
        UI.Open(Panel.Dialog, question);
        for (int i = 0; i < 20; i++)
            Scene.Frame(.1f);
        if (isSaved)
            UI.Open(Panel.AutoSave)!.Close();
        Input.Push(new(InputKind.KeyDown) { Key = Key.D2 });
        Scene.Frame(.1f);
        Assert.Equal(1, given);
    }

    /// <summary>He has turned page after page, sees the answers and chooses; the same key once more isn't for the clock, which runs again.</summary>
    [Fact]
    public void WhoReadsQuicklyAnswersByNumberAndTheClockHearsNothing()
    {
        WholeGame.BeginOnScreen();
        int given = -1;
        var question = new DialogData { DialogID = "gate", Content = "进不进门？" };
        foreach (int answer in (int[])[0, 1, 2])
            question.ContentMap.Add(answer, new() { Text = "进", Action = () => given = answer });
        foreach (string line in (string[])["有人敲门。", "又敲了一下。", "敲错了。"])
            Quests.Tell("night", "", line, null);
        Quests.Dialogs.Enqueue(question);
        Wait(EventSystem.Glance);
        while (!UI.IsOpen(Panel.Dialog))
        {
            Input.Push(new(InputKind.PointerDown) { Point = new(900), Clicks = 1 });
            Scene.Frame(.1f);
            Input.Push(new(InputKind.PointerUp) { Point = new(900) });
            Scene.Frame(.1f);
        }
        Wait(EventSystem.Glance);
        Press();
        Assert.Equal((2, 0), (given, Time.TimeStop));
        Wait(2 * EventSystem.Glance);
        Press();
        Assert.Equal(1, Time.PlayerTimeScale);

        static void Press()
        {
            Input.Push(new(InputKind.KeyDown) { Key = Key.D3 });
            Scene.Frame(.1f);
        }

        static void Wait(double seconds)
        {
            for (double end = Clock.Now + seconds; Clock.Now < end;)
                Scene.Frame(.1f);
        }
    }

    /// <summary>Whatever the player writes, nobody hears a number that he wasn't offered.</summary>
    [Theory]
    [InlineData(1, "4 0", 40)]
    [InlineData(1, "4 0 0 0", 300)]
    [InlineData(1, "0", 3)]
    [InlineData(1, "1 2 Backspace 5", 15)]
    [InlineData(1, "4 Up 7", 7)]
    [InlineData(100, "7 5 0", 700)]
    public void AWrittenAmountIsTheAnswer(int multiple, string keys, int answer)
    {
        int heard = -1;
        UI.Open(Panel.EditAmount, new(10, 3, 300, multiple, "草药", amount => heard = amount));
        Scene.Frame((float)EventSystem.Glance);
        foreach (string key in keys.Split(' ').Append("Enter"))
        {
            Input.Push(new(InputKind.KeyDown) { Key = Enum.Parse<Key>(char.IsDigit(key[0]) ? "D" + key : key) });
            Scene.Frame(.1f);
        }
        Assert.Equal(answer, heard);
    }

    /// <summary>Nobody has clicked into the field. The first Enter ends what is being written, and only what stands there then is founded.</summary>
    [Theory]
    [InlineData("听松 Enter", "听松", null, true)]
    [InlineData("听松 Enter Enter", "听松", "听松", false)]
    [InlineData("Enter Enter", "青岚", "青岚", false)]
    [InlineData("Backspace Enter Enter", "", null, true)]
    [InlineData("听松 Escape", "青岚", null, false)]
    public void TheBoardTakesWhatIsWritten(string keys, string written, string? founded, bool isOpen)
    {
        string? heard = null;
        var panel = UI.Open(Panel.NameSchool, (name, _) => heard = name)!;
        Scene.Frame((float)EventSystem.Glance);
        foreach (string key in keys.Split(' '))
        {
            Input.Push(Enum.TryParse(key, out Key pressed) ? new(InputKind.KeyDown) { Key = pressed } : new(InputKind.Text) { Text = key });
            Scene.Frame(.1f);
        }
        Assert.Equal(written, panel.Container["SchoolNameInput"].Node.Get<InputField>()!.Text);
        Assert.Equal((founded, isOpen), (heard, panel.IsOpen));
    }

    [Fact]
    public void AnAmountGoesToWhoAskedForIt()
    {
        var heard = new List<string>();
        var panel = UI.Open(Panel.EditAmount, new(2, 1, 5, 10, "草药", amount => heard.Add($"herbs {amount}")))!;
        // Another question while this one stands there doesn't change it.
        UI.Open(Panel.EditAmount, new(1, 1, 99, 1, "铁矿", amount => heard.Add($"ore {amount}")));
        panel.Container["AddBtn"].Button.Click.Raise();
        panel.Container["ConfirmBtn"].Button.Click.Raise();

        UI.Open(Panel.EditAmount, new(1, 1, 99, 1, "铁矿", amount => heard.Add($"ore {amount}")));
        panel.Container["CancelBtn"].Button.Click.Raise();
        // Nothing to choose from.
        UI.Open(Panel.EditAmount, new(3, 0, 0, 1, "木材", amount => heard.Add($"wood {amount}")));
        Assert.False(panel.Container["AddBtn"].Button.IsUsable || panel.Container["MinusBtn"].Button.IsUsable);
        panel.Container["ConfirmBtn"].Button.Click.Raise();
        Assert.Equal("herbs 30, wood 0", string.Join(", ", heard));
    }
}
