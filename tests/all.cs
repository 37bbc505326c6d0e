// Everything that must hold before a change goes in: the build, the content, the tests, and each script of tests/play
// played through. Run it with ./test; the last line tells how many passed and failed.
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.RegularExpressions;

int passed = 0, failed = 0;
var said = new Lock();

if (!Check("build", Run("dotnet", "build", "Songfeng.slnx", "-c", "Release", "-v", "q", "-clp:ErrorsOnly", "--nologo")))
    return End();
Check("content", Run("dotnet", Program("ContentBuilder", "songfeng-content"), "build"));

// There is one scene in a process, so each folder of tests has a process of its own.
var jobs = new List<Action>();
foreach (string project in (string[])["Engine.Tests", "Game.Tests"])
{
    string program = $"tests/{project}/bin/Release/net10.0/Songfeng.{project}.dll";
    var classes = Run("dotnet", program, "-list", "classes").Output.Split('\n', StringSplitOptions.TrimEntries).Where(line => line.StartsWith("Songfeng."));
    foreach (var folder in classes.GroupBy(name => name[..name.LastIndexOf('.')]))
        jobs.Add(() => CheckTests(folder.Key, Run("dotnet", [program, "-noColor", .. folder.SelectMany(name => (string[])["-class", name])])));
}
foreach (string script in Directory.GetFiles("tests/play", "*.drive", SearchOption.AllDirectories))
    jobs.Add(() =>
    {
        // Scripts with a mistake have to fail, and to say what their first line tells.
        var result = Play(script, "play");
        if (Path.GetFileName(Path.GetDirectoryName(script)) == "mistakes")
            result.Code = result.Code == 1 && result.Output.Contains(File.ReadLines(script).First()[2..]) ? 0 : 1;
        Check(script, result);
    });
Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4) }, job => job());

const string twice = "tests/play/title.drive";
var again = Play(twice, "again");
if (!Directory.Exists("out/play/title") || !Directory.GetFiles("out/play/title").All(f => File.ReadAllBytes(f).AsSpan().SequenceEqual(File.ReadAllBytes(f.Replace("play", "again")))))
    again = (1, "The same script gave other pictures.");
Check($"{twice} again", again);
return End();

void CheckTests(string folder, (int Code, string Output) result)
{
    int Number(string what) => Regex.Match(result.Output, $@"{what}: (\d+)") is { Success: true } found ? int.Parse(found.Groups[1].Value) : 0;
    int all = Number("Total"), broken = Number("Errors") + Number("Failed");
    lock (said)
    {
        passed += all - broken;
        failed += result.Code == 0 ? 0 : Math.Max(1, broken);
        Console.WriteLine(result.Code == 0 ? $"ok    {all} tests of {folder}" : $"FAIL  {folder}\n{result.Output.TrimEnd()}");
    }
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

static (int Code, string Output) Play(string script, string folder) =>
    Run("dotnet", Program("Desktop", "songfeng"), "drive", script, "--out", $"out/{folder}/{Path.GetFileNameWithoutExtension(script)}");

static string Program(string project, string name) => $"src/{project}/bin/Release/net10.0/{name}.dll";

static (int Code, string Output) Run(string program, params string[] words)
{
    var start = new ProcessStartInfo(program, words) { RedirectStandardOutput = true, RedirectStandardError = true };
    using var process = Process.Start(start)!;
    using var limit = new Timer(_ => process.Kill(entireProcessTree: true), null, TimeSpan.FromMinutes(10), Timeout.InfiniteTimeSpan);
    var errors = process.StandardError.ReadToEndAsync();
    string output = process.StandardOutput.ReadToEnd() + errors.Result;
    process.WaitForExit();
    return (process.ExitCode, output);
}
