namespace Songfeng.Engine.Tests;

static class Garbage
{
    /// <summary>
    /// Whether the work comes to need no memory. Code that is not yet compiled for good makes some, so it gets a few seconds.
    /// </summary>
    public static bool Ends(Action work) => SpinWait.SpinUntil(() =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() == before;
    }, TimeSpan.FromSeconds(10));
}
