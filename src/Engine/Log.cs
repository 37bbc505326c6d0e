using Serilog;
using Serilog.Core;

namespace Songfeng.Engine;

/// <summary>The log: every line goes to the file that the program names, errors also to whoever listens.</summary>
public static class Log
{
    static Logger writer = new LoggerConfiguration().CreateLogger();
    static readonly HashSet<string> said = [];

    /// <summary>Hears every error with its stack trace (empty when there is none), on the thread that logged it.</summary>
    public static event Action<string, string>? ErrorLogged;

    public static void UseFile(string path)
    {
        var old = writer;
        writer = new LoggerConfiguration().WriteTo
            .File(path, rollingInterval: RollingInterval.Day, retainedFileCountLimit: 7, fileSizeLimitBytes: 16 << 20).CreateLogger();
        old.Dispose();
    }

    public static void Info(string text) => writer.Information("{Text:l}", text);

    public static void Warning(string text) => writer.Warning("{Text:l}", text);

    public static void Error(string text, Exception? cause = null)
    {
        writer.Error(cause, "{Text:l}", text);
        ErrorLogged?.Invoke(cause is null ? text : $"{text}: {cause.Message}", cause?.ToString() ?? "");
    }

    /// <summary>For what would otherwise be said every frame: once for each place where it goes wrong.</summary>
    public static void ErrorOnce(string text, Exception? cause = null)
    {
        lock (said)
            if (!said.Add(text + cause?.StackTrace))
                return;
        Error(text, cause);
    }

    /// <summary>Writes what is still held back. A full disk keeps it, and nobody from ending the program.</summary>
    public static void Close()
    {
        try
        {
            writer.Dispose();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The end of the log is missing: {e.Message}");
        }
        writer = new LoggerConfiguration().CreateLogger();
    }
}
