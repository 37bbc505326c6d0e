/*
 * Gives each town named here its look, as a Manner that code elsewhere draws from. Six manners are
 * written out as private fields, and All hands out each of them under its town's name, or a copy
 * made using "with" in which some members are replaced. Nothing is painted while this is set up:
 * Paving, for one, only holds a method to be called later on a canvas and a season. Many of those
 * methods then read Tile, Trim, Wood, Straw or Earth back from the canvas's manner, so a colour
 * changed here can change the ground as well as the house.
 */
namespace Songfeng.Art.Towns;

/// <summary>Along the great roads and around the fields.</summary>
static class PlainTowns
{
    /// <summary>Everybody shows how high the water stood at his house.</summary>
    static readonly Manner linjiang = new()
    {
        Roof = RoofForms.Moored, Shed = RoofForms.Moored, Tile = Hex("#8E989C"), Straw = Hex("#A29C8A"),
        Wall = Hex("#F6EEDA"), Silt = Hex("#C08E5C"), Bay = BayForms.HighPanes, Wood = Hex("#B03A28"),
        Board = (Hex("#2F2925"), Hex("#E8C97A")), Hangs = "lantern",
        Tree = Growths.Locust, Edge = Edgings.Wall, Earth = Hex("#CDBF9E"), Paving = Pavings.Slabs,
    };

    /// <summary>
    /// No other town in All copies this one, so a change here stays in one place. Rails, poplars
    /// and low hills are the same as lujia's but written out again, so that either can change
    /// without the other. None of these colours is read by the paving: Pavings.Trampled mixes its
    /// 260 hoof prints from the season's ground and ink. Shed is named beside Roof because neither
    /// follows from the other here.
    /// </summary>
    static readonly Manner xiemaji = new()
    {
        Roof = RoofForms.Saddle, Shed = RoofForms.Saddle, Tile = Hex("#B06A42"), Trim = Hex("#F3E0B4"), Straw = Hex("#C09A5A"),
        Wall = Hex("#E9D4A8"), Bay = BayForms.Moon, Wood = Hex("#7E4A30"),
        Board = (Hex("#5E3424"), Hex("#F0D08A")), Hangs = "bell",
        Tree = Growths.Poplar, Edge = Edgings.Rails, Earth = Hex("#D2B884"), Crop = Hex("#BE8452"), Paving = Pavings.Trampled, Hills = Ranges.Low,
    };

    /// <summary>Straw for the horses, felt for those who look after them.</summary>
    static readonly Manner lujia = new()
    {
        Roof = RoofForms.Antlered, Shed = RoofForms.Straw, Tile = Hex("#D2A850"), Trim = Hex("#B04432"), Straw = Hex("#D2A850"),
        Wall = Hex("#F3EFE2"), Bay = BayForms.Felt, Wood = Hex("#A8583A"),
        Board = (Hex("#A03A2A"), Hex("#F9ECCB")), Hangs = "horn",
        Tree = Growths.Poplar, Edge = Edgings.Rails, Earth = Hex("#BFC08A"), Crop = Hex("#7FA048"), Paving = Pavings.Pasture, Hills = Ranges.Low,
    };

    /// <summary>Who has no paper left writes on the wall, and is corrected there.</summary>
    static readonly Manner zhifei = new()
    {
        Roof = RoofForms.BrushRest, Tile = Hex("#4E5A62"), Trim = Hex("#B8392A"), Straw = Hex("#A39A70"),
        Wall = Hex("#FAF7EE"), Bay = BayForms.Written, Wood = Hex("#5C5F58"),
        Board = (Hex("#F6F0DF"), Hex("#26221E")), Hangs = "brush",
        Tree = Growths.Bamboo, Edge = Edgings.Wall, Earth = Hex("#C4C8A2"), Crop = Hex("#F4EFDC"), Paving = Pavings.Ruled, Hills = Ranges.Needles,
    };

    /// <summary>
    /// The town shifodong is a copy of this one and replaces much, but not Shed, Trim or Crop;
    /// whoever changes those three here changes them there too. Its bowled sheds, for example,
    /// stand beside a roof of boards. Pavings.Ginkgo is a ready delegate with its own yellow,
    /// strewn as 200 leaves and then 120 paler ones, so Tile, Trim and Earth don't colour the
    /// fallen leaves.
    /// </summary>
    static readonly Manner zhoushan = new()
    {
        Roof = RoofForms.Bowled, Shed = RoofForms.Bowled, Tile = Hex("#8E4E38"), Trim = Hex("#7D2A1D"), Straw = Hex("#B98E52"),
        Wall = Hex("#E2B24E"), Bay = BayForms.Moon, Wood = Hex("#7E3E2C"),
        Board = (Hex("#7D2A1D"), Hex("#F6DC96")), Hangs = "ladle",
        Tree = Growths.Ginkgo, Edge = Edgings.Wall, Earth = Hex("#D8C08E"), Crop = Hex("#E0AE3A"), Paving = Pavings.Ginkgo, Hills = Ranges.OneGreat,
    };

    /// <summary>A third for the guest, two for the house, and gold on every edge.</summary>
    static readonly Manner sanfen = new()
    {
        Roof = RoofForms.Edged, Shed = RoofForms.Edged, Tile = Hex("#35332F"), Trim = Hex("#D2A443"), Straw = Hex("#5E5648"),
        Wall = Hex("#4E463C"), Bay = BayForms.Coin, Wood = Hex("#3A302A"),
        Board = (Hex("#1F1C1A"), Hex("#F0C862")), Hangs = "coin",
        Tree = Growths.Ginkgo, Edge = Edgings.Wall, Earth = Hex("#BDB49C"), Paving = Pavings.Coins,
    };

    /// <summary>
    /// Has to stand below the six manners: static fields are set in the order of the text, and a
    /// copy taken earlier would find its base still unset. What a town doesn't name stays as its
    /// base has it. So duanqiao lays Pavings.Broken out of linjiang's Earth, #CDBF9E, and sankeliu
    /// keeps lujia's felt, rails and crop. To be rid of something inherited a town must say so, as
    /// jiuyi does with Silt = null. Keys are compared letter by letter, case included, and a key
    /// written twice would quietly keep the later manner.
    /// </summary>
    public static readonly Dictionary<string, Manner> All = new()
    {
        ["linjiang"] = linjiang,
        ["duanqiao"] = linjiang with
        {
            Roof = RoofForms.Broken, Shed = RoofForms.Broken, Tile = Hex("#6F8F8C"), Trim = Hex("#C9C4B0"), Wood = Hex("#4E6E68"),
            Board = (Hex("#3E5650"), Hex("#EEE3BE")), Hangs = "umbrella",
            Tree = Growths.Willow, Edge = Edgings.Parapet, Paving = Pavings.Broken,
        },
        ["shaiguchang"] = linjiang with // it dries on every roof
        {
            Roof = RoofForms.Drying, Shed = RoofForms.Drying, Tile = Hex("#D9B456"), Straw = Hex("#D9B456"),
            Wall = Hex("#E9D6A4"), Bay = BayForms.Planks, Wood = Hex("#8E6A3A"),
            Board = (Hex("#8A5722"), Hex("#FBEFC8")), Hangs = "wheat",
            Edge = Edgings.Rails, Earth = Hex("#DCC583"), Paving = Pavings.Grain, Hills = Ranges.Low,
        },
        ["jiuyi"] = linjiang with // nobody has painted it for three postmasters
        {
            Roof = RoofForms.Overgrown, Shed = RoofForms.Overgrown, Tile = Hex("#7A7A6C"), Trim = Hex("#8C9A5C"),
            Wall = Hex("#E4D8BE"), Silt = null, Bay = BayForms.Posted, Wood = Hex("#C08A78"),
            Board = (Hex("#8E6A58"), Hex("#F3E6CC")), Hangs = "bundle", Tree = Growths.Willow, Edge = Edgings.Stones, Paving = Pavings.Overgrown,
        },

        ["xiemaji"] = xiemaji,

        ["lujia"] = lujia,
        ["yangtangpu"] = lujia with
        {
            Roof = RoofForms.Horned, Shed = RoofForms.Horned, Tile = Hex("#A27C4C"), Straw = Hex("#A27C4C"),
            Wall = Hex("#E3CFA6"), Bay = BayForms.Planks, Wood = Hex("#7A4E34"),
            Board = (Hex("#5E3E2A"), Hex("#F3DDA8")), Hangs = "soup",
            Tree = Growths.Locust, Earth = Hex("#CDB68A"), Paving = Pavings.Straws, Hills = Ranges.Rolling,
        },
        ["sankeliu"] = lujia with
        {
            Roof = RoofForms.Fringed, Shed = RoofForms.Fringed, Tile = Hex("#B3B05E"), Trim = Hex("#5E7F5A"), Straw = Hex("#B3B05E"), Wood = Hex("#6A7E50"),
            Board = (Hex("#3B6E4C"), Hex("#F7ECD0")), Hangs = "basket", Paving = Pavings.WillowLeaves, Tree = Growths.Willow,
        },
        ["jiuqicun"] = lujia with // what was left in the jars went on the roofs
        {
            Roof = RoofForms.Jarred, Shed = RoofForms.Jarred, Tile = Hex("#7E3448"), Trim = Hex("#7E3448"), Straw = Hex("#A8745A"),
            Wall = Hex("#EBD3C4"), Bay = BayForms.Moon, Wood = Hex("#7A3A44"),
            Board = (Hex("#5E1F30"), Hex("#F6DDB4")), Hangs = "wine",
            Tree = Growths.Maple, Earth = Hex("#D2B49A"), Paving = Pavings.Jars, Hills = Ranges.Rolling,
        },

        ["zhifei"] = zhifei,
        ["zhifang"] = zhifei with
        {
            Roof = RoofForms.Papered, Shed = RoofForms.Papered, Tile = Hex("#BCA86C"), Straw = Hex("#BCA86C"),
            Wall = Hex("#E6DFBE"), Bay = BayForms.Canes, Wood = Hex("#7E7250"), Hangs = "paper",
            Edge = Edgings.Canes, Paving = Pavings.Papers, Hills = Ranges.Rolling,
        },

        ["zhoushan"] = zhoushan,
        ["shifodong"] = zhoushan with
        {
            Roof = RoofForms.Boards, Tile = Hex("#8E8A80"), Straw = Hex("#9A8E74"),
            Wall = Hex("#C2BBAA"), Bay = BayForms.Slit, Wood = Hex("#6E675C"),
            Board = (Hex("#4E4A44"), Hex("#E9DDBE")), Hangs = "incense",
            Tree = Growths.Pine, Edge = Edgings.Monks, Earth = Hex("#C1B8A2"), Paving = Pavings.Slabs, Hills = Ranges.Jagged,
        },

        ["sanfen"] = sanfen,
    };
}
