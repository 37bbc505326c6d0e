namespace Songfeng.Panels;

/// <summary>
/// People who stand together, whoever matters most to the player first: some have a bout, some wait for a trader, the others talk. Who of
/// them speaks follows from the clock.
/// </summary>
public sealed class Circle
{
    const float TurnSeconds = 2.6f;
    const int Turns = 11, Spoken = 7;

    /// <summary>So many have room in it where so many are: a crowd has larger circles instead of more, and there is ground between them.</summary>
    static int MostOf(int here) => here <= Crowd.MostNamed ? 3 : Math.Clamp(here / InCrowd, 4, 7);

    const int InCrowd = 5;

    /// <summary>More bouts than these would be a brawl.</summary>
    const int MostInBouts = 12, InRanks = 6;

    readonly List<RegionPerson> people = [];

    public IReadOnlyList<RegionPerson> People => people;

    /// <summary>The first two practise against each other.</summary>
    public bool IsBout => people is [{ Practises: true }, { Practises: true }, ..] && !IsDrill;

    /// <summary>So many practise that they do it in ranks, all to one side and in one beat.</summary>
    public bool IsDrill => people is [{ Practises: true }, { Practises: true }, { Practises: true }, ..];

    /// <summary>He would practise with those who are here.</summary>
    public bool HasRoomToPractise => people is [{ Practises: true }] || IsDrill && people.Count < InRanks;

    /// <summary>The others have come to the first one, who has something for them.</summary>
    public bool IsQueue => people is [{ Serves: true }, _, ..];

    /// <summary>What they do together; null if they only talk, work or practise.</summary>
    public Pastime? Pastime { get; private set; }

    /// <summary>Where what they have between them stands.</summary>
    public Crowd.Spot Thing { get; set; }

    public void Add(RegionPerson person)
    {
        person.Circle?.Remove(person);
        person.Circle = this;
        people.Add(person);
    }

    public void Remove(RegionPerson person)
    {
        if (people.IndexOf(person) < Pastime?.Hosts)
        {
            Pastime = null;
            foreach (var other in people)
                other.Seat = null;
        }
        people.Remove(person);
        person.Circle = null;
        person.Seat = null;
    }

    /// <summary>Everybody gets his place among the others.</summary>
    void TakeSeats(ref Lot lot)
    {
        var seats = Pastime?.Seats ?? (IsDrill ? Panels.Pastime.Ranks : IsBout ? Panels.Pastime.Bout : IsQueue ? Panels.Pastime.Queue
            : Panels.Pastime.Talk(people.Count, ref lot));
        for (int i = 0; i < people.Count; i++)
            people[i].Seat = seats[i];
    }

    /// <summary>Also for somebody who only comes by.</summary>
    public bool HasRoom(int here) => people.Count < MostOf(here) && people.Exists(static one => one.HasTime);

    /// <summary>How often the word has gone round.</summary>
    public int TurnAt(double time) => (int)((time + people[0].ID * 3.1) / TurnSeconds);

    /// <summary>At whom somebody in it looks: his opponent, the trader, whoever speaks; himself when it is his turn, and nobody in a pause.</summary>
    public RegionPerson? FindSeen(RegionPerson by, double time)
    {
        if (people.Count < 2)
            return null;
        if (IsDrill)
            return null;
        if (IsBout)
            return by == people[0] ? people[1] : people[0];
        int turn = TurnAt(time);
        if (Pastime is { Hosts: 1 })
            return by == people[0] ? people[1 + turn / 2 % (people.Count - 1)] : people[0];
        if (Pastime is not null)
            return by == people[0] ? people[1] : by == people[1] ? people[0] : people[turn / Spoken % 2];
        if (turn % Turns >= Spoken)
            return IsQueue && by != people[0] ? people[0] : null;
        for (int i = 0; i < people.Count; i++)
            if (people[(turn * 2 + turn / people.Count + i) % people.Count] is { CanTalk: true } speaker)
                return speaker;
        return null;
    }

    /// <summary>To whom somebody speaks.</summary>
    public RegionPerson NextTo(RegionPerson one) => people[(people.IndexOf(one) + 1) % people.Count];

    /// <summary>
    /// Who stands with whom: the party with those who have time, who practises with an opponent, who trades with those who want something,
    /// whoever works or is no human alone. Others meet for a pastime.
    /// </summary>
    /// <param name="here">Whoever matters most first.</param>
    /// <param name="pastimes">One after the other, from whichever chance begins with.</param>
    public static List<Circle> Form(IReadOnlyList<RegionPerson> here, IReadOnlyList<Pastime> pastimes, ref Lot lot)
    {
        var circles = new List<Circle>();
        var idle = new List<RegionPerson>();
        Circle? party = null, bout = null;
        int opponents = here.Count(static one => one.Practises) > MostInBouts ? InRanks : 2;
        int most = MostOf(here.Count);
        bool isFull = here.Count > Crowd.MostNamed;
        foreach (var person in here)
        {
            if (person.Practises)
            {
                if (bout is null)
                    circles.Add(bout = new());
                bout.Add(person);
                if (bout.people.Count == opponents)
                    bout = null;
            }
            else if (!person.HasTime)
            {
                circles.Add(new());
                circles[^1].Add(person);
            }
            else if (person.IsOwn)
            {
                if (party is null || party.people.Count == most)
                    circles.Add(party = new());
                party.Add(person);
            }
            else
                idle.Add(person);
        }
        // Some join those who are there already, the others stand among themselves.
        foreach (var circle in circles.ToArray())
            if (circle.people[0] is { IsOwn: true, HasTime: true } or { Serves: true } || circle.IsBout && lot.Next() < .5f)
                Fill(circle, circle.IsBout ? most + 1 : 1 + (int)(lot.Next() * most));
        int next = (int)(lot.Next() * pastimes.Count);
        for (bool isBusy = true; idle.Count > 0; isBusy = !isBusy)
        {
            var circle = new Circle();
            circles.Add(circle);
            if (isBusy && FindPastime() is { } pastime)
            {
                // Names under people need the room that others would take.
                Fill(circle, isFull ? SizeOf(pastime.Seats.Length, most + (int)(lot.Next() * 3)) : pastime.Least);
                if (circle.people.Count >= pastime.Least)
                    circle.Pastime = pastime;
            }
            else
                Fill(circle, isFull ? SizeOf(Panels.Pastime.MostTalking, most - (int)(lot.Next() * 3)) : 1 + (int)(MathF.Sqrt(lot.Next()) * most));
        }
        foreach (var circle in circles)
            circle.TakeSeats(ref lot);
        return circles;

        // The last ones stay together, or two or three would stand in the gaps between all others.
        int SizeOf(int seats, int size) => idle.Count <= seats ? idle.Count : Math.Min(seats, size);

        Pastime? FindPastime()
        {
            for (int i = 0; i < pastimes.Count; i++)
                if (pastimes[next++ % pastimes.Count] is var pastime && pastime.Least <= Math.Min(idle.Count, isFull ? Crowd.Most : most))
                    return pastime;
            return null;
        }

        void Fill(Circle circle, int size)
        {
            // Nobody stands with another in the same colour, unless he loves him or would else be nearly alone in a crowd.
            while (circle.people.Count < size && (idle.Find(one => circle.people.Exists(other => other.IsBelovedOf(one.Entity)))
                ?? idle.Find(one => !circle.people.Exists(other => other.Hue == one.Hue))
                ?? (isFull && circle.people.Count <= size / 2 && idle.Count > 0 ? idle[0] : null)) is { } next)
            {
                idle.Remove(next);
                circle.Add(next);
            }
        }
    }
}

/// <summary>Chance that gives the same place the same look each time, and leaves that of the game alone.</summary>
public struct Lot(string of)
{
    uint state = of.Aggregate(2166136261u, static (sum, letter) => (sum ^ letter) * 16777619u) | 1;

    /// <summary>From 0 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (state >> 8) / (float)(1 << 24);
    }

    public float Between(float low, float high) => low + (high - low) * Next();
}
