/*
 * Plays the visits to a house as walking figures. Come queues what was bought and earned, OnUpdate
 * lets one visitor in at a time, and Live takes each through Comes, Looks and Leaves until PutAway
 * stores the figure for reuse. Open has to run first, since it gathers the people from whom Enter
 * picks; without any, nobody appears. Only a show of the trade: the income is a text beside the
 * figure and is booked nowhere here.
 */
namespace Songfeng.Panels;

/// <summary>People of the town who come into a house, one after the other, look around, and leave with what they have bought.</summary>
public sealed class Guests : Component, IPanelPart
{
    const float Size = 1.08f, Feet = 388, Door = -70, FirstSpot = 430, SpotsApart = 116, Stroll = 210, StrideSeconds = .22f,
        LooksFor = 3.4f, BetweenGuests = 1.3f;
    /// <summary>
    /// Spots must not become a multiple of 3, or the search in Enter would miss some places.
    /// </summary>
    const int Spots = 7, LookingAround = 2;

    /// <summary>When time flies more come than can walk in: the others have been there before one could see them.</summary>
    const int MostOutside = 2;

    /// <summary>Who serves them stands about here.</summary>
    const float Counter = 870;

    static readonly string[] manners = ["point", "back", "think", "talk"];

    enum Doing { Comes, Looks, Leaves }

    sealed class Guest(Image figure, Image bought, Label paid)
    {
        public readonly Image Figure = figure, Bought = bought;
        public readonly Label Paid = paid;
        public Character Person = null!;
        public string Thing = "";
        public int Income, Spot;

        /// <summary>The picture that shows, by what he does.</summary>
        public (string Pose, bool LooksRight) Shown;
        public Doing Doing;
        public float X, Left;
    }

    /// <summary>
    /// A guest is never in both inside and free; Enter and PutAway move him between them.
    /// </summary>
    readonly List<Guest> inside = [];
    readonly Stack<Guest> free = [];
    readonly Queue<(string Thing, int Income)> outside = [];
    readonly List<Character> people = [];
    /// <summary>
    /// Runs on with each guest and decides both who comes and where the search for a spot begins.
    /// </summary>
    int next;
    /// <summary>
    /// Sinks below zero while nobody comes, so that after a lull the next visitor enters at once.
    /// </summary>
    float wait;

    /// <summary>Whoever is in the town may come. By day somebody is always looking around.</summary>
    public void Open(string mapID, bool isBusy)
    {
        outside.Clear();
        // PutAway takes the guest out of the list, which is what ends this loop.
        while (inside.Count > 0)
            PutAway(inside[^1]);
        people.Clear();
        foreach (var entity in Entities.GetMapEntities(mapID))
            if (entity is CharacterEntity { Character: { IsHuman: true, IsJoinedSchool: false } person })
                people.Add(person);
        // The hour decides who is first: with 10 people, 13 o'clock begins at index 3.
        next = Time.GameDateTime.Hours;
        if (isBusy && !Time.IsNight)
            for (int i = 0; i < LookingAround; i++)
                Enter("", 0, isThere: true);
    }

    /// <param name="thing">What he buys; "" if he finds nothing.</param>
    public void Come(string thing, int income)
    {
        // The oldest visit is dropped: of three that come before anyone can enter, the second and
        // third remain.
        if (outside.Count == MostOutside)
            outside.Dequeue();
        outside.Enqueue((thing, income));
    }

    protected override void OnUpdate()
    {
        wait -= Clock.UnscaledDelta;
        // Room is tested before the queue is touched, so a visit stays outside while all seven
        // spots are taken.
        if (wait <= 0 && inside.Count < Spots && outside.TryDequeue(out var guest))
        {
            Enter(guest.Thing, guest.Income, isThere: false);
            wait = BetweenGuests;
        }
        // Backwards, because Live may take the guest out of the list.
        for (int i = inside.Count - 1; i >= 0; i--)
            Live(inside[i]);
    }

    /// <summary>
    /// Needs a free spot, or First throws. Seven numbers in a row, times 3 modulo 7, reach each
    /// spot once: from 10 on they give 2, 5, 1, 4, 0, 3, 6.
    /// </summary>
    void Enter(string thing, int income, bool isThere)
    {
        if (people.Count == 0)
            return;
        var guest = free.TryPop(out var used) ? used : Make();
        guest.Person = people[next++ % people.Count];
        // A reused guest may get another person in the same pose; with Shown emptied, Live is sure
        // to draw him anew.
        guest.Shown = default;
        guest.Thing = thing;
        guest.Income = income;
        guest.Left = LooksFor;
        // Those who come find a place that nobody has, in no order that one could see.
        guest.Spot = Enumerable.Range(next, Spots).Select(static i => i * 3 % Spots).First(spot => !inside.Exists(other => other.Spot == spot));
        (guest.Doing, guest.X) = isThere ? (Doing.Looks, PlaceOf(guest.Spot)) : (Doing.Comes, Door);
        guest.Figure.Node.Parent!.Active = true;
        inside.Add(guest);
        // Sets pose and position at once, so that a reused figure doesn't stand where it was put
        // away.
        Live(guest);
    }

    static float PlaceOf(int spot) => FirstSpot + spot * SpotsApart;

    void Live(Guest guest)
    {
        if (guest.Doing == Doing.Looks && (guest.Left -= Clock.UnscaledDelta) <= 0)
        {
            guest.Doing = Doing.Leaves;
            if (guest.Thing != "")
            {
                guest.Bought.Sprite = Items.ItemInfoMap[guest.Thing].Icon;
                guest.Paid.Text = $"+{guest.Income}";
            }
        }
        if (guest.Doing != Doing.Looks)
        {
            float goal = guest.Doing == Doing.Comes ? PlaceOf(guest.Spot) : Door, far = goal - guest.X, step = Stroll * Clock.UnscaledDelta;
            // The last step lands exactly on the goal; the comparisons with == below depend on it.
            guest.X = MathF.Abs(far) <= step ? goal : guest.X + MathF.Sign(far) * step;
            if (guest.X == goal && guest.Doing == Doing.Leaves)
            {
                PutAway(guest);
                return;
            }
            if (guest.X == goal)
                guest.Doing = Doing.Looks;
        }
        // Whoever stands has the manner of his spot, so spot 5 gives "back"; whoever walks changes
        // picture every .22 seconds.
        string pose = guest.Doing == Doing.Looks ? manners[guest.Spot % manners.Length] : (int)(Clock.Now / StrideSeconds) % 2 == 0 ? "walk" : "step";
        // Lookers face the counter: spot 3 at 778 looks right, spot 4 at 894 looks left. Whoever
        // leaves looks left, towards the door.
        bool looksRight = guest.Doing == Doing.Comes || guest.Doing == Doing.Looks && guest.X < Counter;
        if (guest.Shown != (pose, looksRight))
        {
            guest.Shown = (pose, looksRight);
            guest.Figure.ShowFigure(PersonPictures.FigureOf(guest.Person, pose, looksRight), Size);
        }
        ((RectNode)guest.Figure.Node.Parent!).Position = Engine.Stage.Snap(new(guest.X, -Feet));
    }

    Guest Make()
    {
        var place = new RectNode("Guest", Node).PlaceAt(0, 0, 0, 0);
        return new(
            new RectNode("Figure", place) { AnchorMin = new(.5f, 0), AnchorMax = new(.5f, 0), Pivot = new(.5f, 0) }.Add(new Image { Sprite = "" }),
            new RectNode("Bought", place).PlaceAt(-86, -112, 52, 52).Add(new Image { Sprite = "" }),
            new RectNode("Paid", place).PlaceAt(-60, -PersonPictures.Tall * Size - 40, 120, 34).Add(new Label
            {
                Size = 26, Bold = true, Halo = 7, Align = Align.Middle, Color = Inks.Malachite,
            }));
    }

    /// <summary>
    /// Clears purchase and price too, since Enter doesn't, and the next visitor would carry them
    /// in.
    /// </summary>
    void PutAway(Guest guest)
    {
        inside.Remove(guest);
        guest.Bought.Sprite = "";
        guest.Paid.Text = "";
        guest.Figure.Node.Parent!.Active = false;
        free.Push(guest);
    }
}
