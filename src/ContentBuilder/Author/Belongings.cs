namespace Songfeng.ContentBuilder.Author;

/// <summary>
/// What is written out under an id, with all that belongs to it: somebody's shop, the recipe of a dish, the field on which it
/// grows, and what hears the answers to a question.
/// </summary>
sealed class Belongings
{
    /// <summary>Where errands, wanted people and members of schools may turn up.</summary>
    static readonly string[] lists = ["SpawnMapIDList", "CommonSpawnLocationList"];

    /// <summary>What these tables call like something else is no part of it: a past, a notice, a wound.</summary>
    static readonly string[] apart =
    [
        "BountyInfo", "ChrSetting_Experience", "ChrSetting_Family", "InjuryInfo", "ResearchInfo", "ForestObjectInfo", "ForestAreaInfo", "CargoMap",
        "FormationMap",
    ];

    readonly string only;
    readonly string[] kinds;

    /// <param name="id">With a table before it, "BountyInfo/umbrella", nothing else that is called so belongs to it.</param>
    /// <param name="newID">What it is to be called, if it gets another name.</param>
    public Belongings(AuthorsFiles files, string id, string? newID = null)
    {
        only = id.Split('/') is [[>= 'A' and <= 'Z', ..] first, _] ? first : "";
        if (only != "")
            id = id[(only.Length + 1)..];
        Name = new(id, newID ?? id);
        kinds = [.. files.Entries(id).Select(static found => Array.Find(apart, table => IsIn(table, found.File, found.Entry)) ?? "").Distinct()];
        Others = only == "" && kinds.Length > 1 ? [.. kinds.Where(static kind => kind != "")] : [];
        Triggers = new(files, Name);
    }

    public NewName Name { get; }

    /// <summary>Tables in which something else is called so.</summary>
    public string[] Others { get; }

    public OwnTriggers Triggers { get; }

    /// <summary>Several things are called so, and none of them more than the others.</summary>
    public string? WhyUnclear => only == "" && kinds.Length > 1 && !kinds.Contains("")
        ? $"several things are called so: say which, {string.Join(" or ", kinds.Select(kind => $"'{kind}/{Name.Old}'"))}" : null;

    /// <summary>Where it stands in a list of places, or as a card in a deck of questions.</summary>
    public IEnumerable<JsonPart> InLists(JsonText table) =>
        lists.SelectMany(list => table.Root[list]?.Parts ?? []).Where(place => place.Text == Name.Old)
            .Concat(table.Root.Parts.Where(trigger => trigger.Key != Name.Old && !Triggers.Names.ContainsKey(trigger.Key))
                .SelectMany(static trigger => trigger["mActions"]?.Parts ?? [])
                .Where(card => FunctionModel.Functions.Making("ListedText")
                    .Any(function => card.Text?.StartsWith($"{function.Name}('{Name.Old}', $", StringComparison.Ordinal) == true)));

    /// <summary>Its parts in a table, where they stand, and how each is called and written under its new name.</summary>
    public IEnumerable<(string Path, JsonPart Entry, string Key, string Text)> In(string file, JsonText table) =>
        Find(table).Where(found => only != "" ? IsIn(only, file, found.Entry) : !Array.Exists(Others, other => IsIn(other, file, found.Entry)));

    IEnumerable<(string Path, JsonPart Entry, string Key, string Text)> Find(JsonText table)
    {
        if (Name.Old.Split('/') is [var place, var region] && Name.New.Split('/')[1] is var newRegion)
        {
            foreach (string member in (string[])["Texts", "RegionDataDict"])
                if (table.Root[place]?["RegionDataDict"]?[region] is not null && table.Root[place]![member]?[region] is { } part)
                    yield return ($"{place}.{member}.", part, newRegion, table[part.At]);
            yield break;
        }
        foreach (var (entry, around) in AuthorsFiles.EntriesIn(table))
            if (AuthorsFiles.IDOf(entry) == Name.Old)
                yield return (around, entry, entry.Key == "" ? "" : Name.New, Triggers.In(table[entry.At]));
            else if (around == "" && Triggers.Names.TryGetValue(entry.Key, out string? own))
                yield return (around, entry, own, Triggers.In(table[entry.At]));
            else if (AuthorsFiles.IsRowOf(entry, Name.Old))
            {
                string number = $"{entry.Around!.Parts.Max(static row => int.Parse(row.Key)) + 1}";
                yield return (around, entry, number, Triggers.In(table[entry.At]).Replace($"\"ID\": {entry.Key}", $"\"ID\": {number}"));
            }
        // "Festival.tide.Start" is told of a festival, "Family.smith" of a smith's child.
        foreach (var text in table.Root.Parts)
            if (text.Key.Split('.') is [_, var told, ..] && told == Name.Old)
                yield return ("", text, Name.In(text.Key), table[text.At]);
    }

    /// <summary>What is told of a past belongs to it.</summary>
    static bool IsIn(string table, string file, JsonPart entry) =>
        entry.Around?.Key == table || Path.ChangeExtension(file, null).Split('/', '\\').Contains(table)
        || table.StartsWith("ChrSetting_", StringComparison.Ordinal) && entry.Key.Contains('.') && !entry.Key.StartsWith("Festival.", StringComparison.Ordinal);
}
