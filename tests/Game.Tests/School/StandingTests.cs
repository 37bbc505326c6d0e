/*
 * Checks how prestige, kindness, wealth and friendship with the neighbours move, what loans and
 * lost fights cost, and a few things about the first day, cleared rocks and people who ask to
 * join. xUnit makes a new instance for each case, so the constructor founds a school in a fresh
 * WholeGame and Dispose ends it. The state under test lives in static models such as OwnSchool,
 * Items and Alliances, not in this class. A test puts that state in place, calls a model or
 * broadcasts a time event, and reads the models back.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

/// <summary>How the school stands, and with whom.</summary>
public sealed class StandingTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so the game is already there when Found
    /// is called.
    /// </summary>
    readonly WholeGame game = new();

    public StandingTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    [Fact]
    public void NeitherANameNorAFriendshipGrowsForEver()
    {
        string neighbour = Alliances.GetSchools().First().ID;
        // The second change starts from the ceilings that the first has reached: 100,000 -
        // 2,000,000 lies far below zero, yet prestige stops at 0, while friendship goes on down to
        // -100.
        foreach (var (change, name, friendship) in ((int, int, int)[])[(1_000_000, 100_000, 100), (-2_000_000, 0, -100)])
        {
            OwnSchool.ChangePrestige(change, showMsg: false);
            OwnSchool.ChangeAllianceRelationValue(neighbour, change, ValueAlterMode.Increase, showMsg: false);
            Assert.Equal((name, friendship), (OwnSchool.GetPrestige(), OwnSchool.GetAllianceRelation(neighbour)));
        }
    }

    /// <summary>The school is as kind as its members are on average; between kind and unkind ones friendship wears off day by day.</summary>
    [Theory]
    [InlineData(50, 10)]
    [InlineData(-50, 8)]
    public void FriendshipLastsBetweenThoseWhoAreAlike(int kindness, int left)
    {
        // Adding the difference brings each member to the same value wherever he began: from 20 it
        // takes +30 to reach 50 and -70 to reach -50. The average is then exactly that value.
        foreach (var member in People.Members)
            member.ChangeAttribute(CharacterPropertyType.Moral, kindness - member.GetCurrentValue(CharacterPropertyType.Moral), ValueAlterMode.Increase);
        OwnSchool.UpdateMoral();
        Assert.Equal(kindness, OwnSchool.Moral);
        // The neighbour has to be a kind one, since the cases depend on it: at 50 the school is
        // like him and the 10 set below stays 10, at -50 one day takes 2 of it.
        var kind = Alliances.GetSchools().First(static school => school.Moral > 0);
        OwnSchool.ChangeAllianceRelationValue(kind.ID, 10, ValueAlterMode.Set, showMsg: false);
        EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        Assert.Equal(left, OwnSchool.GetAllianceRelation(kind.ID));
    }

    /// <summary>Who finds nobody at the gate takes twice as much.</summary>
    [Theory]
    [InlineData(true, 900)]
    [InlineData(false, 800)]
    public void AnOpenGateCostsMoreThanALostFight(bool isDefended, int left)
    {
        Items.Money = 1000;
        var here = new Invasion { AllianceID = "chizhen" };
        Alliances.Muster(here);
        // The list holds those who defended. With one in it 100 of the 1000 coins are lost, with
        // an empty one 200.
        OwnSchool.DefendFailed(here, isDefended ? [People.GetPlayerChrIDList()[^1]] : []);
        Assert.Equal(left, Items.Money);
    }

    /// <summary>Nobody buys a sword for what it has cost.</summary>
    [Fact]
    public void ThingsCountHalfAsWealth()
    {
        int before = OwnSchool.GetAllWealth();
        Items.AddMoney(100, showMsg: false);
        Items.CreateItemInInventory("silk", 2, 0, showLog: false);
        // Money counts in full, goods at half. The division comes first and rounds down for each
        // piece, so two things worth 15 would add 7 * 2 = 14 and not 15.
        Assert.Equal(before + 100 + Items.ItemInfoMap["silk"].GetProperty(ItemProperty.Value) / 2 * 2, OwnSchool.GetAllWealth());
    }

    /// <summary>Who gives what is asked for has a better friend afterwards; who refuses, or has eaten it meanwhile, has not.</summary>
    [Theory]
    [InlineData(5, 0, 0, 30)]
    [InlineData(4, 0, 4, 0)]
    [InlineData(5, 1, 5, 0)]
    public void ALoanIsRemembered(int herbs, int answer, int left, int thanks)
    {
        string neighbour = Alliances.GetSchools().First().ID;
        // The storehouse is emptied of herbs first, so that the amount left depends only on the
        // case.
        Items.ConsumeInventoryItemByInfoID("herb", Items.GetInventoryItemAmount("herb"), exceptPoisoned: false);
        Items.CreateItemInInventory("herb", herbs, 0, showLog: false);
        OwnSchool.UserData.Loan = new(neighbour, "herb", Amount: 5, Thanks: 30);
        // The loan is written straight into the user data, and this call, made after it, puts the
        // question to the player as the last dialog.
        OwnSchool.AfterLoadUserData();
        // Answer 0 gives, answer 1 refuses. Giving with 5 herbs leaves none and earns 30; with 4
        // the loan of 5 can't be met, so all 4 stay and friendship remains 0, just as after a
        // refusal.
        Quests.Dialogs.Last().ContentMap[answer].Action!();
        Assert.Equal((left, thanks), (Items.GetInventoryItemAmount("herb"), OwnSchool.GetAllianceRelation(neighbour)));
    }

    /// <summary>Whatever chance says, the next neighbour wants something else, if there is anything else.</summary>
    [Fact]
    public void NoTwoNeighboursInARowAskForTheSame()
    {
        // Two kinds of goods are in store in plenty, so there is something else to ask for.
        foreach (string thing in OwnSchool.GameData.AllianceDemandCountMap.Keys.Take(2))
            Items.CreateItemInInventory(thing, 100, 0, showLog: false);
        TestGame.SetTime(12 * 3600);
        // Each draw now gives the same number, so a different wish the second time can't come from
        // luck.
        GameRandom.Override = static () => 0;
        var wanted = Enumerable.Range(0, 2).Select(static _ =>
        {
            // The loan, the borrower and the flag of the last round are cleared, so that the next
            // quarter can bring a new request.
            OwnSchool.UserData.Loan = null;
            OwnSchool.UserData.BorrowerComesAlone = 0;
            Triggers.RemoveCountdownFlag(IDs.Asked);
            EventDispatcher.Broadcast(Events.Time.LateUpdateQuarter);
            return OwnSchool.UserData.Loan!.ItemID;
        }).ToList();
        // ToList has already run both rounds while chance was fixed. Override is static and would
        // otherwise outlast this test.
        GameRandom.Override = null;
        Assert.NotEqual(wanted[0], wanted[1]);
    }

    /// <summary>
    /// The limit lies between the two cases: a relation of 0 is still good enough, -1 is not.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, false)]
    public void NobodyBorrowsFromThoseWhomHeHates(int relation, bool comes)
    {
        // All neighbours get the same relation, so it doesn't matter which of them would come.
        foreach (var school in Alliances.GetSchools())
            OwnSchool.ChangeAllianceRelationValue(school.ID, relation, ValueAlterMode.Set, showMsg: false);
        OwnSchool.UserData.BorrowerComesAlone = int.MaxValue;
        EventDispatcher.Broadcast(Events.Time.LateUpdateQuarter);
        // Either sign counts as coming: a borrower still expected or a loan already asked for. At
        // -1 both must be null, so the quarter has to clear the value set above.
        Assert.Equal(comes, OwnSchool.UserData.BorrowerComesAlone is not null || OwnSchool.UserData.Loan is not null);
    }

    /// <summary>The five come dressed and armed, and are glad to be here; who has practised today does so again tomorrow.</summary>
    [Fact]
    public void TheFirstDayFindsEverybodyReady()
    {
        string glad = Modifiers.GetStaticModifierID(IDs.JoinSchool)!;
        Assert.All(People.Members, member => Assert.True(member.GetWeapon() is not null && member.GetCloth() is not null && member.HaveModifier(glad)));
        Assert.True(Skills.HasCollectMartial("basic-sword"), "Everybody can learn how a sword is held.");
        var timetable = Schedules.GetScheduleData(People.GetPlayerChrIDList()[1])!;
        timetable.TodayTrainTime = timetable.TrainTime * 120;
        // Asked before the day changes; otherwise the last check would pass even if a full day's
        // practice had never stopped him.
        Assert.False(timetable.WantsToTrain);
        EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        Assert.True(timetable.WantsToTrain);
    }

    [Fact]
    public void WhatLayBelowARockIsInTheStorehouseAfterwards()
    {
        var rock = Entities.GetEntityData(Obstacles.GetAllObstacles()[0].EntityID)!;
        rock.GetBackpackList()!.Add(Items.Make("amber", 0)!.ID);
        // Counted when the amber already lies in the rock, so the rise below comes from the
        // clearing. It has no upper limit there, as all the obstacles are cleared and others may
        // hold amber too.
        int before = Items.GetInventoryItemAmount("amber");
        Obstacles.ClearAll();
        Assert.InRange(Items.GetInventoryItemAmount("amber"), before + 1, int.MaxValue);
    }

    /// <summary>Whom nobody takes in goes home, and a stranger is never seen again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhomTheLeaderLovesStaysNear(bool isLoved)
    {
        TestGame.LiveUntil(static () => OwnSchool.GetEnrollList().Count > 0, days: 5);
        int asker = OwnSchool.GetEnrollList()[0];
        // SetMate wants the ID of the entity, not that of the character, hence the lookup.
        if (isLoved)
            Entities.SetMate(Entities.GetEntityByChrID(asker)!.ID);
        OwnSchool.Decline(asker);
        // Two frames run before the entity is looked for, so that a removal put off to a later
        // frame is counted as well.
        Scene.Frame(0);
        Scene.Frame(0);
        Assert.Equal((false, isLoved), (OwnSchool.IsEnrollChr(asker), Entities.GetEntityByChrID(asker) is not null));
    }
}
