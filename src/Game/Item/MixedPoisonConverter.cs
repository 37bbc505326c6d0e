using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Item;

sealed class MixedPoisonConverter : JsonConverter<MixedPoison>
{
    public override MixedPoison Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using var json = JsonDocument.ParseValue(ref reader);
        var poison = new MixedPoison();
        if (json.RootElement.TryGetProperty("0", out var numbers))
        {
            poison.SkillLevel = numbers[0].GetInt32();
            poison.RemainTimes = numbers[1].GetInt32();
            poison.EmpoisonChrID = numbers[2].GetInt32();
        }
        if (json.RootElement.TryGetProperty("1", out var effects))
            foreach (var effect in effects.EnumerateArray())
                poison.Effects.Add(new(effect[0].GetString() ?? "", effect[1].GetSingle()));
        return poison;
    }

    public override void Write(Utf8JsonWriter writer, MixedPoison poison, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteStartArray("0");
        writer.WriteNumberValue(poison.SkillLevel);
        writer.WriteNumberValue(poison.RemainTimes);
        writer.WriteNumberValue(poison.EmpoisonChrID);
        writer.WriteEndArray();
        writer.WriteStartArray("1");
        foreach (var effect in poison.Effects)
        {
            writer.WriteStartArray();
            writer.WriteStringValue(effect.EffectID);
            writer.WriteNumberValue(effect.Factor);
            writer.WriteEndArray();
        }
        writer.WriteEndArray();
        writer.WriteEndObject();
    }
}
