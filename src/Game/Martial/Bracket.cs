namespace Songfeng.Game.Martial;

/// <summary>Who meets whom in a tournament, by places in the field: two neighbours do, from the end on.</summary>
public static class Bracket
{
    /// <summary>Each round with its pairs. Who is left over has -1 in place of an opponent, and nobody is so twice.</summary>
    public static List<List<(int One, int Other)>> Draw(int count)
    {
        var rounds = new List<List<(int One, int Other)>>();
        // Where somebody has had no opponent on the way up.
        var spared = new bool[count];
        while (spared is { Length: > 1 } before)
        {
            int left = before.Length % 2 == 0 ? -1 : Enumerable.Range(0, before.Length).Where(static i => i % 2 == 0).OrderBy(i => before[i]).First();
            var pairs = new List<(int One, int Other)>();
            for (int i = before.Length - 1; i >= 0; i -= i == left ? 1 : 2)
                pairs.Add((i, i == left ? -1 : i - 1));
            rounds.Add(pairs);
            spared = [.. pairs.Select(pair => pair.Other < 0 || before[pair.One] || before[pair.Other]).Reverse()];
        }
        return rounds;
    }
}
