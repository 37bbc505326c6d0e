namespace Songfeng.Art.People;

/// <summary>At night beside black water one sees nothing of anybody but eyes and teeth.</summary>
static class Soot
{
    /// <summary>Only pure white is brighter than this, and stays so.</summary>
    const int Brightest = 250;

    static readonly byte[] same = [.. Enumerable.Range(0, 256).Select(static shade => (byte)shade)],
        dim = [.. same.Select(static shade => (byte)(shade < Brightest ? shade * .56f : shade))];

    public static SKColorFilter CreateFilter() => SKColorFilter.CreateTable(same, dim, dim, dim);

    public static void Gleam(Body b) => b.Head(() =>
    {
        foreach (float x in (float[])[-4.8f, 3.6f])
        {
            Oval(b.Canvas, x, -103, 2.9f, 2.1f, SKColors.White);
            Spot(b.Canvas, x - .4f, -103, 1.2f, InkC);
        }
        Fill(b.Canvas, "-4.4,-95.6! -.6,-95.2 3.2,-95.6! 2.8,-93.2 -.6,-92.8 -4,-93.2", SKColors.White);
    });
}
