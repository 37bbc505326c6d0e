using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.World;

/// <summary>What has become of the land.</summary>
[JsonConverter(typeof(MapEntityUserDataConverter))]
public sealed class MapEntityUserData
{
    public int NextID, NextTeamID = 1;

    /// <summary>The companion of the party.</summary>
    public string? MateID;

    /// <summary>Who goes with the party, and who fights beside it.</summary>
    public readonly HashSet<string> Followers = [], Assistants = [];

    /// <summary>Written places whose people and things are no more.</summary>
    public readonly HashSet<string> RemovedEntityIDMap = [];
    public readonly OrderedDictionary<int, SpawnData> SpawnDataMap = [];
    public readonly OrderedDictionary<string, MapEntityData> Entities = [];
}

/// <summary>
/// "0" [next id, next team, companion], "1" followers, "2" assistants, "3" removed places, "5" spawn points, "6" everything
/// that stands on the land. Empty parts are left out.
/// </summary>
sealed class MapEntityUserDataConverter : JsonConverter<MapEntityUserData>
{
    public override MapEntityUserData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var data = new MapEntityUserData();
        while (reader.ReadPart(out int key))
            switch (key)
            {
                case 0:
                    reader.Read();
                    data.NextID = reader.GetInt32();
                    reader.Read();
                    data.NextTeamID = reader.GetInt32();
                    reader.Read();
                    data.MateID = reader.GetString();
                    reader.Read();
                    break;
                case 1: ReadTexts(ref reader, data.Followers); break;
                case 2: ReadTexts(ref reader, data.Assistants); break;
                case 3: ReadTexts(ref reader, data.RemovedEntityIDMap); break;
                case 5:
                    foreach (var spawn in JsonSerializer.Deserialize<List<SpawnData>>(ref reader, options)!)
                        data.SpawnDataMap[spawn.ID] = spawn;
                    break;
                case 6:
                    while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                        if (JsonSerializer.Deserialize<MapEntityData>(ref reader, options) is { } entity)
                            data.Entities[entity.ID] = entity;
                    break;
                default: reader.Skip(); break;
            }
        return data;
    }

    public override void Write(Utf8JsonWriter writer, MapEntityUserData data, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteStartArray("0");
        writer.WriteNumberValue(data.NextID);
        writer.WriteNumberValue(data.NextTeamID);
        writer.WriteStringValue(data.MateID);
        writer.WriteEndArray();
        WriteTexts(writer, "1", data.Followers);
        WriteTexts(writer, "2", data.Assistants);
        WriteTexts(writer, "3", data.RemovedEntityIDMap);
        if (data.SpawnDataMap.Count > 0)
        {
            writer.WritePropertyName("5");
            JsonSerializer.Serialize(writer, data.SpawnDataMap.Values, options);
        }
        writer.WriteStartArray("6");
        foreach (var entity in data.Entities.Values)
            JsonSerializer.Serialize(writer, entity, options);
        writer.WriteEndArray();
        writer.WriteEndObject();
    }

    static void ReadTexts(ref Utf8JsonReader reader, HashSet<string> texts)
    {
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            texts.Add(reader.GetString()!);
    }

    static void WriteTexts(Utf8JsonWriter writer, string key, HashSet<string> texts)
    {
        if (texts.Count == 0)
            return;
        writer.WriteStartArray(key);
        foreach (string text in texts)
            writer.WriteStringValue(text);
        writer.WriteEndArray();
    }
}
