namespace Songfeng.ContentBuilder;

/// <summary>What is otherwise in a part of a table than in another: what it was, or what it was copied from.</summary>
sealed class Comparison
{
    readonly JsonText old, now;
    readonly IReadOnlyList<NewName> renames;
    readonly List<(JsonPart Was, JsonPart Is)> changed = [];
    readonly List<(JsonPart Row, string What)> gone = [];
    readonly List<JsonPart> same = [], added = [];

    /// <param name="renames">Ids that have been changed everywhere meanwhile.</param>
    public Comparison(JsonText old, JsonPart was, JsonText now, JsonPart part, params IReadOnlyList<NewName> renames)
    {
        (this.old, this.now) = (old, now);
        this.renames = renames;
        Compare(was, part);
    }

    public IReadOnlyList<(JsonPart Was, JsonPart Is)> Changed => changed;
    public IReadOnlyList<(JsonPart Row, string What)> Gone => gone;
    public IReadOnlyList<JsonPart> Same => same;
    public IReadOnlyList<JsonPart> Added => added;

    /// <summary>Whether two beside each other have changed places.</summary>
    public bool IsExchanged(JsonPart from, JsonPart part) => changed.Exists(other =>
        other.Is != part && other.Is.Around == part.Around && now[other.Is.At] == old[from.At] && old[other.Was.At] == now[part.At]);

    /// <summary>What all rows of a kind can have. Those that only some have are called otherwise.</summary>
    public static bool IsMember(JsonPart part) => part.Key != "" && char.IsAsciiLetterUpper(part.Key[0]);

    void Compare(JsonPart was, JsonPart part)
    {
        if (part.Parts.Count == 0 && was.Parts.Count == 0)
        {
            if (old[was.At] == now[part.At])
                same.Add(part);
            else
                changed.Add((was, part));
        }
        else if (RowsOf(old, was) is { } left && RowsOf(now, part) is { } rows)
        {
            foreach (var (name, one) in rows)
                if (left.Remove(name, out var known) || left.Remove(NameBefore(name), out known))
                    Compare(known, one);
                else
                    added.Add(one);
            // Rows come and go; members have capitals, or are only a number or a word.
            gone.AddRange(left.Values.Where(one => (one.Parts.Count == 0 || IsMember(one)) && part.Around is not null).Select(one => (part, one.Key)));
        }
        else if (part.Parts.Count == was.Parts.Count)
            foreach (var (before, one) in was.Parts.Zip(part.Parts))
                Compare(before, one);
        // In a list without ids where something has been added or written anew nobody knows which is which.
        else if (part.Parts.Count < was.Parts.Count)
        {
            var missing = new List<JsonPart>();
            int next = 0;
            foreach (var one in was.Parts)
                if (next < part.Parts.Count && old[one.At] == now[part.Parts[next].At])
                    next++;
                else
                    missing.Add(one);
            if (next == part.Parts.Count)
                gone.AddRange(missing.Select(one => (part, NameOf(one))));
        }
        else
            added.AddRange(part.Parts.Where(one => !was.Parts.Exists(before => old[before.At] == now[one.At])));
    }

    /// <summary>By their keys, or in a list by their ids; null if some have none.</summary>
    static Dictionary<string, JsonPart>? RowsOf(JsonText table, JsonPart around)
    {
        var rows = new Dictionary<string, JsonPart>();
        foreach (var one in around.Parts)
            if (one.Key != "")
                rows.TryAdd(one.Key, one);
            else if ((one["id"] ?? one["ID"]) is { } id)
                rows.TryAdd(id.Text ?? table[id.At], one);
            else
                return null;
        return rows;
    }

    string NameBefore(string name) => renames.FirstOrDefault(rename => rename.New == name)?.Old ?? name;

    /// <summary>What something in a list is told by: the first that it says.</summary>
    string NameOf(JsonPart item) => item.All.First(static one => one.Parts.Count == 0) is var first && first.Text is null && first.Key != "" ? first.Key
        : first.Text ?? old[first.At];
}
