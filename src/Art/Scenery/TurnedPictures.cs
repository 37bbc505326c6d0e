namespace Songfeng.Art.Scenery;

/// <summary>
/// Any other picture around its middle: "turned_30:150_icon_gourd" is turned by 30 degrees and half as large again, and
/// "turned_30:150:r_icon_gourd" mirrored after that.
/// </summary>
public sealed class TurnedPictures : IPictureFamily
{
    public IEnumerable<string> Names => ["turned_30:150_icon_gourd", "turned_-30:80:r_icon_gourd"];

    public PictureInfo? Find(string name)
    {
        if (Parse(name) is not var (_, box, way))
            return null;
        box = way.MapRect(box);
        return new(box.Width, box.Height, Corner: box.Location);
    }

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var (inner, box, way) = Parse(name)!.Value;
        var around = way.MapRect(box);
        canvas.Scale(width / around.Width, height / around.Height);
        canvas.Translate(-around.Left, -around.Top);
        canvas.Concat(way);
        float scale = MathF.Sqrt(MathF.Abs(canvas.TotalMatrix.ScaleX * canvas.TotalMatrix.ScaleY - canvas.TotalMatrix.SkewX * canvas.TotalMatrix.SkewY));
        var info = Painter.Find(inner)!.Value;
        using var image = Painter.Paint(inner, info.Width, info.Height, scale);
        canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Linear));
    }

    static (string Inner, SKRect Box, SKMatrix Way)? Parse(string name)
    {
        if (name.Split('_', 3) is not [_, var way, var inner] || way.Split(':') is not [var turn, var size, .. var side]
            || !int.TryParse(turn, out int degrees) || !int.TryParse(size, out int percent) || percent <= 0
            || Painter.Find(inner) is not { Width: > 0, Height: > 0 } info)
            return null;
        float scale = percent / 100f, across = info.Width + 2 * info.Bleed, down = info.Height + 2 * info.Bleed;
        return (inner, SKRect.Create(-across / 2, -down / 2, across, down),
            SKMatrix.CreateRotationDegrees(degrees).PostConcat(SKMatrix.CreateScale(side is ["r"] ? -scale : scale, scale)));
    }
}
