using System.Numerics;

namespace Songfeng.Engine;

public enum InputKind : byte
{
    PointerMove,
    PointerDown,
    PointerUp,
    /// <summary><see cref="InputEvent.Amount"/> tells how far, up and right positive.</summary>
    Wheel,
    /// <summary>The pointer has left the window.</summary>
    PointerGone,
    KeyDown,
    KeyUp,
    /// <summary>Finished characters; Chinese ones arrive only this way.</summary>
    Text,
    /// <summary>What the input method is still composing; empty ends it.</summary>
    Composition,
}

public enum PointerButton : byte
{
    Left,
    Right,
    Middle,
}

[Flags]
public enum KeyMods : byte
{
    None = 0,
    Shift = 1,
    Control = 2,
    Alt = 4,
}

/// <summary>The keys that the game knows; letters and digits by their character.</summary>
public enum Key : byte
{
    None,
    Enter,
    Escape,
    Backspace,
    Tab,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    F1,
    F11,
    Space = (byte)' ',
    D0 = (byte)'0', D1, D2, D3, D4, D5, D6, D7, D8, D9,
    A = (byte)'A', B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
}

/// <summary>One thing that the player did. Points are canvas units from the upper left corner, y downwards.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    public Vector2 Point { get; init; }
    public Vector2 Amount { get; init; }
    public PointerButton Button { get; init; }
    public int Clicks { get; init; }
    public Key Key { get; init; }

    /// <summary>It has been down for a while, and the system sends it again and again.</summary>
    public bool IsHeld { get; init; }
    public KeyMods Mods { get; init; }
    public string? Text { get; init; }
}

/// <summary>What the player did since the last frame: the window, or a script, fills it.</summary>
public static class Input
{
    static readonly List<InputEvent> coming = [], now = [];

    public static void Push(InputEvent e) => coming.Add(e);

    /// <summary>Hands the events over and forgets them; valid until the next call.</summary>
    public static ReadOnlySpan<InputEvent> Take()
    {
        now.Clear();
        now.AddRange(coming);
        coming.Clear();
        return System.Runtime.InteropServices.CollectionsMarshal.AsSpan(now);
    }
}
