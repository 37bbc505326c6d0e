using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class QuietDayTests : IDisposable
{
    readonly WholeGame game = new();

    public QuietDayTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    /// <summary>Whoever finds no bed goes on a day on which more happens.</summary>
    [Fact]
    public void WhoFindsNoBedWaitsThroughAQuietDay()
    {
        OwnSchool.UserData.FirstAsker = 0; // who has more patience than all others
        TestGame.LiveUntil(static () => OwnSchool.GetEnrollList().Count > 0, days: 40);
        int asker = OwnSchool.GetEnrollList()[0];
        Triggers.SetCountdownFlag("quiet", 110);
        TestGame.Live(1);
        Assert.True(OwnSchool.IsEnrollChr(asker));
        TestGame.Live(3);
        Assert.False(OwnSchool.IsEnrollChr(asker));
    }

    /// <summary>Whoever asks while a house is being built waits for it, and one day more to be taken in.</summary>
    [Fact]
    public void WhoAsksWaitsForTheBedThatIsBeingBuilt()
    {
        var home = Map.GameData.HomeMapID;
        TestGame.LiveUntil(static () => OwnSchool.GetEnrollList().Count > 0, days: 40);
        int asker = OwnSchool.GetEnrollList()[0];
        foreach (int id in People.GetPlayerChrIDList())
            Schedules.GetScheduleData(id)?.Set(DispatchType.Build, false);
        Items.CreateItemInInventory("wood", 100, 0, showLog: false);
        var house = Buildings.AddBuilding(BuildingType.House, home, Buildings.FreeSite!)!;
        TestGame.Live(4);
        Assert.True(OwnSchool.IsEnrollChr(asker));
        Buildings.FinishBuilding(house);
        TestGame.Live(1);
        Assert.True(OwnSchool.IsEnrollChr(asker));
        TestGame.Live(1);
        Assert.False(OwnSchool.IsEnrollChr(asker));
    }

    /// <summary>Nobody comes to a fork on a reef or between two shops, or finds a purse in a sealed tomb or where he stays.</summary>
    [Theory]
    [InlineData("laofendi", "road", "linjiang", true)]
    [InlineData("laofendi", "road", "laofendi", false)]
    [InlineData("linjiang", "market", "laofendi", false)]
    [InlineData("dengjiao", "ferry", "linjiang", false)]
    [InlineData("fenxia", "gate", "linjiang", false)]
    public void TheRoadAsksWhereThereIsOne(string map, string region, string goal, bool asks)
    {
        using var context = Contexts.Lend();
        Triggers.ExecuteIgnoreEvent("deal-road-questions", showFailedMsg: false, context, ignoreCondition: true);
        Map.MoveTo(map, region);
        TestGame.RunUntil(() => Map.CurMapID == map);
        Map.DispatchedChrIDList.Add(People.GetPlayerChrIDList()[^1]);
        Map.StartNavigation(goal, Map.GetMapInfo(goal)!.StartRegionID);
        foreach (string flag in (string[])["set-out", "told", "asked"])
            Triggers.RemoveCountdownFlag(flag);
        for (int i = 0; i < 60; i++)
            Triggers.ExecuteIgnoreEvent("road-brings", showFailedMsg: false, context, ignoreCondition: false);
        Assert.Equal(asks, Triggers.CheckCountdownFlag("asked"));
    }

    /// <summary>Which friend crosses the yard is told only if the day has brought something else.</summary>
    [Fact]
    public void ComingAndGoingAloneIsNoNews()
    {
        string home = Map.GameData.HomeMapID, yard = Map.CurRegionID;
        var guest = (CharacterEntity)Entities.GetEntityData("linjiang-smith")!;
        Ties.ChangeImpression(guest.TargetID, People.LeaderChrID, 5000);
        TestGame.LiveUntil(static () => !Records.HasNews, days: 9);
        Assert.False(IsTold());
        Records.AddRecord(RecordType.School, "田庄盖好了。");
        Assert.True(IsTold());

        bool IsTold()
        {
            guest.MoveTo(-1, home, Map.GetRegions(home).First(place => place.ID != yard).ID, executeMeetPlayer: false);
            int before = Records.Lines.Count;
            guest.MoveTo(-1, home, yard, executeMeetPlayer: false);
            return Records.Lines.Count > before;
        }
    }
}
