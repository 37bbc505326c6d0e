namespace Songfeng.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    public void Dispose() => Scene.Reset();

    readonly List<string> heard = [];
    float a = 10, b;

    static void Live(int tenths)
    {
        for (int i = 0; i < tenths; i++)
            Scene.Frame(.1f);
    }

    Tween A(float to, float seconds) => Tweens.To(() => a, v => a = v, to, seconds).With(Ease.Linear);

    Tween B(float to, float seconds) => Tweens.To(() => b, v => b = v, to, seconds).With(Ease.Linear);

    [Fact]
    public void AFinishedTweenCanBePlayedBackAndAgain()
    {
        var tween = A(20, 1).OnCompleted(() => heard.Add("end"));
        tween.Rewound += () => heard.Add("beginning");
        Live(5);
        Assert.Equal(15, a, .01f);
        Live(6);
        tween.PlayBackward();
        Live(3);
        Assert.Equal(17, a, .01f);
        Live(8);
        Assert.Equal((10f, false), (a, tween.IsPlaying));
        tween.Complete();
        Assert.Equal(20, a);
        tween.Restart();
        Live(2);
        tween.Pause();
        Live(5);
        Assert.Equal(12, a, .01f);
        Assert.Equal(["end", "beginning", "end"], heard);
    }

    [Fact]
    public void ItLoopsWaitsAndStandsStillWithTheGameIfItShould()
    {
        A(20, 1).Loop(4);
        var waiting = B(1, .2f).After(.5f).InGameTime();
        Live(15);
        Assert.Equal(15, a, .01f);
        Live(30);
        Assert.Equal(10, a, .01f);
        waiting.Restart();
        using (Clock.Stops.Take())
            Live(10);
        Assert.Equal(0, b);
        Live(6);
        Assert.Equal(.5f, b, .01f);
    }

    [Fact, MeantToFail]
    public void ItEndsWithItsNodeAndWithAFailure()
    {
        var node = new RectNode("node", Stage.Root);
        var move = node.Move(new(100, 0), 1);
        var bad = Tweens.To(() => 0f, _ => throw new InvalidOperationException("gone"), 1, 1);
        Live(1);
        node.Destroy();
        Live(1);
        Assert.False(move.IsPlaying || bad.IsPlaying);
    }

    [Fact]
    public void PlayingMakesNoGarbage()
    {
        for (int i = 0; i < 20; i++)
            A(20, 1000);
        Assert.True(Garbage.Ends(() => Live(50)));
    }
}
