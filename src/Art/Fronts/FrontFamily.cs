using Songfeng.Art.Places;

namespace Songfeng.Art.Fronts;

/// <summary>
/// "front_" and the kind of the place: what one sees who stands there. With the name of the place, as in "front_inn-枕水客栈", it is written
/// there, and many of them have something of their own.
/// </summary>
static class FrontFamily
{
    const float Side = 300, Above = 270, Below = 50;

    static readonly Dictionary<string, Front> kinds = Together(
        TownFronts.All, TradeFronts.All, SchoolFronts.All, LandFronts.All, WildFronts.All, WaterFronts.All, OddFronts.All, DepthFronts.All, SecretFronts.All);

    static readonly Dictionary<string, Own> own = Together(
        OwnRoads.All, OwnLandings.All, OwnWaters.All, OwnHomes.All, OwnYards.All, OwnGates.All, OwnShops.All, OwnTrades.All, OwnFields.All, OwnWilds.All,
        OwnSites.All, OwnSlopes.All, OwnDepths.All, SecretFronts.Places);

    /// <summary>Kinds that look like others.</summary>
    static readonly (string Name, string Like)[] alike = [("outing", "road"), ("initialmap0", "snowpeak")];

    public static PictureTable Pictures { get; } = All();

    /// <summary>What shines at night.</summary>
    public static void Shine(SKCanvas c, string name) => Lights.Shine(c, Side * 2, Above + Below, canvas => Pictures.Paint(canvas, name, Side * 2, Above + Below));

    /// <summary>Any kind as a part of another picture.</summary>
    public static void Kind(SKCanvas c, string name) => kinds[name].Draw(c, "", true);

    static Dictionary<string, T> Together<T>(params IEnumerable<KeyValuePair<string, T>>[] tables) => new(tables.SelectMany(table => table));

    static PictureTable All()
    {
        var t = new PictureTable();
        foreach (var (name, front) in kinds.Concat(alike.Select(pair => KeyValuePair.Create(pair.Name, kinds[pair.Like]))))
            t.AddWritten("front_" + name, Side * 2, Above + Below, (c, written) =>
            {
                c.Translate(Side, Above);
                bool special = own.TryGetValue($"{name}-{written}", out var place);
                if (!place.Alone)
                    front.Draw(c, written, special);
                place.Draw?.Invoke(c);
            }, front.Sign, longest: 5);

        foreach (string name in own.Keys)
            t.AddExample("front_" + name);

        // What hardly anybody stands before is its small painting, enlarged.
        foreach (var (name, draw) in SchoolPlaces.All.Concat(TownPlaces.All).Concat(WildPlaces.All))
            if (t.Find("front_" + name) is null)
                t.Add("front_" + name, Side * 2, Above + Below, c =>
                {
                    c.Translate(Side, Above);
                    c.Scale(2.1f);
                    draw(c);
                });
        return t;
    }
}
