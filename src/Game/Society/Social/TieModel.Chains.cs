using System.Text.RegularExpressions;

namespace Songfeng.Game.Society;

/// <summary>
/// Kinship is written as a chain of codes, from one person to the other: f father, m mother, s son, d daughter, h husband,
/// w wife, ob, lb, os, ls elder and younger brothers and sisters. "&amp;o" and "&amp;l" behind it mark the elder and the younger.
/// </summary>
public sealed partial class TieModel
{
    const int MostPasses = 50;

    (Regex Rule, string Replacement)[] rules = [];

    [GeneratedRegex(",[w1],w|,[h0],h")]
    static partial Regex SameGenderSpouse { get; }

    [GeneratedRegex("&[olx]")]
    static partial Regex SeniorityMark { get; }

    [GeneratedRegex(",[01]")]
    static partial Regex GenderDigit { get; }

    /// <summary>
    /// What a composed chain comes to, seen by somebody of this gender. Null when there can be no such kin.
    /// </summary>
    List<string>? Selector2ID(string selector, GenderType gender)
    {
        string input = $",{(gender == GenderType.Female ? 1 : 0)}{selector}";
        if (SameGenderSpouse.IsMatch(input))
            return null;
        var result = new List<string>();
        Resolve(input, [], result);
        return result;
    }

    /// <summary>How the far end of a chain calls its beginning, who is of this gender.</summary>
    string ReverseRelation(string relation, GenderType gender)
    {
        string suffix = relation.Contains("&o") ? "&l" : relation.Contains("&l") ? "&o" : "";
        string[] codes = SeniorityMark.Replace(relation, "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        var back = new string[codes.Length];
        bool female = gender == GenderType.Female;
        for (int i = 0; i < codes.Length; i++)
        {
            back[^(i + 1)] = GameData.ReverseMap[codes[i]][female ? 1 : 0];
            // Who stands at this end of the next link.
            female = codes[i] is "m" or "w" or "d" || codes[i].Length == 2 && codes[i][1] == 's';
        }
        return back.Length == 0 ? "" : string.Join(',', back) + suffix;
    }

    /// <summary>What the kin is called; empty if there is no word for it.</summary>
    public string GetRelationName(string relation) => FindNames(relation)?[0] ?? "";

    public string GetRelationRespect(string relation) => FindNames(relation)?[^1] ?? "";

    void UseRules(List<ChrRelationFilter> filters) =>
        rules = [.. filters.Select(rule => (new Regex(rule.Pattern, RegexOptions.CultureInvariant), rule.Replacement))];

    /// <summary>Applies the rules until nothing changes. A "#" offers several ways, and each is followed.</summary>
    void Resolve(string chain, HashSet<string> seen, List<string> result)
    {
        if (!seen.Add(chain))
            return;
        for (int pass = 0; ; pass++)
        {
            string before = chain;
            if (pass == MostPasses)
            {
                Log.ErrorOnce($"The rules of kinship never come to an end with '{chain}'.");
                return;
            }
            foreach (var (rule, replacement) in rules)
            {
                chain = rule.Replace(chain, replacement);
                if (!chain.Contains('#'))
                    continue;
                foreach (string way in chain.Split('#'))
                    Resolve(way, seen, result);
                return;
            }
            if (chain == before)
                break;
        }
        chain = GenderDigit.Replace(chain, "");
        if (chain.Length > 1 && !result.Contains(chain[1..]))
            result.Add(chain[1..]);
    }

    string[]? FindNames(string relation)
    {
        var names = GameData.RelationNameMap;
        string either = relation.Replace('o', 'x').Replace('l', 'x');
        return names.GetValueOrDefault(relation) ?? Unmarked(relation) ?? Unmarked(either) ?? Unmarked(either.Replace('x', 'l'))
            ?? Unmarked(either.Replace('x', 'o'));

        string[]? Unmarked(string id)
        {
            foreach (var (key, words) in names)
                if (SeniorityMark.Replace(key, "") == id)
                    return words;
            return null;
        }
    }
}
