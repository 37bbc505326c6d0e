using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class PrisonTests : IDisposable
{
    const int Day = 96;

    readonly WholeGame game = new();
    static Character Leader => People.GetLeader()!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A day is a day, also for who saves in the middle of it. He stands before the door in the town where he was
    /// caught, free of guilt and fed; who is gone earlier has more of it than before.
    /// </summary>
    [Theory]
    [InlineData("oucheng", false, "oucheng/citygate-east", 0)]
    [InlineData("taolin", false, "linjiang/yamen", 0)]
    [InlineData("oucheng", true, "linjiang/ferry", 50)]
    public void ADayInPrisonEnds(string caughtIn, bool escapes, string where, int guilt)
    {
        WholeGame.Found();
        GoTo(caughtIn, Map.GetMapInfo(caughtIn)!.StartRegionID);
        Crimes.AddCriminalValue(3, Leader.ID);
        LockUp();
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter); // on the way there nobody has escaped
        Settle();
        Assert.Equal(0, Guilt);
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Settle();
        Time.Pass((Day - 2) * 15);
        Settle();
        Assert.True(Map.IsPlayerPosition("prison", "0"));
        Assert.False(Leader.IsHungry);

        if (escapes)
            GoTo("linjiang", "ferry");
        Time.Pass(3 * 15);
        Settle();
        Assert.Equal((where, guilt), ($"{Map.CurMapID}/{Map.CurRegionID}", Guilt));
        Assert.False(Crimes.IsInPrison);
        Assert.DoesNotContain(Map.GetRegionInfo("prison", "0")!.EntityIDList, static id => Entities.GetEntityData(id) is ItemEntity);
    }

    /// <summary>Small things can be paid for by whoever has the money; who has done more, or has less, pays what he can and sits for a day.</summary>
    [Theory]
    [InlineData(10, 2000, false, 0)]
    [InlineData(10, 1999, true, 0)]
    [InlineData(11, 9000, true, 6800)]
    public void NotEverybodyCanBuyHimselfOff(int guilt, int money, bool sits, int left)
    {
        const int pay = 0;
        WholeGame.Found();
        GoTo("oucheng", Map.GetMapInfo("oucheng")!.StartRegionID);
        Crimes.AddCriminalValue(guilt, Leader.ID);
        Items.Money = money;
        new StoryEnd("Arrest", Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().First(CrimeModel.IsPolice).TargetID, pay).Happen();
        Assert.Equal((sits, left), (Crimes.IsInPrison, Items.Money));
    }

    /// <summary>What he can't pay he sits off, and what is the law's it takes back, wherever he has it.</summary>
    [Theory]
    [InlineData(11, 2200, 1)]
    [InlineData(11, 0, 2)]
    [InlineData(99, 400, 5)]
    public void WhoRobsConstablesGainsNothing(int guilt, int money, int days)
    {
        WholeGame.Found();
        GoTo("linjiang", "market");
        Items.Money = money;
        Crimes.AddCriminalValue(guilt, Leader.ID);
        ItemData[] loot = [.. ((string[])["tiedao", "tiedao", "cloth-guard"]).Select(static thing => Items.Make(thing, 0)!)];
        Leader.EquipItem(loot[0], equipFromList: false, reserveTakenDownItem: false);
        Items.AddInventoryItem(loot[1], 1);
        Items.AddBackpackItem(loot[2], 1, showMsg: false);
        foreach (var thing in loot)
            Crimes.LookFor(thing);
        double caught = Time.NowGame;
        LockUp();
        Settle();
        Assert.Equal(0, Items.Money);
        Assert.All(loot, static thing => Assert.Null(Items.GetItemDataByID(thing.ID)));
        foreach (int quarters in (int[])[-2, 1])
        {
            TestGame.SetTime(caught + (days * Day + quarters) * 15 * 60.0);
            EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
            Assert.Equal(quarters < 0, Crimes.IsInPrison);
        }
    }

    /// <summary>Of what lies among the party's own it takes as many as were stolen, also if those have been shared out since.</summary>
    [Theory]
    [InlineData(5, 2, 0, 5)]
    [InlineData(5, 2, 6, 5)]
    [InlineData(0, 2, 1, 0)]
    public void TheLawTakesNoMoreThanItsOwn(int own, int stolen, int stored, int left)
    {
        WholeGame.Found();
        GoTo("linjiang", "market");
        Items.ConsumeInventoryItemByInfoID("food-bun", int.MaxValue, exceptPoisoned: false);
        Items.ConsumeBackpackItemByInfoID("food-bun", int.MaxValue, exceptPoisoned: false, showMsg: false);
        foreach (int amount in (int[])[stolen, own])
        {
            var buns = Items.Make("food-bun", 0)!;
            buns.Amount = amount;
            if (amount == stolen)
                Crimes.LookFor(buns);
            Items.AddBackpackItem(buns, amount, showMsg: false);
        }
        if (stored > 0)
            Items.MoveItemToInventory(Items.GetThings(inBackpack: true).First(static thing => thing.InfoID == "food-bun"), stored);
        Crimes.PayMoney(Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().First(CrimeModel.IsPolice));
        Assert.Equal(left, Items.GetInventoryItemAmount("food-bun") + Items.GetBackpackItemAmount("food-bun", exceptPoisonedItem: false));
    }

    static int Guilt => Leader.GetCurrentValue(CharacterPropertyType.Criminal);

    [Fact]
    public void EachPrisonerHasHisBowl()
    {
        WholeGame.Found();
        Map.DispatchedChrIDList.Clear();
        Map.DispatchedChrIDList.AddRange(People.GetPlayerChrIDList().Take(2));
        LockUp();
        Assert.Equal(2, Entities.GetMapEntities("prison").OfType<ItemEntity>().Sum(static bowl => bowl.Item!.Amount));
    }

    /// <summary>Whoever spends his day in the tent that he had with him has been there, and the door opens for him, too.</summary>
    [Fact]
    public void ATentInACellIsNoWayOut()
    {
        WholeGame.Found();
        GoTo("linjiang", "market");
        LockUp();
        Settle();
        Map.MakeCamp(Items.Make("tent", 0)!);
        Settle();
        Time.Pass((Day - 1) * 15);
        Settle();
        Assert.Equal((true, 0), (Crimes.IsInPrison, Guilt));
        Time.Pass(2 * 15);
        Settle();
        Assert.Equal(("linjiang/yamen", 1), ($"{Map.CurMapID}/{Map.CurRegionID}", Items.GetBackpackItemAmount("tent")));
    }

    static void LockUp() => Crimes.Imprison(Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().First(CrimeModel.IsPolice));

    static void GoTo(string mapID, string regionID)
    {
        Map.MoveTo(mapID, regionID);
        Settle();
    }

    static void Settle()
    {
        Scene.Frame(0);
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        Scene.Frame(0);
    }
}
