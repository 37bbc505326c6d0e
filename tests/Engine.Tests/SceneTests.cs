using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    public void Dispose() => Scene.Reset();

    sealed class Diary : Component
    {
        public static readonly List<string> Lines = [];
        public Component? Friend;

        protected override void OnCreate() => Lines.Add($"create {Node.Name}");
        protected override void OnEnable() => Lines.Add($"enable {Node.Name}");
        protected override void OnStart() => Lines.Add($"start {Node.Name}");
        protected override void OnUpdate() => Lines.Add($"update {Node.Name}");
        protected override void OnLateUpdate() => Lines.Add($"late {Node.Name}");
        protected override void OnDisable() => Lines.Add($"disable {Node.Name}");
        protected override void OnDestroy() => Lines.Add($"destroy {Node.Name}");
        protected override void OnCopied(CopyMap map) => Friend = map.Of(Friend);
    }

    [Fact]
    public void HooksRunInOrderAndOnlyWhileLive()
    {
        Diary.Lines.Clear();
        var parent = new Node("a");
        parent.Add<Diary>();
        var child = new Node("b", parent);
        child.Add<Diary>();
        Scene.Frame(.1f);
        parent.Active = false;
        Scene.Frame(.1f);
        parent.Active = true;
        Scene.Frame(.1f);
        parent.Destroy();
        Scene.Frame(.1f);
        Assert.Equal(
            "create a,enable a,create b,enable b,start a,start b,update a,update b,late a,late b,disable a,disable b,"
            + "enable a,enable b,update a,update b,late a,late b,disable a,disable b,destroy b,destroy a",
            string.Join(',', Diary.Lines));
    }

    sealed class Counter : Component
    {
        public int Updates;

        protected override void OnUpdate() => Updates++;

        protected override void OnLateUpdate() => Updates++;
    }

    [Fact]
    public async Task NothingMovesWhileAWorkerLooks()
    {
        var counter = new Node("a").Add<Counter>();
        using var frames = new SemaphoreSlim(0);
        var look = new Task<(int, int)>(() =>
        {
            int first = counter.Updates;
            frames.Wait();
            return (first, counter.Updates);
        });
        Scene.StandStillFor(look);
        for (int i = 0; i < 5; i++)
            Scene.Frame(.1f);
        frames.Release();
        Assert.Equal((2, 2), await look);
        Scene.Frame(.1f);
        Assert.Equal(4, counter.Updates);
    }

    [Fact]
    public void TheLastThatHappensWaitsForAWorkerAndNothingMovesAfterIt()
    {
        var counter = new Node("a").Add<Counter>();
        var look = new Task(static () => Thread.Sleep(50));
        Scene.StandStillFor(look);
        Scene.Frame(.1f);
        bool wasAlone = false;
        Scene.End(() => wasAlone = look.IsCompleted);
        Scene.Frame(.1f);
        Assert.True(wasAlone);
        Assert.Equal(2, counter.Updates);
    }

    [Fact]
    public void ACopyPointsIntoItselfAndItsTemplateStaysSilent()
    {
        Diary.Lines.Clear();
        var template = new RectNode("template").AsTemplate();
        var inner = new RectNode("inner", template);
        template.Add(new Diary { Friend = inner.Add<Diary>() });
        Scene.Frame(.1f);
        Assert.Empty(Diary.Lines);

        var copy = template.Clone();
        var friend = copy.Get<Diary>()!.Friend;
        Assert.Same(copy.Find("inner")!.Get<Diary>(), friend);
        Assert.NotSame(inner.Get<Diary>(), friend);
        Assert.True(copy.IsLive);
    }

    class Hoard : Component
    {
        public readonly Stack<int> Coins = new([1, 2]);
        readonly Dictionary<string, int> debts = new() { ["well"] = 3 };

        public virtual void Take()
        {
            Coins.Pop();
            debts.Clear();
        }

        public override string ToString() => $"{string.Join(' ', Coins)}, {string.Join(' ', debts.Keys)}";
    }

    sealed class SecondHoard : Hoard
    {
        readonly List<string> things = ["rope"];
        readonly HashSet<int> seen = [7];
        readonly Queue<int> waiting = new([4, 5]);

        public override void Take()
        {
            base.Take();
            things.Add("bell");
            seen.Clear();
            waiting.Dequeue();
        }

        public override string ToString() => $"{base.ToString()}, {string.Join(' ', things)}, {string.Join(' ', seen)}, {string.Join(' ', waiting)}";
    }

    [Fact]
    public void ACopyHasListsOfItsOwn()
    {
        var first = new Node("first").Add<SecondHoard>();
        var second = first.Node.Clone().Get<SecondHoard>()!;
        first.Take();
        Assert.Equal(("1, , rope bell, , 5", "2 1, well, rope, 7, 4 5"), (first.ToString(), second.ToString()));
    }

    [Fact]
    public void RoutinesWaitAndOutliveTheirSwitchedOffComponent()
    {
        var log = new List<string>();
        var owner = new Node("owner").Add<Diary>();
        var inner = owner.StartRoutine(Steps("inner", Wait.Seconds(.25f)));
        owner.StartRoutine(Steps("outer", Wait.Until(inner)));
        owner.Enabled = false;
        Assert.Equal(["inner 1", "outer 1"], log);
        for (int i = 0; i < 2; i++)
            Scene.Frame(.1f);
        using (Clock.Stops.Take())
            Scene.Frame(10);
        Assert.Equal(2, log.Count);
        Scene.Frame(.1f);
        Assert.Equal(["inner 1", "outer 1", "inner 2", "outer 2"], log);

        IEnumerator<Wait> Steps(string name, Wait wait)
        {
            log.Add(name + " 1");
            yield return wait;
            log.Add(name + " 2");
        }
    }

    [Fact]
    public void RectanglesFollowTheirParents()
    {
        var box = new RectNode("box", Stage.Root).PlaceAt(100, 50, 400, 200);
        var inner = new RectNode("inner", box).Fill(10, 20, 30, 40);
        Assert.Equal(new(110, 70, 470, 210), inner.CanvasBox);
        box.Position += new Vector2(5, -5);
        box.Size = new(500, 200);
        Assert.Equal(new(115, 75, 575, 215), inner.CanvasBox);
        inner.Rotation = 90;
        Assert.True(inner.Contains(new(345, 145)));
        Assert.False(inner.Contains(new(120, 145)));
    }

    [Fact]
    public void OnlyWhatChangesIsDrawnAndLooksLikeDrawnWhole()
    {
        using var screen = new Screen(960, 540);
        Stage.Use(screen);
        new RectNode("ground", Stage.Root).Fill().Add<Image>().Color = new(0xFFF5EDDB);
        var a = new RectNode("a", Stage.Root).PlaceAt(100, 100, 300, 200).Add<Image>();
        a.Color = new(0x80A93A28);
        var b = new RectNode("b", Stage.Root).PlaceAt(300, 200, 300, 200).Add<Image>();
        b.Color = new(0x802F5573);
        Scene.Frame(.1f);
        Scene.Frame(.1f);
        Assert.Equal(1, screen.FramesDrawn);

        a.Rect.Position += new Vector2(40, -30);
        b.Node.Active = false;
        Scene.Frame(.1f);
        b.Node.Active = true;
        b.Node.Index = 1;
        Scene.Frame(.1f);
        var parts = screen.ToPng();
        Stage.RedrawAll();
        Scene.Frame(.1f);
        Assert.Equal(screen.ToPng(), parts);
        Assert.Equal(4, screen.FramesDrawn);
    }

    [Fact]
    public void WhatASheetHidesIsNotDrawnAndNothingElseIsForgotten()
    {
        using var screen = new Screen(960, 540);
        Stage.Use(screen);
        Image[] images = [.. Enumerable.Range(0, 12).Select(static i => new RectNode($"{i}", Stage.Root).PlaceAt(0, 0, 700 + i * 60, 900).Add<Image>())];
        Scene.Frame(.1f);
        Scene.Frame(.1f);
        images[0].Color = SKColors.Red;
        images[0].Rect.Position += new Vector2(30, 0);
        Scene.Frame(.1f);
        Assert.Equal(1, screen.FramesDrawn);

        var random = new Random(5);
        for (int step = 0; step < 300; step++)
        {
            for (int i = random.Next(3); i >= 0; i--)
                Change(images[random.Next(images.Length)]);
            Scene.Frame(.1f);
            byte[] parts = screen.ToPng();
            Stage.RedrawAll();
            Scene.Frame(.1f);
            Assert.True(parts.AsSpan().SequenceEqual(screen.ToPng()), $"Something is missing after step {step}.");
        }

        void Change(Image image)
        {
            switch (random.Next(5))
            {
                case 0: image.Color = new((uint)random.Next() | (random.Next(3) > 0 ? 0xFF000000 : 0)); break;
                case 1: image.Rect.PlaceAt(random.Next(1500), random.Next(800), random.Next(2000), random.Next(1200)); break;
                case 2: image.Node.Active = !image.Node.Active; break;
                default: image.Node.Index = random.Next(images.Length); break;
            }
        }
    }

    [Fact]
    public void ACopyOfSomethingThatIsAboutToBeDrawnIsDrawnToo()
    {
        using var screen = new Screen(960, 540);
        Stage.Use(screen);
        var original = new RectNode("original", Stage.Root).PlaceAt(0, 0, 100, 100);
        original.Add<Image>();
        var copy = (RectNode)original.Clone(Stage.Root);
        original.Destroy();
        Scene.Frame(.1f);
        byte[] before = screen.ToPng();
        copy.Position += new Vector2(300, 0);
        Scene.Frame(.1f);
        Assert.NotEqual(before, screen.ToPng());
    }

    [Fact]
    public void NothingShowsThroughTheOtherPartsOfAFadingGroup()
    {
        using var screen = new Screen(1920, 1080);
        Stage.Use(screen);
        var panel = new RectNode("panel", Stage.Root).Fill();
        new RectNode("below", panel).PlaceAt(0, 0, 100, 100).Add<Image>().Color = new(0xFFA93A28);
        new RectNode("above", panel).PlaceAt(50, 0, 100, 100).Add<Image>().Color = new(0xFF2F5573);
        panel.Add<Group>().Alpha = .5f;
        Scene.Frame(.1f);
        using var shot = SKBitmap.Decode(screen.ToPng());
        Assert.Equal(shot.GetPixel(125, 50), shot.GetPixel(75, 50));
        Assert.NotEqual(shot.GetPixel(25, 50), shot.GetPixel(75, 50));
        Assert.NotEqual(shot.GetPixel(125, 50), shot.GetPixel(125, 200));
    }
}
