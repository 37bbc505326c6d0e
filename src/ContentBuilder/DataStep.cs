using System.Text.Json;
using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Starts the game on the tables as their authors wrote them. What it cannot read is a problem; what it asks for is what
/// the package needs.
/// </summary>
static partial class DataStep
{
    public static void Run(Build build)
    {
        foreach (string file in build.Files("data", "*.json").Concat(build.Files("texts", "*.json")))
            CheckWriting(build, file);
        if (build.Problems.Count > 0)
            return;
        Tables.UsePlain(Path.Combine(build.Content, "data"));
        TimeSlice.Length = TimeSpan.MaxValue;
        Known.Watch();
        Tables.TableRead += build.Found.Find;
        Tables.TableRead += build.PackTable;
        Log.ErrorLogged += Report;
        _ = GlobalManager.Instance;
        while (GlobalManager.Instance.State != GlobalState.DataLoaded)
            Scene.Frame(.1f);
        Log.ErrorLogged -= Report;
        Tables.TableRead -= build.Found.Find;
        Tables.TableRead -= build.PackTable;

        // Errors without a trace are about other files of the package, which other steps put there.
        void Report(string text, string trace)
        {
            if (trace == "")
                return;
            // "Trigger/Triggers ...: ... Path: $.DataMap.first-morning.mActions[0]"
            string[] parts = text.Split(Json.PathWord);
            if (parts.Length == 2)
                build.AddProblem(text[..text.IndexOf(' ')], parts[1].Split(' ')[0].Replace("$.", ""),
                    InWords(parts[0][(parts[0].IndexOf(": ", StringComparison.Ordinal) + 2)..].TrimEnd()));
            else
                build.Problems.Add("data", null, text);
        }
    }

    /// <summary>The reader speaks to programmers when a member has another name.</summary>
    static string InWords(string what) => Unmapped().Match(what) is { Success: true, Groups: var found }
        && typeof(Known).Assembly.GetType(found[2].Value) is { } type
            ? Spelling.Correct("member", found[1].Value, Json.Options.GetTypeInfo(type).Properties.Select(static member => member.Name))
            : what;

    [GeneratedRegex("JSON property '([^']+)' could not be mapped to any .NET member contained in type '([^']+)'")]
    private static partial Regex Unmapped();

    /// <summary>A comma is missing, or something was pasted and kept its name.</summary>
    static void CheckWriting(Build build, string file)
    {
        byte[] text = File.ReadAllBytes(Path.Combine(build.Content, file));
        try
        {
            foreach (var part in new JsonText(text).Root.All)
                foreach (var again in part.Parts.Where(static one => one.Key != "").GroupBy(static one => one.Key).SelectMany(static same => same.Skip(1)))
                    build.Problems.Add(file, text.AsSpan(..again.KeyAt.Start).Count((byte)'\n') + 1, $"'{again.Key}' stands here a second time");
        }
        catch (JsonException e)
        {
            build.Problems.Add(file, (int)e.LineNumber! + 1, e.Message.Split(" LineNumber")[0]);
        }
    }
}
