using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Gives everybody in a region a place. Circles of people are put down one after another: chance proposes many places for each,
/// everything that would look wrong there has its price, and the cheapest one stays. A place always looks the same, for chance comes from its name.
/// </summary>
/// <param name="signs">What nobody may hide, from the upper left corner of the scene; others may be put up later.</param>
/// <param name="isSheltered">It rains or is dark: people stand near the house.</param>
public sealed class Crowd(Floor floor, string place, IReadOnlyList<SKRect> signs, bool isSheltered)
{
    /// <param name="Feet">From the upper left corner of the scene.</param>
    public readonly record struct Spot(Vector2 Feet, float Height);

    /// <summary>Where somebody might stand. All shares are of his height.</summary>
    readonly record struct Figure(Vector2 Feet, float Height, float Aside, float Rise, float Above, float Name, char? Hue, Circle? Circle)
    {
        public float Crown => Feet.Y - Height * Rise;

        /// <summary>Of the umbrella, if he has one.</summary>
        public float Top => Crown - Height * Above;
        public float Half => Height * Aside;

        /// <summary>So much to each side he hides of whoever stands behind him.</summary>
        public float Over => Above > 0 ? Math.Max(Half, Height * Paper) : Half;
        public float Wide => Math.Max(Half, Name);
    }

    /// <summary>So many may come or go before few are a crowd, or a crowd is few; else all would move whenever somebody comes by.</summary>
    const int Slack = 4;

    /// <summary>As many as can be told apart, and as have their names under them.</summary>
    public const int Most = 40, MostNamed = 14;

    // What a place costs, some of it for each unit.
    const float HidesSign = 100_000, LeavesFloor = 40_000, HidesHead = 110, HidesName = 240, MeetsBody = 50, HidesBody = 6, IsNear = 800, IsLevel = 3,
        IsAlike = 1000, IsFarFromShelter = .4f, IsFarFromFront = .7f, IsFarFromWish = .2f, IsAlone = 160, HidesDoor = 2;

    /// <summary>Somebody's head and half an umbrella in shares of his height, his name below his feet in units.</summary>
    const float HeadHalf = .08f, Head = .2f, Paper = .29f, NameFoot = 40, NameRow = 29, Toes = 10;

    /// <summary>So many heights lie between circles, fewer in a crowd; and so many units between those on one level.</summary>
    const float Apart = 1.25f, ApartInCrowd = 1.3f, OneLevel = 36;

    /// <summary>So much room most people take to each side; and so much farther apart seems who stands behind another.</summary>
    const float Usual = .2f, Deeper = 1.7f;

    const float Step = .5f, StepInCrowd = .43f, StepOfBout = .98f, StepInRank = .74f, BesideName = 10, Alike = .9f;
    /// <summary>Nobody goes to others for a place that costs more, and two between whom it costs so much are in each other's way.</summary>
    const float Unpleasant = 500, Poor = 500;

    const int MostSmaller = 2;

    const int Proposals = 90, Attempts = 16, AttemptsInCrowd = 2, Rounds = 4, HeightStep = 8, Patience = 8;

    /// <summary>How tall people are on the line of the floor where so many are at most.</summary>
    static readonly (int Most, float Height)[] sizes =
        [(3, 226), (6, 200), (10, 176), (14, 158), (20, 148), (27, 138), (33, 128), (Most, 120)];

    /// <summary>Where the middle of a picture may be that people give it; which one belongs to the place.</summary>
    static readonly Vector2[] fronts = [new(1240, 830), new(1370, 810), new(1150, 800), new(560, 735), new(700, 740), new(860, 735), new(1000, 740)];

    /// <summary>Where a circle of so many stands, in steps from its middle, whoever is in front first: open to who looks, closed, or in a slant.</summary>
    static readonly Vector2[][][] shapes =
    [
        [[new(0, 0)]],
        [[new(.5f, .07f), new(-.5f, 0)], [new(-.48f, .16f), new(.48f, -.14f)], [new(.54f, .3f), new(-.4f, -.2f)]],
        [
            [new(-.96f, .14f), new(.94f, .08f), new(0, -.2f)], [new(0, .24f), new(.92f, -.08f), new(-.9f, -.14f)],
            [new(.98f, .34f), new(0, .04f), new(-.98f, -.26f)],
        ],
        // More than three are a ring, so close that it is seen to be one, and nobody stands straight behind another.
        [[new(.1f, .26f), new(-.94f, .04f), new(.96f, 0), new(-.06f, -.2f)], [new(-.5f, .18f), new(.54f, .14f), new(-.56f, -.14f), new(.48f, -.2f)]],
        [
            [new(-.52f, .22f), new(.54f, .18f), new(-1.06f, -.06f), new(1.04f, -.1f), new(0, -.24f)],
            [new(.06f, .3f), new(-1, .1f), new(1.02f, .04f), new(-.5f, -.2f), new(.52f, -.22f)],
        ],
        [[new(-.5f, .24f), new(.54f, .2f), new(-1.2f, 0), new(1.18f, -.04f), new(-.5f, -.24f), new(.5f, -.28f)]],
        [[new(0, .36f), new(-.98f, .2f), new(1, .16f), new(-1.3f, -.08f), new(1.28f, -.12f), new(-.48f, -.28f), new(.5f, -.32f)]],
    ];

    /// <summary>Two in the middle have a bout, the others look on.</summary>
    static readonly Vector2[] around = [new(-.5f, 0), new(.5f, .04f), new(1.5f, -.06f), new(-1.46f, -.16f), new(0, -.62f), new(.9f, -.56f), new(-.86f, -.6f)];

    /// <summary>The second rank looks through the gaps of the first.</summary>
    static readonly Vector2[] ranks = [new(0, .2f), new(-1, .18f), new(1, .22f), new(-.5f, -.2f), new(.5f, -.18f), new(1.5f, -.16f)];

    /// <summary>In a row before the first one.</summary>
    static readonly Vector2[] queue = [new(0, 0), new(1.05f, .1f), new(1.96f, .24f), new(2.8f, .42f), new(3.6f, .3f), new(4.4f, .2f)];

    readonly List<Figure> standing = [], best = [], proposed = [], cheapest = [];
    Lot lot = new(place);
    float tall;
    int size = -1;

    public bool IsFull { get; private set; }

    public bool IsSheltered => isSheltered;

    /// <summary>How tall somebody is here, so far down.</summary>
    public float HeightAt(float y) => tall * floor.SizeAt(y);

    /// <summary>
    /// Whether as many are there that they have to stand otherwise. As long as people are only a little too large or too small, nobody has to move.
    /// </summary>
    public bool Fits(int count)
    {
        int fitting = Array.FindIndex(sizes, one => count <= one.Most);
        return size >= 0 && Math.Abs(fitting - size) <= 2 && (IsFull ? count > MostNamed - Slack : count <= MostNamed + Slack);
    }

    /// <summary>Something has been put up where he stands.</summary>
    public bool IsInTheWay(RegionPerson person) => person.Spot != default && HidesAny(MakeFigure(person, person.Spot.Feet, person.Spot.Height));

    /// <summary>So many are no more than there is room for.</summary>
    public bool Has(int count) => size >= 0 && count <= sizes[size].Most;

    /// <summary>All of them, anew.</summary>
    /// <param name="here">Whoever matters most first.</param>
    public void Arrange(IReadOnlyList<RegionPerson> here, Action<RegionPerson, Spot> stand)
    {
        size = Array.FindIndex(sizes, one => here.Count <= one.Most);
        IsFull = here.Count > MostNamed;
        lot = new(place);
        var circles = Circle.Form(here, ref lot);
        // A bout takes as much room as three who talk.
        int least = here.Count(static one => one.Practises) * 2 > here.Count ? size + 2 : size;
        // Where signposts leave too little room for names, all are a little smaller.
        for (int smaller = 0; smaller == 0 || !IsFull && smaller <= MostSmaller && IsCramped(); smaller++)
        {
            tall = sizes[Math.Min(sizes.Length - 1, least + smaller)].Height;
            Compose(circles);
        }
        int next = 0;
        foreach (var circle in circles)
            foreach (var person in circle.People)
                stand(person, SpotOf(standing[next++]));
    }

    /// <summary>Somebody stands in the name of another, or before his face.</summary>
    bool IsCramped()
    {
        for (int i = 0; i < standing.Count; i++)
            for (int other = 0; other < i; other++)
                if (PriceBetween(standing[i], standing[other]) > Poor)
                    return true;
        return false;
    }

    void Compose(List<Circle> circles)
    {
        int front = (int)(lot.Next() * fronts.Length), first = (int)(lot.Next() * Math.Min(3, circles.Count));
        // Else the cheapest of all pictures would be the same everywhere.
        var wishes = circles.ConvertAll(circle => (ShapeOf(circle), circle == circles[first] ? fronts[front] : Propose(),
            circle == circles[first] ? IsFarFromFront : IsFarFromWish));
        float least = float.MaxValue;
        for (int attempt = IsFull ? AttemptsInCrowd : Attempts; attempt > 0; attempt--)
        {
            standing.Clear();
            float price = 0;
            for (int i = 0; i < circles.Count && price < least; i++)
                price += Put(circles[i], wishes[i]);
            if (price >= least)
                continue;
            least = price;
            best.Clear();
            best.AddRange(standing);
        }
        standing.Clear();
        standing.AddRange(best);
        for (int round = 0; round < Rounds; round++)
            for (int i = 0; i < circles.Count; i++)
                Move(circles[i], wishes[i]);
    }

    /// <summary>
    /// Whoever came first didn't know where the others would be: the circle that has stood longest, the first in the list, goes where it is best
    /// beside them, or stays.
    /// </summary>
    void Move(Circle circle, (Vector2[] Shape, Vector2 Middle, float Weight) wish)
    {
        cheapest.Clear();
        cheapest.AddRange(standing.GetRange(0, circle.People.Count));
        standing.RemoveRange(0, cheapest.Count);
        Put(circle, wish, PriceOf(cheapest, wish));
    }

    float PriceOf(List<Figure> circle, (Vector2[] Shape, Vector2 Middle, float Weight) wish)
    {
        float price = 0;
        var sum = Vector2.Zero;
        for (int i = 0; i < circle.Count; i++)
        {
            price += PriceOf(circle[i], float.MaxValue);
            for (int other = 0; other < i; other++)
                price += PriceBetween(circle[i], circle[other]);
            sum += circle[i].Feet;
        }
        return price + Vector2.Distance(sum / circle.Count, wish.Middle) * wish.Weight;
    }

    /// <summary>For one more.</summary>
    public Spot Find(RegionPerson person, List<RegionPerson> here) => Find(person, here, joins: false)!.Value;

    /// <summary>For somebody who goes to others; null if there is no room with any of them.</summary>
    public Spot? Join(RegionPerson person, List<RegionPerson> here) => Find(person, here, joins: true);

    /// <summary>For the leader beside whoever he has to do with, who comes out from under his own card.</summary>
    public (Spot Host, Spot Guest)? Meet(RegionPerson host, RegionPerson guest, List<RegionPerson> here)
    {
        LookAt(here, host, guest);
        bool isHidden = floor.IsUnderCard(host.Spot.Feet, host.Aside * host.Height);
        float least = LeavesFloor;
        (Figure Host, Figure Guest) found = default;
        for (int i = 0; i < Proposals * 2; i++)
        {
            var first = isHidden ? MakeFigure(host, Propose()) : MakeFigure(host, host.Spot.Feet, host.Spot.Height);
            var second = MakeFigure(guest, first.Feet + new Vector2(StepFor(host, guest) * (i % 2 == 0 ? 1 : -1), (lot.Next() - .5f) * .3f * first.Height));
            if (floor.IsUnderCard(first.Feet, first.Half) || floor.IsUnderCard(second.Feet, second.Half))
                continue;
            float price = Vector2.Distance(first.Feet, host.Spot.Feet) * IsFarFromFront + PriceBetween(first, second);
            price += PriceOf(second, least) + (isHidden ? PriceOf(first, least) : 0);
            if (price < least)
                (least, found) = (price, (first, second));
        }
        return least < LeavesFloor ? (SpotOf(found.Host), SpotOf(found.Guest)) : null;
    }

    void LookAt(List<RegionPerson> here, RegionPerson but, RegionPerson? andBut = null)
    {
        standing.Clear();
        foreach (var other in here)
            if (other != but && other != andBut && other.Spot != default)
                standing.Add(MakeFigure(other, other.Spot.Feet, other.Spot.Height));
    }

    Spot? Find(RegionPerson person, List<RegionPerson> here, bool joins)
    {
        LookAt(here, person);
        float least = joins ? Unpleasant : float.MaxValue;
        Figure found = default;
        for (int i = 0; i < Proposals * 2 || !joins && least >= LeavesFloor && i < Proposals * Patience; i++)
        {
            Circle? circle = null;
            Vector2 feet;
            if (i % 2 == 0 && here[(int)(lot.Next() * here.Count)] is var host && host != person && host.Spot != default && JoinsWell(person, host))
            {
                circle = host.Circle;
                float step = StepFor(person, host) * (i % 4 == 0 ? 1 : -1);
                feet = host.Spot.Feet + new Vector2(step, (lot.Next() - .5f) * .5f * host.Spot.Height);
            }
            else if (joins)
                continue;
            else
                feet = Propose();
            var figure = MakeFigure(person, feet) with { Circle = circle };
            float price = PriceOf(figure, least) + (circle is null && person.HasTime ? IsAlone : 0);
            if (price >= least)
                continue;
            least = price;
            found = figure;
        }
        if (found == default)
            return null;
        (found.Circle ?? new()).Add(person);
        return SpotOf(found);
    }

    bool JoinsWell(RegionPerson person, RegionPerson host) => person.Practises
        ? host.Circle?.HasRoomToPractise == true
        : person.HasTime && host.Circle is { } circle && circle != person.Circle && circle.HasRoom(standing.Count + 1);

    static Spot SpotOf(Figure figure) => new(new(MathF.Round(figure.Feet.X), MathF.Round(figure.Feet.Y)), figure.Height);

    Vector2 Propose()
    {
        float x = float.Lerp(Floor.Left, Floor.Right, lot.Next());
        return new(x, float.Lerp(floor.Top, floor.EndAt(x), lot.Next()));
    }

    /// <summary>The cheapest place for all in it, beside those who stand there already.</summary>
    /// <param name="least">What the one costs that it has.</param>
    float Put(Circle circle, (Vector2[] Shape, Vector2 Middle, float Weight) wish, float least = float.MaxValue)
    {
        // Where it is full, it may take longer.
        for (int i = 0; i < Proposals || least >= LeavesFloor && i < Proposals * Patience; i++)
        {
            var middle = Propose();
            float price = Vector2.Distance(middle, wish.Middle) * wish.Weight;
            proposed.Clear();
            float side = lot.Next() < .5f ? -1 : 1, step = StepOf(circle), depth = HeightAt(middle.Y);
            for (int one = 0; one < circle.People.Count && price < least; one++)
            {
                var at = one < wish.Shape.Length ? wish.Shape[one] : new(lot.Next() * 3 - 1.5f, lot.Next() - .5f);
                var figure = MakeFigure(circle.People[one], middle + new Vector2(at.X * side * step, at.Y * depth));
                price += PriceOf(figure, least - price);
                foreach (var other in proposed)
                    price += PriceBetween(figure, other);
                proposed.Add(figure);
            }
            if (price >= least)
                continue;
            least = price;
            cheapest.Clear();
            cheapest.AddRange(proposed);
        }
        standing.AddRange(cheapest);
        return least;
    }

    Vector2[] ShapeOf(Circle circle)
    {
        if (circle.IsDrill)
            return ranks;
        if (circle.IsBout)
            return around;
        if (circle.IsQueue)
            return queue;
        var some = shapes[Math.Min(circle.People.Count, shapes.Length) - 1];
        return some[(int)(lot.Next() * some.Length)];
    }

    /// <summary>From one to the next: names need more room than shoulders, and a bout more than both.</summary>
    float StepOf(Circle circle)
    {
        float widest = 0;
        foreach (var one in circle.People)
            widest = Math.Max(widest, Math.Max(one.NameWidth + BesideName, circle.IsDrill ? 0 : 2 * AsideOf(one) * tall));
        return Math.Max(widest, tall * (circle.IsDrill ? StepInRank : circle.IsBout ? StepOfBout : IsFull ? StepInCrowd : Step));
    }

    float StepFor(RegionPerson one, RegionPerson other) => Math.Max((one.NameWidth + other.NameWidth) / 2 + BesideName,
        Math.Max((AsideOf(one) + AsideOf(other)) * tall, tall * (one.Practises ? StepOfBout : IsFull ? StepInCrowd : Step)));

    /// <summary>In steps, for each height is a picture of its own.</summary>
    Figure MakeFigure(RegionPerson person, Vector2 feet) => MakeFigure(person, feet, MathF.Round(HeightAt(feet.Y) / HeightStep) * HeightStep);

    Figure MakeFigure(RegionPerson person, Vector2 feet, float height) =>
        new(feet, height, AsideOf(person), person.Rise, person.Above, person.NameWidth / 2, person.Hue, person.Circle);

    /// <summary>In a crowd nobody minds the lantern of his neighbour.</summary>
    float AsideOf(RegionPerson person) => IsFull && person.HasTime ? Math.Min(person.Aside, Usual) : person.Aside;

    /// <param name="most">Nobody wants to know how much more it is.</param>
    float PriceOf(in Figure one, float most)
    {
        float price = (floor.Holds(one.Feet, one.Wide) ? 0 : LeavesFloor) + (HidesAny(one) ? HidesSign : 0);
        if (isSheltered)
            price += Vector2.Distance(one.Feet, new(Math.Clamp(one.Feet.X, Floor.Middle - 330, Floor.Middle + 330), floor.Top)) * IsFarFromShelter;
        // The way to the door stays free.
        price += Math.Max(0, one.Half + 34 - MathF.Abs(one.Feet.X - Floor.Middle)) * HidesDoor * Math.Clamp(1 - (one.Feet.Y - floor.Top) / 90, 0, 1);
        float nearest = float.MaxValue;
        foreach (var other in standing)
        {
            if (price >= most)
                return price;
            price += PriceBetween(one, other);
            if (other.Circle == one.Circle && one.Circle is not null)
                continue;
            var way = other.Feet - one.Feet;
            float between = MathF.Abs(way.X) - (one.Aside + other.Aside - 2 * Usual) * one.Height;
            nearest = Math.Min(nearest, new Vector2(between, way.Y * Deeper).Length() / one.Height);
            price += Math.Max(0, OneLevel - MathF.Abs(way.Y)) * IsLevel / standing.Count;
        }
        return price + Math.Max(0, (IsFull ? ApartInCrowd : Apart) - nearest) * IsNear;
    }

    bool HidesAny(in Figure one)
    {
        var box = new SKRect(one.Feet.X - one.Wide, one.Top, one.Feet.X + one.Wide, one.Feet.Y + NameFoot);
        foreach (var sign in signs)
            if (sign.IntersectsWith(box))
                return true;
        return false;
    }

    static float PriceBetween(in Figure one, in Figure other)
    {
        var (back, front) = one.Feet.Y <= other.Feet.Y ? (one, other) : (other, one);
        float aside = MathF.Abs(front.Feet.X - back.Feet.X), price = 0;
        if (front.Top < back.Crown + back.Height * Head)
            price += Math.Max(0, front.Over + back.Height * HeadHalf - aside) * HidesHead;
        float lower = front.Feet.Y - back.Feet.Y;
        if (back.Name > 0 && lower > Toes && front.Top < back.Feet.Y + NameFoot)
            price += Math.Max(0, front.Over + back.Name - aside) * HidesName;
        if (back.Name > 0 && front.Name > 0 && lower < NameRow)
            price += Math.Max(0, front.Name + back.Name - aside) * HidesName;
        price += Math.Max(0, front.Half + back.Half - aside)
            * (lower < front.Height * .2f ? MeetsBody : HidesBody * Math.Max(0, 1 - lower / front.Height));
        if (one.Hue is not null && one.Hue == other.Hue)
            price += Math.Max(0, Alike - Vector2.Distance(one.Feet, other.Feet) / one.Height) * IsAlike;
        return price;
    }
}
