using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Item;

/// <summary>
/// Things are saved by the ten thousand, so their parts go by numbers: "0" [id, kind, amount], "1" numbers, "2" named
/// texts, "3" named numbers, "4" what is set in, "5" traits, "6" what is self-made, "7" poison. Empty parts are left out.
/// </summary>
sealed class ItemDataConverter : JsonConverter<ItemData>
{
    /// <summary>Those first that nearly every thing has of its own.</summary>
    static readonly ItemProperty[] properties = [ItemProperty.Quality, ItemProperty.Durability, ItemProperty.MaxDurability, .. Enum.GetValues<ItemProperty>()];

    /// <summary>By the number of the property.</summary>
    static readonly JsonEncodedText[] names = [.. Enumerable.Range(0, (int)properties.Max() + 1)
        .Select(i => JsonEncodedText.Encode(((ItemProperty)i).ToString()))];

    public override ItemData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var item = new ItemData();
        while (reader.ReadPart(out int key))
            switch (key)
            {
                case 0:
                    reader.Read();
                    item.ID = reader.GetInt32();
                    reader.Read();
                    item.InfoID = string.Intern(reader.GetString() ?? "");
                    reader.Read();
                    item.Stored = reader.GetInt32();
                    reader.Read();
                    break;
                case 1:
                    while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
                    {
                        bool known = Find(reader, out var property);
                        reader.Read();
                        if (known)
                            item.Properties[property] = reader.GetInt32();
                    }
                    break;
                case 2: item.CustomStringValues = Part<Dictionary<string, string>>(ref reader, options); break;
                case 3: item.CustomIntValues = Part<Dictionary<string, int>>(ref reader, options); break;
                case 4: item.EnchaseList = Part<List<string>>(ref reader, options); break;
                case 5: item.RandomPropertyList = Part<List<RandomPropertyData>>(ref reader, options); break;
                case 6: item.SelfMadeData = Part<SelfMadeData>(ref reader, options); break;
                case 7: item.ContainPoison = Part<MixedPoison>(ref reader, options); break;
                default: reader.Skip(); break;
            }
        return item;
    }

    public override void Write(Utf8JsonWriter writer, ItemData item, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteStartArray("0");
        writer.WriteNumberValue(item.ID);
        writer.WriteStringValue(item.InfoID);
        writer.WriteNumberValue(item.Stored);
        writer.WriteEndArray();
        if (item.Properties.Count > 0)
        {
            writer.WriteStartObject("1");
            foreach (var (property, value) in item.Properties)
                writer.WriteNumber(names[(int)property], value);
            writer.WriteEndObject();
        }
        Part("2", item.CustomStringValues is { Count: > 0 } texts ? texts : null);
        Part("3", item.CustomIntValues is { Count: > 0 } numbers ? numbers : null);
        Part("4", item.EnchaseList is { Count: > 0 } enchased ? enchased : null);
        Part("5", item.RandomPropertyList is { Count: > 0 } traits ? traits : null);
        Part("6", item.SelfMadeData);
        Part("7", item.ContainPoison);
        writer.WriteEndObject();

        void Part<T>(string key, T? value) where T : class
        {
            if (value is null)
                return;
            writer.WritePropertyName(key);
            JsonSerializer.Serialize(writer, value, options);
        }
    }

    static bool Find(in Utf8JsonReader reader, out ItemProperty property)
    {
        foreach (var known in properties)
            if (reader.ValueTextEquals(names[(int)known].EncodedUtf8Bytes))
            {
                property = known;
                return true;
            }
        property = default;
        return false;
    }

    static T? Part<T>(ref Utf8JsonReader reader, JsonSerializerOptions options) => JsonSerializer.Deserialize<T>(ref reader, options);
}
