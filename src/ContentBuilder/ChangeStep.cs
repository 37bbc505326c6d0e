using System.Diagnostics;
using System.Text;
using Songfeng.ContentBuilder.Author;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells what has become of a table since it was last committed as it does by a slip: a value that is another one as in
/// <see cref="ChangedValue"/>, two that have changed places, what a neighbour has instead, and what is gone. Of many things there is only
/// one, and nothing else says what is usual. Without git there is nothing to compare.
/// </summary>
sealed class ChangeStep(JsonText old, JsonText now)
{
    /// <summary>So many rows away somebody looks for a word; a number comes again by chance.</summary>
    const int Near = 5;

    /// <summary>In signs. Shorter texts may come again.</summary>
    const int Short = 3;

    readonly List<(JsonPart Was, JsonPart Is)> changed = [];
    readonly List<(JsonPart Row, string What)> gone = [];

    HashSet<string> Known => field ??= [.. old.Root.All.Select(static part => part.Text).OfType<string>()];

    public static void Run(Build build)
    {
        string[] files = Encoding.UTF8.GetString(Ask(build, "diff", "--name-only", "--relative", "HEAD", "--", "data", "texts"))
            .Split('\n', StringSplitOptions.RemoveEmptyEntries);
        if (files.Length == 0)
            return;
        var values = new ChangedValue(
            [.. build.Found.Things.Select(static found => (found.Thing as TableEntry)?.GetName()).OfType<string>()
                .Where(static name => name.Length > 1).Distinct()],
            [.. FindRenames(build)]);
        var slips = new List<(string File, int Line, string Path, string What)>();
        foreach (string file in files)
            if (File.Exists(Path.Combine(build.Content, file)) && Ask(build, "show", $"HEAD:./{file}") is { Length: > 0 } committed)
            {
                var (text, parts) = build.ReadTable(file);
                var old = new JsonText(committed);
                var table = new ChangeStep(old, parts);
                table.Compare(old.Root, parts.Root);
                foreach (var (was, part) in table.changed)
                    if (table.FindSlip(was, part, values) is var (value, slip))
                        Tell(part, value, slip);
                foreach (var (row, what) in table.gone)
                    Tell(row, what, $"it has no {what}, and had one");

                void Tell(JsonPart part, string value, string slip)
                {
                    int line = text.AsSpan(..part.At.Start.Value).Count((byte)'\n') + 1;
                    if (!Build.IsMeant(text, line, value))
                        slips.Add((file, line, PathOf(part), slip));
                }
            }
        // Who changes the same again and again means it.
        foreach (var alike in slips.GroupBy(static slip => slip.What))
            if (alike.Count() == 1)
                build.Problems.Add(alike.First().File, alike.First().Line, $"{alike.First().Path}: {alike.Key} when it was last committed", canWait: true);
    }

    /// <summary>What has another id since is called so everywhere.</summary>
    static IEnumerable<NewName> FindRenames(Build build) =>
        Ask(build, "show", $"HEAD:./data/{NamingCommands.Renames}") is { Length: > 0 } known ? Archives.Renames.Skip(new JsonText(known).Root.Parts.Count) : [];

    void Compare(JsonPart was, JsonPart part)
    {
        if (part.Parts.Count == 0 && was.Parts.Count == 0)
        {
            if (old[was.At] != now[part.At])
                changed.Add((was, part));
        }
        else if (part.Parts.TrueForAll(static one => one.Key != "") && was.Parts.TrueForAll(static one => one.Key != ""))
        {
            foreach (var one in part.Parts)
                if (was[one.Key] is { } same)
                    Compare(same, one);
            // Rows come and go; members have capitals, or are only a number or a word.
            foreach (var one in was.Parts)
                if ((one.Parts.Count == 0 || char.IsAsciiLetterUpper(one.Key[0])) && part.Around is not null && part[one.Key] is null)
                    gone.Add((part, one.Key));
        }
        else if (part.Parts.Count == was.Parts.Count)
            foreach (var (same, one) in was.Parts.Zip(part.Parts))
                Compare(same, one);
        // In a list where something has been added or written anew nobody knows which is which.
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
    }

    /// <summary>What something in a list is told by: the first that it says.</summary>
    string NameOf(JsonPart item) => item.All.First(static one => one.Parts.Count == 0) is var first && first.Text is null && first.Key != "" ? first.Key
        : first.Text ?? old[first.At];

    /// <summary>With the value that a comment has to name if it is meant so.</summary>
    (string Value, string Slip)? FindSlip(JsonPart from, JsonPart part, ChangedValue values)
    {
        var (before, written) = (old[from.At], now[part.At]);
        string value = written.Trim('"');
        if (ChangedValue.FindNumber(before, written) is var (was, number))
            return (number, $"{number} stands here, and {was} did");
        if (changed.Exists(other => other.Is != part && other.Is.Around == part.Around && now[other.Is.At] == before && old[other.Was.At] == written))
            return (value, $"{written} stands here and {before} beside it, and it was the other way round");
        if (FindNeighbour(part) is { } neighbour)
            return (value, $"{written} stands here, like that of its neighbour '{neighbour.Key}', and {before} did");
        if (values.FindWord(before, written) is var (known, word))
            return (word, $"{word} stands here, and {known} did");
        if (ChangedValue.FindLostSlot(before, written) is { } slot)
            return (slot, $"it has no {slot}, and had one");
        return part.Text is { Length: > Short } text && Known.Contains(text)
            ? (value, $"{written} stands here, as elsewhere in this table, and {before} did") : null;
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
                            && !changed.Exists(other => other.Is == same.There) ? same.Row : null;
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

    static string PathOf(JsonPart part) => part.Around is not { } around ? ""
        : $"{PathOf(around)}{(part.Key == "" ? $"[{around.Parts.IndexOf(part)}]" : $".{part.Key}")}".TrimStart('.');

    /// <summary>Nothing if it fails.</summary>
    static byte[] Ask(Build build, params string[] words)
    {
        try
        {
            using var git = Process.Start(new ProcessStartInfo("git", words)
            {
                WorkingDirectory = build.Content, RedirectStandardOutput = true, RedirectStandardError = true,
            })!;
            var complaint = git.StandardError.ReadToEndAsync();
            var answer = new MemoryStream();
            git.StandardOutput.BaseStream.CopyTo(answer);
            git.WaitForExit();
            _ = complaint.Result;
            return git.ExitCode == 0 ? answer.ToArray() : [];
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return [];
        }
    }
}
