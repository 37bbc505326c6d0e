namespace Songfeng.Engine;

/// <summary>Finds what somebody meant to write.</summary>
public static class Spelling
{
    /// <summary>There is no task 'Eet'; 'Eat' is the nearest.</summary>
    public static string Correct(string kind, string word, IEnumerable<string> right) =>
        $"there is no {kind} '{word}'" + (Nearest(word, right) is { } nearest ? $"; '{nearest}' is the nearest" : "");

    public static string? Nearest(string word, IEnumerable<string> right) => right.MinBy(other => Distance(word, other));

    /// <summary>How many letters must be put in, left out or changed to make one of the other.</summary>
    static int Distance(string a, string b)
    {
        int[] row = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 0; i < a.Length; i++)
        {
            int before = row[0]++;
            for (int j = 0; j < b.Length; j++)
                (before, row[j + 1]) = (row[j + 1],
                    Math.Min(before + (char.ToLowerInvariant(a[i]) == char.ToLowerInvariant(b[j]) ? 0 : 1), Math.Min(row[j], row[j + 1]) + 1));
        }
        return row[^1];
    }
}
