using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Script;

public sealed class TriggerTests
{
    const string Triggers = """
        { "morning": { "Enable": true, "AutoDisable": true, "mEvents": ["TimeEvent(>=, 1102070)"],
            "mActions": ["DisplayMessage('', '晨')", "SetVariable('mornings', 1)", "DelayTrigger(8, 'noon')"] },
          "noon": { "Ignore": true, "mActions": ["DisplayMessage('', '午')"] },
          "endless": { "Ignore": true, "mActions": ["SetVariable('rounds', SumInt(VariableValue('rounds'), 1))", "ExecuteTrigger('endless')", "ExecuteTrigger('endless')"] },
          "echo": { "Enable": true, "mEvents": ["QuestEvent('q', 3)", "QuestEvent('q', 3)"], "mActions": ["SetVariable('echoes', SumInt(VariableValue('echoes'), 1))"] } }
        """;

    static TestGame Game() => new(("data/Trigger/Triggers/all.json", Triggers));

    [Fact]
    public void ADateWritesItsLineADelayedTriggerFollowsAndAVariableOutlivesTheSave()
    {
        using var game = Game();
        game.Begin();
        TestGame.Live(2);
        var lines = RecordModel.Instance.Lines.Select(l => l.Text).Where(t => t is "晨" or "午");
        Assert.Equal(["晨", "午"], lines);

        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        string archive = ArchiveModel.Instance.mCurArchiveData!.ID;
        GlobalManager.Instance.EndGameImmediate();
        ArchiveModel.Instance.FindArchives();
        TestGame.Run(ArchiveModel.Instance.LoadSlot(archive, 0, false));
        Assert.Empty(game.Panels.Messages);
        Assert.Equal(1, TriggerModel.Instance.GetVariable("mornings")?.IntValue);
        Assert.False(TriggerModel.Instance.IsTriggerEnabled("morning"));
    }

    [Fact]
    public void OnlyWhatFitsTheEventRunsOnceForEachNodeThatFits()
    {
        using var game = Game();
        game.Begin();
        var context = ContextModel.Instance.GetContext();
        context.SetObjectArg(ContextArgType.TriggerQuest, "q");
        context.SetIntArg(ContextArgType.TriggerQuestStage, 2);
        Assert.False(TriggerModel.Instance.TriggerEvent(CustomFunctionType.QuestEvent, context));
        context.SetIntArg(ContextArgType.TriggerQuestStage, 3);
        Assert.True(TriggerModel.Instance.TriggerEvent(CustomFunctionType.QuestEvent, context));
        Assert.Equal(2, TriggerModel.Instance.GetVariable("echoes")!.IntValue);

        // Off and on again at once must not make it answer twice as often.
        TriggerModel.Instance.SetTriggerState("echo", false);
        TriggerModel.Instance.SetTriggerState("echo", true);
        TriggerModel.Instance.TriggerEvent(CustomFunctionType.QuestEvent, context);
        TriggerModel.Instance.TriggerEvent(CustomFunctionType.QuestEvent, context);
        Assert.Equal(6, TriggerModel.Instance.GetVariable("echoes")!.IntValue);
    }

    [Fact]
    public void ADynamicTriggerRemembersWhatItWasMadeFor()
    {
        using var game = Game();
        game.Begin();
        var context = ContextModel.Instance.GetContext();
        context.SetIntArg(ContextArgType.LoopInt, 4);
        var waits = new CustomFunction
        {
            FuncType = "QuestEvent",
            ArgList = [new() { ValueType = FunctionValueType.String, stringValue = "other" }, new() { functionValue = new() { FuncType = "LoopInt" } }],
        };
        var dynamic = TriggerModel.Instance.AddDynamicTrigger("noon", context, [waits]);
        context.SetIntArg(ContextArgType.LoopInt, 9);
        context.SetObjectArg(ContextArgType.TriggerQuest, "other");
        context.SetIntArg(ContextArgType.TriggerQuestStage, 9);
        Assert.False(TriggerModel.Instance.TriggerEvent(CustomFunctionType.QuestEvent, context));
        context.SetIntArg(ContextArgType.TriggerQuestStage, 4);
        Assert.True(TriggerModel.Instance.TriggerEvent(CustomFunctionType.QuestEvent, context));
        TriggerModel.Instance.RemoveDynamicTrigger(dynamic.ID);
        Assert.False(TriggerModel.Instance.TriggerEvent(CustomFunctionType.QuestEvent, context));
    }

    [Fact]
    public void WhatSetsItselfOffTwiceComesToAnEnd()
    {
        using var game = Game();
        game.Begin();
        for (int i = 1; i <= 2; i++)
        {
            int before = TriggerModel.Instance.GetVariable("rounds")?.IntValue ?? 0;
            Assert.True(TriggerModel.Instance.ExecuteIgnoreEvent("endless", false, new(), false));
            Assert.InRange(TriggerModel.Instance.GetVariable("rounds")!.IntValue - before, 2, 1000);
        }
    }
}
