namespace Songfeng.Art.Scenery;

using static Songfeng.Art.Brush.Palette;

/// <summary>What feet leave: "track_feet", "track_paws" and "track_furrow" in earth, with "-snow" deeper and blue.</summary>
static class Trodden
{
    const float Width = 60, Height = 20;

    static readonly (string Ending, SKColor Hollow, SKColor Rim)[] grounds =
    [
        ("", Hex("#2E241C").A(.3f), Hex("#FFF6DC").A(.11f)), ("-snow", Hex("#5F7796").A(.5f), Hex("#FFFFFF").A(.85f)),
    ];

    public static PictureTable Pictures { get; } = Paint();

    static PictureTable Paint()
    {
        var pictures = new PictureTable();
        foreach (var (ending, hollow, rim) in grounds)
        {
            pictures.Add("track_feet" + ending, Width, Height, c =>
            {
                Print(c, 17, 6, 6.5f, 2.5f, hollow, rim);
                Print(c, 43, 14, 6.5f, 2.5f, hollow, rim);
            });
            pictures.Add("track_paws" + ending, Width, Height, c =>
            {
                foreach (var (x, y) in ((float, float)[])[(12, 6), (24, 13), (38, 6), (50, 13)])
                    Print(c, x, y, 3.4f, 1.8f, hollow, rim);
            });
            pictures.Add("track_furrow" + ending, Width, Height, c =>
            {
                foreach (var (y, seed) in ((float, int)[])[(6, 3), (14, 8)])
                {
                    Line(c, [3, y + 2, 30, y + 3, 57, y + 1.6f], 3, rim, .3f, .5f, seed);
                    Line(c, [2, y, 30, y + .8f, 58, y], 4.6f, hollow, .2f, .6f, seed);
                }
            });
        }
        return pictures;
    }

    /// <summary>Its lower edge catches the light.</summary>
    static void Print(SKCanvas c, float x, float y, float half, float high, SKColor hollow, SKColor rim)
    {
        Oval(c, x, y + 1.6f, half, high, rim, .6f);
        Oval(c, x, y, half, high, hollow, .8f);
    }
}
