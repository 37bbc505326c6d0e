using System.Text.Json;
using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder.Author;

/// <summary>Copies what an id stands for, or gives it another id wherever it is named.</summary>
public static partial class NamingCommands
{
    public const string Renames = "Renames.json";

    /// <summary>The copy stands behind the original, with the same texts, and is to be written anew there.</summary>
    public static string? Copy(string content, string id, string newID)
    {
        var files = new AuthorsFiles(content);
        var name = new NewName(id, newID);
        if (Refuse(files, name) is { } fault)
            return fault;
        var entries = files.Entries(id).ToList();
        if (entries.Count == 0)
            return $"nothing is written out under '{id}'; '{Spelling.Nearest(id, files.IDs)}' is the nearest";
        foreach (var (file, table, entry) in entries)
        {
            string before = table[..entry.KeyAt.Start], indent = before[(before.LastIndexOf('\n') + 1)..];
            table.Replace(entry.At.End..entry.At.End, $",\n{indent}{name.In(table[entry.KeyAt.Start..entry.At.End])}");
            files.Keep(file, table);
        }
        files.Save(newID);
        return null;
    }

    /// <summary>Also saved games find it under its new name.</summary>
    public static string? Rename(string content, string id, string newID)
    {
        var files = new AuthorsFiles(content);
        var name = new NewName(id, newID);
        if (Refuse(files, name) is { } fault)
            return fault;
        if (CodeWith(content, name) is { } code)
            return $"the game's own code knows it by this name: {code}";
        if (files.ChangeAll(name.Change) == 0)
            return $"no table knows '{id}'; '{Spelling.Nearest(id, files.IDs)}' is the nearest";
        files.Save();
        Remember(content, [name]);
        return null;
    }

    static string? Refuse(AuthorsFiles files, NewName name) =>
        !ID().IsMatch(name.New) ? $"'{name.New}' is no id: small letters, digits and hyphens make one"
        : name.Old.Contains('/') != name.New.Contains('/') ? "a region is named with its place, 'linjiang/ferry', before and after"
        : files.Knows(new(name.New, "")) ? $"there is a '{name.New}' already"
        : null;

    static string? CodeWith(string content, NewName name)
    {
        string folder = Path.Combine(content, "..", "src");
        return !Directory.Exists(folder) ? null : Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            .FirstOrDefault(file => File.ReadAllText(file).Contains($"\"{name.Old}\"", StringComparison.Ordinal));
    }

    /// <summary>Saved games count how many they know, so lines are only ever added.</summary>
    public static void Remember(string content, IEnumerable<NewName> names)
    {
        string file = Path.Combine(content, "data", Renames);
        var table = new JsonText(File.ReadAllBytes(file));
        int end = table.Root.At.End.Value - 1;
        string lines = string.Join(",\n",
            names.Select(static name => $"  {{ \"Old\": {JsonSerializer.Serialize(name.Old)}, \"New\": {JsonSerializer.Serialize(name.New)} }}"));
        int last = table.Root.Parts is [.., var part] ? part.At.End.Value : table.Root.At.Start.Value + 1;
        table.Replace(last..end, (table.Root.Parts.Count > 0 ? ",\n" : "\n") + lines + "\n");
        File.WriteAllBytes(file, table.Changed());
    }

    [GeneratedRegex("^[a-z0-9]+(-[a-z0-9]+)*(/[a-z0-9]+(-[a-z0-9]+)*)?$")]
    private static partial Regex ID();
}
