using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

/// <summary>Something that grows on fields.</summary>
public sealed class CropInfo
{
    public int ID;
    [Names("ItemInfo")]
    public string ItemInfoID = "", SeedID = "";

    /// <summary>The crop that it looks like on the field, if it isn't painted itself.</summary>
    [Names("ItemInfo")]
    public string? Picture;

    /// <summary>In which seasons it grows, from spring on.</summary>
    public List<bool> SeasonFlags = [];

    /// <summary>How much of it a field brings, and after how many minutes.</summary>
    public int Harvest, GrowTime;

    /// <summary>The same with all that the school has found out.</summary>
    public int Yield => (int)MathF.Ceiling(Research.GetValue(IDs.FieldHarvest) * Harvest);
    public int MinutesToRipen => (int)MathF.Ceiling(GrowTime / Research.GetValue(IDs.FieldGrowth));

    /// <summary>In the storehouse.</summary>
    public int Seeds => Items.GetInventoryItemAmount(SeedID, exceptPoisonedItem: true);

    public ItemInfo? Product => Items.ItemInfoMap.GetValueOrDefault(ItemInfoID);

    public bool CanGrowIn(Season season) => SeasonFlags[(int)season];

    /// <summary>It can be sown today, though a season may come in which it stands still.</summary>
    public bool Grows => CanGrowIn(Time.Season);

    /// <summary>Sown today, it is ripe before a season comes in which it doesn't grow.</summary>
    public bool Ripens
    {
        get
        {
            return Grows
                && CanGrowIn((Season)(GameDateTime.At((Time.TotalMinutes + TimeModel.MinutesPerDay + MinutesToRipen) * 60.0).Months - 1));
        }
    }
}

/// <summary>Something that goes wrong on a field: its name, what people do against it, how likely in percent, and how much work it is.</summary>
public sealed record CropRandomEventInfo(string NameID, string ProcessNameID, int Weight, int RequiredWorkLoad);

public enum CropState
{
    WaitSeeding, Seeding, Growing, Ripe, StopGrowing,
}

public sealed class FarmGameData
{
    public Dictionary<int, CropInfo> CropInfoMap = [];
    public List<CropRandomEventInfo> RandomEventTable = [];

    /// <summary>By state: its name, and the work that it takes.</summary>
    [Names("Text")]
    public List<string> CropStatusNameTable = [];
    public List<int> WorkThreshold = [];

    /// <summary>What a reaper brings who knows more, by steps of 25 levels.</summary>
    public List<float> HarvestRatio = [];
    public float RainyGrowFactor = 1, LocustPlagueChance, LocustPlagueHarvestRatio = 1;

    /// <summary>Minutes between two looks whether something goes wrong.</summary>
    public int RandomEventInterval, LocustPlagueInterval;

    /// <summary>These bring more fields.</summary>
    [Names("Research")]
    public List<string> FieldCountResearchIDList = [];
}

/// <summary>What grows on a field, how far it is, and who is at it.</summary>
public sealed class CropData
{
    public const int None = -1;

    /// <summary>What was chosen for the field, and what stands there until that can be sown again.</summary>
    public int CropType, StandIn = None;

    public int ChrID = None, EventType = None, NextRandomEventCheckTime, Harvest;
    public CropState Status;
    public float WorkProgress;

    /// <summary>The player has just chosen it, whether it ripens or not. Only when it is sown again people look how late it is.</summary>
    public bool IsWanted;

    [JsonPropertyName("GrowedTime")]
    public float GrownTime;

    [JsonIgnore]
    public CropInfo Chosen => Farms.GameData.CropInfoMap[CropType];

    /// <summary>That is what people sow here now, if there are seeds.</summary>
    [JsonIgnore]
    public bool IsTimely => Chosen.Ripens || IsWanted && Chosen.Grows;

    /// <summary>What stands there; until something is sown, what was chosen.</summary>
    [JsonIgnore]
    public CropInfo Info => Status == CropState.WaitSeeding ? Chosen : Farms.GameData.CropInfoMap.GetValueOrDefault(StandIn) ?? Chosen;

    [JsonIgnore]
    public CropRandomEventInfo? Event => EventType == None ? null : Farms.GameData.RandomEventTable[EventType];
}

public sealed class FieldData
{
    public CropData? Crop;
}

public sealed class FarmUserData
{
    public Dictionary<int, List<FieldData>> FarmDataMap = [];
    public int NextLocustPlagueTime;
}
