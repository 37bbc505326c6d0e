using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

public enum CityBuildStatus
{
    Building,
    Finished,
}

/// <summary>A building of the school, from the first pole on. Who works in it stands in the work records of the members.</summary>
public sealed class BuildingData
{
    public int ID;
    public BuildingType InfoID;
    public CityBuildStatus BuildStatus;
    public float BuildProgress;
    [Names("Map")]
    public string MapID = "";
    public string RegionID = "";

    /// <summary>Things that stand in it. They are in no list of the storehouse.</summary>
    public readonly List<int> DecorationList = [];

    /// <summary>Its log, the newest line at the end.</summary>
    public readonly List<string> RecordList = [];

    /// <summary>The page on which the player left its panel; null as long as he hasn't been there.</summary>
    public string? OpenPage;

    /// <summary>What stands for it on the land has this id.</summary>
    [JsonIgnore]
    public string EntityID => field ??= $"building-{ID}";

    [JsonIgnore]
    public BuildingInfo Info => Buildings.GetBuildingInfoByID(InfoID)!;

    [JsonIgnore]
    public bool IsFinished => BuildStatus == CityBuildStatus.Finished;

    /// <summary>0 to 1.</summary>
    [JsonIgnore]
    public float Finished => IsFinished ? 1 : Math.Clamp(BuildProgress / Math.Max(1, Info.TotalProgress), 0, 1);

    /// <summary>A house is called after whoever lives there; nobody calls the leader by his name.</summary>
    public string GetName() => Houses.GetOwner(ID) is { } owner
        ? Texts.FormatTextID("House.Of", owner == People.LeaderChrID ? Texts.GetText("Title.LeaderAlone") : People.GetChrByID(owner)?.Name)
        : BuildingModel.GetEntity(this) is EnvironmentEntity { IsOn: true } grown ? grown.Object!.GetName() : Info.GetName();

    public int GetProperty(BuildingProperty property)
    {
        int sum = Info.BasicPropertyMap.GetValueOrDefault(property);
        foreach (int id in DecorationList)
            sum += Items.GetItemDataByID(id)?.GetBuildingProperty(property) ?? 0;
        return sum;
    }
}
