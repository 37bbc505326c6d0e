/*
 * Runs a whole game frame by frame through `Scene.Frame` to check that a new year adds one to a
 * character's age and that lost HP comes back, in a running game and again after that game was
 * saved and loaded.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Characters;

public sealed class LifeTests
{
    [Fact]
    public void ANewYearMakesPeopleOlder()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var person = CharacterModel.Instance.GenerateCharacter("peddler")!;
        int age = person.Age, year = TimeModel.Instance.GameDateTime.Years;
        TimeModel.Instance.PlayerTimeScale = 5;
        // The loop ends on the first frame of the new year, so the age is read right after the
        // turn.
        while (TimeModel.Instance.GameDateTime.Years == year)
            Scene.Frame(.1f);
        Assert.Equal(age + 1, person.Age);
    }

    [Fact]
    public void PeopleRecoverInALoadedGameAsBefore()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        int id = CharacterModel.Instance.GenerateCharacter("peddler")!.ID;
        Assert.True(Recovers());

        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Assert.True(Recovers());

        bool Recovers()
        {
            // Fetched by ID on each call, so that the second check sees the loaded game's
            // character.
            var life = CharacterModel.Instance.GetChrByID(id)!.GetStat(CharacterPropertyType.HP)!;
            life.SetCurrentRawValue(1);
            for (int i = 0; i < 50; i++)
                Scene.Frame(.1f);
            return life.CurrentValue > 1;
        }
    }
}
