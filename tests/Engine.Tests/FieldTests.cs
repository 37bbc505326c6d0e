using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine.Tests;

public sealed class FieldTests : IDisposable
{
    readonly Screen screen = new(960, 540);
    readonly Stones stones = new();

    public FieldTests()
    {
        Stage.Use(screen);
        Pictures.Source = stones;
    }

    public void Dispose()
    {
        Scene.Reset();
        Pictures.Source = null;
        screen.Dispose();
    }

    [Fact]
    public void TheWheelZoomsTowardsThePointerUntilPicturesAreSharp()
    {
        var view = new RectNode("view", Stage.Root).PlaceAt(101, 61, 1201, 801);
        view.Add<Clip>();
        var field = new RectNode("field", view).PlaceAt(0, 0, 1920, 1080);
        field.Add<Image>().Color = new(0xFFF5EDDB);
        var stone = Enumerable.Range(0, 14)
            .Select(i => new RectNode("stone", field).PlaceAt(20 + i * 90, 30 + i * 61, 75, 75).Add(new Image { Sprite = "stone" }).Rect)
            .ElementAt(6);
        view.Add(new FieldCamera { Field = field });
        view.TakePointer();
        Settle();

        var pointer = Player.Middle(stone);
        foreach (var (turns, zoom) in ((float, float)[])[(.5f, 1), (.5f, 1.4142f), (5, 2), (-2, 1)])
        {
            Input.Push(new(InputKind.Wheel) { Point = pointer, Amount = new(0, turns) });
            for (int i = 0; i < 40; i++)
            {
                Scene.Frame(.02f);
                if (i % 4 == 0)
                    AssertLooksLikeDrawnWhole();
            }
            Settle();
            Assert.Equal(zoom, stone.Zoom, .001f);
            Assert.InRange(Vector2.Distance(pointer, Player.Middle(stone)), 0, 2);
            Assert.Contains(stones.Scales, scale => MathF.Abs(scale / Stage.Scale - zoom) < .001f);
        }
        Assert.Equal(3, stones.Scales.Distinct().Count());
    }

    /// <summary>A window wider than the field shows all of it; made narrow again, it has the same in its middle as before.</summary>
    [Fact]
    public void NobodyIsLostInAVeryWideWindow()
    {
        var view = new RectNode("view", Stage.Root).Fill();
        var field = new RectNode("field", view).PlaceAt(0, 0, 3000, 1080);
        var camera = view.Add(new FieldCamera { Field = field });
        camera.LookAt(new(1900, 540), 1);
        Settle();
        var before = camera.FromField(new(1900, 540));
        using (var wide = new Screen(1920, 540))
        {
            Stage.Use(wide);
            Settle();
            Stage.Use(screen);
        }
        Settle();
        Assert.Equal(before, camera.FromField(new(1900, 540)));
    }

    /// <summary>A house keeps its foot on the line on which the land has been painted for it, and stands where it stood in all usual windows.</summary>
    [Theory]
    [InlineData(1920, 1080, false)]
    [InlineData(1440, 900, false)]
    [InlineData(2560, 1080, false)]
    [InlineData(1024, 768, true)]
    [InlineData(800, 1280, true)]
    public void InATallWindowAHouseFollowsTheLand(int width, int height, bool follows)
    {
        const float foot = 566;
        using var shaped = new Screen(width, height);
        Stage.Use(shaped);
        var house = new RectNode("house", Stage.Root).PlaceAt(0, foot, 100, 0);
        house.Add(new OnGround(foot));
        Assert.Equal(follows ? Backdrop.LineAt(foot) : foot, house.CanvasBox.Bottom, 1f);
        Stage.Use(screen);
        Assert.Equal(foot, house.CanvasBox.Bottom, 1f);
    }

    /// <summary>Not for the steps that it passes, nor for a glance from nearby.</summary>
    [Fact]
    public void OnItsWayPicturesArePaintedForWhereTheViewWillRest()
    {
        var view = new RectNode("view", Stage.Root).Fill();
        var field = new RectNode("field", view).PlaceAt(0, 0, 1920, 1080);
        new RectNode("stone", field).PlaceAt(900, 500, 75, 75).Add(new Image { Sprite = "stone of its own" });
        var camera = view.Add(new FieldCamera { Field = field });
        Settle();
        foreach (float closer in (float[])[1.68f, 1])
        {
            camera.GoTo(new(960, 540), closer);
            for (int i = 0; i < 100; i++)
            {
                Scene.Frame(.02f);
                Settle();
            }
            camera.Glance(new(900, 500), 1.5f, .3f);
            Scene.Frame(.2f);
            Settle();
            Assert.Equal(1.5f * closer, field.Zoom, .02f);
            Assert.InRange(Vector2.Distance(view.Size / 2, camera.FromField(new(900, 500))), 0, 1);
            for (int i = 0; i < 100; i++)
                Scene.Frame(.02f);
            Assert.Equal(closer, field.Zoom, .01f);
        }
        Assert.Equal([1, 1.6818f], stones.Scales.Select(static scale => MathF.Round(scale / Stage.Scale, 4)).Distinct().Order());
    }

    [Fact]
    public void AMirroredPictureStaysSharp()
    {
        var stone = new RectNode("stone", Stage.Root).PlaceAt(101, 61, 75, 75).Add(new Image { Sprite = "mirrored stone" }).Rect;
        Settle();
        var plain = Colours();
        stone.Scale = new(-1, 1);
        Settle();
        Assert.Equal(plain, Colours());

        HashSet<SKColor> Colours() => [.. SKBitmap.Decode(screen.ToPng()).Pixels];
    }

    void AssertLooksLikeDrawnWhole()
    {
        Settle();
        byte[] parts = screen.ToPng();
        Stage.RedrawAll();
        Scene.Frame(0);
        Assert.Equal(screen.ToPng(), parts);
    }

    static void Settle()
    {
        Scene.Frame(0);
        Pictures.WaitForAll();
        Scene.Frame(0);
    }

    /// <summary>Paints stones with a shadow around them, and notes how finely.</summary>
    sealed class Stones : IPictureSource
    {
        const float Side = 75, Bleed = 6;

        public readonly ConcurrentBag<float> Scales = [];

        public IEnumerable<string> Names => [];

        public PictureSize? Find(string name) => new(Side, Side, Bleed, AnySize: false);

        public SKImage Paint(string name, float width, float height, float scale)
        {
            Scales.Add(scale);
            using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling((width + 2 * Bleed) * scale),
                (int)MathF.Ceiling((height + 2 * Bleed) * scale), SKColorType.Bgra8888, SKAlphaType.Premul));
            surface.Canvas.Clear(new SKColor(0x40000000));
            surface.Canvas.DrawRect(SKRect.Create(Bleed * scale, Bleed * scale, width * scale, height * scale), new SKPaint { Color = SKColors.Blue });
            return surface.Snapshot();
        }
    }
}
