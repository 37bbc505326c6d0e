/*
 * Checks when triggers run, what makes them wait and what survives a save, using small trigger
 * tables that replace the game's own in most tests. Tests raise an event through TriggerEvent with
 * a lent context that carries its arguments, or call a trigger by name through ExecuteIgnoreEvent.
 * Actions leave their traces in variables and records, which the assertions read. In the lists
 * given to Rulebook.Hold the cases share one game, so later ones rely on the state that earlier
 * ones left.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Script;

public sealed class TriggerTests
{
    /// <summary>
    /// "morning" switches itself off after it has run and puts "noon" off by 8 quarters, which is
    /// two hours. "endless" calls itself twice in each run. "echo" lists the same event twice on
    /// purpose, so one matching event runs it twice.
    /// </summary>
    const string TriggerTable = """
        { "morning": { "Enable": true, "AutoDisable": true, "mEvents": ["TimeEvent(>=, 1102070)"],
            "mActions": ["DisplayMessage('', '晨')", "SetVariable('mornings', 1)", "DelayTrigger(8, 'noon')"] },
          "noon": { "Ignore": true, "mActions": ["DisplayMessage('', '午')"] },
          "endless": { "Ignore": true, "mActions": ["SetVariable('rounds', SumInt(VariableValue('rounds'), 1))", "ExecuteTrigger('endless')", "ExecuteTrigger('endless')"] },
          "echo": { "Enable": true, "mEvents": ["QuestEvent('q', 3)", "QuestEvent('q', 3)"], "mActions": ["SetVariable('echoes', SumInt(VariableValue('echoes'), 1))"] } }
        """;

    static TestGame Game() => new(("data/Trigger/Triggers/all.json", TriggerTable));

    [Fact]
    public void ADateWritesItsLineADelayedTriggerFollowsAndAVariableOutlivesTheSave()
    {
        using var game = Game();
        game.Begin();
        TestGame.Live(2);
        // Other lines may be recorded meanwhile, so only these two are kept; their order shows
        // that the delayed one came second.
        var lines = Records.Lines.Select(l => l.Text).Where(t => t is "晨" or "午");
        Assert.Equal(["晨", "午"], lines);

        TestGame.Run(Archives.SaveData(0));
        // The id is taken while the game is still running, as it is needed to find the save again
        // after the game has ended.
        string archive = Archives.CurArchiveData!.ID;
        GlobalManager.Instance.EndGameImmediate();
        Archives.FindArchives();
        TestGame.Run(Archives.LoadSlot(archive, 0, auto: false));
        Assert.Empty(game.Panels.Messages);
        Assert.Equal(1, Triggers.GetVariable("mornings")?.IntValue);
        // AutoDisable has to be saved too, or "morning" could fire again in the loaded game.
        Assert.False(Triggers.IsTriggerEnabled("morning"));
    }

    [Fact]
    public void OnlyWhatFitsTheEventRunsOnceForEachNodeThatFits()
    {
        using var game = Game();
        game.Begin();
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.TriggerQuest, "q");
        // The quest fits but the stage doesn't: both arguments have to match, otherwise
        // TriggerEvent finds nothing to run and returns false.
        context.SetIntArg(ContextArgType.TriggerQuestStage, 2);
        Assert.False(Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context));
        context.SetIntArg(ContextArgType.TriggerQuestStage, 3);
        Assert.True(Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context));
        Assert.Equal(2, Triggers.GetVariable("echoes")!.IntValue);

        // Off and on again at once must not make it answer twice as often.
        Triggers.SetTriggerState("echo", enable: false);
        Triggers.SetTriggerState("echo", enable: true);
        Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context);
        Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context);
        // One event gave 2, and two more add 2 each, which makes 6. Had switching on registered
        // the nodes a second time, each event would add 4 and the total would be 10.
        Assert.Equal(6, Triggers.GetVariable("echoes")!.IntValue);
    }

    [Fact]
    public void ADynamicTriggerRemembersWhatItWasMadeFor()
    {
        using var game = Game();
        game.Begin();
        using var context = Contexts.Lend();
        // The event's second argument is the call LoopInt, not a number. It is worked out when the
        // trigger is added, so the trigger waits for stage 4.
        context.SetIntArg(ContextArgType.LoopInt, 4);
        var waits = new CustomFunction
        {
            FuncType = "QuestEvent",
            ArgList = [new() { ValueType = FunctionValueType.String, StringValue = "other" }, new() { FunctionValue = new() { FuncType = "LoopInt" } }],
        };
        var dynamic = Triggers.AddDynamicTrigger("noon", context, [waits]);
        // The same context now says 9. If the argument were worked out anew at each event, stage 9
        // would match here and the first assertion below would fail.
        context.SetIntArg(ContextArgType.LoopInt, 9);
        context.SetObjectArg(ContextArgType.TriggerQuest, "other");
        context.SetIntArg(ContextArgType.TriggerQuestStage, 9);
        Assert.False(Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context));
        context.SetIntArg(ContextArgType.TriggerQuestStage, 4);
        Assert.True(Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context));
        // Removal goes by the id that AddDynamicTrigger gave out, not by "noon", the trigger that
        // is run.
        Triggers.RemoveDynamicTrigger(dynamic.ID);
        Assert.False(Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context));
    }

    [Fact]
    public void WhatSetsItselfOffTwiceComesToAnEnd()
    {
        using var game = Game();
        game.Begin();
        // The second round shows that whatever stopped the first doesn't keep the trigger from
        // running again.
        for (int i = 1; i <= 2; i++)
        {
            int before = Triggers.GetVariable("rounds")?.IntValue ?? 0;
            Assert.True(Triggers.ExecuteIgnoreEvent("endless", showFailedMsg: false, new(), ignoreCondition: false));
            // At least 2 means that it did call itself, at most 1000 that it was stopped in time.
            // As each run starts two more, ten full levels would already make 1023.
            Assert.InRange(Triggers.GetVariable("rounds")!.IntValue - before, 2, 1000);
        }
    }

    [Fact]
    public void TriggersActWhenTheyMay()
    {
        // "idle" has no Enable and so starts switched off. "picky" needs the variable "open" and
        // has an action behind SkipRestAction that must not run. "late" counts its runs,
        // "calls-off" cancels the delayed trigger whose id is in "off", and "own" notes which
        // dynamic trigger it believes to be running.
        using var game = new TestGame(("data/Trigger/Triggers/all.json", """
            { "idle": { "mEvents": ["QuestEvent('q', 1)"], "mActions": ["SetVariable('idle', 1)"] },
              "picky": { "Enable": true, "mEvents": ["QuestEvent('q', 1)"], "mConditions": ["CompareValue(VariableValue('open'), >=, 1) else 'Shut'"],
                "mActions": ["SetVariable('picky', 1)", "SkipRestAction()", "SetVariable('skipped', 1)"] },
              "late": { "Ignore": true, "mActions": ["SetVariable('late', SumInt(VariableValue('late'), 1))"] },
              "calls-off": { "Ignore": true, "mActions": ["DelayTriggerRemove(VariableValue('off'))"] },
              "own": { "Enable": true, "mEvents": ["QuestEvent('q', 2)"], "mActions": ["SetVariable('own', CurDynamicTrigger())"] } }
            """), ("texts/more.json", """{ "Shut": "门还关着。" }"""));
        game.Begin();
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.TriggerQuest, "q");
        context.SetIntArg(ContextArgType.TriggerQuestStage, 1);
        int cancelled = 0;
        // The order of the rows matters: "open" is set only after both refusals, "late" keeps its
        // count from one row to the next, and the context stays at quest stage 2 once the row
        // about "own" has changed it.
        Rulebook.Hold(
            ("a trigger that is off in a new game waits until it is switched on", 0, () => Answer("idle")),
            ("and acts from then on", 1, () =>
            {
                Triggers.SetTriggerState("idle", enable: true);
                Answer("idle");
                return Answer("idle");
            }),
            ("nothing happens while a condition doesn't hold", 0, () => Answer("picky")),
            ("nor if it is called by name, and one reads why", (false, "门还关着。"), () =>
                (Triggers.ExecuteIgnoreEvent("picky", showFailedMsg: true, context, ignoreCondition: false), Records.Lines[^1].Text)),
            ("then it happens", 1, () =>
            {
                Triggers.AddVariable("open").IntValue = 1;
                return Answer("picky");
            }),
            ("what is to be skipped is skipped", 0, static () => Value("skipped")),
            ("what is put off comes in its time, and once", "0 0 1 1", () =>
            {
                // Two are put off and the earlier one is cancelled. The readings after 0, 1, 2 and
                // 3 quarters are 0, 0, 1, 1: nothing at the first quarter, one run at the second,
                // no repeat at the third.
                Triggers.AddDelayTrigger(DelayTriggerType.Execute, 2, "late");
                cancelled = Triggers.AddDelayTrigger(DelayTriggerType.Execute, 1, "late").ID;
                Triggers.RemoveDelayTrigger(cancelled);
                return string.Join(' ', Enumerable.Range(0, 4).Select(static quarter =>
                {
                    if (quarter > 0)
                        Pass(1);
                    return Value("late");
                }));
            }),
            ("what is called off in the quarter in which it is due doesn't come either", 1, static () =>
            {
                // Both are due in the same quarter, and the one to be cancelled was queued first.
                // The count must stay at the 1 left by the row before, so cancelling has to work
                // even while due triggers are being handled.
                Triggers.AddVariable("off").IntValue = Triggers.AddDelayTrigger(DelayTriggerType.Execute, 1, "late").ID;
                Triggers.AddDelayTrigger(DelayTriggerType.Execute, 1, "calls-off");
                Pass(1);
                return Value("late");
            }),
            ("a trigger of the tables isn't taken for one that a script has added for the same event", -1, () =>
            {
                // "late" now waits for the same event as "own", but as a dynamic trigger with an
                // id of its own.
                Triggers.AddDynamicTrigger("late", context, [ScriptText.ReadCall("QuestEvent('q', 2)")]);
                context.SetIntArg(ContextArgType.TriggerQuestStage, 2);
                Answer("own");
                // In the second round "late" has certainly run before, so an id left over from it
                // would show up in "own" in place of -1.
                return Answer("own");
            }),
            ("a mark for a while is gone when it is over", (true, false), static () =>
            {
                // Checked on both sides of its end: after one quarter the mark still holds, after
                // the second it is gone.
                Triggers.SetCountdownFlag("wet", 2);
                Pass(1);
                bool before = Triggers.CheckCountdownFlag("wet");
                Pass(1);
                return (before, Triggers.CheckCountdownFlag("wet"));
            }),
            ("a mark that is taken from somebody is gone", false, static () =>
            {
                Triggers.SetEntityFlag("guest", "paid");
                Triggers.RemoveEntityFlag("guest", "paid");
                return Triggers.CheckEntityFlag("guest", "paid");
            }),
            ("of who is no more nothing is remembered", false, static () =>
            {
                Triggers.SetEntityFlag("guest", "paid");
                // The predicate picks who is to be forgotten; here it accepts everybody, so the
                // flag has to go.
                Triggers.ForgetEntities(static _ => true);
                return Triggers.CheckEntityFlag("guest", "paid");
            }));

        int Answer(string variable)
        {
            Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context);
            return Value(variable);
        }

        // A variable that was never set counts as 0, which lets a case expect 0 when its trigger
        // did not run.
        static int Value(string variable) => Triggers.GetVariable(variable)?.IntValue ?? 0;
    }

    /// <summary>Whoever answers as before doesn't read under a new question what came of the old one.</summary>
    [Theory]
    [InlineData("", "一甲二乙三丙一甲", "hall yard gate hall")]
    [InlineData("guest Ask", "三丙一甲二乙三丙", "gate hall yard gate")]
    public void AQuestionThatComesBackIsAnotherScene(string heardInAnOldGame, string told, string seen)
    {
        // Each text has three ways of saying it, one to a line. The answer has to use the line
        // that the question used, so 甲 belongs to 一, 乙 to 二 and 丙 to 三, and the seen places go
        // round in step with them.
        using var game = new TestGame(("data/Trigger/Triggers/all.json", """
            { "guest": { "Ignore": true, "Seen": ["hall", "yard", "gate"], "Texts": { "Ask": "一\n二\n三" }, "mActions": ["DisplayMessage('', GetTriggerText('Ask'))"] },
              "guest-answered": { "Enable": true, "Texts": { "1": "甲\n乙\n丙" }, "mEvents": ["DialogClickEvent('guest')"],
                "mActions": ["DisplayMessage('', GetTriggerText('1'))"] } }
            """));
        game.Begin();
        // An old count of 57 acts as if two of the three ways had been heard: the first question
        // is 三, and then it starts over with 一. The empty key belongs to no text, so in the first
        // row the game begins afresh.
        Texts.Turns[heardInAnOldGame] = 57;
        using var context = Contexts.Lend();
        // The answer is tied to the question through the id of the clicked dialog, which is the
        // trigger's name in its scoped form.
        context.SetObjectArg(ContextArgType.ClickedDialogID, TriggerModel.Scoped("guest"));
        var unheard = new List<bool>();
        var scenes = new List<string?>();
        for (int i = 0; i < 4; i++)
        {
            // Asked before the question is put, since putting it uses up a way. The scene is read
            // between question and answer, while the question still stands.
            unheard.Add(Scenes.HasUnheard(Triggers.GetTrigger("guest")!));
            Triggers.ExecuteIgnoreEvent("guest", showFailedMsg: false, context, ignoreCondition: false);
            scenes.Add(Scenes.FindSeen(Triggers.GetTrigger("guest")));
            Triggers.TriggerEvent(CustomFunctionType.DialogClickEvent, context);
        }
        // Four rounds write two lines each, so the last 8 are those of this loop.
        Assert.Equal(told, string.Concat(Records.Lines.TakeLast(8).Select(static line => line.Text)));
        Assert.Equal(seen, string.Join(' ', scenes));
        Assert.Equal(heardInAnOldGame == "" ? [true, true, true, false] : [true, false, false, false], unheard);
    }

    /// <summary>It was asked and settled when it had only one way of asking.</summary>
    [Fact]
    public void WhatWasSettledIsAskedAnewInOtherWords()
    {
        using var game = new TestGame(("data/Trigger/Triggers/all.json", """
            { "hoe": { "Ignore": true, "Texts": { "Ask": "一\n二" }, "mActions": ["DisplayMessage('', GetTriggerText('Ask'))"] } }
            """));
        game.Begin();
        var hoe = Triggers.GetTrigger("hoe")!;
        List<string> settled = ["hoe"];
        // A second way of asking hasn't been heard yet, so "hoe" is taken off the list. The
        // settled one counts as heard, which is why Tell goes on with 二 and not with 一.
        Scenes.AskAnew(hoe, settled);
        Assert.Empty(settled);
        Assert.Equal("二", Scenes.Tell(hoe, "Ask"));

        settled.Add("hoe");
        Scenes.AskAnew(hoe, settled);
        Assert.Equal(["hoe"], settled); // both ways have been heard
    }

    /// <summary>Somebody with a question comes by day, not on a day that shall be quiet, and not right after another.</summary>
    [Fact]
    public void QuestionsComeOneAfterTheOther()
    {
        using var game = Game();
        game.Begin();
        SetHour(10);
        Rulebook.Hold(
            ("somebody may ask by day", true, static () => Triggers.TryAsk()),
            ("the next one waits", false, static () => Triggers.TryAsk()),
            ("until some time has passed", true, static () =>
            {
                Pass(TriggerModel.Peace);
                // The wait may have ended at night, when nobody asks, so the hour is set back to
                // day.
                SetHour(10);
                return Triggers.TryAsk();
            }),
            ("nobody asks at night", false, static () =>
            {
                // The mark left by the last question is removed, so that only the hour can be the
                // reason for the refusal.
                Triggers.RemoveCountdownFlag(IDs.Asked);
                SetHour(23);
                return Triggers.TryAsk();
            }),
            ("nobody asks on a quiet day", false, static () =>
            {
                // By day again and with no question just asked, so only the quiet mark is left to
                // refuse.
                SetHour(10);
                Triggers.SetCountdownFlag(IDs.Quiet, 10);
                return Triggers.TryAsk();
            }));

        static void SetHour(int hour)
        {
            // The time is in seconds: on day 3 at 10 o'clock it is 3 * 86400 + 36000 = 295200. The
            // L makes the product a long, which an int would overflow after some 24,800 days.
            TestGame.SetTime(Time.Today * 86_400L + hour * 3600);
            Time.StartTime();
        }
    }

    /// <summary>So many quarters of an hour.</summary>
    static void Pass(int quarters)
    {
        // The goal is fixed before time runs on, and reaching or passing it ends the wait, so a
        // step that skips a quarter can't make it endless.
        int until = Time.TotalQuarters + quarters;
        TestGame.RunUntil(() => Time.TotalQuarters >= until, 1);
    }

    /// <summary>A saved game in which something waits for an event that is called otherwise today goes on without it.</summary>
    [Fact]
    public void AnUnknownEventCostsNoGame()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var saved = SaveFiles.None;
        // The saved event carries a name that no longer fits the key registered for it. Loading
        // takes both steps, LoadUserData and then AfterLoadUserData, and has to get through them
        // without throwing.
        saved.Write("Trigger", new TriggerUserData
        {
            DynamicTriggerMap =
            {
                [1] = new()
                {
                    ID = 1, TriggerID = "cup-noticed",
                    Events = { ScriptText.ReadCall("EnterMapEvent('linjiang')") }, RegisteredEventKeys = { "[ArriveEvent]linjiang" },
                },
            },
        });
        Triggers.LoadUserData(saved);
        Triggers.AfterLoadUserData();
        // The trigger from the tables must still be switched on, although the dynamic one saved
        // for it waits for an unknown event.
        Assert.True(Triggers.IsTriggerEnabled("cup-noticed"));
    }
}
