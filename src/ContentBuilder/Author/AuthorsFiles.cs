using System.Text.Json;

namespace Songfeng.ContentBuilder.Author;

/// <summary>The tables and texts as they lie in the content folder, for tools that change them. Nothing is written before <see cref="Save"/>.</summary>
sealed class AuthorsFiles
{
    readonly string data;
    readonly SortedDictionary<string, byte[]> files = new(StringComparer.Ordinal), changed = new(StringComparer.Ordinal);
    readonly Dictionary<string, JsonText> read = [];
    readonly List<(string File, string Path)> written = [];

    /// <summary>All but the old names, which saved games have to find as they were, and the trees of tasks, which name nothing in tables.</summary>
    public AuthorsFiles(string content)
    {
        data = Path.Combine(content, "data");
        foreach (string folder in (string[])["data", "texts"])
            foreach (string path in Directory.EnumerateFiles(Path.Combine(content, folder), "*.json", SearchOption.AllDirectories))
                if (Path.GetFileName(path) != NamingCommands.Renames && Path.GetFileName(Path.GetDirectoryName(path)) != "Behaviour")
                    files.Add(path, PlainData.ReadFile(path));
    }

    public IEnumerable<string> IDs => All().SelectMany(static file => EntriesIn(file.Table)).Select(static entry => IDOf(entry.Entry)).Where(IsID);

    public string WhyNothing(string id) => $"nothing is written out under '{id}'; '{Spelling.Nearest(id, IDs)}' is the nearest";

    /// <summary>There is a 'kite' already: content/data/ItemInfo/ItemInfo/sundries.json:12.</summary>
    public string WhyTaken(string id)
    {
        var mentions = All().SelectMany(file => file.Table.Root.All.Where(part => part.Key == id || part.Text == id),
            static (file, part) => (file.Name, file.Table, part));
        foreach (var (file, table, part) in Entries(id).Concat(mentions))
            return $"there is a '{id}' already: {Path.GetRelativePath(".", file)}:{table[..part.At.Start].Count(static sign => sign == '\n') + 1}";
        return $"there is a '{id}' already";
    }

    /// <summary>Places that have a region of this name.</summary>
    public IReadOnlyList<string> PlacesWith(string region) =>
    [
        .. All().SelectMany(static file => file.Table.Root.Parts).Where(place => place["RegionDataDict"]?[region] is not null)
            .Select(static place => place.Key),
    ];

    /// <summary>Small words, and no numbers: those mean something else in each table.</summary>
    public static bool IsID(string word) => word.Length > 1 && char.IsAsciiLetterLower(word[0]) && !word.Any(char.IsAsciiLetterUpper);

    /// <summary>Whether any table knows this id, for something of its own or of another.</summary>
    public bool Knows(NewName name) => All().Any(file => file.Table.Root.All.Any(part => name.IsIn(part.Key) || part.Text is { } text && name.IsIn(text)));

    /// <summary>
    /// What is written out under this id: a person has an entry as such, one for where he stands and one for what he sells,
    /// a thing one for its recipe, too. The first are in tables that hold nothing else, the others in a part of one.
    /// </summary>
    public IEnumerable<(string File, JsonText Table, JsonPart Entry)> Entries(string id) =>
        from file in All()
        from entry in EntriesIn(file.Table).Select(static entry => entry.Entry)
        where IDOf(entry) == id
        select (file.Name, file.Table, entry);

    /// <summary>Rows that go by numbers belong to what they name here: crops and festivals.</summary>
    static readonly string[] owners = ["ItemInfoID", "Story"];

    public IEnumerable<(string File, JsonText Table, JsonPart Entry)> RowsOf(string id) =>
        from file in All()
        from entry in EntriesIn(file.Table).Select(static entry => entry.Entry)
        where IsRowOf(entry, id)
        select (file.Name, file.Table, entry);

    public static bool IsRowOf(JsonPart entry, string id) =>
        entry.Key is [>= '0' and <= '9', ..] && Array.Exists(owners, owner => entry[owner]?.Text == id);

    /// <summary>Whether something in this folder or table is called so.</summary>
    public bool Has(string table, string id) =>
        Entries(id).Any(found => Path.GetRelativePath(data, found.File).Replace('\\', '/').StartsWith(table, StringComparison.Ordinal));

    public int ChangeAll(Action<JsonText> change)
    {
        int count = 0;
        foreach (var (file, table) in All())
        {
            change(table);
            if (table.IsChanged)
            {
                Keep(file, table);
                count++;
            }
        }
        return count;
    }

    /// <param name="path">What is new there, "linjiang.RegionDataDict.ferry"; it is told with its line.</param>
    public void Keep(string file, JsonText table, string path = "")
    {
        files[file] = changed[file] = table.Changed();
        read.Remove(file);
        if (path != "")
            written.Add((file, path));
    }

    public void Save()
    {
        foreach (var (file, text) in changed)
        {
            File.WriteAllBytes(file, text);
            string[] lines = [.. written.Where(one => one.File == file).Select(one => $":{TableText.LineOf(text, one.Path)}").Distinct()];
            foreach (string line in lines.DefaultIfEmpty(""))
                Console.WriteLine(Path.GetRelativePath(".", file) + line);
        }
    }

    public IEnumerable<(string Name, JsonText Table)> All()
    {
        foreach (string file in files.Keys.ToArray())
        {
            if (!read.TryGetValue(file, out var table))
                read.Add(file, table = Read(file));
            yield return (file, table);
        }
    }

    /// <exception cref="FormatException">Nothing can be changed there before it is mended.</exception>
    JsonText Read(string file)
    {
        try
        {
            return new(files[file]);
        }
        catch (JsonException e)
        {
            var (line, what) = JsonFault.Find(files[file], e);
            throw new FormatException($"{Path.GetRelativePath(".", file)}:{line}: {what}", e);
        }
    }

    /// <summary>Members of a table begin with a capital, and ids don't. Lines of talk stand in a list, and each says its own id.</summary>
    public static IEnumerable<(JsonPart Entry, string Path)> EntriesIn(JsonText table) =>
        table.Root.Parts.Where(static part => part.Key != "" && !OtherWords.IsList(part.Key))
            .SelectMany(static part => !char.IsAsciiLetterUpper(part.Key[0]) ? [(part, "")]
            : part.Parts.Where(static entry => IDOf(entry) != "" && entry.Parts.Exists(static member => member.Key != ""))
                .Select((entry, i) => (entry, entry.Key == "" ? $"{part.Key}[{i + 1}]" : part.Key + '.')));

    public static string IDOf(JsonPart entry) => entry.Key == "" ? entry["id"]?.Text ?? "" : entry.Key;
}
