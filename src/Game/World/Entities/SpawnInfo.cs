using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.World;

/// <summary>Keeps some regions dangerous: who was killed there is replaced at the next refresh.</summary>
/// <param name="RefreshInterval">Quarters.</param>
/// <param name="FirstAfter">So many quarters nobody is there yet: the founders' first ways are short of dangers.</param>
public sealed record SpawnInfo(int ID, int RefreshInterval, OrderedDictionary<int, SpawnEntityInfo> SpawnEntityInfos, int FirstAfter = 0);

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

/// <summary>"0" the id, "1" the time, "2" the lists by slot.</summary>
sealed class SpawnDataConverter : JsonConverter<SpawnData>
{
    public override SpawnData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var data = new SpawnData();
        while (reader.ReadPart(out int key))
            switch (key)
            {
                case 0: data.ID = reader.GetInt32(); break;
                case 1: data.NextRefreshTime = reader.GetInt32(); break;
                case 2: data.EntityIDsMap = JsonSerializer.Deserialize<OrderedDictionary<int, List<string?>>>(ref reader, options) ?? []; break;
                default: reader.Skip(); break;
            }
        return data;
    }

    public override void Write(Utf8JsonWriter writer, SpawnData data, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteNumber("0", data.ID);
        writer.WriteNumber("1", data.NextRefreshTime);
        writer.WritePropertyName("2");
        JsonSerializer.Serialize(writer, data.EntityIDsMap, options);
        writer.WriteEndObject();
    }
}
