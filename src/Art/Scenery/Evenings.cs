namespace Songfeng.Art.Scenery;

/// <summary>
/// The grounds of festivals and feasts, "scene_" and the id of the story that is told there. The lowest quarter is quiet: the
/// sheet with the words lies over it.
/// </summary>
static partial class Evenings
{
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["black-water"] = BlackWater, ["shadows"] = Shadows, ["lanterns"] = Lanterns, ["tide"] = Tide, ["stars"] = Stars,
        ["black-water-around"] = Around(BlackWater), ["shadows-around"] = Around(Shadows), ["lanterns-around"] = Around(Lanterns), ["tide-around"] = Around(Tide), ["stars-around"] = Around(Stars),
        ["ask-first-bowl"] = Gatherings.NewRice, ["dinner"] = Gatherings.NewYear, ["wedding"] = Gatherings.Wedding, ["night"] = Nights.ClosedDoor, ["contest"] = Gatherings.Contest,
    };

    /// <summary>The same with more ground, for whoever walks about there.</summary>
    static Action<SKCanvas> Around(Action<SKCanvas> evening) => c =>
    {
        c.Translate(0, -Evening.Raised);
        evening(c);
    };
}
