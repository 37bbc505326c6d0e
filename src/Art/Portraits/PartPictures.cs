/*
 * Serves the sprites of one layer by name and sends each to the class that paints its kind of
 * part. Names lists what may be picked at random, while Find accepts whatever parses and has a
 * painter, so sprites that stand in no list can still be had. Find has to succeed before Paint is
 * called. PaintInPlace is shared with Portrait, so a part looks the same alone and in a whole
 * person.
 */
using Songfeng.Art.Portraits.Clothes;
using Songfeng.Art.Portraits.Hair;

namespace Songfeng.Art.Portraits;

/// <summary>The single sprites of one layer of portraits.</summary>
sealed class PartPictures(PortraitLayer layer) : IPictureFamily
{
    /// <summary>All parts are drawn in one space; this puts the head large into the portrait.</summary>
    static readonly SKMatrix toPortrait = SKMatrix.CreateScaleTranslation(1.09f, 1.09f, 256 - 262 * 1.09f, 8 - 8 * 1.09f);

    /// <summary>
    /// The last arm takes the three layers of hair. Look.Parse asks here as well, so a part refused
    /// here makes the whole look invalid.
    /// </summary>
    public static bool Knows(PartName part) => part.Layer switch
    {
        PortraitLayer.Face => Faces.Knows(part),
        PortraitLayer.LEye or PortraitLayer.REye => Eyes.Knows(part),
        PortraitLayer.LEyebrow or PortraitLayer.REyebrow => Brows.Knows(part),
        PortraitLayer.Nose => Noses.Knows(part),
        PortraitLayer.Mouth => Mouths.Knows(part),
        PortraitLayer.Beard => Beards.Knows(part),
        PortraitLayer.Cloth => Garments.Knows(part),
        _ => Hairstyles.Knows(part),
    };

    public IEnumerable<string> Names => PartLists.Names(layer, woman: false).Concat(PartLists.Names(layer, woman: true));

    public PictureInfo? Find(string name)
    {
        if (PartName.Parse(name) is not { } part || !Knows(part))
            return null;
        return new(part.Size.Width, part.Size.Height);
    }

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        // Fails on a name that doesn't parse; Find answers null for those.
        var part = PartName.Parse(name)!.Value;
        var size = part.Size;
        var middle = layer.Middle();
        canvas.Scale(width / size.Width, height / size.Height);
        // Brings the layer's middle to the middle of the sprite; Middle counts y upwards, hence
        // the plus. For a mouth of 108 by 64 the shift is -185,-300, which takes 239,332 in the
        // portrait to 54,32.
        canvas.Translate((size.Width - PortraitLayers.Side) / 2 - middle.X, (size.Height - PortraitLayers.Side) / 2 + middle.Y);
        PaintInPlace(canvas, part);
    }

    /// <summary>Where the part belongs in the whole portrait.</summary>
    public static void PaintInPlace(SKCanvas canvas, PartName part)
    {
        canvas.Save();
        // Takes 262,8 to 256,8 and enlarges by 1.09 from there, so the painters can keep to their
        // common space.
        canvas.Concat(toPortrait);
        switch (part.Layer)
        {
            case PortraitLayer.Face:
                Faces.Paint(canvas, part);
                break;
            case PortraitLayer.LEye or PortraitLayer.REye:
                Eyes.Paint(canvas, part);
                break;
            case PortraitLayer.LEyebrow or PortraitLayer.REyebrow:
                Brows.Paint(canvas, part);
                break;
            case PortraitLayer.Nose:
                Noses.Paint(canvas, part);
                break;
            case PortraitLayer.Mouth:
                Mouths.Paint(canvas, part);
                break;
            case PortraitLayer.Beard:
                Beards.Paint(canvas, part);
                break;
            case PortraitLayer.Cloth:
                Garments.Paint(canvas, part);
                break;
            // Fore, middle and back hair.
            default:
                Hairstyles.Paint(canvas, part);
                break;
        }
        canvas.Restore();
    }
}
