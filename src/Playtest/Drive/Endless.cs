using System.Runtime;

namespace Songfeng.Playtest.Drive;

/// <summary>Breaks off a frame that would never end, so that whoever plays hears where in the code it was.</summary>
static class Endless
{
    /// <summary>No frame works so long. How long it lasts tells nothing: on a busy machine it may have to wait for its turn.</summary>
    static readonly TimeSpan longest = TimeSpan.FromMinutes(1);

    static long frame;

    /// <summary>Plays until it is done. Each frame may take as long, see <see cref="NextFrame"/>.</summary>
    public static void Watch(Action play)
    {
        string? place = null;
        long seen = -1;
        var worked = TimeSpan.Zero;
        // Never disposed: the clock may look once more when all is over.
        var limit = new CancellationTokenSource();
        using var clock = new Timer(_ => Look(), null, longest, longest);
        try
        {
            // Nothing else stops a loop from outside. What it leaves half done doesn't matter: nobody plays on.
#pragma warning disable SYSLIB0046
            ControlledExecution.Run(Play, limit.Token);
#pragma warning restore SYSLIB0046
        }
        catch (OperationCanceledException) when (limit.IsCancellationRequested)
        {
            throw new EndlessException($"A frame had no end after {longest.TotalSeconds} s of work:\n{place}");
        }

        void Look()
        {
            var now = Environment.CpuUsage.TotalTime;
            if (seen != Volatile.Read(ref frame))
                (seen, worked) = (Volatile.Read(ref frame), now);
            else if (now - worked > longest)
                limit.Cancel();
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

    public static void NextFrame() => Volatile.Write(ref frame, frame + 1);
}
