namespace Songfeng.Art.Towns;

/// <summary>In the hills, the gorges and the desert behind them.</summary>
static class HillTowns
{
    /// <summary>Nobody is in a hurry to weed the roofs.</summary>
    static readonly Manner manshan = new()
    {
        Roof = RoofForms.Overgrown, Tile = Hex("#7E8A68"), Trim = Hex("#6F9450"), Straw = Hex("#92945E"),
        Wall = Hex("#E6E0C8"), Bay = BayForms.Moon, Wood = Hex("#5E6B48"),
        Board = (Hex("#4E6A44"), Hex("#F3EBCB")), Hangs = "gourd_green",
        Tree = Growths.Pine, Edge = Edgings.Verge, Earth = Hex("#B4BC8C"), Hills = Ranges.Needles,
    };

    static readonly Manner chizhen = new()
    {
        Roof = RoofForms.Battlements, Tile = Hex("#AE5644"), Trim = Hex("#6E2E24"), Straw = Hex("#A8694A"),
        Wall = Hex("#BC6450"), Bay = BayForms.Slit, Wood = Hex("#4A3A36"),
        Board = (Hex("#3A3230"), Hex("#F0B870")), Hangs = "hammer",
        Tree = Growths.Dead, Edge = Edgings.Wall, Earth = Hex("#CF9676"), Hills = Ranges.Jagged,
    };

    /// <summary>One half for those who heal, the other for those who poison.</summary>
    static readonly Manner kuye = new()
    {
        Roof = RoofForms.Halved, Tile = Hex("#6E8F5C"), Trim = Hex("#7E6490"), Straw = Hex("#8A9460"),
        Wall = Hex("#DDE2C4"), Bay = BayForms.Canes, Wood = Hex("#5A6E4E"),
        Board = (Hex("#4A3A58"), Hex("#DDE6B4")), Hangs = "herb",
        Tree = Growths.Bamboo, Edge = Edgings.Canes, Earth = Hex("#AEB98C"), Hills = Ranges.Needles,
    };

    public static readonly Dictionary<string, Manner> All = new()
    {
        ["manshan"] = manshan,
        ["yingzuiya"] = manshan with
        {
            Roof = RoofForms.Boards, Tile = Hex("#6C7880"), Straw = Hex("#868878"),
            Wall = Hex("#BFC3C0"), Bay = BayForms.Slit, Wood = Hex("#566068"),
            Board = (Hex("#3E4A54"), Hex("#E9E4D0")), Hangs = "feather",
            Edge = Edgings.Stones, Earth = Hex("#B4B4A2"), Hills = Ranges.Jagged,
        },
        ["bailian"] = manshan with
        {
            Roof = null, Tile = Hex("#5E8E92"), Wall = Hex("#E9F0EC"), Wood = Hex("#4E7478"),
            Board = (Hex("#2F6068"), Hex("#F3F1DE")), Hangs = "bamboohat",
            Tree = Growths.Willow, Edge = Edgings.Stones, Earth = Hex("#B9C4B4"), Hills = Ranges.OneGreat,
        },
        ["retangquan"] = manshan with
        {
            Roof = RoofForms.Boards, Tile = Hex("#9C6E4C"), Straw = Hex("#A8825A"),
            Wall = Hex("#EBD7B4"), Wood = Hex("#8A5A3C"), Board = (Hex("#6E4028"), Hex("#F9E6BC")), Hangs = "cloth",
            Tree = Growths.Maple, Edge = Edgings.Stones, Earth = Hex("#CDB896"),
        },
        ["laofendi"] = manshan with
        {
            Roof = null, Tile = Hex("#86868A"), Straw = Hex("#8E8A7C"), Wall = Hex("#D6D3C8"), Wood = Hex("#6A6664"),
            Board = (Hex("#4A4848"), Hex("#E6E0D0")), Hangs = "paper",
            Tree = Growths.Dead, Edge = Edgings.Verge, Earth = Hex("#B0AE98"), Hills = Ranges.Rolling,
        },

        ["chizhen"] = chizhen,
        ["laotieshan"] = chizhen with
        {
            Roof = RoofForms.Boards, Tile = Hex("#8A5440"),
            Wall = Hex("#A87454"), Bay = BayForms.Planks, Wood = Hex("#5E3E30"), Hangs = "pickaxe",
            Edge = Edgings.Rails, Earth = Hex("#C08A66"),
        },
        ["fengkou"] = chizhen with
        {
            Tile = Hex("#B5A68A"), Trim = Hex("#7E7260"), Straw = Hex("#B09E78"),
            Wall = Hex("#C6B898"), Wood = Hex("#6E6250"), Board = (Hex("#5C5040"), Hex("#F0E2BC")), Hangs = "bell",
            Tree = Growths.Cairn, Edge = Edgings.Stones, Earth = Hex("#CDBD98"),
        },
        ["shajing"] = chizhen with
        {
            Roof = RoofForms.Flat, Tile = Hex("#D2AC6C"), Trim = Hex("#4E8A96"), Straw = Hex("#C9A560"),
            Wall = Hex("#DDB97C"), Bay = BayForms.Niche, Wood = Hex("#8A6040"),
            Board = (Hex("#2F6B78"), Hex("#F9E8BE")), Hangs = "claypot",
            Tree = Growths.Poplar, Edge = Edgings.Stones, Earth = Hex("#DFC088"), Hills = Ranges.Tables,
        },

        ["kuye"] = kuye,
        ["yaoshi"] = kuye with
        {
            Roof = null, Tile = Hex("#86684A"), Wall = Hex("#EADDB8"), Bay = BayForms.Planks, Wood = Hex("#7A5436"),
            Board = (Hex("#5A3A24"), Hex("#E9D08E")), Hangs = "ginseng",
            Tree = Growths.Olive, Earth = Hex("#C4B48A"), Hills = Ranges.Rolling,
        },
        ["zhuli"] = kuye with
        {
            Roof = RoofForms.Awning, Tile = Hex("#7FA25E"), Trim = Hex("#4E6E3E"), Straw = Hex("#94A562"),
            Wall = Hex("#C9D49A"), Board = (Hex("#3F6236"), Hex("#F3F0C8")), Hangs = "bambooshoot",
        },
        ["wuqiao"] = kuye with
        {
            Roof = null, Tile = Hex("#A9B8B4"), Straw = Hex("#B4B8A4"),
            Wall = Hex("#F3F4EE"), Bay = BayForms.Moon, Wood = Hex("#8A9C98"),
            Board = (Hex("#6E8682"), Hex("#FBF9EE")), Hangs = "lantern", Earth = Hex("#D3D8CC"),
        },
        ["chapeng"] = kuye with
        {
            Roof = RoofForms.Straw, Tile = Hex("#A3965A"), Straw = Hex("#A3965A"),
            Wall = Hex("#DCD8A6"), Wood = Hex("#6E6A42"), Board = (Hex("#5A5A2E"), Hex("#F6EFC4")), Hangs = "tea",
            Tree = Growths.Olive, Edge = Edgings.Verge, Earth = Hex("#B9B884"), Hills = Ranges.Rolling,
        },
    };
}
