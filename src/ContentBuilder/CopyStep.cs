namespace Songfeng.ContentBuilder;

/// <summary>
/// Holds a row that was written since the last commit against the one that it was copied from, as nobody can say what it was before. Who
/// copies gives it other words, another price and another place; a number with a nought more, or one text among all that is still
/// the same, comes of a slip.
/// </summary>
static class CopyStep
{
    /// <summary>What has less in common with any other was thought up anew, and may be as it likes.</summary>
    const double Copied = .6;

    /// <summary>Whatever says less is like others by chance.</summary>
    const int Several = 5;

    public static void Run(Build build)
    {
        var slips = new Slips(build);
        foreach (var (file, old) in build.Committed.Tables.Where(static table => table.Key.StartsWith("data/", StringComparison.Ordinal)))
        {
            var now = build.ReadTable(file).Parts;
            JsonText[] known = [.. build.Files("data", "*.json").Where(one => TableOf(one) == TableOf(file))
                .Select(one => build.Committed.Tables.GetValueOrDefault(one) ?? build.ReadTable(one).Parts)];
            foreach (var row in new Comparison(old, old.Root, now, now.Root, build.Committed.Renames).Added)
                if (FindOrigin(known, now, row) is var (table, origin))
                    foreach (var (part, value, slip) in FindSlips(known, table, origin, now, row))
                        slips.Add(file, part, value, $"{slip} in '{Slips.NameOf(origin)}', which is most like it");
        }
        slips.Tell();
    }

    static IEnumerable<(JsonPart Part, string Value, string Slip)> FindSlips(JsonText[] known, JsonText table, JsonPart origin, JsonText now, JsonPart row)
    {
        var changes = new Comparison(table, origin, now, row);
        foreach (var (from, part) in changes.Changed.Where(static change => !Peers.IsName(change.Is.Key)))
            if ((ChangedValue.FindMistyped(table[from.At], now[part.At]) ?? ChangedValue.FindTurned(table[from.At], now[part.At])) is var (was, value))
                yield return (part, value, $"{value} stands here, and {was}");
            else if (SpokenNumbers.FindSlip(table, from, now, part) is var (number, slip))
                yield return (part, number, slip);
        // Two things may have the same price, but are rarely made of the same in the same time.
        if (row["Materials"] is { } materials && changes is { Added.Count: 0, Gone.Count: 0 } && changes.Changed.All(change => change.Is.Text == row.Key))
            yield return (materials, materials.Key, "all of it stands here, as");
        string named = $"'{origin.Key}'";
        if (origin.Key != row.Key && !origin.Key.All(char.IsAsciiDigit)
            && changes.Same.FirstOrDefault(part => part.Text == origin.Key || part.Text?.Contains(named, StringComparison.Ordinal) == true) is { } id)
            yield return (id, origin.Key, $"it still says '{origin.Key}', as");
        // Whoever has only begun to write knows what is left.
        var left = changes.Same.Where(static part => part.IsChinese).ToList();
        if (left.Count < changes.Changed.Count(static change => change.Is.IsChinese))
            foreach (var part in left)
                if (known.SelectMany(static one => one.Root.All).Count(one => one.Text == part.Text) == 1)
                    yield return (part, part.Key, $"“{part.Text}” stands here, as");
    }

    /// <summary>The row of its table that has most in common with it.</summary>
    static (JsonText Table, JsonPart Row)? FindOrigin(JsonText[] known, JsonText now, JsonPart row)
    {
        var says = Read(now, row);
        if (says.Count < Several)
            return null;
        var (share, table, origin) = known
            .SelectMany(table => Like(row, table.Root).Select(other => (Share: ShareOf(says, Read(table, other)), table, other)))
            .Prepend((Share: 0, table: now, other: row)).MaxBy(static like => like.Share);
        return share >= Copied ? (table, origin) : null;
    }

    /// <summary>A table is a file, or a folder in which each file has some of its rows.</summary>
    static string TableOf(string file) => file.Split('/') is [var data, var table, var part, _, ..] ? $"{data}/{table}/{part}" : file;

    /// <summary>All that stand where this one does, whatever the rows around them are called.</summary>
    static IEnumerable<JsonPart> Like(JsonPart row, JsonPart root) => row.Around is not { } around ? [root]
        : Like(around, root).SelectMany(other => Comparison.IsMember(row) ? other.Parts.Where(one => one.Key == row.Key) : other.Parts);

    static double ShareOf(Dictionary<string, string> says, Dictionary<string, string> other) =>
        says.Count(said => other.GetValueOrDefault(said.Key) == said.Value) / (double)Math.Max(says.Count, other.Count);

    /// <summary>All that it says by where, but for its texts and what it calls itself.</summary>
    static Dictionary<string, string> Read(JsonText table, JsonPart row)
    {
        var says = new Dictionary<string, string>();
        Enter(row, "");
        return says;

        void Enter(JsonPart part, string place)
        {
            for (int i = 0; i < part.Parts.Count; i++)
                Enter(part.Parts[i], $"{place}.{(part.Parts[i].Key is { Length: > 0 } key ? key : i)}");
            if (part.Parts.Count == 0 && !part.IsChinese)
                says[place] = part.Text?.Replace($"'{row.Key}'", "''") ?? table[part.At];
        }
    }
}
