using static Songfeng.Art.Places.Furniture;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places;

/// <summary>Rooms in town that nobody of the school owns.</summary>
static class TownRooms
{
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["gambling"] = c =>
        {
            Shell(c, Hex("#D9BC92"), 1090, 1290);
            Shape(c, "-10,54! 176,54! 150,120 168,200 140,300! -10,300!", Hex("#A33B2C"), 3);
            Line(c, "60,60 52,180 66,292", 5, InkC.A(.25f), .1f, .2f);
            Line(c, "116,60 104,170 112,292", 5, InkC.A(.25f), .1f, .2f);
            Scroll(c, 262, 66, "茶管够", 40);
            Scroll(c, 1010, 66, "早回家", 40);
            Shelf(c, 330, 560, 132, ["tea", "wine_rice", "tea", "gourd"]);
            Shelf(c, 700, 940, 132, ["coins", "melonseeds", "vase", "candiedfruit"]);
            foreach (float x in (float[])[630, 1340])
                Fronts.StreetThings.Lantern(c, x, 66, 2);
            // The table is as wide as the room: everybody finds a place.
            Box(c, 180, 262, 1240, 400, Lacquer, 3.4f);
            Shape(c, "150,262! 186,232! 1234,232! 1270,262!", Hex("#4C6E58"), 3.2f);
            Box(c, 146, 260, 1274, 280, Mix(Wood, InkC, .1f), 3);
            Cat(c, 90, 356);
        },
    };
}
