using Songfeng.ContentBuilder;
using Songfeng.ContentBuilder.Author;

namespace Songfeng.Game.Tests.Data;

public sealed class SaidByCodeTests
{
    /// <summary>A word that the game brings about needs no table. One that it only waits for does, or a rule would never be met and nobody told.</summary>
    [Theory]
    [InlineData("thing.State = Mood.Glad;", true)]
    [InlineData("Fire(who, Mood.Glad, 3);", true)]
    [InlineData("return isFed ? Mood.Glad : Mood.Sad;", true)]
    [InlineData("Mood Now => Mood.Glad;", true)]
    [InlineData("if (thing.State == Mood.Glad)", false)]
    [InlineData("if (thing.State is not (Mood.Glad or Mood.Sad))", false)]
    [InlineData("if (thing is { State: Mood.Glad })", false)]
    [InlineData("if (who.HasMood(Mood.Glad))", false)]
    [InlineData("[Mood.Glad] = static who => who.Sing(),", false)]
    [InlineData("Mood.Glad => who.Sing(),", false)]
    [InlineData("// Somebody who is Mood.Glad sings.", false)]
    public void OnlyWhatTheGameBringsAboutIsSaidByIt(string line, bool isSaid) =>
        Assert.Equal(isSaid, new SaidByCode([new Source("Moods.cs", line)]).Of("Mood").Contains("Glad"));
}
