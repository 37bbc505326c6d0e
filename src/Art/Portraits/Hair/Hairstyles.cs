namespace Songfeng.Art.Portraits.Hair;

/// <summary>A hairstyle with its hat or ornaments: on the head, before the shoulders, behind them.</summary>
/// <param name="IsPinned">At the back of the head one sees a knot, and the pin that holds it.</param>
readonly record struct Hairstyle(Action<HairBrush> Fore, Action<HairBrush>? Middle = null, Action<HairBrush>? Back = null, bool IsPinned = false)
{
    public Action<HairBrush>? On(PortraitLayer layer) => layer switch
    {
        PortraitLayer.ForeHair => Fore,
        PortraitLayer.MiddleHair => Middle,
        _ => Back,
    };
}

static class Hairstyles
{
    public static IReadOnlyDictionary<string, Hairstyle> All(bool woman) => woman ? WomensHair.Styles : MensHair.Styles;

    public static bool Knows(PartName part) =>
        All(part.Woman).TryGetValue(part.Style, out var style) && style.On(part.Layer) is not null
        && part.Tone < Tones.Dyes.Length && part.SecondTone < Tones.HairTints;

    public static void Paint(SKCanvas c, PartName part) => All(part.Woman)[part.Style].On(part.Layer)!(new(c, part));

    /// <summary>The whole of it, on somebody who turns his back on us.</summary>
    public static void PaintBack(SKCanvas c, PartName part)
    {
        var brush = new HairBrush(c, part, fromBehind: true);
        if (part.Style == HairBrush.Bald)
            return;
        var style = All(part.Woman)[part.Style];
        if (!brush.IsBald)
            brush.Nape();
        style.Back?.Invoke(brush);
        style.Fore(brush);
        if (style.IsPinned)
            brush.Pin();
        if (part.Style == "hood")
            Strokes.Piece(c, "264,38 336,56 380,110 396,200 392,310 396,424! 262,440 138,424! 138,300 142,180 172,96 212,52", brush.Ribbon, 3, () =>
            {
                Line(c, "180,420 166,280 186,150 250,64", 3, Tones.Line.A(.4f));
                Line(c, "346,424 356,290 338,150 284,64", 3, Tones.Line.A(.4f));
            });
    }
}
