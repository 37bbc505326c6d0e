using System.Diagnostics;
using Songfeng.Engine;
using Songfeng.Game.Characters;
using Songfeng.Game.Framework;
using Songfeng.Game.School;
using Songfeng.Game.Society;

namespace Songfeng.Desktop.Bench;

/// <summary>The main screen on a busy day: forty members get on with their work, and every second something is told.</summary>
sealed class MainFrame() : Figure("frame.main", "ms", 1)
{
    public override double Measure() => Median(BusyDay.Frames());
}

/// <summary>The longest frame in a minute of that.</summary>
sealed class LongestMainFrame() : Figure("frame.main.longest", "ms", 16)
{
    public override double Measure() => BusyDay.Frames().Max();
}

/// <summary>From the last click of the prologue to the first whole main screen.</summary>
sealed class NewGame() : Figure("game.new", "ms", 500)
{
    public override double Measure()
    {
        using var game = new StartedGame();
        game.Begin();
        GameRandom.Seed(3);
        new Founding().Found("松风", newbieMode: false);
        var time = Stopwatch.StartNew();
        Founding.BeginLife();
        do
            Scene.Frame(1 / 60f);
        while (Pictures.Open > 0);
        return time.Elapsed.TotalMilliseconds;
    }
}

static class BusyDay
{
    const int Members = 40, WarmUp = 600, Second = 60, Minute = 60 * Second;

    /// <summary>Milliseconds of every frame in a minute.</summary>
    public static List<double> Frames()
    {
        using var game = new StartedGame();
        game.Begin();
        GameRandom.Seed(3);
        new Founding().Found("松风", newbieMode: false);
        Founding.BeginLife();
        var people = CharacterModel.Instance;
        while (people.GetPlayerChrIDList().Count < Members)
            people.AddPlayerChr(people.GenerateCharacter(people.GameData.PlayerChrInfoID)!);
        game.Paint();
        var frames = new List<double>(Minute);
        for (int frame = 0; frame < WarmUp + Minute; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            foreach (int member in people.GetPlayerChrIDList())
                EventDispatcher.Broadcast(Events.Character.UpdateProgrees, member, (frame + member * 7) % 500 / 500f);
            if (frame % Second == 0)
                RecordModel.Instance.AddRecord(RecordType.School, "柴劈好了，码得整整齐齐，舍不得烧。");
            Scene.Frame(1 / 60f);
            if (frame >= WarmUp)
                frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return frames;
    }
}
