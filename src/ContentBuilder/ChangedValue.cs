using System.Globalization;
using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Finds in what a value was and is what looks like a slip. Authors find better words for a text and weigh numbers anew all the time; that
/// only one word of a table or a call has become another, a place that a text names, or a slot in it, rarely comes of that.
/// </summary>
/// <param name="names">What places, people and things are called.</param>
/// <param name="renames">Ids that have been changed everywhere meanwhile.</param>
sealed partial class ChangedValue(string[] names, NewName[] renames)
{
    /// <summary>Whoever finds a better number rarely goes further.</summary>
    const double Times = 5;

    /// <summary>A number in a value, or in a call that is the same otherwise, "ConsumeMoney(5)".</summary>
    public static (string Was, string Is)? FindNumber(string before, string written) => FindOther(Number(), before, written, IsOff);

    /// <summary>Only what is mistyped, where another number is nothing odd.</summary>
    public static (string Was, string Is)? FindMistyped(string before, string written) =>
        FindOther(Number(), before, written, static (was, now) => IsMistyped(was, now, 2));

    /// <summary>Plus for minus, more for less, or true for false.</summary>
    public static (string Was, string Is)? FindTurned(string before, string written) => FindOther(Turned(), before, written);

    public (string Was, string Is)? FindWord(string before, string written) =>
        FindOther(Word(), before, written, (was, now) => !Array.Exists(renames, name => name.IsIn(was) && now.Contains(name.New, StringComparison.Ordinal)))
        ?? FindTurned(before, written) ?? FindOther(Slot(), before, written, static (was, now) => KindOf(was) != KindOf(now))
        ?? FindOther(Counted(), before, written) ?? FindName(before, written);

    /// <summary>What the text doesn't fill in any more, or not as often.</summary>
    public static string? FindLostSlot(string before, string written)
    {
        var left = Slot().Matches(written).CountBy(static slot => KindOf(slot.Value)).ToDictionary();
        return Slot().Matches(before).CountBy(static slot => KindOf(slot.Value)).FirstOrDefault(slot => left.GetValueOrDefault(slot.Key) < slot.Value).Key;
    }

    /// <summary>"{0:money}" is "{0}" written otherwise, and any sentence may end with a cry.</summary>
    static string KindOf(string slot) => slot.Split(':') is [var start, _] ? start + '}' : slot is ['！' or '？' or '…' or '”'] ? "。" : slot;

    /// <summary>The first that is another one, if all that is between them is the same.</summary>
    static (string Was, string Is)? FindOther(Regex what, string before, string written, Func<string, string, bool>? isSlip = null)
    {
        if (what.Replace(before, "#") == what.Replace(written, "#"))
            foreach (var (was, now) in what.Matches(before).Zip(what.Matches(written)))
                if (was.Value != now.Value && isSlip?.Invoke(was.Value, now.Value) != false)
                    return (was.Value, now.Value);
        return null;
    }

    /// <summary>One more or less, many times as much, nothing at all, or mistyped.</summary>
    static bool IsOff(string was, string now) =>
        double.Parse(was, CultureInfo.InvariantCulture) is var old && double.Parse(now, CultureInfo.InvariantCulture) is var number && number != old
        && (Math.Abs(number - old) == 1 || number == 0 || old != 0 && (number / old is <= 1 / Times or >= Times || IsMistyped(was, now, 1)));

    /// <summary>With noughts, a digit or a minus too many or too few, or the same digits in another order.</summary>
    /// <param name="digits">That are the same at least if there is another one.</param>
    static bool IsMistyped(string was, string now, int digits)
    {
        var (fewer, more) = was.Length < now.Length ? (was, now) : (now, was);
        return DigitsOf(was) is { Length: > 0 } same && same == DigitsOf(now) || was.Order().SequenceEqual(now.Order())
            || fewer.Length >= digits && more.Length == fewer.Length + 1 && more.Where((_, i) => more.Remove(i, 1) == fewer).Any();
    }

    static string DigitsOf(string number) => number.Replace(".", "").Trim('-', '0');

    (string Was, string Is)? FindName(string before, string written)
    {
        foreach (string name in names.Where(name => written.Contains(name, StringComparison.Ordinal)))
            if (Array.Find(names, old => old != name && before.Contains(old, StringComparison.Ordinal) && before.Replace(old, name) == written) is { } was)
                return (was, name);
        return null;
    }

    /// <summary>An id, and what tables and scripts know by a word.</summary>
    [GeneratedRegex(@"(?<=^"")[a-z][\w/-]*(?=""$)|(?<=')[\w/-]+(?=')|[A-Z][A-Za-z]*", RegexOptions.ECMAScript)]
    private static partial Regex Word();

    [GeneratedRegex(@"(?<=[(,]\s*)(?:[<>]=?|[+-])(?=,)|\b(?:true|false)\b")]
    private static partial Regex Turned();

    /// <summary>Who or what is filled in a text, "{0}", "[NAME]", and the end of it.</summary>
    [GeneratedRegex(@"\{\d[^}]*\}|\[[A-Z]\w*(?:=\d+)?\]|<[A-Z]+=\d>|[。！？…”](?=""$)")]
    private static partial Regex Slot();

    /// <summary>A number in a text.</summary>
    [GeneratedRegex("[零〇一二两三四五六七八九十百千万半]+")]
    private static partial Regex Counted();

    [GeneratedRegex(@"(?<![\w.])-?\d+(?:\.\d+)?(?:[eE]-?\d+)?(?![\w.])")]
    private static partial Regex Number();
}
