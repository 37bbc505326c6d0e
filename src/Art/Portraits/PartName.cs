using System.Globalization;

namespace Songfeng.Art.Portraits;

/// <summary>How old a sprite looks.</summary>
public enum Ageing { Young, Mature, Ageing, Old }

/// <summary>
/// What the name of a portrait's sprite says: "layer_gender_style_tone_age", as in "face_m_oval-scar_1_0" or
/// "cloth_f_lady_8-7_0".
/// </summary>
/// <param name="Extra">What follows the style: the mark on a face.</param>
/// <param name="Tone">Skin 0 to 4 of a face, ribbon of the hair, dye of a garment; else 0.</param>
/// <param name="SecondTone">Tint of the hair, trim of a garment; else 0.</param>
public readonly record struct PartName(
    PortraitLayer Layer, bool Woman, string Style, string Extra = "", int Tone = 0, int SecondTone = 0, Ageing Age = 0)
{
    /// <summary>The strap of an eye patch goes round the whole head.</summary>
    public SKSize Size => Layer == PortraitLayer.LEye && Style == "patch" ? new(290, 132) : Layer.Size();

    public static PartName? Parse(string name)
    {
        var text = name.AsSpan();
        if (text.EndsWith(".png"))
            text = text[..^4];
        Span<Range> words = stackalloc Range[6];
        if (text.Split(words, '_') != 5
            || PortraitLayers.FromWord(text[words[0]]) is not { } layer
            || text[words[1]] is not ("m" or "f")
            || !int.TryParse(text[words[4]], NumberStyles.None, CultureInfo.InvariantCulture, out int age) || age > 3)
            return null;
        var (style, extra) = Halves(text[words[2]]);
        var (first, second) = Halves(text[words[3]]);
        if (!int.TryParse(first, NumberStyles.None, CultureInfo.InvariantCulture, out int tone))
            return null;
        int tone2 = 0;
        if (second != "" && !int.TryParse(second, NumberStyles.None, CultureInfo.InvariantCulture, out tone2))
            return null;
        return new(layer, text[words[1]] is "f", style, extra, tone, tone2, (Ageing)age);

        static (string, string) Halves(ReadOnlySpan<char> word)
        {
            int dash = word.IndexOf('-');
            return dash < 0 ? (word.ToString(), "") : (word[..dash].ToString(), word[(dash + 1)..].ToString());
        }
    }

    public override string ToString()
    {
        string style = Extra == "" ? Style : $"{Style}-{Extra}";
        string tone = Layer == PortraitLayer.Cloth || SecondTone != 0 ? $"{Tone}-{SecondTone}" : $"{Tone}";
        return $"{Layer.Word()}_{(Woman ? 'f' : 'm')}_{style}_{tone}_{(int)Age}.png";
    }
}
