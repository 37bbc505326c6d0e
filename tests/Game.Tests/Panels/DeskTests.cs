using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

public sealed class DeskTests
{
    [Fact]
    public void AuthorsFindSomethingToPickForEveryArgument()
    {
        Known.Watch();
        using var game = new WholeGame();
        var types = FunctionModel.Functions.All.SelectMany(static function => function.Parameters).Select(static parameter => parameter.ArgType).Distinct();
        Assert.Equal([], types.Where(static type => !Choices.For(type, "").Any()));
        Assert.Contains("'linjiang/ferry'", Choices.For("MapRegion", ""));
        Assert.Contains("'coins'", Choices.For("IntVariable", ""));
        Assert.Equal("临江城", Choices.NamesFor("Map", "")("'linjiang'"));
        Assert.Equal("回来吃饭的人", Choices.NamesFor("CharacterExperience", "")("'2'")); // a crop is called so, too
        Assert.Equal("力气大", Choices.NamesFor("Characteristic", "")("'strong'"));
        Assert.Equal("", Choices.NamesFor("CharacterInfoID", "")("'smith'")); // that of the past 'smith' isn't his
        const string call = "CheckQuestStage('newgame0', stage)";
        Assert.Equal(["0", "1", "2", "3", "4", "5", "6", "-1"], Choices.For("QuestStage", call));
        Assert.Equal("还没开头", Choices.NamesFor("QuestStage", call)("-1"));
    }

    /// <summary>Houses in town aren't among them: nobody would come by there, and their windows tell of the street.</summary>
    [Fact]
    public void AllThatBelongsOnTheMountainIsBuiltAtOnce()
    {
        using var game = new WholeGame();
        WholeGame.BeginOnScreen();
        var desk = UI.Open(Panel.Console)!;
        desk.Container["Line"].Node.Get<InputField>()!.Text = "allbuilding";
        desk.OnConfirm();
        var built = Buildings.GetAllBuildingData().Select(static building => building.InfoID).ToHashSet();
        Assert.Equal([BuildingType.SchoolShop, BuildingType.SchoolTheatre], Buildings.GameData.BuildingInfoMap.Keys.Where(type => !built.Contains(type)));
    }
}
