using System.Text.Json.Serialization;

namespace Songfeng.Game.Stories;

/// <summary>An errand that is on: who and what has to do with it, and how far it is. The lists have the slots of its template.</summary>
public sealed class ErrandData
{
    public int ID;
    public string InfoID = "";

    /// <summary>So often the school has had to do with its like: each time it is another scene, if there are several.</summary>
    public int Scene;

    /// <summary>The quarter in which it is over by itself.</summary>
    public int EndTime;
    public bool Hold;

    /// <summary>What has happened in it, and what of that has yet to be told to its end.</summary>
    public readonly List<int> FinishedStage = [], QuestQueue = [];

    /// <summary>The player wants to see what to do; and the stage that says it, -1 as long as none does.</summary>
    public bool Tracing;
    public int TraceStage = -1;

    /// <summary>The last line that somebody has told in it. Whoever is to pass it on reads it again.</summary>
    public string Said = "";
    public readonly List<string> AllianceIDList = [];
    public readonly List<ErrandEntityData> EntityList = [];
    public readonly List<MapRegion> MapRegionList = [];
    public readonly List<ErrandItemData> QuestItemDataList = [];

    /// <summary>The dynamic triggers that wait for it, -1 for none.</summary>
    public readonly List<int> TriggerList = [];

    [JsonIgnore]
    public ErrandInfo? Info => Errands.GetQuestInfo(InfoID);

    /// <summary>What happened last.</summary>
    [JsonIgnore]
    public int Stage => FinishedStage is [.., var last] ? last : 0;

    /// <summary>Quarters; null if its time stands still.</summary>
    [JsonIgnore]
    public int? RemainTime => Hold ? null : Math.Max(0, EndTime - Time.TotalQuarters);

    public MapEntityData? GetEntity(int slot) => Entities.GetEntityData(EntityList.ElementAtOrDefault(slot)?.ID);

    /// <summary>He has died or left the world. Things may be used up.</summary>
    public bool IsGone(int slot) => EntityList.ElementAtOrDefault(slot) is { GenderName.Length: > 0 } && GetEntity(slot) is null or { State: EntityState.Dead };

    public int IndexOf(string entityID)
    {
        for (int i = 0; i < EntityList.Count; i++)
            if (EntityList[i].ID == entityID)
                return i;
        return -1;
    }
}

/// <summary>Somebody or something of an errand, as it was when that began.</summary>
/// <param name="GenderName">He or she; empty for things.</param>
public sealed record ErrandEntityData(string ID, string SrcMapID, string SrcRegionID, string Name, string GenderName);

/// <param name="ItemDataID">The very thing, if it is somewhere; else 0.</param>
/// <param name="EntityList">What lies on the land for it.</param>
public sealed record ErrandItemData(string ItemInfoID, int Amount, int ItemDataID = 0, List<string>? EntityList = null);

public sealed class ErrandUserData
{
    public int NextQuestID;
    public readonly OrderedDictionary<int, ErrandData> QuestDataMap = [];

    /// <summary>Whom they are about, by id; null after one has come or gone.</summary>
    internal Dictionary<string, ErrandData>? Concerned;

    /// <summary>When there may be another one of a group.</summary>
    public readonly Dictionary<string, int> GroupTimeMap = [];

    /// <summary>The quarter in which the next one may come up.</summary>
    public int NextGenInterval;
}

/// <summary>So many of a thing are meant for somebody.</summary>
public readonly record struct Promise(string ThingID, int Amount, string EntityID, string Name);
