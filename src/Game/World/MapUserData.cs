namespace Songfeng.Game.World;

/// <summary>Where the party is, and what it has found out about the land.</summary>
public sealed class MapUserData
{
    /// <summary>The party: who travels with the leader. At home he is alone.</summary>
    public List<int> DispatchedChrIDList = [];
    public string CurMapID = "", CurRegionID = "";

    /// <summary>The day on which it set out.</summary>
    public int LeftOn;

    /// <summary>Who is to greet the leader.</summary>
    public List<int> HaveWaited = [];

    /// <summary>Where it came from.</summary>
    public string LastMapID = "", LastRegionID = "";

    /// <summary>Stories have heard that it has gone, and that it stands where it does.</summary>
    public bool HasLeft, HasArrived;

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

    /// <summary>Places where a house burnt down, and the quarter in which it did.</summary>
    public Dictionary<string, int> BurntDown = [];

    /// <summary>The same of places where it only burned.</summary>
    public Dictionary<string, int> PutOut = [];

    /// <summary>What was made while playing, by location.</summary>
    public Dictionary<string, MapData> MapDataMap = [];

    /// <summary>The quarter from which on somebody may bar its way again.</summary>
    public int WayIsFreeUntil;

    /// <summary>How many packs of those who barred its way it has beaten, by their kind.</summary>
    public Dictionary<string, int> Beaten = [];

    /// <summary>Minutes that the party has rested without a break.</summary>
    public int LengthOfRest;

    /// <summary>Who has been told to be rested since.</summary>
    public HashSet<int> Rested = [];

    /// <summary>The fight that the party is in or has before it.</summary>
    public MapBattle? Battle;

    /// <summary>Who stayed at home when the party left, and what they are called.</summary>
    public Dictionary<int, string> Stayed = [];

    /// <summary>Whether the party sleeps at inns; null as long as the player hasn't said so.</summary>
    public bool? TakesRooms;

    internal readonly MapMoment Now = new();
}

/// <summary>What the party is just about. Nobody saves it: a game that is taken up again begins in peace.</summary>
sealed class MapMoment
{
    /// <summary>Whom or what the player is just dealing with.</summary>
    public MapEntityData? InteractingEntity;

    /// <summary>Who came to the party in this frame and has yet to meet it.</summary>
    public readonly List<string> Arrived = [];

    /// <summary>Who fell upon it in this frame, and what they said.</summary>
    public readonly List<string> Attackers = [];
    public string AttackLine = "";

    /// <summary>The fight that the player has been told of.</summary>
    public MapBattle? Shown;

    /// <summary>Where it walks by itself, and the next moves on its way there.</summary>
    public (string MapID, string RegionID)? Goal;
    public readonly List<NavigationStep> Route = [];

    /// <summary>Whom the player wants to find there.</summary>
    public string Sought = "";
    public int NextStep;

    /// <summary>Moves that wait for the end of this one.</summary>
    public readonly Queue<(string MapID, string RegionID, bool IsTransfer)> Queued = new();

    /// <summary>The way that the player has pointed out while it was still walking.</summary>
    public int? NextWay;

    /// <summary>The minute until which nobody looks for a bed again, and how long all have sat by the wall.</summary>
    public int BedSoughtUntil, MinutesOfNap;

    /// <summary>Seconds until it has gone a step, or finds itself elsewhere.</summary>
    public float Stepping, TeleportIn;

    /// <summary>The step leads over land; on the rest of this way the player doesn't want to look on.</summary>
    public bool IsOnRoad, IsHurried;

    /// <summary>Who walks there. On the way home the journey has ended before one sees them come.</summary>
    public List<int> Walkers = [];

    /// <summary>What one will read when one gets off.</summary>
    public string? Landing;

    /// <summary>The minute until which the leader is said to be led about at home.</summary>
    public int LedUntil;

    /// <summary>The road leads through home and on, so the party stays together there.</summary>
    public bool IsPassingHome;

    /// <summary>The player let the time fly before the party set out, and it will again at home. On the way there is more to see.</summary>
    public bool WasFast;

    /// <summary>The player had stopped the time before the party went, and it stops again where that ends.</summary>
    public bool WasStopped;

    /// <summary>What it has eaten out of its bags and wasn't told of yet, and the minute in which it will be.</summary>
    public readonly OrderedDictionary<ItemInfo, int> Eaten = [];
    public int MealEnds;

    /// <summary>It has nodded off by the wall; and the minute until which the player knows where it does.</summary>
    public bool IsNapping;
    public int NapToldUntil;
}
