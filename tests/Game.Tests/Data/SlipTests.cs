/*
 * Writes small games with slips put in on purpose, has the content builder check them without
 * building, and looks for the problems it tells. The tests hand their files to TestGame or write
 * them into its folder, then call Check, which returns the whole report as one string. AssertTold
 * wants each expected piece somewhere in that string, and further asserts make sure that a sound
 * neighbour of a slip isn't told as well. Where a slip shows only beside what was there before,
 * Commit has to run first and the files are overwritten after it. Expected pieces name a line of
 * the written file, so a moved line break in the data changes them.
 */
using System.Diagnostics;
using Songfeng.ContentBuilder;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Data;

/// <summary>Everything here can be read, and would be nothing in play, or something else than was meant.</summary>
public sealed class SlipTests
{
    static readonly (string File, string Text)[] slips =
    [
        ("data/Recipe.json", """
            { "RecipeInfoMap": {
              "bun": { "ItemInfoID": "bun", "Amount": 0, "RequiredSkillLevel": 300 },
              "soup": { "ItemInfoID": "soup", "Materials": { "soup": 1, "bun": -1 } },
              "bread": { "ItemInfoID": "bun" } } }
            """),
        ("data/ItemInfo/ItemInfo/all.json", """
            { "bun": { "Grade": 99 },
              "soup": { "Properties": { "Weight": -3, "PaperMinLevel": 80, "PaperMaxLevel": 10 } },
              "book": { "ContainRecipe": "bun" },
              "copy": { "ContainRecipe": "bun", "AttackEffectList": [{ "EffectType": "Combo" }] } }
            """),
        ("data/Farm.json", """{ "CropInfoMap": { "1": { "ItemInfoID": "bun", "SeedID": "bun", "SeasonFlags": [true, true, true] } } }"""),
        ("data/Research/ResearchInfo/all.json", """{ "oven": { "PreconditionList": ["bricks"] }, "bricks": { "PreconditionList": ["oven"], "X": 1 } }"""),
        ("data/Shop.json", """
            { "ShopInfoMap": {
              "smith": { "GoodsList": [{ "InfoID": "bun", "MinAmount": 5, "MaxAmount": 3 }] },
              "grinder": { "Type": "Smith", "UseTemplate": true, "PurchasePriceRatioMap": { "Sword": 3 } },
              "weaver": { "Type": "Smith" } } }
            """),
        ("data/Building.json", """
            { "BuildingInfoMap": { "House": { "Looks": [{ "Outside": ["house"] }, { "If": "HasFoundOut()", "Outside": ["loft"] }] },
              "Clinic": { "RelyBuildings": ["Dispensary"] }, "Dispensary": { "RelyBuildings": ["Clinic"] } } }
            """),
        ("data/MapEntity/MapEntityInfo/MapEntityInfo/all.json", """
            { "guard": { "TimeTableList": [{ "DateTime": { "Hours": 5 }, "Duration": 640, "Probability": 100 },
              { "DateTime": { "Days": 5 }, "Duration": 640, "Probability": 100 }] } }
            """),
        ("data/Character/ChrInfo/all.json", """
            { "smith": { "Age": 12,
                "Texts": { "Name": "铁匠" } },
              "nobody": {} }
            """),
        ("data/Festival.json", """
            { "FestivalInfoMap": {
              "1": { "ID": 1, "Story": "tide", "EveningTriggerID": "evening", "StartTime": { "Months": 4, "Days": 9 }, "Duration": 96 },
              "2": { "ID": 2, "Story": "ebb", "EveningTriggerID": "evening", "StartTime": { "Months": 4, "Days": 9 }, "Duration": 96 },
              "3": { "ID": 3, "Story": "stars", "StartTime": { "Months": 5, "Days": 9 }, "Duration": 96 },
              "4": { "ID": 4, "FirstHour": 25, "StartTime": { "Months": 1, "Days": 9 }, "Duration": 96 } } }
            """),
        ("texts/tide.json", """{ "Festival.tide.When": "天黑以后。", "Festival.tide.Start": "潮来了。", "Festival.tide.Story": "看潮。", "Festival.tide.End": "潮退了。" }"""),
        ("data/Martial/MartialInfo/all.json", """
            { "leap": { "PropertyRequirements": [{ "PropertyType": "Lucky", "CompareType": "LargerEqual", "Value": 30 }],
              "PrerequisiteMap": { "MartialLevel": { "DataMap": { "leap": 5000 } } } },
              "hop": { "ActiveMovesListMap": { "Fist": [1, 2, 3] }, "MovesInfoMap": {
                "1": { "ID": 1, "RequiredChoke": 2 },
                "2": { "ID": 2, "RequiredChoke": 3 },
                "3": { "ID": 3, "RequiredChoke": 3, "HideInBattle": true } } } }
            """),
        ("data/Forest/Forest.json", """{ "DispatchWorkTypeMap": { "CutDown": 0, "Hunt": 1 } }"""),
        ("data/Forest/ForestAreaInfo/ForestAreaInfo/all.json", """
            { "grove": { "ObjectMap": [{}, {}] },
              "slope": { "ObjectMap": [{}] } }
            """),
        ("data/Mine.json", """
            { "ProductTable": [{ "ItemInfoIDTable": ["bun"] }], "AreaInfoMap": { "cellar": { "ID": "cellar", "OreMap": { "bun": 5 } },
              "pit": { "ID": "pit", "OreMap": { "bun": 5, "soup": 5 } } } }
            """),
        ("data/Stable.json", """{ "AreaInfoMap": { "town": {} } }"""),
        ("data/Estate.json", """
            { "RegionInfoMap": { "coach-town": { "ID": "coach-town", "MapID": "town", "RegionID": "well", "Type": "Stable", "StableAreaID": "town" },
              "coach-reef": { "ID": "coach-reef", "MapID": "town", "RegionID": "well", "Type": "Stable", "StableAreaID": "reef" } } }
            """),
        ("data/Bounty/BountyInfo/all.json", """{ "thief": { "MinLevel": 60, "MaxLevel": 60 } }"""),
        ("data/Talk.json", """
            { "Lines": [
              { "id": "hot", "say": "greet", "who": "woman", "when": "summer winter", "text": "热。" },
              { "id": "hot", "say": "greet", "who": "woman", "when": "summer|winter rain", "text": "湿。" },
              { "id": "iron", "say": "greet", "who": "smith", "where": "kitchen", "text": "我不在这儿。" },
              { "id": "mute", "say": "greet", "who": "woman", "weight": 0, "text": "没人听。" },
              { "id": "flakes", "say": "greet", "who": "woman", "when": "summer snow", "text": "六月也下。" }] }
            """),
        ("data/MapEntity/MapEntityData/MapEntityData.json", """
            { "DataMap": { "smith": { "LocationID": "town", "RegionID": "forge" },
              "smiht": {} } }
            """),
        ("data/QuestInfo/QuestInfo/all.json", """
            { "tide": { "QuestStageMap": { "1": {}, "3": {} } }, "egg": { "PreQuest": "hen", "QuestStageMap": { "0": { "TriggerEntityID": "smith", "EndStage": true } } },
              "hen": { "PreQuest": "egg", "Texts": { "0": { "line0": "我看看。", "line1": "他说：我看看。" } }, "QuestStageMap": {
                "0": { "TriggerEntityID": "smith", "MessageList": [{ "TextID": "line0" }, { "TextID": "line1" }],
                  "Options": [{ "TextID": "option0" }, { "TextID": "option1", "LinkStage": 8 }] },
                "7": {} } },
              "round": { "Texts": { "0": { "line0": "磨盘转了一圈，又转了一圈，驴没说停。" } }, "QuestStageMap": {
                "0": { "NextStage": 1, "MessageList": [{ "TextID": "line0" }] },
                "1": { "Options": [{ "TextID": "option0", "LinkStage": 0 }] }, "2": { "EndStage": true } } },
              "square": { "Texts": { "0": { "line0": "磨盘转了一圈，又转了一圈，驴没说停。" } }, "QuestStageMap": { "0": { "EndStage": true } } },
              "fork": { "Texts": { "0": { "option0": "给三文", "option1": "走开" } }, "QuestStageMap": { "0": { "TriggerEntityID": "smith",
                  "Options": [{ "TextID": "option0", "LinkStage": 1 }, { "TextID": "option1", "LinkStage": 2 }] },
                "1": { "Options": [{ "TextID": "option0", "LinkStage": 3 }] }, "3": { "EndStage": true },
                "2": {} } },
              "dawn": { "QuestStageMap": { "0": { "Options": [{ "TextID": "option0", "LinkStage": 1 }] }, "1": { "EndStage": true } } },
              "dusk": { "QuestStageMap": { "0": { "NextStage": 1 }, "1": { "Options": [{ "TextID": "option0", "LinkStage": 2 }] }, "2": { "EndStage": true } } } }
            """),
        ("data/Errand/ErrandInfo/all.json", """
            { "lost-hen": { "ConditionTriggerIdx": 2,
                "EntityInfoList": [{ "Type": "EntityInfo", "MapRegionIdx": 1 }],
                "MapRegionList": [{ "Type": "Entity" }],
                "QuestStages": [{}] } }
            """),
        ("data/ModifierInfo/ModifierInfo/all.json", """{ "full": {}, "dizzy": {} }"""),
        ("data/Map/MapInfo/all.json", """
            { "town": { "IsShow": true, "RegionDataDict": {
              "forge": { "ExitInfoList": [{ "Direction": 9, "LocationID": "town", "RegionID": "forge" },
                { "Direction": 4, "LocationID": "town", "RegionID": "well" }, { "Direction": 6, "RegionID": "well" }] },
              "well": {} } },
              "reef": { "IsShow": true, "PosX": 1800, "PosY": 300 } }
            """),
        ("data/Trigger.json", """
            { "VariableMap": { "tide": { "ID": "tide", "Type": 0 }, "card": { "ID": "card", "Type": 2 }, "deck": { "ID": "deck", "Type": 20 }, "said": { "ID": "said", "Type": 20 } },
              "TriggerVariableTypeInfoMap": { "0": { "VariableValueType": "Int", "FunctionArgType": "Value" }, "2": { "VariableValueType": "String", "FunctionArgType": "StringValue" },
                "20": { "VariableValueType": "StringList", "FunctionArgType": "StringList" } } }
            """),
        ("data/Trigger/Triggers/all.json", """
            { "evening": { "Ignore": true, "mActions": ["ConditionalControl(CompareValue($tide, <=, 3), SetQuestStage('tide', $tide))"] },
              "draw": { "Enable": true, "mEvents": ["PlayerEvent(WinDuel)"], "mActions": [
                "AddStringValue('ask-pare', $deck)",
                "SetStringVariable('card', GetStringValueFromListByIndex($deck, 0))", "ExecuteTrigger(StringVariableValue('card'))"] },
              "ask-pear": { "Ignore": true, "Texts": { "1": "甜", "2": "酸", "3": "不吃" }, "mActions": [
                "CreateDialog('ask-pear', '吃梨么？')", "AddStringValue('ask-pear', $said)",
                "ForeachDoAction(1, 4, CreateDialogButton('ask-pear', LoopInt(), GetTriggerText(IntToString(LoopInt()))))"] },
              "eaten": { "Enable": true, "mEvents": ["DialogClickEvent('ask-pear')"],
                "mConditions": ["CheckCountdownFlag(true, 'full')", "Not(CheckCountdownFlag(true, 'full'))",
                  "CompareValue(GetMoney(), >=, 10)", "CompareValue(GetMoney(), <, 10)",
                  "CompareValue(GetMoney(), <, 0)"],
                "mActions": ["AddModifier(GetLeader(), 'full', -240)","SetCountdownFlag('full', 9)",
                "AddMaskerMessage('eeten', '吃完了。')",
                "ConditionalControl(CompareValue(ClickedDialogButtonID(), =, 7), AddMoney(1))"] },
              "fifth": { "Enable": true, "mEvents": ["PlayerEvent(WinDuel)"], "Texts": { "cheers": "{0}和{1}干了。", "night": "[Later 1]醒了。" },
                "mConditions": ["CompareValue(NowTimeSeason(), =, 5)"],
                "mActions": ["DisplayMessage(FormatText1(GetTriggerText('cheers'), 'a'))", "ReviveEntity('playr')"] },
              "drifts": { "Enable": true, "mEvents": ["PlayerEvent(WinDuel)"], "mConditions": ["CheckWeather(true, Snow)", "CompareValue(NowTimeSeason(), <, 4)"] },
              "again": { "Enable": true, "mEvents": ["QuestEvent('round', 2)"], "mActions": ["SetQuestStage('round', 2)"] },
              "toll": { "Enable": true, "mEvents": ["PlayerEvent(WinDuel)"], "Texts": {
                  "1": "给两文", "2": "给五文",
                  "3": "不给", "4": "给一文" },
                "mActions": ["CreateDialog('toll', '过桥两文。')",
                  "ForeachDoAction(1, 4, CreateDialogButton('toll', LoopInt(), GetTriggerText(IntToString(LoopInt()))))"] },
              "toll-paid": { "Enable": true, "mEvents": ["DialogClickEvent('toll')"], "mActions": [
                "ConditionalControl(CompareValue(ClickedDialogButtonID(), =, 2), ConsumeMoney(50))",
                "ConditionalControl(CompareValue(ClickedDialogButtonID(), =, 3), ConsumeMoney(2))",
                "ConditionalControl(CompareValue(ClickedDialogButtonID(), =, 3), AddMoney(2))",
                "ConditionalControl(CompareValue(ClickedDialogButtonID(), =, 4), ConsumeMoney(1))"] },
              "sunrise": { "Enable": true, "mEvents": ["PlayerEvent(WinDuel)"], "mActions": [
                "DisplayMessage('reddish', 'a')", "DisplayMessage('c83296', 'a')", "DisplayMessage('#f00', 'a')",
                "AddMaskerMessage('dawn', '天亮了。')", "ConditionalControl(CheckWeather(true, Snow), SetQuestStage('dawn', 0))"] },
              "sunset": { "Enable": true, "mEvents": ["QuestEvent('dusk', 0)"], "mActions": ["AddMaskerMessage('dusk', '天黑了。')"] } }
            """),
        ("texts/money.json", """{ "Money.Coins": "{0}文" }"""),
    ];

    /// <summary>
    /// Runs the whole game of slips once and asks the report two things: that it holds what is
    /// expected, and that it is silent about rows which look much like a slip and are none. A new
    /// slip needs its row in the data and its piece in the expected list; further problems that
    /// nobody lists don't make the test fail.
    /// </summary>
    [Fact]
    public void AnAuthorIsToldOfEachWithItsLine()
    {
        // The slips share one game because many show only between two files. The trigger 'evening'
        // in Triggers/all.json counts to 3, and the quest 'tide' in QuestInfo/all.json has the
        // stages 1 and 3, so the message about the missing evening 2 comes out at the festival in
        // Festival.json.
        using var game = new TestGame(slips);
        string told = Check(game.Folder);
        // A piece is path, line, place in the file and message, and may break off before the
        // message ends. Some numbers follow from the data: the exit from forge to well has
        // Direction 4, and the way back is wanted with 3; 'ask-pear' makes buttons 1 to 4 and has
        // texts for 1 to 3, so '4' is missing; the answer 2 of 'toll' speaks of 五文, five, and
        // 'toll-paid' takes 50 for it. The order of the pieces is of no account.
        string[] expected =
        [
            "data/Recipe.json:2: RecipeInfoMap.bun: nothing comes of it",
            "data/Recipe.json:2: RecipeInfoMap.bun: RequiredSkillLevel goes from 0 to 200, and here it is 300",
            "data/Recipe.json:3: RecipeInfoMap.soup: it is made of itself",
            "data/Recipe.json:3: RecipeInfoMap.soup: Materials: there can't be -1 of 'bun'",
            "data/Recipe.json:4: RecipeInfoMap.bread: another recipe makes the same: 'RecipeInfoMap.bun'",
            "data/ItemInfo/ItemInfo/all.json:1: bun: Grade goes from 0 to 4, and here it is 99",
            "data/ItemInfo/ItemInfo/all.json:2: soup: Properties.Weight is 0 at least, and here it is -3",
            "data/ItemInfo/ItemInfo/all.json:2: soup: PaperMinLevel 80 is above PaperMaxLevel 10",
            "data/ItemInfo/ItemInfo/all.json:4: copy: it teaches bun, like 'book'",
            "data/ItemInfo/ItemInfo/all.json:4: copy.AttackEffectList[0]: nothing sets it off: RequireAction",
            "data/Farm.json:1: CropInfoMap.1: its SeasonFlags are for the four seasons",
            "data/Research/ResearchInfo/all.json:1: oven: it can never begin: oven waits for bricks waits for oven",
            "data/Shop.json:2: ShopInfoMap.smith.GoodsList[0]: MinAmount 5 is above MaxAmount 3",
            "data/Shop.json:3: ShopInfoMap.grinder: PurchasePriceRatioMap.Sword goes from 0 to 0.7",
            "data/Shop.json:3: ShopInfoMap.grinder: there is no text 'Trade.Smith'",
            "data/Shop.json:3: ShopInfoMap.grinder: nobody says what all shops of the type Smith have",
            "data/Shop.json:4: ShopInfoMap.weaver: its shelves are empty",
            "data/Building.json:1: BuildingInfoMap.House: it always has its look 0",
            "data/Building.json:2: BuildingInfoMap.Clinic: it can never begin: Clinic waits for Dispensary waits for Clinic",
            "data/MapEntity/MapEntityInfo/MapEntityInfo/all.json:1: guard.TimeTableList[0]: it begins anew each day",
            "data/Character/ChrInfo/all.json:1: smith: nobody is younger than 18",
            "data/Character/ChrInfo/all.json:3: nobody: it has no name",
            "data/Festival.json:2: FestivalInfoMap.1: 'evening' counts to 3, and 'tide' has no evening 2",
            "data/Festival.json:3: FestivalInfoMap.2: 'tide' is on these days",
            "data/Festival.json:3: FestivalInfoMap.2: there is no text 'Festival.ebb.When'",
            "data/Festival.json:3: FestivalInfoMap.2: its evening 'evening' doesn't go on with 'ebb'",
            "data/Festival.json:4: FestivalInfoMap.3: there is no such day",
            "data/Festival.json:5: FestivalInfoMap.4: nothing is told there",
            "data/Festival.json:5: FestivalInfoMap.4: FirstHour goes from 0 to 23, and here it is 25",
            "data/Errand/ErrandInfo/all.json:1: lost-hen.ConditionTriggerIdx: there is no trigger 2",
            "data/Errand/ErrandInfo/all.json:2: lost-hen.EntityInfoList: there is no place 1",
            "data/Errand/ErrandInfo/all.json:3: lost-hen.MapRegionList: there is no person -1",
            "data/Errand/ErrandInfo/all.json:1: lost-hen: it never ends",
            "data/ModifierInfo/ModifierInfo/all.json:1: dizzy: nobody ever gets into this state",
            "data/Map/MapInfo/all.json:4: town.RegionDataDict.well: there is no way back to 'town/forge': it wants an exit there with \"Direction\": 3",
            "data/Map/MapInfo/all.json:2: town.RegionDataDict.forge.ExitInfoList[0]: Direction goes from 0 to 7, and here it is 9",
            "data/Map/MapInfo/all.json:3: town.RegionDataDict.forge.ExitInfoList[2]: it leads nowhere",
            "data/Martial/MartialInfo/all.json:1: leap.PropertyRequirements[0]: nobody has so much Lucky: 30, and 8 is the most to ask for",
            "data/Martial/MartialInfo/all.json:2: leap.PrerequisiteMap.MartialLevel: DataMap.leap goes from 0 to 500",
            "data/Martial/MartialInfo/all.json:5: hop.MovesInfoMap.2: nobody ever learns it: its RequiredChoke is 3, and 2 is the most",
            "data/Forest/ForestAreaInfo/ForestAreaInfo/all.json:2: slope: its ObjectMap wants a list for each of CutDown, Hunt",
            "data/Mine.json:2: AreaInfoMap.pit: nobody can dig for 'soup' there",
            "data/Estate.json:2: RegionInfoMap.coach-reef: nobody can ride there",
            "data/Bounty/BountyInfo/all.json:1: thief: nobody is wanted beyond level",
            "data/Talk.json:2: nobody ever says it: summer and winter never hold at once",
            "data/Talk.json:3: Lines[1]: another line has this id: 'Lines[0]'",
            "data/Talk.json:4: nobody ever says it: 'smith' stands in 'town/forge'",
            "data/Talk.json:6: nobody ever says it: there is no such weather in that season",
            "data/Talk.json:5: Lines[3]: weight is 0.01 at least, and here it is 0",
            "data/QuestInfo/QuestInfo/all.json:1: egg: it can never begin: egg waits for hen waits for egg",
            "data/QuestInfo/QuestInfo/all.json:2: hen: it never ends",
            "data/QuestInfo/QuestInfo/all.json:3: hen.QuestStageMap.0: 'line0' says 我, and nobody says it",
            "data/QuestInfo/QuestInfo/all.json:3: hen.QuestStageMap.0: the answer 'option1' leads nowhere",
            "data/QuestInfo/QuestInfo/all.json:5: hen.QuestStageMap.7: nothing leads to this stage",
            "data/QuestInfo/QuestInfo/all.json:7: round.QuestStageMap.0: the player never gets out of it",
            "data/QuestInfo/QuestInfo/all.json:8: round.QuestStageMap.1: the player never gets out of it",
            "data/QuestInfo/QuestInfo/all.json:9: square: its text “磨盘转了一圈，又转了一圈，驴没说停。” is still that of 'round'",
            "data/QuestInfo/QuestInfo/all.json:10: fork.Texts.0.option0: it speaks of 三文, and no money changes hands",
            "data/QuestInfo/QuestInfo/all.json:10: fork.QuestStageMap.0: nobody is asked for its answers",
            "data/QuestInfo/QuestInfo/all.json:13: fork.QuestStageMap.2: nothing follows, and the quest isn't over",
            "data/Trigger/Triggers/all.json:21: toll.Texts.1: it speaks of 两文, and no money changes hands",
            "data/Trigger/Triggers/all.json:21: toll.Texts.2: it speaks of 五文, and costs 50",
            "data/Trigger/Triggers/all.json:22: toll.Texts.3: it declines, and costs money all the same",
            "data/Trigger/Triggers/all.json:25: toll-paid.mActions: two actions are for the answer 3, and none for 1",
            "data/Trigger/Triggers/all.json:19: again: it never ends: it tells the stage again after which it comes",
            "data/Trigger/Triggers/all.json:18: drifts.mConditions: it can never run: CheckWeather(true, Snow) doesn't hold in that season",
            "data/Trigger/Triggers/all.json:31: sunrise.mActions[0]: DisplayMessage, color: 'reddish' is no colour",
            "data/Trigger/Triggers/all.json:3: draw.mActions[0]: there is no Trigger 'ask-pare'; 'ask-pear' is the nearest",
            "data/Trigger/Triggers/all.json:5: ask-pear: it can never run",
            "data/Trigger/Triggers/all.json:7: ask-pear.mActions[2]: the trigger has no text '4'",
            "data/Trigger/Triggers/all.json:9: eaten.mConditions: it can never run: CheckCountdownFlag(true, 'full') would have to hold and not to hold",
            "data/Trigger/Triggers/all.json:9: eaten.mConditions: it can never run: GetMoney() can't be as much and as little as that",
            "data/Trigger/Triggers/all.json:11: eaten.mConditions[4]: this can never hold: CompareValue(GetMoney(), <, 0)",
            "data/Trigger/Triggers/all.json:12: eaten.mActions[0]: AddModifier, minutes: it is -1 at least, and here it is -240",
            "data/Trigger/Triggers/all.json:13: eaten.mActions[2]: there is no story 'eeten'",
            "data/Trigger/Triggers/all.json:14: eaten.mActions[3]: this can never hold: CompareValue(ClickedDialogButtonID(), =, 7)",
            "data/Trigger/Triggers/all.json:16: fifth.mConditions[0]: this can never hold: CompareValue(NowTimeSeason(), =, 5)",
            "data/Trigger/Triggers/all.json:17: fifth.mActions[0]: the text 'cheers' has a place {1}, and FormatText1 puts nothing there",
            "data/Trigger/Triggers/all.json:17: fifth.mActions[1]: ReviveEntity, what: there is no MapEntityData 'playr'; 'player' is the nearest",
            "data/Trigger/Triggers/all.json:15: fifth.Texts.night: nobody knows what [Later 1] means",
            "data/Recipe.json:3: RecipeInfoMap.soup: nobody ever learns it",
            "data/Map/MapInfo/all.json:5: reef: it would lie in the sea",
            "data/MapEntity/MapEntityData/MapEntityData.json:1: smiht: there is no MapEntityInfo 'smiht'",
            "data/MapEntity/MapEntityData/MapEntityData.json:1: smiht: it stands nowhere",
        ];
        // Only looks whether the pieces are there. What must not be told needs the asserts that
        // follow, each with a sound row that differs from a faulty one in a single respect.
        AssertTold(expected, told);
        Assert.DoesNotContain("data/Talk.json:3: nobody", told);
        // The trigger 'eaten' gives the state 'full' through AddModifier, and that is enough here,
        // even though the conditions of 'eaten' contradict one another. 'dizzy' is given by
        // nothing and is told.
        Assert.DoesNotContain(": full: nobody", told);
        // Both lines have 我 and neither has a speaker in its message. In 'line1' the 我 comes after
        // 他说：, so it belongs to somebody who is quoted; in 'line0' it belongs to nobody.
        Assert.DoesNotContain("'line1' says 我", told);
        // The fourth answer offers 一文, one, and 'toll-paid' takes 1 for the button 4, so text and
        // price agree. Its neighbours 1 to 3 each differ from what is taken.
        Assert.DoesNotContain("toll.Texts.4", told);
        // Both rows last 640. The first names only an hour and therefore comes round each day; the
        // second names a day, and the same length is no slip there.
        Assert.DoesNotContain("guard.TimeTableList[1]", told);
        // Sound neighbours in one pattern. Moves 1 and 3 of 'hop' pass, as 1 wants a RequiredChoke
        // of 2, which is the most, and 3 is hidden in battle. 'grove' has two lists for the two
        // kinds of work, 'cellar' only has ore from the ProductTable, 'coach-town' names an area
        // that Stable.json has, and 'c83296' and '#f00' are both taken for colours.
        Assert.DoesNotMatch(@"hop\.MovesInfoMap\.[13]|grove: its|cellar: nobody|coach-town: nobody can|sunrise\.mActions\[[12]", told);
        // These stages have Options and no TriggerEntityID, yet aren't told. Stage 1 of 'fork'
        // follows from an answer of stage 0, stage 1 of 'dusk' follows from stage 0 by NextStage,
        // and 'dawn' is told and set to stage 0 by the trigger 'sunrise'. Stage 0 of 'fork' names
        // the smith, and has no message in front of its answers; that one is in the expected list.
        Assert.DoesNotMatch(@"(fork\.QuestStageMap\.1|dawn\.QuestStageMap\.0|dusk\.QuestStageMap\.1): nobody", told);
    }

    /// <summary>
    /// The files here are proper JSON whose contents don't fit what the game wants: a word for a
    /// number, an unknown member, an id that two files share. They all go into one game, so the
    /// test also holds the rule that one unreadable file doesn't keep the others from being told.
    /// </summary>
    [Fact, MeantToFail]
    public void WhatCannotBeReadIsToldInWords()
    {
        // The game starts without files of the test, which writes them itself. File.WriteAllText
        // makes no folders: the one for items is made here, and the others it writes to have to be
        // there once TestGame is built.
        using var game = new TestGame();
        Directory.CreateDirectory(Path.Combine(game.Folder, "data/ItemInfo/ItemInfo"));
        File.WriteAllText(Path.Combine(game.Folder, "data/ItemInfo/ItemInfo/a.json"), """
            { "tea": {},
              "bun": {} }
            """);
        // The same id in a second file of the same folder. The message comes at a.json and names
        // b.json, so the file names belong to what is checked.
        File.WriteAllText(Path.Combine(game.Folder, "data/ItemInfo/ItemInfo/b.json"), """{ "bun": {} }""");
        File.WriteAllText(Path.Combine(game.Folder, "data/Recipe.json"), """{ "RecipeInfoMap": { "bun": { "Amount": "zwei" } } }""");
        File.WriteAllText(Path.Combine(game.Folder, "data/Festival.json"), """{ "FestivalInfoMap": { "1": { "Duration": "lang" } } }""");
        File.WriteAllText(Path.Combine(game.Folder, "data/ModifierInfo/ModifierInfo/c.json"), """{ "dusty": { "TriggerMap": { "GenericEntityFall": {} } } }""");
        File.WriteAllText(Path.Combine(game.Folder, "data/Character/ChrInfo/a.json"), """
            { "smith": { "CharacterSettings": [["Family", "poor"],
              ["Exprience", "fond-wine"]] } }
            """);
        File.WriteAllText(Path.Combine(game.Folder, "data/Item/Item.json"), """
            { "RandomPropertyMap": {
              "sharp": { "Type": "Martial", "MoveIDs": 3 } } }
            """);
        // One run for the six files. The pieces below leave out the folders in front, so they hold
        // as long as the end of the path, the line and the place are right.
        string told = Check(game.Folder);
        // Only the place is asked for here; the words of this message may change without breaking
        // the test.
        Assert.Contains("c.json:1: dusty.TriggerMap", told);
        Assert.Contains("ChrInfo/a.json:2: smith.CharacterSettings[1]: there is no ChrSettingType 'Exprience'", told);
        Assert.Contains("Item.json:2: RandomPropertyMap.sharp: there is no member 'MoveIDs'; 'MoveID' is the nearest", told);
        Assert.Contains("a.json:2: bun: 'bun' stands in b.json, too", told);
        Assert.Contains("Recipe.json:1: RecipeInfoMap.bun.Amount: a number is wanted here", told);
        Assert.Contains("Festival.json:1: FestivalInfoMap.1.Duration: a number is wanted here", told);
    }

    /// <summary>The reader of such files only tells at which sign it lost the thread.</summary>
    [Theory]
    [InlineData("""
        { "tea": { "Grade": 1 }
          "bun": {} }
        """, "a.json:2: a comma is missing before this")]
    [InlineData("""{ "tea": { "Icon": "tea.png, "Grade": 1 } }""", "a.json:1: a quote is missing, or one too many")]
    [InlineData("""{ "tea": { "Types": [{ "Grade": 1 ] } }""", "a.json:1: something in front of this ] is still open")]
    [InlineData("""{ "tea": { "Grade": 1 }""", "a.json:1: the file ends before everything is closed")]
    [InlineData("""{ "tea": { "Grade": 1，"Icon": "tea" } }""", "a.json:1: a Chinese ， stands here, and , is wanted")]
    [InlineData("""{ "茶": { “Grade”: 1 } }""", "a.json:1: a Chinese “ stands here, and \" is wanted")]
    [InlineData("""
        {
          // a brew {
          "tea": { "Types": [1],
            "Say": "{\"",
          "bun": {}
        }
        """, "a.json:5: the { of line 3 isn't closed before this")]
    [InlineData("""{ "1": { "ID": 2 } }""", "a.json:1: it stands under 1, and its ID is 2")]
    public void WhatIsWrittenWrongIsToldInWords(string text, string expected)
    {
        using var game = new TestGame(("data/a.json", text));
        Assert.Contains(expected, Check(game.Folder));
    }

    /// <summary>Everybody who appears is grown up, and so is who loves. Whoever remembers may have been a child.</summary>
    [Theory]
    [InlineData("十四岁就跟邻居姑娘好上了。", "'十四岁' stands beside '好上'")]
    [InlineData("他娶她那天，她十五六岁。", "'十五六岁' stands beside '娶'")]
    [InlineData("七岁的小孩", "'七岁的小': whoever appears is 18 or older")]
    [InlineData("今年十七岁，力气不小。", "'今年十七岁': whoever appears")]
    [InlineData("我今年十七，头一回跟人说这句：我喜欢你。", "'我今年十七' stands beside '喜欢你'")]
    [InlineData("他今年十六了。", "'他今年十六': whoever appears")]
    [InlineData("十六那年嫁过来的，井还是那口井。", "'十六那年' stands beside '嫁'")]
    [InlineData("十六那年学的打铁。三十六那年成的亲。", null)]
    [InlineData("我十七，排在他后头。今年十五，月亮圆。", null)]
    [InlineData("七岁那年摔过一跤，记到现在。", null)]
    [InlineData("三岁的小马，牙口好。", null)]
    [InlineData("他比媳妇大两岁。", null)]
    [InlineData("后排的小孩也扎了马步。", "'小孩' is a child")]
    [InlineData("牧童骑着牛回来。", "'牧童' is a child")]
    [InlineData("多少年没见娃娃鱼了。老顽童还是孩子气，牌子上写着童叟无欺。", null)]
    [InlineData("二十五岁成的亲。二十八岁娶的媳妇，一样。", null)]
    public void NobodyIsAChild(string text, string? fault)
    {
        // The text is put between quotes as it is, so a row here may have no straight quote and no
        // backslash. Several sound rows hide a slip inside a longer word: 三十六 ends in 十六, 二十五岁 in
        // 十五岁, and 娃娃鱼 begins with 娃娃. In 十六那年学的打铁。三十六那年成的亲。 the young age and the wedding are in
        // two sentences, and don't belong together.
        using var game = new TestGame(("texts/past.json", $$"""{ "Past": "{{text}}" }"""));
        string told = Check(game.Folder);
        // A null fault means that the file isn't mentioned at all, whatever the reason; any other
        // row has to be mentioned. The next line then wants the very words of the fault, so that a
        // row can't pass because of another problem in the same file.
        Assert.Equal(fault is null, !told.Contains("past.json"));
        Assert.Contains(fault ?? "", told);
    }

    /// <summary>What belongs to another hour, another weather or somebody else than its row has it. What is still to come may be otherwise.</summary>
    [Fact]
    public void WordsThatContradictTheirRowAreTold()
    {
        (string Row, string Text, string? Wrong)[] talk =
        [
            ("greet\", \"when\": \"rain", "雪把烟囱堵了。进来烤。", "'雪把' doesn't go with 'rain'"),
            ("greet\", \"when\": \"rain|snow", "雪把门堵了。", null),
            ("greet\", \"when\": \"autumn", "入冬头一天，先把炉子生了。", "'入冬头' doesn't go with 'autumn'"),
            ("greet\", \"when\": \"autumn afternoon", "快入冬了，等天黑以后再说。", null),
            ("greet", "不送了。改天来，凳子留着。", "'不送' doesn't go with 'greet'"),
            ("bye", "不送了，路上有灯。", null),
            ("greet\", \"who\": \"zhoushan", "我媳妇给我絮了双棉袜。", "'我媳妇' doesn't go with 'zhoushan'"),
            ("greet\", \"thinks\": \"stranger", "又来了？坐。", "'又来了' doesn't go with 'stranger'"),
            ("greet\", \"thinks\": \"stranger|friend", "又来了？这回坐近点。", null),
        ];
        // Each Row is pasted behind "say": " and in front of the closing quote, and so brings
        // further members with it: greet", "when": "rain becomes "say": "greet", "when": "rain".
        // This is why those strings break off inside a quote. The rows are joined with a line
        // break and the first follows the bracket at once, so the row with index i is on line i +
        // 1. The other files hold pairs as well: 'farrier' appears at 15 and speaks of early
        // morning, and the first festival runs from 5 to 9 and says after dark.
        using var game = new TestGame(
            ("data/Talk.json", $"{{ \"Lines\": [{string.Join(",\n", talk.Select(static (line, i) =>
                $"{{ \"id\": \"{i}\", \"text\": \"{line.Text}\", \"say\": \"{line.Row}\" }}"))}] }}"),
            ("data/Trigger/Triggers/all.json", """
                { "frost": { "Enable": true, "Texts": { "1": "入冬头一场霜。" }, "mEvents": ["TimeEvent(>=, 1303070)"] },
                  "ice": { "Enable": true, "Texts": { "1": "入冬头一场冰。" }, "mEvents": ["TimeEvent(>=, 1403070)"] } }
                """),
            ("data/MapEntity/MapEntityInfo/MapEntityInfo/all.json", """
                { "farrier": { "TimeTableList": [{ "DateTime": { "Hours": 15 }, "Duration": 56 }],
                    "Texts": { "AppearDesc": "一大早，马先打了个响鼻。", "DisappearDesc": "天亮了，马睡了。" } } }
                """),
            ("data/Festival.json", """
                { "FestivalInfoMap": {
                  "1": { "ID": 1, "Story": "tide", "FirstHour": 5, "LastHour": 9, "StartTime": { "Months": 4, "Days": 9 }, "Duration": 96 },
                  "2": { "ID": 2, "Story": "tide", "FirstHour": 18, "LastHour": 5, "StartTime": { "Months": 3, "Days": 9 }, "Duration": 96 } } }
                """),
            ("texts/tide.json", """{ "Festival.tide.When": "天黑以后，潮来。" }"""));
        // Builds the pieces for the talk from the same rows as the file, so index and line can't
        // drift apart. A row with a null Wrong leaves a piece that ends in a blank, and the Where
        // drops it. The numbers are given before that: row 1 falls away and row 2 still becomes
        // "Talk.json:3: Lines[2]". Five of the nine rows remain, and with the three pieces written
        // out that makes eight.
        string[] expected =
        [
            .. talk.Select(static (line, i) => $"Talk.json:{i + 1}: Lines[{i}]: {line.Wrong}").Where(static line => !line.EndsWith(' ')),
            "Triggers/all.json:1: frost: '入冬头' doesn't go with 'autumn'",
            "MapEntityInfo/all.json:1: farrier: '一大早，' doesn't go with 'afternoon'",
            "Festival.json:2: FestivalInfoMap.1: '天黑以后' doesn't go with 'dawn|morning'",
        ];
        // Keeps only the lines about contradictions, since this small game may be told other
        // problems too, and those are of no interest here.
        string[] told = [.. Check(game.Folder).Split('\n').Where(static line => line.Contains("doesn't go with"))];
        // The number has to agree, which AssertTold wouldn't ask. It is what catches a sound row
        // that is told by mistake, such as the trigger 'ice', the second festival or the talk
        // about rain or snow: any of them would make a ninth line.
        Assert.Equal(expected.Length, told.Length);
        // Looks for each piece in some line, in whatever order they come. Together with the count
        // above this leaves no room for a line that nobody expects.
        Assert.All(expected, line => Assert.Contains(told, one => one.Contains(line)));
    }

    /// <summary>
    /// The age wanted comes from the words: whoever marries is 18 at least, and 成亲二十年 is twenty
    /// years of marriage, so 18 + 20 = 38.
    /// </summary>
    [Fact]
    public void WhoeverHasBeenMarriedForLongIsOlder()
    {
        // Both settings use the same text by its key and differ only in MinAge. 30 is too young by
        // eight years, and 38 is just enough, which checks the limit from both sides.
        using var game = new TestGame(("texts/past.json", """{ "Past": "成亲二十年，没红过脸。" }"""),
            ("data/Character/ChrSetting_Experience.json", """{ "calm": { "Desc": "Past", "MinAge": 30 }, "old": { "Desc": "Past", "MinAge": 38 } }"""));
        string told = Check(game.Folder);
        Assert.Contains("calm: '成亲二十年' wants somebody of 38 at least", told);
        // The quote after the colon narrows this to the message about years of marriage; another
        // problem of 'old' wouldn't break the test.
        Assert.DoesNotContain("old: '", told);
    }

    /// <summary>Editors of all kinds write these files.</summary>
    [Fact]
    public void AFileInAnotherEncodingIsToldAndAMarkBeforeItIsRead()
    {
        using var game = new TestGame();
        File.WriteAllBytes(Path.Combine(game.Folder, "data/gbk.json"), [.. "{\n \"tea\": \""u8, 0xB2, 0xE8, .. "\" }"u8]);
        // The mark U+FEFF becomes three bytes in front of an otherwise sound file. If it were
        // taken for content, the JSON after it couldn't be read and the file would be told.
        File.WriteAllBytes(Path.Combine(game.Folder, "data/Festival.json"), [.. "\uFEFF"u8, .. """{ "FestivalInfoMap": {} }"""u8]);
        string told = Check(game.Folder);
        Assert.Contains("gbk.json:2: these signs are no UTF-8", told);
        // The name alone may not appear, so this also fails if the file is told for some reason
        // other than the mark.
        Assert.DoesNotContain("Festival.json", told);
    }

    /// <summary>Sixty come of it where six were meant.</summary>
    [Fact]
    public void WhatEarnsTooMuchIsTold()
    {
        // Two recipes for the same thing, with the same work and the same materials, and only the
        // Amount differs. Six buns at 10 less four flour at 5 leave 60 - 20 = 40 for 100 of work;
        // sixty buns leave 600 - 20 = 580. That is 14.5 times as much, as 3561 is to 245 in the
        // message.
        using var game = new TestGame(
            ("data/ItemInfo/ItemInfo/all.json", """{ "bun": { "Properties": { "Value": 10 } }, "flour": { "Properties": { "Value": 5 } } }"""),
            ("data/Recipe.json", """
                { "RecipeInfoMap": {
                  "bun": { "ItemInfoID": "bun", "Amount": 6, "WorkToMake": 100, "Materials": { "flour": 4 } },
                  "more": { "ItemInfoID": "bun", "Amount": 60, "WorkToMake": 100, "Materials": { "flour": 4 } } } }
                """));
        // The message compares with the best other recipe of its kind, so a second one has to be
        // there for anything to be told. A change of Value, Amount, WorkToMake or Materials above
        // changes both sums.
        Assert.Contains(
            "Recipe.json:3: RecipeInfoMap.more: a day's work at it earns 3561 coins, and at the best other one of its kind 245", Check(game.Folder));
    }

    /// <summary>Among many of a kind one sees what is usual; whoever means it otherwise says so.</summary>
    [Fact]
    public void WhatIsFarFromAllOthersIsTold()
    {
        // Rows puts row i on line i, and each file has one row that is out of line. Among the
        // items bar-4 weighs 800 where the others go from 6 to 17. In the recipes work and time
        // double together, but row 7 has the time of row 4, 90 << 4 = 1440, and the work 40 << 7 =
        // 5120 where row 4 has 640. lake-5 lies in 'hill', unlike the other lakes, and 0.16 stands
        // between 1.4 and 1.8.
        using var game = new TestGame(
            ("data/ItemInfo/ItemInfo/all.json", Rows(12, static i =>
                (i == 9 ? "// 90000: gold\n" : "")
                + $$"""  "bar-{{i}}": { "Properties": { "Weight": {{(i == 4 ? 800 : i + 5)}}, "Value": {{(i == 9 ? 90_000 : i + 20)}} } }""")),
            ("data/Recipe.json", $$"""
                { "RecipeInfoMap": {{Rows(12, static i =>
                    $$"""  "{{i}}": { "WorkToMake": {{40 << i}}, "FermentationTime": {{90 << (i == 7 ? 4 : i)}} }""")}} }
                """),
            ("data/MapEntity/MapEntityData/MapEntityData/all.json", Rows(12, static i =>
                $$"""  "{{(i % 2 == 0 ? "hill" : "lake")}}-{{i}}": { "LocationID": "{{(i % 2 == 0 || i == 5 ? "hill" : "lake")}}" }""")),
            ("data/Farm.json", """
                { "HarvestRatio": [1, 1.2, 1.4,
                  0.16, 1.8, 2, 2.2] }
                """));
        string told = Check(game.Folder);
        string[] expected =
        [
            "ItemInfo/all.json:4: bar-4: Properties.Weight is 800, and the highest other one 17 (can wait)",
            "Recipe.json:7: RecipeInfoMap.7: WorkToMake is 5120, and the highest that goes with FermentationTime 1440 640 (can wait)",
            "MapEntityData/all.json:5: lake-5: it is called after 'lake', and its LocationID is 'hill', unlike all others of its kind (can wait)",
            "Farm.json:2: HarvestRatio[3]: it is 0.16, and all others in this row only rise (can wait)",
        ];
        AssertTold(expected, told);
        // The Value of bar-9 is as far from the others as the weight of bar-4, but the comment
        // above it names the same number. Such a comment is how an author says that it is meant,
        // and so nothing is told.
        Assert.DoesNotContain("90000", told);
    }

    /// <summary>A row was copied and something in it forgotten, or a text stands where another belongs.</summary>
    [Fact]
    public void WhatStandsInTheWrongPlaceIsTold()
    {
        // A row is written over several lines here and then pressed into one, so that row i stays
        // on line i. Among the 18 teas one name is a sentence, one text is that of the row before,
        // and three begin with a comma, half a pair of quotes or a blank. Among the 30 triggers
        // one each has another Catalog, a <= for time, 5000 for 5 and a loop from 4 to 3. The
        // other rows are needed, since only they show what is usual.
        using var game = new TestGame(
            ("data/ItemInfo/ItemInfo/all.json", Rows(18, static i => $$"""
                "tea-{{i}}": { "Texts": { "Name": "{{(i == 4 ? "他把茶喝了。" : $"茶{i}")}}",
                "Desc": "{{(i == 8 ? "，" : i == 10 ? "“" : i == 12 ? " " : "")}}泡第{{(i == 6 ? 5 : i)}}回。" } }
                """.Trim().ReplaceLineEndings(" "))),
            ("data/Map/MapInfo/all.json", """{ "town": { "Texts": { "Name": "临江" } }, "hill": { "Texts": { "Name": "松岭" } } }"""),
            ("data/QuestInfo/QuestInfo/all.json", """
                { "tea": { "Texts": {
                    "0": { "Desc": "去松岭。", "line0": "喝茶。",
                      "line1": "喝茶。" },
                    "1": { "Desc": "松岭的人在临江等着。" } },
                  "QuestStageMap": {
                    "0": { "LocationID": "town", "RegionID": "gate", "NextStage": 1 },
                    "1": { "LocationID": "town", "RegionID": "gate", "EndStage": true } } } }
                """),
            ("data/Trigger/Triggers/all.json", Rows(30, static i => $$"""
                "ask-{{i}}": { "Catalog": "{{(i == 3 ? "Guest" : "Question")}}", "Enable": true,
                "mEvents": ["TimeEvent({{(i == 7 ? "<=" : ">=")}}, 1102070)"], "mActions": [
                "AddMoney({{(i == 9 ? 5000 : 5)}})", "ForeachDoAction({{(i == 11 ? 4 : 1)}}, 3, AddMoney(5))"] }
                """.Trim().ReplaceLineEndings(" "))));
        string told = Check(game.Folder);
        // For teas and triggers the line in a piece is the number of the row that the conditions
        // above single out. tea-6 is told and tea-5 is not, although their texts are alike: it is
        // the later one that is held to be the copy.
        string[] expected =
        [
            "ItemInfo/all.json:4: Name “他把茶喝了。”: no other one there is a whole sentence",
            "ItemInfo/all.json:6: tea-6: its Texts.Desc is '泡第5回。', like that of 'tea-5', and all others have their own",
            "ItemInfo/all.json:8: Desc “，泡第8回。”: it can't be right at '，'",
            "ItemInfo/all.json:10: Desc ““泡第10回。”: one half of “” is missing",
            "ItemInfo/all.json:12: Desc “ 泡第12回。”: it can't be right at ' '",
            "QuestInfo/all.json:3: line1 “喝茶。”: it says the same as 'line0' beside it",
            "tea.QuestStageMap.0: the player reads that he has to go to 松岭, and it goes on elsewhere",
            "Triggers/all.json:3: ask-3: its Catalog is 'Guest', unlike all others",
            "Triggers/all.json:7: ask-7.mEvents[0]: it can never come: time goes on",
            "Triggers/all.json:9: ask-9.mActions[0]: AddMoney, amount is 5000, and the highest other one 5",
            "Triggers/all.json:11: ask-11.mActions[1]: ForeachDoAction goes from 4 to 3",
        ];
        AssertTold(expected, told);
        // The text of stage 1 names 松岭 too, but also 临江, which is the name of the place the stage
        // is in. Stage 0 names only 松岭 and is in 'town', and that is the slip.
        Assert.DoesNotContain("tea.QuestStageMap.1: the player", told);
    }

    /// <summary>Each would be read as it is written, or never come about.</summary>
    [Fact]
    public void WhatNobodyFillsAndWhatNeverActsIsTold()
    {
        // The bowl has three effects for attack and three for defence, and the last of each has
        // the right moment. Tokens in brackets are judged by the text they are in: [PLAYER] and
        // [ITEM] are known in EffectiveUseDesc, [Attacker] in EffectMsgList, and [NAME] isn't
        // known there. The weaver is a woman with 他 in her description and a picture whose name
        // has _m_ in it, two slips that are told apart.
        using var game = new TestGame(
            ("data/ItemInfo/ItemInfo/all.json", """
                { "bowl": { "Texts": { "Desc": "[PD]碗。", "EffectiveUseDesc": "[PLAYER]端着[ITEM]。" }, "AttackEffectList": [
                    { "EffectType": "RecoverHP", "RequireAction": ["Attack"], "EffectValue": { "Value": "40" } },
                    { "EffectType": "Combo", "RequireAction": ["Attack"], "EffectValue": { "Value": "1" } },
                    { "EffectType": "AddModifier", "RequireAction": ["Attack"], "EffectMsgList": ["[Attacker]打了[NAME]。"] }],
                  "DefenceEffectList": [
                    { "EffectType": "ReducePercentDamage", "TriggerType": "AfterDamaged", "EffectValue": { "Value": "0.4" } },
                    { "EffectType": "Dodge", "TriggerType": "BeforePerform", "RequireResult": ["Hit"] },
                    { "EffectType": "Revive", "TriggerType": "AfterDamaged" }] } }
                """),
            ("data/Map/MapInfo/all.json", """{ "town": { "Texts": { "Name": "[School]镇" } } }"""),
            ("data/Character/ChrInfo/all.json", """
                { "weaver": { "Gender": "Female", "Age": 30, "Texts": { "Name": "织娘", "Desc": "织布。他不爱说话。" },
                    "ImageSet": { "Gender": "Female", "PartDict": { "Face": ["face_m_round_1_0.png", 1, 0, 0] } } } }
                """),
            ("data/Fixture/FixtureInfo/all.json", """
                { "building-barn": { "Texts": { "DefaultName": "谷仓" } },
                  "building-loft": { "Texts": { "DefaultName": "谷仓" } } }
                """));
        string told = Check(game.Folder);
        AssertTold(
        [
            "ItemInfo/all.json:1: nobody knows what [PD] means in Desc",
            "ItemInfo/all.json:4: nobody knows what [NAME] means in EffectMsgList",
            "ItemInfo/all.json:2: bowl.AttackEffectList[0]: its value goes from 0.01 to 1, and here it is 40",
            "ItemInfo/all.json:3: bowl.AttackEffectList[1]: nothing comes of it then; this is the moment for it: Martial",
            "ItemInfo/all.json:6: bowl.DefenceEffectList[0]: nothing comes of it then; this is the moment for it: BeforeDamaged",
            "ItemInfo/all.json:7: bowl.DefenceEffectList[1]: nothing has come out before the blow",
            "ChrInfo/all.json:1: weaver: it says 他 of a woman",
            "ChrInfo/all.json:1: weaver: its pictures are those of the other gender",
            "FixtureInfo/all.json:2: building-loft: it is called 谷仓, like 'building-barn'",
        ], told);
        // The sound ones: known tokens, the third effect for attack and the third for defence. The
        // pattern for the attack ends in ": n" so that it hits only messages which begin like
        // "nothing" or "nobody".
        Assert.DoesNotMatch(@"\[School\]|\[PLAYER\]|AttackEffectList\[2\]: n|DefenceEffectList\[2\]", told);
    }

    /// <summary>What takes something away, has no end or hurts without a wound is no slip. Somebody's number is no time.</summary>
    [Fact]
    public void WhatTheGameTakesIsNotTold()
    {
        // Nearly everything here looks like a slip and is allowed: a negative reward, -1 as the
        // length of a state or as the last value of InfectPoison, and [ITEM] where the player
        // picks something from the backpack. The one true slip is the third action, which gives a
        // person where minutes belong. NowTimeDay() in the same place passes, so it isn't the call
        // as such that is told.
        using var game = new TestGame(
            ("data/Errand/ErrandInfo/all.json", """{ "debt": { "QuestStages": [{ "Potential": -5, "AllianceRelation": -3, "EndStage": true }] } }"""),
            ("data/MapInteraction/MapInteractionInfo/all.json", """{ "offer": { "SelectBackpack": true, "DelayTexts": ["[PLAYER]放下[ITEM]。"] } }"""),
            ("data/ModifierInfo/ModifierInfo/all.json", """{ "full": {} }"""),
            ("data/Trigger/Triggers/all.json", """
                { "feast": { "Enable": true, "mEvents": ["PlayerEvent(WinDuel)"], "mActions": [
                  "AddModifier(GetLeader(), 'full', -1)", "AddModifier(GetLeader(), 'full', NowTimeDay())", "AddModifier(GetLeader(), 'full', GetLeader())",
                  "InfectPoison(CasterBattleEntity(), TargetBattleEntity(), -1)",
                  "DoHPDamageToEntity(CasterBattleEntity(), TargetBattleEntity(), 5, true, Special)",
                  "DoModifierDamage(Modifier(), TargetBattleEntity(), 5, Special, true)"] } }
                """));
        string told = Check(game.Folder);
        Assert.Contains("feast.mActions[2]: GetLeader gives Character, but Limit is wanted", told);
        // The words "at least" belong to messages about a number that is too low, so -1 must not
        // bring one up. The last part finds any action whose index is a single sign other than 2,
        // and the sound ones are 0, 1, 3, 4 and 5.
        Assert.DoesNotMatch(@"at least|\[ITEM\]|mActions\[[^2]\]", told);
    }

    /// <summary>Where nobody speaks, or to nobody, players would read a hole.</summary>
    [Fact]
    public void WordsOfSomebodyWhoDoesNotSpeakAreTold()
    {
        // Whether a token can be filled depends on who speaks to whom. In stage 0 of 'tea' the
        // smith speaks to the player, so [RESPECT] and [SELF] are both right; in stage 1 the
        // player and a bell speak, so [RESPECT] has nobody to go to and the bell has no [SELF].
        // [ENTITY] passes for a thing. In the errand 'line0' has an EntityIdx and 'line1' has
        // none, and only the second is told.
        using var game = new TestGame(
            ("data/MapEntity/MapEntityInfo/MapEntityInfo/all.json", """
                { "smith": { "Texts": { "AppearDesc": "[RESPECT]，[SELF][ENTITY]来了。" } },
                  "bell": { "Type": "Fixture", "Texts": { "AppearDesc": "[ENTITY]响了。", "DisappearDesc": "[SELF]不响了。" } } }
                """),
            ("data/Map/MapInfo/all.json", """
                { "town": { "Texts": { "inn": { "Rest": "[School]的人坐下。",
                    "Room": "[RESPECT]，请坐。" } } } }
                """),
            ("data/Stable.json", """{ "StableEvents": [[{ "Desc": "[Alliance]的人请[NAME]吃饭，[SELF]付钱。" }]] }"""),
            ("data/QuestInfo/QuestInfo/all.json", """
                { "tea": { "Texts": { "0": { "line0": "[RESPECT]，[SELF]来了。", "line1": "[SELF]也来了。", "line2": "[ENTITY]响了。", "option0": "[RESPECT]请。",
                      "Notice": "[School]请客" },
                    "1": { "line0": "[RESPECT]走了。", "line1": "[SELF]响了。", "option0": "[RUDE]走开。",
                      "Notice": "[PlayerName]请客" } },
                  "QuestStageMap": {
                    "0": { "MessageList": [{ "TextID": "line0", "EntityID": "smith" }, { "TextID": "line1", "EntityID": "player" },
                      { "TextID": "line2", "EntityID": "bell" }], "Options": [{ "TextID": "option0", "LinkStage": 1 }] },
                    "1": { "MessageList": [{ "TextID": "line0", "EntityID": "player" }, { "TextID": "line1", "EntityID": "bell" }],
                      "Options": [{ "TextID": "option0", "LinkStage": 0 }] } } } }
                """),
            ("data/Errand/ErrandInfo/all.json", """
                { "hen": { "Texts": { "AskDesc": "[SELF]丢了鸡。",
                    "TraceTitle": "[SELF]的鸡",
                    "0": { "line0": "[SELF]找着了。", "line1": "[SELF]没找着。", "found": "[RESPECT]，是这只。" } },
                  "EntityInfoList": [{ "Type": "RandomIdleMan" }],
                  "QuestStages": [{ "MessageList": [{ "EntityIdx": 0, "TextWeightMap": { "line0": 1, "found": 1 } }, { "TextWeightMap": { "line1": 1 } }] }] } }
                """),
            ("data/Trigger/Triggers/all.json", """
                { "ask": { "Texts": { "Ask": "[RESPECT]？", "Yes": "[RESPECT]，[SELF]来。", "Came": "[ENTITY]来了。" }, "mActions": [
                    "CreateDialogWithChrID('ask', GetTriggerText('Ask'), GetLeader())", "CreateDialogButton('ask', 1, GetTriggerText('Yes'))",
                    "ShowPrompt(GetReplaceText(GetTriggerText('Came'), '[ENTITY]', GetCharacterName(GetLeader())))"] },
                  "sign": { "Texts": { "Ask": "[SELF]？", "Yes": "[SELF]来。", "No": "[RESPECT]不来。", "Few": "[SELF]没钱。" },
                    "mConditions": ["CompareValue(GetMoney(), >=, 3) else 'Few'"],
                    "mActions": ["CreateDialog('sign', FormatText1(GetTriggerText('Ask'), ''))", "CreateDialogButton('sign', 1, GetTriggerText('Yes'))",
                      "CreateDialogButton('sign', 2, GetTriggerText('No'))", "DisplayMessageFromEntity('smith', '', GetTriggerText('Yes'))"] } }
                """));
        // Unlike AssertTold this compares the whole list in its order, so one message too many
        // fails as well. In the triggers 'ask' has a speaker through CreateDialogWithChrID and
        // 'sign' has none, which is why the same words pass in one and not in the other. The text
        // Yes of 'sign' isn't told: it is an answer, and 'smith' says it too. The cut takes off
        // "data/", and Trim a carriage return that a split at the line feed may leave.
        Assert.Equal(
        [
            "Errand/ErrandInfo/all.json:2: nobody says it, so there is no [SELF] in TraceTitle",
            "Errand/ErrandInfo/all.json:3: hen.Texts.0.line1: nobody says it, so there is no [SELF]",
            "Map/MapInfo/all.json:2: nobody says it, so there is no [RESPECT] in Room",
            "MapEntity/MapEntityInfo/MapEntityInfo/all.json:2: a thing says it, and has no [SELF] in DisappearDesc",
            "QuestInfo/QuestInfo/all.json:8: tea.QuestStageMap.1: 'Notice': nobody says it, so there is no [PlayerName]",
            "QuestInfo/QuestInfo/all.json:8: tea.QuestStageMap.1: 'line0': it is said to nobody, so there is no [RESPECT]",
            "QuestInfo/QuestInfo/all.json:8: tea.QuestStageMap.1: 'line1': a thing says it, and has no [SELF]",
            "QuestInfo/QuestInfo/all.json:8: tea.QuestStageMap.1: 'option0': it is said to nobody, so there is no [RUDE]",
            "Stable.json:1: nobody says it, so there is no [SELF] in Desc",
            "Trigger/Triggers/all.json:4: sign.Texts.Ask: nobody says it, so there is no [SELF]",
            "Trigger/Triggers/all.json:4: sign.Texts.Few: nobody says it, so there is no [SELF]",
            "Trigger/Triggers/all.json:4: sign.Texts.No: it is said to nobody, so there is no [RESPECT]",
        ], Check(game.Folder).Split('\n').Where(static line => line.Contains("says it, ") || line.Contains("said to nobody"))
            .Select(static line => line["data/".Length..].Trim()));
    }

    /// <summary>Where there is only one of its kind, what it was says how much is usual.</summary>
    [Fact]
    public void WhatHasChangedAsByASlipIsTold()
    {
        // The file is written twice, before and after the commit, and the path has to be the same
        // both times or nothing would be compared.
        const string Frame = "panels/frames/paper.xml";
        // The state that is committed, and against which everything below is held. It is sound in
        // itself: a slip appears only when the files are written again with other values.
        using var game = new TestGame(("data/Clinic.json", """
            { "TreatWorkload": 240, "BaseTreatValue": 20,
              "IncreaseTreatValue": 4 }
            """), ("data/Estate.json", """
            { "RegionInfoMap": {
              "a": { "MapID": "hill", "Price": 120, "PedestrianVolume": 3 },
              "b": { "MapID": "lake", "Price": 810, "PedestrianVolume": 3 },
              "c": { "MapID": "town", "Price": 900, "PedestrianVolume": 2 } } }
            """), ("data/Map/MapInfo/all.json", """{ "town": { "Texts": { "Name": "临江城" } }, "lake": { "Texts": { "Name": "藕城" } } }"""),
            ("data/Trigger/Triggers/all.json", """
            { "fair": { "Catalog": "Quest", "Enable": true, "Texts": {
                "1": "临江城赶集。",
                "2": "{0}带了十二个鸡蛋。",
                "3": "{0}走了，鸡蛋没走。",
                "4": "赶集的人都回去了。" },
              "mActions": ["AddMoney(20)",
                "AddModifier($asker, 'glad', 90)"] },
              "fair-over": { "mActions": ["AddMoney(3)", "ExecuteTrigger('rest')"] } }
            """), (Frame, """
            <frame>
              <image at="0 66 1100 720"/>
              <image at="0 66 500 20"/>
            </frame>
            """), ("data/Renames.json", "[]"), ("data/School.json", """{ "InitialItemMap": { "bun": 3 } }"""), ("data/Talk.json", """
            { "Lines": [
              { "id": "iron", "say": "greet", "text": "铁敲着不响。" },
              { "id": "coal", "say": "greet", "text": "煤是黑的。" }] }
            """));
        // Has to stand between the two states. If it came after the files are written again, the
        // last commit would hold the new values and there would be nothing to tell.
        Commit(game.Folder);
        // Says that 'bun' is now called 'cake'. The next file makes just this change in its key,
        // and because of this entry it isn't told as something lost.
        File.WriteAllText(Path.Combine(game.Folder, "data/Renames.json"), """[{ "Old": "bun", "New": "cake" }]""");
        File.WriteAllText(Path.Combine(game.Folder, "data/School.json"), """{ "InitialItemMap": { "cake": 3 } }""");
        // A new line 'ash' comes first and pushes the others down by one. 'iron' has to be found
        // again by its id: it was Lines[0], is now Lines[1], and its change from greet to bye is
        // the only one told of the talk. Compared by position, it would be held against 'coal'.
        File.WriteAllText(Path.Combine(game.Folder, "data/Talk.json"), """
            { "Lines": [
              { "id": "ash", "say": "greet", "text": "灰也是黑的。" },
              { "id": "iron", "say": "bye", "text": "铁敲着不响。" },
              { "id": "coal", "say": "greet", "text": "煤是黑的。" }] }
            """);
        // Three numbers go up, and one is told. 240 to 300 is a quarter more and passes, 20 to 200
        // is ten times as much and is told, and 4 to 40 is ten times as much too, but the comment
        // above it names the 40 and so says that it is meant.
        File.WriteAllText(Path.Combine(game.Folder, "data/Clinic.json"), """
            { "TreatWorkload": 300, "BaseTreatValue": 200,
            // 40: nobody has time
              "IncreaseTreatValue": 40 }
            """);
        // Four ways in which a row goes wrong: 'a' gets the MapID of its neighbour 'b', the 810 of
        // 'b' has its digits turned round to 180, 'b' loses a member, and in 'c' the two numbers
        // 900 and 2 have changed places.
        File.WriteAllText(Path.Combine(game.Folder, "data/Estate.json"), """
            { "RegionInfoMap": {
              "a": { "MapID": "lake", "Price": 120, "PedestrianVolume": 3 },
              "b": { "MapID": "lake", "Price": 180 },
              "c": { "MapID": "town", "Price": 2, "PedestrianVolume": 900 } } }
            """);
        // Small changes inside texts and actions: another town that exists, twelve to thirteen, a
        // lost {0}, 20 to 21, 'glad' to 'sad', and an action left out. Here a single coin more is
        // told, while a quarter more in Clinic.json is not. The fourth text is written anew in
        // half of its sentence, which is taken for work and not for a slip.
        File.WriteAllText(Path.Combine(game.Folder, "data/Trigger/Triggers/all.json"), """
            { "fair": { "Catalog": "Quest", "Enable": false, "Texts": {
                "1": "藕城赶集。",
                "2": "{0}带了十三个鸡蛋。",
                "3": "走了，鸡蛋没走。",
                "4": "赶集的人都散了，鸡还在。" },
              "mActions": ["AddMoney(21)",
                "AddModifier($asker, 'sad', 90)"] },
              "fair-over": { "mActions": ["AddMoney(3)"] } }
            """);
        // In the first image 1100 has lost a zero. In the second, 66 goes to 62 and 500 to 540, as
        // when somebody moves things a little, and that isn't told.
        File.WriteAllText(Path.Combine(game.Folder, Frame), """
            <frame>
              <image at="0 66 110 720"/>
              <image at="0 62 540 20"/>
            </frame>
            """);
        string told = Check(game.Folder);
        string[] expected =
        [
            "paper.xml:2: 110 stands here, and 1100 did when",
            "Talk.json:3: Lines[1].say: bye stands here, and greet did when",
            "Triggers/all.json:1: fair.Enable: false stands here, and true did when",
            "Triggers/all.json:2: fair.Texts.1: 藕城 stands here, and 临江城 did when",
            "Triggers/all.json:3: fair.Texts.2: 十三 stands here, and 十二 did when",
            "Triggers/all.json:4: fair.Texts.3: it has no {0}, and had one when",
            "Triggers/all.json:8: fair-over.mActions: it has no ExecuteTrigger('rest'), and had one when",
            "Triggers/all.json:6: fair.mActions[0]: 21 stands here, and 20 did when",
            "Triggers/all.json:7: fair.mActions[1]: sad stands here, and glad did when",
            "Clinic.json:1: BaseTreatValue: 200 stands here, and 20 did when it was last committed (can wait)",
            "Estate.json:2: RegionInfoMap.a.MapID: \"lake\" stands here, like that of its neighbour 'b', and \"hill\" did when",
            "Estate.json:3: RegionInfoMap.b.Price: 180 stands here, and 810 did when",
            "Estate.json:3: RegionInfoMap.b: it has no PedestrianVolume, and had one when",
            "Estate.json:4: RegionInfoMap.c.Price: 2 stands here, and 900 did when",
        ];
        AssertTold(expected, told);
        Assert.DoesNotContain("paper.xml:3", told);
        // Would be told for School.json if the entry in Renames.json were left out of account, as
        // the key 'bun' is gone from there.
        Assert.DoesNotContain("it has no bun", told);
        Assert.DoesNotContain("TreatWorkload", told);
        Assert.DoesNotContain("IncreaseTreatValue", told);
        Assert.DoesNotContain("fair.Texts.4", told);
    }

    /// <summary>What was copied is held against its original.</summary>
    [Fact]
    public void WhatACopyHasByASlipIsTold()
    {
        // Writes an item on a single line, so that its line number is its place in the list.
        // ContainRecipe isn't a parameter: every row comes out with 'duck' and has to be changed
        // afterwards by whoever means another, just as with a row that an author copies.
        static string Row(string id, string name, int value, int weight, string flag, string text) => $$"""
            "{{id}}": { "Texts": { "Name": "{{name}}", "Desc": "{{text}}", "UseDesc": "咬了一口{{name}}。" },
              "Type": "CookedFood", "SubType": "Meat", "MaxStack": 99, "Properties": { "Value": {{value}}, "Weight": {{weight}} },
              "AddProperties": [{ "EffectType": "Restore", "IsFactor": {{flag}} }], "ContainRecipe": "duck" }
            """.ReplaceLineEndings(" ");
        const string Things = "data/ItemInfo/ItemInfo/all.json";
        using var game = new TestGame((Things, $"{{ {Row("duck", "鸭", 120, 50, "true", "闻着香。")} }}"));
        // Only the duck is committed, so the two rows written next are new, and the duck is the
        // one they can have been copied from.
        Commit(game.Folder);
        // The goose keeps four things it should be told for: the text of the duck, a weight of 500
        // beside 50, a false beside true, and the recipe of the duck. The quail differs from the
        // duck in price, weight and text, and the Replace gives it its own recipe, since "duck" in
        // quotes occurs nowhere else in its row.
        File.WriteAllText(Path.Combine(game.Folder, Things), $$"""
            { {{Row("duck", "鸭", 120, 50, "true", "闻着香。")}},
            {{Row("goose", "鹅", 150, 500, "false", "闻着香。")}},
            {{Row("quail", "鹌鹑", 60, 20, "true", "一口一只。").Replace("\"duck\"", "\"quail\"")}} }
            """);
        string told = Check(game.Folder);
        string[] expected =
        [
            "all.json:2: goose.Texts.Desc: “闻着香。” stands here, as in 'duck', which is most like it (can wait)",
            "all.json:2: goose.Properties.Weight: 500 stands here, and 50 in 'duck', which",
            "all.json:2: goose.AddProperties[0].IsFactor: false stands here, and true in 'duck', which",
            "all.json:2: goose.ContainRecipe: it still says 'duck', as in 'duck', which",
        ];
        AssertTold(expected, told);
        // 150 beside 120 is a price of its own and no slip, while ten times the weight is one.
        Assert.DoesNotContain("goose.Properties.Value", told);
        // A dot doesn't match a line feed, so this looks for both parts within one message. The
        // quail may be told for other things, only not as a copy.
        Assert.DoesNotMatch("quail.*most like it", told);
    }

    /// <summary>Each is right by itself, and wrong beside what it belongs to.</summary>
    [Fact]
    public void WhatNoLongerFitsWhatStandsBesideItIsTold()
    {
        // Says one number twice, once as a word in the text and once as a figure. The callers give
        // both, so that a test can change one and leave the other behind.
        static string Rooms(string id, string said, int number) =>
            $$"""  "{{id}}": { "Texts": { "house": { "Desc": "能多盖{{said}}间" } }, "ValueList": [{ "ItemId": "house", "Addition": {{number}} }] }""";
        // The sum is in the question as a word and in the condition as a figure, and the id comes
        // back in three of the actions. A copy made with another id is therefore right in these,
        // and only sum and money can disagree.
        static string Tax(string id, string what, string sum, int money) => $$"""
              "{{id}}": { "Texts": { "Ask": "按{{what}}收税，一个{{sum}}文。" }, "Ignore": true, "Catalog": "Guest",
                "mConditions": ["CompareValue(GetMoney(), >=, {{money}})"],
                "mActions": ["SetEntityDestructTime('{{id}}', 48)", "DelayTrigger(8, '{{id}}')", "StopTrigger('{{id}}')", "ExecuteTrigger('rest')"] }
            """.ReplaceLineEndings(" ");
        // Two dishes with the same meat have the same materials down to the amounts; the meat is
        // the only thing by which a copy can show that it was thought through.
        static string Dish(string id, string meat) => $$"""
              "{{id}}": { "RecipeType": "Cooking", "ItemInfoID": "{{id}}", "Amount": 2, "WorkToMake": 260,
                "Materials": { "{{meat}}": 3, "clay": 3, "salt": 1 } }
            """.ReplaceLineEndings(" ");
        const string Research = "data/Research/ResearchInfo/all.json", Triggers = "data/Trigger/Triggers/all.json", Recipes = "data/Recipe.json";
        // Not everything here waits for a change. The gate called 西门 twice and the buttons of the
        // panel are wrong from the start and aren't written again, so they are told by what stands
        // beside them in the same file, without the commit.
        using var game = new TestGame(
            (Research, $"{{\n{Rooms("rooms", "六", 6)},\n{Rooms("lofts", "六", 6)} }}"),
            (Triggers, $"{{\n{Tax("chimney", "烟囱", "十", 10)} }}"),
            (Recipes, $"{{ \"RecipeInfoMap\": {{\n{Dish("chicken", "pheasant")} }} }}"),
            ("data/Map/MapInfo/all.json", """
            { "town": { "Texts": { "Name": "临江", "west": { "Name": "西门" },
                "north": { "Name": "西门" } },
              "RegionDataDict": { "west": {}, "north": {} } } }
            """),
            ("panels/PanelDice.xml", """
            <panel>
              <button name="Less" at="370 768 60 54" text="＋"/>
              <button name="More" at="978 768 60 54" text="＋"/>
              <button name="Most" at="978 768 60 54" text="＋＋"/>
              <!-- Stop takes the place of Less. -->
              <button name="Stop" at="370 768 60 54" text="－"/>
            </panel>
            """));
        Commit(game.Folder);
        File.WriteAllText(Path.Combine(game.Folder, Research), $"{{\n{Rooms("rooms", "六", 9)},\n{Rooms("lofts", "九", 9)} }}");
        // Two copies of 'chimney' join it. 'window' asks for 十五, fifteen, and still checks for 10;
        // 'door' asks for 二十, twenty, and checks for 20.
        File.WriteAllText(Path.Combine(game.Folder, Triggers),
            $"{{\n{Tax("chimney", "烟囱", "十", 10)},\n{Tax("window", "窗子", "十五", 10)},\n{Tax("door", "门", "二十", 20)} }}");
        // 'fish' is new and has the very materials of 'chicken', pheasant and all. 'duck' has a
        // meat of its own, and the clay and salt it shares with the others aren't enough to be
        // told.
        File.WriteAllText(Path.Combine(game.Folder, Recipes),
            $"{{ \"RecipeInfoMap\": {{\n{Dish("chicken", "pheasant")},\n{Dish("fish", "pheasant")},\n{Dish("duck", "duck-meat")} }} }}");
        string told = Check(game.Folder);
        string[] expected =
        [
            "ResearchInfo/all.json:2: rooms.ValueList[0].Addition: 9 stands here, and Desc still says 六, as when it was last committed (can wait)",
            "Triggers/all.json:3: window.Texts.Ask: 十五 stands here, and mConditions[0] still says 10, as in 'chimney', which is most like it (can wait)",
            "Recipe.json:3: RecipeInfoMap.fish.Materials: all of it stands here, as in 'chicken', which is most like it (can wait)",
            "MapInfo/all.json:2: town.Texts.north: it is called 西门, as 'west' is (can wait)",
            "PanelDice.xml:3: the button More says the same as Less beside it (can wait)",
            "PanelDice.xml:4: the button Most lies exactly on More beside it (can wait)",
        ];
        AssertTold(expected, told);
        // What was changed on both sides is left alone. The button Stop lies exactly on Less, as
        // Most does on More, but a comment in the panel says that one takes the place of the
        // other.
        Assert.DoesNotMatch("lofts.*still says|door.*still says|duck.*all of it|button Stop", told);
    }

    /// <summary>
    /// Makes the folder a git repository and commits all that is in it, which gives the builder an
    /// earlier state to compare with. It needs git on the path, and files written after the call
    /// are what counts as changed.
    /// </summary>
    static void Commit(string folder)
    {
        // The order matters: add needs the repository, and commit needs what was added, so each
        // command is waited for before the next starts. Name and mail are given on the command
        // line because a machine that runs the tests may have none set, and git wouldn't commit
        // without them.
        foreach (string words in (string[])["init -q", "add --all", "-c user.name=a -c user.email=a commit -qm a"])
            using (var git = Process.Start(new ProcessStartInfo("git", words) { WorkingDirectory = folder })!)
                git.WaitForExit();
    }

    /// <summary>
    /// Makes a JSON object of rows numbered from 1, one to a line. The first follows the brace on
    /// the same line, so row i is on line i, and expected pieces can use the number of the row as
    /// it is. A row that has a line break of its own pushes those after it down.
    /// </summary>
    static string Rows(int count, Func<int, string> row) => $"{{{string.Join(",\n", Enumerable.Range(1, count).Select(row))}}}";

    /// <summary>What all others have is hardly left out on purpose, unless somebody says so.</summary>
    [Fact]
    public void TheOnlyOneThatIsOtherwiseIsTold()
    {
        // Twelve cakes that are alike but for one thing each: 3 has no [NAME] in its text, 4 has
        // another member in place of Icon, 5 has a Grade of 0, and 6 has a value below zero.
        // Eleven that agree are what makes the twelfth stand out.
        var cakes = Enumerable.Range(1, 12).Select(static i => $$"""
            "cake-{{i}}": { "Texts": { "UseDesc": "{{(i == 3 ? "谁" : "[NAME]")}}吃了。" }, "{{(i == 4 ? "ContainMartial" : "Icon")}}": "cake",
              "Grade": {{(i == 5 ? 0 : 1)}}, "AddProperties": [{ "EffectType": "Restore", "Property": "Hunger", "Value": { "Value": "{{(i == 6 ? -2 : 2)}}" } }] }
            """.ReplaceLineEndings(" "));
        using var game = new TestGame(("data/ItemInfo/ItemInfo/all.json", $"{{ {string.Join(",\n", cakes)} }}"));
        string told = Check(game.Folder);
        Assert.Contains("all.json:3: cake-3: its UseDesc has no [NAME]", told);
        Assert.Contains("all.json:4: cake-4: it has no Icon", told);
        Assert.Contains("all.json:6: cake-6.AddProperties[0]: Value is -2, and all others are above 0", told);
        // cake-5 does have a Grade, and it is 0. This holds the difference between a member that
        // is 0 and one that isn't there.
        Assert.DoesNotContain("it has no Grade", told);
    }
    /// <summary>
    /// Gathers the pieces that aren't in the report and compares them with an empty list, so a
    /// failure names all that are missing at once, each with the report below it. It sees neither
    /// the order nor anything told in addition; a test that cares for those has to ask for itself.
    /// </summary>
    static void AssertTold(string[] expected, string told) =>
        Assert.Equal([], expected.Where(line => !told.Contains(line)).Select(line => $"{line} is missing in\n{told}"));


    /// <summary>
    /// Runs the steps of the builder over a folder and returns what it has to say as one text. It
    /// can be called at any time after the files are written, and reads them as they are then, so
    /// changes have to be made before the call.
    /// </summary>
    static string Check(string folder)
    {
        Scene.Reset(); // the builder starts it by itself
        // With checkOnly the build is there for its problems, and these are what the tests
        // compare. They gather in build.Problems while the steps run, so the same object has to be
        // kept for the printing.
        var build = new Build(folder, "", checkOnly: true);
        Builder.RunSteps(build);
        // Print takes a writer, and this one keeps the text in memory, so the tests compare the
        // printed lines themselves, path and line number included.
        var told = new StringWriter();
        build.Problems.Print(told);
        return told.ToString();
    }
}
