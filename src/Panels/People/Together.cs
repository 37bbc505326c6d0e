namespace Songfeng.Panels;

/// <summary>
/// A school of twenty has no time to be asked one by one: all who are at home do something at once, and one reads beforehand who
/// will do what, and who can't.
/// </summary>
static class Together
{
    public static IEnumerable<Character> FindMembersHere() =>
        People.Members.Where(static member => member.IsInSchool);

    /// <param name="plan">What somebody will do; null if he has nothing to do.</param>
    /// <param name="whyNot">Why he hasn't.</param>
    public static void Ask(string question, Func<Character, string?> plan, Func<Character, string> whyNot, Action onYes)
    {
        var here = FindMembersHere().ToLookup(plan);
        var told = here.Where(static group => group.Key is not null).Concat(here[null].GroupBy(whyNot))
            .Select(static group => Texts.FormatTextID("Sheet.Everybody.Who", group.Key, string.Join('、', group.Select(static member => member.Name))));
        UI.Confirm(string.Join('\n', told.Prepend(Texts.GetText(question))), onYes);
    }
}
