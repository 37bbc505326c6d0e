using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What the season, the hour and the sky make of them: endings of the names of pictures, and what falls on people.</summary>
partial class RegionLook
{
    /// <summary>What <see cref="Hour"/> is then.</summary>
    public const string Night = "_night";

    /// <summary>The light in a room where it is night outside.</summary>
    public const string Lamplit = "_lamplit";

    static readonly string[] seasons = ["_spring", "_summer", "_autumn", "_winter"];

    /// <summary>What falls on people, by the hour; and below clouds.</summary>
    static readonly SKColor moonlight = new(0xFFB4B4D2), duskLight = new(0xFFF0DCCB), greyLight = new(0xFFE2E4E6);

    /// <summary>The ending for pictures in the light of this hour; by day there is none.</summary>
    public static string Hour => Time.PartOfDay switch { PartOfDay.Dawn => "_dawn", PartOfDay.Evening => Dusk, PartOfDay.Night => Night, _ => "" };

    /// <summary>What falls on people in it.</summary>
    public static SKColor Tint => TintOf(LightIn(Map.GetCurRegionInfo()));

    /// <summary>Earth on the ways between houses; snow is trodden into it.</summary>
    public static SKColor Trodden => (Time.Season, Hour) switch
    {
        (Season.Winter, Night) => new(0xB08388A4),
        (_, Night) => new(0xB0676A80),
        (_, Dusk) => new(0xB0D6B592),
        (Season.Winter, _) => new(0xB0B9B2A8),
        _ when Time.Weather == Weather.Rainy => new(0xB0BDB894),
        _ => new(0xD0E2D2A6),
    };

    /// <summary>
    /// The shadow of somebody where the party is: in the morning it falls to the west, in the evening to the east; "" where no sun shines, and
    /// where there is nothing on which it could fall.
    /// </summary>
    public static string Shadow => !IsInTheOpen(Map.GetCurRegionInfo()) || Sky is Weather.Rainy or Weather.Snow || Map.CurMapID is IDs.Air or IDs.Abyss ? ""
        : Hour switch { Night => "", "" => "drift_shadow", var low => "drift_shadow" + low.Replace('_', '-') };

    public static SKColor TintOf(string light) => light.Split('_') switch
    {
        [.., "night"] => moonlight,
        [.., "dusk" or "lamplit"] => duskLight,
        [_, "rain" or "snowing", ..] => greyLight,
        _ => SKColors.White,
    };

    /// <summary>The ending for pictures in the open, by the hour and by what falls from the sky.</summary>
    public static string Light => Under(Time.Weather) + Hour;

    /// <summary>The ending for pictures of land, by the time of the year.</summary>
    public static string InSeason => seasons[(int)Time.Season];

    static string InSeasonAt(RegionInfo? region) => region?.IsWhiteAllYear == true ? RegionInfo.WhiteGround : InSeason;

    /// <summary>The ending for rooms, by what one sees through their windows.</summary>
    public static string Outside => InSeason + Light;

    /// <summary>The same for the ground of a story in a room: as it is in spring, unless it says otherwise.</summary>
    /// <param name="sky">Without any, that of now.</param>
    public static string BeforeWindows(Weather? sky = null) => (Time.Season, sky ?? Time.Weather) switch
    {
        (Season.Winter, Weather.Snow) => InSeason + "-snowing",
        (not Season.Winter, Weather.Rainy) => InSeason + "-rain",
        (Season.Summer or Season.Autumn, _) => InSeason,
        _ => SnowOn(),
    };

    /// <summary>
    /// In rooms and caves somebody lights a lamp at night, in hidden places there is lamplight at any hour, and under a roof nobody sees the sky.
    /// </summary>
    /// <param name="sky">Without any, that of now; so is the hour.</param>
    public static string LightIn(RegionInfo? region, Weather? sky = null, string? hour = null) =>
        HasOwnGround(region) && !IsIndoors(region) ? Dusk
        : (hour ?? Hour) is var now && now == Night && LiesBelow(region) ? Lamplit
        : Under(SkyOver(region, sky)) + now;

    static string Under(Weather sky) => sky switch { Weather.Rainy => "_rain", Weather.Snow => "_snowing", _ => "" };

    /// <summary>Null where no lamp ever burns.</summary>
    public static string? InTheDark(string picture) => IfPainted(picture[..^Night.Length] + Dark);

    /// <summary>Lanterns stand before it, and they are lit.</summary>
    public static bool HasLamps(string front) => front.EndsWith(Night, StringComparison.Ordinal) && InTheDark(front) is not null;

    /// <summary>Whoever is there stands under the sky.</summary>
    public static bool IsInTheOpen(RegionInfo? region) => !LiesBelow(region);

    /// <summary>What falls on the party where it stands; nothing does under a roof of rock.</summary>
    public static Weather Sky => SkyOver(Map.GetCurRegionInfo());

    public static Weather SkyOver(RegionInfo? region, Weather? sky = null) =>
        region?.BattleBG.StartsWith(GreatWater, StringComparison.Ordinal) == true ? Weather.Rainy
        : LiesBelow(region) ? default
        : (sky ?? Time.Weather) is Weather.Rainy && region?.IsWhiteAllYear == true ? Weather.Snow
        : sky ?? Time.Weather;

    static bool LiesBelow(RegionInfo? region) => HasOwnGround(region) || region?.BattleBG.StartsWith(InCave, StringComparison.Ordinal) == true;

    /// <summary>In winter it lies on roofs and trees.</summary>
    /// <param name="region">Without any, under the open sky.</param>
    public static string SnowOn(RegionInfo? region = null) =>
        region?.IsWhiteAllYear == true || Time.Season == Season.Winter && !LiesBelow(region) ? "_snowed" : "";

    /// <summary>What stands in the open as it is in this season: white, in blossom if anything blossoms there, or with leaves that have turned.</summary>
    /// <param name="region">Without any, under the open sky.</param>
    public static string Outdoors(string picture, RegionInfo? region = null) =>
        SnowOn(region) is { Length: > 0 } snow ? picture + snow
        : IfPainted(picture + Blossom + InSeason[1..]) ?? (Time.Season == Season.Autumn && !LiesBelow(region) ? picture + "_turned" : picture);
}
