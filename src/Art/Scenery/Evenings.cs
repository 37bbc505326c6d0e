namespace Songfeng.Art.Scenery;

/// <summary>
/// The grounds of festivals and feasts, "scene_" and the id of the story that is told there. The lowest quarter is quiet: the
/// sheet with the words lies over it.
/// </summary>
static partial class Evenings
{
    /// <summary>A number stands for the years that have been there, if one can see them.</summary>
    static readonly Dictionary<string, Action<SKCanvas, Evening>> festivals = new()
    {
        ["black-water"] = (c, e) => BlackWater(c, e, 3), ["black-water_two"] = (c, e) => BlackWater(c, e, 2),
        ["black-water_four"] = (c, e) => BlackWater(c, e, 4),
        ["shadows"] = Fog, ["lanterns"] = Lanterns, ["tide"] = HighTide, ["stars"] = (c, e) => Stars(c, e, 4),
        ["lanterns_4"] = JoinedSigns, ["lanterns_5"] = JoinedSigns,
        ["black-water_day"] = (c, e) => BlackWater(c, e, 3), ["lanterns_day"] = Lanterns, ["tide_day"] = HighTide,
        ["black-water_gone"] = (c, e) => BlackWater(c, e, 3), ["shadows_gone"] = Fog, ["tide_gone"] = BetweenWaves, ["stars_gone"] = (c, e) => Stars(c, e, 0),
        ["tide_ebb"] = static (c, e) => Tide(c, e, Flats), ["tide_swell"] = BetweenWaves,
        ["tide_hauling"] = static (c, e) => Tide(c, e, Swell, isHauled: true),
        ["shadows_1"] = static (c, e) => Shadows(c, e, joined: 2), ["shadows_three"] = static (c, e) => Shadows(c, e, joined: 3),
        ["shadows_3"] = BareRock, ["shadows_late"] = LateRock,
        ["shadows_4"] = static (c, e) => Shadows(c, e, isFeast: true), ["stars_hanging"] = (c, e) => Stars(c, e, 4, isHanging: true),
        ["stars_higher"] = static (c, e) => Stars(c, e, 4, isHigher: true),
        ["stars_burnt-down"] = (c, e) => Stars(c, e, 0, isBurntDown: true),
        ["stars_last"] = (c, e) => Stars(c, e, 1, isHanging: true), ["stars_homeward"] = (c, e) => Stars(c, e, 1, isTurned: true),
        ["stars_1"] = (c, e) => Stars(c, e, 3), ["stars_2"] = (c, e) => Stars(c, e, 2), ["stars_3"] = (c, e) => Stars(c, e, 1),
        ["stars_4"] = (c, e) => Stars(c, e, 0), ["stars_5"] = (c, e) => Stars(c, e, 0),
    };

    /// <summary>Before the hall, whose name is written over its door.</summary>
    static readonly Dictionary<string, Action<SKCanvas, string>> beforeHall = new()
    {
        ["ask-first-bowl"] = Gatherings.NewRice,
        ["dinner"] = Gatherings.NewYear, ["pot-lid"] = Gatherings.NewYear, ["new-year"] = Gatherings.FirstMorning,
    };

    static readonly Dictionary<string, Action<SKCanvas>> gatherings = new()
    {
        ["ten-years"] = c => Gatherings.TenYears(c, () => Gatherings.Hats(c)),
        ["ten-years_11"] = c => Gatherings.TenYears(c, () => Gatherings.Portrait(c)),
        ["ten-years_12"] = c => Gatherings.TenYears(c, () => Gatherings.Portrait(c)),
        ["ten-years_13"] = c => Gatherings.TenYears(c, () => Gatherings.Portrait(c, () => Animal(c, "dog", 960, 484, 1.5f))),
        ["ten-years_14"] = c => Gatherings.TenYears(c, () => Gatherings.Portrait(c, () => Gatherings.EmptyStool(c))),
        ["wedding"] = Gatherings.Wedding, ["closed-door"] = static c => Nights.ClosedDoor(c, Season.In("spring"), isClear: true),
        ["contest"] = Reef.Day, ["contest-lamps"] = Reef.Night, 
        ["keeper-night"] = static c => Reef.KeepersNight(c, isClear: false), ["keeper-night_gone"] = static c => Reef.KeepersNight(c, isClear: true),
    };

    /// <summary>It closes at any time of the year, and also when it rains.</summary>
    static IEnumerable<KeyValuePair<string, Action<SKCanvas>>> ClosedDoors =>
        from season in (string[])["spring", "summer", "autumn", "winter"]
        from isClear in (bool[])[true, false]
        select KeyValuePair.Create<string, Action<SKCanvas>>($"closed-door_{season}{(isClear ? "" : "-wet")}",
            c => Season.In(season).Paint(c, (c, s) => Nights.ClosedDoor(c, s, isClear)));

    public static IEnumerable<KeyValuePair<string, Action<SKCanvas>>> All =>
        [.. festivals.SelectMany(static festival => Seen(festival.Key, festival.Value)), .. gatherings, .. ClosedDoors,
            .. beforeHall.Select(static yard => KeyValuePair.Create<string, Action<SKCanvas>>(yard.Key, c => yard.Value(c, "正堂"))),
            .. beforeHall.Select(static yard => KeyValuePair.Create<string, Action<SKCanvas>>(yard.Key + "_long", c => yard.Value(c, "长桌堂")))];

    /// <summary>Behind the name of a festival where people walk about.</summary>
    public const string Around = "-around";

    /// <summary>In a story, and with more ground for whoever walks about there.</summary>
    static IEnumerable<KeyValuePair<string, Action<SKCanvas>>> Seen(string name, Action<SKCanvas, Evening> paint)
    {
        bool isDay = name.EndsWith("_day", StringComparison.Ordinal);
        yield return new(name, c => paint(c, new(c, isDay, isGone: name.EndsWith("_gone", StringComparison.Ordinal))));
        yield return new(name + Around, c =>
        {
            c.Translate(0, -Evening.Raised);
            paint(c, new(c, isDay, PeopleSeen.Around));
        });
    }
}
