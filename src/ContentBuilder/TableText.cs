namespace Songfeng.ContentBuilder;

/// <summary>A table as its author sees it.</summary>
static class TableText
{
    /// <summary>The line on which an entry begins, "first-morning.mActions[2]", or whatever around it is written out.</summary>
    public static int LineOf(byte[] json, string path)
    {
        var part = new JsonText(json).Root;
        while (Enter(ref part, ref path)) { }
        return json.AsSpan(0, part.At.Start.Value).Count((byte)'\n') + 1;
    }

    static bool Enter(ref JsonPart part, ref string path)
    {
        for (int i = 0; i < part.Parts.Count; i++)
        {
            string step = part.Parts[i] is { KeyAt.End.Value: > 0, Key: var key } ? key : $"[{i}]";
            if (path.StartsWith(step, StringComparison.Ordinal) && (path.Length == step.Length || path[step.Length] is '.' or '['))
            {
                part = part.Parts[i];
                path = path[step.Length..].TrimStart('.');
                return true;
            }
        }
        return false;
    }
}
