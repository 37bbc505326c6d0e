namespace Songfeng.Art.Scenery;

/// <summary>Pictures as they look by day, and with "_dawn", "_dusk" or "_night" after their names in that light. Before it may stand "_snowed".</summary>
public sealed class LitPictures(PictureTable byDay, Action<SKCanvas, string>? shineAtNight = null) : IPictureFamily
{
    const string Snowed = "_snowed";

    static readonly Dictionary<string, (SKColor Above, SKColor Below)> lights = new()
    {
        ["dawn"] = (Hex("#FBE3D3"), Hex("#EFE7E6")),
        ["dusk"] = (Hex("#C9B3D2"), Hex("#F3CFA6")),
        ["night"] = (Hex("#5C6CA6"), Hex("#6C749C")),
    };

    public IEnumerable<string> Names => byDay.Names.Concat(lights.Keys.Select(light => $"{byDay.Names.First()}_{light}"));

    public PictureInfo? Find(string name) => byDay.Find(Split(name).Picture);

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var (picture, hasSnowed, light) = Split(name);
        canvas.Save();
        if (hasSnowed)
            Buildings.InSnow(() => byDay.Paint(canvas, picture, width, height));
        else
            byDay.Paint(canvas, picture, width, height);
        canvas.Restore();
        if (light is not { } tint)
            return;
        using var shade = Gradient(0, 0, 0, height, tint.Above, tint.Below);
        using var paint = new SKPaint { Shader = shade, BlendMode = SKBlendMode.Modulate };
        canvas.DrawPaint(paint);
        if (shineAtNight is null || !name.EndsWith("_night", StringComparison.Ordinal))
            return;
        var size = byDay.Find(picture)!.Value;
        canvas.Scale(width / size.Width, height / size.Height);
        shineAtNight(canvas, picture);
    }

    static (string Picture, bool HasSnowed, (SKColor Above, SKColor Below)? Light) Split(string name)
    {
        int last = name.LastIndexOf('_');
        bool isLit = lights.TryGetValue(name[(last + 1)..], out var light);
        string picture = isLit ? name[..last] : name;
        bool hasSnowed = picture.EndsWith(Snowed, StringComparison.Ordinal);
        return (hasSnowed ? picture[..^Snowed.Length] : picture, hasSnowed, isLit ? light : null);
    }
}
