using Songfeng.Art.Portraits.Clothes;
using Songfeng.Art.Portraits.Hair;

namespace Songfeng.Art.Portraits;

/// <summary>
/// The sprites that anybody may turn out with. Any of them goes with any other, because the game draws them one by one;
/// what belongs to one calling, fate or moment (tonsure, the first hair after it, court dress, a lost eye, pain) can be painted, but stands in no list.
/// </summary>
public static class PartLists
{
    static readonly string[] rare =
    [
        "bald", "official", "coronet", "monk", "inner", "patch", "blind", "shut", "squeezed", "aghast", "cry", "clenched", "crop", "rags",
    ];

    /// <summary>Dye and trim that suit each other.</summary>
    static readonly (int Dye, int Trim)[] wardrobe =
    [
        (0, 4), (1, 9), (2, 0), (3, 7), (4, 6), (5, 0), (6, 4), (7, 3), (8, 9), (9, 0), (10, 2), (11, 3),
        (0, 9), (4, 5), (1, 4), (9, 6), (5, 3), (8, 5), (2, 4), (6, 9), (10, 4), (3, 9), (7, 4), (11, 8),
    ];

    static readonly string[] menMarks = ["scar", "freckles", "slash", "mole", "brand"], womenMarks = ["mole", "petal", "freckles", "scar"];

    /// <summary>The names for a layer, or none: women have no beards.</summary>
    public static string[] Names(PortraitLayer layer, bool woman) =>
        layer == PortraitLayer.Beard && woman ? [] : [.. Parts(layer, woman).Select(part => part.ToString())];

    /// <summary>What belongs to a hairstyle before or behind the shoulders; null when there is nothing.</summary>
    public static string? Matching(string foreHair, PortraitLayer layer) =>
        PartName.Parse(foreHair) is { } fore && Hairstyles.Knows(fore with { Layer = layer }) ? (fore with { Layer = layer }).ToString() : null;

    /// <summary>The right partner of a left eye or eyebrow.</summary>
    public static string Pair(string left) => string.Concat("r", left.AsSpan(1));

    /// <summary>The same sprite in old age; null when it stays as it is.</summary>
    public static string? Aged(string name) => PartName.Parse(name) switch
    {
        null or { Age: > Ageing.Mature } or { Layer: PortraitLayer.Cloth or PortraitLayer.Nose } => null,
        { Layer: PortraitLayer.Face } face => (face with { Age = face.Age + 2 }).ToString(),
        { } part => (part with { Age = Ageing.Old }).ToString(),
    };

    static IEnumerable<PartName> Parts(PortraitLayer layer, bool woman)
    {
        return layer switch
        {
            PortraitLayer.Face => Faces.Styles(woman).SelectMany((style, i) => FaceParts(style, i, woman)),
            PortraitLayer.LEye or PortraitLayer.REye => Plain(Eyes.Styles(woman)),
            PortraitLayer.LEyebrow or PortraitLayer.REyebrow => Plain(Brows.Styles(woman)),
            PortraitLayer.Nose => Plain(Noses.Styles(woman)),
            PortraitLayer.Mouth => Plain(Mouths.Styles(woman)),
            PortraitLayer.Beard => Plain(Beards.Styles),
            PortraitLayer.Cloth => Garments.Styles(woman).Except(rare).SelectMany((style, i) => Coloured(i).Select(colours =>
                new PartName(layer, woman, style, "", colours.Dye, colours.Trim))),
            _ => Hairstyles.All(woman).Keys.Except(rare)
                .SelectMany((style, i) => new PartName[] { new(layer, woman, style, "", i * 5 % 12), new(layer, woman, style, "", (i * 5 + 7) % 12, 1) })
                .Where(Hairstyles.Knows),
        };

        IEnumerable<PartName> Plain(IEnumerable<string> styles) => styles.Except(rare).Select(style => new PartName(layer, woman, style));
    }

    static IEnumerable<PartName> FaceParts(string style, int i, bool woman)
    {
        var marks = woman ? womenMarks : menMarks;
        yield return new(PortraitLayer.Face, woman, style, "", 1);
        yield return new(PortraitLayer.Face, woman, style, "", i % 2 == 0 ? 0 : 2);
        yield return new(PortraitLayer.Face, woman, style, "", i % 2 == 0 ? 3 : 1, 0, Ageing.Mature);
        yield return new(PortraitLayer.Face, woman, style, "", 2, 0, Ageing.Mature);
        if (i % 2 == 0)
            yield return new(PortraitLayer.Face, woman, style, marks[i / 2 % marks.Length], i / 2 % 3, 0, (Ageing)(i / 2 % 2));
    }

    static IEnumerable<(int Dye, int Trim)> Coloured(int i) => [wardrobe[i * 2 % 24], wardrobe[(i * 2 + 13) % 24]];
}
