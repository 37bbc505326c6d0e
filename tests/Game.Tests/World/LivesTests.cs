using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class LivesTests
{
    /// <summary>Everybody is where he was when the game is loaded, and goes on with what he was at.</summary>
    [Fact]
    public void LifeGoesOnWhereItWas()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.Live(1, .05f);
        var before = Doings();
        Assert.Contains(before, line => line.Contains("Sleep"));
        Assert.Contains(before, line => line.Contains("WalkThere"));

        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Assert.Equal(before, Doings());
    }

    static List<string> Doings() => [.. MapEntityModel.Instance.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
        .Select(who => (Who: who, Life: MapEntityAIManager.Instance.GetMapEntityAI(who.ID))).Where(each => each.Life is not null)
        .Select(each => $"{each.Who.GetFullName()} {each.Who.LocationID}/{each.Who.RegionID} {each.Life!.Status} {(each.Life.Activity is { } doing ? $"{doing} {each.Life.TargetMapID}/{each.Life.TargetRegionID}" : "")}")];
}
