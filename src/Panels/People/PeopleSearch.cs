namespace Songfeng.Panels;

/// <summary>Finds somebody among many by his name, and says who stands first. It is the same wherever many people stand in a list.</summary>
public sealed class PeopleSearch : Component, IPanelPart
{
    /// <summary>What can stand first, besides who fits best.</summary>
    static readonly (string Name, Func<Character, int>? Of)[] orders =
    [
        ("Pick.ByFitness", null), ("Pick.ByRank", static person => -person.Rank),
        ("Pick.ByLeisure", static person => person.Work is { Dispatch: not DispatchType.None } ? 1 : 0),
    ];

    InputField NameInput = null!;
    Dropdown Order = null!;

    public void Init(Action changed)
    {
        NameInput.ValueChanged.Add(_ => changed());
        Order.SetOptions(orders.Select(static order => Texts.GetText(order.Name)));
        Order.ValueChanged.Add(_ => changed());
    }

    /// <summary>Whoever was looked for the last time isn't any more.</summary>
    public void Forget()
    {
        NameInput.SetQuietly("");
        Order.SetQuietly(0);
    }

    public List<Character> Find(IEnumerable<Character> people) => Find(people, static one => one, static _ => false);

    /// <param name="people">Those who fit best stand first.</param>
    /// <param name="cant">They stay behind those who can, whatever the order.</param>
    public List<T> Find<T>(IEnumerable<T> people, Func<T, Character> who, Func<T, bool> cant)
    {
        var found = people.Where(one => who(one) is var person && (person.GetGroupOrName().Contains(NameInput.Text, StringComparison.Ordinal)
            || person.Name.Contains(NameInput.Text, StringComparison.Ordinal)));
        return [.. orders[Order.Value].Of is { } order ? found.OrderBy(cant).ThenBy(one => order(who(one))) : found];
    }
}
