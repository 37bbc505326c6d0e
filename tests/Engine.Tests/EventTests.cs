/*
 * Tests how the pointer and the keys find their nodes. Player plays the hand, and Scene.Frame lets
 * time pass where it matters. Ear and Hand put what they are told into words, mostly for the list
 * heard, which Heard reads and empties, so that each check sees only what came since the last. The
 * areas all lie in the same strip of the one stage, so x alone decides which of them are under the
 * pointer, and of those that overlap the later one is on top.
 */
namespace Songfeng.Engine.Tests;

public sealed class EventTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so heard begins empty by itself, but the scene is
    /// static and would keep its nodes for the next test.
    /// </summary>
    public void Dispose() => Scene.Reset();

    readonly List<string> heard = [];

    sealed class Ear : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
    {
        /// <summary>
        /// Usually writes to heard, but a test may do something else here, even destroy the node.
        /// </summary>
        public required Action<string> Say;

        public void OnPointerEnter(in PointerEvent e) => Say("enter " + Node.Name);
        public void OnPointerExit(in PointerEvent e) => Say("exit " + Node.Name);
        public void OnPointerDown(in PointerEvent e) => Say("down " + Node.Name);
        public void OnPointerUp(in PointerEvent e) => Say("up " + Node.Name);
        public void OnPointerClick(in PointerEvent e) => Say($"click {Node.Name} {e.Clicks}");
    }

    sealed class Hand : Component, IDrag, IDrop, IScroll
    {
        public required Action<string> Say;

        public void OnBeginDrag(in PointerEvent e) => Say("begin " + Node.Name);
        /// <summary>
        /// Measured from where the button went down, not from the last move: pressed at 50, a move
        /// to 70 says 20 and one to 450 says 400.
        /// </summary>
        public void OnDrag(in PointerEvent e) => Say($"drag {e.Point.X - e.PressPoint.X}");
        public void OnEndDrag(in PointerEvent e) => Say("end " + Node.Name);
        public void OnDrop(in PointerEvent e) => Say($"drop {e.Dragged!.Name} on {Node.Name}");
        public void OnScroll(in PointerEvent e) => Say("scroll " + Node.Name);
    }

    static RectNode Area(string name, float x, float width, Node? parent = null)
    {
        var area = new RectNode(name, parent ?? Stage.Root).PlaceAt(x, 0, width, 100);
        area.TakePointer();
        return area;
    }

    /// <summary>
    /// May be called again for the same area, which then has two ears that hear one after the
    /// other.
    /// </summary>
    RectNode WithEar(RectNode area, Action<string>? say = null)
    {
        area.Add(new Ear { Say = say ?? heard.Add });
        return area;
    }

    string Heard()
    {
        string all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }

    /// <summary>In a field it goes on, elsewhere a window would open and close with it.</summary>
    [Fact]
    public void WhoeverHoldsAKeyMeansItOnce()
    {
        EventSystem.KeyDown += e => heard.Add($"{e.Key}");
        Player.Hold(Key.A);
        Player.Press(Key.Space, KeyMods.Control); // this one is for the system
        Assert.Equal("A", Heard());
        var field = new RectNode("field", Stage.Root).Add(new InputField { Text = "一二三四五六七" });
        EventSystem.Focus(field);
        Player.Press(Key.End);
        Player.Hold(Key.Backspace);
        // Six of the seven characters are gone by one Hold, whereas A, held outside a field, was
        // heard once.
        Assert.Equal("一", field.Text);
    }

    [Fact]
    public void ThePointerIsToldToTheTopmostNodeAndThoseAroundIt()
    {
        var outer = WithEar(Area("outer", 0, 300));
        WithEar(Area("inner", 0, 100, outer));
        Player.Move(new(50));
        Assert.Equal("enter inner, enter outer", Heard());
        // Still within outer, which therefore hears neither an exit nor another enter.
        Player.Move(new(200, 50));
        Assert.Equal("exit inner", Heard());
        // The 2 says that this is the second press of a double click. Only inner hears it, while
        // entering is told to outer too.
        Player.Down(new(50), 2);
        Player.Up(new(50));
        Assert.Equal("enter inner, down inner, up inner, click inner 2", Heard());
        Player.Down(new(50));
        Player.Up(new(200, 50));
        // The release goes to the node that was pressed, though the pointer has left it, and makes
        // no click.
        Assert.Equal("down inner, exit inner, up inner", Heard());
    }

    [Fact]
    public void WhatAppearsUnderAStillPointerIsNoticed()
    {
        var below = WithEar(Area("below", 0, 100));
        Player.Move(new(50));
        var above = WithEar(Area("above", 0, 100));
        // The pointer doesn't move, so only a frame can find out that something else lies under it
        // now.
        Scene.Frame(.02f);
        above.Destroy();
        Scene.Frame(.02f);
        Assert.Equal("enter below, exit below, enter above, enter below", Heard());
        Assert.True(EventSystem.IsOver(below));
    }

    [Fact]
    public void TheRestOfADoubleClickSparesWhatItsBeginningLaidBare()
    {
        WithEar(Area("below", 0, 100));
        var above = Area("above", 0, 100);
        above.Add<Button>().Click.Add(() => above.Active = false);
        Player.Click(above);
        // The first click has hidden the button, so this second press falls on what was below. Its
        // click is lost; the third one counts again.
        Player.Down(new(50), 2);
        Player.Up(new(50));
        Assert.DoesNotContain("click", Heard());
        Player.Down(new(50), 3);
        Player.Up(new(50));
        Assert.Contains("click below", Heard());
    }

    sealed class Sheet : Component, ISheet;

    [Theory]
    [InlineData(.3f, 0, "")] // nobody has seen it yet
    [InlineData(.3f, 80, "click window 1")] // somebody goes there
    [InlineData(.6f, 0, "click window 1")]
    public void AClickIsForTheSheetThatWasThereToBeSeen(float later, float away, string expected)
    {
        WithEar(Area("land", 0, 300)).Add(new Sheet());
        Player.Move(new(50));
        Scene.Frame(1);
        WithEar(Area("window", 0, 300)).Add(new Sheet());
        // Lets the new window come under the resting pointer before the time is measured.
        Scene.Frame(.01f);
        Scene.Frame(later);
        // Forgets what was said on entering; only the presses below matter.
        Heard();
        Player.Down(new(50 + away, 50));
        Player.Up(new(50 + away, 50));
        // After .3 seconds a click where the pointer rested is lost, but one 80 units away counts,
        // and after .6 seconds one on the same spot does too.
        Assert.Equal(expected, string.Join(", ", heard.Where(static what => what.StartsWith("click"))));
    }

    /// <summary>What is typed after a double click on what has opened a text goes there. Anything else would be used unseen.</summary>
    [Fact]
    public void AClickThatIsLostTakesTheKeysFromAllButAText()
    {
        Player.Move(new(50));
        Scene.Frame(1);
        WithEar(Area("window", 0, 300)).Add(new Sheet());
        Assert.Equal((true, false, false), (KeepsKeys<InputField>(inFront: true), KeepsKeys<InputField>(inFront: false), KeepsKeys<Button>(inFront: true)));

        static bool KeepsKeys<T>(bool inFront) where T : Component, new()
        {
            // Lies at 200, so the press at 50 misses it and can't give it the focus: if it is
            // focused afterwards, it has kept it.
            var part = Area("part", 200, 100).Add<T>();
            EventSystem.Front = inFront ? part.Node : null;
            EventSystem.Focus(part);
            Player.Down(new(50), 2);
            Player.Up(new(50));
            return EventSystem.Focused == part;
        }
    }

    /// <summary>Clicks after the last page, so many units away from where it was turned, and how many of them count.</summary>
    [Theory]
    [InlineData(.8f, 3, 0, 0)] // in the rhythm of reading
    [InlineData(.9f, 9, 0, 6)] // somebody means it
    [InlineData(2.5f, 1, 0, 1)]
    [InlineData(.3f, 1, 80, 0)] // the hand drifts, and nobody has seen yet that there is no more
    [InlineData(.8f, 1, 80, 1)]
    public void ClicksTooManyAfterTheLastPageAreLost(float apart, int clicks, float away, int count)
    {
        WithEar(Area("land", 0, 300));
        Player.Move(new(50));
        // Stands for the turning of the last page. The pointer is at 50 then, and away is counted
        // from there.
        EventSystem.EndReading();
        for (int i = 0; i < clicks; i++)
        {
            Scene.Frame(apart);
            Player.Down(new(50 + away, 50));
            Player.Up(new(50 + away, 50));
        }
        // Of nine clicks .9 apart six count, so three are lost, as are all three at .8. A single
        // click after 2.5 seconds counts at once.
        Assert.Equal(count, heard.Count(static what => what.StartsWith("click")));
    }

    [Fact]
    public void ADragThatBeginsOnACellScrollsTheListAndIsNoClick()
    {
        // The list can be dragged but the cell can't, so a drag that begins on the cell goes to
        // the list around it.
        var list = Area("list", 0, 300);
        list.Add(new Hand { Say = heard.Add });
        WithEar(Area("cell", 0, 100, list));
        Area("goal", 400, 100).Add(new Hand { Say = heard.Add });
        Player.Down(new(50));
        // Five units are too few for a drag; the press still belongs to the cell.
        Player.Move(new(55, 50));
        Assert.Equal("enter cell, down cell", Heard());
        Player.Move(new(70, 50));
        Player.Up(new(450, 50));
        // The cell gets its up before the drag begins, and so no click. The goal hears of the drop
        // before the list hears that the drag has ended.
        Assert.Equal("up cell, begin list, drag 20, drag 400, exit cell, drop list on goal, end list", Heard());
    }

    [Fact]
    public void AHandlerMayDestroyEverything()
    {
        var outer = WithEar(Area("outer", 0, 300));
        var inner = Area("inner", 0, 100, outer);
        // This ear comes first and destroys outer, and inner with it, at the very first event. The
        // second ear and that of outer would write to heard, so an empty list shows that nobody is
        // told anything after that.
        WithEar(inner, _ => outer.Destroy());
        WithEar(inner);
        Player.Click(inner);
        Player.Move(new(60));
        Assert.Equal("", Heard());
        Assert.Null(EventSystem.Over);
    }

    [Theory]
    [InlineData(true, true, "cell")]
    [InlineData(false, true, "outer")] // shut off: still in the way, but deaf
    [InlineData(true, false, "behind")]
    public void GroupsShutOffOrLetThrough(bool interactable, bool blocks, string hearer)
    {
        WithEar(Area("behind", 0, 300));
        var outer = WithEar(Area("outer", 0, 300));
        var panel = Area("panel", 0, 200, outer);
        var group = panel.Add<Group>();
        var cell = WithEar(Area("cell", 0, 100, panel));
        group.Interactable = interactable;
        group.BlocksPointer = blocks;
        // The group lets the pointer through only for the panel and what is in it. Outer lies
        // around the panel and would catch the click before it came to behind.
        if (!blocks)
            outer.Get<Graphic>()!.TakesPointer = false;
        // The place is the same each time: an open group leaves the click to the cell, one that is
        // shut off passes it to outer, and one that doesn't block lets it fall to behind.
        Player.Click(cell);
        Assert.Contains($"click {hearer} 1", Heard());
    }
}
