using System.Text;

namespace Songfeng.Game.Data;

/// <summary>A table as its author sees it.</summary>
public static class TableText
{
    /// <summary>
    /// File and line, "content/data/Quest/late.json:12", of an entry of this table or of what stands in it; null where the game was
    /// installed, for its authors' files aren't there.
    /// </summary>
    public static string? Find(string table, string id, string path)
    {
        string root = Path.GetFullPath(Path.Combine(Package.Folder, "..", "..")), data = Path.Combine(root, "content", "data");
        string[] files = !Directory.Exists(data) ? [] : Directory.Exists(Path.Combine(data, table))
            ? Directory.GetFiles(Path.Combine(data, table), "*.json", SearchOption.AllDirectories) : [];
        foreach (string file in files)
            if (File.ReadAllBytes(file) is var json && json.AsSpan().IndexOf(Encoding.UTF8.GetBytes($"\"{id}\"")) >= 0
                && new JsonText(json).Root[id] is not null)
                return $"{Path.GetRelativePath(root, file).Replace('\\', '/')}:{LineOf(json, path == "" ? id : $"{id}.{path}")}";
        return null;
    }

    /// <summary>The line on which an entry begins, "first-morning.mActions[2]", or whatever around it is written out.</summary>
    public static int LineOf(byte[] json, string path)
    {
        var part = new JsonText(json).Root;
        while (Enter(ref part, ref path)) { }
        return json.AsSpan(0, part.At.Start.Value).Count((byte)'\n') + 1;
    }

    /// <summary>Whether all of the path is written out.</summary>
    public static bool Has(byte[] json, string path)
    {
        var part = new JsonText(json).Root;
        while (Enter(ref part, ref path)) { }
        return path == "";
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
