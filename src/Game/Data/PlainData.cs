using System.Buffers;
using System.Text.Json;

namespace Songfeng.Game.Data;

/// <summary>
/// Game data as authors write it. A table is one file, "Time.json". A table of many entries is a folder of its name;
/// each file in it holds some entries by id, and an entry's texts stand in its member "Texts":
/// <code>{ "wolf-pelt": { "Texts": { "Name": "狼皮" }, "Price": 30 } }</code>
/// What comes out is the packed form, a <see cref="BuildPackData{T}"/>. The main table of texts is the folder "texts"
/// beside that of the data; its files hold texts by key.
/// </summary>
public static class PlainData
{
    /// <summary>The stem of the main table of texts.</summary>
    public const string Texts = "Localizations/zh";

    /// <summary>The member of a packed table that holds its entries.</summary>
    public const string Entries = nameof(BuildPackData<>.DataMap);

    static readonly JsonDocumentOptions lenient = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        AllowDuplicateProperties = false,
        MaxDepth = Json.Options.MaxDepth,
    };

    /// <summary>Some editors begin a file with a mark that is none of it: blanks stand there instead, and all else keeps its place.</summary>
    public static byte[] ReadFile(string path)
    {
        byte[] text = File.ReadAllBytes(path);
        if (text.AsSpan().StartsWith("\uFEFF"u8))
            text.AsSpan(.."\uFEFF"u8.Length).Fill((byte)' ');
        return text;
    }

    /// <summary>Null when the authors have written nothing of this stem.</summary>
    public static byte[]? Read(string folder, string stem)
    {
        if (stem == Texts)
            return Pack(Path.Combine(folder, "..", "texts"), (writer, texts) => WriteObject(writer, "Map", texts, text => text.WriteTo(writer)));
        string path = Path.Combine(folder, stem);
        return File.Exists(path + ".json") ? ReadFile(path + ".json")
            : Directory.Exists(path) ? Pack(path, WriteEntries)
            : null;
    }

    /// <summary>The ids of the entries that a file holds.</summary>
    public static IEnumerable<string> EntriesOf(string file) =>
        JsonDocument.Parse(ReadFile(file), lenient).RootElement.EnumerateObject().Select(e => e.Name);

    static byte[] Pack(string folder, Action<Utf8JsonWriter, OrderedDictionary<string, JsonElement>> write)
    {
        var members = new OrderedDictionary<string, JsonElement>();
        foreach (var file in Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            foreach (var member in JsonDocument.Parse(ReadFile(file), lenient).RootElement.EnumerateObject())
                if (!members.TryAdd(member.Name, member.Value))
                    throw new JsonException($"'{member.Name}' stands in {Path.GetFileName(file)}, too {Json.PathWord}{member.Name}");

        var text = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(text, new() { Encoder = Json.Options.Encoder }))
        {
            writer.WriteStartObject();
            write(writer, members);
            writer.WriteEndObject();
        }
        return text.WrittenSpan.ToArray();
    }

    static void WriteEntries(Utf8JsonWriter writer, OrderedDictionary<string, JsonElement> entries)
    {
        WriteObject(writer, Entries, entries, entry =>
        {
            writer.WriteStartObject();
            foreach (var member in entry.EnumerateObject())
                if (member.Name != "Texts")
                    member.WriteTo(writer);
            writer.WriteEndObject();
        });
        WriteObject(writer, "TextMap", entries.Where(e => e.Value.TryGetProperty("Texts", out _)), entry => WriteTexts(writer, entry.GetProperty("Texts")));
    }

    static void WriteObject(Utf8JsonWriter writer, string name, IEnumerable<KeyValuePair<string, JsonElement>> members, Action<JsonElement> writeValue)
    {
        writer.WriteStartObject(name);
        foreach (var (key, value) in members)
        {
            writer.WritePropertyName(key);
            writeValue(value);
        }
        writer.WriteEndObject();
    }

    /// <summary>Texts by key; a list has the lines of one, and a member that is an object again is a table of its own.</summary>
    static void WriteTexts(Utf8JsonWriter writer, JsonElement texts)
    {
        var members = texts.EnumerateObject().Select(t => KeyValuePair.Create(t.Name, t.Value)).ToLookup(t => t.Value.ValueKind == JsonValueKind.Object);
        writer.WriteStartObject();
        WriteObject(writer, "Map", members[false], text =>
        {
            if (text.ValueKind == JsonValueKind.Array)
                writer.WriteStringValue(string.Join('\n', text.EnumerateArray().Select(static line => line.GetString())));
            else
                text.WriteTo(writer);
        });
        WriteObject(writer, "ChildMap", members[true], child => WriteTexts(writer, child));
        writer.WriteEndObject();
    }
}
