using System.Text.Json;

namespace Songfeng.Game.Item;

/// <summary>Things are saved by the ten thousand.</summary>
sealed class ItemDataConverter : NumberedConverter<ItemData>
{
    /// <summary>Those first that nearly every thing has of its own.</summary>
    static readonly ItemProperty[] properties = [ItemProperty.Quality, ItemProperty.Durability, ItemProperty.MaxDurability, .. Enum.GetValues<ItemProperty>()];

    /// <summary>By the number of the property.</summary>
    static readonly JsonEncodedText[] names = [.. Enumerable.Range(0, (int)properties.Max() + 1)
        .Select(i => JsonEncodedText.Encode(((ItemProperty)i).ToString()))];

    public ItemDataConverter()
    {
        Member(0, static (writer, key, item, _) =>
        {
            writer.WriteStartArray(key);
            writer.WriteNumberValue(item.ID);
            writer.WriteStringValue(item.InfoID);
            writer.WriteNumberValue(item.Stored);
            writer.WriteEndArray();
        }, static (ref reader, item, _) =>
        {
            reader.Read();
            item.ID = reader.GetInt32();
            reader.Read();
            item.InfoID = string.Intern(reader.GetString() ?? "");
            reader.Read();
            item.Stored = reader.GetInt32();
            reader.Read();
        });
        Member(1, static (writer, key, item, _) =>
        {
            if (item.Properties.Count == 0)
                return;
            writer.WriteStartObject(key);
            foreach (var (property, value) in item.Properties)
                writer.WriteNumber(names[(int)property], value);
            writer.WriteEndObject();
        }, static (ref reader, item, _) =>
        {
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                bool known = Find(reader, out var property);
                reader.Read();
                if (known)
                    item.Properties[property] = reader.GetInt32();
            }
        });
        Part(2, static item => item.CustomStringValues, static (item, texts) => item.CustomStringValues = texts);
        Part(3, static item => item.CustomIntValues, static (item, numbers) => item.CustomIntValues = numbers);
        Part(4, static item => item.EnchaseList, static (item, gems) => item.EnchaseList = gems);
        Part(5, static item => item.RandomPropertyList, static (item, traits) => item.RandomPropertyList = traits);
        Part(6, static item => item.SelfMadeData, static (item, made) => item.SelfMadeData = made);
        Part(7, static item => item.ContainPoison, static (item, poison) => item.ContainPoison = poison);
    }

    protected override ItemData Make(ref Utf8JsonReader reader) => new();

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
}
