using SkiaSharp;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

public sealed class FighterViewTests : IDisposable
{
    readonly Screen screen = new(960, 540);

    public FighterViewTests()
    {
        Stage.Use(screen);
        Pictures.Source = new Blocks();
    }

    public void Dispose()
    {
        Scene.Reset();
        Pictures.Source = null;
        screen.Dispose();
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(1.4142135f, true)]
    public void AMovementLeavesNoTraces(float zoom, bool looksRight)
    {
        var field = new RectNode("field", Stage.Root).PlaceAt(31, 17, 1200, 800);
        field.Scale = new(zoom);
        field.Add<Image>().Color = new(0xFFF5EDDB);
        var fighter = new RectNode("feet", field).PlaceAt(400, 300, 0, 0).Add(new FighterView { Who = "sword", LooksRight = looksRight });
        Scene.Frame(.1f); // before it does anything
        fighter.Play("strike");
        Pictures.WaitForAll();
        for (int i = 0; i < 9; i++)
        {
            // The second frame of the game is slow: it passes the blow in one step.
            Scene.Frame(i == 1 ? .45f : .1f);
            fighter.Rect.Position += new System.Numerics.Vector2(3, 1);
            Pictures.WaitForAll();
            Scene.Frame(0);
            byte[] parts = screen.ToPng();
            Stage.RedrawAll();
            Scene.Frame(0);
            Assert.Equal(screen.ToPng(), parts);
        }
        Assert.True(fighter.HasEnded);
    }

    /// <summary>Also those at its beginning, and those that a slow frame of the game passes.</summary>
    [Fact]
    public void EverySoundOfAMovementIsHeard()
    {
        using var game = new TestGame(("data/Martial/Motions/all.json", """
            { "tumble": { "Keys": {
              "0": { "Pose": "idle-0", "Event": "gong.ogg" },
              "6": { "Pose": "fall-3", "Event": "pine.ogg" },
              "9": { "Pose": "fall-4", "Event": "lands" },
              "12": { "Pose": "fall-5", "Event": "brook.ogg" },
              "60": { "Pose": "idle-0", "Event": "drums.ogg" } } } }
            """));
        string before = Package.Folder;
        Package.Folder = game.Folder;
        foreach (string name in (string[])["gong.ogg", "pine.ogg", "brook.ogg", "drums.ogg"])
            File.Copy(Path.Combine(AppContext.BaseDirectory, "Data", "second.ogg"), Path.Combine(game.Folder, name));
        Sounds.StopAll();
        var fighter = new RectNode("feet", Stage.Root).Add(new FighterView { Who = "sword_somebody" });
        fighter.Play("tumble");
        Scene.Frame(.5f);
        Scene.Frame(0);
        Assert.Equal(["gong.ogg", "pine.ogg", "brook.ogg"],
            Sounds.Node.Components.ToArray().OfType<AudioSource>().Where(static source => source.IsPlaying).Select(static source => source.Clip!.Name));
        Package.Folder = before;
    }

    /// <summary>A fighter who is a block of another size and place in every frame.</summary>
    sealed class Blocks : IPictureSource
    {
        public IEnumerable<string> Names => [];

        public Movement? FindMovement(string movement, string who) => new(8, .8f, Contact: 3, Loops: false);

        public PictureSize? Find(string name)
        {
            int frame = name.Split('-')[1][0] - '0';
            return new(40 + frame * 7, 90 - frame * 5, 0, AnySize: false, new(name.Contains("-r") ? frame * 9 : -40 - frame * 16, -90 + frame * 4));
        }

        public SKImage Paint(string name, float width, float height, float scale)
        {
            using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(width * scale), (int)MathF.Ceiling(height * scale),
                SKColorType.Bgra8888, SKAlphaType.Premul));
            surface.Canvas.Clear(new SKColor(0x802F5573));
            return surface.Snapshot();
        }
    }
}
