namespace Songfeng.Game.Stories;

/// <summary>Words that the player has heard or read, each with the last day: how long they rest before they come again, whoever uses them says.</summary>
public sealed class RestingWords : Dictionary<string, int>
{
    /// <summary>No words rest longer.</summary>
    public const int Longest = TimeModel.DaysPerYear;

    /// <summary>Days since they were last used.</summary>
    public int GetRest(string words) => TryGetValue(words, out int day) ? Time.Today - day : int.MaxValue;

    /// <summary>Today, that is, and what has rested long enough is forgotten.</summary>
    public void Use(string words)
    {
        foreach (string old in Keys)
            if (GetRest(old) > Longest)
                Remove(old);
        this[words] = Time.Today;
    }
}
