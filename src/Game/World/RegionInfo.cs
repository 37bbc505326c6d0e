using System.Text.Json.Serialization;

namespace Songfeng.Game.World;

public enum RegionProperty
{
    RestLevel = 0,
}

/// <summary>What one can do in a region, and what holds there.</summary>
[Flags]
public enum RegionAttributes
{
    /// <summary>Who jumps here falls to his death.</summary>
    Cliff = 1,
    ForbidFight = 2,
    ForbidCompete = 4,

    /// <summary>Nobody turns up here by chance.</summary>
    NotSpawnPosition = 8,

    /// <summary>Routes stop before it until somebody was there.</summary>
    NeedExplore = 16,
    ForbidAIChase = 32,
    RestRoom = 64,
    CanRest = 128,
    CanZazen = 256,
    CanTrain = 512,
    CanHearMusic = 1024,
    CanGamble = 2048,
    CanWork = 4096,
    CanHeal = 8192,
    AllianceKitchen = 16384,
    AllianceClinic = 32768,
    Confessional = 65536,

    /// <summary>Called after the building or obstacle that stands there.</summary>
    BuildingRegion = 131072,
    CanPerformMartial = 262144,
}

/// <summary>A region of a location: what one sees at once, and the exits from there.</summary>
public sealed class RegionInfo
{
    [JsonIgnore]
    public string ID = "";
    public List<ExitInfo> ExitInfoList = [];

    /// <summary>Regions that are made while playing take their name and description from a template, or have their own.</summary>
    public string? TemplateID, CustomName, CustomDesc;

    /// <summary>The party has put it up itself, and it is called what lies in the bags.</summary>
    [JsonIgnore]
    public bool IsTent => CustomName is not null;

    public bool IsShownOnMap = true;

    /// <summary>The ground on which one fights here.</summary>
    public string BattleBG = "";

    /// <summary>How the ground is called around the highest places, where the snow never melts.</summary>
    public const string WhiteGround = "_winter";

    [JsonIgnore]
    public bool IsWhiteAllYear => BattleBG.EndsWith(WhiteGround, StringComparison.Ordinal);

    public Dictionary<RegionProperty, int>? PropertyMap;
    public RegionAttributes Attributes;

    /// <summary>What is ladled out here to whoever is hungry, for nothing.</summary>
    [Names("ItemInfo")]
    public string? FreeMeal;

    /// <summary>-1 without a shop.</summary>
    public ShopType RegionShopType = ShopType.None;

    /// <summary>Worked out by the content builder.</summary>
    public int CoordX, CoordY;

    readonly List<MapEntityData> here = [];

    /// <summary>Whoever and whatever stands here, in the order in which they came. Not to be changed.</summary>
    public List<MapEntityData> GetEntities() => here;

    /// <summary>The same by their ids.</summary>
    [JsonIgnore]
    public List<string> EntityIDList => [.. here.Select(static one => one.ID)];

    /// <summary>By which search for a way last.</summary>
    internal int Reached;

    /// <summary>The same region with ways of its own, and nobody in it.</summary>
    public RegionInfo Copy() => new()
    {
        ID = ID, ExitInfoList = [.. ExitInfoList], TemplateID = TemplateID, CustomName = CustomName, CustomDesc = CustomDesc, IsShownOnMap = IsShownOnMap,
        BattleBG = BattleBG, PropertyMap = PropertyMap, Attributes = Attributes, FreeMeal = FreeMeal, CoordX = CoordX, CoordY = CoordY,
    };

    /// <summary>It stands here from now on, and nowhere else.</summary>
    public void AddEntityID(string id)
    {
        if (Entities.GetEntityData(id) is not { } entity || entity.Region == this)
            return;
        entity.Region?.Remove(entity);
        entity.Region = this;
        here.Add(entity);
    }

    /// <summary>It stands nowhere for now.</summary>
    internal void Remove(MapEntityData entity)
    {
        entity.Region = null;
        here.Remove(entity);
    }

    internal void Forget() => here.Clear();

    /// <summary>The first exit of that direction through which one can go now.</summary>
    public ExitInfo? GetPassableExitInfo(int direction)
    {
        foreach (var exit in ExitInfoList)
            if (exit.Direction == direction && !exit.ShowOnly && exit.IsActive(Map.MapFlags))
                return exit;
        return null;
    }

    /// <summary>One can come here by now.</summary>
    [JsonIgnore]
    public bool HasWay => ExitInfoList.Exists(static exit => exit.IsActive(Map.MapFlags));

    public int GetProperty(RegionProperty property) => PropertyMap?.GetValueOrDefault(property) ?? 0;

    public bool CheckAttributes(RegionAttributes flags) => (Attributes & flags) == flags;
}

/// <summary>
/// A way out of a region, to another of the same or of another location. <paramref name="Direction"/> counts the eight
/// neighbours row by row: 0 north-west, 1 north ... 7 south-east, so the opposite is 7 minus it.
/// </summary>
/// <param name="ShowOnly">It can be seen, but not walked.</param>
/// <param name="ShowFlag">It exists only while this map flag is set.</param>
/// <param name="HiddenFlag">It is gone while this map flag is set.</param>
/// <param name="TriggerID">What must hold for whoever goes there.</param>
/// <param name="Points">Where its signpost points, if not the way it lies on the map: down a well, and up again.</param>
public sealed record ExitInfo(int Direction, [property: Names("Map")] string LocationID, string RegionID, bool ShowOnly = false,
    [property: Names("MapFlag")] string? ShowFlag = null, [property: Names("MapFlag")] string? HiddenFlag = null,
    [property: Names("Trigger")] string? TriggerID = null, int? Points = null)
{
    /// <summary>Neither flags nor whoever comes can close it.</summary>
    public bool IsAlwaysOpen => !ShowOnly && string.IsNullOrEmpty(ShowFlag) && string.IsNullOrEmpty(HiddenFlag) && string.IsNullOrEmpty(TriggerID);

    /// <summary>A flag counts as set when it is there, whatever it says.</summary>
    public bool IsActive(Dictionary<string, bool> flags) =>
        (string.IsNullOrEmpty(HiddenFlag) || !flags.ContainsKey(HiddenFlag)) && (string.IsNullOrEmpty(ShowFlag) || flags.ContainsKey(ShowFlag));

    /// <summary>Some exits want to know who comes.</summary>
    /// <param name="isGoing">He does go there, and is told what keeps him; else one only looks whether he could.</param>
    public bool CanMoveTo(Character? character, bool isGoing)
    {
        if (string.IsNullOrEmpty(TriggerID))
            return true;
        if (character is null)
            return false;
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.MovedCharacter, character.ID);
        return isGoing
            ? Triggers.ExecuteIgnoreEvent(TriggerID, showFailedMsg: true, context, ignoreCondition: false)
            : Triggers.CheckCondition(TriggerID, showFailedMsg: false, context);
    }
}
