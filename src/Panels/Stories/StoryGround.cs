using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Where people have their feet in the picture of a story: before what stands there, on a pier, or on a painted ground with room for many.</summary>
/// <param name="Line">The ground between the feet of the front row, from the upper edge.</param>
/// <param name="Size">Of somebody there, beside the same in a street.</param>
/// <param name="IsOnDeck">On boards with water around them.</param>
readonly record struct StoryGround(float Line, float Size, bool IsOnDeck)
{
    /// <summary>So much larger than in a street, and the ground between the feet: seen from near, and where a picture has room for many.</summary>
    const float Close = 366 / 184f, Apart = 300 / 184f, FeetApart = 762;

    public const float Feet = 842;

    /// <summary>On stairs, on a dyke or in the sea one may be far behind the others: any smaller beside them he would seem to be a child.</summary>
    const float Smallest = .68f;

    /// <summary>How much of a figure's picture lies below its feet.</summary>
    public const float UnderFeet = 14;

    const float Middle = Stage.Middle;

    /// <summary>Beside each pier lies a boat, and so much lower stands whoever comes.</summary>
    const float InBoat = 30;

    /// <summary>Whatever stands farther back than the boards reach would hover over the water.</summary>
    const float DeepestOnDeck = 30;

    /// <param name="isPainted">The story has a picture of its own.</param>
    /// <param name="front">What stands there, if anything does, in the box of the <paramref name="house"/>.</param>
    /// <param name="farther">So much farther away than usual everybody is.</param>
    public static StoryGround Find(bool isPainted, string front, RectNode house, float farther)
    {
        var deck = front.Length > 0 ? Pictures.Find(front) : null;
        bool isOnDeck = deck?.Floor > 0;
        return new(
            isPainted ? -FeetApart : isOnDeck ? house.Position.Y - deck!.Value.Floor * house.Height / deck.Value.Height : farther - Feet,
            isPainted ? Apart : Close, isOnDeck);
    }

    /// <summary>Beside whoever is in front. Where others are painted far away he is as small as they are.</summary>
    public float SizeOf(Placed person) => Size == Apart ? person.Size : Math.Max(Smallest, person.Size);

    public Vector2 FeetOf(Placed one)
    {
        float ground = Line + (!IsOnDeck ? one.Up : one.X > Middle ? -InBoat : Math.Min(one.Up, DeepestOnDeck));
        return new(one.X, ground - UnderFeet * one.Size * Size);
    }
}
