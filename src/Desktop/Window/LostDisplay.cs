using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Songfeng.Desktop.Window;

/// <summary>
/// When a session ends, its display goes first. The library of X ends the program on the spot, and so does GTK, which draws the title bar
/// on some Wayland desktops. On others the main thread often never comes back from asking what has happened in the window.
/// </summary>
static unsafe partial class LostDisplay
{
    const string GLib = "libglib-2.0.so.0";
    const int Interrupted = 4;
    const short Failed = 0x8, HungUp = 0x10;

    /// <summary>Only who hangs while he saves needs as long.</summary>
    static readonly TimeSpan longestSave = TimeSpan.FromSeconds(30);

    /// <summary>To close a window that nobody sees any more.</summary>
    static readonly TimeSpan longestEnd = TimeSpan.FromSeconds(3);

    /// <summary>After these GTK ends the program.</summary>
    static readonly string[] lastWords =
        ["Error reading events from display", "Error flushing display", "dispatching to Wayland display", "Lost connection to Wayland compositor"];

    static Action? last;

    /// <summary>This is done before, once. Other systems let the program end by itself.</summary>
    public static void Take(Action action)
    {
        last = action;
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            XSetErrorHandler(&OnRefused);
            XSetIOErrorHandler(&OnLost);
        }
        else if (SDL_GetPointerProperty(SDL_GetGlobalProperties(), SDL_PROP_GLOBAL_VIDEO_WAYLAND_WL_DISPLAY_POINTER, 0) is not 0 and var display)
        {
            new Thread(() => Watch(LineTo(display))) { IsBackground = true }.Start();
            if (NativeLibrary.TryLoad(GLib, out _))
                HearLog(&OnLogged, 0, 0);
        }
    }

    /// <summary>
    /// Some desktops take the window away before the display. Without this, the next question about it would end the program.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnRefused(nint display, Refusal* refusal)
    {
        Log.ErrorOnce($"X refuses request {refusal->Request}.{refusal->Part}: error {refusal->Error}");
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnLost(nint display)
    {
        if (Interlocked.Exchange(ref last, null) is not { } action)
        {
            // Whoever returns from here ends the program. A painter that has woken the window notices it too, and the first still saves.
            Thread.Sleep(longestSave);
            return 0;
        }
        Do(action);
        Log.Close();
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnLogged(int level, LogField* fields, nuint count, nint data)
    {
        for (nuint i = 0; i < count; i++)
            if (Marshal.PtrToStringUTF8(fields[i].Name) == "MESSAGE" && Marshal.PtrToStringUTF8(fields[i].Value) is { } text
                && Array.Exists(lastWords, text.Contains))
            {
                End();
                Log.Close();
            }
        return LogAsUsual(level, fields, count, data);
    }

    /// <summary>Sleeps until the other side hangs up: it asks for nothing that is said on this line.</summary>
    static void Watch(int line)
    {
        var asked = new Asked { Line = line };
        while (Poll(&asked, 1, -1) < 0 && Marshal.GetLastPInvokeError() == Interrupted)
        {
        }
        if ((asked.Happened & (Failed | HungUp)) == 0)
            return;
        // Who hangs in the middle of a frame lets nobody save, and would keep the program alive for ever.
        Task.Run(End).Wait(longestSave);
        // If the main thread does come back, it ends as always, and the next window opens where this one was.
        Host.Current.Quit();
        Thread.Sleep(longestEnd);
        Log.Close();
        Environment.Exit(0);
    }

    static void End() => Scene.End(static () =>
    {
        // Whoever has closed the game has saved it.
        if (Host.Current is WindowHost { HasQuit: false } && Interlocked.Exchange(ref last, null) is { } action)
            Do(action);
    });

    static void Do(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error("The display was lost, and more", e);
        }
    }

    /// <summary>As the system has it.</summary>
    struct Asked
    {
        public int Line;
        public short For, Happened;
    }

    /// <summary>As the library of X has it.</summary>
    readonly record struct Refusal(int Type, nint Display, nint Resource, nint Number, byte Error, byte Request, byte Part);

    /// <summary>As GLib has it.</summary>
    readonly record struct LogField(nint Name, nint Value, nint Length);

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, Refusal*, int> handler);

    [DllImport("libX11.so.6")]
    static extern nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [DllImport(GLib, EntryPoint = "g_log_set_writer_func")]
    static extern void HearLog(delegate* unmanaged[Cdecl]<int, LogField*, nuint, nint, int> writer, nint data, nint free);

    [LibraryImport(GLib, EntryPoint = "g_log_writer_default")]
    private static partial int LogAsUsual(int level, LogField* fields, nuint count, nint data);

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_fd")]
    private static partial int LineTo(nint display);

    [LibraryImport("libc", EntryPoint = "poll", SetLastError = true)]
    private static partial int Poll(Asked* asked, nuint count, int milliseconds);
}
