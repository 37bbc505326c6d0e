/*
 * Checks which names sound like insults, how a surname is cut from a full name, and that newly
 * drawn names avoid the recently dead. Each case runs a WholeGame of its own, because the texts
 * and name tables are reached through the running game.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Characters;

/// <summary>Names are heard more often than read.</summary>
public sealed class NameTests
{
    /// <summary>
    /// Some rows differ only in the surname or in the order of the characters, so the whole name
    /// must be judged, not its parts.
    /// </summary>
    [Theory]
    [InlineData("曹碧莲", true)]
    [InlineData("牛碧桃", true)]
    [InlineData("苟石磊", true)]
    [InlineData("司马碧", true)]
    [InlineData("寇娇", true)]
    [InlineData("范健", true)]
    [InlineData("殷静", true)]
    [InlineData("秦守拙", true)]
    [InlineData("悟净", true)]
    [InlineData("陈碧莲", false)]
    [InlineData("石磊", false)]
    [InlineData("武静", false)]
    [InlineData("净悟", false)]
    public void SomeAreInsultsToTheEar(string name, bool isMisheard)
    {
        using var game = new WholeGame();
        Assert.Equal(isMisheard, Texts.NameSounds.IsMisheard(name));
    }

    /// <summary>A rare character takes two places in a text, and stays whole.</summary>
    [Theory]
    [InlineData("欧阳桂芳", "欧阳")]
    [InlineData("𠮷田", "𠮷")]
    public void AFamilyIsCalledByItsWholeName(string name, string surname)
    {
        using var game = new WholeGame();
        Assert.Equal(surname, Texts.GetSurname(name));
    }

    [Fact]
    public void NobodyIsCalledLikeSomebodyWhoHasJustDied()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var gone = People.Members.ElementAt(1);
        People.RemoveChr(gone.ID, isDead: true);
        // The dead man's name is drawn first and must be refused. A third draw would throw, as the
        // queue is then empty.
        var drawn = new Queue<string>([gone.Name, "石磊"]);
        Assert.Equal("石磊", CharacterModel.FindName(drawn.Dequeue));
    }

    /// <summary>Ten thousand that chance makes, and whatever it could make of the tables: each family has given names enough that sound well.</summary>
    [Fact]
    public void ChanceCallsNobodyNames()
    {
        const int many = 10_000, generations = 10, most = 10;
        using var game = new WholeGame();
        // A fixed seed draws the same names in each run, so a failure can be repeated.
        GameRandom.Seed(1);
        for (int i = 0; i < many; i++)
            foreach (string name in (string[])[Texts.GenerateChineseName((GenderType)(i % 2), ""), Texts.GenerateMonkName(i % generations)])
                Assert.False(Texts.NameSounds.IsMisheard(name) || TextFilterManager.ApplyFilter(name, out _), name);
        // The table arrives through a callback, so the game has to run until it is there.
        NameData tables = null!;
        Tables.LoadGame<NameData>("Localizations/NameData", names => tables = names);
        TestGame.RunUntil(() => tables is not null);
        // For each surname at most a tenth of a list may sound bad, rounded down: 5 of 57.
        foreach (string surname in tables.SurNameList.Distinct())
            foreach (var given in tables.NameMap.Values)
                Assert.InRange(given.Count(name => Texts.NameSounds.IsMisheard(surname + name)), 0, given.Count / most);
    }
}
