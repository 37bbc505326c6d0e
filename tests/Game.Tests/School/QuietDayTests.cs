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
        var school = SchoolModel.Instance;
        while (school.GetEnrollList().Count == 0)
            TestGame.Live(1);
        int asker = school.GetEnrollList()[0];
        TriggerModel.Instance.SetCountdownFlag("quiet", 110);
        TestGame.Live(1);
        Assert.True(school.IsEnrollChr(asker));
        TestGame.Live(3);
        Assert.False(school.IsEnrollChr(asker));
    }

    /// <summary>Whoever asks while a house is being built waits for it, and one day more to be taken in.</summary>
    [Fact]
    public void WhoAsksWaitsForTheBedThatIsBeingBuilt()
    {
        var (school, buildings, home) = (SchoolModel.Instance, BuildingModel.Instance, MapModel.Instance.GameData.HomeMapID);
        while (school.GetEnrollList().Count == 0)
            TestGame.Live(1);
        int asker = school.GetEnrollList()[0];
        foreach (int id in CharacterModel.Instance.GetPlayerChrIDList())
            ScheduleModel.Instance.GetScheduleData(id)?.Set(DispatchType.Build, false);
        ItemModel.Instance.CreateItemInInventory("wood", 100, 0, false);
        var house = buildings.AddBuilding(BuildingType.House, home, MapModel.Instance.GetRegions(home).First(site => buildings.IsFree(home, site.ID)).ID)!;
        TestGame.Live(4);
        Assert.True(school.IsEnrollChr(asker));
        buildings.FinishBuilding(house);
        TestGame.Live(1);
        Assert.True(school.IsEnrollChr(asker));
        TestGame.Live(1);
        Assert.False(school.IsEnrollChr(asker));
    }

    /// <summary>Which friend crosses the yard is told only if the day has brought something else.</summary>
    [Fact]
    public void ComingAndGoingAloneIsNoNews()
    {
        string home = MapModel.Instance.GameData.HomeMapID, yard = MapModel.Instance.CurRegionID;
        var guest = (CharacterEntity)MapEntityModel.Instance.GetEntityData("linjiang-smith")!;
        SocialContactModel.Instance.ChangeImpression(guest.TargetID, CharacterModel.Instance.LeaderChrID, 5000);
        while (RecordModel.Instance.HasNews)
            TestGame.Live(1);
        Assert.False(IsTold());
        RecordModel.Instance.AddRecord(RecordType.School, "田庄盖好了。");
        Assert.True(IsTold());

        bool IsTold()
        {
            guest.MoveTo(-1, home, MapModel.Instance.GetRegions(home).First(place => place.ID != yard).ID, executeMeetPlayer: false);
            int before = RecordModel.Instance.Lines.Count;
            guest.MoveTo(-1, home, yard, executeMeetPlayer: false);
            return RecordModel.Instance.Lines.Count > before;
        }
    }
}
