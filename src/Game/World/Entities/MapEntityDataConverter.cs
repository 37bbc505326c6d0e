/*
 * Turns entities into compact JSON and back, with the common fields in an array without names.
 * Write puts out part 0 first, because Read creates the entity from the kind at the head of that
 * array and needs it for the parts that follow. The kinds add their own parts through WriteParts
 * and ReadPart. Common fields are matched by place alone, so ReadCommon and Write have to change
 * together, and data saved in another order would be misread.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.World;

/// <summary>
/// What stands on the land is saved by the thousand, so its parts go by numbers: "0" what all have in a fixed order, "1"
/// the temporary values, "2" and "3" what the kind adds.
/// </summary>
sealed class MapEntityDataConverter : JsonConverter<MapEntityData>
{
    /// <summary>
    /// The default accepts MapEntityData alone; this takes the derived kinds too.
    /// </summary>
    public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(MapEntityData));

    /// <summary>Null for a kind that this game doesn't know.</summary>
    public override MapEntityData? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        MapEntityData? entity = null;
        while (reader.ReadPart(out int key))
        {
            if (key == 0)
                entity = ReadCommon(ref reader);
            else if (key == 1 && entity is not null)
                while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
                {
                    // The property name is the enum's number as text: "14":1 becomes PlaceFlag
                    // with the value 1.
                    int value = int.Parse(reader.ValueSpan);
                    reader.Read();
                    entity.TempValues[(EntityTempValue)value] = reader.GetInt32();
                }
            else if (entity?.ReadPart(key, ref reader) != true)
                reader.Skip();
        }
        return entity;
    }

    static MapEntityData? ReadCommon(ref Utf8JsonReader reader)
    {
        MapEntityData? entity = (MapEntityType)Int(ref reader) switch
        {
            MapEntityType.Character => new CharacterEntity(),
            MapEntityType.Item => new ItemEntity(),
            MapEntityType.Fixture => new EnvironmentEntity(),
            MapEntityType.Corpse => new CorpseEntity(),
            _ => null,
        };
        if (entity is null)
        {
            // Runs to the end of the array, where the reader would also stand after a known kind.
            // Read then skips the remaining parts, as there is no entity to take them.
            while (reader.TokenType != JsonTokenType.EndArray)
                reader.Read();
            return null;
        }
        entity.ID = Text(ref reader) ?? "";
        // Passes over the constant 0 that Write puts after the ID.
        reader.Read();
        entity.Dynamic = Int(ref reader) == 1;
        // Many entities can share these ids, so interning keeps one string for each; the entity's
        // own ID isn't interned.
        entity.InfoID = string.Intern(Text(ref reader) ?? "");
        entity.TargetID = Int(ref reader);
        entity.LocationID = string.Intern(Text(ref reader) ?? "");
        entity.RegionID = string.Intern(Text(ref reader) ?? "");
        entity.OriginLocationID = string.Intern(Text(ref reader) ?? "");
        entity.OriginRegionID = string.Intern(Text(ref reader) ?? "");
        entity.OriginLocationChanged = Int(ref reader) == 1;
        entity.State = (EntityState)Int(ref reader);
        entity.CustomDesc = Text(ref reader);
        entity.UpdateFlag = Int(ref reader);
        entity.LastCheckTime = Int(ref reader);
        // Steps from the last number onto the end of the array. A value added in Write but not
        // here would leave the reader inside it.
        reader.Read();
        return entity;
    }

    public override void Write(Utf8JsonWriter writer, MapEntityData entity, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteStartArray("0");
        writer.WriteNumberValue((int)entity.Type);
        writer.WriteStringValue(entity.ID);
        writer.WriteNumberValue(0); // who made it: always the game
        writer.WriteNumberValue(entity.Dynamic ? 1 : 0);
        writer.WriteStringValue(entity.InfoID);
        writer.WriteNumberValue(entity.TargetID);
        writer.WriteStringValue(entity.LocationID);
        writer.WriteStringValue(entity.RegionID);
        writer.WriteStringValue(entity.OriginLocationID);
        writer.WriteStringValue(entity.OriginRegionID);
        writer.WriteNumberValue(entity.OriginLocationChanged ? 1 : 0);
        writer.WriteNumberValue((int)entity.State);
        writer.WriteStringValue(entity.CustomDesc);
        writer.WriteNumberValue(entity.UpdateFlag);
        writer.WriteNumberValue(entity.LastCheckTime);
        writer.WriteEndArray();
        // Left out when empty, since a new entity already has an empty dictionary.
        if (entity.TempValues.Count > 0)
        {
            writer.WriteStartObject("1");
            foreach (var (key, value) in entity.TempValues)
                writer.WriteNumber(((int)key).ToString(), value);
            writer.WriteEndObject();
        }
        entity.WriteParts(writer);
        writer.WriteEndObject();
    }

    /// <summary>
    /// Moves on first, so the reader has to stand on the token before the value.
    /// </summary>
    static int Int(ref Utf8JsonReader reader)
    {
        reader.Read();
        return reader.GetInt32();
    }

    static string? Text(ref Utf8JsonReader reader)
    {
        reader.Read();
        return reader.GetString();
    }
}
