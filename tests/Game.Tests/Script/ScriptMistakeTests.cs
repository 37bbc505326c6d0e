using Songfeng.ContentBuilder;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Script;

public sealed class ScriptMistakeTests
{
    [Fact]
    public void TheBuilderTellsWhatNeverWorksAndWhere()
    {
        using var game = new TestGame(
            ("data/Trigger.json", """
                { "VariableMap": { "guests": { "ID": "guests", "Type": 0 }, "smith": { "ID": "smith", "Type": 4 } },
                  "TriggerVariableTypeInfoMap": { "0": { "VariableValueType": "Int", "FunctionArgType": "Value" }, "4": { "VariableValueType": "Int", "FunctionArgType": "Character" } } }
                """),
            ("data/School.json", """{ "InitialItemMap": { "nothing": 1 } }"""),
            ("data/Formulas/Formulas/pay.json", """
                { "good": { "Expression": "(2 + VariableValue('guests')) * -1.5" }, "halved": { "Expression": "2 / * 3" }, "pair": { "Expression": "2 3" },
                  "text": { "Expression": "2 + CurTrigger()" } }
                """),
            ("data/Trigger/Triggers/good.json", """
                { "helper": { "Ignore": true }, "woken": { "mEvents": ["PlayerEvent(WinDuel)"] },
                  "guests": { "Enable": true, "Texts": { "Few": "人太少了" }, "mEvents": ["TimeEvent(>=, 1102070)"],
                    "mConditions": ["CompareValue($guests, >, NowTimeDay()) else 'Few'", "CompareFloat(Formular('good'), <, 3)"],
                    "mActions": ["ConditionalControl([Not(false), CheckVariable('guests', !=, 2)], ExecuteTrigger('helper'), SetTriggerState('woken', true))"] },
                  "rounds": { "Enable": true, "mEvents": ["PlayerEvent(WinDuel)"],
                    "mActions": ["ForCharacterGroupDoAction(GetPlayerCharacterList(), ForeachDoAction(1, 3, ExecuteTrigger('round')))"] },
                  "round": { "Ignore": true, "mActions": ["ForCharacterGroupDoAction(GetPlayerCharacterListMatching(CheckLover(GetFilterCharacter(), GetEnumCharacter())), SetCharacterFlag(GetFilterCharacter(), 'round', LoopInt()))"] } }
                """),
            ("data/Trigger/Triggers/wrong.json", """
                { "forgotten": { "Enable": true }, "asleep": { "mEvents": ["PlayerEvent(WinDuel)"], "mActions": ["SetTriggerState('asleep', true)"] },
                  "never": { "Enable": true, "mEvents": ["TimeEvent(=, 1502070)", "QuestEvent('q', LoopInt())", "TimeEvent(=, 101)"] },
                  "calls": { "Enable": true, "mEvents": ["PlayerEvent(WinDuel)"],
                    "mConditions": ["NoSuchThing()", "CompareValue(1, >)", "CompareValue(1, >, 'x')", "SumInt(1, 2)"],
                    "mActions": ["SkipRestAction(1)", "DisplayMessage('', GetTriggerText('Few'))", "SetFloatVariable('guests', 2)", "SetVariable('guest', 2)",
                                 "ExecuteTrigger('helpers')", "SetVariable('guests', RandFloat(1, 2))"] },
                  "talk": { "Enable": true, "Texts": { "1": "第二天，雨停了。", "2": "[Later=1]雨停了。", "3": "晴。\n阴。" }, "mEvents": ["PlayerEvent(WinDuel)", "DialogClickEvent('gate')"],
                    "mActions": ["CreateDialog('door', 'a')", "CreateDialogButton('dor', 1, 'b')", "SetQuestStage('rain', 3)", "NoSuchThing(School, >=)"] },
                  "people": { "Enable": true, "mEvents": ["SpecificEntityEvent('smiht', Given)", "SpecificEntityEvent('boat', SwitchToOn)"],
                    "mConditions": ["CheckEntityFlag('smith', 'paid')", "CheckEntityFlag('smith', 'payed')"], "mActions": ["SetEntityFlag('smith', 'paid')"] },
                  "words": { "Enable": true, "mEvents": ["BattleEvent('last-raed', PlayerWin)", "QueueMessageEnd('pot-lit')"],
                    "mConditions": ["StringIsInStringList(GetCacheObj(1), 'ask-pare')"],
                    "mActions": ["BattleForKill('last-raid', GetPlayerCharacterList(), GetCharacterEntityListInRegion(GetPlayerMapRegion(), 'smith'), true, false)",
                                 "AddMaskerMessageWithEntity('pot-lid', '盖好了。', 'smiht')",
                                 "SetTriggerVariable('guests', 'drei')", "AddModifier($guests, 'wet', 10)",
                                 "AddStringValue('ask-pear', GetCacheObj(1))", "PeopleTalkOf('flod', 3)", "SetTriggersState(true, 'flods')"] },
                  "pays": { "Enable": true, "mEvents": ["QuestEvent('rain', 0)"],
                    "mActions": ["ConditionalControl(CompareValue(Random(0, 2), =, 0), ConsumeMoney(5), LoseMoney(5))", "ConsumeMoney($guests)",
                                 "SetVariable('guests', 2)", "ConsumeMoney($guests)", "ConsumeMoney($smith)"] },
                  "dusk": { "Enable": true, "mEvents": ["PlayerEvent(WinDuel)"], "mActions": ["SetQuestStage('rain', 0)", "DelayTrigger(8, 'news')"] },
                  "news": { "Ignore": true, "mActions": ["DisplayMessage('', GetCharacterName($smith))"] },
                  "nobody": { "Enable": true, "mEvents": ["PlayerEvent(WinDuel)"], "mConditions": ["IsPlayer(GetEnumCharacter(), true)"],
                    "mActions": ["ForCharacterGroupDoAction(GetPlayerCharacterList(), FeedCharacter(GetEnumCharacter()))",
                                 "FeedCharacter(GetRandomCharacterFromList(GetPlayerCharacterListMatching(IsPlayer(GetFilterCharacter(), true))))",
                                 "ForeachDoAction(1, 3, DelayTrigger(LoopInt(), 'later'))"] },
                  "later": { "Ignore": true, "mActions": ["SetVariable('guests', LoopInt())"] } }
                """),
            ("data/MapEntity/MapEntityData/MapEntityData.json", """{ "DataMap": { "smith": {}, "boat": {} } }"""),
            ("data/MapEntity/MapEntityInfo/MapEntityInfo.json", """{ "DataMap": { "smith": {}, "boat": { "Type": "Fixture" } } }"""),
            ("data/QuestInfo/QuestInfo.json", """
                { "DataMap": { "rain": { "QuestStageMap": { "0": { "MessageList": [{ "TextID": "line", "EntityID": "smith" }, { "TextID": "lien", "EntityID": "smiht" }], "Options": [{ "TextID": "line", "LinkStage": 1, "Condition": "guests" }], "EndStage": true } } }, "snow": {} },
                  "TextMap": { "rain": { "ChildMap": { "0": { "Map": { "line": "傍晚，雨还在下。" } } } } } }
                """));
        Scene.Reset(); // the builder starts it by itself
        var build = new Build(game.Folder, "", checkOnly: true);
        Builder.RunSteps(build);

        var told = new StringWriter();
        build.Problems.Print(told);
        Assert.Equal("""
            data/Formulas/Formulas/pay.json:1: halved
            data/Formulas/Formulas/pay.json:1: pair
            data/Formulas/Formulas/pay.json:2: text
            data/MapEntity/MapEntityData/MapEntityData.json:1: boat
            data/MapEntity/MapEntityData/MapEntityData.json:1: smith
            data/MapEntity/MapEntityInfo/MapEntityInfo.json:1: boat
            data/MapEntity/MapEntityInfo/MapEntityInfo.json:1: smith
            data/MapEntity/MapEntityInfo/MapEntityInfo.json:1: smith
            data/QuestInfo/QuestInfo.json:1: rain.QuestStageMap.0.MessageList[1].EntityID
            data/QuestInfo/QuestInfo.json:1: rain.QuestStageMap.0
            data/QuestInfo/QuestInfo.json:1: rain.QuestStageMap.0
            data/QuestInfo/QuestInfo.json:1: rain.QuestStageMap.0
            data/QuestInfo/QuestInfo.json:1: rain.QuestStageMap.0
            data/QuestInfo/QuestInfo.json:1: rain.QuestStageMap.0
            data/QuestInfo/QuestInfo.json:1: snow
            data/School.json:1: InitialItemMap
            data/Trigger/Triggers/wrong.json:1: asleep
            data/Trigger/Triggers/wrong.json:1: forgotten
            data/Trigger/Triggers/wrong.json:2: never.mEvents[0]
            data/Trigger/Triggers/wrong.json:2: never.mEvents[1]
            data/Trigger/Triggers/wrong.json:2: never.mEvents[1]
            data/Trigger/Triggers/wrong.json:2: never.mEvents[1]
            data/Trigger/Triggers/wrong.json:2: never.mEvents[2]
            data/Trigger/Triggers/wrong.json:4: calls.mConditions[0]
            data/Trigger/Triggers/wrong.json:4: calls.mConditions[1]
            data/Trigger/Triggers/wrong.json:4: calls.mConditions[2]
            data/Trigger/Triggers/wrong.json:4: calls.mConditions[3]
            data/Trigger/Triggers/wrong.json:5: calls.mActions[0]
            data/Trigger/Triggers/wrong.json:5: calls.mActions[1]
            data/Trigger/Triggers/wrong.json:5: calls.mActions[2]
            data/Trigger/Triggers/wrong.json:5: calls.mActions[3]
            data/Trigger/Triggers/wrong.json:6: calls.mActions[4]
            data/Trigger/Triggers/wrong.json:6: calls.mActions[5]
            data/Trigger/Triggers/wrong.json:7: talk.Texts.1
            data/Trigger/Triggers/wrong.json:7: talk.Texts.3
            data/Trigger/Triggers/wrong.json:7: talk.mEvents[1]
            data/Trigger/Triggers/wrong.json:8: talk.mActions[0]
            data/Trigger/Triggers/wrong.json:8: talk.mActions[1]
            data/Trigger/Triggers/wrong.json:8: talk.mActions[2]
            data/Trigger/Triggers/wrong.json:8: talk.mActions[3]
            data/Trigger/Triggers/wrong.json:9: people.mEvents[0]
            data/Trigger/Triggers/wrong.json:9: people.mEvents[1]
            data/Trigger/Triggers/wrong.json:10: people.mConditions[1]
            data/Trigger/Triggers/wrong.json:11: words.mEvents[0]
            data/Trigger/Triggers/wrong.json:11: words.mEvents[1]
            data/Trigger/Triggers/wrong.json:12: words.mConditions[0]
            data/Trigger/Triggers/wrong.json:14: words.mActions[1]
            data/Trigger/Triggers/wrong.json:14: words.mActions[1]
            data/Trigger/Triggers/wrong.json:15: words.mActions[2]
            data/Trigger/Triggers/wrong.json:15: words.mActions[3]
            data/Trigger/Triggers/wrong.json:15: words.mActions[3]
            data/Trigger/Triggers/wrong.json:16: words.mActions[5]
            data/Trigger/Triggers/wrong.json:16: words.mActions[6]
            data/Trigger/Triggers/wrong.json:18: pays.mActions[0]
            data/Trigger/Triggers/wrong.json:19: pays.mActions[3]
            data/Trigger/Triggers/wrong.json:19: pays.mActions[4]
            data/Trigger/Triggers/wrong.json:21: news
            data/Trigger/Triggers/wrong.json:22: nobody.mConditions[0]
            data/Trigger/Triggers/wrong.json:23: nobody.mActions[0]
            data/Trigger/Triggers/wrong.json:24: nobody.mActions[1]
            data/Trigger/Triggers/wrong.json:26: later.mActions[0]
            """.Split('\n'), told.ToString().Trim().Split('\n').Select(line => string.Join(": ", line.Split(": ")[..2])));
        Assert.Contains("nobody.mActions[0]: GetEnumCharacter has no answer here: it wants GetFilterCharacter", told.ToString());
        Assert.Contains("later.mActions[0]: LoopInt has no answer here: it belongs into ForeachDoAction", told.ToString());
    }
}
