using Songfeng.Art.Portraits;

namespace Songfeng.Art.Fighters;

/// <summary>The cut of somebody's clothes.</summary>
/// <param name="Sleeve">How far the sleeves hang; those of whoever works or fights are bound at the wrist.</param>
/// <param name="Extra">What is worn above.</param>
/// <param name="IsLong">The robe of a man hides his legs, too.</param>
/// <param name="IsShort">That of a woman doesn't.</param>
readonly record struct Outfit(float Sleeve, string Extra = "", bool IsLong = false, bool IsShort = false)
{
    static readonly Dictionary<string, Outfit> all = new()
    {
        ["cross"] = new(8), ["plain"] = new(3), ["inner"] = new(2), ["dao"] = new(17, IsLong: true), ["round"] = new(6, IsLong: true),
        ["official"] = new(15, "badge", IsLong: true), ["stand"] = new(3, "border"), ["parallel"] = new(12, "border", IsLong: true),
        ["lady"] = new(15, "shawl"),
        ["collar"] = new(12, "collar", IsLong: true), ["brocade"] = new(9, "flowers"), ["vest"] = new(2, "vest"), ["rough"] = new(2, "patches"),
        ["rags"] = new(3, "patches"), ["apron"] = new(2, "apron"), ["straw"] = new(2, "straw", IsShort: true), ["strap"] = new(0, "strap", IsShort: true),
        ["scarf"] = new(3, "scarf"), ["cloak"] = new(4, "cloak"), ["fur"] = new(4, "fur"), ["guard"] = new(0, "badge"),
        ["armour"] = new(0, "armour", IsShort: true), ["toggle"] = new(2, "toggle"), ["border"] = new(10, "border"), ["quilt"] = new(3, "quilt"),
        ["pelt"] = new(1, "fur"), ["monk"] = new(9, "monk", IsLong: true),
    };

    public static Outfit Of(string style) => all.GetValueOrDefault(style, new(5));
}

/// <summary>What the portrait tells of the rest of a person.</summary>
sealed class Build
{
    public readonly bool Woman;
    /// <summary>1 is neither light nor heavy.</summary>
    public readonly float Width = 1, Tall = 1, Stoop;
    public readonly Outfit Outfit;
    /// <summary>The robe reaches down to the shoes.</summary>
    public readonly bool IsLong;
    /// <summary>How far the head stands above the shoulders.</summary>
    public readonly float Neck;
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
        // Everybody is seen to be grown: neighbours differ by less than half a head. The old have shrunk a little.
        Tall = (Woman ? .98f : 1.01f) + .018f * (Hash(look.ToString().Aggregate(7, (sum, letter) => unchecked(sum * 31 + letter))) * 2 - 1) - (old ? .01f : 0);
        Stoop = old ? 7 : 0;
        Neck = Woman ? 3.6f : 3;
        Outfit = Outfit.Of(cloth.Style);
        IsLong = Woman ? !Outfit.IsShort : Outfit.IsLong;
        Robe = Tones.Dyes[cloth.Tone];
        Trim = Tones.Dyes[cloth.SecondTone];
        Skin = Tones.Skins[face.Tone].Light;
        Hair = Tones.Hair(hair.SecondTone, hair.Age).Body;
        Tail = hair.Style == "tail";
        LongHair = hair.Style is "half" or "loose" or "wild" or "band" or "swept" or "lotus";
    }

    static PartName Part(Look look, PortraitLayer layer) => PartName.Parse(look[layer].Sprite ?? "") ?? default;
}
