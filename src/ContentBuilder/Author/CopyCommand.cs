namespace Songfeng.ContentBuilder.Author;

/// <summary>
/// Writes what an id stands for a second time, with the same texts, each part behind the original: there it is to be written
/// anew. All that belongs to it comes with it, and where it stands in a list of places or questions the copy turns up, too.
/// </summary>
public static class CopyCommand
{
    public static string? Run(string content, string id, string newID)
    {
        var files = new AuthorsFiles(content);
        var own = new Belongings(files, id, newID);
        var name = own.Name;
        if (NamingCommands.Refuse(files, name, files.Entries(newID).Any()) is { } fault)
            return fault;
        if (!AuthorsFiles.IsID(name.Old))
            return $"'{name.Old}' is no id";
        if (name.Old.Contains('/') && name.Old.Split('/')[0] != newID.Split('/')[0])
            return "a region is copied within its place; 'move' puts it elsewhere";
        if (own.WhyUnclear is { } unclear)
            return unclear;
        if (own.Triggers.Names.Values.FirstOrDefault(key => files.Knows(new(key, ""))) is { } taken)
            return $"{files.WhyTaken(taken)}, and what belongs to '{name.Old}' would be called so";
        int count = 0;
        foreach (var (file, table) in files.All())
        {
            foreach (var mention in own.InLists(table))
            {
                string path = mention.Around!.Around!.Key is { Length: > 0 } trigger ? $"{trigger}.{mention.Around.Key}" : mention.Around.Key;
                table.Replace(mention.At.End..mention.At.End, $",{Gap(table, mention.At)}{name.In(table[mention.At])}");
                files.Keep(file, table, $"{path}[{mention.Around.Parts.IndexOf(mention) + 1}]");
            }
            foreach (var (path, entry, key, text) in own.In(file, table))
            {
                table.Replace(entry.At.End..entry.At.End, key == "" ? $",{NewLine(table, entry.At)}{text}"
                    : $",{NewLine(table, entry.KeyAt)}\"{key}\": {KeepLook(table, entry, text)}");
                files.Keep(file, table, path + key);
                count++;
            }
        }
        if (count == 0)
            return files.WhyNothing(name.Old);
        files.Save();
        foreach (string other in own.Others)
            Console.WriteLine($"Something else is called '{name.Old}', too, and was left alone: 'copy {other}/{name.Old} {newID}' copies that.");
        return null;
    }

    /// <summary>A story is seen as the original is, until somebody paints it.</summary>
    static string KeepLook(JsonText table, JsonPart entry, string copy) => entry["QuestStageMap"] is null || entry["LooksLike"] is not null ? copy
        : copy.Insert(1, $"{NewLine(table, entry.Parts[0].KeyAt)}\"LooksLike\": \"{entry.Key}\",");

    /// <summary>As far in as the line on which this begins.</summary>
    static string NewLine(JsonText table, Range at)
    {
        string before = table[..at.Start];
        return '\n' + string.Concat(before[(before.LastIndexOf('\n') + 1)..].TakeWhile(char.IsWhiteSpace));
    }

    /// <summary>What stands in a row with others goes on there; what has its own line gets another.</summary>
    static string Gap(JsonText table, Range at) => table[..at.Start].TrimEnd(' ') is [.., '\n'] ? NewLine(table, at) : " ";
}
