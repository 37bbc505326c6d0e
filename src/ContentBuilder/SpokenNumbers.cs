using System.Globalization;
using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Finds where a row and its texts no longer agree on how many there are: 六间 is still said where 6 has become 9, or ten is still
/// taken by whoever asks for 十五文 now.
/// </summary>
static partial class SpokenNumbers
{
    /// <summary>So few of something are spoken of everywhere.</summary>
    const int Few = 3;

    /// <summary>With what is said now, and what else in the row still says what was.</summary>
    public static (string Value, string Slip)? FindSlip(JsonText old, JsonPart from, JsonText now, JsonPart part)
    {
        var (before, written) = (Read(old, from).ToList(), Read(now, part).ToList());
        if (before.Count != written.Count
            || before.Zip(written).Where(static pair => pair.First.Number != pair.Second.Number).Distinct().Take(2).ToArray() is not [var (was, value)]
            || was.Number <= Few || RowOf(from) is not { } origin || RowOf(part) is not { } row)
            return null;
        // A number is looked for in texts, and one of a text among the others.
        var (alike, others) = (row.All.Where(IsLike), row.All.Where(other => !IsLike(other)).ToList());
        if (alike.Any(like => Find(now, like, was.Number) is not null) || others.Exists(other => Find(now, other, value.Number) is not null)
            || !origin.All.Any(other => !IsLike(other) && Find(old, other, was.Number) is not null))
            return null;
        return others.Find(other => Find(now, other, was.Number) is not null) is { } left
            ? (value.Word, $"{value.Word} stands here, and {Slips.NameOf(left)} still says {Find(now, left, was.Number)}, as") : null;

        bool IsLike(JsonPart other) => other.IsChinese == part.IsChinese;
    }

    /// <summary>"二十五" and "一千零八十".</summary>
    public static int Count(string number)
    {
        int all = 0, digit = 0;
        foreach (char sign in number)
            if ("十百千".IndexOf(sign) is >= 0 and var power)
                (all, digit) = (all + Math.Max(digit, 1) * (int)Math.Pow(10, power + 1), 0);
            else
                digit = sign == '两' ? 2 : "零一二三四五六七八九".IndexOf(sign);
        return all + digit;
    }

    /// <summary>The nearest around it that has texts.</summary>
    static JsonPart? RowOf(JsonPart? part) => part is null || part["Texts"] is not null ? part : RowOf(part.Around);

    /// <summary>How it says this number, if it does.</summary>
    static string? Find(JsonText table, JsonPart part, int number) => Read(table, part).FirstOrDefault(one => one.Number == number).Word;

    static IEnumerable<(string Word, int Number)> Read(JsonText table, JsonPart part) => part.Parts.Count > 0 || Peers.IsName(part.Key) ? []
        : part.IsChinese ? Counted().Matches(part.Text!).Select(static said => (said.Value, Count(said.Value)))
        : Number().Matches(table[part.At]).Select(static said => (said.Value, int.Parse(said.Value, CultureInfo.InvariantCulture)));

    [GeneratedRegex("[零一二两三四五六七八九十百千]+(?![万几多来])")]
    private static partial Regex Counted();

    [GeneratedRegex(@"(?<![\w.'-])\d{1,9}(?![\w.'-])")]
    private static partial Regex Number();
}
