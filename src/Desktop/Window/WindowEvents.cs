using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Songfeng.Desktop.Window;

/// <summary>Turns what happens in the window into the engine's input.</summary>
sealed unsafe class WindowEvents(SDL_Window* window, WindowHost host)
{
    static readonly Dictionary<SDL_Keycode, Key> keys = new()
    {
        [SDL_Keycode.SDLK_RETURN] = Key.Enter,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter,
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_LEFT] = Key.Left,
        [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp,
        [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
        [SDL_Keycode.SDLK_F1] = Key.F1,
        [SDL_Keycode.SDLK_F11] = Key.F11,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
    };

    /// <summary>As near as two clicks of a double click lie on the canvas, however large that is shown.</summary>
    const float Near = 32;

    Vector2 pressed;
    int clicks;

    public void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.Push(new(InputKind.PointerMove) { Point = ToCanvas(e.motion.x, e.motion.y) });
                break;
            // A Mac also tells of clicks on the title bar and in other windows.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.windowID == 0:
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                var point = ToCanvas(e.button.x, e.button.y);
                if (e.button.down)
                    Count(e.button.clicks, point);
                if (Button(e.button.Button) is { } button)
                    Input.Push(new(e.button.down ? InputKind.PointerDown : InputKind.PointerUp)
                    {
                        Point = point,
                        Button = button,
                        Clicks = clicks,
                        Mods = Mods(SDL_GetModState()),
                    });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Push(new(InputKind.Wheel) { Point = ToCanvas(e.wheel.mouse_x, e.wheel.mouse_y), Amount = new(e.wheel.x, e.wheel.y) });
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Input.Push(new(InputKind.PointerGone));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                TakeKey(e.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Push(new(InputKind.Text) { Text = e.text.GetText() });
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.Push(new(InputKind.Composition) { Text = e.edit.GetText() });
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // Some input methods forget what they were composing without a word.
                Input.Push(new(InputKind.Composition));
                // Not here: another thread may be saving already, because the display is lost.
                Scene.Post(static () =>
                {
                    if (ArchiveModel.HasInstance)
                        Archives.SaveInPassing();
                });
                break;
        }
    }

    /// <summary>Two taps on different things may come as quickly as a double click, and the system counts them as one.</summary>
    void Count(int counted, Vector2 point)
    {
        clicks = counted > 1 && Vector2.Distance(point, pressed) < Near ? clicks + 1 : 1;
        pressed = point;
    }

    void TakeKey(in SDL_KeyboardEvent e)
    {
        // Input methods send a key that doesn't exist before each text.
        var key = keys.GetValueOrDefault(e.key);
        if (e.key == SDL_Keycode.SDLK_KP_0)
            key = Key.D0;
        else if (e.key is >= SDL_Keycode.SDLK_KP_1 and <= SDL_Keycode.SDLK_KP_9)
            key = Key.D1 + (byte)(e.key - SDL_Keycode.SDLK_KP_1);
        if (key == Key.None && (int)e.key is >= 'a' and <= 'z' or >= '0' and <= '9')
            key = (Key)char.ToUpperInvariant((char)e.key);
        if (key == Key.None)
            return;
        var mods = Mods(e.mod);
        if (key == Key.F11 || key == Key.Enter && mods == KeyMods.Alt)
        {
            if (e.down && !e.repeat)
                host.FullScreen = !host.FullScreen;
            return;
        }
        // Whoever holds them doesn't mean to answer all that comes.
        if (e.repeat && key is Key.Enter or Key.Space or Key.Escape)
            return;
        Input.Push(new(e.down ? InputKind.KeyDown : InputKind.KeyUp) { Key = key, Mods = mods, IsHeld = e.repeat });
    }

    /// <summary>The window counts in its own units, which are coarser than pixels on a dense screen.</summary>
    Vector2 ToCanvas(float x, float y) => new Vector2(x, y) * SDL_GetWindowPixelDensity(window) / Stage.Scale;

    static PointerButton? Button(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => PointerButton.Left,
        SDLButton.SDL_BUTTON_RIGHT => PointerButton.Right,
        SDLButton.SDL_BUTTON_MIDDLE => PointerButton.Middle,
        _ => null,
    };

    static KeyMods Mods(SDL_Keymod mods) =>
        ((mods & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? KeyMods.Shift : 0)
        // The command key of a Mac does what Control does elsewhere.
        | ((mods & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 ? KeyMods.Control : 0)
        | ((mods & SDL_Keymod.SDL_KMOD_ALT) != 0 ? KeyMods.Alt : 0);
}
