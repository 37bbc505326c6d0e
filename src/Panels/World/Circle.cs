namespace Songfeng.Panels;

/// <summary>
/// People who stand together, whoever matters most to the player first: some have a bout, some wait for a trader, the others talk. Who of
/// them speaks follows from the clock.
/// </summary>
public sealed class Circle
{
    const float TurnSeconds = 2.6f;
    const int Turns = 11, Spoken = 7;

    /// <summary>So many have room in it where so many are: the more people, the larger their circles, and there is ground between them.</summary>
    static int MostOf(int here) => here <= Crowd.MostNamed ? 3 : here <= Many ? 5 : 7;

    const int Many = 26;

    /// <summary>More bouts than these would be a brawl.</summary>
    const int MostInBouts = 14, InRanks = 6;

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

    public void Add(RegionPerson person)
    {
        person.Circle?.people.Remove(person);
        person.Circle = this;
        people.Add(person);
    }

    public void Remove(RegionPerson person)
    {
        people.Remove(person);
        person.Circle = null;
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
    /// whoever works or is no human alone.
    /// </summary>
    /// <param name="here">Whoever matters most first.</param>
    public static List<Circle> Form(IReadOnlyList<RegionPerson> here, ref Lot lot)
    {
        var circles = new List<Circle>();
        var idle = new List<RegionPerson>();
        Circle? party = null, bout = null;
        int opponents = here.Count(static one => one.Practises) > MostInBouts ? InRanks : 2;
        int most = MostOf(here.Count);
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
        while (idle.Count > 0)
        {
            circles.Add(new());
            // Few are alone, and in a crowd nobody.
            Fill(circles[^1], here.Count > Crowd.MostNamed ? (most + 1) / 2 + (int)(lot.Next() * (most + 1) / 2) : 1 + (int)(MathF.Sqrt(lot.Next()) * most));
        }
        return circles;

        void Fill(Circle circle, int size)
        {
            // Nobody stands with another in the same colour, unless he loves him or would else be nearly alone in a crowd.
            while (circle.people.Count < size && (idle.Find(one => circle.people.Exists(other => other.IsBelovedOf(one.Entity)))
                ?? idle.Find(one => !circle.people.Exists(other => other.Hue == one.Hue))
                ?? (here.Count > Crowd.MostNamed && circle.people.Count <= size / 2 && idle.Count > 0 ? idle[0] : null)) is { } next)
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
}
