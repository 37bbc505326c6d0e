using System.Diagnostics;
using System.Globalization;

namespace Songfeng.Playtest.Bench;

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

    public override double Measure()
    {
        Start();
        return Median(Enumerable.Range(0, Starts).Select(_ => Start()));
    }

    double Start()
    {
        // Started from its project, the program is a library that "dotnet" runs.
        string program = Environment.ProcessPath!;
        string[] words = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0], "start"] : ["start"];
        using var process = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardOutput = true })!;
        string[] said = process.StandardOutput.ReadToEnd().Split('\n');
        process.WaitForExit();
        return process.ExitCode == 0
            ? double.Parse(said[line], CultureInfo.InvariantCulture)
            : throw new NoWindowException("The program could not show its title.");
    }
}
