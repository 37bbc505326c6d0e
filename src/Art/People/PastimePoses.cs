namespace Songfeng.Art.People;

/// <summary>What people do together to pass the time.</summary>
static class PastimePoses
{
    public static readonly Dictionary<string, Pose> All = new()
    {
        // A stone between two fingers, over the board.
        ["play"] = WorkPoses.Seated(b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -31,-74 -43,-76", "13,-79 27,-64 19,-50"));
            b.Hand(18, -26);
            b.Upper(() =>
            {
                b.Finger(-49, -77);
                Spot(b.Canvas, -56, -75, 2.6f, InkC);
            });
        }, 10),
    };
}
