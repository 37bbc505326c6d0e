using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class ChallengeTests : IDisposable
{
    readonly WholeGame game = new();
    public void Dispose() => game.Dispose();

    /// <summary>From the same saved game it can go either way, and counts once. Who isn't met goes home, and leaves nobody behind.</summary>
    [Theory]
    [InlineData(false, 12)]
    [InlineData(true, -6)]
    [InlineData(null, 0)]
    public void AChallengeEnds(bool? hasWon, int prestige)
    {
        WholeGame.Found();
        OwnSchool.ChangePrestige(100, showMsg: false);
        foreach (var kind in Challenges.Kinds)
            Challenges.CreateChallenger(kind); // each makes room for the next
        Scene.Frame(0);
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        var stranger = Challenges.Challenger!;
        Assert.Equal([stranger], Strangers);

        int before = 100;
        if (hasWon is { } won)
        {
            Assert.True(Challenges.EndBout(stranger, People.LeaderChrID, won));
            Assert.False(Challenges.EndBout(stranger, People.LeaderChrID, won));
        }
        else
        {
            Time.Pass(5 * 1440 - 60);
            Scene.Frame(0);
            before = OwnSchool.GetPrestige(); // other things happen in five days, too
            TestGame.RunUntil(static () => Challenges.Challenger is null);
        }
        Assert.Equal(before + prestige, OwnSchool.GetPrestige());
        TestGame.RunUntil(static () => !Strangers.Any());
    }

    /// <summary>Who comes is as good as the best of the school, and whoever kills a guest of the whole land is ashamed of it.</summary>
    [Fact]
    public void AGuestIsAMatchAndNoPrey()
    {
        WholeGame.Found();
        OwnSchool.ChangePrestige(100, showMsg: false);
        Challenges.CreateChallenger(Challenges.Kinds[0]);
        string weakest = Challenges.Challenger!.InfoID;
        People.Members.ElementAt(1).Imitate(People.GenerateCharacter("zhifei-leader")!);
        Challenges.CreateChallenger(Challenges.Kinds[0]);
        Assert.NotEqual(weakest, Challenges.Challenger!.InfoID);
        Challenges.Challenger.Die(killByPlayer: true);
        Assert.Equal(50, OwnSchool.GetPrestige());
    }

    /// <summary>Authors may send one who has nothing to leave.</summary>
    [Fact]
    public void AGuestMayComeWithEmptyHands()
    {
        WholeGame.Found();
        foreach (var stakes in Challenges.GameData.ChallengeLevelInfoTable)
            stakes.BonusItemMap.Clear();
        Challenges.CreateChallenger(Challenges.Kinds[0]);
        int things = Entities.GetAllEntityDataMap().Values.OfType<ItemEntity>().Count();
        Assert.True(Challenges.EndBout(Challenges.Challenger!, People.LeaderChrID, hasWon: false));
        Assert.Equal(things, Entities.GetAllEntityDataMap().Values.OfType<ItemEntity>().Count());
    }

    static IEnumerable<CharacterEntity> Strangers =>
        Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().Where(static entity => entity.Character?.Alliance == "abroad");
}
