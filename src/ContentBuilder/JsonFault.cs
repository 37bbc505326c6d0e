using System.Text;
using System.Text.Json;

namespace Songfeng.ContentBuilder;

/// <summary>What is meant when a file isn't written as it should be: the reader only says where it lost the thread.</summary>
static class JsonFault
{
    /// <summary>Signs that look like those of such files, and are others.</summary>
    const string Chinese = "，：；“”‘’｛｝［］　", Meant = ",:,\"\"\"\"{}[] ";

    public static (int Line, string What) Find(byte[] text, JsonException fault)
    {
        int line = (int)fault.LineNumber!;
        var rest = text.AsSpan();
        for (int i = 0; i < line; i++)
            rest = rest[(rest.IndexOf((byte)'\n') + 1)..];
        if (Encoding.UTF8.GetString(rest[Math.Min((int)fault.BytePositionInLine!, rest.Length)..]) is [var written, ..]
            && Chinese.IndexOf(written) is >= 0 and var sign)
            return (line + 1, $"a Chinese {written} stands here, and {Meant[sign]} is wanted");
        string what = fault.Message.Split(" LineNumber")[0];
        return what.Contains("should be closed") && FindOpen(text) is { } open ? open : (line + 1, InWords(what));
    }

    static string InWords(string what) =>
        what.Contains("is invalid after a value") ? what[1] is '"' or '{' or '[' ? "a comma is missing before this" : "a quote is missing, or one too many"
        : what.Contains("without a matching open") ? $"something in front of this {what[1]} is still open, or it is one too many"
        : what.Contains("within a JSON string") ? "the quote at the end of a text is missing"
        : what.Contains("start of a property name") ? "a name between quotes is wanted here"
        : what.Contains("start of a value") ? "a value is missing before this, or it needs quotes"
        : what.Contains("should be closed") ? "the file ends before everything is closed: a } or ] is missing"
        : what;

    /// <summary>Whoever forgets to close something goes on as far to the left as if he had.</summary>
    static (int, string)? FindOpen(byte[] text)
    {
        var open = new Stack<(char Sign, int Line, int Indent)>();
        string[] lines = Encoding.UTF8.GetString(text).Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string line = lines[i];
            int indent = line.Length - line.TrimStart().Length;
            if (line.AsSpan(indent) is ['"', ..] && open.TryPeek(out var around) && around.Line < i && indent <= around.Indent)
                return (i + 1, $"the {around.Sign} of line {around.Line + 1} isn't closed before this");
            bool isText = false;
            for (int at = indent; at < line.Length && (isText || line[at] != '/'); at++)
                if (line[at] == '"' && !line.AsSpan(..at).EndsWith("\\"))
                    isText = !isText;
                else if (!isText && line[at] is '{' or '[')
                    open.Push((line[at], i, indent));
                else if (!isText && line[at] is '}' or ']')
                    open.TryPop(out _);
        }
        return null;
    }
}
