using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// What draws the eyes of all who have time: the leader who has just come, and whoever says something. Who stands near notices it first.
/// </summary>
public sealed class Attention
{
    const float Seconds = 3.2f, PerSecond = 620;

    RegionPerson? seen;
    double since;
    bool isArrival;

    /// <summary>In so many seconds they begin to look at him.</summary>
    public void Draw(RegionPerson who, float inSeconds = 0, bool isArrival = false)
    {
        seen = who;
        since = Clock.Now + inSeconds;
        this.isArrival = isArrival;
    }

    public void End() => seen = null;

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
