namespace Songfeng.ContentBuilder;

/// <summary>Tells the one number in a row that goes back where all others only rise, or only fall.</summary>
static class StrayStep
{
    /// <summary>Fewer may rise by chance.</summary>
    const int Many = 6;

    public static void Run(Build build)
    {
        foreach (var (table, row) in build.Peers.SelectMany(static kind => kind.InRows))
        {
            float[] numbers = [.. row.Select(static one => one.Number)];
            if (numbers.Distinct().Count() < Many || Goes(numbers))
                continue;
            // If leaving out either of two helps, nobody can say which is wrong.
            if (Enumerable.Range(0, row.Length).Where(i => Goes([.. numbers[..i], .. numbers[(i + 1)..]])).Take(2).ToArray() is [var stray]
                && !build.IsMeant(table, row[stray].Path, $"{numbers[stray]}"))
                build.AddProblem(table, row[stray].Path,
                    $"it is {numbers[stray]}, and all others in this row only {(numbers[^1] > numbers[0] ? "rise" : "fall")}", canWait: true);
        }
    }

    static bool Goes(float[] row)
    {
        var steps = row.Skip(1).Zip(row, static (next, one) => Math.Sign(next - one)).ToHashSet();
        return !(steps.Contains(1) && steps.Contains(-1));
    }
}
