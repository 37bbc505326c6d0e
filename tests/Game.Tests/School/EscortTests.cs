/*
 * Sends an escort out on an order of a newly built agency and checks money, good name, hands and
 * time when it arrives, is called back, loses its leader or finds the gate shut. Begin founds a
 * school, builds the agency and picks who leads; AddChrSchedule then moves the order from
 * SelectableOrderMap to StartedOrderMap, and GameUpdate broadcasts drive it along the road. The
 * models are global, so a test must create its WholeGame before it calls Begin. Several tests
 * overwrite the game's tables first, so that the sums can be worked out by hand.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class EscortTests
{
    /// <summary>
    /// The same key finds the order in SelectableOrderMap while it is offered and in
    /// StartedOrderMap once somebody has set out with it.
    /// </summary>
    const int Order = 0;

    /// <summary>What arrives is paid by its worth and by the way. What is missing costs its price once more, and the school's good name.</summary>
    [Theory]
    [InlineData(EscortEventEffectType.None, 0, 0, 300, 10, 100)]
    [InlineData(EscortEventEffectType.CargoValue, -.2f, 0, 260, -7, 100)]
    [InlineData(EscortEventEffectType.CargoValue, .5f, 0, 350, 10, 100)]
    [InlineData(EscortEventEffectType.Distance, .5f, 0, 300, 10, 150)]
    [InlineData(EscortEventEffectType.Prestige, 0, -4, 300, 6, 100)]
    public void WhatHappensOnTheRoadIsPaidFor(EscortEventEffectType effect, float ratio, float amount, int money, int prestige, int minutes)
    {
        // Nothing reads this variable, but it must live as long as the test: the global models
        // used below belong to the game that it sets up.
        using var game = new WholeGame();
        var (id, agency, leader) = Begin();
        // With a worth of 100 and a way of 100, safe arrival pays 100 + 2 * 100 = 300. If a fifth
        // of the cargo is lost, 20 are missing and 20 more are charged, which makes 260. A way
        // longer by half takes 150 minutes but still pays 300.
        Agencies.GameData.UnitDistanceCost = 2;
        // It is the one event in the table, so whichever moment the road draws from it, the
        // outcome is the one in the test data.
        Agencies.GameData.EventTable =
            [new() { TriggeredDescID = "Escort.Road.0", Weight = 1, EffectType = effect, EffectRatio = ratio, EffectAmount = amount }];
        Agencies.GameData.OrderInfoTable[0] = new() { GainPrestige = 10, LostPrestige = 7 };
        agency.SelectableOrderMap[Order].Value = 100;
        agency.SelectableOrderMap[Order].ObjectDistance = 100;
        OwnSchool.ChangePrestige(100, showMsg: false);
        int before = Items.Money, hands = agency.FreeManPower, gone = 0;
        Assert.True(Agencies.AddChrSchedule(id, Order, leader.ID));
        // One broadcast moves the order one unit, so gone counts the minutes: 100 for a way of
        // 100. The limit of 1000 makes an order that never arrives fail the comparison below
        // instead of hanging the test.
        for (; agency.StartedOrderMap.Count > 0 && gone < 1000; gone++)
            EventDispatcher.Broadcast(Events.GameUpdate);
        Assert.Equal((minutes, before + money, 100 + prestige, hands), (gone, Items.Money, OwnSchool.GetPrestige(), agency.FreeManPower));
        Assert.True(leader.Work!.WorkingInSchool);
    }

    /// <summary>Only whoever is there can go, and only once; if he dies on the way, his hands come home, and the log says so.</summary>
    [Fact]
    public void HandsGoWithWhoeverLeadsThem()
    {
        using var game = new WholeGame();
        var (id, agency, leader) = Begin();
        int hands = agency.FreeManPower, gone = agency.SelectableOrderMap[Order].ManPower;
        Assert.True(Agencies.AddChrSchedule(id, Order, leader.ID));
        // The first refusal is about the order, which is taken, the second about the leader, who
        // is already on the road.
        Assert.False(Agencies.AddChrSchedule(id, Order, People.GetPlayerChrIDList()[2]));
        Assert.False(Agencies.AddChrSchedule(id, Order + 1, leader.ID));
        // TotalManPower still counts those on the road; FreeManPower drops by just what the order
        // needs.
        Assert.Equal((hands - gone, hands), (agency.FreeManPower, agency.TotalManPower));
        People.OnDiscipleQuit(leader, DiscipleQuitType.Dead);
        Assert.Equal((hands, hands), (agency.FreeManPower, agency.TotalManPower));
        Assert.True(Records.Keeps(leader.Name + "没能走完这趟镖"));
    }

    /// <summary>Who is called home before he has arrived comes with all his hands, and without a coin.</summary>
    [Fact]
    public void HalfTheWayIsNotPaid()
    {
        using var game = new WholeGame();
        var (id, agency, leader) = Begin();
        int money = Items.Money, hands = agency.FreeManPower;
        Assert.True(Agencies.AddChrSchedule(id, Order, leader.ID));
        var order = agency.StartedOrderMap[Order];
        // More than half the way is done, so a payment by the share of the way would show in the
        // money. The update after it lets the agency handle the order once in this state before he
        // is called back.
        order.CurrentDistance = order.ObjectDistance * .6f;
        EventDispatcher.Broadcast(Events.GameUpdate);
        Schedules.UnScheduleChr(leader.ID);
        Assert.Equal((money, hands), (Items.Money, agency.FreeManPower));
    }

    /// <summary>The agency can be moved while goods are on the road: they arrive and are paid.</summary>
    [Fact]
    public void GoodsArriveWhoeverMovesTheHouse()
    {
        using var game = new WholeGame();
        var (id, agency, leader) = Begin();
        Agencies.GameData.EventTable = [new() { TriggeredDescID = "Escort.Road.0", Weight = 1 }];
        GlobalManager.Panels = new Agreeing();
        Items.Money = 10_000;
        Assert.True(Agencies.AddChrSchedule(id, Order, leader.ID));
        string home = Map.GameData.HomeMapID, site = Buildings.FreeSite!;
        Buildings.MoveBuilding(Buildings.GetBuildingDataByID(id)!.RegionID, site, static () => { });
        Assert.Equal((site, DispatchType.Escort), (Buildings.GetBuildingDataByID(id)!.RegionID, leader.Work!.Dispatch));
        // Read after the move, so that whatever moving the house has cost is not mistaken for the
        // payment.
        int before = Items.Money;
        // One unit is left, which the first update covers; three of them leave some room for the
        // arrival itself.
        agency.StartedOrderMap[Order].CurrentDistance = agency.StartedOrderMap[Order].ObjectDistance - 1;
        for (int minute = 0; minute < 3; minute++)
            EventDispatcher.Broadcast(Events.GameUpdate);
        Assert.Empty(agency.StartedOrderMap);
        Assert.NotEqual(before, Items.Money);
    }

    sealed class Agreeing : PanelHost
    {
        /// <summary>
        /// The answer is given inside the call, so nothing is left pending when MoveBuilding
        /// returns and its result can be checked on the next line.
        /// </summary>
        public override void Ask(string content, bool canRefuse, Action<bool> answer) => answer(true);
    }

    /// <summary>Whoever comes back at night waits outside, and knocks in the morning.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(9, true)]
    public void NobodyKnocksAtTheGateAtNight(int hour, bool comesIn)
    {
        using var game = new WholeGame();
        var (id, agency, leader) = Begin();
        Agencies.GameData.EventTable = [new() { TriggeredDescID = "Escort.Road.0", Weight = 1 }];
        Assert.True(Agencies.AddChrSchedule(id, Order, leader.ID));
        // The way is already done, so the hour alone decides whether the next update lets him in.
        agency.StartedOrderMap[Order].CurrentDistance = agency.StartedOrderMap[Order].ObjectDistance;
        var saved = SaveFiles.None;
        // GameNow counts seconds from the start: one o'clock after three full days is (3 * 24 + 1)
        // * 3600 = 262800. Loading the time skips the hours between, in which the order would
        // otherwise have come in.
        saved.Write("Time", new TimeUserData { GameNow = (3 * 24 + hour) * 3600 });
        Time.LoadUserData(saved);
        EventDispatcher.Broadcast(Events.GameUpdate);
        Assert.Equal(comesIn, agency.StartedOrderMap.Count == 0);
    }

    /// <summary>Five hours on the road: who sets out in the evening comes home in the morning, and the player was told so.</summary>
    [Theory]
    [InlineData(9, 5)]
    [InlineData(20, 9)]
    [InlineData(22, 7)]
    public void TheyAreAwayAsLongAsIsSaid(int hour, int hours)
    {
        using var game = new WholeGame();
        var (id, agency, leader) = Begin();
        Agencies.GameData.EventTable = [new() { TriggeredDescID = "Escort.Road.0", Weight = 1 }];
        var order = agency.SelectableOrderMap[Order];
        // 300 units are 300 minutes, or five hours. From 9 he is back at 14; from 20 or 22 he
        // would arrive at 1 or 3, and waits until 5, which makes 9 and 7 hours.
        order.ObjectDistance = 300;
        TestGame.LiveUntil(() => Time.GameDateTime.Hours == hour, days: 1);
        float said = EscortAgencyModel.GetDays(order);
        int begun = Time.TotalMinutes;
        Assert.True(Agencies.AddChrSchedule(id, Order, leader.ID));
        TestGame.RunUntil(() => Time.TotalMinutes >= begun + 120);
        // GetDays tells the length of the whole journey and not what is left of it, so two hours
        // later it must still give the same, within .01 of a day or about a quarter of an hour.
        Assert.Equal(said, EscortAgencyModel.GetDays(order), .01f);
        TestGame.LiveUntil(() => agency.StartedOrderMap.Count == 0, days: 1);
        Assert.Equal((hours, hours), (MathF.Round(24 * said), MathF.Round((Time.TotalMinutes - begun) / 60f)));
    }

    /// <summary>
    /// The offer is compared before each change of day, so it has to outlast all but the last of
    /// RefreshOrderDays changes; after that one no old key may be left. Buying hands is all or
    /// nothing: a number that goes beyond MaxManPower together with those already there is refused,
    /// and the exact rest is granted.
    /// </summary>
    [Fact]
    public void OrdersWaitAWeekAndAHouseHasRoomForSoManyHands()
    {
        using var game = new WholeGame();
        var (id, agency, _) = Begin();
        int[] offered = [.. agency.SelectableOrderMap.Keys];
        for (int day = 1; day <= Agencies.GameData.RefreshOrderDays; day++)
        {
            Assert.Equal(offered, agency.SelectableOrderMap.Keys);
            EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        }
        Assert.Empty(agency.SelectableOrderMap.Keys.Intersect(offered));
        // Money must not be the reason for the refusal that follows.
        Items.AddMoney(1_000_000, showMsg: false);
        Assert.False(Agencies.PurchaseManPower(id, Agencies.GameData.MaxManPower));
        Assert.True(Agencies.PurchaseManPower(id, Agencies.GameData.MaxManPower - agency.TotalManPower));
    }

    /// <summary>Those who can be paid are paid in full, also on the road. The others talk.</summary>
    [Fact]
    public void UnpaidHandsTalk()
    {
        using var game = new WholeGame();
        var (id, agency, _) = Begin();
        // Seven at home and three on the road cost 10 * 30 = 300 a day. The 250 coins pay eight of
        // them, 240, and leave 10; the two unpaid ones cost 2 * 5 = 10 of the good name, which
        // falls from 100 to 90.
        agency.FreeManPower = 7;
        agency.StartedOrderMap.Add(agency.NextOrderID, new() { ManPower = 3 });
        Agencies.GameData.MaintenanceCost = 30;
        Agencies.GameData.ArrearsLostPrestige = 5;
        Items.AddMoney(250 - Items.Money, showMsg: false);
        OwnSchool.ChangePrestige(100, showMsg: false);
        EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        Assert.Equal((10, 90), (Items.Money, OwnSchool.GetPrestige()));
        Assert.False(Agencies.PurchaseManPower(id, 1));
        // Nobody has left for want of pay, and the refused purchase has added nobody.
        Assert.Equal(7, agency.FreeManPower);
    }

    /// <summary>That costs money each day, and nobody else says so. Once most of them are out, the others may wait.</summary>
    [Fact]
    public void HandsWhoSitAtHomeAreSpokenOf()
    {
        using var game = new WholeGame();
        var (_, agency, _) = Begin();
        string atHome = Hear();
        // Three hands are moved by hand from the house to a started order, which keeps the total
        // the same and needs nobody to lead them. NextOrderID gives a key that no other order has.
        agency.FreeManPower -= 3;
        agency.StartedOrderMap.Add(agency.NextOrderID, new() { ManPower = 3 });
        Assert.Equal(("镖师闲着，一天六十文", ""), (atHome, Hear()));

        static string Hear()
        {
            // Live holds what the last evaluation found, so it has to run again after each change;
            // without the tip the text is empty.
            Tips.Evaluate();
            return Tips.Live.FirstOrDefault(static tip => tip.Type == TipType.IdleHands)?.GetText() ?? "";
        }
    }

    /// <summary>
    /// Returns the building's ID, under which the agency is kept too, its data, and the second
    /// member as the one who leads. It needs a running WholeGame.
    /// </summary>
    static (int ID, EscortAgencyData Agency, Character Leader) Begin()
    {
        WholeGame.Found();
        int id = WholeGame.Build(BuildingType.EscortAgency);
        return (id, Agencies.GetEscortAgencyData(id), People.Members.ElementAt(1));
    }
}
