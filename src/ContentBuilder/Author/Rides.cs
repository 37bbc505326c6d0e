namespace Songfeng.ContentBuilder.Author;

/// <summary>Coaches and boats are written under the place from which they leave, so they move with their region.</summary>
static class Rides
{
    const string Coaches = "StableInfoMap", Boats = "FerryInfoMap", Prices = "CostMap";

    public static void Move(AuthorsFiles files, string source, string target, IReadOnlyDictionary<string, string> regions)
    {
        foreach (var (file, table) in files.All())
            if (table.Root[Boats]?[source] is { } boats && boats.Parts.Exists(boat => regions.ContainsKey(boat.Key)))
            {
                MoveBoats(table, boats, target, regions);
                files.Keep(file, table);
            }
        foreach (var (file, table) in files.All())
            if (table.Root[Coaches]?[source]?["Region"]?.Text is { } station && regions.ContainsKey(station))
            {
                // Whoever went to the old place by coach now comes out at the new one.
                foreach (var coach in table.Root[Coaches]!.Parts)
                    if (coach[Prices] is { } prices)
                        Rename(table, prices, source, target);
                files.Keep(file, table);
            }
        foreach (var (file, table) in files.All())
            if (table.Root[Coaches]?[source]?["Region"]?.Text is { } station && regions.ContainsKey(station))
            {
                Rename(table, table.Root[Coaches]!, source, target);
                files.Keep(file, table);
            }
    }

    static void MoveBoats(JsonText table, JsonPart boats, string target, IReadOnlyDictionary<string, string> regions)
    {
        var leaving = boats.Parts.ToLookup(boat => regions.ContainsKey(boat.Key));
        var written = leaving[true].Select(boat => WithKey(table, boat, regions[boat.Key])).ToList();
        if (boats.Around![target] is { } there)
            table.ReplaceMembers(there, there.Parts.Select(table.Written).Concat(written));
        else
            table.Replace(boats.At.End..boats.At.End, $",\n    \"{target}\": {{{string.Join(',', written)} }}");
        if (leaving[false].Any())
            table.ReplaceMembers(boats, leaving[false].Select(table.Written));
        else
            table.Replace(boats.At, "{}");
    }

    /// <summary>What was kept for the new name is gone.</summary>
    static void Rename(JsonText table, JsonPart around, string old, string now) =>
        table.ReplaceMembers(around, around.Parts.Where(part => part.Key != now)
            .Select(part => part.Key == old ? WithKey(table, part, now) : table.Written(part)));

    static string WithKey(JsonText table, JsonPart part, string key)
    {
        string written = table.Written(part), old = $"\"{part.Key}\"";
        int at = written.IndexOf(old, StringComparison.Ordinal);
        return $"{written[..at]}\"{key}\"{written[(at + old.Length)..]}";
    }
}
