using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using Songfeng.Desktop.Commands;
using Songfeng.Desktop.Window;

namespace Songfeng.Desktop.Bench;

/// <summary>From the start of the program to the first whole frame of its title.</summary>
sealed class WindowStart() : ProgramStart("start.window", "ms", 350, 0);

/// <summary>From the start of the program until the menu of its title can be used.</summary>
sealed class TitleStart() : ProgramStart("start.title", "ms", 700, 1);

/// <summary>
/// How much was compiled until then although the program comes compiled: what the start really costs, however busy the
/// machine is.
/// </summary>
sealed class CompiledStart() : ProgramStart("start.compiled", "methods", 250, 2);

/// <summary>Starts the program anew and lets it tell how long it took, in the middle of five starts.</summary>
abstract class ProgramStart(string name, string unit, double limit, int line) : Figure(name, unit, limit)
{
    const int Starts = 5;

    /// <summary>The word that makes this program the one that is measured.</summary>
    public const string Word = "--start";

    public override double Measure()
    {
        Start();
        return Median(Enumerable.Range(0, Starts).Select(_ => Start()));
    }

    /// <summary>Shows the title, then its menu, says how long each took and how many methods were compiled, and ends.</summary>
    public static int ShowTitle()
    {
        using var window = PlayCommand.Open();
        do
            window.Frame();
        while (!UI.IsOpen(Panel.Login) || Pictures.AreMissing);
        TellTime();
        do
            window.Frame();
        while (!GameStart.IsReady || Pictures.AreMissing);
        TellTime();
        Console.WriteLine(JitInfo.GetCompiledMethodCount());
        return 0;
    }

    static void TellTime() =>
        Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds.ToString(CultureInfo.InvariantCulture));

    double Start()
    {
        // Started from its project, the program is a library that "dotnet" runs.
        string program = Environment.ProcessPath!;
        string[] words = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0], "bench", Word] : ["bench", Word];
        using var process = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardOutput = true })!;
        string[] said = process.StandardOutput.ReadToEnd().Split('\n');
        process.WaitForExit();
        return process.ExitCode == 0
            ? double.Parse(said[line], CultureInfo.InvariantCulture)
            : throw new NoWindowException("The program could not show its title.");
    }
}
