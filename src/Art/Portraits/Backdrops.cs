using Songfeng.Art.Scenery;

namespace Songfeng.Art.Portraits;

/// <summary>What stands behind people: tinted paper, a pale wash, mountains and one thing that grows or flies.</summary>
static class Backdrops
{
    const int Side = (int)PortraitLayers.Side;

    static readonly SKColor[] tints = [Hex("#9DB8BE"), Hex("#D3A596"), Hex("#A9B893"), Hex("#CDB184"), Hex("#A3AFC6"), Hex("#C49CA4")];

    static readonly Action<SKCanvas>[] motifs =
    [
        c => Trees.Bamboo(c, 450, 530, 2.9f, 3, 1),
        c => Trees.Plum(c, 54, 516, 3.7f, 2, Hex("#C8504A")),
        c => Trees.PineBranch(c, "524,212 430,158 338,86", 14, 7, 44, 3, Hex("#4C6B58")),
        c =>
        {
            Figures.Crane(c, 84, 92, .95f, -8);
            Figures.Crane(c, 424, 58, .62f, 6, .6f);
        },
        c =>
        {
            Spot(c, 408, 92, 46, Hex("#FBF4DF").A(.9f), 1);
            Line(c, "330,118 380,108 430,114 490,104", 5, Hex("#FBF4DF"), .3f, .5f, 3, 1);
        },
    ];

    static readonly Lazy<SKImage>[] kept = [.. Enumerable.Range(0, tints.Length * motifs.Length).Select(i => new Lazy<SKImage>(() => Make(i)))];

    /// <summary>Whatever somebody wears and however old: the ground behind them stays.</summary>
    static int Choose(Look look)
    {
        uint hash = 2166136261;
        foreach (var layer in new[] { PortraitLayer.Nose, PortraitLayer.LEyebrow, PortraitLayer.LEye })
            foreach (char letter in PartName.Parse(look[layer].Sprite ?? "") is { } part ? part.Style : "")
                hash = (hash ^ letter) * 16777619;
        return (int)(hash % (uint)kept.Length);
    }

    public static SKColor Tint(Look look) => Mix(tints[Choose(look) % tints.Length], Hex("#F6EEDD"), .62f);

    public static void Paint(SKCanvas canvas, Look look) =>
        canvas.DrawImage(kept[Choose(look)].Value, SKRect.Create(Side, Side), new SKSamplingOptions(SKFilterMode.Linear));

    static SKImage Make(int i)
    {
        var tint = tints[i % tints.Length];
        return Brush.Strips.Paint(Side, Side, c =>
        {
            Land.Paper(c, SKRect.Create(Side, Side), Hex("#F4ECDA"), Mix(Hex("#E6DCC2"), tint, .25f));
            Fill(c, "40,226 126,54 299,12 460,162 428,354 256,442 84,354", tint.A(.42f), 34);
            Mountains.Mountain(c, -40, 552, 372, "80,132,210 440,176,210", Mix(tint, Hex("#6D8F90"), .5f), Hex("#DCD3B8"), .42f, i, 2, .6f);
            motifs[i % motifs.Length](c);
            c.DrawColor(Hex("#F4ECDA").A(.2f), SKBlendMode.SrcOver);
        }, opaque: true);
    }
}
