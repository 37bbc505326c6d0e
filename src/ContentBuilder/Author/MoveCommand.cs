/*
 * Works out which regions of a place go along, renames them across the tables, and only then
 * carries their entries into the target. From the renaming on, Run looks for them by their new
 * names, even while they still stand in the old place. The steps share one AuthorsFiles, which is
 * saved once near the end, before the names are remembered.
 */
namespace Songfeng.ContentBuilder.Author;

/// <summary>Moves a region into another place, with all that can be reached from it without leaving the old one.</summary>
public static class MoveCommand
{
    const string Regions = "RegionDataDict", Texts = "Texts";

    /// <summary>
    /// Null means done; a text tells why it was refused, and nothing has been saved by then.
    /// </summary>
    public static string? Run(string content, string region, string target)
    {
        var files = new AuthorsFiles(content);
        if (region.Split('/') is not [var source, var first] || Place(files, source)?[Regions]?[first] is null)
            return $"there is no region '{region}'";
        if (source == target || Place(files, target) is not { } into)
            return $"it can't go to '{target}'";
        var group = Reachable(source, Place(files, source)![Regions]!, first);
        // One region has to stay, for the first that does also takes over as start or map centre
        // below.
        if (Place(files, source)![Regions]!.Parts.FirstOrDefault(stays => !group.Contains(stays.Key)) is not { Key: var remaining })
            return $"nothing would be left of '{source}': all of its regions can be reached from this one. Take away the exits that are to be gone first";

        // The first word of a region's id names its picture.
        var taken = into[Regions]!.Parts.Select(static part => part.Key).ToHashSet();
        // Adding to the set claims a name at once, so no two regions get the same: if the target
        // has "ferry" and "ferry-1", a moved "ferry" becomes "ferry-2".
        var regions = group.ToDictionary(static id => id,
            id => Enumerable.Range(0, int.MaxValue).Select(i => i == 0 ? id : $"{id}-{i}").First(taken.Add));
        Rides.Move(files, source, target, regions);
        var names = regions.Select(region => new NewName($"{source}/{region.Key}", $"{target}/{region.Value}")).ToList();
        foreach (var name in names)
            files.ChangeAll(table => name.Change(table));
        var moved = regions.Values.ToHashSet();
        foreach (string member in (string[])[Regions, Texts])
        {
            var written = new List<string>();
            Change(files, source, (table, place) =>
            {
                // An entry with nothing in it stays behind, even under a moved name.
                var leaving = place[member]!.Parts.ToLookup(part => moved.Contains(part.Key) && part.Parts.Count > 0);
                written.AddRange(leaving[true].Select(table.Written));
                table.ReplaceMembers(place[member]!, leaving[false].Select(table.Written));
            });
            Change(files, target, (table, place) => table.ReplaceMembers(place[member]!, place[member]!.Parts.Select(table.Written).Concat(written)));
        }
        Change(files, source, (table, place) =>
        {
            foreach (string member in (string[])["StartRegionID", "MapCenterID"])
                if (place[member] is { Text: { } id } part && moved.Contains(id))
                    table.Replace(part.At, $"\"{remaining}\"");
        });
        files.Save();
        NamingCommands.Remember(content, names);
        return null;
    }

    /// <summary>
    /// Other things may share the id, so only an entry with regions counts as the place.
    /// </summary>
    static JsonPart? Place(AuthorsFiles files, string id) =>
        files.Entries(id).Select(static found => found.Entry).FirstOrDefault(static entry => entry[Regions] is not null);

    static void Change(AuthorsFiles files, string place, Action<JsonText, JsonPart> change)
    {
        var (file, table, entry) = files.Entries(place).First(static found => found.Entry[Regions] is not null);
        change(table, entry);
        files.Keep(file, table);
    }

    /// <summary>In the order in which somebody would come through.</summary>
    static List<string> Reachable(string place, JsonPart regions, string first)
    {
        var found = new List<string> { first };
        // The list grows while it is walked, and what is already found isn't added again, so exits
        // that lead in a circle come to an end. A region that only leads into the group isn't
        // found.
        for (int i = 0; i < found.Count; i++)
            foreach (var exit in regions[found[i]]?["ExitInfoList"]?.Parts ?? [])
                if (exit["LocationID"]?.Text == place && exit["RegionID"]?.Text is { } next && !found.Contains(next))
                    found.Add(next);
        return found;
    }
}
