using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Where people stand on the floor of a region: few large in one row, many small in several.</summary>
public sealed class Crowd
{
    /// <param name="Feet">From the upper left corner of the scene.</param>
    /// <param name="Row">0 is the one behind.</param>
    public readonly record struct Spot(Vector2 Feet, float Height, int Row);

    public const float Left = 440, Right = 1480, Middle = (Left + Right) / 2;

    const float RowsApart = 400, Close = 130, Crowding = 300, Alike = 380;

    /// <summary>
    /// How much of his height somebody takes to each side, how much the name on a stone does, how far it ends above the last feet, and who is nearly
    /// past it: so much of both lies between their middles.
    /// </summary>
    const float Shoulders = .2f, Writing = 18, WritingAbove = 109, NearlyPast = .75f;

    /// <summary>
    /// So much of a gap a single row stands west of the middle: nobody hides what there is to see, and most of what lies beside it
    /// lies to the east. The last one keeps so much of his height from the edge.
    /// </summary>
    const float West = .42f, Edge = .25f;

    /// <summary>From the smallest; the last one shows as many as can be told apart.</summary>
    static readonly (int Most, int Rows, float Height)[] sizes =
        [(5, 1, 256), (7, 1, 222), (10, 2, 192), (14, 2, 172), (24, 2, 142), (33, 3, 124), (40, 4, 112)];

    /// <summary>Where so many are that strangers have no names under them, they stand in twos and threes: how far aside, and how far out of the row.</summary>
    static readonly (float Aside, float Out)[] knots = [(.17f, 0), (-.17f, .18f), (.24f, .08f), (0, .28f), (-.24f, 0)];

    /// <summary>One of each size for every floor on which somebody has stood.</summary>
    static readonly Dictionary<Floor, Crowd[]> all = [];

    readonly Floor floor;
    readonly Spot[] spots;
    readonly int rows;
    readonly float gap;

    Crowd(Floor floor, int most, int rows, float height)
    {
        this.floor = floor;
        spots = new Spot[most];
        this.rows = rows;
        int inRow = (most + rows - 1) / rows;
        // Room at both ends for whoever carries a pole.
        gap = Math.Min((Right - Left) / (inRow + .2f), height * 1.2f);
        for (int i = 0; i < most; i++)
        {
            int row = i / inRow, here = Math.Min(inRow, most - row * inRow);
            // Never far aside: between two heads in front there is just room for the name of whoever stands behind.
            float sway = MathF.Sin(i * 2.4f), aside = rows == 1 ? -West : row % 2 * .5f - .25f, near = sway * 7;
            if (!IsSmall)
            {
                var (toNext, way) = knots[(i + row * 2) % knots.Length];
                aside += toNext;
                // The last row steps forward, the others back.
                near = way * (row == 0 ? 1 : -1) * (floor.Foot - floor.Top) / (rows - 1);
            }
            float x = Math.Max(Left + height * Edge, Middle + (i % inRow - (here - 1) / 2f + aside + sway * .02f) * gap);
            spots[i] = new(new(x, near + floor.RowAt(row, rows)), height * (1 + .05f * row), row);
        }
        if (floor.Stone > 0)
        {
            MakeWay(Left);
            MakeWay(Right);
        }
    }

    /// <summary>
    /// One reads the name of the place between people: all on this side of it move up towards the edge, the less the nearer they are to it, so
    /// that nobody steps before another. Who hides it goes where there is more room, if he isn't nearly past it.
    /// </summary>
    void MakeWay(float edge)
    {
        float height = spots[^1].Height, clear = height * Shoulders + Writing, room = MathF.Abs(edge - floor.Stone) - height * Edge,
            parting = floor.Stone + MathF.CopySign(clear * NearlyPast, floor.Stone - Middle), missing = 0;
        int way = MathF.Sign(edge - floor.Stone);
        foreach (var spot in spots)
            if (IsHere(spot) && spot.Feet.Y - spot.Height < floor.Top - WritingAbove)
                missing = Math.Max(missing, clear - AsideOf(spot));
        foreach (ref var spot in spots.AsSpan())
            if (IsHere(spot))
            {
                float step = missing * Math.Clamp((room - AsideOf(spot)) / (room - clear), 0, 1);
                spot = spot with { Feet = spot.Feet with { X = spot.Feet.X + way * step } };
            }

        float AsideOf(Spot spot) => (spot.Feet.X - floor.Stone) * way;

        bool IsHere(Spot spot) => spot.Feet.X < parting == way < 0;
    }

    public static int Most => sizes[^1].Most;

    /// <summary>From one to the next in a row.</summary>
    public float Gap => gap;

    /// <summary>Names stand under everybody.</summary>
    public bool IsSmall => rows <= 2 && spots.Length <= 14;

    /// <summary>The one for so many people. One that has become a little too large stays, so that nobody has to move.</summary>
    /// <param name="isLeaving">Some are still on their way out: until then nobody grows beside them.</param>
    public static Crowd For(Floor floor, int count, Crowd? now, bool isLeaving)
    {
        if (!all.TryGetValue(floor, out var here))
            all[floor] = here = [.. sizes.Select(size => new Crowd(floor, size.Most, size.Rows, size.Height))];
        var fitting = Array.Find(here, crowd => count <= crowd.spots.Length) ?? here[^1];
        return now is not null && now.floor == floor && count <= now.spots.Length
            && (isLeaving || count > fitting.spots.Length - 2 && Array.IndexOf(here, now) - Array.IndexOf(here, fitting) <= 1)
            ? now
            : fitting;
    }

    /// <summary>The free place nearest to the middle, if possible with nobody close by or dressed like him beside it; or to whom he loves.</summary>
    /// <param name="isKnown">Whom the player knows or may want stands in front, strangers behind.</param>
    public Spot Find(RegionPerson who, List<RegionPerson> standing, bool isKnown, Spot? beloved = null)
    {
        int wanted = beloved?.Row ?? (isKnown ? rows - 1 : 0);
        float middle = beloved?.Feet.X ?? Middle;
        float least = float.MaxValue;
        Spot best = spots[0];
        foreach (var spot in spots)
        {
            float far = MathF.Abs(spot.Feet.X - middle) + Math.Abs(spot.Row - wanted) * RowsApart;
            if (far >= least || standing.Exists(other => other.Spot == spot))
                continue;
            if (beloved is null)
            {
                if (standing.Exists(other => other.Spot.Row == spot.Row && MathF.Abs(other.Spot.Feet.X - spot.Feet.X) < Close))
                    far += Crowding;
                far += Alike * standing.Count(other => other != who && other.Hue is { } hue && hue == who.Hue && AreNeighbors(other.Spot, spot));
            }
            if (far < least)
            {
                least = far;
                best = spot;
            }
        }
        return best;
    }

    /// <summary>Side by side, or one before the other.</summary>
    public bool AreNeighbors(Spot one, Spot other) =>
        one != default && Math.Abs(one.Row - other.Row) <= 1 && MathF.Abs(one.Feet.X - other.Feet.X) < gap * (one.Row == other.Row ? 1.3f : .8f);
}
