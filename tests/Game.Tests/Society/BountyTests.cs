using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class BountyTests : IDisposable
{
    const string Clerk = "linjiang-sheriff";

    readonly WholeGame game = new();
    public BountyTests()
    {
        WholeGame.Found();
        Map.DispatchedChrIDList.Add(People.LeaderChrID);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Each of them is where his notice says, with those who stand by him, and none of them stays behind when it is taken down.</summary>
    [Fact]
    public void WhoeverIsWantedCanBeFound()
    {
        foreach (var info in Bounties.Infos.Values)
        {
            var bounty = Bounties.Post(info);
            var target = (CharacterEntity)Entities.GetEntityData(bounty.TargetEntityID)!;
            var region = Map.GetRegionInfo(bounty.MapID, bounty.RegionID)!;
            Assert.Contains(target.ID, region.EntityIDList);
            Assert.DoesNotContain('[', Bounties.GetDesc(bounty));
            Assert.Equal(info.CoagentCountList[0], region.EntityIDList.Count(id =>
                id != target.ID && Entities.GetEntityData(id) is CharacterEntity { Team: > 0 } mate && mate.Team == target.Team));
        }
        Assert.Null(Bounties.GenerateBounty()); // nobody is wanted twice
        Bounties.CheckBounty((CharacterEntity)Entities.GetEntityData(Bounties.Posted.First().TargetEntityID)!);
        Assert.Null(Bounties.GenerateBounty()); // nor soon again whoever has been caught

        foreach (var bounty in Bounties.Posted)
            bounty.EndTime = 0;
        foreach (var entity in Entities.GetAllEntityDataMap().Values.Where(static entity => entity.TempValues.ContainsKey(EntityTempValue.DestructTime)))
            entity.SetTemporaryValue(EntityTempValue.DestructTime, 0);
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
        Scene.Frame(0);
        Assert.Empty(Bounties.Posted);
        Assert.DoesNotContain(Entities.GetAllEntityDataMap().Values, static entity => entity is CharacterEntity { Character.Alliance: "wanted" or "wild" });
    }

    /// <summary>Those who stand by somebody who is wanted don't all take their end in the same words.</summary>
    [Fact]
    public void EachOfHisMatesEndsInHisOwnWay()
    {
        foreach (var info in Bounties.Infos.Values)
        {
            var target = (CharacterEntity)Entities.GetEntityData(Bounties.Post(info).TargetEntityID)!;
            var mates = RegionKey.GetEntities(RegionKey.Of(target.LocationID, target.RegionID)).OfType<CharacterEntity>()
                .Where(mate => mate != target && mate.Team > 0 && mate.Team == target.Team).ToList();
            var ends = new HashSet<string>();
            Records.UnloadUserData(); // it keeps only so many lines
            foreach (var mate in mates)
            {
                Map.MoveEntity(Map.CurMapID, Map.CurRegionID, mate);
                int lines = Records.Lines.Count;
                mate.Die(killByPlayer: true);
                Assert.True(ends.Add(Records.Lines[lines].Text.Replace(mate.GetName(), "")), info.ID);
            }
            Assert.Equal(info.CoagentCountList[0], ends.Count);
        }
    }

    /// <summary>Each case ends in its own way, and nobody speaks of a beast as of somebody who has feet for a jail.</summary>
    [Theory]
    [InlineData("umbrella", "收了伞，问去衙门那条路上有没有屋檐。", Memories.CaughtWanted)]
    [InlineData("listening-tiger", "它倒下时耳朵还竖着，等下回分解。", Memories.CaughtBeast)]
    public void WhoHasCaughtSomebodyRemembersIt(string notice, string end, string companions)
    {
        var mate = People.Members.ElementAt(1);
        Map.DispatchedChrIDList.Add(mate.ID);
        var wanted = (CharacterEntity)Entities.GetEntityData(Bounties.Post(Bounties.Infos[notice]).TargetEntityID)!;
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, wanted);
        wanted.Die(killByPlayer: true);
        Assert.EndsWith(end, Ties.TellLife(People.GetLeader()!).Last().Text);
        Assert.Equal(companions, Ties.GetSocialData(mate.ID).Records[^1].Text);
    }

    /// <summary>Saved games know notices from before the tables were changed.</summary>
    [Fact]
    public void NobodyIsWantedByANoticeThatThereIsNoMore()
    {
        var still = Bounties.Post(Bounties.Infos["umbrella"]);
        Bounties.Post(Bounties.Infos["stone"]).InfoID = "long-gone";
        Bounties.Post(Bounties.Infos["weights"]).Level = 99;
        Bounties.AfterLoadUserData();
        Assert.Equal([still], Bounties.Posted);
    }

    /// <summary>The reward waits for the school in a saved game, and is paid once, by the one who keeps the accounts.</summary>
    [Fact]
    public void ARewardIsFetchedOnce()
    {
        var bounty = Bounties.Post(Bounties.Infos["stone"]);
        string reward = Items.GetMoneyText(Bounties.GetReward(bounty).Money);
        Find(bounty.TargetEntityID).Die(killByPlayer: false);
        Assert.Empty(Bounties.Posted);
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));

        // Until then it is written down where it waits, how much, and for whom.
        Assert.Contains(Trace.To("linjiang", "yamen"),
            trace => trace.ID == "reward" && trace.Desc.Contains(reward) && trace.Desc.Contains(bounty.TargetName));
        Assert.Equal(RegionScene.AskerMark, RegionScene.MarkOf(Find(Clerk)));
        int money = Items.Money;
        float potential = People.GetLeader()!.Potential;
        Assert.False(Bounties.Submit(Find("linjiang-grocer")));
        Assert.True(Bounties.Submit(Find(Clerk)));
        Assert.False(Bounties.Submit(Find(Clerk)));
        Assert.NotEqual(RegionScene.AskerMark, RegionScene.MarkOf(Find(Clerk)));
        Assert.Empty(Trace.To("linjiang", "yamen"));
        Assert.Equal((Bounties.Infos["stone"].Rewards[0].Money, 1), (Items.Money - money, PointStores.GetAccumulatePoint("bounty")));
        Assert.True(People.GetLeader()!.Potential > potential);

        static CharacterEntity Find(string id) => (CharacterEntity)Entities.GetEntityData(id)!;
    }

    /// <summary>Nobody gets more than there is, or than he has merits for.</summary>
    [Fact]
    public void AStoreGivesOutWhatItHas()
    {
        var armour = PointStores.GetStoreInfo(Clerk)!.ExchangeGoodsList.Find(static goods => goods.ItemInfoID == "armor-leather")!;
        PointStores.SetAccumulatePoint("bounty", 2 * armour.Point - 1, ValueAlterMode.Set, showMsg: false);
        Assert.False(PointStores.Exchange(Clerk, armour, 2));
        PointStores.SetAccumulatePoint("bounty", 1000, ValueAlterMode.Set, showMsg: false);
        Assert.False(PointStores.Exchange(Clerk, armour, armour.Stock + 1));
        Assert.True(PointStores.Exchange(Clerk, armour, armour.Stock));
        Assert.False(PointStores.Exchange(Clerk, armour, 1));
        Assert.DoesNotContain(armour, PointStores.GetOffers(Clerk));
        Assert.Equal(1000 - armour.Stock * armour.Point, PointStores.GetAccumulatePoint("bounty"));
        var made = Items.GetThings(inBackpack: true, ItemType.Equipment);
        Assert.Equal(armour.Stock, made.Count(static item => item.InfoID == "armor-leather"));
    }
}
