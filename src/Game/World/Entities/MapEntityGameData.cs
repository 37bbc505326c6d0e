namespace Songfeng.Game.World;

public sealed class MapEntityGameData
{
    /// <summary>All remains are made from it.</summary>
    [Names("MapEntityInfo")]
    public string CorpseInfoID = "";

    /// <summary>What being robbed and beaten makes somebody feel, from where on he wants revenge, and from where on blood.</summary>
    public int HatredForStealing, HatredForHitting, RevengeHatred, KillHatred;

    /// <summary>By kind: the picture of its sign, and its place in lists.</summary>
    public List<string> EntityTypeTextureNames = [];
    public Dictionary<MapEntityType, int> EntityTypeSortIDMap = [];
    public Dictionary<EntityFunctionType, EntityFunctionData> EntityFunctionDataMap = [];
    public OrderedDictionary<int, SpawnInfo> SpawnInfoMap = [];
}

/// <summary>What one can do with whoever has a function.</summary>
public sealed record EntityFunctionData(List<GeneralInteractionType> ContainInteractions);

/// <summary>Where somebody or something belongs from the first day on.</summary>
public sealed class EntityPlace : TableEntry
{
    public MapEntityType Type;

    /// <summary>Its own id if none is given.</summary>
    [Names("MapEntityInfo")]
    public string? InfoID;
    [Names("Map")]
    public string LocationID = "";
    public string RegionID = "";
    public string? CustomDesc;

    /// <summary>Raised when a saved person shall be refreshed from his template.</summary>
    public int UpdateFlag;

    /// <summary>Of people.</summary>
    public bool ActiveAttack;
    public int Team;

    /// <summary>Of things.</summary>
    public int InitialCount = 1, InitialQuality;
}
