// Everything that must hold before a change goes in: the build, the content, the tests, and each script of tests/play
// played through. Run it with ./test; the last line tells how many passed and failed. Words choose what is run: a folder
// of tests, a class, a script.
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

const string builtStamp = "out/tests-built", letThrough = "out/let-through", notes = "out/tests-run", longRunning = "[Long Running Test]";
string[] projects = ["Engine.Tests", "Game.Tests", "Rules.Tests"];
string builder = Program("src/ContentBuilder", "songfeng-content"), game = Program("src/Desktop", "songfeng");
int passed = 0, failed = 0;
var said = new Lock();
Directory.CreateDirectory("out");

// A slip in a word is told at once, and not after minutes of building: every class has a file of its name.
string[] written = [.. Directory.GetFiles("tests", "*", SearchOption.AllDirectories).Select(file => file.Replace('\\', '/'))
    .Where(file => Regex.IsMatch(file, @"Tests\.cs$|\.drive$") && !file.Contains("/obj/")).Order()];
foreach (string word in args.Where(word => !written.Any(name => Fits(name, word))))
    Check(word, (1, "Nothing has this name. There is:\n"
        + string.Join('\n', written.GroupBy(Folder, name => Names(name)[^1]).Select(folder => $"  {folder.Key}: {string.Join(' ', folder)}"))));
if (failed > 0)
    return End();

if (!File.Exists(builtStamp))
    Console.WriteLine("Everything is built and played for the first time. That takes some minutes; later only what has changed does.");
if (!Check("build", Build()))
    return End();
// Nothing can be played that isn't packed.
if (!Check("content", Run("dotnet", builder, "build")))
    return End();

string[] all =
[
    .. projects.AsParallel().AsOrdered().SelectMany(Classes),
    .. Directory.GetFiles("tests/play", "*.drive", SearchOption.AllDirectories).Select(script => script.Replace('\\', '/')).Order(),
];
string[] chosen = args.Length == 0 ? all : [.. all.Where(name => args.Any(word => Fits(name, word)))];

// What failed last time comes first, then what has changed since, then what takes longest, so that no core waits at the end.
var known = File.Exists(notes) ? File.ReadLines(notes).Select(Note.Read).Where(note => all.Contains(note.Name)).ToDictionary(note => note.Name) : [];
var changed = Changed(File.GetLastWriteTimeUtc(notes));
var jobs = Jobs(chosen)
    .OrderByDescending(job => job.Any(name => known.GetValueOrDefault(name)?.HasFailed ?? false))
    .ThenByDescending(job => job.Any(name => Names(name).Any(changed.Contains)))
    .ThenByDescending(job => job.Sum(name => known.GetValueOrDefault(name)?.Seconds ?? Note.Usual))
    .ToList();
Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, job =>
{
    var time = Stopwatch.StartNew();
    bool ok = job[0].EndsWith(".drive") ? CheckScript(job[0]) : CheckTests(job);
    lock (said)
    {
        foreach (string name in job)
            known[name] = new(name, time.Elapsed.TotalSeconds / job.Length, !ok);
        // Whoever has seen enough may break off at any moment.
        File.WriteAllLines(notes + ".new", known.Values.Select(note => note.ToString()));
        File.Move(notes + ".new", notes, overwrite: true);
    }
});
return End();

(int, string) Build()
{
    var (now, last) = (DateTime.UtcNow, File.GetLastWriteTimeUtc(builtStamp));
    IEnumerable<FileSystemInfo> sources = [.. new DirectoryInfo(".").EnumerateFiles(), new DirectoryInfo("src"),
        .. projects.Select(project => new DirectoryInfo($"tests/{project}"))];
    // "play" lets pass what must not go in, and then the compiler sees no need to look again.
    bool isLetThrough = File.Exists(letThrough);
    if (!isLetThrough && projects.Select(Tests).Concat([builder, game]).All(File.Exists) && !sources.SelectMany(source => Newer(source, last)).Any())
        return (0, "");
    var result = Run("dotnet", ["build", "Songfeng.slnx", "-c", "Release", "-v", "q", "-clp:ErrorsOnly", "--nologo",
        .. isLetThrough ? ["--no-incremental"] : Array.Empty<string>()]);
    if (result.Code == 0)
    {
        File.Delete(letThrough);
        // What is written while it builds is built next time.
        File.WriteAllText(builtStamp, "");
        File.SetLastWriteTimeUtc(builtStamp, now);
    }
    return result;
}

IEnumerable<string> Classes(string project)
{
    var result = Run("dotnet", Tests(project), "-list", "classes");
    if (result.Code != 0)
        Check(project, result);
    return result.Output.Split('\n', StringSplitOptions.TrimEntries).Where(line => line.StartsWith($"Songfeng.{project}."));
}

// There is one scene in a process, so classes take turns in it, and large folders have several processes.
IEnumerable<string[]> Jobs(IEnumerable<string> names) =>
    from folder in names.GroupBy(Folder)
    let processes = folder.First().EndsWith(".drive") ? folder.Count() : (folder.Count() + 4) / 5
    from job in folder.Chunk((folder.Count() + processes - 1) / processes)
    select job;

bool CheckTests(string[] classes)
{
    string project = projects.First(project => classes[0].StartsWith($"Songfeng.{project}."));
    var result = Run("dotnet", [Tests(project), "-noColor", "-noLogo", "-longRunning", "60", .. args.Length > 0 ? ["-showLiveOutput"] : Array.Empty<string>(),
        .. classes.SelectMany(name => (string[])["-class", name])]);
    int Number(string what) => Regex.Match(result.Output, $@"{what}: (\d+)") is { Success: true } found ? int.Parse(found.Groups[1].Value) : 0;
    int count = Number("Total"), broken = Number("Errors") + Number("Failed");
    string names = $"{Folder(classes[0])}: {string.Join(' ', classes.Select(name => Names(name)[^1]))}";
    lock (said)
    {
        passed += count - broken;
        failed += result.Code == 0 ? 0 : Math.Max(1, broken);
        Console.WriteLine(result.Code == 0 ? $"ok    {count} tests of {names}" : $"FAIL  {names}\n{result.Output.TrimEnd()}");
        // Who asks for a test reads what it has measured.
        if (result.Code == 0)
            foreach (Match line in Regex.Matches(result.Output, @"\[OUTPUT\] (.*)"))
                Console.WriteLine($"      {line.Groups[1].Value}");
    }
    return result.Code == 0;
}

bool CheckScript(string script)
{
    var result = Play(script, "play");
    // Scripts with a mistake have to fail, and to say what their first line tells.
    if (Folder(script) == "mistakes")
        result.Code = result.Code == 1 && result.Output.Contains(File.ReadLines(script).First()[2..]) ? 0 : 1;
    bool ok = Check(script, result);
    if (script != "tests/play/title.drive")
        return ok;
    var again = Play(script, "again");
    if (again.Code == 0 && !Pictures("play").SequenceEqual(Pictures("again")))
        again = (1, "The same script gave other pictures.");
    return Check($"{script} again", again) && ok;

    static IEnumerable<string> Pictures(string folder) =>
        Directory.GetFiles($"out/{folder}/title").Order()
            .Select(file => $"{Path.GetFileName(file)} {Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file)))}");
}

bool Check(string what, (int Code, string Output) result)
{
    lock (said)
    {
        bool ok = result.Code == 0;
        _ = ok ? passed++ : failed++;
        Console.WriteLine(ok ? $"ok    {what}" : $"FAIL  {what}\n{result.Output.TrimEnd()}");
        return ok;
    }
}

int End()
{
    Console.WriteLine($"{passed} passed, {failed} failed");
    return failed == 0 ? 0 : 1;
}

// Society and QuestTests, or play and fight: the folders something lies in, and its own name.
static string[] Names(string name) => Regex.Replace(name, @"^Songfeng\.|\.Tests\b|^tests/|\.(drive|cs)$", "").Split('.', '/');

static string Folder(string name) => Names(name)[^2];

// Words may be paths, as a shell completes them.
static bool Fits(string name, string word) => Names(name).Contains(Path.GetFileNameWithoutExtension(word.TrimEnd('/', '\\')), StringComparer.OrdinalIgnoreCase);

// The names of files written since, and the subjects of code: the folders it lies in.
static HashSet<string> Changed(DateTime since) =>
    [.. from folder in (string[])["src", "tests"]
        from file in Newer(new DirectoryInfo(folder), since).OfType<FileInfo>()
        from name in (string[])[Path.GetFileNameWithoutExtension(file.Name), file.Extension == ".cs" ? file.Directory!.Name : ""]
        select name];

static IEnumerable<FileSystemInfo> Newer(FileSystemInfo entry, DateTime than)
{
    if (entry.Name is "bin" or "obj")
        yield break;
    if (entry.LastWriteTimeUtc > than)
        yield return entry;
    if (entry is DirectoryInfo folder)
        foreach (var inside in folder.EnumerateFileSystemInfos().SelectMany(inside => Newer(inside, than)))
            yield return inside;
}

(int Code, string Output) Play(string script, string folder)
{
    string pictures = $"out/{folder}/{Path.GetFileNameWithoutExtension(script)}";
    if (Directory.Exists(pictures))
        Directory.Delete(pictures, recursive: true);
    return Run("dotnet", game, "drive", script, "--out", pictures);
}

static string Tests(string project) => Program($"tests/{project}", $"Songfeng.{project}");

static string Program(string project, string name) => $"{project}/bin/Release/net10.0/{name}.dll";

static (int Code, string Output) Run(string program, params string[] words)
{
    var start = new ProcessStartInfo(program, words) { RedirectStandardOutput = true, RedirectStandardError = true };
    start.Environment["SONGFENG_PACKAGE"] = Path.GetFullPath("out/package");
    // Most processes live for seconds: watching how code runs, and tidying up often, costs them more than it brings.
    start.Environment["DOTNET_TieredPGO"] = "0";
    start.Environment["DOTNET_GCgen0size"] = "4000000";
    using var process = Process.Start(start)!;
    // Whatever says nothing for so long hangs; a slow machine only takes longer. Only the compiler never says anything.
    var most = words[0] == "build" ? Timeout.InfiniteTimeSpan : TimeSpan.FromMinutes(10);
    bool hangs = false;
    using var limit = new Timer(_ =>
    {
        hangs = true;
        process.Kill(entireProcessTree: true);
    }, null, most, Timeout.InfiniteTimeSpan);
    var time = Stopwatch.StartNew();
    var errors = process.StandardError.ReadToEndAsync();
    var told = new StringBuilder();
    while (process.StandardOutput.ReadLine() is { } line)
    {
        told.Append(line).Append('\n');
        limit.Change(most, Timeout.InfiniteTimeSpan);
        // Whoever waits for a test that hangs wants to know which.
        if (line.Contains(longRunning))
            Console.WriteLine(line.Trim());
    }
    string output = told + errors.Result;
    process.WaitForExit();
    return (process.ExitCode, process.ExitCode == 0
        ? output
        : $"{output.TrimEnd()}\n{(hangs ? "It said nothing for ten minutes and was stopped" : "It ended")} with code {process.ExitCode} after {time.Elapsed.TotalSeconds:0} s.");
}

/// <summary>How a class of tests or a script fared last time.</summary>
sealed record Note(string Name, double Seconds, bool HasFailed)
{
    /// <summary>Of what has never run.</summary>
    public const double Usual = 4;

    public static Note Read(string line)
    {
        string[] words = line.Split(' ');
        return new(words[0], double.Parse(words[1], CultureInfo.InvariantCulture), words[2] == "failed");
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Name} {Seconds:0.0} {(HasFailed ? "failed" : "passed")}");
}
