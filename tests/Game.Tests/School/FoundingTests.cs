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
        TestGame.Run(Archives.LoadOnStart());
        new Founding().Found("听松", newbieMode: false);
        TestGame.Run(Archives.SaveAutoData());
        Assert.Empty(Archives.ArchiveDataMap);

        Founding.BeginLife();
        TestGame.Run(Archives.SaveAutoData());
        Assert.Equal("听松", Assert.Single(Archives.ArchiveDataMap.Values).SchoolName);
    }

    /// <summary>The player reads them one after the other, and a joke told twice is none.</summary>
    [Fact]
    public void WhoAsksToBeTakenInHasAStoryOfHisOwn()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        var founding = new Founding();
        foreach (var founder in founding.Founders)
            founding.Reroll(founder);
        founding.Found("听松", newbieMode: false);
        for (int i = 0; i < 6; i++)
            People.HearPast(People.GenerateCharacter(People.GameData.PlayerChrInfoID, OwnSchool.GameData.DisciplePointsSet)!);

        var stories = People.UserData.ChrMap.Values.Where(person => person.PlayerData is not null).SelectMany(person => person.CharacterSettings).ToList();
        Assert.Equal(2 * (Founding.Count + 6), stories.Count);
        Assert.Equal(stories.Count, stories.Distinct().Count());
    }
}
