using Songfeng.Art.Fronts;

namespace Songfeng.Art.Places;

/// <summary>
/// Small paintings of places on the map, "place_" and the place. The lower edge of the box is the ground line: grass and
/// water reach a little below it and to the sides.
/// </summary>
public static class PlaceFamily
{
    public const float Width = 190, Height = 120;

    public static PictureTable Pictures { get; } = All();

    /// <summary>Windows and lanterns, at night.</summary>
    public static void Shine(SKCanvas c, string name) => Lights.Shine(c, Width, Height, canvas => Pictures.Paint(canvas, name, Width, Height));

    static PictureTable All()
    {
        var t = new PictureTable();
        foreach (var (name, draw) in SchoolPlaces.All.Concat(TownPlaces.All).Concat(WildPlaces.All).Concat(ThingPlaces.All))
            t.Add("place_" + name, Width, Height, c =>
            {
                c.Translate(Width / 2, Height);
                draw(c);
            }, 32);
        foreach (string maze in DepthFronts.All.Keys)
            t.Add("place_" + maze, Width, Height, c => At(c, Width / 2, Height - 12, .5f, () => FrontFamily.Kind(c, maze)), 32);
        foreach (var (name, house) in FrontFamily.Unlike)
            t.Add("place_" + name, Width, Height, c => At(c, Width / 2, Height - 4, .38f, () => house.Draw(c)), 32);
        foreach (string house in Dwellings.All.Keys.Concat(["westyard", "postyard", "cliff", "foodshop"]))
            t.Add("place_" + house, Width, Height, c => At(c, Width / 2, Height - 4, .4f, () => FrontFamily.Kind(c, house)), 32);
        return t;
    }
}
