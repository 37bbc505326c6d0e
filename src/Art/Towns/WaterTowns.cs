/*
 * Keeps the looks of the towns by the water as plain data, built once. Three towns have a Manner
 * written out in a private field of their own; the others start from one of these and name just
 * what differs, so the towns fall into three families. Code outside finds them through All, by the
 * town's id. A change to one of the three fields reaches its whole family, save where a town sets
 * that member itself. Hills is set by none of them, so Low holds for the towns built on
 * dongmingkou, and Rolling for the other two families.
 */
namespace Songfeng.Art.Towns;

/// <summary>By the sea, the lakes and the river.</summary>
static class WaterTowns
{
    /// <summary>Who goes out no more lives under his boat.</summary>
    static readonly Manner dongmingkou = new()
    {
        Roof = RoofForms.Hull, Shed = RoofForms.Hull, Tile = Hex("#3F6E86"), Trim = Hex("#E9E4D2"), Straw = Hex("#8E9A8C"),
        Wall = Hex("#DCE3DE"), Bay = BayForms.Porthole, Wood = Hex("#4F7389"),
        Board = (Hex("#2F5573"), Hex("#F4EBD2")), Hangs = "fish", Stone = NameStones.Oar,
        Tree = Growths.BentPine, Edge = Edgings.Rope, Earth = Hex("#D2C8A4"), Paving = Pavings.Beach, Hills = Ranges.Low,
    };

    /// <summary>White walls in steps, so that a lamp that falls over burns down one house only.</summary>
    static readonly Manner oucheng = new()
    {
        Roof = RoofForms.Stepped, Tile = Hex("#3A4046"), Trim = Hex("#D98E96"), Straw = Hex("#8F9468"),
        Wall = Hex("#F7F4EA"), Bay = BayForms.Fan, Wood = Hex("#4E443E"),
        Board = (Hex("#2F5D4C"), Hex("#F3E7C4")), Hangs = "lotuslamp",
        Tree = Growths.Willow, Edge = Edgings.Wall, Earth = Hex("#C2C4A2"), Paving = Pavings.Bricks, Hills = Ranges.Rolling,
    };

    /// <summary>Tarred, for whoever lives there means to leave again.</summary>
    static readonly Manner dijiudu = new()
    {
        Roof = RoofForms.Hull, Shed = RoofForms.Awning, Tile = Hex("#3E3833"), Trim = Hex("#8A5A3C"), Straw = Hex("#7E7050"),
        Wall = Hex("#B08A64"), Bay = BayForms.Porthole, Wood = Hex("#5A4232"),
        Board = (Hex("#9A3A28"), Hex("#F7E9C8")), Hangs = "lantern", Stone = NameStones.Oar,
        Tree = Growths.Mast, Edge = Edgings.Rope, Earth = Hex("#C4B088"), Paving = Pavings.Planks, Hills = Ranges.Rolling,
    };

    /// <summary>
    /// Static fields are set from top to bottom, so this has to stay below the three it copies:
    /// above them it would find them unset. What a town doesn't name comes over silently. So
    /// dengjiao keeps the wall #DCE3DE, the Porthole, the BentPine, the earth #D2C8A4 and the Low
    /// hills of dongmingkou, and heipengzhai, which names a Roof but no Shed, keeps the Awning of
    /// dijiudu. As oucheng sets neither Shed nor Stone, a town built on it has to name both, or
    /// gets what Manner has when they are unset. An id written twice throws nothing here: the later
    /// entry replaces the earlier.
    /// </summary>
    public static readonly Dictionary<string, Manner> All = new()
    {
        ["dongmingkou"] = dongmingkou,
        ["dengjiao"] = dongmingkou with // one has to see it from the sea
        {
            Roof = RoofForms.Beacon, Shed = RoofForms.Beacon, Tile = Hex("#C04A36"), Trim = Hex("#F6EFDC"), Straw = Hex("#C04A36"),
             Wood = Hex("#A84A3A"), Board = (Hex("#7D2A1D"), Hex("#F7E9C8")), Hangs = "lamp", Stone = NameStones.Lamp,
            Edge = Edgings.Stones, Paving = Pavings.Cobbles,
        },
        ["wangchaoting"] = dongmingkou with
        {
            Roof = RoofForms.Wave, Shed = RoofForms.Wave, Tile = Hex("#2F5A86"), Trim = Hex("#A9C8D6"), Straw = Hex("#4A7496"),
            Wall = Hex("#C9D3D8"), Wood = Hex("#3E5270"), Hangs = "bell", Stone = NameStones.Wave,
            Edge = Edgings.Stones, Paving = Pavings.Tides,
        },
        ["yanjing"] = dongmingkou with // salt gets everywhere
        {
            Roof = RoofForms.Heaps, Shed = RoofForms.Heaps, Tile = Hex("#F3F1EA"), Trim = Hex("#9DB6C0"), Straw = Hex("#F3F1EA"),
            Wall = Hex("#F1EFE7"), Bay = BayForms.Niche, Wood = Hex("#9AA09C"),
            Board = (Hex("#6C7F88"), Hex("#FBF7EC")), Hangs = "salt", Stone = NameStones.Salted,
            Tree = Growths.Dead, Edge = Edgings.Stones, Earth = Hex("#E6E2D4"), Paving = Pavings.Broken,
        },
        ["shaiwangtan"] = dongmingkou with
        {
            Roof = RoofForms.Netted, Shed = RoofForms.Netted, Tile = Hex("#5C8468"), Trim = Hex("#E3CF9A"), Straw = Hex("#7E9A70"),
            Wood = Hex("#5E7A5A"), Board = (Hex("#3B6E4C"), Hex("#F7ECD0")), Hangs = "crab", Paving = Pavings.Net,
        },

        ["oucheng"] = oucheng,
        ["liantang"] = oucheng with
        {
            Roof = RoofForms.Leafed, Shed = RoofForms.Leafed, Tile = Hex("#6E9A5C"), Straw = Hex("#6E9A5C"), Trim = Hex("#E3A1AC"),
            Wall = Hex("#CFCB9C"), Bay = BayForms.Canes, Wood = Hex("#6E7A4A"), Hangs = "lotusroot", Stone = NameStones.Leaf,
            Tree = Growths.Reeds, Edge = Edgings.Verge, Earth = Hex("#B4C09A"), Paving = Pavings.LotusLeaves,
        },
        ["taolin"] = oucheng with
        {
            Roof = RoofForms.Petalled, Shed = RoofForms.Petalled, Tile = Hex("#E09AA2"), Straw = Hex("#E0A8A0"), Trim = Hex("#B04A62"),
            Wall = Hex("#F6E6DE"), Bay = BayForms.Moon, Wood = Hex("#9C5A5E"),
            Board = (Hex("#9A4658"), Hex("#FBEFE0")), Hangs = "peach", Stone = NameStones.Blossom,
            Tree = Growths.Peach, Edge = Edgings.Verge, Earth = Hex("#D8C2A8"), Paving = Pavings.Petals,
        },
        ["wenzizhou"] = oucheng with // everything behind nets
        {
            Roof = RoofForms.Gauze, Shed = RoofForms.Gauze, Tile = Hex("#DDE3CC"), Trim = Hex("#5E7048"), Straw = Hex("#DDE3CC"),
            Wall = Hex("#C3C49C"), Bay = BayForms.Canes, Wood = Hex("#5C6246"),
            Board = (Hex("#4A5238"), Hex("#E9E2B8")), Hangs = "incense", Stone = NameStones.Veiled,
            Tree = Growths.Reeds, Edge = Edgings.Canes, Earth = Hex("#A9AE84"), Paving = Pavings.Mats,
        },

        ["dijiudu"] = dijiudu,
        ["heishuiwan"] = dijiudu with
        {
            Roof = RoofForms.Fish, Shed = RoofForms.Fish, Tile = Hex("#3E4246"), Trim = Hex("#C9C4B0"), Straw = Hex("#3E4246"),
            Wall = Hex("#8A7E6C"), Bay = BayForms.Planks,
            Board = (Hex("#3A3A3C"), Hex("#E3D9BE")), Hangs = "blackfish", Stone = NameStones.InkStick,
            Tree = Growths.Willow, Earth = Hex("#8E8468"), Paving = Pavings.Blots,
        },
        ["heipengzhai"] = dijiudu with // from afar one takes it for the night
        {
            Roof = RoofForms.Awning, Tile = Hex("#35322F"), Trim = Hex("#6E5236"), Straw = Hex("#4E483E"),
            Wall = Hex("#6A5C4C"), Bay = BayForms.Planks, Board = (Hex("#211E1C"), Hex("#E0B860")), Hangs = "rope", Stone = NameStones.Smiling,
            Tree = Growths.Dead, Earth = Hex("#A39880"), Paving = Pavings.Planks,
        },
    };
}
