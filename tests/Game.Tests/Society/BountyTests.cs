using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class BountyTests : IDisposable
{
    const string Clerk = "linjiang-sheriff";

    readonly WholeGame game = new();

    static BountyModel Board => BountyModel.Instance;

    static PointStoreModel Stores => PointStoreModel.Instance;

    public BountyTests()
    {
        WholeGame.Found();
        MapModel.Instance.DispatchedChrIDList.Add(CharacterModel.Instance.LeaderChrID);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Each of them is where his notice says, with those who stand by him, and none of them stays behind when it is taken down.</summary>
    [Fact]
    public void WhoeverIsWantedCanBeFound()
    {
        foreach (var info in Board.Infos.Values)
        {
            var bounty = Board.Post(info);
            var target = (CharacterEntity)MapEntityModel.Instance.GetEntityData(bounty.TargetEntityID)!;
            var region = MapModel.Instance.GetRegionInfo(bounty.MapID, bounty.RegionID)!;
            Assert.Contains(target.ID, region.EntityIDList);
            Assert.DoesNotContain('[', Board.GetDesc(bounty));
            Assert.Equal(info.CoagentCountList[0], region.EntityIDList.Count(id => id != target.ID && MapEntityModel.Instance.GetEntityData(id) is CharacterEntity { Team: > 0 } mate && mate.Team == target.Team));
        }
        Assert.Null(Board.GenerateBounty()); // nobody is wanted twice

        foreach (var bounty in Board.Posted)
            bounty.EndTime = 0;
        foreach (var entity in MapEntityModel.Instance.GetAllEntityDataMap().Values.Where(static entity => entity.TempValues.ContainsKey(EntityTempValue.DestructTime)))
            entity.SetTemporaryValue(EntityTempValue.DestructTime, 0);
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
        Scene.Frame(0);
        Assert.Empty(Board.Posted);
        Assert.DoesNotContain(MapEntityModel.Instance.GetAllEntityDataMap().Values, static entity => entity is CharacterEntity { Character.Alliance: "wanted" or "wild" });
    }

    /// <summary>The reward waits for the school in a saved game, and is paid once, by the one who keeps the accounts.</summary>
    [Fact]
    public void ARewardIsFetchedOnce()
    {
        var bounty = Board.Post(Board.Infos["stone"]);
        Find(bounty.TargetEntityID).Die(killByPlayer: false);
        Assert.Empty(Board.Posted);
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));

        int money = ItemModel.Instance.Money;
        Assert.False(Board.Submit(Find("linjiang-grocer")));
        Assert.True(Board.Submit(Find(Clerk)));
        Assert.False(Board.Submit(Find(Clerk)));
        Assert.Equal((Board.Infos["stone"].Rewards[0].Money, 1), (ItemModel.Instance.Money - money, Stores.GetAccumulatePoint("bounty")));

        static CharacterEntity Find(string id) => (CharacterEntity)MapEntityModel.Instance.GetEntityData(id)!;
    }

    /// <summary>Nobody gets more than there is, or than he has merits for.</summary>
    [Fact]
    public void AStoreGivesOutWhatItHas()
    {
        var armour = Stores.GetStoreInfo(Clerk)!.ExchangeGoodsList.Find(static goods => goods.ItemInfoID == "armor-leather")!;
        Stores.SetAccumulatePoint("bounty", 2 * armour.Point - 1, ValueAlterMode.Set, showMsg: false);
        Assert.False(Stores.Exchange(Clerk, armour, 2));
        Stores.SetAccumulatePoint("bounty", 1000, ValueAlterMode.Set, showMsg: false);
        Assert.False(Stores.Exchange(Clerk, armour, armour.Stock + 1));
        Assert.True(Stores.Exchange(Clerk, armour, armour.Stock));
        Assert.False(Stores.Exchange(Clerk, armour, 1));
        Assert.DoesNotContain(armour, Stores.GetOffers(Clerk));
        Assert.Equal(1000 - armour.Stock * armour.Point, Stores.GetAccumulatePoint("bounty"));
        var made = new List<ItemData>();
        ItemModel.Instance.GetBackpackItemDataListByType(ItemType.Equipment, made);
        Assert.Equal(armour.Stock, made.Count(static item => item.InfoID == "armor-leather"));
    }
}
