using SkiaSharp;

namespace Songfeng.Engine.Tests;

/// <summary>What seems to grow out of heads: a post and a horse do, and peppers before a wall; a house with its steps, a pond and grass don't.</summary>
public sealed class SlenderTests : IDisposable
{
    public SlenderTests() => Pictures.Source = new Yard();

    public void Dispose() => Pictures.Source = null;

    [Theory]
    [InlineData("post", 40, 100, true)]
    [InlineData("horse", 120, 120, true)]
    [InlineData("table top", 190, 134, true)]
    [InlineData("peppers before the wall", 270, 100, true)]
    [InlineData("post in the pond", 540, 100, true)]
    [InlineData("ground between post and horse", 61, 120, false)]
    [InlineData("wall", 330, 100, false)]
    [InlineData("steps", 330, 176, false)]
    [InlineData("pond", 500, 100, false)]
    [InlineData("grass", 120, 190, false)]
    public void OnlyWhatIsSlenderOrSmallIsFound(string what, float x, float y, bool isFound)
    {
        const float head = 12, some = .08f;
        float share = Pictures.FindSlender("yard").ShareOf(new(x - head, y - head, x + head, y + head));
        Assert.True(share > some == isFound, $"{what}: {share}");
    }

    sealed class Yard : IPictureSource
    {
        static readonly (SKRect Box, uint Colour)[] things =
        [
            (new(37, 20, 43, 180), 0xFF5A3C28), (new(80, 100, 160, 140), 0xFF5A3C28), (new(170, 130, 210, 138), 0xFF5A3C28),
            (new(240, 30, 420, 170), 0xFF5A3C28), (new(230, 170, 430, 182), 0xFF8C8676), (new(440, 40, 560, 180), 0xFFA9C6CC),
            (new(100, 189, 140, 191), 0xFF5A3C28), (new(265, 70, 275, 130), 0xFFC03020), (new(537, 20, 543, 180), 0xFF5A3C28),
        ];

        public IEnumerable<string> Names => [];

        public PictureSize? Find(string name) => new(600, 200, 0, AnySize: false);

        public SKImage Paint(string name, float width, float height, float scale)
        {
            using var surface = SKSurface.Create(new SKImageInfo((int)(width * scale), (int)(height * scale), SKColorType.Bgra8888, SKAlphaType.Premul));
            surface.Canvas.Scale(scale);
            foreach (var (box, colour) in things)
            {
                using var paint = new SKPaint { Color = new(colour), IsAntialias = true };
                surface.Canvas.DrawRect(box, paint);
            }
            return surface.Snapshot();
        }
    }
}
