using SkiaSharp;

namespace Songfeng.Engine.Tests;

public sealed class WidgetTests : IDisposable
{
    public void Dispose() => Scene.Reset();

    readonly List<string> heard = [];

    static RectNode Place(string name, float x = 0, Node? parent = null) => new RectNode(name, parent ?? Stage.Root).PlaceAt(x, 0, 100, 50);

    [Fact]
    public void AButtonIsUsedByClickOrKeyAndOnlyWhileItMay()
    {
        int clicks = 0;
        var group = Place("panel").Add<Group>();
        var button = Place("button", 0, group.Node).Add<Button>();
        button.Click.Add(() => clicks++);
        Player.Click(button.Node);
        Player.Press(Key.Tab);
        Player.Press(Key.Space);
        Player.Press(Key.Enter);
        Assert.Equal((3, WidgetState.Hover), (clicks, button.State));
        group.Interactable = false;
        Player.Click(button.Node);
        group.Interactable = true;
        EventSystem.Refused += refused => heard.Add(refused.Refusal ?? "now it can");
        button.Refusal = "not yet";
        Player.Click(button.Node);
        Assert.Equal((3, WidgetState.Disabled), (clicks, button.State));
        button.Refusal = null;
        Assert.Equal(["not yet", "now it can"], heard);
        Assert.Throws<ArgumentException>(() => button.Refusal = "");
    }

    /// <summary>What can't be used and comes under a resting hand has nothing to say to it until that moves.</summary>
    [Fact]
    public void NobodyIsRefusedWhatHeHasNotPointedAt()
    {
        EventSystem.Refused += refused => heard.Add(refused.Refusal!);
        PointAt(50);
        Place("button").Add<Button>().Refusal = "not yet";
        Scene.Frame(.1f);
        Assert.Empty(heard);
        PointAt(52);
        PointAt(54);
        Assert.Equal(["not yet"], heard);

        static void PointAt(float x)
        {
            Input.Push(new(InputKind.PointerMove) { Point = new(x, 25) });
            Scene.Frame(.1f);
        }
    }

    [Fact, MeantToFail]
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
        slider.Max = 10;
        slider.WholeNumbers = true;
        Player.Down(new(34, 25));
        Player.Move(new(500, 25));
        Player.Up(new(500, 25));
        slider.SetQuietly(7);
        slider.Max = 5;
        slider.Min = 5;
        Assert.Equal(["3", "10", "5"], heard);
    }

    [Fact]
    public void ADropdownReportsWhatIsChosenInItsOpenList()
    {
        var dropdown = Place("dropdown").Add<Dropdown>();
        dropdown.SetOptions("甲", "乙", "丙");
        dropdown.ValueChanged.Add(v => heard.Add(v.ToString()));
        Player.Click(dropdown.Node);
        Player.Click(dropdown.Node.Find("Dropdown List/Viewport/Content")!.Children[2]);
        Assert.False(dropdown.IsOpen);
        Assert.Equal("丙", dropdown.Caption!.Text);
        Player.Click(dropdown.Node);
        Player.Down(new(1900, 1000)); // elsewhere
        Player.Up(new(1900, 1000));
        Assert.False(dropdown.IsOpen);
        Assert.Equal(["2"], heard);
    }

    [Fact]
    public void TheWheelAndADragMoveTheContentAndItComesBackFromBeyondItsEnd()
    {
        var view = Place("view").Add<ScrollView>();
        view.Content.Height = 250;
        Input.Push(new(InputKind.Wheel) { Point = new(20, 20), Amount = new(0, -1) });
        Live(1);
        Assert.Equal(90, view.Content.Position.Y);
        view.VerticalPosition = 0;
        Assert.Equal(200, view.Content.Position.Y);
        Player.Down(new(20, 40));
        Player.Move(new(20, 10));
        Assert.InRange(view.Content.Position.Y, 201, 229);
        Player.Up(new(20, 10));
        Live(1);
        Assert.Equal(200, view.Content.Position.Y);
        Player.Down(new(20, 10));
        Player.Move(new(20, 30));
        Player.Move(new(20, 45));
        Player.Up(new(20, 45));
        float thrown = view.Content.Position.Y;
        view.StopMovement();
        Live(.1f);
        Assert.InRange(thrown, 100, 164); // it went on by itself
        Assert.Equal(thrown, view.Content.Position.Y);
    }

    static void Live(float seconds)
    {
        for (; seconds > 0; seconds -= .02f)
            Scene.Frame(.02f);
    }

    [Fact]
    public void LayoutsFollowTheirContents()
    {
        var note = Place("note");
        note.Add<Column>().Padding = new(10);
        note.Get<Column>()!.Spacing = new(0, 5);
        note.Add<Fitter>();
        var text = new RectNode("text", note).Add<Label>();
        text.Size = 20;
        text.LineHeight = 1.5f;
        text.Wrap = true;
        text.Text = "松风武馆";
        var row = new RectNode("row", note).Add<Row>();
        var icon = new RectNode("icon", row.Node) { SizeDelta = new(30) };
        var name = new RectNode("name", row.Node);
        name.Add<LayoutElement>().Weight = 1;
        Scene.Frame(.1f);
        Assert.Equal(new(100, 10 + 30 + 5 + 100 + 10), note.Size);
        Assert.Equal(50, name.Width);

        text.Text = "松风武馆松风武馆松";
        name.Destroy();
        Scene.Frame(.1f);
        Assert.Equal(new(100, 10 + 90 + 5 + 30 + 10), note.Size);
        Assert.Equal(new(10, 105, 40, 135), icon.CanvasBox);
    }

    [Fact]
    public void WhoeverJoinsARowGetsAnEqualShare()
    {
        var row = Place("row");
        row.Add<Row>().Spacing = new(10, 0);
        row.SizeDelta = new(210, 50);
        var buttons = new[] { new RectNode("first", row), new RectNode("second", row) };
        foreach (var button in buttons)
            button.Add<LayoutElement>().Weight = 1;
        buttons[1].Active = false;
        Scene.Frame(.1f);
        Assert.Equal(210, buttons[0].Width);

        buttons[1].Active = true;
        Scene.Frame(.1f);
        Assert.Equal([100, 100], buttons.Select(static button => button.Width));
    }

    [Fact]
    public void AButtonStaysVisibleWhileItsNextPictureIsPainted()
    {
        using var screen = new Screen(1920, 1080);
        Stage.Use(screen);
        using var gate = new ManualResetEventSlim(initialState: true);
        Pictures.Source = new SlowPainter(gate);
        var button = Place("button").Add<Button>();
        button.Style = Styles.Find("tool");
        Scene.Frame(.1f);
        Pictures.WaitForAll();
        Scene.Frame(.1f);
        byte[] normal = screen.ToPng();
        gate.Reset();
        Player.Move(Player.Middle(button.Node));
        Assert.Equal(normal, screen.ToPng());
        gate.Set();
        Pictures.WaitForAll();
        Scene.Frame(.1f);
        Assert.NotEqual(normal, screen.ToPng());
        Pictures.Source = null;
    }

    [Fact]
    public void PaperThatShrinksLeavesNoEdgeBehind()
    {
        using var screen = new Screen(1920, 1080);
        Stage.Use(screen);
        using var gate = new ManualResetEventSlim(initialState: true);
        Pictures.Source = new SlowPainter(gate);
        var paper = Place("paper").Add(new Image { Sprite = "paper" });
        paper.Rect.Size = new(300, 200);
        Scene.Frame(.1f);
        Pictures.WaitForAll();
        Scene.Frame(.1f);
        gate.Reset();
        paper.Rect.Size = new(300, 120);
        Scene.Frame(.1f);
        gate.Set();
        Pictures.WaitForAll();
        Scene.Frame(.1f);
        byte[] seen = screen.ToPng();
        Stage.RedrawAll();
        Scene.Frame(.1f);
        Assert.Equal(screen.ToPng(), seen);
        Pictures.Source = null;
    }

    [Fact]
    public void SizesThatAWindowOnlyPassesThroughAreNotPainted()
    {
        using var screen = new Screen(1920, 1080);
        Stage.Use(screen);
        using var gate = new ManualResetEventSlim();
        var painter = new SlowPainter(gate);
        Pictures.Source = painter;
        var image = Place("view").Add(new Image { Sprite = "view" });
        const int sizes = 200;
        for (int i = 1; i <= sizes; i++)
        {
            image.Rect.Size = new(i, 50);
            Scene.Frame(.02f);
        }
        gate.Set();
        Pictures.WaitForAll();
        Scene.Frame(.02f);
        // Each worker may have begun with one.
        Assert.InRange(painter.Painted, 1, Environment.ProcessorCount + 1);
        Assert.Equal(SKColors.Blue, SKBitmap.Decode(screen.ToPng()).GetPixel((int)image.Rect.CanvasBox.Right - 2, (int)image.Rect.CanvasBox.MidY));
        Pictures.Source = null;
    }

    [Fact]
    public void APictureFadesOverTheOldOneWithoutAGapAndThenRests()
    {
        using var screen = new Screen(1920, 1080);
        Stage.Use(screen);
        using var gate = new ManualResetEventSlim(initialState: true);
        Pictures.Source = new SlowPainter(gate);
        var image = Place("view").Add(new Image { Sprite = "view" });
        Scene.Frame(.1f);
        Pictures.WaitForAll();
        Scene.Frame(.1f);
        image.FadeTo("view_hover", 1);
        var seen = new List<SKColor>();
        for (int i = 0; i < 12; i++)
        {
            Scene.Frame(.1f);
            Pictures.WaitForAll();
            seen.Add(SKBitmap.Decode(screen.ToPng()).GetPixel((int)image.Rect.CanvasBox.MidX, (int)image.Rect.CanvasBox.MidY));
        }
        Assert.Equal((SKColors.Blue, SKColors.Red), (seen[0], seen[^1]));
        Assert.All(seen, color => Assert.InRange(color.Red + color.Blue, 250, 260));
        Assert.Equal(seen.Select(color => color.Red).Order(), seen.Select(color => color.Red));
        Assert.Contains(seen, color => color.Red is > 20 and < 235);
        Assert.True(Garbage.Ends(() => Scene.Frame(.1f)));
        Pictures.Source = null;
    }

    sealed class SlowPainter(ManualResetEventSlim gate) : IPictureSource
    {
        int painted;

        public int Painted => painted;

        public IEnumerable<string> Names => [];

        public PictureSize? Find(string name) => new(0, 0, 0, AnySize: true);

        public SKImage Paint(string name, float width, float height, float scale)
        {
            gate.Wait();
            Interlocked.Increment(ref painted);
            using var surface = SKSurface.Create(new SKImageInfo((int)width, (int)height, SKColorType.Bgra8888, SKAlphaType.Premul));
            surface.Canvas.Clear(name.EndsWith("_hover") ? SKColors.Red : SKColors.Blue);
            return surface.Snapshot();
        }
    }

    [Theory]
    [InlineData(0, .1f)]
    [InlineData(10 / 6f, .3f)]
    [InlineData(5, .58f)]
    [InlineData(10, 1)]
    [InlineData(15, 1.42f)]
    public void AValueLiesOnItsRingOfTheRadar(float value, float part) => Assert.Equal(part, new Radar().Reach(value), .0001f);

    [Fact]
    public void ABackdropCoversWindowsOfEveryShape()
    {
        Place("ground").Add<Backdrop>();
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (1200, 900), (2100, 900)])
        {
            using var screen = new Screen(width, height);
            Stage.Use(screen);
            var box = ((RectNode)Stage.Root.Find("ground")!).CanvasBox;
            Assert.True(box.Left <= .01f && box.Top <= .01f && box.Right >= Stage.Size.X - .01f && box.Bottom >= Stage.Size.Y - .01f);
            Assert.Equal(16 / 9f, box.Width / box.Height, .001f);
        }
    }
}
