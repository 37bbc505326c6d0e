using System.Buffers;
using System.Text.Json;

namespace Songfeng.Game.Data;

/// <summary>
/// Game data as authors write it. A table is one file, "Time.json". A table of many entries is a folder of its name;
/// each file in it holds some entries by id, and an entry's texts stand in its member "Texts":
/// <code>{ "wolf-pelt": { "Texts": { "Name": "狼皮" }, "Price": 30 } }</code>
/// What comes out is the packed form, a <see cref="BuildPackData{T}"/>.
/// </summary>
public static class PlainData
{
    static readonly JsonDocumentOptions lenient = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        MaxDepth = Json.Options.MaxDepth,
    };

    /// <summary>Null when the authors have written nothing of this stem.</summary>
    public static byte[]? Read(string folder, string stem)
    {
        string path = Path.Combine(folder, stem);
        return File.Exists(path + ".json") ? File.ReadAllBytes(path + ".json")
            : Directory.Exists(path) ? Pack(path)
            : null;
    }

    static byte[] Pack(string folder)
    {
        var entries = new OrderedDictionary<string, JsonElement>();
        foreach (var file in Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            foreach (var entry in JsonDocument.Parse(File.ReadAllBytes(file), lenient).RootElement.EnumerateObject())
                if (!entries.TryAdd(entry.Name, entry.Value))
                    throw new JsonException($"{file}: there is another '{entry.Name}'.");

        var text = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(text, new() { Encoder = Json.Options.Encoder }))
        {
            writer.WriteStartObject();
            writer.WriteStartObject("DataMap");
            foreach (var (id, entry) in entries)
            {
                writer.WriteStartObject(id);
                foreach (var member in entry.EnumerateObject())
                    if (member.Name != "Texts")
                        member.WriteTo(writer);
                writer.WriteEndObject();
            }
            writer.WriteEndObject();
            writer.WriteStartObject("TextMap");
            foreach (var (id, entry) in entries)
                if (entry.TryGetProperty("Texts", out var texts))
                {
                    writer.WritePropertyName(id);
                    WriteTexts(writer, texts);
                }
            writer.WriteEndObject();
            writer.WriteEndObject();
        }
        return text.WrittenSpan.ToArray();
    }

    /// <summary>Texts by key; a member that is an object again is a table of its own.</summary>
    static void WriteTexts(Utf8JsonWriter writer, JsonElement texts)
    {
        writer.WriteStartObject();
        foreach (var (table, kind) in ((string, JsonValueKind)[])[("Map", JsonValueKind.String), ("ChildMap", JsonValueKind.Object)])
        {
            writer.WriteStartObject(table);
            foreach (var text in texts.EnumerateObject())
                if (text.Value.ValueKind == kind)
                {
                    writer.WritePropertyName(text.Name);
                    if (kind == JsonValueKind.String)
                        text.Value.WriteTo(writer);
                    else
                        WriteTexts(writer, text.Value);
                }
            writer.WriteEndObject();
        }
        writer.WriteEndObject();
    }
}
