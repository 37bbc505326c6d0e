namespace Songfeng.Playtest;

/// <summary>The program's window, for what is played or measured in one.</summary>
public interface IPlayWindow : IDisposable
{
    /// <summary>One of 1920 x 1080. The program says how.</summary>
    static Func<IPlayWindow> Open { get; set; } = static () => throw new NoWindowException("This program has no window.");

    /// <summary>Waits until the next frame is due and lets the scene live for as long as it took.</summary>
    void Frame();

    void Resize(int width, int height);
}

/// <summary>This machine shows no windows.</summary>
public sealed class NoWindowException(string message) : Exception(message);
