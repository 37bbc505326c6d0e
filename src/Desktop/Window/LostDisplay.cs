using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Songfeng.Desktop.Window;

/// <summary>When a session of X ends, its display goes first, and the library of X ends the program on the spot.</summary>
static unsafe class LostDisplay
{
    /// <summary>Only who hangs while he saves needs as long.</summary>
    static readonly TimeSpan longestSave = TimeSpan.FromSeconds(30);

    static Action? last;

    /// <summary>This is done before, once. Other systems let the program end by itself.</summary>
    public static void Take(Action action)
    {
        last = action;
        if (SDL_GetCurrentVideoDriver() == "x11")
            XSetIOErrorHandler(&OnLost);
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
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error("The display was lost, and more", e);
        }
        Log.Close();
        return 0;
    }

    [DllImport("libX11.so.6")]
    static extern nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
