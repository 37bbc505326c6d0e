using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Gives everybody in a region a place. Circles of people are put down one after another: chance proposes many places for each,
/// everything that would look wrong there has its price, and the cheapest one stays. A place always looks the same, for chance comes from its name.
/// </summary>
/// <param name="signs">What nobody may hide, from the upper left corner of the scene; others may be put up later.</param>
/// <param name="pastimes">What people do together there.</param>
/// <param name="isSheltered">It rains or is dark: people stand near the house.</param>
public sealed partial class Crowd(Floor floor, string place, List<SKRect> signs, Behind behind, Pastime[] pastimes, bool isSheltered)
{
    /// <param name="Feet">From the upper left corner of the scene.</param>
    /// <param name="HoldsRight">His stick or lantern is east of him, wherever he looks: in the other hand it would be on somebody's head.</param>
    public readonly record struct Spot(Vector2 Feet, float Height, bool HoldsRight = false);

    /// <summary>So many may come or go before few are a crowd, or a crowd is few; else all would move whenever somebody comes by.</summary>
    const int Slack = 4;

    /// <summary>As many as can be told apart, and as have their names under them.</summary>
    public const int Most = 40, MostNamed = 14;

    /// <summary>As many as have room in a house, where nobody can be smaller than its furniture asks.</summary>
    public const int MostInside = 10;

    /// <summary>From one to the next, in shares of their height.</summary>
    const float Step = .5f, StepInCrowd = .41f, StepOfBout = .98f, StepInRank = .74f, BesideName = 10;

    /// <summary>Nobody goes to others for a place that costs more, and two between whom it costs so much are in each other's way.</summary>
    const float Unpleasant = 500, Poor = 500;

    const int MostSmaller = 2, MostAgain = 8;

    const int Proposals = 90, Attempts = 16, AttemptsInCrowd = 2, Rounds = 4, HeightStep = 8, Patience = 8, MostPatient = 10;

    /// <summary>How tall people are on the line of the floor where so many are at most.</summary>
    static readonly (int Most, float Height)[] sizes =
        [(3, 226), (6, 200), (10, 176), (14, 158), (20, 148), (27, 136), (33, 126), (Most, 118)];

    /// <summary>Where the middle of a picture may be that people give it; which one belongs to the place.</summary>
    static readonly Vector2[] fronts = [new(1240, 830), new(1370, 810), new(1150, 800), new(560, 735), new(700, 740), new(860, 735), new(1000, 740)];

    /// <summary>In heights: where else somebody may stand than his circle wants him.</summary>
    static readonly Vector2[] steps = [.. from aside in Enumerable.Range(-10, 21) from before in Enumerable.Range(-3, 12)
        select new Vector2(aside * .08f, before * .12f)];

    readonly List<Figure> standing = [], best = [], proposed = [], cheapest = [];
    Lot lot = new(place);
    float tall;
    int size = -1;

    public bool IsFull { get; private set; }

    public string Place => place;

    /// <summary>People would stand here as they do, on this floor and under this sky.</summary>
    public bool Suits(string there, Floor ground, Pastime[] doneThere, bool shelters) =>
        (place, floor, pastimes, isSheltered) == (there, ground, doneThere, shelters);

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

    /// <summary>He has it behind his head.</summary>
    public bool Wears(RegionPerson person, SKRect thing) =>
        person.Spot != default && MakeFigure(person, person.Spot).Face.IntersectsWith(thing);

    /// <summary>Something has been put up where he stands.</summary>
    public bool IsInTheWay(RegionPerson person) => person.Spot != default && HidesAny(MakeFigure(person, person.Spot));

    /// <summary>So many are no more than there is room for.</summary>
    public bool Has(int count) => size >= 0 && count <= sizes[size].Most;

    /// <summary>All of them, anew.</summary>
    /// <param name="here">Whoever matters most first.</param>
    public void Arrange(IReadOnlyList<RegionPerson> here, Action<RegionPerson, Spot> stand)
    {
        size = Array.FindIndex(sizes, one => here.Count <= one.Most);
        IsFull = here.Count > MostNamed;
        lot = new(place);
        var circles = Circle.Form(here, pastimes, ref lot);
        // A bout takes as much room as three who talk.
        int least = here.Count(static one => one.Practises) * 2 > here.Count ? size + 2 : size;
        // Where signposts leave too little room for names, all are a little smaller. Beside furniture one would see that: they only try again.
        bool isInside = floor.Tall > 0;
        for (int again = 0; again == 0 || !IsFull && again <= (isInside ? MostAgain : MostSmaller) && IsCramped(); again++)
        {
            tall = isInside ? floor.Tall : sizes[Math.Min(sizes.Length - 1, least + again)].Height;
            Compose(circles);
        }
        int next = 0;
        foreach (var circle in circles)
        {
            foreach (var person in circle.People)
                stand(person, SpotOf(standing[next++]));
            if (circle.Pastime?.Thing is not null)
                circle.Thing = SpotOf(standing[next++]);
        }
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
        var groups = circles.ConvertAll(circle => circle == circles[first]
            ? new Group(FiguresOf(circle), StepOf(circle), fronts[front], IsFarFromFront)
            : new(FiguresOf(circle), StepOf(circle), Propose(), IsFarFromWish));
        float least = float.MaxValue;
        // Where many are, each looks long only once it stands where the others are, or nobody would come to an end within a frame.
        int patience = sizes[size].Most <= MostPatient ? Patience : 1;
        for (int attempt = IsFull ? AttemptsInCrowd : Attempts; attempt > 0; attempt--)
        {
            standing.Clear();
            float price = 0;
            // What is left of the best price so far bounds each place: most proposals are turned down after a glance.
            for (int i = 0; i < groups.Count && price < least; i++)
            {
                cheapest.Clear();
                price = Put(groups[i], least - price, patience) is var cost && cheapest.Count > 0 ? price + cost : float.MaxValue;
            }
            if (price >= least)
                continue;
            least = price;
            best.Clear();
            best.AddRange(standing);
        }
        standing.Clear();
        standing.AddRange(best);
        for (int round = 0; round < Rounds; round++)
            foreach (var group in groups)
                Move(group);
        StepAside();
    }

    /// <summary>
    /// Whoever came first didn't know where the others would be: the circle that has stood longest, the first in the list, goes where it is best
    /// beside them, or stays.
    /// </summary>
    void Move(Group group)
    {
        cheapest.Clear();
        cheapest.AddRange(CollectionsMarshal.AsSpan(standing)[..group.Figures.Length]);
        standing.RemoveRange(0, cheapest.Count);
        Put(group, PriceOf(cheapest, group), Patience);
    }

    float PriceOf(List<Figure> standing, Group group)
    {
        float price = 0;
        var sum = Vector2.Zero;
        for (int i = 0; i < standing.Count; i++)
        {
            price += PriceOf(standing[i], float.MaxValue);
            for (int other = 0; other < i && !standing[i].IsThing; other++)
                price += PriceBetween(standing[i], standing[other]);
            sum += standing[i].Feet;
        }
        return price + group.PriceOf(sum / standing.Count);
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
            bool isEast = i % 2 == 0;
            var first = isHidden ? MakeFigure(host, Propose(), isEast) : MakeFigure(host, host.Spot);
            var way = new Vector2(StepFor(host, guest) * (isEast ? 1 : -1), (lot.Next() - .5f) * .3f * first.Height);
            var second = MakeFigure(guest, first.Feet + way, !isEast);
            if (floor.IsUnderCard(first.Feet, first.Half) || floor.IsUnderCard(second.Feet, second.Half))
                continue;
            float price = Vector2.Distance(first.Feet, host.Spot.Feet) * IsFarFromFront + PriceBetween(first, second);
            price += PriceOf(second, least) + (isHidden ? PriceOf(first, least) : 0);
            if (price < least)
                (least, found) = (price, (first, second));
        }
        return least < LeavesFloor ? (SpotOf(found.Host), SpotOf(found.Guest)) : null;
    }

    /// <summary>For somebody whom an open card hides; null if none does, or if there is no room beside it.</summary>
    public Spot? ComeOut(RegionPerson person, List<RegionPerson> here)
    {
        if (!floor.IsUnderCard(person.Spot.Feet, person.Aside * person.Height))
            return null;
        LookAt(here, person);
        float least = LeavesFloor;
        Figure found = default;
        for (int i = 0; i < Proposals * 2; i++)
        {
            var figure = MakeFigure(person, Propose(), holdsRight: i % 2 == 0);
            if (floor.IsUnderCard(figure.Feet, figure.Half))
                continue;
            float price = PriceOf(figure, least) + Vector2.Distance(figure.Feet, person.Spot.Feet) * IsFarFromFront;
            if (price < least)
                (least, found) = (price, figure);
        }
        return least < LeavesFloor ? SpotOf(found) : null;
    }

    void LookAt(List<RegionPerson> here, RegionPerson but, RegionPerson? andBut = null)
    {
        standing.Clear();
        foreach (var other in here)
            if (other != but && other != andBut && other.Spot != default)
            {
                standing.Add(MakeFigure(other, other.Spot));
                if (other.Circle is { Pastime.Thing: { } thing } circle && circle.People[0] == other)
                    standing.Add(MakeFigure(thing, circle.Thing.Feet, circle));
            }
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
            var figure = MakeFigure(person, feet, holdsRight: i % 8 < 4) with { Circle = circle };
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

    static Spot SpotOf(Figure figure) => new(figure.Feet, figure.Height, figure.HoldsRight);

    Vector2 Propose()
    {
        float x = lot.Between(Floor.Left, Floor.Right);
        return new(x, lot.Between(floor.Top, floor.EndAt(x)));
    }

    /// <summary>The cheapest place for all in it, beside those who stand there already.</summary>
    /// <param name="least">What the one costs that it has, or what it may cost: if there is none for less, nothing changes.</param>
    /// <param name="patience">So many times longer it may take where it is full, or where much stands behind.</param>
    float Put(Group group, float least, int patience)
    {
        for (int i = 0; i < Proposals || (cheapest.Count == 0 || least >= (IsFull ? LeavesFloor : WearsThing)) && i < Proposals * patience; i++)
        {
            var middle = Propose();
            float price = group.PriceOf(middle), side = lot.Next() < .5f ? -1 : 1, depth = HeightAt(middle.Y);
            proposed.Clear();
            for (int one = 0; one < group.Figures.Length && price < least; one++)
            {
                var seat = group.Figures[one].Feet;
                var feet = middle + new Vector2(seat.X * side * group.Step, seat.Y * depth);
                // To the others, for there he will look.
                var figure = group.Figures[one].MoveTo(feet, Tallness(feet.Y), holdsRight: seat.X * side < 0);
                price += PriceOf(figure, least - price);
                for (int other = 0; other < one && !figure.IsThing; other++)
                    price += PriceBetween(figure, proposed[other]);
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

    /// <summary>Where they would stand around (0, 0), and what they have between them.</summary>
    Figure[] FiguresOf(Circle circle)
    {
        var figures = circle.People.Select(person => MakeFigure(person, new Spot(person.Seat!.At, 1)));
        return circle.Pastime?.Thing is { } thing ? [.. figures, MakeFigure(thing, Vector2.Zero, circle)] : [.. figures];
    }

    /// <summary>
    /// From one to the next: names need more room than shoulders, and a bout more than both. Those who have something between them stand at it.
    /// </summary>
    float StepOf(Circle circle)
    {
        float step = tall * (circle.IsDrill ? StepInRank : circle.IsBout ? StepOfBout : IsFull ? StepInCrowd : Step);
        if (circle.Pastime is { Thing: not null })
            return step;
        for (int i = 0; i < circle.People.Count; i++)
        {
            var one = circle.People[i];
            step = Math.Max(step, Math.Max(NameOf(one) + BesideName, circle.IsDrill || circle.Pastime is not null ? 0 : 2 * AsideOf(one) * tall));
        }
        return step;
    }

    float StepFor(RegionPerson one, RegionPerson other) => Math.Max((NameOf(one) + NameOf(other)) / 2 + BesideName,
        Math.Max((AsideOf(one) + AsideOf(other)) * tall, tall * (one.Practises ? StepOfBout : IsFull ? StepInCrowd : Step)));

    /// <summary>In steps, for each height is a picture of its own.</summary>
    float Tallness(float y) => MathF.Round(HeightAt(y) / HeightStep) * HeightStep;

    Figure MakeFigure(RegionPerson person, Vector2 feet, bool holdsRight) => MakeFigure(person, new Spot(Vector2.Round(feet), Tallness(feet.Y), holdsRight));

    Figure MakeFigure(RegionPerson person, Spot spot) => new(spot.Feet, spot.Height, AsideOf(person), person.Rise, person.Above, NameOf(person) / 2,
        person.NameWidth / 2, person.Hue, person.Circle, person.Thin, spot.HoldsRight);

    /// <summary>In a crowd only those whom the player looks for have room for theirs; the others' are seen where nobody stands.</summary>
    float NameOf(RegionPerson person) => IsFull && !person.IsWanted ? 0 : person.NameWidth;

    Figure MakeFigure(string thing, Vector2 feet, Circle circle)
    {
        var size = Pictures.Find(thing) ?? default;
        return new(feet, Tallness(feet.Y), size.Width / PersonPictures.Tall / 2, size.Height / PersonPictures.Tall, 0, 0, 0, null, circle, default,
            HoldsRight: false, IsThing: true);
    }

    /// <summary>In a crowd nobody minds the lantern of his neighbour.</summary>
    float AsideOf(RegionPerson person) => IsFull && person.HasTime ? Math.Min(person.Aside, Usual) : person.Aside;
}
