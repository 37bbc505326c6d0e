using System.Diagnostics;
using System.Globalization;
using System.Runtime;

namespace Songfeng.Desktop.Commands;

/// <summary>Shows the title, then its menu, says how long each took and how many methods were compiled, and ends.</summary>
static class StartCommand
{
    public static int Run(string[] words)
    {
        using var window = PlayCommand.Open(new GameStart());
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
}
