using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// The part of a scene that belongs to people alone, in units from its upper left corner. All that is painted ends above it, and
/// signposts, gates and things ask it where they stand. The log lies on its western part, so it reaches nearer to whoever looks in the east.
/// </summary>
/// <param name="Top">Where the last ones have their feet.</param>
/// <param name="Foot">The line at which people are as tall as they are said to be; signposts to the south stand before it.</param>
/// <param name="West">Where the first ones have them above the log.</param>
/// <param name="East">The same beside it.</param>
/// <param name="Stone">The middle of the stone that tells where one is; 0 if there is none. Nobody hides it.</param>
/// <param name="Tall">On <see cref="Foot"/>, beside furniture; 0 where nothing says how tall people are.</param>
public readonly record struct Floor(float Top, float Foot, float West, float East, float Stone = 0, float Tall = 0)
{
    /// <summary>Between the lists at both sides.</summary>
    public const float Left = 440, Right = 1480, Middle = (Left + Right) / 2;

    /// <summary>So far the last ones stand from the house, and so far the line; at least so much lies between them.</summary>
    const float Apart = 8, Deep = 106, Least = 48;

    /// <summary>From here on people stand beside the log.</summary>
    public const float BesideLog = 1060;

    /// <summary>So far above the lower edge of the window end the feet of whoever stands above the log, and above the buttons.</summary>
    const float AboveLog = 330, AboveButtons = 232;

    const float AboveCard = 416;

    /// <summary>So much somebody grows with each unit that he comes nearer, and no further than to this size.</summary>
    const float Growth = .00155f, Tallest = 1.3f;

    /// <summary>The line of the land on which all houses stand; with it the scene hangs lower in a tall window.</summary>
    const float HouseLine = 566;

    /// <summary>So far below the upper edge of the window the scene begins.</summary>
    public static float SceneTop => Backdrop.Lowers(HouseLine);

    /// <summary>The height of the window from there on.</summary>
    static float Room => Stage.Size.Y - SceneTop;

    /// <param name="ground">The picture of the land, which may say where its own floor begins, and whether it reaches down to the lower edge.</param>
    /// <param name="front">The picture of what stands there, if anything does.</param>
    /// <param name="house">Its place.</param>
    public static Floor On(string ground, string front, SKRect house)
    {
        float stone = front != "" && Pictures.Find(front) is { Stone: > 0 } seen ? house.Left + seen.Stone * house.Width / seen.Width : 0;
        var land = Pictures.Find(ground);
        float top = house.Bottom + Apart, foot = house.Bottom + Deep;
        if (land is { Floor: > 0 and var told })
            (top, foot) = (LineAt(told), Math.Max(foot, LineAt(told) + Least));
        bool isWide = land is { IsWide: true };
        return new(top, foot, isWide ? Math.Max(foot, Room - AboveLog) : foot, isWide ? Math.Max(foot, Room - AboveButtons) : foot, stone,
            land is { Horizon: > 0 and var horizon } ? PersonPictures.Tall * PersonPictures.SizeBelow(foot - LineAt(horizon)) : 0);

        static float LineAt(float line) => Backdrop.LineAt(line) - SceneTop;
    }

    /// <summary>How tall somebody is with his feet on this line, beside whoever stands on <see cref="Foot"/>.</summary>
    public float SizeAt(float y) => Tall > 0 ? 1 + (y - Foot) * PersonPictures.Tall * PersonPictures.SizeBelow(1) / Tall
        : Math.Min(Tallest, 1 + (y - Foot) * Growth);

    /// <summary>Whoever takes so much room to each side stands on it altogether, and is seen.</summary>
    public bool Holds(Vector2 feet, float aside) => feet.Y >= Top && feet.Y <= EndAt(feet.X - aside) && feet.X - aside >= Left && feet.X + aside <= Right;

    /// <summary>The card of whoever is clicked lies there.</summary>
    public bool IsUnderCard(Vector2 feet, float aside) => HowFarUnderCard(feet, aside) > 0;

    public float HowFarUnderCard(Vector2 feet, float aside) => feet.X + aside > BesideLog ? Math.Max(0, feet.Y + AboveCard - Room) : 0;

    public float EndAt(float x) => x < BesideLog ? West : East;
}
