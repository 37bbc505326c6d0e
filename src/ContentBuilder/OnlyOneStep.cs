using System.Collections;
using System.Text.RegularExpressions;
using Found = (string Table, string Path, object Thing);

namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells of the only one of its kind that isn't as all others: a shop without money, a dish that makes hungry, a notice that
/// doesn't say what is paid. Whoever leaves something out on purpose writes that down, "Cost": 0, and nothing more is said.
/// </summary>
static partial class OnlyOneStep
{
    /// <summary>Fewer have nothing in common.</summary>
    const int Many = 11, ManyTriggers = 25, ManyOfAType = 6;

    static readonly (string Member, Func<object, string> ValueOf)[] traits =
    [
        (nameof(Trigger.Catalog), static trigger => ((Trigger)trigger).Catalog ?? ""),
        (nameof(Trigger.AutoDisable), static trigger => ((Trigger)trigger).AutoDisable ? "true" : "false"),
    ];

    public static void Run(Build build)
    {
        foreach (var kind in Kinds(build.Found.Things, static found => (found.Thing.GetType(), (found.Thing as ItemInfo)?.SubType)))
        {
            foreach (var member in FoundInTables.MembersOf(kind[0].Thing.GetType()))
                if (FindOther(kind, thing => !IsNothing(member.Get!(thing))) is { } bare && !build.Says(bare.Table, $"{bare.Path}.{member.Name}"))
                    Tell(bare, $"it has no {member.Name}");
            if (kind[0].Thing is ItemInfo { Type: ItemType.Equipment } && FindUnusual(kind, PlaceOf) is { } worn)
                Tell(worn, $"its {ItemProperty.EquipType} is {PlaceOf(worn.Thing)}");
        }
        TellBare(build);
        // Those that are called alike do alike: "ask-bees".
        foreach (var alike in build.Found.AllTriggers.Where(static found => found.Path.EndsWith(found.Trigger.ID, StringComparison.Ordinal))
            .GroupBy(static found => found.Trigger.ID.Split('-')[0], static found => (Found)(found.Table, found.Path, found.Trigger))
            .Select(static alike => alike.ToArray()).Where(static alike => alike.Length > ManyTriggers))
            foreach (var (member, valueOf) in traits)
                if (FindUnusual(alike, valueOf) is { } stray && valueOf(stray.Thing) is var value
                    && !build.IsMeant(stray.Table, $"{stray.Path}.{member}", value))
                    Tell(stray, $"its {member} is '{value}'");
        foreach (var texts in build.Found.Things.Where(static found => found.Thing is TableEntry).SelectMany(static found =>
            ((TableEntry)found.Thing).Words.Map.Select(text => (text.Key, Found: (Found)(found.Table, found.Path, text.Value))))
            .GroupBy(static text => text.Key, static text => text.Found))
            foreach (var kind in Kinds(texts, static text => text.Table))
                // If all but one have it, one of the first two does.
                foreach (string place in kind[..2].SelectMany(static text => Place().Matches((string)text.Thing)).Select(static at => at.Value).Distinct())
                    if (FindOther(kind, text => ((string)text).Contains(place, StringComparison.Ordinal)) is { } silent)
                        Tell(silent, $"its {texts.Key} has no {place}");

        void Tell(Found one, string what) => build.AddProblem(one.Table, one.Path, $"{what}, unlike all others of its kind", canWait: true);
    }

    /// <summary>A mine without its area, and woods with one: what all others of its type name, and none of another type does.</summary>
    static void TellBare(Build build)
    {
        foreach (var kind in build.Peers)
            foreach (var member in kind.Alike.Where(static same => same.Key.Word != "" && !same.Key.Member.EndsWith(']'))
                .GroupBy(static same => same.Key.Member))
            {
                if (!member.Any(static same => char.IsAsciiLetterLower(same.Key.Word[0])))
                    continue;
                var named = member.SelectMany(static same => same.Value).ToHashSet();
                foreach (var ((type, word), rows) in kind.Alike)
                    if (rows.Count > ManyOfAType && rows.Count < kind.Rows.Count && type != member.Key && char.IsAsciiLetterUpper(word.FirstOrDefault())
                        && rows.Where(row => !named.Contains(row)).Take(2).ToArray() is [var bare])
                        build.AddProblem(kind.Rows[bare].Table, kind.Rows[bare].Path,
                            $"it has no {member.Key}, unlike all others with the {type} {word}", canWait: true);
            }
    }

    static IEnumerable<Found[]> Kinds<T>(IEnumerable<Found> things, Func<Found, T> kindOf) =>
        things.GroupBy(kindOf).Select(static kind => kind.ToArray()).Where(static kind => kind.Length >= Many);

    /// <summary>The only one that isn't so.</summary>
    static Found? FindOther(Found[] kind, Predicate<object> isUsual) =>
        kind.Where(found => !isUsual(found.Thing)).Take(2).ToArray() is [var other] ? other : null;

    static Found? FindUnusual<T>(Found[] kind, Func<object, T> what) where T : notnull
    {
        var usual = kind.CountBy(found => what(found.Thing)).MaxBy(static same => same.Value).Key;
        return FindOther(kind, thing => usual.Equals(what(thing)));
    }

    static int PlaceOf(object worn) => ((ItemInfo)worn).GetProperty(ItemProperty.EquipType);

    static bool IsNothing(object? value) => value is null or "" or 0 or 0f or false or ICollection { Count: 0 };

    [GeneratedRegex(@"\{\d|\[[A-Z]\w*\]")]
    private static partial Regex Place();
}
