namespace Songfeng.Art.People;

/// <summary>At night beside black water one sees nothing of anybody but eyes and teeth.</summary>
static class Soot
{
    /// <summary>Only pure white is brighter than this, and stays so.</summary>
    const int Brightest = 250;

    static readonly byte[] same = [.. Enumerable.Range(0, 256).Select(static shade => (byte)shade)],
        red = Dim(.36f), green = Dim(.42f), blue = Dim(.6f);

    /// <summary>The night takes the colour of whoever stands in it.</summary>
    static byte[] Dim(float left) => [.. Enumerable.Range(0, 256).Select(shade => (byte)(shade < Brightest ? shade * left : shade))];

    public static SKColorFilter CreateFilter() => SKColorFilter.CreateTable(same, red, green, blue);

    public static void Gleam(Body b) => b.Head(() =>
    {
        foreach (float x in (float[])[-4.8f, 3.6f])
        {
            Oval(b.Canvas, x, -103, 2.3f, 1.3f, SKColors.White);
            Spot(b.Canvas, x - .3f, -103, 1, InkC);
        }
        Fill(b.Canvas, "-3,-95.2! -.6,-95 1.8,-95.2! 1.5,-93.9 -.6,-93.7 -2.7,-93.9", SKColors.White);
    });
}
