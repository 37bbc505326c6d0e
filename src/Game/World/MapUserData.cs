namespace Songfeng.Game.World;

/// <summary>Where the party is, and what it has found out about the land.</summary>
public sealed class MapUserData
{
    /// <summary>The party: who travels with the leader. At home he is alone.</summary>
    public List<int> DispatchedChrIDList = [];
    public string CurMapID = "", CurRegionID = "";

    /// <summary>Where it came from.</summary>
    public string LastMapID = "", LastRegionID = "";

    /// <summary>Where the leader was when he went to bed; empty if he was led there.</summary>
    public string EveningRegionID = "";

    /// <summary>Where it will find itself in a moment; empty for nowhere.</summary>
    public string TeleportMapID = "", TeleportRegionID = "";

    /// <summary>Locations that one can set out for.</summary>
    public HashSet<string> ConnectedMap = [];

    /// <summary>Locations that the party has been to.</summary>
    public HashSet<string> KnownMaps = [];

    /// <summary>What is open and known on the land. A flag is set when it is there.</summary>
    public Dictionary<string, bool> MapFlags = [];

    /// <summary>Regions that had to be found and were, by location.</summary>
    public Dictionary<string, HashSet<string>> ExploredPositionMap = [];

    /// <summary>What was made while playing, by location.</summary>
    public Dictionary<string, MapData> MapDataMap = [];

    /// <summary>The quarter from which on somebody may bar its way again.</summary>
    public int WayIsFreeUntil;

    /// <summary>Minutes that the party has rested without a break.</summary>
    public int LengthOfRest;

    /// <summary>The fight that the party is in or has before it.</summary>
    public MapBattle? Battle;
}
