using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// What draws the eyes of all who have time: the leader who has just come, and whoever says something. Who stands near notices it first.
/// </summary>
public sealed class Attention
{
    const float Seconds = 3.2f, PerSecond = 620;

    /// <summary>As everybody is found he was painted ahead; only then does he go on.</summary>
    const double FoundSeconds = .7;

    RegionPerson? seen;
    double since, begun;
    bool isArrival;

    /// <summary>In so many seconds they begin to look at him.</summary>
    public void Draw(RegionPerson who, float inSeconds = 0, bool isArrival = false)
    {
        seen = who;
        since = Clock.Now + inSeconds;
        this.isArrival = isArrival;
    }

    /// <summary>What people do follows from it: seconds since the party found them.</summary>
    public double Time => Math.Max(0, Clock.Now - begun - FoundSeconds);

    /// <summary>The party has just come.</summary>
    public void Begin()
    {
        seen = null;
        begun = Clock.Now;
    }

    /// <param name="greets">He bows to whoever has come.</param>
    public RegionPerson? FindSeen(RegionPerson by, out bool greets)
    {
        greets = isArrival && by.IsMember;
        if (seen is null || seen == by)
            return null;
        double passed = Clock.Now - since - Vector2.Distance(seen.At, by.At) / PerSecond;
        return passed is > 0 and < Seconds ? seen : null;
    }
}
