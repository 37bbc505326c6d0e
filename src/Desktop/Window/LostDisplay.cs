using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Songfeng.Desktop.Window;

/// <summary>
/// When a session ends, its display goes first. The library of X ends the program on the spot. On Wayland the main thread often never
/// comes back from asking what has happened in the window.
/// </summary>
static unsafe partial class LostDisplay
{
    const int Interrupted = 4;
    const short Failed = 0x8, HungUp = 0x10;

    /// <summary>Only who hangs while he saves needs as long.</summary>
    static readonly TimeSpan longestSave = TimeSpan.FromSeconds(30);

    /// <summary>To close a window that nobody sees any more.</summary>
    static readonly TimeSpan longestEnd = TimeSpan.FromSeconds(3);

    static Action? last;

    /// <summary>This is done before, once. Other systems let the program end by itself.</summary>
    public static void Take(Action action)
    {
        last = action;
        if (SDL_GetCurrentVideoDriver() == "x11")
            XSetIOErrorHandler(&OnLost);
        else if (SDL_GetPointerProperty(SDL_GetGlobalProperties(), SDL_PROP_GLOBAL_VIDEO_WAYLAND_WL_DISPLAY_POINTER, 0) is not 0 and var display)
            new Thread(() => Watch(LineTo(display))) { IsBackground = true }.Start();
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
        Task.Run(static () => Scene.End(static () =>
        {
            // Whoever has closed the game has saved it.
            if (Host.Current is WindowHost { HasQuit: false })
                Do(last!);
        })).Wait(longestSave);
        // If the main thread does come back, it ends as always, and the next window opens where this one was.
        Host.Current.Quit();
        Thread.Sleep(longestEnd);
        Log.Close();
        Environment.Exit(0);
    }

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

    [DllImport("libX11.so.6")]
    static extern nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_fd")]
    private static partial int LineTo(nint display);

    [LibraryImport("libc", EntryPoint = "poll", SetLastError = true)]
    private static partial int Poll(Asked* asked, nuint count, int milliseconds);
}
