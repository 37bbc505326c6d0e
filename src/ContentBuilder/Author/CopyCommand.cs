namespace Songfeng.ContentBuilder.Author;

/// <summary>
/// Writes what an id stands for a second time, with the same texts, each part behind the original: there it is to be written
/// anew. All that belongs to it comes with it: somebody's shop, the recipe of a dish, the field on which it grows, and what
/// hears the answers to a question.
/// </summary>
public static class CopyCommand
{
    /// <summary>Rows that go by numbers belong to what they name here: crops and festivals.</summary>
    static readonly string[] owners = ["ItemInfoID", "Story"];

    /// <summary>Where errands, wanted people and members of schools may turn up.</summary>
    static readonly string[] lists = ["SpawnMapIDList", "CommonSpawnLocationList"];

    /// <param name="id">With a table before it, "BountyInfo/umbrella", nothing else that is called so comes along.</param>
    public static string? Run(string content, string id, string newID)
    {
        var files = new AuthorsFiles(content);
        string only = id.Split('/') is [[>= 'A' and <= 'Z', ..] first, _] ? first : "";
        if (only != "")
            id = id[(only.Length + 1)..];
        var name = new NewName(id, newID);
        if (NamingCommands.Refuse(files, name) is { } fault)
            return fault;
        if (id.Contains('/') && id.Split('/')[0] != newID.Split('/')[0])
            return "a region is copied within its place; 'move' puts it elsewhere";
        var triggers = new OwnTriggers(files, name);
        if (triggers.Names.Values.FirstOrDefault(key => files.Knows(new(key, ""))) is { } taken)
            return $"there is a '{taken}' already, and what belongs to '{id}' would be called so";
        int count = 0;
        foreach (var (file, table) in files.All())
        {
            bool isMeant = only == "" || Path.ChangeExtension(file, null).Split('/', '\\').Contains(only);
            foreach (string list in lists)
                if (table.Root[list]?.Parts is { } places && places.FindIndex(place => place.Text == id) is >= 0 and var at)
                {
                    table.Replace(places[at].At.End..places[at].At.End, $", \"{newID}\"");
                    files.Keep(file, table, $"{list}[{at + 1}]");
                }
            foreach (var (path, entry, key, text) in Find(table, name, triggers))
            {
                if (!isMeant && !path.StartsWith(only + '.', StringComparison.Ordinal))
                    continue;
                string before = table[..entry.KeyAt.Start], indent = string.Concat(before[(before.LastIndexOf('\n') + 1)..].TakeWhile(char.IsWhiteSpace));
                table.Replace(entry.At.End..entry.At.End, $",\n{indent}\"{key}\": {text}");
                files.Keep(file, table, path + key);
                count++;
            }
        }
        if (count == 0)
            return $"nothing is written out under '{id}'; '{Spelling.Nearest(id, files.IDs)}' is the nearest";
        files.Save();
        return null;
    }

    /// <summary>Where the copies stand, behind what, and under which keys.</summary>
    static IEnumerable<(string Path, JsonPart Entry, string Key, string Text)> Find(JsonText table, NewName name, OwnTriggers triggers)
    {
        if (name.Old.Split('/') is [var place, var region] && name.New.Split('/')[1] is var newRegion)
        {
            foreach (string member in (string[])["RegionDataDict", "Texts"])
                if (table.Root[place]?["RegionDataDict"]?[region] is not null && table.Root[place]![member]?[region] is { } part)
                    yield return ($"{place}.{member}.", part, newRegion, table[part.At]);
            yield break;
        }
        foreach (var (entry, around) in AuthorsFiles.EntriesIn(table))
            if (entry.Key == name.Old)
                yield return (around, entry, name.New, triggers.In(table[entry.At]));
            else if (around == "" && triggers.Names.TryGetValue(entry.Key, out string? own))
                yield return (around, entry, own, triggers.In(table[entry.At]));
            else if (char.IsAsciiDigit(entry.Key[0]) && Array.Exists(owners, owner => entry[owner]?.Text == name.Old))
            {
                string number = $"{entry.Around!.Parts.Max(static row => int.Parse(row.Key)) + 1}";
                yield return (around, entry, number, name.In(table[entry.At]).Replace($"\"ID\": {entry.Key}", $"\"ID\": {number}"));
            }
        // "Festival.tide.Start" is told of a festival, "Family.smith" of a smith's child.
        foreach (var text in table.Root.Parts)
            if (text.Key.Split('.') is [_, var told, ..] && told == name.Old)
                yield return ("", text, name.In(text.Key), table[text.At]);
    }
}
