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

    /// <param name="isFree">Nothing lies between them.</param>
    public static StorySetting Vary(StorySetting setting, Moment moment, int own, int guests, bool isFree)
    {
        if (guests > MostGuests || own > MostOwn)
            return setting;
        var shaped = setting with { Depths = shapes[moment.DrawForStory(shapes.Length, 1)] };
        if (guests == 1 && own > 1 && isFree && moment.DrawForStory(4, 2) == 0)
            return shaped with { Own = around, Others = [Middle], Depths = [.6f] };
        return moment.DrawForStory(2, 3) == 0 ? shaped : shaped with { Own = Mirror(shaped.Own), Others = Mirror(shaped.Others) };
    }

    static float[] Mirror(float[] row) => [.. row.Select(static x => 2 * Middle - x)];
}
