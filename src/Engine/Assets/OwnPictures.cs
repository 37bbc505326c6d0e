using System.Collections.Concurrent;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>The player's own pictures, and behind them all that the painter can paint. One that takes the place of another gets its box.</summary>
public sealed class OwnPictures(IPictureSource painter) : IPictureSource
{
    const int LongestSide = 4096;
    static readonly string[] endings = [".png", ".jpg", ".webp"];

    /// <summary>By the name without its ending; null for what was refused.</summary>
    readonly ConcurrentDictionary<string, SKImage?> own = [];
    readonly Dictionary<string, string> files = OwnFiles.Names.Where(static file => endings.Contains(Path.GetExtension(file)))
        .GroupBy(static file => Path.GetFileNameWithoutExtension(file)).ToDictionary(static same => same.Key, static same => same.First());

    public IEnumerable<string> Names => painter.Names.Union(files.Keys);

    public PictureSize? Find(string name) =>
        painter.Find(name) ?? (Own(name) is { } image ? new PictureSize(image.Width, image.Height, 0, AnySize: false) : null);

    public Movement? FindMovement(string movement, string who) => painter.FindMovement(movement, who);

    public SKImage Paint(string name, float width, float height, float scale)
    {
        if (Own(name) is not { } image)
            return painter.Paint(name, width, height, scale);
        float bleed = painter.Find(name)?.Bleed ?? 0;
        using var surface = SKSurface.Create(new SKImageInfo(Pixels(width), Pixels(height), SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawImage(image, SKRect.Create(bleed, bleed, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return surface.Snapshot();

        int Pixels(float units) => Math.Max(1, (int)MathF.Ceiling((units + 2 * bleed) * scale - .01f));
    }

    SKImage? Own(string name)
    {
        name = name.EndsWith(".png", StringComparison.Ordinal) ? name[..^4] : name;
        return files.TryGetValue(name, out string? file) ? own.GetOrAdd(name, static (_, file) => Decode(file), file) : null;
    }

    /// <summary>A small file can promise a picture that fills the memory, so its size is read first.</summary>
    static SKImage? Decode(string file)
    {
        if (OwnFiles.Read(file) is not { } content)
            return null;
        using var data = SKData.CreateCopy(content);
        using var codec = SKCodec.Create(data);
        string? fault = codec is null ? "it is no picture"
            : Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide ? $"a side is longer than {LongestSide} pixels"
            : null;
        if (fault is null)
        {
            var bitmap = new SKBitmap(codec!.Info.WithColorType(SKColorType.Bgra8888).WithAlphaType(SKAlphaType.Premul));
            if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) == SKCodecResult.Success)
            {
                bitmap.SetImmutable();
                return SKImage.FromBitmap(bitmap);
            }
            fault = "it is broken";
        }
        OwnFiles.Refuse(file, fault);
        return null;
    }
}
