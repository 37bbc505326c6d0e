using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Script;

public sealed class TriggerTests
{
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
        var lines = Chronicle.Lines.Select(l => l.Text).Where(t => t is "晨" or "午");
        Assert.Equal(["晨", "午"], lines);

        TestGame.Run(Archives.SaveData(0));
        string archive = Archives.CurArchiveData!.ID;
        GlobalManager.Instance.EndGameImmediate();
        Archives.FindArchives();
        TestGame.Run(Archives.LoadSlot(archive, 0, auto: false));
        Assert.Empty(game.Panels.Messages);
        Assert.Equal(1, Triggers.GetVariable("mornings")?.IntValue);
        Assert.False(Triggers.IsTriggerEnabled("morning"));
    }

    [Fact]
    public void OnlyWhatFitsTheEventRunsOnceForEachNodeThatFits()
    {
        using var game = Game();
        game.Begin();
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.TriggerQuest, "q");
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
        Assert.Equal(6, Triggers.GetVariable("echoes")!.IntValue);
    }

    [Fact]
    public void ADynamicTriggerRemembersWhatItWasMadeFor()
    {
        using var game = Game();
        game.Begin();
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.LoopInt, 4);
        var waits = new CustomFunction
        {
            FuncType = "QuestEvent",
            ArgList = [new() { ValueType = FunctionValueType.String, StringValue = "other" }, new() { FunctionValue = new() { FuncType = "LoopInt" } }],
        };
        var dynamic = Triggers.AddDynamicTrigger("noon", context, [waits]);
        context.SetIntArg(ContextArgType.LoopInt, 9);
        context.SetObjectArg(ContextArgType.TriggerQuest, "other");
        context.SetIntArg(ContextArgType.TriggerQuestStage, 9);
        Assert.False(Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context));
        context.SetIntArg(ContextArgType.TriggerQuestStage, 4);
        Assert.True(Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context));
        Triggers.RemoveDynamicTrigger(dynamic.ID);
        Assert.False(Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context));
    }

    [Fact]
    public void WhatSetsItselfOffTwiceComesToAnEnd()
    {
        using var game = Game();
        game.Begin();
        for (int i = 1; i <= 2; i++)
        {
            int before = Triggers.GetVariable("rounds")?.IntValue ?? 0;
            Assert.True(Triggers.ExecuteIgnoreEvent("endless", showFailedMsg: false, new(), ignoreCondition: false));
            Assert.InRange(Triggers.GetVariable("rounds")!.IntValue - before, 2, 1000);
        }
    }

    /// <summary>A saved game in which something waits for an event that is called otherwise today goes on without it.</summary>
    [Fact]
    public void AnUnknownEventCostsNoGame()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var saved = SaveFiles.None;
        saved.Write("Trigger", new TriggerUserData
        {
            DynamicTriggerMap =
            {
                [1] = new()
                {
                    ID = 1, TriggerID = "cup",
                    Events = { ScriptText.ReadCall("EnterMapnEvent('linjiang')") }, RegisteredEventKeys = { "[ArriveEvent]linjiang" },
                },
            },
        });
        Triggers.LoadUserData(saved);
        Triggers.AfterLoadUserData();
        Assert.True(Triggers.IsTriggerEnabled("cup"));
    }
}
