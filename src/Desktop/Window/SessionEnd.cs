using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using SDL;
using static SDL.SDL3;

namespace Songfeng.Desktop.Window;

/// <summary>
/// Windows tells nobody but the window that the player logs off or the machine shuts down, and ends the program as soon
/// as the window has answered. What was played since the last save is kept before that.
/// </summary>
[SupportedOSPlatform("windows")]
static unsafe partial class SessionEnd
{
    const int Procedure = -4;
    const uint EndSession = 0x16;

    // Windows waits five for an answer.
    const double MostSeconds = 4;

    static nint usual;

    public static void Watch(SDL_Window* window)
    {
        nint handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
        usual = SetWindowLongPtr(handle, Procedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Answer);
    }

    [UnmanagedCallersOnly]
    static nint Answer(nint window, uint message, nint word, nint more)
    {
        if (message == EndSession && word != 0)
            Save();
        return CallWindowProc(usual, window, message, word, more);
    }

    static void Save()
    {
        long began = Stopwatch.GetTimestamp();
        try
        {
            GlobalManager.Instance.SaveAndQuit();
            while (!Host.Current.HasQuit && Stopwatch.GetElapsedTime(began).TotalSeconds < MostSeconds)
                Scene.Frame(.01f);
        }
        catch (Exception e)
        {
            Log.Error("The game could not be saved at the end of the session", e);
        }
        Log.Close();
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(nint window, int index, nint value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint word, nint more);
}
