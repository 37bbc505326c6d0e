namespace Songfeng.Game.Tests.Framework;

public sealed class TimerTests : IDisposable
{
    public void Dispose() => Scene.Reset();

    /// <summary>Frames of half a second; what is written are the frames in which the timer called.</summary>
    [Theory]
    [InlineData(0, 0, "1")]
    [InlineData(0, 1, "2")]
    [InlineData(1, 0, "2 4 6 8")]
    [InlineData(1, 2.5, "2 4 5")]
    [InlineData(1, 2, "2 4")]
    public void ATimerCallsInTime(float repeatRate, float endTime, string expected)
    {
        var calls = new List<int>();
        int frame = 0;
        TimerManager.Instance.NewTimer(repeatRate, endTime, () =>
        {
            calls.Add(frame);
            // What fails or begins in a callback disturbs nothing.
            TimerManager.Instance.NewTimer(0, 100, () => { });
            throw new InvalidOperationException();
        });
        for (frame = 1; frame < 9; frame++)
            Scene.Frame(.5f);
        Assert.Equal(expected, string.Join(' ', calls));
    }

    [Fact]
    public void ARemovedTimerIsSilent()
    {
        int calls = 0, other = 0;
        int id = TimerManager.Instance.NewTimer(1, 0, () => calls++);
        TimerManager.Instance.NewTimer(1, 0, () =>
        {
            other++;
            TimerManager.Instance.RemoveTimer(id);
        });
        for (int i = 0; i < 6; i++)
            Scene.Frame(.5f);
        Assert.Equal((1, 3), (calls, other));
    }
}
