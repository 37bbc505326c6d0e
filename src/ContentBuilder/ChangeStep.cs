using System.Text;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells what has become of a table since it was last committed as it does by a slip: a value that is another one as in
/// <see cref="ChangedValue"/>, two that have changed places, what a neighbour has instead, and what is gone. Of many things there is only
/// one, and nothing else says what is usual. Without git there is nothing to compare.
/// </summary>
sealed class ChangeStep(JsonText old, JsonText now, Comparison changes)
{
    /// <summary>So many rows away somebody looks for a word; a number comes again by chance.</summary>
    const int Near = 5;

    /// <summary>In signs. Shorter texts may come again.</summary>
    const int Short = 3;

    const string When = "when it was last committed";

    HashSet<string> Known => field ??= [.. old.Root.All.Select(static part => part.Text).OfType<string>()];

    public static void Run(Build build)
    {
        var slips = new Slips(build);
        if (build.Committed.Tables.Count > 0)
            LookIntoTables(build, slips);
        LookIntoPanels(build, slips);
        slips.Tell();
    }

    static void LookIntoTables(Build build, Slips slips)
    {
        var values = new ChangedValue(
            [.. build.Found.Things.Select(static found => (found.Thing as TableEntry)?.GetName()).OfType<string>()
                .Where(static name => name.Length > 1).Distinct()],
            build.Committed.Renames);
        foreach (var (file, old) in build.Committed.Tables)
        {
            var now = build.ReadTable(file).Parts;
            var changes = new Comparison(old, old.Root, now, now.Root, build.Committed.Renames);
            var step = new ChangeStep(old, now, changes);
            foreach (var (was, part) in changes.Changed)
                if (step.FindSlip(was, part, values) is var (value, slip))
                    slips.Add(file, part, value, $"{slip} {When}");
            foreach (var (row, what) in changes.Gone)
                slips.Add(file, row, what, $"it has no {what}, and had one {When}");
        }
    }

    /// <summary>Line by line, and only one number: whoever moves something means it.</summary>
    static void LookIntoPanels(Build build, Slips slips)
    {
        foreach (var (file, old) in build.Committed.Panels)
        {
            byte[] text = PlainData.ReadFile(Path.Combine(build.Content, file));
            string[] now = Encoding.UTF8.GetString(text).Split('\n');
            string[] gone = [.. old.Except(now)];
            for (int i = 0; i < now.Length; i++)
                if (!old.Contains(now[i]))
                    foreach (string before in gone)
                        if (ChangedValue.FindMistyped(before, now[i]) is var (was, number) && before.Replace(was, number) == now[i])
                            slips.Add(file, text, i + 1, number, $"{number} stands here, and {was} did {When}", $"{number} for {was}");
        }
    }

    /// <summary>With the value that a comment has to name if it is meant so.</summary>
    (string Value, string Slip)? FindSlip(JsonPart from, JsonPart part, ChangedValue values)
    {
        var (before, written) = (old[from.At], now[part.At]);
        string value = written.Trim('"');
        if (part.Text is null && Peers.IsName(part.Key))
            return (value, $"{value} stands here, and {before} did");
        if (ChangedValue.FindNumber(before, written) is var (was, number))
            return (number, $"{number} stands here, and {was} did");
        if (changes.IsExchanged(from, part))
            return (value, $"{written} stands here and {before} beside it, and it was the other way round");
        if (FindNeighbour(part) is { } neighbour)
            return (value, $"{written} stands here, like that of its neighbour '{Slips.NameOf(neighbour)}', and {before} did");
        if (values.FindWord(before, written) is var (known, word))
            return (word, $"{word} stands here, and {known} did");
        if (ChangedValue.FindLostSlot(before, written) is { } slot)
            return (slot, $"it has no {slot}, and had one");
        return part.Text is { Length: > Short } text && Known.Contains(text)
            ? (value, $"{written} stands here, as elsewhere in this table, and {before} did") : SpokenNumbers.FindSlip(old, from, now, part);
    }

    /// <summary>The only other row that has the same there, if it stands near this one and had it before.</summary>
    JsonPart? FindNeighbour(JsonPart part)
    {
        var way = new Stack<JsonPart>();
        for (var row = part; row.Around is { } around; row = around)
        {
            // The members of one thing are no rows.
            if (row != part || row.Key == "")
            {
                var others = around.Parts.Where(other => other != row).Select(other => (Row: other, There: Follow(other, way)))
                    .Where(static other => other.There is not null).ToList();
                if (others.Count > 1)
                    return others.Where(other => now[other.There!.At] == now[part.At]).Take(2).ToArray() is [var same]
                        && Math.Abs(around.Parts.IndexOf(same.Row) - around.Parts.IndexOf(row)) <= (part.Text is null ? 1 : Near)
                            && !changes.Changed.Any(other => other.Is == same.There) ? same.Row : null;
            }
            way.Push(row);
        }
        return null;
    }

    static JsonPart? Follow(JsonPart? from, IEnumerable<JsonPart> way)
    {
        foreach (var step in way)
            from = step.Key == "" ? from?.Parts.ElementAtOrDefault(step.Around!.Parts.IndexOf(step)) : from?[step.Key];
        return from;
    }
}
