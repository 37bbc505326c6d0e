using Songfeng.Art.Portraits;

namespace Songfeng.Art.People;

/// <summary>What a face shows of what the body plays.</summary>
enum Feeling { None, Calm, Kind, Merry, Cross, Sad, Weeping, Asleep, Blissful, Amazed, Fierce, Hurt, Agonized, Afraid, Sleepless }

static class Feelings
{
    /// <summary>What takes the place of somebody's own features; where there is nothing, they stay.</summary>
    /// <param name="Frown">How far the brows are drawn together and down; below 0 they are raised.</param>
    readonly record struct Mien(string? Eyes = null, string? Brows = null, string? Mouth = null, float Frown = 0);

    static readonly Dictionary<Feeling, (Mien Man, Mien Woman)> all = new()
    {
        [Feeling.Calm] = Both(new(Mouth: "calm")),
        [Feeling.Kind] = (new(Brows: "flat", Mouth: "smile", Frown: -3), new(Brows: "soft", Mouth: "smile", Frown: -3)),
        [Feeling.Merry] = Both(new("smile", Mouth: "grin", Frown: -5)),
        [Feeling.Cross] = (new("stern", "angry", "frown", 8), new("sharp", "hero", "frown", 8)),
        [Feeling.Sad] = (new("tired", "sad", "frown", -3), new("sad", "knit", "frown", -3)),
        [Feeling.Weeping] = (new("shut", "sad", "frown"), new("shut", "knit", "frown")),
        [Feeling.Asleep] = Both(new("shut", Mouth: "calm")),
        [Feeling.Blissful] = Both(new("shut", Mouth: "smile")),
        [Feeling.Amazed] = Both(new("bright", Mouth: "smile", Frown: -6)),
        [Feeling.Fierce] = Both(new(Frown: 9)),
        [Feeling.Hurt] = Both(new("squeezed", Mouth: "clenched", Frown: 6)),
        [Feeling.Agonized] = (new("squeezed", "sad", "cry", 2), new("squeezed", "knit", "cry", 2)),
        [Feeling.Sleepless] = (new("aghast", "sad", "frown", -4), new("aghast", "knit", "frown", -4)),
        [Feeling.Afraid] = (new("aghast", "sad", "cry", -9), new("aghast", "knit", "cry", -9)),
    };

    static readonly string[] cheerful = ["smile", "grin", "laugh", "gap", "stalk"],
        severe = ["angry", "sword", "peaked", "split", "wild", "hero", "knit", "strong"], sightless = ["blind", "patch"];

    static (Mien, Mien) Both(Mien mien) => (mien, mien);

    /// <summary>The same person in this mood, with features that are read on somebody who is seen from head to foot: brows and mouths do the acting.</summary>
    public static Look Show(Look look, Feeling feeling)
    {
        var miens = all.GetValueOrDefault(feeling);
        var moved = new Look();
        foreach (var layer in PortraitLayers.Order)
        {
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
            var part = style is null ? look[layer] : look[layer] with { Sprite = (name with { Style = style }).ToString() };
            moved[layer] = layer switch
            {
                PortraitLayer.LEye or PortraitLayer.REye => part with { Size = part.Size * 1.14f },
                PortraitLayer.LEyebrow => Drawn(part, 1, mien.Frown),
                PortraitLayer.REyebrow => Drawn(part, -1, mien.Frown),
                PortraitLayer.Mouth => part with { Size = part.Size * 1.3f },
                _ => part,
            };
        }
        return moved;
    }

    static LookPart Drawn(LookPart brow, int inwards, float frown) =>
        brow with { Size = brow.Size * 1.3f, X = brow.X + inwards * Math.Max(0, frown) * .6f, Y = brow.Y + 4 - frown };
}
