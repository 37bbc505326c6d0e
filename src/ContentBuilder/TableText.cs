using System.Text.Json;

namespace Songfeng.ContentBuilder;

/// <summary>A table as its author sees it.</summary>
static class TableText
{
    /// <summary>The line on which an entry begins, "first-morning.mActions[2]", or whatever around it is written out.</summary>
    public static int LineOf(byte[] json, string path)
    {
        var reader = new Utf8JsonReader(json, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        long at = 0;
        reader.Read();
        while (Enter(ref reader, path, out string left))
            (path, at) = (left, reader.TokenStartIndex);
        return json.AsSpan(0, (int)at).Count((byte)'\n') + 1;
    }

    /// <summary>One step down the path; the reader then stands on what is there.</summary>
    static bool Enter(ref Utf8JsonReader reader, string path, out string left)
    {
        left = "";
        if (path == "" || reader.TokenType is not (JsonTokenType.StartObject or JsonTokenType.StartArray))
            return false;
        bool isList = reader.TokenType == JsonTokenType.StartArray;
        for (int i = 0; reader.Read() && reader.TokenType is not (JsonTokenType.EndObject or JsonTokenType.EndArray); i++)
        {
            string step = isList ? $"[{i}]" : reader.GetString()!;
            if (!isList)
                reader.Read();
            if (path.StartsWith(step, StringComparison.Ordinal) && (path.Length == step.Length || path[step.Length] is '.' or '['))
            {
                left = path[step.Length..].TrimStart('.');
                return true;
            }
            reader.Skip();
        }
        return false;
    }
}
