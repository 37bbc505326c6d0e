namespace Songfeng.Playtest.Drive;

/// <summary>How somebody plays, where people differ. Their daily work is the same, see <see cref="UsualPlayer"/>.</summary>
/// <param name="Welcomes">He takes in whoever knocks.</param>
/// <param name="Helps">He goes where quests lead, and does what people ask for on his way.</param>
/// <param name="Earns">He sends people out with every load of goods, and goes after everybody who is wanted.</param>
/// <param name="Defends">He lets nobody through the gate, whatever he is told of them.</param>
/// <param name="Travels">He leaves the hill now and then.</param>
/// <param name="Loves">He has time for people, and for one of them most of all.</param>
/// <param name="Agrees">He gives the first answer that he can; else the last, which mostly declines.</param>
sealed record Manner(string Name, bool Welcomes, bool Helps, bool Agrees, bool Earns = false, bool Defends = false, bool Travels = true,
    bool Loves = false)
{
    /// <summary>He does what he is told, see <see cref="Drive.Newcomer"/>.</summary>
    public static readonly Manner Newcomer = new("newcomer", Welcomes: true, Helps: false, Agrees: true);

    public static readonly Manner[] All =
    [
        new("usual", Welcomes: true, Helps: true, Agrees: true),
        new("earner", Welcomes: true, Helps: true, Agrees: true, Earns: true),
        new("defends", Welcomes: true, Helps: true, Agrees: true, Defends: true),
        new("loves", Welcomes: true, Helps: true, Agrees: true, Defends: true, Loves: true),
        new("refuses", Welcomes: false, Helps: false, Agrees: false),
        new("waits", Welcomes: true, Helps: false, Agrees: true, Travels: false),
    ];
}
