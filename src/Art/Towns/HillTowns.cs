/*
 * Gives the towns of the hills, gorges and desert their looks, as one table from the id of a place
 * to its Manner. Three private manners serve as stock, each also being the entry of its own place,
 * and the other entries copy one of them and replace what differs. Static fields are set in the
 * order they are written, so the three have to stand above the table, which would otherwise copy
 * from null and fail as the class loads. Manners joins this table with those of the other regions,
 * fills in Guests by the same id, and looks places up when it reads a picture's name.
 */
namespace Songfeng.Art.Towns;

/// <summary>In the hills, the gorges and the desert behind them.</summary>
static class HillTowns
{
    /// <summary>Nobody is in a hurry to weed the roofs.</summary>
    static readonly Manner manshan = new()
    {
        Roof = RoofForms.Overgrown, Shed = RoofForms.Overgrown, Tile = Hex("#7E8A68"), Trim = Hex("#6F9450"), Straw = Hex("#92945E"),
        Wall = Hex("#E6E0C8"), Bay = BayForms.Moon, Wood = Hex("#5E6B48"),
        Board = (Hex("#4E6A44"), Hex("#F3EBCB")), Hangs = "gourd_green",
        Tree = Growths.Pine, Edge = Edgings.Verge, Earth = Hex("#B4BC8C"), Paving = Pavings.Overgrown, Hills = Ranges.Needles,
    };

    /// <summary>
    /// Stock for laotieshan, fengkou and shajing as well, so a change here reaches each of them
    /// only where it sets nothing itself. Hills, for example, carries over to laotieshan and
    /// fengkou, while shajing has its own; the slit windows carry over to fengkou alone; Trim,
    /// Board and Tree carry over to laotieshan alone. Shajing replaces all that is set here. What
    /// stays unset is inherited too: without Silt, HighWater.Mark returns before it draws, so none
    /// of the four bears a water line. Wood also colours the grip of the sword that serves as name
    /// stone.
    /// </summary>
    static readonly Manner chizhen = new()
    {
        Roof = RoofForms.Battlements, Shed = RoofForms.Battlements, Tile = Hex("#AE5644"), Trim = Hex("#6E2E24"), Straw = Hex("#A8694A"),
        Wall = Hex("#BC6450"), Bay = BayForms.Slit, Wood = Hex("#4A3A36"),
        Board = (Hex("#3A3230"), Hex("#F0B870")), Hangs = "hammer", Stone = NameStones.Sword,
        Tree = Growths.Dead, Edge = Edgings.Wall, Earth = Hex("#CF9676"), Paving = Pavings.Broken, Hills = Ranges.Jagged,
    };

    /// <summary>One half for those who heal, the other for those who poison.</summary>
    static readonly Manner kuye = new()
    {
        Roof = RoofForms.Halved, Shed = RoofForms.Halved, Tile = Hex("#6E8F5C"), Trim = Hex("#7E6490"), Straw = Hex("#8A9460"),
        Wall = Hex("#DDE2C4"), Bay = BayForms.Canes, Wood = Hex("#5A6E4E"),
        Board = (Hex("#4A3A58"), Hex("#DDE6B4")), Hangs = "herb", Stone = NameStones.Cane,
        Tree = Growths.Bamboo, Edge = Edgings.Canes, Earth = Hex("#AEB98C"), Paving = Pavings.Halved, Hills = Ranges.Needles,
    };

    /// <summary>
    /// An entry made by "with" keeps whatever it doesn't name: yingzuiya still has the pines of
    /// manshan, and zhuli the name stone, wood and earth of kuye. To get back to what is usual
    /// everywhere, an entry must say so, with null where the property allows it. Roof and Shed, or
    /// Tile and Straw, aren't tied to each other; set only one and the other stays that of the
    /// stock. Keys must be ASCII letters and digits, since Manners.Read ends the id at anything
    /// else, and case counts. An id repeated here silently replaces the earlier entry, but one
    /// shared with another region's table makes Manners.All throw.
    /// </summary>
    public static readonly Dictionary<string, Manner> All = new()
    {
        ["manshan"] = manshan,
        ["yingzuiya"] = manshan with
        {
            Roof = RoofForms.Feathered, Shed = RoofForms.Feathered, Tile = Hex("#5F6C76"), Trim = Hex("#E0A23C"), Straw = Hex("#77746A"),
            Wall = Hex("#BFC3C0"), Bay = BayForms.Slit, Wood = Hex("#566068"),
            Board = (Hex("#3E4A54"), Hex("#E9E4D0")), Hangs = "feather", Stone = NameStones.Beak,
            Edge = Edgings.Stones, Earth = Hex("#B4B4A2"), Paving = Pavings.Feathers, Hills = Ranges.Jagged,
        },
        ["bailian"] = manshan with
        {
            Roof = RoofForms.Cascade, Shed = RoofForms.Cascade, Tile = Hex("#4F8C96"), Straw = Hex("#6F9A98"), Wall = Hex("#E9F0EC"), Wood = Hex("#4E7478"),
            Board = (Hex("#2F6068"), Hex("#F3F1DE")), Hangs = "bamboohat", Stone = NameStones.Silk,
            Tree = Growths.Willow, Edge = Edgings.Stones, Earth = Hex("#B9C4B4"), Paving = Pavings.Cobbles, Hills = Ranges.OneGreat,
        },
        ["retangquan"] = manshan with
        {
            Roof = RoofForms.Steaming, Shed = RoofForms.Steaming, Tile = Hex("#A86A44"), Straw = Hex("#A8744E"),
            Wall = Hex("#EBD7B4"), Wood = Hex("#8A5A3C"), Board = (Hex("#6E4028"), Hex("#F9E6BC")), Hangs = "cloth", Stone = NameStones.Towelled,
            Tree = Growths.Maple, Edge = Edgings.Stones, Earth = Hex("#CDB896"), Paving = Pavings.MapleLeaves,
        },
        ["laofendi"] = manshan with
        {
            Roof = RoofForms.Mound, Shed = RoofForms.Mound, Tile = Hex("#8A9272"), Straw = Hex("#8A9272"), Wall = Hex("#D6D3C8"), Wood = Hex("#6A6664"),
            Board = (Hex("#4A4848"), Hex("#E6E0D0")), Hangs = "paper", Stone = NameStones.Papered,
            Tree = Growths.Dead, Edge = Edgings.Verge, Earth = Hex("#B0AE98"), Paving = Pavings.PaperCoins, Hills = Ranges.Rolling,
        },

        ["chizhen"] = chizhen,
        ["laotieshan"] = chizhen with
        {
            Roof = RoofForms.Propped, Shed = RoofForms.Propped, Tile = Hex("#A4502E"), Straw = Hex("#A4502E"),
            Wall = Hex("#A87454"), Bay = BayForms.Planks, Wood = Hex("#5E3E30"), Hangs = "pickaxe", Stone = NameStones.Prop,
            Edge = Edgings.Rails, Earth = Hex("#C08A66"), Paving = Pavings.Planks,
        },
        ["fengkou"] = chizhen with
        {
            Roof = RoofForms.Hatted, Shed = RoofForms.Hatted, Tile = Hex("#D2B26C"), Trim = Hex("#9A3E2E"), Straw = Hex("#D2B26C"),
            Wall = Hex("#C6B898"), Wood = Hex("#6E6250"), Board = (Hex("#5C5040"), Hex("#F0E2BC")), Hangs = "bell", Stone = NameStones.Hatted,
            Tree = Growths.Cairn, Edge = Edgings.Stones, Earth = Hex("#CDBD98"), Paving = Pavings.Ripples,
        },
        ["shajing"] = chizhen with
        {
            Roof = RoofForms.Flat, Shed = RoofForms.Flat, Tile = Hex("#D2AC6C"), Trim = Hex("#4E8A96"), Straw = Hex("#C9A560"),
            Wall = Hex("#DDB97C"), Bay = BayForms.Niche, Wood = Hex("#8A6040"),
            Board = (Hex("#2F6B78"), Hex("#F9E8BE")), Hangs = "claypot", Stone = NameStones.Upright,
            Tree = Growths.Poplar, Edge = Edgings.Stones, Earth = Hex("#DFC088"), Paving = Pavings.Rugs, Hills = Ranges.Tables,
        },

        ["kuye"] = kuye,
        ["yaoshi"] = kuye with
        {
            Roof = RoofForms.Weighed, Shed = RoofForms.Weighed, Tile = Hex("#7E5A3C"), Trim = Hex("#D2A443"), Straw = Hex("#9A7C50"),
            Wall = Hex("#EADDB8"), Bay = BayForms.Drawers, Wood = Hex("#7A5436"),
            Board = (Hex("#5A3A24"), Hex("#E9D08E")), Hangs = "ginseng", Stone = NameStones.Plaster,
            Tree = Growths.Olive, Earth = Hex("#C4B48A"), Paving = Pavings.Mats, Hills = Ranges.Rolling,
        },
        ["zhuli"] = kuye with
        {
            Roof = RoofForms.Culms, Shed = RoofForms.Culms, Tile = Hex("#7FA25E"), Trim = Hex("#C9A860"), Straw = Hex("#94A562"),
            Wall = Hex("#C9D49A"), Board = (Hex("#3F6236"), Hex("#F3F0C8")), Hangs = "bambooshoot", Paving = Pavings.Culms,
        },
        ["wuqiao"] = kuye with
        {
            Roof = RoofForms.Bridged, Shed = RoofForms.Bridged, Tile = Hex("#B4C2C0"), Straw = Hex("#B4C2C0"),
            Wall = Hex("#F3F4EE"), Bay = BayForms.Moon, Wood = Hex("#8A9C98"),
            Board = (Hex("#6E8682"), Hex("#FBF9EE")), Hangs = "lantern", Stone = NameStones.Parapet, Earth = Hex("#D3D8CC"), Paving = Pavings.Slabs,
        },
        ["chapeng"] = kuye with
        {
            Roof = RoofForms.Straw, Shed = RoofForms.Straw, Tile = Hex("#A3965A"), Straw = Hex("#A3965A"),
            Wall = Hex("#DCD8A6"), Wood = Hex("#6E6A42"), Board = (Hex("#5A5A2E"), Hex("#F6EFC4")), Hangs = "tea",
            Tree = Growths.Olive, Edge = Edgings.Verge, Earth = Hex("#B9B884"), Paving = Pavings.TeaLeaves, Hills = Ranges.Rolling,
        },
    };
}
