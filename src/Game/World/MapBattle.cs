using System.Text.Json.Serialization;

namespace Songfeng.Game.World;

/// <summary>A fight on the way that isn't over. Whoever leaves the game in the middle of it finds himself before it again.</summary>
public sealed class MapBattle
{
    public BattleType Type;

    /// <summary>What stories know it by; may be empty.</summary>
    public string BattleID = "";
    public List<int> Players = [];

    /// <summary>Where it began: a story may have taken the party home before it is over.</summary>
    public string MapID = "";

    /// <summary>Those on the land whom it is against.</summary>
    public List<string> Enemies = [];

    /// <summary>The player began it.</summary>
    public bool PlayerProvoke;

    /// <summary>What they said when they came.</summary>
    public string Line = "";

    /// <summary>It has not been saved and taken up again.</summary>
    [JsonIgnore]
    public bool IsNew;

    /// <summary>Those who fight for the party elsewhere keep out of it.</summary>
    [JsonIgnore]
    public bool IsAlone;

    /// <summary>Nobody gets away; and a defeat is not the end of everything.</summary>
    public bool NoEscape, NoDeath;

    /// <summary>How it ended, if the game was saved before anything came of it.</summary>
    public BattleResult? Result;
}
