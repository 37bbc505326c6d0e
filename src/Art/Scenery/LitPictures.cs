namespace Songfeng.Art.Scenery;

/// <summary>Pictures as they look by day, and with "_dawn", "_dusk" or "_night" after their names in that light. Before it may stand
/// "_snowed" or "_muddy".</summary>
/// <param name="soil">Mud, in the box of the picture; it sticks only to what is painted.</param>
public sealed class LitPictures(PictureTable byDay, Action<SKCanvas, string>? shineAtNight = null, Action<SKCanvas>? soil = null) : IPictureFamily
{
    const string Snowed = "_snowed", Muddy = "_muddy";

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
        var (picture, outside, light) = Split(name);
        var size = byDay.Find(picture)!.Value;
        canvas.Save();
        if (outside == Snowed)
            Buildings.InSnow(() => byDay.Paint(canvas, picture, width, height));
        else
            byDay.Paint(canvas, picture, width, height);
        canvas.Restore();
        if (outside == Muddy && soil is not null)
        {
            using var sticks = new SKPaint { BlendMode = SKBlendMode.SrcATop };
            canvas.SaveLayer(sticks);
            canvas.Scale(width / size.Width, height / size.Height);
            soil(canvas);
            canvas.Restore();
        }
        if (light is not { } tint)
            return;
        using var shade = Gradient(0, 0, 0, height, tint.Above, tint.Below);
        using var paint = new SKPaint { Shader = shade, BlendMode = SKBlendMode.Modulate };
        canvas.DrawPaint(paint);
        if (shineAtNight is null || !name.EndsWith("_night", StringComparison.Ordinal))
            return;
        canvas.Scale(width / size.Width, height / size.Height);
        shineAtNight(canvas, picture);
    }

    static (string Picture, string? Outside, (SKColor Above, SKColor Below)? Light) Split(string name)
    {
        int last = name.LastIndexOf('_');
        bool isLit = lights.TryGetValue(name[(last + 1)..], out var light);
        string picture = isLit ? name[..last] : name;
        string? outside = new[] { Snowed, Muddy }.FirstOrDefault(ending => picture.EndsWith(ending, StringComparison.Ordinal));
        return (picture[..^(outside?.Length ?? 0)], outside, isLit ? light : null);
    }
}
