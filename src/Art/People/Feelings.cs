using Songfeng.Art.Portraits;

namespace Songfeng.Art.People;

/// <summary>What a face shows of what the body plays.</summary>
enum Feeling { None, Calm, Kind, Merry, Cross, Sad, Weeping, Asleep, Blissful, Amazed }

static class Feelings
{
    /// <summary>What takes the place of somebody's own features; where there is nothing, they stay.</summary>
    readonly record struct Mien(string? Eyes = null, string? Brows = null, string? Mouth = null);

    static readonly Dictionary<Feeling, (Mien Man, Mien Woman)> all = new()
    {
        [Feeling.Calm] = Both(new(Mouth: "calm")),
        [Feeling.Kind] = (new(Brows: "flat", Mouth: "smile"), new(Brows: "soft", Mouth: "smile")),
        [Feeling.Merry] = Both(new("smile", Mouth: "grin")),
        [Feeling.Cross] = (new("stern", "angry", "frown"), new("sharp", "hero", "frown")),
        [Feeling.Sad] = (new("tired", "sad", "frown"), new("sad", "knit", "frown")),
        [Feeling.Weeping] = (new("shut", "sad", "frown"), new("shut", "knit", "frown")),
        [Feeling.Asleep] = Both(new("shut", Mouth: "calm")),
        [Feeling.Blissful] = Both(new("shut", Mouth: "smile")),
        [Feeling.Amazed] = Both(new("bright", Mouth: "smile")),
    };

    static readonly string[] cheerful = ["smile", "grin", "laugh", "gap", "stalk"],
        severe = ["angry", "sword", "peaked", "split", "wild", "hero", "knit", "strong"], sightless = ["blind", "patch"];

    static (Mien, Mien) Both(Mien mien) => (mien, mien);

    /// <summary>The same person in this mood.</summary>
    public static Look Show(Look look, Feeling feeling)
    {
        if (!all.TryGetValue(feeling, out var miens))
            return look;
        var moved = new Look();
        foreach (var layer in PortraitLayers.Order)
        {
            moved[layer] = look[layer];
            if (PartName.Parse(look[layer].Sprite ?? "") is not { } name)
                continue;
            var mien = name.Woman ? miens.Woman : miens.Man;
            string? style = layer switch
            {
                PortraitLayer.LEye or PortraitLayer.REye when !sightless.Contains(name.Style) => mien.Eyes,
                // Whoever always laughs isn't made to smile, nor smoothed a brow that doesn't frown.
                PortraitLayer.LEyebrow or PortraitLayer.REyebrow when feeling != Feeling.Kind || severe.Contains(name.Style) => mien.Brows,
                PortraitLayer.Mouth when feeling switch
                {
                    Feeling.Kind => !cheerful.Contains(name.Style),
                    Feeling.Calm => cheerful.Contains(name.Style),
                    _ => true,
                } => mien.Mouth,
                _ => null,
            };
            if (style is not null)
                moved[layer] = look[layer] with { Sprite = (name with { Style = style }).ToString() };
        }
        return moved;
    }
}
