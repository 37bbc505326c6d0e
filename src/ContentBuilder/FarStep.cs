namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells the one number that is far from those of all others like it: a nought too many, minutes for hours, a percent for a share, the
/// value of the line above. What is usual the tables themselves say. Whoever means it so names the number in a comment above it.
/// </summary>
static class FarStep
{
    /// <summary>What is far, among how many: so many times the next one, and so many times as far from it as all others are from each other.</summary>
    public readonly record struct Limit(float Times, float Spreads, int Others);

    static readonly Limit alone = new(2.5f, 1, 8), ofOneWord = new(6, 2, 11), besideAnother = new(3.3f, 1, 8);

    /// <summary>Two numbers belong together if what one is of the other varies by less than this share of what it varies by itself.</summary>
    const double Steadier = .5;

    public static void Run(Build build)
    {
        foreach (var kind in build.Peers.Concat(build.Calls))
        {
            var told = new HashSet<int>();
            var sizes = kind.Numbers.Where(static member => member.Value.Count > alone.Others)
                .Select(member => (member.Key, Sizes: SizesOf(member.Value))).ToArray();
            foreach (var (member, own) in sizes)
            {
                TellTurned(member, kind.Numbers[member], "all others");
                Tell(member, Find(own, null, alone), static _ => "other one");
                foreach (var ((word, value), rows) in kind.Alike)
                    if (rows.Count > ofOneWord.Others && rows.Count < kind.Rows.Count && !word.EndsWith(']'))
                    {
                        TellTurned(member, kind.Numbers[member].Where(number => rows.Contains(number.Key)), $"all others with the {word} {value}");
                        Tell(member, Find(own, rows, ofOneWord), _ => $"other one with the {word} {value}");
                    }
            }
            foreach (var (member, own) in sizes)
                foreach (var (other, beside) in sizes)
                    if (other != member && FindBeside(own, beside) is var (row, share, which))
                        Tell(member, (row, share + beside[row], which), row => $"that goes with {other} {kind.Numbers[other][row]}");

            double[] SizesOf(Dictionary<int, float> numbers)
            {
                double[] all = new double[kind.Rows.Count];
                Array.Fill(all, double.NaN);
                foreach (var (row, number) in numbers)
                    all[row] = Math.Log(Math.Abs(number));
                return all;
            }

            void Tell(string member, (int Row, double Next, string Which)? far, Func<int, string> like)
            {
                if (far is var (row, next, which))
                    TellRow(row, member, $"the {which} {like(row)} {Round(Math.Exp(next))}");
            }

            // The only one below 0, or above it.
            void TellTurned(string member, IEnumerable<KeyValuePair<int, float>> numbers, string others)
            {
                if (numbers.Count() > ofOneWord.Others && numbers.GroupBy(static number => number.Value < 0).OrderBy(static same => same.Count()).ToArray()
                    is [var turned, _] && turned.Count() == 1)
                    TellRow(turned.First().Key, member, $"{others} are {(turned.Key ? "above" : "below")} 0");
            }

            void TellRow(int row, string member, string others)
            {
                var (table, path) = kind.Rows[row];
                float number = kind.Numbers[member][row];
                if (!told.Contains(row) && !build.IsMeant(table, kind.PathOf(row, member), $"{number}") && told.Add(row))
                    build.AddProblem(table, path, $"{member} is {number}, and {others}", canWait: true);
            }
        }
    }

    static string Round(double number) => number < 100 ? $"{number:G3}" : $"{number:0}";

    static (int Row, double Next, string Which)? Find(double[] sizes, IEnumerable<int>? rows, Limit limit)
    {
        var all = new Sizes();
        foreach (int row in rows ?? Enumerable.Range(0, sizes.Length))
            if (!double.IsNaN(sizes[row]))
                all.Add(row, sizes[row]);
        return all.FindFar(limit);
    }

    static (int Row, double Next, string Which)? FindBeside(double[] sizes, double[] beside)
    {
        var (alone, shares) = (new Sizes(), new Sizes());
        for (int row = 0; row < sizes.Length; row++)
            if (!double.IsNaN(sizes[row] + beside[row]))
            {
                alone.Add(row, sizes[row]);
                shares.Add(row, sizes[row] - beside[row]);
            }
        return shares.Spread < Steadier * alone.Spread ? shares.FindFar(besideAnother) : null;
    }
}
