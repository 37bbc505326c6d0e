using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

/// <summary>The kinds of buildings. Saved games know them by number, so new ones come last.</summary>
public enum BuildingType
{
    Farm, Mine, Smithy, ClassRoom, TrainingRoom, EscortAgency, Dispensary, MainHall, House, Storage, Kitchen, Clinic, Stable, Gate, QuietRoom,
    Forest, Ranch, TailorRoom, HandworkRoom, Workshop, SchoolShop, SchoolTheatre, PoisonRoom, WineWorkshop,
}

/// <summary>What a building and its furniture are good for, in hundredths.</summary>
public enum BuildingProperty
{
    Comfort, Beauty, FarmSpeed, GrowSpeed, InjuryRecover, CookSpeed, AlchemySpeed, ProcessSpeed, TailorSpeed, HandworkSpeed, ZazenSpeed, FermentationSpeed,
}

/// <summary>A kind of building: what it costs, what it needs, what it gives, and the panel that shows it.</summary>
public sealed class BuildingInfo
{
    [JsonIgnore]
    public BuildingType ID;

    /// <summary>Its name, what one sees, and what it is good for.</summary>
    public string NameID = "", DescID = "";
    [Names("Text")]
    public string SummaryID = "";
    public string Panel = "";

    /// <summary>Its place in the list of what can be built.</summary>
    public int SortID;

    /// <summary>Minutes of an untrained worker; money and materials are paid when it begins.</summary>
    public int TotalProgress, Cost;
    [Names("ItemInfo")]
    public OrderedDictionary<string, int> MaterialMap = [];

    /// <summary>How many there can be; research may have a say in it.</summary>
    public int MaxCount;
    [Names("TechValue")]
    public string? MaxCountTech;

    /// <summary>What has to stand and to be known before.</summary>
    public List<BuildingType> RelyBuildings = [];
    [Names("TechFlag")]
    public List<string> RelyTechFlags = [];

    /// <summary>What the timetable sends people here for, above all.</summary>
    public DispatchType? Work;

    /// <summary>What is made here, if anything.</summary>
    public RecipeType? RecipeType;

    /// <summary>How much furniture there is room for, and what stands in it from the start.</summary>
    [Names("TechValue")]
    public string? DecorationAmountTech;
    [Names("ItemInfo")]
    public List<string> InitDecorationList = [];
    public Dictionary<BuildingProperty, int> BasicPropertyMap = [];

    /// <summary>What stands for it on the land; its picture goes by the same name.</summary>
    [Names("MapEntityInfo")]
    public string EnvObjID = "";
    public bool ForbidMove;

    /// <summary>What else it may have become. Each picture is that of the first row which has one and holds.</summary>
    public List<BuildingLook> Looks = [];

    public string GetName() => Texts.GetText(NameID);

    /// <summary>From afar (place), near (front), or from the inside (room).</summary>
    public string GetPicture(string view) => EnvObjID.Replace("building", view).Replace('-', '_');
}

/// <summary>How a building of the school looks when something has become of it. What a row leaves out stays as it is.</summary>
/// <param name="If">Asks about it as GetEnumMapEntity(). Without a condition it always looks so.</param>
/// <param name="Outside">The second word of "front_" and "place_". Of several each house takes the next.</param>
/// <param name="Inside">The second word of "room_".</param>
/// <param name="Before">The ending of stories that are told before its door, as in "scene_dinner_long".</param>
/// <param name="Cover">What lies on its walls in place of snow, as in "front_gate_muddy".</param>
public sealed record BuildingLook(CustomFunction? If, List<string>? Outside, string? Inside, string? Before, string? Cover);

public sealed class BuildingGameData
{
    public OrderedDictionary<BuildingType, BuildingInfo> BuildingInfoMap = [];

    /// <summary>The same for all of them, behind their own.</summary>
    public List<BuildingLook> Looks = [];

    /// <summary>What stands on the first day.</summary>
    public OrderedDictionary<int, BuildingData> BuildingDataMap = [];
    public int NextBuildingID;

    /// <summary>Kinds of furniture of which one is enough: another takes its place.</summary>
    public Dictionary<ItemKind, bool> DecorationUniqueMap = [];
    [Names("MapEntityInfo")]
    public string InConstructionEntityID = "";
    public int MoveCost;
}
