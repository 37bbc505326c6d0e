namespace Songfeng.ContentBuilder.Author;

/// <summary>
/// Writes what an id stands for a second time, with the same texts, each part behind the original: there it is to be written
/// anew. All that belongs to it comes with it: somebody's shop, the recipe of a dish, the field on which it grows, and what
/// hears the answers to a question.
/// </summary>
public static class CopyCommand
{
    /// <summary>Where errands, wanted people and members of schools may turn up.</summary>
    static readonly string[] lists = ["SpawnMapIDList", "CommonSpawnLocationList"];

    /// <summary>What these tables call like something else is no part of it: a past, a notice, a wound.</summary>
    static readonly string[] apart =
    [
        "BountyInfo", "ChrSetting_Experience", "ChrSetting_Family", "InjuryInfo", "ResearchInfo", "ForestObjectInfo", "ForestAreaInfo", "CargoMap",
        "FormationMap",
    ];

    /// <param name="id">With a table before it, "BountyInfo/umbrella", nothing else that is called so comes along.</param>
    public static string? Run(string content, string id, string newID)
    {
        var files = new AuthorsFiles(content);
        string only = id.Split('/') is [[>= 'A' and <= 'Z', ..] first, _] ? first : "";
        if (only != "")
            id = id[(only.Length + 1)..];
        var name = new NewName(id, newID);
        if (NamingCommands.Refuse(files, name, files.Entries(newID).Any()) is { } fault)
            return fault;
        if (id.Contains('/') && id.Split('/')[0] != newID.Split('/')[0])
            return "a region is copied within its place; 'move' puts it elsewhere";
        string[] kinds = [.. files.Entries(id).Select(static found => Array.Find(apart, table => IsIn(table, found.File, found.Entry)) ?? "").Distinct()];
        if (only == "" && kinds.Length > 1 && !kinds.Contains(""))
            return $"several things are called so: say which, {string.Join(" or ", kinds.Select(kind => $"'{kind}/{id}'"))}";
        string[] others = only == "" && kinds.Length > 1 ? [.. kinds.Where(static kind => kind != "")] : [];
        var triggers = new OwnTriggers(files, name);
        if (triggers.Names.Values.FirstOrDefault(key => files.Knows(new(key, ""))) is { } taken)
            return $"there is a '{taken}' already, and what belongs to '{id}' would be called so";
        int count = 0;
        foreach (var (file, table) in files.All())
        {
            foreach (var mention in FindLists(table, name, triggers))
            {
                string path = mention.Around!.Around!.Key is { Length: > 0 } trigger ? $"{trigger}.{mention.Around.Key}" : mention.Around.Key;
                table.Replace(mention.At.End..mention.At.End, $",{Gap(table, mention.At)}{name.In(table[mention.At])}");
                files.Keep(file, table, $"{path}[{mention.Around.Parts.IndexOf(mention) + 1}]");
            }
            foreach (var (path, entry, key, text) in Find(table, name, triggers))
            {
                if (only != "" ? !IsIn(only, file, entry) : Array.Exists(others, other => IsIn(other, file, entry)))
                    continue;
                table.Replace(entry.At.End..entry.At.End, $",{NewLine(table, entry.KeyAt)}\"{key}\": {text}");
                files.Keep(file, table, path + key);
                count++;
            }
        }
        if (count == 0)
            return $"nothing is written out under '{id}'; '{Spelling.Nearest(id, files.IDs)}' is the nearest";
        files.Save();
        foreach (string other in others)
            Console.WriteLine($"Something else is called '{id}', too, and was left alone: 'copy {other}/{id} {newID}' copies that.");
        return null;
    }

    /// <summary>What is told of a past belongs to it.</summary>
    static bool IsIn(string table, string file, JsonPart entry) =>
        entry.Around?.Key == table || Path.ChangeExtension(file, null).Split('/', '\\').Contains(table)
        || table.StartsWith("ChrSetting_", StringComparison.Ordinal) && entry.Key.Contains('.') && !entry.Key.StartsWith("Festival.", StringComparison.Ordinal);

    /// <summary>As far in as the line on which this begins.</summary>
    static string NewLine(JsonText table, Range at)
    {
        string before = table[..at.Start];
        return '\n' + string.Concat(before[(before.LastIndexOf('\n') + 1)..].TakeWhile(char.IsWhiteSpace));
    }

    /// <summary>What stands in a row with others goes on there; what has its own line gets another.</summary>
    static string Gap(JsonText table, Range at) => table[..at.Start].TrimEnd(' ') is [.., '\n'] ? NewLine(table, at) : " ";

    /// <summary>Where it stands in a list of places, or as a card in a deck of questions: the copy turns up there, too.</summary>
    static IEnumerable<JsonPart> FindLists(JsonText table, NewName name, OwnTriggers triggers) =>
        lists.SelectMany(list => table.Root[list]?.Parts ?? []).Where(place => place.Text == name.Old)
            .Concat(table.Root.Parts.Where(trigger => trigger.Key != name.Old && !triggers.Names.ContainsKey(trigger.Key))
                .SelectMany(static trigger => trigger["mActions"]?.Parts ?? [])
                .Where(card => FunctionModel.Functions.Making("ListedText")
                    .Any(function => card.Text?.StartsWith($"{function.Name}('{name.Old}', $", StringComparison.Ordinal) == true)));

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
            else if (AuthorsFiles.IsRowOf(entry, name.Old))
            {
                string number = $"{entry.Around!.Parts.Max(static row => int.Parse(row.Key)) + 1}";
                yield return (around, entry, number, triggers.In(table[entry.At]).Replace($"\"ID\": {entry.Key}", $"\"ID\": {number}"));
            }
        // "Festival.tide.Start" is told of a festival, "Family.smith" of a smith's child.
        foreach (var text in table.Root.Parts)
            if (text.Key.Split('.') is [_, var told, ..] && told == name.Old)
                yield return ("", text, name.In(text.Key), table[text.At]);
    }
}
