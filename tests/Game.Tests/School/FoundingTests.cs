using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public class FoundingTests
{
    /// <summary>Who closes the program while the founding is told leaves no half school behind.</summary>
    [Fact]
    public void ASchoolIsSavedFromItsFirstDayOn()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        TestGame.Run(ArchiveModel.Instance.LoadOnStart());
        new Founding().Found("听松", newbieMode: false);
        TestGame.Run(ArchiveModel.Instance.SaveAutoData());
        Assert.Empty(ArchiveModel.Instance.mArchiveDataMap);

        Founding.BeginLife();
        TestGame.Run(ArchiveModel.Instance.SaveAutoData());
        Assert.Equal("听松", Assert.Single(ArchiveModel.Instance.mArchiveDataMap.Values).SchoolName);
    }
}
