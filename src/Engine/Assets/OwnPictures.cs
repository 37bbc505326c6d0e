using System.Collections.Concurrent;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>The player's own pictures, and behind them all that the painter can paint. One that takes the place of another gets its box.</summary>
public sealed class OwnPictures(IPictureSource painter) : IPictureSource
{
    const int LongestSide = 4096;
    static readonly string[] endings = [".png", ".jpg", ".webp"];

    /// <summary>
    /// How large each is, by the name without its ending; null for what was refused. The pictures themselves are read again
    /// for each size that is painted: whoever brings a hundred photographs would fill the memory.
    /// </summary>
    readonly ConcurrentDictionary<string, PictureSize?> sizes = [];
    readonly Dictionary<string, string> files = OwnFiles.Names.Where(static file => endings.Contains(Path.GetExtension(file)))
        .GroupBy(static file => Path.GetFileNameWithoutExtension(file)).ToDictionary(static same => same.Key, static same => same.First());

    public IEnumerable<string> Names => painter.Names.Union(files.Keys);

    /// <summary>Whatever takes no other's place may be there for content that names it, or misspelt.</summary>
    public void TellOthers()
    {
        foreach (var (name, file) in files)
            if (painter.Find(name) is null)
                Log.Info($"'{file}' in the player's own folder takes no picture's place; '{Spelling.Nearest(name, painter.Names)}' is the nearest");
    }

    public PictureSize? Find(string name)
    {
        if (painter.Find(name) is { } painted)
            return painted;
        if (!sizes.ContainsKey(Plain(name)))
            Read(name)?.Dispose();
        return sizes.GetValueOrDefault(Plain(name));
    }

    public Movement? FindMovement(string movement, string who) => painter.FindMovement(movement, who);

    public IReadOnlyList<SKRect> FindWriting(string name) => painter.FindWriting(name);

    public IReadOnlyList<(SKRect Box, bool IsAlive)> FindLoose(string name) => painter.FindLoose(name);

    public IReadOnlyList<(SKRect Box, string Kind)> FindAnimals(string name) => painter.FindAnimals(name);

    public SKImage Paint(string name, float width, float height, float scale)
    {
        using var image = Read(name);
        if (image is null)
            return painter.Paint(name, width, height, scale);
        float bleed = painter.Find(name)?.BleedAt(width) ?? 0;
        using var surface = SKSurface.Create(new SKImageInfo(Pixels(width), Pixels(height), SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawImage(image, SKRect.Create(bleed, bleed, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return surface.Snapshot();

        int Pixels(float units) => Math.Max(1, (int)MathF.Ceiling((units + 2 * bleed) * scale - .01f));
    }

    /// <summary>A picture of the player's own is shown with all that is on it.</summary>
    static string Plain(string name)
    {
        int end = name.IndexOf(Pictures.Lacking, StringComparison.Ordinal);
        return end >= 0 ? name[..end] : name.EndsWith(".png", StringComparison.Ordinal) ? name[..^4] : name;
    }

    /// <summary>Null if there is none, or it was refused.</summary>
    SKImage? Read(string name)
    {
        name = Plain(name);
        if (!files.TryGetValue(name, out string? file) || sizes.TryGetValue(name, out var size) && size is null)
            return null;
        var image = Decode(file);
        sizes[name] = image is null ? null : new PictureSize(image.Width, image.Height, 0, AnySize: false);
        return image;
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
            using var bitmap = new SKBitmap(codec!.Info.WithColorType(SKColorType.Bgra8888).WithAlphaType(SKAlphaType.Premul));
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
