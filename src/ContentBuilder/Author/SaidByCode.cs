using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder.Author;

/// <summary>
/// Words that the game's own code says: what becomes of a blow, what has happened to somebody. Where it only asks about one,
/// compares it or knows what to do for it, a table or a script has to say it, or nobody ever meets that.
/// </summary>
public sealed partial class SaidByCode(IReadOnlyList<Source> sources)
{
    /// <summary>As much as a question needs to be known by.</summary>
    const int Before = 80, Behind = 8;

    /// <summary>Those of this kind, with its name before them.</summary>
    public HashSet<string> Of(string kind)
    {
        var said = new HashSet<string>();
        var use = new Regex($@"\b{kind}\.(\w+)");
        foreach (var file in sources.Where(file => file.Code.Contains(kind + ".", StringComparison.Ordinal)))
            foreach (Match word in use.Matches(file.Code))
                if (!AskedBefore().IsMatch(file.Code[Math.Max(0, word.Index - Before)..word.Index])
                    && !AskedBehind().IsMatch(file.Code[(word.Index + word.Length)..Math.Min(file.Code.Length, word.Index + word.Length + Behind)]))
                    said.Add(word.Groups[1].Value);
        return said;
    }

    /// <summary>A comparison, a pattern, the key of a row, what a function looks up; and comments.</summary>
    [GeneratedRegex("""(?:[=!<>]=|\s[<>&]|\b(?:is|or|and|not|case)|\w:|\b(?:Get|Has|Check|Is)\w*\([^()]*)\s*\(?$|\[$|//.*$|cref="$""")]
    private static partial Regex AskedBefore();

    [GeneratedRegex(@"^\s*(?:=>|[=!]=|\])")]
    private static partial Regex AskedBehind();
}
