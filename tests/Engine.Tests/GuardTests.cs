using SkiaSharp;

namespace Songfeng.Engine.Tests;

public sealed class GuardTests : IDisposable
{
    public void Dispose()
    {
        Scene.Reset();
        Host.Current = new();
    }

    /// <summary>Fails in one of the things that others ask of it.</summary>
    sealed class Corner(string broken) : Graphic, ILayout, IFocus, ICursor
    {
        public void Try(string what)
        {
            if (what == broken)
                throw new InvalidOperationException(what);
        }

        protected override void OnUpdate() => Try("update");

        protected override SKRect Extent
        {
            get
            {
                Try("extent");
                return SKRect.Empty;
            }
        }

        protected override void Draw(in Pen pen) => Try("drawing");

        public void Arrange() => Try("layout");

        public bool CanFocus => true;

        public void OnFocus(bool gained) => Try(gained ? "focus" : "leaving");

        public bool OnKey(in InputEvent e)
        {
            Try("key");
            return false;
        }

        public Cursor Cursor
        {
            get
            {
                Try("cursor");
                return Cursor.Hand;
            }
        }
    }

    /// <summary>It is told once, however often it happens, and everything else is as if nothing had.</summary>
    [Theory, MeantToFail]
    [InlineData("update")]
    [InlineData("extent")]
    [InlineData("drawing")]
    [InlineData("layout")]
    [InlineData("focus")]
    [InlineData("leaving")]
    [InlineData("key")]
    [InlineData("cursor")]
    [InlineData("short cut")]
    [InlineData("press")]
    [InlineData("size")]
    [InlineData("end of a frame")]
    public void WhatFailsInOneCornerStopsNothingElse(string broken)
    {
        using var screen = new Screen(960, 540);
        int keys = 0, presses = 0, sizes = 0, frames = 0, clicks = 0;
        var told = new List<string>();
        Log.ErrorLogged += Hear;
        var corner = new RectNode("corner", Stage.Root).PlaceAt(0, 0, 100, 100).Add(new Corner(broken) { TakesPointer = true });
        var button = new RectNode("button", Stage.Root).PlaceAt(200, 0, 100, 100).Add<Button>();
        button.Click.Add(() => clicks++);
        EventSystem.KeyDown += _ => corner.Try("short cut");
        EventSystem.KeyDown += _ => keys++;
        EventSystem.Pressed += () => corner.Try("press");
        EventSystem.Pressed += () => presses++;
        Stage.Resized += () => corner.Try("size");
        Stage.Resized += () => sizes++;
        Scene.Drawn += EndFrame;
        Scene.Drawn += Count;
        for (int i = 0; i < 3; i++)
        {
            Stage.Use(screen);
            Layout.Ask(corner.Rect);
            Player.Move(Player.Middle(corner.Node));
            EventSystem.Focus(corner);
            Player.Press(Key.A);
            Player.Click(button.Node);
            Player.Press(Key.A);
        }
        Scene.Drawn -= EndFrame;
        Scene.Drawn -= Count;
        Log.ErrorLogged -= Hear;
        Assert.Equal([$"{broken}"], told);
        // The key that he himself was meant to take is lost.
        Assert.Equal((broken == "key" ? 3 : 6, 3, 3, 15, 3), (keys, presses, sizes, frames, clicks));
        Assert.True(screen.FramesDrawn >= 3);

        void EndFrame() => corner.Try("end of a frame");

        void Count() => frames++;

        void Hear(string text, string trace) => told.Add(text[(text.LastIndexOf(": ") + 2)..]);
    }

    [Fact, MeantToFail]
    public void AWindowClosesThoughTheQuestionFails()
    {
        Host.Current.CloseAsked += static () => throw new InvalidOperationException();
        Host.Current.AskToClose();
        Assert.True(Host.Current.HasQuit);
    }
}
