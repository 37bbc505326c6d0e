using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.World;

/// <summary>Keeps some regions dangerous: who was killed there is replaced at the next refresh.</summary>
/// <param name="RefreshInterval">Quarters.</param>
/// <param name="FirstAfter">So many quarters nobody is there yet: the founders' first ways are short of dangers.</param>
/// <param name="LastBefore">From this quarter on nobody is there any more.</param>
public sealed record SpawnInfo(int ID, int RefreshInterval, OrderedDictionary<int, SpawnEntityInfo> SpawnEntityInfos, int FirstAfter = 0,
    int LastBefore = int.MaxValue);

/// <summary>A number of enemies in a region, each drawn from a few.</summary>
public sealed record SpawnEntityInfo(int ID, [property: Names("MapEntityInfo")] List<string> OptionalEntityInfoIDList, int SpawnCount,
    [property: Names("Map")] string LocationID, string RegionID);

/// <summary>Who stands there now. An enemy keeps his position in the list until another takes it.</summary>
[JsonConverter(typeof(SpawnDataConverter))]
public sealed class SpawnData
{
    public int ID, NextRefreshTime;
    public OrderedDictionary<int, List<string?>> EntityIDsMap = [];
}

sealed class SpawnDataConverter : NumberedConverter<SpawnData>
{
    public SpawnDataConverter()
    {
        Member(0, static data => data.ID, static (data, id) => data.ID = id);
        Member(1, static data => data.NextRefreshTime, static (data, time) => data.NextRefreshTime = time);
        Part(2, static data => data.EntityIDsMap, static (data, lists) => data.EntityIDsMap = lists);
    }

    protected override SpawnData Make(ref Utf8JsonReader reader) => new();
}
