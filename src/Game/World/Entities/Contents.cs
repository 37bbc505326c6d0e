using System.Text.Json;

namespace Songfeng.Game.World;

/// <summary>The ids of things that lie in something, as they are saved.</summary>
static class Contents
{
    public static void Write(Utf8JsonWriter writer, string key, List<int> things)
    {
        if (things.Count == 0)
            return;
        writer.WriteStartArray(key);
        foreach (int id in things)
            writer.WriteNumberValue(id);
        writer.WriteEndArray();
    }

    public static void Read(ref Utf8JsonReader reader, List<int> things)
    {
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            things.Add(reader.GetInt32());
    }
}
