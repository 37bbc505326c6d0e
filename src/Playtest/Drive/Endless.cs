using System.Runtime;

namespace Songfeng.Playtest.Drive;

/// <summary>Breaks off a frame that would never end, so that whoever plays hears where in the code it was.</summary>
static class Endless
{
    /// <summary>A busy machine reads the whole game, or paints a whole screen, in a fraction of it.</summary>
    static readonly TimeSpan longest = TimeSpan.FromMinutes(1);

    static CancellationTokenSource? limit;

    /// <summary>Plays until it is done. Each frame has its own minute, see <see cref="NextFrame"/>.</summary>
    public static void Watch(Action play)
    {
        string? place = null;
        using var running = limit = new(longest);
        try
        {
            // Nothing else stops a loop from outside. What it leaves half done doesn't matter: nobody plays on.
#pragma warning disable SYSLIB0046
            ControlledExecution.Run(Play, running.Token);
#pragma warning restore SYSLIB0046
        }
        catch (OperationCanceledException) when (running.IsCancellationRequested)
        {
            throw new EndlessException($"A frame had no end after {longest.TotalSeconds} s:\n{place}");
        }
        finally
        {
            limit = null;
        }

        void Play()
        {
            try
            {
                play();
            }
            catch (ThreadAbortException e)
            {
                place = e.StackTrace;
            }
        }
    }

    public static void NextFrame() => limit?.CancelAfter(longest);
}
