using System.Text;
using System.Text.Json;

namespace Songfeng.Game.Data;

/// <summary>Something that stands in a table: where its key and its value begin and end, and what it holds.</summary>
public sealed class JsonPart(JsonPart? around, string key, Range keyAt)
{
    public JsonPart? Around => around;

    /// <summary>Empty in a list.</summary>
    public string Key => key;

    /// <summary>With its quotes, like <see cref="At"/> for a text.</summary>
    public Range KeyAt => keyAt;
    public Range At { get; internal set; }

    /// <summary>Null for all but texts.</summary>
    public string? Text { get; internal set; }

    /// <summary>A text that players read. All others are ids, calls and the like.</summary>
    public bool IsChinese => Text?.Any(static sign => sign > '\u3000') == true;

    public List<JsonPart> Parts { get; } = [];

    public JsonPart? this[string name] => Parts.Find(part => part.Key == name);

    public IEnumerable<JsonPart> All => Parts.SelectMany(static part => part.All).Prepend(this);
}

/// <summary>A table as somebody wrote it. Changes leave comments, order and lines as they are.</summary>
public sealed class JsonText
{
    readonly byte[] text;
    readonly List<(Range At, string By)> changes = [];

    public JsonText(byte[] text)
    {
        this.text = text;
        var reader = new Utf8JsonReader(text,
            new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, MaxDepth = Json.Options.MaxDepth });
        reader.Read();
        Root = Read(ref reader, null, "", default);
    }

    public JsonPart Root { get; }

    public bool IsChanged => changes.Count > 0;

    public string this[Range at] => Encoding.UTF8.GetString(text.AsSpan(at));

    /// <summary>What was replaced already stays so.</summary>
    public void Replace(Range at, string by)
    {
        if (!changes.Exists(change => change.At.Equals(at)))
            changes.Add((at, by));
    }

    /// <summary>A member with what was written before it, without the comma.</summary>
    public string Written(JsonPart part)
    {
        var beside = part.Around!.Parts;
        int i = beside.IndexOf(part);
        string written = this[(i == 0 ? part.Around.At.Start.Value + 1 : beside[i - 1].At.End.Value)..part.At.End.Value];
        return i == 0 ? written : written[(written.IndexOf(',') + 1)..];
    }

    /// <summary>Other members, as they are <see cref="Written"/>, from the first to the last.</summary>
    public void ReplaceMembers(JsonPart around, IEnumerable<string> members) =>
        Replace((around.At.Start.Value + 1)..around.Parts[^1].At.End.Value, string.Join(',', members));

    public byte[] Changed()
    {
        var result = new MemoryStream();
        int from = 0;
        foreach (var (at, by) in changes.OrderBy(static change => change.At.Start.Value))
        {
            result.Write(text.AsSpan(from..at.Start.Value));
            result.Write(Encoding.UTF8.GetBytes(by));
            from = at.End.Value;
        }
        result.Write(text.AsSpan(from));
        return result.ToArray();
    }

    static JsonPart Read(ref Utf8JsonReader reader, JsonPart? around, string key, Range keyAt)
    {
        var part = new JsonPart(around, key, keyAt);
        int start = (int)reader.TokenStartIndex;
        if (reader.TokenType is JsonTokenType.StartObject or JsonTokenType.StartArray)
            while (reader.Read() && reader.TokenType is not (JsonTokenType.EndObject or JsonTokenType.EndArray))
            {
                string name = "";
                var nameAt = default(Range);
                if (reader.TokenType == JsonTokenType.PropertyName)
                {
                    name = reader.GetString()!;
                    nameAt = Quoted(reader);
                    reader.Read();
                }
                part.Parts.Add(Read(ref reader, part, name, nameAt));
            }
        else if (reader.TokenType == JsonTokenType.String)
            part.Text = reader.GetString();
        part.At = start..(part.Text is null ? (int)reader.BytesConsumed : Quoted(reader).End.Value);
        return part;

        static Range Quoted(in Utf8JsonReader reader) => (int)reader.TokenStartIndex..((int)reader.TokenStartIndex + reader.ValueSpan.Length + 2);
    }
}
