using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Data;

/// <summary>A text whose lines may stand in a list.</summary>
sealed class LinesConverter : JsonConverter<string>
{
    public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.StartArray
            ? string.Join('\n', JsonSerializer.Deserialize<List<string>>(ref reader, options)!)
            : reader.GetString();

    public override void Write(Utf8JsonWriter writer, string text, JsonSerializerOptions options) => writer.WriteStringValue(text);
}
