namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells who has the same as another where all others have something of their own: a row was copied, and a field forgotten, or a text
/// stands where another belongs.
/// </summary>
static class TwinStep
{
    /// <summary>So many have to differ.</summary>
    const int Many = 15;

    /// <summary>In signs.</summary>
    const int Short = 3, ShortInAll = 6;

    public static void Run(Build build)
    {
        foreach (var kind in build.Peers)
            foreach (var member in kind.Alike.Where(static same => same.Key.Word != "").GroupBy(static same => same.Key.Member))
                if (member.Sum(static same => same.Value.Count) > Many && member.Where(static same => same.Value.Count > 1).Take(2).ToArray() is [var twins]
                    && twins.Value.Count == 2 && kind.Rows[twins.Value.Last()] is var (table, path)
                    && !build.IsMeant(table, kind.PathOf(twins.Value.Last(), member.Key), twins.Key.Word))
                    build.AddProblem(table, path,
                        $"its {member.Key} is '{twins.Key.Word}', like that of '{kind.Rows[twins.Value.First()].Path.Split('.')[^1]}', and all others have their own", canWait: true);
        foreach (string file in build.Files("data", "*.json").Concat(build.Files("texts", "*.json")))
        {
            byte[] json = PlainData.ReadFile(Path.Combine(build.Content, file));
            foreach (var part in new JsonText(json).Root.All)
                foreach (var same in part.Parts.Where(one => IsTold(one, part.Around is null)).GroupBy(static one => one.Text))
                    foreach (var again in same.Skip(1))
                        build.Problems.Add(file, json.AsSpan(..again.At.Start.Value).Count((byte)'\n') + 1,
                            $"'{again.Key}' says the same as '{same.First().Key}' beside it: “{again.Text}”", canWait: true);
        }
    }

    /// <summary>Words may come again, and among all texts what is filled with other names. Something is called the same whether it is on or off.</summary>
    static bool IsTold(JsonPart one, bool amongAll) =>
        one.Text is { } text && text.Length >= (amongAll ? ShortInAll : Short) && !(amongAll && text.Contains('{')) && text.Any(static sign => sign is >= '\u4e00' and < '\ua000') && !text.Contains('(')
        && !one.Key.StartsWith("Switch", StringComparison.Ordinal);
}
