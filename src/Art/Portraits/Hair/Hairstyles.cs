namespace Songfeng.Art.Portraits.Hair;

/// <summary>A hairstyle with its hat or ornaments: on the head, before the shoulders, behind them.</summary>
readonly record struct Hairstyle(Action<HairBrush> Fore, Action<HairBrush>? Middle = null, Action<HairBrush>? Back = null)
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
}
