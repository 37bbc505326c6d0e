/*
 * Keeps for each place, by its id, the room it lets: the words on the wall, the bed, the view,
 * what it alone has and what lies on the table. Nothing is drawn here. The entries hold delegates,
 * which GuestRoom.Paint runs later: first the view, then words, bed, table and own things, and
 * last the lantern, so own things may cover bed and table. Berths and Outlooks both have Canes:
 * called with a colour it makes a bed, as a bare name it is a view.
 */
using static Songfeng.Art.Places.Furniture;
using static Songfeng.Art.Places.Lodgings.Berths;
using static Songfeng.Art.Places.Lodgings.Outlooks;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places.Lodgings;

/// <summary>Who lets what, by the ids of the places: each keeps what it promises at its door.</summary>
static class GuestRooms
{
    /// <summary>Where nobody promises anything.</summary>
    public static readonly GuestRoom Usual = new("莫打鼾", Bed("#7F93A6"), Pines, null, "tea");

    /// <summary>
    /// An id that is written twice raises no error: the later entry replaces the earlier. Things
    /// for the table can follow only when something stands for Own, hence the null in some entries.
    /// Three things, as in the first entry, start at 873 - 2 * 31 = 811 and so lie evenly about the
    /// middle of the table.
    /// </summary>
    public static readonly Dictionary<string, GuestRoom> All = new()
    {
        ["linjiang"] = new("听江", Cloud("#B0503C", "#EFE6D2", "#6B86A0"), River, null, "tea", "candies", "tea"),
        ["oucheng"] = new("浅睡", Bed("#7FA39A"), Pond, WallThings.FishingHole, "lotuslamp", "tea"),
        ["xiemaji"] = new("子时翻身", Shared(30, "#B98A68", "#A8583A", "#C9A25A", "#6E7F62"), Roofs, static c =>
        {
            Hang(c, 430, 0, 64, "gong");
            // The table would reach from 764 to 982, with its middle at 873. This room lays
            // nothing on it, so there is none, and the fire has its place.
            Fire(c, 873, 324, 24);
        }),
        ["dongmingkou"] = new("您先请", Mats("#5F7F9A"), Sea, static c =>
        {
            // The step of the mats ends at 322; at 344 the boots stand on the floor before it.
            Row(c, 330, 344, 32, 44, "boots", "boots", "boots", "boots");
            // Three things between 392 and 540 hang 74 apart, wide enough for the full size of 72.
            WallThings.Pegs(c, 392, 540, "blade_steel", "sword_iron", "blade_iron");
        }, "tea", "tea"),
        ["dengjiao"] = new("先磨", Shared(8, "#9A7350", "#48617A", "#B0503C", "#7A8F62", "#D2A443", "#7B5A86", "#5C5248", "#C79A68", "#EFE6D2"), Sea,
            static c => WallThings.Pegs(c, 384, 540, "sword_iron", "blade_steel", "axe")),
        ["jiuyi"] = new("致本站", Bed("#9A8A7A"), Pines, static c =>
        {
            Drawers(c, 380, 72, 552, 214);
            // Comes after the drawers, whose top is at 72: the letters stand 2 below that edge and
            // so don't float.
            Row(c, 420, 74, 40, 60, "letter_stamped", "letter");
        }, "letter", "inkstone", "notes"),
        ["wuqiao"] = new("我先喝", Bed("#8FA9B4"), Fog, static c => WallThings.Face(c, 448, 132), "tea", "tea_half", "tea"),
        ["yangtangpu"] = new("欠几碗", Bed("#B08A5A"), Paddock, WallThings.Debts, "soup", "bone"),
        ["shajing"] = new("走窗户", Bed("#B5763C"), Dunes, WallThings.SandInside),

        ["zhifei"] = new("不许背", Bed("#7F93A6"), Canes, WallThings.Corrections, "brushes", "inkstone", "notes"),
        ["zhoushan"] = new("入定", Mats("#B98E52"), Roofs, static c => WallThings.Brooms(c, 400, 3), "congee", "incense"),
        ["manshan"] = new("不急", Cloud("#F3EFE2", "#DCE4E2", "#E9E2D0"), Pines, static c => WallThings.Clouds(c)),
        ["dijiudu"] = new("梦湿", Bunks("#5F7F88"), River, static c => Hang(c, 400, 62, 58, "rope", "fish", "rope")),
        ["chizhen"] = new("别停", Bed("#8E5A44"), Furnaces, static c => WallThings.Pegs(c, 376, 556, "hammer", "hammer", "hammer", "hammer", "hammer", "hammer")),
        ["kuye"] = new("我记着", Canes("#7B6A8E"), Outlooks.Canes, static c => Hang(c, 388, 54, 56, "herb", "herb_bitter", "herb_mint"), "decoction", "notes"),
        ["lujia"] = new("还在家", Hay("#B04432"), Paddock, WallThings.Saddles),
        ["sanfen"] = new("小点声", Shared(9, "#4E463C", "#B08A3A", "#7D6A4A"), Roofs, WallThings.Numbers),

        ["zhifang"] = new("别动", Benches("#9A7350", "#C9BE9A"), Roofs, WallThings.DryingPaper),
        ["liantang"] = new("嘘", Boat("#7FA37A"), Pond, null, "lotuslamp", "tea"),
        ["wangchaoting"] = new("几尺", Bed("#48617A"), Sea, WallThings.Tides, "brush", "inkstone"),
        ["yanjing"] = new("淡", Bed("#B9B2A2"), Salt, WallThings.Niche),
        ["shaiwangtan"] = new("别应", Hammock("#7A9A6A"), Sea, WallThings.Ribs, "roastfish", "tea"),
        ["laotieshan"] = new("朝外", Shared(30, "#8A6A50", "#7A5A48", "#5C5248"), Pines, static c =>
        {
            // Boots for thirty, as many as the bed has sleepers; the two numbers have to change
            // together. They stand in two rows of fifteen, the second 46 to the right and 12
            // lower. Number 16 is at 34 + 96 + 46 = 176, at a height of 350.
            for (int i = 0; i < 30; i++)
                Row(c, 34 + i % 15 * 96 + i / 15 * 46, 338 + i / 15 * 12, 30, 0, "boots");
        }),
        ["fengkou"] = new("添一根", Hay("#7A6A5A"), Pines, WallThings.Hearth),
        ["bailian"] = new("腿麻", Benches("#A8A49A", "#6F9A94"), Falls, WallThings.FourLines, "brush", "notes"),
        ["shaiguchang"] = new("趁热", Sacks("#B0503C"), Roofs, WallThings.Steamer),
        ["yaoshi"] = new("别翻身", Scale("#7A8F62"), Roofs, static c => Drawers(c, 1066, 76, 1376, 296)),
        ["zhuli"] = new("慢点翻", Canes("#8FA06A"), Outlooks.Canes, WallThings.SevenHoles, "tea"),
        ["wenzizhou"] = new("不痒", Bed("#9AA67A"), Pond, WallThings.Gauze, "herb", "torch"),
        ["heipengzhai"] = new("动筷子", Hammock("#8A3A2E"), River, static c => Hang(c, 392, 52, 60, "fish", "carp", "ladle", "fish"), "roastfish", "ricebowl"),
        ["jiuqicun"] = new("挖过了", Bed("#8A3A4E"), Roofs, WallThings.Diggings, "wine", "tea"),
        ["chapeng"] = new("白坐", Benches("#8A5A3C", "#A9A06A"), Pines,
            static c => Shelf(c, 376, 560, 150, ["tea", "tea_red", "tea", "tea"]), "tea", "melonseeds", "tea"),
        ["sankeliu"] = new("三棵半", Bed("#9AAE62"), Willows, WallThings.HalfWillow, "tea"),
        ["retangquan"] = new("三号钩", Mats("#C98E6A"), Springs, WallThings.Hooks),
        ["laofendi"] = new("从头说", Bed("#6A7A72"), Pines,
            static c => Row(c, 600, 336, 54, 62, "stool", "stool", "stool", "stool", "stool", "stool"), "tea", "melonseeds", "tea"),
    };
}
