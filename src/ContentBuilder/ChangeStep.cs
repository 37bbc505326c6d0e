using System.Diagnostics;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells what has become of a table since it was last committed as it does by a slip: a number that is many times what it was, has turned
/// below 0 or got its digits in another order, a sign or a slot that is another one, two values that have changed places, what a neighbour
/// has instead, and what is gone. Of many things there is only one, and nothing else says what is usual. Without git there is nothing to
/// compare.
/// </summary>
sealed partial class ChangeStep(JsonText old, JsonText now)
{
    /// <summary>Whoever finds a better number rarely goes further.</summary>
    const double Times = 5;

    /// <summary>So many rows away somebody looks for a word; a number comes again by chance.</summary>
    const int Near = 5;

    readonly List<(JsonPart Was, JsonPart Is)> changed = [];
    readonly List<(JsonPart Row, string Member)> gone = [];

    public static void Run(Build build)
    {
        foreach (string file in Encoding.UTF8.GetString(Ask(build, "diff", "--name-only", "--relative", "HEAD", "--", "data", "texts"))
            .Split('\n', StringSplitOptions.RemoveEmptyEntries))
            if (File.Exists(Path.Combine(build.Content, file)) && Ask(build, "show", $"HEAD:./{file}") is { Length: > 0 } committed)
            {
                var (text, parts) = build.ReadTable(file);
                var table = new ChangeStep(new(committed), parts);
                table.FindChanges();
                foreach (var (was, part) in table.changed)
                {
                    int line = text.AsSpan(..part.At.Start.Value).Count((byte)'\n') + 1;
                    if (table.FindSlip(was, part) is var (value, slip) && !Build.IsMeant(text, line, value))
                        build.Problems.Add(file, line, $"{PathOf(part)}: {slip} when it was last committed", canWait: true);
                }
                foreach (var (row, member) in table.gone)
                {
                    int line = text.AsSpan(..row.At.Start.Value).Count((byte)'\n') + 1;
                    if (!Build.IsMeant(text, line, member))
                        build.Problems.Add(file, line, $"{PathOf(row)}: it has no {member}, and had one when it was last committed", canWait: true);
                }
            }
    }

    void FindChanges() => Compare(old.Root, now.Root);

    void Compare(JsonPart was, JsonPart part)
    {
        if (part.Parts.Count == 0 && was.Parts.Count == 0)
        {
            if (old[was.At] != now[part.At])
                changed.Add((was, part));
        }
        else if (part.Parts.TrueForAll(static one => one.Key != ""))
        {
            foreach (var one in part.Parts)
                if (was[one.Key] is { } same)
                    Compare(same, one);
            // Rows come and go; members have capitals, or are only a number or a word.
            foreach (var one in was.Parts)
                if (one.Key != "" && (one.Parts.Count == 0 || char.IsAsciiLetterUpper(one.Key[0])) && part.Around is not null && part[one.Key] is null)
                    gone.Add((part, one.Key));
        }
        // In a list where something has been added nobody knows which is which.
        else if (part.Parts.Count == was.Parts.Count)
            foreach (var (same, one) in was.Parts.Zip(part.Parts))
                Compare(same, one);
    }

    /// <summary>With the value that a comment has to name if it is meant so.</summary>
    (string Value, string Slip)? FindSlip(JsonPart was, JsonPart part)
    {
        var (before, written) = (old[was.At], now[part.At]);
        // "ConsumeMoney(5)" is still the same call with another number.
        var (others, numbers) = (Number().Split(before), Number().Split(written));
        if (numbers.Length == others.Length && numbers.Where(IsBetween).SequenceEqual(others.Where(IsBetween)))
            for (int i = 1; i < numbers.Length; i += 2)
                if (IsFar(others[i], numbers[i]))
                    return (numbers[i], $"{numbers[i]} stands here, and {others[i]} did");
        if (Turned().Replace(before, "±") == Turned().Replace(written, "±") || Slot().Replace(before, "#") == Slot().Replace(written, "#"))
            return (written.Trim('"'), $"{written} stands here, and {before} did");
        string? slip = changed.Exists(other => other.Is != part && other.Is.Around == part.Around && now[other.Is.At] == before && old[other.Was.At] == written)
            ? "it has changed places with another since"
            : FindNeighbour(part) is { } neighbour ? $"{written} stands here, like that of its neighbour '{neighbour.Key}', and {before} did" : null;
        return slip is null ? null : (written.Trim('"'), slip);
    }

    static bool IsBetween(string _, int i) => i % 2 == 0;

    static bool IsFar(string was, string now) =>
        double.Parse(was, CultureInfo.InvariantCulture) is not 0 and var old && double.Parse(now, CultureInfo.InvariantCulture) is not 0 and var number
        && number != old && (number / old is <= 1 / Times or >= Times || was.Order().SequenceEqual(now.Order()));

    /// <summary>The only other row that has the same there, if it stands near this one.</summary>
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
                        && Math.Abs(around.Parts.IndexOf(same.Row) - around.Parts.IndexOf(row)) <= (part.Text is null ? 1 : Near) ? same.Row : null;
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

    /// <summary>In a call, plus for minus, and more for less.</summary>
    [GeneratedRegex(@"(?<=[(,]\s*)(?:[<>]=?|[+-])(?=,)")]
    private static partial Regex Turned();

    /// <summary>The number of who or what is meant in a text, as in "{0}".</summary>
    [GeneratedRegex(@"(?<=<[A-Z]+=|\{)\d")]
    private static partial Regex Slot();

    [GeneratedRegex(@"((?<![\w.])-?\d+(?:\.\d+)?(?:[eE]-?\d+)?(?![\w.]))")]
    private static partial Regex Number();
}
