namespace Songfeng.Art.Towns;

/// <summary>
/// The school on its pine ridge, as far as it has come. On the first step it builds as everybody does. What single houses have become, they are
/// on any.
/// </summary>
static class HomeSteps
{
    /// <summary>There is enough for the roofs, for oil at night, and for a fence.</summary>
    static readonly Manner settled = new()
    {
        Roof = RoofForms.Barked, Trim = Hex("#B9794A"), Straw = Hex("#C2A262"), Wall = Hex("#F6EACB"),
        Hangs = "lantern", Tree = Growths.Pine, Edge = Edgings.Rails,
    };

    /// <summary>People come from far away to see the pines, and are asked to dinner.</summary>
    static readonly Manner great = settled with
    {
        Roof = RoofForms.Tiered, Shed = RoofForms.Barked, Tile = Hex("#3F5A4C"), Straw = Hex("#3F5A4C"),
        Bay = BayForms.PineShadow, Wood = Hex("#A4673E"), Board = (Hex("#E6C792"), Hex("#26221E")), Hangs = "bell",
        Tree = Growths.OldPine, Edge = Edgings.Wall,
    };

    /// <summary>By the id of the place and how great the school is.</summary>
    public static readonly Dictionary<string, Manner> All = new() { ["home2"] = settled, ["home3"] = great };
}
