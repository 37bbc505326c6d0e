using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What it costs that somebody stands in a place: whatever would look wrong there.</summary>
partial class Crowd
{
    /// <summary>Where somebody might stand. All shares are of his height.</summary>
    /// <param name="Name">Half of it, if it has to be read; 0 for most in a crowd.</param>
    /// <param name="Label">The same if it may be read.</param>
    /// <param name="Ending">The thin part of him that may be on nobody's head before him, as if he held it in his right hand.</param>
    /// <param name="IsThing">Those who have their places around it are in nobody's way.</param>
    readonly record struct Figure(Vector2 Feet, float Height, float Aside, float Rise, float Above, float Name, float Label, char? Hue, Circle? Circle,
        SKRect Ending, bool HoldsRight, bool IsThing = false)
    {
        public float Crown { get; } = Feet.Y - Height * Rise;

        /// <summary>Of the umbrella, if he has one.</summary>
        public float Top { get; } = Feet.Y - Height * (Rise + Above);
        public float Half { get; } = Height * Aside;

        /// <summary>In a crowd, where his name is seen if there is room.</summary>
        public bool IsOneOfMany => Label > 0 && Name == 0;

        /// <summary>So much to each side he hides of whoever stands behind him.</summary>
        public float Over { get; } = Height * (Above > 0 ? Math.Max(Aside, Paper) : Aside);
        public float Wide { get; } = Math.Max(Height * Aside, Name);

        /// <summary>
        /// Where his head may be, and what would lie on it, with air above: people are painted a little lower than they are tall, and lean to both sides.
        /// </summary>
        public SKRect Face => new(Feet.X - Height * Leaning, Crown - Height * Air, Feet.X + Height * Leaning, Crown + Height * (Sunk + Head + Neck));

        public SKRect Box => new(Feet.X - Half, Crown, Feet.X + Half, Feet.Y);

        public SKRect Thin => new(Feet.X + Height * (HoldsRight ? Ending.Left : -Ending.Right), Feet.Y + Height * Ending.Top,
            Feet.X + Height * (HoldsRight ? Ending.Right : -Ending.Left), Feet.Y + Height * Ending.Bottom);

        /// <summary>Where his hair ends, and something else may not begin.</summary>
        public SKRect Hair => new(Feet.X - Height * HairHalf, Crown + Height * (Sunk - Edge), Feet.X + Height * HairHalf, Crown + Height * (Sunk + Edge));

        /// <summary>Whoever is farther aside than this from where the same of another ends is in nobody's way.</summary>
        public float Reach { get; } = Math.Max(Height * Math.Max(Alike / 2, Above > 0 ? Math.Max(Aside, Paper) : Aside), Name);

        public Figure MoveTo(Vector2 feet, float height) => MoveTo(feet, height, HoldsRight);

        /// <summary>Feet stand on whole units.</summary>
        public Figure MoveTo(Vector2 feet, float height, bool holdsRight) =>
            new(Vector2.Round(feet), height, Aside, Rise, Above, Name, Label, Hue, Circle, Ending, holdsRight, IsThing);
    }

    /// <summary>Those who stand together, around (0, 0): where their middle should be, and what each unit costs that it is elsewhere.</summary>
    readonly record struct Group(Figure[] Figures, float Step, Vector2 Middle, float Weight)
    {
        public float PriceOf(Vector2 middle) => Vector2.Distance(Middle, middle) * Weight;
    }

    // What a place costs, some of it for each unit.
    const float HidesSign = 100_000, LeavesFloor = 40_000, HidesHead = 180, HidesName = 240, MeetsBody = 50, HidesBody = 6, IsNear = 2600, IsLevel = 3,
        IsAlike = 1000, IsFarFromShelter = .4f, IsFarFromFront = .7f, IsFarFromWish = .2f, IsAlone = 160, HidesDoor = 2, WearsThing = 10_000,
        WearsThingInCrowd = 1000, LeavesPlace = 300, LeavesTable = 5000, LosesName = 4000, StandsInOther = 20_000;

    /// <summary>Where more are, it matters more that one sees who belongs together.</summary>
    const int MostLookedAt = 27;

    /// <summary>Somebody's head and half an umbrella in shares of his height, his name below his feet in units.</summary>
    const float HeadHalf = .08f, Head = .2f, Paper = .29f, NameFoot = 40, NameRow = 29, Toes = 10;

    const float Sunk = .08f, Neck = .08f, Air = .05f, Leaning = .16f, HairHalf = .1f, Edge = .04f;

    /// <summary>So many heights lie between circles, fewer in a crowd; and so many units between those on one level.</summary>
    const float Apart = 1.25f, ApartInCrowd = 1.35f, OneLevel = 36;

    /// <summary>So far before and behind his feet nobody else can stand.</summary>
    const float Thick = .1f;

    /// <summary>So much room most people take to each side; and so much farther apart seems who stands behind another.</summary>
    const float Usual = .2f, Deeper = 1.3f, Alike = .9f;

    /// <summary>For each thing that somebody seems to wear.</summary>
    float Worn => sizes[size].Most <= MostLookedAt ? WearsThing : WearsThingInCrowd;

    /// <param name="most">Nobody wants to know how much more it is.</param>
    float PriceOf(in Figure one, float most)
    {
        float price = floor.Holds(one.Feet, one.Wide) ? 0 : LeavesFloor;
        if (price >= most || (price += HidesAny(one) ? HidesSign : 0) >= most)
            return price;
        if (isSheltered)
            price += Vector2.Distance(one.Feet, new(Math.Clamp(one.Feet.X, Floor.Middle - 330, Floor.Middle + 330), floor.Top)) * IsFarFromShelter;
        // The way to the door stays free.
        price += Math.Max(0, one.Half + 34 - MathF.Abs(one.Feet.X - Floor.Middle)) * HidesDoor * Math.Clamp(1 - (one.Feet.Y - floor.Top) / 90, 0, 1);
        float missing = 0, apart = IsFull ? ApartInCrowd : Apart;
        foreach (ref readonly var other in CollectionsMarshal.AsSpan(standing))
        {
            // Better all a little too near than two who seem to belong together.
            if (price + missing * missing * IsNear >= most)
                return price + missing * missing * IsNear;
            price += PriceBetween(one, other);
            if (other.Circle == one.Circle && one.Circle is not null)
                continue;
            var way = Vector2.Abs(other.Feet - one.Feet);
            price += Math.Max(0, OneLevel - way.Y) * IsLevel / standing.Count;
            way = new Vector2(way.X - (one.Aside + other.Aside - 2 * Usual) * one.Height, way.Y * Deeper) / one.Height;
            if (way.X < apart - missing && way.Y < apart - missing)
                missing = Math.Max(missing, apart - way.Length());
        }
        price += missing * missing * IsNear;
        // Where there is hardly any room, somebody rather hides a name than stands in another.
        if (price < most && IsInOther(one))
            price += StandsInOther;
        // To look what stands behind him takes longest.
        return price >= most ? price
            : price + (one.IsThing ? behind.CountLoose(one.Box, one.Height) : behind.Spoils(one.Face, one.Height)) * Worn;
    }

    bool IsInOther(in Figure one)
    {
        foreach (ref readonly var other in CollectionsMarshal.AsSpan(standing))
            if (!other.IsThing && MathF.Abs(other.Feet.Y - one.Feet.Y) < one.Height * Thick && MathF.Abs(other.Feet.X - one.Feet.X) < one.Height * Usual)
                return true;
        return false;
    }

    bool HidesAny(in Figure one)
    {
        float half = Math.Max(one.Wide, one.Height * Usual);
        var box = new SKRect(one.Feet.X - half, one.Top, one.Feet.X + half, one.Feet.Y + NameFoot);
        foreach (ref readonly var sign in CollectionsMarshal.AsSpan(signs))
            if (sign.IntersectsWith(box))
                return true;
        return false;
    }

    float PriceBetween(in Figure one, in Figure other)
    {
        float aside = MathF.Abs(one.Feet.X - other.Feet.X);
        return aside >= one.Reach + other.Reach ? 0
            : one.Feet.Y <= other.Feet.Y ? PriceBetween(one, other, aside)
            : PriceBetween(other, one, aside);
    }

    /// <summary>What others have between them stands right behind his head, or on it like a hat; or somebody's stick, lantern or foot does.</summary>
    static bool Wears(in Figure front, in Figure back) => !front.IsThing && back.Feet.Y < front.Feet.Y
        && (back.IsThing ? front.Face.IntersectsWith(back.Box) : front.Hair.IntersectsWith(back.Thin));

    float PriceBetween(in Figure back, in Figure front, float aside)
    {
        float price = 0;
        if (front.Top < back.Crown + back.Height * Head)
            price += Math.Max(0, front.Over + back.Height * HeadHalf - aside) * HidesHead;
        if (Wears(front, back))
            price += Worn;
        float lower = front.Feet.Y - back.Feet.Y;
        if (back.Name > 0 && lower > Toes && front.Top < back.Feet.Y + NameFoot)
            price += Math.Max(0, front.Over + back.Name - aside) * HidesName;
        if (back.Name > 0 && front.Name > 0 && lower < NameRow)
            price += Math.Max(0, front.Name + back.Name - aside) * HidesName;
        if (back.IsOneOfMany)
            price += Math.Clamp(HiddenOf(back, front) / Illegible, 0, 1) * LosesName;
        price += Math.Max(0, front.Half + back.Half - aside)
            * (lower < front.Height * .2f ? MeetsBody : HidesBody * Math.Max(0, 1 - lower / front.Height));
        if (back.Hue is not null && back.Hue == front.Hue)
            price += Math.Max(0, Alike - Vector2.Distance(back.Feet, front.Feet) / back.Height) * IsAlike;
        return price;
    }
}
