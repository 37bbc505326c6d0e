namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells who has the same as another where all others have something of their own: a row was copied, and a field forgotten.
/// </summary>
static class TwinStep
{
    /// <summary>So many have to differ.</summary>
    const int Many = 7;

    /// <summary>If more are the same, others may be, too.</summary>
    const int Few = 4;

    public static void Run(Build build)
    {
        foreach (var kind in build.Peers)
            foreach (var member in kind.Alike.Where(static same => same.Key.Word != "").GroupBy(static same => same.Key.Member))
                if (member.Sum(static same => same.Value.Count) > Many
                    && member.Where(static same => same.Value.Count > 1).Take(Few).ToArray() is { Length: > 0 and < Few } all
                    && all.Where(same => !IsMeant(kind, same.Value.Last(), member.Key, same.Key.Word)).ToArray()
                        is [{ Value: { Count: 2 } rows, Key.Word: var word }])
                    build.AddProblem(kind.Rows[rows.Last()].Table, kind.Rows[rows.Last()].Path,
                        $"its {member.Key} is '{word}', like that of '{kind.Rows[rows.First()].Path.Split('.')[^1]}', and all others have their own",
                        canWait: true);

        bool IsMeant(Peers kind, int row, string member, string word) => build.IsMeant(kind.Rows[row].Table, kind.PathOf(row, member), word);
    }
}
