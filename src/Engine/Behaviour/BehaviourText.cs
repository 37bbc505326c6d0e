using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Engine;

/// <summary>
/// A tree as its author writes it:
/// <code>
/// { "first": [
///   ["IsHungry", "Eat"],
///   ["Feels(Social)", { "any": ["Talk", "Visit"] }],
///   "WalkAround"
/// ] }
/// </code>
/// A task stands between quotes, with its arguments in brackets. In a list all must work, one after the other; "first"
/// tries until one works, "any" does so in no fixed order, and "not" works when what stands there doesn't.
/// </summary>
/// <param name="Word">The task, or how the parts belong together.</param>
/// <param name="Parts">Null for a task.</param>
/// <param name="At">Which byte of the text it begins with.</param>
[JsonConverter(typeof(Converter))]
public sealed record BehaviourText(string Word, IReadOnlyList<BehaviourText>? Parts, long At)
{
    internal const string All = "all", First = "first", Any = "any", Not = "not";

    sealed class Converter : JsonConverter<BehaviourText>
    {
        public override BehaviourText Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            long at = reader.TokenStartIndex;
            switch (reader.TokenType)
            {
                case JsonTokenType.String:
                    return new(reader.GetString()!, null, at);
                case JsonTokenType.StartArray:
                    return new(All, Parts(ref reader, type, options), at);
                case JsonTokenType.StartObject:
                    reader.Read();
                    if (reader.TokenType == JsonTokenType.EndObject)
                        return new(First, [], at);
                    string word = reader.GetString()!;
                    reader.Read();
                    var read = reader.TokenType == JsonTokenType.StartArray && word != Not
                        ? Parts(ref reader, type, options)
                        : [Read(ref reader, type, options)];
                    reader.Read();
                    return reader.TokenType == JsonTokenType.EndObject
                        ? new(word, read, at)
                        : throw new JsonException($"Only one thing can stand beside '{word}'.");
                default:
                    throw new JsonException("A task, a list or { \"first\": [...] } is wanted.");
            }
        }

        List<BehaviourText> Parts(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var parts = new List<BehaviourText>();
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                parts.Add(Read(ref reader, type, options));
            return parts;
        }

        public override void Write(Utf8JsonWriter writer, BehaviourText text, JsonSerializerOptions options) =>
            throw new NotSupportedException("People write trees.");
    }
}
