namespace Songfeng.Game.Data;

/// <summary>
/// Where tables and saved games name regions: most side by side with the place, "HomeMapID" and "HomeExitRegionID", others
/// somewhere below its name. Whatever else stands there and is called the same is no region.
/// </summary>
public static class RegionInTable
{
    static readonly string[] places = ["MapID", "LocationID", "Location"], regions = ["RegionID", "Region", "CenterID"];

    /// <summary>Whether what stands under this key is a region of the place, if any has this name.</summary>
    public static bool IsKey(JsonPart part, string place) => IsBelow(part, place);

    /// <param name="beside">Where the place itself is named, if it isn't above.</param>
    public static bool IsText(JsonPart part, string place, out JsonPart? beside)
    {
        beside = null;
        if (part.Around is not { } around)
            return false;
        if (part.Key == "")
        {
            // What stands on the land is saved as a list, where each region follows its place.
            beside = around.Parts.ElementAtOrDefault(around.Parts.IndexOf(part) - 1) is { } before && before.Text == place ? before : null;
            return beside is not null || IsBelow(part, place);
        }
        if (StartOf(part.Key, regions) is null)
            return false;
        var named = PlaceBeside(part.Key, around.Parts.Select(static other => other.Key)) is { } member ? around[member] : null;
        beside = named?.Text == place ? named : null;
        return named is null ? IsBelow(part, place) : beside is not null;
    }

    /// <summary>
    /// Of the members of something, the one that names the place in which this one's region lies: "HomeExitRegionID" lies
    /// in the "HomeMapID", even if there is a "MapID", too. Null if it names no region, or the place stands elsewhere.
    /// </summary>
    public static string? PlaceBeside(string member, IEnumerable<string> all) => StartOf(member, regions) is not { } start ? null
        : all.Where(other => StartOf(other, places) is { } begin && start.StartsWith(begin, StringComparison.Ordinal))
            .MaxBy(static other => other.Length);

    /// <summary>"Home" of "HomeRegionID"; null for what names nothing of the kind.</summary>
    static string? StartOf(string key, string[] ends) =>
        Array.Find(ends, end => key.EndsWith(end, StringComparison.Ordinal)) is { } found ? key[..^found.Length] : null;

    static bool IsBelow(JsonPart part, string place) => part.Around is { } around && (around.Key == place || IsBelow(around, place));
}
