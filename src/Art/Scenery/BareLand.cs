namespace Songfeng.Art.Scenery;

/// <summary>
/// Keeps the last ground as it is without what stands nearest there: places show it framed, and stories that are told there come nearer
/// to the same land. It takes far longer to paint than all that is added to it.
/// </summary>
static class BareLand
{
    /// <summary>Pixels; smaller ones are soon painted.</summary>
    const int WorthKeeping = 800_000;

    /// <param name="Told">Another cat is missing on the same land, or none.</param>
    sealed record Kept(string Name, Told Told, float Scale, Lazy<SKImage> Image);

    static volatile Kept? last;

    /// <param name="name">Tells one of them from another: the land and the season.</param>
    public static void Paint(SKCanvas c, string name, Action<SKCanvas> draw)
    {
        float scale = c.TotalMatrix.ScaleX;
        int width = (int)MathF.Ceiling(W * scale - .01f), height = (int)MathF.Ceiling(H * scale - .01f);
        if (width * height < WorthKeeping || c is Survey)
        {
            draw(c);
            return;
        }
        // Whoever needs the same at the same time waits for it.
        var told = c.Told.On(c.TotalMatrix, SKMatrix.CreateScale(scale, scale));
        if (last is not { } kept || kept.Name != name || kept.Told != told || kept.Scale != scale)
            last = kept = new(name, told, scale, new(() => Strips.Paint(width, height, canvas =>
            {
                canvas.Scale(scale);
                canvas.Tell(told, () => draw(canvas));
            }, opaque: true)));
        c.Save();
        c.Scale(1 / scale);
        c.DrawImage(kept.Image.Value, 0, 0, SKSamplingOptions.Default);
        c.Restore();
    }
}
