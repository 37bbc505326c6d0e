using System.Diagnostics;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells which numbers are many times what they were when the tables were last committed, or have turned below 0: of many there is only
/// one, and nothing else says how much is usual. Without git there is nothing to compare.
/// </summary>
static partial class ChangeStep
{
    /// <summary>Whoever finds a better number rarely goes further.</summary>
    const double Times = 5;

    public static void Run(Build build)
    {
        foreach (string file in Encoding.UTF8.GetString(Ask(build, "diff", "--name-only", "--relative", "HEAD", "--", "data", "texts"))
            .Split('\n', StringSplitOptions.RemoveEmptyEntries))
            if (File.Exists(Path.Combine(build.Content, file)) && Ask(build, "show", $"HEAD:./{file}") is { Length: > 0 } before)
            {
                var (text, now) = build.ReadTable(file);
                Compare(new JsonText(before), now, (part, was, number) =>
                {
                    int line = text.AsSpan(..part.At.Start.Value).Count((byte)'\n') + 1;
                    if (!Build.IsMeant(text, line, number))
                        build.Problems.Add(file, line, $"{PathOf(part)}: {number} stands here, and {was} did when it was last committed", canWait: true);
                });
            }
    }

    static void Compare(JsonText before, JsonText now, Action<JsonPart, string, string> tell)
    {
        Go(before.Root, now.Root);

        void Go(JsonPart old, JsonPart part)
        {
            if (part.Parts.Count == 0 && old.Parts.Count == 0)
            {
                // "ConsumeMoney(5)" is still the same call with another number.
                string[] was = Number().Split(before[old.At]), written = Number().Split(now[part.At]);
                if (was.Length == written.Length && was.Where(static (_, i) => i % 2 == 0).SequenceEqual(written.Where(static (_, i) => i % 2 == 0)))
                    for (int i = 1; i < was.Length; i += 2)
                        if (IsFar(was[i], written[i]))
                            tell(part, was[i], written[i]);
            }
            else if (part.Parts.TrueForAll(static one => one.Key != ""))
                foreach (var one in part.Parts)
                    if (old[one.Key] is { } same)
                        Go(same, one);
            // In a list where something has been added nobody knows which is which.
            if (part.Parts.Count == old.Parts.Count && part.Parts.Exists(static one => one.Key == ""))
                foreach (var (same, one) in old.Parts.Zip(part.Parts))
                    Go(same, one);
        }
    }

    static bool IsFar(string was, string now) =>
        double.Parse(was, CultureInfo.InvariantCulture) is not 0 and var old && double.Parse(now, CultureInfo.InvariantCulture) is not 0 and var number
        && number / old is <= 1 / Times or >= Times;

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
            var told = git.StandardError.ReadToEndAsync();
            var answer = new MemoryStream();
            git.StandardOutput.BaseStream.CopyTo(answer);
            git.WaitForExit();
            _ = told.Result;
            return git.ExitCode == 0 ? answer.ToArray() : [];
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return [];
        }
    }

    [GeneratedRegex(@"((?<![\w.])-?\d+(?:\.\d+)?(?:[eE]-?\d+)?(?![\w.]))")]
    private static partial Regex Number();
}
