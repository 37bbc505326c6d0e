using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class ChallengeTests : IDisposable
{
    readonly WholeGame game = new();

    static ChallengeModel Abroad => ChallengeModel.Instance;

    public void Dispose() => game.Dispose();

    /// <summary>From the same saved game it can go either way, and counts once. Who isn't met goes home, and leaves nobody behind.</summary>
    [Theory]
    [InlineData(false, 12)]
    [InlineData(true, -6)]
    [InlineData(null, 0)]
    public void AChallengeEnds(bool? hasWon, int prestige)
    {
        WholeGame.Found();
        SchoolModel.Instance.ChangePrestige(100, showMsg: false);
        foreach (var kind in Abroad.Kinds)
            Abroad.CreateChallenger(kind); // each makes room for the next
        Scene.Frame(0);
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        var stranger = Abroad.Challenger!;
        Assert.Equal([stranger], Strangers);

        int before = 100;
        if (hasWon is { } won)
        {
            Assert.True(Abroad.EndBout(stranger, CharacterModel.Instance.LeaderChrID, won));
            Assert.False(Abroad.EndBout(stranger, CharacterModel.Instance.LeaderChrID, won));
        }
        else
        {
            TimeModel.Instance.Pass(5 * 1440 - 60);
            Scene.Frame(0);
            before = SchoolModel.Instance.GetPrestige(); // other things happen in five days, too
            TestGame.RunUntil(static () => Abroad.Challenger is null);
        }
        Assert.Equal(before + prestige, SchoolModel.Instance.GetPrestige());
        TestGame.RunUntil(static () => !Strangers.Any());
    }

    static IEnumerable<CharacterEntity> Strangers => MapEntityModel.Instance.GetAllEntityDataMap().Values.OfType<CharacterEntity>().Where(static entity => entity.Character?.Alliance == "abroad");
}
