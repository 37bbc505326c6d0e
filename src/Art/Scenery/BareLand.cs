namespace Songfeng.Art.Scenery;

/// <summary>
/// Keeps the last ground as it is without what stands nearest there: places show it framed, and stories that are told there come nearer
/// to the same land. It takes far longer to paint than all that is added to it.
/// </summary>
static class BareLand
{
    /// <summary>Pixels; smaller ones are soon painted.</summary>
    const int WorthKeeping = 800_000;

    sealed record Kept(string Name, float Scale, Lazy<SKImage> Image);

    static volatile Kept? last;

    /// <param name="name">Tells one of them from another: the land and the season.</param>
    public static void Paint(SKCanvas c, string name, Action<SKCanvas> draw)
    {
        float scale = c.TotalMatrix.ScaleX;
        int width = (int)MathF.Ceiling(W * scale - .01f), height = (int)MathF.Ceiling(H * scale - .01f);
        if (width * height < WorthKeeping || c is SKNoDrawCanvas) // somebody looks for lights or letters there
        {
            draw(c);
            return;
        }
        // Whoever needs the same at the same time waits for it.
        if (last is not { } kept || kept.Name != name || kept.Scale != scale)
            last = kept = new(name, scale, new(() => Strips.Paint(width, height, canvas =>
            {
                canvas.Scale(scale);
                draw(canvas);
            }, opaque: true)));
        c.Save();
        c.Scale(1 / scale);
        c.DrawImage(kept.Image.Value, 0, 0, SKSamplingOptions.Default);
        c.Restore();
    }
}
