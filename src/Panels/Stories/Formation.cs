namespace Songfeng.Panels;

/// <summary>
/// How people stand where nothing tells them to: those of the school at either side, all in a row, aslant or in an arc, or around a single guest.
/// Another way in each story, and the same as long as it lasts.
/// </summary>
static class Formation
{
    /// <summary>More guests need all the room there is, and more of the school would stand where the land isn't made for it.</summary>
    const int MostGuests = 3, MostOwn = 3;

    const float Middle = 960;

    /// <summary>Half steps behind the front row, from the middle outwards. Farther back there is water in places.</summary>
    static readonly float[][] shapes = [[0, 1], [0, .5f, 1], [1, .4f, 0], [.6f, 0, .6f]];

    /// <summary>Whoever is seen around a guest, the nearest first.</summary>
    static readonly float[] around = [790, 1130, 650, 1270, 520];

    /// <summary>So far to the side they stand if they would hide what is written behind them.</summary>
    static readonly float[] aside = [0, 66, -66];

    /// <summary>The first is the one that the story would have; the others are there if it hides something.</summary>
    /// <param name="canVary">Nothing ties people to their places.</param>
    /// <param name="isFree">Nothing lies between them.</param>
    public static IEnumerable<StorySetting> FindWays(StorySetting setting, Moment moment, int own, int guests, bool canVary, bool isFree)
    {
        canVary &= guests <= MostGuests && own <= MostOwn;
        var shaped = canVary ? setting with { Depths = shapes[moment.DrawForStory(shapes.Length, 1)] } : setting;
        if (canVary && isFree && guests == 1 && own > 1 && moment.DrawForStory(4, 2) == 0)
            yield return shaped with { Own = around, Others = [Middle] };
        bool isMirrored = canVary && moment.DrawForStory(2, 3) == 0;
        foreach (bool other in canVary ? (bool[])[false, true] : [false])
            foreach (float way in aside)
            {
                var moved = shaped with { Own = Move(shaped.Own, way), Others = Move(shaped.Others, way) };
                yield return isMirrored == other ? moved : moved with { Own = Mirror(moved.Own), Others = Mirror(moved.Others) };
            }
    }

    static float[] Move(float[] row, float way) => [.. row.Select(x => x + way)];

    static float[] Mirror(float[] row) => [.. row.Select(static x => 2 * Middle - x)];
}
