namespace Songfeng.Engine.Tests;

public sealed class ItemListTests : IDisposable
{
    public void Dispose() => Scene.Reset();

    readonly List<int> filled = [];

    static ItemList NewList(float height = 300, int inLine = 1, Direction direction = Direction.Vertical)
    {
        var view = new RectNode("view", Stage.Root).PlaceAt(0, 0, 300, height).Add<ScrollView>();
        var template = new RectNode("cell", view.Content) { SizeDelta = new(100) };
        template.Add<Label>();
        var list = view.Node.Add<ItemList>();
        list.CellsInLine = inLine;
        list.Spacing = new(10);
        list.Direction = direction;
        return list;
    }

    void Fill(Node cell, int index)
    {
        filled.Add(index);
        cell.Get<Label>()!.Text = $"{index}";
    }

    static string Shown(ItemList list) => string.Join(' ', Enumerable.Range(0, list.Count).Select(i => list.GetItemInList(i)!.Get<Label>()!.Text));

    [Theory]
    [InlineData(300, 2, 0, 0, 9)]
    [InlineData(300, 2, 340, 4, 13)]
    [InlineData(220, 1, 0, 0, 3)] // exactly two lines, and one beyond on either side
    [InlineData(300, 2, 5200, 92, 99)]
    public void OnlyCellsOfThePageAndItsMarginsExist(float height, int inLine, float scrolled, int first, int last)
    {
        var list = NewList(height, inLine);
        list.Init(Fill);
        list.SetDynamicTotalCount(100);
        Scene.Frame(.1f);
        list.ContentRoot!.Position = new(0, scrolled);
        Scene.Frame(.1f);
        Assert.Equal(string.Join(' ', Enumerable.Range(first, last - first + 1)), Shown(list));
        Assert.Null(list.GetItem(first - 1));
        Assert.Equal($"cell{last}", list.GetItem(last)!.Name);
        Assert.Equal(110f * (100 / inLine) - 10, list.ContentRoot.Height);
    }

    [Theory]
    [InlineData(-1, 110)]
    [InlineData(-3, 330)]
    [InlineData(-.5f, 45)] // a finger on a pad
    public void TheWheelStopsWhereALineBegins(float turns, float scrolled)
    {
        var list = NewList();
        list.Init(Fill);
        list.SetDynamicTotalCount(100);
        Scene.Frame(.1f);
        Input.Push(new(InputKind.Wheel) { Point = new(20, 20), Amount = new(0, turns) });
        for (int i = 0; i < 50; i++)
            Scene.Frame(.02f);
        Assert.Equal(scrolled, list.ContentRoot!.Position.Y);
    }

    [Theory]
    [InlineData(570, 9, 540)] // a sliver of the sixth line
    [InlineData(570, 5, 570)] // there is none
    [InlineData(180, 9, 180)] // else most of the page would be empty
    public void ALineThatWouldBeCutIsHidden(float height, int count, float seen)
    {
        var list = NewList(height);
        list.Init(Fill);
        list.SetDynamicTotalCount(count);
        Scene.Frame(.1f);
        Assert.Equal(seen, list.Viewport!.Height);
    }

    [Fact]
    public void AWindowThatGrowsShowsMoreRows()
    {
        var list = NewList(height: 110);
        list.Init(Fill);
        list.SetDynamicTotalCount(20);
        Scene.Frame(.1f);
        list.View!.Rect.Height = 660;
        Scene.Frame(.1f);
        Assert.Equal("0 1 2 3 4 5 6 7", Shown(list));
    }

    /// <summary>Searched, sold empty or pulled beyond its ends: what is left shows, and the view comes back to it.</summary>
    [Theory]
    [InlineData(100, 6000, 4)]
    [InlineData(100, 6000, 1)]
    [InlineData(100, 340, 100)]
    [InlineData(5, 2000, 5)]
    [InlineData(1, 420, 1)]
    public void WhereverItWasScrolledItsRowsShow(int count, float scrolled, int left)
    {
        var list = NewList();
        list.Init(Fill);
        list.SetDynamicTotalCount(count);
        Scene.Frame(.1f);
        list.ContentRoot!.Position = new(0, scrolled);
        Scene.Frame(.1f);
        list.SetDynamicTotalCount(left);
        for (int i = 0; i < 20; i++)
        {
            Scene.Frame(.1f);
            Assert.True(list.Count > 0);
        }
        // Code that moves it later isn't overlooked either.
        list.ContentRoot.Position = new(0, 0);
        Scene.Frame(.1f);
        Scene.Frame(.1f);
        Assert.StartsWith("0", Shown(list));
        Assert.Equal(0, list.ContentRoot.Position.Y);
    }

    /// <summary>A row lower than the page, and the last ones taken out in one moment.</summary>
    [Fact]
    public void RowsMayVanishWhileItStandsAtItsEnd()
    {
        var list = NewList(height: 80);
        list.Init(Fill);
        list.SetDynamicTotalCount(20);
        Scene.Frame(.1f);
        list.Reveal(19);
        Scene.Frame(.1f);
        Assert.EndsWith("19", Shown(list));
        while (list.GetItemInList(0) is { } cell)
            list.RemoveItem(cell);
        Scene.Frame(.1f);
        Assert.StartsWith("1", Shown(list));
    }

    [Fact]
    public void AListMayScrollSideways()
    {
        var list = NewList(direction: Direction.Horizontal);
        list.Init(Fill);
        list.SetDynamicTotalCount(100);
        Scene.Frame(.1f);
        list.ContentRoot!.Position = new(-340, 0);
        Scene.Frame(.1f);
        Assert.Equal("2 3 4 5 6", Shown(list));
    }

    [Fact]
    public void ScrollingFillsOnlyWhatComesIntoSightAndMakesNoCells()
    {
        var list = NewList();
        list.Init(Fill);
        list.SetDynamicTotalCount(10_000);
        Scene.Frame(.1f);
        filled.Clear();
        foreach (float y in new[] { 230f, 340, 230, 50_000 })
        {
            list.ContentRoot!.Position = new(0, y);
            Scene.Frame(.1f);
        }
        Assert.Equal([5, 6, 1, 453, 454, 455, 456, 457], filled);
        Assert.InRange(list.ContentRoot!.Children.Length, 6, 7);
    }

    [Fact]
    public void ARowTakenOutLeavesTheOthersAsTheyAre()
    {
        var list = NewList();
        list.Init(Fill);
        list.SetDynamicTotalCount(20);
        Scene.Frame(.1f);
        filled.Clear();
        var after = list.GetItem(3)!;
        Assert.Equal(2, list.RemoveItem(list.GetItem(2)!));
        Scene.Frame(.1f);
        Assert.Equal("0 1 3 4 4", Shown(list));
        Assert.Same(after, list.GetItem(2));
        Assert.Equal([4], filled);
        list.SetDynamicTotalCount(0);
        Assert.Equal((0, 0f), (list.Count, list.ContentRoot!.Height));
    }

    /// <summary>Notices come and go while somebody clicks one.</summary>
    [Fact]
    public void AClickCountsThoughTheListIsFilledAnewMeanwhile()
    {
        var list = NewList();
        int clicked = -1;
        Show(3);
        var point = Player.Middle(list.GetItem(0)!);
        Player.Down(point);
        Show(4);
        Player.Up(point);
        Assert.Equal(0, clicked);

        void Show(int rows)
        {
            list.Init();
            for (int i = 0; i < rows; i++)
            {
                int row = i;
                var cell = (RectNode)list.InstantiateItem();
                cell.PlaceAt(0, 60 * row, 100, 50).GetOrAdd<Image>();
                cell.GetOrAdd<Button>().Click.Set(() => clicked = row);
            }
            Scene.Frame(.02f);
        }
    }

    [Fact]
    public void AnOwnerMayPlaceCellsHimself()
    {
        var list = NewList();
        list.Init();
        for (int i = 0; i < 3; i++)
            list.InstantiateItem();
        var first = list.InstantiateItem(0);
        Assert.Equal(("cell3", 0), (first.Name, list.FindItem(first)));
        Assert.Equal(first.Index + 1, list.GetItem(1)!.Index);
        list.RemoveItem(first);
        list.TrimItem(1);
        Assert.Equal((1, "cell0"), (list.Count, list.GetItem(0)!.Name));
        Assert.Equal(-1, list.RemoveItem(first));
        Assert.True(list.InstantiateItem().Active);
    }
}
