namespace Songfeng.Game.World;

/// <summary>What holds for the whole land.</summary>
public sealed class MapGameData
{
    /// <summary>Where the school stands, where a party comes home to, and where it is when it leaves home.</summary>
    [Names("Map")]
    public string HomeMapID = "";
    public string HomeExitRegionID = "";
    [Names("Map")]
    public string HomeEntryMapID = "";
    public string HomeEntryRegionID = "";

    /// <summary>Where a party is put that is nowhere.</summary>
    [Names("Map")]
    public string StartLocationID = "";

    /// <summary>Open for travel from the first day.</summary>
    [Names("Map")]
    public List<string> InitConnectedMaps = [];

    /// <summary>The inside of a coach and of a boat.</summary>
    [Names("Map")]
    public string CartLocationID = "", ShipLocationID = "";

    /// <summary>Where members are who are away on errands.</summary>
    [Names("Map")]
    public string HiddenMapID = "";
    public string HiddenRegionID = "", HiddenEscortRegionID = "";

    /// <summary>The flags that open more land at home to build on, and how many regions there are then.</summary>
    public OrderedDictionary<string, int> HomeRegionAmountTechMap = [];

    /// <summary>By direction: the step on the map, y to the north, and the word for it.</summary>
    public List<MapStep> DirectionArray = [];
    public Dictionary<int, string> DirectionSighMap = [];

    public Dictionary<MapActionType, MapAction> MapActionMap = [];
    public Dictionary<string, RegionTemplate> RegionTemplateMap = [];

    /// <summary>Coach stations by location, ferries by location and region.</summary>
    public OrderedDictionary<string, StableInfo> StableInfoMap = [];
    public OrderedDictionary<string, OrderedDictionary<string, FerryInfo>> FerryInfoMap = [];

    /// <summary>Worked out by the content builder: by start and target, the location before the target on the shortest way.</summary>
    public Dictionary<string, Dictionary<string, string>> MinPathMap = [];
}

public readonly record struct MapStep(int X, int Y);

/// <param name="SelectChr">The player says who does it.</param>
public sealed record MapAction(string NameID, string DescID, [property: Names("Text")] string ExecuteTextID, bool SelectChr);

/// <summary>Where coaches arrive, and what they cost by destination.</summary>
/// <param name="IsBoat">What comes and goes there has no wheels.</param>
public sealed record StableInfo([property: Names("Map")] string Location, string Region, [property: Names("Map")] OrderedDictionary<string, int> CostMap,
    bool IsBoat = false);

/// <param name="MoveToBoat">One arrives by ship, with a line of its own.</param>
public sealed record FerryInfo([property: Names("Map")] string LocationID, string RegionID, int Cost, bool MoveToBoat);

public enum RegionTemplateType
{
    Default, Road, Village, City, Building, Mountain, Forest, Desert, Marsh, Cave, Tomb, Island, Pit,
}

/// <summary>Words for regions that are made while playing.</summary>
public sealed record RegionTemplate(string ID, string Name, string Desc, List<RegionTemplateType> Type);
