namespace Songfeng.Game.Data;

/// <summary>What an entry of a table says in numbers, for those that are asked all the time.</summary>
static class Numbers
{
    /// <summary>Each at the place of its property, which takes less to find than in a map.</summary>
    public static int[] List<TProperty>(IEnumerable<KeyValuePair<TProperty, int>> numbers, int missing = 0) where TProperty : struct, Enum
    {
        int[] all = new int[Convert.ToInt32(Enum.GetValues<TProperty>().Max()) + 1];
        Array.Fill(all, missing);
        foreach (var (property, value) in numbers)
            all[Convert.ToInt32(property)] = value;
        return all;
    }
}
