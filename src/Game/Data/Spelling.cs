namespace Songfeng.Game.Data;

/// <summary>For slips of the pen.</summary>
public static class Spelling
{
    /// <summary>The word that was most likely meant.</summary>
    public static string? Nearest(string? word, IEnumerable<string> known) => known.MinBy(other => Distance(word ?? "", other));

    /// <summary>How many letters have to be added, left out or changed.</summary>
    static int Distance(string a, string b)
    {
        int[] row = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 1; i <= a.Length; i++)
        {
            (int corner, row[0]) = (row[0], i);
            for (int j = 1; j <= b.Length; j++)
                (corner, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + (a[i - 1] == b[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}
