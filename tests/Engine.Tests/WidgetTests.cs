namespace Songfeng.Engine.Tests;

public sealed class WidgetTests : IDisposable
{
    public void Dispose() => Scene.Reset();

    readonly List<string> heard = [];

    static RectNode Place(string name, float x = 0, Node? parent = null) => new RectNode(name, parent ?? Stage.Root).PlaceAt(x, 0, 100, 50);

    [Fact]
    public void AButtonIsUsedByClickOrSpaceAndOnlyWhileItMay()
    {
        int clicks = 0;
        var group = Place("panel").Add<Group>();
        var button = Place("button", 0, group.Node).Add<Button>();
        button.Click.Add(() => clicks++);
        Player.Click(button.Node);
        Player.Press(Key.Tab);
        Player.Press(Key.Space);
        Assert.Equal((2, WidgetState.Hover), (clicks, button.State));
        group.Interactable = false;
        Player.Click(button.Node);
        group.Interactable = true;
        button.Interactable = false;
        Player.Click(button.Node);
        Assert.Equal((2, WidgetState.Disabled), (clicks, button.State));
    }

    [Fact]
    public void LastingListenersStayAndMoveIntoTheCopy()
    {
        var template = new RectNode("template").AsTemplate();
        var button = template.Add<Button>();
        var toggle = new RectNode("toggle", template).Add<Toggle>();
        button.Click.AddLasting(toggle.Flip);
        var copy = template.Clone(Stage.Root);
        var click = copy.Get<Button>()!.Click;
        click.Add(() => heard.Add("a"));
        click.Add(() => throw new InvalidOperationException("a listener that fails"));
        click.Add(() => heard.Add("b"));
        click.Raise();
        click.Clear();
        click.Set(() => heard.Add("c"));
        click.Raise();
        click.Raise();
        Assert.Equal(["a", "b", "c", "c"], heard);
        Assert.True(copy.Find("toggle")!.Get<Toggle>()!.IsOn);
        Assert.False(toggle.IsOn);
    }

    [Theory]
    [InlineData(false, "b on, b off, a on, a on", "a")]
    [InlineData(true, "b on, b off, a on, a off", "")]
    public void OneToggleOfAGroupIsOn(bool allowOff, string told, string on)
    {
        var group = Stage.Root.Add<ToggleGroup>();
        group.AllowOff = allowOff;
        var a = NewToggle("a");
        NewToggle("b").IsOn = true;
        Player.Click(a.Node);
        Player.Click(a.Node);
        Assert.Equal(told, string.Join(", ", heard));
        Assert.Equal(on, group.FirstOn?.Node.Name ?? "");
        a.SetQuietly(true);
        heard.Clear();
        group.SwitchAllOff();
        Assert.False(group.AnyOn);
        Assert.Equal(["a off"], heard);
        Assert.Equal(allowOff, group.AllowOff);

        Toggle NewToggle(string name)
        {
            var toggle = Place(name, name == "a" ? 0 : 200).Add<Toggle>();
            toggle.Group = group;
            toggle.ValueChanged.Add(isOn => heard.Add($"{name} {(isOn ? "on" : "off")}"));
            return toggle;
        }
    }

    [Fact]
    public void ASliderFollowsThePointerWithinItsBounds()
    {
        var slider = Place("slider").Add<Slider>();
        slider.ValueChanged.Add(v => heard.Add(v.ToString()));
        (slider.Max, slider.WholeNumbers) = (10, true);
        Player.Down(new(34, 25));
        Player.Move(new(500, 25));
        Player.Up(new(500, 25));
        slider.SetQuietly(7);
        slider.Max = 5;
        slider.Min = 5;
        Assert.Equal(["3", "10", "5"], heard);
    }
}
