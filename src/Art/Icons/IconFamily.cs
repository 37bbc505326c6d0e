using Songfeng.Art.Places;

namespace Songfeng.Art.Icons;

/// <summary>Items and signs: "icon_" and what they show; beside them the stars of the knowledge list and the empty sign.</summary>
public static class IconFamily
{
    public static PictureTable Pictures { get; } = All();

    static PictureTable All()
    {
        var t = new PictureTable();
        Weapons.AddTo(t);
        Clothes.AddTo(t);
        Wear.AddTo(t);
        Tools.AddTo(t);
        Medicine.AddTo(t);
        Food.AddTo(t);
        Dishes.AddTo(t);
        Materials.AddTo(t);
        Writings.AddTo(t);
        Household.AddTo(t);
        Keepsakes.AddTo(t);
        Games.AddTo(t);
        StoneMonks.AddTo(t);
        Signs.AddTo(t);
        Marks.AddTo(t);
        Tales.AddTo(t);
        AddSlots(t);
        AddPlaces(t);
        return t;
    }

    /// <summary>Every place of the map, small, for lists.</summary>
    static void AddPlaces(PictureTable t)
    {
        foreach (string place in PlaceFamily.Pictures.Names)
            t.Add("icon_" + place, 96, 96, c =>
            {
                c.Translate(0, 22);
                PlaceFamily.Pictures.Paint(c, place, 96, 96 * PlaceFamily.Height / PlaceFamily.Width);
            }, 16);
    }

    /// <summary>Pale shadows of what belongs into an empty place of the equipment.</summary>
    static void AddSlots(PictureTable t)
    {
        foreach (var (slot, item) in ((string, string)[])
                 [("weapon", "sword_iron"), ("body", "cloth_blue"), ("special", "pendant"), ("armor", "armor_iron"), ("tool", "hoe")])
            t.Add("icon_slot_" + slot, 96, 96, c =>
            {
                using var filter = SKColorFilter.CreateBlendMode(Palette.Faint.A(.45f), SKBlendMode.SrcIn);
                using var shadow = new SKPaint { ColorFilter = filter };
                c.SaveLayer(shadow);
                t.Paint(c, "icon_" + item, 96, 96);
                c.Restore();
            }, 8);
    }
}
