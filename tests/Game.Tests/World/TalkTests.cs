using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class TalkTests
{
    /// <summary>Whoever says it, the player has not heard it this week; and people never run out of words.</summary>
    [Fact]
    public void SeventyTalksInAWeekRepeatNoLine()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var townsfolk = new[] { "linjiang", "duanqiao", "yangtangpu" }.SelectMany(map => MapEntityModel.Instance.GetMapEntities(map))
            .OfType<CharacterEntity>().Where(one => one.Character?.IsHuman == true).ToList();
        var heard = Enumerable.Range(0, 70).Select(talk => TalkModel.Instance.Greet(townsfolk[talk % townsfolk.Count])?.id).ToList();
        Assert.DoesNotContain(null, heard);
        Assert.Equal(heard.Count, heard.Distinct().Count());
    }
}
