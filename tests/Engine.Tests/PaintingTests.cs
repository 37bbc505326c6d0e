using SkiaSharp;
using Songfeng.Art;

namespace Songfeng.Engine.Tests;

public class PaintingTests
{
    [Fact]
    public void EveryPictureCanBePaintedAndShowsSomething()
    {
        var faults = new List<string>();
        foreach (string name in Painter.Names.Where(n => n != "empty"))
        {
            try
            {
                var info = Painter.Find(name + ".png")!.Value;
                float width = info.AnySize ? 240 : info.Width, height = info.AnySize ? 120 : info.Height;
                using var image = Painter.Paint(name, width, height, MathF.Min(1, 200 / width));
                using var pixels = image.PeekPixels();
                if (!pixels.GetPixelSpan<uint>().ContainsAnyExcept(0u))
                    faults.Add($"{name}: empty");
            }
            catch (Exception e)
            {
                faults.Add($"{name}: {e.Message}");
            }
        }
        Assert.Empty(faults);
    }
}
