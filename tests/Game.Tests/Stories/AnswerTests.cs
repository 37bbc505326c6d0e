/*
 * Checks which answers to a question can be given, and what they cost, in a running game whose
 * school has been stripped of money and stores. A test puts a question into Quests.Dialogs or a
 * quest's lines into Quests.Messages, reads the terms of the entry at the head, changes what the
 * school owns and reads them again. Terms carry a price text and a refusal, and a null refusal
 * means that the answer is open. The game's state is static and shared, so a question has to be
 * told before its terms are read.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Stories;

/// <summary>What an answer costs has to be there before it is given.</summary>
public sealed class AnswerTests : IDisposable
{
    /// <summary>
    /// Made before the constructor body runs, so Found and the emptying below already have a game
    /// to work on. xUnit makes a new instance of the class for each case, and with it a new game.
    /// </summary>
    readonly WholeGame game = new();

    public AnswerTests()
    {
        WholeGame.Found();
        GlobalManager.Panels = new NobodyAnswers();
        // Taking away exactly what is there brings money and each kind of thing in the inventory
        // to zero, so the amounts that a test adds are all that the school can pay with.
        Items.AddMoney(-Items.Money, showMsg: false);
        foreach (string thing in Items.ItemInfoMap.Keys)
            Items.ConsumeInventoryItemByInfoID(thing, Items.GetInventoryItemAmount(thing), exceptPoisoned: false);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("ask-letter", 0, "coin", 8)]
    [InlineData("ask-firewood", 0, "wood", 8)]
    [InlineData("thirty-bags", 2, "food-bun", 9)]
    public void WhoHasntGotItCantGiveIt(string question, int answer, string thing, int price)
    {
        // Tried on both sides of the limit: for ask-letter seven coins are refused, and the eighth
        // opens the answer. The rice is none of the three things asked for, so it can't make up
        // for the missing one.
        Tell(question);
        Items.CreateItemInInventory("rice", 10, 0, showLog: false);
        Items.CreateItemInInventory(thing, price - 1, 0, showLog: false);
        Assert.NotNull(Refuse(answer));
        Items.CreateItemInInventory(thing, 1, 0, showLog: false);
        Assert.Null(Refuse(answer));
        Assert.Contains(Texts.GetChineseAmount(price), QuestModel.GetTerms(Quests.Dialogs.Peek())[answer].Price);
    }

    /// <summary>Robbers come when the rice is gone, too: then something else than a fight has to be left to choose.</summary>
    [Theory]
    [InlineData("thirty-bags", 0)]
    [InlineData("feud-robber", -50)]
    public void WhoHasNothingCanKeepThePeace(string threat, int relation)
    {
        Tell(threat);
        var dialog = Quests.Dialogs.Dequeue();
        // ToArray settles which answers can be afforded before any is tried, since trying one
        // changes the game. One answer that leaves the robbers no enemies is enough.
        Assert.Contains(dialog.ContentMap.Keys.Where(answer => PriceOf(dialog, answer).WhyNot() is null).ToArray(), answer =>
        {
            // Sets the relation anew before each try, so an answer isn't judged by what the one
            // before it did to the robbers.
            ScriptTrial.Run($"ModifyAllianceRelation('robber', =, {relation}, false)");
            Answer(dialog.DialogID, answer);
            return !Alliances.IsEnemy(Alliances.GetAllianceInfo("robber")!);
        });
    }

    /// <summary>However rich the school has become: a bowl of noodles is a bowl of noodles.</summary>
    [Theory]
    [InlineData("ask-noodles", 0, 2)]
    [InlineData("ask-cousin", 0, 120)]
    [InlineData("guest-chimneys", 0, 60)]
    [InlineData("guest-painter", 0, 25)]
    public void SmallThingsCostWhatTheyAlwaysDid(string question, int answer, int price)
    {
        // Prices that grew with these two variables would show here: the noodles must still cost 2
        // and the cousin 120.
        Triggers.SetVariableValue("sacks", 288);
        Triggers.SetVariableValue("coins", 2880);
        Tell(question);
        Assert.StartsWith(Texts.GetChineseAmount(price), QuestModel.GetTerms(Quests.Dialogs.Peek())[answer].Price);
    }

    [Fact]
    public void AQuestAsksForItsPriceToo()
    {
        Quests.SetQuestStage("ledger", 1);
        var lines = Quests.Messages.Peek();
        // The price is 60: with 59 answer 1 is refused, with one more it is open. The terms are
        // worked out anew at each call, so the same lines can be asked again.
        Items.AddMoney(59, showMsg: false);
        Assert.NotNull(Quests.GetTerms(lines)[1].Refusal);
        Items.AddMoney(1, showMsg: false);
        Assert.Null(Quests.GetTerms(lines)[1].Refusal);
        Assert.Null(Quests.GetTerms(lines)[2].Refusal);
    }

    [Fact]
    public void WhoGivesSomethingOnAnErrandHasItNoMore()
    {
        const string bun = "food-bun";
        const int isFed = 1;
        var errand = Errands.GenerateQuestData("lost-disciple")!;
        Assert.True(Errands.TryInteraction(EntityEvent.Talk, errand.EntityList[0].ID));
        Items.CreateItemInBackpack(bun, 1, 0, showMsg: false);
        Assert.NotNull(Refuse(isFed));
        // One bun is too few. With two more there are three, and as one is left at the end, the
        // errand has taken two.
        Items.CreateItemInBackpack(bun, 2, 0, showMsg: false);
        Assert.Null(Refuse(isFed));
        Quests.Dialogs.Dequeue().ContentMap[isFed].End!.Happen();
        // The answer's ending only brings up further lines; the buns are counted after the ending
        // of these has happened as well.
        Quests.Messages.Last(static lines => lines.End is not null).End!.Happen();
        Assert.Equal(1, Items.GetBackpackItemAmount(bun));
    }

    [Fact]
    public void NobodyIsToldToStayWhereThereIsNoBed()
    {
        Tell("guest-firehand");
        Assert.Contains(Buildings.GetBuildingInfoByID(BuildingType.House)!.GetName(), Refuse(1));
        WholeGame.Build(BuildingType.House);
        Assert.Null(Refuse(1));
    }

    /// <summary>Two can be promised a bed where two more houses may stand, or when the research for more is begun today.</summary>
    [Theory]
    [InlineData(10, false, true)]
    [InlineData(11, false, false)]
    [InlineData(12, true, true)]
    public void NobodyPromisesABedThatCantBeMade(int members, bool canResearch, bool isOpen)
    {
        while (People.GetPlayerChrIDList().Count < members)
            People.AddPlayerChr(People.GenerateCharacter("disciple")!);
        // Prestige, money and planks are what the research needs. The answer has to be open while
        // it could be begun, and stay open once it is.
        if (canResearch)
        {
            OwnSchool.ChangePrestige(300, showMsg: false);
            Items.AddMoney(200, showMsg: false);
            Items.CreateItemInInventory("planks", 20, 0, showLog: false);
        }
        Quests.SetQuestStage("no-bed-left", 1);
        Assert.Equal(isOpen, IsOpen());
        if (canResearch)
            Research.StartResearch(Research.ResearchInfos["rooms"]);
        Assert.Equal(isOpen, IsOpen());

        static bool IsOpen() => Quests.GetTerms(Quests.Messages.Peek())[0].Refusal is null;
    }

    /// <summary>Whoever comes doesn't ask the poorest for what he hasn't got, whatever he answers.</summary>
    [Fact]
    public void SomebodyWithNothingAlwaysHasAnAnswer()
    {
        var stuck = new SortedSet<string>();
        int asked = 0;
        foreach (var trigger in Triggers.GetAllTriggers().Where(static trigger => trigger.Catalog is "Question" or "Guest").ToArray())
        {
            Quests.Dialogs.Clear();
            using var context = Contexts.Lend();
            // The year and the season don't matter here, only what is asked for.
            if (trigger.Conditions.Where(static condition => condition.ArgList.Exists(IsStock)).All(condition => condition.Execute(context).BoolValue))
                Triggers.ExecuteAction(trigger, context);
            asked += Quests.Dialogs.Count;
            foreach (var dialog in Quests.Dialogs)
                if (dialog.ContentMap.Keys.All(answer => PriceOf(dialog, answer).WhyNot() is not null))
                    stuck.Add(dialog.DialogID);
        }
        Assert.Empty(stuck);
        // Without this the test would also pass if no question had come up at all.
        Assert.InRange(asked, 100, 500);

        // Looks into nested calls as well, so a comparison that has GetMoney somewhere among its
        // arguments is found.
        static bool IsStock(FunctionArg arg) => arg.FunctionValue is { } call
            && (call.FuncType is "GetMoney" or "GetOwnedItemAmount" || call.ArgList.Exists(IsStock));
    }

    /// <summary>Which answer is the right one stands in the texts of the story that it belongs to.</summary>
    [Fact]
    public void ARiddleCostsNothingWhoeverGuesses()
    {
        Tell("riddle-asked");
        Assert.All(QuestModel.GetTerms(Quests.Dialogs.Peek()), terms => Assert.Equal(new AnswerTerms("", null), terms));
        Assert.DoesNotContain(Triggers.GetAllTriggers().SelectMany(trigger => trigger.Actions), HasFailed);

        static bool HasFailed(CustomFunction call) => call.HasFailed || call.ArgList.Exists(arg => arg.FunctionValue is { } part && HasFailed(part));
    }

    [Fact]
    public void AWaitingQuestionIsntAskedTwice()
    {
        Tell("ask-snore");
        Tell("ask-snore");
        // Three answers, not six: the second telling adds neither another dialog nor more answers
        // to the waiting one.
        Assert.Equal(3, Assert.Single(Quests.Dialogs).ContentMap.Count);
    }

    /// <summary>Also if the game was saved in between.</summary>
    [Fact]
    public void WhatComesOvernightIsToldInTheMorningAndBroughtThen()
    {
        Tell("guest-returner");
        Answer(Quests.Dialogs.Dequeue().DialogID, 2);
        const string told = "放下一百二十文", atOnce = "坐的是靠门那张";
        Assert.True(Records.Keeps(atOnce));
        // Taken after the answer, so the comparison after loading shows that nothing was paid
        // early, and the last one counts only what came later.
        int money = Items.Money;
        Assert.False(Records.Keeps(told));
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal(money, Items.Money);
        TestGame.Live(2);
        Assert.True(Records.Keeps(told));
        Assert.False(Records.Keeps("[Later"));
        // The text speaks of 120; the range leaves room for what else two days bring or cost.
        Assert.InRange(Items.Money, money + 100, money + 200);
    }

    static void Tell(string question)
    {
        using var context = Contexts.Lend();
        Triggers.ExecuteAction(Triggers.GetTrigger(question)!, context);
    }

    /// <summary>
    /// Raises the click event by the dialog's ID and leaves the queue alone, so callers take the
    /// dialog out themselves.
    /// </summary>
    static void Answer(string dialogID, int answer)
    {
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.ClickedDialogID, dialogID);
        context.SetIntArg(ContextArgType.ClickedButtonID, answer);
        Triggers.TriggerEvent(CustomFunctionType.DialogClickEvent, context);
    }

    static string? Refuse(int answer) => QuestModel.GetTerms(Quests.Dialogs.Peek())[answer].Refusal;

    /// <summary>
    /// Hands Price the same event and arguments that Answer triggers, so the cost is worked out
    /// from what the click would set off. WhyNot gives null if it can be paid.
    /// </summary>
    static Price PriceOf(DialogData dialog, int answer)
    {
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.ClickedDialogID, dialog.DialogID);
        context.SetIntArg(ContextArgType.ClickedButtonID, answer);
        return new Price().After(CustomFunctionType.DialogClickEvent, context);
    }
}
