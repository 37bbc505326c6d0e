namespace Songfeng.ContentBuilder.Author;

/// <summary>The tables and texts as they lie in the content folder, for tools that change them. Nothing is written before <see cref="Save"/>.</summary>
sealed class AuthorsFiles
{
    readonly SortedDictionary<string, byte[]> files = new(StringComparer.Ordinal), changed = new(StringComparer.Ordinal);

    /// <summary>All but the old names, which saved games have to find as they were.</summary>
    public AuthorsFiles(string content)
    {
        foreach (string folder in (string[])["data", "texts"])
            foreach (string path in Directory.EnumerateFiles(Path.Combine(content, folder), "*.json", SearchOption.AllDirectories))
                if (Path.GetFileName(path) != NamingCommands.Renames)
                    files.Add(path, File.ReadAllBytes(path));
    }

    public IEnumerable<JsonText> Tables => files.Keys.Select(Table);

    public IEnumerable<string> IDs => Tables.SelectMany(static table => table.Root.Parts.Select(static part => part.Key));

    /// <summary>Whether any table knows this id, for something of its own or of another.</summary>
    public bool Knows(NewName name) => Tables.Any(table => table.Root.All.Any(part => name.IsIn(part.Key) || part.Text is { } text && name.IsIn(text)));

    /// <summary>What is written out under this id: a person has an entry as such and one for where he stands.</summary>
    public IEnumerable<(string File, JsonText Table, JsonPart Entry)> Entries(string id) =>
        from file in files.Keys.ToArray()
        let table = Table(file)
        let entry = table.Root[id]
        where entry is not null
        select (file, table, entry);

    public int ChangeAll(Action<JsonText> change)
    {
        int count = 0;
        foreach (string file in files.Keys.ToArray())
        {
            var table = Table(file);
            change(table);
            if (table.IsChanged)
            {
                Keep(file, table);
                count++;
            }
        }
        return count;
    }

    public void Keep(string file, JsonText table) => files[file] = changed[file] = table.Changed();

    /// <param name="id">Where this is written out is told, too.</param>
    public void Save(string? id = null)
    {
        foreach (var (file, text) in changed)
        {
            File.WriteAllBytes(file, text);
            Console.WriteLine(Path.GetRelativePath(".", file) + (id is null ? "" : $":{TableText.LineOf(text, id)}"));
        }
    }

    JsonText Table(string file) => new(files[file]);
}
