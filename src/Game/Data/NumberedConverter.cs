using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Data;

/// <summary>
/// For what is saved by the thousand: members go by short numbers, one row each, in the order in which they are written, and
/// what is empty is left out. A number never changes its meaning; a new member gets the next one.
/// </summary>
abstract class NumberedConverter<T> : JsonConverter<T> where T : class
{
    /// <summary>Writes the member under its key, or nothing.</summary>
    protected delegate void Writing(Utf8JsonWriter writer, JsonEncodedText key, T owner, JsonSerializerOptions options);

    /// <summary>The reader stands on the member's value, and on its end afterwards.</summary>
    protected delegate void Reading(ref Utf8JsonReader reader, T owner, JsonSerializerOptions options);

    readonly List<(JsonEncodedText Key, Writing Write)> rows = [];
    readonly List<Reading?> readings = [];

    /// <summary>Whoever can't do without some of his members reads those here; they always stand first.</summary>
    protected abstract T Make(ref Utf8JsonReader reader);

    protected void Member(int number, Writing write, Reading? read)
    {
        rows.Add((JsonEncodedText.Encode(number.ToString()), write));
        while (readings.Count <= number)
            readings.Add(null);
        readings[number] = read;
    }

    protected void Member(int number, Func<T, int> get, Action<T, int> set) =>
        Member(number, (writer, key, owner, _) => writer.WriteNumber(key, get(owner)), (ref reader, owner, _) => set(owner, reader.GetInt32()));

    protected void Member(int number, Func<T, string> get, Action<T, string> set) => Member(number, (writer, key, owner, _) =>
    {
        if (get(owner) is { Length: > 0 } text)
            writer.WriteString(key, text);
    }, (ref reader, owner, _) => set(owner, reader.GetString()!));

    /// <summary>Anything that knows how it is written.</summary>
    protected void Part<TPart>(int number, Func<T, TPart?> get, Action<T, TPart> set) where TPart : class => Member(number, (writer, key, owner, options) =>
    {
        // Sets are collections of the newer kind only.
        if (get(owner) is not { } part || part is ICollection { Count: 0 } or IReadOnlyCollection<string> { Count: 0 })
            return;
        writer.WritePropertyName(key);
        JsonSerializer.Serialize(writer, part, options);
    }, (ref reader, owner, options) => set(owner, JsonSerializer.Deserialize<TPart>(ref reader, options)!));

    public sealed override void Write(Utf8JsonWriter writer, T owner, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        foreach (var (key, write) in rows)
            write(writer, key, owner, options);
        writer.WriteEndObject();
    }

    public sealed override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var owner = Make(ref reader);
        while (reader.ReadPart(out int number))
            if (number >= 0 && number < readings.Count && readings[number] is { } read)
                read(ref reader, owner, options);
            else
                reader.Skip();
        return owner;
    }
}
