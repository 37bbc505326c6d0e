namespace Songfeng.Panels;

/// <summary>
/// How people stand where nothing tells them to: those of the school at either side, all in a row, aslant or in an arc, or around a single guest.
/// Another way in each story, and the same as long as it lasts.
/// </summary>
static class Formation
{
    /// <summary>More guests need all the room there is, and more of the school would stand where the land isn't made for it.</summary>
    const int MostGuests = 3, MostOwn = 3;

    const float Middle = Stage.Middle, Outermost = 1600;

    /// <summary>Half steps behind the front row, from the middle outwards. Farther back there is water in places.</summary>
    static readonly float[][] shapes = [[0, 1], [0, .5f, 1], [1, .4f, 0], [.6f, 0, .6f]];

    /// <summary>Whoever is seen around a guest, the nearest first.</summary>
    static readonly float[] around = [730, 1190, 590, 1330, 460];

    /// <summary>So far those of the school and the others have to stay apart.</summary>
    const float Nearest = -126;

    /// <summary>So far to the side each group stands if it would hide what is written behind it. Farther out there is water in places.</summary>
    static readonly (float Own, float Others)[] inPlace = ShiftBy(0, 30, -30, 60, -60),
        inOpen = ShiftBy(0, 75, -75, 150, -150), onFlat = ShiftBy(0, 75, -75, 150, -150, 225, -225);

    /// <summary>What one alone can do about it; how near others may be then, and how far from the middle there is room in any land.</summary>
    static readonly float[] aside = [30, -30, 60, -60, 90, -90, 120, -120];

    const float Shoulders = 96, Outside = 550;

    static readonly float[] pier = [800, 672, 560], boat = [1120, 1230, 1340, 1450];

    const float EndOfBoat = 1470;

    static (float Own, float Others)[] ShiftBy(params float[] ways) =>
    [
        .. from own in ways
        from others in ways
        where others - own >= Nearest
        orderby MathF.Abs(own) + MathF.Abs(others)
        select (own, others),
    ];

    /// <summary>The first is the one that the story would have; the others are there if it hides something.</summary>
    /// <param name="canVary">Nothing ties people to their places.</param>
    /// <param name="isFree">Nothing lies between them.</param>
    /// <param name="isFlat">The ground is the same everywhere; null where people have their places, and may only move a little.</param>
    public static IEnumerable<StorySetting> FindWays(StorySetting setting, Moment moment, int own, int guests, bool canVary, bool isFree, bool? isFlat)
    {
        canVary &= guests <= MostGuests && own <= MostOwn;
        var shaped = canVary ? setting with { Depths = shapes[moment.DrawForStory(shapes.Length, 1)] } : setting;
        if (canVary && isFree && guests == 1 && own > 1 && moment.DrawForStory(4, 2) == 0)
            yield return shaped with { Own = around, Others = [Middle] };
        bool isMirrored = canVary && moment.DrawForStory(2, 3) == 0;
        foreach (var (ownWay, othersWay) in isFlat is null || setting.Spots.Count > 0 || !setting.IsOpen ? inPlace
            : isFlat == true || setting.IsQueue ? onFlat : inOpen)
        {
            var moved = shaped with { Own = Move(shaped.Own, ownWay), Others = Move(shaped.Others, othersWay) };
            if (othersWay > 0 && moved.Others.Take(guests).Append(Middle).Max() > (isFlat is null ? setting.End : Outermost))
                continue;
            var mirrored = moved with { Own = Mirror(moved.Own), Others = Mirror(moved.Others) };
            yield return isMirrored ? mirrored : moved;
            if (canVary)
                yield return isMirrored ? moved : mirrored;
        }
    }

    /// <summary>One of them goes a little to the side, not farther out and nowhere where somebody stands.</summary>
    /// <param name="place">Those of the school are counted first.</param>
    public static IEnumerable<StorySetting> FindStepsAside(StorySetting setting, int own, int guests, int place)
    {
        bool isOwn = place < own;
        float[] row = isOwn ? setting.Own : setting.Others;
        int one = isOwn ? place : place - own;
        if (setting.Board is not null || setting.IsQueue || one >= row.Length)
            yield break;
        float[] all = [.. setting.Own.Take(own), .. setting.Others.Take(guests)];
        foreach (float way in aside)
        {
            float x = row[one] + way;
            if (x > setting.End || MathF.Abs(x - Middle) > MathF.Max(MathF.Abs(row[one] - Middle), Outside)
                || all.Any(other => other != row[one] && MathF.Abs(other - x) < Shoulders))
                continue;
            float[] moved = [.. row];
            moved[one] = x;
            yield return isOwn ? setting with { Own = moved } : setting with { Others = moved };
        }
    }

    /// <summary>
    /// Those of the school stand on the pier and guests in the boat, and whoever finds no room there beside the others. What they have between them
    /// takes the first place in the boat. Where none of the school is, a boatman has it for himself, and whoever waits for him is on the pier.
    /// </summary>
    public static StorySetting OnDeck(StorySetting setting, int own, bool isWaiting, bool hasThing)
    {
        float[] seats = hasThing ? boat[1..] : boat, free = [.. pier.Skip(own)];
        return setting with
        {
            Own = [.. pier, .. seats.Reverse()],
            Others = isWaiting ? [boat[1], .. free] : [.. seats.SkipLast(Math.Max(0, own - pier.Length)), .. free],
            Between = hasThing ? boat[0] : null, IsOpen = false, End = EndOfBoat,
        };
    }

    static float[] Move(float[] row, float way) => [.. row.Select(x => x + way)];

    static float[] Mirror(float[] row) => [.. row.Select(static x => 2 * Middle - x)];
}
