/*
 * Adds stage, audience and staff to the common town house. ShowHouse redraws them after the base
 * has drawn posts and ledger, and seats people only while the performer is really there. Hire and
 * Dismiss ask for an amount and hand it to Theatres.
 */
namespace Songfeng.Panels;

/// <summary>A playhouse of the school: who runs it, who is on stage and in what, and how many people pour the tea.</summary>
public sealed class PanelSchoolTheatre : PanelTownHouse
{
    /// <summary>
    /// The manners are indexed by seat, so there must be at least as many of them as MostSeen.
    /// </summary>
    const int MostSeen = 7;
    const float SeatsApart = 92, HalfStep = 26;

    /// <summary>How people listen to a zither.</summary>
    static readonly string[] manners = ["drink", "laugh", "stand", "sit", "eat", "sit", "clap"];

    Label Playing = null!;
    ItemList Facts = null!, Audience = null!;
    SchoolTheatreData Theatre => Theatres.GetHouse(Building.ID)!;

    /// <summary>They come for the play, and sit before it.</summary>
    protected override bool TakesGuests => false;

    protected override void Init()
    {
        base.Init();
        Facts.Init();
        Audience.Init();
        Container["AddManPowerBtn"].SetButtonOnClick(Hire);
        Container["RemoveManPowerBtn"].SetButtonOnClick(Dismiss);
    }

    /// <summary>
    /// With a Talent the picker shows and rates Appearance, not skill at the work.
    /// </summary>
    protected override IEnumerable<Post> GetPosts() =>
        [new("Theatre.Manager", DispatchType.KeepShop, "talk"),
            new("Theatre.Performer", DispatchType.Show, "zither", Talent: CharacterPropertyType.Appearance)];

    /// <summary>
    /// The last line is income less expenses: 120 taken and 150 spent give -30, in the colour of a
    /// loss.
    /// </summary>
    protected override IEnumerable<Line> GetLedger() =>
    [
        Counted("Theatre.Visitors", "Resource.OfMouths", Theatre.VisitorToday, Theatre.VisitorYesterday),
        Counted("Theatre.Served", "Resource.OfMouths", Theatre.ConsumerToday, Theatre.ConsumerYesterday),
        Counted("Theatre.Spent", "Money.Sum", Theatre.ExpendToday, Theatre.ExpendYesterday),
        Counted("Town.Income", "Money.Sum", Theatre.IncomeToday, Theatre.IncomeYesterday),
        Gain("Theatre.Gain", Theatre.IncomeToday - Theatre.ExpendToday, Theatre.IncomeYesterday - Theatre.ExpendYesterday),
    ];

    static Line Counted(string name, string unit, int today, int yesterday) =>
        new(Texts.GetText(name), Texts.FormatTextID(unit, today), Texts.FormatTextID(unit, yesterday));

    protected override void ShowHouse()
    {
        base.ShowHouse();
        var performer = ITownHouse.GetHolder(Building.ID, DispatchType.Show);
        var show = Theatres.GetShow(Building.ID);
        Container["Playing"].Active = performer is not null;
        Playing.Text = $"《{show.Name}》";
        Container["Playing"].ToolTip.Explain(Texts.Format(show.News, performer?.Name));
        // A performer who has the post but is away plays to empty seats. With 30 visitors seven
        // are shown, with 4 all four.
        ShowAudience(IsHere(performer) ? Math.Min(MostSeen, Theatre.VisitorToday) : 0);
        Facts.Show(new (string Name, string Value)[]
        {
            ("Theatre.Where", Map.GetMapInfo(Region.MapID)!.GetName()),
            ("Theatre.Staff", $"{Theatre.TotalManPower}/{Theatres.GameData.MaxManPower}"),
            ("Theatre.Fame", $"{Theatre.Popularity}"),
        }, static (cell, fact) =>
        {
            cell["Name"].Text = Texts.GetText(fact.Name);
            cell["Value"].Text = fact.Value;
        });
        // Given as a function, since money can change without an event that redraws the house. A
        // full staff is named before a lack of money.
        Container["AddManPowerBtn"].AllowWhile(() => Theatre.TotalManPower >= Theatres.GameData.MaxManPower ? Texts.GetText("Theatre.Full")
            : Items.Money < Theatres.GameData.ManPowerPrice ? Texts.GetText("Theatre.TooPoorToHire")
            : null);
        Container["RemoveManPowerBtn"].Allow(Theatre.TotalManPower > 0 ? null : "Theatre.NoStaff");
    }

    /// <summary>Others each day. Whoever sits farther back is painted first.</summary>
    void ShowAudience(int guests) => Audience.Show(Enumerable.Range(0, guests).OrderByDescending(static seat => seat % 2), (cell, seat) =>
    {
        // Each day has seven numbers of its own: on day 10 seat 2 is 72, which divides by 3 and so
        // is a man.
        int who = Time.Today * MostSeen + seat;
        cell.Image.Sprite = $"figure_{manners[seat]}_{(who % 3 == 0 ? "man" : "woman")}-{who}";
        // Odd seats are raised by 26 and come first in the order: 1, 3, 5, 0, 2, 4, 6. Seat 3 lies
        // at (276, 26), seat 4 at (368, 0).
        cell.Rect.Position = new(seat * SeatsApart, seat % 2 * HalfStep);
    });

    /// <summary>
    /// The house is kept as a number, so that the answer goes to the one for which the question was
    /// asked.
    /// </summary>
    void Hire()
    {
        int house = Building.ID, price = Theatres.GameData.ManPowerPrice;
        // Whichever is smaller, free places or what the money pays for: 3 places and 250 at a
        // price of 100 allow 2. The button's conditions keep this at 1 or more.
        int most = Math.Min(Theatres.GameData.MaxManPower - Theatre.TotalManPower, Items.Money / price);
        UI.Open(Panel.EditAmount, new(1, 1, most, 1, Texts.GetText("Theatre.Hire"), amount => Theatres.AddManPower(house, amount),
            amount => Texts.FormatTextID("Theatre.Cost", amount * price, amount * Theatres.GameData.ManPowerSalary)));
    }

    /// <summary>
    /// The upper limit is the present staff; the button is barred when there is none, so the range
    /// from 1 is never empty.
    /// </summary>
    void Dismiss()
    {
        int house = Building.ID;
        UI.Open(Panel.EditAmount, new(1, 1, Theatre.TotalManPower, 1, Texts.GetText("Theatre.Dismiss"), amount => Theatres.RemoveManPower(house, amount),
            static amount => Texts.FormatTextID("Work.HiredForGood", amount * Theatres.GameData.ManPowerPrice)));
    }
}
