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

    /// <summary>Who goes at the end of the frame, and whether he is dead. A game may be saved before it has ended.</summary>
    public readonly OrderedDictionary<string, bool> Leaving = [];

    /// <summary>Older games may have lost people for good whom nobody can kill any more, or who return.</summary>
    public bool KeepsNeeded;

    /// <summary>In older games the chests of mazes took what the player put in.</summary>
    public bool MayHoldOurs;
    public readonly OrderedDictionary<int, SpawnData> SpawnDataMap = [];
    public readonly OrderedDictionary<string, MapEntityData> Entities = [];
}

sealed class MapEntityUserDataConverter : NumberedConverter<MapEntityUserData>
{
    public MapEntityUserDataConverter()
    {
        Member(0, static (writer, key, data, _) =>
        {
            writer.WriteStartArray(key);
            writer.WriteNumberValue(data.NextID);
            writer.WriteNumberValue(data.NextTeamID);
            writer.WriteStringValue(data.MateID);
            writer.WriteEndArray();
        }, static (ref reader, data, _) =>
        {
            reader.Read();
            data.NextID = reader.GetInt32();
            reader.Read();
            data.NextTeamID = reader.GetInt32();
            reader.Read();
            data.MateID = reader.GetString();
            reader.Read();
        });
        Part(1, static data => data.Followers, static (data, ids) => data.Followers.UnionWith(ids));
        Part(2, static data => data.Assistants, static (data, ids) => data.Assistants.UnionWith(ids));
        Part(3, static data => data.RemovedEntityIDMap, static (data, ids) => data.RemovedEntityIDMap.UnionWith(ids));
        Part<List<SpawnData>>(5, static data => [.. data.SpawnDataMap.Values], static (data, spawns) =>
        {
            foreach (var spawn in spawns)
                data.SpawnDataMap[spawn.ID] = spawn;
        });
        Member(6, static (writer, key, data, options) =>
        {
            writer.WriteStartArray(key);
            foreach (var entity in data.Entities.Values)
                JsonSerializer.Serialize(writer, entity, options);
            writer.WriteEndArray();
        }, static (ref reader, data, options) =>
        {
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                if (JsonSerializer.Deserialize<MapEntityData>(ref reader, options) is { } entity)
                    data.Entities[entity.ID] = entity;
        });
        Member(7, static _ => 1, static (data, _) => data.KeepsNeeded = true);
        Part(8, static data => data.Leaving, static (data, going) =>
        {
            foreach (var (id, isDead) in going)
                data.Leaving[id] = isDead;
        });
        Member(9, static _ => 1, static (data, _) => data.MayHoldOurs = false);
    }

    protected override MapEntityUserData Make(ref Utf8JsonReader reader) => new() { MayHoldOurs = true };
}
