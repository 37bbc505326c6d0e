using System.Diagnostics;
using System.Runtime.InteropServices;
using Songfeng.Desktop.Window;
using Songfeng.Playtest;

namespace Songfeng.Desktop.Commands;

/// <summary>The game as its players know it.</summary>
static class PlayCommand
{
    static readonly TimeSpan longestSave = TimeSpan.FromSeconds(5);

    /// <summary>A terminal that closes and a session that ends tell the game several times.</summary>
    static readonly TimeSpan oneEnd = TimeSpan.FromSeconds(2);

    /// <summary>When the game was first told to end; 0 before.</summary>
    static long firstTold;

    public static int Run(string[] words) => Run(new GameStart());

    public static int Run(GameStart game)
    {
        using var claim = UserFolder.Claim();
        if (claim is null)
        {
            WindowHost.ShowBox("《松风》已经开着了。");
            return 1;
        }
        Log.UseFile(UserFolder.At("logs", "songfeng.log"));
        using var window = Open(game);
        if (!Typefaces.WritesChinese)
            WindowHost.ShowBox("This system has no Chinese typeface, so all text will be boxes.\n\n"
                + "Install one (on Debian and Ubuntu the package fonts-lxgw-wenkai), or put a .ttf file into ~/.local/share/fonts.");
        // The system ends, or the terminal closes: what was played since the last save is kept.
        using var end = PosixSignalRegistration.Create(PosixSignal.SIGTERM, SaveFirst);
        using var closed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, SaveFirst);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, SaveFirst);
        LostDisplay.Take(static () => SaveAtOnce(hasFailed: false));
        try
        {
            while (!Host.Current.HasQuit)
                window.Frame();
        }
        catch (Exception)
        {
            // Nobody gets over this one. What was played for a while is kept, in a slot of its own, and then it goes on its way.
            Guard.Call(static () => Scene.End(static () => SaveAtOnce(hasFailed: true)));
            throw;
        }
        return 0;
    }

    static void SaveAtOnce(bool hasFailed)
    {
        Archives.SaveNow(hasFailed);
        GlobalUserSettingManager.Save();
    }

    /// <summary>Who asks again, later or by a second Ctrl+C, needn't wait.</summary>
    static void SaveFirst(PosixSignalContext signal)
    {
        long first = Interlocked.CompareExchange(ref firstTold, Stopwatch.GetTimestamp(), 0);
        if (first != 0 && (signal.Signal == PosixSignal.SIGINT || Stopwatch.GetElapsedTime(first) > oneEnd))
            return;
        signal.Cancel = true;
        if (first == 0)
            Scene.Post(static () => GlobalManager.Instance.SaveAndQuit());
        // Some systems end the program as soon as this returns.
        SpinWait.SpinUntil(static () => Host.Current.HasQuit, longestSave);
    }

    /// <summary>The window, and on it the title. Systems show windows for the main thread alone, so for once another one moves the scene.</summary>
    public static GameWindow Open(GameStart game)
    {
        var window = new GameWindow(meanwhile: () => Begin(game));
        GameStart.PaintTitle();
        var title = Task.Run(GameStart.RaiseTitle);
        window.ShowPaper();
        title.GetAwaiter().GetResult();
        return window;
    }

    static void Begin(GameStart game)
    {
        OwnFiles.Use(UserFolder.At("own"));
        var pictures = new OwnPictures(new PaintedPictures());
        pictures.TellOthers();
        Pictures.Source = pictures;
        Scene.Load(game);
        // The first frame sends workers to read.
        Scene.Blink(0);
    }
}
