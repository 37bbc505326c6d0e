using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using Songfeng.Desktop.Sound;
using Songfeng.Playtest;
using static SDL.SDL3;

namespace Songfeng.Desktop.Window;

/// <summary>
/// The window: the scene is drawn straight into its memory, and sixty times a second at most. Between frames the
/// thread sleeps until somebody does something.
/// </summary>
sealed unsafe class GameWindow : IPlayWindow
{
    const double FrameSeconds = 1 / 60.0, LongestFrame = .1;

    // With nothing drawn for so many frames, the next ones come slowly until the player or a worker does something.
    const int FramesUntilRest = 30;
    const double RestSeconds = .05;

    // What workers bring may let them go on, so it is taken over sooner.
    const double WokenSeconds = .004;

    /// <summary>Twice what any display has. Beyond it a painting would need more memory than an image can have, and the window stays bare.</summary>
    const int Widest = 15360, Highest = 8640;

    static readonly SDL_EventType wakeUp = SDL_EventType.SDL_EVENT_USER;

    static GameWindow? current;

    readonly SDL_Window* window;
    readonly WindowHost host;
    readonly WindowEvents events;
    readonly Loudspeaker loudspeaker;
    readonly Lock waking = new();

    /// <summary>Of the player's own window.</summary>
    readonly WindowPlace? place;
    Screen? screen;
    long last = Stopwatch.GetTimestamp();
    double late;
    int wakings, stillFrames;
    bool woken, isMoved, isAsking, isEnding, isClosed;

    /// <summary>Without a size it opens as the player has left it.</summary>
    /// <param name="meanwhile">Done by another thread until it has one: the scene isn't needed for that.</param>
    public GameWindow(SKSizeI? size = null, Action? meanwhile = null)
    {
        var doing = meanwhile is null ? Task.CompletedTask : Task.Run(meanwhile);
        FindDisplay();
        place = size is null ? new() : null;
        var (width, height) = place?.Size ?? (size!.Value.Width, size.Value.Height);
        var flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = SDL_CreateWindow("松风"u8, width, height, flags | SDL_WindowFlags.SDL_WINDOW_HIDDEN | (place?.Filled ?? 0));
        if (window is null)
            throw new NoWindowException($"There is no window: {SDL_GetError()}");
        place?.Move(window);
        SDL_ShowWindow(window);
        SDL_SetWindowMinimumSize(window, 640, 360);
        doing.GetAwaiter().GetResult();
        Host.Current = host = new WindowHost(window);
        AudioOutput.Current = loudspeaker = new();
        events = new WindowEvents(window, host);
        UseSurface();
        if (OperatingSystem.IsWindows())
            SessionEnd.Watch(window);
        Scene.Woken += Wake;
        current = this;
        SDL_AddEventWatch(&OnEvent, 0);
    }

    static void FindDisplay()
    {
        SDL_SetAppMetadata("松风", null, "songfeng");
        // Only who closes the window is asked whether he means it; signals are none of the window's affairs.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // Then the end of the desktop can be told from a window that somebody closes.
        SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0"u8);
        // Whoever leaves the game open wants his screen to go dark and lock as always.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        // Text fields show what is being composed; the input method only adds its candidates.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoWindowException($"There is no display: {SDL_GetError()}");
        // Showing the surface through OpenGL takes ten times as long here.
        if (SDL_GetCurrentVideoDriver() == "x11")
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    }

    /// <summary>
    /// An empty sheet and the icon. The first showing takes much longer than all others, and the scene isn't needed for it either.
    /// </summary>
    public void ShowPaper()
    {
        var paper = Screen.Ground;
        if (SDL_GetWindowSurface(window) is var surface && surface is not null)
            SDL_FillSurfaceRect(surface, null, SDL_MapSurfaceRGB(surface, paper.Red, paper.Green, paper.Blue));
        SDL_UpdateWindowSurface(window);
        // Elsewhere the system finds it in the program's own files.
        if (OperatingSystem.IsLinux())
            UseIcon();
    }

    public void Frame()
    {
        double passed;
        while ((passed = Stopwatch.GetElapsedTime(last).TotalSeconds) < Pause - late)
            Take((int)Math.Ceiling((Pause - late - passed) * 1000));
        Take(0);
        if (isMoved)
            place?.Follow(window);
        isMoved = false;
        late = Math.Clamp(passed - Pause + late, 0, FrameSeconds);
        woken = false;
        Live(passed);
    }

    void Live(double passed)
    {
        isAsking = false;
        last = Stopwatch.GetTimestamp();
        long? drawn = screen?.FramesDrawn;
        Scene.Frame((float)Math.Min(passed, LongestFrame));
        stillFrames = screen?.FramesDrawn == drawn ? stillFrames + 1 : 0;
    }

    public void Resize(int width, int height)
    {
        SDL_SetWindowSize(window, width, height);
        SDL_SyncWindow(window);
    }

    public void Dispose()
    {
        place?.Save();
        SDL_RemoveEventWatch(&OnEvent, 0);
        Scene.Woken -= Wake;
        // A worker may be at it just now.
        lock (waking)
            isClosed = true;
        Host.Current = new();
        AudioOutput.Current = AudioOutput.Silence;
        Stage.Use(null);
        screen?.Dispose();
        host.Dispose();
        // Before the sound: if that never ends, nobody sits before a window that doesn't answer.
        SDL_DestroyWindow(window);
        if (loudspeaker.TryClose())
            SDL_Quit();
    }

    double Pause => woken ? WokenSeconds : stillFrames < FramesUntilRest ? FrameSeconds : RestSeconds;

    /// <summary>Waits so many milliseconds for something to happen, then takes all that has.</summary>
    void Take(int milliseconds)
    {
        if (!Loudspeaker.Part.TryEnter(milliseconds))
        {
            // Only frames go on while the sound begins. A sound system that never answers keeps nobody from playing.
            if (Loudspeaker.IsStuck)
                Guard.Call(static window => window.TakeAll(0), this);
            return;
        }
        try
        {
            Guard.Call(static wait => wait.Window.TakeAll(wait.Milliseconds), (Window: this, Milliseconds: milliseconds));
        }
        finally
        {
            Loudspeaker.Part.Exit();
        }
    }

    void TakeAll(int milliseconds)
    {
        isAsking = true;
        SDL_Event e;
        for (bool any = SDL_WaitEventTimeout(&e, milliseconds); any; any = SDL_PollEvent(&e))
        {
            stillFrames = 0;
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_WINDOW_MOVED or SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                    isMoved = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    UseSurface();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                    host.AskToClose();
                    break;
                // The menu of a Mac; elsewhere the desktop has ended, and nobody could answer.
                case SDL_EventType.SDL_EVENT_QUIT when OperatingSystem.IsMacOS():
                    host.AskToClose();
                    break;
                case SDL_EventType.SDL_EVENT_QUIT when !isEnding:
                    isEnding = true;
                    // Not here: another thread may be saving already, because the display is lost.
                    Scene.Post(static () => GlobalManager.Instance.SaveAndQuit());
                    break;
                case SDL_EventType.SDL_EVENT_USER:
                    Interlocked.Exchange(ref wakings, 0);
                    woken = true;
                    break;
                default:
                    events.Take(e);
                    break;
            }
        }
    }

    /// <summary>
    /// Windows and Macs don't answer what happens as long as the player pulls at an edge of the window. They only say that it wants to be
    /// drawn, and the game goes on from here.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool OnEvent(nint data, SDL_Event* e)
    {
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 == 1 && current is { isAsking: true } window)
            window.LivePulled();
        return true;
    }

    void LivePulled()
    {
        // Until this is over SDL keeps whoever would wake the window waiting, and the frame may be waiting for him.
        Interlocked.Exchange(ref wakings, 1);
        // No error can go through the system's own calls.
        Guard.Call(static pulled =>
        {
            int width, height;
            SDL_GetWindowSizeInPixels(pulled.window, &width, &height);
            // It may only be moved: then nothing has to be drawn anew.
            if (pulled.screen?.Width != width || pulled.screen.Height != height)
                pulled.UseSurface();
            pulled.Live(Stopwatch.GetElapsedTime(pulled.last).TotalSeconds);
        }, this);
        Interlocked.Exchange(ref wakings, 0);
        isAsking = true;
    }

    void UseSurface()
    {
        // The old memory is gone, even if the new has the same address, or there is none.
        screen?.Dispose();
        screen = null;
        if (SDL_GetWindowSurface(window) is var surface && surface is not null)
            screen = new Screen(Math.Min(surface->w, Widest), Math.Min(surface->h, Highest), surface->pixels, surface->pitch, Show);
        else
            Log.ErrorOnce($"The window has no surface: {SDL_GetError()}");
        Stage.Use(screen);
        host.PlaceCaret();
    }

    void UseIcon()
    {
        using var picture = SKBitmap.Decode(Path.Combine(AppContext.BaseDirectory, "songfeng.png"),
            new SKImageInfo(128, 128, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        if (picture is null)
            return;
        var icon = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    void Show(ReadOnlySpan<SKRectI> areas)
    {
        var rects = stackalloc SDL_Rect[areas.Length];
        for (int i = 0; i < areas.Length; i++)
            rects[i] = new() { x = areas[i].Left, y = areas[i].Top, w = areas[i].Width, h = areas[i].Height };
        SDL_UpdateWindowSurfaceRects(window, rects, areas.Length);
    }

    /// <summary>Called by workers: one waking is enough for all that they bring.</summary>
    void Wake()
    {
        if (Interlocked.Exchange(ref wakings, 1) != 0)
            return;
        lock (waking)
            if (!isClosed)
                Push(wakeUp);
    }

    static void Push(SDL_EventType type)
    {
        SDL_Event e = default;
        e.type = (uint)type;
        SDL_PushEvent(&e);
    }
}
