using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class FireTests
{
    const int PutOut = 2, LetBurn = 4;

    /// <summary>Whoever doesn't save the house finds ashes, then builders, and one day the house; whoever does, soot on its walls.</summary>
    [Theory]
    [InlineData(PutOut, PlaceState.Sooty, PlaceState.Whole)]
    [InlineData(LetBurn, PlaceState.BurntDown, PlaceState.Rebuilding, PlaceState.Whole)]
    [InlineData(null, PlaceState.BurntDown, PlaceState.Rebuilding, PlaceState.Whole)]
    public void AHouseBurnsUntilSomebodyPutsItOut(int? answer, params PlaceState[] everyTenDays)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var errand = Errands.GenerateQuestData("fire")!;
        var (map, region, _, _) = errand.MapRegionList[0];
        Assert.Equal(PlaceState.Ablaze, Map.StateOf(map, region));
        if (answer is { } stage)
        {
            Errands.SetQuestStage(errand, stage);
            Assert.Equal(everyTenDays[0], Map.StateOf(map, region));
            Quests.Messages.Last(static lines => lines.End is not null).End!.Happen();
        }
        Errands.RemoveQuest(errand.ID);
        int day = Time.Today;
        foreach (var state in everyTenDays)
        {
            Assert.Equal(state, Map.StateOf(map, region));
            TestGame.SetTime((day += 10) * 24 * 3600);
        }
    }

    /// <summary>Whatever else there is to talk about, who stands in the ashes begins with them; a companion from elsewhere doesn't.</summary>
    [Fact]
    public void AFireIsTheFirstThingOneHearsOf()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Talks.Remember(TalkModel.Wedding, 30);
        var seller = WholeGame.Bring("town-0");
        Map.BurnDown(seller.LocationID, seller.RegionID);
        Assert.True(Talks.Greet(seller)!.Names("where=ashes"));
        Entities.SetFollower(seller.ID, true);
        Assert.False(Talks.Greet(seller)?.Names("where=ashes") == true);
    }

    /// <summary>Who asks for help is found among all who carry water, and the notes of the player name him.</summary>
    [Fact]
    public void WhoAsksForHelpStandsFirst()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var errand = Errands.GenerateQuestData("fire")!;
        var asker = (CharacterEntity)errand.GetEntity(0)!;
        List<string> here = [.. Enumerable.Range(0, 9).Select(_ => WholeGame.Bring("town-1").ID), asker.ID];
        Entities.Sort(here);
        Assert.Equal(asker.ID, here[0]);
        Assert.Equal(asker.GetName(), Assert.Single(ErrandModel.GetTracePlaces(errand)).Name);
    }

    /// <summary>Whoever stands before a burning house sees nobody eat, and hears no gossip.</summary>
    [Fact]
    public void WhereItBurnsNothingElseIsNoticed()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var errand = Errands.GenerateQuestData("fire")!;
        var (map, region, _, _) = errand.MapRegionList[0];
        Map.MoveTo(map, region);
        TestGame.RunUntil(static () => !Map.IsMoving);
        var neighbour = WholeGame.Bring("town-1");
        Assert.False(neighbour.Mind!.IsNoticed);
        Errands.SetQuestStage(errand, PutOut);
        Assert.True(neighbour.Mind!.IsNoticed);
    }
}
