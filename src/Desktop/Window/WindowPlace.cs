using System.Globalization;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Songfeng.Desktop.Window;

/// <summary>
/// Where the player's window lies, how large it is, and whether it fills the screen: the next start opens it so. A line of
/// numbers of its own, for it is wanted before anything else is read.
/// </summary>
sealed unsafe class WindowPlace
{
    const SDL_WindowFlags Filling = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    /// <summary>What a title bar takes at most, as long as nobody has seen the one of this system.</summary>
    const int UsualBar = 40;

    /// <summary>No system has a higher one, however large it shows everything.</summary>
    const int HighestBar = 200;

    const int LongestLine = 200;

    /// <summary>Ends the line if nobody has chosen the size: another screen has its own.</summary>
    const string Usual = "usual";

    SDL_Rect area;

    /// <summary>How high the bar above the window is. Without it on the screen nobody can move or close the window there.</summary>
    int bar = UsualBar;

    public WindowPlace()
    {
        area = MostOf(SDL_GetPrimaryDisplay());
        try
        {
            if (File.Exists(FileName)
                && Encoding.UTF8.GetString(PlainFile.Read(new(FileName), LongestLine)).Split(' ') is
                    [var x, var y, var width, var height, var filled, .. var more]
                && Enum.TryParse<SDL_WindowFlags>(filled, out var flags))
            {
                bar = more is [var high, ..] ? Math.Clamp(Read(high), 0, HighestBar) : UsualBar;
                (area, Filled) = (Inside(new() { x = Read(x), y = Read(y), w = Read(width), h = Read(height) }), flags & Filling);
                if (more is [_, Usual] && !IsUsual)
                    area = MostOf(Display);
            }
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            Log.Warning($"The window opens as usual: {e.Message}");
        }

        static int Read(string number) => int.Parse(number, CultureInfo.InvariantCulture);
    }

    static string FileName => UserFolder.At("window");

    public (int Width, int Height) Size => (area.w, area.h);

    SDL_DisplayID Display
    {
        get
        {
            var area = this.area;
            return SDL_GetDisplayForRect(&area);
        }
    }

    bool IsUsual => MostOf(Display) is var usual && (usual.w, usual.h) == Size;

    /// <summary>How it filled the screen when it was closed, if it did.</summary>
    public SDL_WindowFlags Filled { get; private set; }

    /// <summary>Before it is shown. If it fills a screen, it is the one where it lay.</summary>
    public void Move(SDL_Window* window) => SDL_SetWindowPosition(window, area.x, area.y);

    /// <summary>It has been moved, or has another size. What it would be without filling the screen is kept.</summary>
    public void Follow(SDL_Window* window)
    {
        var flags = SDL_GetWindowFlags(window);
        Filled = flags & Filling;
        if (Filled != 0 || (flags & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
            return;
        SDL_Rect now;
        if (SDL_GetWindowPosition(window, &now.x, &now.y) && SDL_GetWindowSize(window, &now.w, &now.h))
            area = now;
        int top;
        if (SDL_GetWindowBordersSize(window, &top, null, null, null))
            bar = top;
    }

    public void Save()
    {
        try
        {
            string line = string.Create(CultureInfo.InvariantCulture, $"{area.x} {area.y} {area.w} {area.h} {Filled:D} {bar}");
            UserFolder.Replace(FileName, Encoding.UTF8.GetBytes(IsUsual ? $"{line} {Usual}" : line));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The next window opens where this one did: {e.Message}");
        }
    }

    /// <summary>The display where it lay may be gone, or have another size.</summary>
    SDL_Rect Inside(SDL_Rect area)
    {
        SDL_Rect space;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&area), &space))
            return area;
        space.y += bar;
        (space.w, space.h) = (Math.Max(1, space.w), Math.Max(1, space.h - bar));
        int width = Math.Clamp(area.w, 1, space.w), height = Math.Clamp(area.h, 1, space.h);
        return new()
        {
            x = Math.Clamp(area.x, space.x, space.x + space.w - width), y = Math.Clamp(area.y, space.y, space.y + space.h - height),
            w = width, h = height,
        };
    }

    /// <summary>In the middle.</summary>
    static SDL_Rect MostOf(SDL_DisplayID display)
    {
        SDL_Rect space;
        if (!SDL_GetDisplayUsableBounds(display, &space))
            return new() { w = 1280, h = 720 };
        double scale = Math.Min(space.w / 16.0, space.h / 9.0) * .9;
        int width = (int)(scale * 16), height = (int)(scale * 9);
        return new() { x = space.x + (space.w - width) / 2, y = space.y + (space.h - height) / 2, w = width, h = height };
    }
}
