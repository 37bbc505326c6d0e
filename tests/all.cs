// Everything that must hold before a change goes in: the build, the content, the tests, and each script of tests/play
// played through. Run it with ./test; the last line tells how many passed and failed.
using System.Diagnostics;
using System.Text.RegularExpressions;

int passed = 0, failed = 0;
var said = new Lock();

if (!Check("build", Run("dotnet", "build", "Songfeng.slnx", "-c", "Release", "-v", "q", "-clp:ErrorsOnly", "--nologo")))
    return End();
Check("content", Run("dotnet", Program("ContentBuilder", "songfeng-content"), "build"));

// 8: a project without tests.
var tests = Run("dotnet", "test", "--solution", "Songfeng.slnx", "-c", "Release", "--no-build", "--no-ansi", "--results-directory", "out/tests", "--ignore-exit-code", "8");
int succeeded = Count("succeeded"), broken = Count("failed");
passed += succeeded;
failed += tests.Code == 0 ? broken : Math.Max(1, broken);
Console.WriteLine(tests.Code == 0 ? $"ok    {succeeded} tests" : tests.Output);

Parallel.ForEach(Directory.GetFiles("tests/play", "*.drive", SearchOption.AllDirectories), new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, script =>
{
    // Scripts with a mistake have to fail, and to say what their first line tells.
    var result = Play(script, "play");
    if (Path.GetFileName(Path.GetDirectoryName(script)) == "mistakes")
        result.Code = result.Code == 1 && result.Output.Contains(File.ReadLines(script).First()[2..]) ? 0 : 1;
    Check(script, result);
});

const string twice = "tests/play/title.drive";
var again = Play(twice, "again");
if (!Directory.Exists("out/play/title") || !Directory.GetFiles("out/play/title").All(f => File.ReadAllBytes(f).AsSpan().SequenceEqual(File.ReadAllBytes(f.Replace("play", "again")))))
    again = (1, "The same script gave other pictures.");
Check($"{twice} again", again);
return End();

int Count(string what) => Regex.Matches(tests.Output, $@"^\s+{what}: (\d+)", RegexOptions.Multiline) is [.., var last] ? int.Parse(last.Groups[1].Value) : 0;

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
    var errors = process.StandardError.ReadToEndAsync();
    string output = process.StandardOutput.ReadToEnd() + errors.Result;
    process.WaitForExit();
    return (process.ExitCode, output);
}
