using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Songfeng.Desktop.Window;

/// <summary>Clipboard, cursor, input method and full screen of the window.</summary>
sealed unsafe class WindowHost(SDL_Window* window) : Host, IDisposable
{
    /// <summary>Each system has its own word for a window that nobody sees.</summary>
    const SDL_WindowFlags PutAway =
        SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;

    readonly SDL_Cursor*[] cursors = new SDL_Cursor*[Enum.GetValues<Cursor>().Length];
    Cursor cursor;
    SKRect? caret;

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override bool IsPutAway => (SDL_GetWindowFlags(window) & PutAway) != 0;

    public override bool FullScreen
    {
        get => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(window, value);
    }

    public override Cursor Cursor
    {
        get => cursor;
        set
        {
            if (cursor == value)
                return;
            cursor = value;
            ref var made = ref cursors[(int)value];
            if (made is null)
                made = SDL_CreateSystemCursor(value switch
                {
                    Cursor.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
                    Cursor.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
                    Cursor.Move => SDL_SystemCursor.SDL_SYSTEM_CURSOR_MOVE,
                    Cursor.Forbidden => SDL_SystemCursor.SDL_SYSTEM_CURSOR_NOT_ALLOWED,
                    _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
                });
            SDL_SetCursor(made);
        }
    }

    public override SKRect? Caret
    {
        get => caret;
        set
        {
            if (caret == value)
                return;
            bool isNew = caret is null;
            caret = value;
            PlaceCaret();
            if (isNew)
                SDL_StartTextInput(window);
            else if (value is null)
                SDL_StopTextInput(window);
        }
    }

    /// <summary>Also when the window has got another size.</summary>
    public void PlaceCaret()
    {
        if (caret is not { } box)
            return;
        float scale = Stage.Scale / SDL_GetWindowPixelDensity(window);
        var area = new SDL_Rect
        {
            x = (int)(box.Left * scale), y = (int)(box.Top * scale), w = (int)Math.Ceiling(box.Width * scale),
            h = (int)Math.Ceiling(box.Height * scale),
        };
        SDL_SetTextInputArea(window, &area, 0);
    }

    public override void Tell(string text) => ShowBox(text);

    /// <summary>A box of the system: it needs no window of the game.</summary>
    public static void ShowBox(string text)
    {
        Console.Error.WriteLine(text);
        try
        {
            // Without a language in which there is Chinese the box would be empty.
            if (OperatingSystem.IsLinux())
                _ = SDL_setenv_unsafe("LC_ALL"u8, "C.UTF-8"u8, 1);
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING, "松风", text, null);
        }
        catch (DllNotFoundException)
        {
            // Then the terminal and the log alone tell it.
        }
    }

    public void Dispose()
    {
        foreach (var made in cursors)
            if (made is not null)
                SDL_DestroyCursor(made);
    }
}
