using System.Buffers;
using System.Collections;
using System.Text.Json;
using System.Text.RegularExpressions;
using System.Text.Unicode;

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
        if (!build.ChecksOnly)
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
                    InWords(parts[0][(parts[0].IndexOf(": ", StringComparison.Ordinal) + 2)..].TrimEnd(), parts[1].Split(' ')[0]));
            else
                build.Problems.Add("data", null, text);
        }
    }

    /// <summary>The reader speaks to programmers when a member has another name or another kind of value.</summary>
    static string InWords(string what, string path)
    {
        var unmapped = Unmapped().Match(what);
        if (unmapped.Success && TypeOf(unmapped.Groups[2].Value) is { } owner)
            return FindAround(owner, unmapped.Groups[1].Value) is { } around
                ? $"'{unmapped.Groups[1].Value}' belongs to the {around.Name} around it, not here"
                : Spelling.Correct("member", unmapped.Groups[1].Value, Json.Options.GetTypeInfo(owner).Properties.Select(static member => member.Name));
        if (Unconverted().Match(what) is not { Success: true } wrong || TypeOf(wrong.Groups[1].Value) is not { } wanted)
            return what;
        // Of what is read all at once only the whole is named.
        string last = path.Split('.')[^1].Split('[')[0];
        wanted = Json.Options.GetTypeInfo(wanted).Properties.FirstOrDefault(member => member.Name == last)?.PropertyType ?? wanted;
        wanted = Nullable.GetUnderlyingType(wanted) ?? wanted;
        return wanted == typeof(bool) ? "true or false is wanted here"
            : wanted.IsPrimitive ? "a number is wanted here"
            : wanted == typeof(string) ? "a text between quotes is wanted here"
            : wanted.IsAssignableTo(typeof(IEnumerable)) && !wanted.IsAssignableTo(typeof(IDictionary)) ? "a list is wanted here: [ ... ]"
            : "members are wanted here: { ... }";
    }

    /// <summary>What holds such things and has a member of this name itself.</summary>
    static Type? FindAround(Type inner, string member) => Array.Find(inner.Assembly.GetTypes(), type =>
        type.Namespace == inner.Namespace && type.GetField(member) is not null
        && Array.Exists(type.GetFields(), field => field.FieldType == inner || field.FieldType.GetGenericArguments().Contains(inner)));

    static Type? TypeOf(string name) => Type.GetType(name) ?? typeof(Known).Assembly.GetType(name);

    [GeneratedRegex("JSON property '([^']+)' could not be mapped to any .NET member contained in type '([^']+)'")]
    private static partial Regex Unmapped();

    [GeneratedRegex(@"JSON value could not be converted to (.+?)\.(?:\s|$)")]
    private static partial Regex Unconverted();

    /// <summary>A comma is missing, something was pasted and kept its name, or a text says what none may.</summary>
    static void CheckWriting(Build build, string file)
    {
        byte[] text = PlainData.ReadFile(Path.Combine(build.Content, file));
        if (Utf8.ToUtf16(text, new char[text.Length], out int good, out _, replaceInvalidSequences: false) != OperationStatus.Done)
        {
            build.Problems.Add(file, text.AsSpan(..good).Count((byte)'\n') + 1, "these signs are no UTF-8: the file has to be saved in that encoding");
            return;
        }
        try
        {
            foreach (var part in build.ReadTable(file).Parts.Root.All)
            {
                foreach (var again in part.Parts.Where(static one => one.Key != "").GroupBy(static one => one.Key).SelectMany(static same => same.Skip(1)))
                    build.Problems.Add(file, LineOf(again), $"'{again.Key}' stands here a second time");
                if (part.Text is { } said && Ages.Judge(said) is { } young)
                    build.Problems.Add(file, LineOf(part), young);
                // What goes by numbers says its own once more.
                if (part["ID"] is { } own && int.TryParse(part.Key, out int number) && int.TryParse(text.AsSpan(own.At), out int other) && other != number)
                    build.Problems.Add(file, LineOf(own), $"it stands under {number}, and its ID is {other}");
            }

            int LineOf(JsonPart part) => text.AsSpan(..part.KeyAt.Start).Count((byte)'\n') + 1;
        }
        catch (JsonException e)
        {
            var (line, what) = JsonFault.Find(text, e);
            build.Problems.Add(file, line, what);
        }
    }
}
