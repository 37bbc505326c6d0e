using System.Numerics;

namespace Songfeng.Engine.Tests;

/// <summary>Whoever has only keys gets everywhere, and sees where he is.</summary>
public sealed class KeyTests : IDisposable
{
    public KeyTests() => EventSystem.KeyDown += static e => EventSystem.Lead(e.Key);

    public void Dispose() => Scene.Reset();

    static Button NewButton(string name, float x, float y) =>
        new RectNode(name, Stage.Root).PlaceAt(x, y, 100, 40).Add<Button>();

    /// <summary>A long list has cells only for the rows that show: keys turn it to the others, and then leave it.</summary>
    [Theory]
    [InlineData("row0", Key.Down)]
    [InlineData("row39", Key.Down, 40)]
    [InlineData("below", Key.Down, 41)]
    [InlineData("row39", Key.Tab, 40)]
    [InlineData("row39", Key.End)]
    [InlineData("row0", Key.End, 1, Key.Home)]
    [InlineData("row35", Key.End, 1, Key.PageUp)]
    [InlineData("row38", Key.End, 1, Key.Up)]
    public void KeysComeToEveryRow(string reached, Key key, int times = 1, Key then = Key.None)
    {
        var view = new RectNode("view", Stage.Root).PlaceAt(0, 0, 300, 300).Add<ScrollView>();
        new RectNode("row", view.Content) { SizeDelta = new(60) }.Add<Button>();
        var list = view.Node.Add<ItemList>();
        list.Init(static (_, _) => { });
        list.SetDynamicTotalCount(40);
        NewButton("below", 100, 320);
        Scene.Frame(.1f);
        for (int i = 0; i < times; i++)
            Press(key);
        if (then != Key.None)
            Press(then);
        var marked = EventSystem.Focused!.Rect;
        Assert.Equal(reached, marked.Name);
        Assert.True(marked.CanvasBox.IntersectsWith(new(0, 0, 300, 360)));

        static void Press(Key key)
        {
            Player.Press(key);
            Scene.Frame(.02f);
        }
    }

    /// <summary>Nobody takes the next Enter for something else than what he sees.</summary>
    [Fact]
    public void WhatAKeyHasCoveredIsLetGoWithTheKey()
    {
        NewButton("opens", 0, 0).Click.Add(static () => new RectNode("window", Stage.Root).PlaceAt(0, 0, 300, 300).TakePointer());
        Scene.Frame(.1f);
        Player.Press(Key.Tab);
        Player.Press(Key.Enter);
        Assert.NotNull(EventSystem.Focused);
        Input.Push(new(InputKind.KeyUp) { Key = Key.Enter });
        Scene.Frame(.02f);
        Assert.Null(EventSystem.Focused);
    }

    [Fact]
    public void WhatCannotBeUsedTellsWhy()
    {
        int used = 0;
        var told = new List<string?>();
        NewButton("first", 0, 0).Click.Add(() => used++);
        var shut = NewButton("shut", 200, 0);
        shut.Refusal = "It rains.";
        shut.Click.Add(() => used++);
        EventSystem.Refused += widget => told.Add(widget.Refusal);
        Scene.Frame(.1f);
        Player.Press(Key.Tab);
        Player.Press(Key.Right);
        Assert.Equal(shut, EventSystem.Focused);
        Assert.Equal(["It rains."], told);
        Player.Press(Key.Enter);
        Assert.Equal((0, 2), (used, told.Count));
        // The hand takes over: the mark goes.
        Player.Move(Vector2.One);
        Assert.False(EventSystem.IsLed);
    }
}
