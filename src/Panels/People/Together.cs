namespace Songfeng.Panels;

/// <summary>
/// A school of twenty has no time to be asked one by one: all who are at home do something at once, and one reads beforehand who
/// will do what, and who can't.
/// </summary>
static class Together
{
    static IEnumerable<Character> MembersHere => People.Members.Where(static member => member.IsInSchool);

    /// <summary>Nobody does it in his sleep, but when somebody comes for the gate they are called out of their beds.</summary>
    static bool IsUp(Character member) => !member.IsSleeping || OwnSchool.IsThreatened;

    /// <param name="canDo">Who has something to do.</param>
    public static IEnumerable<Character> FindAble(Func<Character, bool> canDo) => MembersHere.Where(member => IsUp(member) && canDo(member));

    /// <summary>Null if somebody is able.</summary>
    /// <param name="nobody">Said if nobody has anything to do, awake or asleep.</param>
    public static string? WhyNobody(Func<Character, bool> canDo, string nobody) =>
        FindAble(canDo).Any() ? null : MembersHere.Any(canDo) ? "Sheet.Everybody.AllAsleep" : nobody;

    /// <param name="plan">What somebody will do; null if he has nothing to do.</param>
    /// <param name="whyNot">Why he hasn't.</param>
    public static void Ask(string question, Func<Character, string?> plan, Func<Character, string> whyNot, Action onYes)
    {
        var here = MembersHere.ToLookup(member => IsUp(member) ? plan(member) : null);
        var told = here.Where(static group => group.Key is not null)
            .Concat(here[null].GroupBy(member => IsUp(member) ? whyNot(member) : Texts.GetText("Sheet.Everybody.Asleep")))
            .Select(static group => Texts.FormatTextID("Sheet.Everybody.Who", group.Key, string.Join('、', group.Select(static member => member.Name))));
        UI.Confirm(string.Join('\n', told.Prepend(Texts.GetText(question))), onYes);
    }
}
