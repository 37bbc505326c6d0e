namespace Songfeng.Game.Tests.Panels;

public sealed class SmallWidgetTests : IDisposable
{
    readonly List<string> heard = [];

    public void Dispose() => Scene.Reset();

    static RectNode Place(string name) => new RectNode(name, Stage.Root).PlaceAt(0, 0, 400, 50);

    [Fact]
    public void FromOneLinkToTheNextThePointerLeavesBeforeItEnters()
    {
        var label = Place("text").Add(new Label { Size = 20, Text = "<link=gate>山门</link>　　<link=ferry>渡口</link><link=inn>客栈</link>" });
        var links = label.Node.Add<HandleHyperLink>();
        links.Entered = link => heard.Add("+" + link);
        links.Left = link => heard.Add("-" + link);
        links.Clicked = (_, link) => heard.Add("!" + link);
        foreach (float x in (float[])[10, 60, 100, 140])
        {
            Input.Push(new(InputKind.PointerDown) { Point = new(x, 25) });
            Input.Push(new(InputKind.PointerUp) { Point = new(x, 25) });
            Scene.Frame(.1f);
        }
        label.Node.Active = false;
        Assert.Equal("!gate +gate -gate !ferry +ferry !inn -ferry +inn -inn", string.Join(' ', heard));
    }
}
