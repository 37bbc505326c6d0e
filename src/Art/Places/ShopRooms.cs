/*
 * Paints the insides of shops on a Skia canvas, one painter to a key. Each first calls Counter,
 * which paints the whole room with its shelves, and then sets goods on the floor at either side;
 * in the other order the room would cover them.
 */
using static Songfeng.Art.Places.Furniture;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places;

/// <summary>Shops from before the counter: each shows what it deals in.</summary>
static class ShopRooms
{
    /// <summary>
    /// The four lists go to Counter as upper and lower board on the left, then upper and lower on
    /// the right. Where Lay gets a single thing, its step is 0, as there is no next one to place.
    /// </summary>
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["shop"] = static c =>
        {
            Counter(c, ["cloth", "silk", "hemp", "brocade"], ["tea", "tea_red", "honey", "salt"],
                ["bottle_blue", "wine", "wine_old", "gourd"], ["lantern", "vase", "fan", "box"]);
            Lay(c, 110, 330, 88, 78, "grain", "salt", "basket");
            Lay(c, 1330, 330, 92, 0, "vase");
        },
        ["woodshop"] = static c =>
        {
            Counter(c, ["bonsai", "vase", "censer", "lantern"], ["go", "inkstone", "box", "brushes"],
                ["zither", "mirror", "fan"], ["cushion", "lantern", "vase"]);
            Lay(c, 80, 334, 110, 96, "chest", "table", "stool");
            Lay(c, 1330, 330, 92, 0, "stool");
        },
        ["foodshop"] = static c =>
        {
            Counter(c, ["bun", "noodles", "dumplings", "congee"], ["roastfish", "pickle", "soup", "vegetables"],
                ["wine", "wine_old", "honey", "salt_jar"], ["tofu", "bun", "braisedmeat", "noodles"]);
            Lay(c, 110, 330, 88, 78, "grain", "salt", "basket");
            Lay(c, 1330, 330, 92, 0, "pumpkin");
        },
        ["medicineshop"] = static c =>
        {
            Counter(c, ["pill_red", "pill_green", "ointment", "bandage"], ["decoction", "bottle_blue", "plaster", "acupuncture"],
                ["ginseng", "lingzhi", "herb", "goji"], ["gourd_green", "ointment", "pill_red", "bottle_blue"]);
            Lay(c, 110, 330, 88, 78, "basket", "mortar", "basket");
            Lay(c, 1330, 330, 92, 0, "gourd_green");
        },
        ["weaponshop"] = static c =>
        {
            Counter(c, ["sword_iron", "blade_iron", "sword_steel", "blade_steel"], ["gloves_iron", "boots", "gloves_leather", "belt"],
                ["blade_rings", "sword_bronze", "staff_iron", "axe"], ["armor_leather", "armor_iron", "bamboohat", "boots"]);
            WeaponRack(c, 200, 336);
            Lay(c, 1330, 330, 92, 0, "armor_iron");
        },
    };

    /// <summary>Two boards on either side of whoever stands behind it.</summary>
    static void Counter(SKCanvas c, string[] high, string[] low, string[] highBeyond, string[] lowBeyond)
    {
        // The room comes first, then shelves, then the counter in front. The boards end at 660 and
        // begin again at 1066, which keeps the middle free.
        var wood = Mix(Timber(c), Wood, .45f);
        Shell(c, Hex("#E4D3B2"), 120, 330);
        Shelf(c, 420, 660, 130, high);
        Shelf(c, 420, 660, 212, low);
        Shelf(c, 1066, 1300, 130, highBeyond);
        Shelf(c, 1066, 1300, 212, lowBeyond);
        Scroll(c, 84, 74, "不赊", 40);
        Box(c, 380, 262, 1260, 400, wood, 3);
        // Six panels, 128 wide and 144 apart, run from 396 to 1244, leaving 16 between them and at
        // both ends of the counter.
        for (int i = 0; i < 6; i++)
            Box(c, 396 + i * 144, 284, 524 + i * 144, 388, Mix(wood, InkC, .12f), 2);
        // The top goes last: it overhangs the front by 20 on each side and hides its upper edge.
        Box(c, 360, 246, 1280, 268, Mix(wood, Straw, .35f), 3);
    }
}
