/*
 * Maps each garment style to the steps that paint it. Paint wraps canvas and part in a fresh
 * Tailor and runs the style's entry; the entries written out here start with the robe and lay
 * collar and trimmings over it. Styles and Knows share the list of women's styles, so what is
 * offered and what is accepted agree. Paint looks the style up unchecked, so Knows has to approve
 * a part first.
 */
using static Songfeng.Art.Portraits.Strokes;

namespace Songfeng.Art.Portraits.Clothes;

/// <summary>What people wear, each in any dye with any other as trim.</summary>
static partial class Garments
{
    static readonly Dictionary<string, Action<Tailor>> styles = new()
    {
        ["cross"] = t => { t.Robe(); t.Crossed(); },
        ["plain"] = t => { t.Robe(); t.Crossed(14); },
        ["inner"] = Inner,
        ["dao"] = t =>
        {
            t.Robe();
            t.Crossed(25);
            Line(t.Canvas, "340,388 314,430 270,460 224,508", 2, Hex("#E8DCC0").A(.6f));
        },
        ["round"] = t =>
        {
            t.Robe();
            t.Round();
            Bead(t.Canvas, 326, 412, 4.5f, Tones.Gold);
            t.Fold("330,416 342,450 340,500", 2.2f, .7f);
        },
        ["official"] = Official,
        ["stand"] = Stand,
        ["parallel"] = Parallel,
        ["lady"] = Lady,
        ["collar"] = CloudCollar,
        ["brocade"] = Brocade,
        ["vest"] = Vest,
        ["rough"] = Rough,
        ["rags"] = Rags,
        ["apron"] = Apron,
        ["straw"] = Straw,
        ["strap"] = Strap,
        ["scarf"] = Scarf,
        ["cloak"] = Cloak,
        ["fur"] = t =>
        {
            t.Robe();
            t.Crossed();
            Hair.Headwear.Fur(t.Canvas, "70,474 104,432 150,404 198,384", 12, 44);
            Hair.Headwear.Fur(t.Canvas, "336,382 384,402 428,430 460,470", 12, 44);
        },
        ["guard"] = Guard,
        ["armour"] = Armour,
        ["toggle"] = Toggle,
        ["border"] = t =>
        {
            t.Robe();
            t.Crossed(36, t.Trim);
            // The narrower strip lies on the wider one and leaves its edges showing as the border;
            // in the other order the wide one would hide it.
            t.Crossed(17, Mix(t.Trim, Tones.Linen, .5f));
        },
        ["quilt"] = Quilt,
        ["pelt"] = Pelt,
        ["monk"] = Monk,
    };

    static readonly string[] womens = ["parallel", "lady", "collar"];

    public static IEnumerable<string> Styles(bool woman) => woman ? styles.Keys : styles.Keys.Except(womens);

    /// <summary>
    /// A trim of the same dye as the cloth is refused, and both tones must lie below the length of
    /// Tones.Dyes, which Tailor indexes without a check.
    /// </summary>
    public static bool Knows(PartName part) =>
        styles.ContainsKey(part.Style)
        && (part.Woman || !womens.Contains(part.Style))
        && part.Tone < Tones.Dyes.Length
        && part.SecondTone < Tones.Dyes.Length
        && part.Tone != part.SecondTone;

    public static void Paint(SKCanvas c, PartName part) => styles[part.Style](new(c, part));
}
