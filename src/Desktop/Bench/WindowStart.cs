using System.Diagnostics;
using System.Globalization;
using Songfeng.Desktop.Commands;
using Songfeng.Desktop.Window;

namespace Songfeng.Desktop.Bench;

/// <summary>From the start of the program to the first whole frame of its title.</summary>
sealed class WindowStart() : ProgramStart("start.window", 400, 0);

/// <summary>From the start of the program until the menu of its title can be used.</summary>
sealed class TitleStart() : ProgramStart("start.title", 1000, 1);

/// <summary>Starts the program anew and lets it tell how long it took, in the middle of five starts.</summary>
abstract class ProgramStart(string name, double limit, int line) : Figure(name, "ms", limit)
{
    const int Starts = 5;

    /// <summary>The word that makes this program the one that is measured.</summary>
    public const string Word = "--start";

    public override double Measure()
    {
        Start();
        return Median(Enumerable.Range(0, Starts).Select(_ => Start()));
    }

    /// <summary>Shows the title, then its menu, says how long each took, and ends.</summary>
    public static int ShowTitle()
    {
        using var window = PlayCommand.Open();
        while (!UI.IsOpen(Panel.Login) || Pictures.Open > 0)
            window.Frame();
        window.Frame();
        TellTime();
        while (!GameStart.IsReady || Pictures.Open > 0)
            window.Frame();
        window.Frame();
        TellTime();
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
