using Songfeng.Art.Portraits;

namespace Songfeng.Art.Fighters;

/// <summary>The cut of somebody's clothes.</summary>
/// <param name="Hem">How far down the legs they reach: 1 is the ground.</param>
/// <param name="Sleeve">How far the sleeves hang.</param>
/// <param name="Extra">What is worn above.</param>
readonly record struct Outfit(float Hem, float Sleeve, string Extra = "")
{
    static readonly Dictionary<string, Outfit> all = new()
    {
        ["cross"] = new(.66f, 8), ["plain"] = new(.58f, 3), ["inner"] = new(.5f, 2), ["dao"] = new(.9f, 17), ["round"] = new(.84f, 6),
        ["official"] = new(.9f, 15, "badge"), ["stand"] = new(.62f, 3, "border"), ["parallel"] = new(.9f, 12, "border"), ["lady"] = new(.92f, 15, "shawl"),
        ["collar"] = new(.9f, 12, "collar"), ["brocade"] = new(.8f, 9, "flowers"), ["vest"] = new(.56f, 2, "vest"), ["rough"] = new(.5f, 2, "patches"),
        ["rags"] = new(.54f, 3, "patches"), ["apron"] = new(.62f, 2, "apron"), ["straw"] = new(.5f, 2, "straw"), ["strap"] = new(.52f, 0, "strap"),
        ["scarf"] = new(.6f, 3, "scarf"), ["cloak"] = new(.62f, 4, "cloak"), ["fur"] = new(.66f, 4, "fur"), ["guard"] = new(.6f, 0, "badge"),
        ["armour"] = new(.56f, 0, "armour"), ["toggle"] = new(.52f, 2, "toggle"), ["border"] = new(.74f, 10, "border"), ["quilt"] = new(.64f, 3, "quilt"),
        ["pelt"] = new(.5f, 1, "fur"), ["monk"] = new(.78f, 9, "monk"),
    };

    public static Outfit Of(string style) => all.GetValueOrDefault(style, new(.64f, 5));
}

/// <summary>What the portrait tells of the rest of a person.</summary>
sealed class Build
{
    public readonly bool Woman;
    /// <summary>1 is neither light nor heavy.</summary>
    public readonly float Width = 1, Tall = 1, Stoop;
    public readonly Outfit Outfit;
    public readonly SKColor Robe, Trim, Skin, Hair;
    /// <summary>Long hair: behind the back, or bound high.</summary>
    public readonly bool LongHair, Tail;

    public Build(Look look)
    {
        var face = Part(look, PortraitLayer.Face);
        var cloth = Part(look, PortraitLayer.Cloth);
        var hair = Part(look, PortraitLayer.ForeHair);
        bool old = face.Age >= Ageing.Ageing;
        Woman = face.Woman;
        Width = face.Style switch
        {
            "heavy" => 1.3f,
            "full" => 1.2f,
            "broad" => 1.17f,
            "round" or "square" => 1.08f,
            "gaunt" => .84f,
            "lean" or "diamond" or "melon" => .9f,
            _ => .97f,
        };
        // Neighbours differ by a head at most; the old have shrunk a little.
        Tall = (Woman ? .965f : 1.01f) + .05f * (Hash(look.ToString().Aggregate(7, (sum, letter) => unchecked(sum * 31 + letter))) * 2 - 1) - (old ? .035f : 0);
        Stoop = old ? 7 : 0;
        Outfit = Outfit.Of(cloth.Style);
        Robe = Tones.Dyes[cloth.Tone];
        Trim = Tones.Dyes[cloth.SecondTone];
        Skin = Tones.Skins[face.Tone].Light;
        Hair = Tones.Hair(hair.SecondTone, hair.Age).Body;
        Tail = hair.Style == "tail";
        LongHair = hair.Style is "half" or "loose" or "wild" or "band" or "swept" or "lotus";
    }

    static PartName Part(Look look, PortraitLayer layer) => PartName.Parse(look[layer].Sprite ?? "") ?? default;
}
