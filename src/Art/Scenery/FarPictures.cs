namespace Songfeng.Art.Scenery;

/// <summary>
/// Any other picture as one sees it from afar, "far_" before its name: broad washes in the haze. Posts, signs and whatever stands by itself are
/// left out, and no ridge is a line, for people stand before it, and whoever has such a thing behind his head seems to wear it.
/// </summary>
public sealed class FarPictures : IPictureFamily
{
    const string First = "far_";

    /// <summary>
    /// In units of the picture: a line up to twice as wide as the first closes, a thing up to twice as wide as the second goes, and so much around the
    /// others stays, or houses would lose their eaves.
    /// </summary>
    const float Line = 3.6f, Slender = 16, Eaves = 6;

    const float Blur = 1.8f;

    /// <summary>In shares of the height: the mist lies on the ground.</summary>
    const float MistTop = .68f, MistFoot = .98f;

    public IEnumerable<string> Names => ["far_front_inn", "far_front_ferry_snowed_night"];

    public PictureInfo? Find(string name) =>
        name.StartsWith(First, StringComparison.Ordinal) && Painter.Find(Inner(name)) is { } info ? info with { Bleed = 0 } : null;

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        using var near = Painter.Paint(Inner(name), width, height, 1);
        canvas.SaveLayer();
        float unit = width / Find(name)!.Value.Width;
        using (var wider = SKImageFilter.CreateDilate(Line * unit, Line * unit))
        using (var closed = SKImageFilter.CreateErode(Line * unit, Line * unit, wider))
            Draw(closed, SKBlendMode.SrcOver);
        using (var narrower = SKImageFilter.CreateErode(Slender * unit, Slender * unit))
        using (var broad = SKImageFilter.CreateDilate((Slender + Eaves) * unit, (Slender + Eaves) * unit, narrower))
            Draw(broad, SKBlendMode.DstIn);
        using (var mist = SKShader.CreateLinearGradient(new(0, height * MistTop), new(0, height * MistFoot),
            [SKColors.White, SKColors.Transparent], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = mist, BlendMode = SKBlendMode.DstIn })
            canvas.DrawPaint(paint);
        canvas.Restore();

        void Draw(SKImageFilter shape, SKBlendMode how)
        {
            using var soft = SKImageFilter.CreateBlur(Blur * unit, Blur * unit, shape);
            using var paint = new SKPaint { ImageFilter = soft, BlendMode = how };
            canvas.DrawImage(near, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear), paint);
        }
    }

    static string Inner(string name) => LooseThings.WithoutAny(name[First.Length..]);
}
