using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells who is called after one place, school or thing and names another: "linjiang-smith" who stands in "oucheng". What ids say of a
/// member the tables themselves show: all others have to agree there.
/// </summary>
static partial class NamesakeStep
{
    /// <summary>So many have to be called after what they name; more if that may stand anywhere in their ids.</summary>
    const int Many = 5, More = 12;

    public static void Run(Build build)
    {
        foreach (var kind in build.Peers.Concat(build.Calls))
        {
            var ids = kind.Rows.Select(static row => Id().Matches(row.Path).Select(static id => id.Value.Split('-')).ToArray()).ToArray();
            foreach (var member in kind.Alike.Where(static same => Id().Match(same.Key.Word).Length == same.Key.Word.Length)
                .GroupBy(static same => same.Key.Member, static same => (same.Key.Word, Rows: same.Value)))
            {
                var words = member.Select(static same => same.Word).ToHashSet();
                _ = words.Count > 1 && (Agree(Many, static words => [0]) || Agree(More, static words => Enumerable.Range(0, words)));

                // Whether nothing more is to be seen in other parts of the ids.
                bool Agree(int many, Func<int, IEnumerable<int>> starts)
                {
                    var agreeing = new List<string>();
                    var others = new List<(int Row, string Word, string Called)>();
                    foreach (var (word, rows) in member)
                        foreach (int row in rows)
                        {
                            var called = ids[row].SelectMany(id => starts(id.Length).SelectMany(from =>
                                Enumerable.Range(from + 1, id.Length - from).Select(to => string.Join('-', id[from..to])))).Where(words.Contains).ToList();
                            if (called.Contains(word))
                                agreeing.Add(word);
                            else if (called.Count > 0)
                                others.Add((row, word, called[^1]));
                        }
                    // What nobody is called after, "civilian", anybody may name, and scripts may ask for anything.
                    others.RemoveAll(other => !agreeing.Contains(other.Word) || kind.Rows[other.Row].Path.Contains(".mConditions", StringComparison.Ordinal));
                    if (agreeing.Count < many || others.Count > 1)
                        return false;
                    foreach (var (row, word, called) in others)
                        build.AddProblem(kind.Rows[row].Table, kind.Rows[row].Path,
                            $"it is called after '{called}', and its {member.Key} is '{word}', unlike all others of its kind", canWait: true);
                    return true;
                }
            }
        }
    }

    /// <summary>In a path. Members begin with capitals.</summary>
    [GeneratedRegex(@"(?<![\w-])[a-z][a-z0-9]*(?:-[a-z0-9]+)*(?![\w-])")]
    private static partial Regex Id();
}
