using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Item;

public sealed class ReadingTests
{
    [Fact]
    public void AStoryMayTellSomethingElseThanTheBookSays()
    {
        using var game = new TestGame(
            ("data/ItemInfo/ItemInfo.json", """{ "DataMap": { "note": { "Type": "Task" }, "map": { "Type": "Task" } } }"""),
            ("data/Trigger/Triggers/all.json",
                """{ "found": { "Enable": true, "mEvents": ["ItemReadEvent('map')"], "mActions": ["DisplayMessage('', '就在井底。')"] } }"""));
        game.Begin();
        Items.Read(Items.Make("map", 0)!);
        Assert.Contains(Records.Lines, line => line.Text == "就在井底。");
        Assert.DoesNotContain(Panel.Book, game.Panels.Opened);
        Items.Read(Items.Make("note", 0)!);
        Assert.Contains(Panel.Book, game.Panels.Opened);
    }
}
