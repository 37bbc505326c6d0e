using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What stands behind people there and would seem to grow out of whoever has it behind his head.</summary>
public sealed class Behind
{
    /// <summary>What is wider than so many heights is nothing that anybody could wear, unless it is an animal.</summary>
    const float Wearable = 1;

    /// <summary>A post is as bad as a wheel: it needn't cover more than this part of a face.</summary>
    const float Seen = .12f;

    readonly List<(SKRect Box, bool IsAlive)> loose = [];
    Slender slender = Slender.None;
    SKRect place;
    float width;

    /// <summary>False while somebody is still looking through the picture of this house for the first time.</summary>
    public static bool IsKnown(string house) => house == "" || Pictures.LookForSlender(Loose.Bare(house)).IsCompleted;

    /// <param name="picture">A house, or the land where none stands.</param>
    /// <param name="place">Where it is in the scene.</param>
    /// <param name="isHouse">Land is too large to be looked through for all that is slender there; one knows what stands there by itself.</param>
    public void Look(string picture, SKRect place, bool isHouse)
    {
        loose.Clear();
        slender = Slender.None;
        if (Pictures.Source?.Find(picture) is not { } size)
            return;
        (this.place, width) = (place, size.Width);
        foreach (var (thing, isAlive) in Loose.FindAll(picture))
            loose.Add((Loose.Place(thing, place, width), isAlive));
        if (isHouse)
            slender = Pictures.FindSlender(Loose.Bare(picture));
    }

    /// <summary>How odd somebody so tall looks with his face there: 1 for each thing.</summary>
    public float Spoils(SKRect face, float height)
    {
        float odd = 0;
        foreach (var (thing, isAlive) in loose)
            if ((isAlive || thing.Width < height * Wearable) && thing.IntersectsWith(face))
                odd++;
        if (slender == Slender.None || !face.IntersectsWith(place))
            return odd;
        float scale = width / place.Width;
        face.Offset(-place.Left, -place.Top);
        return odd + Math.Min(1, slender.ShareOf(new(face.Left * scale, face.Top * scale, face.Right * scale, face.Bottom * scale)) / Seen);
    }
}
