namespace Songfeng.Game.Framework;

/// <summary>An integer from a range, both ends included.</summary>
public record struct RandomValueInt(int Min, int Max)
{
    public readonly int GetValue() => GameRandom.Range(Min, Max + 1);
}

/// <summary>Choices by weight and chance. All draw from <see cref="GameRandom"/>.</summary>
public static class Chance
{
    /// <summary>
    /// From 0 to 1, the same all day for the same matter: whoever loads the game and comes back a minute later has no other luck.
    /// </summary>
    public static float GetLuckOfToday(string matter)
    {
        float luck = 0;
        GameRandom.Aside(() =>
        {
            GameRandom.Seed(Mix(0, $"{Time.Today} {People.GetLeader()?.Name} {matter}"));
            luck = GameRandom.Value;
        });
        return luck;
    }

    /// <summary>One number for all of these in their order. Whatever is drawn by it comes out the same whenever they come together.</summary>
    public static int Mix(int first, IEnumerable<int> others) => others.Aggregate(first, static (mixed, next) => 31 * mixed + next);

    public static int Mix(int first, string text) => Mix(first, text.Select(static letter => (int)letter));

    /// <summary>A choice, each as likely as its weight is large; nothing if all weigh nothing.</summary>
    public static T? GetRandomByWeight<T>(IEnumerable<T> choices, Func<T, int> weigh)
    {
        int drawn = GameRandom.Range(0, choices.Sum(weigh));
        foreach (var choice in choices)
            if ((drawn -= weigh(choice)) < 0)
                return choice;
        return default;
    }

    public static K? GetRandomByWeight<K>(IEnumerable<KeyValuePair<K, int>> weights) => GetRandomByWeight(weights, static weight => weight.Value).Key;

    /// <summary>The same of a table. People draw their moods from one all the time, so it leaves nothing behind.</summary>
    public static K? GetRandomByWeight<K>(OrderedDictionary<K, int> weights) where K : notnull
    {
        int sum = 0;
        for (int i = 0; i < weights.Count; i++)
            sum += weights.GetAt(i).Value;
        int drawn = GameRandom.Range(0, sum);
        for (int i = 0; i < weights.Count; i++)
            if ((drawn -= weights.GetAt(i).Value) < 0)
                return weights.GetAt(i).Key;
        return default;
    }

    /// <summary>A position, each as likely as its weight; -1 in an empty list.</summary>
    public static int GetRandomIdxByWeight(IReadOnlyList<float> weights, float totalWeight)
    {
        float drawn = GameRandom.Range(0, totalWeight);
        for (int i = 0; i < weights.Count; i++)
            if (drawn < weights[i])
                return i;
            else
                drawn -= weights[i];
        return weights.Count - 1;
    }

    public static T? GetRandomValue<T>(this IReadOnlyList<T> list) => list.Count > 0 ? list[GameRandom.Range(0, list.Count)] : default;

    /// <summary>Shuffles so that nothing stays in its place.</summary>
    public static void RandomSort<T>(this IList<T> list)
    {
        for (int i = 0; i < list.Count - 1; i++)
        {
            int other = GameRandom.Range(i + 1, list.Count);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }

    /// <summary>So many numbers, each from min to max, that make up the total. False, and none, if that cannot be.</summary>
    public static bool GetRandomNumbers(int total, int min, int max, int count, List<int> result)
    {
        if (max * count < total || max > total || min * count > total)
        {
            Log.Warning($"{count} parts from {min} to {max} cannot make up {total}.");
            return false;
        }
        int sum = 0, low = total - max * (count - 1), high = total - min * (count - 1);
        for (int i = 0; i < count; i++, low += max, high += min)
        {
            int part = GameRandom.Range(Math.Max(low - sum, min), Math.Min(high - sum, max) + 1);
            result.Add(part);
            sum += part;
        }
        return true;
    }
}
