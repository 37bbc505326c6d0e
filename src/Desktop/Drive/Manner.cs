namespace Songfeng.Desktop.Drive;

/// <summary>How somebody plays, where people differ. Their daily work is the same, see <see cref="UsualPlayer"/>.</summary>
/// <param name="Welcomes">He takes in whoever knocks.</param>
/// <param name="Helps">He goes where quests lead, and does what people ask for on his way.</param>
/// <param name="Agrees">He gives the first answer that he can; else the last, which mostly declines.</param>
sealed record Manner(string Name, bool Welcomes, bool Helps, bool Agrees)
{
    public static readonly Manner[] All = [new("usual", Welcomes: true, Helps: true, Agrees: true)];
}
