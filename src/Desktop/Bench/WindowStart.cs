using System.Diagnostics;
using System.Globalization;
using Songfeng.Desktop.Commands;
using Songfeng.Desktop.Window;
using Songfeng.Engine;
using Songfeng.Game.Ui;

namespace Songfeng.Desktop.Bench;

/// <summary>From the start of the program to the first whole frame of its title, in the middle of five starts.</summary>
sealed class WindowStart() : Figure("start.window", "ms", 400)
{
    const int Starts = 5;

    /// <summary>The word that makes this program the one that is measured.</summary>
    public const string Word = "--start";

    public override double Measure()
    {
        Start();
        return Median(Enumerable.Range(0, Starts).Select(_ => Start()));
    }

    /// <summary>Shows the title, says how long it took, and ends.</summary>
    public static int ShowTitle()
    {
        using var window = PlayCommand.Open();
        while (!UIManager.Instance.IsUniquePanelOpened(PanelEnum.Login) || Pictures.Open > 0)
            window.Frame();
        window.Frame();
        Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds.ToString(CultureInfo.InvariantCulture));
        return 0;
    }

    static double Start()
    {
        // Started from its project, the program is a library that "dotnet" runs.
        string program = Environment.ProcessPath!;
        string[] words = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0], "bench", Word] : ["bench", Word];
        using var process = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardOutput = true })!;
        string said = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? double.Parse(said, CultureInfo.InvariantCulture) : throw new NoWindowException($"The program could not show its title.");
    }
}
