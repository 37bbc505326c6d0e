using System.Buffers.Text;
using System.Diagnostics;
using Microsoft.Win32.SafeHandles;

namespace Songfeng.Playtest.Bench;

/// <summary>
/// Milliseconds in which this thread could work, or waited for something of the game. Now and then other programs take its core away; that
/// says nothing about the game, so it isn't counted where the system tells how long it was. Linux does.
/// </summary>
static class OwnTime
{
    [ThreadStatic]
    static SafeFileHandle? schedule;

    public static double Now => Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency - Displaced;

    /// <summary>Milliseconds in which this thread had work and no core.</summary>
    static double Displaced
    {
        get
        {
            if (!OperatingSystem.IsLinux())
                return 0;
            schedule ??= File.OpenHandle("/proc/thread-self/schedstat");
            // Nanoseconds with a core, without one, and how often it got one.
            Span<byte> text = stackalloc byte[96];
            text = text[..RandomAccess.Read(schedule, text, 0)];
            return Utf8Parser.TryParse(text[(text.IndexOf((byte)' ') + 1)..], out long nanoseconds, out _) ? nanoseconds / 1e6 : 0;
        }
    }
}
