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
    View house = View.Nothing, land = View.Nothing;
    (string House, SKRect HouseAt, string Land, SKRect LandAt) seen;

    /// <summary>False while somebody is still looking through these pictures for the first time.</summary>
    public static bool IsKnown(string house, string land)
    {
        // All at once.
        bool isLandKnown = Pictures.LookForSlender(InSpring(land)).IsCompleted;
        return house == "" ? isLandKnown : Pictures.LookForSlender(Loose.Bare(house)).IsCompleted & Loose.IsKnown(house) & isLandKnown;
    }

    /// <param name="house">"" where none stands.</param>
    /// <param name="houseAt">Where it is in the scene.</param>
    /// <param name="land">What lies around it.</param>
    public void Look(string house, SKRect houseAt, string land, SKRect landAt)
    {
        // Whoever comes or goes changes nothing of it.
        if (seen == (house, houseAt, land, landAt))
            return;
        seen = (house, houseAt, land, landAt);
        loose.Clear();
        this.house = house == "" ? View.Nothing : View.Of(Loose.Bare(house), houseAt);
        this.land = View.Of(InSpring(land), landAt);
        if (house != "")
            foreach (var (thing, isAlive) in Loose.FindAll(house))
                loose.Add((Loose.Place(thing, houseAt, this.house.Width), isAlive));
    }

    /// <summary>Trees stand where they stand all year, and nobody has to look again when the season changes.</summary>
    static string InSpring(string land) =>
        Loose.Bare(land) is var bare && bare.Split('_') is [var family, var place, _] && RegionLook.IfPainted($"{family}_{place}_spring") is { } spring
            ? spring : bare;

    /// <summary>How odd somebody so tall looks with his face there: 1 for each thing.</summary>
    public float Spoils(SKRect face, float height)
    {
        float share = house.ShareOf(face) + land.ShareOf(face) * Math.Max(0, 1 - house.Hides(face));
        return CountLoose(face, height) + Math.Min(1, share / Seen);
    }

    /// <summary>What stands there by itself, beside somebody so tall. A pot before a cat would seem to have it in it.</summary>
    public int CountLoose(SKRect box, float height)
    {
        int count = 0;
        foreach (var (thing, isAlive) in loose)
            if ((isAlive || thing.Width < height * Wearable) && thing.IntersectsWith(box))
                count++;
        return count;
    }

    /// <summary>A picture that is shown there, and how wide it is by itself.</summary>
    readonly record struct View(Slender Slender, SKRect Place, float Width)
    {
        public static readonly View Nothing = new(Slender.None, SKRect.Empty, 0);

        public static View Of(string picture, SKRect place) =>
            Pictures.FindIfAny(picture) is { } size ? new(Pictures.FindSlender(picture), place, size.Width) : Nothing;

        public float ShareOf(SKRect face) => face.IntersectsWith(Place) ? Slender.ShareOf(InPicture(face)) : 0;

        public float Hides(SKRect face) => face.IntersectsWith(Place) ? Slender.Hides(InPicture(face)) : 0;

        SKRect InPicture(SKRect box)
        {
            float scale = Width / Place.Width;
            box.Offset(-Place.Left, -Place.Top);
            return new(box.Left * scale, box.Top * scale, box.Right * scale, box.Bottom * scale);
        }
    }
}
