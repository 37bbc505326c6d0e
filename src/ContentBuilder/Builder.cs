using System.Diagnostics;
using System.Text;
using System.Text.RegularExpressions;
using Songfeng.ContentBuilder.Sound;

namespace Songfeng.ContentBuilder;

/// <summary>What a step works with. Files are named as seen from the content folder.</summary>
public sealed class Build(string content, string package, bool checkOnly)
{
    public string Content { get; } = content;

    /// <summary>Nothing will be written: that isn't wanted, or something is wrong already.</summary>
    public bool ChecksOnly => checkOnly || Problems.Count > 0;

    public Problems Problems { get; } = new();

    /// <summary>What is in all tables that the game has read.</summary>
    public FoundInTables Found { get; } = new();

    /// <summary>Once all tables have been read.</summary>
    public IReadOnlyList<Peers> Peers => field ??= [.. ContentBuilder.Peers.Find(Found.Things)];

    public IReadOnlyList<Peers> Calls => field ??= [.. ContentBuilder.Peers.FindCalls(Found)];

    public Committed Committed => field ??= new(this);

    /// <summary>Everything that belongs into the package. It waits for the end, so that a mistake leaves the last good one as it is.</summary>
    readonly Dictionary<string, byte[]> packed = [];
    readonly Dictionary<string, List<string>> entries = [];
    readonly Dictionary<string, (byte[] Text, JsonText Parts)> written = [];

    public IEnumerable<string> Files(string folder, string pattern)
    {
        string root = Path.Combine(Content, folder);
        return Directory.Exists(root)
            ? Directory.EnumerateFiles(root, pattern, SearchOption.AllDirectories)
                .Select(f => Path.GetRelativePath(Content, f).Replace('\\', '/'))
                .Order(StringComparer.Ordinal)
            : [];
    }

    /// <summary>The code of the game. The program without its sources is only built from content that was checked against them.</summary>
    public IReadOnlyList<Source> Sources => field ??= Source.ReadAll(Path.Combine(Content, "..", "src"));

    /// <summary>A table as it is written, with what stands where.</summary>
    public (byte[] Text, JsonText Parts) ReadTable(string file)
    {
        if (!written.TryGetValue(file, out var table))
        {
            byte[] text = PlainData.ReadFile(Path.Combine(Content, file));
            written.Add(file, table = (text, new(text)));
        }
        return table;
    }

    public string Read(string file) => File.ReadAllText(Path.Combine(Content, file));

    /// <summary>Something is wrong in a table of the game. The path leads there from its root.</summary>
    public void AddProblem(string table, string path, string what, bool canWait = false)
    {
        var (file, text) = Find(table, ref path);
        Problems.Add(file, text is null ? null : TableText.LineOf(text, path), path == "" ? what : $"{path}: {what}", canWait);
    }

    /// <summary>Whether an author has written this down, and not only left it as it is.</summary>
    public bool Says(string table, string path) => Find(table, ref path).Text is { } text && TableText.Has(text, path);

    /// <summary>Whether a comment above it names this number or word, so that it is no slip.</summary>
    public bool IsMeant(string table, string path, string what) => Find(table, ref path).Text is { } text && IsMeant(text, TableText.LineOf(text, path), what);

    public static bool IsMeant(byte[] text, int line, string what) =>
        Encoding.UTF8.GetString(text).Split('\n').ElementAtOrDefault(line - 2)?.TrimStart() is { } above
        && (above.StartsWith("//", StringComparison.Ordinal) || above.StartsWith("<!--", StringComparison.Ordinal))
        && Regex.IsMatch(above, $@"(?<![\d.]){Regex.Escape(what)}(?![\d.])");

    (string File, byte[]? Text) Find(string table, ref string path)
    {
        string inside = path = path.StartsWith(PlainData.Entries + ".", StringComparison.Ordinal) ? path[(PlainData.Entries.Length + 1)..] : path;
        string root = table == PlainData.Texts ? "texts" : "data/" + table;
        string file = Files(root.Split('/')[0], "*.json").FirstOrDefault(f => f == root + ".json"
            || f.StartsWith(root + "/", StringComparison.Ordinal)
                && EntriesOf(f).Exists(id => inside == id || inside.StartsWith(id + ".", StringComparison.Ordinal)))
            ?? root;
        return (file, File.Exists(Path.Combine(Content, file)) ? PlainData.ReadFile(Path.Combine(Content, file)) : null);
    }

    List<string> EntriesOf(string file)
    {
        if (!entries.TryGetValue(file, out var known))
            entries.Add(file, known = [.. PlainData.EntriesOf(Path.Combine(Content, file))]);
        return known;
    }

    /// <summary>What an earlier build has packed under this name, if any.</summary>
    public byte[]? InPackage(string file) => File.Exists(Path.Combine(package, file)) ? File.ReadAllBytes(Path.Combine(package, file)) : null;

    public void Pack(string file, byte[] bytes) => packed[file] = bytes;

    /// <summary>What took long to make lies there at once if there was none: a first build that is cut short goes on from it.</summary>
    public void PackAtOnce(string file, byte[] bytes)
    {
        string path = Path.Combine(package, file);
        if (File.Exists(path))
            return;
        Directory.CreateDirectory(package);
        File.WriteAllBytes(path + ".new", bytes);
        File.Move(path + ".new", path);
    }

    public void PackTable(string stem, object table) => Pack(TableManager.GetPackedFile(stem), PackedData.Encipher(PackedTable.Write(table)));

    /// <summary>Writes what differs from what is there.</summary>
    public void Write()
    {
        if (checkOnly)
            return;
        foreach (var (file, bytes) in packed)
        {
            if (InPackage(file) is { } known && known.AsSpan().SequenceEqual(bytes))
                continue;
            string path = Path.Combine(package, file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, bytes);
        }
    }

    public void RemoveLeftovers()
    {
        if (checkOnly || !Directory.Exists(package))
            return;
        foreach (string path in Directory.EnumerateFiles(package, "*", SearchOption.AllDirectories))
            if (!packed.ContainsKey(Path.GetRelativePath(package, path).Replace('\\', '/')))
                File.Delete(path);
    }
}

/// <summary>Runs the steps; with nothing changed since the last build it does nothing.</summary>
public static class Builder
{
    static readonly (string Name, Action<Build> Run)[] steps =
    [
        ("data", DataStep.Run),
        ("scripts", ScriptStep.Run),
        ("names", NamesStep.Run),
        ("sense", SenseStep.Run),
        ("odd", OddStep.Run),
        ("far", FarStep.Run),
        ("strays", StrayStep.Run),
        ("namesakes", NamesakeStep.Run),
        ("twins", TwinStep.Run),
        ("wording", WordingStep.Run),
        ("changes", ChangeStep.Run),
        ("copies", CopyStep.Run),
        ("only one", OnlyOneStep.Run),
        ("unmet", UnmetStep.Run),
        ("waiting", WaitingStep.Run),
        ("quests", QuestStep.Run),
        ("answers", AnswerStep.Run),
        ("sums", SumStep.Run),
        ("moments", MomentStep.Run),
        ("errands", ErrandStep.Run),
        ("points", PointStep.Run),
        ("land", LandStep.Run),
        ("motions", MotionStep.Run),
        ("behaviour", BehaviourStep.Run),
        ("brackets", BracketStep.Run),
        ("talk", TalkStep.Run),
        ("panels", PanelStep.Run),
        ("seen", SeenStep.Run),
        ("fonts", FontStep.Run),
    ];

    public static int Run(string content, string package, bool checkOnly)
    {
        if (!Directory.Exists(content))
        {
            Console.Error.WriteLine($"There is no folder {content}.");
            return 2;
        }
        var stamp = new Stamp(content, package + ".stamp");
        if (!checkOnly && Directory.Exists(package) && stamp.IsCurrent && !FontStep.HasCome(package))
            return 0;
        var build = new Build(content, package, checkOnly);
        bool isRead = RunSteps(build);
        if (isRead)
        {
            RunStep(build, "texts", TextStep.Run);
            RunStep(build, "unread", UnreadStep.Run);
            RunStep(build, "buildings", BuildingStep.Run);
            RunStep(build, "code", CodeStep.Run);
        }
        RunStep(build, "sounds", SoundStep.Run);
        build.Problems.Print(Console.Error, Path.GetRelativePath(".", content));
        if (build.Problems.Count is > 0 and var count)
        {
            string rest = isRead ? "" : "; the rest is looked at once all tables can be read";
            Console.Error.WriteLine($"content: {count} {(count == 1 ? "problem" : "problems")}{rest}");
            return 1;
        }
        build.Write();
        build.RemoveLeftovers();
        if (!checkOnly)
            stamp.Save();
        return 0;
    }

    /// <summary>
    /// All but the sounds, which take seconds when they are new, and what holds for the game's own content only. False
    /// if the tables can't be read.
    /// </summary>
    public static bool RunSteps(Build build, bool tellsTimes = true)
    {
        foreach (var (name, run) in steps)
        {
            if (tellsTimes)
                RunStep(build, name, run);
            else
                run(build);
            // What cannot be read is missing everywhere else.
            if (name == "data" && build.Problems.Count > 0)
                return false;
        }
        return true;
    }

    static void RunStep(Build build, string name, Action<Build> run)
    {
        var time = Stopwatch.StartNew();
        run(build);
        Console.WriteLine($"content: {name} {time.ElapsedMilliseconds} ms");
    }
}
