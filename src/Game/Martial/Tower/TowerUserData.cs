using System.Text.Json.Serialization;

namespace Songfeng.Game.Martial;

/// <summary>How far the school has come in the tower, and the floor on which the party is. Floors count from 0.</summary>
public sealed class TowerUserData
{
    /// <summary>-1 while nobody is inside.</summary>
    public int CurrentStage = -1;

    /// <summary>The highest floor from which the party has climbed on; -1 for none.</summary>
    [JsonPropertyName("MaxFinisedStage")]
    public int MaxFinishedStage = -1;

    /// <summary>The floor on which it was beaten last, as long as it hasn't won there; -1 for none.</summary>
    public int BeatenOn = -1;

    /// <summary>It has been at the top.</summary>
    public bool AllStageFinished;

    /// <summary>What this visit has earned so far.</summary>
    public int Points;

    /// <summary>Bouts won on this floor, and how much more the next ones are worth.</summary>
    public int FinishedCountInCurrentStage;
    public float BonusFactor;

    /// <summary>The cushion on which the party sat down last.</summary>
    public int CurrentBattleIndex;

    /// <summary>By number: the cushions that are left, and who waits on them.</summary>
    public Dictionary<int, string> CushionMap = [];
    public Dictionary<int, List<string>> EnemyIDMap = [];

    /// <summary>Those of them who haven't got over the stone monk's sneeze.</summary>
    public HashSet<int> SleepyWaves = [];

    /// <summary>Everything that was put on this floor.</summary>
    public List<string> CreatedEntityIDList = [];

    /// <summary>Regions with a trap that nobody has sprung.</summary>
    public HashSet<string> TrapRegionMap = [];
}
