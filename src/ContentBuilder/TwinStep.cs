namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells who has the same as another where all others have something of their own: a row was copied, and a field forgotten.
/// </summary>
static class TwinStep
{
    /// <summary>So many have to differ.</summary>
    const int Many = 15;

    public static void Run(Build build)
    {
        foreach (var kind in build.Peers)
            foreach (var member in kind.Alike.Where(static same => same.Key.Word != "").GroupBy(static same => same.Key.Member))
                if (member.Sum(static same => same.Value.Count) > Many && member.Where(static same => same.Value.Count > 1).Take(2).ToArray() is [var twins]
                    && twins.Value.Count == 2 && kind.Rows[twins.Value.Last()] is var (table, path)
                    && !build.IsMeant(table, kind.PathOf(twins.Value.Last(), member.Key), twins.Key.Word))
                    build.AddProblem(table, path,
                        $"its {member.Key} is '{twins.Key.Word}', like that of '{kind.Rows[twins.Value.First()].Path.Split('.')[^1]}', and all others have their own", canWait: true);
    }
}
