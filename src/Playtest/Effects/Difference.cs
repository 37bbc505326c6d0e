using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Songfeng.Playtest.Effects;

/// <summary>What has changed from one moment to another, in the words of the game's own types: "沈青 Stamina 4000 → 16000".</summary>
sealed class Difference
{
    const string Nothing = "nothing", Text = "…";

    /// <summary>Things, states and all else that is counted through. Its number depends on what else is new.</summary>
    const string Number = "#";

    static readonly Dictionary<Type, FieldInfo[]> fields = [];

    readonly IReadOnlyDictionary<int, string> people;
    readonly List<string> told = [];

    /// <summary>The way to what is looked at: members, and keys with what stands there.</summary>
    readonly Stack<(object Part, object? Value)> way = [];

    Difference(IReadOnlyDictionary<int, string> people) => this.people = people;

    public static string[] Between(Moment before, Moment after)
    {
        var difference = new Difference(before.Names);
        foreach (string file in before.Files)
            if (!before.IsSame(file, after))
                difference.Compare(file, before.Read(file), after.Read(file));
        return [.. CompareNumbers(before, after), .. difference.told];
    }

    /// <summary>Those to whom the same happens stand in one line.</summary>
    static IEnumerable<string> CompareNumbers(Moment before, Moment after) =>
        from person in before.Numbers
        let now = after.Numbers.GetValueOrDefault(person.Key)
        where now is not null && !now.AsSpan().SequenceEqual(person.Value)
        from number in person.Value.Index()
        where number.Item != now[number.Index]
        group before.Names[person.Key] by $"{Moment.NumberNames[number.Index]} {number.Item} → {now[number.Index]}" into alike
        select $"{string.Join(", ", alike)} {alike.Key}";

    void Compare(object part, object? was, object? now)
    {
        if (Equals(was, now))
            return;
        way.Push((part, now ?? was));
        switch (now ?? was)
        {
            case IDictionary map when was is not null || map.Count > 0:
                Compare((IDictionary?)was, (IDictionary?)now);
                break;
            case IEnumerable and not string:
                Compare((IEnumerable?)was, (IEnumerable?)now);
                break;
            case { } either when was is not null && now is not null && either is not (string or bool or IFormattable):
                foreach (var field in FieldsOf(either))
                    Compare(field, field.GetValue(was), field.GetValue(now));
                break;
            default:
                Tell($"{SayAt(part, was)} → {SayAt(part, now)}", isSame: SayAt(part, was) == SayAt(part, now));
                break;
        }
        way.Pop();
    }

    void Compare(IDictionary? was, IDictionary? now)
    {
        foreach (object key in was?.Keys ?? Array.Empty<object>())
            Compare(key, was![key], now?[key]);
        foreach (object key in now?.Keys ?? Array.Empty<object>())
            if (was?.Contains(key) != true)
                Compare(key, null, now![key]);
    }

    /// <summary>Where something stands in a list doesn't matter, only how often.</summary>
    void Compare(IEnumerable? was, IEnumerable? now)
    {
        object?[] before = [.. (was ?? Array.Empty<object>()).Cast<object?>()], after = [.. (now ?? Array.Empty<object>()).Cast<object?>()];
        if (before.SequenceEqual(after))
            return;
        var more = after.Select(SayListed).CountBy(static one => one).ToDictionary();
        foreach (string one in before.Select(SayListed))
            more[one] = more.GetValueOrDefault(one) - 1;
        foreach (var (one, count) in more)
            Tell($"{(count < 0 ? "loses" : "gains")} {one}{(Math.Abs(count) > 1 ? $" x {Math.Abs(count)}" : "")}", isSame: count == 0);
    }

    void Tell(string what, bool isSame)
    {
        if (isSame)
            return;
        // Who somebody is says where he stands.
        var steps = way.ToList();
        int person = steps.FindIndex(static step => step.Value is Character);
        told.Add($"{string.Join(' ', steps.Take(person < 0 ? steps.Count : person + 1).Reverse().Select(NameOf))} {what}");
    }

    string NameOf((object Part, object? Value) step) => step switch
    {
        (FieldInfo field, _) => NameOf(field),
        (int number, var value) => KindOf(value) ?? NameOf(number),
        _ => Say(step.Part),
    };

    /// <summary>Its id in the tables; null for whoever is somebody, and for what is of no kind.</summary>
    static string? KindOf(object? value) => value is null or Character ? null
        : Array.Find(FieldsOf(value), static field => NameOf(field) == "InfoID")?.GetValue(value) as string;

    static string NameOf(FieldInfo field) => field.Name[0] == '<' ? field.Name[1..field.Name.IndexOf('>')] : field.Name;

    string NameOf(int person) => people.GetValueOrDefault(person, Number);

    /// <summary>The lists of a person and of the storehouse hold things and states, others hold people.</summary>
    string SayListed(object? value) => value is not int number ? Say(value)
        : way.Any(static step => step is (ItemType, _) or (_, Character)) ? Number
        : people.GetValueOrDefault(number) ?? Say(value);

    /// <summary>What stands at a member or a key that names somebody. "ID" is what something is called itself, "NextID" and others count.</summary>
    string SayAt(object part, object? value) => value is not int number || !NameOf((part, null)).EndsWith("ID", StringComparison.Ordinal) ? Say(value)
        : NameOf((part, null)) is "ID" or ['N', 'e', 'x', 't', ..] or ['C', 'u', 'r', ..] ? Number
        : NameOf(number);

    string Say(object? value) => value switch
    {
        null or "" => Nothing,
        string text => text.All(char.IsAscii) ? text : Text,
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        bool => value.ToString()!,
        IDictionary map => $"[{string.Join(", ", map.Keys.Cast<object>().Select(key => $"{Say(key)} {SayAt(key, map[key])}"))}]",
        IEnumerable list => $"[{string.Join(", ", list.Cast<object?>().Select(Say))}]",
        _ => $"({string.Join(", ", FieldsOf(value).Select(field => (Field: field, Value: field.GetValue(value))).Where(static part => !IsEmpty(part.Value))
            .Select(part => $"{NameOf(part.Field)} {SayAt(part.Field, part.Value)}"))})",
    };

    static bool IsEmpty(object? value) => value is null or "" or 0 or -1 or 0f or false or ICollection { Count: 0 };

    /// <summary>
    /// All that it keeps. What it only looks up in the tables isn't its own, the numbers of people are told as they count, and what is retold of
    /// a life depends on how it was put.
    /// </summary>
    static FieldInfo[] FieldsOf(object value)
    {
        if (fields.TryGetValue(value.GetType(), out var known))
            return known;
        var found = new List<FieldInfo>();
        for (var part = value.GetType(); part is not null && part != typeof(object); part = part.BaseType)
            found.AddRange(part.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(static field => !field.FieldType.IsAssignableTo(typeof(TableEntry))
                    && field.FieldType != typeof(CharacterStat[]) && field.FieldType != typeof(List<ToldLine>)));
        return fields[value.GetType()] = [.. found];
    }
}
