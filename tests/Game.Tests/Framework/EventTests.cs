namespace Songfeng.Game.Tests.Framework;

public class EventTests
{
    static readonly EventKey<int> key = new("Test.Event");

    [Fact]
    public void ABroadcastKeepsTheListenersThatItBeganWith()
    {
        var heard = new List<string>();
        void Late(int value) => heard.Add($"late {value}");
        void Last(int value) => heard.Add($"last {value}");
        void First(int value)
        {
            heard.Add($"first {value}");
            EventDispatcher.AddListener(key, Late);
            EventDispatcher.RemoveListener(key, Last);
            EventDispatcher.RemoveListener(key, First);
        }
        EventDispatcher.AddListener(key, First);
        EventDispatcher.AddListener(key, Last);

        EventDispatcher.Broadcast(key, 1);
        EventDispatcher.Broadcast(key, 2);

        Assert.Equal(["first 1", "last 1", "late 2"], heard);
        EventDispatcher.Cleanup();
    }

    [Fact]
    public void AListenerIsCalledAsOftenAsItWasAdded()
    {
        int calls = 0;
        void Count(int value) => calls += value;
        EventDispatcher.AddListener(key, Count);
        EventDispatcher.AddListener(key, Count);
        EventDispatcher.Broadcast(key, 1);
        EventDispatcher.RemoveListener(key, Count);
        EventDispatcher.Broadcast(key, 10);
        EventDispatcher.RemoveListener(key, Count);
        EventDispatcher.RemoveListener(key, Count);
        EventDispatcher.Broadcast(key, 100);
        Assert.Equal(12, calls);
    }

    /// <summary>A deal is closed though the figure for the money fails in the middle of it.</summary>
    [Fact, MeantToFail]
    public void WhoeverOnlyWatchesStopsNobody()
    {
        int heard = 0;
        EventDispatcher.AddListener(key, static _ => throw new InvalidOperationException());
        EventDispatcher.AddListener(key, value => heard += value);
        EventDispatcher.Broadcast(key, 1);
        Assert.Equal(1, heard);
        EventDispatcher.Cleanup();
    }
}
